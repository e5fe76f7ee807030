/*
 * Carries out what the player does about the barrier before the next tier of a mine. OpeBarrier
 * finds or makes the BarrierInfo and hands it to one of four steps. Payment takes its lockState
 * from Locking to Unlocking, the end of the wait or a skip to Unlock, and passing it to Cleared.
 * No timer moves it on: RefreshBarrierState compares the clock with End when the state is needed.
 * Next and TimeTo tell other code what can be done now and how long the barriers up to a tier
 * still hold.
 */
#include "state/mines/Barriers.h"
#include "core/EventMgr.h"
#include "core/constants/Cash.h"
#include "core/constants/Events.h"
#include "core/constants/Features.h"
#include "core/constants/GameCfg.h"
#include "core/constants/Requests.h"
#include "core/tables/BarrierRows.h"
#include "core/tables/MapRows.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "state/FireBaseSDK.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompCash.h"
#include "state/guidance/CompMessage.h"
#include "state/guidance/CompPlayerGuide.h"
#include "state/guidance/GuideMgr.h"
#include "state/guidance/RecordMgr.h"
#include "state/mines/CompMap.h"
#include "state/requests/NetMessageBase.h"
#include "state/requests/ShopRequests.h"
#include "state/save/LocalData.h"
#include <algorithm>
#include <cmath>

static constexpr double VideoWindow = 3600; // seconds in which the videos are counted

// The window runs from the latest video, not the first: videos at minutes 0, 50 and 100 count as
// three, and only an hour without one brings the count back to 0. The distance is taken without
// its sign, so a last video far in the future doesn't block either.
static int filmsInWindow(const BarrierInfo& info) {
    return std::abs(DateTime::now() - info.lastWatchAdTime) >= VideoWindow ? 0 : info.watchLimit;
}

// A default time means right away; ShortenBarrier refuses only when the result lies ahead of now.
DateTime Barriers::NextFilm(const BarrierInfo& info, const TableBarrier& row) {
    return filmsInWindow(info) < row.MaxVideosPerHour ? DateTime() : info.lastWatchAdTime.addSeconds(VideoWindow);
}

// For a rebuilt mine below the depth it once had: with maxTier 20 it holds at tier 10 but no
// longer at tier 20.
bool Barriers::TwoFilmsDo(const AreaInfo& area) { return area.reviveLevel > 0 && area.tier < area.maxTier; }

int64_t Barriers::FilmReduces(const AreaInfo& area) {
    auto& calc = Calculation::I();
    const int mine = area.mineId, tier = area.tier + 1;
    return TwoFilmsDo(area) ? calc.BarrierHalfAdReduce(mine, tier) : calc.BarrierAdReduce(mine, tier);
}

// Whether the videos still allowed in this window cover the rest of the wait. With 5 allowed, 2
// watched and 1800 seconds each, 3 * 1800 = 5400 is enough for 5000 seconds.
bool Barriers::FilmsDo(const AreaInfo& area) {
    auto* row = area.barrierInfo ? MapLogic::GetBarrierCfg(area.barrierInfo->id) : nullptr;
    if (!row) return false;
    const double left = End(area.mineId, row->FromTier, *area.barrierInfo) - DateTime::now();
    return double(FilmReduces(area) * (row->MaxVideosPerHour - filmsInWindow(*area.barrierInfo))) >= left;
}

static void logBarrier(const std::string& event, const AreaInfo& area, int from) {
    auto mine = MapLogic::GetMineConfig(area.mineId);
    FireBaseSDK::LogBarrierEvent(event, from, area.mineId, area.reviveLevel, mine ? mine->MapId : 0);
    if (area.mineId != GameCfg::FirstMineId || area.reviveLevel > 0) return;
    // FromTier is the first tier behind the barrier, while the event is named after the last one
    // before it.
    if (from == 11) FireBaseSDK::LogEvent(event + "_10");
    if (from == 6) FireBaseSDK::LogEvent(event + "_5");
}

