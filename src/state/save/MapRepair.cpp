#include "core/constants/GameCfg.h"
#include "core/constants/Requests.h"
#include "core/tables/BarrierRows.h"
#include "core/tables/ManagerRows.h"
#include "core/tables/MapRows.h"
#include "rules/CalcUtil.h"
#include "rules/MapLogic.h"
#include "state/FireBaseSDK.h"
#include "state/mines/CompMap.h"
#include "state/mines/MineManagers.h"
#include "state/save/StorageDataCheck.h"
#include <algorithm>
#include <utility>

// Map progress that was damaged, or that the tables no longer know.

static MapType mapTypeOf(int mineId) { return MapLogic::GetMapType(mineId); }

// Each place of a mine has one record, without a gap. One that lost its own place takes the one left free.
static void mendTiers(const Ref<AreaInfo>& owner) {
    auto& area = *owner;
    auto has = [&](AreaType type, int tier) { return CompMap::GetAreaTierInfo(owner, type, tier) != nullptr; };
    auto isKnown = [](AreaType type) { return type >= AreaType::Miner && type <= AreaType::Warehouse; };
    std::vector<Ref<AreaTierInfo>> strays;
    int top = 0;
    for (auto& info : std::exchange(area.tierInfos, {})) {
        bool fits = isKnown(info->areaType) && info->tier >= 1 && info->tier <= CalcUtil::MaxTierCount(info->areaType) &&
                    !has(info->areaType, info->tier);
        (fits ? area.tierInfos : strays).push_back(info);
        if (fits && info->areaType == AreaType::Miner) top = std::max(top, info->tier);
    }
    auto fill = [&](AreaType type, int tier) {
        if (has(type, tier)) return;
        auto stray = std::ranges::find_if(strays, [&](auto& info) { return info->areaType == type || !isKnown(info->areaType); });
        auto info = CompMap::CreateTier(type, tier);
        if (stray != strays.end()) {
            info = *stray;
            info->areaType = type;
            info->tier = tier;
            strays.erase(stray);
        }
        area.tierInfos.push_back(info);
    };
    top = std::max(top, std::min(area.tier, GameCfg::TierMaxLevel)); // the last records may be lost
    for (auto type : {AreaType::Elevator, AreaType::Warehouse}) fill(type, 1);
    for (int tier = 1; tier <= top; tier++) fill(AreaType::Miner, tier);
    while (!strays.empty() && strays.back()->areaType == AreaType::Miner && top < GameCfg::TierMaxLevel)
        fill(AreaType::Miner, ++top);
    area.tier = top;
    for (auto& info : area.tierInfos) info->level = std::clamp(info->level, 1, 100000); // so that their sum stays a number
}

static void mendArea(const Ref<AreaInfo>& area) {
    mendTiers(area);
    area->reviveLevel = std::clamp(area->reviveLevel, 0, GameCfg::ReviveMaxLevel);
    for (auto type : {AreaType::Miner, AreaType::Elevator, AreaType::Warehouse}) area->bossDic[type]; // each is there
}

namespace {

// Goes through the map progress; what the tables don't know is put right, or only that record goes.
class Check {
public:
    explicit Check(CompMap& map) : map(map) {}
    std::string reason; // the first fault

    void Run() {
        BringBackKnownMines();
        for (auto& info : map.mapList) Mines(*info);
        EnsureFirstMine();
        for (auto& area : map.AllAreas()) {
            if (area->tierInfos.empty()) Fault("tierInfosnull_Id_", area->mineId);
            mendArea(area);
            StorageDataCheck::CheckAreaLevelError(area);
            Barrier(*area);
            Managers(*area);
        }
        for (auto& block : map.blockList) Block(*block);
        SuperManagers();
        map.curGoldCount = std::clamp(map.curGoldCount, -1, int(DataCache::GetTable<TableGoldDrop>().size()));
    }

private:
    void Fault(const std::string& name, int value) {
        if (reason.empty()) reason = name + std::to_string(value);
    }

    // A mine whose id was lost is the one that must have been open, else the next. One that the tables don't know keeps
    // its progress until they do.
    void Mines(MapInfo& info) {
        if (!MapLogic::GetMapConfig(info.mapId) && !info.areaList.empty())
            if (auto mine = MapLogic::GetMineConfig(info.areaList[0]->mineId)) info.mapId = mine->MapId;
        int last = 0;
        for (auto& area : info.areaList)
            if (fits(*area, info)) last = std::max(last, area->mineId);
        std::erase_if(info.areaList, [&](auto& area) {
            if (fits(*area, info)) return false;
            Fault("mineId_", area->mineId);
            auto missing = DataCache::GetTableData<TableMine>([&](auto& row) {
                return row.MapId == info.mapId && !map.CheckAreaOpen(row.MineId) &&
                       (last == 0 || row.MineId < last || area->mineId <= 0);
            });
            if (missing) return area->mineId = missing->MineId, false;
            MineManagers(map).OnMineRemoved(area->mineId);
            map.unknownAreas.push_back(area);
            return true;
        });
    }
    static bool fits(const AreaInfo& area, const MapInfo& info) {
        auto mine = MapLogic::GetMineConfig(area.mineId);
        return mine && mine->MapId == info.mapId;
    }

