/*
 * Shows the gem packs and the month cards and starts their purchase for money. ShopSuperCashNode
 * makes one list row for each pack and fills the rows again on Refresh, so that the first-purchase
 * mark follows what has been bought. Each month card goes into a frame that is already part of the
 * layout. That frame derives its page from the purchase time and the next reward time, and the
 * page decides whether the timer runs and whether a tap on the shade counts.
 */
#include "core/NumberFormatter.h"
#include "core/constants/Goods.h"
#include "core/tables/GoodsRows.h"
#include "screens/shop/BtnShopBuy.h"
#include "screens/shop/IShopItem.h"
#include "screens/shop/PackGround.h"
#include "screens/shop/Purchase.h"
#include "screens/shop/RewardCells.h"
#include "state/goods/CompShop.h"
#include "state/requests/ShopRequests.h"
#include "state/save/LocalData.h"
#include "ui/common/PriceButtons.h"
#include "ui/common/TimerNode.h"
#include <algorithm>

static CompShop& shop() { return LocalData::GetComp<CompShop>(); }

// Gems for money. The first time a pack pays double.
class ShopSuperCashFrame : public UiLabel {
public:
    void OnBuilt() override {
        for (const char* button : {"btn_buy", "btn_shade"})
            Need<UiButton>(button)->onClick.Set([this] {
                if (cfg) BuyForMoney(*cfg);
            });
    }

    void OnShow(const TableGoodsSuperCash& row) {
        cfg = &row;
        std::string amount = NumberFormatter::MinifySuperCashValue(row.RewardSuperCash);
        SetTitle("x" + amount);
        SetIcon(row.Icon);
        // The extra is the same amount as in the title, which is what makes the first purchase
        // double.
        Need<UiText>("txt_extra")->SetKey("05_shop_SuperCash_extraReward", {amount});
        // A row marked both ways shows as popular, because that mark is tested first.
        NeedController("type")->SetPage(row.MostPopular ? "popular" : row.BestValue ? "best" : "plain");
        NeedController("first")->SetPage(shop().CheckHasBuySuperCash(row.ID) ? "known" : "first");
        Need<UiButton>("btn_buy")->SetTitle(Dollars(row.Price));
    }

private:
    const TableGoodsSuperCash* cfg = nullptr;
};
REGISTER_COMPONENT(ShopSuperCashFrame)

// A month card: on offer, with the day's gems to collect, or waiting for midnight.
class ShopMonthGoodsFrame : public UiLabel, public IUICompBase {
    // Used as page numbers of the "state" controller, so the order here must match its pages.
    enum Page { Offer, Claim, Wait };

public:
    void OnBuilt() override {
        stateCtr = NeedController("state");
        timer = Need<TimerNode>("timer");
        Need<UiButton>("btn_buy")->onClick.Set([this] { SellForMoney(*cfg); });
        Need<UiButton>("btn_claim")->onClick.Set([this] { NetUtils::GetMonthGoodsReward(cfg->Id); });
        Need<UiButton>("btn_shade")->onClick.Set([this] {
            if (stateCtr->Page() == Offer) ShowAllOf(*cfg);
        });
    }

    void OnInit(UIWindow* window) override { window->RegisterComp(timer); }

    void Sell(const TableMonthGoods& row) { cfg = &row; } // call it once
    int CardId() const { return cfg ? cfg->Id : 0; }

    void OnShown() override { Describe(); }

    void UpdatePerSecond(float now) override {
        // The frame moves on by itself when the countdown ends: to Claim, or back to Offer if the
        // card is gone.
        if (stateCtr->Page() == Wait && timer->IsOver()) Refresh();
    }

    void Refresh() override {
        auto card = shop().GetBuyMonthGoodsInfo(cfg->Id);
        const auto next = shop().GetNextMonthRewardTime(card.get());
        // Without a card, end is only a filler: the timer isn't started then, and the days come
        // from the full duration.
        const auto end = card ? card->buyTime.addSeconds(cfg->Duration) : next;
        // A reward is ready from the very second of its time, as only a later time means Wait.
        stateCtr->SetPage(!card ? Offer : next > DateTime::now() ? Wait : Claim);
        if (stateCtr->Page() == Wait) timer->OnShow(std::min(next, end)); // after its last gems only the end is left
        // Days still to come after the next reward time, or the whole term for a card not yet
        // bought. Both are in seconds and parts of a day are dropped: 216000 / 86400 = 2.5 shows
        // as 2.
        const double seconds = card ? end - next : cfg->Duration;
        Need<UiText>("n82")->SetKey(card ? "05_shop_MonthItemLeftDay_day" : "05_shop_SuperBossNode_day",
                                    {std::to_string(int(seconds / 86400))});
    }

private:
    void Describe() {
        SetTitleKey(cfg->Name.key);
        Need<PackGround>("ground")->Show(*cfg);
        Need<UiLoader>("loader_role")->SetUrl(cfg->Bg2);
        Need<UiText>("total/txt_cash")->SetText(NumberFormatter::MinifySuperCashValue(cfg->TotalSuperCash));
        Need<UiText>("total/txt_daily")->SetKey("05_shop_ShopMonthGoodsFrame_continuous", {std::to_string(cfg->DailySuperCash)});
        Need<ShopItemCell>("item_2")->OnShow(
            {.type = RewardType(cfg->RewardType), .value = cfg->RewardId, .num = cfg->RewardNum});
        Need<BtnShopBuy>("btn_buy")->SetRealCash(cfg->Price);
    }

    // Used without a test by the taps, Describe and Refresh, so Sell has to come before the frame
    // is registered with the window, as ShopSuperCashNode::OnInit does.
    const TableMonthGoods* cfg = nullptr;
    UiController* stateCtr = nullptr;
    TimerNode* timer = nullptr;
};
REGISTER_COMPONENT(ShopMonthGoodsFrame)

// Gems, and the month cards.
class ShopSuperCashNode : public IShopItem {
public:
    void OnInit(UIWindow* window) override {
        list = Need<UiList>("list");
        for (auto& row : DataCache::GetTable<TableGoodsSuperCash>())
            static_cast<ShopSuperCashFrame*>(list->AddRow())->OnShow(row);
        list->Arrange();
        for (auto& row : DataCache::GetTable<TableMonthGoods>()) {
            // The card's extra reward picks the frame. Each frame takes a single row, so the table
            // may hold only one card with a SuperBoss and one without.
            bool manager = RewardType(row.RewardType) == RewardType::SuperBoss;
            cards.push_back(Need<ShopMonthGoodsFrame>(manager ? "boss_goods" : "cash_goods"));
            cards.back()->Sell(row);
            window->RegisterComp(cards.back());
        }
    }

    void Refresh() override {
        int i = 0;
        for (auto& row : DataCache::GetTable<TableGoodsSuperCash>()) list->RowAs<ShopSuperCashFrame>(i++)->OnShow(row);
    }

    UiObject* PlaceOf(const ShopParam& wanted) override {
        // A tap on the gem tab passes the waiting card's id, and the shop scrolls to that card.
        // Without a match, null sends it to the top of the section.
        for (auto* card : cards)
            if (card->CardId() == wanted.id) return card;
        return nullptr;
    }

private:
    UiList* list = nullptr;
    std::vector<ShopMonthGoodsFrame*> cards;
};
REGISTER_COMPONENT(ShopSuperCashNode)
