/*
 * Plays the game day by day and checks what missions, expeditions, random events, gold chests and
 * packs bring the player. Tests mostly act through NetUtils requests and then read the components,
 * while state that would take long to reach is written straight into them. Clock moves the time by
 * hand, and run() or frame() lets the game react to it. A new day comes in two ways, with the game
 * closed in nextDay() or open in overMidnight(). References to components are fetched again with
 * comp<>() after a reload. Where chance decides, a test cuts the table down to one or two rows or
 * repeats the draw many times.
 */
#include "Session.h"
#include "core/constants/Cash.h"
#include "core/constants/Features.h"
#include "core/constants/Goods.h"
#include "core/constants/Requests.h"
#include "core/constants/UIId.h"
#include "core/tables/ExhibitRows.h"
#include "core/tables/ExpeditionRows.h"
#include "core/tables/GoodsRows.h"
#include "core/tables/ItemRows.h"
#include "core/tables/MapRows.h"
#include "core/tables/MeetingRows.h"
#include "core/tables/MissionRows.h"
#include "core/tables/ResearchRows.h"
#include "core/tables/SkinRows.h"
#include "rules/CalcUtil.h"
#include "rules/ChestLogic.h"
#include "rules/MapLogic.h"
#include "state/events/CompExplore.h"
#include "state/events/CompMission.h"
#include "state/events/CompRandomEvents.h"
#include "state/events/MissionProgress.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompCash.h"
#include "state/goods/CompShop.h"
#include "state/growth/CompExhibits.h"
#include "state/growth/CompResearch.h"
#include "state/growth/CompSkin.h"
#include "state/guidance/CompGuide.h"
#include "state/guidance/CompMessage.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/CompMap.h"
#include "state/mines/MineManagers.h"
#include "state/requests/EventRequests.h"
#include "state/requests/ManagerRequests.h"
#include "state/requests/MineRequests.h"
#include "state/requests/ResearchRequests.h"
#include "state/requests/ShopRequests.h"
#include "state/requests/SkinRequests.h"
#include <set>

// What each day brings: missions, expeditions and random events.
struct DayTest : Session {
    // Answers the game's questions about the screen, so a test decides what the player is looking
    // at. The windows list that tests count and clear is inherited from Heard.
    struct InMine : Heard {
        UIId top = UIId::Game;
        bool busy = false; // something is being told
        UIId GetTopShownUI() override { return top; }
        // While busy is set, CommonPop alone counts as open; asked about other windows, the answer
        // stays no.
        bool CheckUIOpen(UIId id) override { return busy && id == UIId::CommonPop; }
    } screen;
    // Registered before a test body runs. The screen is a member, so it lives as long as the test
    // that uses it.
    DayTest() { Upward::Set(&screen); }

    static double superCash() { return comp<CompCash>().GetCash(CashType::SuperCash); }
    // A day passes while the game is closed. The clock moves by exactly 86400 seconds, so the date
    // changes and the time of day stays. Components must be fetched again afterwards.
    static void nextDay() {
        run(1);
        reload();
        Clock::advance(86400);
        restart();
    }
    // Stops five seconds short of midnight and gives the game one frame there, so it still sees
    // the old day. The ten seconds that follow end about five seconds into the new one. Nothing is
    // reloaded, so references stay good.
    static void overMidnight() { // with the game open
        Clock::advance(Util::GetSecondsToNextDay() - 5);
        frame();
        run(10);
    }
    // Marks the current mission as done without doing it, then claims it, until none is current.
    // It relies on a claim moving the chain on: if one were refused, the same mission would come
    // back and the loop would not end.
    static void claimAll() {
        auto& missions = comp<CompMission>();
        while (auto info = missions.GetCurMission()) {
            info->missionState = MissionState::HaveInHand;
            NetUtils::ReceiveTaskReward(info->missionId);
        }
    }
};

TEST_F(DayTest, AMissionIsPaidOnceAndOnlyWhenItIsDone) {
    openAllFeatures();
    auto& missions = comp<CompMission>();
    auto& day = DataCache::GetTable<TableDailyMission>()[0];
    // The first chain is the first row of the daily table, four missions long, and starts with
    // Mission1Id.
    ASSERT_EQ(missions.missionList.size(), 4u);
    auto first = missions.GetCurMission();
    EXPECT_EQ(first->missionId, day.Mission1Id);
    auto& row = *DataCache::Find<TableMission>(first->missionId);
    ASSERT_EQ(MissionType(row.Type), MissionType::MinerCount);
    // The balance is compared in super cash below, so the first reward has to be super cash.
    ASSERT_EQ(row.Item1Id, GameCfg::SuperCashId);

    double before = superCash();
    // A claim before the work is done must be ignored and must leave the mission current.
    NetUtils::ReceiveTaskReward(first->missionId);
    EXPECT_EQ(superCash(), before);
    // The type fits but the parameter names another station, so nothing may be counted.
    missions.UpdateTask(MissionType::MinerCount, int(AreaType::Warehouse), 1);
    EXPECT_EQ(first->num, 0) << "other workers";
    // The whole amount arrives in one call, which is enough to turn the mission to HaveInHand.
    missions.UpdateTask(MissionType::MinerCount, row.Parameter, row.Num);
    EXPECT_EQ(first->missionState, MissionState::HaveInHand);
    NetUtils::ReceiveTaskReward(first->missionId);
    // The second claim finds the mission already paid. Only one Item1Num may arrive and only one
    // mission may count as finished.
    NetUtils::ReceiveTaskReward(first->missionId);
    EXPECT_EQ(superCash(), before + row.Item1Num);
    EXPECT_EQ(missions.GetFinishCout(), 1);
}

