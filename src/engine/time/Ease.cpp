/*
 * Maps linear progress to eased progress, one formula for each curve.
 */
#include "engine/time/Ease.h"
#include <cmath>

// Four pieces of one parabola, each moved to its own lowest point and raised so that neighbours
// meet: at t = 1 / 2.75 the first gives 1, and so does the second with 0.25 + 0.75.
static float Bounce(float t) {
    constexpr float k = 7.5625f, d = 2.75f;
    if (t < 1 / d) return k * t * t;
    if (t < 2 / d) return t -= 1.5f / d, k * t * t + 0.75f;
    if (t < 2.5f / d) return t -= 2.25f / d, k * t * t + 0.9375f;
    return t -= 2.625f / d, k * t * t + 0.984375f;
}

float Eased(Ease ease, float t) {
    // Pins both ends exactly, whatever the formulas round to, and lets callers overshoot the time.
    if (t >= 1) return 1;
    if (t <= 0) return 0;
    constexpr float pi = 3.14159265f, back = 1.70158f;
    float r = 1 - t;
    switch (ease) {
    case Ease::Linear: return t;
    case Ease::QuadIn: return t * t;
    case Ease::QuadOut: return 1 - r * r;
    case Ease::QuadInOut: return t < 0.5f ? 2 * t * t : 1 - 2 * r * r;
    case Ease::CubicIn: return t * t * t;
    case Ease::CubicOut: return 1 - r * r * r;
    case Ease::SineInOut: return 0.5f - 0.5f * std::cos(pi * t);
    case Ease::BackIn: return t * t * ((back + 1) * t - back);
    case Ease::BackOut: return 1 - r * r * ((back + 1) * r - back);
    case Ease::ElasticOut: return 1 + std::pow(2.f, -10 * t) * std::sin((t - 0.075f) * 2 * pi / 0.3f);
    case Ease::BounceOut: return Bounce(t);
    // Stays at 0 until the check at the top returns 1.
    case Ease::Hold: return 0;
    }
    return t;
}
