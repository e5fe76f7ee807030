#include "rules/ChestRolls.h"
#include "core/tables/DataCache.h"
#include "core/tables/ShopRows.h"
#include "rules/WeightedDraw.h"
#include <algorithm>
#include <functional>
#include <map>
#include <utility>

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
PerQuality ChestRolls::Draw() const {
    PerQuality won = Certain(), full{};
    for (int left = cards - Sum(won); left > 0;) {
        const int drawn = drawWeighted(Count(full), std::identity());
        if (drawn < 0) break;
        const auto q = size_t(drawn);
        if (won[q] < lacking[q]) won[q]++, left--;
        else full[q] = 1;
    }
    return won;
}

// Follows each way that the draw can take, card by card. Room that the cards to come can't fill any more is all the same,
// so most ways soon meet; those that hardly anybody would ever see are left out.
std::array<double, Qualities + 1> ChestRolls::Average() const {
    struct Place {
        PerQuality room, full;
        auto operator<=>(const Place&) const = default;
    };
    std::array<double, Qualities + 1> won{};
    Place start{lacking, {}};
    const PerQuality certain = Certain();
    for (size_t q = 1; q <= Qualities; q++) won[q] = certain[q], start.room[q] -= certain[q];

    std::map<Place, double> now{{start, 1}}, next;
    for (int left = cards - Sum(certain); left > 0; left--, now = std::exchange(next, {})) {
        std::function<void(const Place&, double)> roll = [&](const Place& place, double chance) {
            const PerQuality count = Count(place.full);
            for (size_t q = 1; q <= Qualities; q++) {
                const double likely = chance * count[q] / Sum(count);
                if (!(likely > 1e-7)) continue;
                Place then = place;
                if (place.room[q] == 0) {
                    then.full[q] = 1;
                    roll(then, likely);
                    continue;
                }
                won[q] += likely;
                then.room[q]--;
                for (int& room : then.room) room = std::min(room, left - 1);
                next[then] += likely;
            }
        };
        for (auto& [place, chance] : now) roll(place, chance);
    }
    return won;
}
