/*
 * Runs the event mine from the first entry to the payout, plans the gold chests and awards badges
 * in normal mines. Entering creates the area, CheckActivityTask notes the tasks met while it is
 * played, and the claim pays the noted ones that were not received yet. The area and
 * finishedActivityTasks belong together: both are renewed when a run starts and dropped when it
 * ends. Badges follow from depth and levels alone, so they can be worked out again at any time.
 */
#include "core/Util.h"
#include "core/constants/Goods.h"
#include "core/tables/Tables.h"
#include "rules/ActivityLogic.h"
#include "rules/CalcUtil.h"
#include "rules/Calculation.h"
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

// The event mine, the daily gold chests and the badges of normal mines.

bool CompMap::EnterActivityArea(int areaId, NetMessageBase& rep) {
    auto event = LocalData::GetComp<CompActivity>().curActivity;
    if (!event || event->state == ActivityState::None || event->state == ActivityState::Prepare)
        return rep.Refuse(Refusal::NothingUnderWay);
    // In this state the mine stays open for extraTime seconds after buyTime: bought at 12:00 with
    // 600 seconds, it can be entered up to and including 12:10.
    if (event->state == ActivityState::RewardAble && event->buyTime.addSeconds(event->extraTime) < DateTime::now())
        return rep.Refuse(Refusal::FairIsOver);
    // A run under way keeps its own mine id; the constant serves only for the first entry.
    int mineId = curActivityArea ? curActivityArea->mineId : ActivityLogic::ActivityMineId;
    if (!MapLogic::GetMineConfig(mineId)) return rep.TableError<TableMine>(mineId), false;
    if (mineId != areaId) return false;

    // The slot must be filled before curAreaId changes, because GetAreaInfo finds an event mine
    // only there. Tasks of an earlier run are cleared, or they would count as finished in this
    // one.
    if (!curActivityArea) {
        curActivityArea = CreateArea(mineId, 0);
        finishedActivityTasks.clear();
        StartRun(curActivityArea);
        GameMessageLogic::PushMessage(GameMessageType::ActivityMiner, mineId);
    }
    ResetAreaId(mineId, true);
    ManagerSkills(*this).UpdateBossStateByArea(curActivityArea);
    return true;
}

// Marks the tasks that are met now. They are paid when the player claims them.
void CompMap::CheckActivityTask() {
    auto event = LocalData::GetComp<CompActivity>().curActivity;
    // Tasks are noted only while the player is in the event mine, so a timed one can lapse while
    // he is elsewhere.
    if (!event || !curActivityArea || curActivityArea->mineId != curAreaId) return;
    auto schedule = ActivityLogic::GetActivity(event->id);
    int totalLevel = GetTierTotalLevel(curActivityArea);
    std::vector<int> met;
    for (auto task : ActivityLogic::GetActivityTasks(event->id)) {
        // Tasks noted earlier are skipped, so each is announced once.
        if (CheckTaskFinish(task->TaskId)) continue;
        auto tier = GetAreaTierInfo(curActivityArea, AreaType::Miner, task->MinTier);
        if (!tier || tier->level < task->MinTierLevel || totalLevel < task->TotalLevelRequired) continue;
        // A limit of 0 or less means none. Otherwise the seconds run from the start of the event:
        // with 3600 and a start at 10:00, 10:59:59 still counts and 11:00:00 does not. Without a
        // schedule only the timed tasks fail.
        bool inTime = task->LimitTime <= 0 || (schedule && event->startTime < schedule->endTime &&
                                               DateTime::now() < event->startTime.addSeconds(task->LimitTime));
        if (!inTime) continue;
        finishedActivityTasks.push_back(task->TaskId);
        met.push_back(task->TaskId);
    }
    if (!met.empty()) Upward::I().ShowTaskPop(met);
}

// Tells whether the task was noted, not whether it has been paid; CheckTaskRecived answers that.
bool CompMap::CheckTaskFinish(int id) const { return std::ranges::count(finishedActivityTasks, id); }

bool CompMap::GetActivityReward(int id, bool isAuto, NetMessageBase& rep) {
    auto& activity = LocalData::GetComp<CompActivity>();
    // The automatic way skips all checks below and succeeds even without an event mine.
    if (isAuto) return activity.PopRewards(), true;
    if (!curActivityArea) return rep.Refuse(Refusal::NotAtFair);
    auto state = activity.GetActivityState();
    if (state == ActivityState::None || state == ActivityState::Prepare) return rep.Refuse(Refusal::FairNotOpen);
    if (state == ActivityState::Running) return rep.Refuse(Refusal::FairStillRuns);

    // With clearData false each paid task is marked as received, so a second claim finds nothing.
    bool any = !RewardListToBag(activity, id, true, false).empty();
    // Clearing must follow the payout, which gives nothing once the slot is empty. It succeeds
    // even if nothing was left to pay, so that a finished event can be closed.
    if (state == ActivityState::AlertRereward || state == ActivityState::Rewarded) { // the event is over
        curActivityArea = nullptr;
        finishedActivityTasks.clear();
        activity.ClearFinishedActivity(id);
        return true;
    }
    if (!any) rep.Refuse(Refusal::NothingToCollect);
    return any;
}

