/*
 * Works out what one mine earns per second and what its upgrades cost. The player's bonuses are
 * gathered first, then combined with the table rows into factors for the mine and for each kind of
 * station, and from these the stations get their rates. The income is that of the weakest of three
 * stages: all tiers together, the elevator and the warehouse. Changes have to run in that
 * direction, factors, stations, income, because each step reads what the one before it left.
 */
#include "rules/MineCalculator.h"
#include "core/Log.h"
#include "core/constants/Effects.h"
#include "core/tables/MapRows.h"
#include "rules/BossLogic.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "state/goods/CompBag.h"
#include "state/growth/CompResearch.h"
#include "state/growth/CompSkin.h"
#include "state/mines/CompMap.h"
#include "state/save/LocalUserExtra.h"

using enum SkillEffectType;

// Research comes first, since the normal managers and the ad factors are set from it.
void AllFactorCalculator::SetData(LocalUserExtra& extra) {
    research.SetData(extra.GetComp<CompResearch>().researchList);
    skin.SetData(extra.GetComp<CompSkin>());
    superManager.SetData(extra.GetComp<CompMap>());
    normalManager.ResetManagerProps(research);
    ad.ResetFactors(research);
    strength.SetData(extra.GetComp<CompBag>().usingItems);
}

// Without a row for the map or the mine it gives up before factors and stations are touched,
// though the ids, level and tier count are already the new ones.
bool MineCalculator::InitWithData(int mapid, const AreaInfo& info, const AllFactorCalculator& factor) {
    mapId = mapid;
    mineId = info.mineId;
    level = info.reviveLevel;
    tierCount = info.tier;
    mapConfig = DataCache::Find<TableMap>(mapId);
    mineConfig = DataCache::Find<TableMine>(mineId);
    if (!mapConfig || !mineConfig) {
        QLog::LogError("mine " + std::to_string(mineId) + " or map " + std::to_string(mapId) + " has no row");
        return false;
    }
    // Has to come before the loop, which hands each station the factors of its area.
    UpdateFactors(factor);
    tiers.clear();
    for (auto& tier : info.tierInfos) {
        // A negative area type would turn into a huge index, so it is read as 0.
        auto& own = areaFactor[size_t(std::max(int(tier->areaType), 0))];
        if (tier->areaType == AreaType::Miner) tiers.emplace_back().SetData(*tier, *this, own);
        if (tier->areaType == AreaType::Elevator) elevator.SetData(*tier, *this, own);
        if (tier->areaType == AreaType::Warehouse) warehouse.SetData(*tier, *this, own);
    }
    ChangeIncome();
    return true;
}

static double reviveFactor(int mineId, int level) {
    auto row = MapLogic::GetReviveCfg(mineId, level);
    return row ? row->Factor : 1;
}

void MineCalculator::UpdateFactors(const AllFactorCalculator& factor) {
    mapType = MapType(mapConfig->MapType);
    cashType = CashType(mineConfig->CashType);
    difficalty = mineConfig->Difficulty;
    timeDifficalty = mineConfig->TimeDifficulty;
    difficaltyType = mineConfig->DifficultyType;
    auto here = scope();
    // Research and exhibits give additions to 1, the others are multipliers already. A revive
    // factor of 2, research of 0.5, a skin of 1.2 and 1 for the rest make 2 * 1.5 * 1.2 = 3.6. The
    // exhibits' part can't fall below 1.
    incomeFactor = reviveFactor(mineId, level) * (1 + factor.research.GetFactor(MineWorth, here)) *
                   factor.skin.GetFactor(MineWorth, here) * factor.superManager.GetMinePassiveFactor(MineWorth, mineId) *
                   std::max(1 + factor.exhibits.GetFactorInMap(int(cashType)), 1.0);
    idleFactor = (1 + factor.research.GetFactor(IdleIncome, here)) * factor.superManager.GetMinePassiveFactor(IdleIncome, mineId);
    // Only after incomeFactor is set, as it goes into the workers' factors.
    for (auto area : {AreaType::Elevator, AreaType::Warehouse, AreaType::Miner}) UpdateWorkerFactor(area, factor);
    Calculation::I().Changed();
}

// Bonuses of research add up, and worth multiplies the sum. With ability 0.2, both 0.1, work speed
// 0.3 and worth 2, workSpeedFactor is (0.2 + 0.4 + 1) * 2 = 3.2. Moving speed leaves out worth, so
// income bonuses make nobody walk faster.
void MineCalculator::UpdateWorkerFactor(AreaType area, const AllFactorCalculator& factor) {
    auto here = scope().forWorkers(area);
    auto r = [&](SkillEffectType type) { return factor.research.GetFactor(type, here); };
    double both = r(WorkerMuiltiSpeed), ability = r(WorkerAbillity);
    double worth = factor.skin.GetFactor(WorkerAbillity, here) * incomeFactor;
    auto& f = areaFactor[size_t(area)];
    f.upgradeFactor = CalcUtil::Discount(r(WorkerUpgrade));
    f.moveSpeedFactor = both + r(WorkerMoveSpeed) + 1;
    f.workSpeedFactor = (ability + (both + r(WorkerWorkSpeed)) + 1) * worth;
    f.capacityFactor = (ability + r(WorkerCapacity) + 1) * worth;
}

