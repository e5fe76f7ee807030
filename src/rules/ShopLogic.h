#pragma once
#include "state/requests/Records.h"

struct CompShop;
struct TableGoodsPackage;
struct TableItem;
struct TableShopResearchPoint;

// What the shop has on sale, what it costs and what is in it.
struct ShopLogic {
    using Packages = std::vector<const TableGoodsPackage*>;

    static void Init();                              // builds its lists now instead of at the first question
    static const Packages& NeedPopGoods();           // that pop up by themselves
    static const Packages& LimitGoods();             // whose time runs once a mine has reached a tier
    static const Packages* GetActivityGifts(int id); // of that event
    static const std::vector<RewardInfo>* GetGoodsRewards(int id);
    // On sale now: neither bought already nor over, and all in it is of use.
    static bool CheckActivityGoodsActive(const TableGoodsPackage* cfg, const CompShop* shop = nullptr);
    static DateTime SaleEnd(const TableGoodsPackage& pack); // of one that is sold for a time
    // The player can still do something with all of it. No cards for complete outfits, no more points than studies take.
    static bool IsOfUse(const TableItem& item, int num = 1);

    static const TableShopResearchPoint* ResearchOffer(int researchType, int points);
    // Price in mine cash of the next points of that kind; each one costs by its number, and beyond the last price that one.
    static double GetBuyResearchCost(int id, int buyNum);
    static const std::vector<double>& ResearchCost();
    static bool IsGift(const TableShopResearchPoint& points); // the first ones, for whoever learns to buy them
    static int FreeChestId();

    static bool HasFreeVideo();           // a skin chest for a video
    static bool HasSuperCashReward();     // one of the day's gifts
    static DateTime NextCashClaim();      // not before: each of them has its wait, and the last one lasts until midnight
    static bool CanClaimToday(int count); // whether the waits leave time for so many of the day's gifts
    static int WaitingMonthCard();        // whose gems of the day are not collected yet, 0: none
    static int CrateTickets();            // that the player holds: each opens a crate of boosts
};
