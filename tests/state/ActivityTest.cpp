/*
 * Plays the timed events through their phases on a clock that the tests move by hand: opening,
 * running, ending, a bought extra hour, closing, and the next event taking over. A typical test
 * enters the first event, writes tiers, cash, rocks or finished tasks straight into the save, and
 * moves the clock. Then a frame, a login or RefreshActivity has to notice the new time before
 * state, wallet, windows or refusals are checked. Later tests set the clock back to see how
 * warnings are counted and when they end the event.
 */
#include "Session.h"
#include "core/constants/Cash.h"
#include "core/constants/Events.h"
#include "core/constants/Features.h"
#include "core/constants/UIId.h"
#include "core/tables/BarrierRows.h"
#include "core/tables/FairRows.h"
#include "core/tables/GoodsRows.h"
#include "core/tables/MissionRows.h"
#include "rules/ActivityLogic.h"
#include "rules/MapLogic.h"
#include "rules/ShopLogic.h"
#include "state/events/CompActivity.h"
#include "state/events/CompMission.h"
#include "state/events/MissionProgress.h"
#include "state/goods/CompCash.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/CompMap.h"
#include "state/mines/FairMine.h"
#include "state/requests/EventRequests.h"
#include "state/requests/PlayerRequests.h"

// The event mines. The player's first event begins when the feature opens.
struct ActivityTest : Session {
    // In seconds, the unit that Clock::advance and addSeconds work with here.
    static constexpr double Day = 86400, Hour = 3600;
    static CompActivity& events() { return comp<CompActivity>(); }
    // Read its times only after open(): startTime is then the moment of opening, and the other
    // phases are measured from there.
    static const ActivityParam& first() { return *ActivityLogic::FirstActivity(); }
    // The feature has to be open before the refresh, because the refresh picks the event; without
    // it curActivity stays null.
    static void open() {
        GuideMgr::I().SetFuncOpen(FuncType::Activity);
        events().RefreshActivity();
    }
    // StartActivity needs the event that open() has just picked. Update then hands out the queued
    // news, so the tests start with the visit fully settled.
    static void enter() {
        open();
        NetUtils::StartActivity(events().curActivity->id);
        QEventMgr::I().Update();
    }
    // Writes the tiers into the save without paying. The tier number is raised first, so each new
    // tier carries its own number: from tier 1, dig(3) adds 2 and 3. A target already reached
    // changes nothing. Needs enter() first, since the area must exist.
    static void dig(int tier) { // no rocks keep him
        auto& area = comp<CompMap>().curActivityArea;
        while (area->tier < tier) {
            area->tierInfos.push_back(CompMap::CreateTier(AreaType::Miner, ++area->tier));
            Calculation::I().UnlockNewFloor(area->mineId, area->tierInfos.back());
        }
    }
    // Replaces the balance instead of adding to it, so earn(0) empties the purse of the event
    // mine.
    static void earn(double cash) { comp<CompCash>().Clear(MapLogic::GetAreaCashType(first().mineId), cash); }
    // The clock moves between logout and login, so the login alone must work out what happened
    // meanwhile. A negative value sets the calendar back. Tests fetch their components again
    // afterwards.
    static void wait(double seconds) { // with the game closed
        LocalData::ForceSave();
        LocalData::Logout(false);
        Clock::advance(seconds);
        NetUtils::AccountLogin("Default");
    }
};

TEST_F(ActivityTest, ThereIsNoneBeforeTheFeatureOpens) {
    EXPECT_EQ(events().GetActivityState(), ActivityState::None);
    EXPECT_FALSE(events().curActivity);
    open();
    ASSERT_TRUE(events().curActivity);
    EXPECT_EQ(events().curActivity->id, first().id);
    EXPECT_EQ(events().GetActivityState(), ActivityState::CanOpen);
    EXPECT_EQ(first().startTime, DateTime::now());
}

