#pragma once
#include "engine/gfx/Renderer.h"
#include "engine/time/Tween.h"
#include <functional>

// Looks at the mine: the whole width fits, the height follows the screen. World units.
class CameraCtrl {
public:
    void SetScreen(float screenHeight); // design px of a screen 750 wide; sets size and limits
    float Width() const { return width; }
    float Height() const { return height; }
    float Top() const { return top; }
    float Bottom() const { return bottom; }
    float Y() const { return y; } // middle of the view
    float LastMoveDistance() const { return lastDeltaY; }
    Affine SceneToScreen() const;   // for nodes
    std::function<void()> Listener; // after every move

    void Move(float distance, float time); // 0: at once
    void StartShake();                     // of the view alone: Y() stays
    void Reset();

private:
    void OnCameraMove(float to);

    float width = 7.5f, height = 13.34f, top = 0, bottom = 0, y = 0, lastDeltaY = 0;
    Vec2 shaken; // design px
    Motion moveAction, shakeAction;
    Lifetime lifetime;
};
