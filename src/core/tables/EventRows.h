#pragma once
#include "core/Record.h"

// Missions, random events, expeditions, event mines and exhibits.

struct TableMission {
    int MissionId = 0;
    int Type = 0;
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

struct TableRandomEvent {
    int EventID = 0;
    int Type = 0;
    std::string Desc;
    int Weight = 0;
    int Parameter = 0; // area upgraded
    int MaxNum = 0;    // per kind, below 0: without limit
    bool IsShowRobot = false;
    int LevelNum = 0; // levels granted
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

struct TableExplore {
    int Id = 0;
    int Varity = 0; // rarity group
    LocalText Name;
    int ItemId = 0; // first reward
    int ItemNumber = 0;
    int Weight = 0;
    std::vector<int> PackageId1_Num1; // package, draws
    std::vector<int> PackageId2_Num2;
    std::vector<int> PackageId3_Num3;
    std::vector<int> PackageId4_Num4;
    int Duration = 0;
    int SpeedUp = 0; // seconds taken off by one speed-up
    int SpeedTimes = 0;
    FIELDS(TableExplore, Id, Varity, Name, ItemId, ItemNumber, Weight, PackageId1_Num1, PackageId2_Num2, PackageId3_Num3,
           PackageId4_Num4, Duration, SpeedUp, SpeedTimes)
};

struct TableExplorePackage {
    int PackageId = 0;
    int VarityId = 0;
    int ItemId = 0;
    int ItemType = 0;
    int Weight = 0;
    FIELDS(TableExplorePackage, PackageId, VarityId, ItemId, ItemType, Weight)
};

struct TableExploreWeight {
    int VarityId = 0;
    int Number = 0;
    int Weight1 = 0; // for the day's first expedition
    int Weight2 = 0;
    int Weight3 = 0; // and for all from the third on
    FIELDS(TableExploreWeight, VarityId, Number, Weight1, Weight2, Weight3)
};

struct TableActivity {
    int ActivityId = 0;
    int MineId = 0;
    std::string Name1;
    int ActType = 0;
    int Open = 0;
    std::string StartTime;
    int Duration = 0;
    LocalText AreaName;
    std::string Title; // key
    std::string Desc;  // key
    std::string ActivityIcon;
    std::string PlanetIcon;
    std::string ActPic1;
    std::string ActPic2;
    std::string ActPic3;
    FIELDS(TableActivity, ActivityId, MineId, Name1, ActType, Open, StartTime, Duration, AreaName, Title, Desc, ActivityIcon,
           PlanetIcon, ActPic1, ActPic2, ActPic3)
};

struct TableActivityTask {
    int TaskId = 0;
    int ActivityId = 0;
    std::string Name1;
    LocalText Name;
    int TaskType = 0;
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

struct TableExhibits {
    int ExhibitionID = 0;
    LocalText Name;
    LocalText ExhibitDesc;
    int CollageNum = 0; // pieces that complete it
    float Property = 0; // income factor added then
    int IconType = 0;   // to this cash type
    int PageType = 0;
    int Extra = 0; // slot on the page
    float Scale = 0;
    LocalText Text1;
    LocalText Text2;
    std::string SpinePath;
    int SpinePos = 0;
    FIELDS(TableExhibits, ExhibitionID, Name, ExhibitDesc, CollageNum, Property, IconType, PageType, Extra, Scale, Text1, Text2,
           SpinePath, SpinePos)
};

struct TableCollage {
    int CollectionID = 0;
    int MineId = 0;
    int ExhibitionID = 0; // 0 or less: never offered
    LocalText Name;
    int Reborn = 0; // revive level needed
    int Event = 0;  // tier needed
    int Index = 0;
    std::string Res;
    std::string Res_X; // still to be found
    std::string Position;
    FIELDS(TableCollage, CollectionID, MineId, ExhibitionID, Name, Reborn, Event, Index, Res, Res_X, Position)
};
