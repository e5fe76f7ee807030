#include "rules/ChestRolls.h"
#include "core/Util.h"
#include "core/tables/DataCache.h"
#include "core/tables/ShopRows.h"
#include <algorithm>

QualityShares Percent(QualityShares counts) {
    const double all = std::accumulate(counts.begin(), counts.end(), 0.0);
    for (double& count : counts) count = all > 0 ? 100 * count / all : 0;
    return counts;
}

ChestRolls::ChestRolls(const TableShopSkinChest& chest, const PerQuality& lacking)
    : rates(DataCache::GetTableDataList<TableSkinChestRate>(
          [&](auto& row) { return row.ChestID == chest.ChestId && row.ChestColor >= 1 && row.ChestColor <= Qualities; })),
      lacking(lacking), cards(std::min(chest.CardCount, Sum(lacking))) {}

PerQuality ChestRolls::Certain() const {
    if (cards == Sum(lacking)) return lacking;
    PerQuality least{};
    for (auto row : rates) least[size_t(row->ChestColor)] = std::clamp(row->MinAmount, 0, lacking[size_t(row->ChestColor)]);
    return least;
}

// The nearest one below that isn't full, else above.
static size_t nearestOpen(int quality, const PerQuality& full) {
    for (int q = quality; q >= 1; q--)
        if (!full[size_t(q)]) return size_t(q);
    return size_t(std::find(full.begin() + quality, full.end(), 0) - full.begin());
}

// How many of the possible rolls bring each quality, once it is known which are full.
PerQuality ChestRolls::Count(const PerQuality& full) const {
    int min = 0, max = -1;
    for (auto row : rates) {
        if (full[size_t(row->ChestColor)]) continue;
        min = max < 0 ? row->MinRoll : std::min(min, row->MinRoll);
        max = std::max(max, row->MaxRoll);
    }
    PerQuality count{};
    for (auto row : rates)
        if (int rolls = std::min(row->MaxRoll, max) - std::max(row->MinRoll, min) + 1; rolls > 0)
            count[nearestOpen(row->ChestColor, full)] += rolls;
    return count;
}

// That a quality is full shows when a roll meets it; then that card is rolled again.
PerQuality ChestRolls::Draw(const Dice& dice) const {
    PerQuality won = Certain(), full{}, rolls = Count(full);
    for (int left = cards - Sum(won); left > 0 && Sum(rolls) > 0;) {
        int roll = dice(Sum(rolls));
        size_t q = 1;
        while (roll > rolls[q]) roll -= rolls[q++];
        if (won[q] < lacking[q]) won[q]++, left--;
        else full[q] = 1, rolls = Count(full);
    }
    return won;
}

PerQuality ChestRolls::Draw() const {
    return Draw([](int highest) { return Util::RandomInt(1, highest, true); });
}

// Opens a thousand of them with dice of their own: each card falls on each number once, every time in another order. So they
// tell as much as a hundred thousand by chance, and who looks twice sees the same. The step was found by trying all.
ChestOdds ChestRolls::Odds() const {
    constexpr int Chests = 1000, Prime = 1019, Step = 115;
    QualityShares counts{};
    int legendary = 0;
    for (int chest = 1; chest <= Chests; chest++) {
        int number = chest;
        const PerQuality won = Draw([&number](int highest) {
            do number = number * Step % Prime;
            while (number > Chests);
            return 1 + (number - 1) * highest / Chests;
        });
        for (size_t q = 1; q <= Qualities; q++) counts[q] += won[q];
        legendary += won[Qualities] > 0;
    }
    return {cards, Certain(), Percent(counts), 100 * legendary / Chests};
}
