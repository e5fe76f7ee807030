#pragma once
#include "core/tables/DataCache.h"

// Planets, their mines, and what a mine gives besides its income.

struct TableMap {
    int MapId = 0;
    int Index = 0;
    int PreMapId = 0; // must be unlocked first
    int MapType = 0;
    std::string MapName; // key
    int UnlockCashType = 0;
    double UnlockCostValue = 0; // 0 or less: open from the start
    int ResearchPoint = 0;      // cash type of its research page
    int ResetResearch = 0;
    std::string Resource;
    int MusicId = 0;
    FIELDS(TableMap, MapId, Index, PreMapId, MapType, MapName, UnlockCashType, UnlockCostValue, ResearchPoint, ResetResearch,
           Resource, MusicId)
};

struct TableMine {
    int MineId = 0;
    int MapId = 0;
    int PreId = 0; // mine to unlock before, -1 none
    int NextId = 0;
    int BlockId = 0;
    int DifficultyType = 0;
    double Difficulty = 0;     // multiplies unlock, tier and barrier prices
    double TimeDifficulty = 0; // multiplies barrier times
    double UnlockCostValue = 0;
    int UnlockCostType = 0;
    int CashType = 0; // what it produces
    std::string Icon;
    std::string EnterIcon;
    LocalText Name;
    std::string StoneRes;
    std::string Resource; // its scenery, where it isn't that of its planet or block
    FIELDS(TableMine, MineId, MapId, PreId, NextId, BlockId, DifficultyType, Difficulty, TimeDifficulty, UnlockCostValue,
           UnlockCostType, CashType, Icon, EnterIcon, Name, StoneRes, Resource)
};

struct TableMineEffect {
    int MineId = 0;
    std::string Resource;
    std::string Animation;
    std::vector<int> Position; // x, y
    FIELDS(TableMineEffect, MineId, Resource, Animation, Position)
};

struct TableRevive {
    int Level = 0;
    int AreaId = 0;       // mine
    double CostValue = 0; // price to reach this level
    double Factor = 0;    // income factor at this level; beyond a float in late mines
    int RewardSuperCash = 0;
    FIELDS(TableRevive, Level, AreaId, CostValue, Factor, RewardSuperCash)
};

struct TableLevelUpRewardCash {
    int ReviveLevel = 0;
    int MinerReward = 0;
    int ElevatorReward = 0;
    int WarehouseReward = 0;
    FIELDS(TableLevelUpRewardCash, ReviveLevel, MinerReward, ElevatorReward, WarehouseReward)
};

struct TableGoldDrop {
    int Id = 0;      // chests taken + 1
    int RateMin = 0; // seconds of income
    int RateMax = 0;
    int Time1Min = 0; // seconds to the next chest after a video
    int Time1Max = 0;
    int Time2Min = 0; // and otherwise
    int Time2Max = 0;
    FIELDS(TableGoldDrop, Id, RateMin, RateMax, Time1Min, Time1Max, Time2Min, Time2Max)
};

struct TableBadgeNormal {
    int TaskId = 0;
    int MineId = 0;
    std::string Name1;
    int MinTier = 0;
    int BadgeLevel = 0;
    std::string Icon;
    std::string IconBlack;
    FIELDS(TableBadgeNormal, TaskId, MineId, Name1, MinTier, BadgeLevel, Icon, IconBlack)
};
