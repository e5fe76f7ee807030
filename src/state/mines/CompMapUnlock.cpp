/*
 * Opens maps, mines and tiers, and switches the mine being played. IsNextMap and IsNextMine decide
 * what may be opened next, and both the purchases and the for-sale lookups ask them, so an offer
 * and a purchase follow the same order. A purchase checks everything first, then pays and appends
 * the new record to its parent's list, and afterwards informs the guides, records and calculation.
 * New tiers end in OnTierOpened, which needs the area already updated. EnterMap settles the scene
 * before the current mine changes.
 */
#include "core/EventMgr.h"
#include "core/constants/Cash.h"
#include "core/constants/Events.h"
#include "core/constants/Features.h"
#include "core/constants/GameCfg.h"
#include "core/constants/Goods.h"
#include "core/constants/Requests.h"
#include "core/tables/BarrierRows.h"
#include "core/tables/GuideRows.h"
#include "core/tables/MainlandRows.h"
#include "core/tables/MapRows.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "state/FireBaseSDK.h"
#include "state/events/CompRandomEvents.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompCash.h"
#include "state/goods/CompShop.h"
#include "state/growth/CompExhibits.h"
#include "state/guidance/CompMessage.h"
#include "state/guidance/CompPlayerGuide.h"
#include "state/guidance/GuideMgr.h"
#include "state/guidance/RecordMgr.h"
#include "state/guidance/TipMgr.h"
#include "state/mines/CompMap.h"
#include "state/mines/FairMine.h"
#include "state/mines/Mainland.h"
#include "state/mines/ManagerSkills.h"
#include "state/mines/MineBadges.h"
#include "state/requests/MineRequests.h"
#include "state/requests/NetMessageBase.h"
#include "state/save/LocalData.h"
#include <algorithm>

// Opening maps, mines and tiers, and changing the current mine.

bool CompMap::UnlockMap(int id, NetMessageBase& rep) {
    auto cfg = MapLogic::GetMapConfig(id);
    if (!cfg) return rep.TableError<TableMap>(id);
    auto& cash = LocalData::GetComp<CompCash>();
    auto cashType = CashType(cfg->UnlockCashType);
    if (cfg->UnlockCostValue > cash.GetCash(cashType)) return rep.Refuse(Refusal::NotEnoughCash);
    // IsNextMap gives one answer for several causes, so CheckMapOpen picks the message. An
    // activity map never passes and is reported as not open yet unless it is open.
    if (!IsNextMap(*cfg)) return rep.Refuse(CheckMapOpen(id) ? Refusal::AlreadyOpen : Refusal::NotOpenYet);
    // With autoUnlock false a normal map starts without mines, and each is then opened through
    // UnlockArea. The result can be ignored because IsNextMap has just established that the map is
    // not open.
    _UnlockMap(*cfg, false);
    if (cfg->UnlockCostValue > 0) cash.Reduce(cashType, cfg->UnlockCostValue);

    GuideMgr::I().OnMapUnlock(id);
    if (cfg->MapType == int(MapType::Research)) {
        LocalData::GetUser().Extra->PushMessage(PropertyType::UnlockResearch, id);
        QEventMgr::I().dispatchEvent(GameEvent::PlayerGuideUnlockResearch);
    }
    return true;
}

// False when the map is open already. A new player's first map opens its free mines at once.
bool CompMap::_UnlockMap(const TableMap& cfg, bool autoUnlock) {
    if (CheckMapOpen(cfg.MapId)) return false;
    auto map = std::make_shared<MapInfo>();
    map->mapId = cfg.MapId;
    // The free blocks are opened only while there are none at all, so a later mainland map does
    // not open them again.
    if (cfg.MapType == int(MapType::Mainland) && blockList.empty()) {
        for (auto& block : DataCache::GetTable<TableBlock>())
            if (block.CostStar <= 0 && block.Open >= 1) Mainland(*this)._UnlockBlock(block.BlockId);
    }
    if (cfg.MapType == int(MapType::Normal) && autoUnlock) {
        for (auto& mine : DataCache::GetTable<TableMine>()) {
            if (mine.MapId != cfg.MapId || mine.UnlockCostValue > 0) continue;
            // Each free mine replaces the one before as the current mine. If mines 1 and 2 are
            // free and stand in that order in the table, the player starts in 2.
            curAreaId = mine.MineId;
            map->areaList.push_back(CreateArea(mine.MineId, 0));
            FireBaseSDK::LogUnlockMine(mine.MineId);
        }
    }
    // Added only after its mines are in place, so the map enters the list complete.
    mapList.push_back(map);
    FireBaseSDK::LogUnlockPlant(cfg.MapId);
    return true;
}

