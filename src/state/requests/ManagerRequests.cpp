/*
 * Carries out what the player does with managers, normal and super. Each function prepares a reply
 * and gives Reply an action that calls MineManagers or SuperManagers. New ids don't come back from
 * those calls: the actions pick them up from CompMap, and only after success.
 */
#include "state/requests/ManagerRequests.h"
#include "rules/BossLogic.h"
#include "state/mines/CompMap.h"
#include "state/mines/MineManagers.h"
#include "state/mines/SuperManagers.h"
#include "state/requests/Request.h"

static CompMap& map() { return LocalData::GetComp<CompMap>(); }

REQUEST(OpeBoss, S2COpeAreaBossResponse::Event, opeType, areaId, bossId, areaType, tier, fullSell, holdingNum)
void NetUtils::OpeBoss(OpeBossType opeType, int areaId, int bossId, AreaType areaType, int tier, bool fullSell,
                       double holdingNum) {
    S2COpeAreaBossResponse rep{.opeType = opeType, .areaId = areaId, .bossId = bossId, .areaType = areaType, .tier = tier};
    // Only the assignment of a super manager reports a former place. In other cases, or if he
    // isn't found, preAreaId and preTier are left at 0 here.
    if (opeType == OpeBossType::Assign && BossLogic::IsSuperBoss(bossId))
        if (auto boss = SuperManagers().GetSuperBoss(bossId)) { // before it moves
            rep.preAreaId = boss->areaId;
            rep.preTier = boss->tierId;
        }
    auto carryOut = [&] {
        if (!MineManagers().OpeAreaBoss(opeType, areaId, bossId, areaType, tier, fullSell, holdingNum, rep)) return false;
        // A hire starts without a manager's id, so the reply gets the new one from the map once
        // the hire has succeeded.
        if (opeType == OpeBossType::Hire) rep.bossId = map().HireBossId;
        return true;
    };
    const bool isIncome = opeType == OpeBossType::SkillGainCash; // some skills pay with every load
    Reply(rep, FuncType::None, carryOut, isIncome ? LocalData::SaveIncome : LocalData::Save);
}
// The 0 stands for a manager who doesn't exist yet; OpeBoss puts the real id into the reply.
void NetUtils::BuyManager(int mineId, AreaType area, int tierId) { OpeBoss(OpeBossType::Hire, mineId, 0, area, tierId); }

REQUEST(UnlockSuperBoss, S2CUnlockSuperBossResponse::Event, isVip)
void NetUtils::UnlockSuperBoss(bool isVip) {
    S2CUnlockSuperBossResponse rep;
    Reply(rep, FuncType::None, [&] {
        bool done = SuperManagers().UnlockSuperBoss(isVip, rep);
        // Read after the unlock, because before it the field can't yet tell of the new manager.
        if (done) rep.superbossId = map().PreSuperBossId;
        return done;
    });
}

REQUEST(RerollSuperBoss, S2CRerollSuperBossResponse::Event)
void NetUtils::RerollSuperBoss() {
    S2CRerollSuperBossResponse rep;
    Reply(rep, FuncType::None, [&] {
        bool done = SuperManagers().RerollBoss(rep);
        // The same field as after an unlock, so both replies name the manager in the same way.
        if (done) rep.superbossId = map().PreSuperBossId;
        return done;
    });
}

REQUEST(UpgradeSuperBoss, S2CUpgradeSuperBossResponse::Event, id, upgrade)
void NetUtils::UpgradeSuperBoss(int id, bool upgrade) {
    S2CUpgradeSuperBossResponse rep{.superbossId = id, .upgrade = upgrade};
    // Two different operations behind one request; the flag in the reply tells which of them ran.
    Reply(rep, FuncType::None, [&] { return upgrade ? SuperManagers().Upgrade(id, rep) : SuperManagers().LevelUp(id, rep); });
}
