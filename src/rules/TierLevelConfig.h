#pragma once
#include "core/constants/Enums.h"
#include <string>
#include <vector>

enum class CalcValueType { Cost = 1, WorkSpeed = 2, Capacity = 3, Speed = 4, WorkerNum = 5, Max = 6 };

// One level of a worker group.
struct TableWorkerLevelUp {
    int Tier = 0;
    int Level = 0;
    double Cost = 0; // from the level before
    int WorkerNumber = 0;
    double MoveSpeed = 0;
    double WorkSpeed = 0;
    double Capacity = 0;
    bool BigUpgrade = false;
};

// All levels of tiers, elevator and warehouse, computed from the curves once the tables are loaded.
struct TierLevelConfig {
    // Computes them now instead of at the first question. Returns a table that lacks something they need: nobody may play then.
    static std::string SetUpConfig();
    // Null outside the levels and tiers that exist.
    static const TableWorkerLevelUp* ConfigAtLevel(int level, AreaType areaType, MapType map, int tierId);
    static double UnlockCost(MapType map, int tier); // fixed price of a tier, 0 when it has none

    static const std::vector<int>& GetBigUpgradeList(MapType mapType, AreaType areaType);
    // Position of the next big upgrade after `level`; the last one when there is none after it.
    static int GetBigUpgradeIndex(MapType mapType, AreaType areaType, int level);
    static int BigUpgradeCount(MapType mapType, AreaType areaType, int fromLv, int toLevel);
    static bool ReachesMilestone(MapType mapType, AreaType areaType, int fromLv, int toLevel); // the highest level, too
    static int GetBigLevel(MapType mapType, AreaType areaType, int level, bool isPre);
};
