/*
 * Drives the calculation of incomes and prices through a small session and compares the results
 * with fixed numbers or with figures taken before a change. The fixture's helpers first change the
 * stored state of one mine, such as tiers, levels and managers, and then tell the calculation,
 * which keeps derived figures of its own; tests read those from the mine's calculator. Studies go
 * in as table rows and need a full rebuild. A second fixture builds on the first: it staffs the
 * mine and dresses its stations in random outfits, to check forecast gains against the income that
 * follows.
 */
#include "rules/Calculation.h"
#include "core/constants/Effects.h"
#include "core/tables/MainlandRows.h"
#include "core/tables/ManagerRows.h"
#include "core/tables/ResearchRows.h"
#include "core/tables/SkinRows.h"
#include "rules/BossLogic.h"
#include "state/Session.h"
#include "state/goods/CompBag.h"
#include "state/growth/CompResearch.h"
#include "state/growth/CompSkin.h"
#include "state/mines/CompMap.h"
#include "state/mines/Mainland.h"
#include <algorithm>
#include <cmath>

namespace {

constexpr int Mine = GameCfg::FirstMineId;

// The members depend on their order: area is looked up through map, so map must be declared first.
// The mine starts without earnings, so tests that need income begin with addTier().
struct CalculationTest : Session {
    Calculation& calc = Calculation::I();
    CompMap& map = comp<CompMap>();
    Ref<AreaInfo> area = map.GetAreaInfo(Mine);

    CalculationTest() {
        map.curAreaId = 0;
        rebuild();
        calc.EnterMine(Mine);
    }
    // Looked up on each call, so that a test which goes through rebuild() doesn't hold on to a
    // calculator from before it.
    MineCalculator& mine() { return *calc.GetMineCalculator(Mine); }
    void rebuild() { calc.InitWithUserData(*LocalData::GetUser().Extra); }

