#pragma once
#include "core/DateTime.h"
#include "core/constants/Enums.h"
#include "core/constants/GameCfg.h"
#include "ui/UIWindow.h"
#include <array>

class BtnBoost;

// The mine window's five large buttons, with their red dots and the tutorial's arrow.
class GameUIBottom : public UiComponent, public IUICompBase {
public:
    void OnInit(UIWindow* window) override;
    void OnShown() override;
    void Refresh() override;
    void UpdatePerSecond(float now) override;

private:
    void OnClickShop();
    void OnClickSetSkill();
    void OnClickMap();

    // Which buttons are open, and what they announce
    void CheckFuncState();
    void Welcome(FuncType type);
    void OnFuncOpen(const EventData& data);
    void UpdateOverViewButtonStatus();
    void UpdateMineBtnTip();
    void UpdateStrengthBtnTip();
    void UpdateShopBtnTip();
    void UpdateMapBtnTip();
    void UpdatePropBtn();

    void PointAtNext(); // at what the player should try next
    void StopPointing();

    UiController *shopCtr = nullptr, *mapCtr = nullptr, *boostCtr = nullptr;
    UiController *strengthTipCtr = nullptr, *shopTipCtr = nullptr, *mineDetailCtr = nullptr, *propCtr = nullptr;
    UiButton *btnShop = nullptr, *btnStrength = nullptr, *btnMineDetail = nullptr, *btnMap = nullptr;
    BtnBoost* btnBoost = nullptr;
    UiText *txtProp = nullptr, *txtNewItems = nullptr;
    UiTransition *mineTipAni = nullptr, *shopTipAni = nullptr;
    std::array<UiComponent*, 5> btns{};   // as GuideStart has them
    FuncGuideType guided{};               // what the arrow is there for
    float count = GameCfg::OverviewTipCD; // seconds since the player looked at the managers
    std::array<int, 4> seenGifts{};       // free in the shop as the player last went there,
    std::pair<int, DateTime> seenIn;      // from this mine and on this day
};
