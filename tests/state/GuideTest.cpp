/*
 * Plays through feature openings, guide arrows, the list of objectives, the rating reward and
 * progress reports, all on a test clock. At the centre is GuideMgr::Next, which picks one arrow
 * for the mine, or for the map when given true, while MineOf names the mine it leads to. What can
 * be paid goes first, so several tests clear the gold before they look at other arrows. Others
 * finish every guide in the table, which leaves the arrows that depend on the state of the mines.
 * reload() checks what has to outlast a restart.
 */
#include "Session.h"
#include "core/constants/Cash.h"
#include "core/constants/Events.h"
#include "core/constants/Features.h"
#include "core/tables/BarrierRows.h"
#include "core/tables/FairRows.h"
#include "core/tables/GuideRows.h"
#include "core/tables/MapRows.h"
#include "core/tables/RecordRows.h"
#include "rules/ActivityLogic.h"
#include "rules/MapLogic.h"
#include "state/events/CompActivity.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompCash.h"
#include "state/guidance/CompGuide.h"
#include "state/guidance/CompPlayerGuide.h"
#include "state/guidance/GuideMgr.h"
#include "state/guidance/RecordMgr.h"
#include "state/mines/CompMap.h"
#include "state/mines/SuperManagers.h"
#include "state/requests/EventRequests.h"
#include "state/requests/ManagerRequests.h"
#include "state/requests/MineRequests.h"
#include "state/requests/PlayerRequests.h"
#include <algorithm>

struct GuideTest : Session {
    static constexpr int Mine = GameCfg::FirstMineId;
    static GuideMgr& guides() { return GuideMgr::I(); }
    // The count is the tier to reach, not a number to add: openTiers(3) after openTiers(2) opens
    // one more. The loop ends only if each request raises area->tier.
    static void openTiers(int count) {
        auto area = comp<CompMap>().GetAreaInfo(Mine);
        while (area->tier < count) NetUtils::UnlockTier(Mine, area->tier + 1, BuyType::WatchAd, true);
    }
    // Returns what one event carried while run was at work. The first Update delivers what earlier
    // steps left waiting, before anybody listens; the second delivers what run has sent. The
    // handler writes to the local list, so it must be removed before returning. T has to be the
    // exact type that was sent, or any_cast throws.
    template <class T> std::vector<T> heard(const char* event, std::function<void()> run) {
        std::vector<T> list;
        QEventMgr::I().Update();
        QEventMgr::I().addEvent(event, this, [&](const EventData& data) { list.push_back(std::any_cast<T>(data)); });
        run();
        QEventMgr::I().Update();
        QEventMgr::I().removeAllEvent(this);
        return list;
    }
};

TEST_F(GuideTest, FeaturesOpenWithTheFirstMineForGood) {
    NetUtils::EnterMap(Mine);
    EXPECT_FALSE(guides().CheckFuncOpen(FuncType::Shop));
    // Comparing the whole list shows that the second tier opens the shop and nothing else.
    auto opened = heard<int>(GameEvent::FuncOpenEvent, [] { openTiers(2); });
    EXPECT_EQ(opened, std::vector{int(FuncType::Shop)});
    EXPECT_TRUE(guides().CheckFuncOpen(FuncType::Shop));
    EXPECT_FALSE(guides().CheckFuncOpen(FuncType::Activity));
    EXPECT_FALSE(guides().CheckFuncOpen(FuncType::Collect)) << "without a condition it never opens";
    openTiers(16);
    EXPECT_TRUE(guides().CheckFuncOpen(FuncType::SignIn));
    EXPECT_EQ(guides().FinishGuideDays, 1);

    // With the tiers gone the shop's condition can't be read from them any more, so what was
    // opened must have been saved by itself.
    comp<CompMap>().GetAreaInfo(Mine)->tierInfos.resize(1); // as after a revive
    reload();
    EXPECT_TRUE(guides().CheckFuncOpen(FuncType::Shop));
}

