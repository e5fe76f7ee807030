/*
 * Handles the requests for maps, areas, tiers, barriers and collected cash. Most of the work goes
 * to CompMap, while blocks and the end of an area go to Mainland and barriers to Barriers. The
 * replies start as an echo of the request, and some fields are then corrected from the state once
 * the operation has succeeded. The two Sync handlers only pass their values on and answer nothing.
 */
#include "rules/Calculation.h"
#include "state/guidance/RecordMgr.h"
#include "state/mines/Barriers.h"
#include "state/mines/CompMap.h"
#include "state/mines/Mainland.h"
#include "state/requests/actions/Actions.h"
#include "state/requests/actions/Reply.h"

static CompMap& map() { return LocalData::GetComp<CompMap>(); }

void ActionUnlockMap::TakeAction(const MessageData& msg) {
    S2CUnlockMapResponse rep;
    rep.unlockType = msg.unlockType;
    rep.unlockId = msg.unlockId;
    rep.tier = msg.tier;
    rep.difficultyType = msg.difficultyType;
    // Taken before the switch, so it is the area that was current when the request came, even if
    // unlocking changes that.
    rep.areaId = map().curAreaId;
    // An unlock type without a case leaves this false, and the reply then goes out without
    // Success.
    bool done = false;
    switch (msg.unlockType) {
    case UnlockType::Map: done = map().UnlockMap(msg.unlockId, rep); break;
    case UnlockType::Area: done = map().UnlockArea(msg.unlockId, rep); break;
    case UnlockType::Tier:
        done = map().UnlockTier(msg.unlockId, msg.tier, msg.buyType, rep, msg.autoUnlock);
        // After success the tier comes from the area and replaces the requested one: if the area
        // now stands at 4, the reply says 4 whatever was asked. Without an area, or after a
        // refusal, the requested tier stays.
        if (auto area = map().GetAreaInfo(); done && area) rep.tier = area->tier;
        break;
    case UnlockType::Block: done = Mainland().UnlockBlock(msg.unlockId, rep); break;
    case UnlockType::BlockAreaDifficulty: done = Mainland().UnlockDifficulty(msg.unlockId, msg.difficultyType, rep); break;
    case UnlockType::BlockArea: done = Mainland().UnlockBlockArea(msg.unlockId, rep); break;
    }
    Reply(rep, done);
}

void ActionEnterMap::TakeAction(const MessageData& msg) {
    S2CEnterMapResponse rep;
    rep.areaId = msg.areaId;
    bool done = map().EnterMap(msg.areaId, rep);
    // Recorded only when the map was really entered, and before the reply goes out, so listeners
    // run after the record.
    if (done) RecordMgr::I().OnFinishSingleEvent(RecordType::EnterGame);
    Reply(rep, done);
}

void ActionEndMap::TakeAction(const MessageData& msg) {
    S2CEndMapResponse rep;
    rep.areaId = msg.areaId;
    Reply(rep, Mainland().EndBlockArea(msg.areaId, rep));
}

// Sends no reply; the list is the caller's own vector, not a copy.
void ActionSyncTierCache::TakeAction(const MessageData& msg) { map().SyncTierCache(msg.areaId, msg.list); }

void ActionSyncGameGuide::TakeAction(const MessageData& msg) { map().SyncGameGuide(msg.areaId, msg.clickNum); }

void ActionAdBoost::TakeAction(const MessageData& msg) {
    S2CAdBoostResponse rep;
    rep.areaId = msg.areaId;
    rep.target = msg.target;
    Reply(rep, map().AdBoost(msg.areaId, msg.target, rep));
}

void ActionBarrier::TakeAction(const MessageData& msg) {
    S2CBarrierResponse rep;
    rep.opeType = msg.opeType;
    rep.areaId = msg.areaId;
    rep.tier = msg.tier;
    rep.isFree = msg.isFree;
    Reply(rep, Barriers().OpeBarrier(msg.areaId, msg.opeType, rep, msg.isFree));
}

void ActionRevive::TakeAction(const MessageData& msg) {
    S2CReviveResponse rep;
    rep.areaId = msg.areaId;
    Reply(rep, map().AreaRevive(msg.areaId, rep));
}

void ActionAreaUpgrade::TakeAction(const MessageData& msg) {
    S2CAreaUpgradeResponse rep;
    rep.areaType = msg.areaType;
    rep.areaId = msg.areaId;
    rep.tier = msg.tier;
    bool done = map().AreaLevelUp(msg.areaId, msg.tier, msg.upValue, msg.areaType, msg.isConsume, rep);
    if (done) {
        // Set only on success, so a refused upgrade doesn't report levels that weren't gained.
        rep.upValue = msg.upValue;
        if (auto part = map().GetAreaTierInfo(msg.areaId, msg.areaType, msg.tier)) {
            // The recalculation comes before the copy below, so anything it changes in the part is
            // in the reply; the other way round the message could carry old values.
            Calculation::I().ChangeTierInfo(msg.areaId, part);
            rep.tierInfo = *part;
        }
    }
    Reply(rep, done);
}

void ActionCollectCash::TakeAction(const MessageData& msg) {
    S2CCollectCashResponse rep;
    rep.collectType = msg.collectType;
    rep.id = msg.id;
    // The list is a member of the reply, passed separately for the operation to fill; both must be
    // complete before Reply moves the message away.
    bool done = map().CollectCash(msg.collectType, msg.id, msg.withAd, msg.num, rep, rep.collectList);
    Reply(rep, done);
}
