#pragma once
#include "ui/UIWindow.h"

class BtnCost;
class GuideArrow;
struct TableMap;

// Lies over a screen that is not open yet, and sells it where it is for sale: the research screen. The screen says whether
// it is seen.
class UnlockSystemComp : public UiComponent, public IUICompBase {
public:
    void OnBuilt() override;
    void OnInit(UIWindow* window) override;
    void RefreshPrices() override;
    void OnHide() override;
    UiLabel* title = nullptr;

private:
    void OnClockUnlock();

    BtnCost* btnUnlock = nullptr;
    const TableMap* cfg = nullptr; // what it sells, or null
    GuideArrow* arrow = nullptr;
};
