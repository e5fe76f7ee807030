/*
 * Shows in the settings whether the player is signed in, and leads taps on to the login, the
 * logout pop, the awards, the ranking or the cloud data. CheckNet does the painting: it reads the
 * network and the account afresh, so the event handlers carry no state of their own. The node
 * listens from OnShown until OnHide.
 */
#include "screens/settings/GoogleGameNode.h"
#include "core/constants/Events.h"
#include "core/constants/UIId.h"
#include "engine/time/Tween.h"
#include "platform/GPGameCenter.h"
#include "platform/SDKMgr.h"
#include "ui/UIManager.h"

REGISTER_COMPONENT(GoogleGameNode)

void GoogleGameNode::OnBuilt() {
    stateCtr = NeedController("state");
    btnOpen = Need<UiButton>("btn_open");
    btnOpen->onClick.Set([this] { OnClickOpen(); });
    // Without an account a pop explains what it is for.
    auto withAccount = [this](const char* button, LoginPopType wanted, std::function<void()> action) {
        // The account is checked at the tap, not when the node is built, so a login in between
        // counts. The handler outlives this call, hence wanted and action are copied into it.
        Need<UiButton>(button)->onClick.Set([wanted, action] {
            if (GPGameCenter::I().Authenticated()) action();
            else UIManager::I().ShowUI(UIId::LoginPop, wanted);
        });
    };
    withAccount("btn_achieve", LoginPopType::Achievement, [] { GPGameCenter::I().ShowAchievement(); });
    withAccount("btn_rank", LoginPopType::Rank, [] { GPGameCenter::I().ShowRank(); });
    withAccount("btn_load_cloud", LoginPopType::Cloud, [] { GPGameCenter::I().RequestCloadData(); });
}

void GoogleGameNode::OnShown() {
    QEventMgr::I().addEvent(SDKEvent::OnNetChanged, this, &GoogleGameNode::CheckNet);
    QEventMgr::I().addEvent(SDKEvent::GooglePlayLoginBack, this, &GoogleGameNode::CheckNet);
    QEventMgr::I().addEvent(SDKEvent::GooglePlayLogoutBack, this, &GoogleGameNode::OnGoogleLogout);
    CheckNet();
}

void GoogleGameNode::OnHide() { QEventMgr::I().removeEvent(this); }

void GoogleGameNode::CheckNet() {
    bool net = SDKMgr::I().NetAvailable(), in = GPGameCenter::I().Authenticated();
    btnOpen->SetEnabled(net);
    // Without a network the page stays as it was; just the button's state and title tell of the
    // error.
    if (net) stateCtr->SetPage(in ? "in" : "out");
    btnOpen->SetTitleKey(!net ? "14_set_GoogleGameNode_netError"
                         : in ? "14_set_GoogleGameNode_login"
                              : "14_set_GoogleGameNode_logout");
}

// The service takes a moment to forget the player.
void GoogleGameNode::OnGoogleLogout() {
    After(0.5f, [this] { CheckNet(); }).Bind(lifetime);
}

void GoogleGameNode::OnClickOpen() {
    if (GPGameCenter::I().Authenticated()) return UIManager::I().ShowUI(UIId::LogoutPop);
    // Set ahead of Login, so that the flag is in place however soon the answer comes.
    GPGameCenter::I().NeedShowPop = true;
    GPGameCenter::I().Login(false);
}
