#pragma once
#include <cmath>

// A time that researches have changed, in seconds. Their factors are sums of fractions, which else turn 28 minutes into 27 and
// 59 seconds.
inline double RoundTime(double seconds) { return std::round(seconds * 100) / 100; }
