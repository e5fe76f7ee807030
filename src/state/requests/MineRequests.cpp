/*
 * Carries out the requests about planets, mines and the mainland. Most functions prepare a reply
 * and give Reply an action that calls CompMap, Barriers or Mainland; the three unlock requests
 * meet in `unlock`. The last two only take in what the scene reports and have no reply. Frequent
 * income is stored with SaveIncome, the rest with Save.
 */
#include "state/requests/MineRequests.h"
#include "state/guidance/RecordMgr.h"
#include "state/mines/Barriers.h"
#include "state/mines/CompMap.h"
#include "state/mines/Mainland.h"
#include "state/requests/Request.h"

static CompMap& map() { return LocalData::GetComp<CompMap>(); }

// ---------- to open ----------

// The three ways to ask for it have one reply.
static void unlock(UnlockType type, int id, BuyType buyType, DifficultyType difficulty, int tier = 0, bool autoUnlock = false) {
    // Built before anything is unlocked, so areaId is the mine that was current when the request
    // came.
    S2CUnlockMapResponse rep{
        .unlockType = type, .unlockId = id, .tier = tier, .areaId = map().curAreaId, .difficultyType = difficulty};
    // These three types are handled by Mainland below, and their reply carries its FuncType.
    const bool inLand = type == UnlockType::Block || type == UnlockType::BlockAreaDifficulty || type == UnlockType::BlockArea;
    Reply(rep, inLand ? FuncType::Mainland : FuncType::None, [&] {
        switch (type) {
        case UnlockType::Map: return map().UnlockMap(id, rep);
        case UnlockType::Area: return map().UnlockArea(id, rep);
        case UnlockType::Tier: {
            bool done = map().UnlockTier(id, tier, buyType, rep, autoUnlock);
            // Replaces the requested tier with the number open after the unlock. GetAreaInfo
            // without an id gives the current mine, which need not be `id`. After a failure this
            // line leaves the tier alone.
            if (auto area = map().GetAreaInfo(); done && area) rep.tier = area->tier;
            return done;
        }
        case UnlockType::Block: return Mainland().UnlockBlock(id, rep);
        case UnlockType::BlockAreaDifficulty: return Mainland().UnlockDifficulty(id, difficulty, rep);
        case UnlockType::BlockArea: return Mainland().UnlockBlockArea(id, rep);
        }
        // Reached only by a type that has no case above.
        return false;
    });
}

// UnlockMap has two overloads, so the cast has to pick one. The parameter names are written out as
// text and must follow the order of that overload.
static const Request ActionUnlockMap("UnlockMap", static_cast<void (*)(UnlockType, int, BuyType)>(NetUtils::UnlockMap),
                                     S2CUnlockMapResponse::Event, "unlockType, unlockId, buyType");
void NetUtils::UnlockMap(UnlockType unlockType, int unlockId, BuyType buyType) {
    // Only BlockAreaDifficulty acts on the difficulty; for the other types Easy merely fills the
    // argument and shows up in the reply.
    unlock(unlockType, unlockId, buyType, DifficultyType::Easy);
}

// The second overload needs a request name of its own, so it is registered as UnlockDifficulty.
static const Request ActionUnlockDifficulty("UnlockDifficulty",
                                            static_cast<void (*)(UnlockType, int, DifficultyType)>(NetUtils::UnlockMap),
                                            S2CUnlockMapResponse::Event, "unlockType, unlockId, difficulty");
void NetUtils::UnlockMap(UnlockType unlockType, int unlockId, DifficultyType difficulty) {
    // The way of paying matters only in the Tier case, so Cash is a filler for a change of
    // difficulty.
    unlock(unlockType, unlockId, BuyType::Cash, difficulty);
}

REQUEST(UnlockTier, S2CUnlockMapResponse::Event, mineId, tierId, buyType, autoUnlock)
void NetUtils::UnlockTier(int mineId, int tierId, BuyType buyType, bool autoUnlock) {
    unlock(UnlockType::Tier, mineId, buyType, DifficultyType::Easy, tierId, autoUnlock);
}

