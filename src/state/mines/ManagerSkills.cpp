/*
 * Moves the active skills of managers along with the clock and pays the cash that some of them
 * earn. A skill keeps only its state and the time this state began; UpdateBossState works out from
 * both what holds now, so it has to run before an old state is relied on. The calls for one
 * manager look him up through MineManagers, check or update his state and leave any payment to
 * DealWithSpecialSkill, which adds the cash and sends an event.
 */
#include "state/mines/ManagerSkills.h"
#include "core/EventMgr.h"
#include "core/constants/Effects.h"
#include "core/constants/Events.h"
#include "core/constants/Requests.h"
#include "core/tables/ManagerRows.h"
#include "rules/BossLogic.h"
#include "rules/CalcUtil.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "state/Upward.h"
#include "state/goods/CompCash.h"
#include "state/guidance/RecordMgr.h"
#include "state/mines/CompMap.h"
#include "state/mines/MineManagers.h"
#include "state/news/GameEventData.h"
#include "state/requests/ManagerRequests.h"
#include "state/requests/NetMessageBase.h"
#include "state/save/LocalData.h"

// The cast needs ids and types to agree: a boss that is not super by its id must be a
// NormalBossInfo, the type that has a skillId.
static int skillIdOf(const BossInfo& boss) {
    return BossLogic::IsSuperBoss(boss.id) ? 0 : static_cast<const NormalBossInfo&>(boss).skillId;
}

bool ManagerSkills::UseSkill(int areaId, int bossId, AreaType areaType, int tier, NetMessageBase& rep) {
    auto boss = MineManagers(map).GetBossInfo(bossId, areaId, areaType, tier);
    if (!boss) return rep.InvalidValue(NetErrorCode::UngetBoss, bossId);
    if (boss->skillState == SkillState::InCooling) UpdateBossState(*boss, skillIdOf(*boss), false); // he may have rested enough
    if (boss->skillState != SkillState::Idle) return false;
    BossLogic::ChangeBossState(*boss, SkillState::Using, DateTime::now());
    RecordMgr::I().OnFinishSingleEvent(RecordType::UseSkill);
    return true;
}

// Brings a skill up to the present time; true when its state changed.
// Super managers know their skill themselves and pass the skill id 0.
bool ManagerSkills::UpdateBossState(BossInfo& boss, int skillId, bool forceCooling) {
    auto now = DateTime::now();
    auto change = [&](SkillState state, DateTime time) { return BossLogic::ChangeBossState(boss, state, time), true; };
    auto need = [&](SkillState state) { return BossLogic::GetStateNeedTime(boss.id, skillId, state); };
    bool isUsing = boss.skillState == SkillState::Using;

    if (boss.skillState == SkillState::Idle) return false;
    double time = need(boss.skillState);
    // A state with a negative time has no end to wait for: a skill in use goes to cooling at once,
    // a cooling one stays as it is.
    if (time < 0) return isUsing && change(SkillState::InCooling, now);
    // Otherwise the difference below would be negative and the state would last until the clock
    // had caught up. A skill in use ends, a cooling one starts its wait again.
    if (now < boss.skillChangeTime) // the clock was set back
        return change(isUsing ? SkillState::InCooling : boss.skillState, now);
    if (now - boss.skillChangeTime <= time) return isUsing && forceCooling && change(SkillState::InCooling, now);
    if (boss.skillState == SkillState::InCooling) return change(SkillState::Idle, now);
    if (isUsing) {
        // Cooling counts from the end of use, not from now. With 60 seconds of use and 300 of
        // cooling, a skill begun at 0 and looked at after 200 has been cooling since 60; looked at
        // after 400 it is idle, as 340 is more than 300.
        auto end = boss.skillChangeTime.addSeconds(time);
        if (now - end > need(SkillState::InCooling)) return change(SkillState::Idle, now);
        return change(SkillState::InCooling, end);
    }
    return true;
}

// The scene reports that a skill's time is over, with the ore that a piggy bank has gathered. That ore is always paid,
// also when something else has ended the skill before, or when the scene closes while it still runs.
bool ManagerSkills::CheckUpdateBossState(int areaId, int bossId, AreaType areaType, int tier, double holdingNum) {
    auto boss = MineManagers(map).GetBossInfo(bossId, areaId, areaType, tier);
    if (!boss) return false;
    // Has to be read before the update, which overwrites it. The end of cooling is a change as
    // well, but not the end of a use.
    bool wasUsing = boss->skillState == SkillState::Using;
    bool changed = UpdateBossState(*boss, skillIdOf(*boss), false);
    bool paid =
        ((changed && wasUsing) || holdingNum > 0) && DealWithSpecialSkill(areaId, *boss, areaType, tier, holdingNum, true);
    return changed || paid;
}

bool ManagerSkills::BossSkillOutPut(int areaId, int bossId, AreaType areaType, int tier, double holdingNum, NetMessageBase& rep) {
    auto boss = MineManagers(map).GetBossInfo(bossId, areaId, areaType, tier);
    if (!boss) return rep.InvalidValue(NetErrorCode::UngetBoss, bossId);
    if (boss->skillState != SkillState::Using) return rep.InvalidValue(NetErrorCode::BossSkillInUsing, bossId);
    DealWithSpecialSkill(areaId, *boss, areaType, tier, holdingNum, false);
    return true;
}

