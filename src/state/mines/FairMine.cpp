/*
 * Carries the mine of a fair from entry to payout. Its state lies in the shared map: the area of
 * the run and the list of finished task ids. The first entry makes the area and empties the list,
 * checks during play only add ids to it, and a claim by hand turns listed tasks into rewards in
 * the bag. What was claimed already is kept apart from this list, in CompActivity.
 */
#include "state/mines/FairMine.h"
#include "core/constants/Goods.h"
#include "core/tables/FairRows.h"
#include "core/tables/MapRows.h"
#include "rules/ActivityLogic.h"
#include "rules/MapLogic.h"
#include "state/Upward.h"
#include "state/events/CompActivity.h"
#include "state/events/CompMission.h"
#include "state/goods/CompBag.h"
#include "state/guidance/GameMessageLogic.h"
#include "state/mines/CompMap.h"
#include "state/mines/ManagerSkills.h"
#include "state/requests/NetMessageBase.h"
#include "state/save/LocalData.h"
#include <algorithm>

bool FairMine::EnterActivityArea(int areaId, NetMessageBase& rep) {
    auto& events = LocalData::GetComp<CompActivity>();
    auto event = events.curActivity;
    if (!event || event->state == ActivityState::None || event->state == ActivityState::Prepare)
        return rep.Refuse(Refusal::NothingUnderWay);
    if (event->state == ActivityState::RewardAble && events.OpenUntil() < DateTime::now()) return rep.Refuse(Refusal::FairIsOver);
    // A run that exists keeps its own mine id; ActivityMineId serves only for the first entry.
    int mineId = map.curActivityArea ? map.curActivityArea->mineId : ActivityLogic::ActivityMineId;
    if (!MapLogic::GetMineConfig(mineId)) return rep.TableError<TableMine>(mineId);
    if (mineId != areaId) return false;

    // Coming back skips this, so the same run goes on with its tasks still marked.
    if (!map.curActivityArea) {
        map.curActivityArea = map.CreateArea(mineId, 0);
        map.finishedActivityTasks.clear();
        map.StartRun(map.curActivityArea);
        GameMessageLogic::PushMessage(GameMessageType::ActivityMiner, mineId);
    }
    map.ResetAreaId(mineId, true);
    ManagerSkills(map).UpdateBossStateByArea(map.curActivityArea);
    return true;
}

// Marks the tasks that are met now. They are paid when the player claims them.
void FairMine::CheckActivityTask() {
    auto& events = LocalData::GetComp<CompActivity>();
    auto event = events.curActivity;
    if (!event || !map.curActivityArea || map.curActivityArea->mineId != map.curAreaId) return;
    int totalLevel = map.GetTierTotalLevel(map.curActivityArea);
    std::vector<int> met;
    for (auto task : ActivityLogic::GetActivityTasks(event->id)) {
        if (!events.CanWin(*task)) continue;
        auto tier = map.GetAreaTierInfo(map.curActivityArea, AreaType::Miner, task->MinTier);
        // All three conditions must hold at once. With MinTier 3, MinTierLevel 10 and
        // TotalLevelRequired 60, a tier 3 at level 12 in a mine of total level 55 does not count
        // yet.
        if (!tier || tier->level < task->MinTierLevel || totalLevel < task->TotalLevelRequired) continue;
        map.finishedActivityTasks.push_back(task->TaskId);
        met.push_back(task->TaskId);
    }
    if (!met.empty()) Upward::I().ShowTaskPop(met);
}

bool FairMine::CheckTaskFinish(int id) const { return std::ranges::count(map.finishedActivityTasks, id); }

bool FairMine::GetActivityReward(int id, bool isAuto, NetMessageBase& rep) {
    auto& activity = LocalData::GetComp<CompActivity>();
    // The automatic way takes what CompActivity hands out; it looks at neither the area nor the id
    // and reports success in any case.
    if (isAuto) return activity.PopRewards(), true;
    if (!map.curActivityArea) return rep.Refuse(Refusal::NotAtFair);
    auto state = activity.GetActivityState();
    if (state == ActivityState::None || state == ActivityState::Prepare) return rep.Refuse(Refusal::FairNotOpen);
    if (state == ActivityState::Running) return rep.Refuse(Refusal::FairStillRuns);

    // Pays before the area is dropped below, since RewardListToBag gives nothing without one.
    bool any = !RewardListToBag(activity, id, true, false).empty();
    if (state == ActivityState::Rewarded) { // the event is over
        map.curActivityArea = nullptr;
        map.finishedActivityTasks.clear();
        activity.ClearFinishedActivity(id);
        return true;
    }
    if (!any) rep.Refuse(Refusal::NothingToCollect);
    return any;
}

std::vector<RewardInfo> FairMine::RewardListToBag(CompActivity& actComp, int id, bool showPop, bool clearData) {
    std::vector<RewardInfo> rewards;
    if (!map.curActivityArea) return rewards;
    auto badgeLevel = [](const RewardInfo& reward) {
        auto badge = reward.type == RewardType::Badge ? DataCache::Find<TableBadge>(reward.value) : nullptr;
        return badge ? badge->Level : 0;
    };
    int highest = 0;
    for (auto task : ActivityLogic::GetActivityTasks(id)) {
        if (actComp.CheckTaskRecived(task->TaskId) || !CheckTaskFinish(task->TaskId)) continue;
        // A claim that keeps the run must be recorded, or the next call would pay it again. With
        // clearData the list itself is emptied below, which also rules out a second payment.
        if (!clearData) actComp.ReciveTask(id, task->TaskId);
        for (auto& reward : ActivityLogic::GetActivityReward(task->TaskId)) {
            rewards.push_back(reward);
            highest = std::max(highest, badgeLevel(reward));
        }
    }
    std::ranges::stable_partition(rewards, [](auto& reward) { return reward.type != RewardType::Badge; }); // it crowns them
    auto& bag = LocalData::GetComp<CompBag>();
    for (auto& reward : rewards) {
        // Of two badges with levels 1 and 3 both enter the bag, but only the one of level 3 may
        // pop up; two of level 3 both may.
        bool lesserBadge = reward.type == RewardType::Badge && badgeLevel(reward) < highest;
        bag.AddReward(reward, showPop && !lesserBadge);
    }
    if (clearData) {
        map.curActivityArea = nullptr;
        map.finishedActivityTasks.clear();
    }
    return rewards;
}
