/*
 * Sells chests of outfits: a chest of the day on top, a fixed list of chests below it and packs
 * with chests at the bottom. The fixed list is built once from the item table, the daily chest is
 * read from the saved shop data at each Refresh, and the packs come with the goods. Buying is left
 * to the info pop, apart from the free chest, which a watched video pays for. LayOut places the
 * parts anew whenever one of them may have come or gone.
 */
#include "core/constants/Cash.h"
#include "core/constants/Events.h"
#include "core/constants/Features.h"
#include "core/constants/Goods.h"
#include "core/constants/UIId.h"
#include "core/tables/ItemRows.h"
#include "core/tables/ShopRows.h"
#include "rules/ChestLogic.h"
#include "screens/shop/BtnShopBuy.h"
#include "screens/shop/IShopItem.h"
#include "screens/shop/Purchase.h"
#include "screens/shop/ShopActivityFrame.h"
#include "state/goods/CompShop.h"
#include "state/guidance/GuideMgr.h"
#include "state/requests/ShopRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/ButtonVideo.h"
#include "ui/common/ItemIcons.h"
#include "ui/common/PriceButtons.h"

// A chest of outfits. The smallest is free once a day after a video.
class ChestFrame : public UiLabel, public IUICompBase {
public:
    void OnBuilt() override {
        free = Need<ButtonVideo>("btn_free");
        free->WatchPosition = "ChestFrame";
        // cfg is read when the video ends, not here, where Sell has not yet set it.
        free->OnWatchSucceedCallBack = [this] { NetUtils::BuyItem(ItemType::Chest, cfg->Id, BuyType::WatchAd); };
        // Neither button spends gems; both open the chest's info by its id.
        for (const char* button : {"btn_buy", "btn_shade"})
            Need<UiButton>(button)->onClick.Set([this] { UIManager::I().ShowUI(UIId::BoxInfoPop, cfg->Id); });
    }

    void OnInit(UIWindow* window) override {
        window->RegisterComp(free);
        free->SetTitle("05_shop_ChestFrame_free");
    }

    void Sell(const TableItem& chest) {
        cfg = &chest;
        NeedController("color")->SetPage(chest.Color - 1);
        SetIcon(ItemPicture(chest, true));
        SetTitleKey(chest.Name.key);
        if (auto* row = DataCache::Find<TableShopSkinChest>(chest.Extra))
            Need<BtnCost>("btn_buy")->SetPrice(int(CashType::SuperCash), row->Price);
    }

    void OnShown() override {
        // The way to get the chest free depends on network and video, so each change of these
        // draws the tip and button anew.
        for (auto event : {SDKEvent::OnNetChanged, SDKEvent::VideoLoadSuccess, SDKEvent::VideoLoadFailed})
            QEventMgr::I().addEvent(event, this, &ChestFrame::Refresh);
    }

    void Refresh() override {
        NeedController("tip")->SetPage(FreePage(*cfg));
        // Grey when the chest cannot be held; the tap still opens the info.
        Need<BtnCost>("btn_buy")->SetGrey(ChestLogic::CanHold(*cfg) ? 0 : 1);
    }

private:
    const TableItem* cfg = nullptr;
    ButtonVideo* free = nullptr;
};
REGISTER_COMPONENT(ChestFrame)

// The chest of the day, sold once.
class ChestRandomFrame : public UiLabel, public IUICompBase {
public:
    void OnBuilt() override {
        Need<UiButton>("btn_tip")->onClick.Set([this] { Open(); });
        for (const char* button : {"btn_buy", "btn_shade"})
            Need<UiButton>(button)->onClick.Set([this] {
                // Once sold, these two do nothing, while the tip button still shows what was in
                // the chest.
                if (NeedController("state")->Shows("sale")) Open();
            });
    }

    void OnInit(UIWindow* window) override { timer = window->RegisterComp(Need<TimerNode>("timer")); }

    void Refresh() override {
        auto& offer = LocalData::GetComp<CompShop>().curChestInfo;
        // The offer itself may be absent, so it is tested before its item is looked up; everything
        // below relies on both.
        cfg = offer ? DataCache::Find<TableItem>(offer->itemId) : nullptr;
        SetVisible(cfg); // none is left once all outfits are complete
        if (!cfg) return;
        NeedController("state")->SetPage(offer->sell ? "sold" : "sale");
        SetTitleKey(cfg->Name.key);
        SetIcon(ItemPicture(*cfg, true));
        Need<UiText>("txt_desc")->SetKey(cfg->Desc.key);
        if (auto* chest = DataCache::Find<TableShopDaliyChest>(cfg->Extra)) ShowCards(*chest);
        timer->OnShow();
    }

private:
    void Open() {
        if (cfg) UIManager::I().ShowUI(UIId::BoxInfoPop, cfg->Id);
    }

