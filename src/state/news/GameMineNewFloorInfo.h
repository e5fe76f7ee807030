#pragma once
#include "state/news/GameSceneParam.h"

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
    bool CheckCashEnough(double cash) const { return cash >= unlockCost; }
    bool CheckBarrierStarted() const { return isBarrier && state == BarrierState::Started; }
    double GetBarrierLeftTime() const { return unlockTime - DateTime::now(); } // negative when over
    int GetSkipBarrierCost(int64_t leftTime) const;                            // super cash
};