// One new thing at a time: the next mine opens what its own tiers ask for, and what was left out in the one before.
TEST_F(GuideTest, FeaturesOpenMineAfterMine) {
    // Skin asks for tier 15 of the first mine, Activity for tier 2 of the next. Only three tiers
    // get opened, so Skin is still shut when the second mine is bought.
    SetTable<TableSystemCondition>({{.FuncType = int(FuncType::Skin), .MineId = Mine, .Tier = 15, .Level = 1},
                                    {.FuncType = int(FuncType::Activity), .MineId = Mine + 1, .Tier = 2, .Level = 1}});
    openTiers(3);
    EXPECT_FALSE(guides().CheckFuncOpen(FuncType::Activity)) << "its mine isn't open";
    comp<CompCash>().Add(CashType::Gold, 1e30);
    // Buying the mine makes up for Skin, though tier 15 was never reached. Activity has to wait,
    // even across the reload, because the new mine has no tier yet.
    auto opened = heard<int>(GameEvent::FuncOpenEvent, [] { NetUtils::UnlockMap(UnlockType::Area, Mine + 1, BuyType::Cash); });
    EXPECT_EQ(opened, std::vector{int(FuncType::Skin)});
    reload();
    EXPECT_FALSE(guides().CheckFuncOpen(FuncType::Activity));
    NetUtils::UnlockTier(Mine + 1, 1, BuyType::WatchAd, true);
    opened = heard<int>(GameEvent::FuncOpenEvent, [] { NetUtils::UnlockTier(Mine + 1, 2, BuyType::WatchAd, true); });
    EXPECT_EQ(opened, std::vector{int(FuncType::Activity)});
    // The times can be equal because nothing moves the clock between the opening and this check.
    EXPECT_EQ(comp<CompGuide>().openActiviyFuncTime, DateTime::now());
}

TEST_F(GuideTest, WhatWasOpenStaysOpenWhateverTheTablesAskLater) {
    openTiers(2);
    ASSERT_TRUE(guides().CheckFuncOpen(FuncType::Shop));
    // The new condition lies in a mine he doesn't own, so only the saved opening can keep the shop
    // available.
    SetTable<TableSystemCondition>({{.FuncType = int(FuncType::Shop), .MineId = Mine + 2, .Tier = 30, .Level = 1}});
    reload();
    EXPECT_TRUE(guides().CheckFuncOpen(FuncType::Shop));
}

TEST_F(GuideTest, AFinishedGuideIsSavedAndLeadsToTheNext) {
    auto row = guides().GetGuideCfg(FuncGuideType::ShopBuyBoost);
    // The rest depends on this row: without Save the reload would forget it, and without NextId
    // there would be no second event.
    ASSERT_TRUE(row && row->Save && row->NextId > 0);
    EXPECT_FALSE(guides().Guide(FuncGuideType::ShopBuyBoost)) << "its tier isn't open";
    openTiers(row->Tier);
    EXPECT_TRUE(guides().Guide(FuncGuideType::ShopBuyBoost));
    // The order matters to whoever draws the arrow: the finished guide is hidden first, then the
    // next is shown.
    auto steps = heard<GuideParam>(GameEvent::FuncGuideEvent, [] { guides().FinishGuide(FuncGuideType::ShopBuyBoost); });
    ASSERT_EQ(steps.size(), 2u);
    EXPECT_FALSE(steps[0].show);
    EXPECT_EQ(steps[1].guideType, FuncGuideType::UseBoost);
    EXPECT_TRUE(steps[1].show);
    reload();
    EXPECT_TRUE(guides().CheckGuideFinish(FuncGuideType::ShopBuyBoost));
    EXPECT_FALSE(guides().Guide(FuncGuideType::ShopBuyBoost));

    // Reaching EndTier counts as finishing: the guide is no longer offered, although nobody
    // followed it.
    openTiers(guides().GetGuideCfg(FuncGuideType::AdBoost)->EndTier);
    EXPECT_FALSE(guides().Guide(FuncGuideType::AdBoost));
    EXPECT_TRUE(guides().CheckGuideFinish(FuncGuideType::AdBoost)) << "too far for it";
}

// The mine has one arrow, for the most useful of all that could be tried.
TEST_F(GuideTest, OneGuideAtATimeTheMostUsefulFirst) {
    EXPECT_EQ(guides().Next(), FuncGuideType::None);
    openTiers(4);
    comp<CompBag>().AddReward(10120, 1);
    // These guides have to be possible at the same time, otherwise the order checked below would
    // prove nothing.
    ASSERT_TRUE(guides().Guide(FuncGuideType::UseBoost) && guides().Guide(FuncGuideType::AdBoost));
    // Each round finishes the guide on top, which uncovers the next in rank. Once all three are
    // done there is no arrow left.
    for (auto type : {FuncGuideType::ShopBuyBoost, FuncGuideType::UseBoost, FuncGuideType::AdBoost}) {
        EXPECT_EQ(guides().Next(), type);
        EXPECT_EQ(guides().Next(true), FuncGuideType::None) << "nothing to find on the map yet";
        guides().FinishGuide(type);
    }
    EXPECT_EQ(guides().Next(), FuncGuideType::None);
}