TEST_F(DayTest, MissionsWaitForTheirTurnUnlessTheyCountAlways) {
    // Mission 1 is current and no update here fits it, so those behind it are waiting. Mission 3
    // is the one with Extra set, which lets it count out of turn.
    SetTable<TableMission>({{.MissionId = 1, .Type = 23, .Num = 1},
                            {.MissionId = 2, .Type = 1, .Num = 3},
                            {.MissionId = 3, .Type = 2, .Parameter = 1, .Num = 3, .Extra = 1},
                            {.MissionId = 4, .Type = 20, .Parameter = 10001, .Num = 600}});
    auto& missions = comp<CompMission>();
    missions.missionList.clear();
    for (int id : {1, 2, 3, 4}) missions.missionList.push_back(std::make_shared<MissionInfo>(MissionInfo{id, id == 3 ? 1 : 0}));
    // Fits mission 2, but its turn has not come, so its num stays 0.
    missions.UpdateTask(MissionType::UseSkill, 1, 1);
    // Right type for mission 3 but parameter 2 instead of 1, so only the next call counts and num
    // ends at 1.
    missions.UpdateTask(MissionType::UseStrengthItem, 2, 1);
    missions.UpdateTask(MissionType::UseStrengthItem, 1, 1);
    EXPECT_EQ(missions.missionList[1]->num, 0);
    EXPECT_EQ(missions.missionList[2]->num, 1);
    // With the first three finished, the idle cash mission becomes the current one.
    for (int i : {0, 1, 2}) missions.missionList[size_t(i)]->missionState = MissionState::Finish;

    auto& idle = *missions.missionList[3];
    // Num is given in seconds of income: 600 seconds at 50 each make a goal of 30000.
    idle.idlePerSecond = 50;
    // Cash of another kind does not count, however much it is.
    missions.UpdateIdleMission(10002, 1e9);
    missions.UpdateIdleMission(10001, 29900);
    // Parameter -1 with amount 1 adds one second of income instead of one coin: 29900 + 50 =
    // 29950, still 50 short.
    missions.UpdateTask(MissionType::GetIdleCash, -1, 1); // the window's refresh
    EXPECT_EQ(idle.num, 29950);
    EXPECT_EQ(idle.missionState, MissionState::NotStarted);
    // 29950 + 50 = 30000, exactly the goal, and reaching it is enough.
    missions.UpdateIdleMission(10001, 50);
    EXPECT_EQ(idle.missionState, MissionState::HaveInHand);
}

// Does one deed at a time with a single matching mission in the list and reads its num straight
// after the request, without letting any time run in between.
TEST_F(DayTest, ADeedCountsBeforeItIsSaved) {
    openAllFeatures();
    const int mine = GameCfg::FirstMineId;
    int skin = 0; // one that isn't worn
    // The last skin in the table that he does not own is the one chosen. Adding it gives him a
    // skin to change to.
    for (auto& row : DataCache::GetTable<TableSkin>())
        if (!comp<CompSkin>().GetSkin(row.Id)) skin = row.Id;
    comp<CompSkin>().AddSkin(skin, 1);
    comp<CompCash>().Add(CashType::SuperCash, 1000);
    auto& study = DataCache::GetTable<TableResearch>()[0];
    comp<CompCash>().Add(study.costType, 1000);
    const int piece = DataCache::GetTable<TableCollage>()[0].CollectionID;
    // The tiers are opened before the collage piece is fetched from the mine.
    for (int tier = 1; tier <= 4; tier++) NetUtils::UnlockTier(GameCfg::FirstMineId, tier, BuyType::WatchAd, true);
    NetUtils::GetCollage(piece);
    comp<CompCash>().Add(MapLogic::GetAreaCashType(mine), 1e9);
    NetUtils::OpeBoss(OpeBossType::Hire, mine, 0, AreaType::Elevator, 1);
    // Hiring leaves the new manager's id in HireBossId, and the skill request below needs it.
    const int manager = comp<CompMap>().HireBossId;
    NetUtils::OpeExplore(OpeExploreType::Request, 0);
    // The request fills the list of offers. The first one is used for both starting and speeding
    // up.
    const int journey = comp<CompExplore>().randomExploreLists[0]->exploreId;

    // One deed and the num it must leave on a mission that starts from nothing. The order of the
    // rows matters, since a journey is started before it is sped up. Amounts are counted too:
    // three items used at once give 3, unlocking and upgrading a study give 2, and 7.5 super cash
    // spent gives 7, as fractions are dropped.
    struct Deed {
        MissionType type;
        int parameter;
        double progress;
        std::function<void()> act;
    } deeds[] = {
        {MissionType::UseSkill, int(AreaType::Elevator), 1,
         [&] { NetUtils::OpeBoss(OpeBossType::UseSkill, mine, manager, AreaType::Elevator, 1); }},
        {MissionType::ReceiveDailyReward, 0, 1, [] { NetUtils::GetDailySuperCashReward(1); }},
        {MissionType::SignIn, 0, 1, [] { NetUtils::SignIn(1); }},
        {MissionType::StartExplore, 2, 1, [&] { NetUtils::OpeExplore(OpeExploreType::Start, journey); }},
        {MissionType::StartExplore, 3, 1, [&] { NetUtils::OpeExplore(OpeExploreType::Speed, journey); }},
        {MissionType::UseResearchPoint, 0, 2,
         [&] { NetUtils::UnlockResearchPoint(study.researchId), NetUtils::UpgradeResearch(study.researchId); }},
        {MissionType::UseCollage, 0, 1, [&] { NetUtils::ChangeCollageState(piece); }},
        {MissionType::ChangeSkip, 0, 1, [&] { NetUtils::UseSkin(skin); }},
        {MissionType::UseSuperCash, 0, 7, [] { comp<CompCash>().Reduce(CashType::SuperCash, 7.5); }},
        {MissionType::UseAllCollect, 0, 1, [] { NetUtils::CollectCash(CollectType::AllMap, 0, true, 0); }},
        {MissionType::GetIdleCash, int(MapLogic::GetAreaCashType(mine)), 500,
         [&] {
             // Puts exactly 500 in store, so collecting without an advert must count 500, the
             // amount and not the number of collections.
             comp<CompMap>().GetAreaInfo(mine)->storeCash = 500;
             NetUtils::CollectCash(CollectType::SingleArea, mine, false, 0);
         }},
        {MissionType::GetADIdleCash, 0, 2,
         [&] {
             // Three collections but a progress of 2: the map and the mine with the advert flag
             // count, the last one without it does not.
             NetUtils::CollectCash(CollectType::SingleMap, comp<CompMap>().mapList[0]->mapId, true, 0);
             NetUtils::CollectCash(CollectType::SingleArea, mine, true, 0);
             NetUtils::CollectCash(CollectType::SingleArea, mine, false, 0);
         }},
        {MissionType::UseStrengthItem, 1, 3, [] { comp<CompBag>().Add(10120, 3, false), NetUtils::UseItem(10120, 3); }},
        {MissionType::GetBadge, 0, 7, [&] { comp<CompMap>().UpgradeAreaToMax(mine); }},
    };
    for (auto& deed : deeds) {
        // The goal of a million is out of reach for all deeds, so no mission completes and num
        // shows the plain count.
        SetTable<TableMission>({{.MissionId = 1, .Type = int(deed.type), .Parameter = deed.parameter, .Num = 1000000}});
        // A new mission for each deed, so nothing counted by an earlier one carries over.
        auto mission = std::make_shared<MissionInfo>(MissionInfo{.missionId = 1, .parameter = deed.parameter});
        comp<CompMission>().missionList = {mission};
        deed.act();
        EXPECT_EQ(mission->num, deed.progress) << "mission type " << int(deed.type) << ", parameter " << deed.parameter;
    }
}

