/*
 * Computes a table of levels for each map type, area and tier, and answers questions about levels,
 * unlock costs and big upgrades from it. buildLevels collects the big upgrades, sorts the table
 * rows into curves and lets fillTier walk them level by level. The result is shared by all the
 * lookups below. If a curve lacks something, building stops there and the name of the table is
 * kept for SetUpConfig.
 */
#include "rules/TierLevelConfig.h"
#include "core/Log.h"
#include "core/NumberFormatter.h"
#include "core/tables/LevelRows.h"
#include "rules/CalcUtil.h"
#include <algorithm>
#include <array>
#include <cmath>

namespace {

// Maps, areas and tiers count from 1, while most arrays here start at 0, hence the many `- 1`.
constexpr int Maps = 3, Areas = 3, Tiers = CalcUtil::MaxCorridorCount; // Normal, Activity, Mainland

// From level `Interval` on `Value` is the ratio, the increment or the number of workers.
struct CalcParam {
    int Interval = 0;
    double Value = 0;
    bool BigDouble = false; // doubled at big upgrades
};
using Curve = std::vector<CalcParam>;
// Speed and WorkerNum are read from tier 1 only and hold for all tiers of the area. Slot 0 of
// byType stays empty, as the types start at 1.
struct AreaCurves {
    std::array<std::array<Curve, Tiers>, int(CalcValueType::Max)> byType; // [type][tier - 1]
    Curve& of(CalcValueType type, int tier) { return byType[size_t(type)][size_t(tier - 1)]; }
};

struct AreaLevels {
    std::vector<TableWorkerLevelUp> rows; // tier after tier
    std::vector<int> bigUpgrades;
};
struct MapLevels {
    // rows holds MaxLevel entries per tier without gaps; ConfigAtLevel computes positions from
    // that.
    std::array<AreaLevels, Areas> areas;
    // Indexed by the tier itself, so slot 0 is unused.
    std::array<double, Tiers + 1> unlockCost{};
};
struct AllLevels {
    std::array<MapLevels, Maps> maps;
    std::string incomplete; // a table that lacks something they need
};

bool valid(int map, int area, int tier = 1) {
    return map >= 1 && map <= Maps && area >= 1 && area <= Areas && tier >= 1 && tier <= Tiers;
}

// Walks a curve level by level, at most one step each.
struct Cursor {
    // Only a reference: the curve must outlive the cursor and must not be empty.
    const Curve& curve;
    size_t at = 0;
    // Call it with rising levels, as it never goes back. With intervals 0, 1 and 3, level 2 moves
    // to the second entry and level 3 to the third.
    const CalcParam& advance(int level) {
        if (at + 1 < curve.size() && level >= curve[at + 1].Interval) at++;
        return curve[at];
    }
};

using AllCurves = std::array<std::array<AreaCurves, Areas>, Maps>;

// The first value stands first in the curve of its tier, then the ratios follow.
void prepareCurves(AllCurves& all) {
    // Rows with a map, area, tier or type out of range are dropped without a message.
    auto add = [&](int map, int area, CalcValueType type, int tier, CalcParam param) {
        if (valid(map, area, tier) && type >= CalcValueType::Cost && type < CalcValueType::Max)
            all[size_t(map - 1)][size_t(area - 1)].of(type, tier).push_back(param);
    };
    // Has to run before the loops below, since fillTier takes entry 0 of a curve as the first
    // value.
    for (auto& row : DataCache::GetTable<TableCalcFirstValue>()) {
        auto type = CalcValueType(int(row.ValueType));
        add(1, row.Area, type, row.TierId, {0, row.Value});
        add(2, row.Area, type, row.TierId, {0, row.EventValue});
        add(3, row.Area, type, row.TierId, {0, row.SuperValue});
    }
    for (auto& row : DataCache::GetTable<TableCalcAbility>()) {
        bool doubles = row.DoubleState > 0;
        add(row.MapType, row.Area, CalcValueType::WorkSpeed, row.TierId, {row.Interval, row.WorkRatio, doubles});
        add(row.MapType, row.Area, CalcValueType::Capacity, row.TierId, {row.Interval, row.CapRatio, doubles});
    }
    for (auto& row : DataCache::GetTable<TableCalcCost>())
        add(row.MapType, row.Area, CalcValueType::Cost, row.TierId, {row.Interval, row.Ratio});
    for (auto& row : DataCache::GetTable<TableCalcMoveSpeed>())
        add(row.MapType, row.Area, CalcValueType::Speed, 1, {row.Interval, row.Value});
    for (auto& row : DataCache::GetTable<TableCalcWorkerNum>())
        add(row.MapType, row.Area, CalcValueType::WorkerNum, 1, {row.Interval, double(row.Value)});
}

// A tier without ratios of its own uses those of the nearest tier above it.
const Curve* FindParamListByTierId(AreaCurves& curves, CalcValueType type, int tier) {
    // A size of 1 is just the first value, without ratios. If tiers 6 and 7 have no ratios, tier 7
    // ends up with those of tier 5; the first value still comes from its own curve.
    for (; tier > 0; tier--)
        if (curves.of(type, tier).size() > 1) return &curves.of(type, tier);
    return nullptr;
}

double threeDigits(double value) { return std::floor(NumberFormatter::RoundDown(value, 3)); }

// Returns the table that lacks something the tier needs, or null.
const char* fillTier(AreaCurves& curves, int tier, int maxLevel, AreaLevels& out) {
    auto costs = FindParamListByTierId(curves, CalcValueType::Cost, tier);
    auto works = FindParamListByTierId(curves, CalcValueType::WorkSpeed, tier);
    auto caps = FindParamListByTierId(curves, CalcValueType::Capacity, tier);
    auto &speeds = curves.of(CalcValueType::Speed, 1), &workers = curves.of(CalcValueType::WorkerNum, 1);
    auto &firstCost = curves.of(CalcValueType::Cost, tier), &firstWork = curves.of(CalcValueType::WorkSpeed, tier),
         &firstCap = curves.of(CalcValueType::Capacity, tier);
    // First values are not borrowed from another tier, unlike ratios. They were stored with
    // interval 0, which is how they are told apart here.
    for (auto* curve : {&firstCost, &firstWork, &firstCap, &speeds, &workers})
        if (curve->empty() || (*curve)[0].Interval > 1) return "TableCalcFirstValue"; // a ratio stands in its place
    if (!costs) return "TableCalcCost";
    if (!works || !caps) return "TableCalcAbility";
    if (speeds.size() < 2) return "TableCalcMoveSpeed"; // each level would add the first value again

    // These run on unrounded from level to level; only the copies put into the rows are rounded,
    // so rounding errors do not build up.
    double cost = firstCost[0].Value, work = firstWork[0].Value, cap = firstCap[0].Value, move = speeds[0].Value;
    Cursor costAt{*costs}, workAt{*works}, capAt{*caps}, speedAt{speeds}, workersAt{workers};
    size_t nextBig = 0;
    auto& big = out.bigUpgrades;
    // nextBig only moves forward, which needs the big upgrades in ascending order.
    for (int level = 1; level <= maxLevel; level++) {
        while (nextBig < big.size() && big[nextBig] < level) nextBig++;
        bool isBig = nextBig < big.size() && big[nextBig] == level;
        if (level > 1) {
            // Level 1 keeps the first value. A first cost of 10 with ratio 1.1 from level 1 and
            // 1.2 from level 3 gives 10, 11 and 13.2.
            cost *= costAt.advance(level).Value;
            auto &w = workAt.advance(level), &c = capAt.advance(level);
            // The doubling goes into the running value and so lasts for all later levels: 100 at
            // ratio 1.05 becomes 210 at a big upgrade.
            work *= w.Value * (isBig && w.BigDouble ? 2 : 1);
            cap *= c.Value * (isBig && c.BigDouble ? 2 : 1);
            move += speedAt.advance(level).Value;
        }
        // The number of workers is taken as it stands, not accumulated, and its cursor already
        // moves at level 1. Speed is kept to hundredths: 1.236 becomes 1.24.
        out.rows.push_back({tier, level, threeDigits(cost), int(workersAt.advance(level).Value), std::nearbyint(move * 100) / 100,
                            threeDigits(work), threeDigits(cap), isBig});
    }
    return nullptr;
}

AllLevels buildLevels() {
    AllLevels levels;
    auto levelsOf = [&](int map, int area) -> AreaLevels& { return levels.maps[size_t(map - 1)].areas[size_t(area - 1)]; };
    if (DataCache::GetTable<TableCalcFirstValue>().empty()) return levels; // the loader has told it
    for (auto& row : DataCache::GetTable<TableUnlockCost>())
        if (valid(row.MapType, 1, row.Tier)) levels.maps[size_t(row.MapType - 1)].unlockCost[size_t(row.Tier)] = row.Value;
    // Comes before the curves are walked, because fillTier reads these lists. They keep the order
    // of the table, which must be ascending for the binary searches below.
    for (auto& row : DataCache::GetTable<TableBigUpgrade>()) {
        if (!valid(1, row.Area)) continue;
        if (row.Level > 0) levelsOf(1, row.Area).bigUpgrades.push_back(row.Level);
        if (row.EventLv > 0) levelsOf(2, row.Area).bigUpgrades.push_back(row.EventLv);
        if (row.SuperLv > 0) levelsOf(3, row.Area).bigUpgrades.push_back(row.SuperLv);
    }

    AllCurves curves;
    prepareCurves(curves);
    for (int map = 1; map <= Maps; map++) {
        for (int area = 1; area <= Areas; area++) {
            auto& out = levelsOf(map, area);
            int tiers = CalcUtil::MaxTierCount(AreaType(area)), maxLevel = CalcUtil::MaxLevel(AreaType(area));
            out.rows.reserve(size_t(tiers * maxLevel));
            for (int tier = 1; tier <= tiers; tier++) {
                // fillTier checks everything before it adds a row, so a tier is either complete or
                // absent.
                auto table = fillTier(curves[size_t(map - 1)][size_t(area - 1)], tier, maxLevel, out);
                if (!table) continue;
                QLog::LogError(std::string(table) + " lacks a value for map type " + std::to_string(map) + ", area " +
                               std::to_string(area) + ", tier " + std::to_string(tier));
                levels.incomplete = table;
                // Tiers built so far stay; everything after them has no rows.
                return levels;
            }
        }
    }
    return levels;
}

const FromTables<AllLevels> levels(buildLevels);
const AreaLevels& levelsOf(int map, int area) { return levels->maps[size_t(map - 1)].areas[size_t(area - 1)]; }

} // namespace

