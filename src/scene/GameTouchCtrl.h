#pragma once
#include "engine/input/Input.h"

// The finger or the wheel that moves the mine up and down. After the release the mine glides on for a moment.
class GameTouchCtrl {
public:
    void ProcessTouch(float dt);
    void UpdateTouchAbleState(); // only while nothing lies over the mine
    void ResetTouch();
    void GlideTo(float y);                     // until a finger stops it
    bool Rests() const { return calm > 1.5f; } // nobody is tapping, or about to
    bool IsTurned() const { return turned; }
    void LookAround(); // he moves the mine himself, and is left alone for longer

private:
    void Follow(const Touch& touch);
    void OnTouchMove(float y);
    void Release(const Touch& touch);
    void OnWheel(float steps);
    void ProcessAutoMove(float dt);

    bool touchAble = false;
    bool touched = false, autoScroll = false;
    bool turned = false; // the last move was the wheel's
    float calm = 0;      // seconds without a finger, below 0 while he looks around
    float lastY = 0;     // of the finger, design px
    float realSpeed = 0; // of the camera, world units a second
    float targetY = 0;   // where the glide ends
};
