/*
 * Lists the instant-cash offers and keeps the payout on each row current. Refresh hands every
 * table entry to the list row of the same index, which keeps its item and gem price; after that
 * UpdatePerSecond has each row work out its amount again. A tap works it out once more before
 * buying, so a sale never goes through for less than the row was showing. OnInit has to come
 * first, as it makes the rows that the other two index.
 */
#include "core/Localization.h"
#include "core/NumberFormatter.h"
#include "core/constants/Cash.h"
#include "core/constants/Goods.h"
#include "core/tables/ItemRows.h"
#include "core/tables/ShopRows.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "rules/OfferLogic.h"
#include "screens/shop/IShopItem.h"
#include "screens/shop/Purchase.h"
#include "ui/UIManager.h"
#include "ui/common/ItemIcons.h"
#include "ui/common/PriceButtons.h"

// Hours of income, paid at once in the present mine's cash.
class ShopInstantFrame : public UiLabel {
public:
    void OnBuilt() override {
        for (const char* button : {"btn_buy", "btn_shade"})
            Need<UiButton>(button)->onClick.Set([this] {
                if (!cfg) return;
                // Kept aside because ShowAmount overwrites amount. With 500 on show and 400 due
                // now, the tap only redraws the row, and the next tap is measured against 400.
                const double shown = amount;
                ShowAmount();
                if (amount < shown) return; // a boost has just ended: the player decides anew
                if (!whyNot) BuyForGems(ItemType::InstantCash, cfg->Id, cost);
                else UIManager::I().ShowTip(QLocalization::Local(whyNot));
            });
    }

    void OnShow(const TableShopInstantCash& goods) {
        // An id without an item leaves cfg null, and then the taps and ShowAmount do nothing.
        cfg = DataCache::Find<TableItem>(goods.GoodsId);
        if (!cfg) return;
        cost = goods.CostSuperCash;
        SetTitleKey(cfg->Name.key);
        SetIcon(ItemPicture(*cfg, true));
        Need<BtnCost>("btn_buy")->SetPrice(int(CashType::SuperCash), cost);
        ShowAmount();
    }

    // What is paid at this moment.
    void ShowAmount() {
        if (!cfg) return;
        amount = Calculation::I().CalcInstantCash(cfg->Duration, 0);
        Need<UiText>("cash_info")->SetText(NumberFormatter::MinifyFormat(amount));
        // Null means that it is on sale; otherwise this is the text key of the reason, which a tap
        // shows as a tip.
        whyNot = OfferLogic::WhyNoPayday();
        Need<BtnCost>("btn_buy")->SetGrey(whyNot ? 1 : 0);
    }

private:
    const TableItem* cfg = nullptr;
    double cost = 0, amount = 0;
    const char* whyNot = nullptr; // it isn't sold now: no gems for nothing
};
REGISTER_COMPONENT(ShopInstantFrame)

class ShopInstantNode : public IShopItem {
public:
    void OnInit(UIWindow*) override {
        list = Need<UiList>("list");
        for (size_t i = 0; i < DataCache::GetTable<TableShopInstantCash>().size(); i++) list->AddRow();
        list->Arrange();
    }

    // The present mine is another one when a fair closes meanwhile.
    void Refresh() override {
        const bool stays = MapLogic::GetMapType(Calculation::I().currentMineId) == MapType::Normal;
        NeedController("cash")->SetPage(stays ? "stays" : "goes");
        int i = 0;
        for (auto& row : DataCache::GetTable<TableShopInstantCash>()) list->RowAs<ShopInstantFrame>(i++)->OnShow(row);
    }

    void UpdatePerSecond(float) override {
        for (int i = 0; i < list->Count(); i++) list->RowAs<ShopInstantFrame>(i)->ShowAmount();
    }

private:
    UiList* list = nullptr;
};
REGISTER_COMPONENT(ShopInstantNode)
