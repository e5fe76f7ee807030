#pragma once

// The windows of the game.
enum class UIId {
    None = 0, Loading = 1, Main = 2, Game = 3, CommonPop = 4, CommonTip = 5, NetLoading = 6, AdLoading = 7,
    Debug = 8, TestVedio = 9, SampleUI = 11, Collection = 12, CollectionPop = 13, DirectorMainUI = 14,
    SuperBossInfoPop = 15, ResourcePanel = 16, RevivePop = 17, ReviveOff = 18, ReviveSuccessPop = 19,
    OverViewUI = 20, SupervisorUI = 21, ScorePop = 22, UpgradePop = 23, LanguagePop = 24, TipsPop = 25,
    LoginPop = 26, LogoutPop = 27, SetUI = 28, ExploreUI = 29, ExploreList = 30, RollTip = 31,
    StrengthenUI = 32, BuffTimePop = 33, NotUpPop = 34, UseBuffPop = 35, Land = 36, LandPop = 37,
    PropIntroducePop = 38, SignInUI = 39, ShopUI = 40, BoxInfoPop = 41, ActivityDetailsUI = 42, SeasonUI = 43,
    MapUI = 44, ConfirmRestPop = 45, LackResearchPop = 46, ResearchUI = 47, ChestPop = 48,
    ResetResearchPop = 49, ExploreTip = 50, AdBoostPop = 51, IdleCashPop = 52, BuyConfimPop = 53,
    BuyConfimPopInGame = 54, CommonConfirmPop = 55, MysteryBoostPop = 56, CloudSyncPop = 57, SimplePop = 58,
    WrongTimePopNoCash = 59, WrongTimePopRelogin = 60, SellMagPop = 61, GemsPop = 62, ActivityUI = 63,
    ActivityPop = 64, EventPop = 65, GetBossPop = 66, ResetBossPop = 67, BadgesUI = 68, BadgesPop = 69,
    RefreshBossPop = 70, MineFinishPop = 71, CollectSuccessPop = 72, SuperSystemUI = 73, ShadeNode = 74,
    GiftPop = 75, CheatPop = 76, GoldRewardPop = 77, ExhibitsUI = 78, CarToonUI = 79, InternalAd = 80,
    MissionUI = 81, RandomEventUI = 82, ExhibitsDescPop = 83, GiftCodePop = 84, MineInfoPop = 85, BugPop = 86,
    FunctionUnlockPop = 87, Board = 89,
};
