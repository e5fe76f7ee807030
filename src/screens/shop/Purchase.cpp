/*
 * Holds the paths to a purchase that the shop's screens share. The money paths build a question
 * from a table row and send the request once the player agrees; SellForMoney puts the full view in
 * its place when a super manager is among the goods. Gems are checked against the purse before the
 * confirm pop opens. The last function picks the page for a chest that costs nothing.
 */
#include "screens/shop/Purchase.h"
#include "core/NumberFormatter.h"
#include "core/constants/Cash.h"
#include "core/constants/Goods.h"
#include "core/constants/UIId.h"
#include "core/tables/GoodsRows.h"
#include "core/tables/ItemRows.h"
#include "rules/ChestLogic.h"
#include "rules/ShopLogic.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompCash.h"
#include "state/goods/CompShop.h"
#include "state/requests/ShopRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/WindowParams.h"
#include "ui/common/ItemIcons.h"
#include "ui/common/PriceButtons.h"
#include <algorithm>

// The answer comes later, so type and id are captured by value and nothing of the row has to be
// kept for it.
static void ask(const std::string& name, float price, ShopGoodsType type, int id, const std::vector<std::string>& odds = {}) {
    BuyConfimInGameParam question{"shop_pay", 0, "store", "17_pop_buy_confim", {name, Dollars(price)}, odds};
    UIManager::I().Ask(question, [type, id] { NetUtils::BuyGoods(type, id); });
}

void BuyForMoney(const TableGoodsSuperCash& gems) {
    // On the first purchase a row of 500 gems is offered as 1000, at the same price.
    const bool first = !LocalData::GetComp<CompShop>().CheckHasBuySuperCash(gems.ID); // pays double
    const std::string amount = NumberFormatter::MinifySuperCashValue(gems.RewardSuperCash * (first ? 2 : 1));
    ask("[img]" + CashIcon(CashType::SuperCash) + "[/img] " + amount, gems.Price, ShopGoodsType::SuperCash, gems.ID);
}

void BuyForMoney(const TableMonthGoods& card) { ask(card.Name.text(), card.Price, ShopGoodsType::MonthGoods, card.Id); }

void BuyForMoney(const TableGoodsPackage& pack) {
    std::vector<std::string> odds;
    // Odds are listed just for rewards that are items and have a text for them; other kinds of
    // reward share the value field but are no item ids.
    if (auto* rewards = ShopLogic::GetGoodsRewards(pack.ItemPackage))
        for (auto& reward : *rewards)
            if (auto* item = reward.type == RewardType::Item ? DataCache::Find<TableItem>(reward.value) : nullptr)
                if (auto text = OddsText(item->Name.text(), ChestLogic::Odds(*item)); !text.empty()) odds.push_back(text);
    ask(pack.Name.text(), pack.realPrice, ShopGoodsType::ActivityGoods, pack.Id, odds);
}

void ShowAllOf(const TableMonthGoods& card) {
    UIManager::I().ShowUI(UIId::ActivityDetailsUI, GoodsDetailParam{ShopGoodsType::MonthGoods, &card, nullptr});
}

void ShowAllOf(const TableGoodsPackage& pack) {
    UIManager::I().ShowUI(UIId::ActivityDetailsUI, GoodsDetailParam{ShopGoodsType::ActivityGoods, nullptr, &pack});
}

// A template over the row type: the overloads of ShowAllOf and BuyForMoney are chosen by it, so
// both must exist for a new kind of goods.
static void sell(const auto& goods, bool withManager) {
    if (withManager) ShowAllOf(goods);
    else BuyForMoney(goods);
}

void SellForMoney(const TableMonthGoods& card) { sell(card, RewardType(card.RewardType) == RewardType::SuperBoss); }

void SellForMoney(const TableGoodsPackage& pack) {
    auto* rewards = ShopLogic::GetGoodsRewards(pack.ItemPackage);
    // One manager anywhere among the rewards is enough; a pack without a reward list goes straight
    // to the question.
    sell(pack, rewards && std::ranges::count(*rewards, RewardType::SuperBoss, &RewardInfo::type));
}

void BuyForGems(ItemType type, int itemId, double cost) {
    if (LocalData::GetComp<CompCash>().CheckEnough(CashType::SuperCash, cost)) UIManager::I().ShopBuyConfim(type, itemId, cost);
    else UIManager::I().ShowUI(UIId::CommonConfirmPop);
}

const char* FreePage(const TableItem& chest) {
    // Both must hold: it is the free chest, and a free video is left. Who has bought off the ads
    // then gets "gift".
    if (chest.Id != ShopLogic::FreeChestId() || !ShopLogic::HasFreeVideo()) return "none";
    return LocalData::GetComp<CompBag>().HaveNoAds() ? "gift" : "free";
}
