#pragma once
#include "ui/UIWindow.h"

class SignInProp;

// The calendar's thirty days. In a player's first week only that week is seen, with the chosen day's gift below;
// later all of it scrolls.
class SignInNode : public UiComponent, public IUICompBase {
public:
    std::function<void(SignInProp& day)> onPick;

    void OnBuilt() override;
    void OnShown() override;
    void Refresh() override;
    void UpdatePerSecond(float now) override { ShowTime(); }

    void Choose(int day);            // it shines; in the first week its gift is described
    SignInProp* Cell(int day) const; // from 1; null when there is none

private:
    void BringNextIntoView();
    void ShowTime();
    void ShowReward(int day);

    std::vector<SignInProp*> cells;
    UiComponent* list = nullptr;
    int chosen = 0;
    int next = 0; // the day to be claimed next
};
