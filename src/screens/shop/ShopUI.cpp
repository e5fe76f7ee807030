#include "core/constants/Cash.h"
#include "core/constants/Features.h"
#include "core/constants/Goods.h"
#include "core/constants/UIId.h"
#include "core/tables/GoodsRows.h"
#include "core/tables/ItemRows.h"
#include "core/tables/ResearchRows.h"
#include "rules/MapLogic.h"
#include "rules/ShopLogic.h"
#include "screens/research/ResearchState.h"
#include "screens/shop/IShopItem.h"
#include "state/goods/CompShop.h"
#include "state/guidance/GuideMgr.h"
#include "state/requests/ShopRequests.h"
#include "state/save/LocalData.h"
#include "ui/ShopJump.h"
#include "ui/UIManager.h"
#include "ui/common/BtnBox.h"
#include "ui/common/CurrencyItem.h"
#include "ui/common/PopFrame.h"
#include "ui/common/UICommonFunc.h"
#include <array>

// The sections from top to bottom. Tab t leads to section t + 1.
enum class ShopUIItemType { Request, Activity, SuperCash, Boost, InstantCash, Chest, Research, MAX };
static constexpr const char* SectionItems[] = {"RequestNode",     "ShopActivityNode", "ShopSuperCashNode", "ShopBoostNode",
                                               "ShopInstantNode", "ShopChestNode",    "ShopResearchNode"};
static constexpr int SectionCount = int(ShopUIItemType::MAX), TabCount = SectionCount - 1;
static constexpr float AwningHeight = 50; // hangs over the list

// What the player needs before a tab's goods are of use to him.
static FuncType usedFor(int tab) {
    if (ShopUIBtnType(tab) == ShopUIBtnType::Chest) return FuncType::Skin;
    return ShopUIBtnType(tab) == ShopUIBtnType::Research ? FuncType::Research : FuncType::Shop;
}
static bool tabOpen(int tab) { return GuideMgr::I().CheckFuncOpen(usedFor(tab)); }

static bool giftWaits(int tab) {
    switch (ShopUIBtnType(tab)) {
    case ShopUIBtnType::Discount: return ShopLogic::HasSuperCashReward();
    case ShopUIBtnType::SuperCash: return ShopLogic::WaitingMonthCard();
    case ShopUIBtnType::Boost: return ShopLogic::CrateTickets() > 0;
    case ShopUIBtnType::Chest: return ShopLogic::HasFreeVideo();
    default: return false;
    }
}

// The tree that bought research points are for; none for other goods.
static ResearchPageType treeOf(const S2CBuyResponse& bought) {
    auto* item = bought.itemType == ItemType::ResearchPoint ? DataCache::Find<TableItem>(bought.buyId) : nullptr;
    auto* points = item ? DataCache::Find<TableShopResearchPoint>(item->Extra) : nullptr;
    return points ? TreeOf(points->ResearchType) : ResearchPageType::None;
}

// The shop: one long list of sections, and tabs that scroll to them.
class ShopUI : public UIWindow {
public:
    static void JumpToCash(int cashType) {
        bool research = cashType > 40000 && cashType <= 50000;
        auto tab = cashType == int(CashType::SuperCash) ? ShopUIBtnType::SuperCash
                   : research                           ? ShopUIBtnType::Research
                                                        : ShopUIBtnType::InstantCash;
        auto* shop = dynamic_cast<ShopUI*>(UIManager::I().GetShownUI(UIId::ShopUI));
        if (shop) shop->JumpTo({tab}, true);
        else ShopJump::ShowShop(tab);
    }

private:
    struct Section {
        UiComponent* place = nullptr; // its row in the list
        IShopItem* ui = nullptr;      // null until the player comes to it
    };

    void OnInit() override {
        UIWindow::OnInit();
        RegisterComp<BaseBgNode>();
        RegisterComp<BtnBox>("btn_box");
        cashItem = RegisterComp<CurrencyItem>("cash");
        superCashItem = RegisterComp<CurrencyItem>("supercash");
        for (int i = 0; i < TabCount; i++) {
            tabs[i] = GetButton("btn_list/tab" + std::to_string(i));
            tabs[i]->onClick.Set([this, i] { OnClickTab(i); });
        }
        list = GetList("node_list");
        for (Section& section : sections) section.place = list->AddRow();
        Build(ShopUIItemType::Request);
    }

