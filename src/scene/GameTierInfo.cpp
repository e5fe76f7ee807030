/*
 * Fills a station's figures, and gives out no more ore than is stored.
 */
#include "scene/GameTierInfo.h"
#include <algorithm>

void GameTierInfo::SetProperty(const GameSceneEntityParam& param) {
    opened = true;
    area = param.area;
    tierId = param.tierId;
    level = param.level;
    cashNum = param.cashNum;
    SetWorkerProperty(param.workerProp);
}

void GameTierInfo::AddCash(double num) {
    // The negation turns NaN away too.
    if (!(num > 0)) return;
    cashNum += num;
}

double GameTierInfo::SubCash(double num) {
    // Asking 30 of 20 gives 20.
    double taken = std::min(std::max(num, 0.0), cashNum);
    if (!(taken > 0)) return 0;
    cashNum -= taken;
    return taken;
}
