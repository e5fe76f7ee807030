/*
 * Turns item and currency rows into what the player sees: picture paths, names with counts,
 * durations and worth, and fills the icon components from them. The free functions look up further
 * table rows as needed and hold no state. The components go from a row through a virtual Picture,
 * so a subclass changes only which picture is taken. Instant cash is the special case: its picture
 * and worth follow the mine that is running at the moment of the call.
 */
#include "ui/common/ItemIcons.h"
#include "core/Localization.h"
#include "core/NumberFormatter.h"
#include "core/constants/Goods.h"
#include "core/tables/ItemRows.h"
#include "core/tables/ResearchRows.h"
#include "rules/BoostLogic.h"
#include "rules/Calculation.h"
#include "rules/ChestRolls.h"
#include "rules/MapLogic.h"
#include "ui/UIConfig.h"
#include <algorithm>
#include <cmath>

REGISTER_COMPONENT(BoostItemSmall)
REGISTER_COMPONENT(BoostItemBig)
REGISTER_COMPONENT(CommonItemIcon)
REGISTER_COMPONENT(CommonItemIcon2)

std::string CashIcon(CashType type, bool big) {
    auto* row = DataCache::Find<TableCashType>(int(type));
    return !row ? "" : big ? row->IconBig : row->Icon;
}

std::string ItemPicture(const TableItem& row, bool big) {
    if (row.ItemType != int(ItemType::InstantCash)) return big ? row.IconBig : row.Icon;
    CashType mine = MapLogic::CurrentCashType();
    // The big picture is the currency's big icon with the item's colour appended: Color 3 gives
    // the icon's name plus "_3". The small one has no colours.
    return big ? CashIcon(mine, true) + "_" + std::to_string(row.Color) : CashIcon(mine);
}

const TableShopResearchPoint* Flasks(const TableItem& row) {
    return row.ItemType == int(ItemType::ResearchPoint) ? DataCache::Find<TableShopResearchPoint>(row.Extra) : nullptr;
}

std::string NameAndCount(const TableItem& row, int num) {
    auto* sold = Flasks(row);
    // Research points are sold in packs, so two packs of Point 10 count as 20.
    const int pieces = sold ? num * sold->Point : num;
    // A single piece, or none, goes by the item's own name without a count.
    if (pieces <= 1) return row.Name.text();
    const std::string count = NumberFormatter::MinifySuperCashValue(pieces);
    // A boost's name holds its strength.
    if (BoostLogic::IsBoost(row)) return QLocalization::Local("game_boost_count", {row.Name.text(), count});
    // A pack is named after the currency it contains; without a row for that, the item's name
    // serves.
    auto* currency = sold ? DataCache::Find<TableCashType>(sold->ResearchType) : nullptr;
    return (currency ? currency->Name.text() : row.Name.text()) + " x" + count;
}

std::string OddsText(const std::string& of, const ChestOdds& odds) {
    if (std::ranges::max(odds.percent) <= 0) return "";
    std::vector<std::string> words{of};
    // The percentages start at index 1, after the text that takes the first placeholder. Each is
    // rounded to one decimal: 12.34 becomes 123.4, then 123, then 12.3.
    for (size_t quality = 1; quality <= Qualities; quality++)
        words.push_back(NumberFormatter::MinifyFormat(std::round(odds.percent[quality] * 10) / 10));
    return QLocalization::Local("game_shop_odds", words);
}

std::string UsedTogether(const TableItem& row, int num) {
    const std::string time = NumberFormatter::ConvertTimeToString(double(row.Duration) * num);
    switch (ItemType(row.ItemType)) {
    case ItemType::InstantCash: return QLocalization::Local("12_strengthen_UseBuffPop_instanCashDesc", {time});
    case ItemType::OfflineBoost: return QLocalization::Local("game_boost_useIdle", {time, std::to_string(row.Extra)});
    default: return QLocalization::Local("12_strengthen_UseBuffPop_desc", {time, std::to_string(row.Extra)});
    }
}

std::string WorthHere(const TableItem& payday, int num) {
    // A count of zero or less still shows the worth of one.
    const double worth = Calculation::I().CalcInstantCash(payday.Duration, 0) * std::max(num, 1);
    return "[img]" + CashIcon(MapLogic::CurrentCashType()) + "[/img] " + NumberFormatter::MinifyFormat(worth);
}

std::string Lasting(const TableItem& row) {
    if (!BoostLogic::IsBoost(row) && row.ItemType != int(ItemType::InstantCash)) return "";
    // A negative duration stands for a boost without end.
    return row.Duration < 0 ? QLocalization::Local("12_strengthen_StrengthenUI_forever")
                            : NumberFormatter::ConvertTimeToString(row.Duration);
}

std::string Amount(const TableItem& row, int num) {
    const std::string time = Lasting(row), count = "x" + NumberFormatter::MinifySuperCashValue(num);
    // An item without a time always shows its count, even "x1"; one with a time shows a count only
    // from two on.
    if (time.empty()) return count;
    return num > 1 ? time + " " + count : time;
}

void BoostItemSmall::ItemId(int id) {
    // Setting the same id again costs nothing. OnHide puts the id back to 0, so that the same item
    // is drawn anew afterwards.
    if (id == itemId) return;
    itemId = id;
    SetItemCfg(DataCache::Find<TableItem>(id));
}

void BoostItemSmall::SetItemCfg(const TableItem* row) {
    if (!row) return;
    itemId = row->Id;
    multiple = row->Extra;
    SetIcon(Picture(*row));
    SetTitle(std::to_string(multiple) + "x");
}

void BoostItemSmall::OnHide() {
    itemId = 0;
    SetTitle("");
    SetIcon("");
}

std::string BoostItemSmall::Picture(const TableItem& row) const { return row.Icon; }
std::string BoostItemBig::Picture(const TableItem& row) const { return row.IconBig; }

void CommonItemIcon::OnBuilt() {
    typeCtrl = NeedController("type");
    boostItem = Find<BoostItemSmall>("boost_item");
}

void CommonItemIcon::OnShow(const TableItem* row) {
    if (!row) return;
    bool boost = BoostLogic::IsBoost(*row);
    typeCtrl->SetPage(boost ? "boost" : "picture");
    // For a boost the nested component draws both picture and multiplier, so this icon's own
    // picture is left alone.
    if (!boost) SetIcon(Picture(*row));
    else if (boostItem) boostItem->SetItemCfg(row);
}

void CommonItemIcon::OnHide() {
    SetIcon("");
    if (boostItem) boostItem->SetIcon("");
    typeCtrl->SetPage("picture");
}

std::string CommonItemIcon::Picture(const TableItem& row) const { return ItemPicture(row); }
std::string CommonItemIcon2::Picture(const TableItem& row) const { return ItemPicture(row, true); }
