#include "core/Log.h"
#include "core/Util.h"
#include "core/constants/Requests.h"
#include "core/tables/MapRows.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "rules/MineAdsLogic.h"
#include "state/events/CompMission.h"
#include "state/events/MissionProgress.h"
#include "state/goods/CompCash.h"
#include "state/guidance/CompPlayerGuide.h"
#include "state/mines/CompMap.h"
#include "state/requests/NetMessageBase.h"
#include "state/save/LocalData.h"
#include <algorithm>
#include <cmath>

// What the mines earn: cash delivered in the running mine, idle cash stored in the others, and their video boost.

static void pay(CashType cashType, double amount, std::vector<CollectInfo>& collected) {
    LocalData::GetComp<CompCash>().Add(cashType, amount);
    collected.push_back({cashType, amount});
}

static double takeStore(AreaInfo& area, double factor) {
    double amount = area.storeCash * factor;
    area.storeCash = 0;
    area.storeSeconds = 0;
    return amount;
}

bool CompMap::CollectCash(CollectType collectType, int id, bool withAd, double num, NetMessageBase& rep,
                          std::vector<CollectInfo>& collected) {
    auto& calc = Calculation::I();
    auto takeMap = [&](const MapInfo& map) {
        double sum = 0;
        for (auto& area : map.areaList) sum += takeStore(*area, calc.IdleCashAdBoost());
        return sum;
    };
    switch (collectType) {
    case CollectType::RuningArea: {
        auto area = GetAreaInfo(id);
        if (!area) return rep.Refuse(Refusal::NotOpenYet);
        if (!std::isfinite(num) || num < 0) return rep.InvalidValue(NetErrorCode::None, id);
        pay(MapLogic::GetAreaCashType(id), calc.WithBoosts(*area, num), collected);
        LocalData::GetComp<CompPlayerGuide>().UpdatePlayerGuide(PlayerGuideType::GetGold);
        return true;
    }
    case CollectType::SingleArea: {
        auto area = GetAreaInfo(id);
        if (!area) return rep.Refuse(Refusal::NotOpenYet);
        pay(MapLogic::GetAreaCashType(id), takeStore(*area, withAd ? calc.IdleCashAdBoost() : 1), collected);
        return true;
    }
    case CollectType::SingleMap: {
        auto map = GetMapInfo(id);
        if (!map) return rep.Refuse(Refusal::NotOpenYet);
        pay(MapLogic::GetMapCashType(id), takeMap(*map), collected);
        return true;
    }
    case CollectType::AllMap:
        for (auto& map : mapList)
            if (double sum = takeMap(*map); sum > 0) pay(MapLogic::GetMapCashType(map->mapId), sum, collected);
        return true;
    }
    return true;
}

// A mine that lacks a manager somewhere earns no idle income. Whoever has one works on there, and his ore waits in the
// stores: never more than idle income would have paid, or an empty post would be worth more than a manager. Returns what
// the warehouse sells of it.
static double workOn(const Ref<AreaInfo>& area, const MineCalculator& mine, double seconds) {
    double lifted = 0, sold = 0;
    double worked = seconds * mine.idleFactor * CalcUtil::IdleFactor;
    auto does = [&](const MineEntityCalculator& station) { return station.Unwatched(station.idleCashPerSecond) * worked; };
    auto storeOf = [&](const MineEntityCalculator& station) {
        auto info = CompMap::GetAreaTierInfo(area, station.areaType, station.tierId);
        return info ? &info->cache : nullptr;
    };
    double mined = 0;
    for (auto& tier : mine.tiers) mined += tier.idleCashPerSecond;
    double share = mined > 0 ? mine.gainPerSecond / mined : 0; // what the narrowest station could carry on
    for (auto& tier : mine.tiers) {
        auto store = storeOf(tier);
        if (!store) continue;
        *store += does(tier) * share;
        double taken = std::min(*store, std::max(0.0, does(mine.elevator) - lifted));
        *store -= taken;
        lifted += taken;
    }
    if (auto store = storeOf(mine.elevator)) {
        const double waiting = *store + lifted;
        sold = std::min(waiting, does(mine.warehouse));
        *store = waiting - sold; // exactly 0 when all is
    }
    return sold;
}

void CompMap::DealMineStoreIdleCash(const Ref<AreaInfo>& area, DateTime start, int64_t seconds) {
    auto& calc = Calculation::I();
    double cash = calc.CalcIdleCashStore(area, start, double(seconds));
    if (auto mine = calc.GetMineCalculator(area->mineId); mine && mine->idlePerSecond <= 0)
        cash = calc.WithIdleBoosts(*area, start, double(seconds), workOn(area, *mine, double(seconds)));
    if (cash <= 0) return;
    area->storeCash += cash;
    area->storeSeconds += seconds;
}

