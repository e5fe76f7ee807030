#include "state/guidance/GuideMgr.h"
#include "core/Clock.h"
#include "core/EventMgr.h"
#include "core/Log.h"
#include "core/Util.h"
#include "core/constants/Events.h"
#include "core/constants/Features.h"
#include "core/constants/GameCfg.h"
#include "core/constants/Goods.h"
#include "core/tables/GuideRows.h"
#include "core/tables/ItemRows.h"
#include "core/tables/MapRows.h"
#include "core/tables/ResearchRows.h"
#include "rules/CalcUtil.h"
#include "rules/MapLogic.h"
#include "rules/MineAdvice.h"
#include "rules/OfferLogic.h"
#include "rules/SuperBossLogic.h"
#include "state/Upward.h"
#include "state/events/CompActivity.h"
#include "state/events/CompExplore.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompCash.h"
#include "state/growth/CompExhibits.h"
#include "state/growth/CompResearch.h"
#include "state/growth/CompSkin.h"
#include "state/guidance/CompGuide.h"
#include "state/guidance/CompPlayerGuide.h"
#include "state/mines/Barriers.h"
#include "state/mines/CompMap.h"
#include "state/mines/Mainland.h"
#include "state/mines/SuperManagers.h"
#include "state/requests/PlayerRequests.h"
#include "state/save/LocalData.h"
#include <algorithm>
#include <ranges>
#include <utility>

static void show(FuncGuideType type, bool visible) {
    LocalData::Save(); // windows look again where to point
    QEventMgr::I().dispatchEvent(GameEvent::FuncGuideEvent, GuideParam{type, visible});
}

static const TableMine* mineAfter(int mineId) {
    return DataCache::GetTableData<TableMine>([=](auto& mine) { return mine.PreId == mineId; });
}

// Whether the feature's mine has come as far as it asks. Who has moved on to the next mine, or revived this one, has been
// through it all.
static bool reached(const TableSystemCondition& row, const CompMap& map) {
    auto area = map.GetAreaInfo(row.MineId);
    if (!area) return false;
    auto next = mineAfter(row.MineId);
    if (area->reviveLevel > 0 || (next && map.GetAreaInfo(next->MineId))) return true;
    auto tier = CompMap::GetAreaTierInfo(area, AreaType::Miner, row.Tier);
    if (!tier) return false;
    if (row.IsBarrier) return area->tier > row.Tier || (area->barrierInfo && area->barrierInfo->lockState != LockState::Locking);
    return tier->level >= row.Level;
}

// Chests come from missions and expeditions, too. Who has won one, or any cards, has found the wardrobe with it.
static bool hasOutfits() {
    auto isChest = [](auto& stack) {
        auto row = DataCache::Find<TableItem>(stack->id);
        const auto type = row && stack->num > 0 ? ItemType(row->ItemType) : ItemType::None;
        return type == ItemType::Chest || type == ItemType::RandomChest;
    };
    auto hasCards = [](auto& outfit) { return outfit->skinNum > 0 || outfit->level > 1; };
    return std::ranges::any_of(LocalData::GetComp<CompBag>().items, isChest) ||
           std::ranges::any_of(LocalData::GetComp<CompSkin>().skinList, hasCards);
}

void GuideMgr::Clear() {
    FinishGuideDays = 0;
    openFuncs.clear();
    finishTypes.clear();
    ignored.clear();
    pointedAt = FuncGuideType::None;
}

void GuideMgr::InitWithData(LocalUserExtra& data) {
    Clear();
    auto& map = data.GetComp<CompMap>();
    if (map.CheckMainlandOpen()) openFuncs.push_back(FuncType::Mainland);
    if (map.CheckResearchOpen()) openFuncs.push_back(FuncType::Research);
    InitGuideData(data);
}

// ---------- features ----------

bool GuideMgr::CheckFuncOpen(FuncType type) { return GameCfg::OpenAllSystem || CheckFuncState(type) != FuncOpenState::Lock; }

