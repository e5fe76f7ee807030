/*
 * Takes over the data of the next tier to open and works out when its barrier ends, whether it
 * shows and what skipping costs.
 */
#include "state/news/GameMineNewFloorInfo.h"
#include "core/constants/Features.h"
#include "rules/Calculation.h"
#include "state/Upward.h"

void GameMineNewFloorInfo::SetData(const GameSceneNewFloorParam& param) {
    tierId = param.tierId;
    unlockCost = param.unlockCost;
    isBarrier = param.isBarrier;
    state = param.state;
    totalTime = param.totalTime;
    nextAdTime = param.nextAdTime;
    skipFactor = param.skipFactor;
    // Needs isBarrier and state set above. With 3600 seconds in total and 600 taken off, it ends
    // 3000 seconds after the start.
    unlockTime = CheckBarrierStarted() ? param.startTime.addSeconds(double(param.totalTime - param.reduceTime)) : DateTime::max();
}

bool GameMineNewFloorInfo::IsTierIdAble() const { return tierId > 0 && tierId <= CalcUtil::MaxCorridorCount; }

// The second tier appears when the tutorial has come to it.
bool GameMineNewFloorInfo::Visable() const {
    return IsTierIdAble() && (tierId != 2 || Upward::I().GetGuideState(GameGuideType::AppearNewFloor));
}

int GameMineNewFloorInfo::GetSkipBarrierCost(int64_t leftTime) const {
    return Calculation::TimeWorth(double(leftTime), skipFactor);
}
