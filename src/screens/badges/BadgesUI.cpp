/*
 * Shows a page of mines and a page of fairs, chosen by the type controller, and a list of idle
 * income per planet. Refresh gathers the rows for each list from the save and the tables, and the
 * cards fill themselves from what they are given. The title and the tip for an empty page depend
 * on both the page and the fair list, so ShowPage runs when the page changes and again after the
 * lists are filled.
 */
#include "core/NumberFormatter.h"
#include "core/constants/UIId.h"
#include "core/tables/ItemRows.h"
#include "core/tables/MapRows.h"
#include "rules/ActivityLogic.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "screens/badges/BadgeCards.h"
#include "state/events/CompActivity.h"
#include "state/mines/CompMap.h"
#include "state/mines/MineBadges.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/WindowParams.h"
#include "ui/common/PopFrame.h"
#include <algorithm>

// The player's badges: those of his mines, and those he brought home from fairs.
class BadgesUI : public UIWindow {
    void OnInit() override {
        UIWindow::OnInit();
        background = RegisterComp<BaseBgNode>();
        typeCtr = NeedController("type");
        typeCtr->onChange = [this] { ShowPage(); };
    }

    void OnShown() override {
        UIManager::I().PlayShade();
        MineBadges().RefreshBadges();
        // Opened with a parameter, the window goes to the mines; without one the controller keeps
        // its page.
        if (HasParam()) typeCtr->SetPage("mines");
        for (const char* list : {"list_normal", "list_event"}) GetList(list)->ScrollTo(0, 0);
    }

    void Refresh() override {
        ShowMines();
        ShowFairs();
        ShowIncome();
        // Last, because it reads the row count that ShowFairs has just set.
        ShowPage();
    }

    void GoBack() override {
        auto* param = Param<BadgesParam>();
        // The answer is taken before the base class goes back, so the parameter isn't needed once
        // the window is on its way out.
        const bool toMineInfo = param && param->fromMineInfo;
        UIWindow::GoBack();
        if (toMineInfo) UIManager::I().ShowUI(UIId::MineInfoPop);
    }

    void ShowPage() {
        const bool fairs = typeCtr->Shows("fairs");
        background->SetTitleKey(fairs ? "19_badges_BadgesUI_badgesCompTitle" : "19_badges_BadgesUI_titleBadgeNormal");
        NeedController("tip")->SetPage(fairs && GetList("list_event")->Count() == 0 ? "shown" : "none");
    }

    void ShowMines() {
        std::vector<Ref<AreaInfo>> mines;
        // Going through the table gives the mines in table order. Those without area info are left
        // out, and so are mines on maps that aren't Normal.
        for (auto& row : DataCache::GetTable<TableMine>())
            if (auto area = LocalData::GetComp<CompMap>().GetAreaInfo(row.MineId);
                area && MapLogic::GetMapType(row.MineId) == MapType::Normal)
                mines.push_back(area);
        GetList("list_normal")->SetRows(mines, [](const Ref<AreaInfo>& mine, UiComponent& row) {
            // The cast holds only while the rows of list_normal are BadgeInfoNormal components;
            // list_event needs BadgeInfo in the same way.
            static_cast<BadgeInfoNormal&>(row).SetInfo(*mine);
        });
    }

    // The last fair comes first.
    void ShowFairs() {
        auto& events = LocalData::GetComp<CompActivity>();
        struct Fair {
            DateTime start;
            const TableActivity* row;
            int badge;
        };
        std::vector<Fair> fairs;
        for (auto& fair : ActivityLogic::GetActivityList())
            if (auto* badges = events.GetActivityBadges(fair->id); badges && !badges->empty())
                fairs.push_back({fair->startTime, fair->cfg, badges->back()});
        // Fairs with the same start keep the order of the activity list, so they don't change
        // places between refreshes.
        std::ranges::stable_sort(fairs, [](auto& a, auto& b) { return a.start > b.start; });
        GetList("list_event")->SetRows(fairs, [](const Fair& fair, UiComponent& row) {
            static_cast<BadgeInfo&>(row).SetInfo(*fair.row, fair.badge);
        });
    }

    // What the mines earn while nobody looks, planet by planet.
    void ShowIncome() {
        std::vector<Ref<MapInfo>> planets;
        for (auto* row : MapLogic::Planets())
            if (auto planet = LocalData::GetComp<CompMap>().GetMapInfo(row->MapId)) planets.push_back(planet);
        auto* list = GetList("income/list");
        // The rows must exist before the loop fetches them by index; planets without map info were
        // left out above, so index and row agree.
        list->SetCount(int(planets.size()));
        for (size_t i = 0; i < planets.size(); i++) {
            auto* cash = MapLogic::GetMapCashCfg(planets[i]->mapId);
            auto* row = list->RowAs<UiLabel>(int(i));
            row->SetIcon(cash ? cash->Icon : "");
            row->SetTitleKey("19_badges_BadgesUI_idleCash",
                             {NumberFormatter::MinifyFormat(Calculation::I().GetIdleCashPerSecond(*planets[i]))});
        }
    }

    BaseBgNode* background = nullptr;
    UiController* typeCtr = nullptr;
};
REGISTER_WINDOW(BadgesUI)
