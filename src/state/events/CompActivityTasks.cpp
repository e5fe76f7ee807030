/*
 * Answers which event tasks can still be won, by when, and whether one more hour would bring any.
 * TaskEnds gives the time limit and CanWin adds that the task isn't finished yet; the Has methods
 * ask these about the whole task list. TasksWithinAnHour also weighs the time that rocks take and
 * the cash in the mine, and WhyNoMoreTime and SaleEnds build the sale of the hour on it.
 */
#include "core/constants/Cash.h"
#include "core/constants/GameCfg.h"
#include "core/tables/FairRows.h"
#include "rules/ActivityLogic.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "state/events/CompActivity.h"
#include "state/goods/CompCash.h"
#include "state/mines/Barriers.h"
#include "state/mines/CompMap.h"
#include "state/mines/FairMine.h"
#include "state/requests/Refusal.h"
#include "state/save/LocalData.h"
#include <algorithm>
#include <ranges>

// What can still be won at an event, in what time and with what: buttons, arrows, offers and requests all ask here.

DateTime CompActivity::TaskEnds(const TableActivityTask& task) const {
    auto event = curActivity ? ActivityLogic::GetActivity(curActivity->id) : nullptr;
    if (!event) return DateTime::min();
    if (task.LimitTime <= 0) return DateTime::max();
    // Before entry the limit counts as if he went in at the first chance. Entered at 10:00 with a
    // LimitTime of 7200, the task ends at 12:00, or at closeTime if that is sooner. An entry after
    // endTime gives the minimum: limited tasks can't be won any more.
    auto entered = CheckHasEnterActivity() ? curActivity->startTime : std::max(DateTime::now(), event->startTime);
    return entered < event->endTime ? std::min(entered.addSeconds(task.LimitTime), event->closeTime) : DateTime::min();
}

bool CompActivity::CanWin(const TableActivityTask& task) const {
    return DateTime::now() < TaskEnds(task) && !FairMine().CheckTaskFinish(task.TaskId);
}

bool CompActivity::HasOpenTask(bool canDig) const {
    auto& area = LocalData::GetComp<CompMap>().curActivityArea;
    return curActivity && std::ranges::any_of(ActivityLogic::GetActivityTasks(curActivity->id), [&](auto* task) {
               // Without digging, a task counts if its tier is already reached. While he has no
               // mine yet, no tier is ruled out.
               return (canDig || !area || task->MinTier <= area->tier) && CanWin(*task);
           });
}

bool CompActivity::HasTaskBelow(DateTime then) const {
    auto& area = LocalData::GetComp<CompMap>().curActivityArea;
    return curActivity && area && then < OpenUntil() &&
           std::ranges::any_of(ActivityLogic::GetActivityTasks(curActivity->id),
                               [&](auto* task) { return task->MinTier > area->tier && then < TaskEnds(*task); });
}

bool CompActivity::HasMissedTask() const {
    return curActivity && std::ranges::any_of(ActivityLogic::GetActivityTasks(curActivity->id), [&](auto* task) {
               return DateTime::now() >= TaskEnds(*task) && !FairMine().CheckTaskFinish(task->TaskId);
           });
}

const char* CompActivity::WhyNothingToWin() const {
    if (!curActivity) return Refusal::FairIsOver;
    return HasOpenTask() ? nullptr : HasMissedTask() ? Refusal::FairEliteOver : Refusal::FairTasksDone;
}

// ---------- within one more hour ----------

// There everybody gets within the hour, whatever he has.
static bool isAboveRocks(const TableActivityTask& task) {
    // The range ends before its second number, so a MinTier of 3 looks at tiers 1, 2 and 3.
    return std::ranges::none_of(std::views::iota(1, task.MinTier + 1), [](int tier) {
        return MapLogic::GetBarrierCfg(int(MapType::Activity), ActivityLogic::ActivityMineId, 0, tier) != nullptr;
    });
}

static double rocksBefore(const TableActivityTask& task) {
    if (auto& area = LocalData::GetComp<CompMap>().curActivityArea) return Barriers::TimeTo(*area, task.MinTier);
    // Without a mine there are no rocks to measure. A full hour makes TasksWithinAnHour leave the
    // task out.
    return isAboveRocks(task) ? 0 : GameCfg::BuyActivityTime;
}

// With all that waits in the mine.
static double cashThere(const AreaInfo& area) {
    double ore = 0;
    for (auto& station : area.tierInfos) ore += station->cache;
    return LocalData::GetComp<CompCash>().GetCash(MapLogic::GetAreaCashType(area.mineId)) + area.storeCash +
           Calculation::I().WithBoosts(area, ore);
}

