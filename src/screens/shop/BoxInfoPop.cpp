#include "core/Localization.h"
#include "core/NumberFormatter.h"
#include "core/constants/Cash.h"
#include "core/constants/Events.h"
#include "core/constants/Goods.h"
#include "core/constants/UIId.h"
#include "core/tables/ItemRows.h"
#include "core/tables/ShopRows.h"
#include "rules/ShopLogic.h"
#include "screens/shop/BtnShopBuy.h"
#include "state/goods/CompCash.h"
#include "state/goods/CompShop.h"
#include "state/requests/ShopRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/ButtonVideo.h"
#include "ui/common/ItemIcons.h"
#include "ui/common/PopFrame.h"

// What a chest holds for certain, and the way to buy it. Opened with the chest's item id.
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
        free->OnWatchSucceedCallBack = [this] { Buy(BuyType::WatchAd); };
    }

    void OnShown() override {
        auto* id = Param<int>();
        cfg = id ? DataCache::Find<TableItem>(*id) : nullptr;
        if (!cfg) return CloseSelf();
        OnReply(&BoxInfoPop::OnBought);
        for (auto event : {SDKEvent::OnNetChanged, SDKEvent::VideoLoadSuccess, SDKEvent::VideoLoadFailed})
            AddCustomEvent(event, this, &BoxInfoPop::Refresh);
        Need<UiText>("n1")->SetText(cfg->Name.text());
        Need<UiLoader>("icon_box")->SetUrl(ItemPicture(*cfg, true));
        NeedController("type")->SetPage(cfg->Color - 1);
        Need<UiText>("n5")->SetKey(cfg->Color == 1 ? "05_shop_BoxInfoPop_contain" : "05_shop_BoxInfoPop_includeAtLeast");
        lines->Clear();
        if (ItemType(cfg->ItemType) == ItemType::RandomChest) ShowDailyChest();
        else ShowSkinChest();
        AddNote("game_shop_left_over");
        lines->Arrange();
        frame->FitTo(Need("ground"), lines->Height() + 66);
        btnBuy->SetCash(CashType::SuperCash, cost);
    }

    void Refresh() override {
        auto* why = LocalData::GetComp<CompShop>().WhyNoChest(*cfg);
        btnBuy->SetGrey(why != nullptr);
        const bool bought = why && std::string_view(why) == Refusal::AlreadyBought;
        frame->SetTitle(bought ? "game_shop_bought" : "17_pop_BuyConfimInGame_title");
        NeedController("buy")->SetPage(bought ? "bought" : "offer");
        const bool free = cfg->Id == ShopLogic::FreeChestId() && ShopLogic::HasFreeVideo();
        NeedController("free")->SetPage(free ? "free" : "none");
    }

    // --- contents ---

    enum Rarity { Common, Rare, Epic, Legendary };

    void AddLine(Rarity rarity, const std::string& key, int number) {
        auto* line = static_cast<UiLabel*>(lines->AddRow());
        line->NeedController("color")->SetPage(rarity);
        line->SetTitleKey("05_shop_BoxInfoPop_" + key, {std::to_string(number)});
    }

    void SetTotal(int cards) { Need<UiText>("txt_num")->SetKey("05_shop_BoxInfoPop_card", {std::to_string(cards)}); }

    void ShowDailyChest() {
        auto* chest = DataCache::Find<TableShopDaliyChest>(cfg->Extra);
        if (!chest) return;
        cost = chest->SuperCashCost;
        SetTotal(chest->CommonParts + chest->RareParts + chest->EpicParts + chest->LegendaryParts);
        if (chest->LegendaryParts > 0) AddLine(Legendary, "legendCard", chest->LegendaryParts);
        if (chest->EpicParts > 0) AddLine(Epic, "epicCard", chest->EpicParts);
        if (chest->RareParts > 0) AddLine(Rare, "rareCard", chest->RareParts);
        if (chest->CommonParts > 0) AddLine(Common, "randomCard", chest->CommonParts);
    }

    void ShowSkinChest() {
        auto* chest = DataCache::Find<TableShopSkinChest>(cfg->Extra);
        if (!chest) return;
        cost = chest->Price;
        SetTotal(chest->CardCount);
        if (cfg->Color == 1) AddLine(Common, "randomCard", chest->CardCount);
        if (cfg->Color > 2) AddLine(Legendary, "getOneCard", chest->LegendaryRate);
        if (cfg->Color > 2) AddLine(Epic, "epicCard", Certain(3));
        if (cfg->Color > 1) AddLine(Rare, "rareCard", Certain(2));
        AddOdds(*chest);
    }

    // Of every card that is not certain.
    void AddOdds(const TableShopSkinChest& chest) {
        std::vector<std::string> odds;
        for (auto& row : DataCache::GetTable<TableSkinChestRate>())
            if (row.ChestID == chest.ChestId)
                odds.push_back(
                    NumberFormatter::MinifyFormat(100.0 * (row.MaxRoll - row.MinRoll + 1) / (chest.MaxRoll - chest.MinRoll + 1)));
        AddNote("game_shop_odds", odds);
    }

    void AddNote(const std::string& key, const std::vector<std::string>& words = {}) {
        static_cast<UiLabel*>(lines->AddRow("shop/CardOdds"))->SetTitleKey(key, words);
    }

    int Certain(int rarity) const {
        auto* band = DataCache::GetTableData<TableSkinChestRate>(
            [&](auto& row) { return row.ChestID == cfg->Extra && row.ChestColor == rarity; });
        return band ? band->MinAmount : 0;
    }

    // --- buying ---

    void Buy(BuyType type) { NetUtils::BuyItem(ItemType(cfg->ItemType), cfg->Id, type); }

    void OnBuyBox() {
        if (auto* why = LocalData::GetComp<CompShop>().WhyNoChest(*cfg)) return UIManager::I().ShowTip(QLocalization::Local(why));
        if (LocalData::GetComp<CompCash>().CheckEnough(CashType::SuperCash, cost)) return Buy(BuyType::SuperCash);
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
