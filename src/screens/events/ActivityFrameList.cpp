/*
 * Lists a fair's ordinary tasks and gives each row a state that decides its look and what a click
 * does. Show builds the rows when the fair's id changes, then works out the states afresh on every
 * call from FairTasks and the fair's own state. A click on a row that is due goes to the owner
 * through onCollect; other clicks show a tip.
 */
#include "screens/events/ActivityFrameList.h"
#include "core/Localization.h"
#include "core/NumberFormatter.h"
#include "core/tables/FairRows.h"
#include "rules/ActivityLogic.h"
#include "screens/events/FairTasks.h"
#include "state/events/CompActivity.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/Badge.h"

REGISTER_ITEM("activity", "FairTask", FairTask)
REGISTER_COMPONENT(ActivityFrameList)

void FairTask::SetTask(const TableActivityTask& row) {
    task = &row;
    Need<Badge>("badge")->Show(row.BadgeId);
    Need<UiText>("txt_name")->SetKey(row.Name.key);
}

// SetTask must have run before, since the rewards are read through the stored task. The bar is
// filled for Now alone; in other states its old values stay.
void FairTask::SetState(State state) {
    NeedController("state")->SetPage(state);
    FairTasks::ShowRewards(*Need<UiList>("rewards"), *task); // their times speak the player's language
    if (state != Now) return;
    auto way = FairTasks::WayTo(*task);
    auto* bar = Need<UiProgress>("bar");
    bar->SetValue(NumberFormatter::Percent(way.gone, way.all));
    bar->SetTitle(std::to_string(way.gone) + " / " + std::to_string(way.all));
}

void FairTask::ShowNotice(const TableActivityTask& row) {
    SetTask(row);
    SetState(Notice);
}

void ActivityFrameList::Show(const ActivityInfo& fair) {
    auto* list = Need<UiList>("list");
    // Rows are kept while the id is the same, so repeated calls renew states without rebuilding
    // the list.
    if (shown != fair.id) {
        shown = fair.id;
        list->Clear();
        for (auto* task : ActivityLogic::GetActivityTasks(fair.id))
            if (task->TaskType != FairTasks::EliteType) static_cast<FairTask*>(list->AddRow())->SetTask(*task);
    }
    // Counts rows, not tasks: the elite task is skipped here just as it was when the rows were
    // added, which keeps both loops in step.
    int i = 0;
    const bool boughtHour =
        fair.state == ActivityState::RewardAble && LocalData::GetComp<CompActivity>().OpenUntil() > DateTime::now();
    // A single mark, used up by the first task that is neither paid nor done. Two finished tasks
    // followed by two open ones give Done, Done, Now, Open; when the fair isn't running and no
    // bought hour is left, both stay Open.
    bool next = fair.state == ActivityState::Running || boughtHour;
    for (auto* task : ActivityLogic::GetActivityTasks(fair.id)) {
        if (task->TaskType == FairTasks::EliteType) continue;
        auto state = FairTask::Open;
        // Paid comes before done, or a collected task could be offered again as Due.
        if (FairTasks::IsPaid(*task)) state = FairTask::Paid;
        else if (FairTasks::IsDone(*task)) state = fair.state == ActivityState::RewardAble ? FairTask::Due : FairTask::Done;
        else if (std::exchange(next, false)) state = FairTask::Now;
        auto* row = list->RowAs<FairTask>(i++);
        row->SetState(state);
        row->onClick.Set([this, state] { OnClickTask(state); });
    }
}

void ActivityFrameList::OnClickTask(FairTask::State state) {
    // The owner has to set onCollect before this; calling an empty std::function throws.
    if (state == FairTask::Due) return onCollect();
    const bool done = state == FairTask::Done || state == FairTask::Paid;
    UIManager::I().ShowTip(QLocalization::Local(done ? "18_activity_ActivitUI_taskOnFinish" : "18_activity_ActivitUI_noFinish"));
}