bool Barriers::OpeBarrier(int areaId, OpeBarrierType opeType, NetMessageBase& rep, bool isFree) {
    auto area = map.GetAreaInfo(areaId);
    if (!area) return rep.Refuse(Refusal::NotOpenYet);
    auto barrier = area->barrierInfo;
    auto row = barrier
                   ? MapLogic::GetBarrierCfg(barrier->id)
                   : MapLogic::GetBarrierCfg(int(MapLogic::GetMapType(areaId)), area->mineId, area->reviveLevel, area->tier + 1);
    if (!row) return rep.Refuse(Refusal::NotOpenYet);
    // The new info joins the area only after its step has succeeded, so a refused request leaves
    // the mine as it was.
    if (!barrier) {
        barrier = std::make_shared<BarrierInfo>();
        barrier->id = row->Id;
    }
    bool done = false;
    switch (opeType) {
    case OpeBarrierType::Open: done = OpenBarrier(*area, *barrier, *row, rep); break;
    case OpeBarrierType::Cd: done = ShortenBarrier(*area, barrier, *row, rep); break;
    case OpeBarrierType::Finish: done = FinishBarrier(*area, *barrier, *row, rep, isFree); break;
    case OpeBarrierType::Clear: done = ClearBarrier(*area, barrier, *row); break;
    }
    if (!done) return false;
    area->barrierInfo = barrier;
    GuideMgr::I().OnTierUpdate(*area, areaId, area->tier, 1);
    if (opeType != OpeBarrierType::Clear) Upward::I().RefreshNotice();
    return true;
}

// Pays for the wait. Only once: another payment would start it anew.
bool Barriers::OpenBarrier(AreaInfo& area, BarrierInfo& barrier, const TableBarrier& row, NetMessageBase& rep) {
    if (barrier.lockState != LockState::Locking) return rep.Refuse(Refusal::AlreadyOpen);
    auto& cash = LocalData::GetComp<CompCash>();
    auto cashType = MapLogic::GetAreaCashType(area.mineId);
    double cost = Calculation::I().BarrierUnlockCost(area.mineId, row.FromTier);
    if (cost > cash.GetCash(cashType)) return rep.Refuse(Refusal::NotEnoughCash);
    cash.Reduce(cashType, cost);
    barrier.lockState = LockState::Unlocking;
    barrier.unlockTime = DateTime::now();
    // The videos are counted per barrier, so both counts and the time they took off start at 0
    // with the wait.
    barrier.watchLimit = barrier.sumWatchNum = 0;
    barrier.reduceTime = 0;
    logBarrier("start_barrier", area, row.FromTier);
    if (area.mineId == GameCfg::FirstMineId && area.reviveLevel == 0 && row.FromTier == 6)
        QEventMgr::I().dispatchEvent(GameEvent::FuncOpenEvent, int(FuncType::Explore));
    return true;
}

// One watched video takes some of the wait off.
bool Barriers::ShortenBarrier(AreaInfo& area, const Ref<BarrierInfo>& barrier, const TableBarrier& row, NetMessageBase& rep) {
    if (barrier->lockState != LockState::Unlocking)
        return rep.Refuse(barrier->lockState == LockState::Locking ? Refusal::NotOpenYet : Refusal::AlreadyOpen);
    if (NextFilm(*barrier, row) > DateTime::now()) return rep.Refuse(Refusal::LimitReached);
    // Must come before lastWatchAdTime is set, because filmsInWindow reads it. After 5 videos two
    // hours ago this gives 0 + 1; the other way round the old 5 would count again and give 6.
    barrier->watchLimit = filmsInWindow(*barrier) + 1;
    barrier->lastWatchAdTime = DateTime::now();
    barrier->sumWatchNum++;
    if (area.maxTier == 0) area.maxTier = area.tier;
    barrier->reduceTime += FilmReduces(area);
    // Looks at once whether this video has used up the wait, so that the barrier needn't be asked
    // again to open.
    RefreshBarrierState(area.mineId, row.FromTier, barrier);
    RecordMgr::I().OnFinishSingleEvent(RecordType::AdCd);
    return true;
}

// Skips the rest of the wait for super cash. A barrier that was never paid for can only be skipped for free.
bool Barriers::FinishBarrier(AreaInfo& area, BarrierInfo& barrier, const TableBarrier& row, NetMessageBase& rep, bool isFree) {
    if (barrier.lockState == LockState::Cleared) return rep.Refuse(Refusal::AlreadyOpen);
    if (barrier.lockState == LockState::Locking && !isFree) return rep.Refuse(Refusal::NotOpenYet);
    if (barrier.lockState == LockState::Unlocking && !isFree) {
        // Rounded up to whole seconds: 90.2 left are priced as 91. When the time has already run
        // out, the skip costs nothing.
        const double left = std::ceil(End(area.mineId, row.FromTier, barrier) - DateTime::now());
        const double cost = left > 0 ? Calculation::TimeWorth(left, row.SkipCostFactor) : 0;
        auto& cash = LocalData::GetComp<CompCash>();
        if (cost > cash.GetCash(CashType::SuperCash)) return rep.Refuse(Refusal::NotEnoughGems);
        if (cost > 0) cash.Reduce(CashType::SuperCash, cost);
    }
    // Skipping only ends the wait; the player still has to pass the barrier with Clear, which
    // brings the reward.
    barrier.lockState = LockState::Unlock;
    return true;
}