void CompMap::StoreIdleCash(int64_t seconds, int playedMine) {
    if (seconds <= 0) return;
    auto start = LastIdleCashCalcTime;
    LastIdleCashCalcTime = start.addSeconds(seconds);
    for (auto& area : AllAreas()) {
        if (area->mineId != playedMine) DealMineStoreIdleCash(area, start, seconds);
        MineAdsLogic::UpdateAdsOnTargetTime(area, LastIdleCashCalcTime);
    }
}

void CompMap::GetOpendNormalCash(std::vector<int>& list) const {
    for (auto* planet : MapLogic::Planets())
        if (CheckMapOpen(planet->MapId)) list.push_back(int(MapLogic::GetMapCashType(planet->MapId)));
    std::ranges::sort(list);
}

bool CompMap::AdBoost(int areaId, AdBoostTargetType target, NetMessageBase& rep) {
    std::vector<Ref<AreaInfo>> areas;
    if (target == AdBoostTargetType::SingleArea) {
        if (auto area = GetAreaInfo(areaId)) areas = {area};
    } else if (target == AdBoostTargetType::SingleMap) {
        auto map = GetMapInfo(areaId);
        if (map && CheckSingleMapAreaOpen(areaId)) areas = map->areaList;
    } else if (target == AdBoostTargetType::AllMap) {
        if (CheckAllMapAreaOpen())
            for (auto& map : mapList) areas.insert(areas.end(), map->areaList.begin(), map->areaList.end());
    } else return true;
    if (areas.empty()) return rep.Refuse(Refusal::NotOpenYet);
    for (auto& area : areas) MineAdsLogic::AddAdBoostTime(area);
    return true;
}

// ---------- gold chests ----------

static int chestsPerDay() { return DataCache::GetTable<TableGoldDrop>().size(); }

static int waitAfter(const TableGoldDrop& row, bool isWatchAd) {
    return isWatchAd ? Util::RandomInt(row.Time1Min, row.Time1Max, true) : Util::RandomInt(row.Time2Min, row.Time2Max, true);
}

// The new day has all its chests, from the time on when the next one is due. Until then those of yesterday are marked by a
// second state each.
void CompMap::OnNewDay(LocalUser&) {
    if (nextGoldChestTime <= DateTime::now()) RenewGoldChests();
    else if (curGoldCount > 0) goldChestStates.insert(goldChestStates.end(), curGoldCount, true);
}

void CompMap::RenewGoldChests() {
    QLog::Log("新的一天，刷新金币掉落"); // a new day, new gold chests
    curGoldCount = -1;
    goldChestStates.clear();
}

bool CompMap::GoldChestDue() {
    if (nextGoldChestTime > DateTime::now()) return false;
    if (AreOldGoldChests()) RenewGoldChests();
    return curGoldCount < chestsPerDay();
}

bool CompMap::AreOldGoldChests() const { return int(goldChestStates.size()) > std::max(curGoldCount, 0); }

// Those that still come before midnight, when each is taken at once.
int CompMap::GoldChestsLeft() const {
    const int taken = AreOldGoldChests() ? 0 : std::max(curGoldCount, 0);
    int left = 0;
    auto due = std::max(nextGoldChestTime, DateTime::now());
    while (taken + left < chestsPerDay() && due < Util::GetNextDay()) {
        left++;
        if (auto row = DataCache::Find<TableGoldDrop>(taken + left)) due = due.addSeconds(row->Time1Max);
    }
    return left;
}

// A chest was taken (with a video, or the free first one) or declined; plans the next.
void CompMap::GetGoldChestReward(int count, bool isWatchAd) {
    const int perDay = chestsPerDay();
    bool isOfToday = count <= curGoldCount; // else it has lain in the mine since yesterday, and the day stays whole
    if (isOfToday) curGoldCount = count == -1 ? 1 : curGoldCount + 1;
    auto row = DataCache::Find<TableGoldDrop>(isOfToday ? curGoldCount : 1);
    if (row && curGoldCount < perDay) nextGoldChestTime = DateTime::now().addSeconds(waitAfter(*row, isWatchAd));
    else {
        curGoldCount = perDay;
        nextGoldChestTime = Util::GetNextDay(nextGoldChestTime);
    }
    if (count == 0) curGoldCount = -1;
    else if (isOfToday) goldChestStates.push_back(true);
    LocalData::GetComp<CompMission>().UpdateTask(MissionType::UseGoldDrop, -1, 1);
    LocalData::Save();
}