TEST_F(ActivityTest, AnEventIsPlayedThenRewardedAndNeverComesBack) {
    enter();
    EXPECT_EQ(events().GetActivityState(), ActivityState::Running);
    auto& map = comp<CompMap>();
    ASSERT_TRUE(map.curActivityArea);
    EXPECT_EQ(map.curAreaId, first().mineId);
    int id = first().id;
    auto task = ActivityLogic::GetActivityTasks(id)[0];
    // One task is done, so a badge can be counted after the closing; the others stay open, or no
    // extra time would be sold.
    map.finishedActivityTasks.push_back(task->TaskId);
    // Depth and cash together bring an open task within reach of one hour, which the purchase
    // below depends on.
    dig(6); // past the first rocks
    earn(1e30);

    // Five seconds past the end, so that the login falls clearly into the next phase.
    wait(first().endTime - DateTime::now() + 5);
    EXPECT_EQ(events().GetActivityState(), ActivityState::RewardAble);
    EXPECT_EQ(comp<CompMap>().curAreaId, GameCfg::FirstMineId) << "its mine is closed";

    // Exactly the price, so a balance of zero proves that it was taken in full.
    comp<CompCash>().cashDic[int(CashType::SuperCash)] = GameCfg::BuyActivityTimeCost;
    NetUtils::BuyActivityTime();
    EXPECT_EQ(comp<CompCash>().GetCash(CashType::SuperCash), 0);
    EXPECT_EQ(comp<CompMap>().curAreaId, first().mineId);
    // The bought time counts from the purchase, and when it runs out he is sent back to the first
    // mine again.
    wait(GameCfg::BuyActivityTime + 5);
    EXPECT_EQ(comp<CompMap>().curAreaId, GameCfg::FirstMineId);

    wait(first().closeTime - DateTime::now() + 5);
    EXPECT_FALSE(comp<CompMap>().curActivityArea);
    EXPECT_EQ(events().historyActivity, std::vector{id});
    auto badges = events().GetActivityBadges(id);
    EXPECT_TRUE(task->BadgeId <= 0 || (badges && badges->size() == 1));
    // The id is in the history now, so a new refresh must settle on another event.
    events().RefreshActivity();
    EXPECT_NE(events().curActivity->id, id);
}

TEST_F(ActivityTest, TheEliteTaskCountsOnlyWithinItsTime) {
    enter();
    auto tasks = ActivityLogic::GetActivityTasks(first().id);
    auto elite = *std::ranges::find_if(tasks, [](auto* task) { return task->LimitTime > 0; });
    dig(elite->MinTier);
    // The late case comes first, because CheckActivityTask records a finished task and the record
    // would spoil it. With a LimitTime of 3600, a start 3600 seconds ago is too late and one 3599
    // seconds ago still counts.
    for (bool inTime : {false, true}) {
        events().curActivity->startTime = DateTime::now().addSeconds(inTime ? 1 - elite->LimitTime : -elite->LimitTime);
        FairMine().CheckActivityTask();
        EXPECT_EQ(FairMine().CheckTaskFinish(elite->TaskId), inTime);
        EXPECT_TRUE(FairMine().CheckTaskFinish(tasks[0]->TaskId)) << "the others have all the time of the fair";
    }
}

TEST_F(ActivityTest, PhasesChangeWhileTheGameRuns) {
    enter();
    Clock::advance(first().endTime - DateTime::now() - 10);
    frame();
    EXPECT_EQ(events().curActivity->state, ActivityState::Running);
    // Begins 10 seconds before the end and runs 15, so the change has to come from the running
    // frames, without a login or a refresh by the test.
    run(15);
    EXPECT_EQ(events().curActivity->state, ActivityState::RewardAble);
}

TEST_F(ActivityTest, EachPhaseIsTold) {
    enter();
    // The names of the news are strung together, so a repeated or an unexpected one makes the
    // comparison fail just as a missing one does.
    std::string told;
    for (auto news : {NetEvent::NetActivityPrepare, NetEvent::NetActivityStart, NetEvent::NetActivityEnd})
        QEventMgr::I().addEvent(news, this, [&told, news] { told += news; });
    auto expectAt = [&](DateTime time, const char* news, ActivityState state) {
        Clock::advance(time - DateTime::now() - 5);
        ClockCheck::Start();
        frame();
        // The jump may bring news of its own; the frame lets it out and this drops it, so only the
        // ten seconds around the boundary are judged.
        told.clear();
        run(10);
        EXPECT_EQ(told, news);
        EXPECT_EQ(events().curActivity->state, state) << news;
        events().RefreshActivity();
        EXPECT_EQ(events().curActivity->state, state) << "the same for who looks anew, " << news;
    };
    expectAt(first().endTime, NetEvent::NetActivityEnd, ActivityState::RewardAble);
    expectAt(first().closeTime, NetEvent::NetActivityPrepare, ActivityState::None);
    // A copy, because curActivity moves on when this event closes and its times and id are still
    // needed then.
    const auto next = *ActivityLogic::GetActivity(events().curActivity->id); // which he doesn't visit
    expectAt(next.prepareTime, NetEvent::NetActivityPrepare, ActivityState::Prepare);
    expectAt(next.startTime, NetEvent::NetActivityStart, ActivityState::CanOpen);
    // Nobody entered, so there is nothing to reward: the end is told, but the state stays CanOpen
    // instead of RewardAble.
    expectAt(next.endTime, NetEvent::NetActivityEnd, ActivityState::CanOpen);
    // One closing brings a single piece of news, and the event after it is already in its Prepare
    // phase.
    expectAt(next.closeTime, NetEvent::NetActivityPrepare, ActivityState::Prepare);
    EXPECT_NE(events().curActivity->id, next.id);
    // The listeners hold a reference to told, which dies with this test.
    QEventMgr::I().removeAllEvent(this);
}

