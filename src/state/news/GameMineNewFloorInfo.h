#pragma once
#include "state/news/GameSceneParam.h"
#include <cmath>

// The next tier to open, as the panel below the shaft shows it.
struct GameMineNewFloorInfo {
    int tierId = 0;
    double unlockCost = 0;
    bool isBarrier = false;
    BarrierState state{};
    int64_t totalTime = 0;                 // seconds the barrier's wait lasts
    DateTime unlockTime = DateTime::max(); // when it ends, while it runs
    DateTime nextAdTime;
    double skipFactor = 1;

    void Reset() { *this = {}; }
    void SetData(const GameSceneNewFloorParam& param);
    bool IsTierIdAble() const; // false once the shaft is full
    bool Visable() const;
    bool CheckBarrierStarted() const { return isBarrier && state == BarrierState::Started; }
    // In seconds, of which whoever skips them pays also the one that has begun; not above 0 when over.
    double GetBarrierLeftTime() const { return std::ceil(unlockTime - DateTime::now()); }
    int GetSkipBarrierCost(int64_t leftTime) const; // super cash
};
