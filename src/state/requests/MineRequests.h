/*
 * Declares the requests that open, play and improve mines, with their replies. The unlock requests
 * share one reply, and so do CollectCash and SendGainCash. SendSyncTierCache and SyncGameGuide go
 * the other way: they bring the scene's numbers into the state and are not answered.
 */
#pragma once
#include "core/constants/Requests.h"
#include "state/mines/MapRecords.h"
#include "state/requests/NetMessageBase.h"
#include "state/requests/Records.h"
#include <optional>

// Planets, mines and their stations, the mainland.
namespace NetUtils {
// The type of the third argument chooses the overload: a BuyType here, a DifficultyType in the
// next one.
void UnlockMap(UnlockType unlockType, int unlockId, BuyType buyType);
void UnlockMap(UnlockType unlockType, int unlockId, DifficultyType difficulty);
void UnlockTier(int mineId, int tierId, BuyType buyType, bool autoUnlock);
void EnterMap(int areaId);
void EndMap(int areaId);
// `upValue` is the number of levels. `tier` may be 0 for the elevator and the warehouse when the
// part is looked up for the reply.
void AreaUpgrade(int areaId, int upValue, AreaType areaType, int tier, bool isConsume);
void OpeBarrier(OpeBarrierType opeType, int areaId, int tier, bool isFree);
void Revive(int areaId);
void AdBoost(int areaId, AdBoostTargetType target);
// `withAd` comes back in the reply as `multiplied`.
void CollectCash(CollectType collectType, int id, bool withAd, double num);
void SendGainCash(int mineId, double num);                                 // by the workers of the mine on screen
void SendSyncTierCache(int areaId, const std::vector<SyncTierInfo>& list); // the ore they have piled up
void SyncGameGuide(int areaId, int clickNum);
} // namespace NetUtils

// Answers both forms of UnlockMap as well as UnlockTier, so a listener has to look at unlockType
// first: it decides whether unlockId means a map, a mine or a block.
struct S2CUnlockMapResponse : NetMessageBase {
    static constexpr const char* Event = "NetUnlockMapRep";
    UnlockType unlockType{};
    int unlockId = 0;
    BuyType buyType{}; // not told
    int tier = 0;      // after a tier was unlocked: the open tiers of the current mine
    int areaId = 0;    // the current mine when the request came
    // Easy unless the request was made with a difficulty.
    DifficultyType difficultyType{};
    FIELDS_OF(S2CUnlockMapResponse, NetMessageBase, unlockType, unlockId, buyType, tier, areaId, difficultyType)
};
struct S2CEnterMapResponse : NetMessageBase {
    static constexpr const char* Event = "NetEnterMapRep";
    int areaId = 0;
    FIELDS_OF(S2CEnterMapResponse, NetMessageBase, areaId)
};
struct S2CEndMapResponse : NetMessageBase {
    static constexpr const char* Event = "NetEndMapRep";
    int areaId = 0;
    FIELDS_OF(S2CEndMapResponse, NetMessageBase, areaId)
};
struct S2CAreaUpgradeResponse : NetMessageBase {
    static constexpr const char* Event = "NetAreaUpgradeRep";
    AreaType areaType{};
    int areaId = 0;
    // As requested, so it can be 0 where tierInfo shows the part at tier 1.
    int tier = 0;
    int upValue = 0;                      // levels bought
    // Empty if the upgrade failed or the part wasn't found; test it before use.
    std::optional<AreaTierInfo> tierInfo; // the part after the change
    FIELDS_OF(S2CAreaUpgradeResponse, NetMessageBase, areaType, areaId, tier, upValue, tierInfo)
};
struct S2CBarrierResponse : NetMessageBase {
    static constexpr const char* Event = "NetBarrierRep";
    // Tells which step on the barrier this answers, as all of them share the reply.
    OpeBarrierType opeType{};
    int areaId = 0;
    int tier = 0;
    bool isFree = false;
    FIELDS_OF(S2CBarrierResponse, NetMessageBase, opeType, areaId, tier, isFree)
};
struct S2CReviveResponse : NetMessageBase {
    static constexpr const char* Event = "NetReviveRep";
    int areaId = 0;
    FIELDS_OF(S2CReviveResponse, NetMessageBase, areaId)
};
struct S2CAdBoostResponse : NetMessageBase {
    static constexpr const char* Event = "NetAdBoostReq";
    int areaId = 0;
    AdBoostTargetType target{};
    FIELDS_OF(S2CAdBoostResponse, NetMessageBase, areaId, target)
};
struct S2CCollectCashResponse : NetMessageBase {
    static constexpr const char* Event = "NetCollectCashRep";
    CollectType collectType{};
    int id = 0;
    // May be empty, so check before taking the first entry, as NetToGame does.
    std::vector<CollectInfo> collectList; // already paid
    // Not among the fields listed below, unlike the others.
    bool multiplied = false;              // by a film, or for gems
    FIELDS_OF(S2CCollectCashResponse, NetMessageBase, collectType, id, collectList)
};
