#pragma once
#include "core/Record.h"

// Enumerations shared by tables, state, rules and screens. Their numbers stand in saves and tables.

enum class CashType {
    None = -1,
    SuperCash = 1,
    Gold = 10001,
    Ice = 10002,
    Fire = 10003,
    Dawn = 10004,
    Dusk = 10005,
    GreenChip = 20001,
    BlueChip = 20002,
    RedChip = 20003,
    GreenDiamond = 30001,
    BlueDiamond = 30002,
    RedDiamond = 30003,
    ReseachPointGold = 40001,
    ReseachPointIce = 40002,
    ReseachPointFire = 40003,
    ReseachPointDawn = 40004,
    ReseachPointDusk = 40005,
    Activity1 = 50001,
    Activity2 = 50002,
    Activity3 = 50003,
    Activity4 = 50004,
    Activity5 = 50005,
    Activity6 = 50006,
    Activity7 = 50007,
    Activity8 = 50008,
    Activity9 = 50009,
    Activity10 = 50010,
    Activity11 = 50011,
    Activity12 = 50012,
    Activity13 = 50013,
    Activity14 = 50014,
    Activity15 = 50015,
    Activity16 = 50016,
    Activity17 = 50017,
    Activity18 = 50018,
    Activity19 = 50019,
    Activity20 = 50020,
    Activity21 = 50021,
    Activity22 = 50022,
    Activity23 = 50023,
    Activity24 = 50024,
    Activity25 = 50025,
    Activity26 = 50026,
    Activity27 = 50027,
    Activity28 = 50028,
    Activity29 = 50029,
    MAX = 999999
};

enum class ItemType {
    None = 0,
    OnlineBoost = 1,
    OfflineBoost = 2,
    Chest = 3,
    RandomChest = 4,
    ResearchPoint = 5,
    InstantCash = 6,
    ExchangeTicket = 7,
    RandomBoost = 8,
    SuperCash = 9,
    NoAds = 10
};

enum class RewardType { None = 0, Item = 1, SuperBoss = 2, Skin = 3, Badge = 4, Collage = 5 };

enum class PropertyType {
    None = 0,
    GetItem = 1,
    GetResearchPoint = 2,
    GetInstantCash = 3,
    GetSuperCash = 4,
    UseItem = 5,
    SuperBoss = 6,
    GetStar = 7,
    UnlockResearch = 8,
    UnlockResearchItem = 9,
    UpgradeResearchItem = 10,
    UnlockBlock = 11,
    UnlockBlockType = 12,
    AdBoost = 13,
    AdCash = 14,
    GetSkin = 15,
    Collect = 16,
    GetBadge = 17,
    EnterMiner = 18,
    SuperBossUpgrade = 19,
    BuyActivityTime = 20,
    GetBadgeNormal = 21,
    GetCollage = 22,
    GetExtraSuperCash = 23,
    GetNoAds = 24,
    GetInvestReward = 25
};

enum class QualityType { None = 0, White = 1, Blue = 2, Purple = 3, Orange = 4 };

enum class BuyType { Cash = 0, SuperCash = 1, WatchAd = 2 };

enum class UnlockType { Map = 0, Area = 1, Tier = 2, Block = 3, BlockAreaDifficulty = 4, BlockArea = 5 };

enum class DifficultyType { Easy = 1, Normal = 2, Hard = 3 };

enum class OpeBossType { Hire = 0, Sell = 1, Assign = 2, Unassign = 3, UseSkill = 4, ChangeState = 5, SkillGainCash = 6 };

enum class OpeBarrierType { Open = 0, Cd = 1, Finish = 2, Clear = 3 };

enum class OpeExploreType { None = 0, Request = 1, Start = 2, Speed = 3, Finish = 4, Reset = 5 };

enum class AdBoostTargetType { SingleArea = 0, SingleMap = 1, AllMap = 2 };

enum class CollectType { RuningArea = 0, SingleArea = 1, SingleMap = 2, AllMap = 3 };

enum class ShopGoodsType { None = 0, SuperCash = 1, MonthGoods = 2, ActivityGoods = 3 };

enum class ScorePopPos { SetUI = 0, Tier_4 = 1, Tier_9 = 2, LeftIcon = 3 };

enum class MsgType { None = 0, Normal = 1 };

enum class AreaType { None = -1, Miner = 1, Elevator = 2, Warehouse = 3 };

enum class MapType { None = 0, Normal = 1, Activity = 2, Mainland = 3, Research = 4 };

enum class SkillState { Idle = 0, Using = 1, InCooling = 2, Unavailable = 3 };

enum class LockState { Locking = 0, Unlocking = 1, Unlock = 2, Cleared = 3, Success = 4 };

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

// What a research, skin, manager skill or bonus changes; the hundreds group the families.
enum class SkillEffectType {
    None = -1,
    Mine = 0,
    MineWorth = 1,
    MineRevive = 2,
    MineTierUnlock = 3,
    IdleIncome = 4,
    Worker = 100,
    WorkerUpgrade = 101,
    WorkerMoveSpeed = 102,
    WorkerWorkSpeed = 103,
    WorkerCapacity = 104,
    WorkerMuiltiSpeed = 105,
    WorkerAbillity = 106,
    Manager = 200,
    ManagerLast = 201,
    ManagerCD = 202,
    ManagerHireCost = 203,
    ManagerMoveSpeedEffect = 204,
    ManagerWorkSpeedEffect = 205,
    ManagerCapacityEffect = 206,
    ManagerUpgradeCostEffect = 207,
    SuperManager = 300,
    SManagerHire = 301,
    SManagerUpgrade = 302,
    SManagerPromotion = 303,
    SManagerHireIncome = 304,
    SManagerUpgradeIncome = 305,
    SManagerPromotionIncome = 306,
    Barrier = 400,
    BarrierRemoveTime = 401,
    BarrierUnlockCost = 402,
    BarrierReduceByAD = 403,
    AD = 500,
    ADTimeSingle = 501,
    ADTimeMax = 502,
    ADImproveTimes = 503,
    ADIdleImproveTimes = 504,
    SpecialSkill = 1000,
    SSIncomeImmediately = 1001,
    SSIncomePerSecond = 1002,
    SSMiningUnlimited = 1003,
    SSPigBank = 1004
};

