/*
 * Shows the cards that a chest holds and sells it for gems or for a watched ad. OnShown looks up
 * the item, fills the lines and fixes the price; Refresh settles what may change while the window
 * is open, namely whether the chest can be bought or had free. Both ways of paying end in Buy, and
 * the window closes when the reply reaches OnBought.
 */
#include "core/Localization.h"
#include "core/constants/Cash.h"
#include "core/constants/Events.h"
#include "core/constants/Goods.h"
#include "core/constants/UIId.h"
#include "core/tables/ItemRows.h"
#include "core/tables/ShopRows.h"
#include "rules/ChestLogic.h"
#include "screens/shop/BtnShopBuy.h"
#include "screens/shop/Purchase.h"
#include "state/goods/CompCash.h"
#include "state/goods/CompShop.h"
#include "state/requests/ShopRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/ButtonVideo.h"
#include "ui/common/ItemIcons.h"
#include "ui/common/PopFrame.h"

// What a chest holds at this moment, and the way to buy it. Opened with the chest's item id.
class BoxInfoPop : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        frame = RegisterComp<PopFrame>();
        lines = GetList("lines");
        btnBuy = Need<BtnShopBuy>("btn_buy");
        btnBuy->onClick.Set([this] { OnBuyBox(); });
        auto* free = RegisterComp<ButtonVideo>("btn_free");
        free->SetTitle("05_shop_ChestFrame_free");
        free->WatchPosition = "BoxInfoPop";
        // A watched ad goes straight to Buy, without the checks of OnBuyBox, as no gems are spent.
        free->OnWatchSucceedCallBack = [this] { Buy(BuyType::WatchAd); };
    }

    void OnShown() override {
        auto* id = Param<int>();
        cfg = id ? DataCache::Find<TableItem>(*id) : nullptr;
        // Without an item there is nothing to show, and the lines below all read cfg.
        if (!cfg) return CloseSelf();
        OnReply(&BoxInfoPop::OnBought);
        // Whether the free chest can be offered may change with the network and with the loading
        // of a video, so each of these events repeats Refresh.
        for (auto event : {SDKEvent::OnNetChanged, SDKEvent::VideoLoadSuccess, SDKEvent::VideoLoadFailed})
            AddCustomEvent(event, this, &BoxInfoPop::Refresh);
        Need<UiText>("n1")->SetText(cfg->Name.text());
        Need<UiLoader>("icon_box")->SetUrl(ItemPicture(*cfg, true));
        // Colours count from 1 and pages from 0, so colour 1 shows page 0.
        NeedController("type")->SetPage(cfg->Color - 1);
        lines->Clear();
        ShowContents();
        lines->Arrange();
        // The height is known once the lines are arranged. The ground is 66 higher than they are:
        // lines of 200 make it 266.
        frame->FitTo(Need("ground"), lines->Height() + 66);
        // Kept, so that OnBuyBox checks the same amount that the button shows.
        cost = ChestLogic::PriceOf(*cfg);
        btnBuy->SetCash(CashType::SuperCash, cost);
    }

    void Refresh() override {
        // Null when the chest can be bought, otherwise the text key of the reason.
        auto* why = LocalData::GetComp<CompShop>().WhyNoChest(*cfg);
        btnBuy->SetGrey(why != nullptr);
        // Compares the characters; comparing the pointers would tell just whether both are the
        // same address.
        const bool bought = why && std::string_view(why) == Refusal::AlreadyBought;
        NeedController("buy")->SetPage(bought ? "bought" : "offer");
        NeedController("free")->SetPage(FreePage(*cfg));
        const bool gift = NeedController("free")->Shows("gift");
        // A free chest takes precedence over the bought title.
        frame->SetTitle(gift ? "05_shop_ChestFrame_free" : bought ? "game_shop_bought" : "17_pop_BuyConfimInGame_title");
    }

    // --- contents ---

    enum Rarity { Common, Rare, Epic, Legendary };

    void AddLine(Rarity rarity, const char* key, int number) {
        // Kinds of cards that the chest doesn't hold get no line, so callers pass their numbers
        // unchecked.
        if (number <= 0) return;
        auto* line = static_cast<UiLabel*>(lines->AddRow());
        // The rarity is used as the page number, from Common 0 to Legendary 3. The index into
        // certain is one higher: Legendary goes with certain[4].
        line->NeedController("color")->SetPage(rarity);
        line->SetTitleKey(key, {std::to_string(number)});
    }

    void AddNote(const std::string& words, float height = 74) {
        auto* note = static_cast<UiLabel*>(lines->AddRow("shop/CardOdds"));
        note->SetTitle(words);
        note->SetHeight(height);
    }

    void ShowContents() {
        const ChestOdds odds = ChestLogic::Odds(*cfg);
        auto& certain = odds.certain;
        // Extra is taken as the id of a skin chest for items of type Chest alone. For others, or
        // when no such row exists, drawn is null and the item's own description is shown instead
        // of the odds.
        auto* drawn = ItemType(cfg->ItemType) == ItemType::Chest ? DataCache::Find<TableShopSkinChest>(cfg->Extra) : nullptr;
        Need<UiText>("txt_num")->SetKey("05_shop_BoxInfoPop_card", {std::to_string(odds.cards)});
        // An empty chest gets this one text, with neither lines nor notes.
        if (odds.cards == 0) return Need<UiText>("n5")->SetKey(Refusal::ChestIsEmpty);
        // A drawn chest of colour 1 shows a single line: 10 cards read as 10 random ones. From
        // colour 3 on, a drawn chest takes its first line from odds.legendary instead of the
        // certain cards.
        if (drawn && cfg->Color == 1) AddLine(Common, "05_shop_BoxInfoPop_randomCard", odds.cards);
        else {
            if (!drawn || cfg->Color == 2) AddLine(Legendary, "05_shop_BoxInfoPop_legendCard", certain[4]);
            else AddLine(Legendary, "05_shop_BoxInfoPop_getOneCard", odds.legendary);
            AddLine(Epic, "05_shop_BoxInfoPop_epicCard", certain[3]);
            AddLine(Rare, "05_shop_BoxInfoPop_rareCard", certain[2]);
            AddLine(Common, "05_shop_BoxInfoPop_randomCard", certain[1]);
        }
        // Counted before the notes are added, for they are rows of the same list and would make it
        // look filled.
        const bool atLeast = cfg->Color > 1 && lines->Count() > 0;
        Need<UiText>("n5")->SetKey(atLeast ? "05_shop_BoxInfoPop_includeAtLeast" : "05_shop_BoxInfoPop_contain");
        if (drawn) AddNote(OddsText(QLocalization::Local("game_shop_each_card"), odds));
        else AddNote(cfg->Desc.text(), 34); // whose cards, in one line
        AddNote(QLocalization::Local("game_shop_left_over"));
    }

    // --- buying ---

    void Buy(BuyType type) { NetUtils::BuyItem(ItemType(cfg->ItemType), cfg->Id, type); }

    void OnBuyBox() {
        // Asked again at the tap, since things may have changed since the last Refresh, and to
        // tell the player the reason.
        if (auto* why = LocalData::GetComp<CompShop>().WhyNoChest(*cfg)) return UIManager::I().ShowTip(QLocalization::Local(why));
        if (LocalData::GetComp<CompCash>().CheckEnough(CashType::SuperCash, cost)) return Buy(BuyType::SuperCash);
        // Too few gems. If the pop returns a value, this window closes to make way; without one it
        // stays open.
        UIManager::I().ShowUI(UIId::CommonConfirmPop, {}, [this](const std::any& toShop) {
            if (toShop.has_value()) CloseSelf();
        });
    }

    void OnBought(const S2CBuyResponse&) { CloseSelf(); }

    const TableItem* cfg = nullptr;
    int cost = 0;
    PopFrame* frame = nullptr;
    UiList* lines = nullptr;
    BtnShopBuy* btnBuy = nullptr;
};
REGISTER_WINDOW(BoxInfoPop)