TEST_F(GuideTest, AMineOrPlanetThatCanBePaidGoesBeforeAllOtherGuides) {
    openTiers(15);
    ASSERT_TRUE(guides().Guide(FuncGuideType::StartExplore));
    EXPECT_EQ(guides().Next(), FuncGuideType::StartExplore);
    // Exactly the price of the next mine, so buying it uses up this gold and the arrow to the map
    // has no reason to stay.
    comp<CompCash>().Add(CashType::Gold, DataCache::Find<TableMine>(Mine + 1)->UnlockCostValue);
    // Finishing this guide doesn't silence it: it returns whenever a mine can be paid.
    guides().FinishGuide(FuncGuideType::ClickMap); // he has been to the map before
    for (bool onMap : {false, true}) EXPECT_EQ(guides().Next(onMap), FuncGuideType::ClickMap);
    NetUtils::UnlockMap(UnlockType::Area, Mine + 1, BuyType::Cash);
    for (bool onMap : {false, true}) EXPECT_EQ(guides().Next(onMap), FuncGuideType::DigNewestMine) << "he has just bought it";
    // The first tier ends the call to the new mine, and the guide that was waiting before gets its
    // turn again.
    NetUtils::UnlockTier(Mine + 1, 1, BuyType::WatchAd, true);
    for (bool onMap : {false, true}) EXPECT_EQ(guides().Next(onMap), FuncGuideType::StartExplore);

    comp<CompCash>().Add(CashType::Gold, 1e50);
    for (int mine : {Mine + 2, Mine + 3, Mine + 4}) NetUtils::UnlockMap(UnlockType::Area, mine, BuyType::Cash);
    EXPECT_NE(guides().Next(), FuncGuideType::UnlockPlanet) << "he can't pay it";
    // The earlier gold falls short of the planet, so its full price is added on top. The arrow
    // must then show in the mine as well as on the map.
    comp<CompCash>().Add(CashType::Gold, DataCache::Find<TableMap>(1002)->UnlockCostValue);
    for (bool onMap : {false, true}) EXPECT_EQ(guides().Next(onMap), FuncGuideType::UnlockPlanet);
    EXPECT_EQ(guides().MineOf(FuncGuideType::UnlockPlanet), 4011);
    NetUtils::UnlockMap(UnlockType::Map, 1002, BuyType::Cash);
    EXPECT_EQ(guides().Next(), FuncGuideType::ClickMap) << "its first mine";
}

TEST_F(GuideTest, AGuideLeftAloneLetsTheOthersHaveTheirTurn) {
    openTiers(15);
    // Makes many guides possible at once. The super manager is hired but not given a post, which
    // is what AssignSuperBoss needs.
    comp<CompCash>().Add(CashType::Gold, 1e20); // for the laboratory, the next mine and the first star
    comp<CompCash>().Add(CashType::GreenDiamond, 30);
    NetUtils::UnlockSuperBoss(false);
    // Keeps changes only, not every second. A guide that is counted twice has therefore given way
    // to another and come back.
    std::vector<FuncGuideType> shown;
    for (int second = 0; second < 900; second++) {
        if (auto next = guides().Next(); shown.empty() || shown.back() != next) shown.push_back(next);
        Clock::frame(1);
    }
    using enum FuncGuideType;
    ASSERT_GE(shown.size(), 6u);
    EXPECT_EQ(shown[0], ClickMap);
    for (auto type : {StartExplore, OpenChest, UnlockResearch, Revive, AssignSuperBoss})
        EXPECT_TRUE(std::ranges::count(shown, type)) << int(type);
    EXPECT_GT(std::ranges::count(shown, ClickMap), 1) << "and begins again";
}

TEST_F(GuideTest, WhoFollowsAnArrowToTheMapFindsItThereEachTime) {
    openTiers(15);
    comp<CompCash>().Add(CashType::Gold, 1e18);
    // ASSERT_EQ may be used here because the lambda returns nothing. A failure leaves the lambda,
    // not the whole test.
    auto stays = [](int seconds, bool onMap) {
        if (onMap) guides().ArriveOnMap();
        for (int second = 0; second < seconds; second++, Clock::frame(1))
            ASSERT_EQ(guides().Next(onMap), FuncGuideType::ClickMap) << second;
    };
    // Counted from the start or the last arrival on the map, the stays last 55, then 30 + 25 = 55,
    // then 55 seconds, and the arrow holds each time. The extra 10 make it 65, and then another
    // guide may have its turn. Without a new count on arrival, the second stay would already end
    // at 85.
    stays(55, false);
    stays(30, true);
    stays(25, false);
    stays(55, true);
    Clock::frame(10);
    EXPECT_NE(guides().Next(true), FuncGuideType::ClickMap);
}

