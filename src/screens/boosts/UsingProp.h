#pragma once
#include "ui/common/ItemIcons.h"

// What all running boosts make of the current mine's income, and when the first of them ends.
class UsingProp : public UiComponent {
public:
    void OnBuilt() override;
    void CalcMultiple(); // each second, and when a boost comes or goes

private:
    static std::string IconFor(double multiple); // of the largest boost up to it

    UiController* stateCtr = nullptr; // UsingPropState
    BoostItemSmall* itemSmall = nullptr;
    UiText* txtTime = nullptr;
    UiObject *spineNode = nullptr, *iconBg = nullptr;
};
