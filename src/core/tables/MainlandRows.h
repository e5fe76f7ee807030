/*
 * Plain rows without logic, for lands priced in stars and for mine tasks, whose gem amounts stand
 * beside their tier and level numbers.
 */
#pragma once
#include "core/tables/DataCache.h"

// The mainland's lands and the tasks of their mines.

struct TableBlock {
    int BlockId = 0;
    std::string Name; // key
    int CostStar = 0;
    int Open = 0;
    std::string Resource;
    std::string BgPath;
    FIELDS(TableBlock, BlockId, Name, CostStar, Open, Resource, BgPath)
};

struct TableBlockReward {
    int Id = 0;
    int MineId = 0;
    int TaskId = 0;
    // As doubles, the gem amounts can exceed the range of an int.
    double GreenGems = 0;
    double BlueGems = 0;
    double RedGems = 0;
    int MinTier = 0;
    int MinTierLevel = 0;
    int TotalLevelRequired = 0;
    FIELDS(TableBlockReward, Id, MineId, TaskId, GreenGems, BlueGems, RedGems, MinTier, MinTierLevel, TotalLevelRequired)
};
