#include "rules/SuperBossLogic.h"
#include "core/Util.h"
#include "core/tables/Tables.h"
#include "rules/WeightedDraw.h"
#include "state/mines/CompMap.h"
#include "state/save/LocalData.h"
#include <algorithm>

// Collectable super managers by quality.
static const FromTables<OrderedMap<int, std::vector<int>>> bosses([] {
    OrderedMap<int, std::vector<int>> index;
    for (auto& row : DataCache::GetTable<TableSuperBoss>())
        if (row.IsShow >= 1) index[row.Quality].push_back(row.Id);
    return index;
});

static bool contains(const std::vector<int>& list, int id) { return std::find(list.begin(), list.end(), id) != list.end(); }

void SuperBossLogic::Init() { *bosses; }

int SuperBossLogic::SuperBossCount() {
    size_t count = 0;
    for (auto& [quality, ids] : *bosses) count += ids.size();
    return int(count);
}

int SuperBossLogic::RandomBossId(int count, const std::vector<int>& ids, bool isReroll) {
    auto& script = DataCache::GetTable<TableSeededRolls>();
    if (!isReroll && !script.empty()) {
        auto& row = script[std::min(size_t(std::max(count, 0)), script.size() - 1)];
        if (row.Seeded && row.SuperManagerId > 0 && !contains(ids, row.SuperManagerId)) return row.SuperManagerId;
        if (row.Seeded && row.SuperManagerId <= 0 && row.Rarity > 0) return RandomBossByRarity(row.Rarity, ids);
    }
    return RandomBossByRarity(RandomRarity(), ids);
}

int SuperBossLogic::RandomRarity() {
    auto& rows = DataCache::GetTable<TableHireRoll>();
    auto& map = LocalData::GetComp<CompMap>();
    std::vector<int> weights;
    for (auto& row : rows) {
        auto all = bosses->find(row.RarityId);
        bool left = all && map.GetOwnSuperBossCount(row.RarityId) < int(all->size());
        weights.push_back(left ? row.MaxRoll - row.MinRoll + 1 : 0);
    }
    int at = drawWeighted(weights, [](int weight) { return weight; });
    return at < 0 ? 0 : rows[size_t(at)].RarityId;
}

int SuperBossLogic::RandomBossByRarity(int rarity, const std::vector<int>& ids) {
    std::vector<int> open;
    if (auto all = bosses->find(rarity))
        for (int id : *all)
            if (!contains(ids, id)) open.push_back(id);
    return open.empty() ? 0 : open[size_t(Util::RandomInt(0, int(open.size())))];
}

int SuperBossLogic::CalcBossNextUpgradeLevel(const SuperBossInfo& info) {
    auto row = DataCache::GetTableData<TableSuperBossUpgrade>(
        [&](auto& r) { return r.Id == info.id && r.Star == info.star + 1; });
    return row ? row->Level : 0;
}