// A planet waits for all mines of the one before it. Fairs open by themselves.
bool CompMap::IsNextMap(const TableMap& map) const {
    // A PreMapId of 0 or less means that no other map has to be finished first. Otherwise a single
    // closed mine in the earlier map is enough to hold this one back.
    return MapType(map.MapType) != MapType::Activity && !CheckMapOpen(map.MapId) &&
           (map.PreMapId <= 0 || CheckSingleMapAreaOpen(map.PreMapId));
}

// Event and mainland mines are entered, not bought: they would never show up in their map.
bool CompMap::IsNextMine(const TableMine& mine) const {
    // Two conditions must hold together: the mine's map is open, and so is the mine named by
    // PreId, if there is one.
    return MapLogic::GetMapType(mine.MineId) == MapType::Normal && CheckMapOpen(mine.MapId) && !CheckAreaOpen(mine.MineId) &&
           (mine.PreId <= 0 || CheckAreaOpen(mine.PreId));
}

bool CompMap::UnlockArea(int id, NetMessageBase& rep) {
    auto mine = MapLogic::GetMineConfig(id);
    if (!mine) return rep.TableError<TableMine>(id);
    if (!IsNextMine(*mine)) return rep.Refuse(CheckAreaOpen(id) ? Refusal::AlreadyOpen : Refusal::NotOpenYet);
    // IsNextMine has already required the map to be open, which is why the record is used below
    // without a null test.
    auto map = GetMapInfo(mine->MapId);
    auto& cash = LocalData::GetComp<CompCash>();
    auto cashType = CashType(mine->UnlockCostType);
    if (mine->UnlockCostValue > cash.GetCash(cashType)) return rep.Refuse(Refusal::NotEnoughCash);

    if (mine->UnlockCostValue > 0) cash.Reduce(cashType, mine->UnlockCostValue);
    auto area = CreateArea(id, 0);
    // The mine joins its map's list before Calculation, the records and the guides are told, so
    // whatever looks it up from there can find it.
    map->areaList.push_back(area);
    Calculation::I().AddMine(map->mapId, area);
    FireBaseSDK::LogUnlockMine(id);
    RecordMgr::I().PostAchieveType(GameAchieveType::UnlockMiner, id);
    LocalData::GetComp<CompRandomEvents>().openEvent = true;
    GuideMgr::I().OpenFeatures();
    return true;
}

// Returns the first mine in table order that is both next and affordable, or null. One that is
// next but too dear is passed over, so a later mine on another planet can be the answer.
const TableMine* CompMap::MineForSale() const {
    return DataCache::GetTableData<TableMine>([&](auto& mine) {
        return IsNextMine(mine) && LocalData::GetComp<CompCash>().CheckEnough(mine.UnlockCostType, mine.UnlockCostValue);
    });
}

// Unlike UnlockMap this only looks: nothing is paid or opened, and null means that no planet is
// both next and affordable.
const TableMap* CompMap::PlanetForSale() const {
    for (auto* planet : MapLogic::Planets())
        if (IsNextMap(*planet) && LocalData::GetComp<CompCash>().CheckEnough(planet->UnlockCashType, planet->UnlockCostValue))
            return planet;
    return nullptr;
}

bool CompMap::CanExpand() const { return MineForSale() || PlanetForSale(); }

