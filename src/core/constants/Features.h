/*
 * Gives numbered names to the features that open over time, the steps of the tutorials and the
 * things that pop up. Every number is written out, so adding or moving a name leaves the others as
 * they are. Apart from FuncOpenState and ScorePopPos, zero is None in each enum.
 */
#pragma once
#include "core/constants/Enums.h"

// Features that open over time, their tutorials, and what comes up by itself.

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
    // The numbers jump from 10 to 101 here, so counting up from None doesn't reach these two.
    SignIn = 101,
    Activity = 102
};

// NewUnlock is a state of its own: a test for Unlock alone misses a feature that is in it.
enum class FuncOpenState { Lock = 0, NewUnlock = 1, Unlock = 2 };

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
    HireNormalBoss = 22,
    DigNewestMine = 23,
    DigOnMainland = 24,
    UnlockPlanet = 25
};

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
    ExtraClickWareHouse = 15
};

enum class RandomEventType { None = 0, WartchAd = 1, AreaLevelUp = 2, ResetSkill = 3, Invest = 4, Shopper = 5, Normal = 6 };

// There is no None: a zero-initialised value already names a place, SetUI.
enum class ScorePopPos { SetUI = 0, Tier_4 = 1, Tier_9 = 2, LeftIcon = 3 };

enum class MsgType { None = 0, Normal = 1 };
