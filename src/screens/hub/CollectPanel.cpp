/*
 * Lists the idle cash of the opened mines, planet by planet, with videos to collect or boost it.
 * CollectPanel builds one block of rows for each planet that has mines, then updates those rows
 * once a second from the saved CompMap. Each row keeps just an id and reads its numbers anew.
 * BtnVideoList uses the same two checks to grey its buttons and to answer a tap, so both agree.
 * Collecting and boosting go through NetUtils, and the reply to a collection triggers the effects.
 */
#include "screens/hub/CollectPanel.h"
#include "core/NumberFormatter.h"
#include "core/constants/Requests.h"
#include "core/constants/UIId.h"
#include "core/tables/MapRows.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "rules/MineAdsLogic.h"
#include "rules/OfferLogic.h"
#include "screens/map/MapNews.h"
#include "state/events/CompMission.h"
#include "state/events/MissionProgress.h"
#include "state/mines/CompMap.h"
#include "state/requests/MineRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/FlyEffect.h"
#include "ui/common/ItemIcons.h"
#include "ui/common/UICommonFunc.h"
#include <algorithm>
#include <map>

REGISTER_COMPONENT(PanelMineInfo)
REGISTER_COMPONENT(PanelMineTotal)
REGISTER_COMPONENT(BtnVideoList)
REGISTER_COMPONENT(CollectPanel)

static CompMap& save() { return LocalData::GetComp<CompMap>(); }

// --- a mine ---

void PanelMineInfo::OnBuilt() { bar = Need<MultiProgress>("bar_time"); }

void PanelMineInfo::SetMine(int id) {
    mineId = id;
    auto* row = MapLogic::GetMineConfig(id);
    Need<UiButton>("btn_enter")->onClick.Set([id] { UICommonFunc::EnterToDig(id); });
    if (!row) return;
    Need<UiLoader>("icon_gold")->SetUrl(CashIcon(row->CashType));
    Need<UiLoader>("mine_icon")->SetUrl(row->Icon);
    Need<UiText>("txt_name")->SetKey(row->Name.key);
}

void PanelMineInfo::UpdateIdleCash() {
    auto areaInfo = save().GetAreaInfo(mineId);
    if (!areaInfo) return;
    auto& calc = Calculation::I();
    // Being in the mine isn't enough: while stored cash is left, the amount is shown as for any
    // other mine.
    const bool here = mineId == calc.currentMineId && areaInfo->storeCash <= 0; // what waits there is collected, too
    NeedController("InMine")->SetPage(here ? "here" : "away");
    if (!here) Need<UiText>("txt_gold_num")->SetText(NumberFormatter::MinifyFormat(areaInfo->storeCash));
    // percent is the share of the bar for one unit of time. With a maximum of 28800, a boost of
    // 7200 left fills 25.
    const double left = std::max(0.0, MineAdsLogic::CalcAdBoostLeftTime(*areaInfo)), percent = 100 / calc.AdWatchMaxTime();
    auto* time = Need<UiText>("txt_uptime");
    auto* mine = calc.GetMineCalculator(mineId);
    // The reason for standing still comes before the boost, as a boost of nothing would mislead.
    // Without a calculator for the mine, the boost text is shown.
    if (mine && mine->idlePerSecond <= 0) time->SetKey(UICommonFunc::WhyIdle(mineId));
    else if (areaInfo->adBoostAble)
        time->SetKey("03_main_CollectPanel_upgradeTime", {NumberFormatter::ConvertTimeToString(left)});
    else time->SetKey("03_main_CollectPanel_noUpgrade");
    const double gain = MineAdsLogic::NextGain(*areaInfo);
    if (left > 0) bar->TweenValue(gain > 0 ? float(left * percent) : 100, 0.5f); // what takes no more is full
    else bar->SetValue(0);
    // The second value shows where the next video would take the bar: 7200 left and a gain of 7200
    // give 50 with a maximum of 28800.
    bar->extra((left + gain) * percent);
}

// --- a planet ---

void PanelMineTotal::SetPlanet(int id) {
    mapId = id;
    Need<UiLoader>("icon_gold")->SetUrl(CashIcon(MapLogic::GetMapCashType(id)));
    if (auto* row = MapLogic::GetMapConfig(id)) Need<UiText>("txt_name")->SetKey(row->MapName);
}

void PanelMineTotal::UpdateTotalGold() {
    double sum = 0;
    // A planet the save doesn't know shows a sum of zero.
    if (auto map = save().GetMapInfo(mapId))
        for (auto& mine : map->areaList) sum += mine->storeCash;
    Need<UiText>("txt_total_gold")->SetText(NumberFormatter::MinifyFormat(sum));
}

// --- videos ---

void BtnVideoList::OnBuilt() {
    btnVideo = Need<ButtonVideo>("btn_video");
    btnUpAll = Need<ButtonVideo>("btn_upall");
    btnVideo->WatchPosition = btnUpAll->WatchPosition = "BtnVideoList";
    btnVideo->OnWatchSucceedCallBack = [this] { OnCollectVideoSucceed(); };
    btnUpAll->OnWatchSucceedCallBack = [this] { OnUpAllVideoSucceed(); };
    // The result tells the button whether the film may start. Explain shows the reason and returns
    // false, which stops it.
    btnVideo->OnClickWatchCallBack = [this] {
        auto* why = WhyNothingToCollect();
        return !why || Explain(why);
    };
    btnUpAll->OnClickWatchCallBack = [this] {
        auto* why = WhyNothingToBoost();
        return !why || Explain(why);
    };
}