FuncOpenState GuideMgr::CheckFuncState(FuncType type) {
    if (contains(openFuncs, type)) return FuncOpenState::Unlock;
    auto row = DataCache::GetTableData<TableSystemCondition>([&](auto& row) { return row.FuncType == int(type); });
    if (!row || type == FuncType::None) return FuncOpenState::Lock;
    if (LocalData::GetComp<CompGuide>().CheckFuncOpen(int(type))) {
        SetFuncOpen(type);
        return FuncOpenState::Unlock;
    }
    if (!reached(*row, LocalData::GetComp<CompMap>()) && !(type == FuncType::Skin && hasOutfits())) return FuncOpenState::Lock;
    SetFuncOpen(type);
    return FuncOpenState::NewUnlock;
}

void GuideMgr::SetFuncOpen(FuncType type) {
    if (contains(openFuncs, type)) return;
    openFuncs.push_back(type);
    LocalData::GetComp<CompGuide>().OpenFunc(int(type));
}

void GuideMgr::OpenFeatures() {
    for (auto& row : DataCache::GetTable<TableSystemCondition>()) {
        auto type = FuncType(row.FuncType);
        if (CheckFuncState(type) != FuncOpenState::NewUnlock) continue;
        QLog::Log("opened: " + row.Desc);
        QEventMgr::I().dispatchEvent(GameEvent::FuncOpenEvent, row.FuncType);
        if (type == FuncType::SignIn) Upward::I().RefreshNotice();
        if (type == FuncType::Activity) {
            LocalData::GetComp<CompActivity>().RefreshActivity();
            LocalData::GetComp<CompPlayerGuide>().UpdatePlayerGuide(PlayerGuideType::Activity);
        }
    }
    LocalData::GetComp<CompPlayerGuide>().UpdatePlayerGuide(PlayerGuideType::UnlockFunction);
}

void GuideMgr::OnTierUpdate(const AreaInfo& info, int mineId, int tier, int level) {
    OpenFeatures();
    for (auto& row : DataCache::GetTable<TableSystemGuide>()) {
        auto type = FuncGuideType(row.GuideType);
        if (row.Condition == 1 && tier >= row.Tier && row.Value == mineId && Guide(type)) show(type, true);
    }
    if (tier >= 3) FinishGuide(FuncGuideType::ClickOverView);
    if (FinishGuideDays <= 0 && tier >= GameCfg::FinishGuideBaseTier) FinishBaseGuide();
}

void GuideMgr::OnMapUnlock(int mapId) {
    auto map = MapLogic::GetMapConfig(mapId);
    if (map && MapType(map->MapType) == MapType::Research) SetFuncOpen(FuncType::Research);
    if (map && MapType(map->MapType) == MapType::Mainland) SetFuncOpen(FuncType::Mainland);
    LocalData::GetComp<CompPlayerGuide>().UpdatePlayerGuide(PlayerGuideType::UnlockFunction);
    for (auto& row : DataCache::GetTable<TableSystemGuide>()) {
        auto type = FuncGuideType(row.GuideType);
        if (row.Value == mapId && (type == FuncGuideType::UnlockResearch || type == FuncGuideType::UnlockMainland))
            FinishGuide(type);
    }
}

// ---------- guides ----------

void GuideMgr::FinishBaseGuide() {
    LocalData::GetComp<CompGuide>().FinishBaseGuide();
    FinishGuideDays = 1;
}

// The research points that the guide's purchase brings; its Value names the goods.
static int researchPointsOf(const TableSystemGuide& row) {
    auto goods = DataCache::Find<TableShopResearchPoint>(row.Value);
    return goods ? goods->ResearchType : row.Value;
}

