#pragma once
#include "engine/time/Tween.h"
#include "screens/mine/overlays/GameUIComponent.h"

// A piece of an exhibit, hidden in the ground under a radar. Each of three taps sends a light over the ground that
// uncovers more of it as it passes: the outline, the shape, the piece itself. Then it is taken.
class BarrierCollageNode : public GameUIComponent {
public:
    void OnBuilt() override;
    void RandomPosition(); // a new piece is on offer

private:
    enum CollageState { Hide, Outline, Shader, Icon }; // as far as it is uncovered
    void OnTouch();
    void Sweep(float share);
    void SetState();

    UiComponent* piece = nullptr;
    UiController* stateCtr = nullptr;
    UiImage* lines[3] = {};   // the lights: to the right, down, to the left
    UiLoader* layers[3] = {}; // what each uncovers
    Motion sweep;
};
