/*
 * Puts a badge together from a level page and an icon; the overload that takes an id looks up
 * both, and changes nothing when the badge row, its task or the fair can't be found.
 */
#include "screens/badges/Badge.h"
#include "core/tables/Tables.h"
#include "rules/ActivityLogic.h"
#include "ui/UIConfig.h"

REGISTER_COMPONENT(Badge)

void Badge::Show(int level, const std::string& icon) {
    // Pages count from 0, so level 1 shows page 0 and level 5 page 4.
    NeedController("type")->SetPage(level - 1);
    Need<UiLoader>("icon_activity")->SetUrl(icon);
}

void Badge::Show(int badgeId) {
    auto* row = DataCache::Find<TableBadge>(badgeId);
    auto* task = DataCache::GetTableData<TableActivityTask>([&](auto& task) { return task.BadgeId == badgeId; });
    auto* event = task ? ActivityLogic::GetActivity(task->ActivityId) : nullptr;
    if (row && event) Show(row->Level, event->icon);
}
