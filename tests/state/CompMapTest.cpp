/*
 * Plays the mine economy through its requests and checks what they do to purse, levels, managers
 * and rewards. Calls through NetUtils answer by events, which ask can catch, while direct calls on
 * CompMap, Barriers, SuperManagers and their like return a bool and fill a NetMessageBase with
 * result and errMsg. Both work on the same state, so the order inside a test matters: tiers open
 * before managers are hired, and managers take a post before they use a skill. Expected prices are
 * mostly taken from Calculation or the tables, and wait moves the clock.
 */
#include "state/mines/CompMap.h"
#include "SameSave.h"
#include "Session.h"
#include "core/constants/Cash.h"
#include "core/constants/Effects.h"
#include "core/constants/Features.h"
#include "core/constants/Requests.h"
#include "core/tables/BarrierRows.h"
#include "core/tables/FairRows.h"
#include "core/tables/MainlandRows.h"
#include "core/tables/ManagerRows.h"
#include "core/tables/MapRows.h"
#include "rules/ActivityLogic.h"
#include "rules/BossLogic.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "rules/SuperBossLogic.h"
#include "state/events/CompActivity.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompCash.h"
#include "state/growth/CompResearch.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/Barriers.h"
#include "state/mines/FairMine.h"
#include "state/mines/Mainland.h"
#include "state/mines/ManagerSkills.h"
#include "state/mines/MineBadges.h"
#include "state/mines/MineManagers.h"
#include "state/mines/SuperManagers.h"
#include "state/requests/EventRequests.h"
#include "state/requests/ManagerRequests.h"
#include "state/requests/MineRequests.h"
#include "state/save/CompRecord.h"
#include <set>

struct CompMapTest : Session {
    static constexpr int Mine = 4001;
    Ref<AreaInfo> mine() { return map().GetAreaInfo(Mine); }
    int level(AreaType type, int tier) { return map().GetAreaTierInfo(Mine, type, tier)->level; }
    static CompMap& map() { return comp<CompMap>(); }
    static CompCash& cash() { return comp<CompCash>(); }
    static double gold() { return cash().GetCash(CashType::Gold); }
    static void wait(double seconds) { Clock::advance(seconds); }

    // Sends a request and returns its reply.
    template <class Reply> Reply ask(const char* event, void (*request)()) {
        Ref<const Reply> reply;
        // Updating before the listener is added lets answers still queued from earlier requests go
        // out unheard. The second Update delivers the answer to this request.
        QEventMgr::I().Update();
        QEventMgr::I().addEvent(event, this, [&](const EventData& data) { reply = Util::NetObjToClient<Reply>(data); });
        request();
        QEventMgr::I().Update();
        // The listener writes to the local reply, so it has to be gone before this function
        // returns.
        QEventMgr::I().removeAllEvent(this);
        // ADD_FAILURE doesn't leave the function: the caller gets a default Reply and its own
        // checks go on.
        if (!reply) ADD_FAILURE() << "no " << event;
        return reply ? *reply : Reply();
    }
    // Opens tiers without asking for their price, barriers included.
    static void openTiers(int mineId, int count) {
        // Tiers open one after another, so each pass asks for the one after the current tier. A
        // refusal would leave tier as it is and the loop would not end, so count must lie within
        // what the mine offers.
        while (map().GetAreaInfo(mineId)->tier < count)
            NetUtils::UnlockTier(mineId, map().GetAreaInfo(mineId)->tier + 1, BuyType::WatchAd, true);
    }
    // Clear sets a balance to the given amount, so the tests use it to fill the purse as well as
    // to empty it.
    static void rich() {
        for (auto type :
             {CashType::Gold, CashType::SuperCash, CashType::GreenDiamond, CashType::BlueDiamond, CashType::RedDiamond})
            cash().Clear(type, 1e40);
    }
};

TEST_F(CompMapTest, TheMapCallsWhenTheNextMineOrPlanetCanBePaid) {
    auto& wallet = comp<CompCash>();
    EXPECT_FALSE(map().CanExpand());
    // The gold added is just the price of the next mine. It turns CanExpand true, and the unlock
    // that spends it turns it false again, since the starting 10 gold that stay over are too
    // little for the mine after it.
    for (int mine = 4002; mine <= 4005; mine++) {
        wallet.Add(CashType::Gold, DataCache::Find<TableMine>(mine)->UnlockCostValue);
        EXPECT_TRUE(map().CanExpand()) << mine;
        NetUtils::UnlockMap(UnlockType::Area, mine, BuyType::Cash);
        EXPECT_FALSE(map().CanExpand()) << mine;
    }
    // Once mine 4005 is open, the price of map 1002 is what CanExpand has to measure the purse
    // against.
    wallet.Add(CashType::Gold, DataCache::Find<TableMap>(1002)->UnlockCostValue);
    EXPECT_TRUE(map().CanExpand());
}

TEST_F(CompMapTest, ANewPlayerStandsInTheFirstMineWithNothingBuilt) {
    EXPECT_EQ(map().curAreaId, Mine);
    ASSERT_EQ(map().mapList.size(), 1u);
    // There are two entries although no tier has been opened, so the size of tierInfos says
    // nothing about progress; tier does.
    ASSERT_EQ(mine()->tierInfos.size(), 2u);
    EXPECT_EQ(mine()->tier, 0);
    EXPECT_EQ(mine()->bossDic.size(), 3u);
    EXPECT_EQ(CompMap::GetTierTotalLevel(mine()), 3);
    EXPECT_TRUE(map().blockList.empty());
}

