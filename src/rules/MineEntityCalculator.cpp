/*
 * Turns a worker group's level row, the mine's multipliers and its manager into speeds, capacity
 * and income per second. SetData picks the row and hands over to SetManager, UpdateFinalFactor and
 * RefreshProps in turn, each building on what the one before left in the fields. SetManager alone
 * changes no figures, so UpdateFinalFactor has to follow it. The price and preview methods read
 * the same finalFactor and make sense only after that chain has run.
 */
#include "rules/MineEntityCalculator.h"
#include "core/constants/Effects.h"
#include "rules/BossLogic.h"
#include "rules/Calculation.h"
#include "state/mines/CompMap.h"
#include "state/mines/MineManagers.h"
#include "state/mines/SuperManagers.h"
#include "state/save/LocalData.h"

void MineEntityCalculator::SetData(const AreaTierInfo& tier, const MineCalculator& mine, const WorkerFactorInfo& fct) {
    static const TableWorkerLevelUp none; // a level without a row earns nothing
    areaType = tier.areaType;
    tierId = tier.tier;
    level = tier.level;
    // The row is looked up for a level between 1 and MaxLevel, so level 0 reads row 1, while the
    // field level keeps what the tier holds.
    curCfg = TierLevelConfig::ConfigAtLevel(std::clamp(level, 1, MaxLevel()), areaType, mine.mapType, tierId);
    if (!curCfg) curCfg = &none;
    // Both are kept as pointers, so mine and factor must outlive the group. They have to be set
    // before SetManager, which reads belongMine.
    factor = &fct;
    belongMine = &mine;
    SetManager(tier.bossId);
    UpdateFinalFactor();
}

void MineEntityCalculator::SetManager(int id) {
    bossId = id;
    // Cleared first, so that each early return below leaves a manager without a running skill.
    managerInfo = {};
    if (id <= 0) return;
    auto& calculation = Calculation::I();
    managerInfo.isSuper = BossLogic::IsSuperBoss(id);
    // Set before the check of the current mine: the lasting factors of a super manager count in
    // any mine, only his timed skill is bound to the one being played.
    if (managerInfo.isSuper) managerInfo.superBoss = calculation.GetSuperManagerInfo(id);
    if (belongMine->mineId != calculation.currentMineId) return; // timed skills run in the mine being played only

    auto& map = LocalData::GetComp<CompMap>();
    if (managerInfo.isSuper) {
        auto boss = SuperManagers(map).GetSuperBoss(id);
        if (!boss || !managerInfo.superBoss) return;
        managerInfo.skType = managerInfo.superBoss->skillType;
        managerInfo.factor = managerInfo.superBoss->skillValue;
        managerInfo.isActive = boss->skillState == SkillState::Using;
    } else {
        auto boss = MineManagers(map).GetNormalBoss(belongMine->mineId, areaType, id);
        auto skill = boss ? calculation.GetManagerTrulyInfo(boss->skillId) : nullptr;
        if (!skill) return;
        managerInfo.skType = skill->skillType;
        managerInfo.factor = skill->skillValue;
        managerInfo.isActive = boss->skillState == SkillState::Using;
    }
}

void MineEntityCalculator::UpdateFinalFactor() {
    // Starts from a fresh copy of the mine's factor, so repeated calls don't pile up the manager's
    // share.
    finalFactor = *factor;
    auto& f = finalFactor;
    if (managerInfo.superBoss) {
        auto& own = managerInfo.superBoss->workerFactor;
        // This factor scales a price, so the manager's value goes through Discount, while the
        // other three multiply directly.
        f.upgradeFactor *= CalcUtil::Discount(own.upgradeFactor);
        f.workSpeedFactor *= own.workSpeedFactor;
        f.moveSpeedFactor *= own.moveSpeedFactor;
        f.capacityFactor *= own.capacityFactor;
    }
    if (managerInfo.isActive) {
        double value = managerInfo.factor;
        switch (managerInfo.skType) {
        case SkillEffectType::WorkerUpgrade: f.upgradeFactor *= CalcUtil::Discount(value); break;
        case SkillEffectType::WorkerMoveSpeed: f.moveSpeedFactor *= value; break;
        case SkillEffectType::WorkerWorkSpeed: f.workSpeedFactor *= value; break;
        case SkillEffectType::WorkerCapacity: f.capacityFactor *= value; break;
        case SkillEffectType::WorkerMuiltiSpeed: f.moveSpeedFactor *= value, f.workSpeedFactor *= value; break;
        // Load and work speed grow together, so the working time stays the same: a value of 2
        // exactly doubles the income.
        case SkillEffectType::WorkerAbillity: f.workSpeedFactor *= value, f.capacityFactor *= value; break;
        default: break; // the special skills pay cash of their own
        }
    }
    RefreshProps();
}