// The two buttons are handed on to the window, so whoever creates a BtnVideoList has to register
// it, as Build and CollectPanel::OnInit do.
void BtnVideoList::OnInit(UIWindow* window) {
    window->RegisterComp(btnVideo);
    window->RegisterComp(btnUpAll);
}

void BtnVideoList::Refresh() {
    auto times = [](double factor) { return std::vector{NumberFormatter::MinifyFormat(factor)}; };
    btnVideo->SetTitle("03_main_CollectPanel_videoBtn", times(Calculation::I().IdleCashAdBoost()));
    btnUpAll->SetTitle("03_main_CollectPanel_upAllBtn", times(Calculation::I().RuningCashAdBoost()));
    ShowUse();
}

// No film for nothing.
void BtnVideoList::ShowUse() {
    btnVideo->SetGrey(WhyNothingToCollect() != nullptr);
    btnUpAll->SetGrey(WhyNothingToBoost() != nullptr);
}

bool BtnVideoList::Explain(const char* why) {
    UIManager::I().ShowTip(QLocalization::Local(why));
    return false;
}

// Returns a list of its own, so callers may remove entries without touching the save. The mines
// themselves are shared.
std::vector<Ref<AreaInfo>> BtnVideoList::Mines() const {
    std::vector<Ref<AreaInfo>> mines;
    for (auto& map : save().mapList)
        if (!mapId || map->mapId == mapId) mines.insert(mines.end(), map->areaList.begin(), map->areaList.end());
    return mines;
}

// Adds up the cash by type and then looks for a reason against the film, the plainest first. A
// mission that asks for such a collection makes any amount worth it. Null means the video may be
// watched.
const char* BtnVideoList::WhyNothingToCollect() const {
    std::map<CashType, double> held;
    for (auto& mine : Mines())
        if (mine->storeCash > 0) held[MapLogic::GetAreaCashType(mine->mineId)] += mine->storeCash;
    if (held.empty()) return Refusal::NothingToCollect;
    auto& missions = LocalData::GetComp<CompMission>();
    if (missions.AsksFor(MissionType::UseAllCollect) || missions.AsksFor(MissionType::GetADIdleCash)) return nullptr;
    // Just the extra cash speaks for the film, as the rest can be had without it. A factor of 3 on
    // 100 held brings 200 more.
    const double more = Calculation::I().IdleCashAdBoost() - 1;
    auto isWorthIt = [&](auto& sum) { return OfferLogic::IsWorthCollecting(sum.first, sum.second * more); };
    if (std::ranges::any_of(held, isWorthIt)) return nullptr;
    // Tells apart cash that is still too little from cash that has nothing to be spent on.
    const bool hasUse = std::ranges::any_of(held, [](auto& sum) { return OfferLogic::HasUse(sum.first); });
    return hasUse ? "03_main_CollectPanel_soon" : Refusal::NothingToBuy;
}

// The mines are sifted step by step, and the step that empties the list gives the reason: no use
// for the cash, then boosts that can take no more. What remains must hold at least one mine worth
// boosting.
const char* BtnVideoList::WhyNothingToBoost() const {
    auto mines = Mines();
    std::erase_if(mines, [](auto& mine) { return !OfferLogic::HasUse(MapLogic::GetAreaCashType(mine->mineId)); });
    if (mines.empty()) return Refusal::NothingToBuy;
    std::erase_if(mines, [](auto& mine) { return MineAdsLogic::NextGain(*mine) <= 0; });
    if (mines.empty()) return "03_main_CollectPanel_boostFull";
    const bool isWorthIt = std::ranges::any_of(mines, [](auto& mine) { return OfferLogic::IsWorthBoosting(*mine); });
    return isWorthIt ? nullptr : "03_main_CollectPanel_soon";
}

void BtnVideoList::OnCollectVideoSucceed() {
    NetUtils::CollectCash(mapId ? CollectType::SingleMap : CollectType::AllMap, mapId, true, 0);
}

void BtnVideoList::OnUpAllVideoSucceed() {
    // Sends one request per mine in scope, including those the check above had sifted out.
    for (auto& mine : Mines()) NetUtils::AdBoost(mine->mineId, AdBoostTargetType::SingleArea);
}

// --- the panel ---

void CollectPanel::OnBuilt() {
    list = Need<UiList>("list_resource");
    openAllCtr = NeedController("open_all");
    allLandBtn = Need<BtnVideoList>("btn_comp_resource");
    // Keeps its mapId of 0, as this panel sets no planet for it, and so it serves all planets.
    SetVisible(false);
}

void CollectPanel::OnInit(UIWindow* window) {
    hub = window;
    window->RegisterComp(allLandBtn);
}