std::string TierLevelConfig::SetUpConfig() { return levels->incomplete; }

const TableWorkerLevelUp* TierLevelConfig::ConfigAtLevel(int level, AreaType areaType, MapType map, int tierId) {
    if (!valid(int(map), int(areaType), tierId) || tierId > CalcUtil::MaxTierCount(areaType)) return nullptr;
    int maxLevel = CalcUtil::MaxLevel(areaType);
    if (level < 1 || level > maxLevel) return nullptr;
    auto& rows = levelsOf(int(map), int(areaType)).rows;
    // With 100 levels per tier, tier 2 at level 5 is at 104. The size check below matters when
    // building stopped early.
    size_t at = size_t((tierId - 1) * maxLevel + level - 1);
    return at < rows.size() ? &rows[at] : nullptr;
}

double TierLevelConfig::UnlockCost(MapType map, int tier) {
    return valid(int(map), 1, tier) ? levels->maps[size_t(map) - 1].unlockCost[size_t(tier)] : 0;
}

const std::vector<int>& TierLevelConfig::GetBigUpgradeList(MapType mapType, AreaType areaType) {
    // Static, so that the returned reference stays valid.
    static const std::vector<int> none;
    return valid(int(mapType), int(areaType)) ? levelsOf(int(mapType), int(areaType)).bigUpgrades : none;
}

