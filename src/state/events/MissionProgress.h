#pragma once
#include "core/constants/Enums.h"
#include "state/requests/Responses.h"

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