// The first steps of a real game: every price is paid, and nothing else.
TEST_F(CompMapTest, PlaysTheFirstMinutes) {
    NetUtils::EnterMap(Mine);
    EXPECT_EQ(gold(), 10);
    // The starting 10 gold are exactly the price of tier 1, which leaves 0.
    auto opened =
        ask<S2CUnlockMapResponse>(S2CUnlockMapResponse::Event, [] { NetUtils::UnlockTier(Mine, 1, BuyType::Cash, false); });
    EXPECT_EQ(opened.result, 0);
    EXPECT_EQ(opened.tier, 1);
    EXPECT_EQ(gold(), 0);

    auto paid = ask<S2CCollectCashResponse>(S2CCollectCashResponse::Event, [] { NetUtils::SendGainCash(Mine, 1000); });
    ASSERT_EQ(paid.collectList.size(), 1u);
    EXPECT_EQ(paid.collectList[0].num, 1000);
    EXPECT_EQ(gold(), 1000);

    // The price depends on the level reached, so it is asked for before the request: five levels,
    // from 1 to 6.
    double price = Calculation::I().UpgradeCost(Mine, AreaType::Miner, 1, 5);
    auto raised = ask<S2CAreaUpgradeResponse>(S2CAreaUpgradeResponse::Event,
                                              [] { NetUtils::AreaUpgrade(Mine, 5, AreaType::Miner, 1, true); });
    EXPECT_EQ(raised.result, 0);
    EXPECT_EQ(raised.upValue, 5);
    ASSERT_TRUE(raised.tierInfo);
    EXPECT_EQ(raised.tierInfo->level, 6);
    EXPECT_DOUBLE_EQ(gold(), 1000 - price);

    // The second argument is the number of managers already hired for this job, here none.
    double before = gold(), hire = Calculation::I().HireManagerCost(AreaType::Miner, 0);
    auto hired =
        ask<S2COpeAreaBossResponse>(S2COpeAreaBossResponse::Event, [] { NetUtils::BuyManager(Mine, AreaType::Miner, 1); });
    EXPECT_EQ(hired.bossId, 1);
    EXPECT_DOUBLE_EQ(gold(), before - hire);
    EXPECT_EQ(MineManagers().GetInServiceBossId(AreaType::Miner, 1), 1) << "at work at once where nobody was";
    NetUtils::OpeBoss(OpeBossType::UseSkill, Mine, 1, AreaType::Miner, 1);
    EXPECT_EQ(MineManagers().GetInServiceBossInfo(AreaType::Miner, 1)->skillState, SkillState::Using);
    // Refusals that carry an error text leave a tip, so an empty list shows that no step ran into
    // one.
    EXPECT_TRUE(up.tips.empty());
}

// A refused request changes nothing and tells why, once.
TEST_F(CompMapTest, RefusalsChangeNothing) {
    NetUtils::EnterMap(Mine);
    // Five tiers are opened so that the sixth stands behind a barrier. Manager 1 then works on
    // tier 1, and super manager 5001 is owned but has no post. The purse is emptied only after
    // that, because this setup has to be paid for while many of the cases need a price that can't
    // be paid.
    rich();
    openTiers(Mine, 5);
    NetUtils::BuyManager(Mine, AreaType::Miner, 1);
    SuperManagers().AddSuperBoss(5001, 1);
    for (auto& [type, amount] : cash().cashDic) amount = 0;

    using Operation = std::function<bool(CompMap&, NetMessageBase&)>;
    // In this list result 2 goes with InvalidValue, and result 1 with a more specific text or with
    // none. An empty error means that the player is told nothing.
    struct Case {
        const char* name;
        int result;
        const char* error;
        Operation run;
    };
    // The inner lambda runs later, in the loop over the cases, when the parameters of the outer
    // one are gone. That is why it captures them by value.
    auto boss = [](OpeBossType type, int id, AreaType area, int tier) {
        return
            [=](CompMap& m, NetMessageBase& r) { return MineManagers(m).OpeAreaBoss(type, Mine, id, area, tier, false, 0, r); };
    };
    std::vector<Case> cases = {
        {"map without cash", 1, "Net_Error_008", [](auto& m, auto& r) { return m.UnlockMap(1002, r); }},
        {"open map", 1, "Net_Error_018", [](auto& m, auto& r) { return m.UnlockMap(1001, r); }},
        {"unknown map", 1, "", [](auto& m, auto& r) { return m.UnlockMap(77, r); }},
        {"mine without cash", 1, "Net_Error_008", [](auto& m, auto& r) { return m.UnlockArea(4002, r); }},
        {"mine out of turn", 1, "Net_Error_010", [](auto& m, auto& r) { return m.UnlockArea(4003, r); }},
        {"open mine", 1, "Net_Error_018", [](auto& m, auto& r) { return m.UnlockArea(Mine, r); }},
        {"tier behind a barrier", 1, "Net_Error_010",
         [](auto& m, auto& r) { return m.UnlockTier(Mine, 6, BuyType::WatchAd, r, false); }},
        {"tier behind a barrier, without cash", 1, "Net_Error_008",
         [](auto& m, auto& r) { return m.UnlockTier(Mine, 6, BuyType::Cash, r, true); }},
        {"tier after the next", 1, "", [](auto& m, auto& r) { return m.UnlockTier(Mine, 7, BuyType::WatchAd, r, true); }},
        {"tier of a closed mine", 1, "Net_Error_010",
         [](auto& m, auto& r) { return m.UnlockTier(4002, 1, BuyType::Cash, r, false); }},
        {"barrier without cash", 1, "Net_Error_008",
         [](auto& m, auto& r) { return Barriers(m).OpeBarrier(Mine, OpeBarrierType::Open, r, false); }},
        {"barrier not paid for: video", 1, "Net_Error_010",
         [](auto& m, auto& r) { return Barriers(m).OpeBarrier(Mine, OpeBarrierType::Cd, r, false); }},
        {"barrier not paid for: skip", 1, "Net_Error_010",
         [](auto& m, auto& r) { return Barriers(m).OpeBarrier(Mine, OpeBarrierType::Finish, r, false); }},
        {"barrier not waited for", 1, "",
         [](auto& m, auto& r) { return Barriers(m).OpeBarrier(Mine, OpeBarrierType::Clear, r, false); }},
        {"level without cash", 1, "Net_Error_008",
         [](auto& m, auto& r) { return m.AreaLevelUp(Mine, 1, 1, AreaType::Miner, true, r); }},
        {"level down", 2, "InvalidValue", [](auto& m, auto& r) { return m.AreaLevelUp(Mine, 1, -3, AreaType::Miner, true, r); }},
        {"revive without cash", 1, "Net_Error_008", [](auto& m, auto& r) { return m.AreaRevive(Mine, r); }},
        {"hire without cash", 1, "Net_Error_008", boss(OpeBossType::Hire, 0, AreaType::Miner, 1)},
        {"sell a stranger", 1, "", boss(OpeBossType::Sell, 9, AreaType::Miner, 1)},
        {"assign a busy manager", 2, "InvalidValue", boss(OpeBossType::Assign, 1, AreaType::Miner, 2)},
        {"assign to a closed tier", 2, "InvalidValue", boss(OpeBossType::Assign, 1, AreaType::Miner, 9)},
        {"assign a super manager not owned", 1, "Net_Error_011", boss(OpeBossType::Assign, 5002, AreaType::Miner, 2)},
        {"assign a super manager to another job", 2, "InvalidValue", boss(OpeBossType::Assign, 5001, AreaType::Elevator, 1)},
        {"unassign a free super manager", 2, "InvalidValue", boss(OpeBossType::Unassign, 5001, AreaType::Miner, 1)},
        {"skill of a stranger", 2, "InvalidValue", boss(OpeBossType::UseSkill, 9, AreaType::Miner, 1)},
        {"skill cash without a skill", 2, "InvalidValue", boss(OpeBossType::SkillGainCash, 1, AreaType::Miner, 1)},
        {"super manager without emeralds", 1, "11_mainland_DirectorInfo_nogeam1",
         [](auto& m, auto& r) { return SuperManagers(m).UnlockSuperBoss(false, r); }},
        {"reroll before a hire", 1, "", [](auto& m, auto& r) { return SuperManagers(m).RerollBoss(r); }},
        {"super manager's level without sapphires", 1, "11_mainland_DirectorInfo_nogeam2",
         [](auto& m, auto& r) { return SuperManagers(m).LevelUp(5001, r); }},
        {"super manager's level not owned", 2, "InvalidValue",
         [](auto& m, auto& r) { return SuperManagers(m).LevelUp(5002, r); }},
        {"promotion too early", 1, "Net_Error_021", [](auto& m, auto& r) { return SuperManagers(m).Upgrade(5001, r); }},
        {"block out of reach", 1, "Net_Error_010", [](auto& m, auto& r) { return m.EnterMap(11001, r); }},
        {"event mine without an event", 1, "Net_Error_013", [](auto& m, auto& r) { return m.EnterMap(3001, r); }},
        {"collect in a closed mine", 1, "Net_Error_010",
         [](auto& m, auto& r) {
             std::vector<CollectInfo> list;
             return m.CollectCash(CollectType::SingleArea, 4002, false, 0, r, list);
         }},
        {"boost for mines not all open", 1, "Net_Error_010",
         [](auto& m, auto& r) { return m.AdBoost(1001, AdBoostTargetType::SingleMap, r); }},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.name);
        // Taken anew for each case and compared as a whole, so that a refusal which touches more
        // than the purse shows up too.
        auto before = LocalData::GetUser().Extra->ToJson();
        up.tips.clear();
        NetMessageBase reply;
        EXPECT_FALSE(c.run(map(), reply));
        EXPECT_EQ(reply.result, c.result);
        EXPECT_EQ(reply.errMsg, c.error);
        // The first character decides: an empty text expects no tip, any other exactly one.
        EXPECT_EQ(up.tips.size(), *c.error ? 1u : 0u);
        EXPECT_TRUE(sameSave(before, LocalData::GetUser().Extra->ToJson()));
    }
}

