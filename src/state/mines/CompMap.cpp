/*
 * Loads the map progress from its saved text, repairs it, or starts afresh when it can't be read,
 * and answers the look-ups for maps, mines and stations. A mine id is resolved through the tables
 * to its map type, and this decides whether the mine is sought in mapList or in one of the two
 * slots for a running mine. The results are shared references, so what a caller changes in them
 * changes the progress itself. The indexes of the rules have to be built before the first look-up,
 * so both ways of loading begin with them.
 */
#include "state/mines/CompMap.h"
#include "core/NumberFormatter.h"
#include "core/constants/GameCfg.h"
#include "core/tables/MapRows.h"
#include "rules/ActivityLogic.h"
#include "rules/CalcUtil.h"
#include "rules/MapLogic.h"
#include "rules/SuperBossLogic.h"
#include "state/mines/ManagerSkills.h"
#include "state/mines/MapPart.h"
#include "state/mines/MineManagers.h"
#include "state/save/LocalData.h"
#include "state/save/StorageDataCheck.h"

// The save form of the map progress, its life cycle and the look-ups that everybody uses.

MapPart::MapPart() : map(LocalData::GetComp<CompMap>()) {}

// Runs twice when a save can't be read, once from Parse and again from SetDefaultData, so each
// Init has to bear being repeated.
static void buildIndexes() {
    MapLogic::Init();
    SuperBossLogic::Init();
    ActivityLogic::Init();
}

// Reads into a separate object, so that a failed read leaves nothing half filled. The repairs come
// after the move because they work on this object.
void CompMap::Parse(LocalUser& self, const std::string& data) {
    buildIndexes();
    CompMap saved;
    if (!ReadComp(data, saved)) return SetDefaultData(self);
    saved.HireBossId = saved.RerollCount = saved.PreSuperBossId = 0;
    *this = std::move(saved);
    // Either extreme counts as not set. With the current time instead, the next chest is due at
    // once.
    if (nextGoldChestTime <= DateTime::min() || nextGoldChestTime >= DateTime::max()) nextGoldChestTime = DateTime::now();

    if (LastIdleCashCalcTime.isMin()) LastIdleCashCalcTime = DateTime::now();               // it was lost: ages would be paid
    if (!self.CanHaveSeen(LastIdleCashCalcTime)) LastIdleCashCalcTime = self.Info.SeenTime; // or the calendar moved by them

    // A fault is reported along with the raw text, but loading goes on with the data.
    auto fault = StorageDataCheck::CheckMapData(*this);
    if (!fault.empty()) LocalData::OnDamage("CompMap", data, fault);
    if (StorageDataCheck::NeedResetToFirstMineId(*this)) curAreaId = GameCfg::FirstMineId;
    StorageDataCheck::ParseOldAdBoostTimeData(*this);
    // Empties the slot itself, as area is a reference to the member. The managers are told first,
    // while the mine id can still be read. Only a mine that no table knows is kept aside; its
    // finished tasks go in either case.
    auto drop = [&](Ref<AreaInfo>& area, std::vector<int>& tasks) {
        MineManagers(*this).OnMineRemoved(area->mineId);
        if (!MapLogic::GetMineConfig(area->mineId)) unknownAreas.push_back(area);
        area = nullptr;
        tasks.clear();
    };
    if (StorageDataCheck::BlockAreaError(curBlockArea)) drop(curBlockArea, finishedBlockTasks);
    if (StorageDataCheck::ActivityAreaError(curActivityArea)) drop(curActivityArea, finishedActivityTasks);
    // Comes after the drops, since the current mine may have been one of them.
    if (!GetAreaInfo()) curAreaId = GameCfg::FirstMineId;
}

// Resets everything but the number of super bosses hired. All times start from now, so no idle
// income is owed for the time before.
void CompMap::SetDefaultData(LocalUser&) {
    buildIndexes();
    int hired = hireSuperBossCount;
    *this = CompMap();
    hireSuperBossCount = hired;
    nextGoldChestTime = LastIdleCashCalcTime = lastUnlockTierTime = lastUpgradeTierTime = DateTime::now();
    if (auto map = MapLogic::GetDefaultMap()) _UnlockMap(*map, true);
}

// The answer of GoldChestDue is ignored here: the call matters because it clears yesterday's
// chests once the next one is due.
void CompMap::Update() {
    ManagerSkills(*this).EndSkills();
    GoldChestDue();
}

Ref<MapInfo> CompMap::GetMapInfo(int id) const {
    for (auto& map : mapList)
        if (map->mapId == id) return map;
    return nullptr;
}

