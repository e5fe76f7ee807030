/*
 * Works out the side buttons and sends them to the mine window as one list. A refresh empties the
 * normal list, runs the check of each SideNotice, adds the buttons that stay until they are
 * tapped, and dispatches the result. The checks hand their buttons to InsertEvent, where the
 * TableTip row decides whether they are shown and which list they join. OnTouchEventBtn first
 * remembers the tap and then refreshes, so the checks already know of it. Most of this memory
 * lives here until Clear; the tap on an event's preview is saved with the player.
 */
#include "state/guidance/TipMgr.h"
#include "core/Log.h"
#include "core/Util.h"
#include "core/constants/Cash.h"
#include "core/constants/Events.h"
#include "core/constants/Features.h"
#include "core/constants/GameCfg.h"
#include "core/constants/Sounds.h"
#include "core/constants/UIId.h"
#include "core/tables/GoodsRows.h"
#include "core/tables/GuideRows.h"
#include "core/tables/ResearchRows.h"
#include "core/tables/TipRows.h"
#include "rules/ActivityLogic.h"
#include "rules/MapLogic.h"
#include "rules/ShopLogic.h"
#include "state/events/CompActivity.h"
#include "state/events/CompExplore.h"
#include "state/goods/CompCash.h"
#include "state/goods/CompShop.h"
#include "state/growth/CompResearch.h"
#include "state/guidance/CompGuide.h"
#include "state/guidance/GameMessageLogic.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/Barriers.h"
#include "state/mines/CompMap.h"
#include "state/save/LocalData.h"
#include <algorithm>

const std::vector<SideNotice>& SideNotice::All() {
    static const char *const red = "common/round_red", *const blue = "common/round_blue", *const green = "common/round_green",
                             *const purple = "common/round_purple", *const yellow = "common/round_yellow";
    static const std::vector<SideNotice> all = {
        {TipType::ExploreFinish, &TipMgr::CheckExplore, purple, UIId::ExploreUI, Sounds::PopOpen},
        {TipType::SignIn, &TipMgr::CheckSignIn, blue, UIId::SignInUI},
        {TipType::ActivityStart, &TipMgr::CheckActivity, purple, UIId::ActivityUI},
        {TipType::GoodsPackage, &TipMgr::CheckPackage, red},
        {TipType::Revive, &TipMgr::CheckRevive, green},
        {TipType::ResearchPoint, &TipMgr::CheckResearch, green},
        {TipType::ExploreIdle, nullptr, purple, UIId::ExploreUI}, // found by CheckExplore
        {TipType::ActivityRreheat, &TipMgr::CheckActivityPre, purple, UIId::ActivityUI},
        {TipType::Comment, nullptr, yellow},
        {TipType::Facebook, nullptr, blue},
        {TipType::Instagram, nullptr, blue},
    };
    return all;
}

// The place in All() is the rank: ExploreFinish gives 0, Revive 4. A type without a row gives the
// size of the list, 11, and so comes behind all the others.
int SideNotice::Rank(TipType type) { return int(std::ranges::find(All(), type, &SideNotice::type) - All().begin()); }

const SideNotice& SideNotice::Of(TipType type) {
    // Stands in for a type without a row, so that the returned reference is valid for any type; it
    // has no check and no sound.
    static const SideNotice none;
    size_t rank = size_t(Rank(type));
    return rank < All().size() ? All()[rank] : none;
}

static const TableTip* firstOf(TipType type) {
    return DataCache::GetTableData<TableTip>([type](const TableTip& row) { return row.TipType == int(type); });
}

// Such packs carry the event's id in StartValue, which GetPackageIcon relies on.
static bool isOfFair(const TableGoodsPackage& pack) {
    return ActivityGoodsType(pack.packageType) == ActivityGoodsType::GameEvent;
}

static int currentMine() { return LocalData::GetComp<CompMap>().curAreaId; }

// The present event, when it is in one of these phases and has a schedule.
static const ActivityParam* eventIn(ActivityState first, ActivityState last) {
    if (!GuideMgr::I().CheckFuncOpen(FuncType::Map)) return nullptr;
    auto& event = LocalData::GetComp<CompActivity>().curActivity;
    // Phases are compared by their numbers, so the order in which ActivityState declares them
    // matters here.
    return event && event->state >= first && event->state <= last ? ActivityLogic::GetActivity(event->id) : nullptr;
}