    // The increment both raises the mine's tier count and numbers the new tier. Tiers count from 1
    // but the calculator's list from 0: the first call makes tier 1, read as tiers[0].
    void addTier() {
        area->tierInfos.push_back(CompMap::CreateTier(AreaType::Miner, ++area->tier));
        calc.UnlockNewFloor(Mine, area->tierInfos.back());
    }
    void setLevel(AreaType type, int tier, int level) {
        auto info = CompMap::GetAreaTierInfo(area, type, tier);
        info->level = level;
        calc.ChangeTierInfo(Mine, info);
    }
    // A failed ASSERT here leaves only this helper, not the test that called it. The manager must
    // be in the group's list and on the tier before the calculation is told, since it gets no more
    // than his id.
    void assign(AreaType type, int tier, int skillType) { // a manager with that skill; 0: any
        auto row = DataCache::GetTableData<TableRandomSkill>([&](auto& r) {
            auto skill = DataCache::Find<TableSkill>(r.skillId);
            return r.workType == int(type) && skill && (!skillType || skill->EffectType == skillType);
        });
        ASSERT_TRUE(row);
        auto boss = std::make_shared<NormalBossInfo>();
        auto& group = area->bossDic[type];
        boss->id = ++group.bossIndex;
        boss->skillId = row->skillId;
        group.bossList.push_back(boss);
        CompMap::GetAreaTierInfo(area, type, tier)->bossId = boss->id;
        calc.ChangeTierManager(Mine, type, tier, boss->id);
    }
    // Adds a study to the table and to the session as already done. The id grows with the table,
    // so repeated calls never collide: with n rows it is 90000 + n, next time 90001 + n. Zone,
    // zone id and work type left at 0 set no limit. References into the calculation should be
    // taken after this call, as it rebuilds.
    void research(SkillEffectType type, double value, int zone = 0, int zoneId = 0, int workType = 0) {
        auto rows = DataCache::GetTable<TableResearch>();
        TableResearch row;
        row.researchId = 90000 + int(rows.size());
        row.skillType = int(type), row.value = value, row.increase = {0.1f};
        row.zoneType = zone, row.zoneId = zoneId, row.workType = workType;
        rows.push_back(row);
        DataCache::SetTable(rows);
        comp<CompResearch>().researchList.push_back(std::make_shared<ResearchInfo>(ResearchInfo{row.researchId, 1}));
        rebuild();
        calc.EnterMine(Mine);
    }
};

TEST_F(CalculationTest, WorkerGroupsEarnByWayAndLoad) {
    addTier();
    auto& m = mine();
    EXPECT_NEAR(m.tiers[0].gainPerSecond, 10.0 / 3, 1e-9);
    // Both elevator figures fit 20 / (2 + open tiers): 20 / 3 with one tier, and 20 / 32 = 0.625
    // with thirty further down.
    EXPECT_NEAR(m.elevator.gainPerSecond, 20.0 / 3, 1e-9); // way 2, one tier open
    setLevel(AreaType::Miner, 1, 10);
    EXPECT_NEAR(m.tiers[0].gainPerSecond, 31.33, 0.01);
    setLevel(AreaType::Miner, 1, 25);
    EXPECT_NEAR(m.tiers[0].gainPerSecond, 262, 0.5);
    while (area->tier < 30) addTier();
    EXPECT_NEAR(m.elevator.gainPerSecond, 0.625, 1e-9);
    EXPECT_EQ(m.gainPerSecond, m.elevator.gainPerSecond); // the narrowest stage decides
}

TEST_F(CalculationTest, OnlyManagedStagesEarnWhileAway) {
    addTier();
    EXPECT_GT(mine().gainPerSecond, 0);
    assign(AreaType::Miner, 1, 0);
    assign(AreaType::Warehouse, 1, 0);
    // One stage without a manager is enough to stop idle income: here the elevator still lacks
    // one.
    EXPECT_EQ(mine().idlePerSecond, 0);
    assign(AreaType::Elevator, 1, 0);
    EXPECT_NEAR(mine().idlePerSecond, mine().gainPerSecond * 0.1 * mine().idleFactor, 1e-9);
    EXPECT_EQ(calc.Current().idlePerSecond, mine().idlePerSecond);
}

TEST_F(CalculationTest, ATimedSkillCountsForItsGroupOnlyWhileTheMineIsPlayed) {
    addTier();
    assign(AreaType::Miner, 1, int(SkillEffectType::WorkerWorkSpeed));
    double total = mine().gainPerSecond, before = mine().tiers[0].gainPerSecond;
    BossLogic::ChangeBossState(*area->bossDic[AreaType::Miner].bossList[0], SkillState::Using, DateTime::now());
    // The running skill lifts the group's own figure, while its idle figure and the total of the
    // mine must stay exactly as they were.
    EXPECT_GT(mine().tiers[0].gainPerSecond, before);
    EXPECT_EQ(mine().tiers[0].idleCashPerSecond, before);
    EXPECT_EQ(mine().gainPerSecond, total);
    assign(AreaType::Elevator, 1, int(SkillEffectType::WorkerUpgrade));
    auto price = [&] { return calc.UpgradeCost(Mine, AreaType::Elevator, 1, 100); };
    const double full = price();
    BossLogic::ChangeBossState(*area->bossDic[AreaType::Elevator].bossList[0], SkillState::Using, DateTime::now());
    EXPECT_NEAR(price() / full, 0.7, 0.01) << "levels cost 30% less";
    // Acts as if the player had left. The skill is still in use, but after the refresh it must no
    // longer count.
    calc.currentMineId = 0;
    mine().RefreshManagers();
    EXPECT_EQ(mine().tiers[0].gainPerSecond, before);
}

TEST_F(CalculationTest, ResearchHoldsWhereItBelongs) {
    addTier();
    double before = mine().gainPerSecond;
    // A study bound to the neighbouring mine must leave this one alone; the same study bound here
    // doubles it, 1 + 1 = 2.
    research(SkillEffectType::MineWorth, 1, int(SkillZoneType::SingleMine), Mine + 1);
    EXPECT_NEAR(mine().gainPerSecond, before, 1e-9);
    research(SkillEffectType::MineWorth, 1, int(SkillZoneType::SingleMine), Mine);
    EXPECT_NEAR(mine().gainPerSecond, 2 * before, 1e-9);
    // Without a zone it holds here too. The shares are summed first, 1 + 1 + 0.5 = 2.5;
    // multiplying them would give 2 * 1.5 = 3.
    research(SkillEffectType::MineWorth, 0.5);
    EXPECT_NEAR(mine().gainPerSecond, 2.5 * before, 1e-9) << "studies add up";
    research(SkillEffectType::WorkerMoveSpeed, 1, 0, 0, int(AreaType::Elevator));
    EXPECT_NEAR(mine().elevator.moveSpeed, 2 * mine().elevator.curCfg->MoveSpeed, 1e-9);
    EXPECT_NEAR(mine().warehouse.moveSpeed, mine().warehouse.curCfg->MoveSpeed, 1e-9);
}

TEST_F(CalculationTest, StudiesOfManagersLetThemWorkLongerAndRestLess) {
    research(SkillEffectType::ManagerLast, 0.5);
    research(SkillEffectType::ManagerCD, 0.2);
    auto& skill = DataCache::GetTable<TableRandomSkill>()[0];
    // Taken after both studies, because each research() rebuilds. Working time grows by 1 + 0.5
    // and rest shrinks by 1 - 0.2, so 60 seconds of work become 90 and 100 of rest become 80.
    auto& info = *calc.Factor().normalManager.GetManagerCalcInfo(skill.skillId);
    EXPECT_EQ(info.skillTime, info.cfg->Duration * 1.5);
    EXPECT_EQ(info.cdTime, info.cfg->Cooldown * 0.8);
}

TEST_F(CalculationTest, StudiesOfFilmsAndJewelsPay) {
    addTier();
    const auto film = calc.BarrierAdReduce(Mine, 6);
    research(SkillEffectType::BarrierReduceByAD, 0.05 + double(0.05f * 7)); // as at level 8: a hair below 0.4
    // Multiplied before dividing, to keep the expected value exact. The tiny shortfall in the
    // study must not cost a unit: 1800 should become 2520, where simply cutting off 1800 *
    // 1.39999999 would give 2519.
    EXPECT_EQ(calc.BarrierAdReduce(Mine, 6), film * 7 / 5);
    research(SkillEffectType::ADTimeSingle, 0.1 + double(0.1f * 7));
    EXPECT_EQ(calc.AdWatchSingleTime(), 1.8 * CalcUtil::AdWatchBoostDuration);
    research(SkillEffectType::ADTimeMax, 0.1 + double(0.1f * 7));
    EXPECT_EQ(calc.AdWatchMaxTime(), 1.8 * CalcUtil::AdWatchBoostMaxDuration);

    // Five percent on small whole rewards is easily lost in rounding, so whole payments are
    // checked one by one but the percentage only on the sum of each mine.
    research(SkillEffectType::SManagerHireIncome, 0.05);
    std::map<int, std::pair<double, double>> mines; // emeralds in the table, and paid in all
    for (auto& task : DataCache::GetTable<TableBlockReward>()) {
        const double pay = Mainland().PayOf(task)[0];
        EXPECT_EQ(pay, std::round(pay)) << "nobody gets half an emerald";
        mines[task.MineId].first += task.GreenGems, mines[task.MineId].second += pay;
    }
    for (auto& [mine, gems] : mines) {
        // Rounding each task alone would fail here: ten tasks of 5 are worth 5.25 each and would
        // pay 50 in all, while the sum has to come within 0.51 of 52.5. A mine with 10 in all,
        // worth 10.5, must pay 11, because it also has to exceed the table.
        EXPECT_GT(gems.second, gems.first) << mine;
        EXPECT_NEAR(gems.second, gems.first * 1.05, 0.51) << mine;
    }
}

TEST_F(CalculationTest, NoPriceEverTurnsNegative) {
    addTier();
    // A study of 1.5 takes off more than the whole price: 1 - 1.5 = -0.5. Each factor has to stop
    // at 0, or an upgrade would pay the player and a waiting time would run backwards.
    for (auto type : {SkillEffectType::WorkerUpgrade, SkillEffectType::MineTierUnlock, SkillEffectType::MineRevive,
                      SkillEffectType::BarrierUnlockCost, SkillEffectType::BarrierRemoveTime, SkillEffectType::ManagerHireCost,
                      SkillEffectType::ManagerCD, SkillEffectType::SManagerHire})
        research(type, 1.5);
    EXPECT_EQ(calc.UpgradeCost(Mine, AreaType::Miner, 1, 5), 0);
    EXPECT_EQ(calc.UnlockCost(Mine, 2), 0);
    EXPECT_EQ(calc.ReviveCost(Mine, 0), 0);
    EXPECT_EQ(calc.BarrierUnlockCost(Mine, 6), 0);
    EXPECT_EQ(calc.BarrierUnlockTime(Mine, 6), 0);
    EXPECT_EQ(calc.HireManagerCost(AreaType::Miner, 3), 0);
    EXPECT_EQ(calc.Factor().superManager.UpdateHireFactor(), 0);
}

TEST_F(CalculationTest, Prices) {
    EXPECT_EQ(Calculation::TimeWorth(3600, 1), 58);
    EXPECT_EQ(Calculation::TimeWorth(0, 1), 0);
    EXPECT_EQ(calc.UnlockCost(Mine, 1), 10);
    EXPECT_EQ(calc.UnlockCost(Mine, 2), 300);
    // Here 0 stands for a tier without a price, not for a free one, so callers can't tell the two
    // apart by the price alone.
    EXPECT_EQ(calc.UnlockCost(Mine, 31), 0);
    EXPECT_EQ(calc.ReviveCost(Mine, 5), 0);
    EXPECT_EQ(calc.UnlockBySuperCashCost(Mine, 2), 10000); // nothing earned yet
    addTier();
    // Written straight into the calculator, so that tier 5 costs 1000 seconds of income. With a
    // hundred times the income it is 10 seconds, and the price in super cash falls from 57 to 10.
    mine().gainPerSecond = calc.UnlockCost(Mine, 5) / 1000;
    EXPECT_EQ(calc.UnlockBySuperCashCost(Mine, 5), 57);
    mine().gainPerSecond *= 100;
    EXPECT_EQ(calc.UnlockBySuperCashCost(Mine, 5), 10);
    EXPECT_EQ(calc.UpgradeCost(Mine + 999, AreaType::Miner, 1, 1), 0);
}

TEST_F(CalculationTest, CashPaysForWholeLevelsOnly) {
    addTier();
    mine().difficalty = 3.7; // prices with a long tail of digits
    double cost;
    int levels;
    for (int wanted = 1; wanted <= 100; wanted++) {
        const double price = calc.UpgradeCost(Mine, AreaType::Miner, 1, wanted);
        // Pays exactly the price of the wanted levels. If the search summed prices in another way
        // than UpgradeCost, a difference in the last digit could buy one level fewer.
        calc.TierCanUpgradeMax(Mine, AreaType::Miner, 1, price, levels, cost);
        EXPECT_EQ(levels, wanted);
        EXPECT_EQ(cost, price);
    }
    setLevel(AreaType::Miner, 1, 800);
    // At this level nothing is left to buy, however much cash there is. Both results must be
    // overwritten with 0, as they still hold those of the last round above.
    calc.TierCanUpgradeMax(Mine, AreaType::Miner, 1, 1e300, levels, cost);
    EXPECT_EQ(levels, 0);
    EXPECT_EQ(cost, 0);
}

TEST_F(CalculationTest, BoostsMultiplyAndEndInTime) {
    auto now = DateTime::now();
    auto boost = [&](int times, double last, bool forever, BoostEffectType works = BoostEffectType::Online) {
        auto info = std::make_shared<UsingBoostInfo>();
        info->effectType = works;
        info->boostTimes = times, info->startTime = now, info->timeLast = last, info->isPermanent = forever;
        return info;
    };
    EXPECT_EQ(calc.Current().runingFactor, 1);
    // Items add up, 2 + 3 = 5. The permanent one has a duration of 0, which must not count as an
    // end, so the end comes from the other, 100 seconds from now.
    calc.UpdateUsingItems({boost(2, 100, false), boost(3, 0, true)});
    EXPECT_EQ(calc.StrengthFactor(), 5);
    EXPECT_EQ(calc.StrengthIdleFactor(), 1);
    EXPECT_EQ(calc.Current().runingFactorEndTime, now.addSeconds(100));
    area->adBoostAble = true, area->adBoostStartTime = now, area->adBoostTimeLast = 50;
    // Makes the calculation notice the film's boost just set on the area. It doubles the items'
    // sum, 5 * 2 = 10, and the end moves to the earlier of 50 and 100 seconds, when the factor
    // first changes.
    calc.UpdateCurrentMine(-1);
    EXPECT_EQ(calc.Current().runingFactor, 10);
    EXPECT_EQ(calc.Current().runingFactorEndTime, now.addSeconds(50));
    // The new list replaces the old one, so the boosts of 2 and 3 are gone as well.
    calc.UpdateUsingItems({boost(4, 100, false, BoostEffectType::Offline)});
    EXPECT_EQ(calc.StrengthFactor(), 1) << "one for idle income works only while away";
    EXPECT_EQ(calc.StrengthIdleFactor(), 4);
}

TEST_F(CalculationTest, IdleCashIsBoostedUpToTheBoostsEnd) {
    addTier();
    auto start = DateTime::now();
    // Started 60 seconds ago and lasting 100, the boost has 40 seconds left at start.
    area->adBoostAble = true, area->adBoostStartTime = start.addSeconds(-60), area->adBoostTimeLast = 100;
    // With an income of 1 per second, cash equals seconds: 100 seconds away give 40 doubled and 60
    // plain, 140 in all. An absence of 30 lies wholly within the boost, and one that begins 100
    // seconds later wholly after it.
    mine().idlePerSecond = 1;
    EXPECT_NEAR(calc.CalcIdleCashStore(area, start, 100), 2 * 40 + 60, 1e-9);
    EXPECT_NEAR(calc.CalcIdleCashStore(area, start, 30), 60, 1e-9);
    EXPECT_NEAR(calc.CalcIdleCashStore(area, start.addSeconds(100), 30), 30, 1e-9);
    mine().gainPerSecond = 1;
    EXPECT_NEAR(calc.CalcInstantCash(100, Mine), 100 * std::sqrt(2), 1e-9) << "a payday gains less by boosts";
}

TEST_F(CalculationTest, SuperManagersHelpTheirGroupAndTheirMine) {
    addTier();
    auto skill = [](int id, SkillEffectType type) {
        TableSkill row;
        row.SkillId = id, row.EffectType = int(type), row.workType = 1, row.Duration = 30, row.Cooldown = 60;
        return row;
    };
    // These tables replace the game's own, so the numbers below depend on nothing but the rows
    // given here.
    DataCache::SetTable<TableSkill>({skill(1, SkillEffectType::WorkerCapacity), skill(2, SkillEffectType::WorkerWorkSpeed),
                                     skill(3, SkillEffectType::MineWorth)});
    TableSuperBoss row;
    row.Id = 501, row.AreaType = 1, row.MaxLevel = 30, row.MaxStar = 2, row.ActiveSkill = 1, row.DefaultValue = 1;
    row.PassiveSkill_1 = 2, row.UnlockLimit_1 = 1, row.PassiveSkill_2 = 3, row.UnlockLimit_2 = 2;
    DataCache::SetTable<TableSuperBoss>({row});
    // Each row gives the gain per level above its Level, up to the Level of the next. The passive
    // skills open with the stars set as UnlockLimit: the first at one star, the second at two.
    DataCache::SetTable<TableSuperBossUpgrade>(
        {{.Id = 501, .Star = 0, .BassSkillAdd = 0.125f},
         {.Id = 501, .Star = 1, .Level = 10, .BassSkillAdd = 0.25f, .Passive_1_Value = 1.5f},
         {.Id = 501, .Star = 2, .Level = 20, .BassSkillAdd = 0.5f, .Passive_1_Value = 1.5f, .Passive_2_Value = 2}});
    auto boss = std::make_shared<SuperBossInfo>();
    boss->id = 501, boss->level = 1, boss->isSuperBoss = true;
    map.superBossList.push_back(boss);
    calc.UpdateSuperBoss(*boss);
    EXPECT_EQ(calc.GetSuperManagerInfo(501)->skillValue, 1);
    // At no stars the first passive skill is still closed, so its factor stays neutral.
    EXPECT_EQ(calc.GetSuperManagerInfo(501)->workerFactor.workSpeedFactor, 1);

    // Taken before he has a post, as the base for both comparisons.
    double work = mine().tiers[0].workSpeed, elevator = mine().elevator.capacity;
    boss->areaId = Mine, boss->tierId = 1;
    calc.ChangeTierManager(Mine, AreaType::Miner, 1, 501);
    boss->star = 2, boss->level = 25;
    calc.UpdateSuperBoss(*boss);
    // Levels 2 to 10 add 9 * 0.125, levels 11 to 20 add 10 * 0.25 and levels 21 to 25 add 5 * 0.5,
    // which makes 7.125 with the starting 1.
    EXPECT_NEAR(calc.GetSuperManagerInfo(501)->skillValue, 1 + 9 * 0.125 + 10 * 0.25 + 5 * 0.5, 1e-9);
    EXPECT_NEAR(mine().tiers[0].workSpeed, work * 2 * 1.5, 1e-9); // mine worth x own passive
    EXPECT_NEAR(mine().elevator.capacity, elevator * 2, 1e-9);
    calc.ChangeTierManager(Mine, AreaType::Miner, 1, 0);
    EXPECT_NEAR(mine().elevator.capacity, elevator, 1e-9);
}

// All three stations get a manager, since idle income, by which outfits are compared here, would
// otherwise be 0.
struct OutfitTest : CalculationTest {
    CompSkin& skins = comp<CompSkin>();

