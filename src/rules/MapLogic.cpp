/*
 * Answers questions about planets, mines, currencies, barriers and revives from the tables, mostly
 * as null or 0 when no row fits. Two indexes are derived from the tables and shared by the
 * lookups: the currency of each map and the list of normal planets. Costs are passed on to the
 * calculation, and the current currency depends on the mine in the save; the rest follows from the
 * arguments and the tables.
 */
#include "rules/MapLogic.h"
#include "core/constants/Cash.h"
#include "core/tables/BarrierRows.h"
#include "core/tables/ItemRows.h"
#include "core/tables/MapRows.h"
#include "rules/Calculation.h"
#include "state/mines/CompMap.h"
#include "state/save/LocalData.h"

// Map id -> currency of its first mine, in the order of the mines.
static const FromTables<OrderedMap<int, int>> mapCash([] {
    OrderedMap<int, int> index;
    // Only a map's first mine in the table sets its currency; later ones with another currency
    // don't change it.
    for (auto& mine : DataCache::GetTable<TableMine>())
        if (!index.contains(mine.MapId)) index[mine.MapId] = mine.CashType;
    return index;
});

static const FromTables<std::vector<const TableMap*>> planets([] {
    return DataCache::GetTableDataList<TableMap>([](auto& row) { return MapType(row.MapType) == MapType::Normal; });
});

void MapLogic::Init() { *mapCash, *planets; }

const std::vector<const TableMap*>& MapLogic::Planets() { return *planets; }

// The normal planet that costs nothing to unlock; null if the table has none.
const TableMap* MapLogic::GetDefaultMap() {
    return DataCache::GetTableData<TableMap>(
        [](auto& row) { return MapType(row.MapType) == MapType::Normal && row.UnlockCostValue <= 0; });
}
const TableMap* MapLogic::GetMapConfig(int mapId) { return DataCache::Find<TableMap>(mapId); }
const TableMap* MapLogic::GetMapCfgByType(MapType mapType) {
    return DataCache::GetTableData<TableMap>([&](auto& row) { return MapType(row.MapType) == mapType; });
}
const TableMap* MapLogic::GetMapCfgByIndex(int index) {
    return DataCache::GetTableData<TableMap>([&](auto& row) { return row.Index == index; });
}
const TableMap* MapLogic::GetMapCfgByResearchPoint(int researchPoint) {
    return DataCache::GetTableData<TableMap>([&](auto& row) { return row.ResearchPoint == researchPoint; });
}
const TableMine* MapLogic::GetMineConfig(int mineId) { return DataCache::Find<TableMine>(mineId); }
const TableMine* MapLogic::GetMineCfgByBlockId(int blockId) {
    return DataCache::GetTableData<TableMine>([&](auto& row) { return row.BlockId == blockId; });
}

// Goes from mine to map to type; a gap at either step gives None.
MapType MapLogic::GetMapType(int mineId) {
    auto mine = GetMineConfig(mineId);
    auto map = mine ? GetMapConfig(mine->MapId) : nullptr;
    return map ? MapType(map->MapType) : MapType::None;
}

int MapLogic::GetMainlandMapId() {
    auto map = GetMapCfgByType(MapType::Mainland);
    return map ? map->MapId : 0;
}

// If several maps share a currency, the one whose mine comes first in the mine table wins.
int MapLogic::GetMapIdByCashType(CashType type) {
    for (auto& [mapId, cash] : *mapCash)
        if (cash == int(type)) return mapId;
    return 0;
}
// A map without mines isn't in the index and gets the value 0.
CashType MapLogic::GetMapCashType(int mapId) { return CashType(mapCash->get(mapId, 0)); }
const TableCashType* MapLogic::GetMapCashCfg(int mapId) { return DataCache::Find<TableCashType>(int(GetMapCashType(mapId))); }
const TableCashType* MapLogic::GetMinerCashCfg(int mineId) {
    auto mine = GetMineConfig(mineId);
    return mine ? DataCache::Find<TableCashType>(mine->CashType) : nullptr;
}
// An unknown mine falls back on Gold, so this can't tell a missing row from a real Gold mine.
// GetMinerCashCfg gives null instead.
CashType MapLogic::GetAreaCashType(int areaId) {
    auto mine = GetMineConfig(areaId);
    return mine ? CashType(mine->CashType) : CashType::Gold;
}
CashType MapLogic::CurrentCashType() { return GetAreaCashType(LocalData::GetComp<CompMap>().curAreaId); }

const TableBarrier* MapLogic::GetBarrierCfg(int barrierId) { return DataCache::Find<TableBarrier>(barrierId); }
const TableBarrier* MapLogic::GetBarrierCfg(int mapType, int mineId, int mineLevel, int tier) {
    // A row made for this very mine, at this level and tier, goes before the general one for the
    // map type. All three must match, so the same mine at another level falls through to the
    // general search.
    auto own = DataCache::GetTableData<TableBarrier>([&](auto& row) {
        return row.IsExtra == 1 && row.FromTier == tier && row.BelongMineId == mineId && row.BelongMineLevel == mineLevel;
    });
    if (own) return own;
    return DataCache::GetTableData<TableBarrier>([&](auto& row) { return row.MapType == mapType && row.FromTier == tier; });
}
bool MapLogic::HasBarrier(const AreaInfo& areaInfo) {
    auto row = areaInfo.barrierInfo ? GetBarrierCfg(areaInfo.barrierInfo->id) : nullptr;
    // The barrier counts only if it guards the very next tier: at tier 2 its row must say 3. The
    // comparison relies on LockState listing the states before Cleared with lower values.
    return row && row->FromTier == areaInfo.tier + 1 && areaInfo.barrierInfo->lockState < LockState::Cleared;
}

int MapLogic::GetUpgradeRewardSuperCash(MapType mapType, AreaType areaType, int tier, int fromLv, int upValue, int reviveLevel) {
    // Only normal planets pay, and only for a real gain in level.
    if (mapType != MapType::Normal || upValue <= 0 || reviveLevel < 0) return 0;
    auto row = DataCache::Find<TableLevelUpRewardCash>(reviveLevel);
    if (!row) return 0;
    // The revive level picks the row, the kind of workers the column; other kinds earn nothing.
    int reward = areaType == AreaType::Miner       ? row->MinerReward
                 : areaType == AreaType::Elevator  ? row->ElevatorReward
                 : areaType == AreaType::Warehouse ? row->WarehouseReward
                                                   : 0;
    // Paid per big upgrade passed, not per level: a reward of 5 with two of them between the old
    // and the new level gives 10.
    return reward ? reward * TierLevelConfig::BigUpgradeCount(mapType, areaType, fromLv, fromLv + upValue) : 0;
}
double MapLogic::UnlockTierCost(int areaId, int tier) { return Calculation::I().UnlockCost(areaId, tier); }
// The level must match exactly, so null also comes for a level beyond those listed for the mine.
const TableRevive* MapLogic::GetReviveCfg(int mineId, int level) {
    return DataCache::GetTableData<TableRevive>([=](auto& row) { return row.AreaId == mineId && row.Level == level; });
}
double MapLogic::GetReviveCost(int mineId, int level) { return Calculation::I().ReviveCost(mineId, level); }
