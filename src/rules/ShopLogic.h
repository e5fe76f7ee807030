#pragma once
#include "state/requests/Records.h"

struct CompShop;
struct TableGoodsPackage;
struct TableShopResearchPoint;

// The super manager that comes with a month card; where it served is kept when it leaves.
struct MonthBossInfo {
    int bossId = 0, mineId = 0, tierId = 0;
};

// What the shop has on sale, what it costs and what is in it.
struct ShopLogic {
    using Packages = std::vector<const TableGoodsPackage*>;

    static void Init();                              // builds its lists now instead of at the first question
    static const Packages& NeedPopGoods();           // that pop up by themselves
    static const Packages& LimitGoods();             // whose time runs once a mine has reached a tier
    static const Packages* GetActivityGifts(int id); // of that event
    static const std::vector<RewardInfo>* GetGoodsRewards(int id);
    static bool CheckActivityGoodsActive(const TableGoodsPackage* cfg, const CompShop* shop = nullptr); // on sale now

    static const TableShopResearchPoint* ResearchOffer(int researchType, int points);
    // Price in mine cash of the next points of that kind; each one costs by its number, and beyond the last price that one.
    static double GetBuyResearchCost(int id, int buyNum);
    static const std::vector<double>& ResearchCost();
    static int FreeChestId();

    static bool HasFreeVideo();       // a skin chest for a video
    static bool HasSuperCashReward(); // one of the day's gifts
    static DateTime NextCashClaim();  // not before: each of them has its wait, and the last one lasts until midnight
    static int WaitingMonthCard();    // whose gems of the day are not collected yet, 0: none

    static MonthBossInfo& MonthBoss();
    static void UpdateMonthBossBeforeRemove(int bossId, int mineId, int tierId);
};
