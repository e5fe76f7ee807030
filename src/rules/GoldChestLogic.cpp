/*
 * Sizes the chest in two independent parts: a random number of seconds, and the highest idle cash
 * per second among the present planet's mines.
 */
#include "rules/GoldChestLogic.h"
#include "core/Util.h"
#include "core/tables/MapRows.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "state/mines/CompMap.h"
#include "state/save/LocalData.h"
#include <algorithm>

int GoldChestLogic::DrawSeconds(int taken) {
    // Rows count from 1: with 2 taken, row 3 gives the range. Without such a row the answer is 0.
    auto row = DataCache::Find<TableGoldDrop>(std::max(taken, 0) + 1);
    return row ? Util::RandomInt(row->RateMin, row->RateMax, true) : 0;
}

double GoldChestLogic::CashPerSecond() {
    auto& calc = Calculation::I();
    auto& current = calc.Current();
    // This rate stands if the planet can't be found.
    double best = current.idlePerSecond;
    auto mine = current.areaInfo ? MapLogic::GetMineConfig(current.areaInfo->mineId) : nullptr;
    auto planet = mine ? LocalData::GetComp<CompMap>().GetMapInfo(mine->MapId) : nullptr;
    if (!planet) return best;
    for (auto& area : planet->areaList)
        if (auto* any = calc.GetMineCalculator(area->mineId)) best = std::max(best, any->idlePerSecond);
    return best;
}
