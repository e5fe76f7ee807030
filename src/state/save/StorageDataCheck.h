#pragma once
#include "state/mines/MapRecords.h"

struct CompMap;
struct UsingBoostInfo;

// Checks that run while a save is loaded: they bring older records into the present form, and test the map progress
// against the config tables. Only the record that can't be trusted goes, and the analytics hear of it.
struct StorageDataCheck {
    static void ParseOldUsingItemData(UsingBoostInfo& info);
    static void ParseOldAdBoostTimeData(CompMap& map);
    static void ParseAreaInfoOldAdBoost(AreaInfo& area);
    static bool NeedResetToFirstMineId(const CompMap& map);
    static std::string CheckMapData(CompMap& map);              // mends it (MapRepair.cpp); what first, if anything
    static bool CheckAreaLevelError(const Ref<AreaInfo>& area); // a level above its limit was lowered
    static bool BlockAreaError(const Ref<AreaInfo>& area);      // the running mainland mine must go
    static bool ActivityAreaError(const Ref<AreaInfo>& area);   // the running event mine must go
};