TEST_F(CompMapTest, ABarrierIsPaidOnceAndWaitedFor) {
    rich();
    // With five tiers open the mine stands right before a barrier, and tier 6 is the first one
    // behind it.
    openTiers(Mine, 5);
    auto& barrier = *mine()->barrierInfo;
    auto ope = [](OpeBarrierType type) {
        NetMessageBase reply;
        return Barriers().OpeBarrier(Mine, type, reply, false);
    };
    // Next goes through Start while nothing is paid, Lasting during the wait, Over when the time
    // is up and Open once the barrier has been cleared.
    auto next = [&] { return Barriers().Next(*mine()); };
    EXPECT_EQ(next(), NextTier::Start);
    ASSERT_TRUE(ope(OpeBarrierType::Open));
    EXPECT_EQ(next(), NextTier::Lasting);
    auto paid = gold();
    // A barrier already under way can't be opened again, and the refused attempt takes no gold.
    EXPECT_FALSE(ope(OpeBarrierType::Open));
    EXPECT_EQ(gold(), paid);

    auto row = MapLogic::GetBarrierCfg(barrier.id);
    int seconds = Calculation::I().BarrierUnlockTime(Mine, 6);
    // One second short, Clear is refused; on the last second it passes, so the full time counts as
    // waited.
    wait(seconds - 1);
    EXPECT_FALSE(ope(OpeBarrierType::Clear));
    wait(1);
    EXPECT_EQ(next(), NextTier::Over);
    EXPECT_TRUE(ope(OpeBarrierType::Clear));
    EXPECT_EQ(next(), NextTier::Open);
    EXPECT_EQ(barrier.lockState, LockState::Cleared);
    // Integer division turns the first tier behind a barrier into the barrier's number: 6 / 5
    // gives 1, 11 / 5 gives 2.
    auto reward = DataCache::GetTableData<TableBarrierReward>([&](auto& r) { return r.Barrier == row->FromTier / 5; });
    auto& bag = comp<CompBag>();
    EXPECT_EQ(bag.GetItemCount(reward->ItemId), 0) << "used at once";
    EXPECT_EQ(bag.usingItems.size(), 1u);
    // Passed is passed: its reward can't be had again.
    EXPECT_FALSE(ope(OpeBarrierType::Finish));
    EXPECT_FALSE(ope(OpeBarrierType::Clear));
    NetMessageBase reply;
    EXPECT_TRUE(map().UnlockTier(Mine, 6, BuyType::Cash, reply, false));
}

TEST_F(CompMapTest, VideosShortenABarrierAFewTimesAnHour) {
    TableBarrier slow;
    slow.Id = 1, slow.MapType = int(MapType::Normal), slow.FromTier = 6;
    slow.CostTime = 36000, slow.ReducedPerVideo = 600, slow.MaxVideosPerHour = 3, slow.SkipCostFactor = 1;
    // The table is replaced by a single barrier with round numbers, before the mine gets to it:
    // 36000 seconds, 600 less for each video, three videos an hour.
    SetTable<TableBarrier>({slow});
    rich();
    openTiers(Mine, 5);
    NetMessageBase reply;
    auto video = [&] { return Barriers().OpeBarrier(Mine, OpeBarrierType::Cd, reply, false); };
    ASSERT_TRUE(Barriers().OpeBarrier(Mine, OpeBarrierType::Open, reply, false));
    auto& barrier = *mine()->barrierInfo;
    for (int i = 0; i < 3; i++) EXPECT_TRUE(video());
    EXPECT_FALSE(video());
    EXPECT_EQ(reply.errMsg, "Net_Error_016");
    EXPECT_EQ(barrier.reduceTime, 3 * 600);
    // The clock has not moved since the videos, so the hour until the next one is still whole.
    // When it has passed, the count starts again and the next video makes watchLimit 1, not 4.
    EXPECT_EQ(Barriers::NextFilm(barrier, slow) - DateTime::now(), 3600);
    wait(3600);
    EXPECT_TRUE(video());
    EXPECT_EQ(barrier.watchLimit, 1);
    // Only a copy is changed, so the mine under test keeps its own values. A revived mine whose
    // maxTier already reached 6 has passed this barrier in an earlier run, and there one film
    // takes off half of the 36000 seconds instead of 600.
    AreaInfo rebuilt = *mine();
    rebuilt.reviveLevel = 1, rebuilt.maxTier = 6;
    EXPECT_EQ(Barriers::FilmReduces(rebuilt), 36000 / 2) << "he has passed these rocks before";

    cash().Clear(CashType::SuperCash, 1000);
    // Of the 36000 seconds 3600 were waited and 4 * 600 taken off by videos, so 30000 are left to
    // pay for. The second argument equals the row's SkipCostFactor.
    int price = Calculation::I().TimeWorth(36000 - 3600 - 4 * 600, 1);
    EXPECT_TRUE(Barriers().OpeBarrier(Mine, OpeBarrierType::Finish, reply, false));
    EXPECT_EQ(cash().GetCash(CashType::SuperCash), 1000 - price);
}

