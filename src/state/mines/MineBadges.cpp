/*
 * Works out which badges a mine has earned from its tier and levels, and keeps their task ids,
 * each once, in the mine's badgeNormalList. AwardBadge also announces a new badge and counts it
 * for the mission, while RefreshBadges fills in absent ones silently. The table rows supply the
 * rest: a badge's mine, level and the tier it needs.
 */
#include "state/mines/MineBadges.h"
#include "core/constants/Goods.h"
#include "core/tables/MapRows.h"
#include "rules/CalcUtil.h"
#include "rules/MapLogic.h"
#include "state/events/CompMission.h"
#include "state/events/MissionProgress.h"
#include "state/mines/CompMap.h"
#include "state/save/LocalData.h"
#include <algorithm>

void MineBadges::AwardBadge(AreaInfo& area, const TableBadgeNormal* badge) {
    if (!badge || std::ranges::count(area.badgeNormalList, badge->TaskId)) return;
    area.badgeNormalList.push_back(badge->TaskId);
    LocalData::GetUser().Extra->PushMessage(PropertyType::GetBadgeNormal, badge->TaskId);
    LocalData::GetComp<CompMission>().UpdateTask(MissionType::GetBadge, -1, 1);
}

const TableBadgeNormal* MineBadges::BadgeOf(int mineId, int level) {
    return DataCache::GetTableData<TableBadgeNormal>([&](auto& row) { return row.MineId == mineId && row.BadgeLevel == level; });
}

int MineBadges::BadgeLevel(const AreaInfo& area) {
    int level = 0;
    // The list holds task ids, not levels, so each is looked up; ids without a row or of another
    // mine are passed over.
    for (int id : area.badgeNormalList)
        if (auto* row = DataCache::Find<TableBadgeNormal>(id); row && row->MineId == area.mineId)
            level = std::max(level, row->BadgeLevel);
    return level;
}

const TableBadgeNormal* MineBadges::PerfectBadge(const AreaInfo& area) const {
    return area.tier >= CalcUtil::MaxCorridorCount && map.CheckIsMaxLevel(area.mineId) ? BadgeOf(area.mineId, Perfect) : nullptr;
}

void MineBadges::RefreshBadges() {
    auto add = [](AreaInfo& area, const TableBadgeNormal* badge) {
        if (badge && !std::ranges::count(area.badgeNormalList, badge->TaskId)) area.badgeNormalList.push_back(badge->TaskId);
    };
    for (auto& planet : map.mapList) {
        for (auto& area : planet->areaList) {
            // Whole division: tier 17 gives levels 1 to 3, and a tier below 5 gives none.
            for (int level = 1; level <= area->tier / 5; level++) add(*area, BadgeOf(area->mineId, level));
            add(*area, PerfectBadge(*area));
        }
    }
}

bool MineBadges::IsNextWithin(double seconds) const {
    auto isNear = [&](const TableBadgeNormal& row) {
        // The perfect badge hangs on levels bought, not on depth, so digging time can't foretell
        // it and its row is left out.
        auto area = row.BadgeLevel < Perfect ? map.GetAreaInfo(row.MineId) : nullptr;
        return area && row.MinTier > area->tier && !std::ranges::count(area->badgeNormalList, row.TaskId) &&
               row.MinTier <= map.TierWithin(*area, seconds);
    };
    return std::ranges::any_of(DataCache::GetTable<TableBadgeNormal>(), isNear);
}
