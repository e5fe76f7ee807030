/*
 * Turns the first touch into camera steps in world units and, once the finger is up, shrinks the
 * last step by a tenth each frame until it counts as zero.
 */
#include "scene/TouchCtrl.h"

float TouchCtrl::ProcessTouch(const Input& input) {
    float step = input.touches.empty() ? 0 : OnTouch(input.touches[0]);
    if (!touched) step = ProcessAutoMove();
    return step * 0.01f;
}

float TouchCtrl::OnTouch(const Touch& touch) {
    constexpr float LeastStep = 10;
    touched = !touch.IsOver();
    if (touch.phase == Touch::Began || touch.finger != finger) beginY = touch.position.y, speed = 0;
    finger = touch.finger;
    if (touch.phase != Touch::Moved) return 0;
    const float way = touch.position.y - beginY;
    speed = std::fabs(way) > LeastStep ? way : 0;
    // Moves on only by a step that counted, so slow drags add up until they pass 10 px.
    beginY += speed;
    return speed;
}

float TouchCtrl::ProcessAutoMove() {
    constexpr float Keeps = 0.9f, Slowest = 0.0001f;
    speed *= Keeps;
    if (std::fabs(speed) < Slowest) speed = 0;
    return speed;
}
