/*
 * Answers questions about a fair's tasks from the mine's area, the saved fair and the task tables,
 * and fills reward lists. It keeps no state, so each answer reflects the moment of the call.
 */
#include "screens/events/FairTasks.h"
#include "core/constants/Goods.h"
#include "core/tables/FairRows.h"
#include "core/tables/ItemRows.h"
#include "rules/ActivityLogic.h"
#include "state/events/CompActivity.h"
#include "state/mines/CompMap.h"
#include "state/mines/FairMine.h"
#include "state/save/LocalData.h"
#include "ui/common/ItemIcons.h"
#include <algorithm>

static CompMap& map() { return LocalData::GetComp<CompMap>(); }

// Reports the first hurdle not yet cleared. For tier 3, level 10 and total 50, an area at tier 1
// gives 1 of 3, tier 3 at level 4 gives 4 of 10, and after that the total counts, say 32 of 50.
FairTasks::Way FairTasks::WayTo(const TableActivityTask& task) {
    auto& area = map().curActivityArea;
    if (!area) return {0, task.MinTier};
    auto tier = CompMap::GetAreaTierInfo(area, AreaType::Miner, task.MinTier);
    if (!tier) return {area->tier, task.MinTier};
    if (tier->level < task.MinTierLevel) return {tier->level, task.MinTierLevel};
    return {CompMap::GetTierTotalLevel(area), task.TotalLevelRequired};
}

// Without an area no task counts as done, and FairMine isn't asked.
bool FairTasks::IsDone(const TableActivityTask& task) { return map().curActivityArea && FairMine().CheckTaskFinish(task.TaskId); }

bool FairTasks::IsPaid(const TableActivityTask& task) { return LocalData::GetComp<CompActivity>().CheckTaskRecived(task.TaskId); }

const TableActivityTask* FairTasks::Next(int activityId) {
    for (auto* task : ActivityLogic::GetActivityTasks(activityId))
        if (LocalData::GetComp<CompActivity>().CanWin(*task)) return task;
    return nullptr;
}

const TableActivityTask* FairTasks::Elite(int activityId) {
    for (auto* task : ActivityLogic::GetActivityTasks(activityId))
        if (task->TaskType == EliteType) return task;
    return nullptr;
}

double FairTasks::EliteTime(const ActivityParam& fair) {
    auto* task = Elite(fair.id);
    if (!task) return 0;
    auto& events = LocalData::GetComp<CompActivity>();
    const DateTime now = DateTime::now(), closes = events.OpenUntil();
    // Once closed, time remains only if another hour can be had and the task is within reach in
    // that hour.
    if (closes <= now && (events.WhyNoMoreTime() || !events.IsWithinAnHour(*task))) return 0;
    const DateTime until = closes > now ? closes : fair.closeTime; // one more hour may still bring it
    // Before the start, counting begins at startTime: with a start at 10:00 and an end at 14:00,
    // it gives four hours at 9:00 and three at 11:00. The result can be negative, so test for <=
    // 0.
    return std::min(events.TaskEnds(*task), until) - std::max(now, fair.startTime);
}

void FairTasks::ShowRewards(UiList& list, const TableActivityTask& task) {
    auto& rewards = ActivityLogic::GetActivityReward(task.TaskId);
    list.SetCount(int(std::ranges::count(rewards, RewardType::Item, &RewardInfo::type)));
    // Counts filled rows, not rewards, because rewards other than items are skipped.
    int i = 0;
    for (auto& reward : rewards) {
        auto* item = reward.type == RewardType::Item ? DataCache::Find<TableItem>(reward.value) : nullptr;
        if (!item) continue;
        auto* row = list.RowAs<UiLabel>(i++);
        row->Need<CommonItemIcon>("item")->OnShow(item);
        row->SetTitle(Amount(*item, reward.num));
    }
}
