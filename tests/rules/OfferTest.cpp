/*
 * Checks the rules that decide when cash, a payday or a film is still worth offering. The
 * fixture's helpers bring mines to a wanted state in two places that must agree: the map
 * component, which holds areas, tiers and managers, and Calculation, which derives income from
 * them. The tests then ask the rules and compare the answers with amounts mostly taken from
 * Calculation. Steps inside a test build on each other and cannot be reordered freely.
 */
#include "core/constants/Cash.h"
#include "core/constants/Features.h"
#include "core/constants/Goods.h"
#include "core/constants/Requests.h"
#include "core/tables/FairRows.h"
#include "core/tables/ItemRows.h"
#include "core/tables/MapRows.h"
#include "core/tables/ResearchRows.h"
#include "core/tables/ShopRows.h"
#include "rules/ActivityLogic.h"
#include "rules/GoldChestLogic.h"
#include "rules/MineAdsLogic.h"
#include "rules/OfferLogic.h"
#include "state/Session.h"
#include "state/events/CompActivity.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompCash.h"
#include "state/growth/CompResearch.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/CompMap.h"
#include "state/mines/Mainland.h"
#include "state/requests/EventRequests.h"
#include "state/requests/MineRequests.h"
#include "state/requests/ShopRequests.h"
#include <algorithm>

struct OfferTest : Session {
    static CompMap& map() { return comp<CompMap>(); }
    static Calculation& calc() { return Calculation::I(); }
    // Adds the planet if it is missing, then the mines the table lists for it. Mines already open
    // are skipped, so one that a test has worked on before is neither doubled nor reset.
    static void openPlanet(int id) {
        auto planet = map().GetMapInfo(id);
        if (!planet) planet = map().mapList.emplace_back(std::make_shared<MapInfo>()), planet->mapId = id;
        for (auto& mine : DataCache::GetTable<TableMine>()) {
            if (mine.MapId != id || map().CheckAreaOpen(mine.MineId)) continue;
            planet->areaList.push_back(CompMap::CreateArea(mine.MineId, GameCfg::ReviveMaxLevel));
            calc().AddMine(id, planet->areaList.back());
        }
    }
    // Manager 1 is entered twice for each station: bossId for the map's own record,
    // ChangeTierManager for Calculation. With just one of them the two would disagree about who
    // works there.
    static void complete(int mineId) {
        map().UpgradeAreaToMax(mineId);
        for (auto& station : map().GetAreaInfo(mineId)->tierInfos) {
            station->bossId = 1;
            calc().ChangeTierManager(mineId, station->areaType, station->tier, 1);
        }
    }
};

// With 10 earned per second, 590 is refused and 610 accepted; once a film can double the income
// the bar is near 1200, so 610 fails and 1210 passes. A mine that earns nothing sets no bar, yet
// an amount of zero is still refused.
TEST_F(OfferTest, AnOfferIsWorthAMinuteOfWhatTheMineEarns) {
    constexpr int Mine = 4001;
    auto area = map().GetAreaInfo(Mine);
    EXPECT_TRUE(OfferLogic::IsWorthIt(Mine, 1)) << "it earns nothing yet";
    EXPECT_FALSE(OfferLogic::IsWorthIt(Mine, 0));
    NetUtils::UnlockTier(Mine, 1, BuyType::WatchAd, true);
    const double perSecond = calc().GetMineCalculator(Mine)->gainPerSecond;
    ASSERT_GT(perSecond, 0);
    EXPECT_FALSE(OfferLogic::IsWorthIt(Mine, 59 * perSecond));
    EXPECT_TRUE(OfferLogic::IsWorthIt(Mine, 61 * perSecond));
    area->adBoostAble = true;
    EXPECT_FALSE(OfferLogic::IsWorthIt(Mine, 61 * perSecond)) << "a film doubles what he digs meanwhile";
    EXPECT_TRUE(OfferLogic::IsWorthCollecting(CashType::Gold, 121 * perSecond));
    openPlanet(1001);
    complete(4002);
    EXPECT_FALSE(OfferLogic::IsWorthCollecting(CashType::Gold, 121 * perSecond)) << "another mine earns far more";
}

