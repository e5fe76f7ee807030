/*
 * Builds the window of running boosts, held items and the ad boost, and keeps it current while it
 * is open. A refresh updates the running part, then sorts the bag's boosts and pay-days and
 * remakes the rows if their kinds or order have changed; otherwise the rows stay and just get new
 * numbers. The vector of rows runs parallel to the sorted items, and the seen marks, the scrolling
 * and the tutorial's arrow all work on it. Once per second the running part and the pay-days'
 * values are computed anew.
 */
#include "core/NumberFormatter.h"
#include "core/constants/Features.h"
#include "core/constants/Goods.h"
#include "core/constants/UIId.h"
#include "core/tables/ItemRows.h"
#include "rules/BoostLogic.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "rules/MineAdsLogic.h"
#include "rules/OfferLogic.h"
#include "screens/boosts/AllProp.h"
#include "screens/boosts/PropNode.h"
#include "screens/boosts/UsingProp.h"
#include "screens/mine/BtnBoost.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompShop.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/MapRecords.h"
#include "state/requests/ShopRequests.h"
#include "state/save/LocalData.h"
#include "ui/ShopJump.h"
#include "ui/UIManager.h"
#include "ui/common/FlyEffect.h"
#include "ui/common/PopFrame.h"
#include <algorithm>
#include <iterator>
#include <tuple>
#include <utility>

REGISTER_ITEM("strengthen", "BtnAd", BtnBoost)

// The ad boost's place in the window.
class PropAD : public UiComponent {
public:
    void OnBuilt() override {
        btnBoost = Need<BtnBoost>("btn_ad");
        txtDesc = Need<UiText>("txt_ad_desc");
    }

    void SetInfo() {
        // PropUI reads this visibility right after SetInfo to choose the page of its "film"
        // controller.
        SetVisible(GuideMgr::I().CheckFuncOpen(FuncType::AdBoost));
        auto& area = Calculation::I().Current().areaInfo;
        const std::string times = NumberFormatter::MinifyFormat(Calculation::I().RuningCashAdBoost());
        // While the ad boost runs, the text tells whether another ad would still add time;
        // otherwise it names the factor that an ad brings.
        if (area && area->adBoostAble && OfferLogic::HasUse(MapLogic::CurrentCashType()))
            txtDesc->SetKey(MineAdsLogic::NextGain(*area) > 0 ? "12_strengthen_StrengthenUI_adExtend" : "game_boost_full");
        else txtDesc->SetKey("12_strengthen_StrengthenUI_adUp", {times});
    }

    BtnBoost* btnBoost = nullptr;

private:
    UiText* txtDesc = nullptr;
};
REGISTER_COMPONENT(PropAD)

// A heading with a line that fills its row.
class LabelPropType : public UiLabel {
    void OnBuilt() override {
        title = Need<UiText>("title");
        line = Need("line");
        // The right edge is taken once from the layout, since Draw changes both position and width
        // of the line afterwards.
        end = line->X() + line->Width();
    }

    void Draw(Renderer& renderer, const Affine& world, float alpha) override {
        constexpr float Gap = 16;
        // Measured at each drawing, so a changed text needs no call. With a title at 20 that is
        // 100 wide, the line starts at 136; if its end is 600, it becomes 464 wide.
        float from = title->X() + title->TextSize().x + Gap; // other languages, other lengths
        line->SetX(from);
        line->SetWidth(end - from);
        UiLabel::Draw(renderer, world, alpha);
    }

    UiText* title = nullptr;
    UiObject* line = nullptr;
    float end = 0;
};
REGISTER_ITEM("strengthen", "LabelPropType", LabelPropType)

