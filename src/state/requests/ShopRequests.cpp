/*
 * Serves the player's requests for the shop, the bag, gifts and reward codes. All but PopGoods
 * build a reply and hand it to Reply, with the feature the request belongs to and a lambda whose
 * result tells whether the work succeeded. The lambdas capture the reply by reference, so a
 * component can add to the message while it works. A purchase for money has one more step after
 * Reply, which keeps it.
 */
#include "state/requests/ShopRequests.h"
#include "core/constants/Goods.h"
#include "core/tables/ItemRows.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompCode.h"
#include "state/goods/CompShop.h"
#include "state/requests/Request.h"

static CompShop& shop() { return LocalData::GetComp<CompShop>(); }

// Where such goods are sold and used.
static FuncType FeatureOf(ItemType goods) {
    // Buying a Chest thus counts as Skin and not as Shop; a type without a case of its own falls
    // to Shop.
    switch (goods) {
    case ItemType::Chest:
    case ItemType::RandomChest: return FuncType::Skin;
    case ItemType::ResearchPoint: return FuncType::Research;
    default: return FuncType::Shop;
    }
}

REQUEST(BuyItem, S2CBuyResponse::Event, itemType, id, buyType)
void NetUtils::BuyItem(ItemType itemType, int id, BuyType buyType) {
    S2CBuyResponse rep{.itemType = itemType, .buyId = id, .buyType = buyType};
    Reply(rep, FeatureOf(itemType), [&] { return shop().Buy(itemType, id, buyType, rep); });
}

REQUEST(UseItem, S2CUseItemResponse::Event, id, num)
void NetUtils::UseItem(int id, int num) {
    S2CUseItemResponse rep{.itemId = id, .num = num};
    // The id may have no row: the pointer is tested before ItemType is read, and an unknown id
    // goes with FuncType::None.
    auto item = DataCache::Find<TableItem>(id);
    Reply(rep, item ? FeatureOf(ItemType(item->ItemType)) : FuncType::None,
          [&] { return LocalData::GetComp<CompBag>().UseItem(id, num, rep); });
}

REQUEST(BuyGoods, S2CBuyGoodsResponse::Event, type, id)
void NetUtils::BuyGoods(ShopGoodsType type, int id) {
    S2CBuyGoodsResponse rep{.type = type, .id = id};
    // Lives outside the lambda because it is needed after Reply; it stays false if the purchase
    // fails or the lambda isn't run.
    bool done = false;
    Reply(rep, FuncType::None, [&] { // what money bought is never refused for being early
        done = shop().BuyGoods(type, id, rep);
        // Read after BuyGoods, so it shows the shop as the purchase left it; after a failure the
        // optional stays empty.
        if (done) rep.goodsStruct = shop().GetShopGoodsStruct();
        return done;
    });
    if (done) LocalData::KeepPurchase(); // before the game goes on
}

REQUEST(RequestGoods, S2CRequestGoodsResponse::Event)
void NetUtils::RequestGoods() {
    S2CRequestGoodsResponse rep{.goods = shop().GetShopGoodsStruct()};
    Reply(rep, FuncType::None, [&] { return true; });
}

// Nothing is sent back, hence the nullptr. Save follows the change, so that the change is in what
// is written.
REQUEST(PopGoods, nullptr, id)
void NetUtils::PopGoods(int id) {
    shop().PopGoods(id);
    LocalData::Save();
}

REQUEST(GetMonthGoodsReward, S2CGetMonthRewardResponse::Event, id)
void NetUtils::GetMonthGoodsReward(int id) {
    S2CGetMonthRewardResponse rep{.id = id};
    Reply(rep, FuncType::None, [&] { return shop().GetMonthDailyReward(id, rep); });
}

// The day goes to the component only; the reply's own day isn't filled here.
REQUEST(SignIn, S2CSignInResponse::Event, day)
void NetUtils::SignIn(int day) {
    S2CSignInResponse rep;
    Reply(rep, FuncType::SignIn, [&] { return shop().SignIn(day, rep); });
}

REQUEST(GetDailySuperCashReward, S2CDailyCashRewardResponse::Event, count)
void NetUtils::GetDailySuperCashReward(int count) {
    S2CDailyCashRewardResponse rep;
    Reply(rep, FuncType::SignIn, [&] { return shop().GetDailyCashReward(count, rep); });
}

REQUEST(UseCodeReward, S2CCodeRewardEvent::Event, id)
void NetUtils::UseCodeReward(int id) {
    S2CCodeRewardEvent rep;
    Reply(rep, FuncType::None, [&] { return LocalData::GetComp<CompCode>().ExchangeAward(id, rep); });
}
