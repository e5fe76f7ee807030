/*
 * Handles the requests for managers of mines and for super managers. Some answers can't be known
 * from the request alone: where a manager stood must be read before the operation, and which one
 * was hired or drawn only after it. The order of the lines around each operation therefore
 * matters.
 */
#include "core/constants/Requests.h"
#include "rules/BossLogic.h"
#include "state/mines/CompMap.h"
#include "state/mines/MineManagers.h"
#include "state/mines/SuperManagers.h"
#include "state/requests/actions/Actions.h"
#include "state/requests/actions/Reply.h"

static CompMap& map() { return LocalData::GetComp<CompMap>(); }

void ActionOpeAreaBoss::TakeAction(const MessageData& msg) {
    S2COpeAreaBossResponse rep;
    rep.opeType = msg.opeType;
    rep.areaId = msg.areaId;
    rep.bossId = msg.bossId;
    rep.areaType = msg.areaType;
    rep.tier = msg.tier;
    // Only a super manager that is being assigned has a former place to report; if it isn't found,
    // both fields keep their defaults.
    if (msg.opeType == OpeBossType::Assign && BossLogic::IsSuperBoss(msg.bossId))
        if (auto boss = SuperManagers().GetSuperBoss(msg.bossId)) { // before it moves
            rep.preAreaId = boss->areaId;
            rep.preTier = boss->tierId;
        }
    bool done = MineManagers().OpeAreaBoss(msg.opeType, msg.areaId, msg.bossId, msg.areaType, msg.tier, msg.fullSell,
                                           msg.holdingNum, rep);
    // A hire reports the manager found in HireBossId, not the id in the request; other operations
    // keep the requested id.
    if (done && msg.opeType == OpeBossType::Hire) rep.bossId = map().HireBossId;
    Reply(rep, done);
}

void ActionUnlockSuperBoss::TakeAction(const MessageData& msg) {
    S2CUnlockSuperBossResponse rep;
    bool done = SuperManagers().UnlockSuperBoss(msg.isVip, rep);
    // PreSuperBossId is read only after success; after a failure it could name a candidate that
    // this request didn't bring.
    if (done) rep.superbossId = map().PreSuperBossId;
    Reply(rep, done);
}

void ActionRerollSuperboss::TakeAction(const MessageData& msg) {
    S2CRerollSuperBossResponse rep;
    bool done = SuperManagers().RerollBoss(rep);
    if (done) rep.superbossId = map().PreSuperBossId;
    Reply(rep, done);
}

void ActionUpgradeSuperBoss::TakeAction(const MessageData& msg) {
    S2CUpgradeSuperBossResponse rep;
    rep.superbossId = msg.superbossId;
    rep.upgrade = msg.upgrade;
    // One request covers two operations: upgrade set calls Upgrade, otherwise LevelUp, and the
    // reply repeats the flag so that a listener can tell them apart.
    bool done = msg.upgrade ? SuperManagers().Upgrade(msg.superbossId, rep) : SuperManagers().LevelUp(msg.superbossId, rep);
    Reply(rep, done);
}
