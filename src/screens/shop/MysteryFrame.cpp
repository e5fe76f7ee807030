/*
 * Sells one mystery crate, whose type Sell sets once, in one of three ways: free while the guide
 * points here, for a ticket if the bag holds one, or for gems. Refresh works out the way and
 * leaves it in ticket, itemCfg and boostCfg; OnClickBuy acts on these fields. Only the guided
 * purchase skips the confirm pop, so its reply has to be caught here to show the bottle.
 */
#include "screens/shop/MysteryFrame.h"
#include "core/constants/Cash.h"
#include "core/constants/Features.h"
#include "core/constants/Goods.h"
#include "core/constants/UIId.h"
#include "core/tables/ItemRows.h"
#include "core/tables/ShopRows.h"
#include "screens/shop/BtnShopBuy.h"
#include "screens/shop/Purchase.h"
#include "state/goods/CompBag.h"
#include "state/guidance/GuideMgr.h"
#include "state/requests/ShopRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/WindowParams.h"
#include "ui/common/GuideArrow.h"

REGISTER_COMPONENT(MysteryFrame)

static const TableItem* crate(MysteryBoostType type) {
    // A crate is found by item type and by Color, which holds the MysteryBoostType number; null if
    // the table has no such row.
    return DataCache::GetTableData<TableItem>(
        [&](auto& row) { return row.ItemType == int(ItemType::RandomBoost) && row.Color == int(type); });
}

void MysteryFrame::OnBuilt() {
    buyBtn = Need<BtnShopBuy>("btn_buy");
    buyBtn->onClick.Set([this] { OnClickBuy(); });
    Need<UiButton>("btn_shade")->onClick.Set([this] { OnClickBuy(); });
    Need<UiButton>("btn_tip")->onClick.Set([this] {
        if (itemCfg) UIManager::I().ShowUI(UIId::PropIntroducePop, itemCfg->Id);
    });
}

void MysteryFrame::Sell(MysteryBoostType type) {
    realType = type;
    Refresh();
}

void MysteryFrame::OnShown() {
    asked = 0;
    HearReply(this, &MysteryFrame::OnBuy);
}

bool MysteryFrame::IsGuideTarget() const {
    return realType == MysteryBoostType::Normal && GuideMgr::I().Guide(FuncGuideType::ShopBuyBoost);
}

void MysteryFrame::Refresh() {
    itemCfg = crate(realType);
    boostCfg = itemCfg ? DataCache::Find<TableShopBoostChest>(itemCfg->Extra) : nullptr;
    // Without a chest row there is no price or description, and OnClickBuy does nothing for the
    // same reason.
    if (!boostCfg) return;
    bool guided = IsGuideTarget();
    GuideArrow::Point(buyBtn, guided);

    auto& bag = LocalData::GetComp<CompBag>();
    // The guide comes before the ticket, so a guided purchase leaves the ticket unspent.
    bool free = !guided && bag.HaveItem(boostCfg->CostItemId, 1);
    ticket = free ? DataCache::Find<TableItem>(boostCfg->CostItemId) : nullptr;
    NeedController("tool")->SetPage(ticket ? "ticket" : "none");
    if (ticket) {
        Need<UiLoader>("ticket/loader_tool")->SetUrl(ticket->Icon);
        Need<UiText>("ticket/txt_tool_count")->SetText(std::to_string(bag.GetItemCount(ticket->Id)));
        // A Normal crate paid by ticket is sold as the Free one: name, icon and bought id change,
        // while price row and description stay. Each Refresh starts again from realType, so the
        // swap ends with the last ticket.
        if (auto* other = realType == MysteryBoostType::Normal ? crate(MysteryBoostType::Free) : nullptr) itemCfg = other;
        buyBtn->SetToolInfo(ticket->Icon, 1);
    } else if (guided) buyBtn->SetStateToFree();
    else buyBtn->SetCash(CashType::SuperCash, boostCfg->CostSuperCash);
    SetTitleKey(itemCfg->Name.key);
    SetIcon(itemCfg->IconBig);
    Need<UiText>("txt_desc")->SetKey(boostCfg->Desc.key);
}

void MysteryFrame::OnClickBuy() {
    if (!boostCfg) return;
    if (ticket) return UIManager::I().ShopBuyConfim(ItemType::RandomBoost, itemCfg->Id, 1, ticket->Icon);
    if (!IsGuideTarget()) return BuyForGems(ItemType::RandomBoost, itemCfg->Id, boostCfg->CostSuperCash);
    // Noted before the request goes out, so that the reply finds it whenever it comes.
    asked = itemCfg->Id;
    NetUtils::BuyItem(ItemType::RandomBoost, itemCfg->Id, BuyType::SuperCash);
}

// What was bought in the confirm pop is shown by that one.
void MysteryFrame::OnBuy(const S2CBuyResponse& reply) {
    if (reply.itemType != ItemType::RandomBoost || reply.buyId != asked) return;
    asked = 0;
    UIManager::I().ShowUI(UIId::MysteryBoostPop, MysteryPopParam{reply.rewardId, reply.buyId, "", false});
}
