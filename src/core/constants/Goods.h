#pragma once
#include "core/constants/Enums.h"

// What can be owned, won and bought.

// TableItem has the items of each kind; CompBag.cpp says what one brings, and what its player hears.
enum class ItemType {
    None = 0,
    OnlineBoost = 1,
    OfflineBoost = 2,
    Chest = 3,
    RandomChest = 4,
    ResearchPoint = 5,
    InstantCash = 6,
    ExchangeTicket = 7,
    RandomBoost = 8,
    SuperCash = 9,
    NoAds = 10
};

enum class RewardType { None = 0, Item = 1, SuperBoss = 2, Skin = 3, Badge = 4, Collage = 5 };

enum class PropertyType {
    None = 0,
    GetItem = 1,
    GetResearchPoint = 2,
    GetInstantCash = 3,
    GetSuperCash = 4,
    UseItem = 5,
    SuperBoss = 6,
    GetStar = 7,
    UnlockResearch = 8,
    UnlockResearchItem = 9,
    UpgradeResearchItem = 10,
    UnlockBlock = 11,
    UnlockBlockType = 12,
    AdBoost = 13,
    AdCash = 14,
    GetSkin = 15,
    Collect = 16,
    GetBadge = 17,
    EnterMiner = 18,
    SuperBossUpgrade = 19,
    BuyActivityTime = 20,
    GetBadgeNormal = 21,
    GetCollage = 22,
    GetExtraSuperCash = 23,
    GetNoAds = 24,
    GetInvestReward = 25,
    BuyPack = 26, // before its contents
    BuyMonthCard = 27,
    OpenMainland = 28
};

enum class QualityType { None = 0, White = 1, Blue = 2, Purple = 3, Orange = 4 };

enum class ShopGoodsType { None = 0, SuperCash = 1, MonthGoods = 2, ActivityGoods = 3 };