// Passes the barrier. On normal maps a boost lies behind it, used at once.
bool Barriers::ClearBarrier(AreaInfo& area, const Ref<BarrierInfo>& barrier, const TableBarrier& row) {
    // The wait may have run out since the state was last looked at; without this the barrier would
    // still count as Unlocking and not let him pass.
    RefreshBarrierState(area.mineId, row.FromTier, barrier);
    if (barrier->lockState != LockState::Unlock) return false;
    barrier->lockState = LockState::Cleared;
    LocalData::GetComp<CompMessage>().LetMineCelebrate();
    // Whole-number division turns the tier into the barrier's number: 6 / 5 is 1, 11 / 5 is 2.
    auto reward = DataCache::GetTableData<TableBarrierReward>([&](auto& r) { return r.Barrier == row.FromTier / 5; });
    if (reward && MapLogic::GetMapType(area.mineId) == MapType::Normal) {
        LocalData::GetComp<CompPlayerGuide>().UpdatePlayerGuide(PlayerGuideType::GetItem);
        LocalData::GetComp<CompBag>().Add(reward->ItemId, 1, false);
        NetUtils::UseItem(reward->ItemId, 1);
    }
    RecordMgr::I().PostAchieveType(GameAchieveType::UnlockBarrier, 0);
    logBarrier("end_barrier", area, row.FromTier);
    return true;
}

void Barriers::RefreshBarrierState(int mineId, int tier, const Ref<BarrierInfo>& info) {
    if (!info || info->lockState != LockState::Unlocking) return;
    if (DateTime::now() >= End(mineId, tier, *info)) info->lockState = LockState::Unlock;
}

// A wait of 3600 seconds begun at 10:00, with two videos of 600 each, ends at 10:40.
DateTime Barriers::End(int mineId, int tier, const BarrierInfo& info) {
    return info.unlockTime.addSeconds(double(Calculation::I().BarrierUnlockTime(mineId, tier) - info.reduceTime));
}

double Barriers::TimeTo(const AreaInfo& area, int tier) {
    auto& info = area.barrierInfo;
    auto* reached = info ? MapLogic::GetBarrierCfg(info->id) : nullptr;
    double sum = 0;
    // Barriers not yet reached count in full, the present one by its state: in full, what is left,
    // or nothing once it is open. From tier 5 to 11, with 600 seconds left before tier 6, 3600
    // before tier 11 and no wait between, that makes 4200.
    for (int next = area.tier + 1; next <= tier; next++) {
        const auto state = reached && reached->FromTier == next ? info->lockState : LockState::Locking;
        if (state == LockState::Locking) sum += double(Calculation::I().BarrierUnlockTime(area.mineId, next));
        if (state == LockState::Unlocking) sum += std::max(0.0, End(area.mineId, next, *info) - DateTime::now());
    }
    return sum;
}

// None stands both for the last tier reached and for too little cash. Asking can move the
// barrier's state on, although the area is const, since the info is held by pointer.
NextTier Barriers::Next(const AreaInfo& area) {
    const int mine = area.mineId, next = area.tier + 1;
    if (next > CalcUtil::MaxCorridorCount) return NextTier::None;
    const bool barred = MapLogic::HasBarrier(area);
    if (barred) {
        RefreshBarrierState(mine, next, area.barrierInfo);
        if (area.barrierInfo->lockState == LockState::Unlock) return NextTier::Over;
        if (area.barrierInfo->lockState == LockState::Unlocking) return NextTier::Lasting;
    }
    // What remains is a barrier not yet paid for, or none at all: its own price in the first case,
    // the tier's in the second.
    const double price = barred ? Calculation::I().BarrierUnlockCost(mine, next) : MapLogic::UnlockTierCost(mine, next);
    if (!LocalData::GetComp<CompCash>().CheckEnough(MapLogic::GetAreaCashType(mine), price)) return NextTier::None;
    return barred ? NextTier::Start : NextTier::Open;
}

void Barriers::CorrectAllBarrierTime() {
    auto now = DateTime::now();
    for (auto& area : map.AllAreas()) {
        if (!MapLogic::HasBarrier(*area)) continue;
        auto& barrier = *area->barrierInfo;
        // A start ahead of the clock would lengthen the wait: begun at 12:00 with the clock now at
        // 10:00, one hour would last until 13:00. Moved to now, it ends at 11:00.
        barrier.unlockTime = std::min(barrier.unlockTime, now);
        barrier.lastWatchAdTime = std::min(barrier.lastWatchAdTime, now);
    }
}
