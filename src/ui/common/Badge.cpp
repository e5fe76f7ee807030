/*
 * Shows the medal for a badge row's level and, through signOf, the icon of the fair whose task
 * gives it; Celebrate adds a looping skeleton animation. An unknown badge id leaves the picture as
 * it was.
 */
#include "ui/common/Badge.h"
#include "core/tables/FairRows.h"
#include "engine/anim/Skeleton.h"
#include "rules/ActivityLogic.h"
#include "ui/UIConfig.h"
#include <utility>

REGISTER_COMPONENT(Badge)

static std::string signOf(int badgeId) {
    auto* task = DataCache::GetTableData<TableActivityTask>([&](auto& task) { return task.BadgeId == badgeId; });
    auto* fair = task ? ActivityLogic::GetActivity(task->ActivityId) : nullptr;
    return fair ? fair->icon : "";
}

void Badge::Show(int badgeId) {
    auto* row = DataCache::Find<TableBadge>(badgeId);
    if (!row) return;
    // Levels count from 1, pages from 0.
    NeedController("type")->SetPage(row->Level - 1);
    Need<UiLoader>("icon_activity")->SetUrl(signOf(badgeId));
}

void Badge::Celebrate(int badgeId) {
    auto* row = DataCache::Find<TableBadge>(badgeId);
    // The same badge again returns here and keeps its animation running; an id without a row is
    // not remembered.
    if (!row || std::exchange(celebrated, badgeId) == badgeId) return;
    NeedController("look")->SetPage("lights");
    auto* node = static_cast<SkeletonNode*>(Need<UiGraph>("lights")->SetNode(std::make_unique<SkeletonNode>("badge")));
    const std::string level = std::to_string(row->Level);
    node->skeleton.Play("animation" + level, true);
    node->skeleton.Slot("planet" + level, FindSprite(signOf(badgeId)));
}
