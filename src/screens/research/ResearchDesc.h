#pragma once
#include "ui/UIWindow.h"

class BtnCost;
class ResearchUpgradeStar;

// The chosen study: what it gives now and next, and what the next step costs or waits for.
class ResearchDesc : public UiComponent, public IUICompBase {
public:
    void OnInit(UIWindow* window) override;
    void RefreshPrices() override;
    void SetInfo(int id);

private:
    void CheckGuide();
    void OnTouchBtn();

    UiController* stateCtr = nullptr; // ResearchStateType
    UiText *txtLevel = nullptr, *txtLock = nullptr, *txtNext = nullptr, *txtInfo = nullptr, *txtWait = nullptr;
    BtnCost* btnCost = nullptr;
    UiLoader *iconSkill = nullptr, *iconParent = nullptr;
    std::vector<ResearchUpgradeStar*> stars;
    int researchId = 0;
};
