/*
 * Writes one list from top to bottom: a cash row per planet, one row of totals, then a row per
 * mine. The member rows is the place of the next row: AddRow reuses the row there or appends one,
 * and Refresh cuts off what is left over at the end. Each second only the cash rows at the top are
 * written again, while the rows below them stay as they are.
 */
#include "core/NumberFormatter.h"
#include "core/tables/ItemRows.h"
#include "core/tables/MapRows.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "rules/TierLevelConfig.h"
#include "screens/revive/ReviveFacts.h"
#include "state/mines/CompMap.h"
#include "state/save/LocalData.h"
#include "ui/common/ItemIcons.h"
#include "ui/common/PopFrame.h"

// The player's mines in figures: what each currency earns, all mines together, and each mine by itself.
class BadgesPop : public PopWindow {
    // Starts at zero and can take several mines, so the same count serves a single mine and the
    // total of all.
    struct Sum {
        int levels = 0, workers = 0, managers = 0, tiers = 0;
        void Add(const AreaInfo& mine) {
            for (auto& part : mine.tierInfos) {
                levels += part->level;
                auto* level = TierLevelConfig::ConfigAtLevel(part->level, part->areaType, MapType::Normal, part->tier);
                // An elevator counts as one worker whatever its level, and so does a part without
                // a level config.
                workers += part->areaType == AreaType::Elevator || !level ? 1 : level->WorkerNumber;
            }
            // The indexes themselves are added, not the entries: bosses with index 2 and 3 make
            // five managers.
            for (auto& [area, boss] : mine.bossDic) managers += boss.bossIndex;
            tiers += mine.tier;
        }
    };

    void OnInit() override {
        PopWindow::OnInit();
        frame = RegisterComp<PopFrame>();
        frame->SetTitle("19_badges_BadgesPop_title");
        list = GetList("list");
    }

    void OnShown() override { list->ScrollTo(0, 0); }

    void Refresh() override {
        auto& map = LocalData::GetComp<CompMap>();
        // This has to come first, since it sets rows back to 0; the totals and mines then follow
        // below the cash rows.
        ShowPlanets();
        ShowTotals(map);
        for (auto& planet : map.mapList)
            for (auto& mine : planet->areaList) ShowMine(mine, int(map.superBossList.size()));
        // Drops rows of an earlier, longer filling. It must wait until the last AddRow, when rows
        // holds the full count.
        list->SetCount(rows);
        frame->FitToList(list); // the first mines don't fill the screen
    }

    // Writing over the top rows works as long as the same number of planets has a cash row as in
    // the last Refresh; one more would run into the totals. Afterwards rows counts the cash rows
    // alone.
    void UpdatePerSecond(float) override { ShowPlanets(); } // their mines go on earning

    void ShowPlanets() { // not the fairs
        rows = 0;
        for (auto* planet : MapLogic::Planets())
            if (auto info = LocalData::GetComp<CompMap>().GetMapInfo(planet->MapId)) ShowCash(*info);
    }

    // Names at the left, their figures at the right.
    void AddRow(const char* left, std::vector<std::string> subject, const char* right, std::vector<std::string> figures) {
        auto* row = rows < list->Count() ? list->Row(rows) : list->AddRow();
        rows++;
        auto* names = row->Need<UiText>("txt");
        names->SetKey(left, std::move(subject));
        row->Need<UiText>("txt_2")->SetKey(right, std::move(figures));
        // The row grows with its text, with the space above the names repeated below: a text 40
        // high at Y 10 makes a row of 60.
        row->SetHeight(names->Height() + 2 * names->Y());
    }

    void ShowCash(const MapInfo& planet) {
        auto* cash = MapLogic::GetMapCashCfg(planet.mapId);
        if (!cash) return;
        double stored = 0;
        for (auto& mine : planet.areaList) stored += mine->storeCash;
        AddRow("19_badges_BadgesPop_cashTex", {cash->Name.text(), cash->Icon}, "19_badges_BadgesPop_cashTex2",
               {NumberFormatter::MinifyFormat(stored),
                NumberFormatter::MinifyFormat(Calculation::I().GetIdleCashPerSecond(planet))});
    }

    static std::string Grouped(int number) { return NumberFormatter::MinifySuperCashValue(number); }

    void ShowTotals(const CompMap& map) {
        Sum all;
        for (auto& planet : map.mapList)
            for (auto& mine : planet->areaList) all.Add(*mine);
        // Super managers count once in the total but are added to each mine's own row. With two of
        // them and two mines of three managers each, the total says 8 and each mine says 5.
        all.managers += int(map.superBossList.size());
        AddRow("19_badges_BadgesPop_otherTex", {}, "19_badges_BadgesPop_otherTex2",
               {Grouped(all.levels), Grouped(all.workers), Grouped(all.managers), Grouped(all.tiers)});
    }

    // Super managers help in every mine.
    void ShowMine(const Ref<AreaInfo>& mine, int superManagers) {
        auto* row = MapLogic::GetMineConfig(mine->mineId);
        if (!row) return;
        Sum sum;
        sum.Add(*mine);
        AddRow("19_badges_BadgesPop_mineTex", {row->Name.text(), row->Icon}, "19_badges_BadgesPop_mineTex2",
               {NumberFormatter::MinifyFormat(Calculation::I().GetMineIdleCashPerSecond(mine)),
                ReviveFacts::Times(ReviveFacts::Factor(mine->mineId, mine->reviveLevel)), std::to_string(sum.workers),
                std::to_string(sum.managers + superManagers), std::to_string(sum.tiers), CashIcon(row->CashType)});
    }

    PopFrame* frame = nullptr;
    UiList* list = nullptr;
    int rows = 0; // filled so far
};
REGISTER_WINDOW(BadgesPop)
