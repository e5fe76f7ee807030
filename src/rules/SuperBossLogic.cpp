/*
 * Draws the super manager a hire brings and prices hires, rerolls, levels and promotions. A draw
 * first asks the script, then picks a rarity by weight and a manager within it from an index built
 * out of the tables. Prices come from cost rows chosen by the player's saved state, and all but
 * the reroll price are scaled by the super manager factors. An empty optional means that the step
 * cannot be bought.
 */
#include "rules/SuperBossLogic.h"
#include "core/Util.h"
#include "core/constants/Cash.h"
#include "core/tables/ManagerRows.h"
#include "rules/BossLogic.h"
#include "rules/Calculation.h"
#include "rules/WeightedDraw.h"
#include "state/mines/CompMap.h"
#include "state/mines/SuperManagers.h"
#include "state/save/LocalData.h"
#include <algorithm>
#include <cmath>
#include <numeric>

// Collectable super managers by quality.
static const FromTables<OrderedMap<int, std::vector<int>>> bosses([] {
    // Rows with IsShow below 1 stay out of the index, so a draw by rarity cannot bring them.
    OrderedMap<int, std::vector<int>> index;
    for (auto& row : DataCache::GetTable<TableSuperBoss>())
        if (row.IsShow >= 1) index[row.Quality].push_back(row.Id);
    return index;
});

void SuperBossLogic::Init() { *bosses; }

// A reroll skips the script. A scripted manager who is among `ids` is passed over in favour of a
// free draw, and so is a scripted rarity with nobody open.
int SuperBossLogic::RandomBossId(int count, const std::vector<int>& ids, bool isReroll) {
    auto& script = DataCache::GetTable<TableSeededRolls>();
    if (!isReroll && !script.empty()) {
        // Counts past the end keep using the last row: with 10 rows, count 25 reads row 9. That
        // row decides whether later hires are still scripted.
        auto& row = script[std::min(size_t(std::max(count, 0)), script.size() - 1)];
        if (row.Seeded && row.SuperManagerId > 0 && !contains(ids, row.SuperManagerId)) return row.SuperManagerId;
        if (row.Seeded && row.SuperManagerId <= 0 && row.Rarity > 0)
            if (int id = RandomBossByRarity(row.Rarity, ids)) return id; // who drew again and again may have them all
    }
    return RandomBossByRarity(RandomRarity(), ids);
}

// Row by row of TableHireRoll; none for a rarity of which the player has everybody.
static std::vector<int> rarityWeights() {
    std::vector<int> weights;
    for (auto& row : DataCache::GetTable<TableHireRoll>()) {
        auto all = bosses->find(row.RarityId);
        bool left = all && SuperManagers().GetOwnSuperBossCount(row.RarityId) < int(all->size());
        // Both ends of the roll range count, so 1 to 70 weighs 70. An exhausted rarity keeps its
        // place with weight 0, because callers use the position as the row number in
        // TableHireRoll.
        weights.push_back(left ? row.MaxRoll - row.MinRoll + 1 : 0);
    }
    return weights;
}

int SuperBossLogic::RandomRarity() {
    int at = drawWeighted(rarityWeights(), [](int weight) { return weight; });
    // A negative position means that nothing could be drawn; the caller gets rarity 0.
    return at < 0 ? 0 : DataCache::GetTable<TableHireRoll>()[size_t(at)].RarityId;
}

std::vector<double> SuperBossLogic::RarityOdds() {
    const auto weights = rarityWeights();
    // At least 1, so that weights that are all 0 give odds of 0 instead of a division by zero.
    // Weights 0, 25 and 5 give 0, 83.3 and 16.7 percent.
    const double all = std::max(std::accumulate(weights.begin(), weights.end(), 0), 1);
    std::vector<double> odds;
    for (int weight : weights) odds.push_back(100 * weight / all);
    return odds;
}

int SuperBossLogic::RandomBossByRarity(int rarity, const std::vector<int>& ids) {
    std::vector<int> open;
    if (auto all = bosses->find(rarity))
        for (int id : *all)
            if (!contains(ids, id)) open.push_back(id);
    // The index fits only as long as RandomInt leaves out its upper bound.
    return open.empty() ? 0 : open[size_t(Util::RandomInt(0, int(open.size())))];
}