TEST_F(CompMapTest, LevelsStopAtTheirCap) {
    rich();
    openTiers(Mine, 1);
    // Emptied so that the gems counted below can come only from the milestones.
    cash().Clear(CashType::SuperCash, 0);
    NetMessageBase reply;
    EXPECT_TRUE(map().AreaLevelUp(Mine, 1, 779, AreaType::Miner, false, reply));
    EXPECT_EQ(level(AreaType::Miner, 1), 780);
    EXPECT_EQ(cash().GetCash(CashType::SuperCash), 10) << "a gem for each milestone on the way";
    // From 780, 50 more levels would lead to 830. The request is granted but stops at 800, and
    // only a request made at the cap is refused.
    EXPECT_TRUE(map().AreaLevelUp(Mine, 1, 50, AreaType::Miner, true, reply));
    EXPECT_EQ(level(AreaType::Miner, 1), 800);
    EXPECT_FALSE(map().AreaLevelUp(Mine, 1, 1, AreaType::Miner, true, reply));
    EXPECT_EQ(reply.errMsg, "10_supervisor_OverViewUI_allAreaMaxLevel");
}

TEST_F(CompMapTest, AFullyUpgradedMineHasAllItsBadges) {
    rich();
    map().UpgradeAreaToMax(Mine);
    EXPECT_EQ(mine()->tier, 30);
    EXPECT_TRUE(map().CheckIsMaxLevel(Mine));
    EXPECT_EQ(mine()->badgeNormalList.size(), 7u);
    // Refreshing again must add nothing: badges the mine already has are not entered twice.
    MineBadges().RefreshBadges();
    EXPECT_EQ(mine()->badgeNormalList.size(), 7u);
    NetMessageBase reply;
    EXPECT_FALSE(map().UnlockTier(Mine, 31, BuyType::Cash, reply, false));
    EXPECT_EQ(reply.result, 2);
}

TEST_F(CompMapTest, ARevivedMineStartsAnewAndCanBePlayedOn) {
    NetUtils::EnterMap(Mine);
    rich();
    openTiers(Mine, 7);
    NetUtils::BuyManager(Mine, AreaType::Miner, 1);
    auto badges = mine()->badgeNormalList;
    // Both values are read before the revive, which changes what they depend on. The purse then
    // holds exactly the price, so nothing stays over, and tier 1 must still be obtainable
    // afterwards or the player could not go on.
    double price = Calculation::I().ReviveCost(Mine, 0), before = Calculation::I().GetMineCalculator(Mine)->incomeFactor;
    cash().Clear(CashType::Gold, price); // the last coin goes
    NetUtils::Revive(Mine);

    // The new run starts at tier 0 and without miners' managers, while maxTier still remembers the
    // 7 tiers of the run before and the badges stay.
    EXPECT_EQ(mine()->reviveLevel, 1);
    EXPECT_EQ(mine()->tier, 0);
    EXPECT_EQ(mine()->maxTier, 7);
    EXPECT_EQ(mine()->bossDic.get(AreaType::Miner).bossList.size(), 0u);
    EXPECT_EQ(mine()->bossDic.get(AreaType::Miner).bossIndex, 0) << "the first manager costs what the first one costs";
    EXPECT_EQ(mine()->badgeNormalList, badges);
    EXPECT_GT(Calculation::I().GetMineCalculator(Mine)->incomeFactor, before);
    EXPECT_EQ(Calculation::I().CurrentId(), Mine);
    NetMessageBase reply;
    EXPECT_TRUE(map().UnlockTier(Mine, 1, BuyType::Cash, reply, false)) << "never stuck";
    cash().Clear(CashType::SuperCash, 0);
    // Nine levels take the elevator from 1 to 10 and past one milestone, which it had not reached
    // in the earlier run.
    EXPECT_TRUE(map().AreaLevelUp(Mine, 1, 9, AreaType::Elevator, false, reply));
    EXPECT_EQ(cash().GetCash(CashType::SuperCash), 1) << "the elevator's milestones still pay, the miners' no more";
}

TEST_F(CompMapTest, IdleCashIsStoredAndCollected) {
    rich();
    NetMessageBase reply;
    ASSERT_TRUE(map().UnlockArea(4002, reply));
    auto second = map().GetAreaInfo(4002);
    // Idle cash is for mines the player is not in, so he moves to 4002 and leaves the first mine
    // to its managers. It gets one in each of the three jobs, so that a rate above 0 can be
    // expected.
    NetUtils::EnterMap(4002);
    openTiers(Mine, 1);
    for (auto type : {AreaType::Miner, AreaType::Elevator, AreaType::Warehouse}) NetUtils::BuyManager(Mine, type, 1);
    auto start = map().LastIdleCashCalcTime;
    // Zero seconds settle nothing, so the time of the last calculation must stay as it was. The
    // second argument names the running mine, which is left out.
    map().StoreIdleCash(0, 4002);
    EXPECT_EQ(map().LastIdleCashCalcTime, start);
    map().StoreIdleCash(3600, 4002);
    double stored = mine()->storeCash;
    EXPECT_GT(stored, 0);
    EXPECT_DOUBLE_EQ(stored, 3600 * Calculation::I().GetMineIdleCashPerSecond(mine()));
    EXPECT_EQ(second->storeCash, 0) << "the running mine earns through its workers";

    ASSERT_TRUE(map().UnlockMap(1101, reply) && map().EnterMap(11001, reply)); // where he is now they pay with another coin
    Calculation::I().UpdateResearch({4009, 1}); // this film pays more now than the one that speeds up a mine
    // The three ways name a mine, a map or, with 0, everything. Each starts with an empty purse
    // and the same stored sum, so each must pay the same and leave the store empty. The list has
    // one entry because mine 4002 has nothing stored.
    for (auto [type, id] : {std::pair(CollectType::SingleArea, Mine), {CollectType::SingleMap, 1001}, {CollectType::AllMap, 0}}) {
        cash().Clear(CashType::Gold, 0);
        mine()->storeCash = stored;
        std::vector<CollectInfo> list;
        EXPECT_TRUE(map().CollectCash(type, id, true, 0, reply, list));
        ASSERT_EQ(list.size(), 1u);
        EXPECT_DOUBLE_EQ(gold(), stored * Calculation::I().IdleCashAdBoost()) << "collected from " << id;
        EXPECT_EQ(mine()->storeCash, 0);
    }
}

