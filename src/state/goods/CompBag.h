#pragma once
#include "state/requests/Records.h"
#include "state/save/IUserComp.h"

struct NetMessageBase;
struct TableItem;

enum class BoostEffectType { All = 1, Online = 2, Offline = 3 }; // when a boost works

// A stack of equal items.
struct ItemInfo {
    int id = 0;
    int num = 0;
    int bought = 0;  // chests of these that cost gems; they are opened first
    double paid = 0; // the gems for all of those, a whole number
    int PaidForNext() const { return bought > 0 ? int(paid / bought) : 0; }
    FIELDS(ItemInfo, id, num, bought, paid)
};

// A running boost.
struct UsingBoostInfo {
    BoostEffectType effectType{};
    int boostTimes = 0;   // income multiplier
    DateTime invalidDate; // older saves: when it ends
    bool canAdd = true;   // no rule reads it
    int parseToNew = 0;   // 1: startTime and timeLast hold
    DateTime startTime;
    double timeLast = 0; // seconds from startTime
    bool isPermanent = false;
    FIELDS(UsingBoostInfo, effectType, boostTimes, invalidDate, canAdd, parseToNew, startTime, timeLast, isPermanent)
};

// The inventory and the running boosts; also the one way by which rewards of every kind are granted.
struct CompBag : IUserComp {
    std::vector<Ref<ItemInfo>> items;
    std::vector<Ref<UsingBoostInfo>> usingItems;
    FIELDS(CompBag, items, usingItems)

    void Parse(LocalUser& self, const std::string& data) override;
    void SetDefaultData(LocalUser& self) override;
    void FreshOnLogin(LocalUser& self) override;

    Ref<ItemInfo> GetItem(int id) const;
    int GetItemCount(int id) const;
    bool HaveItem(int id, int count) const; // at least one
    bool HaveNoAds() const;
    bool CheckHasBoostItem() const;
    int GetBoostIdByType(int times) const; // the held online boost to use for that multiplier, or 0

    int Add(int id, int num, bool isPush);
    bool Reduce(int id, int num, bool clear = false);
    bool UseItem(int id, int num, NetMessageBase& rep);
    bool UseStrengthItem(int id, int num, const TableItem& cfg);
    Ref<UsingBoostInfo> GetUsingBoost(const TableItem& cfg, BoostEffectType effect, bool forever) const;
    void UpdateStrengthItemState(DateTime endTime); // ends the boosts that are over by then

    void AddItem(int id, int num, bool autoUse, bool showPop, bool signExtra);
    // What the player hears of an item that he was given, and of the cash that it has `paid` at once.
    static void Tell(const RewardInfo& item, double paid = 0);
    void AddReward(int id, int num) { AddItem(id, num, false, true, false); }
    void AddReward(const RewardInfo& info, bool showPop);
    // What was paid for with gems. Those for a chest come back for cards that nobody needs.
    void AddBought(const RewardInfo& info, int gems);

private:
    bool OpenChests(const TableItem& cfg, int num); // false: they hold nothing, as every outfit is complete
    static double PayInstantCash(const TableItem& cfg, int num);
};