// For the mainland and events mapId plays no part: only the mine in the slot can be found. Normal
// mines need their map to be opened first.
Ref<AreaInfo> CompMap::GetAreaInfo(MapType mapType, int mapId, int mineId) const {
    for (auto& [type, run] : {std::pair{MapType::Mainland, curBlockArea}, {MapType::Activity, curActivityArea}})
        if (mapType == type) return run && run->mineId == mineId ? run : nullptr; // another one may have come meanwhile
    if (mapType != MapType::Normal) return nullptr;
    if (auto map = GetMapInfo(mapId))
        for (auto& area : map->areaList)
            if (area->mineId == mineId) return area;
    return nullptr;
}

// Gives null for a mine without a table row, even if an area with that id is stored.
Ref<AreaInfo> CompMap::GetAreaInfo(int id) const {
    auto mine = MapLogic::GetMineConfig(id);
    auto map = mine ? MapLogic::GetMapConfig(mine->MapId) : nullptr;
    return map ? GetAreaInfo(MapType(map->MapType), map->MapId, id) : nullptr;
}

// Accepts a null area, so the result of GetAreaInfo can be passed in unchecked.
Ref<AreaTierInfo> CompMap::GetAreaTierInfo(const Ref<AreaInfo>& area, AreaType type, int tier) {
    if (area)
        for (auto& info : area->tierInfos)
            if (info->areaType == type && info->tier == tier) return info;
    return nullptr;
}
Ref<AreaTierInfo> CompMap::GetAreaTierInfo(AreaType type, int tier) const { return GetAreaTierInfo(GetAreaInfo(), type, tier); }
Ref<AreaTierInfo> CompMap::GetAreaTierInfo(int areaId, AreaType type, int tier) const {
    return GetAreaTierInfo(GetAreaInfo(areaId), type, tier);
}

// The sum starts at 1, so stations at levels 10, 5 and 5 give 21, and a null area gives 1.
int CompMap::GetTierTotalLevel(const Ref<AreaInfo>& info) {
    int total = 1;
    if (info)
        for (auto& tier : info->tierInfos) total += tier->level;
    return total;
}

// Looks only at stations that exist, so shafts not opened yet don't count against the mine;
// PerfectBadge checks the depth as well. The three look-ups keep a mine without a shaft, elevator
// or warehouse from passing.
bool CompMap::CheckIsMaxLevel(int areaId) const {
    auto area = GetAreaInfo(areaId);
    if (!area || !GetAreaTierInfo(area, AreaType::Miner, 1)) return false;
    for (auto& tier : area->tierInfos)
        if (tier->level < CalcUtil::MaxLevel(tier->areaType)) return false;
    return GetAreaTierInfo(area, AreaType::Elevator, 1) && GetAreaTierInfo(area, AreaType::Warehouse, 1);
}

// Measured against a mine with all shafts, so each one still closed counts as level 0. The
// fraction is cut off.
int CompMap::LevelPercent(const AreaInfo& area) {
    double levels = 0,
           all = CalcUtil::MaxCorridorCount * CalcUtil::MaxCorridorLevel + CalcUtil::MaxElevatorLevel + CalcUtil::MaxGroundLevel;
    for (auto& tier : area.tierInfos) levels += tier->level;
    return int(NumberFormatter::Percent(levels, all));
}

std::vector<Ref<AreaInfo>> CompMap::AllAreas() const {
    std::vector<Ref<AreaInfo>> all;
    for (auto& map : mapList) all.insert(all.end(), map->areaList.begin(), map->areaList.end());
    if (curBlockArea) all.push_back(curBlockArea);
    if (curActivityArea) all.push_back(curActivityArea);
    return all;
}

// The caller has to store the new area. It has no shaft yet, and an unknown mine leaves blockId at
// its default.
Ref<AreaInfo> CompMap::CreateArea(int id, int reviveLevel) {
    auto area = std::make_shared<AreaInfo>();
    area->mineId = id;
    area->reviveLevel = reviveLevel;
    if (auto mine = MapLogic::GetMineConfig(id)) area->blockId = mine->BlockId;
    area->adBoostParseToNew = 1;
    area->tierInfos = {CreateTier(AreaType::Elevator, 1), CreateTier(AreaType::Warehouse, 1)};
    // The bare index inserts an empty entry, so each kind of station has its key from the start.
    for (auto type : {AreaType::Miner, AreaType::Elevator, AreaType::Warehouse}) area->bossDic[type];
    LocalData::RecordLevel(2);
    return area;
}

Ref<AreaTierInfo> CompMap::CreateTier(AreaType areaType, int tier) {
    return std::make_shared<AreaTierInfo>(AreaTierInfo{areaType, tier, 0, 0, 1});
}
