/*
 * Records which tasks of the current event were collected and which badges each event gave, and
 * tells the player of rewards that FinishActivity has already put in the bag. Those wait in
 * cacheRewards: TakeItems moves the items out for a window, and PopRewards tells what is left and
 * empties the list, so nothing is told twice.
 */
#include "core/constants/Goods.h"
#include "core/tables/FairRows.h"
#include "rules/ActivityLogic.h"
#include "state/events/CompActivity.h"
#include "state/goods/CompBag.h"
#include "state/mines/CompMap.h"
#include "state/mines/FairMine.h"
#include "state/save/LocalData.h"
#include <algorithm>

// What an event brings: tasks, badges, and the rewards that were granted at its end without a word.

bool CompActivity::CheckTaskRecived(int taskId) const {
    return curActivity && std::ranges::count(curActivity->recivedTasks, taskId);
}

void CompActivity::ReciveTask(int actId, int taskId) {
    if (curActivity && curActivity->id == actId && !CheckTaskRecived(taskId)) curActivity->recivedTasks.push_back(taskId);
}

bool CompActivity::HasRewards() const {
    auto& map = LocalData::GetComp<CompMap>();
    if (!curActivity || curActivity->state != ActivityState::RewardAble || !map.curActivityArea) return false;
    return std::ranges::any_of(ActivityLogic::GetActivityTasks(curActivity->id), [&](auto* task) {
        return FairMine(map).CheckTaskFinish(task->TaskId) && !CheckTaskRecived(task->TaskId);
    });
}

void CompActivity::AddBadgeId(int id, int num) {
    if (!curActivity || curActivity->id < 0) return;
    auto& badges = activityBadges[curActivity->id];
    // A badge missing from the table, or one this event already gave, is passed over.
    if (DataCache::Find<TableBadge>(id) && !std::ranges::count(badges, id)) badges.push_back(id);
}

// False: it is a badge.
static bool addItem(std::vector<RewardInfo>& items, const RewardInfo& reward) {
    if (reward.type != RewardType::Item) return false;
    // Amounts of one kind are added up: 5 and then 3 of the same item become one entry of 8.
    auto known = std::ranges::find(items, reward.value, &RewardInfo::value);
    if (known == items.end()) items.push_back(reward);
    else known->num += reward.num;
    return true;
}

std::vector<RewardInfo> CompActivity::TakeItems() {
    std::vector<RewardInfo> items;
    // The test does the work here: addItem collects an item and returns true, which erases it from
    // the cache. Badges return false and stay for PopRewards.
    std::erase_if(cacheRewards, [&](auto& reward) { return addItem(items, reward); });
    return items;
}

std::vector<RewardInfo> CompActivity::ItemsToWin() const {
    std::vector<RewardInfo> items;
    for (auto* task : TasksWithinAnHour())
        for (auto& reward : ActivityLogic::GetActivityReward(task->TaskId)) addItem(items, reward);
    return items;
}

// Of the badges only the best is shown.
void CompActivity::PopRewards() {
    duePop.reset();
    cheatType = ActivityCheatType::None;
    auto badgeLevel = [](const RewardInfo& reward) {
        auto badge = reward.type == RewardType::Badge ? DataCache::Find<TableBadge>(reward.value) : nullptr;
        return badge ? badge->Level : -1;
    };
    // Starting at 0 leaves out badges that are no longer in the table, as their level reads -1.
    // Badges that share the best level are all told.
    int best = 0;
    for (auto& reward : cacheRewards) best = std::max(best, badgeLevel(reward));
    // Emptied before the refresh below, which may finish an event and fill it again.
    auto rewards = std::exchange(cacheRewards, {});
    std::ranges::stable_partition(rewards, [](auto& reward) { return reward.type == RewardType::Item; }); // the badge crowns them
    for (auto& reward : rewards) {
        if (reward.type == RewardType::Item) CompBag::Tell(reward);
        else if (badgeLevel(reward) >= best)
            LocalData::GetUser().Extra->PushMessage(PropertyType::GetBadge, reward.value, reward.num);
    }
    RefreshActivity();
}

void CompActivity::ClearFinishedActivity(int activityId) {
    PopRewards();
    if (!curActivity) return;
    curActivity->recivedTasks.clear();
    // The refresh in PopRewards may have put another event in place, so the id is compared before
    // anything is marked as done.
    if (curActivity->id == activityId) curActivity->state = ActivityState::Rewarded;
}
