#pragma once
#include "ui/UIWindow.h"

class BtnCost;

// The card that hires the next super manager, whoever it will be.
class BuyDirector : public UiButton, public IUICompBase {
public:
    void OnBuilt() override;
    void RefreshPrices() override;

private:
    void OnTouchBuy();

    BtnCost* price = nullptr;
};
