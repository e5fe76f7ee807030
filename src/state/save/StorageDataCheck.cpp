/*
 * Brings boosts of loaded records from an end date to a start time plus a remaining length, and
 * tests the current mine against the config tables. Each conversion sets a mark on its record, so
 * a second load leaves it alone. The tests answer true when the mine has to go; the caller does
 * the removing. On the way they may lower a level or fill in a block id.
 */
#include "state/save/StorageDataCheck.h"
#include "core/tables/MapRows.h"
#include "rules/CalcUtil.h"
#include "rules/MapLogic.h"
#include "state/goods/CompBag.h"
#include "state/mines/CompMap.h"

static MapType mapTypeOf(int mineId) { return MapLogic::GetMapType(mineId); }

void StorageDataCheck::ParseOldUsingItemData(UsingBoostInfo& info) {
    if (info.parseToNew == 1) return;
    info.parseToNew = 1;
    // A positive length or the permanent flag shows that the record already has the present form,
    // so recomputing from invalidDate would overwrite good values.
    if (info.isPermanent || info.timeLast > 0) return; // it was new, and only the mark is lost
    info.startTime = DateTime::now();
    // DateTime::max() as the end date was the old way to say "never ends". It must be tested
    // before the subtraction, or the boost would get a huge finite length.
    info.isPermanent = info.invalidDate == DateTime::max();
    if (info.isPermanent) return;
    double left = info.invalidDate - info.startTime;
    if (left < 0) info.startTime = info.invalidDate; // over: it ends at the next check
    else info.timeLast = left;
}

void StorageDataCheck::ParseOldAdBoostTimeData(CompMap& map) {
    for (auto& area : map.AllAreas()) ParseAreaInfoOldAdBoost(*area);
}

void StorageDataCheck::ParseAreaInfoOldAdBoost(AreaInfo& area) {
    if (area.adBoostParseToNew == 1) return;
    area.adBoostParseToNew = 1;
    if (!area.adBoostAble || area.adBoostTimeLast > 0) return;
    area.adBoostStartTime = DateTime::now();
    // The length needs the old end time, so the end is cleared after this and not before.
    area.adBoostTimeLast = area.adBoostEndTime - area.adBoostStartTime;
    area.adBoostEndTime = DateTime::min();
}

bool StorageDataCheck::NeedResetToFirstMineId(const CompMap& map) {
    // The current id decides which running mine must exist: curBlockArea for the mainland,
    // curActivityArea for an event.
    switch (mapTypeOf(map.curAreaId)) {
    case MapType::None: return true;
    case MapType::Mainland: return !map.curBlockArea;
    case MapType::Activity: return !map.curActivityArea;
    default: return false;
    }
}

// One record per load.
bool StorageDataCheck::CheckAreaLevelError(const Ref<AreaInfo>& area) {
    if (area)
        for (auto& info : area->tierInfos)
            if (int max = CalcUtil::MaxLevel(info->areaType); info->level > max) return info->level = max, true;
    return false;
}

bool StorageDataCheck::BlockAreaError(const Ref<AreaInfo>& area) {
    if (!area) return false;
    auto mine = MapLogic::GetMineConfig(area->mineId);
    // An id the tables don't know condemns the mine, and this must be settled before `mine` is
    // read below.
    if (!mine) return true;
    if (area->blockId == 0) area->blockId = mine->BlockId;
    return mapTypeOf(area->mineId) != MapType::Mainland;
}

bool StorageDataCheck::ActivityAreaError(const Ref<AreaInfo>& area) {
    if (!area) return false;
    // The result is dropped on purpose of this test: a lowered level mends the mine and is no
    // reason to remove it.
    CheckAreaLevelError(area);
    return mapTypeOf(area->mineId) != MapType::Activity;
}