// Who missed the way there as he won his first star finds it again.
TEST_F(GuideTest, TheMapLeadsToTheFirstSuperManager) {
    // One short of what he costs, as the next line shows; the arrow must not promise what can't be
    // paid.
    comp<CompCash>().Add(CashType::GreenDiamond, 29);
    EXPECT_EQ(guides().Next(), FuncGuideType::None) << "he can't pay him";
    comp<CompCash>().Add(CashType::GreenDiamond, 500);
    for (bool onMap : {false, true}) EXPECT_EQ(guides().Next(onMap), FuncGuideType::HireSuperBoss);
    comp<CompCash>().Add(CashType::Gold, 1e25);
    NetUtils::UnlockMap(UnlockType::Map, 1101, BuyType::Cash);
    // Without gold no mine or planet can be paid, so that arrow can't hide the one looked for
    // here.
    comp<CompCash>().Clear(CashType::Gold, 0);
    // The same diamonds lead to different answers: no arrow to him in this mine, but one again
    // back in the first.
    NetUtils::EnterMap(11001);
    EXPECT_NE(guides().Next(), FuncGuideType::HireSuperBoss) << "he hasn't taken his star yet";
    NetUtils::EnterMap(Mine);
    EXPECT_EQ(guides().Next(), FuncGuideType::HireSuperBoss);
    NetUtils::UnlockSuperBoss(false);
    EXPECT_EQ(guides().Next(), FuncGuideType::None) << "he knows how to hire the next";
}

TEST_F(GuideTest, TheBestPostIsTheDeepestThatNoOtherSuperManagerHolds) {
    openTiers(3);
    enum { Miner = 5001, OtherMiner = 5002, Operator = 5003 };
    // The operator is hired first but gets his post last, so the depth of the free post decides
    // and not the order of hiring. The second miner is sent to tier 2 because the first already
    // holds tier 3.
    for (int boss : {Operator, Miner, OtherMiner}) SuperManagers().AddSuperBoss(boss, 1);
    for (auto [boss, area, tier] :
         {std::tuple{Miner, AreaType::Miner, 3}, {OtherMiner, AreaType::Miner, 2}, {Operator, AreaType::Elevator, 1}}) {
        auto post = GuideMgr::PostForSuperBoss();
        ASSERT_TRUE(post);
        EXPECT_EQ(std::pair(post->areaType, post->tier), std::pair(area, tier));
        NetUtils::OpeBoss(OpeBossType::Assign, Mine, boss, area, tier);
    }
    // Null means that nobody is left without a post, not that the posts are full.
    EXPECT_FALSE(GuideMgr::PostForSuperBoss());
}

TEST_F(GuideTest, WhoLeavesHimWithoutAPostIsLedThereOnlyForTheNext) {
    using enum FuncGuideType;
    openTiers(3);
    SuperManagers().AddSuperBoss(5001, 1);
    EXPECT_TRUE(guides().Guide(AssignSuperBoss));
    // The refusal is saved and holds for those he has now, so the arrow stays away after a reload
    // until somebody new arrives.
    guides().RefusePost(AreaType::Miner);
    reload();
    EXPECT_FALSE(guides().Guide(AssignSuperBoss));
    for (int boss : {5002, 5003}) SuperManagers().AddSuperBoss(boss, 1);
    reload();
    EXPECT_TRUE(guides().Guide(AssignSuperBoss));
    // Refusing the miners' post covers both miners. The operator is still to be placed, so the
    // next post is in the elevator, and only refusing that one ends the guide.
    guides().RefusePost(AreaType::Miner);
    EXPECT_TRUE(guides().Guide(AssignSuperBoss)) << "nobody has been offered in the elevator yet";
    EXPECT_EQ(GuideMgr::PostForSuperBoss()->areaType, AreaType::Elevator);
    guides().RefusePost(AreaType::Elevator);
    EXPECT_FALSE(guides().Guide(AssignSuperBoss));
    // A mine the game can't find doesn't count as a post. After the reload he is free again and
    // offered once more, in spite of the earlier refusal.
    SuperManagers().GetSuperBoss(5001)->areaId = 3001; // at a fair that a newer game doesn't know
    reload();
    EXPECT_TRUE(guides().Guide(AssignSuperBoss));
}