TEST_F(DayTest, MissionsAskForWhatIsWithinReach) {
    auto& missions = comp<CompMission>();
    // Tells whether a mission of this type can be drawn. The chain holds only mission 1, and
    // rolling it looks for another one; the table has just mission 2 besides it, so mission 2
    // turns up exactly when its type and num are within reach. The real tables of missions are
    // replaced by these two rows.
    auto offered = [&](MissionType type, int num = 1) {
        SetTable<TableMission>({{.MissionId = 1, .Type = int(MissionType::GoShop), .Rank = 1, .Weigh = 1, .Num = 1},
                                {.MissionId = 2, .Type = int(type), .Rank = 1, .Weigh = 1, .Num = num}});
        ChestLogic::ResetCollectablesWithData(comp<CompSkin>().skinList); // as after each reading of the tables
        missions.missionList = {std::make_shared<MissionInfo>(MissionInfo{.missionId = 1})};
        missions.RollMission();
        return missions.GetCurMission()->missionId == 2;
    };
    // At the start he has no piece to display and no cash to open tiers with, so neither can be
    // asked of him.
    EXPECT_FALSE(offered(MissionType::UseCollage));
    EXPECT_FALSE(offered(MissionType::GetBadge));
    EXPECT_FALSE(offered(MissionType::UseAllCollect)) << "the hub's button comes with the second mine";
    auto cashType = MapLogic::GetAreaCashType(GameCfg::FirstMineId);
    comp<CompCash>().Add(cashType, 100000); // five tiers
    EXPECT_TRUE(offered(MissionType::UseCollage));
    EXPECT_TRUE(offered(MissionType::GetBadge));

    // Takes the cash away again, so that the piece given next is the only thing that can make the
    // mission possible.
    comp<CompCash>().Clear(cashType, 0);
    const int piece = DataCache::GetTable<TableCollage>()[0].CollectionID;
    comp<CompExhibits>().GMAddCollage(piece);
    EXPECT_TRUE(offered(MissionType::UseCollage));
    // Puts the only piece on display. With no other at hand and no cash, there is nothing left to
    // use.
    NetUtils::ChangeCollageState(piece);
    EXPECT_FALSE(offered(MissionType::UseCollage));
    // Enough gold to buy the second mine. The mine's own cash is cleared again afterwards, so no
    // tier can be bought there.
    comp<CompCash>().Add(CashType::Gold, 1e25);
    NetUtils::UnlockMap(UnlockType::Area, GameCfg::SecondMineId, BuyType::Cash);
    comp<CompCash>().Clear(cashType, 0);
    // Ten tiers are opened by hand, which puts a piece within reach in the second mine while he is
    // still elsewhere.
    comp<CompMap>().GetAreaInfo(GameCfg::SecondMineId)->tier = 10;
    EXPECT_FALSE(offered(MissionType::UseCollage)) << "nobody tells him of the one that lies there";
    // Once he stands in that mine, the same piece counts as within reach.
    NetUtils::EnterMap(GameCfg::SecondMineId);
    EXPECT_TRUE(offered(MissionType::UseCollage));

    // All studies are put at the highest level, which leaves no step to spend points on.
    auto& studies = comp<CompResearch>().researchList;
    for (auto& row : DataCache::GetTable<TableResearch>())
        studies.push_back(std::make_shared<ResearchInfo>(ResearchInfo{row.researchId, CalcUtil::MaxSkillLevel}));
    EXPECT_FALSE(offered(MissionType::UseResearchPoint));
    // One level below the top leaves one step, so a mission for 1 is possible and a mission for 2
    // is not.
    studies[0]->level--;
    EXPECT_TRUE(offered(MissionType::UseResearchPoint));
    EXPECT_FALSE(offered(MissionType::UseResearchPoint, 2)) << "one step is left";

    EXPECT_TRUE(offered(MissionType::UseChestItem, 3));
    // So many copies of each skin that no more cards are wanted, and chests would have nothing to
    // give.
    for (auto& row : DataCache::GetTable<TableSkin>()) comp<CompSkin>().AddSkin(row.Id, 100000);
    EXPECT_FALSE(offered(MissionType::UseChestItem));
    auto& outfit = *comp<CompSkin>().skinList.back();
    // One outfit goes back a level and loses its spare cards, so a limited number of cards is
    // wanted again.
    outfit.level--, outfit.skinNum = 0;
    // CardsLeft() is read next and must already know about the level and cards changed by hand.
    ChestLogic::UpdateCollectableInfo(outfit);
    // A small chest holds 8 cards, and the division rounds up: 8 cards left need 1 chest, 9 need
    // (9 + 7) / 8 = 2. One chest more than that must not be asked for.
    const int chests = (ChestLogic::CardsLeft() + 7) / 8; // of the small ones
    EXPECT_TRUE(offered(MissionType::UseChestItem, chests));
    EXPECT_FALSE(offered(MissionType::UseChestItem, chests + 1));

    EXPECT_TRUE(offered(MissionType::UseGoldDrop));
    // Sets the count to the number of rows in the drop table and marks them all as taken, so no
    // drop is left for today.
    comp<CompMap>().curGoldCount = int(DataCache::GetTable<TableGoldDrop>().size());
    comp<CompMap>().goldChestStates.assign(size_t(comp<CompMap>().curGoldCount), true);
    EXPECT_FALSE(offered(MissionType::UseGoldDrop));
}