TEST_F(CompMapTest, ManagersKeepTheirNumberAndSellForTheirPrice) {
    rich();
    openTiers(Mine, 2);
    // The first one hired goes to work on tier 1, where nobody was. He is the one sold below, for
    // half of what the first manager costs.
    for (int i = 0; i < 2; i++) NetUtils::BuyManager(Mine, AreaType::Miner, 1);
    cash().Clear(CashType::Gold, 0);
    NetUtils::OpeBoss(OpeBossType::Sell, Mine, 1, AreaType::Miner, 1);
    EXPECT_DOUBLE_EQ(gold(), Calculation::I().HireManagerCost(AreaType::Miner, 0) / 2);
    EXPECT_EQ(map().GetAreaTierInfo(Mine, AreaType::Miner, 1)->bossId, 0);
    // The tier and the calculator each keep a bossId, and the sale has to clear both.
    EXPECT_EQ(Calculation::I().GetMineCalculator(Mine)->GetEntityCalculator(AreaType::Miner, 1)->bossId, 0)
        << "he earns nothing any more";
    rich();
    NetUtils::BuyManager(Mine, AreaType::Miner, 1);
    // Numbers are not given out again: with number 1 sold and 2 still there, the next hire becomes
    // 3.
    EXPECT_EQ(map().HireBossId, 3);
}

TEST_F(CompMapTest, EachNewManagerCostsMoreThanTheLast) {
    // A pointer to member picks the price column of each job, so one loop can serve all three.
    for (auto [type, price] :
         {std::pair{AreaType::Miner, &TableBuyBossCost::Miner}, std::pair{AreaType::Elevator, &TableBuyBossCost::Elevator},
          std::pair{AreaType::Warehouse, &TableBuyBossCost::Warehouse}}) {
        double last = 0;
        for (int hired = 0; hired < 6; hired++) {
            SCOPED_TRACE(hired);
            // The rows are found by the number of managers already hired, so row 0 holds the price
            // of the first.
            double next = DataCache::Find<TableBuyBossCost>(hired)->*price;
            EXPECT_GT(next, last);
            last = next;
            // At 99 % of the price the hire is refused and bossIndex stays. With exactly the price
            // it goes through and the purse ends at 0.
            cash().Clear(CashType::Gold, next * 0.99);
            NetUtils::BuyManager(Mine, type, 1);
            EXPECT_EQ(mine()->bossDic[type].bossIndex, hired);
            cash().Clear(CashType::Gold, next);
            NetUtils::BuyManager(Mine, type, 1);
            EXPECT_EQ(mine()->bossDic[type].bossIndex, hired + 1);
            EXPECT_EQ(gold(), 0);
        }
        EXPECT_FALSE(BossLogic::HirePrice(Mine, type, GameCfg::HireBossMaxCount)) << "nobody else comes";
    }
}

// However a manager leaves his work, his skill ends there and then.
TEST_F(CompMapTest, ASkillEndsWithTheWork) {
    NetUtils::EnterMap(Mine);
    rich();
    openTiers(Mine, 1);
    // Two managers are needed so that the second can replace the first in one of the cases.
    for (int i = 0; i < 2; i++) NetUtils::BuyManager(Mine, AreaType::Miner, 1);
    SuperManagers().AddSuperBoss(5001, 1);
    auto ope = [](OpeBossType type, int id) { NetUtils::OpeBoss(type, Mine, id, AreaType::Miner, 1); };
    struct Case {
        const char* name;
        int manager;
        std::function<void()> leave;
    };
    // The rebuild has to come last, because it dismisses the hired managers whom the cases before
    // it use.
    for (auto& c :
         {Case{"taken off", 1, [&] { ope(OpeBossType::Unassign, 1); }}, Case{"replaced", 1, [&] { ope(OpeBossType::Assign, 2); }},
          Case{"super manager taken off", 5001, [&] { ope(OpeBossType::Unassign, 5001); }},
          Case{"super manager replaced", 5001, [&] { ope(OpeBossType::Assign, 1); }},
          Case{"the mine is rebuilt", 5001, [&] { NetUtils::Revive(Mine); }}}) {
        SCOPED_TRACE(c.name);
        auto boss = MineManagers().GetBossInfo(c.manager, Mine, AreaType::Miner, 1);
        // The same manager serves in several cases and is still cooling from the one before, so he
        // is made ready by hand.
        boss->skillState = SkillState::Idle;
        ope(OpeBossType::Assign, c.manager);
        ope(OpeBossType::UseSkill, c.manager);
        ASSERT_EQ(boss->skillState, SkillState::Using);
        c.leave();
        EXPECT_EQ(boss->skillState, SkillState::InCooling);
    }
}

TEST_F(CompMapTest, ARebuiltMineHandsOutWhatItHadStored) {
    openTiers(Mine, 3);
    double price = Calculation::I().ReviveCost(Mine, 0), stored = 12345;
    // The purse holds exactly the price, so what is in it after the revive can only be the stored
    // cash: price - price + 12345.
    cash().Clear(CashType::Gold, price);
    mine()->storeCash = stored;
    NetUtils::Revive(Mine);
    EXPECT_EQ(mine()->reviveLevel, 1);
    EXPECT_EQ(gold(), stored);
    EXPECT_EQ(mine()->storeCash, 0);
}

TEST_F(CompMapTest, SkillsRunCoolDownAndComeBack) {
    NetUtils::EnterMap(Mine);
    rich();
    openTiers(Mine, 1);
    NetUtils::BuyManager(Mine, AreaType::Miner, 1);
    auto boss = MineManagers().GetNormalBoss(Mine, AreaType::Miner, 1);
    auto info = Calculation::I().GetManagerTrulyInfo(boss->skillId);
    double run = info->skillTime, cool = info->cdTime;
    struct Case {
        const char* name;
        double seconds;
        SkillState state;
    };
    // The times are chosen around the two limits: run + 1 is past the skill but still within its
    // cooldown, run + cool + 1 is past both. With the clock at -100 the elapsed time is negative
    // and thus below run, which must not let the skill go on for 100 seconds more.
    for (auto c : {Case{"still running", run - 1, SkillState::Using}, Case{"over", run + 1, SkillState::InCooling},
                   Case{"long ago", run + cool + 1, SkillState::Idle}, Case{"clock set back", -100, SkillState::InCooling}}) {
        SCOPED_TRACE(c.name);
        boss->skillState = SkillState::Idle;
        NetUtils::OpeBoss(OpeBossType::UseSkill, Mine, 1, AreaType::Miner, 1);
        wait(c.seconds);
        // The state is only brought up to date when somebody asks for it, so each case has to do
        // that after the wait.
        ManagerSkills().UpdateBossStateByArea(mine());
        EXPECT_EQ(boss->skillState, c.state);
    }
    // Also when nobody asks.
    boss->skillState = SkillState::Idle;
    NetUtils::OpeBoss(OpeBossType::UseSkill, Mine, 1, AreaType::Miner, 1);
    // Update comes 5 seconds after the end of the skill. Counting the cooldown from the moment it
    // is noticed would make it 5 seconds too long, so skillChangeTime must be the real end.
    wait(run + 5);
    map().Update();
    EXPECT_EQ(boss->skillState, SkillState::InCooling);
    EXPECT_DOUBLE_EQ(DateTime::now() - boss->skillChangeTime, 5) << "he rests since his skill ended";
    // Who has rested is fit when he is called elsewhere, though nobody has written that down.
    boss->skillState = SkillState::Idle;
    NetUtils::OpeBoss(OpeBossType::UseSkill, Mine, 1, AreaType::Miner, 1);
    wait(run + cool + 1);
    // The stored state still says Using here. One call has to pass over the cooldown, which has
    // run out as well, and arrive at Idle.
    ManagerSkills::UpdateBossState(*boss, boss->skillId, true);
    EXPECT_EQ(boss->skillState, SkillState::Idle);
}

