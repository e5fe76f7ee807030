#pragma once
#include "state/requests/Records.h"
#include "state/save/IUserComp.h"
#include <optional>

struct ActivityParam;
struct NetMessageBase;
struct TableActivityTask;

enum class ActivityState {
    None = 0,
    Prepare = 1, // announced, the day before
    CanOpen = 2, // may be entered for the first time
    Running = 3,
    RewardAble = 4, // last day: the mine is closed but for bought time, rewards can be taken
    Rewarded = 6,   // done with; saves hold these numbers, and 5 is none any more
};
enum class ActivityCheatType { None = 0, Once = 1, Triple = 2, OverTime = 3 }; // pops about a clock set back
enum class EventPopState { BuyActivityTime = 0, MineEnd = 1, ActivityEnd = 2 };

// The current event.
struct ActivityInfo {
    int id = 0;
    int preId = 0;
    DateTime startTime;      // when its mine was first entered
    int cheatTime = 0;       // clock set back: how often ...
    double cheatMinutes = 0; // ... and by how much in all
    ActivityState state{};
    DateTime buyTime;
    int extraTime = 0; // seconds bought at buyTime
    std::vector<int> recivedTasks;
    bool alertBuy = false;
    bool alert_3 = false, alert_6 = false, alert_12 = false;
    FIELDS(ActivityInfo, id, preId, startTime, cheatTime, cheatMinutes, state, buyTime, extraTime, recivedTasks, alertBuy,
           alert_3, alert_6, alert_12)
};

// Event mines: leads the one current event through its phases and keeps the badges won.
struct CompActivity : IUserComp {
    Ref<ActivityInfo> curActivity;
    DateTime activityCheckTime;                       // when the clock was last looked at
    OrderedMap<int, std::vector<int>> activityBadges; // by event
    std::vector<int> historyActivity;
    bool isShowPreheat = false;
    FIELDS(CompActivity, curActivity, activityCheckTime, activityBadges, historyActivity, isShowPreheat)

    void Parse(LocalUser& self, const std::string& data) override;
    void SetDefaultData(LocalUser& self) override;

    // The event's phases (CompActivity.cpp)
    void RefreshActivity();
    ActivityState GetActivityState();
    bool CheckHasEnterActivity() const { return curActivity && !curActivity->startTime.isMin(); }
    bool StartActivity(int activityId, NetMessageBase& rep);
    bool BuyActivityTime(NetMessageBase& rep);
    DateTime OpensAt(const ActivityParam& event) const; // for this player; maximum: never, or he has done with it
    DateTime OpenUntil() const;                         // its mine, for who pays nothing more; in the past once it is closed

    // What can still be won (CompActivityTasks.cpp): until when by who is in the mine ...
    DateTime TaskEnds(const TableActivityTask& task) const;
    bool CanWin(const TableActivityTask& task) const;
    bool HasOpenTask(bool canDig = true) const; // else in the tiers that he has
    bool HasTaskBelow(DateTime then) const;     // below them, for who is there at that time
    bool HasMissedTask() const;                 // there was more to win, but its time is over
    const char* WhyNothingToWin() const;        // null while a task is open
    // ... and for sure by who buys one more hour: above the first rocks by everybody, deeper down while no rocks keep him from it
    // for longer and what he has there pays for it.
    std::vector<const TableActivityTask*> TasksWithinAnHour() const;
    bool IsWithinAnHour(const TableActivityTask& task) const;
    const char* WhyNoMoreTime() const; // null while the hour is on sale
    DateTime SaleEnds() const;         // until when; in the past if it isn't

    // What is won (CompActivityRewards.cpp)
    void ReciveTask(int actId, int taskId);
    bool CheckTaskRecived(int taskId) const;
    bool HasRewards() const;                    // to be collected now
    std::vector<RewardInfo> TakeItems();        // for a window that shows what PopRewards would tell; each kind once
    std::vector<RewardInfo> ItemsToWin() const; // within one more hour; each kind once
    void PopRewards();
    void ClearFinishedActivity(int activityId);
    void AddBadgeId(int id, int num);
    bool ManagersAreBack() const { return managersBack; } // super managers, from the last fair
    const std::vector<int>* GetActivityBadges(int actId) const { return activityBadges.find(actId); }

    // A clock set back, and the pops about the event (CompActivityClock.cpp)
    void OnUserTimeChange(double time);
    void CheckActivityPop(); // once a second in the hub and the mine window

private:
    const ActivityParam* PresentEvent() const;
    void ReplaceActivity(const ActivityParam* next);
    ActivityState PhaseOf(const ActivityParam& event) const;
    void WaitForNextPhase();
    void ChangeMineToActivity();
    void LeaveMine(int mineId);
    void ExitActivity();
    void ClearClosedActivityMine(int activityId);
    void FinishActivity();
    bool CheckActivityCheat(); // true: the event must end

    std::vector<RewardInfo> cacheRewards; // already in the bag, still to be shown
    std::optional<EventPopState> duePop;  // waits for its turn
    ActivityCheatType cheatType{};        // the same for the clock
    bool managersBack = false;
};
