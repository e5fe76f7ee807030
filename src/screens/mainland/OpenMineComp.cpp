/*
 * Fills a task row with its description, its gem rewards and, for a mine's last task, the star,
 * then fits the row's height to what it shows. The same row serves as a notice: ShowNotice does
 * the usual update and then changes the page. OnBuilt records the height and tick position that
 * all later sizes start from.
 */
#include "screens/mainland/OpenMineComp.h"
#include "core/NumberFormatter.h"
#include "core/tables/MainlandRows.h"
#include "core/tables/MapRows.h"
#include "rules/MapLogic.h"
#include "screens/mainland/MainlandTasks.h"
#include "state/mines/Mainland.h"

REGISTER_COMPONENT(OpenMineComp)

void OpenMineComp::OnBuilt() {
    complete = NeedController("complete");
    total = Need<UiComponent>("total");
    taskHeight = Height();
    tickY = Need("tick")->Y();
}

void OpenMineComp::UpdateComp(const TableBlockReward& task) {
    complete->SetPage(MainlandTasks::IsDone(task) ? Done : Open);
    const bool last = task.TaskId == MainlandTasks::Of(task.MineId).back().TaskId;
    MainlandTasks::Describe(*Need<UiText>("txt_mine_layer"), task, last);
    auto* list = Need<UiList>("list");
    list->Clear();
    auto* mine = MapLogic::GetMineConfig(task.MineId);
    auto gems = Mainland().PayOf(task);
    // Only colours up to the mine's difficulty are looked at: difficulty 2 reads gems[0] and
    // gems[1].
    for (int i = 0; i < mine->DifficultyType; i++) {
        if (gems[i] <= 0) continue; // a mine dug again has little left
        auto* gem = static_cast<UiLabel*>(list->AddRow());
        gem->SetIcon(MainlandTasks::GemIcons[i]);
        gem->SetTitleKey("11_mainland_OpenMinePop_gems", {NumberFormatter::MinifyFormat(gems[i])});
    }
    ShowStar(last ? mine : nullptr);
}

// The last task also wins a star, once, and with it the next mine.
void OpenMineComp::ShowStar(const TableMine* mine) {
    bool toWin = mine && MainlandTasks::StarToWin(*mine);
    total->SetVisible(toWin);
    auto* gems = Need<UiList>("list");
    const float lower = gems->Count() ? 0 : gems->Height();
    // Reckoned from the recorded height, not the present one, so repeated updates don't add up.
    // With a taskHeight of 100, an empty list 40 high and a star part of 30, the row becomes 100 -
    // 40 + 30 = 90 and the tick moves up by 20.
    SetHeight(taskHeight - lower + (toWin ? total->Height() : 0));
    Need("tick")->SetY(tickY - lower / 2);
    total->Need<UiText>("n19")->SetKey("11_mainland_OpenMinePop_star");
    if (mine) MainlandTasks::NameNext(*total->Need<UiText>("txt_locknum"), *mine);
}

void OpenMineComp::ShowNotice(const TableBlockReward& task) {
    UpdateComp(task);
    // Must follow UpdateComp, which sets this controller to Done or Open.
    complete->SetPage(Notice);
}