TEST_F(CompMapTest, SpecialSkillsPayWhatTheyPromise) {
    NetUtils::EnterMap(Mine);
    rich();
    openTiers(Mine, 1);
    for (auto skill : {SkillEffectType::SSIncomeImmediately, SkillEffectType::SSIncomePerSecond, SkillEffectType::SSPigBank}) {
        // The manager is looked up by the effect of his active skill, so the test doesn't depend
        // on which id has it.
        auto row = DataCache::GetTableData<TableSuperBoss>(
            [&](auto& boss) { return DataCache::Find<TableSkill>(boss.ActiveSkill)->EffectType == int(skill); });
        if (!row) continue; // nobody has it
        SCOPED_TRACE(row->Id);
        auto area = AreaType(row->AreaType);
        // The last argument, held, is the amount of cash that the skill may work on.
        auto send = [&](OpeBossType type, double held) { NetUtils::OpeBoss(type, Mine, row->Id, area, 1, false, held); };
        SuperManagers().AddSuperBoss(row->Id, 1);
        send(OpeBossType::Assign, 0);
        send(OpeBossType::UseSkill, 0);
        auto info = Calculation::I().GetSuperManagerInfo(row->Id);
        double rate = Calculation::I().GetMineCalculator(Mine)->GetEntityCalculator(area, 1)->gainPerSecond;

        cash().Clear(CashType::Gold, 0);
        send(OpeBossType::SkillGainCash, 100);
        // SSIncomeImmediately multiplies the held cash, 100 times skillValue. SSIncomePerSecond
        // ignores it and pays five times the tier's rate per second, times skillValue. SSPigBank
        // pays nothing while it runs.
        double running = skill == SkillEffectType::SSIncomeImmediately ? 100 * info->skillValue
                         : skill == SkillEffectType::SSIncomePerSecond ? 5 * rate * info->skillValue
                                                                       : 0;
        EXPECT_DOUBLE_EQ(gold(), running);
        wait(info->skillCfg->Duration + 1);
        // With the duration over, ChangeState ends the skill. Only now does SSPigBank pay, 100
        // times skillValue, while the other two add nothing to what they gave before.
        send(OpeBossType::ChangeState, 100);
        EXPECT_DOUBLE_EQ(gold(), running + (skill == SkillEffectType::SSPigBank ? 100 * info->skillValue : 0));
        EXPECT_EQ(SuperManagers().GetSuperBoss(row->Id)->skillState, SkillState::InCooling);
    }
}

TEST_F(CompMapTest, ASuperManagerLeavesHisPlaceToAFreeManager) {
    NetUtils::EnterMap(Mine);
    rich();
    openTiers(Mine, 4);
    for (int i = 0; i < 2; i++) NetUtils::BuyManager(Mine, AreaType::Miner, 1); // the second is free
    ASSERT_TRUE(SuperManagers().AddSuperBoss(5001, 1));
    // A super manager can be owned only once, so adding him again is refused.
    EXPECT_FALSE(SuperManagers().AddSuperBoss(5001, 1));
    auto boss = SuperManagers().GetSuperBoss(5001);
    NetUtils::OpeBoss(OpeBossType::Assign, Mine, 5001, AreaType::Miner, 4);
    EXPECT_EQ(boss->tierId, 4);
    // When 5001 moves from tier 4 to tier 2, the free manager 2 takes over tier 4. After 5001 is
    // removed nobody is free any more, since manager 1 works on tier 1, and tier 2 stays empty.
    NetUtils::OpeBoss(OpeBossType::Assign, Mine, 5001, AreaType::Miner, 2);
    EXPECT_EQ(map().GetAreaTierInfo(Mine, AreaType::Miner, 4)->bossId, 2);
    EXPECT_EQ(map().GetAreaTierInfo(Mine, AreaType::Miner, 2)->bossId, 5001);
    SuperManagers().RemoveSuperBoss(5001);
    EXPECT_EQ(map().GetAreaTierInfo(Mine, AreaType::Miner, 2)->bossId, 0);
    EXPECT_TRUE(map().superBossList.empty());

    // PreSuperBossId names the super manager whom RerollBoss exchanges, so it is set together with
    // adding him.
    SuperManagers().AddSuperBoss(map().PreSuperBossId = 5001, 1);
    NetUtils::OpeBoss(OpeBossType::Assign, Mine, 5001, AreaType::Miner, 4);
    EXPECT_EQ(map().GetAreaTierInfo(Mine, AreaType::Miner, 4)->bossId, 5001);
    NetMessageBase reply;
    ASSERT_TRUE(SuperManagers().RerollBoss(reply));
    EXPECT_EQ(map().GetAreaTierInfo(Mine, AreaType::Miner, 4)->bossId, 2) << "whom he had displaced";
}

