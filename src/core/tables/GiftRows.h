#pragma once
#include "core/tables/DataCache.h"

// The sign-in, daily gems and gift codes.

struct TableDailyReward {
    int Day = 0;
    int ItemID = 0;
    double Number = 0;
    bool IsBigReward = false;
    bool IsShowCount = false;
    FIELDS(TableDailyReward, Day, ItemID, Number, IsBigReward, IsShowCount)
};

struct TableDailySuperCash {
    int Count = 0;         // collections today, from 1
    int CostSuperCash = 0; // what is granted
    int isHasAD = 0;
    int CD = 0; // seconds from this one to the next
    int ItemId = 0;
    FIELDS(TableDailySuperCash, Count, CostSuperCash, isHasAD, CD, ItemId)
};

struct TableExchangeCode {
    int Id = 0;
    std::string Code;
    int Enable = 0;
    std::string Reward; // entries separated by commas
    FIELDS(TableExchangeCode, Id, Code, Enable, Reward)
};