TEST_F(OfferTest, APaydayMayBringTheSameForFewerGems) {
    constexpr int Mine = 4001;
    calc().EnterMine(Mine);
    auto& small = DataCache::GetTable<TableShopInstantCash>().front();
    NetUtils::UnlockTier(Mine, 1, BuyType::WatchAd, true);
    // What the shop's first payday pays in this very mine, so the calls below probe both limits:
    // one gem less, or twice the cash for the same gems, must fail.
    const double pays = calc().CalcInstantCash(DataCache::Find<TableItem>(small.GoodsId)->Duration, Mine);
    EXPECT_FALSE(OfferLogic::PaydayBrings(pays, small.CostSuperCash)) << "the shop is still closed";
    openAllFeatures();
    EXPECT_TRUE(OfferLogic::PaydayBrings(pays, small.CostSuperCash));
    EXPECT_FALSE(OfferLogic::PaydayBrings(pays, small.CostSuperCash - 1));
    EXPECT_FALSE(OfferLogic::PaydayBrings(2 * pays, small.CostSuperCash));
    EXPECT_TRUE(OfferLogic::PaydayBrings(2 * pays, 1e6)) << "a larger one does";
}

TEST_F(OfferTest, CashIsOfUseUntilNothingIsLeftToBuy) {
    constexpr int Planet = 1002, Next = 1003, Mine = 4011;
    const auto cash = CashType(DataCache::Find<TableMine>(Mine)->CashType);
    openPlanet(Planet);
    for (auto& area : map().GetMapInfo(Planet)->areaList) complete(area->mineId);
    // Research counts as something to buy, so every study is put at its highest level; otherwise
    // HasUse would stay true after the next planet is opened.
    for (auto& row : DataCache::GetTable<TableResearch>())
        comp<CompResearch>().researchList.push_back(
            std::make_shared<ResearchInfo>(ResearchInfo{row.researchId, CalcUtil::MaxSkillLevel}));
    EXPECT_TRUE(OfferLogic::HasUse(cash)) << "the next planet is for sale";
    openPlanet(Next);
    EXPECT_FALSE(OfferLogic::HasUse(cash));
    EXPECT_FALSE(OfferLogic::IsWorthIt(Mine, 1e300));
    EXPECT_TRUE(OfferLogic::HasUse(CashType::Gold)) << "that planet has hardly begun";

    auto& station = *map().GetAreaInfo(Mine)->tierInfos.front();
    auto& study = **std::ranges::find_if(comp<CompResearch>().researchList, [](auto& info) {
        return DataCache::Find<TableResearch>(info->id)->costType == DataCache::Find<TableMap>(Planet)->ResearchPoint;
    });
    // One level at a time is set to zero and put back, which shows that a single unfinished
    // station or study is enough to give the cash a use.
    for (int* missing : {&station.level, &study.level}) {
        const int before = std::exchange(*missing, 0);
        EXPECT_TRUE(OfferLogic::HasUse(cash));
        *missing = before;
    }
    station.bossId = 0;
    EXPECT_FALSE(OfferLogic::HasUse(cash)) << "such a mine pays a manager within a second";

    NetUtils::EnterMap(Mine);
    // Makes sure that a payday would pay something here; without this the unchanged balance below
    // would prove nothing.
    ASSERT_GT(calc().CalcInstantCash(1, 0), 0);
    const int payday = DataCache::GetTable<TableShopInstantCash>()[0].GoodsId;
    const double before = comp<CompCash>().GetCash(cash);
    comp<CompBag>().AddReward({RewardType::Item, payday, 1, true}, true);
    EXPECT_EQ(comp<CompCash>().GetCash(cash), before) << "it waits for another planet";
    EXPECT_TRUE(comp<CompBag>().HaveItem(payday, 1));
    // Gems are at hand, so the refusal below does not come from an empty purse.
    comp<CompCash>().Add(CashType::SuperCash, 1000);
    const double gems = comp<CompCash>().GetCash(CashType::SuperCash);
    NetUtils::BuyItem(ItemType::InstantCash, payday, BuyType::SuperCash);
    EXPECT_EQ(comp<CompCash>().GetCash(CashType::SuperCash), gems);
}