TEST_F(ActivityTest, MoreTimeIsOfferedOnlyWhileATaskIsLeft) {
    enter();
    auto& finished = comp<CompMap>().finishedActivityTasks;
    for (auto* task : ActivityLogic::GetActivityTasks(first().id)) finished.push_back(task->TaskId);
    Clock::advance(first().endTime - DateTime::now() + 5);
    frame();
    EXPECT_EQ(events().GetActivityState(), ActivityState::RewardAble);
    comp<CompCash>().Clear(CashType::SuperCash, 1e6);
    NetUtils::BuyActivityTime();
    // An untouched balance shows that the purchase was refused, though there was plenty to pay
    // with.
    EXPECT_EQ(comp<CompCash>().GetCash(CashType::SuperCash), 1e6);
    EXPECT_EQ(std::string(events().WhyNoMoreTime()), Refusal::FairTasksDone);
    // A single open task is enough to lift the refusal.
    finished.erase(finished.begin());
    EXPECT_FALSE(events().WhyNoMoreTime());
}

TEST_F(ActivityTest, AnHourIsSoldForWhatNoRocksKeepFromHimForLonger) {
    enter();
    dig(5);
    earn(1e30);
    // Records the tasks reached by tier 5, so that only those below the rocks are left to win.
    FairMine().CheckActivityTask();
    Clock::advance(first().endTime - DateTime::now() + 5);
    frame();
    ASSERT_EQ(events().GetActivityState(), ActivityState::RewardAble);
    // Cash is no obstacle here; the rocks before tier 6 have not even begun to give way, so an
    // hour would bring nothing.
    EXPECT_EQ(std::string(events().WhyNoMoreTime()), Refusal::FairRocks);
    EXPECT_TRUE(events().ItemsToWin().empty());

    auto& map = comp<CompMap>();
    auto rocks = map.curActivityArea->barrierInfo = std::make_shared<BarrierInfo>();
    rocks->id = MapLogic::GetBarrierCfg(int(MapType::Activity), first().mineId, 0, 6)->Id;
    rocks->lockState = LockState::Unlocking;
    const double whole = double(Calculation::I().BarrierUnlockTime(first().mineId, 6));
    for (double left : {Hour + 60, Hour - 60, -60.}) {
        // unlockTime is when the work on the rocks began, so it is set back by the part already
        // done. If the whole takes 18000 seconds and 3660 are to be left, it began 14340 seconds
        // ago. That is over an hour, so nothing is sold; 3540 left is offered, and so is -60,
        // where the time has already run out.
        rocks->unlockTime = DateTime::now().addSeconds(left - whole);
        EXPECT_EQ(!events().WhyNoMoreTime(), left < Hour) << left;
    }
    auto tasks = ActivityLogic::GetActivityTasks(first().id);
    EXPECT_EQ(events().ItemsToWin().size(), ActivityLogic::GetActivityReward(tasks[1]->TaskId).size() - 1)
        << "of the task above the next rocks, but for its badge";

    // Without an area the reach is counted from the top, so only the first task is promised. The
    // finished list must be emptied too, or that task would count as done.
    map.curActivityArea = nullptr; // he was never there
    map.finishedActivityTasks.clear();
    EXPECT_EQ(events().ItemsToWin().size(), ActivityLogic::GetActivityReward(tasks[0]->TaskId).size() - 1);
}

