#pragma once
#include "ui/UIWindow.h"

class BtnCost;
class GuideArrow;
struct TableMap;

// Lies over the research window while research is closed, and sells it.
class UnlockSystemComp : public UiComponent {
public:
    void OnBuilt() override;
    void OnShow(UIWindow* ui);
    void OnHide();
    void CheckGuide();
    UiLabel* title = nullptr;

private:
    void OnClockUnlock();
    void OnGuideEvent(const EventData& data);
    void AddArrow();
    void RemoveArrow();

    BtnCost* btnUnlock = nullptr;
    UIWindow* _ui = nullptr;
    const TableMap* cfg = nullptr;
    GuideArrow* arrow = nullptr;
};