// The boosts: those that run, those the player holds, and the way to more.
class PropUI : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        frame = RegisterComp<PopFrame>();
        frame->SetTitle("12_strengthen_StrengthenUI_title");
        usingProp = Need<UsingProp>("using_prop");
        allProp = Need<AllProp>("all_prop");
        propAD = Need<PropAD>("ad_cell");
        RegisterComp(propAD->btnBoost);
        listHasProp = Need<UiComponent>("list_has_prop");
        boosts = GetList("list_has_prop/boosts");
        instants = GetList("list_has_prop/instants");
        instantTitle = Need("list_has_prop/instant_title");
    }

    void OnShown() override {
        OnReply(&PropUI::OnUseItemRep);
        // The rows must exist before the window is fitted to them and before ShowNew looks for a
        // new one among them.
        Refresh();
        frame->KeepFitting([this] { FitShelf(); });
        listHasProp->ScrollTo(0, 0);
        ShowNew();
        allProp->ShowFirst();
    }

    void OnHideEnd() override {
        for (PropNode* node : nodes) node->OnHide();
        BoostLogic::Looked();
    }

    void UpdatePerSecond(float now) override {
        UpdateRunning();
        for (PropNode* node : nodes) node->ShowCash();
    }

    void UpdateRunning() {
        usingProp->CalcMultiple();
        allProp->Update();
        propAD->SetInfo();
        // Has to follow SetInfo, which decides whether the ad cell is visible.
        NeedController("film")->SetPage(propAD->Visible() ? "open" : "closed");
    }

    void Refresh() override {
        UpdateRunning();
        SetHasProp();
    }

    // What the player holds: boosts below the way to the shop, then pay-days.
    void SetHasProp() {
        const bool forever = !LocalData::GetComp<CompShop>().CheckHasBuyActivityGoods(PropNode::ForeverPack);
        auto held = Held({ItemType::OnlineBoost, ItemType::OfflineBoost});
        // Counted before the pay-days are appended; from this index on, held contains pay-days.
        const size_t bottles = held.size();
        std::ranges::move(Held({ItemType::InstantCash}), std::back_inserter(held));
        // The first element is 1 or 0 for the offer, the rest are ids in display order: the offer
        // with items 7 and 9 gives {1, 7, 9}. It is never empty, so the first comparison with the
        // empty member always makes the rows.
        std::vector<int> kinds{forever};
        for (auto& item : held) kinds.push_back(item->id);
        // A changed number alone doesn't count as a difference, so the rows and the scroll
        // position survive the use of one of several pieces. The split into bottles and pay-days
        // needs no entry of its own, as it follows from the ids.
        if (std::exchange(shown, kinds) != kinds) MakeRows(forever, bottles, held.size() - bottles);
        // Relies on MakeRows having added one node per held item in the same order, bottles first.
        for (size_t i = 0; i < held.size(); i++) nodes[i]->SetItemInfo(*held[i]);
        CheckGuide();
    }

    void MakeRows(bool forever, size_t bottles, size_t payDays) {
        // The nodes are plain pointers to rows of the two lists, so they are dropped together with
        // them.
        nodes.clear();
        boosts->Clear();
        instants->Clear();
        boosts->AddRow("strengthen/BtnPropShop")->onClick.Set([this] { GoShop(); });
        // Not added to nodes: its index would shift all held items by one, and it has no new mark
        // to clear. The hint for an empty bag therefore shows even beside the offer.
        if (forever) static_cast<PropNode*>(boosts->AddRow())->SetForever();
        for (size_t i = 0; i < bottles; i++) nodes.push_back(static_cast<PropNode*>(boosts->AddRow()));
        for (size_t i = 0; i < payDays; i++) nodes.push_back(static_cast<PropNode*>(instants->AddRow()));
        boosts->Arrange();
        instants->Arrange();
        for (UiObject* part : {instantTitle, static_cast<UiObject*>(instants)}) part->SetVisible(payDays > 0);
        // The heights are read after Arrange, and from top to bottom, since each part hangs 8
        // below the one before.
        instantTitle->SetY(boosts->Y() + boosts->Height() + 8);
        instants->SetY(instantTitle->Y() + instantTitle->Height() + 8);
        Need("list_has_prop/none")->SetVisible(nodes.empty());
    }

    // Only as it opens: nothing moves away below a finger that uses one boost after another.
    void FitShelf() {
        constexpr float MostHeight = 640; // cuts a row, as more follow
        // The lowest visible part sets the height: the hint if nothing is held, else the pay-days,
        // else the boosts.
        UiObject* last = nodes.empty() ? Need("list_has_prop/none") : instants->Count() > 0 ? instants : boosts;
        frame->FitTo(listHasProp, std::min(last->Y() + last->Height(), MostHeight + PopFrame::Room()));
    }

    // Pay-days lie below all bottles, and what was shown once isn't new any more.
    void ShowNew() {
        // Searched from the end, so the lowest new row is the one scrolled to.
        auto last = std::find_if(nodes.rbegin(), nodes.rend(), [](PropNode* node) { return node->IsNew(); });
        if (last != nodes.rend()) listHasProp->ScrollToShow(**last);
    }

    // The stronger first, then the longer.
    static std::vector<Ref<ItemInfo>> Held(std::initializer_list<ItemType> types) {
        std::vector<Ref<ItemInfo>> held;
        for (auto& item : LocalData::GetComp<CompBag>().items) {
            auto* row = DataCache::Find<TableItem>(item->id);
            if (row && item->num > 0 && std::find(types.begin(), types.end(), ItemType(row->ItemType)) != types.end())
                held.push_back(item);
        }
        // Smaller tuples come first, hence the minus signs; false sorts before true, which puts
        // the permanent one ahead of its equals. So 3x for ever, 3x for 3600, 3x for 600 and 2x
        // for 7200 stay in just this order. The row can't be null here, as the loop above let in
        // only items that have one.
        auto rank = [](const Ref<ItemInfo>& item) {
            auto* row = DataCache::Find<TableItem>(item->id);
            return std::tuple(-row->Extra, row->Duration != -1, -row->Duration);
        };
        // Items of equal rank keep the bag's order. That matters to SetHasProp, which would take a
        // swap of two of them for a change and remake all rows.
        std::stable_sort(held.begin(), held.end(), [&](auto& a, auto& b) { return rank(a) < rank(b); });
        return held;
    }

    void GoShop() {
        ShopJump::ShowShop(ShopUIBtnType::Boost);
        CloseSelf();
    }

    void OnUseItemRep(const S2CUseItemResponse& reply) {
        auto* row = DataCache::Find<TableItem>(reply.itemId);
        // Replies for boosts pass without effect here; just pay-days send cash flying to the
        // game's display.
        if (row && row->ItemType == int(ItemType::InstantCash))
            FlyEffect::Play(FlyEffetParam().ToUI(UIId::Game, MapLogic::CurrentCashType()));
    }

    // The tutorial has the player use the first small boost, or the first of all if he holds only stronger ones.
    void CheckGuide() {
        // The end stands for no target: no node equals it, so the loop below takes the arrow off
        // every row. An empty list ends up the same way, as begin and end are then equal.
        auto target = nodes.end();
        if (GuideMgr::I().Guide(FuncGuideType::UseBoost)) {
            target = std::ranges::find_if(nodes, &PropNode::IsGuideTarget);
            if (target == nodes.end()) target = nodes.begin();
        }
        for (auto node = nodes.begin(); node != nodes.end(); ++node) (*node)->PointAtUse(node == target);
    }

    UsingProp* usingProp = nullptr;
    AllProp* allProp = nullptr;
    PropAD* propAD = nullptr;
    PopFrame* frame = nullptr;
    UiComponent* listHasProp = nullptr; // scrolls both lists
    UiList *boosts = nullptr, *instants = nullptr;
    UiObject* instantTitle = nullptr;
    std::vector<PropNode*> nodes;
    std::vector<int> shown; // what the rows were made for: whether the boost for ever is on sale, and the items held
};
REGISTER_WINDOW(PropUI)
