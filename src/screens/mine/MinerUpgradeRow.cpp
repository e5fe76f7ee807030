#include "screens/mine/MinerUpgradeRow.h"
#include "core/Localization.h"
#include "core/NumberFormatter.h"
#include "rules/WorkerProps.h"
#include "ui/UIConfig.h"

REGISTER_COMPONENT(MinerUpgradeRow)

void MinerUpgradeRow::OnBuilt() {
    tileCtr = NeedController("tile");
    extraCtr = NeedController("extra");
    valueText = Need<UiText>("value");
    extraLabel = Need<UiLabel>("extra");
}

void MinerUpgradeRow::SetItemData(const std::string& titleKey, const std::string& icon, int tile, const std::string& value,
                                  const std::string& extra, bool grows) {
    SetTitleKey(titleKey);
    SetIcon(icon);
    tileCtr->SetPage(tile);
    valueText->SetText(value);
    extraCtr->SetPage(extra.empty() ? 1 : grows ? 0 : 2);
    extraLabel->SetTitle(extra);
}

namespace {
enum Tile { Yellow, Purple, Red, Blue, Green };
enum class Figure { Gain, Workers, Move, Work, Capacity };

struct RowCfg {
    const char* name; // of its text and its icon
    Figure figure;
    Tile tile;
};
const std::vector<RowCfg> minerRows = {
    {"miner_totalLoad", Figure::Gain, Yellow}, {"miner_miner", Figure::Workers, Green},   {"miner_moveSpeed", Figure::Move, Blue},
    {"miner_miningSpeed", Figure::Work, Red},  {"miner_power", Figure::Capacity, Purple},
};
const std::vector<RowCfg> elevatorRows = {
    {"linker_totalLoad", Figure::Gain, Yellow},
    {"linker_loading", Figure::Capacity, Purple},
    {"linker_moveSpeed", Figure::Move, Blue},
    {"linker_loadSpeed", Figure::Work, Red},
};
const std::vector<RowCfg> warehouseRows = {
    {"depot_totalTraffic", Figure::Gain, Yellow},
    {"depot_transporter", Figure::Workers, Green},
    {"depot_loadPerTransporter", Figure::Capacity, Purple},
    {"depot_loading", Figure::Work, Red},
    {"depot_moveSpeed", Figure::Move, Blue},
};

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
} // namespace

void MinerUpgradeRow::ShowAll(UiList& list, AreaType area, const GameEntityUIPropInfo& now, const GameEntityUIPropInfo* more) {
    auto& rows = area == AreaType::Miner ? minerRows : area == AreaType::Elevator ? elevatorRows : warehouseRows;
    if (list.Count() != int(rows.size())) {
        list.Clear();
        for (size_t i = 0; i < rows.size(); i++) list.AddRow();
    }
    for (size_t i = 0; i < rows.size(); i++) {
        const std::string name = rows[i].name, gain = more ? Render(*more, rows[i].figure) : "";
        list.RowAs<MinerUpgradeRow>(int(i))->SetItemData("04_miner_UpgradePop_" + name, "ui://50_resicon/" + name, rows[i].tile,
                                                         Render(now, rows[i].figure), more ? "+" + gain : "",
                                                         gain != Render({}, rows[i].figure));
    }
}
