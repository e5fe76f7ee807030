/*
 * Two small windows around the player's account. The first picks title and text from the type it
 * is given; the second signs out through LocalData once its button has been released by a
 * countdown that runs only for a player who is signed in.
 */
#include "platform/GPGameCenter.h"
#include "screens/settings/GoogleGameNode.h"
#include "state/save/LocalData.h"
#include "ui/common/PopFrame.h"

// Explains what an account is for.
class LoginPop : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        frame = RegisterComp<PopFrame>();
        AddButtonEvent("btn_ok", [this] { CloseSelf(); });
    }

    void OnShown() override {
        auto* wanted = Param<LoginPopType>();
        // A missing type shows a text for invalid values, while None below leaves the texts as
        // they are.
        if (!wanted) return GetTextField("txt_desc")->SetKey("InvalidValue");
        if (*wanted == LoginPopType::None) return;
        bool cloud = *wanted == LoginPopType::Cloud;
        frame->SetTitle(cloud                           ? "14_set_SetUI_coludeLogin"
                        : *wanted == LoginPopType::Rank ? "14_set_SetUI_ranking"
                                                        : "14_set_SetUI_achievement");
        // Rankings and achievements share one explanation; only their titles differ.
        GetTextField("txt_desc")->SetKey(cloud ? "14_set_LoginPop_couldTips" : "14_set_LoginPop_achieveAndRankTips");
    }

    PopFrame* frame = nullptr;
};
REGISTER_WINDOW(LoginPop)

// Signs out, after some seconds to think about it.
class LogoutPop : public PopWindow {
    static constexpr int CountDown = 3;

    void OnInit() override {
        PopWindow::OnInit();
        RegisterComp<PopFrame>()->SetTitle("14_set_TipsPop_warning");
        GetTextField("txt_desc")->SetKey("14_set_LoginPop_warningTips");
        btnOk = AddButtonEvent("btn_ok", [this] {
            LocalData::LogOutGameCenter();
            CloseSelf();
        });
        btnOk->SetTitleKey("OK");
        AddButtonEvent("btn_cancle", [this] { CloseSelf(); });
    }

    void OnShown() override {
        // Without a sign-in the -1 means no countdown, and the button is ready at once.
        left = GPGameCenter::I().Authenticated() ? CountDown : -1;
        ShowCountDown();
    }

    void UpdatePerSecond(float now) override {
        // From 3 the ticks lead to 2, 1 and 0, where the button opens; one more reaches -1, and
        // the counting rests.
        if (left < 0) return;
        left--;
        ShowCountDown();
    }

    void ShowCountDown() {
        bool waits = left > 0;
        NeedController("ctr")->SetPage(waits ? "waiting" : "ready");
        btnOk->SetEnabled(!waits);
        if (waits) GetTextField("txt_timer")->SetText("(" + std::to_string(left) + ")");
    }

    UiButton* btnOk = nullptr;
    int left = -1; // seconds
};
REGISTER_WINDOW(LogoutPop)