// ---------- prices ----------

static double rounded(double factor, double cost) { return std::nearbyint(factor * cost); } // halves to the even number
static const SuperManagerCalculator& factors() { return Calculation::I().Factor().superManager; }

int SuperBossLogic::HiredCount() {
    return int(std::ranges::count_if(LocalData::GetComp<CompMap>().superBossList, [](auto& boss) {
        auto row = DataCache::Find<TableSuperBoss>(boss->id);
        // A manager without a table row counts as hired, too.
        return !row || row->VIP <= 0;
    }));
}

bool SuperBossLogic::Complete() {
    auto& map = LocalData::GetComp<CompMap>();
    return !DataCache::GetTableData<TableSuperBoss>(
        [&](auto& row) { return row.IsShow == 1 && row.VIP == 0 && !SuperManagers(map).CheckHasSuperBoss(row.Id); });
}

std::optional<Price> SuperBossLogic::HirePrice() {
    // The count must match a row exactly; a count the table does not list has no price.
    auto row = DataCache::GetTableData<TableBuySuperBossCost>([count = HiredCount()](auto& r) { return r.Count == count; });
    if (!row || Complete()) return {};
    return Price{CashType(row->CostType), rounded(factors().UpdateHireFactor(), row->CostValue)};
}

std::optional<Price> SuperBossLogic::RerollPrice() {
    auto& rows = DataCache::GetTable<TableSuperBossRerollCost>();
    // The next reroll is one more than those made, capped at the number of rows, which must
    // therefore be numbered from 1. With 5 rows, none made reads row 1 and 7 made read row 5.
    int step = std::min(LocalData::GetComp<CompMap>().RerollCount + 1, int(rows.size()));
    auto row = DataCache::GetTableData<TableSuperBossRerollCost>([&](auto& r) { return r.RerollCount == step; });
    if (!row || Complete()) return {};
    return Price{CashType::SuperCash, double(row->CostSuperCash)};
}

std::optional<Price> SuperBossLogic::LevelPrice(const SuperBossInfo& info) {
    auto boss = DataCache::Find<TableSuperBoss>(info.id);
    auto levelRow = [](int level) {
        return DataCache::GetTableData<TableSuperBossLevelUp>([&](auto& r) { return r.Level == level; });
    };
    auto row = levelRow(info.level);
    // The price stands in the row of the present level, but the next level must have a row as
    // well, or there is nothing to rise to.
    if (!boss || info.level >= boss->MaxLevel || boss->Quality < 1 || boss->Quality > 3 || !row || !levelRow(info.level + 1))
        return {};
    double cost = boss->Quality == 3 ? row->EpicCost : boss->Quality == 2 ? row->RareCost : row->CommonCost;
    return Price{CashType::BlueDiamond, rounded(factors().UpdateUpgradeFactor(), cost)};
}

std::optional<Price> SuperBossLogic::PromotionPrice(const SuperBossInfo& info) {
    // Looks only at the next star, not at whether the level for it is reached; NextStep checks
    // that.
    auto row = BossLogic::GetStarCfg(info.id, info.star + 1);
    if (!row) return {};
    return Price{CashType::RedDiamond, rounded(factors().UpdatePromotionFactor(), row->CostValue)};
}

std::optional<SuperBossStep> SuperBossLogic::NextStep(const SuperBossInfo& info) {
    // A promotion that is due blocks the level: if it has no price, there is no step at all.
    bool promotion = BossLogic::GetUpgradeCfg(info.id, info.level, info.star) != nullptr;
    auto price = promotion ? PromotionPrice(info) : LevelPrice(info);
    if (!price) return {};
    return SuperBossStep{*price, promotion};
}

int SuperBossLogic::CalcBossNextUpgradeLevel(const SuperBossInfo& info) {
    auto row = BossLogic::GetStarCfg(info.id, info.star + 1);
    return row ? row->Level : 0;
}
