#pragma once
#include "engine/ui/Ui.h"

// Keeps a sweep of light on a button or picture in step with a wanted state. The
// owner calls Update every frame.
class ShinyNodeController {
public:
    explicit ShinyNodeController(UiObject* target = nullptr) : targetNode(target) {}

    UiObject* Target() const { return targetNode; }
    void Target(UiObject* target);
    void SetState(bool on) { wantedState = on; }
    bool State() const { return shining; }
    bool TargetIsAble() const { return targetNode && targetNode->ActiveInHierarchy(); }

    void Update();
    void StartShiny();
    void StopShiny();
    void Clear();

private:
    UiObject* targetNode;
    bool wantedState = false, shining = false;
};