// Whatever he has there counts, wherever it lies; and who pays for one thing has less for the next.
TEST_F(ActivityTest, AnHourIsSoldForWhatHisCashReaches) {
    auto task = [](int id, int tier, int level) {
        TableActivityTask row;
        // Each row carries a reward, so an empty ItemsToWin can only mean that no task is within
        // reach.
        row.TaskId = id, row.ActivityId = first().id, row.MinTier = tier, row.MinTierLevel = level, row.ItemData1 = {90001, id};
        return row;
    };
    SetTable<TableActivityTask>({task(1, 4, 25), task(2, 7, 30), task(3, 9, 1)});
    enter();
    auto& area = comp<CompMap>().curActivityArea;
    const int mine = first().mineId;
    dig(3);
    earn(0);
    Clock::advance(first().endTime - DateTime::now() + 5);
    frame();
    // Three answers have to agree: the list of tasks, the reason for a refusal and the items
    // promised. If one of them is empty-handed, so must the others be.
    auto sold = [] {
        std::vector<int> ids;
        for (auto* task : events().TasksWithinAnHour()) ids.push_back(task->TaskId);
        EXPECT_EQ(ids.empty(), events().WhyNoMoreTime() != nullptr);
        EXPECT_EQ(ids.empty(), events().ItemsToWin().empty());
        return ids;
    };
    EXPECT_EQ(sold(), std::vector{1}) << "above the first rocks an hour is enough for everybody";

    dig(7);
    // Task 1 is out of the way, which leaves one goal that costs levels and one that costs tiers.
    comp<CompMap>().finishedActivityTasks = {1};
    // Task 2 wants level 30 on tier 7, which is 29 upgrades from level 1. Task 3 wants tier 9, so
    // tiers 8 and 9 have to be paid for.
    const double levels = Calculation::I().UpgradeCost(mine, AreaType::Miner, 7, 29);
    const double tiers = MapLogic::UnlockTierCost(mine, 8) + MapLogic::UnlockTierCost(mine, 9);
    ASSERT_GT(levels, 0);
    EXPECT_EQ(sold(), std::vector<int>{});
    EXPECT_EQ(std::string(events().WhyNoMoreTime()), Refusal::FairTooDeep);
    // The dearer of the two prices pays for one goal, but what is left does not pay for the other.
    earn(std::max(levels, tiers));
    EXPECT_EQ(sold().size(), 1u) << "either of them";
    earn(0);
    // The purse is empty; the cash lies in the store and in the fourth tier, and must be added up.
    // The extra thousandth keeps rounding from deciding.
    area->storeCash = levels * 1.001;
    area->tierInfos[3]->cache = tiers * 1.001;
    EXPECT_EQ(sold(), (std::vector{2, 3}));

    // The levels of a tier cost the same before it is dug.
    const double dug = Calculation::I().NewTierCost(mine, 7, 30) - MapLogic::UnlockTierCost(mine, 7);
    // Compared as a ratio, so the tolerance holds whatever the size of the costs.
    EXPECT_NEAR(dug / levels, 1, 1e-9);
}

