#include "ui/common/ShinyNodeController.h"

// Puts the light on all pictures below an object; false when it has none.
static bool SetShiny(UiObject* object, bool on) {
    bool any = false;
    if (auto* image = dynamic_cast<UiImage*>(object)) {
        image->SetShiny(on);
        any = image->HasPicture();
    }
    if (auto* component = dynamic_cast<UiComponent*>(object))
        for (int i = 0; i < component->ChildCount(); i++) any |= SetShiny(component->ChildAt(i), on);
    return any;
}

void ShinyNodeController::Target(UiObject* target) {
    if (target == _targetNode) return;
    if (_targetNode) {
        StopShiny();
        _wantedState = false;
    }
    _targetNode = target;
}

void ShinyNodeController::Update() {
    if (_shining == _wantedState) return;
    _wantedState ? StartShiny() : StopShiny();
}

void ShinyNodeController::StartShiny() {
    if (TargetIsAble()) _shining = SetShiny(_targetNode, true);
}

void ShinyNodeController::StopShiny() {
    if (_shining && _targetNode) SetShiny(_targetNode, false);
    _shining = false;
}

void ShinyNodeController::Clear() {
    StopShiny();
    _wantedState = false;
    _targetNode = nullptr;
}