enum class RandomEventType { None = 0, WartchAd = 1, AreaLevelUp = 2, ResetSkill = 3, Invest = 4, Shopper = 5, Normal = 6 };

enum class FuncOpenState { Lock = 0, NewUnlock = 1, Unlock = 2 };

// Steps of the tutorial inside the first mine.
enum class GameGuideType {
    None = 0,
    ClickFirstNewFloor = 1,
    ClickMiner = 2,
    ClickElevator = 3,
    ClickWareHouse = 4,
    UpgradeMiner = 5,
    AppearElevator = 6,
    AppearWareHouse = 7,
    AppearManager = 8,
    AppearUpgradeBtn = 9,
    AppearNewFloor = 10,
    ExtraElevatorUpgrade = 11,
    ExtraSuperManager = 12,
    ExtraClickMiner = 13,
    ExtraClickElevator = 14,
    ExtraClickWareHouse = 15,
    ExtraUpgradeMiner = 16
};

// Steps of the feature tutorials.
enum class FuncGuideType {
    None = 0,
    ShopBuyBoost = 1,
    UseBoost = 2,
    UpgradeElevator = 3,
    AdBoost = 4,
    ClickMap = 5,
    StartExplore = 6,
    OpenChest = 7,
    UseSkin = 8,
    FinishExplore = 9,
    UnlockResearch = 10,
    ShopBuyResearch = 11,
    UnlockResearchItem = 12,
    Revive = 13,
    UnlockMainland = 14,
    EnterMainland = 15,
    StartActivity = 16,
    FinishMainLand = 17,
    HireSuperBoss = 18,
    AssignSuperBoss = 19,
    ClickOverView = 20,
    ClickExhibits = 21,
    HireNormalBoss = 22
};

// Features that open over time.
enum class FuncType {
    None = 0,
    TierBossInfo = 1,
    Shop = 2,
    AdBoost = 3,
    Map = 4,
    Explore = 5,
    Skin = 6,
    Collect = 7,
    UserInfo = 8,
    Research = 9,
    Mainland = 10,
    SignIn = 101,
    Activity = 102
};

// Saved maps with these as keys write the names.
ENUM_NAMES(CashType, {"None", -1}, {"SuperCash", 1}, {"Gold", 10001}, {"Ice", 10002}, {"Fire", 10003}, {"Dawn", 10004},
           {"Dusk", 10005}, {"GreenChip", 20001}, {"BlueChip", 20002}, {"RedChip", 20003}, {"GreenDiamond", 30001},
           {"BlueDiamond", 30002}, {"RedDiamond", 30003}, {"ReseachPointGold", 40001}, {"ReseachPointIce", 40002},
           {"ReseachPointFire", 40003}, {"ReseachPointDawn", 40004}, {"ReseachPointDusk", 40005}, {"Activity1", 50001},
           {"Activity2", 50002}, {"Activity3", 50003}, {"Activity4", 50004}, {"Activity5", 50005}, {"Activity6", 50006},
           {"Activity7", 50007}, {"Activity8", 50008}, {"Activity9", 50009}, {"Activity10", 50010}, {"Activity11", 50011},
           {"Activity12", 50012}, {"Activity13", 50013}, {"Activity14", 50014}, {"Activity15", 50015}, {"Activity16", 50016},
           {"Activity17", 50017}, {"Activity18", 50018}, {"Activity19", 50019}, {"Activity20", 50020}, {"Activity21", 50021},
           {"Activity22", 50022}, {"Activity23", 50023}, {"Activity24", 50024}, {"Activity25", 50025}, {"Activity26", 50026},
           {"Activity27", 50027}, {"Activity28", 50028}, {"Activity29", 50029}, {"MAX", 999999})
ENUM_NAMES(ScorePopPos, {"SetUI", 0}, {"Tier_4", 1}, {"Tier_9", 2}, {"LeftIcon", 3})
ENUM_NAMES(AreaType, {"None", -1}, {"Miner", 1}, {"Elevator", 2}, {"Warehouse", 3})
ENUM_NAMES(DifficultyType, {"Easy", 1}, {"Normal", 2}, {"Hard", 3})
ENUM_NAMES(RandomEventType, {"None", 0}, {"WartchAd", 1}, {"AreaLevelUp", 2}, {"ResetSkill", 3}, {"Invest", 4}, {"Shopper", 5},
           {"Normal", 6})
ENUM_NAMES(NetErrorCode, {"None", 0}, {"UngetBoss", 10000}, {"SuperBossQualityError", 10001}, {"SuperBossAssigning", 10002},
           {"NormalBossAssigning", 10003}, {"SuperBossUnassignError", 10004}, {"BossSkillInUsing", 10005},
           {"BossAreaTypeError", 10006}, {"ReseachUnlock", 20000}, {"ResearchToMapIdError", 20001}, {"TierInfoNone", 30000},
           {"BlockAreaDiff", 30001}, {"BlockHasUnlock", 30002}, {"TierMaxLevel", 30003}, {"TaskUnfinish", 30004},
           {"DailyCashRewardCountError", 40000}, {"DailyRewardDayError", 40001}, {"MapDataReset", 50000},
           {"ShopDataReset", 50001}, {"SkinDataReset", 50002})