// Loading compares each counter with its goal again. A counter that is raised here without
// UpdateTask looks the same as a goal that was lowered by new tables.
TEST_F(DayTest, AnUpdateThatAsksForLessLetsNobodyWait) {
    auto first = comp<CompMission>().missionList[0];
    // One short of the goal, so the first reload must leave the mission open.
    first->num = first->Goal() - 1;
    reload();
    EXPECT_EQ(comp<CompMission>().missionList[0]->missionState, MissionState::NotStarted);
    // Num now equals the goal, but the state still says NotStarted. Only the reload can notice
    // that.
    comp<CompMission>().missionList[0]->num++;
    reload();
    EXPECT_EQ(comp<CompMission>().missionList[0]->missionState, MissionState::HaveInHand);
}

TEST_F(DayTest, AnUpdateThatAsksTwiceForTheSameLetsHimDoBoth) {
    openAllFeatures();
    // Both missions measure the same online time, 900 and 1800 seconds, so the second one is not
    // done when the first is claimed.
    SetTable<TableMission>({{.MissionId = 1, .Type = int(MissionType::OnlineDuration), .Num = 900},
                            {.MissionId = 2, .Type = int(MissionType::OnlineDuration), .Num = 1800}});
    auto& missions = comp<CompMission>();
    missions.missionList.clear();
    for (int id : {1, 2}) missions.missionList.push_back(std::make_shared<MissionInfo>(MissionInfo{id}));
    for (auto& info : missions.missionList) {
        // Exactly the goal, which must be enough. Claiming the first mission makes the second
        // current, and its own goal has to be met in the next round.
        missions.onLineTime = int(info->Goal());
        missions.Update();
        EXPECT_EQ(info->missionState, MissionState::HaveInHand);
        NetUtils::ReceiveTaskReward(info->missionId);
    }
}

// Some missions include waiting between their steps, so how many may be asked for depends on the
// time left until midnight.
TEST_F(DayTest, ALateChainLeavesTimeForItsWaits) {
    GuideMgr::I().SetFuncOpen(FuncType::SignIn);
    auto& missions = comp<CompMission>();
    // True if mission 2 can replace the only mission in the chain; with two rows in the table
    // there is no other candidate.
    auto offered = [&](MissionType type, int num) {
        SetTable<TableMission>({{.MissionId = 1, .Type = int(MissionType::GoShop), .Rank = 1, .Weigh = 1, .Num = 1},
                                {.MissionId = 2, .Type = int(type), .Rank = 1, .Weigh = 1, .Num = num}});
        missions.missionList = {std::make_shared<MissionInfo>(MissionInfo{.missionId = 1})};
        missions.RollMission();
        return missions.GetCurMission()->missionId == 2;
    };
    // With enough of the day left, four of each are possible.
    for (auto type : {MissionType::ReceiveDailyReward, MissionType::UseGoldDrop}) EXPECT_TRUE(offered(type, 4));
    // A quarter of an hour before midnight two of each still fit, four no longer do.
    Clock::advance(Util::GetSecondsToNextDay() - 900);
    for (auto type : {MissionType::ReceiveDailyReward, MissionType::UseGoldDrop}) {
        EXPECT_TRUE(offered(type, 2)) << int(type);
        EXPECT_FALSE(offered(type, 4)) << int(type);
    }
}

// A payday won by one mission counts for the next one as far as it goes.
TEST_F(DayTest, IdleIncomeIsMeasuredBeforeTheFirstOfItCounts) {
    // Num counts seconds, so the mission asks for an hour of this mine's income: 3600 * 100 =
    // 360000.
    SetTable<TableMission>({{.MissionId = 1, .Type = int(MissionType::GetIdleCash), .Parameter = 10001, .Num = 3600}});
    auto& missions = comp<CompMission>();
    // No income is set on the mission, so it has to be measured in the first update, before the
    // amount is added.
    auto info = std::make_shared<MissionInfo>(MissionInfo{.missionId = 1, .parameter = 10001});
    missions.missionList = {info};
    const double income = 100;
    // The income must come from the calculator of the mine that the cash belongs to. The current
    // mine, set to 0 below, would give a goal of nothing, and the first payment would finish the
    // mission.
    Calculation::I().GetMineCalculator(GameCfg::FirstMineId)->idlePerSecond = income;
    Calculation::I().Current().idlePerSecond = 0; // he is in another one, where nobody works yet
    // 180000 is half the goal, so the mission stays open.
    missions.UpdateIdleMission(10001, 1800 * income);
    EXPECT_EQ(info->missionState, MissionState::NotStarted);
    // 180100 more makes 360100, just past the goal of 360000.
    missions.UpdateIdleMission(10001, 1801 * income);
    EXPECT_EQ(info->missionState, MissionState::HaveInHand);
}

TEST_F(DayTest, ChainsAreFixedFirstThenDrawnWithFourKinds) {
    openAllFeatures();
    int days = int(DataCache::GetTable<TableDailyMission>().size());
    // A day on which nothing is claimed does not use up a fixed chain, so the first one is still
    // to come.
    nextDay();
    EXPECT_EQ(comp<CompMission>().finishDays, 0) << "nothing was claimed";
    for (int day = 0; day < days; day++) {
        EXPECT_FALSE(comp<CompMission>().isRandomList);
        // Only a chain claimed to its end leads to the next one, so all fixed chains pass here,
        // one a day.
        claimAll();
        nextDay();
    }
    for (int day = 0; day < 20; day++) {
        auto& missions = comp<CompMission>();
        EXPECT_TRUE(missions.isRandomList);
        // A set keeps each type once, so a size of 4 means that no two missions of the chain are
        // of the same kind.
        std::set<int> kinds;
        for (auto& info : missions.missionList) kinds.insert(DataCache::Find<TableMission>(info->missionId)->Type);
        EXPECT_EQ(kinds.size(), 4u);
        auto old = missions.GetCurMission();
        // Rolling exchanges the current mission for another and keeps the chain at four.
        missions.RollMission();
        EXPECT_NE(missions.GetCurMission(), old);
        EXPECT_EQ(missions.missionList.size(), 4u);
        auto earned = missions.GetCurMission();
        // Once a mission is done, rolling must leave it alone, or the reward would be lost.
        earned->missionState = MissionState::HaveInHand;
        missions.RollMission();
        EXPECT_EQ(missions.GetCurMission(), earned) << "its reward waits";
        nextDay();
    }
}

