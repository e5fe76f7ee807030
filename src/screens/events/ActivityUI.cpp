/*
 * Runs the fair's window, which follows the fair through waiting, open and ended pages and can
 * also show just the tasks. Read fetches the current fair and decides whether there is anything to
 * show; the handlers and Refresh call it first, because the other methods dereference info and
 * fair unchecked. Refresh runs every second: it picks the page, redraws the fixed parts if the
 * fair is a different one, and then updates tasks, elite item, time and buttons. Enter and Collect
 * check the situation anew when clicked and send the requests.
 */
#include "core/Localization.h"
#include "core/NumberFormatter.h"
#include "core/constants/Features.h"
#include "core/constants/Sounds.h"
#include "core/constants/UIId.h"
#include "core/tables/FairRows.h"
#include "engine/audio/AudioMgr.h"
#include "rules/ActivityLogic.h"
#include "screens/events/ActivityBottomItem.h"
#include "screens/events/ActivityFrameList.h"
#include "state/events/CompActivity.h"
#include "state/guidance/GameMessageLogic.h"
#include "state/guidance/GuideMgr.h"
#include "state/guidance/TipMgr.h"
#include "state/requests/EventRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/WindowParams.h"
#include "ui/common/GuideArrow.h"
#include "ui/common/PopFrame.h"
#include "ui/common/UICommonFunc.h"

// The travelling fair from its announcement to the last day, when its rewards are collected. From inside the fair's mine
// it shows the tasks alone.
class ActivityUI : public PopWindow {
    // These values are passed to the State controller as page numbers and compared with its
    // Page(), so their order has to match the controller's pages.
    enum State { Waiting, Open, Ended, Tasks, Prizes }; // Prizes: the tasks, with something to collect

    void OnInit() override {
        PopWindow::OnInit();
        frame = RegisterComp<PopFrame>();
        stateCtr = NeedController("State");
        tasks = Need<ActivityFrameList>("list");
        // A click on a due row and the claim button end in the same Collect.
        tasks->onCollect = [this] { Collect(); };
        enterBtn = AddButtonEvent("btn_enter", [this] { Enter(); });
        claimBtn = AddButtonEvent("btn_claim", [this] { Collect(); });
        auto* locked = AddButtonEvent("btn_locked", [this] { TellOpening(); });
        locked->SetTitleKey("18_activity_ActivitUI_lockedBtn");
        locked->refuses = [] { return true; };
    }

    void OnShown() override {
        if (!Read()) {
            UIManager::I().ShowInvalidParamTip();
            return CloseSelf();
        }
        // Forgetting the described fair makes the next Refresh run Describe again, even for the
        // same fair, so texts and the guide arrow are renewed at each opening.
        described = nullptr;
    }

    // The fair may leave while the player looks at it, and the next one may come; what it owes him is told elsewhere.
    void UpdatePerSecond(float) override { Refresh(); }

    PassageLook WayTo(UIId next) const override {
        const bool begins = GameMessageLogic::IsNext(GameMessageType::ActivityMiner); // with a fanfare
        if (next == UIId::Game && !begins) AudioMgr::I().PlaySound(Sounds::Travel);
        return PopWindow::WayTo(next);
    }

    // ---------- where the fair stands ----------

    bool Read() {
        // Replaces info and fair together, also when it returns false, and then either may be
        // null. Callers must leave at once on false.
        auto& events = LocalData::GetComp<CompActivity>();
        const auto state = events.GetActivityState();
        info = events.curActivity;
        fair = info ? ActivityLogic::GetActivity(info->id) : nullptr;
        return fair && state >= ActivityState::Prepare && state <= ActivityState::RewardAble;
    }

    // Negative once the time has passed; callers compare with zero.
    double Until(DateTime time) const { return time - DateTime::now(); }
    // What is left of a bought hour. Bought at 12:00 with an extraTime of 3600, it gives 900 at
    // 12:45 and drops to zero at 13:00. Needs info to be set.
    double ExtraTime() const { return Until(info->buyTime.addSeconds(info->extraTime)); }

    State CurrentState() const {
        auto* from = Param<ActivityPopframeState>();
        // This opening parameter wins over the fair's own state, so such a window never gets the
        // waiting, open or ended page.
        if (from && *from == ActivityPopframeState::ActivityTask)
            return LocalData::GetComp<CompActivity>().HasRewards() ? Prizes : Tasks;
        if (info->state == ActivityState::Prepare) return Waiting;
        // The clock counts as well as the state: once endTime has passed the page is Ended, even
        // if the state hasn't moved to RewardAble yet.
        return info->state != ActivityState::RewardAble && Until(fair->endTime) > 0 ? Open : Ended;
    }

