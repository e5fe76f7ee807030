/*
 * Keeps ready-made skill figures for two kinds of managers. For normal ones, research factors are
 * read per worker group and then applied to each skill in the random skill table, so the whole set
 * must be rebuilt when research changes. For super managers there is one entry per owned boss,
 * built from the save and renewed boss by boss; its passive skills are summed into factors for the
 * group it manages and, on request, for the mine where it serves.
 */
#include "rules/ManagerCalculators.h"
#include "core/Log.h"
#include "core/constants/Effects.h"
#include "core/tables/ManagerRows.h"
#include "rules/BossLogic.h"
#include "rules/Calculation.h"
#include "rules/ResearchCalculator.h"
#include "rules/RoundTime.h"
#include "state/mines/CompMap.h"

using enum SkillEffectType;

// ---------- normal managers ----------

void NormalManagerCalculator::ResetManagerProps(const ResearchCalculator& research) {
    for (auto area : {AreaType::Miner, AreaType::Elevator, AreaType::Warehouse}) {
        auto of = [&](SkillEffectType type) { return research.GetFactor(type, MineScope{.workType = area}); };
        // Filled by position, so the order must match the fields of ManagerFactorInfo.
        areaFactor[size_t(area)] = {of(ManagerLast),
                                    of(ManagerCD),
                                    of(ManagerHireCost),
                                    of(ManagerMoveSpeedEffect),
                                    of(ManagerWorkSpeedEffect),
                                    of(ManagerCapacityEffect),
                                    of(ManagerUpgradeCostEffect)};
    }
    // Pointers handed out by GetManagerCalcInfo end here; fetch them again after a reset.
    managers.clear();
    for (auto& row : DataCache::GetTable<TableRandomSkill>()) {
        auto cfg = DataCache::Find<TableSkill>(row.skillId);
        // The work type indexes areaFactor, which has slots 0 to 3; slot 0 belongs to no group and
        // stays at zero.
        if (!cfg || cfg->workType < 1 || cfg->workType > 3) {
            QLog::LogError("TableRandomSkill: skill " + std::to_string(row.skillId) + " is missing or works nowhere");
            continue;
        }
        auto& f = areaFactor[size_t(cfg->workType)];
        NormalManagerCalcInfo info{.skillType = SkillEffectType(cfg->EffectType), .cfg = cfg};
        info.skillTime = RoundTime(cfg->Duration * (f.timeLastFactor + 1));
        info.cdTime = RoundTime(cfg->Cooldown * CalcUtil::Discount(f.cdFactor));
        switch (info.skillType) {
        // Closes part of the gap to 1 instead of multiplying: a value of 0.4 with a factor of 0.5
        // gives 0.4 + 0.5 * 0.6 = 0.7. The cap on the factor keeps a value below 1 from passing 1.
        // The other effects scale: 2 with 0.5 gives 3.
        case WorkerUpgrade: info.skillValue = cfg->value + std::min(f.upgradeEffectFactor, 1.0) * (1 - cfg->value); break;
        case WorkerMoveSpeed: info.skillValue = cfg->value * (f.moveSpeedEffectFactor + 1); break;
        case WorkerWorkSpeed: info.skillValue = cfg->value * (f.workSpeedEffectFactor + 1); break;
        case WorkerCapacity: info.skillValue = cfg->value * (f.capacityEffectFactor + 1); break;
        default: break;
        }
        managers.push_back(info);
    }
}

const NormalManagerCalcInfo* NormalManagerCalculator::GetManagerCalcInfo(int skillId) const {
    for (auto& info : managers)
        if (info.cfg->SkillId == skillId) return &info;
    return nullptr;
}

double NormalManagerCalculator::hireFactor(AreaType area) const {
    return int(area) > 0 ? areaFactor[size_t(area)].hireFactor : 0;
}

// ---------- super managers ----------

void SuperManagerCalculator::SetData(const CompMap& map) {
    // Destroys the entries, so pointers from before are dead even for bosses that are still owned.
    managers.clear();
    for (auto& boss : map.superBossList) AddSuperBoss(*boss);
}

SuperManagerCalcInfo* SuperManagerCalculator::AddSuperBoss(const SuperBossInfo& boss) {
    auto cfg = DataCache::Find<TableSuperBoss>(boss.id);
    auto skill = cfg ? DataCache::Find<TableSkill>(cfg->ActiveSkill) : nullptr;
    if (!skill) {
        QLog::LogError("super manager " + std::to_string(boss.id) + " or its skill has no row");
        return nullptr;
    }
    auto info = std::make_unique<SuperManagerCalcInfo>();
    info->bossId = boss.id;
    info->mineId = boss.areaId;
    info->tier = boss.tierId;
    info->level = boss.level;
    info->star = boss.star;
    info->skillType = SkillEffectType(skill->EffectType);
    info->skillValue = BossLogic::CalcSuperBossSkillValue(*cfg, boss.level, boss.star);
    info->workType = AreaType(skill->workType);
    info->cfg = cfg;
    info->skillCfg = skill;
    UpdateSuperBossBuffs(*info);
    // The entry lives on the heap, so its address holds while the vector grows.
    return managers.emplace_back(std::move(info)).get();
}