TEST_F(CompMapTest, ASuperManagerChangesPlacesWithWhomHeDisplaces) {
    NetUtils::EnterMap(Mine);
    rich();
    openTiers(Mine, 3);
    for (int i = 0; i < 2; i++) NetUtils::BuyManager(Mine, AreaType::Miner, 1);
    for (int id : {5001, 5002}) SuperManagers().AddSuperBoss(id, 1);
    auto at = [](int tier) { return map().GetAreaTierInfo(Mine, AreaType::Miner, tier)->bossId; };
    auto assign = [](int id, int tier) { NetUtils::OpeBoss(OpeBossType::Assign, Mine, id, AreaType::Miner, tier); };
    // The changes below need two super managers for the same job. If the table gave 5002 another
    // one, assigning him here would be refused.
    ASSERT_EQ(BossLogic::GetSuperBossAreaType(5002), int(AreaType::Miner));
    assign(5001, 3);
    assign(2, 2); // the first one hired stays free
    // 5001 comes from tier 3 and manager 2 stands on tier 2, so the two swap. Next 5002 takes tier
    // 3 from manager 2, and when 5001 returns there the two super managers swap, which puts 5002
    // on tier 2.
    assign(5001, 2);
    EXPECT_EQ(at(2), 5001);
    EXPECT_EQ(at(3), 2);
    assign(5002, 3);
    assign(5001, 3);
    EXPECT_EQ(at(3), 5001);
    EXPECT_EQ(at(2), 5002);
    EXPECT_EQ(SuperManagers().GetSuperBoss(5002)->tierId, 2);
    // The calculator keeps its own record of who works where, and has to follow each swap or the
    // wrong tier would earn.
    auto mine = Calculation::I().GetMineCalculator(Mine);
    EXPECT_EQ(mine->GetEntityCalculator(AreaType::Miner, 2)->bossId, 5002);
    EXPECT_EQ(Calculation::I().GetSuperManagerInfo(5002)->mineId, Mine);
    EXPECT_EQ(Calculation::I().GetSuperManagerInfo(5001)->tier, 3);

    NetUtils::OpeBoss(OpeBossType::Unassign, Mine, 5001, AreaType::Miner, 3);
    EXPECT_EQ(mine->GetEntityCalculator(AreaType::Miner, 3)->bossId, 0) << "the tier earns nothing without him";
    // 5001 has no post now and so no place to offer in exchange. Whoever he displaces, here 5002,
    // is left without one.
    assign(5001, 2);
    EXPECT_EQ(at(2), 5001);
    EXPECT_LE(SuperManagers().GetSuperBoss(5002)->areaId, 0) << "he has no other post";

    constexpr int Second = 4002;
    NetUtils::UnlockMap(UnlockType::Area, Second, BuyType::Cash);
    openTiers(Second, 1);
    NetUtils::BuyManager(Second, AreaType::Miner, 1);
    // A move to another mine is no swap. Tier 2 of the first mine goes to its own manager 2, who
    // has been free since 5002 took tier 3 from him.
    NetUtils::OpeBoss(OpeBossType::Assign, Second, 5001, AreaType::Miner, 1);
    EXPECT_EQ(map().GetAreaTierInfo(Second, AreaType::Miner, 1)->bossId, 5001);
    EXPECT_EQ(at(2), 2) << "who was free there, not whom he displaced here";
}

TEST_F(CompMapTest, EveryHiredSuperManagerIsANewOne) {
    rich();
    NetMessageBase reply;
    // Since this one is already owned, the first hire has to pass over him and bring somebody
    // else.
    SuperManagers().AddSuperBoss(DataCache::GetTable<TableSeededRolls>()[0].SuperManagerId, 1); // what the first hire would give
    size_t owned = map().superBossList.size();
    while (SuperManagers().UnlockSuperBoss(false, reply)) {
        EXPECT_EQ(map().superBossList.size(), ++owned);
        EXPECT_TRUE(SuperManagers().CheckHasSuperBoss(map().PreSuperBossId));
        ASSERT_EQ(map().RerollCount, 0) << "the first draw after a hire is the cheapest";
        int old = map().PreSuperBossId;
        // A reroll puts another super manager in the place of the last one hired, so the number
        // owned stays the same. It is refused only when nobody is left to come, and then the old
        // one stays.
        bool rolled = SuperManagers().RerollBoss(reply);
        EXPECT_EQ(map().superBossList.size(), owned);
        EXPECT_EQ(rolled, !SuperBossLogic::Complete());
        EXPECT_EQ(SuperManagers().CheckHasSuperBoss(old), !rolled) << "somebody else comes in his place";
        ASSERT_TRUE(Calculation::I().GetSuperManagerInfo(map().PreSuperBossId)) << "and can go to work at once";
        // Ends the test should the hires never run out.
        ASSERT_LT(owned, 50u);
    }
    // A set drops duplicates, so equal sizes prove that no id was given twice.
    std::set<int> ids;
    for (auto& boss : map().superBossList) ids.insert(boss->id);
    EXPECT_EQ(ids.size(), owned);
    // The reply is that of the hire which ended the loop, and it must have failed because nobody
    // is left, not because of the price.
    EXPECT_EQ(reply.errMsg, Refusal::AllSuperManagersHired);
}

TEST_F(CompMapTest, SuperManagersRiseForTheShownPrice) {
    rich();
    SuperManagers().AddSuperBoss(5001, 1);
    auto boss = SuperManagers().GetSuperBoss(5001);
    NetMessageBase reply;
    auto star = DataCache::GetTableData<TableSuperBossUpgrade>([](auto& r) { return r.Id == 5001 && r.Star == 1; });
    // Held by reference, so it shows the values after each rise without being asked for again.
    auto& effect = *Calculation::I().GetSuperManagerInfo(5001);
    const double beginner = effect.skillValue;
    while (boss->level < star->Level) ASSERT_TRUE(SuperManagers().LevelUp(5001, reply));
    EXPECT_GT(effect.skillValue, beginner) << "what was paid for works at once";
    // The purse gets exactly the table's price of the first star, so that a balance of 0 shows
    // that this and no more was taken.
    cash().Clear(CashType::RedDiamond, star->CostValue);
    EXPECT_TRUE(SuperManagers().Upgrade(5001, reply));
    EXPECT_EQ(boss->star, 1);
    EXPECT_GT(effect.buffs[0].factor, 0) << "his first star brings a skill";
    EXPECT_EQ(cash().GetCash(CashType::RedDiamond), 0);
    while (SuperManagers().LevelUp(5001, reply)) {}
    EXPECT_EQ(reply.errMsg, Refusal::StarIsDue);
    // Levels rise until a star is due, and a star makes room for further levels. The purse is
    // refilled before each promotion, so the loop ends at the highest star and not for want of
    // money.
    for (rich(); SuperManagers().Upgrade(5001, reply); rich())
        while (SuperManagers().LevelUp(5001, reply)) {}
    EXPECT_FALSE(SuperManagers().LevelUp(5001, reply));
    EXPECT_EQ(reply.errMsg, Refusal::HighestLevel);
    EXPECT_EQ(boss->level, DataCache::Find<TableSuperBoss>(5001)->MaxLevel);

    boss->level = boss->star = 1;
    // This is a copy, so the lower limit takes effect only with SetTable. At level 1 there is a
    // next step, and at level 2 the limit of 2 leaves none.
    auto rows = DataCache::GetTable<TableSuperBoss>();
    for (auto& row : rows) row.MaxLevel = 2;
    EXPECT_TRUE(SuperBossLogic::NextStep(*boss));
    SetTable<TableSuperBoss>(rows);
    boss->level = 2;
    EXPECT_FALSE(SuperBossLogic::NextStep(*boss)) << "his own limit, not that of the prices";
}