// Pays what a special skill earned, if anything. A piggy bank pays at its end, the others while they run.
bool ManagerSkills::DealWithSpecialSkill(int areaId, const BossInfo& boss, AreaType areaType, int tier, double holdingNum,
                                         bool isChangeState) {
    auto& calc = Calculation::I();
    int skillId = 0;
    auto skillType = SkillEffectType::None;
    double value = 0;
    if (BossLogic::IsSuperBoss(boss.id)) {
        auto info = calc.GetSuperManagerInfo(boss.id);
        if (!info) return false;
        skillId = info->skillCfg->SkillId, skillType = info->skillType, value = info->skillValue;
    } else {
        skillId = skillIdOf(boss);
        auto info = calc.GetManagerTrulyInfo(skillId);
        if (!info) return false;
        skillType = info->skillType, value = info->skillValue;
    }

    double amount = 0;
    // A piggy bank of value 3 that gathered 200 pays 600 when isChangeState is true, and nothing
    // in the reports while it runs.
    if (skillType == SkillEffectType::SSPigBank) {
        if (isChangeState) amount = value * holdingNum;
    } else if (!isChangeState && areaId == calc.CurrentId()) {
        // Only the mine that Calculation holds as current gets here; for another one the amount
        // stays 0.
        auto mine = calc.GetMineCalculator(areaId);
        auto entity = mine ? mine->GetEntityCalculator(areaType, tier) : nullptr;
        if (!entity) return false;
        double running = calc.Current().runingFactor;
        if (skillType == SkillEffectType::SSIncomeImmediately) amount = value * holdingNum * running;
        // One call pays for one interval, whatever holdingNum says, so the income depends on how
        // often the caller reports.
        if (skillType == SkillEffectType::SSIncomePerSecond)
            amount = entity->gainPerSecond * value * running * CalcUtil::SSIncomeInterval;
    }
    // Turns away NaN as well, which a test for amount <= 0 would let through.
    if (!(amount > 0)) return false;
    LocalData::GetComp<CompCash>().Add(MapLogic::GetAreaCashType(areaId), amount);

    GameSpecialSkillEventData data;
    data.mineId = areaId;
    data.area = areaType;
    data.tierId = tier;
    data.skillId = skillId;
    data.skType = skillType;
    // A piggy bank reports what went in and what was paid, 200 and 600 in the example above; the
    // other skills report the paid amount twice.
    data.origenNum = skillType == SkillEffectType::SSPigBank ? holdingNum : amount;
    data.effctNum = amount;
    QEventMgr::I().dispatchEvent(GameEvent::GameSpecialSkill, data);
    return true;
}

static void update(BossInfo& boss) { ManagerSkills::UpdateBossState(boss, skillIdOf(boss), false); }

void ManagerSkills::UpdateBossStateByArea(const Ref<AreaInfo>& areaInfo) {
    if (!areaInfo) return;
    Upward::I().SettleScene();
    for (auto& [type, group] : areaInfo->bossDic)
        for (auto& boss : group.bossList) update(*boss);
    // Super managers are not in bossDic, so they are brought up to date here, also those who serve
    // in another mine.
    for (auto& boss : map.superBossList) update(*boss);
}

// Ends the skills of the current mine whose time is over. A scene does that itself, to the moment.
void ManagerSkills::EndSkills() {
    if (Upward::I().CurrentMine() == map.curAreaId) return;
    auto area = map.GetAreaInfo();
    if (!area) return;
    for (auto& slot : area->tierInfos) {
        auto boss = slot->bossId > 0 ? MineManagers(map).GetBossInfo(slot->bossId, slot->areaType, slot->tier) : nullptr;
        if (!boss || (boss->skillState != SkillState::Using && boss->skillState != SkillState::InCooling)) continue;
        // The comparison below is strict, as in UpdateBossState, where a state still holds at its
        // exact end; so the request does not go out too early. The state is not changed here.
        double need = BossLogic::GetStateNeedTime(boss->id, skillIdOf(*boss), boss->skillState);
        if (need >= 0 && DateTime::now() - boss->skillChangeTime > need)
            NetUtils::OpeBoss(OpeBossType::ChangeState, map.curAreaId, boss->id, slot->areaType, slot->tier);
    }
}

// Ends the cooling of managers who have a post in this mine. Skills in use run on, and managers
// without a post there keep their wait.
void ManagerSkills::ResetCurBossSkillState(int mineId) {
    auto area = map.GetAreaInfo(mineId);
    if (!area) return;
    for (auto& slot : area->tierInfos) {
        auto boss = MineManagers(map).GetBossAtArea(mineId, slot->areaType, slot->tier);
        if (!boss || boss->skillState != SkillState::InCooling) continue;
        BossLogic::ChangeBossState(*boss, SkillState::Idle, DateTime::now());
    }
}

void ManagerSkills::CorrectAllBossSkillTime() {
    // A skill that began later than now ends: the clock was set back.
    for (auto& boss : map.superBossList) update(*boss);
    // Walks the managers directly, since UpdateBossStateByArea would settle the scene and go
    // through the super managers again for each mine.
    for (auto& area : map.AllAreas())
        for (auto& [type, group] : area->bossDic)
            for (auto& boss : group.bossList) update(*boss);
}
