/*
 * Turns amounts into short texts in two steps: the rounding helpers cut a number to a few digits,
 * then Minify divides it by a power of a thousand and adds the suffix. Where an amount stands
 * beside a price, the two are rounded in opposite directions, so that a shortfall stays visible.
 * Durations take a path of their own: they are cut to whole seconds and split into units.
 */
#include "core/NumberFormatter.h"
#include "core/Localization.h"
#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdio>

static const double Tolerance = 9.99999993922529e-9;

std::string NumberFormatter::Suffix(int k) {
    if (k <= 4) return std::string(1, "KMBT"[k - 1]);
    std::string letters;
    // These letters have no zero, hence n - 1: k = 31 gives n = 53, which writes "a", leaves 2 and
    // puts "b" in front, so "ba".
    for (int n = k - 5 + 27; n > 0; n = (n - 1) / 26) letters.insert(0, 1, char('a' + (n - 1) % 26)); // the 27th is "aa"
    return letters;
}

// At most two decimals, none when they are zero.
static std::string shortDecimals(double num) {
    char text[64];
    // The point that %.2f writes stops the loop below, so 100.00 becomes 100 and not 1.
    int n = snprintf(text, sizeof text, "%.2f", num);
    while (text[n - 1] == '0') n--;
    if (text[n - 1] == '.') n--;
    return {text, size_t(n)};
}

std::string NumberFormatter::ToInvariantCultureString(double num) {
    char text[400]; // the smallest fraction needs 330
    return {text, std::to_chars(text, text + sizeof text, num == 0 ? 0 : num, std::chars_format::fixed).ptr};
}

std::string NumberFormatter::Minify(double num) {
    // Negated so that NaN goes this way too; negative amounts are written in full.
    if (!(num >= 1000)) return ToInvariantCultureString(num);
    if (std::isinf(num)) num = 1.7976931348623157e308;
    if (UseScientificNotation) return ToScientificNotation(num);
    // 1234 starts at k = 2 and comes down to 1, as it is less than a million.
    int k = int(std::log10(num) / 3) + 1; // one too high at most, then look down
    while (k > 102 || num < std::pow(10, 3 * k)) k--;
    double shown = num / std::pow(10, 3 * k);
    if (shown >= 999.995) shown = 1, k++; // it would read "1000K"
    return shortDecimals(shown) + Suffix(k);
}

std::string NumberFormatter::MinifyFormat(double num) { return Minify(Round(num, 3)); }
std::string NumberFormatter::MiniFyFormarCount(double num, int we) { return Minify(Round(num, we + 3)); }
std::string NumberFormatter::MinifyFormatCeiling(double num) { return Minify(RoundCeiling(num, 3)); }

std::string NumberFormatter::MinifyFormatFloor(double num, double price) {
    const double down = RoundFloor(num, 3), top = RoundCeiling(price, 3);
    if (price <= 0) return Minify(down);
    // With 1234 of 1234, down is 1230 and top 1240, so both sides read 1.24K. When short, the
    // factor takes off more than Hair, which makes RoundFloor step below top, as from 3500 to
    // 3490.
    return Minify(num >= price ? std::max(down, top) : std::min(down, RoundFloor(top * (1 - 1e-6), 3)));
}

std::string NumberFormatter::MinifyWay(double has, double goal) {
    return MinifyFormatFloor(has, goal) + "/" + MinifyFormatCeiling(goal);
}

float NumberFormatter::Percent(double has, double goal) {
    // The cap keeps 9999.9 of 10000, which is 99.999, from filling the bar.
    return has >= goal ? 100 : float(std::clamp(has / goal * 100, 0.0, 99.99));
}

std::string NumberFormatter::CurrencyMinifyFormat(double num, const std::string& currencyIcon) {
    return currencyIcon + " " + MinifyFormat(num);
}

// std::round takes a half away from zero; Round would turn 2.25 into the even 2.2.
std::string NumberFormatter::MinifyIncomeFactor(double num) { return ToInvariantCultureString(std::round(num * 10) / 10); }

std::string NumberFormatter::ToScientificNotation(double num) {
    char text[32];
    std::string out(text, size_t(snprintf(text, sizeof text, "%.1E", num)));
    if (out.size() > 4 && out[out.size() - 4] == 'E') out.insert(out.size() - 2, "0"); // the exponent has three digits
    return out;
}

std::string NumberFormatter::MinifySuperCashValue(double num) {
    num = std::floor(num);
    // One, two or three digits before the point need 3, 4 or 5 in all: 12345678 keeps four and
    // reads 12.34M.
    if (num > 1e6) return Minify(RoundFloor(num, int(std::log10(num)) % 3 + 3)); // two decimals
    char text[32];
    if (num >= 1000) snprintf(text, sizeof text, "%d %03d", int(num) / 1000, int(num) % 1000);
    else snprintf(text, sizeof text, "%.0f", num);
    return text;
}

