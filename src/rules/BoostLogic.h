#pragma once
#include "core/DateTime.h"
#include <string>
#include <vector>

enum class BoostEffectType;
struct TableItem;
struct UsingBoostInfo;

struct BoostItemInfo {
    int multiple = 0;
    std::string icon;
    bool isOffline = false;
    int duration = 0; // seconds, 0 or less: for ever
};

// Boost items: what is offered, what comes out of a mystery chest, and which the player hasn't looked at yet.
struct BoostLogic {
    static void Init(); // at login: nothing is new

    static bool IsBoost(const TableItem& item);                  // with a multiplier of its own: no mystery chest
    static const std::vector<BoostItemInfo>& GetBoostBaseList(); // the larger first
    static const BoostItemInfo* GetBoostItemInfo(int multiple, bool offline, bool forever);
    static int RandomMysteryChest(int chestId);         // an item, 0: none
    static std::vector<int> RandomBoostList(int count); // different items, the cheaper first
    // Of any boost, as it looks at that time.
    static DateTime EndTime(DateTime start, double seconds, DateTime at = DateTime::now());
    static double CalcLeftTime(const UsingBoostInfo& info, DateTime at = DateTime::now()); // seconds

    // What counts as income while he plays (Online), or is away (Offline).
    static bool Works(const UsingBoostInfo& boost, BoostEffectType when);
    static std::vector<const UsingBoostInfo*> Running(BoostEffectType when);

    static bool AllCall(); // all that he holds: no bottle works, and he hasn't looked since
    static void Looked();
    static bool CheckItemIsNew(int id);
    static void PushNewBoostItem(int id);
    static void RemoveNewItem(int id);
    static void WatchedNewItem(int id);
    static void ClearNewItems();
};
