#pragma once
#include "engine/ui/Ui.h"

// Keeps a sweep of light on a button or picture in step with a wanted state. The
// owner calls Update every frame.
class ShinyNodeController {
public:
    explicit ShinyNodeController(UiObject* target = nullptr) : _targetNode(target) {}

    UiObject* Target() const { return _targetNode; }
    void Target(UiObject* target);
    void SetState(bool on) { _wantedState = on; }
    bool State() const { return _shining; }
    bool TargetIsAble() const { return _targetNode && _targetNode->ActiveInHierarchy(); }

    void Update();
    void StartShiny();
    void StopShiny();
    void Clear();

private:
    UiObject* _targetNode;
    bool _wantedState = false, _shining = false;
};