// A rebuilt mine earns little beside the newest, which the player may hardly have begun.
TEST_F(GuideTest, WhileRocksHoldHimUpTheNewestMineCalls) {
    comp<CompCash>().Add(CashType::Gold, 1e15);
    NetUtils::UnlockMap(UnlockType::Area, Mine + 1, BuyType::Cash);
    // Silences the guides from the table, so that None below really means that the mines
    // themselves give no reason for an arrow.
    for (auto& row : DataCache::GetTable<TableSystemGuide>()) guides().FinishGuide(FuncGuideType(row.GuideType));
    openTiers(5);
    NetUtils::EnterMap(Mine);
    EXPECT_EQ(guides().Next(), FuncGuideType::DigNewestMine) << "he has paid for it and never dug there";
    NetUtils::UnlockTier(Mine + 1, 1, BuyType::WatchAd, true);
    EXPECT_EQ(guides().Next(), FuncGuideType::None) << "he can dig on";
    // Five tiers are open, so the rocks before tier 6 stop all digging here, and the arrow leads
    // to the mine where work can go on.
    NetUtils::OpeBarrier(OpeBarrierType::Open, Mine, 6, false);
    EXPECT_EQ(guides().Next(), FuncGuideType::DigNewestMine);
    EXPECT_EQ(guides().MineOf(FuncGuideType::DigNewestMine), Mine + 1);
    NetUtils::EnterMap(Mine + 1);
    EXPECT_EQ(guides().Next(), FuncGuideType::None) << "he is there";
    NetUtils::EnterMap(Mine);
    // Time alone removes the rocks; no further request is needed.
    Clock::advance(3600);
    EXPECT_EQ(guides().Next(), FuncGuideType::None) << "the rocks are gone";
    // Set directly to save the digging. The other mine at tier 20 is still below the limit, so
    // there is something to go back for.
    comp<CompMap>().GetAreaInfo(Mine)->tier = CalcUtil::MaxCorridorCount;
    comp<CompMap>().GetAreaInfo(Mine + 1)->tier = 20;
    EXPECT_EQ(guides().Next(), FuncGuideType::DigNewestMine) << "nothing is left to dig here";
}

// A fair that ends or a star puts him back into his first mine, which may have come as far as it can.
TEST_F(GuideTest, OutOfAMasteredMineAnArrowLeadsToTheNewestThatHasWork) {
    auto& map = comp<CompMap>();
    comp<CompCash>().Add(CashType::Gold, 1e60);
    for (int mine = Mine + 1; mine < Mine + 5; mine++) NetUtils::UnlockMap(UnlockType::Area, mine, BuyType::Cash);
    NetUtils::UnlockMap(UnlockType::Map, 1002, BuyType::Cash);
    NetUtils::UnlockMap(UnlockType::Area, 4011, BuyType::Cash);
    comp<CompCash>().Clear(CashType::Gold, 0);
    for (auto& row : DataCache::GetTable<TableSystemGuide>()) guides().FinishGuide(FuncGuideType(row.GuideType));
    // A mine without any tier would call at once and hide what this test is about, so each one
    // gets its first.
    for (auto& area : map.AllAreas()) NetUtils::UnlockTier(area->mineId, 1, BuyType::WatchAd, true);
    NetUtils::EnterMap(Mine);
    EXPECT_EQ(guides().Next(), FuncGuideType::None) << "he can dig on";
    // All tiers are open but not fully upgraded, and that still counts as work in this mine.
    openTiers(CalcUtil::MaxCorridorCount);
    EXPECT_EQ(guides().Next(), FuncGuideType::None) << "levels are left";
    // He stays in the first mine while one after the other is mastered. The arrow starts at the
    // newest, 4011, and falls back to the next older one with work left: Mine + 4, then Mine + 3.
    for (auto [mastered, next] : {std::pair{Mine, 4011}, {4011, Mine + 4}, {Mine + 4, Mine + 3}}) {
        map.UpgradeAreaToMax(mastered);
        for (bool onMap : {false, true}) EXPECT_EQ(guides().Next(onMap), FuncGuideType::DigNewestMine);
        EXPECT_EQ(guides().MineOf(FuncGuideType::DigNewestMine), next);
    }
    for (auto& area : map.AllAreas()) map.UpgradeAreaToMax(area->mineId);
    EXPECT_EQ(guides().Next(), FuncGuideType::None) << "nothing is left anywhere";

    auto here = map.GetAreaInfo(Mine);
    NetUtils::EnterMap(Mine);
    // One tier back at level 1 is enough to make this mine a goal again.
    map.GetAreaInfo(4011)->tierInfos[0]->level = 1;
    here->tier = 5;
    here->barrierInfo = std::make_shared<BarrierInfo>();
    here->barrierInfo->id = 1;
    here->barrierInfo->lockState = LockState::Unlocking;
    for (auto [seconds, next] : {std::pair{3600, 4011}, {0, 0}}) { // rocks that are soon gone send nobody away
        // unlockTime is when the clearing begins, and the barrier's own time comes on top. An
        // hour's delay makes the wait long enough to send him to 4011; with 0 only the short time
        // of this barrier is left, and MineOf gives 0 for no mine.
        here->barrierInfo->unlockTime = DateTime::now().addSeconds(seconds);
        EXPECT_EQ(guides().MineOf(FuncGuideType::DigNewestMine), next);
    }
}

