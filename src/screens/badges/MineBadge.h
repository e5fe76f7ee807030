#pragma once

// The seven badges of a mine, as CompMap::BadgeLevel counts them.
namespace MineBadge {
constexpr int First = 1;
constexpr int Deepest = 6; // for the last tier
constexpr int Perfect = 7; // for a mine with nothing left to buy
} // namespace MineBadge
