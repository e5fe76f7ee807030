#pragma once
#include "ui/UIWindow.h"
#include "ui/common/UIWorkerSpine.h"

// The far world behind the expedition: while one is under way, four miners in their outfit carry crystals to the
// rocket.
class ExploreBase : public UiComponent {
public:
    void OnBuilt() override;
    void SetSpine(); // as the expedition stands

private:
    struct Walker {
        UIWorkerSpine figure;
        UiTransition* way;
        int out; // where the crystals lie: -1 left, 1 right
        void Turn(int dir, GameWorkerState state);
    };
    std::vector<Walker> walkers;
    std::pair<bool, int> shown; // whether they are away, in which outfit; 0: not yet
};