// An entry already there is changed in place and keeps its address and its mine; only star, level
// and what follows from them are renewed. An unknown boss is added, and null comes back if its
// rows are missing.
SuperManagerCalcInfo* SuperManagerCalculator::UpdateSuperBoss(const SuperBossInfo& boss) {
    auto info = GetSuperBoss(boss.id);
    if (!info) return AddSuperBoss(boss);
    info->star = boss.star;
    info->level = boss.level;
    info->skillValue = BossLogic::CalcSuperBossSkillValue(*info->cfg, boss.level, boss.star);
    UpdateSuperBossBuffs(*info);
    return info;
}

void SuperManagerCalculator::UpdateSuperBossBuffs(SuperManagerCalcInfo& boss) {
    // Cleared first, since slots that stay locked below aren't written.
    boss.buffs = {};
    // Below star 1 there is no star row, so no passive skill works.
    auto star = boss.star < 1 ? nullptr : BossLogic::GetStarCfg(boss.bossId, boss.star);
    const auto passives = BossLogic::PassiveSkills(*boss.cfg);
    for (size_t slot = 0; star && slot < passives.size(); slot++) {
        auto skill = boss.star >= passives[slot].star ? DataCache::Find<TableSkill>(passives[slot].id) : nullptr;
        // The passive says which column of the star row holds its factor, so the strength comes
        // from the star and the kind from the skill.
        if (skill) boss.buffs[slot] = {SkillEffectType(skill->EffectType), star->*passives[slot].value};
    }

    WorkerFactorInfo sum;
    for (auto& buff : boss.buffs) {
        if (buff.skType == None) break; // an empty slot hides those after it
        if (buff.skType == WorkerUpgrade) sum.upgradeFactor += buff.factor;
        // A combined skill adds to two sums: WorkerMuiltiSpeed to move and work speed,
        // WorkerAbillity to work speed and capacity.
        if (buff.skType == WorkerMoveSpeed || buff.skType == WorkerMuiltiSpeed) sum.moveSpeedFactor += buff.factor;
        if (buff.skType == WorkerWorkSpeed || buff.skType == WorkerMuiltiSpeed || buff.skType == WorkerAbillity)
            sum.workSpeedFactor += buff.factor;
        if (buff.skType == WorkerCapacity || buff.skType == WorkerAbillity) sum.capacityFactor += buff.factor;
    }
    // Factors add up and are then held at 1 or more: 1.5 and 2 give 3.5, and no buff gives 1,
    // which changes nothing in a product. The upgrade sum has no such floor and is 0 without a
    // buff.
    boss.workerFactor = {std::max(sum.moveSpeedFactor, 1.0), std::max(sum.workSpeedFactor, 1.0),
                         std::max(sum.capacityFactor, 1.0), sum.upgradeFactor};
}

SuperManagerCalcInfo* SuperManagerCalculator::GetSuperBoss(int bossId) const {
    for (auto& info : managers)
        if (info->bossId == bossId) return info.get();
    return nullptr;
}

// The manager stays owned and only loses its post.
void SuperManagerCalculator::OnMineRemoved(int mineId) {
    for (auto& info : managers)
        if (info->mineId == mineId) info->mineId = 0;
}

// Ask with a real mine id: 0 would match the managers that serve nowhere.
double SuperManagerCalculator::GetMinePassiveFactor(SkillEffectType type, int mineId) const {
    double sum = 0;
    for (auto& info : managers) {
        if (info->mineId != mineId) continue;
        for (auto& buff : info->buffs) {
            if (buff.skType == None) break;
            if (buff.skType == type) sum += buff.factor;
        }
    }
    // Without a matching passive, these two give 1 and the other types 0, so callers must know
    // which kind they asked for.
    return type == MineWorth || type == IdleIncome ? std::max(sum, 1.0) : sum;
}

// Research is looked up in the mainland's scope, whatever mine the player is in.
static double priceFactor(SkillEffectType type) {
    return CalcUtil::Discount(Calculation::I().Factor().research.GetFactor(type, MineScope{.mapType = MapType::Mainland}));
}
double SuperManagerCalculator::UpdateHireFactor() const { return priceFactor(SManagerHire); }
double SuperManagerCalculator::UpdateUpgradeFactor() const { return priceFactor(SManagerUpgrade); }
double SuperManagerCalculator::UpdatePromotionFactor() const { return priceFactor(SManagerPromotion); }
