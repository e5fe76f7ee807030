/*
 * Shows one pack in a pop of its own and closes once it is bought, its countdown ends, or the
 * player goes on to the full view. The row from the window's parameter is kept in cfg and feeds
 * the ground, texts, price and reward cells. What the cells could not hold decides what the button
 * does, and a goods reply ends the offer.
 */
#include "core/constants/GameCfg.h"
#include "core/constants/Goods.h"
#include "core/tables/GoodsRows.h"
#include "screens/shop/BtnShopBuy.h"
#include "screens/shop/PackGround.h"
#include "screens/shop/Purchase.h"
#include "screens/shop/RewardCells.h"
#include "screens/shop/ShopActivityFrame.h"
#include "state/goods/CompShop.h"
#include "state/requests/ShopRequests.h"
#include "state/save/LocalData.h"
#include "ui/common/ItemIcons.h"
#include "ui/common/PopFrame.h"

// Offers a pack outside the shop. Opened with its row.
class GiftPop : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        frame = RegisterComp<PopFrame>();
        timer = RegisterComp<TimerNode>("timer");
        AddButtonEvent("btn_buy", [this] { OnClickBuy(); });
    }

    void OnShown() override {
        auto* row = Param<const TableGoodsPackage*>();
        cfg = row ? *row : nullptr;
        if (!cfg) return CloseSelf();
        OnReply(&GiftPop::OnBought);
        Need<PackGround>("ground")->Show(*cfg);
        Need<UiLoader>("loader_role")->SetUrl(cfg->Bg2);
        frame->SetTitle(cfg->Name.key);
        Need<UiText>("txt_desc")->SetText(cfg->Desc1.text());
        Need<BtnShopBuy>("btn_buy")->SetPack(*cfg);
        NeedController("sell_type")->SetPage(cfg->discountType);
        Need<UiLabel>("sell")->SetTitleKey(cfg->discountDesc.key);
        // OnShow returns false when rewards are left out. The button then gets a title other than
        // the price, which has to come after SetPack has dressed it.
        more = !Need<ShopGoodsRewardList>("rewards")->OnShow(*cfg);
        Need("txt_more")->SetVisible(more);
        if (more) Need<BtnShopBuy>("btn_buy")->SetTitleKey("12_strengthen_StrengthenUI_go");
        running = CountDown(timer, *cfg);
        NeedController("timer")->SetPage(running ? "running" : "none");
        Need<BoostItemSmall>("bonus/item")->ItemId(GameCfg::FirstFreeBoost);
    }

    void Refresh() override {
        const bool bonus = !LocalData::GetComp<CompShop>().recharged;
        NeedController("first_buy")->SetPage(bonus ? "bonus" : "none");
        // The frame makes 62 units of room for the bonus strip until the first recharge, then
        // none.
        frame->FitTo(Need("bonus"), bonus ? 62 : 0);
    }

    void UpdatePerSecond(float now) override {
        // A pack without a countdown leaves running false, so it stays open whatever the timer
        // says.
        if (running && timer->IsOver()) CloseSelf();
    }

    // Nobody buys what is not all to be seen.
    void OnClickBuy() {
        if (!more) return SellForMoney(*cfg); // who then says no still has the offer
        ShowAllOf(*cfg);
        CloseSelf();
    }

    void OnBought(const S2CBuyGoodsResponse&) { CloseSelf(); }

    const TableGoodsPackage* cfg = nullptr;
    PopFrame* frame = nullptr;
    TimerNode* timer = nullptr;
    bool running = false; // a countdown
    bool more = false;    // in it than the pop can show
};
REGISTER_WINDOW(GiftPop)
