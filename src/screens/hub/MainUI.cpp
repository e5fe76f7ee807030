#include "core/constants/Events.h"
#include "core/constants/Features.h"
#include "core/constants/Sounds.h"
#include "core/constants/UIId.h"
#include "engine/audio/AudioMgr.h"
#include "engine/gfx/Sprite.h"
#include "platform/SDKMgr.h"
#include "scene/GameQuick.h"
#include "screens/hub/CollectPanel.h"
#include "screens/map/MapUI.h"
#include "screens/revive/RevivePanel.h"
#include "state/OpenParams.h"
#include "state/events/CompActivity.h"
#include "state/guidance/GuideMgr.h"
#include "state/guidance/RecordMgr.h"
#include "state/mines/CompMap.h"
#include "state/requests/MineRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/CurrencyItem.h"
#include "ui/common/GuideArrow.h"
#include "ui/common/PopFrame.h"
#include "ui/debug/DebugMgr.h"

// The hub, where the player is between mines: the world map with its wallet above and two side panels, one with the
// idle cash of all mines and one to rebuild them.
class MainUI : public UIWindow {
    enum Slot { // what an arrow may point at
        None = -1,
        Revive,
        Research,
        Skin,
        Explore,
        UnlockMainland,
        EnterMainland,
        Activity,
        Shop,
        Badge,
        Exhibits,
        Mine,
        SlotCount
    };
    enum class Way { None, Here, Away };
    enum Panel { NoPanel = 0, ReviveSide = 1, CollectSide = 2 };

    void OnInit() override {
        UIWindow::OnInit();
        cashList = GetList("cash_list");
        if (SDKMgr::IsDebug()) cashList->onClick.Set([] { DebugMgr::SwitchDebugBtn(true); });
        topSizeCtr = NeedController("top_size");
        panelCtr = NeedController("panel_ctr");
        RegisterComp<BaseBgNode>();
        revivePanel = RegisterComp<RevivePanel>();
        collectPanel = RegisterComp<CollectPanel>();
        revivePanel->SetVisible(false);
        mapUI = RegisterComp<MapUI>("map");
        panelCtr->onChange = [this] { OnPanelChanged(); };
        using M = MapButtonType;
        buttons = {GetButton("btn_revive")};
        buttons[UnlockMainland] = mapUI->MainlandLock();
        const std::pair<Slot, M> places[] = {{Research, M::Research},  {Skin, M::Collect},      {Explore, M::Expo},
                                             {EnterMainland, M::Land}, {Activity, M::Activity}, {Shop, M::Shop},
                                             {Badge, M::Badge},        {Exhibits, M::Collage}};
        for (auto [slot, place] : places) buttons[slot] = mapUI->GetButtion(place);
    }

    void OnShown() override {
        StopPointing();
        RefreshCashList();
        OnReply(&MainUI::OnUnlock);
        auto* param = Param<MainUIParam>();
        if (param && param->passing) return mapUI->MoveToCurrentMine(); // closed in the next frame
        AddCustomEvent(GameEvent::FuncGuideEvent, this, &MainUI::OnGuideEvent);
        PointAtNext();
        InitMoveMap();
        if (UIManager::I().CheckUIOpen(UIId::Game)) SetOut(Way::Here);
        else UIManager::I().PlayShade();
    }

    // Into the mine, whichever way the player leaves.
    void GoBack() override {
        if (panelCtr->Page() != NoPanel) return panelCtr->SelectPage(NoPanel);
        if (int mine = LocalData::GetComp<CompMap>().curAreaId; mine > 0) LocalData::TryToEnterGameScene(mine);
        else UIManager::I().TouchExit();
    }

    void OnHideEnd() override {
        EndTravel();
        panelCtr->SetPage(NoPanel);
        Need("dim")->SetAlpha(0);
        StopPointing();
    }

    void UpdatePerSecond(float) override {
        LocalData::GetComp<CompActivity>().CheckActivityPop();
        PointAtNext();
        if (way == Way::None && guidedSlot >= Research && !mapUI->ShowsPop() && !std::exchange(arrowSeen, true))
            mapUI->BringIntoView(*buttons[size_t(guidedSlot)]);
    }

    // ---------- between a mine and the map ----------