// Visible comes first, because Refresh does nothing on a hidden panel. The rows must be built
// before ShowPlanet can scroll to one.
void CollectPanel::OnShow() {
    SetVisible(true);
    HearReply(this, &CollectPanel::CollectCashRep);
    list->ScrollTo(0, 0);
    Refresh();
    ShowPlanet(MapLogic::GetMapIdByCashType(MapLogic::CurrentCashType())); // he can use its cash now
}

void CollectPanel::ShowPlanet(int id) {
    int first = 0;
    for (auto& map : save().mapList) {
        // A planet takes its mines plus two rows, as Build adds them. With 3 mines from row 0, the
        // last is row 4 and the next planet starts at row 5.
        const int mines = int(map->areaList.size()), last = first + mines + 1;
        if (!mines) continue;
        // The end of the block is brought into view first, then its start. The second call
        // decides, so a block too tall for the list shows its first mine.
        if (map->mapId == id) list->ScrollToRow(last), list->ScrollToRow(first);
        first = last + 1;
    }
}

void CollectPanel::OnHide() {
    SetVisible(false);
    // Ends the listening that OnShow began; without it, a closed panel would still react to
    // replies.
    QEventMgr::I().removeAllEvent(this);
}

void CollectPanel::Refresh() {
    if (!Visible()) return;
    // Comes after the check for visibility, so news isn't marked as seen while the panel is
    // hidden.
    MapNews::Seen(MapNews::Mines);
    int rows = 0, planets = 0;
    for (auto& map : save().mapList) {
        auto* row = MapLogic::GetMapConfig(map->mapId);
        planets += row && row->MapType == int(MapType::Normal);
        if (!map->areaList.empty()) rows += int(map->areaList.size()) + 2;
    }
    // Rows are built anew when their number changes; otherwise the update below is enough. The
    // count must follow the same rule as Build: mines plus two, and nothing for a planet without
    // mines.
    if (list->Count() != rows) Build();
    // Has to precede FitRows, which reads this page to decide how much room the list gets.
    openAllCtr->SetPage(planets > 1 ? "all" : "one");
    FitRows();
    UpdatePerSecond();
}

// Planet after planet: its mines, their sum, and the videos for them.
void CollectPanel::Build() {
    // Clearing the list loses the scroll position, so it is put back once the new rows are
    // arranged.
    const float before = list->ScrollY();
    BtnVideoList* last = nullptr;
    list->Clear();
    for (auto& map : save().mapList) {
        if (map->areaList.empty()) continue;
        for (auto& mine : map->areaList) static_cast<PanelMineInfo*>(list->AddRow())->SetMine(mine->mineId);
        static_cast<PanelMineTotal*>(list->AddRow("main/PanelMineTotal"))->SetPlanet(map->mapId);
        auto* videos = static_cast<BtnVideoList*>(list->AddRow("main/BtnVideoList"));
        // The planet is set before Refresh, since the checks for grey depend on it.
        videos->SetBtnInfo(map->mapId);
        hub->RegisterComp(videos);
        videos->Refresh();
        videos->NeedController("line")->SetPage("more");
        last = videos;
    }
    if (last) last->NeedController("line")->SetPage("last");
    list->Arrange();
    list->ScrollTo(0, before);
}

// The panel ends below its last videos, and a tap under it closes it. With several planets those for all come last, and stay
// in sight.
void CollectPanel::FitRows() {
    const bool all = openAllCtr->Shows("all");
    // spare is the height the rows leave unused, and everything below moves up by it. At a height
    // of 1000 with the buttons for all, room is 682; rows of 400 leave 282, so the list gets 400
    // and the back 718. Rows that fill the room leave 0.
    const float room = Height() - 168 - (all ? 150 : 0), spare = room - list->HeightWithin(room);
    Need("back")->SetHeight(Height() - spare);
    Need("inset")->SetHeight(room - spare + 66);
    list->SetHeight(room - spare);
    Need("n36")->SetY(Height() - 172 - spare);
    allLandBtn->SetY(Height() - 136 - spare);
}

void CollectPanel::UpdatePerSecond(float) {
    if (!Visible()) return;
    // The rows are of three kinds, and RowAs gives null for the wrong one, so one of the three
    // branches runs for each row.
    for (int i = 0; i < list->Count(); i++) {
        if (auto* mine = list->RowAs<PanelMineInfo>(i)) mine->UpdateIdleCash();
        if (auto* total = list->RowAs<PanelMineTotal>(i)) total->UpdateTotalGold();
        if (auto* videos = list->RowAs<BtnVideoList>(i)) videos->ShowUse();
    }
    allLandBtn->ShowUse();
}

// The cash is in the wallet already: this only shows it.
void CollectPanel::CollectCashRep(const S2CCollectCashResponse& reply) {
    // Replies to other kinds of collection arrive here as well and are left alone.
    if (reply.collectType != CollectType::SingleMap && reply.collectType != CollectType::AllMap) return;
    UIManager::I().ShowUI(UIId::CollectSuccessPop, reply.collectList);
    for (auto& cash : reply.collectList) FlyEffect::Play(FlyEffetParam().ToUI(UIId::Main, cash.cashType));
}
