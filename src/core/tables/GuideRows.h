#pragma once
#include "core/tables/DataCache.h"

// Guidance, and what opens when.

struct TableGameGuide {
    int Id = 0;
    std::string Desc;
    int GuideType = 0; // GameGuideType
    int TierLevel = 0; // of the first tier
    FIELDS(TableGameGuide, Id, Desc, GuideType, TierLevel)
};

struct TableSystemGuide {
    int GuideId = 0;
    std::string Desc;
    bool Save = false;
    int NextId = 0;
    int GuideType = 0; // FuncGuideType
    int Condition = 0; // 1: starts when mine Value reaches Tier
    int Value = 0;
    int Tier = 0;
    int Extra = 0;
    int EndTier = 0; // counts as done from there
    FIELDS(TableSystemGuide, GuideId, Desc, Save, NextId, GuideType, Condition, Value, Tier, Extra, EndTier)
};

struct TableSystemCondition {
    int Id = 0;
    std::string Desc;
    int FuncType = 0;
    bool IsBarrier = false; // opens with the mine's barrier instead of a level
    int MineId = 0;
    int Tier = 0;
    int Level = 0;
    FIELDS(TableSystemCondition, Id, Desc, FuncType, IsBarrier, MineId, Tier, Level)
};

struct TablePlayerGuide {
    int Id = 0;
    std::string Tip;
    LocalText Desc;
    std::string Icon;
    int Type = 0; // PlayerGuideType
    int Value = 0;
    FIELDS(TablePlayerGuide, Id, Tip, Desc, Icon, Type, Value)
};