// Only reports such rows, they stay in the table. A mode added behind UnlockSystem needs the bound
// moved.
void TipMgr::Init() {
    for (auto& row : DataCache::GetTable<TableTip>())
        if (row.OpenType < 0 || row.OpenType > int(TipOpenMode::UnlockSystem))
            QLog::LogError("配置开启类型不存在!!!"); // unknown OpenType
}

// With preList empty as well, the next player's buttons all count as new and spring in.
void TipMgr::Clear() {
    clickedGoods.clear();
    preList.clear();
    onceEventList.clear();
    normalEventList.clear();
    eventList.clear();
    lastClickResearchAreaId = lastClickReviveAreaId = 0;
    seenAtFair = {};
}

void TipMgr::OnGameUIShow() { CheckGoodsPop(); }

void TipMgr::OnSignIn() {
    RefreshAllTip();
    CheckGoodsPop();
}

// ---------- the list ----------

void TipMgr::RefreshAllTip() {
    if (!LocalData::HasUser()) return;
    // onceEventList is left alone: its buttons come from milestones, and no check would bring them
    // back.
    normalEventList.clear();
    for (auto& notice : SideNotice::All())
        if (notice.check) (this->*notice.check)();

    eventList = normalEventList;
    eventList.insert(eventList.end(), onceEventList.begin(), onceEventList.end());
    for (auto& button : eventList)
        for (auto& before : preList)
            if (button.extraId ? button.extraId == before.extraId : button.id == before.id) button.showAction = false;
    // Only after the comparison: set earlier, each button would find itself there and none would
    // spring in. Packs share one TableTip row and are told apart by extraId, so a second pack
    // still springs in beside the first.
    preList = eventList;
    QEventMgr::I().dispatchEvent(GameEvent::UIUpdateBtnEvent, eventList);
}

void TipMgr::InsertEvent(TipType type, double time, const std::string& icon, int extraId, bool mark) {
    InsertEvent(firstOf(type), time, icon, extraId, false, mark);
}

void TipMgr::InsertEvent(const TableTip* cfg, double time, const std::string& icon, int extraId, bool showGift, bool mark) {
    if (!cfg || !cfg->Show) return;
    // A row with Disapper outlives the refreshes, so it must not go in twice. The normal list is
    // made anew and may hold one row several times, as it does for packs.
    auto& list = cfg->Disapper ? onceEventList : normalEventList;
    if (cfg->Disapper && std::any_of(list.begin(), list.end(), [&](auto& button) { return button.id == cfg->Id; })) return;
    list.push_back({cfg->Id, time, icon.empty() ? cfg->Icon : icon, extraId, showGift, mark});
}

static NextTier nextAtFair() {
    // Before his first visit there is no mine to ask, which counts as something to begin.
    auto& area = LocalData::GetComp<CompMap>().curActivityArea;
    return area ? Barriers().Next(*area) : NextTier::Start;
}

// There is something to do at the fair: while its rocks last, in the tiers that he has.
static bool fairCalls() {
    const bool wasThere = LocalData::GetComp<CompMap>().curActivityArea != nullptr;
    return !wasThere || LocalData::GetComp<CompActivity>().HasOpenTask(nextAtFair() != NextTier::Lasting);
}

// He was never there, or nothing goes on until he sees to the rocks; and that is news to him.
bool TipMgr::FairNeedsHim() const {
    // Say he looks while the barrier waits for payment: the mark rests. During the wait there is
    // none either. Once the wait is over, FairNow differs from what he saw and the mark is back.
    const auto next = nextAtFair();
    return (next == NextTier::Start || next == NextTier::Over) && seenAtFair != FairNow();
}

// What would be news there if it changed.
std::array<int, 4> TipMgr::FairNow() {
    auto& map = LocalData::GetComp<CompMap>();
    auto& fair = LocalData::GetComp<CompActivity>().curActivity;
    if (!fair) return {};
    // The time left is not among them, so a running countdown alone is no news. Without an event
    // all four are 0, like a fresh seenAtFair.
    return {fair->id, int(fair->state), map.curActivityArea ? map.curActivityArea->tier : 0, int(nextAtFair())};
}

