#pragma once
#include "state/requests/Records.h"

struct ActivityParam;
struct TableActivityTask;
class UiList;

// What the fair's window says about its tasks.
struct FairTasks {
    struct Way {
        int gone, all;
    };
    static Way WayTo(const TableActivityTask& task); // first its tier has to be dug, then that has to rise
    static bool IsDone(const TableActivityTask& task);
    static bool IsPaid(const TableActivityTask& task);
    static const TableActivityTask* Next(int activityId); // null when nothing is left to be done

    static constexpr int EliteType = 2; // of the hardest one, which counts only in time
    static const TableActivityTask* Elite(int activityId);
    static double EliteTime(const ActivityParam& fair); // seconds left for it, or that there will be

    static void ShowRewards(UiList& list, const TableActivityTask& task); // all but the badge
};
