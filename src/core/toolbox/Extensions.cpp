/*
 * Small conversions that cope with odd input, and a text search.
 */
#include "core/toolbox/Extensions.h"
#include "core/NumberFormatter.h"
#include <algorithm>
#include <cctype>
#include <climits>
#include <cmath>

double Extensions::ConvertToDifferenceInPercent(double param) {
    return NumberFormatter::Round(ToPercent(std::abs(param - 1)), 3);
}

// Clamped before the cast, which is undefined outside an int's range; 3e9 gives INT_MAX.
int Extensions::ToIntSafe(double param) { return std::isnan(param) ? 0 : int(std::clamp<double>(param, INT_MIN, INT_MAX)); }

bool Extensions::Contains(std::string_view source, std::string_view toCheck, bool ignoreCase) {
    // std::tolower needs unsigned values; a plain char may be negative.
    auto same = [=](unsigned char a, unsigned char b) { return ignoreCase ? std::tolower(a) == std::tolower(b) : a == b; };
    return toCheck.empty() || !std::ranges::search(source, toCheck, same).empty();
}
