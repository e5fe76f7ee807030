/*
 * Sends the player to the store and judges by the time away whether a rating was given.
 * OnTouchLike notes the time and the place of asking, OnReturn compares when the app comes back,
 * and OnHideEnd logs how the window was left and clears the traces. clickType ties these steps
 * together.
 */
#include "core/Clock.h"
#include "core/Storage.h"
#include "core/constants/Events.h"
#include "core/constants/Features.h"
#include "core/constants/GameCfg.h"
#include "core/constants/LocalKey.h"
#include "platform/DeviceMgr.h"
#include "state/FireBaseSDK.h"
#include "state/guidance/CompGuide.h"
#include "state/requests/PlayerRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/PopFrame.h"

// Asks for a rating in the store. Who comes back after some seconds has given one.
class ScorePop : public PopWindow {
    static constexpr double RatingTime = 3; // seconds
    enum class ClickType { None, Close, Like, Unlike };

    void OnInit() override {
        PopWindow::OnInit();
        popFrame = RegisterComp<PopFrame>();
        popFrame->SetTitle("14_set_ScorePop_title");
        GetTextField("txt_tip")->SetKey("14_set_ScorePop_tip");
        Need<UiLabel>("reward")->SetTitle("+" + std::to_string(GameCfg::LikeGameReward));
        AddButtonEvent("btn_like", [this] { OnTouchLike(); });
        AddButtonEvent("btn_no", [this] {
            clickType = ClickType::Unlike;
            CloseSelf();
        });
    }

    void OnShown() override {
        if (auto* from = Param<ScorePopPos>()) popPos = *from;
        // When asked at Tier_9 the player has to pick a button: there is no close button,
        // TouchBack gives the same answer for the back key, and a tap on the shade does nothing.
        popFrame->CloseBtnState(popPos != ScorePopPos::Tier_9);
        // The reward page needs both an amount above zero and a player who has not been marked as
        // having liked the game.
        const bool pays = GameCfg::LikeGameReward > 0 && !LocalData::GetComp<CompGuide>().hasLike;
        NeedController("cash")->SetPage(pays ? "reward" : "none");
        for (auto back : {SDKEvent::OnAppResume, SDKEvent::OnFocusBack}) AddCustomEvent(back, this, &ScorePop::OnReturn);
        FireBaseSDK::LogScoreEvent("pop_like_ui", popPos);
        LocalData::GetComp<CompGuide>().Pop9Tier(); // who opens it himself needn't be asked any more
        if (popPos == ScorePopPos::Tier_9) RemoveShadeOnClickEvent();
        else ShadeOnClickEvent();
    }

    bool TouchBack() override { return popFrame->CloseBtnState(); }

    void OnTouchLike() {
        clickType = ClickType::Like;
        FireBaseSDK::LogScoreEvent("click_like_btn", popPos);
        clickTime = Clock::now();
        QStorage::I().setInt(LocalKey::RATING, int(popPos)); // the game may end meanwhile
        DeviceMgr::MakeScore(GameCfg::GP_URL);
    }

    void OnReturn() {
        // The app also resumes for other reasons, such as a glance at another app before any tap;
        // those returns must not count.
        if (clickType != ClickType::Like) return;
        // Back after 2 seconds brings the tip and leaves the window open. clickType and clickTime
        // stay, so a further return 10 seconds after the same tap does count. Exactly 3 seconds is
        // enough.
        if (Clock::now() - clickTime < RatingTime) return UIManager::I().ShowTip(QLocalization::Local("14_set_ScorePop_failed"));
        NetUtils::LikeGame(popPos);
        CloseSelf();
    }

    void OnHideEnd() override {
        // The mark was written for the case that the game ends while the store is open; once the
        // window has closed in the normal way it is no longer needed.
        QStorage::I().deleteKey(LocalKey::RATING);
        // None means that neither button was tapped. Like is not logged here, as OnTouchLike has
        // done so already.
        if (clickType == ClickType::None || clickType == ClickType::Close) FireBaseSDK::LogScoreEvent("click_close_btn", popPos);
        if (clickType == ClickType::Unlike) FireBaseSDK::LogScoreEvent("click_unlike_btn", popPos);
        // Cleared after the logging above, which still needs it, so that a later showing starts
        // without a choice.
        clickType = ClickType::None;
    }

    PopFrame* popFrame = nullptr;
    ScorePopPos popPos = ScorePopPos::SetUI;
    ClickType clickType = ClickType::None;
    DateTime clickTime;
};
REGISTER_WINDOW(ScorePop)