// The elite task ends by its own time alone, so an hour may be bought for it.
TEST_F(ActivityTest, AnHourIsSoldOnceAndOnlyForWhatCanBeWon) {
    enter();
    auto& finished = comp<CompMap>().finishedActivityTasks;
    const TableActivityTask* elite = nullptr;
    for (auto* task : ActivityLogic::GetActivityTasks(first().id))
        if (task->LimitTime > 0) elite = task;
        else finished.push_back(task->TaskId);
    ASSERT_TRUE(elite);
    // Puts the end of the elite task half an hour after the end of the fair: start plus LimitTime
    // gives endTime + 1800. At the check, 5 seconds after the end, 1795 seconds are left for it.
    events().curActivity->startTime = first().endTime.addSeconds(Hour / 2 - elite->LimitTime);
    // One tier short and rich, so the task is not done but can be within the hour.
    dig(elite->MinTier - 1);
    earn(1e30);
    Clock::advance(first().endTime - DateTime::now() + 5);
    frame();
    auto buy = [] {
        comp<CompCash>().Clear(CashType::SuperCash, 1000);
        NetUtils::BuyActivityTime();
        return 1000 - comp<CompCash>().GetCash(CashType::SuperCash);
    };
    EXPECT_EQ(events().GetActivityState(), ActivityState::RewardAble);
    auto& area = *comp<CompMap>().curActivityArea;
    // Only pretends to be deep for the next check; the real tier is put back below.
    const int tier = std::exchange(area.tier, 20);
    area.barrierInfo = std::make_shared<BarrierInfo>();
    area.barrierInfo->id = MapLogic::GetBarrierCfg(int(MapType::Activity), area.mineId, 0, 21)->Id;
    area.barrierInfo->lockState = LockState::Unlocking;
    area.barrierInfo->unlockTime = DateTime::now();
    // Leaves 0.7 hours, 2520 seconds, on the rocks. That fits into the bought hour but not into
    // the 1795 seconds of the task.
    area.barrierInfo->reduceTime = Calculation::I().BarrierUnlockTime(area.mineId, 21) - int64_t(0.7 * Hour);
    EXPECT_EQ(buy(), 0) << "its time is over before the rocks are gone";
    area.barrierInfo = nullptr;
    area.tier = tier;
    EXPECT_EQ(buy(), GameCfg::BuyActivityTimeCost);
    EXPECT_EQ(events().OpenUntil() - DateTime::now(), Hour);
    EXPECT_TRUE(events().CanWin(*elite));
    EXPECT_EQ(buy(), 0) << "it runs";
    events().CheckActivityPop();
    EXPECT_NE(last(up.windows), UIId::EventPop);
    dig(elite->MinTier);
    FairMine().CheckActivityTask();
    EXPECT_TRUE(FairMine().CheckTaskFinish(elite->TaskId));
    // Takes the success back, so that the last refusal comes from the time that ran out and not
    // from a finished task.
    std::erase(finished, elite->TaskId);
    Clock::advance(GameCfg::BuyActivityTime);
    frame();
    EXPECT_FALSE(events().CanWin(*elite));
    EXPECT_EQ(buy(), 0) << "nothing is left to win";
    EXPECT_EQ(std::string(events().WhyNoMoreTime()), Refusal::FairHourEmpty) << "no bravo for what he missed";
}

TEST_F(ActivityTest, TheNextOneComesAlsoWhenNobodyEntered) {
    open();
    int id = first().id;
    Clock::advance(first().endTime - DateTime::now() - 10);
    run(15);
    // A refresh between the phases must not hinder the later change to the next event.
    events().RefreshActivity(); // as windows do
    Clock::advance(first().closeTime - DateTime::now() - 10);
    ClockCheck::Start();
    run(15);
    ASSERT_TRUE(events().curActivity);
    EXPECT_NE(events().curActivity->id, id);
}

TEST_F(ActivityTest, AVisitIsNoMissionOnceItCostsGems) {
    open();
    auto row = [](int id, MissionType type) {
        TableMission mission;
        mission.MissionId = id, mission.Rank = 1, mission.Weigh = 100, mission.Num = 1, mission.Type = int(type);
        return mission;
    };
    SetTable<TableMission>({row(1, MissionType::GetBadge), row(2, MissionType::InActivityMap)});
    events().RefreshActivity();
    const DateTime end = first().endTime;
    for (double untilEnd : {2 * Day, Hour, -Hour}) {
        Clock::set(end.addSeconds(-untilEnd));
        auto& missions = comp<CompMission>();
        // Each pass starts with mission 1 in hand, so a change to 2 can only come from the roll
        // that follows.
        missions.missionList = {std::make_shared<MissionInfo>(MissionInfo{.missionId = 1})};
        missions.RollMission();
        EXPECT_EQ(missions.missionList[0]->missionId == 2, untilEnd > Day) << untilEnd;
    }
}

