/*
 * Decides what a random event brings, checks that it would be of use, and carries it out once its
 * task is done. ChooseEvent fills the shared member `offer` with the event and, for some types, a
 * table row; FinishEventTask accepts only the event held there, lets TakeOffer charge and grant,
 * and then empties it. The filters isSold and canHappen serve both Helps and the draw, so the two
 * agree on which rows count. An investment outlives its event: CheckInvestPopReward pays it out on
 * a later day.
 */
#include "core/Util.h"
#include "core/constants/Cash.h"
#include "core/constants/Features.h"
#include "core/constants/GameCfg.h"
#include "core/constants/Goods.h"
#include "core/constants/Requests.h"
#include "core/tables/ItemRows.h"
#include "core/tables/MeetingRows.h"
#include "rules/BossLogic.h"
#include "rules/CalcUtil.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "rules/MineAdsLogic.h"
#include "rules/OfferLogic.h"
#include "rules/ShopLogic.h"
#include "rules/WeightedDraw.h"
#include "state/Upward.h"
#include "state/events/CompRandomEvents.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompCash.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/CompMap.h"
#include "state/mines/ManagerSkills.h"
#include "state/mines/MineManagers.h"
#include "state/requests/MineRequests.h"
#include "state/requests/NetMessageBase.h"
#include "state/save/LocalData.h"
#include <algorithm>
#include <cmath>

// What a random event offers, costs and gives.

static CompCash& wallet() { return LocalData::GetComp<CompCash>(); }

// Min belongs to the range and Max does not; a negative Max means no upper end. With rows 0 to 100
// and 100 to -1, a purse of exactly 100 gets the second.
static const TableInvest* investFor(double superCash) {
    return DataCache::GetTableData<TableInvest>(
        [&](auto& row) { return row.Min <= superCash && (row.Max < 0 || superCash < row.Max); });
}

// Draws by weight among the rows that `allowed` accepts. The tries are limited so that a table
// with nothing allowed ends in null instead of an endless loop. The result points into the table
// itself.
template <class Row, class Allowed> static const Row* draw(Allowed allowed) {
    auto& rows = DataCache::GetTable<Row>();
    for (int tries = 0; tries < 200; tries++) {
        int at = drawAllowed(
            rows, [](auto& row) { return row.Weight; }, allowed);
        if (at >= 0) return &rows[size_t(at)];
    }
    return nullptr;
}

// The station that the engineer speaks of: the newest tier, the elevator or the warehouse. Null when it has no room for
// all the levels that he promises.
static Ref<AreaTierInfo> stationToLift(int mineId, const TableRandomEvent& engineer) {
    auto type = AreaType(engineer.Parameter);
    auto area = LocalData::GetComp<CompMap>().GetAreaInfo(mineId);
    auto station = area ? CompMap::GetAreaTierInfo(area, type, type == AreaType::Miner ? area->tier : 1) : nullptr;
    // Reaching the highest level exactly is still allowed: with a maximum of 100 and 10 promised
    // levels, a station at 90 qualifies and one at 91 does not.
    return station && station->level + engineer.LevelNum <= CalcUtil::MaxLevel(type) ? station : nullptr;
}

// Levels that cost no more than a minute's income are no offer, nor are those that he can buy without feeling it.
static bool hasLevelsWorthAFilm(int mineId, const TableRandomEvent& engineer) {
    constexpr double LeastShare = 0.01;
    auto station = stationToLift(mineId, engineer);
    if (!station) return false;
    const double price = Calculation::I().UpgradeCost(mineId, station->areaType, station->tier, engineer.LevelNum);
    // Measured against the cash of that mine's own type: who holds 5000 is offered only levels
    // that cost 50 or more.
    return OfferLogic::IsWorthIt(mineId, price) && price >= LeastShare * wallet().GetCash(MapLogic::GetAreaCashType(mineId));
}

// Pay-days without income or with nothing left to buy are no present, either, nor are flasks without a laboratory.
static bool isOfUse(int itemId, int num) {
    auto item = DataCache::Find<TableItem>(itemId);
    if (!item || !ShopLogic::IsOfUse(*item, num)) return false;
    switch (ItemType(item->ItemType)) {
    case ItemType::InstantCash: return !OfferLogic::WhyNoPayday();
    case ItemType::ResearchPoint: return GuideMgr::I().CheckFuncOpen(FuncType::Research);
    default: return true;
    }
}

// Num counts seconds of idle income, and its sign only tells gain from loss: at 50 per second,
// both 60 and -60 make 3000.
static double surpriseCash(const TableNormalEvent& row) { return Calculation::I().Current().idlePerSecond * std::abs(row.Num); }