TEST_F(DayTest, AnExpeditionRunsItsTimeAndPays) {
    openAllFeatures();
    GuideMgr::I().FinishGuide(FuncGuideType::StartExplore); // whose journey is short
    auto& explore = comp<CompExplore>();
    // No row has this id, so there would be no duration to wait for. The request must be refused.
    NetUtils::OpeExplore(OpeExploreType::Start, 987654);
    EXPECT_EQ(explore.GetExploreState(), ExploreState::Idle) << "unknown, it could never end";
    NetUtils::OpeExplore(OpeExploreType::Request, 0);
    ASSERT_FALSE(explore.randomExploreLists.empty());
    int id = explore.randomExploreLists[0]->exploreId;
    auto& row = *DataCache::Find<TableExplore>(id);
    int held = comp<CompBag>().GetItemCount(row.ItemId);

    NetUtils::OpeExplore(OpeExploreType::Start, id);
    // Two seconds in, a request to finish is too early and must not end or pay anything.
    run(2);
    NetUtils::OpeExplore(OpeExploreType::Finish, id);
    EXPECT_EQ(explore.GetExploreState(), ExploreState::Running);
    NetUtils::OpeExplore(OpeExploreType::Speed, id);
    // Speeding up takes SpeedUp off the duration. For 3600 and 1800 the end is at 1800 seconds: 2
    // + 1796 = 1798 is still too soon, and the 8 seconds after that lead past it.
    run(std::max(0, row.Duration - row.SpeedUp) - 4);
    EXPECT_EQ(explore.GetExploreState(), ExploreState::Running);
    run(8);
    EXPECT_EQ(explore.GetExploreState(), ExploreState::Finish);
    reload();
    auto& loaded = comp<CompExplore>();
    // With the clock half a duration back, the plain difference of times could make the journey
    // unfinished again. The Finish state must hold, and no seconds may be left.
    Clock::advance(-row.Duration / 2); // the clock is set right: who is back is back
    EXPECT_EQ(loaded.SecondsLeft(), 0);
    NetUtils::OpeExplore(OpeExploreType::Finish, id);
    EXPECT_EQ(loaded.GetExploreState(), ExploreState::Idle);
    // The reward is either the row's item or super cash, so one of the two must have grown.
    EXPECT_TRUE(comp<CompBag>().GetItemCount(row.ItemId) > held || superCash() > 0);
    // Finishing also clears the old offers; new ones have to be requested.
    EXPECT_TRUE(loaded.randomExploreLists.empty());
    // At the latest time there is, any due time has passed. The state can only stay Idle because
    // no journey is under way.
    Clock::set(DateTime::max());
    loaded.Update(); // nobody is due, even then
    EXPECT_EQ(loaded.GetExploreState(), ExploreState::Idle);
}

TEST_F(DayTest, ExpeditionsAndNewOffersAreLimitedPerDay) {
    openAllFeatures();
    // The second round checks that both limits start afresh with the new day.
    for (int day = 0; day < 2; day++, nextDay()) {
        SCOPED_TRACE(day);
        auto& explore = comp<CompExplore>();
        EXPECT_EQ(explore.resetNum, 0);
        for (int i = 0; i < 7; i++) {
            // A copy, because the reset changes the list it is compared with.
            const auto refused = explore.randomExploreLists;
            NetUtils::OpeExplore(OpeExploreType::Reset, 0);
            // The seventh attempt is over the limit and brings nothing new. The six before it must
            // each bring three offers, none of them among those just refused.
            if (day == 0 || i == 6) continue; // the first journey is always the same
            EXPECT_EQ(explore.randomExploreLists.size(), 3u);
            for (auto& old : refused)
                for (auto& offer : explore.randomExploreLists) EXPECT_NE(offer->exploreId, old->exploreId) << "a new place";
        }
        EXPECT_EQ(explore.resetNum, GameCfg::ExploreMaxResetCount);
        for (int trip = 0; trip < GameCfg::ExploreMaxCount; trip++) {
            EXPECT_EQ(explore.GetExploreState(), ExploreState::Idle);
            NetUtils::OpeExplore(OpeExploreType::Request, 0);
            int id = explore.randomExploreLists.at(0)->exploreId;
            NetUtils::OpeExplore(OpeExploreType::Start, id);
            ASSERT_TRUE(explore.curExploreInfo);
            // Moves the start back by the full duration, so the journey is over at once and the
            // clock stays within the day.
            explore.curExploreInfo->startTime = DateTime::now().addSeconds(-DataCache::Find<TableExplore>(id)->Duration);
            NetUtils::OpeExplore(OpeExploreType::Finish, id);
        }
        // After the last allowed trip the state is TimeLimit, and even an id from the table starts
        // nothing.
        EXPECT_EQ(explore.GetExploreState(), ExploreState::TimeLimit);
        NetUtils::OpeExplore(OpeExploreType::Start, DataCache::GetTable<TableExplore>()[0].Id);
        EXPECT_FALSE(explore.curExploreInfo) << "tomorrow again";
    }
}

