#pragma once
#include "core/tables/DataCache.h"

// The barriers between tiers.

struct TableBarrier {
    int Id = 0;
    int MapType = 0;
    int FromTier = 0; // stands before this tier
    double CostCash = 0;
    double CostTime = 0;
    int ReducedPerVideo = 0;
    int MaxVideosPerHour = 0;
    float SkipCostFactor = 0;
    int IsExtra = 0; // 1: only in the mine and at the revive level below
    int BelongMineId = 0;
    int BelongMineLevel = 0;
    FIELDS(TableBarrier, Id, MapType, FromTier, CostCash, CostTime, ReducedPerVideo, MaxVideosPerHour, SkipCostFactor, IsExtra,
           BelongMineId, BelongMineLevel)
};

struct TableBarrierReward {
    int Barrier = 0;
    int ItemId = 0;
    FIELDS(TableBarrierReward, Barrier, ItemId)
};