// Whether the player's state shows that the guide was followed, or isn't needed any more.
static bool finishedBefore(const TableSystemGuide& row, LocalUserExtra& data) {
    auto& map = data.GetComp<CompMap>();
    auto& research = data.GetComp<CompResearch>();
    auto type = FuncGuideType(row.GuideType);
    if (row.Save && data.GetComp<CompGuide>().CheckGuideFinish(row.GuideId)) return true;
    if (type == FuncGuideType::UnlockResearchItem) return research.GetResearchInfo(row.Value) != nullptr;
    if (row.Save) return false;
    switch (type) {
    case FuncGuideType::UpgradeElevator: return true;
    case FuncGuideType::UnlockResearch:
    case FuncGuideType::UnlockMainland: return map.CheckMapOpen(row.Value);
    case FuncGuideType::ShopBuyResearch:
        return !research.researchList.empty() ||
               data.GetComp<CompCash>().CheckEnough(researchPointsOf(row), CalcUtil::UnlockSkillPointCost);
    case FuncGuideType::Revive: {
        auto first = map.GetAreaInfo(GameCfg::FirstMineId);
        return first && first->reviveLevel > 0;
    }
    default: return false;
    }
}

void GuideMgr::InitGuideData(LocalUserExtra& data) {
    for (auto& row : DataCache::GetTable<TableSystemGuide>())
        if (finishedBefore(row, data)) finishTypes.push_back(FuncGuideType(row.GuideType));
    FinishGuideDays = data.GetComp<CompGuide>().finishGuideDays;
    for (auto& map : data.GetComp<CompMap>().mapList)
        for (auto& area : map->areaList)
            if (FinishGuideDays <= 0 && area->tier >= GameCfg::FinishGuideBaseTier) FinishBaseGuide();
}

// To a post he is led again for each super manager who waits for one, whoever took it from him.
bool GuideMgr::CheckGuideFinish(FuncGuideType type) const {
    if (type == FuncGuideType::AssignSuperBoss && SuperManagers().SomebodyWaits()) return false;
    return contains(finishTypes, type);
}

const TableSystemGuide* GuideMgr::GetGuideCfg(FuncGuideType type) const {
    return DataCache::GetTableData<TableSystemGuide>([&](auto& row) { return row.GuideType == int(type); });
}

bool GuideMgr::Guide(FuncGuideType type) {
    auto row = CheckGuideFinish(type) ? nullptr : GetGuideCfg(type);
    if (!row) return false;
    auto first = LocalData::GetComp<CompMap>().GetAreaInfo(GameCfg::FirstMineId);
    if (first && first->tier >= row->EndTier) {
        FinishGuide(type);
        return false;
    }
    return GuideCondition(type, *row);
}

bool GuideMgr::GuideCondition(FuncGuideType type, const TableSystemGuide& row) {
    auto& map = LocalData::GetComp<CompMap>();
    auto& cash = LocalData::GetComp<CompCash>();
    auto first = map.GetAreaInfo(GameCfg::FirstMineId);
    auto boughtPoints = [] { // of the first research page; -1 without one
        auto page = MapLogic::GetMapCfgByIndex(1);
        return page ? LocalData::GetComp<CompResearch>().GetResearchBuyNum(page->ResearchPoint) : -1;
    };
    switch (type) {
    case FuncGuideType::ShopBuyBoost:
    case FuncGuideType::AdBoost:
    case FuncGuideType::OpenChest: return first && first->DeepestTier() >= row.Tier;
    case FuncGuideType::UseBoost: return LocalData::GetComp<CompBag>().CheckHasBoostItem();
    case FuncGuideType::StartExplore: return CheckFuncOpen(FuncType::Explore);
    case FuncGuideType::UseSkin: return CheckGuideFinish(FuncGuideType::OpenChest);
    case FuncGuideType::FinishExplore: return LocalData::GetComp<CompExplore>().GetExploreState() == ExploreState::Finish;
    case FuncGuideType::UnlockResearch:
    case FuncGuideType::UnlockMainland: {
        auto target = MapLogic::GetMapConfig(row.Value);
        return target && cash.CheckEnough(target->UnlockCashType, target->UnlockCostValue);
    }
    case FuncGuideType::ShopBuyResearch: {
        int points = boughtPoints();
        return CheckGuideFinish(FuncGuideType::UnlockResearch) && points >= 0 && points < CalcUtil::UnlockSkillPointCost;
    }
    case FuncGuideType::UnlockResearchItem:
        return CheckFuncOpen(FuncType::Research) && boughtPoints() >= CalcUtil::UnlockSkillPointCost;
    case FuncGuideType::Revive:
        return cash.CheckEnough(MapLogic::GetAreaCashType(GameCfg::FirstMineId),
                                MapLogic::GetReviveCost(GameCfg::FirstMineId, -1));
    case FuncGuideType::EnterMainland: return CheckGuideFinish(FuncGuideType::UnlockMainland);
    case FuncGuideType::StartActivity: {
        auto& events = LocalData::GetComp<CompActivity>();
        return events.GetActivityState() == ActivityState::CanOpen && events.OpenUntil() > DateTime::now();
    }
    case FuncGuideType::FinishMainLand:
    case FuncGuideType::HireNormalBoss: return true;
    case FuncGuideType::HireSuperBoss: {
        auto price = SuperBossLogic::HirePrice();
        return price && price->Affordable() && SuperBossLogic::HiredCount() == 0;
    }
    case FuncGuideType::AssignSuperBoss: return PostForSuperBoss() && OfferLogic::HasUse(MapLogic::CurrentCashType());
    case FuncGuideType::ClickOverView: {
        auto second = CompMap::GetAreaTierInfo(first, AreaType::Miner, 2);
        return CheckGuideFinish(FuncGuideType::UseBoost) && second && first->reviveLevel <= 0 && first->tier == 2 &&
               second->bossId > 0;
    }
    case FuncGuideType::ClickExhibits: return !LocalData::GetComp<CompExhibits>().collages.empty();
    default: return false; // shown by the screens themselves
    }
}