TEST_F(DayTest, RandomEventsNeedTimeInTheMine) {
    auto& events = comp<CompRandomEvents>();
    events.openEvent = true;
    // Looks through all windows opened so far, so the list must be cleared before a second check.
    auto opened = [&] { return std::count(screen.windows.begin(), screen.windows.end(), UIId::RandomEventUI) > 0; };
    // Gives the events a few ticks to set the first wait.
    run(3);
    ASSERT_GT(events.randomEventCD, 0);
    screen.top = UIId::ShopUI;
    // Longer than the whole wait, but spent in the shop, where no visitor may appear.
    run(events.randomEventCD * 1.6 + 10); // a tick takes up to 1.5 s here
    EXPECT_FALSE(opened());
    screen.top = UIId::Game;
    // A visitor does not come the moment he is back: none within 10 seconds, one by 30.
    run(10);
    EXPECT_FALSE(opened());
    run(20);
    EXPECT_TRUE(opened());

    events.finishCount = DataCache::GetTable<TableDailyEvent>()[0].Count; // the first day has had its share
    events.ResetOnShowCd();
    // With a wait of only 1, 40 seconds are ample, so it is the daily limit that keeps visitors
    // away.
    events.randomEventCD = 1;
    screen.windows.clear();
    run(40);
    EXPECT_FALSE(opened());
}

// The events as the player sees them: one for each kind of offer.
TEST_F(DayTest, WhoeverRefusesAllVisitorsMeetsFewerEachHour) {
    comp<CompRandomEvents>().openEvent = true;
    comp<CompRandomEvents>().eventDay = 5; // without a script or a daily limit
    for (int hour = 0; hour < 4; hour++) {
        // The first hour and the one after a new day count as fresh. The two in between carry on
        // with the refusals made before the reload.
        const bool isFresh = hour == 0 || hour == 3;
        if (hour == 3) nextDay();
        else reload(); // a new start forgets nothing
        auto& events = comp<CompRandomEvents>();
        int met = 0;
        // One update stands for one second, and the clock itself is not moved.
        for (int second = 0; second < 3600; second++) {
            // Emptied before each update, so a window counts only in the second in which it opens.
            screen.windows.clear();
            events.Update();
            if (!std::count(screen.windows.begin(), screen.windows.end(), UIId::RandomEventUI)) continue;
            met++;
            events.Refuse();
        }
        // A fresh hour brings 3 or 4 visitors, an hour after many refusals only 1 or 2.
        EXPECT_GE(met, isFresh ? 3 : 1) << "hour " << hour;
        EXPECT_LE(met, isFresh ? 4 : 2) << "hour " << hour;
    }
}

TEST_F(DayTest, ARandomEventCostsAndGivesWhatItOffersOnce) {
    auto& cash = comp<CompCash>();
    // Finds the id of an event by its type, so the test does not depend on the numbers in the
    // table.
    auto eventOf = [](RandomEventType type) {
        return DataCache::GetTableData<TableRandomEvent>([&](auto& row) { return row.Type == int(type); })->EventID;
    };
    auto& events = comp<CompRandomEvents>();
    int investor = eventOf(RandomEventType::Invest), shopper = eventOf(RandomEventType::Shopper);
    NetUtils::FinishRandomEvent(investor);
    EXPECT_EQ(events.finishCount, 0) << "nobody has offered anything";

    // The offer is made while he owns 100 and keeps its cost when the balance is changed
    // afterwards.
    cash.Clear(int(CashType::SuperCash), 100);
    auto invest = events.ChooseEvent(investor)->invest;
    // One short of the cost: nothing may be taken and no investment noted.
    cash.Clear(int(CashType::SuperCash), invest->Cost - 1);
    NetUtils::FinishRandomEvent(investor);
    EXPECT_FALSE(events.isRewardInvest);
    cash.Clear(int(CashType::SuperCash), 5000); // what was offered counts
    NetUtils::FinishRandomEvent(investor);
    // The offer is used up by the first request, so the cost is taken only once.
    NetUtils::FinishRandomEvent(investor);
    EXPECT_EQ(superCash(), 5000 - invest->Cost);
    // The investment pays on the next day, so a few more seconds of today bring nothing.
    run(5);
    EXPECT_EQ(superCash(), 5000 - invest->Cost);
    double reward = invest->Reward;

    // With a single row the shopper can offer only this: 2 of item 10130 for 40.
    SetTable<TableMysteryShopper>({{.EventID = 1, .ItemID = 10130, .Num = 2, .Cost = 40, .Weight = 1}});
    auto sold = events.ChooseEvent(shopper)->shopper;
    int held = comp<CompBag>().GetItemCount(sold->ItemID);
    double before = superCash();
    NetUtils::FinishRandomEvent(shopper);
    EXPECT_EQ(superCash(), before - sold->Cost);
    EXPECT_EQ(comp<CompBag>().GetItemCount(sold->ItemID), held + sold->Num);

    before = superCash();
    // The investment pays out after the new day has begun, and only once: five seconds later the
    // balance is the same.
    nextDay();
    run(5);
    EXPECT_EQ(superCash(), before + reward);
    run(5);
    EXPECT_EQ(superCash(), before + reward);
}

TEST_F(DayTest, TheEngineerNeverWorksInVain) {
    auto& map = comp<CompMap>();
    NetUtils::UnlockTier(GameCfg::FirstMineId, 1, BuyType::WatchAd, true);
    auto mine = map.GetAreaInfo(GameCfg::FirstMineId);
    // Returns a reference, so the test can both read and set the level. For miners it is the
    // newest tier that counts; the other stations have just one.
    auto level = [&](AreaType type) -> int& {
        return map.GetAreaTierInfo(mine, type, type == AreaType::Miner ? mine->tier : 1)->level;
    };
    for (auto type : {AreaType::Miner, AreaType::Elevator, AreaType::Warehouse})
        NetUtils::AreaUpgrade(GameCfg::FirstMineId, 200, type, 1, false);
    // The newly opened tier starts with low levels, and it is the one the engineer would work on.
    NetUtils::UnlockTier(GameCfg::FirstMineId, 2, BuyType::WatchAd, true);
    auto& row =
        *DataCache::GetTableData<TableRandomEvent>([](auto& row) { return row.Type == int(RandomEventType::AreaLevelUp); });
    // Offers the event and accepts it. finishCount is a running total, so a refused event shows as
    // an unchanged number.
    auto meet = [&] {
        comp<CompRandomEvents>().ChooseEvent(row.EventID);
        NetUtils::FinishRandomEvent(row.EventID);
        return comp<CompRandomEvents>().finishCount;
    };
    ASSERT_EQ(AreaType(row.Parameter), AreaType::Miner);
    EXPECT_EQ(meet(), 0) << "the first levels cost next to nothing";
    NetUtils::AreaUpgrade(GameCfg::FirstMineId, 200, AreaType::Miner, 2, false);
    int before = level(AreaType::Miner);
    comp<CompCash>().Add(CashType::Gold, 1e300);
    EXPECT_EQ(meet(), 0) << "he can buy them without feeling it";
    // Levels that cost something and no gold to buy them: now his help is worth having.
    comp<CompCash>().Clear(CashType::Gold, 0);
    EXPECT_EQ(meet(), 1);
    EXPECT_EQ(level(AreaType::Miner), before + row.LevelNum);
    // Leaves room for one level fewer than he brings. With a top of 100 and 10 levels to give, 91
    // leaves only 9, and he must not come.
    level(AreaType::Miner) = CalcUtil::MaxLevel(AreaType::Miner) - row.LevelNum + 1;
    before = level(AreaType::Elevator) + level(AreaType::Warehouse);
    EXPECT_EQ(meet(), 1) << "there is no room for all his levels";
    EXPECT_EQ(level(AreaType::Elevator) + level(AreaType::Warehouse), before) << "he spoke of another station";
}