    // One motion either way: the map comes out of the mine while that still shows below, and dives into the mine until
    // it plays there.
    void SetOut(Way to) {
        way = to;
        wayTime = 0;
        AudioMgr::I().PlaySound(Sounds::Travel);
        contentPane()->SetAlpha(to == Way::Here ? Unseen : 1);
        SetSortOrder(UIManager::GetSortOrderByType(GetUIType()) + 1); // above the mine's window, whichever opened first
        unshield.Kill();
        Need("shield")->SetVisible(true); // quick taps were meant for the mine's window
    }

    bool PlayHideAnimation() override {
        auto& ui = UIManager::I();
        if (!ui.CheckUIOpen(UIId::Game) && !ui.CheckUIOpen(UIId::Loading)) return false;
        EndTravel();
        SetOut(Way::Away);
        panelCtr->SelectPage(NoPanel); // it slides away, the map alone dives
        StopPointing();
        mapUI->Dive(LocalData::GetComp<CompMap>().curAreaId);
        return true;
    }

    // The map appears with all its pictures, and goes only when the mine is there.
    bool MustWait() const {
        if (waited >= Patience) return false;
        if (way == Way::Here) return wayTime == 0 && AtlasesLoading();
        return wayTime >= DiveSeconds && (AtlasesLoading() || !GameQuick::IsShowing());
    }

    void Update(float dt, float, int) override {
        if (way == Way::None) return;
        if (MustWait()) {
            waited += dt;
            return;
        }
        if (way == Way::Here && wayTime == 0) mapUI->Arrive();
        wayTime += std::min(dt, FadeSeconds / 4); // the mine's window has to be leaving before this is over
        const float shown = way == Way::Here ? wayTime / FadeSeconds : 1 - (wayTime - DiveSeconds) / FadeSeconds;
        contentPane()->SetAlpha(std::clamp(shown, Unseen, 1.f));
        if (auto* mine = LeavingMine()) mine->contentPane()->SetAlpha(1 - std::min(shown, 1.f));
        if (way == Way::Here && shown >= 1) EndTravel();
        if (way == Way::Away && shown <= 0) HideImmediately();
    }

    UIWindow* LeavingMine() const {
        auto* mine = way == Way::Here ? UIManager::I().GetShownUI(UIId::Game) : nullptr;
        return mine && mine->IsHiding() ? mine : nullptr;
    }

    void EndTravel() {
        if (auto* mine = LeavingMine()) {
            mine->HideImmediately();
            mine->contentPane()->SetAlpha(1);
        }
        way = Way::None;
        waited = 0;
        SetSortOrder(UIManager::GetSortOrderByType(GetUIType()));
        contentPane()->SetAlpha(1);
        unshield = After(0.25f, [this] { Need("shield")->SetVisible(false); });
        unshield.Bind(contentPane()->lifetime);
    }

    // ---------- the wallet ----------

    void OnUnlock(const S2CUnlockMapResponse&) { RefreshCashList(); }

    void RefreshCashList() {
        std::vector<int> types;
        LocalData::GetComp<CompMap>().GetOpendNormalCash(types);
        const bool wide = types.size() > 3;
        topSizeCtr->SetPage(wide ? "big" : "small");
        while (cashList->Count() > int(types.size())) cashList->RemoveRow(cashList->Row(cashList->Count() - 1));
        while (cashList->Count() < int(types.size())) RegisterComp(static_cast<CurrencyItem*>(cashList->AddRow()));
        for (size_t i = 0; i < types.size(); i++) {
            auto* counter = cashList->RowAs<CurrencyItem>(int(i));
            counter->SetWidth(wide ? WideCounter : Counter);
            counter->UpdateIconType(CurrencyItemCashType::NormalCash, types[i]);
            AddCashItem({counter});
        }
        cashList->Arrange();
        CheckCollectBtn();
    }

    void CheckCollectBtn() {
        NeedController("collect")->SetPage(LocalData::GetComp<CompMap>().CheckCollectFuncOpen() ? "open" : "shut");
    }

    // ---------- side panels ----------

    void OnPanelChanged() {
        const int page = panelCtr->Page();
        mapUI->moveIsHide = page != NoPanel;
        PointAtNext();
        Slide(ReviveSide, "left", page == ReviveSide, revivePanel);
        Slide(CollectSide, "right", page == CollectSide, collectPanel);
    }

    template <class T> void Slide(Panel side, const std::string& way, bool in, T* panel) {
        if (in) {
            panel->OnShow();
            NeedTransition("dim_in")->Play();
            NeedTransition(way + "_in")->Play();
        } else if (panel->Visible()) {
            NeedTransition("dim_out")->Play();
            NeedTransition(way + "_out")->Play([this, side, panel] {
                if (panelCtr->Page() != side) panel->OnHide();
            });
        }
    }

