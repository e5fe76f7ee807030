#pragma once
#include "core/constants/Enums.h"
#include "state/OpenParams.h" // of windows that the rules open

#include <string>
#include <vector>

struct TableGoodsPackage;
struct TableMonthGoods;

// Open parameters of windows that several screens open. A window reads its own
// with Param<BuyConfimParam>().

struct UpgradePopParam { // the level-up window
    AreaType area{};
    int tierId = 1;
};

struct SupervisorUIParam { // the managers of one station
    AreaType area{};
    int tierId = 1;
};

struct GoldDropParam {      // the chest that fell into the mine
    double idleCashPre = 0; // income per second without the player, as it fell
    int count = 0;          // CompMap::curGoldCount then
};

enum class ResearchPageType { None = 0, Normal = 1, Ice = 2, Fire = 3, Pink = 4 }; // the research window: its page

enum class ActivityPopframeState { ActivityReady = 0, ActivityStart = 1, ActivityEnd = 2, ActivityTask = 3 }; // the event window

enum class ShopUIBtnType { None = -1, Discount = 0, SuperCash = 1, Boost = 2, InstantCash = 3, Chest = 4, Research = 5 };

struct BadgesParam {           // the badges: opens at the mines'
    bool fromMineInfo = false; // leaving leads back to the pop about the present mine
};

struct ShopParam { // the shop: where it opens
    ShopUIBtnType type = ShopUIBtnType::None;
    int id = 0;        // goods, 0: none
    int cashType = -1; // currency, -1: none
};

struct GoodsDetailParam { // the window of one pack: the row of its kind
    ShopGoodsType goodsType{};
    const TableMonthGoods* monthCfg = nullptr;
    const TableGoodsPackage* goodsCfg = nullptr;
};

struct BuyConfimParam {
    ItemType itemType{};
    int buyId = 0; // TableItem row
    CashType cashType{1};
    double cost = 0;
    std::string costUrl; // icon of a ticket that pays instead of cash
};

struct BuyConfimInGameParam {
    std::string describKey; // {0} the icon of super cash, {1} the price; or with `words` in their place
    double cost = 0;
    const char* picture = "floor"; // or "barrier", "land", "store", "manager", "game"
    std::string title = "17_pop_BuyConfimInGame_title";
    std::vector<std::string> words = {}; // of a question that is not about super cash
    std::vector<std::string> odds = {};  // of what holds a surprise
};

struct MysteryPopParam {
    int rewardItemId = 0, buyId = 0;
    std::string url;
    bool buyAgain = false;
};

enum class SupperSystemUIType { Boss = 0, Land = 1 }; // the super managers' screen: its page
