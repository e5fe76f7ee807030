#pragma once
#include "engine/ui/Ui.h"

struct AreaInfo;
struct TableActivity;

// A mine with all its badges, the best one large.
class BadgeInfoNormal : public UiComponent {
public:
    void SetInfo(const AreaInfo& area);

private:
    void ShowWay(const AreaInfo& area, int level);
    int swaying = 0; // the level of the large one; it goes on while that stays
};

// A fair where the player has won badges, with the last of them.
class BadgeInfo : public UiComponent {
public:
    void SetInfo(const TableActivity& fair, int badgeId);
};
