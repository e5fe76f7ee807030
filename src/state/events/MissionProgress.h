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

// The kinds of missions. A new one: its number here, what counts for it below, its goals in TableMission, and in
// `isPossible` of CompMission.cpp on which days nobody can do it.
enum class MissionType {
    None = 0,
    UseSkill = 1,
    UseStrengthItem = 2,
    ReceiveDailyReward = 3,
    StartExplore = 4,
    UseChestItem = 5,
    UseGoldDrop = 6,
    SignIn = 7,
    OpenResearchPage = 8,
    UseResearchPoint = 9,
    InSuperBlock = 10,
    InActivityMap = 11,
    OpenCollagePage = 12,
    UseCollage = 13,
    UseReroll = 14,
    ChangeSkip = 15,
    OnlineDuration = 16,
    UseSuperCash = 17,
    GetBadge = 18,
    UseAllCollect = 19,
    GetIdleCash = 20,
    GetADIdleCash = 21,
    MinerCount = 22,
    GoShop = 23,
    End, // behind the last
};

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