    void BringBackKnownMines() {
        for (auto& area : std::exchange(map.unknownAreas, {})) {
            auto mine = MapLogic::GetMineConfig(area->mineId);
            auto type = mapTypeOf(area->mineId);
            auto place = mine ? map.GetAreaInfo(area->mineId) : nullptr; // opened anew meanwhile
            if (type == MapType::Mainland) place = map.curBlockArea;     // of which there is one at a time
            if (place && CompMap::GetTierTotalLevel(area) > CompMap::GetTierTotalLevel(place)) *place = *area;
            else if (!mine) map.unknownAreas.push_back(area);
            else if (type == MapType::Mainland && !place) map.curBlockArea = area;
            else if (type == MapType::Normal && !place) {
                if (!map.GetMapInfo(mine->MapId)) map.mapList.push_back(std::make_shared<MapInfo>(MapInfo{mine->MapId, {}}));
                map.GetMapInfo(mine->MapId)->areaList.push_back(area);
            }
        }
    }

    void EnsureFirstMine() {
        auto mine = MapLogic::GetMineConfig(GameCfg::FirstMineId);
        if (!mine || map.CheckAreaOpen(mine->MineId)) return;
        Fault("mineId_", mine->MineId);
        if (!map.GetMapInfo(mine->MapId))
            map.mapList.insert(map.mapList.begin(), std::make_shared<MapInfo>(MapInfo{mine->MapId, {}}));
        auto& list = map.GetMapInfo(mine->MapId)->areaList;
        list.insert(list.begin(), CompMap::CreateArea(mine->MineId, 0));
    }

    void Barrier(AreaInfo& area) {
        if (!area.barrierInfo || MapLogic::GetBarrierCfg(area.barrierInfo->id)) return;
        Fault("TableBarrier_", area.barrierInfo->id);
        auto next = MapLogic::GetBarrierCfg(int(mapTypeOf(area.mineId)), area.mineId, area.reviveLevel, area.tier + 1);
        if (next) area.barrierInfo->id = next->Id;
        else area.barrierInfo = nullptr;
    }

    void Managers(AreaInfo& area) {
        std::erase_if(area.bossDic[AreaType::Miner].bossList, [&](auto& boss) {
            if (boss->roleId >= 1 && boss->skillId >= 1) return false;
            Fault("roleId_" + std::to_string(boss->roleId) + "_skill_", boss->skillId);
            Dismiss(area, boss->id);
            return true;
        });
    }
    static void Dismiss(AreaInfo& area, int bossId) {
        for (auto& info : area.tierInfos)
            if (info->bossId == bossId) info->bossId = 0;
    }

    void Block(BlockInfo& block) {
        if (block.difficultyDic.size() >= 3) return;
        Fault("blockListDiffError_", block.blockId);
        for (auto& area : block.areaList) // whose mines are open is open itself
            if (auto mine = MapLogic::GetMineConfig(area->mineId))
                block.difficultyDic[DifficultyType(mine->DifficultyType)] = true;
        for (auto type : {DifficultyType::Easy, DifficultyType::Normal, DifficultyType::Hard})
            block.difficultyDic[type]; // the others are closed
    }

    void SuperManagers() {
        std::erase_if(map.superBossList, [&](auto& boss) {
            auto row = DataCache::Find<TableSuperBoss>(boss->id);
            if (!row || row->IsShow < 1) {
                Fault("TableSuperBoss_", boss->id);
                for (auto& area : map.AllAreas()) Dismiss(*area, boss->id);
                return true;
            }
            boss->level = std::clamp(boss->level, 1, std::max(row->MaxLevel, 1));
            boss->star = std::clamp(boss->star, 0, std::max(row->MaxStar, 0));
            boss->isSuperBoss = true;
            if (!map.curActivityArea && mapTypeOf(boss->areaId) == MapType::Activity) { // that event is over
                boss->areaId = 0;
                boss->skillState = SkillState::InCooling;
                boss->skillChangeTime = DateTime::now();
            }
            return false;
        });
    }

    CompMap& map;
};

} // namespace

std::string StorageDataCheck::CheckMapData(CompMap& map) {
    Check check(map);
    check.Run();
    if (!check.reason.empty()) FireBaseSDK::LogDataReset(NetErrorCode::MapDataReset, check.reason);
    return check.reason;
}
