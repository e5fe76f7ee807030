#pragma once
#include "core/constants/Enums.h"

struct NetMessageBase;
struct S2CChangeCollageState;
struct S2CCollectCashResponse;
struct S2CDailyCashRewardResponse;
struct S2CEnterMapResponse;
struct S2COpeAreaBossResponse;
struct S2COpeExploreResponse;
struct S2CResearchPointUnlockResponse;
struct S2CResearchUpgradeResponse;
struct S2CSignInResponse;
struct S2CUseSkinResponse;

// What the day's missions count, as it happens: the same save holds a deed and its progress. Where no request and no
// window tells of it, whoever does it calls CompMission::UpdateTask.
struct MissionProgress {
    // Requests that succeeded
    static void On(const S2CChangeCollageState& reply);
    static void On(const S2CCollectCashResponse& reply);
    static void On(const S2CDailyCashRewardResponse& reply);
    static void On(const S2CEnterMapResponse& reply);
    static void On(const S2COpeAreaBossResponse& reply);
    static void On(const S2COpeExploreResponse& reply);
    static void On(const S2CResearchPointUnlockResponse& reply);
    static void On(const S2CResearchUpgradeResponse& reply);
    static void On(const S2CSignInResponse& reply);
    static void On(const S2CUseSkinResponse& reply);
    static void On(const NetMessageBase&) {} // the others count for none

    static void OnWindow(UIId opened);
};