// As long as its mine is open. In there it is the clock that shows the end.
void TipMgr::CheckActivity() {
    auto* event = eventIn(ActivityState::CanOpen, ActivityState::RewardAble);
    if (!event) return;
    auto& fairs = LocalData::GetComp<CompActivity>();
    const double left = fairs.OpenUntil() - DateTime::now();
    const bool isThere = currentMine() == event->mineId;
    // The countdown shows while he is in that mine or something calls him there. Otherwise waiting
    // rewards still get a button, without a time.
    if (left > 0 && (isThere || fairCalls()))
        InsertEvent(TipType::ActivityStart, left, event->icon, 0, !isThere && FairNeedsHim());
    else if (fairs.HasRewards()) InsertEvent(TipType::ActivityStart, 0, event->icon);
}

void TipMgr::CheckActivityPre() {
    auto* event = eventIn(ActivityState::Prepare, ActivityState::Prepare);
    // Stays 0 without an event, so the test below ends before event->icon is read.
    double left = event ? event->startTime - DateTime::now() : 0;
    if (left > 0 && !LocalData::GetComp<CompActivity>().isShowPreheat) InsertEvent(TipType::ActivityRreheat, left, event->icon);
}

// Packs of one group share a button: the first of them whose time is running out.
void TipMgr::CheckPackage() {
    auto* tip = firstOf(TipType::GoodsPackage);
    std::vector<int> groups;
    for (auto& goods : LocalData::GetComp<CompShop>().limitActiviyGoods) {
        if (goods->sell || contains(clickedGoods, goods->itemId)) continue;
        auto* row = DataCache::Find<TableGoodsPackage>(goods->itemId);
        if (!row || row->countDown <= 0 || row->HideTip > 0 || !ShopLogic::CheckActivityGoodsActive(row)) continue;
        double left = ShopLogic::SaleEnd(*row) - DateTime::now();
        // A sale shows only in its last countDown seconds: with 3600, one that ends in 5000
        // seconds has to wait, one that ends in 3000 gets its button.
        if (left <= 0 || left > row->countDown || contains(groups, row->StartValue)) continue;
        // Noted only after all the tests, so a pack that fails them doesn't keep out the next of
        // its group. Packs with 0 here belong to no group and each get a button.
        if (row->StartValue > 0) groups.push_back(row->StartValue);
        InsertEvent(tip, left, GetPackageIcon(*row), row->Id, isOfFair(*row));
    }
}

std::string TipMgr::GetPackageIcon(const TableGoodsPackage& cfg) {
    auto* event = isOfFair(cfg) ? ActivityLogic::GetActivity(cfg.StartValue) : nullptr;
    return event ? event->icon : cfg.Icon;
}

void TipMgr::CheckSignIn() {
    if (GuideMgr::I().CheckFuncOpen(FuncType::SignIn) && !LocalData::GetComp<CompShop>().HasSigned())
        InsertEvent(TipType::SignIn, 0);
}

// A running expedition has no button, but for the first one, which the tutorial leads back to.
void TipMgr::CheckExplore() {
    if (!GuideMgr::I().CheckFuncOpen(FuncType::Explore)) return;
    auto& explore = LocalData::GetComp<CompExplore>();
    switch (explore.GetExploreState()) {
    case ExploreState::Finish: return InsertEvent(TipType::ExploreFinish, 0);
    case ExploreState::Idle: return InsertEvent(TipType::ExploreIdle, 0);
    case ExploreState::Running: break;
    default: return;
    }
    // The expedition of the tutorial is known by the Extra of the StartExplore guide; its button
    // is shown until the FinishExplore guide is done.
    auto* guide = GuideMgr::I().GetGuideCfg(FuncGuideType::StartExplore);
    if (GuideMgr::I().CheckGuideFinish(FuncGuideType::FinishExplore) || !guide || !explore.curExploreInfo) return;
    if (explore.curExploreInfo->id != guide->Extra) return;
    // The state can still be Running when the time is up; the button then already says finished.
    if (double left = explore.SecondsLeft(); left > 0) InsertEvent(TipType::ExploreIdle, left);
    else InsertEvent(TipType::ExploreFinish, 0);
}