    void OnShown() override {
        UIManager::I().PlayShade();
        superCashItem->UpdateIconType(CurrencyItemCashType::SuperCash);
        AddCashItem({cashItem, superCashItem});
        OnReply(&ShopUI::OnGoods);
        OnReply(&ShopUI::OnBuyItem);
        researchType = ResearchPageType::None;
        wanted.reset();
        // Who has opened a trunk meanwhile goes on where he was.
        if (UIManager::PreHideId == UIId::Collection && !Param<ShopParam>()) return;
        list->ScrollTo(0, 0);
        SelectTab(ShopUIBtnType::Discount);
    }

    // Packs come and go with purchases, days and fairs; what stays on sale stays where it is.
    void Refresh() override {
        cashItem->UpdateIconType(CurrencyItemCashType::NormalCash, int(MapLogic::CurrentCashType()));
        UpdateTabs();
        if (!goods) return;
        auto onSale = LocalData::GetComp<CompShop>().GetShopGoodsStruct();
        if (!(onSale == *goods)) ShowGoods(onSale);
    }

    void OnHideEnd() override { goods = {}; }

    // Who came from the laboratory returns to the tree that he has bought points for.
    void GoBack() override {
        if (preUiId != UIId::ResearchUI || researchType == ResearchPageType::None) return UIWindow::GoBack();
        UIManager::I().ShowUI(UIId::ResearchUI, researchType);
    }

    // --- sections ---

    void Build(ShopUIItemType type) {
        Section& section = sections[size_t(type)];
        if (section.ui) return;
        UiComponent* made = UiPackage::Create("05_shop", SectionItems[int(type)]);
        section.ui = dynamic_cast<IShopItem*>(made);
        if (!section.ui) {
            delete made;
            return;
        }
        section.place->AddChild(section.ui);
        RegisterComp(section.ui);
        if (goods) section.ui->ShowGoodsInfo(*goods);
    }

    bool IsFilled() const override { return !wanted && ViewIsBuilt(); }

    bool ViewIsBuilt() const {
        return std::ranges::all_of(sections, [this](auto& s) { return s.ui || s.place->Y() > list->ScrollY() + list->Height(); });
    }

    // One section a frame, down to where the shop opens and a little ahead of the player.
    void Update(float dt, float now, int frame) override {
        const int last = wanted ? int(SectionOf(*wanted)) : 0;
        for (int i = 0; goods && i < SectionCount; i++) {
            if (sections[size_t(i)].ui) continue;
            if (i <= last || sections[size_t(i)].place->Y() < list->ScrollY() + list->Height() * 1.5f) Build(ShopUIItemType(i));
            break;
        }
        Arrange();
        if (!wanted || !sections[size_t(last)].ui) return;
        JumpTo(*wanted, false); // again while sections come into view below: they may be smaller than their room, or closed
        if (ViewIsBuilt()) wanted.reset();
    }

    // Gives every section the room that it takes now, without moving what the player looks at.
    void Arrange() {
        bool moved = false;
        UiComponent* seen = nullptr; // the section at the upper edge
        for (auto& [place, ui] : sections) {
            if (!seen && place->Visible() && place->Y() + place->Height() > list->ScrollY()) seen = place;
            if (!ui || (place->Height() == ui->Height() && place->Visible() == ui->Visible())) continue;
            place->SetHeight(ui->Height());
            place->SetVisible(ui->Visible());
            moved = true;
        }
        if (!moved) return;
        float before = seen ? seen->Y() : 0;
        list->Arrange();
        if (seen && seen->Y() != before) list->ScrollTo(0, list->ScrollY() + seen->Y() - before);
    }

    void JumpTo(const ShopParam& place, bool animated) {
        if (place.type == ShopUIBtnType::None) return;
        SelectTab(place.type);
        auto type = SectionOf(place);
        for (int i = 0; i <= int(type); i++) Build(ShopUIItemType(i)); // what lies above decides where it is
        Arrange();
        IShopItem* section = sections[size_t(type)].ui;
        if (!section) return;
        UiObject* target = section->PlaceOf(place);
        list->ScrollTo(0, target ? TopOf(target) - AwningHeight : TopOf(section), animated); // a section begins with room for it
    }

    float TopOf(const UiObject* at) const {
        float y = 0;
        for (; at && at != list; at = at->Parent()) y += at->Y();
        return y;
    }

