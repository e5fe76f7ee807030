/*
 * Shows packs on the shop's shelves and keeps their countdowns. A node takes the pack ids of one
 * kind from the goods, adds a frame for each and registers it with the window, so that it gets its
 * updates every second. When a countdown ends, the frame asks for the goods again.
 */
#include "screens/shop/ShopActivityFrame.h"
#include "core/tables/GoodsRows.h"
#include "rules/ShopLogic.h"
#include "screens/shop/BtnShopBuy.h"
#include "screens/shop/PackGround.h"
#include "screens/shop/Purchase.h"
#include "screens/shop/RewardCells.h"
#include "state/requests/ShopRequests.h"

REGISTER_COMPONENT(ShopActivityFrame)
REGISTER_COMPONENT(NoTitleActivityNode)
REGISTER_COMPONENT(TitleActivityNode)

bool CountDown(TimerNode* timer, const TableGoodsPackage& pack) {
    // No countdown at all is false as well, and the timer is then left alone.
    if (pack.countDown <= 0) return false;
    timer->OnShow(ShopLogic::SaleEnd(pack));
    // A sale that ended before the pack was shown does not count as running, so it sets off no new
    // request.
    return !timer->IsOver();
}

void ShopActivityFrame::OnBuilt() {
    timer = Need<TimerNode>("timer");
    Need<UiButton>("btn_shade")->onClick.Set([this] {
        if (cfg) ShowAllOf(*cfg);
    });
    Need<UiButton>("btn_buy")->onClick.Set([this] {
        if (cfg) SellForMoney(*cfg);
    });
}

void ShopActivityFrame::OnShow(const TableGoodsPackage& pack) {
    cfg = &pack;
    Need<PackGround>("ground")->Show(pack);
    Need<UiLoader>("loader_role")->SetUrl(pack.Bg2);
    SetTitleKey(pack.Name.key);
    Need<ShopGoodsRewardList>("reward_item")->OnShow(pack);
    Need<BtnShopBuy>("btn_buy")->SetPack(pack);
    NeedController("sell_type")->SetPage(pack.discountType);
    Need<UiLabel>("sell")->SetTitleKey(pack.discountDesc.key);
    running = CountDown(timer, pack);
    NeedController("timer")->SetPage(running ? "running" : "none");
}

// Too late for this one: what is on sale now?
void ShopActivityFrame::UpdatePerSecond(float now) {
    if (!running || !timer->IsOver()) return;
    // Cleared before asking, so that one countdown sends one request and not one each second.
    running = false;
    NeedController("timer")->SetPage("none");
    NetUtils::RequestGoods();
}

void NoTitleActivityNode::OnShow(const ShopGoodsStruct& goods, ActivityGoodsType type) {
    auto* list = Need<UiList>("list");
    auto* packs = goods.Get(type);
    // Emptied before the check, so a kind that is no longer on sale leaves no frames for Frame to
    // find.
    list->Clear();
    SetVisible(packs && !packs->empty());
    if (!Visible()) return;
    for (int id : *packs) {
        auto* pack = DataCache::Find<TableGoodsPackage>(id);
        // home is set in OnInit, so the node must be registered before goods are shown. Ids
        // without a table row are skipped.
        if (pack) home->RegisterComp(static_cast<ShopActivityFrame*>(list->AddRow()))->OnShow(*pack);
    }
    list->Arrange();
    // The height follows the arranged rows, with 10 units of space below.
    SetHeight(list->Y() + list->Height() + 10);
}

ShopActivityFrame* NoTitleActivityNode::Frame(int packId) const {
    auto* list = Find<UiList>("list");
    for (int i = 0; list && i < list->Count(); i++)
        if (auto* frame = list->RowAs<ShopActivityFrame>(i); frame && frame->Pack() && frame->Pack()->Id == packId) return frame;
    return nullptr;
}