TEST_F(GuideTest, NoArrowLeadsAwayFromAFairWhereATaskCanBeWon) {
    auto& map = comp<CompMap>();
    comp<CompCash>().Add(CashType::Gold, 1e25);
    NetUtils::UnlockMap(UnlockType::Map, 1101, BuyType::Cash);
    NetUtils::UnlockMap(UnlockType::Area, Mine + 1, BuyType::Cash);
    NetUtils::UnlockTier(Mine + 1, 1, BuyType::WatchAd, true);
    for (auto& row : DataCache::GetTable<TableSystemGuide>()) guides().FinishGuide(FuncGuideType(row.GuideType));
    comp<CompCash>().Clear(CashType::Gold, 0);
    // Opens the feature by hand, as its tiers play no part here. A fair has to be picked by
    // RefreshActivity before it can be started.
    guides().SetFuncOpen(FuncType::Activity);
    auto& fairs = comp<CompActivity>();
    fairs.RefreshActivity();
    NetUtils::StartActivity(fairs.curActivity->id);

    // Blocks the way from tier 5 to tier 6 with rocks that have exactly the given seconds left.
    // The start is moved back by the barrier's full time: if it took 1000 seconds, 300 left would
    // mean a start 700 seconds ago.
    auto rocks = [](AreaInfo& area, double seconds) { // before tier 6
        area.tier = 5;
        auto& barrier = *(area.barrierInfo = std::make_shared<BarrierInfo>());
        barrier.id = MapLogic::GetBarrierCfg(int(MapLogic::GetMapType(area.mineId)), area.mineId, 0, 6)->Id;
        barrier.lockState = LockState::Unlocking;
        barrier.unlockTime = DateTime::now().addSeconds(seconds - double(Calculation::I().BarrierUnlockTime(area.mineId, 6)));
    };
    auto first = ActivityLogic::GetActivityTasks(fairs.curActivity->id)[0];
    // The answers must be the same whether the mine at home can be dug or has rocks of its own.
    for (double atHome : {0, 7200}) {
        rocks(*map.GetAreaInfo(Mine + 1), atHome);
        // Two hours of rocks keep him while the first task is open and let him go once it is done.
        // Five minutes aren't worth leaving for, even with the task done.
        for (auto [seconds, done, stays] : {std::tuple{7200, false, true}, {7200, true, false}, {300, true, true}}) {
            rocks(*map.curActivityArea, seconds);
            // The list is shared by all rounds, so it is emptied before each one.
            map.finishedActivityTasks.clear();
            if (done) map.finishedActivityTasks.push_back(first->TaskId);
            EXPECT_EQ(guides().Next() == FuncGuideType::None, stays) << atHome << " " << seconds << " " << done;
        }
    }
}

TEST_F(GuideTest, RocksBehindTheLastTaskSendNobodyAway) {
    constexpr int Land = 11001; // its last task lies on tier 6
    comp<CompCash>().Add(CashType::Gold, 1e25);
    NetUtils::UnlockMap(UnlockType::Map, 1101, BuyType::Cash);
    for (auto& row : DataCache::GetTable<TableSystemGuide>()) guides().FinishGuide(FuncGuideType(row.GuideType));
    NetUtils::UnlockMap(UnlockType::Area, Mine + 1, BuyType::Cash);
    NetUtils::UnlockTier(Mine + 1, 1, BuyType::WatchAd, true);
    comp<CompCash>().Clear(CashType::Gold, 0);
    NetUtils::EnterMap(Land);
    auto area = comp<CompMap>().GetAreaInfo(Land);
    // With five tiers the rocks lie before tier 6 and hold up the last task, so he is sent home.
    // With ten they lie before tier 11, past that task, and no longer matter.
    for (auto [tiers, next] : {std::pair{5, FuncGuideType::DigNewestMine}, {10, FuncGuideType::None}}) {
        while (area->tier < tiers) NetUtils::UnlockTier(Land, area->tier + 1, BuyType::WatchAd, true);
        comp<CompCash>().Add(MapLogic::GetAreaCashType(Land), 1e30);
        NetUtils::OpeBarrier(OpeBarrierType::Open, Land, tiers + 1, false);
        // The reduction is taken off the waiting time, so a negative one makes it longer. A large
        // positive one would end it at once.
        area->barrierInfo->reduceTime = -1e6; // they take days
        EXPECT_EQ(guides().Next(), next) << tiers;
    }
}

