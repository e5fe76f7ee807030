#pragma once
#include "core/constants/Enums.h"
#include <algorithm>

// The constants of the economy.
struct CalcUtil {
    static constexpr int MaxCorridorCount = 30; // miner tiers in a mine
    static constexpr int MaxCorridorLevel = 800;
    static constexpr int MaxElevatorLevel = 2400;
    static constexpr int MaxGroundLevel = 2400;
    static constexpr double CorridorStartLength = 2; // way of a miner at level 1 ...
    static constexpr double CorridorMaxLength = 8;   // ... and what the levels add to it
    static constexpr double GroundLength = 10;
    static constexpr int MaxNormalManagerId = 500; // above: super managers
    static constexpr int MaxManagerPassiveSkillCount = 3;
    static constexpr double IdleFactor = 0.1;             // share of the managed income earned while away
    static constexpr double IdleRewardAdsFactor = 2;      // idle cash collected with a video
    static constexpr double AdWatchIncreaseFactor = 2;    // income while a video's boost runs
    static constexpr double AdWatchBoostDuration = 14400; // seconds one video adds
    static constexpr double AdWatchBoostMaxDuration = 43200;
    static constexpr int MaxUnlockSuperCash = 10000; // price of a tier when no income tells its worth
    static constexpr int MaxSkillLevel = 10;         // of a research
    static constexpr int UnlockSkillPointCost = 10;
    static constexpr float SSIncomeInterval = 5; // seconds between payments of an income skill

    static int MaxLevel(AreaType type) { return type == AreaType::Miner ? MaxCorridorLevel : MaxElevatorLevel; }
    static int MaxTierCount(AreaType type) { return type == AreaType::Miner ? MaxCorridorCount : 1; }
    // Research points for that level, by the kind of cost (1 or 2).
    static int GetSkillPointCost(int type, int level) {
        constexpr int points[] = {1, 2, 3, 5, 7, 10, 10, 10, 10, 10};
        return type < 1 || type > 2 || level < 1 || level > MaxSkillLevel ? 0 : points[level - 1] * type;
    }
    static bool IsNormalCash(int type) { return type >= 10001 && type <= 30000; } // what mines pay in

    // What a sum of price cuts leaves of a price; never a negative one.
    static double Discount(double sum) { return std::clamp(1 - sum, 0.0, 1.0); }
};