void TipMgr::CheckRevive() {
    int mine = currentMine();
    auto area = LocalData::GetComp<CompMap>().GetAreaInfo();
    // Only mines of normal maps below the highest level qualify. The button depends on the cash at
    // hand, so it can go again when he spends it.
    if (!area || MapLogic::GetMapType(mine) != MapType::Normal || area->reviveLevel >= GameCfg::ReviveMaxLevel) return;
    if (mine == lastClickReviveAreaId) return;
    double cost = MapLogic::GetReviveCost(mine, -1);
    if (LocalData::GetComp<CompCash>().CheckEnough(MapLogic::GetAreaCashType(mine), cost)) InsertEvent(TipType::Revive, 0);
}

// He can pay ten, or the last few that he still lacks.
void TipMgr::CheckResearch() {
    int mine = currentMine();
    if (!GuideMgr::I().CheckFuncOpen(FuncType::Research) || mine == lastClickResearchAreaId) return;
    int cash = int(MapLogic::GetAreaCashType(mine));
    for (auto& row : DataCache::GetTable<TableShopResearchPoint>()) {
        if (row.CostCashType != cash || row.Point < 2) continue;
        // A row for 10 points is priced at 4 when he lacks 4, and passed over when he lacks none.
        // The first kind that he can pay for ends the search, so there is one button at most.
        const double points = std::min<double>(row.Point, LocalData::GetComp<CompResearch>().PointsLacking(row.ResearchType));
        if (points < 1) continue;
        if (LocalData::GetComp<CompCash>().CheckEnough(cash, ShopLogic::GetBuyResearchCost(row.ResearchType, int(points))))
            return InsertEvent(TipType::ResearchPoint, 0, "", row.ResearchType);
    }
}

// ---------- what happens ----------

void TipMgr::CheckGoodsPop() {
    if (!LocalData::HasUser()) return;
    for (auto* row : ShopLogic::NeedPopGoods())
        if (LocalData::GetComp<CompShop>().CheckGoodsNeedPop(*row)) GameMessageLogic::PushGoodsMsg(*row);
}

void TipMgr::UnlockTier(int mineId, int tier, bool revive) {
    if (tier == 1 && mineId == lastClickReviveAreaId) lastClickReviveAreaId = 0; // rebuilt: its next star is news
    bool found = false;
    for (auto& row : DataCache::GetTable<TableTip>()) {
        // The tier must match exactly, a higher one doesn't make up for it; after a rebuild only
        // rows with ReviveOpen count.
        if (row.OpenType != int(TipOpenMode::Tier) || row.MineId != mineId || row.Tier != tier) continue;
        if (revive && !row.ReviveOpen) continue;
        if (TipType(row.TipType) == TipType::Comment && LocalData::GetComp<CompGuide>().hasLike) continue; // he has rated it
        found = true;
        QLog::Log(row.Desc);
        // Only a row with Disapper lasts beyond this method, because the refresh below empties the
        // normal list first.
        InsertEvent(&row, 0, "", 0, false);
    }
    if (found) RefreshAllTip();
}

void TipMgr::OnTouchEventBtn(TipType type, int extraId) {
    if (type == TipType::GoodsPackage) {
        if (extraId <= 0) return;
        // From here on CheckPackage passes this pack over, even while its sale goes on.
        if (!contains(clickedGoods, extraId)) clickedGoods.push_back(extraId);
        return RefreshAllTip();
    }
    if (type == TipType::Revive) lastClickReviveAreaId = currentMine();
    if (type == TipType::ResearchPoint) lastClickResearchAreaId = currentMine();
    if (type == TipType::ActivityRreheat) {
        LocalData::GetComp<CompActivity>().isShowPreheat = true;
        LocalData::Save();
    }
    auto* row = firstOf(type);
    // Has to come before the refresh, which copies onceEventList into the new list.
    if (row && row->Disapper > 0) std::erase_if(onceEventList, [row](auto& button) { return button.id == row->Id; });
    RefreshAllTip();
}