bool CompMap::UnlockTier(int areaId, int tier, BuyType type, NetMessageBase& rep, bool autoUnlock) {
    auto area = GetAreaInfo(areaId);
    if (!area) return rep.Refuse(Refusal::NotOpenYet);
    if (area->tier >= CalcUtil::MaxCorridorCount) return rep.InvalidValue(NetErrorCode::TierMaxLevel, area->tier);
    // Tiers open strictly one after another. With 4 open only 5 is accepted, so a repeated request
    // for 4 fails and tierInfos gets no gaps.
    if (tier != area->tier + 1) return false;
    auto mapType = MapLogic::GetMapType(areaId);
    // Looks up the barrier standing in front of tier t. The revive level is part of the key, so
    // the barriers of a mine can differ from one run to the next.
    auto barrierBefore = [&](int t) { return MapLogic::GetBarrierCfg(int(mapType), area->mineId, area->reviveLevel, t); };
    bool barred = barrierBefore(tier) && !(area->barrierInfo && area->barrierInfo->lockState == LockState::Cleared);
    // autoUnlock gets past a standing barrier here, but not past the tier order or the checks on
    // cash.
    if (barred && !autoUnlock) return rep.Refuse(Refusal::NotOpenYet);

    auto& cash = LocalData::GetComp<CompCash>();
    CashType cashType = CashType::None; // after a video
    double cost = 0;
    if (type == BuyType::SuperCash) {
        cashType = CashType::SuperCash;
        cost = Calculation::I().UnlockBySuperCashCost(areaId, tier);
        // The first tier has no price in super cash: that is no gift.
        if (cost <= 0) return rep.InvalidValue(NetErrorCode::None, tier);
        if (cost > cash.GetCash(cashType)) return rep.Refuse(Refusal::NotEnoughGems);
    } else if (type == BuyType::Cash) {
        cashType = MapLogic::GetAreaCashType(areaId);
        cost = MapLogic::UnlockTierCost(areaId, tier);
        if (cost > cash.GetCash(cashType)) return rep.Refuse(Refusal::NotEnoughCash);
    } else if (type != BuyType::WatchAd) return false;

    // Reached with a barrier still standing only under autoUnlock. It is finished before the tier
    // is added, while area->tier still names the one in front of it.
    if (barred) NetUtils::OpeBarrier(OpeBarrierType::Finish, areaId, tier, true);
    if (cost > 0) cash.Reduce(cashType, cost);
    area->tier = tier;
    auto info = CreateTier(AreaType::Miner, tier);
    area->tierInfos.push_back(info);
    // The record for the next barrier is made as soon as the tier before it opens: a barrier in
    // front of tier 6 gets its record when 5 opens. It replaces the old record, so a cleared
    // barrier does not count for the one after it.
    if (auto next = barrierBefore(tier + 1)) {
        area->barrierInfo = std::make_shared<BarrierInfo>();
        area->barrierInfo->id = next->Id;
    }
    Calculation::I().UnlockNewFloor(areaId, info);
    LocalData::RecordLevel(1);
    // Comes last because its listeners read the area, which must already hold the new tier.
    OnTierOpened(area, mapType);
    return true;
}

// With the cash that is there and what its planet earns by itself meanwhile. Barriers take their time.
int CompMap::TierWithin(const AreaInfo& area, double seconds) const {
    // Estimates how deep the mine could get without changing anything. A mine without a row or an
    // opened map stays at its present tier.
    auto mine = MapLogic::GetMineConfig(area.mineId);
    auto planet = mine ? GetMapInfo(mine->MapId) : nullptr;
    if (!planet) return area.tier;
    const auto type = MapLogic::GetMapType(area.mineId);
    auto& calc = Calculation::I();
    // All income for the period is counted at the start and at today's rate: 100 in hand and 5 a
    // second over 60 seconds make 400. Time later spent on barriers does not reduce it.
    double cash = LocalData::GetComp<CompCash>().GetCash(mine->CashType) + seconds * calc.GetIdleCashPerSecond(*planet);
    int tier = area.tier;
    // The tier only moves on once the next one has been paid for. With 400 in hand and prices of
    // 150, 200 and 100 the balance goes 250, 50, -50, which adds two tiers.
    for (; tier < CalcUtil::MaxCorridorCount; tier++) {
        cash -= MapLogic::UnlockTierCost(area.mineId, tier + 1);
        if (auto row = MapLogic::GetBarrierCfg(int(type), area.mineId, area.reviveLevel, tier + 1)) {
            // A barrier draws on both budgets, its price on the cash and its waiting time on the
            // seconds. Ending at exactly 0 in either is still enough.
            cash -= calc.BarrierUnlockCost(area.mineId, row->FromTier);
            seconds -= double(calc.BarrierUnlockTime(area.mineId, row->FromTier));
        }
        if (cash < 0 || seconds < 0) break;
    }
    return tier;
}

// Everything else that a new tier sets going.
void CompMap::OnTierOpened(const Ref<AreaInfo>& area, MapType mapType) {
    int areaId = area->mineId, tier = area->tier;
    LocalData::GetComp<CompMessage>().LetMineCelebrate();
    auto& guide = GuideMgr::I();
    auto chest = guide.GetGuideCfg(FuncGuideType::OpenChest); // a gift, whatever others he has won or opened before
    // maxTier holds the deepest tier from before a revive, so the gift is not repeated. After a
    // revive at tier 30, reaching tier 10 again gives no chest.
    if (chest && chest->Value == areaId && chest->Tier == tier && area->maxTier < tier)
        LocalData::GetComp<CompBag>().Add(GameCfg::GuideChestId, 1, true);

    LocalData::GetComp<CompPlayerGuide>().UpdatePlayerGuide(PlayerGuideType::OpenTier);
    guide.OnTierUpdate(*area, areaId, tier, 1);
    TipMgr::I().UnlockTier(areaId, tier, area->reviveLevel > 0);
    // Gets the time of the previous opening, so it has to run before lastUnlockTierTime is set to
    // now.
    RecordMgr::I().OnTierUnlock(*area, lastUnlockTierTime);
    Mainland(*this).CheckBlockTask();
    FairMine(*this).CheckActivityTask();
    lastUnlockTierTime = DateTime::now();
    LocalData::GetComp<CompShop>().CheckActivityGoods(*area);
    LocalData::GetComp<CompExhibits>().NewCheckCollage();

    // Badges for depth come at every fifth tier of a normal mine: tier 10 looks for the row with
    // MinTier 10, while tier 12 stops here.
    if (mapType != MapType::Normal || tier % 5 != 0) return;
    auto badge =
        DataCache::GetTableData<TableBadgeNormal>([&](auto& row) { return row.MineId == areaId && row.MinTier == tier; });
    MineBadges::AwardBadge(*area, badge);
}