TEST_F(DayTest, WhatWasEarnedAndForgottenArrivesNextDay) {
    const double gems = superCash();
    // Marks the current mission as done without claiming it and returns what it should pay.
    auto earn = [] {
        auto first = comp<CompMission>().GetCurMission();
        first->missionState = MissionState::HaveInHand;
        return DataCache::Find<TableMission>(first->missionId)->Item1Num;
    };
    earn();
    nextDay();
    EXPECT_EQ(superCash(), gems) << "nobody has shown him a mission yet";
    openAllFeatures();
    const double expected = gems + earn();
    // Only the current mission is paid overnight. This last one must add nothing to expected.
    comp<CompMission>().missionList.back()->missionState = MissionState::HaveInHand; // still locked, though it counts already
    comp<CompMission>().onLineTime = 3600;
    comp<CompRandomEvents>().eventDesc[RandomEventType::Shopper] = 3;
    // The second night must not pay the same mission again, so expected stays as it is.
    for (int day = 0; day < 2; day++) {
        nextDay();
        EXPECT_EQ(superCash(), expected);
        EXPECT_LT(comp<CompMission>().onLineTime, 60) << "the day's missions ask for time played today";
        EXPECT_EQ(comp<CompRandomEvents>().eventDesc.get(RandomEventType::Shopper), 0) << "he may come again";
    }
}

TEST_F(DayTest, EachDayHasAllItsGoldChests) {
    // Fetches the component on each use, since nextDay() reloads it and a kept reference would be
    // out of date.
    auto map = []() -> CompMap& { return comp<CompMap>(); };
    // The new day must come out the same with the game open and with it closed.
    for (bool inPlay : {true, false}) {
        SCOPED_TRACE(inPlay);
        // The count is -1 at the start of a day, and max() turns that into 0 chests taken.
        for (int taken = std::max(map().curGoldCount, 0); taken < 6; taken++) map().GetGoldChestReward(map().curGoldCount, true);
        Clock::advance(3600); // the next one has fallen, and lies there overnight
        const int lying = map().curGoldCount;
        ASSERT_TRUE(map().GoldChestDue());
        inPlay ? overMidnight() : nextDay();
        // Asks for the chest by yesterday's number. It must be ignored, so the new day still has
        // its count of -1 and no states.
        map().GetGoldChestReward(lying, false);
        EXPECT_EQ(map().curGoldCount, -1) << "that was yesterday's";
        EXPECT_TRUE(map().goldChestStates.empty());
        EXPECT_LT(map().nextGoldChestTime - DateTime::now(), 3600);
        for (int i = 0; i < 2; i++) map().GetGoldChestReward(map().curGoldCount, true);
        map().nextGoldChestTime = Util::GetNextDay().addSeconds(60); // it is still to come at midnight
        inPlay ? overMidnight() : nextDay();
        // Midnight was passed by about 5 seconds in play, so 90 more lead beyond the 60 at which
        // the chest falls. It must then count as the first of the new day.
        run(90);
        ASSERT_TRUE(map().GoldChestDue());
        EXPECT_EQ(map().curGoldCount, -1);
    }
}

TEST_F(DayTest, WhatWasWonBeforeMidnightIsStillTold) {
    NetUtils::BuyGoods(ShopGoodsType::SuperCash, DataCache::GetTable<TableGoodsSuperCash>()[0].ID);
    // Done but not claimed, so it is paid at midnight and needs a message of its own.
    comp<CompMission>().GetCurMission()->missionState = MissionState::HaveInHand;
    // As long as something is open, the messages have to wait in the queue across midnight instead
    // of being shown or dropped.
    screen.busy = true; // something else is being told
    overMidnight();
    int cards = 0;
    while (comp<CompMessage>().PopMessageDataOnly()) cards++;
    // At least two, since midnight may bring messages of its own.
    EXPECT_GE(cards, 2) << "the gems, and yesterday's mission";
}

TEST_F(DayTest, PacksOfADayOfPlayBeginOnItInPlay) {
    comp<CompGuide>().FinishBaseGuide();
    // He is on his first day of play, so a pack for day 2 is one midnight away.
    GuideMgr::I().FinishGuideDays = 1;
    // Looks for a pack that starts by day of play, runs for a limited time and needs two days.
    auto due = DataCache::GetTableData<TableGoodsPackage>(
        [](auto& row) { return row.StartType == PackStart::DayOfPlay && row.endTime > 0 && row.showNeedDays == 2; });
    ASSERT_TRUE(due);
    EXPECT_FALSE(comp<CompShop>().GetStartActivityLimitGoods(due->Id));
    // The game is not restarted, so the change of day in play must start the pack and count the
    // login day by itself.
    overMidnight();
    EXPECT_TRUE(comp<CompShop>().GetStartActivityLimitGoods(due->Id));
    EXPECT_EQ(LocalData::GetUser().Info.LoginDayNum, 2);
}

