/*
 * Builds a linear tween that counts steps from 0 to 15; at each update a fresh random offset is
 * scaled by 1.1 to the power of minus the step.
 */
#include "engine/time/Shake.h"
#include "core/Util.h"

Tween Shake(Vec2 amplitude, float seconds, std::function<void(Vec2 offset)> set) {
    constexpr float Steps = 15, Reduction = 1.1f; // by the last step a quarter is left
    auto tremble = [=](float step) {
        // Step 15 itself gives 0, so the last offset is none.
        const float swing = step < Steps ? std::pow(Reduction, -step) : 0;
        set(Vec2{amplitude.x * Util::RandomFloatSimple(-1, 1), amplitude.y * Util::RandomFloatSimple(-1, 1)} * swing);
    };
    return Tween::Value(0, Steps, seconds, tremble, Ease::Linear);
}
