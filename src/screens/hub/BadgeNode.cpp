/*
 * Shows the badges of the present mine and the way to the next one. The badge level decides
 * everything: which cells are filled, which page is shown, and whether the bar counts tiers or a
 * percentage. A BadgeCell given no row, or one whose mine is unknown, keeps its content.
 */
#include "screens/hub/BadgeNode.h"
#include "core/NumberFormatter.h"
#include "core/tables/MapRows.h"
#include "rules/MapLogic.h"
#include "state/mines/CompMap.h"
#include "state/mines/MineBadges.h"
#include "state/save/LocalData.h"
#include "ui/UIConfig.h"
#include <algorithm>

REGISTER_COMPONENT(BadgeCell)
REGISTER_COMPONENT(BadgeNode)

void BadgeCell::SetBadgeInfo(const TableBadgeNormal* row, bool earned) {
    auto* mine = row ? MapLogic::GetMineConfig(row->MineId) : nullptr;
    if (!mine) return;
    NeedController("type")->SetPage(earned ? "earned" : "ahead");
    Need<UiLoader>("icon_next_mine")->SetUrl(mine->Icon);
    Need<UiLoader>("icon_next")->SetUrl(row->Icon);
    Need<UiLoader>("icon_next_bg")->SetUrl(row->IconBlack);
}

void BadgeNode::SetBadgeInfo() {
    auto& map = LocalData::GetComp<CompMap>();
    auto area = map.GetAreaInfo();
    if (!area) return;
    const int level = MineBadges::BadgeLevel(*area);
    auto* badge = MineBadges::BadgeOf(area->mineId, level); // the best one earned
    // Levels 0 and 1 share page 0, so a mine without a badge has the color of the first.
    NeedController("color")->SetPage(std::max(0, level - 1));
    NeedController("type")->SetPage(level == MineBadges::Perfect ? "last" : level > 1 ? "middle" : "first");
    if (level == MineBadges::Perfect) {
        Cell("cell_cur")->SetBadgeInfo(badge, true);
        return Need<UiText>("txt_desc")->SetKey("badges_mastered");
    }
    auto* next = MineBadges::BadgeOf(area->mineId, level + 1);
    if (!next) return;
    // Nothing is earned yet, so the current cell shows the first badge as a goal and the next cell
    // the second.
    if (!badge) {
        Cell("cell_cur")->SetBadgeInfo(next, false);
        Cell("cell_next")->SetBadgeInfo(MineBadges::BadgeOf(area->mineId, 2), false);
        return ShowWay(area->tier, 0, *next);
    }
    Cell("cell_cur")->SetBadgeInfo(badge, true);
    Cell("cell_next")->SetBadgeInfo(next, false);
    Cell("cell_before")->SetBadgeInfo(MineBadges::BadgeOf(area->mineId, level - 1), true);
    // Up to here tiers lead to the next badge. From Deepest on, the percentage of the mine's
    // levels counts instead.
    if (level < MineBadges::Deepest) return ShowWay(area->tier, badge->MinTier, *next);
    const int percent = CompMap::LevelPercent(*area);
    Need<UiProgress>("bar")->SetValue(float(percent));
    Need<UiText>("txt_desc")->SetKey("badges_all_top", {std::to_string(percent)});
}

// The bar leads from the badge won to the next one.
void BadgeNode::ShowWay(int tier, int from, const TableBadgeNormal& next) {
    // The bar starts at the last badge, the text counts from zero. With tier 60, from 25 and a
    // next MinTier of 100, the bar shows 35 of 75 and the text 60 and 100.
    Need<UiProgress>("bar")->SetValue(NumberFormatter::Percent(tier - from, next.MinTier - from));
    Need<UiText>("txt_desc")->SetKey("13_game_comp_BadgeMine", {std::to_string(tier), std::to_string(next.MinTier)});
}
