/*
 * Fills the list of figures in a station's level-up window. A table for the kind of station fixes
 * which figures appear, in what order and with which icon and colour; ShowAll writes the current
 * value and the gain into one row per entry. For a milestone, Cheer bounces those rows and
 * ShowBetween replaces their values with figures on the way from before to now. Both work on rows
 * that ShowAll has built before, and find them by position alone.
 */
#include "screens/mine/MinerUpgradeRow.h"
#include "core/Localization.h"
#include "core/NumberFormatter.h"
#include "rules/WorkerProps.h"
#include "ui/UIConfig.h"
#include <cmath>

REGISTER_COMPONENT(MinerUpgradeRow)

void MinerUpgradeRow::OnBuilt() {
    tileCtr = NeedController("tile");
    extraCtr = NeedController("extra");
    valueText = Need<UiText>("value");
    extraLabel = Need<UiLabel>("extra");
}

void MinerUpgradeRow::SetItemData(const std::string& titleKey, const std::string& icon, int tile, const std::string& value,
                                  const std::string& extra, const char* extraPage) {
    SetTitleKey(titleKey);
    SetIcon(icon);
    tileCtr->SetPage(tile);
    valueText->SetText(value);
    extraCtr->SetPage(extraPage);
    extraLabel->SetTitle(extra);
}

namespace {
enum Tile { Yellow, Purple, Red, Blue, Green };
enum class Figure { Gain, Workers, Move, Work, Capacity };

struct RowCfg {
    const char *title, *icon;
    Figure figure;
    Tile tile;
};
// The list position is the only link between a table entry and its row. The output stands first in
// all three tables because Cheer writes its multiplier into row 0.
const std::vector<RowCfg> minerRows = {
    {"04_miner_UpgradePop_miner_totalLoad", "ui://50_resicon/miner_totalLoad", Figure::Gain, Yellow},
    {"04_miner_UpgradePop_miner_miner", "ui://50_resicon/miner_miner", Figure::Workers, Green},
    {"04_miner_UpgradePop_miner_moveSpeed", "ui://50_resicon/miner_moveSpeed", Figure::Move, Blue},
    {"04_miner_UpgradePop_miner_miningSpeed", "ui://50_resicon/miner_miningSpeed", Figure::Work, Red},
    {"04_miner_UpgradePop_miner_power", "ui://50_resicon/miner_power", Figure::Capacity, Purple},
};
const std::vector<RowCfg> elevatorRows = {
    {"04_miner_UpgradePop_linker_totalLoad", "ui://50_resicon/linker_totalLoad", Figure::Gain, Yellow},
    {"04_miner_UpgradePop_linker_loading", "ui://50_resicon/linker_loading", Figure::Capacity, Purple},
    {"04_miner_UpgradePop_linker_moveSpeed", "ui://50_resicon/linker_moveSpeed", Figure::Move, Blue},
    {"04_miner_UpgradePop_linker_loadSpeed", "ui://50_resicon/linker_loadSpeed", Figure::Work, Red},
};
const std::vector<RowCfg> warehouseRows = {
    {"04_miner_UpgradePop_depot_totalTraffic", "ui://50_resicon/depot_totalTraffic", Figure::Gain, Yellow},
    {"04_miner_UpgradePop_depot_transporter", "ui://50_resicon/depot_transporter", Figure::Workers, Green},
    {"04_miner_UpgradePop_depot_loadPerTransporter", "ui://50_resicon/depot_loadPerTransporter", Figure::Capacity, Purple},
    {"04_miner_UpgradePop_depot_loading", "ui://50_resicon/depot_loading", Figure::Work, Red},
    {"04_miner_UpgradePop_depot_moveSpeed", "ui://50_resicon/depot_moveSpeed", Figure::Move, Blue},
};

// Output and work speed are shown per second, the others bare. ShowAll also uses the text to tell
// whether a gain is visible at all.
std::string Render(const GameEntityUIPropInfo& prop, Figure figure) {
    using Format = NumberFormatter;
    switch (figure) {
    case Figure::Workers: return std::to_string(prop.workerNum);
    case Figure::Move: return Format::MinifyFormat(prop.moveSpeed);
    case Figure::Capacity: return Format::MinifyFormat(prop.capacity);
    case Figure::Gain: return QGlobalString::PerSecond(Format::MinifyFormat(prop.gainPerSecond));
    case Figure::Work: return QGlobalString::PerSecond(Format::MinifyFormat(prop.workSpeed));
    }
    return {};
}

const std::vector<RowCfg>& RowsOf(AreaType area) {
    // Whatever is neither miner nor elevator gets the warehouse's rows.
    return area == AreaType::Miner ? minerRows : area == AreaType::Elevator ? elevatorRows : warehouseRows;
}
} // namespace

