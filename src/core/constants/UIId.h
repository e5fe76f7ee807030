/*
 * Lists the windows once, as pairs of name and number, and makes the enum UIId from that list.
 * UI_IDS takes a macro as its argument and applies it to each pair. It stays defined after the
 * enum, so an including file can pass a macro of its own and get, say, a table of names that can't
 * drift from the numbers. Inside the list a line comment would swallow all that follows, because
 * the backslashes join the lines first.
 */
#pragma once
#include "core/constants/Enums.h"

// The windows of the game.
// clang-format off
#define UI_IDS(ID) \
    ID(None, 0) ID(Loading, 1) ID(Main, 2) ID(Game, 3) ID(CommonPop, 4) ID(CommonTip, 5) ID(NetLoading, 6)             \
    ID(AdLoading, 7) ID(Debug, 8) ID(TestVedio, 9) ID(SampleUI, 11) ID(Collection, 12) ID(CollectionPop, 13)           \
    ID(DirectorMainUI, 14) ID(SuperBossInfoPop, 15) ID(ResourcePanel, 16) ID(RevivePop, 17) ID(ReviveOff, 18)          \
    ID(ReviveSuccessPop, 19) ID(OverViewUI, 20) ID(SupervisorUI, 21) ID(ScorePop, 22) ID(UpgradePop, 23)               \
    ID(LanguagePop, 24) ID(TipsPop, 25) ID(LoginPop, 26) ID(LogoutPop, 27) ID(SetUI, 28) ID(ExploreUI, 29)             \
    ID(ExploreList, 30) ID(RollTip, 31) ID(StrengthenUI, 32) ID(BuffTimePop, 33) ID(NotUpPop, 34) ID(UseBuffPop, 35)   \
    ID(Land, 36) ID(LandPop, 37) ID(PropIntroducePop, 38) ID(SignInUI, 39) ID(ShopUI, 40) ID(BoxInfoPop, 41)           \
    ID(ActivityDetailsUI, 42) ID(SeasonUI, 43) ID(MapUI, 44) ID(ConfirmRestPop, 45) ID(LackResearchPop, 46)            \
    ID(ResearchUI, 47) ID(ChestPop, 48) ID(ResetResearchPop, 49) ID(ExploreTip, 50) ID(AdBoostPop, 51)                 \
    ID(IdleCashPop, 52) ID(BuyConfimPop, 53) ID(BuyConfimPopInGame, 54) ID(CommonConfirmPop, 55)                       \
    ID(MysteryBoostPop, 56) ID(CloudSyncPop, 57) ID(SimplePop, 58) ID(WrongTimePopNoCash, 59)                          \
    ID(WrongTimePopRelogin, 60) ID(SellMagPop, 61) ID(GemsPop, 62) ID(ActivityUI, 63) ID(ActivityPop, 64)              \
    ID(EventPop, 65) ID(GetBossPop, 66) ID(ResetBossPop, 67) ID(BadgesUI, 68) ID(BadgesPop, 69)                        \
    ID(RefreshBossPop, 70) ID(MineFinishPop, 71) ID(CollectSuccessPop, 72) ID(SuperSystemUI, 73) ID(ShadeNode, 74)     \
    ID(GiftPop, 75) ID(CheatPop, 76) ID(GoldRewardPop, 77) ID(ExhibitsUI, 78) ID(CarToonUI, 79) ID(InternalAd, 80)     \
    ID(MissionUI, 81) ID(RandomEventUI, 82) ID(ExhibitsDescPop, 83) ID(GiftCodePop, 84) ID(MineInfoPop, 85)            \
    ID(BugPop, 86) ID(FunctionUnlockPop, 87)
// clang-format on

#define ID(name, number) name = number,
// With the ID defined above, ID(Loading, 1) becomes "Loading = 1,"; the comma after the last pair
// is allowed in an enum. The number 10 is not taken. ID is undefined right afterwards so that such
// a short macro can't hit other code.
enum class UIId { UI_IDS(ID) };
#undef ID
