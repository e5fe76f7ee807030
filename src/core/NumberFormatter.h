#pragma once
#include <string>

enum class TimeSuffix { d, h, m, s };

// Short texts for amounts that grow beyond reading, and for durations.
struct NumberFormatter {
    static std::string MinifyFormat(double num);              // 1234 -> "1.23K"
    static std::string MiniFyFormarCount(double num, int we); // with `we` more digits
    static std::string MinifyFormatCeiling(double num);       // a price: never less than is taken
    // What one has, rounded down. Beside a price it looks like enough when it is, and only then.
    static std::string MinifyFormatFloor(double num, double price = 0);
    static std::string MinifyWay(double has, double goal); // "3.49K/3.5K"; both alike only once it is reached
    static float Percent(double has, double goal);         // for bars; 100 only once it is reached
    static std::string MinifySuperCashValue(double num);   // 12345 -> "12 345"
    static std::string Minify(double num);
    static std::string Suffix(int k); // of 10^(3k), k from 1: "K", "M", "B", "T", "aa", ...
    static std::string CurrencyMinifyFormat(double num, const std::string& currencyIcon);
    static std::string MinifyIncomeFactor(double num);       // 2.25 -> "2.3"
    static std::string ToScientificNotation(double num);     // 1234 -> "1.2E+003"
    static std::string ToInvariantCultureString(double num); // all its digits
    static constexpr bool UseScientificNotation = false;     // in place of the suffixes

    // To significant digits; a half goes to the even digit.
    static double Round(double d, int digits);
    static double RoundCeiling(double d, int digits); // the next one up
    static double RoundFloor(double d, int digits);   // the next one down
    static double RoundDown(double d, int digits);    // for stored numbers: a hair below the next step counts as that
    static bool AlmostEquals(double a, double b);
    static bool Almost(double d, int num); // within a ten-thousandth

    static std::string ConvertTimeToString(double seconds, TimeSuffix maxSuffix = TimeSuffix::d,
                                           TimeSuffix minSuffix = TimeSuffix::s, int timeSuffixCount = 2);
    static std::string ConvertTimeToLongString(double seconds);         // three units
    static std::string ConvertTimeToShortString(double seconds);        // one
    static std::string ConvertTimeToHoursMinuteSeconds(double seconds); // 90061 -> "25:01:01"
};
