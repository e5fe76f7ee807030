#pragma once
#include "state/mines/MapRecords.h"
#include <utility>

struct CompMap;
struct UsingBoostInfo;

// Records that the tables don't know wait `aside` until they do: an update took them out, or the save comes from a newer
// game. An id below 1 is damage, and that record goes. `found` hears the id of each that leaves the list.
template <class T> void SetUnknownAside(std::vector<Ref<T>>& list, std::vector<Ref<T>>& aside, auto isKnown, auto found) {
    for (auto& record : std::exchange(aside, {})) (isKnown(record->id) ? list : aside).push_back(record);
    std::erase_if(list, [&](auto& record) {
        if (isKnown(record->id)) return false;
        found(record->id);
        if (record->id > 0) aside.push_back(record);
        return true;
    });
}

// Checks that run while a save is loaded: they bring older records into the present form, and test the map progress
// against the config tables. Only the record that can't be trusted goes, and the analytics hear of it.
struct StorageDataCheck {
    static void ParseOldUsingItemData(UsingBoostInfo& info);
    static void ParseOldAdBoostTimeData(CompMap& map);
    static void ParseAreaInfoOldAdBoost(AreaInfo& area);
    static bool NeedResetToFirstMineId(const CompMap& map);
    static std::string CheckMapData(CompMap& map);              // mends it (MapRepair.cpp); the first damage, if any
    static bool CheckAreaLevelError(const Ref<AreaInfo>& area); // a level above its limit was lowered
    static bool BlockAreaError(const Ref<AreaInfo>& area);      // the running mainland mine must go
    static bool ActivityAreaError(const Ref<AreaInfo>& area);   // the running event mine must go
};