// Something has to happen, for better or worse.
static bool canHappen(const TableNormalEvent& row) {
    // A negative Num makes the row a loss even if it names an item; `happen` tests in the same
    // order, and the two must stay in step.
    if (row.Num >= 0 && row.Item > 0) return isOfUse(row.Item, row.ItemNum);
    double cash = surpriseCash(row);
    // A loss needs a purse that can bear all of it. Without income the sum is 0, so neither a gain
    // nor a loss of cash can happen.
    return cash > 0 && (row.Num > 0 || wallet().GetCash(MapLogic::CurrentCashType()) >= cash);
}

static bool isSold(const TableMysteryShopper& row) {
    auto first = LocalData::GetComp<CompMap>().GetAreaInfo(GameCfg::FirstMineId);
    // OpenLayer is compared with the tier of the first mine, wherever the player is now. One
    // revival there satisfies it whatever the tier.
    return first && (first->reviveLevel >= 1 || first->tier >= row.OpenLayer) && isOfUse(row.ItemID, row.Num);
}

// For a while yet: the film alone takes half a minute.
static bool anyManagerRests() {
    auto& map = LocalData::GetComp<CompMap>();
    auto area = map.GetAreaInfo();
    return area && std::ranges::any_of(area->tierInfos, [&](auto& info) {
               auto boss = MineManagers(map).GetInServiceBossInfo(info->areaType, info->tier);
               if (!boss || boss->skillState != SkillState::InCooling) return false;
               auto normal = MineManagers(map).GetNormalBoss(area, info->areaType, boss->id);
               double rest = BossLogic::GetStateNeedTime(boss->id, normal ? normal->skillId : 0, SkillState::InCooling);
               // True while more than LeastSeconds of the rest remain. If the rest were 300
               // seconds and LeastSeconds 60, a manager would count during the first 240.
               return boss->skillChangeTime.addSeconds(rest - OfferLogic::LeastSeconds) > DateTime::now();
           });
}

bool CompRandomEvents::Helps(const TableRandomEvent& row) const {
    auto& area = Calculation::I().Current().areaInfo;
    switch (RandomEventType(row.Type)) {
    case RandomEventType::WartchAd:
        return !area || (!area->adBoostAble && MineAdsLogic::NextGain(*area) > 0 && OfferLogic::IsWorthBoosting(*area));
    case RandomEventType::AreaLevelUp: return hasLevelsWorthAFilm(LocalData::GetComp<CompMap>().curAreaId, row);
    case RandomEventType::ResetSkill: return anyManagerRests();
    // Only one investment can be open at a time, as TakeOffer overwrites investNum and investTime.
    case RandomEventType::Invest: return !InvestorOwes() && investFor(wallet().GetCash(CashType::SuperCash));
    case RandomEventType::Shopper: return std::ranges::any_of(DataCache::GetTable<TableMysteryShopper>(), isSold);
    case RandomEventType::Normal: return std::ranges::any_of(DataCache::GetTable<TableNormalEvent>(), canHappen);
    default: return true;
    }
}

const RandomEventOffer* CompRandomEvents::ChooseEvent(int eventId) {
    auto event = DataCache::Find<TableRandomEvent>(eventId);
    if (event && !Helps(*event)) { // any more: somebody else comes
        auto others = GetRandomEventList();
        event = others.empty() ? nullptr : DataCache::Find<TableRandomEvent>(others[0].eventId);
    }
    // The mine is noted now, so that the boost, the levels or the skill reset go to where the
    // offer was made, even if the player has moved on before he takes it.
    offer = {.event = event, .mineId = LocalData::GetComp<CompMap>().curAreaId};
    if (!offer.event) return nullptr;
    bool exists = true;
    switch (RandomEventType(offer.event->Type)) {
    case RandomEventType::Invest:
        offer.invest = investFor(wallet().GetCash(CashType::SuperCash));
        exists = offer.invest;
        break;
    case RandomEventType::Shopper:
        offer.shopper = draw<TableMysteryShopper>(isSold);
        exists = offer.shopper;
        break;
    case RandomEventType::Normal:
        // The scripted row goes first; only if there is none, or it cannot happen now, is one
        // drawn by weight.
        offer.normal = DataCache::Find<TableNormalEvent>(ScriptedId(1));
        if (!offer.normal || !canHappen(*offer.normal)) offer.normal = draw<TableNormalEvent>(canHappen);
        exists = offer.normal;
        break;
    default: break;
    }
    // TakeOffer uses the chosen row without testing it, so an offer that lacks its row must not
    // stay behind. The pointer returned is to the member, which the next choice or a finished task
    // overwrites.
    if (!exists) offer = {};
    return exists ? &offer : nullptr;
}