int TierLevelConfig::GetBigUpgradeIndex(MapType mapType, AreaType areaType, int level) {
    auto& list = GetBigUpgradeList(mapType, areaType);
    // The first entry above `level`: in 10, 25, 50, level 10 gives 1 and level 60 gives 3, which
    // the clamp turns into 2. An empty list gives 0.
    int at = int(std::upper_bound(list.begin(), list.end(), level) - list.begin());
    return std::clamp(at, 0, std::max(int(list.size()) - 1, 0));
}

int TierLevelConfig::BigUpgradeCount(MapType mapType, AreaType areaType, int fromLv, int toLevel) {
    // In 10, 25, 50, going from 1 to 30 gives 2 - 0 = 2. The index stops at the last entry, so
    // reaching 50 adds nothing to the count.
    return GetBigUpgradeIndex(mapType, areaType, toLevel) - GetBigUpgradeIndex(mapType, areaType, std::max(fromLv, 1));
}

bool TierLevelConfig::ReachesMilestone(MapType mapType, AreaType areaType, int fromLv, int toLevel) {
    auto& list = GetBigUpgradeList(mapType, areaType);
    // `fromLv` itself is left out and `toLevel` included. This searches the list directly, without
    // the clamp, so 49 to 50 counts when 50 is the last entry.
    auto next = std::upper_bound(list.begin(), list.end(), fromLv);
    return next != list.end() && *next <= toLevel;
}

int TierLevelConfig::GetBigLevel(MapType mapType, AreaType areaType, int level, bool isPre) {
    auto& list = GetBigUpgradeList(mapType, areaType);
    // In 10, 25, 50, level 30 gives 50, or 25 with isPre; level 5 with isPre has nothing before it
    // and gives 0.
    int at = GetBigUpgradeIndex(mapType, areaType, level) - (isPre ? 1 : 0);
    return at < 0 || list.empty() ? 0 : list[size_t(at)];
}
