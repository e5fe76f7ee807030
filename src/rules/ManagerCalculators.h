#pragma once
#include "core/Record.h"
#include "core/constants/Enums.h"
#include "rules/CalcUtil.h"
#include <array>
#include <memory>

class ResearchCalculator;
struct CompMap;
struct SuperBossInfo;
struct TableSkill;
struct TableSuperBoss;

// Multipliers of a worker group; upgradeFactor is on its level-up prices.
struct WorkerFactorInfo {
    double moveSpeedFactor = 0, workSpeedFactor = 0, capacityFactor = 0, upgradeFactor = 0;
};

// What research does for the managers of one kind of workers.
struct ManagerFactorInfo {
    double timeLastFactor = 0, cdFactor = 0, hireFactor = 0;
    double moveSpeedEffectFactor = 0, workSpeedEffectFactor = 0, capacityEffectFactor = 0, upgradeEffectFactor = 0;
};

// The skill of a normal manager with all research applied.
struct NormalManagerCalcInfo {
    SkillEffectType skillType = NoEffect;
    double skillValue = 0;
    double skillTime = 0; // seconds it works
    double cdTime = 0;    // and then rests
    const TableSkill* cfg = nullptr;
};

class NormalManagerCalculator {
public:
    void ResetManagerProps(const ResearchCalculator& research);
    const NormalManagerCalcInfo* GetManagerCalcInfo(int skillId) const;
    double hireFactor(AreaType area) const; // price cut on hiring

private:
    std::array<ManagerFactorInfo, 4> areaFactor; // by AreaType
    std::vector<NormalManagerCalcInfo> managers;
};

struct SuperManagerSkillInfo {
    SkillEffectType skType = NoEffect; // None: not unlocked
    double factor = 0;
};

struct SuperManagerCalcInfo {
    int bossId = 0;
    int mineId = 0; // where it serves, 0: nowhere
    int tier = 0;
    int level = 0;
    int star = 0;
    SkillEffectType skillType = NoEffect;
    double skillValue = 0;
    AreaType workType = AreaType::None;
    const TableSuperBoss* cfg = nullptr;
    const TableSkill* skillCfg = nullptr;
    std::array<SuperManagerSkillInfo, CalcUtil::MaxManagerPassiveSkillCount> buffs;
    WorkerFactorInfo workerFactor; // on the group it manages
};

class SuperManagerCalculator {
public:
    void SetData(const CompMap& map);
    SuperManagerCalcInfo* UpdateSuperBoss(const SuperBossInfo& boss); // after a hire, level-up or promotion
    SuperManagerCalcInfo* GetSuperBoss(int bossId) const;
    void OnMineRemoved(int mineId);

    // Sum of that passive skill over the super managers in the mine; at least 1 for multipliers.
    double GetMinePassiveFactor(SkillEffectType type, int mineId) const;

    // What research leaves of the prices of super managers.
    double UpdateHireFactor() const;
    double UpdateUpgradeFactor() const;
    double UpdatePromotionFactor() const;

private:
    SuperManagerCalcInfo* AddSuperBoss(const SuperBossInfo& boss);
    static void UpdateSuperBossBuffs(SuperManagerCalcInfo& boss);
    std::vector<std::unique_ptr<SuperManagerCalcInfo>> managers; // worker groups point at them
};
