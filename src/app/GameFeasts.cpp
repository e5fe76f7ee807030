/*
 * Turns replies to requests into celebrations: a bought pack or month card, or the opening of the
 * mainland, puts a message at the front of CompMessage. Init registers both listeners, and other
 * replies pass without effect.
 */
#include "app/GameFeasts.h"
#include "core/constants/Goods.h"
#include "rules/MapLogic.h"
#include "state/guidance/CompMessage.h"
#include "state/requests/MineRequests.h"
#include "state/requests/OnReply.h"
#include "state/requests/ShopRequests.h"
#include "state/save/LocalData.h"

static void Celebrate(PropertyType type, int id) {
    DataMsgInfo feast;
    feast.proType = type;
    feast.propId = id;
    LocalData::GetComp<CompMessage>().AddFirst(std::move(feast));
}

static void OnPurchase(const S2CBuyGoodsResponse& reply) {
    if (reply.type == ShopGoodsType::ActivityGoods) Celebrate(PropertyType::BuyPack, reply.id);
    if (reply.type == ShopGoodsType::MonthGoods) Celebrate(PropertyType::BuyMonthCard, reply.id);
}

static void OnUnlock(const S2CUnlockMapResponse& reply) {
    if (reply.unlockType == UnlockType::Map && reply.unlockId == MapLogic::GetMainlandMapId())
        Celebrate(PropertyType::OpenMainland, reply.unlockId);
}

void GameFeasts::Init() {
    // Only its address matters, as the listeners' owner; being static, it stays valid.
    static const char owner = 0;
    HearReply(&owner, OnPurchase);
    HearReply(&owner, OnUnlock);
}
