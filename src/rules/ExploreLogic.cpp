/*
 * Fills a list of expedition offers and rolls the loot of each. Every offer takes a rarity draw
 * first, then an expedition of that rarity, then its rewards; the last two prefer wanted rows and
 * fall back on the rest. Rarity odds follow the number of expeditions started today, read from the
 * save, so the same call can have other odds later in the day.
 */
#include "rules/ExploreLogic.h"
#include "core/tables/ExpeditionRows.h"
#include "core/tables/ItemRows.h"
#include "rules/ShopLogic.h"
#include "rules/WeightedDraw.h"
#include "state/save/LocalData.h"
#include <algorithm>

int ExploreLogic::WeightNow(const TableExploreWeight& rarity) {
    const int made = LocalData::GetComp<CompExplore>().StartedToday();
    return made <= 0 ? rarity.Weight1 : made == 1 ? rarity.Weight2 : rarity.Weight3;
}

// All draws are over the first column's sum.
static int randomRarity() {
    int total = 0;
    auto& rows = DataCache::GetTable<TableExploreWeight>();
    for (auto& row : rows) total += row.Weight1;
    int left = total > 0 ? Util::RandomInt(1, total, true) : 0;
    for (auto& row : rows) {
        const int weight = ExploreLogic::WeightNow(row);
        if (left <= weight) return row.VarityId;
        left -= weight;
    }
    // The roll fell beyond today's weights. With 70 and 30 in the first column but 50 and 30 now,
    // a roll of 85 drops to 35, then to 5, and no rarity comes.
    return 0;
}

void ExploreLogic::RandomExploreList(std::vector<Ref<::RandomExploreList>>& list, int count) {
    for (int i = 0; i < count; i++) {
        // The growing list is itself what is known, so offers added in earlier turns count too.
        // Rarity 0 leads to id 0.
        auto row = DataCache::Find<TableExplore>(RandomExploreId(randomRarity(), list));
        if (!row) continue;
        auto offer = std::make_shared<::RandomExploreList>();
        offer->exploreId = row->Id;
        offer->rewardInfos = GetExploreRewards(*row);
        list.push_back(offer);
    }
}

// By weight among those that are wanted, if any, else among all; null: there are none.
template <class Row, class Wanted> static const Row* drawPreferred(const std::vector<const Row*>& rows, Wanted wanted) {
    int at = drawWeighted(rows, [&](auto* row) { return wanted(*row) ? row->Weight : 0; });
    if (at < 0) at = drawWeighted(rows, [](auto* row) { return row->Weight; });
    return at < 0 ? nullptr : rows[size_t(at)];
}

int ExploreLogic::RandomExploreId(int rarity, const std::vector<Ref<::RandomExploreList>>& known) {
    auto rows = DataCache::GetTableDataList<TableExplore>(
        [&](auto& row) { return row.Varity == rarity && rarity > 0 && row.Weight > 0; });
    auto* drawn = drawPreferred(
        rows, [&](auto& row) { return std::ranges::none_of(known, [&](auto& offer) { return offer->exploreId == row.Id; }); });
    return drawn ? drawn->Id : 0;
}

std::vector<RewardInfo> ExploreLogic::GetExploreRewards(const TableExplore& cfg) {
    std::vector<RewardInfo> rewards{{.value = cfg.ItemId, .num = cfg.ItemNumber}};
    for (auto package : {&cfg.PackageId1_Num1, &cfg.PackageId2_Num2, &cfg.PackageId3_Num3, &cfg.PackageId4_Num4}) {
        // A package is an id and an amount. The size is tested first, so that a short list isn't
        // indexed.
        if (package->size() < 2 || (*package)[0] < 1 || (*package)[1] < 1) continue;
        auto rows = DataCache::GetTableDataList<TableExplorePackage>(
            [&](auto& row) { return row.PackageId == (*package)[0] && row.Weight > 0; });
        auto* drawn = drawPreferred(rows, [](auto& row) {
            auto item = DataCache::Find<TableItem>(row.ItemId);
            // An item without a row counts as wanted.
            return !item || ShopLogic::IsOfUse(*item);
        });
        if (drawn) rewards.push_back({.value = drawn->ItemId, .num = (*package)[1]});
    }
    return rewards;
}
