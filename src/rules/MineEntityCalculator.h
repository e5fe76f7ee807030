#pragma once
#include "rules/ManagerCalculators.h"
#include "rules/TierLevelConfig.h"
#include "rules/WorkerProps.h"

struct AreaTierInfo;
class MineCalculator;

// The manager of a worker group as the calculation sees it.
struct ManagerCalcInfo {
    bool isSuper = false;
    bool isActive = false; // its timed skill runs
    double factor = 0;     // that skill's value
    SkillEffectType skType = NoEffect;
    const SuperManagerCalcInfo* superBoss = nullptr;
};

// One worker group: what its level, the mine's multipliers and its manager make of it.
// The miners of a tier, the elevator and the warehouse differ in the way they walk and the time they work.
class MineEntityCalculator {
public:
    virtual ~MineEntityCalculator() = default;

    AreaType areaType = AreaType::None;
    int tierId = 0;
    int level = 0;
    const TableWorkerLevelUp* curCfg = nullptr;
    const WorkerFactorInfo* factor = nullptr; // the mine's, for this kind of workers
    const MineCalculator* belongMine = nullptr;
    int bossId = 0;
    ManagerCalcInfo managerInfo;
    WorkerFactorInfo finalFactor; // with the manager

    int workerNum = 0;
    double wayLength = 0, workSpeed = 0, moveSpeed = 0, capacity = 0;
    double gainPerSecond = 0;     // with the manager's timed skill
    double idleCashPerSecond = 0; // without it

    // What is left of a rate when the player looks away: a station without a manager stands still.
    double Unwatched(double perSecond) const { return bossId > 0 ? perSecond : 0; }

    void SetData(const AreaTierInfo& tier, const MineCalculator& mine, const WorkerFactorInfo& fct);
    void SetManager(int id);
    void UpdateFinalFactor();
    void RefreshProps();

    double UpgradeCostAtLevel(int lv) const; // without the mine's difficulty; 0 beyond the last level
    // How many levels that cash pays for, and their price.
    void GetTierMaxUpgrade(double difficalty, double currentCash, int& upLevel, double& cost) const;
    void ParseToPropty(GameEntityPropInfo& info) const;
    void ParseToProptyAtLevel(int lv, GameEntityUIPropInfo& info) const;

    virtual int MaxLevel() const = 0;
    virtual double WayLengthAtLevel(int lv) const = 0;

protected:
    virtual double WorkingTime(double cap, double speed) const { return 2 * cap / speed; }
    // What the workers bring per second: each walks there and back and works on its load.
    double GainPerSecond(double way, double move, double work, double cap, int workers) const;
};

class TierCalculator : public MineEntityCalculator {
public:
    int MaxLevel() const override { return CalcUtil::MaxCorridorLevel; }
    double WayLengthAtLevel(int lv) const override {
        return CalcUtil::CorridorStartLength + CalcUtil::CorridorMaxLength * (double(lv - 1) / CalcUtil::MaxCorridorLevel);
    }

protected:
    double WorkingTime(double cap, double speed) const override { return cap / speed; }
};

class ElevatorCalculator : public MineEntityCalculator {
public:
    int MaxLevel() const override { return CalcUtil::MaxElevatorLevel; }
    double WayLengthAtLevel(int lv) const override; // grows with every tier
};

class WarehouseCalculator : public MineEntityCalculator {
public:
    int MaxLevel() const override { return CalcUtil::MaxGroundLevel; }
    double WayLengthAtLevel(int) const override { return CalcUtil::GroundLength; }
};