// Its cash goes with it.
TEST_F(OfferTest, AMineWithoutOpenTasksIsSoldNothing) {
    // A null reason, meaning that nothing speaks against a payday, becomes an empty string and can
    // be compared like the others.
    auto whyNot = [] {
        auto* why = OfferLogic::WhyNoPayday();
        return std::string(why ? why : "");
    };
    // Grows the mine to the given tier and sets one level everywhere: from tier 1 to 20 it adds
    // tiers 2 to 20. Managers are set after OnMineRevive, because they have to reach the
    // calculators made there.
    auto dig = [&](const Ref<AreaInfo>& area, int tier, int level) {
        while (area->tier < tier) area->tierInfos.push_back(CompMap::CreateTier(AreaType::Miner, ++area->tier));
        for (auto& station : area->tierInfos) station->level = level;
        calc().OnMineRevive(area); // made anew
        for (auto& station : area->tierInfos) calc().ChangeTierManager(area->mineId, station->areaType, station->tier, 1);
        calc().EnterMine(area->mineId);
    };
    constexpr int Land = 11001;
    map().curBlockArea = CompMap::CreateArea(Land, 0);
    map().curAreaId = Land;
    dig(map().curBlockArea, 1, 1);
    EXPECT_EQ(whyNot(), "");
    dig(map().curBlockArea, 20, 200);
    ASSERT_TRUE(Mainland().StarWaits());
    EXPECT_EQ(whyNot(), Refusal::LandTasksDone);

    GuideMgr::I().SetFuncOpen(FuncType::Activity);
    comp<CompActivity>().RefreshActivity();
    const int fair = comp<CompActivity>().curActivity->id;
    NetUtils::StartActivity(fair);
    QEventMgr::I().Update();
    dig(map().curActivityArea, 5, 1);
    EXPECT_EQ(whyNot(), "") << "also before rocks: there is time";
    for (auto* task : ActivityLogic::GetActivityTasks(fair)) map().finishedActivityTasks.push_back(task->TaskId);
    EXPECT_EQ(whyNot(), Refusal::FairTasksDone);
}

TEST_F(OfferTest, AFilmBoostsAFairUpToItsEnd) {
    GuideMgr::I().SetFuncOpen(FuncType::Activity);
    auto& fairs = comp<CompActivity>();
    fairs.RefreshActivity();
    NetUtils::StartActivity(fairs.curActivity->id);
    QEventMgr::I().Update();
    auto& area = map().curActivityArea;
    EXPECT_EQ(MineAdsLogic::NextGain(*area), calc().AdWatchSingleTime());
    // Leaves 300 seconds of the fair: had it 10000 left, the clock moves on by 9700. The gain of a
    // film is then cut from its full time to those 300, and once it is added nothing is left to
    // gain.
    Clock::advance(fairs.OpenUntil() - DateTime::now() - 300);
    EXPECT_EQ(MineAdsLogic::NextGain(*area), 300);
    MineAdsLogic::AddAdBoostTime(area);
    EXPECT_EQ(MineAdsLogic::EndTime(*area), fairs.OpenUntil());
    EXPECT_EQ(MineAdsLogic::NextGain(*area), 0);
}

TEST_F(OfferTest, AFilmForARebuiltMineIsWorthNothingBesideAFarRicherOne) {
    openPlanet(1001);
    auto worth = [](int mine) { return OfferLogic::IsWorthBoosting(*map().GetAreaInfo(mine)); };
    NetUtils::UnlockTier(4001, 1, BuyType::WatchAd, true);
    complete(4002);
    EXPECT_TRUE(worth(4001)) << "it is new";
    map().GetAreaInfo(4001)->reviveLevel = 1;
    EXPECT_FALSE(worth(4001));
    EXPECT_TRUE(worth(4002)) << "that is the richer one";
    EXPECT_TRUE(worth(4005)) << "the newest soon earns the most";
}

TEST_F(OfferTest, AGoldChestPaysByThePlanetsBestMineWhereverItFalls) {
    openPlanet(1001);
    for (int mine : {4001, 4002}) complete(mine);
    NetUtils::EnterMap(4002);
    const double best = GoldChestLogic::CashPerSecond();
    EXPECT_DOUBLE_EQ(best, calc().Current().idlePerSecond);
    NetUtils::EnterMap(4001);
    // The mine at hand now earns less, while the chest must still pay the rate of 4002; a chest
    // that followed the current mine would fail the last check.
    EXPECT_LT(calc().Current().idlePerSecond, best);
    EXPECT_DOUBLE_EQ(GoldChestLogic::CashPerSecond(), best);
}