TEST_F(CompMapTest, AMainlandMineIsARunOfItsOwn) {
    rich();
    NetMessageBase reply;
    ASSERT_TRUE(map().UnlockMap(1101, reply));
    ASSERT_TRUE(Mainland().GetBlockInfo(1));
    EXPECT_TRUE(Mainland().CheckDifficultyUnlock(1, DifficultyType::Easy));
    // Normal is still locked while Easy came with the map, and the refused attempt must leave no
    // award waiting in the records.
    EXPECT_FALSE(Mainland().UnlockDifficulty(1, DifficultyType::Normal, reply));
    EXPECT_EQ(reply.errMsg, "Net_Error_006");
    EXPECT_TRUE(comp<CompRecord>().awards.empty()) << "for difficulties that are locked";

    constexpr int First = 11001;
    ASSERT_TRUE(map().EnterMap(First, reply));
    auto currency = MapLogic::GetAreaCashType(First);
    // The mine is paid for in a currency of its own, and a run begins with 10 of it.
    EXPECT_EQ(cash().GetCash(currency), 10);
    EXPECT_FALSE(Mainland().EndBlockArea(First, reply));
    EXPECT_FALSE(map().EnterMap(12001, reply));
    EXPECT_FALSE(map().UnlockTier(12001, 1, BuyType::WatchAd, reply, true))
        << "what is asked of another mine never reaches this one";

    // The gems are set aside so that the rewards can be counted from 0, and put back afterwards.
    double gems = cash().GetCash(CashType::GreenDiamond);
    cash().Clear(CashType::GreenDiamond, 0);
    openTiers(First, 6);
    for (int tier = 1; tier <= 6; tier++) map().AreaLevelUp(First, tier, 30, AreaType::Miner, false, reply);
    EXPECT_EQ(map().finishedBlockTasks.size(), 10u);
    // The expected sum is that of all reward rows of this mine, so a task paid twice or left out
    // would show.
    double sum = 0;
    for (auto& row : DataCache::GetTable<TableBlockReward>())
        if (row.MineId == First) sum += row.GreenGems;
    EXPECT_EQ(cash().GetCash(CashType::GreenDiamond), sum) << "each task paid once";
    cash().Clear(CashType::GreenDiamond, gems);

    for (int place : {Mine, First}) ASSERT_TRUE(map().EnterMap(place, reply));
    EXPECT_EQ(map().curBlockArea->tier, 6) << "the run goes on";
    // Taking away the last finished task makes it due again without having been paid. EndBlockArea
    // has to notice and add that one reward, even though the player is in another mine by then.
    map().finishedBlockTasks.pop_back(); // an update makes it easier while he digs elsewhere
    ASSERT_TRUE(map().EnterMap(Mine, reply));
    ASSERT_TRUE(Mainland().EndBlockArea(First, reply));
    EXPECT_EQ(cash().GetCash(CashType::GreenDiamond), gems + Mainland::TasksOf(First).back()->GreenGems);
    EXPECT_EQ(Mainland().GetAllStar(), 1);
    EXPECT_EQ(Mainland().GetBlockLayerStar(First + 200), 1);
    EXPECT_EQ(map().curAreaId, Mine);
    EXPECT_FALSE(map().curBlockArea);
    // The run is closed, so it can't be ended and paid a second time.
    EXPECT_FALSE(Mainland().EndBlockArea(First, reply));
}

TEST_F(CompMapTest, AnEventMineIsPlayedAndPaidWhenTheEventIsOver) {
    auto& activity = comp<CompActivity>();
    NetMessageBase reply;
    // The feature has to be open before RefreshActivity, which then finds the current event.
    GuideMgr::I().SetFuncOpen(FuncType::Activity);
    activity.RefreshActivity();
    ASSERT_TRUE(activity.curActivity);
    int event = activity.curActivity->id, eventMine = ActivityLogic::ActivityMineId;
    NetUtils::StartActivity(event);
    ASSERT_TRUE(map().EnterMap(eventMine, reply)) << reply.errMsg;
    EXPECT_EQ(map().curAreaId, eventMine);
    EXPECT_EQ(cash().GetCash(MapLogic::GetAreaCashType(eventMine)), 10);

    openTiers(eventMine, 5);
    // Five tiers are enough for the first task and no other, so its reward is all that is due
    // later.
    auto& tasks = ActivityLogic::GetActivityTasks(event);
    EXPECT_EQ(map().finishedActivityTasks, std::vector<int>{tasks[0]->TaskId});
    EXPECT_FALSE(FairMine().GetActivityReward(event, false, reply));
    EXPECT_EQ(reply.errMsg, "Net_Error_020") << "not while it runs";
    NetUtils::EnterMap(Mine);
    NetUtils::EnterMap(eventMine);
    EXPECT_EQ(map().curActivityArea->tier, 5) << "the run goes on";

    auto schedule = ActivityLogic::GetActivity(event);
    // This goes to a minute past the end of the event. The Login after it notices that, closes the
    // mine and puts the player back in the first one.
    wait(schedule->endTime - DateTime::now() + 60);
    LocalData::GetUser().Login();
    EXPECT_EQ(map().curAreaId, Mine) << "the mine is closed";
    double gems = cash().GetCash(CashType::SuperCash);
    EXPECT_TRUE(FairMine().GetActivityReward(event, false, reply)) << reply.errMsg;
    double won = cash().GetCash(CashType::SuperCash) - gems;
    // The second number in ItemData1 is the amount, and the gems won must match that of the one
    // finished task.
    EXPECT_EQ(won, tasks[0]->ItemData1[1]);
    EXPECT_FALSE(FairMine().GetActivityReward(event, false, reply));
    EXPECT_EQ(reply.errMsg, "Net_Error_025") << "once";
    // Two days later Login drops the event mine altogether. The gems must stay as they were, so
    // clearing up doesn't pay the reward again.
    wait(2 * 86400);
    LocalData::GetUser().Login();
    EXPECT_FALSE(map().curActivityArea);
    EXPECT_EQ(cash().GetCash(CashType::SuperCash), gems + won);
}

TEST_F(CompMapTest, GoldChestsEndWithTheDay) {
    // The table has one row for each chest of a day, so its size is the daily limit.
    int perDay = DataCache::GetTable<TableGoldDrop>().size();
    map().GetGoldChestReward(0, true); // the free first one
    EXPECT_EQ(map().curGoldCount, -1);
    auto next = DataCache::GetTable<TableGoldDrop>()[0];
    // The wait is drawn between the two limits of the first row, so the test can only check the
    // range.
    double delay = map().nextGoldChestTime - DateTime::now();
    EXPECT_GE(delay, next.Time1Min);
    EXPECT_LE(delay, next.Time1Max);
    // The count goes from 0 to -1 after the free chest, from there to 1, and then up by one each
    // time until it reaches perDay.
    map().GetGoldChestReward(-1, true);
    for (int count = 1; count < perDay; count++) {
        EXPECT_EQ(map().curGoldCount, count);
        // The second argument alternates between 1 and 0, and the count has to go on with either.
        map().GetGoldChestReward(count, count % 2);
    }
    EXPECT_EQ(map().curGoldCount, perDay);
    // With the last chest of the day gone, the next one waits for the new day instead of a drawn
    // delay.
    EXPECT_EQ(map().nextGoldChestTime, Util::GetNextDay());
}
