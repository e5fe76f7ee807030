#pragma once
#include <array>
#include <numeric>
#include <vector>

struct TableShopSkinChest;
struct TableSkinChestRate;

constexpr int Qualities = 4;                       // White to Orange
using PerQuality = std::array<int, Qualities + 1>; // by QualityType
inline int Sum(const PerQuality& cards) { return std::accumulate(cards.begin(), cards.end(), 0); }

// Of which qualities the cards of one chest are, for a player who lacks so many of each: some for certain, the rest rolled.
class ChestRolls {
public:
    ChestRolls(const TableShopSkinChest& chest, const PerQuality& lacking);
    int Cards() const { return cards; }
    PerQuality Certain() const;
    PerQuality Draw() const;
    std::array<double, Qualities + 1> Average() const; // of all draws

private:
    PerQuality Count(const PerQuality& full) const;

    std::vector<const TableSkinChestRate*> rates;
    PerQuality lacking;
    int cards;
};
