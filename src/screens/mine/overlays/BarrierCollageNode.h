#pragma once
#include "screens/mine/overlays/GameUIComponent.h"

// A piece of an exhibit, hidden in the ground under a radar. Each of three taps uncovers more of it; then it is taken.
class BarrierCollageNode : public GameUIComponent {
public:
    void OnBuilt() override;
    void RandomPosition(); // a new piece is on offer

private:
    void OnTouch();

    UiComponent* piece = nullptr;
    UiLoader* icon = nullptr;
    UiController* stateCtr = nullptr; // as far as it is uncovered
    UiTransition* sweep = nullptr;
};
