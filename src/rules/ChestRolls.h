#pragma once
#include <array>
#include <functional>
#include <numeric>
#include <vector>

struct TableShopSkinChest;
struct TableSkinChestRate;

constexpr int Qualities = 4;                       // White to Orange
using PerQuality = std::array<int, Qualities + 1>; // by QualityType
inline int Sum(const PerQuality& cards) { return std::accumulate(cards.begin(), cards.end(), 0); }
using QualityShares = std::array<double, Qualities + 1>;
QualityShares Percent(QualityShares counts); // of how often each quality comes; all 0: none does

// What can be won at this moment, by QualityType: only outfits that still lack cards get any.
struct ChestOdds {
    int cards = 0;           // that a chest holds
    PerQuality certain{};    // of those, at least
    QualityShares percent{}; // how likely each card is, or the boost in a crate; all 0: nothing is won
    int legendary = 0;       // percent of the chests that hold a legendary card
};

// Of which qualities the cards of one chest are, for a player who lacks so many of each: some for certain, the rest rolled.
class ChestRolls {
public:
    ChestRolls(const TableShopSkinChest& chest, const PerQuality& lacking);
    PerQuality Draw() const;
    ChestOdds Odds() const;

private:
    using Dice = std::function<int(int highest)>; // from 1
    PerQuality Draw(const Dice& dice) const;
    PerQuality Certain() const;
    PerQuality Count(const PerQuality& full) const;

    std::vector<const TableSkinChestRate*> rates;
    PerQuality lacking;
    int cards;
};
