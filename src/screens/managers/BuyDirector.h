#pragma once
#include "ui/UIWindow.h"

class BtnCost;
class GuideArrow;

// The card that hires the next super manager, whoever it will be.
class BuyDirector : public UiButton, public IUICompBase {
public:
    void OnBuilt() override;
    void RefreshPrices() override;
    void OnHide() override;

private:
    void OnTouchBuy();

    BtnCost* price = nullptr;
    GuideArrow* arrow = nullptr;
};
