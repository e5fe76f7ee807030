/*
 * Answers the windows' questions about a mine from the table's tasks and the player's running
 * area. Of joins the table's tasks with the one that Laggard makes up, and PayOfAll sums over that
 * list. Finish uses the same checks to choose between ending the mine and a tip.
 */
#include "screens/mainland/MainlandTasks.h"
#include "core/Localization.h"
#include "core/tables/MapRows.h"
#include "rules/MapLogic.h"
#include "state/mines/CompMap.h"
#include "state/mines/Mainland.h"
#include "state/requests/MineRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include <algorithm>

static CompMap& map() { return LocalData::GetComp<CompMap>(); }

std::vector<TableBlockReward> MainlandTasks::Of(int mineId) {
    std::vector<TableBlockReward> tasks;
    for (auto* task : Mainland::TasksOf(mineId)) tasks.push_back(*task);
    if (auto behind = Laggard(mineId)) tasks.push_back(*behind);
    return tasks;
}

bool MainlandTasks::IsRunning(int mineId) { return map().curBlockArea && map().curBlockArea->mineId == mineId; }

// Every mine numbers its tasks alike; the player's state knows those of the running one.
bool MainlandTasks::IsDone(const TableBlockReward& task) {
    // The task's number alone would match a task of another mine, hence the check of the mine
    // first.
    return IsRunning(task.MineId) && Mainland().CheckMainlandTaskFinish(task.TaskId);
}

bool MainlandTasks::AllDone(int mineId) { return IsRunning(mineId) && Mainland().StarWaits(); }

// A mine of difficulty 2 with one star still has one to win; with two it has none.
bool MainlandTasks::StarToWin(const TableMine& mine) { return Mainland().GetBlockLayerStar(mine.MineId) < mine.DifficultyType; }

void MainlandTasks::Describe(UiText& text, const TableBlockReward& task, bool last) {
    text.SetKey(last                    ? "11_mainland_OpenMinePop_mineLayerMax"
                : task.MinTierLevel > 1 ? "11_mainland_OpenMinePop_mineLayerLevel"
                                        : "11_mainland_OpenMinePop_mineLayer",
                {std::to_string(task.MinTier), std::to_string(task.MinTierLevel)});
}

MainlandTasks::Gems MainlandTasks::PayOfAll(int mineId) {
    Gems sum{};
    for (auto& task : Of(mineId)) {
        Gems pay = Mainland().PayOf(task);
        for (int i = 0; i < 3; i++) sum[i] += pay[i];
    }
    return sum;
}

// The last digit of the id is the number: an id ending in 3 gives 3.
int MainlandTasks::Number(const TableMine& mine) { return mine.MineId % 10; }

void MainlandTasks::NameNext(UiText& text, const TableMine& mine) {
    if (auto* next = MapLogic::GetMineConfig(mine.NextId))
        text.SetKey("11_mainland_OpenMinePop_title2", {next->Name.text(), std::to_string(Number(*next))});
    else text.SetText("");
}

const char* MainlandTasks::DifficultyKey(int difficulty) {
    return difficulty == 3   ? "11_mainland_GemsPop_difficulty"
           : difficulty == 2 ? "11_mainland_GemsPop_secondary"
                             : "11_mainland_GemsPop_simple";
}

std::optional<TableBlockReward> MainlandTasks::Laggard(int mineId) {
    const auto tasks = Mainland::TasksOf(mineId);
    // The tier reached is known only for the running mine, so any other has no laggard.
    if (tasks.empty() || !IsRunning(mineId)) return {};
    auto& last = *tasks.back(); // no other asks for a deeper tier or a higher level
    auto& area = map().curBlockArea;
    auto deepest = CompMap::GetAreaTierInfo(area, AreaType::Miner, area->tier);
    // If the last task asks for tier 5 at level 10 and the deepest is tier 7 at level 4, the
    // result asks for tier 7 at level 10. With tier 5 as the deepest there is none, as the task
    // itself covers it.
    if (!deepest || deepest->tier <= last.MinTier || deepest->level >= last.MinTierLevel) return {};
    // This task is in no table; its number follows the last one's, so it repeats none of theirs if
    // they ascend.
    return TableBlockReward{
        .MineId = mineId, .TaskId = last.TaskId + 1, .MinTier = deepest->tier, .MinTierLevel = last.MinTierLevel};
}

void MainlandTasks::Finish(int mineId) {
    if (AllDone(mineId)) return NetUtils::EndMap(mineId);
    auto behind = Laggard(mineId);
    // The deepest tier is named only when the table's tasks are all done; before that the general
    // tip comes first, even if a laggard exists.
    if (!behind || !std::ranges::all_of(Mainland::TasksOf(mineId), [](auto* task) { return IsDone(*task); }))
        return UIManager::I().ShowTip(QLocalization::Local("11_mainland_OpenMinePop_notFinish"));
    UIManager::I().ShowTip(QLocalization::Local("11_mainland_OpenMinePop_deepest",
                                                {std::to_string(behind->MinTier), std::to_string(behind->MinTierLevel)}));
}
