/*
 * Offers two mystery crates and, below them, the boosts of the day. The crates are registered with
 * the window and run on their own after Sell. The daily boosts are read from the saved shop data
 * at every Refresh and drawn by frames, which send a tap on to the gem purchase with the cost they
 * kept.
 */
#include "core/NumberFormatter.h"
#include "core/constants/Cash.h"
#include "core/tables/ItemRows.h"
#include "screens/shop/IShopItem.h"
#include "screens/shop/MysteryFrame.h"
#include "screens/shop/Purchase.h"
#include "state/goods/CompShop.h"
#include "state/save/LocalData.h"
#include "ui/common/ItemIcons.h"
#include "ui/common/PriceButtons.h"
#include "ui/common/TimerNode.h"

// A bottle of the day, sold once.
class ShopBoostFrame : public UiLabel {
public:
    void OnBuilt() override {
        for (const char* button : {"btn_buy", "btn_shade"}) Need<UiButton>(button)->onClick.Set([this] { OnClickBuy(); });
    }

    void OnShow(const GoodsInfo& offer) {
        cfg = DataCache::Find<TableItem>(offer.itemId);
        auto* boost = DataCache::Find<TableBoostItem>(offer.itemId);
        // Both rows are needed: the item gives name and text, the boost row the price.
        if (!cfg || !boost) return;
        cost = boost->Price;
        NeedController("state")->SetPage(offer.sell ? "sold" : "sale");
        Need<BoostItemBig>("boost_item")->SetItemCfg(cfg);
        SetTitle(NumberFormatter::ConvertTimeToString(cfg->Duration));
        Need<UiText>("txt_desc")->SetKey(cfg->Desc.key);
        Need<BtnCost>("btn_buy")->SetPrice(int(CashType::SuperCash), cost);
    }

private:
    void OnClickBuy() {
        // The whole frame can be tapped, so the page is asked first: a sold boost ignores the tap.
        if (cfg && NeedController("state")->Shows("sale")) BuyForGems(ItemType(cfg->ItemType), cfg->Id, cost);
    }

    const TableItem* cfg = nullptr;
    double cost = 0;
};
REGISTER_COMPONENT(ShopBoostFrame)

// Surprises on top, the bottles of the day below.
class ShopBoostNode : public IShopItem {
public:
    void OnInit(UIWindow* window) override {
        list = Need<UiList>("n2/list");
        timer = window->RegisterComp(Need<TimerNode>("n2/timer"));
        // Registered first, then told its type; Sell refreshes the crate at once, so it does not
        // wait for the window's next refresh.
        window->RegisterComp(Need<MysteryFrame>("left"))->Sell(MysteryBoostType::Normal);
        window->RegisterComp(Need<MysteryFrame>("right"))->Sell(MysteryBoostType::Super);
    }

    void Refresh() override {
        // Rows are added when short and hidden when in excess, but not removed. With two rows and
        // three offers one is added; if two offers follow, the third row is hidden and kept for
        // later.
        auto& offers = LocalData::GetComp<CompShop>().curBoostInfos;
        while (list->Count() < int(offers.size())) list->AddRow();
        for (int i = 0; i < list->Count(); i++) {
            list->Row(i)->SetVisible(i < int(offers.size()));
            if (i < int(offers.size())) list->RowAs<ShopBoostFrame>(i)->OnShow(*offers[size_t(i)]);
        }
        list->Arrange();
        timer->OnShow();
    }

private:
    UiList* list = nullptr;
    TimerNode* timer = nullptr;
};
REGISTER_COMPONENT(ShopBoostNode)