    UiObject* FindPack(int id) const {
        IShopItem* section = sections[size_t(SectionOf({.id = id}))].ui;
        return section ? section->PlaceOf({.id = id}) : nullptr;
    }

    // A pack stands where its kind is sold, whatever tab it was asked for with.
    static ShopUIItemType SectionOf(const ShopParam& place) {
        if (auto* pack = DataCache::Find<TableGoodsPackage>(place.id)) {
            if (ActivityGoodsType(pack->packageType) == ActivityGoodsType::Chest) return ShopUIItemType::Chest;
            bool research = ActivityGoodsType(pack->packageType) == ActivityGoodsType::ResearchPoint;
            return research ? ShopUIItemType::Research : ShopUIItemType::Activity;
        }
        return ShopUIItemType(int(place.type) + 1);
    }

    // --- tabs ---

    void SelectTab(ShopUIBtnType chosen) {
        for (int i = 0; i < TabCount; i++) tabs[i]->SetSelected(i == int(chosen));
    }

    void UpdateTabs() {
        for (int i = 0; i < TabCount; i++) {
            tabs[i]->SetGrey(!tabOpen(i));
            tabs[i]->NeedController("tip")->SetPage(tabOpen(i) && giftWaits(i) ? "tip" : "none");
        }
    }

    void UpdatePerSecond(float now) override { UpdateTabs(); }

    void OnClickTab(int tab) {
        if (!tabOpen(tab)) return UIManager::I().ShowTip(UICommonFunc::WhenOpens(usedFor(tab)));
        const auto type = ShopUIBtnType(tab);
        int gift = 0;
        if (type == ShopUIBtnType::Chest && ShopLogic::HasFreeVideo()) gift = ShopLogic::FreeChestId();
        if (type == ShopUIBtnType::SuperCash) gift = ShopLogic::WaitingMonthCard();
        JumpTo({type, gift}, true);
    }

    // --- news ---

    // Whatever comes or goes: the first section or pack that begins in view keeps its place. Does it go itself, what stands
    // above it does.
    void ShowGoods(const ShopGoodsStruct& onSale) {
        struct Shelf {
            float top;
            const UiObject* at;
            int pack;
        };
        std::vector<Shelf> shelves;
        for (const Section& section : sections)
            if (section.place->Visible()) shelves.push_back({TopOf(section.place), section.place, 0});
        for (const auto& [type, packs] : goods.value_or(onSale).packageDic)
            for (int id : packs)
                if (auto* pack = FindPack(id)) shelves.push_back({TopOf(pack), pack, id});
        std::ranges::sort(shelves, {}, &Shelf::top);
        auto seen = std::ranges::lower_bound(shelves, list->ScrollY(), {}, &Shelf::top);
        if (seen == shelves.end()) --seen;
        while (seen->pack && !onSale.Has(seen->pack) && seen != shelves.begin()) --seen;
        const float below = seen->top - list->ScrollY();

        goods = onSale;
        for (Section& section : sections)
            if (section.ui) section.ui->ShowGoodsInfo(*goods);
        Arrange();
        const UiObject* now = seen->pack ? FindPack(seen->pack) : seen->at;
        if (now && TopOf(now) - list->ScrollY() != below) list->ScrollTo(0, TopOf(now) - below);
    }

    void OnGoods(const S2CRequestGoodsResponse& reply) {
        bool first = !goods;
        ShowGoods(reply.goods);
        if (auto* place = Param<ShopParam>(); first && place) wanted = *place;
    }

    void OnBuyItem(const S2CBuyResponse& reply) {
        if (auto tree = treeOf(reply); tree != ResearchPageType::None) researchType = tree;
    }

    CurrencyItem *cashItem = nullptr, *superCashItem = nullptr;
    std::array<UiButton*, TabCount> tabs{};
    UiList* list = nullptr;
    std::array<Section, SectionCount> sections;
    std::optional<ShopGoodsStruct> goods;                   // on sale now; nothing until the answer has come
    std::optional<ShopParam> wanted;                        // where it opens, until all above and in view is built
    ResearchPageType researchType = ResearchPageType::None; // of the points bought last during this visit
};
REGISTER_WINDOW(ShopUI)
[[maybe_unused]] static const bool jumps = (ShopJump::jump = ShopUI::JumpToCash, true);
