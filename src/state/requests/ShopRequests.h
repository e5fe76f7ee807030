/*
 * Declares the requests of the shop, the bag and gifts, and the messages that answer them. A
 * request returns nothing to its caller: the outcome arrives as a message under the Event name of
 * its struct. PopGoods has no such struct, as it isn't answered.
 */
#pragma once
#include "state/goods/ShopGoodsStruct.h"
#include "state/requests/NetMessageBase.h"
#include <optional>

// The shop, the bag and gifts.
namespace NetUtils {
void BuyItem(ItemType itemType, int id, BuyType buyType);
void UseItem(int id, int num);
void BuyGoods(ShopGoodsType type, int id); // for money
void RequestGoods();
void PopGoods(int id); // its offer has been shown
void GetMonthGoodsReward(int id);
void SignIn(int day);
void GetDailySuperCashReward(int count);
void UseCodeReward(int id);
} // namespace NetUtils

// The requests fill these structs with designated initialisers, which must follow the order of
// declaration: itemType, buyId, buyType. Reordering the fields here breaks the build there.
struct S2CBuyResponse : NetMessageBase {
    static constexpr const char* Event = "NetBuyItemRep";
    // The request doesn't set it, so it is 0 unless the purchase writes it.
    int rewardId = 0; // what a mystery chest held
    ItemType itemType{};
    int buyId = 0;
    BuyType buyType{};
    FIELDS_OF(S2CBuyResponse, NetMessageBase, rewardId, itemType, buyId, buyType)
};
struct S2CUseItemResponse : NetMessageBase {
    static constexpr const char* Event = "NetUseItemRep";
    int itemId = 0;
    int num = 1;
    FIELDS_OF(S2CUseItemResponse, NetMessageBase, itemId, num)
};
struct S2CBuyGoodsResponse : NetMessageBase {
    static constexpr const char* Event = "NetBuyGoodsRep";
    // Empty after a refused purchase, so a listener must test it before reading it.
    std::optional<ShopGoodsStruct> goodsStruct; // what is on sale after the purchase
    ShopGoodsType type{};
    int id = 0;
    FIELDS_OF(S2CBuyGoodsResponse, NetMessageBase, goodsStruct, type, id)
};
struct S2CRequestGoodsResponse : NetMessageBase {
    static constexpr const char* Event = "NetRequestGoodsRep";
    // Not optional, unlike the one above: the request fills it before it replies, and its lambda
    // can't fail.
    ShopGoodsStruct goods;
    FIELDS_OF(S2CRequestGoodsResponse, NetMessageBase, goods)
};
struct S2CGetMonthRewardResponse : NetMessageBase {
    static constexpr const char* Event = "NetGetMonthRewardRep";
    int id = 0;
    FIELDS_OF(S2CGetMonthRewardResponse, NetMessageBase, id)
};
struct S2CSignInResponse : NetMessageBase {
    static constexpr const char* Event = "NetSignInRep";
    // Stays 0 unless the component writes it, so don't take it for the day that was asked for.
    int day = 0; // not told
    FIELDS_OF(S2CSignInResponse, NetMessageBase, day)
};
struct S2CDailyCashRewardResponse : NetMessageBase {
    static constexpr const char* Event = "NetDailyCashRewardRep";
    int count = 0; // not told
    FIELDS_OF(S2CDailyCashRewardResponse, NetMessageBase, count)
};
struct S2CCodeRewardEvent : NetMessageBase {
    static constexpr const char* Event = "NetCodeRewardEventRep";
    int codeId = 0; // not told
    FIELDS_OF(S2CCodeRewardEvent, NetMessageBase, codeId)
};