void MineEntityCalculator::RefreshProps() {
    Calculation::I().Changed();
    auto& row = *curCfg;
    workerNum = row.WorkerNumber;
    wayLength = WayLengthAtLevel(level);
    workSpeed = row.WorkSpeed * finalFactor.workSpeedFactor;
    moveSpeed = row.MoveSpeed * finalFactor.moveSpeedFactor;
    capacity = row.Capacity * finalFactor.capacityFactor;
    gainPerSecond = GainPerSecond(wayLength, moveSpeed, workSpeed, capacity, workerNum);
    if (!managerInfo.isActive) {
        idleCashPerSecond = gainPerSecond;
        return;
    }
    // While a skill runs, the idle income is worked out anew from the row, the mine's factor and
    // the super manager's lasting factors, leaving the skill out. A normal manager has no lasting
    // factors, so ones take their place.
    static const WorkerFactorInfo one{1, 1, 1, 0};
    auto& own = managerInfo.superBoss ? managerInfo.superBoss->workerFactor : one;
    idleCashPerSecond = GainPerSecond(wayLength, row.MoveSpeed * factor->moveSpeedFactor * own.moveSpeedFactor,
                                      row.WorkSpeed * factor->workSpeedFactor * own.workSpeedFactor,
                                      row.Capacity * factor->capacityFactor * own.capacityFactor, workerNum);
}

double MineEntityCalculator::GainPerSecond(double way, double move, double work, double cap, int workers) const {
    // Written as a negation so that NaN gives 0 as well; it also keeps the divisions below from a
    // zero speed.
    if (!(way > 0 && move > 0 && work > 0 && cap > 0)) return 0;
    // Two miners with way 10, move 5, capacity 100 and work speed 50 walk 4 seconds and work 2,
    // which makes 200 / 6 = 33.3 per second. In the elevator the work takes 4 seconds, which makes
    // 25.
    return workers * cap / (2 * way / move + WorkingTime(cap, work));
}

double MineEntityCalculator::UpgradeCostAtLevel(int lv) const {
    auto row = TierLevelConfig::ConfigAtLevel(lv, areaType, belongMine->mapType, tierId);
    return row ? row->Cost * finalFactor.upgradeFactor : 0;
}

void MineEntityCalculator::GetTierMaxUpgrade(double difficalty, double currentCash, int& upLevel, double& cost) const {
    upLevel = 0, cost = 0;
    // The price of a step stands in the row of the level it leads to. With prices of 10, 12 and 15
    // and cash of 25, two levels are bought for 22, as the third would make 37.
    for (int lv = level + 1; lv <= MaxLevel(); lv++) {
        double next = UpgradeCostAtLevel(lv) * difficalty;
        // A missing row costs 0 and ends the count; otherwise levels without a row would pass as
        // free.
        if (next <= 0 || cost + next > currentCash) break;
        upLevel++;
        cost += next;
    }
}

void MineEntityCalculator::ParseToPropty(GameEntityPropInfo& info) const {
    info = {workerNum, moveSpeed, workSpeed, capacity, wayLength};
}

// Shows another level under the present finalFactor, a running skill included. Without a row for
// that level the result stays all zeros.
void MineEntityCalculator::ParseToProptyAtLevel(int lv, GameEntityUIPropInfo& info) const {
    info = {};
    auto row = TierLevelConfig::ConfigAtLevel(lv, areaType, belongMine->mapType, tierId);
    if (!row) return;
    info.workerNum = row->WorkerNumber;
    info.moveSpeed = row->MoveSpeed * finalFactor.moveSpeedFactor;
    info.workSpeed = row->WorkSpeed * finalFactor.workSpeedFactor;
    info.capacity = row->Capacity * finalFactor.capacityFactor;
    info.gainPerSecond = GainPerSecond(WayLengthAtLevel(lv), info.moveSpeed, info.workSpeed, info.capacity, info.workerNum);
}

// With 3 tiers the way is 4, whatever the level. RefreshProps stores the length, so a new tier
// counts only after the next refresh.
double ElevatorCalculator::WayLengthAtLevel(int) const { return belongMine->tierCount + 1; }