TEST_F(DayTest, TheFirstChainsAskABeginnerForNothingThatIsStillLocked) {
    const int days = int(DataCache::GetTable<TableDailyMission>().size());
    for (int day = 0; day < days; day++) {
        // finishDays picks the fixed chain. With the list emptied, the timer call builds that
        // chain anew, and no features have been opened for him.
        comp<CompMission>().finishDays = day;
        comp<CompMission>().missionList.clear();
        comp<CompMission>().OnUserTimerChange(0);
        std::set<MissionType> kinds;
        for (auto& info : comp<CompMission>().missionList)
            kinds.insert(MissionType(DataCache::Find<TableMission>(info->missionId)->Type));
        EXPECT_EQ(kinds.size(), 4u) << day;
        // Signing in and the daily reward are still locked for a beginner, and a chain that asked
        // for them would be stuck there.
        EXPECT_FALSE(kinds.contains(MissionType::SignIn)) << day;
        EXPECT_FALSE(kinds.contains(MissionType::ReceiveDailyReward)) << day;
    }
}

TEST_F(DayTest, WhoStartsTheGameEachDayIsAskedToStudyToo) {
    comp<CompCash>().Add(CashType::Gold, 1e300);
    auto lab = DataCache::GetTableData<TableMap>([](auto& row) { return MapType(row.MapType) == MapType::Research; });
    // Buys the laboratory, without which no research could be asked for.
    NetUtils::UnlockMap(UnlockType::Map, lab->MapId, BuyType::Cash);
    ASSERT_TRUE(comp<CompMap>().CheckResearchOpen());
    comp<CompMission>().finishDays = 1000; // past the fixed chains
    int studies = 0;
    for (int day = 0; day < 100; day++) {
        nextDay();
        for (auto& mission : comp<CompMission>().missionList) {
            auto& row = *DataCache::Find<TableMission>(mission->missionId);
            // Adds 1 for each mission that depends on the research feature.
            studies += row.RequestType == 2 && row.GuideType == int(FuncType::Research);
        }
    }
    // The chains are drawn at random, so only the sum over 100 days says whether such missions
    // come up at all.
    EXPECT_GT(studies, 0);
}

// A fresh mine: nobody rests, nothing is earned while away.
TEST_F(DayTest, OnlyVisitorsWhoCanHelpTurnUp) {
    auto& events = comp<CompRandomEvents>();
    auto& map = comp<CompMap>();
    events.eventDay = 10;
    NetUtils::EnterMap(GameCfg::FirstMineId);
    // With all stations at their highest level, an engineer would have nothing to raise.
    for (auto& station : map.GetAreaInfo()->tierInfos) station->level = CalcUtil::MaxLevel(station->areaType);
    std::set<RandomEventType> seen;
    auto& cash = comp<CompCash>();
    // Offers are drawn at random; 300 rounds make it very unlikely that a type which can come is
    // missed.
    for (int i = 0; i < 300; i++) {
        for (auto& offer : events.GetRandomEventList())
            seen.insert(RandomEventType(DataCache::Find<TableRandomEvent>(offer.eventId)->Type));
        int surprise = DataCache::GetTableData<TableRandomEvent>([](auto& row) {
                           return row.Type == int(RandomEventType::Normal);
                       })->EventID;
        // A surprise must contain an item he can use, drawn anew in each round.
        auto offer = events.ChooseEvent(surprise);
        ASSERT_TRUE(offer && offer->normal);
        EXPECT_GT(offer->normal->Item, 0) << "cash would be none";
        EXPECT_NE(DataCache::Find<TableItem>(offer->normal->Item)->ItemType, int(ItemType::ResearchPoint)) << "no laboratory";
    }
    EXPECT_FALSE(seen.contains(RandomEventType::AreaLevelUp));
    EXPECT_FALSE(seen.contains(RandomEventType::ResetSkill));
    EXPECT_TRUE(seen.contains(RandomEventType::Shopper));

    // Pays for the manager, whose skill is used next.
    cash.Clear(CashType::Gold, 1e9);
    NetUtils::BuyManager(GameCfg::FirstMineId, AreaType::Elevator, 1);
    NetUtils::OpeBoss(OpeBossType::UseSkill, GameCfg::FirstMineId, 1, AreaType::Elevator, 1);
    auto manager = MineManagers(map).GetInServiceBossInfo(AreaType::Elevator, 1);
    // Sets the skill to cooling down by hand, so there is now something for a visitor to reset.
    manager->skillState = SkillState::InCooling;
    for (int i = 0; i < 300; i++)
        for (auto& offer : events.GetRandomEventList())
            seen.insert(RandomEventType(DataCache::Find<TableRandomEvent>(offer.eventId)->Type));
    // The same set was without this type after the first rounds, so it can only have come from the
    // rounds after the skill was used.
    EXPECT_TRUE(seen.contains(RandomEventType::ResetSkill));
}

TEST_F(DayTest, EventsAreDrawnWithinTheirLimits) {
    auto& events = comp<CompRandomEvents>();
    events.eventDay = 10;
    for (int finished = 0; finished < 50; finished++) {
        // Written in each round, so the draw sees exactly this number whatever the last round did
        // to it.
        events.finishCount = finished;
        auto offers = events.GetRandomEventList();
        ASSERT_EQ(offers.size(), 2u);
        for (auto& offer : offers) {
            auto& row = *DataCache::Find<TableRandomEvent>(offer.eventId);
            // A negative MaxNum means no limit. Otherwise the count for the type must still be
            // below it, so with MaxNum 2 a type that stands at 2 may not be offered.
            EXPECT_TRUE(row.MaxNum < 0 || events.eventDesc.get(RandomEventType(row.Type)) < row.MaxNum);
            // After exactly one finished event both offers must be investors.
            EXPECT_TRUE(finished != 1 || row.Type == int(RandomEventType::Invest));
        }
        // Some events can't be made into an offer at the moment, and those are passed over.
        if (events.ChooseEvent(offers[0].eventId)) NetUtils::FinishRandomEvent(offers[0].eventId);
    }
    // The only row has a limit of 0, so nothing can be drawn. A draw that insisted on two offers
    // would go on forever; it has to return with what it has.
    SetTable<TableRandomEvent>({{.EventID = 1, .Type = 4, .Weight = 5, .MaxNum = 0}});
    EXPECT_LE(events.GetRandomEventList().size(), 2u) << "comes to an end";
}
