#include "core/constants/Features.h"
#include "core/constants/Sounds.h"
#include "core/constants/UIId.h"
#include "engine/audio/AudioMgr.h"
#include "engine/gfx/Sprite.h"
#include "platform/SDKMgr.h"
#include "screens/hub/CollectPanel.h"
#include "screens/map/MapNews.h"
#include "screens/map/MapUI.h"
#include "screens/revive/RevivePanel.h"
#include "state/OpenParams.h"
#include "state/events/CompActivity.h"
#include "state/guidance/GuideMgr.h"
#include "state/guidance/RecordMgr.h"
#include "state/mines/CompMap.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/WindowParams.h"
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
        Managers,
        Mine,
        SlotCount
    };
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
                                             {Badge, M::Badge},        {Exhibits, M::Collage},  {Managers, M::Boss}};
        for (auto [slot, place] : places) buttons[slot] = mapUI->GetButtion(place);
    }

    void OnShown() override {
        StopPointing();
        counted.clear();
        GuideMgr::I().ArriveOnMap();
        PointAtNext();
        InitMoveMap();
        if (fromMine) broughtTo.clear();
        isLed = false;
    }

    void Refresh() override {
        MapNews::SeenOnMap();
        RefreshCashList();
        NeedController("collect")->SetPage(LocalData::GetComp<CompMap>().CheckCollectFuncOpen() ? "open" : "shut");
        MarkPay();
        PointAtNext();
    }

    // The map comes out of the mine, and the player dives into a mine again.
    void OnSeen() override {
        if (!fromMine) return;
        AudioMgr::I().PlaySound(Sounds::Travel);
        mapUI->Arrive();
    }
    PassageLook WayTo(UIId next) const override {
        if (next != UIId::Game) return UIWindow::WayTo(next);
        AudioMgr::I().PlaySound(Sounds::Travel);
        if (panelCtr->Page() == CollectSide) return UIWindow::WayTo(next); // a list comes no nearer
        mapUI->HidePop();                                                  // it would fly at him
        return {MapUI::TravelSeconds, 3, mapUI->OnScreen(LocalData::GetComp<CompMap>().curAreaId)};
    }

    // Into the mine, whichever way the player leaves.
    void GoBack() override {
        if (panelCtr->Page() != NoPanel) return panelCtr->SelectPage(NoPanel);
        LocalData::TryToEnterGameScene(LocalData::GetComp<CompMap>().curAreaId);
    }

    void OnHideEnd() override {
        panelCtr->SetPage(openPanel = NoPanel);
        Need("dim")->SetAlpha(0);
    }

    void Update(float, float, int) override {
        const int bubble = mapUI->PopOf();
        if (std::exchange(popOf, bubble) != bubble) PointAtNext(); // from the mine on to the button there
        const float height = contentPane()->Height();
        if (std::exchange(fittedTo, height) == height) return;
        revivePanel->Refresh(); // they end where the screen or their last row does
        collectPanel->Refresh();
    }

    void UpdatePerSecond(float) override {
        LocalData::GetComp<CompActivity>().CheckActivityPop();
        MarkPay();
        PointAtNext();
        BringToNext();
    }

    // ---------- the wallet ----------

    void RefreshCashList() {
        std::vector<int> types;
        LocalData::GetComp<CompMap>().GetOpendNormalCash(types);
        if (types == counted) return; // counters that roll go on
        counted = types;
        const bool wide = types.size() > 3;
        topSizeCtr->SetPage(wide ? "big" : "small");
        cashList->SetCount(int(types.size()));
        for (size_t i = 0; i < types.size(); i++) {
            auto* counter = RegisterComp(cashList->RowAs<CurrencyItem>(int(i)));
            counter->SetWidth(wide ? WideCounter : Counter);
            counter->UpdateIconType(CurrencyItemCashType::NormalCash, types[i]);
            AddCashItem({counter});
        }
        cashList->Arrange();
    }

    // ---------- side panels ----------

    void OnPanelChanged() {
        const int page = panelCtr->Page(), before = std::exchange(openPanel, page);
        mapUI->moveIsHide = page != NoPanel;
        PointAtNext();
        NeedTransition(page == NoPanel ? "dim_out" : "dim_in")->Play();
        if (before == ReviveSide) NeedTransition("left_out")->Play([this] { revivePanel->OnHide(); });
        if (before == CollectSide) NeedTransition("right_out")->Play([this] { collectPanel->OnHide(); });
        if (page == ReviveSide) revivePanel->OnShow(), NeedTransition("left_in")->Play();
        if (page == CollectSide) collectPanel->OnShow(), NeedTransition("right_in")->Play();
        MarkPay();
    }

    void MarkPay() { Need("btn_collect/mark")->SetVisible(MapNews::Calls(MapNews::Mines)); }

    // ---------- the arrow ----------

    void PointAtNext() {
        auto next = GuideMgr::I().Next(true);
        int slot = SlotOf(next);
        if (slot == Mine) buttons[Mine] = mapUI->NextTap(GuideMgr::I().MineOf(next));
        if (slot != None && (!buttons[size_t(slot)]->Shown() || panelCtr->Page() != NoPanel)) slot = None;
        auto* button = slot == None ? nullptr : buttons[size_t(slot)];
        if (button == guided) return;
        StopPointing();
        if (!button) return;
        guided = button;
        const bool inBubble = button->IsIn(*mapUI->Need("minePop"));
        const ArrowPlace bubble{.at = {1, 0}, .off = {-50, -30}}; // he has read why; its lines stand on the left
        const bool isLock = slot == UnlockMainland || next == FuncGuideType::UnlockPlanet; // its name stands below it
        const ArrowPlace place{.off = {0, isLock ? -8.f : 38.f}, .says = next};            // clear of the place above
        GuideArrow::Point(button, true, inBubble ? bubble : place);
        RecordMgr::I().OnSystemEventStart(next);
    }

    bool PointsAtPlace() const { return guided && guided != buttons[Revive]; } // on the map

    bool WasAt(const UiComponent* place) const { return std::ranges::count(broughtTo, place) > 0; }

    // Once to each place, however many islands he visits, and never out of his hand. The arrow goes first.
    void BringToNext() {
        if (popOf || mapUI->InMotion()) return;
        auto* place = PointsAtPlace() && !WasAt(guided) ? guided : CallingIsland();
        if (!place) return;
        isLed = true;
        broughtTo.push_back(place);
        mapUI->BringIntoView(*place);
    }

    // One each time the map opens; null: none, or he sees an arrow or looks around by himself.
    UiComponent* CallingIsland() const {
        if (isLed || mapUI->WasTouched() || (PointsAtPlace() && mapUI->IsInView(*guided))) return nullptr;
        static constexpr std::pair<MapNews::Place, Slot> islands[] = {{MapNews::Wardrobe, Skin},
                                                                      {MapNews::Laboratory, Research},
                                                                      {MapNews::SuperManagers, Managers},
                                                                      {MapNews::Museum, Exhibits},
                                                                      {MapNews::Mainland, EnterMainland}};
        for (auto [place, slot] : islands)
            if (auto* island = buttons[slot]; !WasAt(island) && MapNews::BringsHim(place)) return island;
        return nullptr;
    }

    void StopPointing() {
        if (guided) GuideArrow::Point(std::exchange(guided, nullptr), false);
    }

    static int SlotOf(FuncGuideType type) {
        switch (type) {
        case FuncGuideType::ClickMap:
        case FuncGuideType::UnlockPlanet:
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
        case FuncGuideType::HireSuperBoss: return Managers;
        default: return None;
        }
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
        fromMine = UIManager::PreHideId == UIId::Game;
        if (param && param->fromUI == UIId::SuperSystemUI) { // two places lead there
            auto* page = UIManager::I().GetUI(UIId::SuperSystemUI)->Param<SupperSystemUIType>();
            if (!page || *page == SupperSystemUIType::Boss) return mapUI->MoveTo(buttons[Managers]);
        }
        for (auto& [from, slot] : origins)
            if (param && param->fromUI == from) return mapUI->MoveTo(buttons[slot]);
        if (PointsAtPlace() && !fromMine) return mapUI->MoveTo(guided);
        mapUI->MoveToCurrentMine();
    }

    static constexpr float Counter = 226, WideCounter = 346;

    UiList* cashList = nullptr;
    std::vector<int> counted; // the kinds of cash with a counter
    UiController *topSizeCtr = nullptr, *panelCtr = nullptr;
    int openPanel = NoPanel;
    RevivePanel* revivePanel = nullptr;
    CollectPanel* collectPanel = nullptr;
    MapUI* mapUI = nullptr;
    std::array<UiComponent*, SlotCount> buttons{};
    UiComponent* guided = nullptr;       // where the arrow points
    std::vector<UiComponent*> broughtTo; // the places to which the map has glided since he came out of the mine
    bool isLed = false;                  // the map has done so since it opened
    bool fromMine = false;
    int popOf = 0;      // the mine whose bubble is open
    float fittedTo = 0; // the height of the screen when the panels last looked
};
REGISTER_WINDOW(MainUI)