    void Refresh() override {
        // The fair may have gone since the last second, and everything below relies on info and
        // fair.
        if (!Read()) return CloseSelf();
        TipMgr::I().LookAtFair();
        // Must come before Describe and the button code, which both read the page back from the
        // controller.
        stateCtr->SetPage(CurrentState());
        if (described != fair) Describe();
        tasks->Show(*info);
        Need<ActivityBottomItem>("bottom_badge")->Show(*fair);
        ShowTime();

        // On the task pages ended is false, so the enter button keeps its usual title there.
        const bool ended = stateCtr->Page() == Ended, rewards = LocalData::GetComp<CompActivity>().HasRewards();
        // Tells "everything due was collected" from "nothing was ever won": both have no rewards
        // waiting, but only the first has received tasks.
        const bool collected = !rewards && !info->recivedTasks.empty();
        claimBtn->SetTitleKey(collected ? "18_activity_ActivitUI_claimTaskTex" : "18_activity_ActivitUI_claimBtn");
        claimBtn->SetGrey(!rewards);
        GetTextField("txt_when")->SetKey(ExtraTime() > 0 ? "game_fair_at_once" : "game_fair_later");
        enterBtn->SetTitleKey(ended && ExtraTime() <= 0 ? "18_activity_EventPop_BuyHour" : "18_activity_ActivitUI_enterBtn");
        // The button turns grey when no further hour can be had; Enter then shows the reason as a
        // tip.
        enterBtn->SetGrey(ended && ExtraTime() <= 0 && LocalData::GetComp<CompActivity>().WhyNoMoreTime());
    }

    void Describe() {
        described = fair;
        frame->SetTitle("18_activity_ActivitUI_titel", {fair->cfg->AreaName.text()});
        frame->SetIcon(fair->cfg->ActPic1);
        frame->Need<UiImage>("ground")->SetUrl(fair->cfg->ActPic3);
        for (auto line : {"line_1", "line_2", "line_3"}) Need<UiImage>(line)->SetUrl(fair->cfg->ActPic2);
        GetTextField("txt_description")->SetKey(fair->cfg->Desc);
        // The guide is asked on the Open page alone. As this runs when the described fair changes,
        // a fair that opens while the window is up doesn't get its arrow from the page change
        // itself.
        const bool due = stateCtr->Page() == Open && GuideMgr::I().Guide(FuncGuideType::StartActivity);
        // From the left, in the button: above it stands the best badge.
        GuideArrow::Point(enterBtn, due, {.at = {0, 0.5f}, .off = {130, -6}, .way = ArrowPlace::Right});
    }

    void ShowTime() {
        auto& events = LocalData::GetComp<CompActivity>();
        auto show = [this](const char* key, double left) {
            Need<UiLabel>("bottom_activity")->SetTitleKey(key, {NumberFormatter::ConvertTimeToString(left)});
        };
        // The first match wins, so the order sets the priority: the regular end comes before a
        // bought hour, and the hour before uncollected rewards. With the end ten minutes past and
        // fifty minutes of extra time left, the extra time is shown even if rewards wait. The
        // sale's end is looked at last, when nothing is left to collect.
        if (info->state == ActivityState::Prepare) show("18_activity_ActivitUI_waitTime", Until(fair->startTime));
        else if (Until(fair->endTime) > 0) show("18_activity_ActivitUI_claimTime", Until(fair->endTime));
        else if (ExtraTime() > 0) show("18_activity_ActivitUI_extraTime", ExtraTime());
        else if (events.HasRewards())
            show("18_activity_ActivitUI_leaveTime", Until(fair->closeTime)); // what isn't collected by then is sent
        else if (const double onSale = Until(events.SaleEnds()); onSale > 0) show("fair_closes", onSale);
        else Need<UiLabel>("bottom_activity")->SetTitleKey("fair_closed");
    }

    // ---------- what the player does ----------

    void Enter() {
        if (!Read()) return CloseSelf();
        const int mine = ActivityLogic::ActivityMineId;
        // A running fair or a bought hour leads straight into the mine. The next check therefore
        // meets a fair that isn't running, and while its end is still ahead it is started by
        // request.
        if (info->state == ActivityState::Running || ExtraTime() > 0) return UICommonFunc::EnterToDig(mine);
        if (Until(fair->endTime) > 0) return NetUtils::StartActivity(mine);
        // A null reason means that another hour can be sold, and the offer opens; otherwise the
        // reason is the key of the tip.
        if (auto* why = LocalData::GetComp<CompActivity>().WhyNoMoreTime())
            return UIManager::I().ShowTip(QLocalization::Local(why));
        UIManager::I().ShowUI(UIId::EventPop, EventPopState::BuyActivityTime);
    }

    void Collect() {
        if (!Read()) return CloseSelf();
        if (LocalData::GetComp<CompActivity>().HasRewards()) return NetUtils::GetActivityReward(info->id, false);
        // Nothing is due here, so the received tasks decide whether the player hears that he has
        // collected everything or that there is nothing to claim yet.
        UIManager::I().ShowTip(QLocalization::Local(info->recivedTasks.empty() ? "18_activity_ActivitUI_cantclaim"
                                                                               : "18_activity_ActivitUI_allClaimed"));
    }

    void TellOpening() {
        if (!Read()) return CloseSelf();
        UIManager::I().ShowTip(QLocalization::Local("18_activity_ActivitUI_activityOpen",
                                                    {NumberFormatter::ConvertTimeToString(Until(fair->startTime))}));
    }

    Ref<ActivityInfo> info;
    // Compared by address with fair to notice a change; null means that nothing has been described
    // since the opening.
    const ActivityParam *fair = nullptr, *described = nullptr;
    PopFrame* frame = nullptr;
    UiController* stateCtr = nullptr;
    ActivityFrameList* tasks = nullptr;
    UiButton *enterBtn = nullptr, *claimBtn = nullptr;
};
REGISTER_ITEM("activity", "FairFrame", PopFrame)
REGISTER_WINDOW(ActivityUI)
