#pragma once
#include "rules/MineAdvice.h"
#include "rules/WorkerProps.h"
#include "state/requests/MineRequests.h"
#include "ui/UIWindow.h"
#include "ui/WindowParams.h"
#include <map>

class CurrencyItem;
class MineCalculator;
class MineEntityCalculator;
class MinerUpSlider;
class MultiProgress;
class PopFrame;
class SkinCard;
struct AreaTierInfo;

// One choice of the slider: so many levels and what they bring.
struct UpgradePopItemInfo {
    int upLevels = 0;
    int gainSuperCash = 0;
    double cost = 0;
    bool cashEnough = false;
    GameEntityUIPropInfo prop; // what the levels add
};

// Buys levels for a station of the current mine and steps from one station to the next.
class UpgradePop : public PopWindow {
    static constexpr float LongPressTrigger = 0.6f, LongPressInterval = 0.1f; // seconds
    static constexpr int BtnLevels[] = {1, 10, 50, -1};                       // -1: as many as the cash buys

    void OnInit() override;
    void OnShown() override;
    void Refresh() override;
    void RefreshPrices() override;
    void OnHideEnd() override;

    // Asked for each time: the mine may be finished below this window. Null then.
    const MineCalculator* Mine() const;
    const MineEntityCalculator* Station() const;
    double Held() const; // of its cash

    // What is shown
    void FreshSkin();
    void FreshWorkerView();
    void ShowOption(const UpgradePopItemInfo& option);
    void ShowMaxLevel();
    void ShowReward(int superCash);
    void ShowNarrowest();
    void ShowTitle();
    void ShowStation(); // another one
    void CheckTierLevel();
    void UpdateUpgradeButtonState(bool enough);
    float WayToMilestone() const;                // percent, from the one before
    int& Chosen();                               // its slider's stop
    UpgradePopItemInfo OptionAt(int stop) const; // of the slider
    int RewardOf(int from, int levels) const;    // super cash for so many levels

    // What the player does
    void TouchUpgrade();
    void TouchCard();
    void Step(int direction);
    void FollowSentence();

    // News
    void NetUpdate(const S2CAreaUpgradeResponse& reply);
    void Celebrate(const GameEntityUIPropInfo& before);
    void EndCheers();
    void ShowRoll();

    UpgradePopParam openData;
    // Where the slider was left, by the elevator of its mine: a rebuilt one has a new elevator, and begins with one level.
    // Kept for who comes back to a mine.
    static inline std::map<std::pair<Ref<AreaTierInfo>, AreaType>, int> levelIndex;
    UpgradePopItemInfo shownOption;
    Ref<AreaTierInfo> elevator;
    std::pair<int, AreaType> figure; // the outfit that is shown at work, and its kind
    int mineId = 0;
    GameEntityUIPropInfo curProp;
    int curLevel = 0, preBigLevel = 0, nextBigLevel = 0;
    bool isLevelMax = false, isLongTouch = false;
    LevelBrake brake;                     // of the levels shown
    double shownFor = 0;                  // what he held then
    GameEntityUIPropInfo beforeMilestone; // its figures roll from there
    float rolled = 0;                     // share of that way
    Motion roll;

    PopFrame* popFrame = nullptr;
    CurrencyItem* cashItem = nullptr;
    MultiProgress* upgradeBar = nullptr;
    MinerUpSlider* upSlider = nullptr;
    UiList* infoList = nullptr;
    UiButton *leftBtn = nullptr, *rightBtn = nullptr, *upgradeBtn = nullptr, *narrowest = nullptr;
    UiLabel* price = nullptr;
    UiText *cashNum = nullptr, *nextLevelNum = nullptr;
    UiObject* reward = nullptr;
    SkinCard* upgradeCard = nullptr; // the outfit worn there
    UiController *buttonCtr = nullptr, *typeCtr = nullptr, *sliderCtr = nullptr;
    UiController *topCtr = nullptr, *rewardCtr = nullptr, *discountCtr = nullptr;
    UiTransition *levelUp = nullptr, *slideAni = nullptr;
};