void MineCalculator::ChangeFactor(const AllFactorCalculator& factor) {
    UpdateFactors(factor);
    RefreshManagers();
    ChangeIncome();
}

void MineCalculator::ChangeIncome() {
    gainPerSecond = GainPerSecond();
    idlePerSecond = IdleCashPerSecond();
    auto& current = Calculation::I().Current();
    // The shared current state holds its own copy of the idle income, which only the mine shown
    // there may overwrite.
    if (current.mine == this) current.idlePerSecond = idlePerSecond * current.idleFactor;
}

// Tiers of 30 and 50 mine 80; with an elevator of 60 and a warehouse of 100 the mine gains 60.
// Whether a station is managed makes no difference here.
double MineCalculator::GainPerSecond() const {
    double mined = 0;
    for (auto& tier : tiers) mined += tier.idleCashPerSecond;
    return std::min({elevator.idleCashPerSecond, warehouse.idleCashPerSecond, mined});
}

// The same minimum over what the stations bring unwatched: one stage at 0 brings the whole mine to
// 0, whatever the others move.
double MineCalculator::IdleCashPerSecond() const {
    auto managed = [](const MineEntityCalculator& entity) { return entity.Unwatched(entity.idleCashPerSecond); };
    double mined = 0;
    for (auto& tier : tiers) mined += managed(tier);
    return std::min({managed(elevator), managed(warehouse), mined}) * idleFactor * CalcUtil::IdleFactor;
}

void MineCalculator::RefreshManagers() {
    forEachEntity([](auto& entity) { entity.SetManager(entity.bossId), entity.UpdateFinalFactor(); });
}

// The tier number counts for miners only. Null if there is no such tier. Don't keep the pointer
// across InitWithData, which clears the tiers.
MineEntityCalculator* MineCalculator::GetEntityCalculator(AreaType area, int tierId) {
    if (area == AreaType::Warehouse) return &warehouse;
    if (area == AreaType::Elevator) return &elevator;
    for (auto& tier : tiers)
        if (area == AreaType::Miner && tier.tierId == tierId) return &tier;
    return nullptr;
}

// The income comes last, so that it includes the new tier and the refreshed elevator.
void MineCalculator::AddNewTier(const AreaTierInfo& tier) {
    tiers.emplace_back().SetData(tier, *this, areaFactor[size_t(AreaType::Miner)]);
    tierCount = int(tiers.size());
    elevator.RefreshProps(); // its way has grown
    ChangeIncome();
}

void MineCalculator::ChangeTierInfo(const AreaTierInfo& tier) {
    auto entity = GetEntityCalculator(tier.areaType, tier.tier);
    if (!entity) return;
    entity->SetData(tier, *this, areaFactor[size_t(tier.areaType)]);
    ChangeIncome();
}

void MineCalculator::ChangeTierManager(AreaType area, int tierId, int bossId) {
    auto entity = GetEntityCalculator(area, tierId);
    if (!entity) return;
    // With no super manager leaving or coming, the factors of the mine stay as they are, and one
    // station is all that has to be worked out again.
    if (!BossLogic::IsSuperBoss(entity->bossId) && !BossLogic::IsSuperBoss(bossId)) {
        entity->SetManager(bossId);
        entity->UpdateFinalFactor();
        return ChangeIncome();
    }
    // The passive skills of super managers work on the whole mine.
    auto& factor = Calculation::I().Factor();
    // The old one is released before the new one is entered. If both are the same, the other order
    // would leave him without a mine.
    if (auto boss = factor.superManager.GetSuperBoss(entity->bossId)) boss->mineId = 0, boss->tier = 0;
    if (auto boss = factor.superManager.GetSuperBoss(bossId)) boss->mineId = mineId, boss->tier = tierId;
    // Set before ChangeFactor, which appoints every station's bossId again.
    entity->bossId = bossId;
    ChangeFactor(factor);
}

void MineCalculator::FollowSkills() {
    forEachEntity([](auto& entity) {
        const bool ran = entity.managerInfo.isActive;
        entity.SetManager(entity.bossId);
        // Final factors are worked out again only where a skill has just started or ended.
        if (entity.managerInfo.isActive != ran) entity.UpdateFinalFactor();
    });
}

void MineCalculator::GetWorkerProperty(int tierId, AreaType area, GameEntityPropInfo& info) const {
    if (auto entity = GetEntityCalculator(area, tierId)) entity->ParseToPropty(info);
}

double MineCalculator::GetTierUpgradeCost(AreaType area, int tierId, int upLevels) const {
    auto entity = GetEntityCalculator(area, tierId);
    double sum = 0;
    // Sums the prices of the levels to be reached, not of the present one, and stops at the
    // highest. From level 8 of at most 10, five levels cost only the prices of 9 and 10. An
    // unknown station costs 0.
    for (int i = 1; entity && i <= upLevels && entity->level + i <= entity->MaxLevel(); i++)
        sum += entity->UpgradeCostAtLevel(entity->level + i) * difficalty;
    return sum;
}

void MineCalculator::GetTierMaxUpgrade(AreaType area, int tierId, double currentCash, int& upLevel, double& cost) const {
    // Zeroed first, so that an unknown station yields no levels and no cost.
    upLevel = 0, cost = 0;
    if (auto entity = GetEntityCalculator(area, tierId)) entity->GetTierMaxUpgrade(difficalty, currentCash, upLevel, cost);
}
