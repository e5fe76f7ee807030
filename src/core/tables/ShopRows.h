#pragma once
#include "core/tables/DataCache.h"

// What the shop sells for gems and videos: chests and instant cash.

struct TableShopBoostChest {
    int Id = 0;
    int NextId = 0; // the better chest offered after this one
    LocalText Name;
    int CostSuperCash = 0;
    int CostItemId = 0; // ticket that pays instead
    LocalText Desc;
    FIELDS(TableShopBoostChest, Id, NextId, Name, CostSuperCash, CostItemId, Desc)
};

// Contents of the random-boost chests.
struct TableMystery {
    int MysteryID = 0; // chest
    int RarityID = 0;
    int ItemID = 0;
    int Amount = 0;
    int Weight = 0;
    float Change = 0; // shown in the list of contents
    FIELDS(TableMystery, MysteryID, RarityID, ItemID, Amount, Weight, Change)
};

struct TableShopSkinChest {
    int ChestId = 0;
    int Color = 0; // 1: the free chest
    int CardCount = 0;
    int CardKind = 0;      // different skins among the cards
    int LegendaryRate = 0; // of the chests that a new player opens; ChestLogic::Odds counts for each player
    int Price = 0;
    int MinRoll = 0;
    int MaxRoll = 0;
    FIELDS(TableShopSkinChest, ChestId, Color, CardCount, CardKind, LegendaryRate, Price, MinRoll, MaxRoll)
};

struct TableSkinChestRate {
    int ChestID = 0;
    int ChestColor = 0; // rarity of this band
    int MinAmount = 0;  // cards of it that are certain
    int MinRoll = 0;
    int MaxRoll = 0;
    FIELDS(TableSkinChestRate, ChestID, ChestColor, MinAmount, MinRoll, MaxRoll)
};

struct TableShopDaliyChest {
    int TargetChestId = 0;
    int ChestColor = 0;
    int AreaType = 0;
    int CommonParts = 0; // white cards
    int CommonKinds = 0; // and how many different skins among them
    int RareParts = 0;   // blue
    int UniqueKinds = 0;
    int EpicParts = 0; // purple
    int EpicKinds = 0;
    int LegendaryParts = 0; // orange
    int LegendaryKinds = 0;
    int SuperCashCost = 0;
    FIELDS(TableShopDaliyChest, TargetChestId, ChestColor, AreaType, CommonParts, CommonKinds, RareParts, UniqueKinds, EpicParts,
           EpicKinds, LegendaryParts, LegendaryKinds, SuperCashCost)
};

struct TableDailyChestSchedule {
    int Day = 0;
    int Rarity = 0;
    int Weight = 0;
    FIELDS(TableDailyChestSchedule, Day, Rarity, Weight)
};

struct TableShopInstantCash {
    int Id = 0;
    int GoodsId = 0;
    int CostSuperCash = 0;
    FIELDS(TableShopInstantCash, Id, GoodsId, CostSuperCash)
};
