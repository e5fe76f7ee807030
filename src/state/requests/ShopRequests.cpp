#include "state/requests/ShopRequests.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompCode.h"
#include "state/goods/CompShop.h"
#include "state/requests/Request.h"

static CompShop& shop() { return LocalData::GetComp<CompShop>(); }

REQUEST(BuyItem, S2CBuyResponse::Event, itemType, id, buyType)
void NetUtils::BuyItem(ItemType itemType, int id, BuyType buyType) {
    S2CBuyResponse rep{.itemType = itemType, .buyId = id, .buyType = buyType};
    Reply(rep, shop().Buy(itemType, id, buyType, rep));
}

REQUEST(UseItem, S2CUseItemResponse::Event, id, num)
void NetUtils::UseItem(int id, int num) {
    S2CUseItemResponse rep{.itemId = id, .num = num};
    Reply(rep, LocalData::GetComp<CompBag>().UseItem(id, num, rep));
}

REQUEST(BuyGoods, S2CBuyGoodsResponse::Event, type, id)
void NetUtils::BuyGoods(ShopGoodsType type, int id) {
    S2CBuyGoodsResponse rep{.type = type, .id = id};
    bool done = shop().BuyGoods(type, id, rep);
    if (done) rep.goodsStruct = shop().GetShopGoodsStruct();
    Reply(rep, done);
    if (done) LocalData::Flush(); // what money bought is on the disk before the game goes on
}

REQUEST(RequestGoods, S2CRequestGoodsResponse::Event)
void NetUtils::RequestGoods() {
    S2CRequestGoodsResponse rep{.goods = shop().GetShopGoodsStruct()};
    Reply(rep, true);
}

REQUEST(PopGoods, nullptr, id)
void NetUtils::PopGoods(int id) {
    shop().PopGoods(id);
    LocalData::Save();
}

REQUEST(GetMonthGoodsReward, S2CGetMonthRewardResponse::Event, id)
void NetUtils::GetMonthGoodsReward(int id) {
    S2CGetMonthRewardResponse rep{.id = id};
    Reply(rep, shop().GetMonthDailyReward(id, rep));
}

REQUEST(SignIn, S2CSignInResponse::Event, day)
void NetUtils::SignIn(int day) {
    S2CSignInResponse rep;
    Reply(rep, shop().SignIn(day, rep));
}

REQUEST(GetDailySuperCashReward, S2CDailyCashRewardResponse::Event, count)
void NetUtils::GetDailySuperCashReward(int count) {
    S2CDailyCashRewardResponse rep;
    Reply(rep, shop().GetDailyCashReward(count, rep));
}

REQUEST(UseCodeReward, S2CCodeRewardEvent::Event, id)
void NetUtils::UseCodeReward(int id) {
    S2CCodeRewardEvent rep;
    Reply(rep, LocalData::GetComp<CompCode>().ExchangeAward(id, rep));
}
