/*
 * Judges whether cash, a boost or a payday is worth offering, by what the mines earn and by what
 * is still for sale. WhyNoUse is the common ground: null means that the currency has a use, and
 * the other checks except PaydayBrings come back to it, directly or through HasUse. Answers are
 * worked out anew from the save, the tables and Calculation at each call.
 */
#include "rules/OfferLogic.h"
#include "core/constants/Features.h"
#include "core/tables/ItemRows.h"
#include "core/tables/MapRows.h"
#include "core/tables/ResearchRows.h"
#include "core/tables/ShopRows.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "state/events/CompActivity.h"
#include "state/growth/CompResearch.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/CompMap.h"
#include "state/mines/Mainland.h"
#include "state/requests/Refusal.h"
#include "state/save/LocalData.h"
#include <algorithm>

bool OfferLogic::IsWorthIt(int mineId, double cash) {
    auto& calc = Calculation::I();
    auto area = LocalData::GetComp<CompMap>().GetAreaInfo(mineId);
    auto mine = area ? calc.GetMineCalculator(mineId) : nullptr;
    // A mine that earns 100 per second with boosts asks for at least 6000. HasUse stands last
    // because it may walk through whole tables.
    return mine && cash > 0 && cash >= LeastSeconds * calc.WithBoosts(*area, mine->gainPerSecond) && HasUse(mine->cashType);
}

bool OfferLogic::IsWorthCollecting(CashType type, double cash) {
    // The bar rises with a mine's income, so the best one decides. If no mine earns this cash, any
    // positive sum passes.
    return cash > 0 && std::ranges::all_of(LocalData::GetComp<CompMap>().AllAreas(), [&](auto& area) {
               return MapLogic::GetAreaCashType(area->mineId) != type || IsWorthIt(area->mineId, cash);
           });
}

// The newest mine of its planet soon earns the most, also when it was rebuilt.
bool OfferLogic::IsWorthBoosting(const AreaInfo& area) {
    if (!HasUse(MapLogic::GetAreaCashType(area.mineId))) return false;
    auto& calc = Calculation::I();
    auto mine = calc.GetMineCalculator(area.mineId);
    // The comparison below is only for revived mines on normal maps; others pass here.
    if (!mine || mine->mapType != MapType::Normal || area.reviveLevel <= 0) return true;
    if (LocalData::GetComp<CompMap>().GetMapInfo(mine->mapId)->areaList.back()->mineId == area.mineId) return true;
    // Only the part above the normal income counts: a boost of 2 on 100 per second, with a
    // strength factor of 1, brings 100 more, or 360000 in an hour. That sum must then pass as a
    // collected one.
    const double more = (calc.RuningCashAdBoost() - 1) * calc.StrengthFactor() * mine->gainPerSecond;
    return IsWorthCollecting(mine->cashType, more * calc.AdWatchSingleTime());
}

bool OfferLogic::PaydayBrings(double cash, double gems) {
    if (!GuideMgr::I().CheckFuncOpen(FuncType::Shop)) return false;
    // A single row has to meet both limits, the price in gems and the cash; rows without an item
    // are passed over.
    return std::ranges::any_of(DataCache::GetTable<TableShopInstantCash>(), [&](auto& row) {
        auto* item = DataCache::Find<TableItem>(row.GoodsId);
        return item && row.CostSuperCash <= gems && Calculation::I().CalcInstantCash(item->Duration, 0) >= cash;
    });
}

// Managers that are still missing cost less than such a mine earns in a second.
static bool isComplete(const CompMap& map, const AreaInfo& area) {
    return area.tier >= CalcUtil::MaxCorridorCount && map.CheckIsMaxLevel(area.mineId) &&
           Calculation::I().ReviveCost(area.mineId) <= 0;
}

// A run has a currency of its own, which goes with it: once its tasks are done, that wins nothing any more.
static const char* whyRunIsDone(CompMap& map, CashType cash) {
    // There may be no such area at present, hence the null check.
    auto paysWithIt = [=](auto& area) { return area && MapLogic::GetAreaCashType(area->mineId) == cash; };
    if (paysWithIt(map.curBlockArea) && Mainland(map).StarWaits()) return Refusal::LandTasksDone;
    return paysWithIt(map.curActivityArea) ? LocalData::GetComp<CompActivity>().WhyNothingToWin() : nullptr;
}

// The order matters: a finished run ends the use of its cash even if its mine could still grow.
// After that one incomplete mine is enough for a use, and the tables are searched only when there
// is none.
const char* OfferLogic::WhyNoUse(CashType cash) {
    auto& map = LocalData::GetComp<CompMap>();
    if (auto* why = whyRunIsDone(map, cash)) return why;
    for (auto& area : map.AllAreas())
        if (MapLogic::GetAreaCashType(area->mineId) == cash && !isComplete(map, *area)) return nullptr;
    // Entries with a price of 0 don't count as something to save for.
    auto isPaidWithIt = [&](int type, double price) { return price > 0 && type == int(cash); };
    auto opensPlanet = [&](const TableMap& row) {
        return isPaidWithIt(row.UnlockCashType, row.UnlockCostValue) && !map.CheckMapOpen(row.MapId);
    };
    auto opensMine = [&](const TableMine& row) {
        return isPaidWithIt(row.UnlockCostType, row.UnlockCostValue) && !map.CheckAreaOpen(row.MineId) &&
               !Mainland(map).GetBlockAreaInfo(row.MineId);
    };
    auto paysStudies = [&](const TableShopResearchPoint& row) {
        return row.CostCashType == int(cash) && !LocalData::GetComp<CompResearch>().WhyNoPoints(row.ResearchType);
    };
    const bool hasUse = std::ranges::any_of(DataCache::GetTable<TableMap>(), opensPlanet) ||
                        std::ranges::any_of(DataCache::GetTable<TableMine>(), opensMine) ||
                        std::ranges::any_of(DataCache::GetTable<TableShopResearchPoint>(), paysStudies);
    return hasUse ? nullptr : Refusal::NothingToBuy;
}

const char* OfferLogic::WhyNoPayday() {
    // Asked first, since without income a payday pays nothing, whatever is for sale; the negation
    // catches NaN, too.
    if (!(Calculation::I().CalcInstantCash(1, 0) > 0)) return Refusal::NoIncomeYet;
    return WhyNoUse(MapLogic::CurrentCashType());
}
