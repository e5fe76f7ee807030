#pragma once
#include "core/tables/DataCache.h"

// Achievements, and the events that the analytics hear of.

struct TableGameAchievement {
    int Id = 0;
    int AchieveType = 0; // GameAchieveType
    int Value = 0;
    std::string Desc;
    std::string GPEventId;
    std::string IOSEventId;
    FIELDS(TableGameAchievement, Id, AchieveType, Value, Desc, GPEventId, IOSEventId)
};

struct TableEvent {
    int Id = 0;
    std::string Name;
    std::string Desc;
    int Time = 0;
    int Repeat = 0;
    std::vector<int> EventData; // kind, value; a third number makes the value a minimum
    FIELDS(TableEvent, Id, Name, Desc, Time, Repeat, EventData)
};