TEST_F(GuideTest, HardRocksSendHimBetweenTheMainlandAndHome) {
    constexpr int Land = 11001;
    comp<CompCash>().Add(CashType::Gold, 1e25);
    NetUtils::UnlockMap(UnlockType::Map, 1101, BuyType::Cash);
    for (auto& row : DataCache::GetTable<TableSystemGuide>()) guides().FinishGuide(FuncGuideType(row.GuideType));
    NetUtils::UnlockMap(UnlockType::Area, Mine + 1, BuyType::Cash);
    auto& map = comp<CompMap>();
    // Digs down to the given tier and starts on the rocks before the next, which leaves the mine
    // with nothing to dig. They are paid in the mine's own currency. The gold is cut back
    // afterwards, or a mine he could pay would take the arrow.
    auto rest = [&](int mine, int tiers) {
        for (int tier = 1; tier <= tiers; tier++) NetUtils::UnlockTier(mine, tier, BuyType::WatchAd, true);
        comp<CompCash>().Add(MapLogic::GetAreaCashType(mine), 1e30);
        NetUtils::OpeBarrier(OpeBarrierType::Open, mine, tiers + 1, false);
        comp<CompCash>().Clear(CashType::Gold, 1e10); // no further mine
    };
    NetUtils::EnterMap(Mine + 1);
    rest(Mine + 1, 20);
    EXPECT_EQ(guides().Next(), FuncGuideType::DigOnMainland);
    auto& mines = map.blockList[0]->areaList;
    // Inserts five pointers to one finished mine, which is enough where only the number counts.
    // The resize below keeps the first entry, the mine he is in.
    mines.insert(mines.end(), 5, std::make_shared<BlockAreaInfo>(BlockAreaInfo{11002, 1, LockState::Success}));
    EXPECT_EQ(guides().Next(), FuncGuideType::None) << "after five stars he knows his way";
    mines.resize(1);
    NetUtils::EnterMap(Land);
    EXPECT_EQ(guides().Next(), FuncGuideType::None);
    rest(Land, 5);
    // Now both mines have long waits, so sending him from one to the other would gain nothing.
    map.curBlockArea->barrierInfo->reduceTime = -1e6; // as in the harder ones
    EXPECT_EQ(guides().Next(), FuncGuideType::None) << "nothing to dig anywhere";
    // Ends the rocks at home only, which makes that mine worth the trip.
    map.GetAreaInfo(Mine + 1)->barrierInfo->reduceTime = 1e6;
    EXPECT_EQ(guides().Next(), FuncGuideType::DigNewestMine);
    map.curBlockArea->barrierInfo->reduceTime = 1e6;
    EXPECT_EQ(guides().Next(), FuncGuideType::None) << "his first star";
    // One finished mine beside this one means that he has his first star. From then on the mine at
    // home calls, although nothing blocks him here.
    mines.push_back(std::make_shared<BlockAreaInfo>(BlockAreaInfo{11002, 1, LockState::Success}));
    EXPECT_EQ(guides().Next(), FuncGuideType::DigNewestMine) << "the next ones can wait";
    // One tier further the star is close enough to keep him. The lines after this undo both
    // changes, so that the next checks start from a blocked mine without a star.
    map.curBlockArea->tier = 6;
    EXPECT_EQ(guides().Next(), FuncGuideType::None) << "this one is near";
    mines.pop_back();
    map.curBlockArea->tier = 5;
    map.curBlockArea->barrierInfo->reduceTime = -1e6;
    NetUtils::EnterMap(Mine + 1);
    // Takes back the shortening, so the rocks are there again and both places rest.
    map.GetAreaInfo(Mine + 1)->barrierInfo->reduceTime = 0;
    EXPECT_EQ(guides().Next(), FuncGuideType::None) << "the mine there rests, too";
    NetUtils::EnterMap(Land);
    // Keeps the real tier while the mine is made to look fully dug, so it can be put back before
    // the check on a mastered mine.
    const int tiers = std::exchange(map.GetAreaInfo(Mine + 1)->tier, CalcUtil::MaxCorridorCount);
    EXPECT_EQ(guides().Next(), FuncGuideType::None) << "nothing is left to dig there";
    map.GetAreaInfo(Mine + 1)->tier = tiers;
    map.UpgradeAreaToMax(Mine + 1);
    EXPECT_EQ(guides().Next(), FuncGuideType::None) << "nothing is left to do there";
}

