#pragma once
#include "core/tables/DataCache.h"

// What the shop sells for money: gems, packs and month cards.

// Products of the money shop; other tables name them by GoodsId.
struct TableGoods {
    int Id = 0;
    FIELDS(TableGoods, Id)
};

struct TableGoodsSuperCash {
    int ID = 0;
    int GoodsId = 0;
    float Price = 0;
    int RewardSuperCash = 0;
    bool MostPopular = false;
    bool BestValue = false;
    std::string Icon;
    FIELDS(TableGoodsSuperCash, ID, GoodsId, Price, RewardSuperCash, MostPopular, BestValue, Icon)
};

// What begins the sale of a pack.
enum class PackStart {
    DayOfPlay = 0, // that of showNeedDays
    Tier = 1,      // a mine has reached one, see Extra
    Date = 2,      // startTime
    Fair = 3       // StartValue
};

struct TableGoodsPackage {
    int Id = 0;
    int PreId = 0; // must have been bought
    int NextId = 0;
    int GoodsId = 0;
    int ItemPackage = 0; // TableGoodsRewardItems
    std::string Name1;
    LocalText Name;
    bool Forever = false; // can be bought again
    std::string Bg1;
    std::string Bg2;
    std::string Bg3;        // beside the words about the pack that ends the videos
    int packageType = 0;    // ActivityGoodsType: its shelf in the shop
    int Style = 0;          // 4: that pack
    std::string FrameColor; // of the ground's rim
    std::string BgColor;    // below Bg1
    PackStart StartType{};
    int StartValue = 0;     // the fair
    int HideTip = 0;        // 1: no button in the mine says that its time is running out
    std::vector<int> Extra; // mine, tier
    int ShowPop = 0;        // opens by itself: 0 never, 1 once on sale, 2 as he leaves the shop, 3 once he has signed in
    std::string startTime;
    int endTime = 0; // seconds after the start, 0 or less: no end
    int countDown = 0;
    int Order = 0;
    int jumpTo = 0; // 1: its button in the mine leads to its shelf
    std::string Icon;
    int showNeedDays = 0;
    int popNeedDays = 0;
    int buyBtn = 0;
    float oldPrice = 0;
    float realPrice = 0;
    LocalText Desc1;
    float discount = 0;
    LocalText discountDesc;
    int discountType = 0; // a label says discountDesc: 0 nowhere, 1 in the shop and in its pop, 2 only in its pop
    FIELDS(TableGoodsPackage, Id, PreId, NextId, GoodsId, ItemPackage, Name1, Name, Forever, Bg1, Bg2, Bg3, packageType, Style,
           FrameColor, BgColor, StartType, StartValue, HideTip, Extra, ShowPop, startTime, endTime, countDown, Order, jumpTo,
           Icon, showNeedDays, popNeedDays, buyBtn, oldPrice, realPrice, Desc1, discount, discountDesc, discountType)
};

struct TableGoodsRewardItems {
    int Id = 0;
    int RewardType1 = 0, RewardType2 = 0, RewardType3 = 0, RewardType4 = 0, RewardType5 = 0, RewardType6 = 0,
        RewardType7 = 0;                                                                          // 1 item, 2 super manager
    std::vector<int> ItemData1, ItemData2, ItemData3, ItemData4, ItemData5, ItemData6, ItemData7; // id, count
    FIELDS(TableGoodsRewardItems, Id, RewardType1, ItemData1, RewardType2, ItemData2, RewardType3, ItemData3, RewardType4,
           ItemData4, RewardType5, ItemData5, RewardType6, ItemData6, RewardType7, ItemData7)
};

struct TableMonthGoods {
    int Id = 0;
    int GoodsId = 0;
    float Price = 0;
    LocalText Name;
    int TotalSuperCash = 0;
    int RewardType = 0; // 2: a super manager lent for the term
    int RewardId = 0;
    int RewardNum = 0;
    int DailySuperCash = 0;
    int Duration = 0;
    std::string Bg1;
    std::string Bg2;
    LocalText MonthDesc;
    LocalText RewardDesc;
    std::string FrameColor;
    std::string BgColor;
    FIELDS(TableMonthGoods, Id, GoodsId, Price, Name, TotalSuperCash, RewardType, RewardId, RewardNum, DailySuperCash, Duration,
           Bg1, Bg2, MonthDesc, RewardDesc, FrameColor, BgColor)
};
