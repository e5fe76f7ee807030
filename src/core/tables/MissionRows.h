#pragma once
#include "core/tables/DataCache.h"

// The day's missions.

struct TableMission {
    int MissionId = 0;
    int Type = 0; // MissionType
    int Rank = 0;
    int Weigh = 0;
    LocalText Name; // {0} = target
    std::string Desc;
    int StuffId = 0;
    int StuffNum = 0;
    int Item1Id = 0;
    int Item1Num = 0;
    int Item2Id = 0;
    int Item2Num = 0;
    int RequestType = 0; // 0 always, 1 after a guide, 2 while a feature is open
    int GuideType = 0;   // that guide or feature
    int Parameter = 0;
    int Num = 0;   // target
    int Extra = 0; // 0: counts only while it is the current mission
    std::string Desc2;
    FIELDS(TableMission, MissionId, Type, Rank, Weigh, Name, Desc, StuffId, StuffNum, Item1Id, Item1Num, Item2Id, Item2Num,
           RequestType, GuideType, Parameter, Num, Extra, Desc2)
};

struct TableDailyMission {
    int Day = 0;
    int Mission1Id = 0;
    int Mission2Id = 0;
    int Mission3Id = 0;
    int Mission4Id = 0;
    FIELDS(TableDailyMission, Day, Mission1Id, Mission2Id, Mission3Id, Mission4Id)
};