TEST_F(ActivityTest, SettingTheClockBackWarnsTwiceThenEndsTheEvent) {
    enter();
    // The first refresh notes the time and the second finds the clock behind it. Five seconds are
    // not counted; two hours, a day and 100 seconds count as first, second and third, and the
    // third ends the event.
    auto setBack = [](double seconds) {
        events().RefreshActivity();
        Clock::advance(-seconds);
        events().RefreshActivity();
        return events().curActivity->cheatTime;
    };
    EXPECT_EQ(setBack(5), 0) << "a correction of the device";
    EXPECT_EQ(setBack(2 * Hour), 1);
    events().CheckActivityPop();
    EXPECT_EQ(last(up.windows), UIId::CheatPop);
    up.top = UIId::CheatPop; // and stays open
    EXPECT_EQ(setBack(Day), 2) << "exactly a day is a warning still";
    int id = events().curActivity->id;
    EXPECT_EQ(setBack(100), 3);
    EXPECT_EQ(events().historyActivity, std::vector{id});
    EXPECT_EQ(events().curActivity->state, ActivityState::Rewarded);

    up.windows.clear();
    // While either window is on top the check adds nothing, yet the message is not lost: it
    // appears once Main is on top.
    for (UIId read : {UIId::CheatPop, UIId::RevivePop}) {
        up.top = read;
        events().CheckActivityPop();
        EXPECT_TRUE(up.windows.empty());
    }
    up.top = UIId::Main;
    events().CheckActivityPop();
    EXPECT_EQ(up.windows, std::vector{UIId::CheatPop}) << "it tells why the event is over";
}

TEST_F(ActivityTest, OneStepBackIsWarnedOfOnce) {
    enter();
    ClockCheck::Start();
    Clock::advance(-7 * Hour);
    frame();
    for (bool first : {true, false}) {
        up.windows.clear();
        events().CheckActivityPop();
        EXPECT_EQ(up.windows.size(), first ? 1u : 0u);
        // The save is loaded again between the passes, so the warning must be remembered there or
        // it would be given twice.
        reload();
    }
}

TEST_F(ActivityTest, AFairThatEndedEarlyDoesNotEndAgainAtItsTime) {
    enter();
    Clock::advance(first().endTime - DateTime::now() - 1000);
    frame();
    // Three steps back use up the warnings and leave 1300 seconds to the regular end; the 1400 run
    // below pass it by 100.
    for (int times = 0; times < 3; times++) {
        Clock::advance(-100);
        frame();
    }
    ASSERT_EQ(events().curActivity->state, ActivityState::Rewarded);
    run(1400);
    EXPECT_GT(DateTime::now(), first().endTime);
    EXPECT_EQ(events().curActivity->state, ActivityState::Rewarded);
}

TEST_F(ActivityTest, SmallStepsBackAddUpToOneWarningPerThreshold) {
    enter();
    up.windows.clear();
    int warnings = 0;
    for (int step = 1; step <= 13; step++) { // half an hour each, an hour apart
        Clock::advance(Hour);
        events().RefreshActivity();
        // With the last check an hour ago, half an hour back still looks like time going forward,
        // so cheatTime stays 0. The step is known only through OnUserTimeChange, which adds it up:
        // 6 steps make 3 hours and the first warning, 12 make 6 hours and the second.
        events().activityCheckTime = DateTime::now().addSeconds(-Hour);
        Clock::advance(-Hour / 2);
        events().OnUserTimeChange(-Hour / 2);
        events().CheckActivityPop();
        warnings = int(std::count(up.windows.begin(), up.windows.end(), UIId::CheatPop));
        EXPECT_EQ(warnings, step < 6 ? 0 : step < 12 ? 1 : 2) << step;
    }
    EXPECT_EQ(events().curActivity->cheatTime, 0);
}

// He saw a later fair while his calendar was wrong.
TEST_F(ActivityTest, AFairSeenTooEarlySellsItsGiftsWhenItComes) {
    open();
    const auto today = DateTime::now();
    auto& later = *std::ranges::find_if(ActivityLogic::GetActivityList(),
                                        [&](auto& fair) { return fair->open && fair->startTime > today.addSeconds(20 * Day); });
    // An hour after the start of that fair, so its gifts are surely on sale during the early
    // visit.
    const double away = later->startTime - today + Hour;
    auto gifts = [] {
        std::vector<int> ids;
        for (auto& pack : DataCache::GetTable<TableGoodsPackage>())
            if (pack.StartType == PackStart::Fair && ShopLogic::CheckActivityGoodsActive(&pack)) ids.push_back(pack.Id);
        return ids;
    };
    wait(away);
    const auto seen = gifts();
    // Without this, two empty lists would pass as equal.
    ASSERT_FALSE(seen.empty());
    wait(-away);
    // Comes back to the same moment in steps of at most a day, the last one shorter: 20.5 days
    // take 20 whole steps and a half.
    for (double left = away; left > 0; left -= Day) wait(std::min(left, Day));
    EXPECT_EQ(gifts(), seen);
}
