/*
 * Checks the level curves that TierLevelConfig works out from the tables: the values at chosen
 * levels, the levels where they end, the big upgrades and the report on an incomplete table. The
 * tests have no session and work on the tables in DataCache, which some of them replace. A changed
 * table has to be set before the configuration is asked for, as its values follow from the rows.
 */
#include "core/Reset.h"
#include "core/tables/LevelRows.h"
#include "rules/TierLevelConfig.h"
#include <gtest/gtest.h>

namespace {

// One level of one area with the values expected for it. Costs, work and capacity are compared
// exactly, so they stand here as rounded as the curves deliver them.
struct Golden {
    AreaType area;
    int level;
    double cost;
    int workers;
    double move, work, cap;
};

// The pace of the first mine rests on these rows: whoever changes the curves should know it.
TEST(Levels, FollowTheCurves) {
    const Golden rows[] = {
        {AreaType::Miner, 1, 8, 1, 2, 10, 10},
        {AreaType::Miner, 2, 9, 1, 2.01, 11, 11},
        {AreaType::Miner, 5, 14, 1, 2.04, 14, 14},
        {AreaType::Miner, 10, 30, 2, 2.09, 47, 47},
        {AreaType::Miner, 25, 281, 2, 2.24, 393, 393},
        {AreaType::Miner, 50, 4790, 3, 2.49, 3380, 3380},
        {AreaType::Miner, 100, 1380000, 4, 2.99, 124000, 124000},
        {AreaType::Elevator, 1, 12, 1, 2, 40, 20},
        {AreaType::Elevator, 10, 36, 1, 2.09, 188, 94},
        {AreaType::Elevator, 50, 4780, 1, 2.49, 34100, 17000},
        {AreaType::Warehouse, 1, 16, 1, 10, 40, 20},
        {AreaType::Warehouse, 25, 300, 2, 10.48, 1570, 787},
    };
    for (auto& want : rows) {
        auto row = TierLevelConfig::ConfigAtLevel(want.level, want.area, MapType::Normal, 1);
        ASSERT_TRUE(row);
        SCOPED_TRACE("area " + std::to_string(int(want.area)) + " level " + std::to_string(want.level));
        EXPECT_EQ(row->Cost, want.cost);
        EXPECT_EQ(row->WorkerNumber, want.workers);
        // Speeds grow by small decimal steps, 0.01 a level for miners: 2 + 24 * 0.01 = 2.24 at
        // level 25. Such steps aren't exact in binary, hence the comparison with a little slack.
        EXPECT_DOUBLE_EQ(row->MoveSpeed, want.move);
        EXPECT_EQ(row->WorkSpeed, want.work);
        EXPECT_EQ(row->Capacity, want.cap);
    }
}

TEST(Levels, EndWhereTheTableEnds) {
    for (auto map : {MapType::Normal, MapType::Activity, MapType::Mainland}) {
        EXPECT_TRUE(TierLevelConfig::ConfigAtLevel(800, AreaType::Miner, map, 30));
        EXPECT_TRUE(TierLevelConfig::ConfigAtLevel(2400, AreaType::Warehouse, map, 1));
    }
    // Past the last level, in a tier that the elevator doesn't have, below level 1 or without an
    // area the result is null, which callers must check.
    EXPECT_FALSE(TierLevelConfig::ConfigAtLevel(801, AreaType::Miner, MapType::Normal, 1));
    EXPECT_FALSE(TierLevelConfig::ConfigAtLevel(1, AreaType::Elevator, MapType::Normal, 2));
    EXPECT_FALSE(TierLevelConfig::ConfigAtLevel(0, AreaType::Miner, MapType::Normal, 1));
    EXPECT_FALSE(TierLevelConfig::ConfigAtLevel(1, AreaType::None, MapType::None, 1));
}

TEST(Levels, BigUpgradesAreCounted) {
    DataCache::SetTable<TableBigUpgrade>({{1, 10, 5, 0}, {1, 25, 0, 0}, {1, 50, 0, 0}});
    auto index = [](int level) { return TierLevelConfig::GetBigUpgradeIndex(MapType::Normal, AreaType::Miner, level); };
    EXPECT_EQ(index(5), 0);
    // A level counts as soon as it is reached, so 10 already gives 1. The index ends at 2, the
    // position of the last of the three rows counted from 0, and level 60 gives no more than 30
    // does.
    EXPECT_EQ(index(10), 1);
    EXPECT_EQ(index(30), 2);
    EXPECT_EQ(index(60), 2);
    EXPECT_EQ(TierLevelConfig::BigUpgradeCount(MapType::Normal, AreaType::Miner, 1, 60), 2);
    EXPECT_EQ(TierLevelConfig::GetBigLevel(MapType::Normal, AreaType::Miner, 30, true), 25);
    EXPECT_EQ(TierLevelConfig::GetBigLevel(MapType::Mainland, AreaType::Miner, 30, false), 0);
}

TEST(Levels, CursorsTakeOneStepPerLevel) {
    auto cost = DataCache::GetTable<TableCalcCost>();
    // Removes the cost rows of the miners in the normal map, so that the two rows added next are
    // the only ones to shape this curve.
    std::erase_if(cost, [](auto& row) { return row.MapType == 1 && row.Area == 1; });
    cost.insert(cost.end(), {{1, 1, 1, 2, 2}, {1, 1, 1, 2, 3}}); // both due at level 2
    DataCache::SetTable(cost);
    auto at = [](int level) { return TierLevelConfig::ConfigAtLevel(level, AreaType::Miner, MapType::Normal, 1)->Cost; };
    EXPECT_EQ(at(1), 8);
    // Each level takes one row at most: level 2 costs 8 * 2 = 16, and the second row waits for
    // level 3, with 16 * 3 = 48.
    EXPECT_EQ(at(2), 16);
    EXPECT_EQ(at(3), 48);
}

// Takes one area out of one table and returns the name that the setup reports. The tables are
// reset only after the result is kept, so the next call starts with full ones and the name can't
// come from an earlier gap.
template <class Row> std::string without(int area) {
    auto rows = DataCache::GetTable<Row>();
    std::erase_if(rows, [&](auto& row) { return row.Area == area; });
    DataCache::SetTable(rows);
    auto incomplete = TierLevelConfig::SetUpConfig();
    resetAll();
    return incomplete;
}

TEST(Levels, AnIncompleteTableIsNamed) {
    EXPECT_EQ(TierLevelConfig::SetUpConfig(), "");
    for (int area : {1, 2, 3}) {
        EXPECT_EQ(without<TableCalcFirstValue>(area), "TableCalcFirstValue");
        EXPECT_EQ(without<TableCalcCost>(area), "TableCalcCost");
        EXPECT_EQ(without<TableCalcAbility>(area), "TableCalcAbility");
        EXPECT_EQ(without<TableCalcMoveSpeed>(area), "TableCalcMoveSpeed");
    }
}

} // namespace