// A mainland or event mine has a currency of its own, of which every run starts with the price of the first tier.
void CompMap::StartRun(const Ref<AreaInfo>& area) {
    // The mine must have a row in the table, as both its map and its currency are read from it.
    auto mine = MapLogic::GetMineConfig(area->mineId);
    Calculation::I().AddMine(mine->MapId, area);
    LocalData::GetComp<CompCash>().Clear(mine->CashType, MapLogic::UnlockTierCost(area->mineId, 1));
}

void CompMap::ResetAreaId(int newId, bool force) {
    // The scene is cleared when leaving one mine for another. Coming from no mine there is nothing
    // to clear, and staying in the same one needs force, as AreaRevive does.
    if ((curAreaId > 0 && curAreaId != newId) || force) {
        // While the scene is being cleared there is no current mine, so code that runs meanwhile
        // does not take the old one for current.
        curAreaId = 0;
        Upward::I().ClearScene();
    }
    curAreaId = newId;
    Calculation::I().EnterMine(newId);
}

bool CompMap::EnterMap(int areaId, NetMessageBase& rep) {
    if (areaId == curAreaId) return Calculation::I().EnterMine(curAreaId), true;
    // Has to come before curAreaId changes, since the scene still belongs to the mine being left.
    // If entry is then refused, the scene has been settled but this switch has not moved the
    // player.
    Upward::I().SettleScene();
    switch (MapLogic::GetMapType(areaId)) {
    case MapType::Mainland:
        if (!Mainland(*this).EnterBlockArea(areaId, rep)) return false;
        break;
    case MapType::Activity:
        if (!FairMine(*this).EnterActivityArea(areaId, rep)) return false;
        break;
    case MapType::Normal: {
        auto area = GetAreaInfo(areaId);
        if (!area) return rep.Refuse(Refusal::NotOpenYet);
        // No force is needed: a request for the mine he is already in returned at the top.
        ResetAreaId(areaId, false);
        ManagerSkills(*this).UpdateBossStateByArea(area);
        break;
    }
    default: return rep.TableError<TableMine>(areaId);
    }
    return true;
}

// With isMapId false the id is that of a mine, and the question is asked about the map it lies in.
// A map without mines in the table counts as fully open.
bool CompMap::CheckSingleMapAreaOpen(int id, bool isMapId) const {
    if (!isMapId) {
        auto mine = MapLogic::GetMineConfig(id);
        if (!mine) return false;
        id = mine->MapId;
    }
    for (auto& mine : DataCache::GetTable<TableMine>())
        if (mine.MapId == id && !CheckAreaOpen(mine.MineId)) return false;
    return true;
}

bool CompMap::CheckAllMapAreaOpen() const {
    return std::ranges::all_of(MapLogic::Planets(), [this](auto* planet) { return CheckSingleMapAreaOpen(planet->MapId); });
}

static bool anyMapOfType(const CompMap& comp, MapType type) {
    return std::ranges::any_of(comp.mapList, [&](auto& map) {
        auto cfg = MapLogic::GetMapConfig(map->mapId);
        return cfg && cfg->MapType == int(type);
    });
}
bool CompMap::CheckMainlandOpen() const { return anyMapOfType(*this, MapType::Mainland); }
bool CompMap::CheckResearchOpen() const { return anyMapOfType(*this, MapType::Research); }
// Looks at the map that was opened first and needs a second mine there; mines on other maps do not
// count.
bool CompMap::CheckCollectFuncOpen() const { return !mapList.empty() && mapList[0]->areaList.size() > 1; }

void CompMap::SyncTierCache(int id, const std::vector<SyncTierInfo>& list) {
    auto area = GetAreaInfo(id);
    // Entries for which no tier is found are skipped, and the rest are still applied.
    for (auto& entry : list)
        if (auto info = GetAreaTierInfo(area, entry.area, entry.tierId)) info->cache = entry.cache;
}

void CompMap::SyncGameGuide(int id, int clickNum) {
    if (auto area = GetAreaInfo(id)) area->guideClick = clickNum;
}
