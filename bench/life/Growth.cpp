// What makes the player earn more for good: research, super managers, outfits.
#include "Player.h"
#include "core/constants/Goods.h"
#include "core/constants/Requests.h"
#include "core/tables/MapRows.h"
#include "core/tables/ResearchRows.h"
#include "core/tables/SkinRows.h"
#include "rules/BossLogic.h"
#include "rules/MapLogic.h"
#include "rules/ShopLogic.h"
#include "rules/SuperBossLogic.h"
#include "state/goods/CompCash.h"
#include "state/growth/CompResearch.h"
#include "state/growth/CompSkin.h"
#include "state/requests/ManagerRequests.h"
#include "state/requests/ResearchRequests.h"
#include "state/requests/ShopRequests.h"
#include "state/requests/SkinRequests.h"

constexpr int TopStudyLevel = 10;

// Points while they cost next to nothing, then the cheapest studies, those for income first.
static void study(int points) {
    auto& wallet = comp<CompCash>();
    auto& done = comp<CompResearch>();
    while (true) {
        const TableResearch* best = nullptr;
        double bestPrice = 0;
        for (auto& row : DataCache::GetTable<TableResearch>()) {
            auto info = done.GetResearchInfo(row.researchId);
            if (row.costType != points || (info && info->level >= TopStudyLevel)) continue;
            if (!info && row.parentId > 0 && !done.GetResearchInfo(row.parentId)) continue;
            double price = info ? CalcUtil::GetSkillPointCost(row.costNumType, info->level) : CalcUtil::UnlockSkillPointCost;
            if (row.skillType == 1) price *= 0.7;
            if (!best || price < bestPrice) best = &row, bestPrice = price;
        }
        double had = wallet.GetCash(points);
        if (!best) return;
        if (done.GetResearchInfo(best->researchId)) NetUtils::UpgradeResearch(best->researchId);
        else NetUtils::UnlockResearchPoint(best->researchId);
        if (wallet.GetCash(points) == had) return;
    }
}

static bool allStudied(int points) {
    for (auto& row : DataCache::GetTable<TableResearch>())
        if (row.costType == points)
            if (auto info = comp<CompResearch>().GetResearchInfo(row.researchId); !info || info->level < TopStudyLevel)
                return false;
    return true;
}

void Player::research() {
    if (!map().CheckResearchOpen() || !habits.studies) return;
    for (auto& goods : DataCache::GetTable<TableShopResearchPoint>()) {
        auto land = MapLogic::GetMapCfgByResearchPoint(goods.ResearchType);
        if (goods.Point < 10 || !land || !map().CheckMapOpen(land->MapId) || allStudied(goods.ResearchType)) continue;
        double rate = 0;
        for (auto& [id, mine] : Calculation::I().AllMines())
            if (int(mine.cashType) == goods.CostCashType) rate = std::max(rate, mine.gainPerSecond);
        for (int i = 0; i < 20; i++) {
            double price = ShopLogic::GetBuyResearchCost(goods.ResearchType, goods.Point);
            if (price > std::min(comp<CompCash>().GetCash(goods.CostCashType) / 5, 60 * rate)) break;
            NetUtils::BuyItem(ItemType::ResearchPoint, goods.ItemId, BuyType::Cash);
        }
        study(goods.ResearchType);
        if (allStudied(goods.ResearchType)) remember("all research " + std::to_string(land->Index));
    }
}

void Player::superManagers() {
    size_t had = 0;
    do {
        had = map().superBossList.size();
        NetUtils::UnlockSuperBoss(false);
        if (map().superBossList.size() > had) remember("super manager " + std::to_string(had + 1));
    } while (map().superBossList.size() > had);
    placeSuperManagers();

    while (true) { // who is next to a star that can be paid, those who work first
        Ref<SuperBossInfo> next;
        auto waits = [](const SuperBossInfo& boss) {
            auto step = SuperBossLogic::NextStep(boss);
            return !step || (step->promotion && !step->Affordable());
        };
        auto rank = [](const SuperBossInfo& boss) {
            return std::tuple(boss.areaId <= 0, SuperBossLogic::CalcBossNextUpgradeLevel(boss) - boss.level, boss.level);
        };
        for (auto& boss : map().superBossList)
            if (!waits(*boss) && (!next || rank(*boss) < rank(*next))) next = boss;
        auto step = next ? SuperBossLogic::NextStep(*next) : std::nullopt;
        if (!step || !step->Affordable()) return;
        NetUtils::UpgradeSuperBoss(next->id, step->promotion);
    }
}

// A mine whose elevator or warehouse waits for somebody earns nothing while he is away.
static void replaceManager(int mine, AreaType type) {
    auto area = comp<CompMap>().GetAreaInfo(mine);
    auto post = area ? CompMap::GetAreaTierInfo(area, type, 1) : nullptr;
    if (!post || post->bossId > 0) return;
    auto& hired = area->bossDic[type].bossList;
    if (hired.empty()) NetUtils::BuyManager(mine, type, 1);
    else NetUtils::OpeBoss(OpeBossType::Assign, mine, hired.back()->id, type, 1);
}

// They move with him, miners to the deepest tiers.
void Player::placeSuperManagers() {
    if (MapLogic::GetMapType(mineId) != MapType::Normal) return;
    for (auto& boss : map().superBossList) {
        if (boss->areaId == mineId) continue;
        auto type = AreaType(BossLogic::GetSuperBossAreaType(boss->id));
        for (int tier = type == AreaType::Miner ? area()->tier : 1; tier >= 1; tier--) {
            auto post = map().GetAreaTierInfo(area(), type, tier);
            if (!post || BossLogic::IsSuperBoss(post->bossId)) continue;
            int left = boss->areaId;
            NetUtils::OpeBoss(OpeBossType::Assign, mineId, boss->id, type, tier);
            if (left > 0 && type != AreaType::Miner) replaceManager(left, type);
            break;
        }
    }
}

// The outfit that helps most in this mine.
void Player::dress() {
    std::map<int, std::pair<double, int>> best;
    for (auto& skin : comp<CompSkin>().skinList) {
        auto row = DataCache::Find<TableSkin>(skin->id);
        auto level = DataCache::GetTableData<TableSkinLevel>(
            [&](auto& level) { return level.Level == skin->level && level.Quality == row->Quality; });
        bool fits = row->ExtraMap == 0 || row->ExtraMap == mine().mapId;
        double worth = level->BuffValue * (fits ? std::max(level->ExtraValue, 1.0f) : 1);
        best[row->SkinType] = std::max(best[row->SkinType], {worth, skin->id});
    }
    for (auto& [type, skin] : best)
        if (comp<CompSkin>().GetUseSkin(AreaType(type)) != skin.second) NetUtils::UseSkin(skin.second);
}
