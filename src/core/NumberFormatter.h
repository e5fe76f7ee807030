#pragma once
#include <string>

enum class TimeSuffix { d, h, m, s };

// Short texts for amounts that grow beyond reading, and for durations.
struct NumberFormatter {
    static std::string MinifyFormat(double num);              // 1234 -> "1.23K"
    static std::string MiniFyFormarCount(double num, int we); // with `we` more digits
    static std::string MinifyFormatCeiling(double num);       // prices of super managers
    static std::string MinifySuperCashValue(double num);      // 12345 -> "12 345"
    static std::string Minify(double num);

    // To significant digits; a half goes to the even digit.
    static double Round(double d, int digits);
    static double RoundCeiling(double d, int digits);
    static double RoundDown(double d, int digits);
    static bool AlmostEquals(double a, double b);

    static std::string ConvertTimeToString(double seconds, TimeSuffix maxSuffix = TimeSuffix::d,
                                           TimeSuffix minSuffix = TimeSuffix::s, int timeSuffixCount = 2);
};