void MinerUpgradeRow::ShowAll(UiList& list, AreaType area, const GameEntityUIPropInfo& now, const GameEntityUIPropInfo* more,
                              bool pays) {
    auto& rows = RowsOf(area);
    // Rows are kept while their number fits, and SetItemData overwrites what they show. Miners and
    // the warehouse both have five, so rows can pass from one to the other; the elevator has four
    // and gets new ones.
    if (list.Count() != int(rows.size())) {
        list.Clear();
        for (size_t i = 0; i < rows.size(); i++) list.AddRow();
    }
    for (size_t i = 0; i < rows.size(); i++) {
        const std::string gain = more ? Render(*more, rows[i].figure) : "";
        // Compares the texts, not the numbers: a gain so small that it is written like zero counts
        // as none. Zero more workers gives "0" on both sides, so the row gets the page "zero".
        const bool grows = gain != Render({}, rows[i].figure);
        list.RowAs<MinerUpgradeRow>(int(i))->SetItemData(rows[i].title, rows[i].icon, rows[i].tile, Render(now, rows[i].figure),
                                                         more ? "+" + gain : "",
                                                         !more    ? "none"
                                                         : !grows ? "zero"
                                                         : pays   ? "some"
                                                                  : "useless");
    }
}

void MinerUpgradeRow::Cheer(UiList& list, double times) {
    for (int i = 0; i < list.Count(); i++) {
        auto* row = list.RowAs<MinerUpgradeRow>(i);
        row->SetPivot(0.5f, 0.5f);
        row->bounce = Tween::Sequence();
        row->bounce.Call([row] { row->NeedTransition("cheer")->Play(); })
            .Append(1, 1.06f, 0.1f, [row](float scale) { row->SetScale(scale); })
            .Append(
                1.06f, 1, 0.2f, [row](float scale) { row->SetScale(scale); }, Ease::BackOut)
            .Delay(0.05f * float(i))
            .Bind(row->lifetime);
    }
    // Below one and a half times the rows only bounce. This also covers the 0 that is passed when
    // there was no output before.
    if (times < 1.5 || list.Count() == 0) return;
    auto* output = list.RowAs<MinerUpgradeRow>(0);
    output->Need<UiText>("times")->SetText("x" + NumberFormatter::MinifyFormat(NumberFormatter::Round(times, 1)));
    output->NeedTransition("multiply")->Play();
}

void MinerUpgradeRow::ShowBetween(UiList& list, AreaType area, const GameEntityUIPropInfo& before,
                                  const GameEntityUIPropInfo& now, float share) {
    auto between = [share](double from, double to) { return from + (to - from) * share; };
    // The values go in by position and must follow the order of the struct's fields. Workers are
    // rounded to whole ones: from 2 to 4 at a share of 0.3 gives 2.6, shown as 3.
    const GameEntityUIPropInfo passing{int(std::lround(between(before.workerNum, now.workerNum))),
                                       between(before.moveSpeed, now.moveSpeed), between(before.workSpeed, now.workSpeed),
                                       between(before.capacity, now.capacity), between(before.gainPerSecond, now.gainPerSecond)};
    auto& rows = RowsOf(area);
    // The list must still hold the rows of this area, since its count drives the index into the
    // table: five rows with the elevator's four entries would read past the end.
    for (int i = 0; i < list.Count(); i++)
        list.RowAs<MinerUpgradeRow>(i)->valueText->ShowInstead(Render(passing, rows[size_t(i)].figure));
}
