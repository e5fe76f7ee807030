#include "screens/mine/GameUILeft.h"
#include "core/constants/Events.h"
#include "core/constants/Features.h"
#include "core/constants/GameCfg.h"
#include "core/tables/TipRows.h"
#include "rules/Calculation.h"
#include "scene/GameGuideCtrl.h"
#include "scene/GameQuick.h"
#include "scene/InputMgr.h"
#include "screens/mine/BtnEvent.h"
#include "screens/mine/overlays/GameUIRoot.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/CompMap.h"
#include "state/save/LocalData.h"
#include "ui/common/BtnBox.h"
#include "ui/common/GuideArrow.h"
#include <algorithm>

REGISTER_COMPONENT(GameUILeft)

static constexpr const char* ArrowPage = "both";
static constexpr size_t MostButtons = 3; // at the side: the sky stays free

void GameUILeft::OnInit(UIWindow* window) {
    eventBtnList = Need<UiList>("event_list");
    eventBtnList->SetScrolling(false, false); // where no button is, taps reach the mine
    arrowCtr = NeedController("arrow");
    goldCtr = NeedController("gold");
    btnScrollToTop = Need<UiButton>("btn_toTop");
    btnScrollToBottom = Need<UiButton>("btn_toBottom");
    btnGold = Need<UiButton>("btn_gold");
    btnBox = window->RegisterComp(Need<BtnBox>("btn_box"));
    btnScrollToTop->onClick.Set(GameQuick::MoveToTop);
    btnScrollToBottom->onClick.Set(GameQuick::MoveToBottom);
    btnGold->onClick.Set([this] { OnClickScrollToTar(); });
}

void GameUILeft::OnShown() {
    isClickGold = false;
    UpdateScrollBtnStatus();
    auto& events = QEventMgr::I();
    events.addEvent(GameEvent::UIUpdateBtnEvent, this, &GameUILeft::OnUpdateEvent);
    events.addEvent(GameEvent::SceenMoved, this, &GameUILeft::UpdateScrollBtnStatus);
    events.addEvent(GameEvent::OnCreatGoldChest, this, [this] { isClickGold = false; });
}

void GameUILeft::OnHide() {
    dueList.clear();
    RemoveAllBtns();
}

// The button to the bottom comes with the tiers.
void GameUILeft::Refresh() {
    auto area = LocalData::GetComp<CompMap>().GetAreaInfo(Calculation::I().currentMineId);
    arrowCtr->SetPage(!area || area->tier < GameCfg::DeepShaftTier ? "none" : ArrowPage);
}

void GameUILeft::RefreshPrices() { TipMgr::I().RefreshAllTip(); }

void GameUILeft::Update(float dt, float now, int frame) {
    ShowDue();
    for (auto button : btnList) button->Update();
    UpdateGoldPointer();
    MakeWay(dt);
}

// Buttons that lie over the shaft fade while the elevator's car, with what it carries, passes below: softly, as a fast one is
// there for a few frames only.
void GameUILeft::MakeWay(float dt) {
    auto* scene = GameQuick::Scene();
    auto* car = scene ? scene->Elevator.DefaultWorker() : nullptr;
    if (!car) return;
    constexpr float HalfWidth = MineUtils::ElevatorWidth / 2, HalfHeight = 95, Faint = 0.35f, FadeSeconds = 0.15f;
    const Affine toScreen = scene->Camera.SceneToScreen();
    const Vec2 middle = MineUtils::ToNode(car->Position().x, car->Position().y);
    const Vec2 top = UiRoot::I().FromScreen(toScreen * (middle - Vec2{HalfWidth, HalfHeight})); // left, as the shaft's edge
    const Vec2 bottom = UiRoot::I().FromScreen(toScreen * (middle + Vec2{-HalfWidth, HalfHeight}));
    const float step = (1 - Faint) * dt / FadeSeconds;
    for (UiObject* button :
         {static_cast<UiObject*>(btnScrollToTop), static_cast<UiObject*>(btnScrollToBottom), static_cast<UiObject*>(btnGold)}) {
        const Vec2 corner = button->LocalToRoot();
        const bool covers = corner.x + button->Width() > top.x; // on wide screens they stand beside it
        const bool passes = bottom.y > corner.y && top.y < corner.y + button->Height();
        button->SetAlpha(std::clamp(covers && passes ? Faint : 1, button->Alpha() - step, button->Alpha() + step));
    }
}

// ---------- up and down ----------