REQUEST(OpeBarrier, S2CBarrierResponse::Event, opeType, areaId, tier, isFree)
void NetUtils::OpeBarrier(OpeBarrierType opeType, int areaId, int tier, bool isFree) {
    S2CBarrierResponse rep{.opeType = opeType, .areaId = areaId, .tier = tier, .isFree = isFree};
    // The tier isn't an argument of its own here; it is only in the reply.
    Reply(rep, FuncType::None, [&] { return Barriers().OpeBarrier(areaId, opeType, rep, isFree); });
}

// ---------- to play ----------

REQUEST(EnterMap, S2CEnterMapResponse::Event, areaId)
void NetUtils::EnterMap(int areaId) {
    S2CEnterMapResponse rep{.areaId = areaId};
    Reply(rep, FuncType::None, [&] { // each mine has been opened for itself
        bool done = map().EnterMap(areaId, rep);
        // Counted only after the mine has really been entered.
        if (done) RecordMgr::I().OnFinishSingleEvent(RecordType::EnterGame);
        return done;
    });
}

REQUEST(EndMap, S2CEndMapResponse::Event, areaId)
void NetUtils::EndMap(int areaId) {
    S2CEndMapResponse rep{.areaId = areaId};
    // Ends a mine of the mainland: Mainland does the work, not CompMap.
    Reply(rep, FuncType::None, [&] { return Mainland().EndBlockArea(areaId, rep); });
}

REQUEST(AreaUpgrade, S2CAreaUpgradeResponse::Event, areaId, upValue, areaType, tier, isConsume)
void NetUtils::AreaUpgrade(int areaId, int upValue, AreaType areaType, int tier, bool isConsume) {
    S2CAreaUpgradeResponse rep{.areaType = areaType, .areaId = areaId, .tier = tier};
    Reply(rep, FuncType::None, [&] {
        if (!map().AreaLevelUp(areaId, tier, upValue, areaType, isConsume, rep)) return false;
        // Set after success only, so a refused upgrade isn't reported here with the levels that
        // were asked for.
        rep.upValue = upValue;
        // Elevator and warehouse have tier 1, so a request with tier 0 still finds its part:
        // max(0, 1) is 1. It is copied after the upgrade and therefore shows the new level.
        if (auto part = map().GetAreaTierInfo(areaId, areaType, std::max(tier, 1))) rep.tierInfo = *part;
        return true;
    });
}

REQUEST(Revive, S2CReviveResponse::Event, areaId)
void NetUtils::Revive(int areaId) {
    S2CReviveResponse rep{.areaId = areaId};
    Reply(rep, FuncType::None, [&] { return map().AreaRevive(areaId, rep); });
}

REQUEST(AdBoost, S2CAdBoostResponse::Event, areaId, target)
void NetUtils::AdBoost(int areaId, AdBoostTargetType target) {
    S2CAdBoostResponse rep{.areaId = areaId, .target = target};
    Reply(rep, FuncType::AdBoost, [&] { return map().AdBoost(areaId, target, rep); });
}

REQUEST(CollectCash, S2CCollectCashResponse::Event, collectType, id, withAd, num)
void NetUtils::CollectCash(CollectType collectType, int id, bool withAd, double num) {
    S2CCollectCashResponse rep{.collectType = collectType, .id = id, .multiplied = withAd};
    // The component gets the reply and also its list, where it enters what was paid.
    Reply(
        rep, FuncType::None, [&] { return map().CollectCash(collectType, id, withAd, num, rep, rep.collectList); },
        collectType == CollectType::RuningArea ? LocalData::SaveIncome : LocalData::Save);
}
// Takes the RuningArea way, so it is stored with SaveIncome, and NetToGame can turn its reply into
// a GameOutput event.
void NetUtils::SendGainCash(int mineId, double num) { CollectCash(CollectType::RuningArea, mineId, false, num); }

// ---------- what the scene reports ----------

REQUEST(SendSyncTierCache, nullptr, areaId, list)
void NetUtils::SendSyncTierCache(int areaId, const std::vector<SyncTierInfo>& list) {
    map().SyncTierCache(areaId, list);
    LocalData::SaveIncome();
}

REQUEST(SyncGameGuide, nullptr, areaId, clickNum)
void NetUtils::SyncGameGuide(int areaId, int clickNum) {
    map().SyncGameGuide(areaId, clickNum);
    LocalData::Save();
}
