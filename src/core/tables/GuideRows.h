#pragma once
#include "core/Record.h"

// Guidance, tips, music, reminders, achievements and analytics.

struct TableGameGuide {
    int Id = 0;
    std::string Desc;
    int GuideType = 0;
    int TierLevel = 0; // of the first tier
    FIELDS(TableGameGuide, Id, Desc, GuideType, TierLevel)
};

struct TableSystemGuide {
    int GuideId = 0;
    std::string Desc;
    bool Save = false;
    int NextId = 0;
    int GuideType = 0;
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
    int Type = 0;
    int Value = 0;
    FIELDS(TablePlayerGuide, Id, Tip, Desc, Icon, Type, Value)
};

struct TableTip {
    int Id = 0;
    int TipType = 0;
    int Disapper = 0; // above 0: gone once touched
    bool Show = false;
    std::string Desc;
    std::string Icon;
    int OpenType = 0;
    int SystemId = 0;
    int MineId = 0;
    int Tier = 0;
    bool ReviveOpen = false; // raised again after a revive
    int MapType = 0;
    FIELDS(TableTip, Id, TipType, Disapper, Show, Desc, Icon, OpenType, SystemId, MineId, Tier, ReviveOpen, MapType)
};

struct TableMusic {
    int MusicID = 0;
    int Type = 0;
    bool Recycle = false; // loops
    std::string Res;
    std::string Desc;
    bool Effect = false; // played only when true
    FIELDS(TableMusic, MusicID, Type, Recycle, Res, Desc, Effect)
};

struct TableNotification {
    int Id = 0;
    int NoticeType = 0;
    std::string ChannelId;
    std::string ChannelName;
    std::string ChanneDesc;
    LocalText Title;
    LocalText Desc;
    std::string SmallIcon;
    std::string LargeIcon;
    std::string Bg;
    FIELDS(TableNotification, Id, NoticeType, ChannelId, ChannelName, ChanneDesc, Title, Desc, SmallIcon, LargeIcon, Bg)
};

struct TableGameAchievement {
    int Id = 0;
    int AchieveType = 0;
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
