/*
 * Sells research points, with a list row for each planet and two frames in it, for one point and
 * for ten. ShopResearchNode makes the rows, ResearchFrames looks up the two offers and registers
 * its frames with the window, and RefreshPrices fills in what changes: price, cash held and
 * whether points are still of use. Activity packs stand below the list, and the section's height
 * grows and shrinks with them.
 */
#include "core/Localization.h"
#include "core/constants/Cash.h"
#include "core/constants/Features.h"
#include "core/constants/Goods.h"
#include "core/tables/ItemRows.h"
#include "core/tables/MapRows.h"
#include "core/tables/ResearchRows.h"
#include "rules/MapLogic.h"
#include "rules/ShopLogic.h"
#include "screens/shop/IShopItem.h"
#include "screens/shop/Purchase.h"
#include "screens/shop/ShopActivityFrame.h"
#include "state/goods/CompCash.h"
#include "state/growth/CompResearch.h"
#include "state/guidance/GuideMgr.h"
#include "state/requests/ShopRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/FlyEffect.h"
#include "ui/common/GuideArrow.h"
#include "ui/common/ItemIcons.h"
#include "ui/common/PriceButtons.h"

// Research points of one planet, for its cash at a price that grows, or for gems.
class ResearchFrame : public UiLabel, public IUICompBase {
public:
    void OnBuilt() override {
        btnGold = Need<BtnCost>("btn_gold");
        btnGold->onClick.Set([this] {
            if (cfg) NetUtils::BuyItem(ItemType::ResearchPoint, cfg->ItemId, BuyType::Cash);
        });
        Need<BtnCost>("btn_supercash")->onClick.Set([this] {
            if (whyNot) UIManager::I().ShowTip(QLocalization::Local(whyNot));
            else if (cfg) BuyForGems(ItemType::ResearchPoint, cfg->ItemId, cfg->CostSuperCash);
        });
    }

    void Sell(const TableShopResearchPoint* goods) {
        // The offer may be null. The frame then keeps no goods, and its taps, RefreshPrices and
        // OnBuy do nothing.
        cfg = goods;
        auto* item = cfg ? DataCache::Find<TableItem>(cfg->ItemId) : nullptr;
        if (!item) return;
        // The page is the distance from the first point type: ReseachPointGold gives page 0, the
        // next value page 1. The controller's pages must follow the order of the CashType values.
        NeedController("world")->SetPage(cfg->ResearchType - int(CashType::ReseachPointGold));
        SetTitleKey(item->Name.key);
        SetIcon(ItemPicture(*item, true));
        Need<UiLoader>("own/icon_research")->SetUrl(CashIcon(cfg->ResearchType));
        Need<UiLoader>("own/icon_gold")->SetUrl(CashIcon(cfg->CostCashType));
        Need<BtnCost>("btn_supercash")->SetPrice(int(CashType::SuperCash), cfg->CostSuperCash);
    }

    void OnShown() override { HearReply(this, &ResearchFrame::OnBuy); }

    void RefreshPrices() override {
        if (!cfg) return;
        // Asked for this frame's own number of points. The result is both the flag for grey
        // buttons and the text key of the tip.
        whyNot = LocalData::GetComp<CompResearch>().WhyNoPoints(cfg->ResearchType, cfg->Point);
        Need<BtnCost>("btn_supercash")->SetGrey(whyNot != nullptr);
        const bool guided = ShopLogic::IsGift(*cfg);
        const double price = guided ? 0 : ShopLogic::GetBuyResearchCost(cfg->ResearchType, cfg->Point);
        auto& cash = LocalData::GetComp<CompCash>();
        Need<UiText>("own/txt_research")->SetText(HeldText(cfg->ResearchType, cash.GetCash(cfg->ResearchType)));
        Need<UiText>("own/txt_gold")->SetText(HeldText(cfg->CostCashType, cash.GetCash(cfg->CostCashType), price));
        btnGold->SetCash(cfg->CostCashType, price, true);
        // Title and grey come after SetCash, so nothing that it does to the button can undo them.
        if (guided) btnGold->SetTitleKey("05_shop_ChestFrame_free");
        if (whyNot) btnGold->SetGrey(true);
        GuideArrow::Point(btnGold, guided);
    }

private:
    void OnBuy(const S2CBuyResponse& reply) {
        // Replies for other goods and for the neighbouring frame must not start the effect here,
        // so both the kind and the item id have to match.
        if (!cfg || reply.itemType != ItemType::ResearchPoint || reply.buyId != cfg->ItemId) return;
        FlyEffect::Play(
            FlyEffetParam().Icon(cfg->ResearchType).From(btnGold).To(Need("own/icon_research")).Count(cfg->Point).Distance(100));
    }

    const TableShopResearchPoint* cfg = nullptr;
    BtnCost* btnGold = nullptr;
    const char* whyNot = nullptr; // more points would be of no use
};
REGISTER_COMPONENT(ResearchFrame)

// One planet's points: one, or ten.
class ResearchFrames : public UiComponent {
public:
    void Sell(UIWindow* window, int researchType) {
        type = researchType;
        for (auto [name, points] : {std::pair("left", 1), std::pair("right", 10)}) {
            auto* frame = Need<ResearchFrame>(name);
            frame->Sell(ShopLogic::ResearchOffer(researchType, points));
            // Registered only after Sell, so the offer is in place before the window calls the
            // frame.
            window->RegisterComp(frame);
        }
    }
    // The point type of this row, by which PlaceOf finds the planet that a jump asks for.
    int type = 0;
};
REGISTER_COMPONENT(ResearchFrames)

// Research points of every planet, once the laboratory is open.
class ShopResearchNode : public IShopItem {
public:
    void OnInit(UIWindow* window) override {
        list = Need<UiList>("list");
        packs = window->RegisterComp(Need<NoTitleActivityNode>("ChargeGoodsNode"));
        for (auto* planet : MapLogic::Planets())
            static_cast<ResearchFrames*>(list->AddRow())->Sell(window, planet->ResearchPoint);
        list->Arrange();
        packs->SetVisible(false);
        // Comes after Arrange, since it needs the height of the list with all its rows in place.
        packs->SetY(list->Y() + list->Height() + 22);
        SetHeight(packs->Y());
    }

    void Refresh() override { SetVisible(GuideMgr::I().CheckFuncOpen(FuncType::Research)); }

    void ShowGoodsInfo(const ShopGoodsStruct& goods) override {
        packs->OnShow(goods, ActivityGoodsType::ResearchPoint);
        // Hidden packs take no room: with the packs at 900 and 300 high, the section is 1200 high
        // while they show and 900 otherwise. ShopUI::Arrange copies this height to the section's
        // place in the long list.
        SetHeight(packs->Y() + (packs->Visible() ? packs->Height() : 0));
    }

    UiObject* PlaceOf(const ShopParam& wanted) override {
        // A pack is looked for first, and only while the packs are visible; failing that, the
        // planet's row is sought by its point type. Null lets ShopUI scroll to the top of the
        // section.
        if (auto* frame = wanted.id > 0 && packs->Visible() ? packs->Frame(wanted.id) : nullptr) return frame;
        for (int i = 0; i < list->Count(); i++)
            if (list->RowAs<ResearchFrames>(i)->type == wanted.cashType) return list->Row(i);
        return nullptr;
    }

private:
    UiList* list = nullptr;
    NoTitleActivityNode* packs = nullptr;
};
REGISTER_COMPONENT(ShopResearchNode)
