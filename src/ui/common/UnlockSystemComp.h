#pragma once
#include "ui/UIWindow.h"

class BtnCost;
class GuideArrow;
struct TableMap;

// Lies over a screen that is not open yet, and sells it where it is for sale: the research screen.
class UnlockSystemComp : public UiComponent {
public:
    void OnBuilt() override;
    void OnShow(UIWindow* ui);
    void OnHide();
    void CheckGuide();
    UiLabel* title = nullptr;

private:
    void OnClockUnlock();

    BtnCost* btnUnlock = nullptr;
    const TableMap* cfg = nullptr; // what it sells, or null
    GuideArrow* arrow = nullptr;
};