// Of the tiers below those that he has, and of the levels that the task asks for. Rocks that he hasn't paid for yet last
// longer than the hour.
static double priceOf(const TableActivityTask& task, const Ref<AreaInfo>& area, int tiers) {
    auto& calc = Calculation::I();
    // A tier that he has needs just the levels still missing.
    if (auto tier = CompMap::GetAreaTierInfo(area, AreaType::Miner, task.MinTier))
        return calc.UpgradeCost(area->mineId, AreaType::Miner, task.MinTier, task.MinTierLevel - tier->level);
    double price = 0;
    // With 2 tiers and a task for level 10 in tier 4, he pays for tier 3 at level 1 and for tier 4
    // at level 10.
    for (int tier = tiers + 1; tier <= task.MinTier; tier++)
        price += calc.NewTierCost(area->mineId, tier, tier == task.MinTier ? task.MinTierLevel : 1);
    return price;
}

std::vector<const TableActivityTask*> CompActivity::TasksWithinAnHour() const {
    std::vector<const TableActivityTask*> tasks;
    if (!curActivity) return tasks;
    auto& area = LocalData::GetComp<CompMap>().curActivityArea;
    double cash = area ? cashThere(*area) : 0;
    int tiers = area ? area->tier : 0;
    for (auto* task : ActivityLogic::GetActivityTasks(curActivity->id)) {
        const double rocks = rocksBefore(*task);
        // The rocks must give way within the bought time and also before the task's own limit runs
        // out.
        if (!CanWin(*task) || rocks >= GameCfg::BuyActivityTime || DateTime::now().addSeconds(rocks) >= TaskEnds(*task)) continue;
        // The area is never null in priceOf: without one, rocksBefore lets through just the tasks
        // above the rocks, and those cost nothing here.
        const double price = isAboveRocks(*task) ? 0 : priceOf(*task, area, tiers);
        if (price > cash) continue;
        // What one task costs is gone for the next. With 100 in cash and prices of 60, 50 and 30,
        // the first and third are taken, as 40 is left after the first. The tiers it opened count
        // for later tasks, so they aren't paid for twice.
        cash -= price;
        tiers = std::max(tiers, task->MinTier);
        tasks.push_back(task);
    }
    return tasks;
}

// Compares addresses, so the task must be the row from ActivityLogic's own list; a copy is never
// found.
bool CompActivity::IsWithinAnHour(const TableActivityTask& task) const { return std::ranges::count(TasksWithinAnHour(), &task); }

// The whole hour has to fit in before closing: for an event that closes at 20:00, 3600 seconds are
// sold until 19:00.
static DateTime lastHour(const ActivityParam& event) { return event.closeTime.addSeconds(-GameCfg::BuyActivityTime); }

const char* CompActivity::WhyNoMoreTime() const {
    auto event = curActivity ? ActivityLogic::GetActivity(curActivity->id) : nullptr;
    if (!event || (curActivity->state != ActivityState::CanOpen && curActivity->state != ActivityState::RewardAble))
        return Refusal::FairIsOver;
    if (OpenUntil() > DateTime::now()) return Refusal::FairStillRuns; // what is open isn't sold
    if (lastHour(*event) < DateTime::now()) return Refusal::FairEndsSoon;
    if (!TasksWithinAnHour().empty()) return nullptr;
    auto& tasks = ActivityLogic::GetActivityTasks(event->id);
    auto next = std::ranges::find_if(tasks, [&](auto* task) { return CanWin(*task); });
    // The first task that could still be won picks the reason: rocks that hold out too long, or
    // else a price beyond his cash or a limit too near.
    if (next != tasks.end()) return rocksBefore(**next) < GameCfg::BuyActivityTime ? Refusal::FairTooDeep : Refusal::FairRocks;
    return HasMissedTask() ? Refusal::FairHourEmpty : Refusal::FairTasksDone;
}

DateTime CompActivity::SaleEnds() const {
    DateTime end = DateTime::min();
    if (WhyNoMoreTime()) return end;
    const DateTime last = lastHour(*ActivityLogic::GetActivity(curActivity->id));
    // The sale lasts as long as the longest of these tasks, but never past the last hour that fits
    // in. The event can't be null here, since WhyNoMoreTime has just found it.
    for (auto* task : TasksWithinAnHour()) end = std::max(end, std::min(last, TaskEnds(*task)));
    return end;
}
