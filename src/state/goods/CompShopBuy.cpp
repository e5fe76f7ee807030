/*
 * Sells shop items for super cash, mine cash, a ticket or a video. Buy finds the item's row and
 * hands it to the method for its type, which makes its checks before it gives or takes anything.
 * The usual end is canPay and then buy, which takes the super cash and puts the item in the bag;
 * the free chest, the mystery chest and research points for mine cash go their own ways.
 */
#include "core/constants/Cash.h"
#include "core/constants/Features.h"
#include "core/constants/GameCfg.h"
#include "core/constants/Goods.h"
#include "core/constants/Requests.h"
#include "core/tables/GuideRows.h"
#include "core/tables/ItemRows.h"
#include "core/tables/ResearchRows.h"
#include "core/tables/ShopRows.h"
#include "rules/BoostLogic.h"
#include "rules/ChestLogic.h"
#include "rules/MapLogic.h"
#include "rules/OfferLogic.h"
#include "rules/ShopLogic.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompCash.h"
#include "state/goods/CompShop.h"
#include "state/growth/CompResearch.h"
#include "state/guidance/GuideMgr.h"
#include "state/guidance/RecordMgr.h"
#include "state/requests/ShopRequests.h"
#include "state/save/LocalData.h"

// Purchases with super cash, mine cash or a video.

static CompCash& wallet() { return LocalData::GetComp<CompCash>(); }

static bool canPay(int superCash, NetMessageBase& rep) {
    // This only looks and takes nothing. A price equal to the balance passes.
    if (wallet().CheckEnough(CashType::SuperCash, superCash)) return true;
    rep.Refuse(Refusal::NotEnoughGems);
    return false;
}

static void buy(const TableItem& item, int gems) {
    // The result of Reduce isn't looked at, so callers must have passed canPay with the same
    // price.
    wallet().Reduce(CashType::SuperCash, gems);
    LocalData::GetComp<CompBag>().AddBought({.value = item.Id, .num = 1, .autoUse = true}, gems);
}

bool CompShop::Buy(ItemType itemType, int buyId, BuyType buyType, S2CBuyResponse& rep) {
    auto item = DataCache::Find<TableItem>(buyId);
    if (!item) return rep.TableError<TableItem>(buyId);
    switch (itemType) {
    case ItemType::OnlineBoost: return BuyBoost(*item, rep);
    case ItemType::Chest: return BuyChest(*item, buyType, rep);
    case ItemType::RandomChest: return BuyRandomChest(*item, rep);
    case ItemType::ResearchPoint: return BuyResearchPoint(*item, buyType, rep);
    case ItemType::InstantCash: return BuyInstantCash(*item, rep);
    case ItemType::RandomBoost: return BuyRandomBoost(*item, rep);
    default: return false;
    }
}

bool CompShop::BuyBoost(const TableItem& item, NetMessageBase& rep) {
    auto row = DataCache::Find<TableBoostItem>(item.Id);
    if (!row) return rep.TableError<TableBoostItem>(item.Id);
    if (!canPay(row->Price, rep)) return false;
    // An item can be bought only while it is among the day's offers. The mark is set on the saved
    // offer itself, so it stays sold until the offers are cleared.
    for (auto& offer : curBoostInfos) {
        if (offer->itemId != item.Id) continue;
        if (offer->sell) return rep.Refuse(Refusal::AlreadyBought);
        buy(item, row->Price);
        return offer->sell = true;
    }
    return rep.Refuse(Refusal::OfferIsOver);
}

const char* CompShop::WhyNoChest(const TableItem& chest) const {
    // Only a RandomChest is tied to the day's offer; other chests just have to pass
    // ChestLogic::CanHold.
    if (ItemType(chest.ItemType) == ItemType::RandomChest) {
        if (!curChestInfo || curChestInfo->itemId != chest.Id) return Refusal::OfferIsOver;
        if (curChestInfo->sell) return Refusal::AlreadyBought;
    }
    return ChestLogic::CanHold(chest) ? nullptr : Refusal::ChestIsEmpty;
}

bool CompShop::BuyRandomChest(const TableItem& item, NetMessageBase& rep) {
    auto row = DataCache::Find<TableShopDaliyChest>(item.Extra);
    if (!row) return rep.TableError<TableShopDaliyChest>(item.Extra);
    // Asked before the price, so a player short of super cash still learns that the offer is over
    // or already bought.
    if (auto why = WhyNoChest(item)) return rep.Refuse(why);
    if (!canPay(row->SuperCashCost, rep)) return false;
    curChestInfo->sell = true;
    buy(item, row->SuperCashCost);
    return true;
}

