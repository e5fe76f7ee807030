#pragma once
#include "core/tables/DataCache.h"

// Chance meetings.

struct TableRandomEvent {
    int EventID = 0;
    int Type = 0; // RandomEventType
    std::string Desc;
    int Weight = 0;
    int Parameter = 0;        // area upgraded
    int MaxNum = 0;           // per kind, below 0: without limit
    bool IsShowRobot = false; // the visitor is seen, where its type has one
    int LevelNum = 0;         // levels granted
    bool IsShowLight = false;
    int FirstSpine = 0; // above 0: shown
    int LeftSpine = 0;
    int RightSpine = 0;
    LocalText FirstDesc;
    LocalText Result1;
    LocalText Result2;
    FIELDS(TableRandomEvent, EventID, Type, Desc, Weight, Parameter, MaxNum, IsShowRobot, LevelNum, IsShowLight, FirstSpine,
           LeftSpine, RightSpine, FirstDesc, Result1, Result2)
};

struct TableInvest {
    int EventID = 0;
    int Cost = 0;
    int Reward = 0;
    int Min = 0; // offered from this much super cash
    int Max = 0; // and below this, less than 0: no bound
    FIELDS(TableInvest, EventID, Cost, Reward, Min, Max)
};

struct TableNormalEvent {
    int EventID = 0;
    LocalText Desc;
    int Item = 0; // 0 or less: the result is cash
    int ItemNum = 0;
    int Num = 0; // seconds of idle income, won or lost
    int Weight = 0;
    int EmojiSpine = 0;
    FIELDS(TableNormalEvent, EventID, Desc, Item, ItemNum, Num, Weight, EmojiSpine)
};

struct TableMysteryShopper {
    int EventID = 0;
    int ItemID = 0;
    int Num = 0;
    int Cost = 0;
    int FormerCost = 0;
    int Weight = 0;
    int OpenLayer = 0; // tier needed
    FIELDS(TableMysteryShopper, EventID, ItemID, Num, Cost, FormerCost, Weight, OpenLayer)
};

struct TableEventTime {
    int Id = 0; // events so far
    int Min = 0;
    int Max = 0;
    FIELDS(TableEventTime, Id, Min, Max)
};

struct TableDailyEvent {
    int Day = 0;
    int Count = 0;
    std::string Event1;
    std::string Event2;
    std::string Event3;
    FIELDS(TableDailyEvent, Day, Count, Event1, Event2, Event3)
};
