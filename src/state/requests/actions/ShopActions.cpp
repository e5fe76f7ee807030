/*
 * Handles the requests for the shop, the bag and reward codes. The components decide and change
 * the state, while the handlers copy the request into the reply and pass the result to Reply.
 * ActionPopGoods alone isn't answered. Buying goods for money is the one case with work after the
 * reply.
 */
#include "state/goods/CompBag.h"
#include "state/goods/CompCode.h"
#include "state/goods/CompShop.h"
#include "state/requests/actions/Actions.h"
#include "state/requests/actions/Reply.h"

static CompShop& shop() { return LocalData::GetComp<CompShop>(); }

void ActionBuyItem::TakeAction(const MessageData& msg) {
    S2CBuyResponse rep;
    rep.itemType = msg.itemType;
    rep.buyId = msg.buyId;
    rep.buyType = msg.buyType;
    Reply(rep, shop().Buy(msg.itemType, msg.buyId, msg.buyType, rep));
}

void ActionUseItem::TakeAction(const MessageData& msg) {
    S2CUseItemResponse rep;
    rep.itemId = msg.itemId;
    rep.num = msg.num;
    Reply(rep, LocalData::GetComp<CompBag>().UseItem(msg.itemId, msg.num, rep));
}

void ActionBuyGoods::TakeAction(const MessageData& msg) {
    S2CBuyGoodsResponse rep;
    rep.type = msg.type;
    rep.id = msg.id;
    // Kept in a variable because it is needed three times: for the shop's new state, for Reply and
    // for the flush.
    bool done = shop().BuyGoods(msg.type, msg.id, rep);
    // Must come before Reply, which moves the message away, and after BuyGoods, so that it shows
    // what is on sale now.
    if (done) rep.goodsStruct = shop().GetShopGoodsStruct();
    Reply(rep, done);
    // Comes after Reply, so that mission progress counted there is in the state by the time it is
    // written. A refused purchase costs no write.
    if (done) LocalData::Flush(); // what money bought is on the disk before the game goes on
}

void ActionRequestGoods::TakeAction(const MessageData& msg) {
    S2CRequestGoodsResponse rep;
    rep.goods = shop().GetShopGoodsStruct();
    // Reading the shop can't be refused, so the answer is a success each time.
    Reply(rep, true);
}

void ActionPopGoods::TakeAction(const MessageData& msg) { shop().PopGoods(msg.GoodsId); }

void ActionGetMonthReward::TakeAction(const MessageData& msg) {
    S2CGetMonthRewardResponse rep;
    rep.id = msg.id;
    Reply(rep, shop().GetMonthDailyReward(msg.id, rep));
}

void ActionSignIn::TakeAction(const MessageData& msg) {
    S2CSignInResponse rep;
    Reply(rep, shop().SignIn(msg.day, rep));
}

void ActionDailyCashReward::TakeAction(const MessageData& msg) {
    S2CDailyCashRewardResponse rep;
    Reply(rep, shop().GetDailyCashReward(msg.count, rep));
}

void ActionCodeReward::TakeAction(const MessageData& msg) {
    S2CCodeRewardEvent rep;
    Reply(rep, LocalData::GetComp<CompCode>().ExchangeAward(msg.codeId, rep));
}