    // How many there are of the best kind that is still lacking; once none is, of the best.
    void ShowCards(const TableShopDaliyChest& chest) {
        PerQuality parts = ChestLogic::Odds(*cfg).certain;
        // When nothing is certain any more, the chest's own numbers are used. Index 0 is a filler,
        // so that the index equals the rarity, from 1 for common to 4 for legendary.
        if (!Sum(parts)) parts = {0, chest.CommonParts, chest.RareParts, chest.EpicParts, chest.LegendaryParts};
        // Walks down from the best rarity to the first with parts. For {0, 20, 5, 0, 0} it stops
        // at 2: the text says x5, the card page is 1 and the name is that of rarity 2.
        size_t best = Qualities;
        while (best > 0 && parts[best] <= 0) best--;
        NeedController("area")->SetPage(chest.AreaType - 1);
        Need<UiText>("txt_num")->SetText("x" + std::to_string(parts[best]));
        Need<BtnShopBuy>("btn_buy")->SetCash(CashType::SuperCash, chest.SuperCashCost);
        Need<BtnShopBuy>("btn_buy")->SetGrey(!ChestLogic::CanHold(*cfg));
        // No parts of any rarity leave best at 0, for which there is neither a card page nor a
        // name.
        if (!best) return;
        NeedController("card_type")->SetPage(int(best) - 1);
        Need<UiText>("txt_type")->SetKey("Table_Raity_" + std::to_string(best));
    }

    const TableItem* cfg = nullptr;
    TimerNode* timer = nullptr;
};
REGISTER_COMPONENT(ChestRandomFrame)

// Chests of outfits, once those are open.
class ShopChestNode : public IShopItem {
public:
    void OnInit(UIWindow* window) override {
        list = Need<UiList>("list");
        packs = window->RegisterComp(Need<NoTitleActivityNode>("ChargeGoodsNode"));
        daily = window->RegisterComp(Need<ChestRandomFrame>("chest"));
        for (auto& row : DataCache::GetTable<TableItem>()) {
            if (row.ItemType != int(ItemType::Chest)) continue;
            auto* frame = static_cast<ChestFrame*>(list->AddRow());
            // Comes before registering, because Refresh uses cfg without a check and Sell is what
            // sets it.
            frame->Sell(row);
            window->RegisterComp(frame);
        }
        list->Arrange();
        packs->SetVisible(false);
        // Both are measured once, while the list stands in its built place below the daily chest.
        // LayOut moves the list afterwards, so they must not be read from it again.
        top = list->Y();
        end = top + list->Height() + 18;
    }

    void Refresh() override {
        SetVisible(GuideMgr::I().CheckFuncOpen(FuncType::Skin));
        LayOut();
    }

    void ShowGoodsInfo(const ShopGoodsStruct& goods) override {
        packs->OnShow(goods, ActivityGoodsType::Chest);
        LayOut();
    }

    // Without a chest of the day the others move up.
    void LayOut() {
        // Say top is 300, the daily chest stands at 20 and end is 518. Without that chest up is
        // 280: the list goes to 20, the packs to 248, and the height is 238 if no packs are shown.
        // With it they are 300, 528 and 518. Since the stored values are the base each time,
        // repeated calls do not add up.
        const float up = daily->Visible() ? 0 : top - daily->Y();
        list->SetY(top - up);
        packs->SetY(end + 10 - up);
        SetHeight(packs->Visible() ? packs->Y() + packs->Height() : end - up);
    }

    UiObject* PlaceOf(const ShopParam& wanted) override {
        // No particular goods are wanted, so the section's top will do.
        if (wanted.id <= 0) return nullptr;
        if (auto* frame = packs->Visible() ? packs->Frame(wanted.id) : nullptr) return frame;
        // An id that no visible pack has leads to the list of chests.
        return list;
    }

private:
    UiList* list = nullptr;
    NoTitleActivityNode* packs = nullptr;
    ChestRandomFrame* daily = nullptr;
    float end = 0, top = 0; // of the list, with a chest of the day
};
REGISTER_COMPONENT(ShopChestNode)
