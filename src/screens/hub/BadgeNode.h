#pragma once
#include "engine/ui/Ui.h"

struct TableBadgeNormal;

// A badge with the mine that gives it.
class BadgeCell : public UiComponent {
public:
    void SetBadgeInfo(const TableBadgeNormal* row, bool earned);
};

// How far the present mine has come on its way from badge to badge.
class BadgeNode : public UiComponent {
public:
    void SetBadgeInfo();

private:
    void ShowWay(int tier, int from, const TableBadgeNormal& next);
    BadgeCell* Cell(const char* which) { return Need<BadgeCell>(which); }
};
