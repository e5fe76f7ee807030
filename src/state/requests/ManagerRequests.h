/*
 * Declares the requests about managers and their replies. OpeBoss covers all operations on a
 * manager's post, told apart by OpeBossType, while super managers have their own requests for
 * unlocking, rerolling and improving.
 */
#pragma once
#include "core/constants/Requests.h"
#include "state/requests/NetMessageBase.h"

namespace NetUtils {
// `fullSell` and `holdingNum` go to MineManagers but aren't repeated in the reply.
void OpeBoss(OpeBossType opeType, int areaId, int bossId, AreaType areaType, int tier, bool fullSell = false,
             double holdingNum = 0);
// Short for OpeBoss with Hire; it is answered by S2COpeAreaBossResponse.
void BuyManager(int mineId, AreaType area, int tierId);
void UnlockSuperBoss(bool isVip);
void RerollSuperBoss();
void UpgradeSuperBoss(int id, bool upgrade); // `upgrade`: one more star, not one more level
} // namespace NetUtils

struct S2COpeAreaBossResponse : NetMessageBase {
    static constexpr const char* Event = "NetOpeAreaBossRep";
    OpeBossType opeType{};
    int areaId = 0;
    int bossId = 0; // after a hire: the new manager
    AreaType areaType{};
    int tier = 0;
    int preAreaId = 0, preTier = 0; // where an assigned super manager worked before
    FIELDS_OF(S2COpeAreaBossResponse, NetMessageBase, opeType, areaId, bossId, areaType, tier, preAreaId, preTier)
};
struct S2CUnlockSuperBossResponse : NetMessageBase {
    static constexpr const char* Event = "NetUnlockSuperbossRep";
    // Set only after success, otherwise 0 unless the action itself fills it.
    int superbossId = 0;
    FIELDS_OF(S2CUnlockSuperBossResponse, NetMessageBase, superbossId)
};
struct S2CRerollSuperBossResponse : NetMessageBase {
    static constexpr const char* Event = "NetRerollSuperbossRep";
    int superbossId = 0;
    FIELDS_OF(S2CRerollSuperBossResponse, NetMessageBase, superbossId)
};
struct S2CUpgradeSuperBossResponse : NetMessageBase {
    static constexpr const char* Event = "NetUpgradeSuperBossRep";
    int superbossId = 0;
    // Repeats the request: true for a star, false for a level.
    bool upgrade = false;
    FIELDS_OF(S2CUpgradeSuperBossResponse, NetMessageBase, superbossId, upgrade)
};