void GuideMgr::FinishGuide(FuncGuideType type) {
    if (CheckGuideFinish(type)) return;
    finishTypes.push_back(type);
    auto row = GetGuideCfg(type);
    if (row && row->Save) NetUtils::SaveSystemGuide(row->GuideId);
    show(type, false);
    auto next = row && row->NextId > 0 ? DataCache::Find<TableSystemGuide>(row->NextId) : nullptr;
    if (next) show(FuncGuideType(next->GuideType), true);
}

void GuideMgr::RefusePost(AreaType type) {
    FinishGuide(FuncGuideType::AssignSuperBoss); // first: as soon as nobody waits it counts as finished, and isn't saved
    SuperManagers().LeaveWithoutPost(type);
}

// ---------- where guides point ----------

// The deepest tier brings the most; elevator and warehouse come first in the list.
Ref<AreaTierInfo> GuideMgr::PostForSuperBoss() {
    if (auto area = LocalData::GetComp<CompMap>().GetAreaInfo())
        for (auto& post : std::views::reverse(area->tierInfos))
            if (SuperManagers().WaitingFor(*post)) return post;
    return nullptr;
}

GuideStart GuideMgr::StartOf(FuncGuideType type) {
    using enum FuncGuideType;
    switch (type) {
    case ShopBuyBoost:
    case ShopBuyResearch: return GuideStart::Shop;
    case UseBoost: return GuideStart::Boosts;
    case AdBoost: return GuideStart::AdBoost;
    case ClickOverView: return GuideStart::Overview;
    case OpenChest:
    case StartActivity: return GuideStart::Side;
    case ClickMap:
    case ClickExhibits:
    case DigNewestMine:
    case DigOnMainland:
    case EnterMainland:
    case FinishExplore:
    case HireSuperBoss:
    case Revive:
    case StartExplore:
    case UnlockMainland:
    case UnlockPlanet:
    case UnlockResearch:
    case UnlockResearchItem:
    case UseSkin: return GuideStart::Map;
    default: return GuideStart::None;
    }
}

// 0: none.
static int mineForSale() {
    auto next = GuideMgr::I().CheckFuncOpen(FuncType::Map) ? LocalData::GetComp<CompMap>().MineForSale() : nullptr;
    return next ? next->MineId : 0;
}

// The first mine of the next planet, once the way there can be paid; 0: none.
static int mineOnNextPlanet() {
    auto planet = LocalData::GetComp<CompMap>().PlanetForSale();
    auto first = planet ? DataCache::GetTableData<TableMine>([=](auto& mine) { return mine.MapId == planet->MapId; }) : nullptr;
    return first ? first->MineId : 0;
}