// Pays all tasks that are noted and not yet received. With clearData they are not marked one by
// one; the mine and its list are dropped instead.
std::vector<RewardInfo> CompMap::RewardListToBag(CompActivity& actComp, int id, bool showPop, bool clearData) {
    std::vector<RewardInfo> rewards;
    if (!curActivityArea) return rewards;
    // Level 0 stands for any other reward and for a badge without a table row.
    auto badgeLevel = [](const RewardInfo& reward) {
        auto badge = reward.type == RewardType::Badge ? DataCache::Find<TableBadge>(reward.value) : nullptr;
        return badge ? badge->Level : 0;
    };
    int highest = 0;
    for (auto task : ActivityLogic::GetActivityTasks(id)) {
        if (actComp.CheckTaskRecived(task->TaskId) || !CheckTaskFinish(task->TaskId)) continue;
        if (!clearData) actComp.ReciveTask(id, task->TaskId);
        for (auto& reward : ActivityLogic::GetActivityReward(task->TaskId)) {
            rewards.push_back(reward);
            highest = std::max(highest, badgeLevel(reward));
        }
    }
    std::ranges::stable_partition(rewards, [](auto& reward) { return reward.type != RewardType::Badge; }); // it crowns them
    auto& bag = LocalData::GetComp<CompBag>();
    for (auto& reward : rewards) {
        // Of badges at levels 1, 2 and 3 all go into the bag, but only the one at level 3 pops up.
        bool lesserBadge = reward.type == RewardType::Badge && badgeLevel(reward) < highest;
        bag.AddReward(reward, showPop && !lesserBadge);
    }
    if (clearData) {
        curActivityArea = nullptr;
        finishedActivityTasks.clear();
    }
    return rewards;
}

// A chest was taken (with a video, or the free first one) or declined; plans the next.
void CompMap::GetGoldChestReward(int count, bool isWatchAd) {
    int perDay = DataCache::GetTable<TableGoldDrop>().size();
    // A count of -1 is the first chest of a new day. It is set to 1 because adding to a counter of
    // -1 would give 0.
    curGoldCount = count == -1 ? 1 : curGoldCount + 1;
    auto row = DataCache::Find<TableGoldDrop>(curGoldCount);
    // With 5 chests a day, the 4th still plans another; the 5th, or a missing row, ends the day.
    if (row && curGoldCount < perDay) {
        int wait =
            isWatchAd ? Util::RandomInt(row->Time1Min, row->Time1Max, true) : Util::RandomInt(row->Time2Min, row->Time2Max, true);
        nextGoldChestTime = DateTime::now().addSeconds(wait);
    } else {
        curGoldCount = perDay;
        nextGoldChestTime = Util::GetNextDay(nextGoldChestTime);
    }
    // Has to come last, since the steps above plan the wait from the raised counter. A count of 0
    // adds no state.
    if (count == 0) curGoldCount = -1;
    else goldChestStates.push_back(true);
    LocalData::GetComp<CompMission>().UpdateTask(MissionType::UseGoldDrop, -1, 1);
    LocalData::Save();
}

const TableBadgeNormal* CompMap::BadgeOf(int mineId, int level) {
    return DataCache::GetTableData<TableBadgeNormal>([&](auto& row) { return row.MineId == mineId && row.BadgeLevel == level; });
}

// Ids without a row or of another mine are passed over; 0 means no badge.
int CompMap::BadgeLevel(const AreaInfo& area) {
    int level = 0;
    for (int id : area.badgeNormalList)
        if (auto* row = DataCache::Find<TableBadgeNormal>(id); row && row->MineId == area.mineId)
            level = std::max(level, row->BadgeLevel);
    return level;
}

// The depth is asked for separately because CheckIsMaxLevel ignores unopened shafts.
const TableBadgeNormal* CompMap::PerfectBadge(const AreaInfo& area) const {
    return area.tier >= CalcUtil::MaxCorridorCount && CheckIsMaxLevel(area.mineId) ? BadgeOf(area.mineId, 7) : nullptr;
}

// Only adds what is lacking, so repeated calls change nothing and no badge is taken away.
void CompMap::RefreshBadges() {
    auto add = [](AreaInfo& area, const TableBadgeNormal* badge) {
        if (badge && !std::ranges::count(area.badgeNormalList, badge->TaskId)) area.badgeNormalList.push_back(badge->TaskId);
    };
    for (auto& map : mapList) {
        for (auto& area : map->areaList) {
            // One level for every five tiers, rounded down: tier 12 gives levels 1 and 2, tier 4
            // gives none.
            for (int level = 1; level <= area->tier / 5; level++) add(*area, BadgeOf(area->mineId, level));
            add(*area, PerfectBadge(*area));
        }
    }
}

// Judges by the mines themselves, not by the badge lists: every planet and each of its mines must
// be open and at top level.
bool CompMap::HaveAllBadge() const {
    // The test for an empty list keeps the loop below from passing with nothing to check.
    if (mapList.empty() || mapList.size() < MapLogic::Planets().size()) return false;
    for (auto& map : mapList) {
        auto cfg = MapLogic::GetMapConfig(map->mapId);
        if (!cfg || cfg->MapType != int(MapType::Normal)) continue;
        auto isMineHere = [&](const TableMine& mine) { return mine.MapId == map->mapId; };
        if (int(map->areaList.size()) < std::ranges::count_if(DataCache::GetTable<TableMine>(), isMineHere)) return false;
        for (auto& area : map->areaList)
            if (!CheckIsMaxLevel(area->mineId)) return false;
    }
    return true;
}