static double roundDecimals(double d, int decimals) {
    double scale = std::pow(10, decimals);
    return std::nearbyint(d * scale) / scale;
}

static constexpr double Largest = 1e308; // the power above it would be infinite

static double powerAbove(double d) {
    const double p = std::pow(10, std::floor(std::log10(d)) + 1);
    return d < p / 10 ? p / 10 : p; // the logarithm of a hair below a power is that power's
}

double NumberFormatter::Round(double d, int digits) {
    if (!(d > 0) || d >= Largest) return d;
    // Below this bound the decimals are fixed, not the significant digits: with three digits,
    // 0.01234 becomes 0.01.
    if (d < std::pow(10, digits - 1)) return roundDecimals(d, digits - 1);
    double p = powerAbove(d);
    // 1234 is divided by 10000, rounded to 0.123 and multiplied back to 1230.
    return p * roundDecimals(d / p, digits);
}

// What a one is worth in the last digit that Round leaves.
static double lastDigit(double d, int digits) {
    return d < std::pow(10, digits - 1) ? std::pow(10, 1 - digits) : powerAbove(d) / std::pow(10, digits);
}

// What is added up from floats is so much off: a price of 10 can be 9.9999996, one of 780 a hair above that.
static constexpr double Hair = 1e-7;

double NumberFormatter::RoundCeiling(double d, int digits) {
    double near = Round(d, digits);
    // Steps up only when rounding went down by more than a hair: 1234 gives 1230 and then 1240,
    // while 1236 is at 1240 already.
    return d > near * (1 + Hair) ? Round(near + lastDigit(d, digits), digits) : near;
}

double NumberFormatter::RoundFloor(double d, int digits) {
    double near = Round(d, digits);
    return d < near * (1 - Hair) ? Round(near - lastDigit(d, digits), digits) : near;
}

double NumberFormatter::RoundDown(double d, int digits) {
    if (!(d > 0) || d >= Largest) return d;
    // Unlike Round, this counts significant digits for small numbers too: 0.01234 to three digits
    // gives x = 123.4 and then 0.0123.
    double q = std::pow(10, digits), p = powerAbove(d), x = q * (d / p), a = std::floor(x);
    if (AlmostEquals(x - a, 1)) a++;
    return p * a / q;
}

bool NumberFormatter::AlmostEquals(double a, double b) { return std::abs(a - b) < Tolerance; }
bool NumberFormatter::Almost(double d, int num) { return std::abs(d - num) < 0.0001; }

static long wholeSeconds(double seconds) { return seconds > 0 ? long(std::min(seconds, 9e15)) : 0; }

std::string NumberFormatter::ConvertTimeToString(double seconds, TimeSuffix maxSuffix, TimeSuffix minSuffix,
                                                 int timeSuffixCount) {
    long total = wholeSeconds(seconds);
    // These arrays and the words below are indexed by TimeSuffix, so they must keep its order.
    const long length[] = {86400, 3600, 60, 1}, part[] = {total / 86400, total / 3600 % 24, total / 60 % 60, total % 60};
    const std::string words[] = {QGlobalString::Day(), QGlobalString::Hour(), QGlobalString::Minute(), QGlobalString::Second()};
    std::string out;
    int taken = 0;
    for (int u = int(maxSuffix); u <= int(minSuffix) && taken < timeSuffixCount; u++) {
        // The first unit takes the whole duration: 90061 seconds from hours on start with 25
        // hours, not 1. Units at zero are skipped and do not use up the count.
        long number = u == int(maxSuffix) ? total / length[u] : part[u];
        if (number <= 0) continue;
        if (taken++) out += ' ';
        out += std::to_string(number) + words[u];
    }
    if (!taken && part[3] == 0) out = "0" + words[3];
    return out;
}

std::string NumberFormatter::ConvertTimeToLongString(double seconds) {
    return ConvertTimeToString(seconds, TimeSuffix::d, TimeSuffix::s, 3);
}

std::string NumberFormatter::ConvertTimeToShortString(double seconds) {
    return ConvertTimeToString(seconds, TimeSuffix::d, TimeSuffix::s, 1);
}

std::string NumberFormatter::ConvertTimeToHoursMinuteSeconds(double seconds) {
    const long total = wholeSeconds(seconds);
    char text[48];
    snprintf(text, sizeof text, "%02ld:%02ld:%02ld", total / 3600, total / 60 % 60, total % 60);
    return text;
}
