#pragma once
#include "state/mines/MapPart.h"

struct TableBadgeNormal;

// The seven badges of each normal mine: one for every fifth tier, the last for all levels.
struct MineBadges : MapPart {
    using MapPart::MapPart;
    static constexpr int First = 1;
    static constexpr int Deepest = 6; // for the last tier
    static constexpr int Perfect = 7; // for a mine with nothing left to buy

    static void AwardBadge(AreaInfo& area, const TableBadgeNormal* badge); // once, and announced; null: none is due
    void RefreshBadges();                                                  // those that a save should hold
    const TableBadgeNormal* PerfectBadge(const AreaInfo& area) const;      // null until the mine has all levels
    static const TableBadgeNormal* BadgeOf(int mineId, int level);         // First to Perfect
    static int BadgeLevel(const AreaInfo& area);                           // of the best one earned, 0 without
    bool IsNextWithin(double seconds) const;                               // of digging on, in any mine
};
