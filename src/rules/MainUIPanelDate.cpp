/*
 * Gathers the hub's figures from the saved maps, the mine tables and the calculation into plain
 * copies. The list of planets is built first, one entry per saved normal map with its mines
 * inside; the two lookups then search that list and don't touch the save. Their pointers lead into
 * the caller's list, which must outlive them unchanged.
 */
#include "rules/MainUIPanelDate.h"
#include "core/constants/Cash.h"
#include "core/tables/MapRows.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "rules/MineAdsLogic.h"
#include "state/mines/CompMap.h"
#include "state/save/LocalData.h"

std::vector<MainUILandInfo> MainUIPanelDate::CreateAllLand() {
    std::vector<MainUILandInfo> lands;
    for (auto& map : LocalData::GetComp<CompMap>().mapList) {
        auto row = MapLogic::GetMapConfig(map->mapId);
        if (!row || MapType(row->MapType) != MapType::Normal) continue;
        MainUILandInfo land;
        land.mapId = map->mapId;
        // Must come before the push: the currency is Gold plus the number of planets already
        // listed. The first gets Gold, the third Gold + 2, and skipped maps use up no number.
        land.cashType = CashType(int(CashType::Gold) + int(lands.size()));
        for (auto& area : map->areaList) {
            land.AllMine.push_back(CreateMineInfo(area->mineId));
            land.totalGold += area->storeCash;
        }
        lands.push_back(std::move(land));
    }
    return lands;
}

MainUIMineInfo MainUIPanelDate::CreateMineInfo(int mineId) {
    MainUIMineInfo info;
    info.areaId = mineId;
    if (auto mine = MapLogic::GetMineConfig(mineId)) info.mineIcon = mine->Icon;
    auto& map = LocalData::GetComp<CompMap>();
    auto area = map.GetAreaInfo(mineId);
    // A mine that isn't in the save keeps its id and icon; the other figures stay 0.
    if (!area) return info;
    info.isCurMIne = mineId == map.curAreaId;
    info.idleSpeed = Calculation::I().GetMineIdleCashPerSecond(area);
    info.starLevel = area->reviveLevel;
    info.mineGold = area->storeCash;
    info.costValue = Calculation::I().ReviveCost(mineId, area->reviveLevel);
    if (area->adBoostAble) info.upgradeTime = MineAdsLogic::CalcAdBoostLeftTime(*area);
    if (auto revive = MapLogic::GetReviveCfg(mineId, area->reviveLevel)) info.rewardSuperCash = revive->RewardSuperCash;
    return info;
}

const MainUIMineInfo* MainUIPanelDate::GetMineDateById(const std::vector<MainUILandInfo>& lands, int id) {
    for (auto& land : lands)
        for (auto& mine : land.AllMine)
            if (mine.areaId == id) return &mine;
    return nullptr;
}

const MainUIMineInfo* MainUIPanelDate::GetMineDateByIndex(const std::vector<MainUILandInfo>& lands, int index) {
    for (auto& land : lands) {
        int count = int(land.AllMine.size());
        // The index runs on across planets: with 3 and 2 mines, index 4 becomes 1 at the second
        // planet, its first mine. Below 1 or past the last mine, nothing matches.
        if (index >= 1 && index <= count) return &land.AllMine[size_t(index - 1)];
        index -= count;
    }
    return nullptr;
}
