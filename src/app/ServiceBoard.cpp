/*
 * Builds lists of awards and of player scores and shows both in the same pop-up. showAwards and
 * showRanking turn their data into the rows of a BoardParam and open Board with it; Board only
 * fills its list from those rows. MakeServiceScreens hands out the two functions, so callers never
 * touch the window itself.
 */
#include "app/ServiceBoard.h"
#include "core/Localization.h"
#include "core/NumberFormatter.h"
#include "core/tables/MapRows.h"
#include "core/tables/RecordRows.h"
#include "screens/mainland/MainlandTasks.h"
#include "state/guidance/RecordMgr.h"
#include "ui/UIManager.h"
#include "ui/common/PopFrame.h"
#include <algorithm>

struct BoardRow {
    std::string name, value;
    bool done = false;
};
// The title is not owned. Both callers pass string literals, which outlive the window.
struct BoardParam {
    const char* title;
    std::vector<BoardRow> rows;
};

// A plain list under a title.
class Board : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        frame = RegisterComp<PopFrame>();
    }

    // Without a parameter there is nothing to list, so the window closes before it touches frame
    // or list.
    void OnShown() override {
        auto* param = Param<BoardParam>();
        if (!param) return CloseSelf();
        frame->SetTitle(param->title);
        auto* list = GetList("list");
        list->SetRows(param->rows, [](const BoardRow& what, UiComponent& row) {
            row.Need<UiText>("txt_name")->SetText(what.name);
            row.Need<UiText>("txt_value")->SetText(what.value);
            // Ranking rows leave done at false and so show the page "no".
            row.NeedController("done")->SetPage(what.done ? "yes" : "no");
        });
        frame->FitToList(list); // the ranking may know only one player
    }

    PopFrame* frame = nullptr;
};
REGISTER_POP(Board, "service", false)

// Mines and difficulties have names.
static std::string goalOf(const TableGameAchievement& award) {
    // Unlocking a difficulty or a mine reads better with its name than with its number. For other
    // types, and for a mine without a row in the table, the bare value is shown.
    auto type = GameAchieveType(award.AchieveType);
    if (type == GameAchieveType::UnlockDifficulty) return QLocalization::Local(MainlandTasks::DifficultyKey(award.Value));
    auto mine = type == GameAchieveType::UnlockMiner ? DataCache::Find<TableMine>(award.Value) : nullptr;
    return mine ? mine->Name.text() : std::to_string(award.Value);
}

static std::string awardText(const TableGameAchievement& award) {
    // Each award type has its own sentence, with the goal as its argument: type 3 uses the key
    // "service_award_3".
    return QLocalization::Local("service_award_" + std::to_string(award.AchieveType), {goalOf(award)});
}

static void showAwards(const std::vector<std::string>& reached) {
    BoardParam board{"14_set_SetUI_achievement", {}};
    for (auto& award : DataCache::GetTable<TableGameAchievement>())
        board.rows.push_back({awardText(award), "", std::count(reached.begin(), reached.end(), award.GPEventId) > 0});
    UIManager::I().ShowUI(UIConfig::Pop("Board"), board);
}

static void showRanking(const std::vector<ServiceScore>& scores) {
    BoardParam board{"14_set_SetUI_ranking", {}};
    // The place comes from the rows already there, so scores must arrive best first: with no row
    // yet the first player gets "1.".
    for (auto& score : scores)
        board.rows.push_back({std::to_string(board.rows.size() + 1) + ".  " + score.player,
                              NumberFormatter::MinifySuperCashValue(double(score.value))});
    UIManager::I().ShowUI(UIConfig::Pop("Board"), board);
}

LocalServiceScreens MakeServiceScreens() { return {showAwards, showRanking}; }
