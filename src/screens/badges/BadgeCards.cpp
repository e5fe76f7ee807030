/*
 * Fills two kinds of card, one for a mine with its medals and one for a fair with a single badge.
 * For a mine, SetInfo works out the level once and hands it to ShowWay, so that pictures and texts
 * agree. Only the animated medal is remembered between calls; the rest is set anew each time.
 */
#include "screens/badges/BadgeCards.h"
#include "core/tables/FairRows.h"
#include "core/tables/MapRows.h"
#include "engine/anim/Skeleton.h"
#include "rules/MapLogic.h"
#include "state/mines/MineBadges.h"
#include "ui/UIConfig.h"
#include "ui/common/Badge.h"
#include <utility>

REGISTER_COMPONENT(BadgeInfoNormal)
REGISTER_COMPONENT(BadgeInfo)

void BadgeInfoNormal::SetInfo(const AreaInfo& area) {
    auto* mine = MapLogic::GetMineConfig(area.mineId);
    if (!mine) return;
    const int level = MineBadges::BadgeLevel(area);
    NeedController("lock")->SetPage(level == MineBadges::Perfect ? "perfect" : level ? "held" : "none");
    Need<UiLoader>("icon_mine")->SetUrl(mine->Icon);
    auto* first = MineBadges::BadgeOf(area.mineId, MineBadges::First);
    Need<UiLoader>("icon_first")->SetUrl(first ? first->IconBlack : "");
    // A new skeleton is made only when the level differs from the one kept in swaying, so filling
    // the card again doesn't restart the animation. Level 0 stops before the exchange and leaves
    // swaying as it was.
    if (level && std::exchange(swaying, level) != level) {
        auto place = Need<UiGraph>("spine_node");
        auto* medal = static_cast<SkeletonNode*>(place->SetNode(std::make_unique<SkeletonNode>("badgeNormal")));
        medal->skeleton.Play("animation" + std::to_string(level), true);
    }
    // At level 3 the medals 1 to 3 get Icon and 4 to 7 get IconBlack.
    for (int i = MineBadges::First; i <= MineBadges::Perfect; i++)
        if (auto* row = MineBadges::BadgeOf(area.mineId, i))
            Need<UiLoader>("medals/" + std::to_string(i))->SetUrl(i <= level ? row->Icon : row->IconBlack);
    ShowWay(area, level);
}

// What is reached, and what the next badge asks for.
void BadgeInfoNormal::ShowWay(const AreaInfo& area, int level) {
    // The config is used without a check here, so call this only after SetInfo has found the mine.
    const std::string mine = MapLogic::GetMineConfig(area.mineId)->Name.text();
    auto* name = Need<UiText>("txt_name");
    auto* badge = MineBadges::BadgeOf(area.mineId, level);
    if (level == MineBadges::Perfect) name->SetKey("19_badges_BadgesUI_prefectBadge", {mine});
    else if (badge) name->SetKey("19_badges_BadgesUI_normaoName", {mine, std::to_string(badge->MinTier)});
    else name->SetText(mine);

    auto* way = Need<UiText>("txt_info");
    auto* next = MineBadges::BadgeOf(area.mineId, level + 1);
    // The order matters: at level 6 a row for badge 7 may be found as next, but Perfect isn't
    // reached by depth, so Deepest is tested before next. At level 3 the text asks for the MinTier
    // of badge 4.
    if (level == MineBadges::Perfect) way->SetText("");
    else if (level == MineBadges::Deepest) way->SetKey("19_badges_BadgesUI_maxLevel");
    else if (next) way->SetKey("19_badges_BadgesUI_openFloor", {std::to_string(next->MinTier)});
    auto* heading = Need<UiText>("txt_next");
    if (level == MineBadges::Perfect) heading->SetKey("19_badges_BadgesUI_unlockAll", {mine});
    else heading->SetKey(level ? "19_badges_BadgesUI_nextLock" : "19_badges_BadgesUI_unlockingConditions");
}

void BadgeInfo::SetInfo(const TableActivity& fair, int badgeId) {
    auto* badge = DataCache::Find<TableBadge>(badgeId);
    if (!badge) return;
    Need<UiLoader>("picture")->SetUrl(fair.ActPic1);
    Need<UiText>("title")->SetKey(badge->Title.key);
    Need<UiText>("txt_desc")->SetKey(badge->Desc, {badge->Title.text()});
    Need<Badge>("badge")->Celebrate(badgeId);
}
