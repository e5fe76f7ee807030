#pragma once
#include "core/DateTime.h"
#include "state/requests/Records.h"

struct TableActivity;
struct TableActivityTask;

enum class ActivityType { None = 0, ByTier = 1, ByTime = 2 }; // ByTier: the first event, which starts for each player on its own

// When one event takes place.
struct ActivityParam {
    const TableActivity* cfg = nullptr;
    int id = 0;
    int mineId = 0;
    std::string icon;
    bool open = false;
    ActivityType actType = ActivityType::None;
    DateTime prepareTime; // announced from then on
    DateTime startTime;
    DateTime endTime;   // from then on rewards can be taken
    DateTime closeTime; // over
};

// The schedule of the event mines with their tasks and rewards.
struct ActivityLogic {
    static void Init(); // builds the schedule now instead of at the first question
    static void SetFirstActStartTime(DateTime time);
    static const ActivityParam* GetActivity(int id);
    static const std::vector<Ref<ActivityParam>>& GetActivityList(); // in table order
    static const ActivityParam* FirstActivity();
    static const std::vector<const TableActivityTask*>& GetActivityTasks(int activityId);
    static const std::vector<RewardInfo>& GetActivityReward(int taskId);

    static inline int ActivityMineId = 0; // the mine of the present event
};
