/*
 * Builds the schedule of events, their tasks and their rewards from the tables and answers
 * questions about them. The three indexes are made on first use and hold pointers to table rows.
 * The schedule is also changed in place: an event of type ByTier can be given a new start, and a
 * reset puts back the date of the table.
 */
#include "rules/ActivityLogic.h"
#include "core/Log.h"
#include "core/Reset.h"
#include "core/constants/Goods.h"
#include "core/tables/FairRows.h"
#include "core/tables/ItemRows.h"

static constexpr double Day = 86400;

// Needs param.cfg, since the closing time comes from its Duration. With a start on the 1st at 0:00
// and a Duration of 259200 seconds, the event closes on the 4th and endTime is the 3rd.
// prepareTime is left alone.
static void setStart(ActivityParam& param, DateTime start) {
    param.startTime = start;
    param.closeTime = start.addSeconds(param.cfg->Duration);
    param.endTime = param.closeTime.addSeconds(-Day);
}

static const FromTables<std::vector<Ref<ActivityParam>>> schedule([] {
    std::vector<Ref<ActivityParam>> list;
    for (auto& row : DataCache::GetTable<TableActivity>()) {
        if (row.ActivityId <= 0) continue;
        DateTime start;
        if (!DateTime::parse(row.StartTime, start)) {
            QLog::LogError("TableActivity " + std::to_string(row.ActivityId) + ": StartTime is no date-time");
            continue;
        }
        auto param = std::make_shared<ActivityParam>();
        *param = {&row, row.ActivityId, row.MineId, row.ActivityIcon, row.Open > 0, ActivityType(row.ActType)};
        // Set once, from the date in the table. The reset below reckons that date back from it, so
        // it must not move along with startTime.
        param->prepareTime = start.addSeconds(-Day);
        setStart(*param, start);
        list.push_back(param);
    }
    return list;
});

static const FromTables<OrderedMap<int, std::vector<const TableActivityTask*>>> tasks([] {
    OrderedMap<int, std::vector<const TableActivityTask*>> index;
    for (auto& row : DataCache::GetTable<TableActivityTask>()) index[row.ActivityId].push_back(&row);
    return index;
});

static const FromTables<OrderedMap<int, std::vector<RewardInfo>>> taskRewards([] {
    OrderedMap<int, std::vector<RewardInfo>> index;
    for (auto& row : DataCache::GetTable<TableActivityTask>()) {
        // When a task id occurs in several rows, the first one alone decides the rewards.
        if (index.contains(row.TaskId)) continue;
        auto& rewards = index[row.TaskId];
        if (row.BadgeId > 0) rewards.push_back({.type = RewardType::Badge, .value = row.BadgeId});
        // An item column counts only if it holds an id and a number, the id is positive and the
        // item table knows it; other columns are passed over without a message.
        for (auto item : {&row.ItemData1, &row.ItemData2, &row.ItemData3, &row.ItemData4, &row.ItemData5})
            if (item->size() >= 2 && (*item)[0] > 0 && DataCache::Find<TableItem>((*item)[0]))
                rewards.push_back({.value = (*item)[0], .num = (*item)[1]});
    }
    return index;
});

static OnReset reset([] {
    ActivityLogic::ActivityMineId = 0;
    if (auto first = ActivityLogic::FirstActivity()) // back to its date in the table
        ActivityLogic::SetFirstActStartTime(first->prepareTime.addSeconds(Day));
});

// Dereferencing is what builds the list, so a bad StartTime is logged here already.
void ActivityLogic::Init() { *schedule; }

void ActivityLogic::SetFirstActStartTime(DateTime time) {
    for (auto& param : *schedule)
        if (param->actType == ActivityType::ByTier) return setStart(*param, time);
}

const ActivityParam* ActivityLogic::GetActivity(int id) {
    for (auto& param : *schedule)
        if (param->id == id) return param.get();
    return nullptr;
}
const std::vector<Ref<ActivityParam>>& ActivityLogic::GetActivityList() { return *schedule; }

const ActivityParam* ActivityLogic::FirstActivity() {
    const ActivityParam* first = nullptr;
    for (auto& param : *schedule)
        if (param->actType == ActivityType::ByTier) first = param.get();
    return first;
}

// Hands out a reference, so an unknown id gets a lasting empty list instead of a temporary one.
const std::vector<const TableActivityTask*>& ActivityLogic::GetActivityTasks(int activityId) {
    static const std::vector<const TableActivityTask*> none;
    auto list = tasks->find(activityId);
    return list ? *list : none;
}
const std::vector<RewardInfo>& ActivityLogic::GetActivityReward(int taskId) {
    static const std::vector<RewardInfo> none;
    auto list = taskRewards->find(taskId);
    return list ? *list : none;
}
