#pragma once
#include "core/constants/Enums.h"
#include "ui/UIWindow.h"
#include <array>

class BtnBoost;
class GuideArrow;
struct GuideParam;

// The mine window's five large buttons, with their red dots and the tutorial's arrows.
class GameUIBottom : public UiComponent, public IUICompBase {
public:
    BtnBoost* BoostButton() const { return _btnBoost; }

    void OnInit(UIWindow* window) override;
    void OnShown() override;
    void OnHide() override;
    void Update(float dt, float now, int frame) override;
    void OnLanguageChange() override;

private:
    enum _BtnType { None = -1, Shop = 0, Boost = 1, AdBoost = 2, Map = 3, OverView = 4 };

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
    void OnShopRewardRep();
    void UpdatePropBtn();

    // Arrows: one per button, shared by all guides that start there
    void AddArrow(int slot, int count);
    void RemoveArrow(int slot, bool clear);
    void RemoveAllGuideArrow();
    void CheckGuide();
    void CheckMapBtnGuide();
    void CheckOverViewGuide();
    void OnGuideEvent(const EventData& data);
    void OnCheckGuide(const S2CUnlockMapResponse& reply);
    void CheckGuideTier();

    UiController *shopCtr = nullptr, *mapCtr = nullptr, *boostCtr = nullptr;
    UiController *strengthTipCtr = nullptr, *shopTipCtr = nullptr, *mineDetailCtr = nullptr, *propCtr = nullptr;
    UiButton *_btnShop = nullptr, *_btnStrength = nullptr, *_btnMineDetail = nullptr, *_btnMap = nullptr;
    BtnBoost* _btnBoost = nullptr;
    UiText *txtProp = nullptr, *txtNewItems = nullptr;
    UiTransition *mineTipAni = nullptr, *shopTipAni = nullptr;
    std::array<GuideArrow*, 5> _arrows{};
    std::array<UiComponent*, 5> _btns{};
    float count; // seconds since the player looked at the managers
    bool isShowShopTip = true, isShowShopTip2 = true; // not since the shop was opened: in this mine, at all
    int curMineId = 0;

public:
    GameUIBottom();
};