TEST_F(GuideTest, ObjectivesAreCheckedOff) {
    auto& list = comp<CompPlayerGuide>();
    // Fills the list, which has to be there before any objective can be updated or counted.
    list.SetPlayerList();
    auto done = [&](PlayerGuideType type) {
        return std::ranges::count_if(list.guideList, [&](auto& info) { return info->type == type && info->finishState; });
    };
    openTiers(1);
    // The level is set directly, so nothing is ticked until UpdatePlayerGuide compares the
    // objectives of that type with the mine. At level 9 the one for 8 is reached and the one for
    // 25 isn't.
    comp<CompMap>().GetAreaTierInfo(Mine, AreaType::Miner, 1)->level = 9;
    list.UpdatePlayerGuide(PlayerGuideType::UpgradeTier);
    EXPECT_EQ(done(PlayerGuideType::UpgradeTier), 1) << "level 8, not 25";
    list.UpdatePlayerGuide(PlayerGuideType::GetItem);
    EXPECT_EQ(done(PlayerGuideType::GetItem), 1);
    EXPECT_FALSE(list.CheckFinishAll());
    // Marks the rest as done by hand. A current id of 0 then means that no objective is left.
    for (auto& info : list.guideList) info->finishState = true;
    EXPECT_TRUE(list.CheckFinishAll());
    EXPECT_EQ(list.GetCurGuideID(), 0);
}

// The list closes with the third mine.
TEST_F(GuideTest, EveryObjectiveIsWithinReach) {
    for (auto& row : DataCache::GetTable<TablePlayerGuide>()) {
        auto type = PlayerGuideType(row.Type);
        // An UnlockFunction objective names its feature in Value, while an Activity objective
        // depends on the feature for fairs. Other types don't wait for a feature and are skipped.
        int func = type == PlayerGuideType::UnlockFunction ? row.Value : int(FuncType::Activity);
        if (type != PlayerGuideType::UnlockFunction && type != PlayerGuideType::Activity) continue;
        auto opens = DataCache::GetTableData<TableSystemCondition>([&](auto& condition) { return condition.FuncType == func; });
        // A feature without a condition row passes. One tied to a later mine than the second would
        // leave an objective open when the list closes.
        EXPECT_TRUE(!opens || opens->MineId <= GameCfg::SecondMineId) << row.Id;
    }
}

TEST_F(GuideTest, ARatingPaysOnce) {
    auto& cash = comp<CompCash>();
    double before = cash.GetCash(CashType::SuperCash);
    // Asking is what uses up the chance: the first call answers yes, and the same question then
    // gives no.
    EXPECT_TRUE(comp<CompGuide>().Pop9Tier());
    EXPECT_FALSE(comp<CompGuide>().Pop9Tier());
    NetUtils::LikeGame(ScorePopPos::SetUI);
    // The second rating must add nothing, so the balance grows by the reward once.
    NetUtils::LikeGame(ScorePopPos::SetUI);
    EXPECT_EQ(cash.GetCash(CashType::SuperCash), before + GameCfg::LikeGameReward);
}

TEST_F(GuideTest, ProgressIsReportedOncePerPlayer) {
    // Tier 5 fits the first row and comes twice but counts once. The second row has a third value
    // that lets later tiers count, so 7 is the first to reach 6 and 8 adds nothing. Only the row
    // with Repeat may be reported again.
    SetTable<TableEvent>({{.Id = 1, .Name = "exactly", .EventData = {4, 5}},
                          {.Id = 2, .Name = "at_least", .EventData = {4, 6, 1}},
                          {.Id = 3, .Name = "always", .Repeat = 1, .EventData = {9, 0}},
                          {.Id = 4, .Name = "step", .EventData = {1, 7}}});
    auto count = [&](const std::string& event) { return std::ranges::count(up.events, event); };
    AreaInfo area;
    area.mineId = Mine;
    auto& record = RecordMgr::I();
    for (int tier : {4, 5, 5, 7, 8}) {
        area.tier = tier;
        // The start lies 2.5 seconds back and is reported as 2, since a half goes to the even
        // neighbour; 3.5 would become 4.
        record.OnTierUnlock(area, DateTime::now().addSeconds(-2.5));
    }
    EXPECT_EQ(count("exactly:2"), 1) << "half a second goes to the even one";
    EXPECT_EQ(count("at_least:2"), 1);
    record.OnFinishSingleEvent(RecordType::UseTool);
    record.OnFinishSingleEvent(RecordType::UseTool);
    EXPECT_EQ(count("always:"), 2);
    // The time runs from here to the first finish, and the second finish reports nothing. Unlike
    // the tiers, a step keeps its fraction: 1.5 isn't rounded.
    record.OnGuideStart(RecordType::GameGuide, 7);
    Clock::advance(1.5);
    record.OnGuideFinish(RecordType::GameGuide, 7);
    record.OnGuideFinish(RecordType::GameGuide, 7);
    EXPECT_EQ(count("step:1.5"), 1);
}