static void enable(UiButton& button, bool on) {
    if (button.Enabled() == on) return;
    button.SetEnabled(on);
    button.SetGrey(!on);
}

void GameUILeft::UpdateScrollBtnStatus() {
    auto edge = GameQuick::GetCurrentReachedEdge();
    enable(*btnScrollToTop, edge != ReachedEdge::Top);
    enable(*btnScrollToBottom, edge != ReachedEdge::Bottom);
}

// ---------- side buttons ----------

static bool same(const BtnEventPagram& a, const BtnEventPagram& b) {
    return a.id == b.id && a.extraId == b.extraId && a.gift == b.gift && a.mark == b.mark && a.icon == b.icon &&
           (a.time > 0) == (b.time > 0);
}

// What matters most comes first, and of the packs only the one that ends first. All of it has another door, too.
static std::vector<BtnEventPagram> foremost(std::vector<BtnEventPagram> list) {
    auto rank = [&](const BtnEventPagram& entry) {
        auto* row = DataCache::Find<TableTip>(entry.id);
        return SideNotice::Rank(row ? TipType(row->TipType) : TipType::None);
    };
    std::stable_sort(list.begin(), list.end(),
                     [&](auto& a, auto& b) { return rank(a) != rank(b) ? rank(a) < rank(b) : a.time < b.time; });
    list.erase(std::unique(list.begin(), list.end(), [](auto& a, auto& b) { return a.id == b.id; }), list.end());
    if (list.size() > MostButtons) list.resize(MostButtons);
    return list;
}

// The list comes with every payment of the warehouse, mostly unchanged. Only the first one calls a button new: it is new
// until it is shown.
void GameUILeft::OnUpdateEvent(const EventData& data) {
    auto* all = std::any_cast<std::vector<BtnEventPagram>>(&data);
    auto due = all ? foremost(*all) : std::vector<BtnEventPagram>{};
    for (auto& entry : due)
        entry.showAction |= std::ranges::any_of(dueList, [&](auto& before) { return before.showAction && same(before, entry); });
    dueList = std::move(due);
}

// No button changes under a finger.
void GameUILeft::ShowDue() {
    if (std::ranges::equal(dueList, shownList, same) || (InputMgr::source && !InputMgr::source->touches.empty())) return;
    RemoveAllBtns();
    shownList = dueList;
    for (auto& entry : shownList) {
        auto button = dynamic_cast<BtnEvent*>(eventBtnList->AddRow());
        if (!button) continue;
        button->SetInfo(entry);
        btnList.push_back(button);
    }
    for (auto& entry : dueList) entry.showAction = false;
    eventBtnList->SetVisible(!btnList.empty());
    eventBtnList->Arrange();
    PointAtFair();
}

// The first one would be overlooked. The arrow comes from the right: the list clips what it contains.
void GameUILeft::PointAtFair() {
    auto fair = std::ranges::find(btnList, TipType::ActivityStart, &BtnEvent::Notice);
    bool due = fair != btnList.end() && !GameGuideCtrl::MineIsNew() && GuideMgr::I().Next() == FuncGuideType::StartActivity;
    ArrowPlace beside{.at = {}, .way = ArrowPlace::Left, .says = FuncGuideType::StartActivity};
    beside.scale = 0.7f; // as small as the buttons
    if (due) beside.off = (*fair)->LocalToRoot({(*fair)->Width() + 8, (*fair)->Height() / 2}) - LocalToRoot();
    GuideArrow::Point(this, due, beside);
}

void GameUILeft::RemoveAllBtns() {
    for (auto button : btnList) button->OnHide();
    btnList.clear();
    shownList.clear();
    eventBtnList->Clear();
}

// ---------- gold chest ----------

void GameUILeft::OnClickScrollToTar() {
    isClickGold = true;
    auto root = GameUIRoot::Current();
    if (root && root->LayerNum()) GameQuick::MoveToTier(AreaType::Miner, root->LayerNum());
}

void GameUILeft::UpdateGoldPointer() {
    bool away = false;
    if (LocalData::GetComp<CompMap>().GoldChestDue()) {
        auto root = GameUIRoot::Current();
        if (!root || !root->Chest() || !GameQuick::Scene()) return;
        auto tier = GameQuick::Scene()->MineTier.GetTier(root->LayerNum());
        away = tier && !isClickGold && !tier->IsInScreen();
    }
    goldCtr->SetPage(away ? "pointer" : "none");
}
