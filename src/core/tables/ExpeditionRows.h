#pragma once
#include "core/tables/DataCache.h"

// Expeditions.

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
