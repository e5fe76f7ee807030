#include "state/save/StorageDataCheck.h"
#include "core/constants/GameCfg.h"
#include "core/tables/Tables.h"
#include "rules/CalcUtil.h"
#include "rules/MapLogic.h"
#include "state/FireBaseSDK.h"
#include "state/goods/CompBag.h"
#include "state/mines/CompMap.h"
#include <algorithm>

template <class T> static void dropNulls(std::vector<Ref<T>>& list) { std::erase(list, nullptr); }

// Every mine has an elevator, a warehouse, its tiers without a gap, and a group of managers for each.
static void mendArea(const Ref<AreaInfo>& owner) {
    auto& area = *owner;
    dropNulls(area.tierInfos);
    if (area.tierInfos.empty()) return; // CheckMapData's business
    std::erase_if(area.tierInfos, [&](auto& info) {
        bool known = info->areaType == AreaType::Miner || info->areaType == AreaType::Elevator ||
                     info->areaType == AreaType::Warehouse;
        return !known || info->tier < 1 || info->tier > CalcUtil::MaxTierCount(info->areaType);
    });
    auto ensure = [&](AreaType type, int tier) {
        if (!CompMap::GetAreaTierInfo(owner, type, tier)) area.tierInfos.push_back(CompMap::CreateTier(type, tier));
    };
    area.tier = 0;
    for (auto& info : area.tierInfos) {
        info->level = std::clamp(info->level, 1, 100000); // so that their sum stays a number
        if (info->areaType == AreaType::Miner) area.tier = std::max(area.tier, info->tier);
    }
    for (auto type : {AreaType::Elevator, AreaType::Warehouse}) ensure(type, 1);
    for (int tier = 1; tier < area.tier; tier++) ensure(AreaType::Miner, tier);
    area.reviveLevel = std::clamp(area.reviveLevel, 0, GameCfg::ReviveMaxLevel);
    for (auto type : {AreaType::Miner, AreaType::Elevator, AreaType::Warehouse}) dropNulls(area.bossDic[type].bossList);
}

void StorageDataCheck::MendRecords(CompMap& map) {
    dropNulls(map.mapList);
    dropNulls(map.blockList);
    dropNulls(map.superBossList);
    for (auto& info : map.mapList) dropNulls(info->areaList);
    for (auto& block : map.blockList) dropNulls(block->areaList);
    for (auto& area : map.AllAreas()) mendArea(area);
    for (auto& boss : map.superBossList) {
        auto row = DataCache::Find<TableSuperBoss>(boss->id);
        if (!row) continue; // CheckMapData's business
        boss->level = std::clamp(boss->level, 1, std::max(row->MaxLevel, 1));
        boss->star = std::clamp(boss->star, 0, std::max(row->MaxStar, 0));
        boss->isSuperBoss = true;
    }
    map.curGoldCount = std::clamp(map.curGoldCount, -1, int(DataCache::GetTable<TableGoldDrop>().size()));
}

void StorageDataCheck::ParseOldUsingItemData(UsingBoostInfo& info) {
    if (info.parseToNew == 1) return;
    info.parseToNew = 1;
    info.timeLast = 0;
    info.startTime = DateTime::now();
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
    if (!area.adBoostAble) return;
    area.adBoostStartTime = DateTime::now();
    area.adBoostTimeLast = area.adBoostEndTime - area.adBoostStartTime;
    area.adBoostEndTime = DateTime::min();
}

static MapType mapTypeOf(int mineId) { return MapLogic::GetMapType(mineId); }

bool StorageDataCheck::NeedResetToFirstMineId(const CompMap& map) {
    switch (mapTypeOf(map.curAreaId)) {
    case MapType::None: return true;
    case MapType::Mainland: return !map.curBlockArea;
    case MapType::Activity: return !map.curActivityArea;
    default: return false;
    }
}

static bool fault(const std::string& reason) {
    FireBaseSDK::LogDataReset(NetErrorCode::MapDataReset, reason);
    return false;
}

static bool checkArea(const Ref<AreaInfo>& area) {
    if (area->tierInfos.empty()) return fault("tierInfosnull_Id_" + std::to_string(area->mineId));
    if (area->mineId < 1) return fault("mineId_" + std::to_string(area->mineId));
    StorageDataCheck::CheckAreaLevelError(area);
    if (area->barrierInfo && !MapLogic::GetBarrierCfg(area->barrierInfo->id))
        return fault("TableBarrier_" + std::to_string(area->barrierInfo->id));
    if (auto miners = area->bossDic.find(AreaType::Miner))
        for (auto& boss : miners->bossList)
            if (boss->roleId < 1 || boss->skillId < 1)
                return fault("roleId_" + std::to_string(boss->roleId) + "_skill_" + std::to_string(boss->skillId));
    return true;
}

bool StorageDataCheck::CheckMapData(CompMap& map) {
    for (auto& info : map.mapList)
        for (auto& area : info->areaList)
            if (!checkArea(area)) return false;
    for (auto& block : map.blockList)
        if (block->difficultyDic.size() < 3) return fault("blockListDiffError");
    for (auto& boss : map.superBossList) {
        auto row = DataCache::Find<TableSuperBoss>(boss->id);
        if (!row || row->IsShow < 1) return fault("TableSuperBoss_" + std::to_string(boss->id));
        if (!map.curActivityArea && mapTypeOf(boss->areaId) == MapType::Activity) { // that event is over
            boss->areaId = 0;
            boss->skillState = SkillState::InCooling;
            boss->skillChangeTime = DateTime::now();
        }
    }
    return true;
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
    if (!mine) return true;
    if (area->blockId == 0) area->blockId = mine->BlockId;
    return mapTypeOf(area->mineId) != MapType::Mainland;
}

bool StorageDataCheck::ActivityAreaError(const Ref<AreaInfo>& area) {
    if (!area) return false;
    CheckAreaLevelError(area);
    return mapTypeOf(area->mineId) != MapType::Activity;
}
