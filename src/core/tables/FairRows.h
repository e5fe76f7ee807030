#pragma once
#include "core/tables/DataCache.h"

// Fairs, their tasks and badges.

struct TableActivity {
    int ActivityId = 0;
    int MineId = 0;
    std::string Name1;
    int ActType = 0; // 1: the first one, which begins for each player by himself; 2: by date
    int Open = 0;
    std::string StartTime;
    int Duration = 0;
    LocalText AreaName;
    std::string Title; // key
    std::string Desc;  // key
    std::string ActivityIcon;
    std::string PlanetIcon;
    std::string ActPic1;
    std::string ActPic2; // lines between the parts of its window, such as "event/gold_line"; empty: none
    std::string ActPic3;
    FIELDS(TableActivity, ActivityId, MineId, Name1, ActType, Open, StartTime, Duration, AreaName, Title, Desc, ActivityIcon,
           PlanetIcon, ActPic1, ActPic2, ActPic3)
};

struct TableActivityTask {
    int TaskId = 0;
    int ActivityId = 0;
    std::string Name1;
    LocalText Name;
    int TaskType = 0; // 2: the hardest one, which counts only within LimitTime
    int LimitTime = 0;
    int MinTier = 0;
    int MinTierLevel = 0;
    int TotalLevelRequired = 0;
    int BadgeLevel = 0;
    int SeasonPoint = 0;
    int BadgeId = 0;
    std::vector<int> ItemData1, ItemData2, ItemData3, ItemData4, ItemData5; // item, amount
    FIELDS(TableActivityTask, TaskId, ActivityId, Name1, Name, TaskType, LimitTime, MinTier, MinTierLevel, TotalLevelRequired,
           BadgeLevel, SeasonPoint, BadgeId, ItemData1, ItemData2, ItemData3, ItemData4, ItemData5)
};

struct TableBadge {
    int BadgeId = 0;
    int Level = 0;
    LocalText Title;
    std::string Icon1;
    std::string Icon2;
    std::string Desc; // key
    FIELDS(TableBadge, BadgeId, Level, Title, Icon1, Icon2, Desc)
};
