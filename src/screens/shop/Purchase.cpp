#include "screens/shop/Purchase.h"
#include "core/Clock.h"
#include "core/Reset.h"
#include "core/constants/Cash.h"
#include "core/constants/UIId.h"
#include "state/goods/CompCash.h"
#include "state/requests/ShopRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"

static double nextPurchase = 0;
static OnReset reset([] { nextPurchase = 0; });

void BuyForMoney(ShopGoodsType type, int id) {
    if (Clock::time() < nextPurchase) return;
    nextPurchase = Clock::time() + 1;
    NetUtils::BuyGoods(type, id);
}

void BuyForGems(ItemType type, int itemId, double cost) {
    if (LocalData::GetComp<CompCash>().CheckEnough(CashType::SuperCash, cost)) UIManager::I().ShopBuyConfim(type, itemId, cost);
    else UIManager::I().ShowUI(UIId::CommonConfirmPop);
}