    // ---------- the arrow ----------

    void PointAtNext() {
        auto next = GuideMgr::I().Next(true);
        int slot = SlotOf(next);
        if (slot == Mine) buttons[Mine] = mapUI->NextTap(GuideMgr::I().MineOf(next));
        if (slot != None && (way == Way::Away || !buttons[size_t(slot)]->Shown() || panelCtr->Page() != NoPanel)) slot = None;
        if (slot == guidedSlot && (slot == None || arrow->Parent() == buttons[size_t(slot)])) return;
        StopPointing();
        if (slot == None) return;
        guidedSlot = slot;
        arrowSeen = false;
        auto* button = buttons[size_t(slot)];
        const bool inBubble = slot == Mine && mapUI->ShowsPop(); // he has read why
        arrow =
            GuideArrow::Create(button, button->Width() / 2, inBubble ? -30 : 38); // with what it says clear of the place above
        if (!inBubble) arrow->Say(next);
        RecordMgr::I().OnSystemEventStart(next);
    }

    void StopPointing() {
        GuideArrow::RemoveArrow(arrow);
        guidedSlot = None;
    }

    static int SlotOf(FuncGuideType type) {
        switch (type) {
        case FuncGuideType::ClickMap:
        case FuncGuideType::DigNewestMine: return Mine;
        case FuncGuideType::Revive: return Revive;
        case FuncGuideType::UnlockMainland: return UnlockMainland;
        case FuncGuideType::EnterMainland:
        case FuncGuideType::DigOnMainland: return EnterMainland;
        case FuncGuideType::ClickExhibits: return Exhibits;
        case FuncGuideType::StartExplore:
        case FuncGuideType::FinishExplore: return Explore;
        case FuncGuideType::UnlockResearch:
        case FuncGuideType::UnlockResearchItem:
        case FuncGuideType::ShopBuyResearch: return Research;
        case FuncGuideType::UseSkin: return Skin;
        default: return None;
        }
    }

    void OnGuideEvent(const EventData& data) {
        auto* guide = std::any_cast<GuideParam>(&data);
        if (guide && guide->guideType == FuncGuideType::Revive) revivePanel->OnGuideEvent(*guide);
        PointAtNext();
    }

    // ---------- where the map lies at first ----------

    // At the place the player came from, else where an arrow points, else at his mine. Out of the mine he sees his planet
    // first; then the map glides to the arrow.
    void InitMoveMap() {
        static const std::pair<UIId, Slot> origins[] = {{UIId::Collection, Skin},
                                                        {UIId::ExploreUI, Explore},
                                                        {UIId::ShopUI, Shop},
                                                        {UIId::ResearchUI, Research},
                                                        {UIId::ActivityUI, Activity},
                                                        {UIId::BadgesUI, Badge},
                                                        {UIId::SuperSystemUI, UnlockMainland},
                                                        {UIId::ExhibitsUI, Exhibits}};
        auto* param = Param<MainUIParam>();
        for (auto& [from, slot] : origins)
            if (param && param->fromUI == from) return mapUI->MoveTo(buttons[slot]);
        const bool fromMine = UIManager::I().CheckUIOpen(UIId::Game);
        if (guidedSlot >= Research && !fromMine) return mapUI->MoveTo(buttons[size_t(guidedSlot)]);
        mapUI->MoveToCurrentMine();
    }

    static constexpr float Counter = 226, WideCounter = 346;
    static constexpr float DiveSeconds = MapUI::TravelSeconds * 0.7f, FadeSeconds = 0.25f;
    static constexpr float Patience = 1;    // then it doesn't wait for pictures any more
    static constexpr float Unseen = 0.005f; // drawn all the same, so that its pictures load

    UiList* cashList = nullptr;
    UiController *topSizeCtr = nullptr, *panelCtr = nullptr;
    RevivePanel* revivePanel = nullptr;
    CollectPanel* collectPanel = nullptr;
    MapUI* mapUI = nullptr;
    std::array<UiComponent*, SlotCount> buttons{};
    GuideArrow* arrow = nullptr;
    int guidedSlot = None;  // where it points
    bool arrowSeen = false; // the map has been brought to it
    Way way = Way::None;
    float wayTime = 0, waited = 0;
    Tween unshield;
};
REGISTER_WINDOW(MainUI)