// Seconds until the rocks before its next tier are gone; 0: there are none, nobody clears them, or they hold up nothing.
static double rocksLeft(const AreaInfo& area) {
    if (!MapLogic::HasBarrier(area) || area.barrierInfo->lockState != LockState::Unlocking || MineAdvice::IsDeepEnough(area))
        return 0;
    return std::max(0.0, Barriers::End(area.mineId, area.tier + 1, *area.barrierInfo) - DateTime::now());
}

static bool restsLong(const AreaInfo& area) { return rocksLeft(area) > 600; }

static Ref<AreaInfo> newestMine() {
    Ref<AreaInfo> newest;
    for (auto& planet : LocalData::GetComp<CompMap>().mapList)
        if (!planet->areaList.empty()) newest = planet->areaList.back();
    return newest;
}

static bool isOnMainland(const AreaInfo& area) { return MapLogic::GetMapType(area.mineId) == MapType::Mainland; }
static bool isAtFair(const AreaInfo& area) { return MapLogic::GetMapType(area.mineId) == MapType::Activity; }

// A tier to dig, now or soon, a level to buy or a star to take, whatever it costs.
static bool hasWork(const AreaInfo& area) {
    if (isOnMainland(area) && Mainland().StarWaits()) return !Mainland().IsFinished(area.mineId); // a second star there is none
    const bool canDig = area.tier < CalcUtil::MaxCorridorCount && !restsLong(area);
    if (!canDig && LocalData::GetComp<CompMap>().CheckIsMaxLevel(area.mineId)) return false;
    return !isAtFair(area) || LocalData::GetComp<CompActivity>().HasOpenTask(canDig);
}

static int newestWithWork() {
    int newest = 0;
    for (auto& planet : LocalData::GetComp<CompMap>().mapList)
        for (auto& area : planet->areaList)
            if (hasWork(*area)) newest = area->mineId;
    return newest;
}

// The newest mine, until its first tier is dug, and later while rocks hold him up elsewhere, as soon after rebuilding an
// old one that earns far less. On his first planet also once there is nothing left to dig where he is. It goes before the
// mainland's, but for his first star and one that is near. Where there is nothing left to do at all: the newest that has
// something. 0: none.
static int mineToDig() {
    constexpr int WellDug = 20;
    auto& map = LocalData::GetComp<CompMap>();
    auto here = map.GetAreaInfo(), newest = newestMine();
    if (!here || !newest) return 0;
    if (!hasWork(*here)) return newestWithWork();
    if (here == newest) return 0;
    if (newest->tier == 0) return newest->mineId;
    if (newest->tier >= CalcUtil::MaxCorridorCount || map.CheckIsMaxLevel(newest->mineId)) return 0;
    if (isOnMainland(*here)) {
        const bool canWait = restsLong(*here) || (Mainland().GetAllStar() > 0 && !MineAdvice::IsDeepEnough(*here));
        return canWait && rocksLeft(*newest) <= 0 ? newest->mineId : 0;
    }
    if (isAtFair(*here)) return 0; // that one closes soon
    if (here->tier >= CalcUtil::MaxCorridorCount && map.mapList[0]->areaList.back() == newest) return newest->mineId;
    if (newest->tier >= WellDug || restsLong(*newest)) return 0;
    return rocksLeft(*here) > 0 ? newest->mineId : 0;
}

// A finished mine of the mainland, whose star waits. Or, while the newest mine rests for hours, one to dig for jewels: that he
// is at, else the first one without its star that he has or can pay; by the first few stars he has found that way. 0: none.
static int landMineToDig() {
    constexpr int KnownStars = 5;
    auto& map = LocalData::GetComp<CompMap>();
    auto here = map.GetAreaInfo(), newest = newestMine();
    const Mainland land;
    if (!GuideMgr::I().CheckFuncOpen(FuncType::Mainland) || !here || !newest) return 0;
    if (isAtFair(*here) && hasWork(*here)) return 0;
    auto& run = map.curBlockArea;
    const bool forStar = run && !land.IsFinished(run->mineId); // else he only digs it again
    if (forStar && land.StarWaits()) return run->mineId;
    if (land.GetAllStar() >= KnownStars || isOnMainland(*here) || !restsLong(*newest)) return 0;
    if (forStar) return restsLong(*run) ? 0 : run->mineId;
    auto next = DataCache::GetTableData<TableMine>([&](auto& mine) {
        if (mine.BlockId <= 0 || !land.CheckDifficultyUnlock(mine.BlockId, DifficultyType(mine.DifficultyType))) return false;
        if (land.GetBlockAreaInfo(mine.MineId)) return !land.IsFinished(mine.MineId);
        return land.IsNextMine(mine) && LocalData::GetComp<CompCash>().CheckEnough(mine.UnlockCostType, mine.UnlockCostValue);
    });
    return next ? next->MineId : 0;
}

