#include "app/ServiceBoard.h"
#include "core/Localization.h"
#include "core/NumberFormatter.h"
#include "core/tables/Tables.h"
#include "ui/UIManager.h"
#include "ui/common/PopFrame.h"
#include <algorithm>

static UiList* openBoard(const char* title) {
    auto board = UiPackage::Create("service", "Board");
    if (!board) return nullptr;
    board->SetSortOrder(UIManager::I().NextPopOrder());
    board->SetRenderLayer(Layer::UIPop);
    UiRoot::I().AddChild(board);
    board->MakeFullScreen();
    auto frame = board->Need<UiLabel>("PopFrame");
    frame->Need<UiText>("title")->SetKey(title);
    frame->Need<UiButton>("btn_close")->onClick.Set([board] { board->Dispose(); });
    board->Need("shade")->onClick.Set([board] { board->Dispose(); });
    return board->Need<UiList>("list");
}

static std::string awardText(const TableGameAchievement& award) {
    constexpr int Mine = 3; // its value is a mine
    auto mine = award.AchieveType == Mine ? DataCache::Find<TableMine>(award.Value) : nullptr;
    return QLocalization::Local("service_award_" + std::to_string(award.AchieveType),
                                {mine ? mine->Name.text() : std::to_string(award.Value)});
}

static void showAwards(const std::vector<std::string>& reached) {
    auto list = openBoard("14_set_SetUI_achievement");
    auto& awards = DataCache::GetTable<TableGameAchievement>();
    if (list) list->SetRows(int(awards.size()), [reached, &awards](int i, UiComponent& row) {
        auto& award = awards[size_t(i)];
        row.Need<UiText>("txt_name")->SetText(awardText(award));
        row.NeedController("done")->SetPage(std::count(reached.begin(), reached.end(), award.GPEventId) ? 1 : 0);
    });
}

static void showRanking(const std::vector<ServiceScore>& scores) {
    auto list = openBoard("14_set_SetUI_ranking");
    if (list) list->SetRows(int(scores.size()), [scores](int i, UiComponent& row) {
        row.Need<UiText>("txt_name")->SetText(std::to_string(i + 1) + ".  " + scores[size_t(i)].player);
        row.Need<UiText>("txt_value")->SetText(std::to_string(scores[size_t(i)].value));
    });
}

LocalServiceScreens MakeServiceScreens() { return {showAwards, showRanking}; }