static void happen(const TableNormalEvent& row) {
    auto cashType = MapLogic::CurrentCashType();
    // Worked out anew from the present income, so the sum may differ from the one that canHappen
    // tested.
    double cash = surpriseCash(row);
    if (row.Num < 0) wallet().Reduce(cashType, cash); // who has less keeps it
    else if (row.Item > 0) LocalData::GetComp<CompBag>().AddReward(row.Item, row.ItemNum);
    else wallet().Add(cashType, cash);
}

// Payment comes before the goods, and a refusal returns before anything is granted.
// FinishEventTask then leaves the offer and its counters as they are, so the player can try again.
bool CompRandomEvents::TakeOffer(NetMessageBase& rep) {
    auto& map = LocalData::GetComp<CompMap>();
    auto pay = [&](int price) { return wallet().Reduce(CashType::SuperCash, price) || rep.Refuse(Refusal::NotEnoughGems); };
    switch (RandomEventType(offer.event->Type)) {
    case RandomEventType::WartchAd: NetUtils::AdBoost(offer.mineId, AdBoostTargetType::SingleArea); break;
    case RandomEventType::AreaLevelUp: {
        // Looked up again, as the station may have gained levels since the offer was made and no
        // longer have room for the promised ones.
        auto station = stationToLift(offer.mineId, *offer.event);
        if (!station) return rep.Refuse(Refusal::HighestLevel);
        NetUtils::AreaUpgrade(offer.mineId, offer.event->LevelNum, station->areaType, station->tier, false);
        break;
    }
    case RandomEventType::ResetSkill: ManagerSkills(map).ResetCurBossSkillState(offer.mineId); break;
    case RandomEventType::Invest:
        if (!pay(offer.invest->Cost)) return false;
        // This is the day of repayment, not of lending: gems lent on Monday are due on Tuesday,
        // and InvestorOwes turns false when Wednesday begins.
        investTime = DateTime::now().addDays(1);
        investNum = offer.invest->Reward;
        isRewardInvest = true;
        Upward::I().RefreshNotice();
        break;
    case RandomEventType::Shopper:
        if (!pay(offer.shopper->Cost)) return false;
        // AddBought also records the gems paid where the item is a chest. With autoUse, instant
        // cash is paid out at once if a pay-day is possible.
        LocalData::GetComp<CompBag>().AddBought({.value = offer.shopper->ItemID, .num = offer.shopper->Num, .autoUse = true},
                                                offer.shopper->Cost);
        break;
    case RandomEventType::Normal: happen(*offer.normal); break;
    default: break;
    }
    return true;
}

bool CompRandomEvents::FinishEventTask(int eventId, NetMessageBase& rep) {
    if (!offer.event || offer.event->EventID != eventId) return rep.Refuse(Refusal::NothingUnderWay);
    if (!TakeOffer(rep)) return false;
    // Has to come before the offer is emptied, as it reads the type from it.
    eventDesc[RandomEventType(offer.event->Type)]++;
    offer = {};
    finishCount++;
    lastFinishTime = DateTime::now();
    onShowCd = onShowExtra = 0;
    randomEventCD = RandomCD();
    return true;
}

// Who comes later than tomorrow gets nothing.
bool CompRandomEvents::InvestorOwes() const { return isRewardInvest && DateTime::now() < Util::GetNextDay(investTime); }

// As soon as a new day has begun: in the game, as who flies east has it before a whole one has passed, or by the clock, as
// the game's began too early where that was ahead.
void CompRandomEvents::CheckInvestPopReward() {
    // Stepping investTime back by a day gives the day of lending. Both conditions must hold to
    // keep the player waiting: a zero count in eventDesc or a clock past that day is enough to go
    // on.
    const bool lentToday =
        eventDesc.get(RandomEventType::Invest) > 0 && DateTime::now() < Util::GetNextDay(investTime.addDays(-1));
    if (lentToday || !InvestorOwes()) return;
    wallet().Add(CashType::SuperCash, investNum);
    LocalData::GetUser().Extra->PushMessage(PropertyType::GetInvestReward, GameCfg::SuperCashId, investNum);
    // The debt is cleared before the save, so the gems and the settled debt are stored together
    // and the next call returns early.
    investNum = 0;
    isRewardInvest = false;
    investTime = DateTime::now();
    Upward::I().RefreshNotice();
    LocalData::Save();
}