    OutfitTest() {
        addTier();
        for (auto type : {AreaType::Miner, AreaType::Elevator, AreaType::Warehouse}) assign(type, 1, 0);
    }
    static AreaType stationOf(const SkinInfo& outfit) { return AreaType(DataCache::Find<TableSkin>(outfit.id)->SkinType); }
    double income() { return calc.Current().idlePerSecond; }
    // Stores the choice before telling the calculation, and returns the idle income that results.
    double wear(const SkinInfo& outfit) {
        skins.useSkinDic[stationOf(outfit)] = outfit.id;
        calc.ChangeSkin(stationOf(outfit), outfit);
        return income();
    }
    // Wears the three that are kept, so that no station still wears one that was dropped. This
    // needs one outfit for each station among the first three.
    void emptyWardrobe() {
        skins.skinList.resize(3);
        for (auto& outfit : skins.skinList) wear(*outfit);
    }
    // Draws with repetition, so an outfit may get several cards at once.
    void collectCards() {
        auto& all = DataCache::GetTable<TableSkin>();
        for (int card = Util::RandomInt(1, 40); card > 0; card--)
            skins.AddSkin(all[size_t(Util::RandomInt(0, int(all.size())))].Id, 1);
    }
    // Tries every set of three by wearing it, and leaves the last one tried on, not the best.
    double bestIncome() {
        double most = 0;
        for (auto& miner : skins.skinList)
            for (auto& carrier : skins.skinList)
                for (auto& hauler : skins.skinList) {
                    if (stationOf(*miner) != AreaType::Miner || stationOf(*carrier) != AreaType::Elevator) continue;
                    if (stationOf(*hauler) != AreaType::Warehouse) continue;
                    wear(*miner), wear(*carrier);
                    most = std::max(most, wear(*hauler));
                }
        return most;
    }
};

TEST_F(OutfitTest, WhoeverFollowsTheGreatestGainSoonWearsTheBestSet) {
    for (int mine = 0; mine < 200; mine++) {
        if (mine % 15 == 0) emptyWardrobe();
        collectCards();
        for (auto type : {AreaType::Miner, AreaType::Elevator, AreaType::Warehouse}) setLevel(type, 1, Util::RandomInt(1, 400));
        for (int changes = 0;; changes++) {
            // One change for each station has to be enough: after three, the fourth look must find
            // no gain of half a percent or more.
            ASSERT_LE(changes, 3);
            auto& next = **std::ranges::max_element(skins.skinList, {}, [&](auto& outfit) { return calc.GainBy(*outfit); });
            // The gain is a share of the present income: 0.25 promises 1.25 times as much, and
            // wearing the outfit must deliver just that.
            const double gain = calc.GainBy(next), before = income();
            if (gain < 0.005) break;
            EXPECT_NEAR(wear(next) / before, 1 + gain, 1e-9) << next.id;
        }
        // Read before bestIncome(), which changes the outfits.
        const double reached = income();
        EXPECT_GT(reached, 0.99 * bestIncome());
    }
}

// An outfit is worn in all mines, and many favour one planet.
TEST_F(OutfitTest, NoGainInAnOldMineIsShownThatHarmsTheNewestPlanet) {
    constexpr int Planet = 1002, Home = 4011;
    auto home = CompMap::CreateArea(Home, 0);
    home->tier = 1;
    home->tierInfos.push_back(CompMap::CreateTier(AreaType::Miner, 1));
    // The id only marks the stations as managed; no manager is added to the area's groups. The
    // assertion below makes sure that this mine really earns.
    for (auto& station : home->tierInfos) station->bossId = 1, station->level = 100;
    map.mapList.push_back(std::make_shared<MapInfo>(MapInfo{Planet}));
    map.mapList.back()->areaList.push_back(home);
    calc.AddMine(Planet, home);
    auto atHome = [&] { return calc.GetMineCalculator(Home)->idlePerSecond; };
    ASSERT_GT(atHome(), 0);

    int changes = 0;
    for (int wardrobe = 0; wardrobe < 100; wardrobe++) {
        emptyWardrobe(), collectCards();
        // Both mines get levels of their own, so different stages may hold them back and an outfit
        // that helps one need not help the other.
        for (auto& station : home->tierInfos) {
            station->level = Util::RandomInt(1, 400);
            calc.ChangeTierInfo(Home, station);
            setLevel(station->areaType, 1, Util::RandomInt(1, 400));
        }
        for (auto& outfit : skins.skinList) {
            if (calc.GainBy(*outfit) < 0.005) continue;
            const double before = atHome();
            wear(*outfit);
            // Allows a loss of half a percent: of 1000 at least 995 must remain.
            EXPECT_GE(atHome(), 0.995 * before) << outfit->id;
            changes++;
        }
    }
    // Without this the test would also pass if no outfit ever promised a gain.
    EXPECT_GT(changes, 10);
}

TEST_F(OutfitTest, WhoAsksWhatWouldBeChangesNothing) {
    SuperBossInfo boss{{.id = 5011, .level = 30}, 3};
    calc.UpdateSuperBoss(boss);
    skins.AddSkin(113, 20);
    const auto post = CompMap::GetAreaTierInfo(area, AreaType::Miner, 1);
    // Noted after the preparations, which may count as changes themselves.
    const int changes = calc.Changes(), manager = post->bossId;
    const double before = income(), worth = mine().incomeFactor;
    EXPECT_GT(calc.GainBy(*skins.GetSkin(113)), 1);
    EXPECT_GT(calc.IdleIncomeWith(boss.id, *area, *post), 1.5 * before) << "he helps the whole mine";
    // Id 0 leaves the post empty, and the only tier without a manager brings nothing while away.
    EXPECT_EQ(calc.IdleIncomeWith(0, *area, *post), 0);
    EXPECT_EQ(calc.Changes(), changes) << "whoever shows incomes would look again";
    EXPECT_EQ(post->bossId, manager);

    // Derives the figures from the stored state again; a trial manager or outfit left behind there
    // would show as a different income.
    calc.OnTimeChange(); // all is computed anew
    EXPECT_EQ(income(), before);
    EXPECT_EQ(mine().incomeFactor, worth);
}

} // namespace
