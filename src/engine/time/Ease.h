#pragma once

enum class Ease {
    Linear,
    QuadIn,
    QuadOut,
    QuadInOut,
    CubicIn,
    CubicOut,
    SineInOut,
    BackIn,
    BackOut,
    ElasticOut,
    BounceOut,
    Hold
};

// Progress 0..1 along the curve; Back and Elastic pass beyond.
float Eased(Ease ease, float t);