int GuideMgr::MineOf(FuncGuideType type) {
    switch (type) {
    case FuncGuideType::ClickMap: return mineForSale();
    case FuncGuideType::UnlockPlanet: return mineOnNextPlanet();
    case FuncGuideType::DigNewestMine: return mineToDig();
    case FuncGuideType::EnterMainland: return Guide(type) ? GetGuideCfg(type)->Value : 0;
    case FuncGuideType::DigOnMainland: return landMineToDig();
    default: return 0;
    }
}

bool GuideMgr::LeadsToLand(int mineId) {
    return mineId == MineOf(FuncGuideType::EnterMainland) || mineId == MineOf(FuncGuideType::DigOnMainland);
}

FuncGuideType GuideMgr::FirstDue(bool onMap) {
    std::vector<FuncGuideType> due;
    if (mineForSale()) due.push_back(FuncGuideType::ClickMap); // nothing else brings as much
    if (mineOnNextPlanet()) due.push_back(FuncGuideType::UnlockPlanet);
    const bool newestCalls = mineToDig() > 0, isUndug = newestCalls && newestMine()->tier == 0;
    if (isUndug) due.push_back(FuncGuideType::DigNewestMine); // he has paid for it, and it earns nothing yet
    auto here = LocalData::GetComp<CompMap>().GetAreaInfo();
    const bool digsForStar = here && isOnMainland(*here);
    auto startsHere = [=](FuncGuideType type) {
        if (type == FuncGuideType::ShopBuyResearch) return true;               // on the map by way of the laboratory
        if (type == FuncGuideType::HireSuperBoss && digsForStar) return false; // that leads there, too
        return onMap ? StartOf(type) == GuideStart::Map : StartOf(type) != GuideStart::None;
    };
    for (auto& row : DataCache::GetTable<TableSystemGuide>())
        if (auto type = FuncGuideType(row.GuideType); startsHere(type) && Guide(type)) due.push_back(type);
    if (newestCalls && !isUndug) due.push_back(FuncGuideType::DigNewestMine);
    if (landMineToDig()) due.push_back(FuncGuideType::DigOnMainland);
    // The mine itself points there, while no other arrow does.
    if (!onMap && Guide(FuncGuideType::AssignSuperBoss)) due.push_back(FuncGuideType::AssignSuperBoss);
    auto turn = [this](FuncGuideType type) { // the fresh ones first
        auto place = std::ranges::find(ignored, type);
        return place == ignored.end() ? -1 : place - ignored.begin();
    };
    return due.empty() ? FuncGuideType::None : *std::ranges::min_element(due, {}, turn);
}

void GuideMgr::ArriveOnMap() {
    onMapSince = Clock::time();
    if (!std::exchange(followed, true)) pointedSince = onMapSince; // also for the way back
}

FuncGuideType GuideMgr::Next(bool onMap) {
    constexpr double Patience = 60;
    const double since = onMap ? std::max(pointedSince, onMapSince) : pointedSince;
    if (pointedAt != FuncGuideType::None && Clock::time() - since >= Patience) {
        std::erase(ignored, pointedAt);
        ignored.push_back(pointedAt);
        pointedAt = FuncGuideType::None;
    }
    auto next = FirstDue(onMap);
    if (next != pointedAt) pointedSince = Clock::time(), followed = false;
    return pointedAt = next;
}
