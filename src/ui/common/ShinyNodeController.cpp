/*
 * Update compares the wanted state with the one in effect and switches the light on the target's
 * pictures only when they differ.
 */
#include "ui/common/ShinyNodeController.h"

// Puts the light on all pictures below an object; false when it has none.
static bool SetShiny(UiObject* object, bool on) {
    bool any = false;
    if (auto* image = dynamic_cast<UiImage*>(object)) {
        image->SetShiny(on);
        // Without a picture yet, the light doesn't count as on, so Update tries again on its next
        // call.
        any = image->HasPicture();
    }
    if (auto* component = dynamic_cast<UiComponent*>(object))
        for (int i = 0; i < component->ChildCount(); i++) any |= SetShiny(component->ChildAt(i), on);
    return any;
}

void ShinyNodeController::Target(UiObject* target) {
    if (target == targetNode) return;
    if (targetNode) {
        // Goes before the new target is stored, or the old one would keep its light. SetState must
        // be called again afterwards.
        StopShiny();
        wantedState = false;
    }
    targetNode = target;
}

void ShinyNodeController::Update() {
    if (shining == wantedState) return;
    wantedState ? StartShiny() : StopShiny();
}

void ShinyNodeController::StartShiny() {
    if (TargetIsAble()) shining = SetShiny(targetNode, true);
}

void ShinyNodeController::StopShiny() {
    if (shining && targetNode) SetShiny(targetNode, false);
    shining = false;
}

void ShinyNodeController::Clear() {
    StopShiny();
    wantedState = false;
    targetNode = nullptr;
}
