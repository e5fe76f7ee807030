/*
 * Shows one fair's elite task with its remaining time, and switches to the best badge won once
 * that task is finished or out of time. Show gets the task, its time and its completion from
 * FairTasks, sets the click tip and the controller page, then fills the running view itself or
 * leaves the rest to ShowBest. Without an elite task the item hides and nothing else is touched.
 */
#include "screens/events/ActivityBottomItem.h"
#include "core/Localization.h"
#include "core/NumberFormatter.h"
#include "core/tables/FairRows.h"
#include "rules/ActivityLogic.h"
#include "screens/events/FairTasks.h"
#include "ui/UIManager.h"
#include "ui/common/Badge.h"

REGISTER_COMPONENT(ActivityBottomItem)

void ActivityBottomItem::Show(const ActivityParam& fair) {
    auto* elite = FairTasks::Elite(fair.id);
    if (!elite) return SetVisible(false);
    const double left = FairTasks::EliteTime(fair);
    // The declarators are evaluated left to right, so over can already use done.
    const bool done = FairTasks::IsDone(*elite), over = done || left <= 0;
    // done is tested first because over is true for a finished task as well; the other order would
    // tell a winner that he failed.
    const char* tip = done   ? "18_activity_ActivitUI_taskOnFinish"
                      : over ? "18_activity_ActivitUI_notfinishBadge"
                             : "18_activity_ActivitUI_noFinish";
    onClick.Set([tip] { UIManager::I().ShowTip(QLocalization::Local(tip)); });
    NeedController("over")->SetPage(over ? "over" : "running");
    if (over) return ShowBest(fair);

    auto* badge = Need<Badge>("badge");
    badge->Show(elite->BadgeId);
    badge->SetGrey(false);
    Need<UiText>("txt_title")->SetKey("18_activity_ActivitUI_eliteBadge");
    Need<UiText>("txt_task")->SetKey(elite->Name.key);
    Need<UiLabel>("time")->SetTitle(NumberFormatter::ConvertTimeToString(left));
    FairTasks::ShowRewards(*Need<UiList>("rewards"), *elite);
}

// The elite task counts only for those who made it.
void ActivityBottomItem::ShowBest(const ActivityParam& fair) {
    auto& tasks = ActivityLogic::GetActivityTasks(fair.id);
    const TableActivityTask *best = nullptr, *first = nullptr;
    int done = 0, all = 0;
    // The last finished task in list order becomes best, so the result depends on the order of
    // GetActivityTasks. An unfinished elite task stays out of the total: with five ordinary tasks,
    // two of them done, the text is 2/5, and with the elite one won too it can reach 6/6.
    for (auto* task : tasks) {
        if (task->BadgeLevel == 1) first = task;
        const bool isDone = FairTasks::IsDone(*task);
        if (isDone) best = task, done++;
        if (isDone || task->TaskType != FairTasks::EliteType) all++;
    }
    auto* badge = Need<Badge>("badge");
    // With nothing finished, the level 1 badge stands in, greyed by the next line.
    if (auto* task = best ? best : first) badge->Show(task->BadgeId);
    badge->SetGrey(!best);
    Need<UiText>("txt_title")->SetKey("18_activity_ActivitUI_RewardTier");
    auto* row = best ? DataCache::Find<TableBadge>(best->BadgeId) : nullptr;
    Need<UiText>("txt_task")->SetKey(row ? row->Title.key : "19_badges_BadgesUI_badgeNotUnlocked");
    Need<UiText>("txt_count")->SetText(std::to_string(done) + "/" + std::to_string(all));
}
