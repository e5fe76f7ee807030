#pragma once
#include "state/goods/ShopGoodsStruct.h"
#include "state/requests/Records.h"
#include "state/save/IUserComp.h"
#include <optional>

struct ActivityInfo;
struct AreaInfo;
struct NetMessageBase;
struct S2CBuyResponse;
struct TableGoodsPackage;
struct TableItem;
struct TableMonthGoods;

// A daily offer (an item) or a limited package whose sale has begun.
struct GoodsInfo {
    int itemId = 0;
    bool sell = false; // bought
    DateTime startTime = DateTime::now();
    FIELDS(GoodsInfo, itemId, sell, startTime)
};

struct MonthGoodsInfo {
    int id = 0;
    DateTime buyTime = DateTime::now();
    DateTime getRewardTime; // the last daily claim
    FIELDS(MonthGoodsInfo, id, buyTime, getRewardTime)
};

// What the shop, the sign-in calendar and the daily rewards remember.
struct CompShop : IUserComp {
    std::vector<Ref<GoodsInfo>> curBoostInfos; // today's boost offers
    Ref<GoodsInfo> curChestInfo;               // today's chest offer
    int signInDays = 0;                        // signed in the present calendar of 30 days
    int curReceiveCashCount = 0;               // super-cash claims made on the day of the last one
    int continuitySignInDays = 0;
    bool signInState = false; // the first seven days are done
    bool recharged = false;   // the bonus of the first purchase was given
    std::vector<int> buyGoodsIds;
    std::vector<Ref<MonthGoodsInfo>> buyMonthGoodsList;
    std::vector<Ref<GoodsInfo>> limitActiviyGoods;
    std::vector<int> hasPopGoods;
    std::vector<int> superCashIds; // one per purchase
    DateTime lastSignTime = DateTime::now(), lastUpdateItemTime = DateTime::now(), lastReceiveCashTime = DateTime::now();
    DateTime lastFreeSkinTime, signInOpenTime;
    DateTime lastPopTime; // when a pack was last offered outside the shop
    bool isSend = false;  // the next daily claim was announced; not read back
    FIELDS(CompShop, curBoostInfos, curChestInfo, signInDays, curReceiveCashCount, continuitySignInDays, signInState, recharged,
           buyGoodsIds, buyMonthGoodsList, limitActiviyGoods, hasPopGoods, superCashIds, lastSignTime, lastUpdateItemTime,
           lastReceiveCashTime, lastFreeSkinTime, signInOpenTime, lastPopTime, isSend)

    void Parse(LocalUser& self, const std::string& data) override;
    void SetDefaultData(LocalUser& self) override;
    void OnNewDay(LocalUser& self) override;
    void Update() override;
    void OnUserTimeChange(double time);

    // Sign-in and daily claims (CompShop.cpp)
    bool SignIn(int day, NetMessageBase& rep);
    bool HasSigned() const;
    DateTime GetNextSignTime() const;
    void CheckInterruptSign();
    void SetSignInOpen();
    bool GetDailyCashReward(int count, NetMessageBase& rep);
    DateTime GetNextGetSuperCashTime() const;
    int CashClaimsToday() const;
    int CashClaimsOn(DateTime day) const; // the day of the last claim, or a later one
    DateTime GetNextSkinWatchTime() const;
    // What a film pays belongs to the day on which it began, so that one that runs over midnight takes nothing from the new
    // day. Without a film it is now.
    static DateTime GiftTime();
    static inline std::optional<DateTime> filmBegan; // the one that pays at this moment

    // Purchases with the game's own currencies (CompShopBuy.cpp)
    bool Buy(ItemType itemType, int buyId, BuyType buyType, S2CBuyResponse& rep);
    const char* WhyNoChest(const TableItem& chest) const; // why that one isn't for sale, whatever it costs; null: it is

    // Goods with a money price (CompShopGoods.cpp)
    bool BuyGoods(ShopGoodsType type, int id, NetMessageBase& rep);
    ShopGoodsStruct GetShopGoodsStruct() const;
    bool GetMonthDailyReward(int id, NetMessageBase& rep);
    Ref<MonthGoodsInfo> GetBuyMonthGoodsInfo(int id) const; // while it runs
    bool CheckHasBuyMonthGoods(int id) const { return GetBuyMonthGoodsInfo(id) != nullptr; }
    DateTime GetNextMonthRewardTime(const MonthGoodsInfo* info) const;
    void CheckMonthGoodsTime();
    DateTime NextMonthGoodsEnd() const; // the far future without a card
    void EndMonthGoods(DateTime time);  // those that end by then
    void FefreshDefaultGoods();
    void RefreshActivityGoods(const ActivityInfo* info);
    void CheckActivityGoods(const AreaInfo& area); // after a tier was unlocked
    bool CheckGoodsNeedPop(const TableGoodsPackage& cfg) const;
    bool PopGoods(int id);
    bool MayPopGoods() const; // one a day
    Ref<GoodsInfo> GetStartActivityLimitGoods(int id) const;
    bool CheckHasBuyActivityGoods(int id) const;
    bool CheckHasBuySuperCash(int id) const;

private:
    void DropUnknownOffers(const std::string& data);
    void RandomBoostOffers();
    bool BuyBoost(const TableItem& item, NetMessageBase& rep);
    bool BuyRandomChest(const TableItem& item, NetMessageBase& rep);
    bool BuyChest(const TableItem& item, BuyType buyType, NetMessageBase& rep);
    bool BuyInstantCash(const TableItem& item, NetMessageBase& rep);
    bool BuyRandomBoost(const TableItem& item, S2CBuyResponse& rep);
    bool BuyResearchPoint(const TableItem& item, BuyType buyType, NetMessageBase& rep);
    bool BuySuperCash(int id, NetMessageBase& rep);
    bool BuyMonthGoods(int id, NetMessageBase& rep);
    bool BuyActivityGoods(int id, NetMessageBase& rep);
    void CheckFirstRecharge();
    void WaitForMonthGoodsEnd(const MonthGoodsInfo& info, const TableMonthGoods& cfg);
    void OnMonthGoodsDeadLine(int id);
    void DropMonthGoods(int id);
    void CheckActivityMine(const AreaInfo& area);
    void StartLimitGoods(int id, DateTime startTime);
};
