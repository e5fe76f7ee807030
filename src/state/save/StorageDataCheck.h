#pragma once
#include "state/mines/MapRecords.h"

struct CompMap;
struct UsingBoostInfo;

// Checks that run while a save is loaded: they bring older records into the present form, and test the map progress
// against the config tables. What can't be trusted is reset, and reported to the analytics.
struct StorageDataCheck {
    static void MendRecords(CompMap& map); // what a damaged save lacks
    static void ParseOldUsingItemData(UsingBoostInfo& info);
    static void ParseOldAdBoostTimeData(CompMap& map);
    static void ParseAreaInfoOldAdBoost(AreaInfo& area);
    static bool NeedResetToFirstMineId(const CompMap& map);
    static bool CheckMapData(CompMap& map); // false: the map progress must start over
    static bool CheckAreaLevelError(const Ref<AreaInfo>& area); // a level above its limit was lowered
    static bool BlockAreaError(const Ref<AreaInfo>& area);      // the running mainland mine must go
    static bool ActivityAreaError(const Ref<AreaInfo>& area);   // the running event mine must go
};
