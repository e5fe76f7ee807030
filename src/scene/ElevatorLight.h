#pragma once
#include "engine/gfx/Node.h"

class GameScene;

// A lamp and an ore box beside the shaft at every tier.
class ElevatorLight {
public:
    explicit ElevatorLight(GameScene& scene) {}
    void SetDepth(int depth) {}
    void OnArrive(int depth) {}       // the car loads there: light on; 0: it is at the top, all off
    void PlayBoxAni(int depth) {}
    void Process(bool up, float y) {} // lights go out as the car passes; world y
    void SetTierBoxSkin(int tier) {}  // its level has changed
};