bool CompShop::BuyChest(const TableItem& item, BuyType buyType, NetMessageBase& rep) {
    auto row = DataCache::Find<TableShopSkinChest>(item.Extra);
    if (!row) return rep.TableError<TableShopSkinChest>(item.Extra);
    if (auto why = WhyNoChest(item)) return rep.Refuse(why);
    // There are two ways to the chest: its price in super cash, or a video for the one free chest
    // when its day has come. Any other combination ends in the refusal below.
    if (buyType == BuyType::SuperCash) {
        if (!canPay(row->Price, rep)) return false;
        buy(item, row->Price);
    } else if (buyType == BuyType::WatchAd && item.Id == ShopLogic::FreeChestId() && GiftTime() >= GetNextSkinWatchTime()) {
        // The video counts for the day on which it began: one that runs from 23:59 to 00:01 leaves
        // the new day's free chest open.
        lastFreeSkinTime = GiftTime();
        LocalData::GetComp<CompBag>().AddReward(item.Id, 1);
    } else return rep.Refuse(Refusal::AlreadyCollected);
    return true;
}

bool CompShop::BuyInstantCash(const TableItem& item, NetMessageBase& rep) {
    // This table is searched by GoodsId, not by the item's Extra as in the chest methods.
    auto row = DataCache::GetTableData<TableShopInstantCash>([&](auto& row) { return row.GoodsId == item.Id; });
    if (!row) return rep.TableError<TableShopInstantCash>(item.Id);
    if (auto why = OfferLogic::WhyNoPayday()) return rep.Refuse(why);
    if (!canPay(row->CostSuperCash, rep)) return false;
    buy(item, row->CostSuperCash);
    return true;
}

// The mystery chest: free once in the tutorial, then for a ticket, else for super cash.
bool CompShop::BuyRandomBoost(const TableItem& item, S2CBuyResponse& rep) {
    auto row = DataCache::Find<TableShopBoostChest>(item.Extra);
    if (!row) return rep.TableError<TableShopBoostChest>(item.Extra);
    auto& bag = LocalData::GetComp<CompBag>();
    auto& guides = GuideMgr::I();
    auto guide = guides.GetGuideCfg(FuncGuideType::ShopBuyBoost);
    // Here the prize is the one named in the guide's row, with no draw and no price.
    if (item.Id == GameCfg::GuideMystryId && guide && guides.Guide(FuncGuideType::ShopBuyBoost)) {
        guides.FinishGuide(FuncGuideType::ShopBuyBoost);
        RecordMgr::I().OnSystemEventFinish(FuncGuideType::ShopBuyBoost);
        rep.rewardId = guide->Extra;
        bag.Add(rep.rewardId, 1, true);
        return true;
    }

    // A ticket is used first, even by a player with enough super cash, and makes the look at the
    // balance unnecessary.
    bool ticket = bag.HaveItem(row->CostItemId, 1);
    if (!ticket && !canPay(row->CostSuperCash, rep)) return false;
    // Drawn before anything is paid: a draw without a result ends here with ticket and super cash
    // untouched.
    int won = BoostLogic::RandomMysteryChest(row->Id);
    if (won <= 0) return false;
    rep.rewardId = won;
    bag.Add(won, 1, true);
    if (ticket) bag.Reduce(row->CostItemId, 1);
    else wallet().Reduce(CashType::SuperCash, row->CostSuperCash);
    return true;
}

bool CompShop::BuyResearchPoint(const TableItem& item, BuyType buyType, NetMessageBase& rep) {
    auto row = DataCache::Find<TableShopResearchPoint>(item.Extra);
    if (!row) return rep.TableError<TableShopResearchPoint>(item.Extra);
    if (auto why = LocalData::GetComp<CompResearch>().WhyNoPoints(row->ResearchType, row->Point)) return rep.Refuse(why);
    // Any buyType other than Cash is charged in super cash.
    if (buyType != BuyType::Cash) {
        if (!canPay(row->CostSuperCash, rep)) return false;
        buy(item, row->CostSuperCash);
        return true;
    }

    // The map itself isn't used; a research type without one is turned away before payment.
    if (!MapLogic::GetMapCfgByResearchPoint(row->ResearchType))
        return rep.InvalidValue(NetErrorCode::ResearchToMapIdError, row->ResearchType);
    // A gift skips the payment and finishes the guide. Otherwise Reduce checks and pays in one
    // step, and when it returns false the balance is unchanged, so nothing has to be given back.
    if (ShopLogic::IsGift(*row)) GuideMgr::I().FinishGuide(FuncGuideType::ShopBuyResearch);
    else if (!wallet().Reduce(row->CostCashType, ShopLogic::GetBuyResearchCost(row->ResearchType, row->Point)))
        return rep.Refuse(Refusal::NotEnoughCash);
    // Research points are held in the wallet like a currency, with the research type as their cash
    // id.
    wallet().Add(row->ResearchType, row->Point);
    LocalData::GetComp<CompResearch>().AddResearchBuyCount(row->ResearchType, row->Point);
    return true;
}
