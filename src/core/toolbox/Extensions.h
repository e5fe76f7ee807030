#pragma once
#include <string_view>

// Small conversions and tests.
struct Extensions {
    static double ToPercent(double param) { return param * 100; }
    static double ConvertToDifferenceInPercent(double param); // from 1, either way: 0.75 and 1.25 give 25
    static int ToIntSafe(double param);                       // cut, and kept within an int
    static bool IsEven(int val) { return val % 2 == 0; }
    static bool IsOdd(int val) { return !IsEven(val); }
    static bool Contains(std::string_view source, std::string_view toCheck, bool ignoreCase); // of ASCII letters
};
