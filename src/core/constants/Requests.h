/*
 * Numbers the kinds of requests, the variants some of them come in, and the errors they can end
 * with. ActionType names the request as a whole, while the Ope enums, AdBoostTargetType and
 * CollectType tell variants apart. Zero means None only in OpeExploreType and NetErrorCode; in the
 * other enums it is a real choice.
 */
#pragma once
#include "core/constants/Enums.h"

// What a request asks for, and why it may fail.

enum class OpeBossType { Hire = 0, Sell = 1, Assign = 2, Unassign = 3, UseSkill = 4, ChangeState = 5, SkillGainCash = 6 };

enum class OpeBarrierType { Open = 0, Cd = 1, Finish = 2, Clear = 3 };

enum class OpeExploreType { None = 0, Request = 1, Start = 2, Speed = 3, Finish = 4, Reset = 5 };

enum class AdBoostTargetType { SingleArea = 0, SingleMap = 1, AllMap = 2 };

// RuningArea takes zero, so the shared names stand one higher than in AdBoostTargetType: SingleMap
// is 2 here and 1 there. A cast between the two enums would pick the wrong reach.
enum class CollectType { RuningArea = 0, SingleArea = 1, SingleMap = 2, AllMap = 3 };

// Codes come in blocks of ten thousand, one per subject: 30004 / 10000 = 3 puts TaskUnfinish with
// TierInfoNone.
enum class NetErrorCode {
    None = 0,
    UngetBoss = 10000,
    SuperBossQualityError = 10001,
    SuperBossAssigning = 10002,
    NormalBossAssigning = 10003,
    SuperBossUnassignError = 10004,
    BossSkillInUsing = 10005,
    BossAreaTypeError = 10006,
    ReseachUnlock = 20000,
    ResearchToMapIdError = 20001,
    TierInfoNone = 30000,
    BlockAreaDiff = 30001,
    BlockHasUnlock = 30002,
    TierMaxLevel = 30003,
    TaskUnfinish = 30004,
    DailyCashRewardCountError = 40000,
    DailyRewardDayError = 40001,
    MapDataReset = 50000,
    ShopDataReset = 50001,
    SkinDataReset = 50002
};

// A zero-initialised value is GM; the others run from 1000 to 1042 without a gap.
enum class ActionType {
    GM = 0,
    Login = 1000,
    UseSkin = 1001,
    TouchSkin = 1002,
    UnlockMap = 1003,
    EnterMap = 1004,
    EndMap = 1005,
    SyncTierCache = 1006,
    SyncGameGuide = 1007,
    AdBoost = 1008,
    OpeBarrier = 1009,
    Revive = 1010,
    AreaUpgrade = 1011,
    OpeAreaBoss = 1012,
    UnlockSuperBoss = 1013,
    RerollSuperBoss = 1014,
    UpgradeSuperBoss = 1015,
    CollectCash = 1016,
    BuyItem = 1017,
    SignIn = 1018,
    OpeExplore = 1019,
    UseItem = 1020,
    BuyGoods = 1021,
    GetMonthReward = 1022,
    UpgradeResearch = 1023,
    UnlockResearchPoint = 1024,
    SaveSystemGuide = 1025,
    RequestGoods = 1026,
    BuyActivityTime = 1027,
    GetActivityReward = 1028,
    BuyResearchPoint = 1029,
    ResetResearch = 1030,
    StartActivity = 1031,
    PopGoods = 1032,
    LikeGame = 1033,
    GetDailySuperCashReward = 1034,
    GetCollage = 1035,
    ChangeCollageState = 1036,
    PlayCarToon = 1037,
    ReceiveTaskReward = 1038,
    PopNotice = 1039,
    FinishRandomEvent = 1040,
    CodeReward = 1041,
    LoginFacebook = 1042
};
