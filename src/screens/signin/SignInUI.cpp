/*
 * Shows the sign-in window: the calendar, a button to collect, the count of days in a row and a
 * bubble about a later day's gift. What it shows is read from CompShop, so button and count are
 * written anew in each Refresh. Collecting sends a request for the day after the last signed one,
 * and the stamp is played when the reply comes. A tap on a day returns through the node's onPick,
 * which marks the day and may open the bubble.
 */
#include "core/constants/GameCfg.h"
#include "core/constants/Goods.h"
#include "core/tables/GiftRows.h"
#include "core/tables/ItemRows.h"
#include "screens/signin/SignInNode.h"
#include "screens/signin/SignInProp.h"
#include "state/goods/CompShop.h"
#include "state/requests/ShopRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/PopFrame.h"

// A gift for each day that the player comes, in the order of the calendar, and gems for coming several days in a row.
class SignInUI : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        RegisterComp<PopFrame>()->SetTitle("16_signin_SignInUI_sign");
        node = RegisterComp<SignInNode>("signin_node");
        node->onPick = [this](SignInProp& day) { OnPick(day); };
        btnCollect = AddButtonEvent("btn_collect", [this] { OnCollect(); });
        GetTextField("txt_tips")->SetKey("16_signin_SignInUI_bottomTip", {std::to_string(GameCfg::ContinuitySignReward)});
        bubble = Need<UiComponent>("signin_tips");
        Need("n41")->onPress.Set([this] { HideTip(); });
    }

    void OnShown() override {
        NeedController("tips")->SetPage("none");
        OnReply(&SignInUI::OnSigned);
    }

    static CompShop& shop() { return LocalData::GetComp<CompShop>(); }

    void Refresh() override {
        const bool hasSigned = shop().HasSigned();
        btnCollect->SetGrey(hasSigned ? 1 : 0);
        btnCollect->SetTitleKey(hasSigned ? "game_signin_tomorrow" : "16_signin_SignInUI_collect");
        int days = shop().continuitySignInDays;
        Need<UiLabel>("txt_all")->SetTitleKey(
            days > 1 ? "16_signin_SignInUI_continuousSignins" : "16_signin_SignInUI_continuousSignin", {std::to_string(days)});
    }

    void OnCollect() {
        if (shop().HasSigned()) return UIManager::I().ShowTip(QLocalization::Local("16_signin_SignInUI_nextReward"));
        NetUtils::SignIn(shop().signInDays + 1);
    }

    // Takes signInDays as already raised: after 4 signed days the request was for day 5, and that
    // cell gets the stamp if the count reads 5 by now.
    void OnSigned(const S2CSignInResponse& reply) {
        if (auto* day = node->Cell(shop().signInDays)) day->PlayClaimed();
    }

    // --- what a later day will bring ---

    void OnPick(SignInProp& day) {
        node->Choose(day.Day());
        auto* row = DataCache::Find<TableDailyReward>(day.Day());
        auto* item = row ? DataCache::Find<TableItem>(row->ItemID) : nullptr;
        // Only days still ahead get a bubble: with 4 signed, day 5 is the first. The day has been
        // marked above in any case.
        if (!item || !shop().signInState || day.Day() <= shop().signInDays) return;
        const bool gems = ItemType(item->ItemType) == ItemType::SuperCash; // the only name that stands for many
        std::string count = row->IsShowCount ? std::to_string(int(row->Number)) + (gems ? " " : " x ") : "";
        bubble->Need<UiText>("txt_tips")->SetText(count + item->Name.text());
        Vec2 top = day.LocalToRoot({day.Width() / 2, 12}), origin = contentPane()->LocalToRoot();
        // Centred over the day, but 20 away from the pane's edges: in a pane 700 wide, a bubble of
        // 300 stays between 20 and 380. The clamp needs a bubble at least 40 narrower than the
        // pane.
        float x = std::clamp(top.x - origin.x - bubble->Width() / 2, 20.f, contentPane()->Width() - bubble->Width() - 20);
        bubble->SetPosition(x, top.y - origin.y - bubble->Height());
        NeedController("tips")->SetPage("tip");
        bubble->NeedTransition("t0")->Play();
    }

    void HideTip() {
        bubble->NeedTransition("t1")->Play([this] { NeedController("tips")->SetPage("none"); });
    }

    SignInNode* node = nullptr;
    UiButton* btnCollect = nullptr;
    UiComponent* bubble = nullptr;
};
REGISTER_WINDOW(SignInUI)
