/*
 * Calculates with a mantissa and a power of ten, so amounts can pass the range of a double. Sums,
 * products and quotients go through the constructor from value and length, which brings the
 * mantissa back to between 1 and 10 and turns anything not above 0 into 0. Zero thus has power 0,
 * too.
 */
#include "core/toolbox/BigNumber.h"
#include "core/NumberFormatter.h"
#include "core/ReadNumber.h"
#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdlib>

// By way of its digits, so that 1000 is 1e3 and never 9.99...e2.
BigNumber::BigNumber(double value, int length) {
    // The negated test also catches NaN.
    if (!(value > 0) || std::isinf(value)) return;
    char text[32];
    // Fourteen decimals absorb rounding noise; 1500 with length 2 becomes "1.50000000000000e+03",
    // so mantissa 1.5 and power 3 + 2 = 5.
    char* end = std::to_chars(text, text + sizeof text - 1, value, std::chars_format::scientific, 14).ptr;
    *end = 0;
    char* mark = std::find(text, end, 'e');
    readNumber({text, mark}, mantissa);
    power = std::atoi(mark + 1) + length;
}

template <class T> static bool read(std::string text, T& number) {
    // from_chars accepts no leading plus, as in the exponent of "1.5e+400".
    if (text.starts_with('+')) text.erase(0, 1);
    if constexpr (std::is_same_v<T, double>) return readNumber(text, number);
    else {
        auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
        return error == std::errc() && end == text.data() + text.size();
    }
}

BigNumber::BigNumber(const std::string& text) {
    const size_t mark = text.find_first_of("eE");
    double value = 0;
    short length = 0;
    if (read(text.substr(0, mark), value) && (mark == text.npos || read(text.substr(mark + 1), length)))
        *this = BigNumber(value, length);
}

std::string BigNumber::Tiny() const {
    int k = std::max(0, power / 3);
    double shown = std::round(mantissa * std::pow(10, power - 3 * k) * 100) / 100;
    // Rounding can reach the next suffix: 999.999 becomes 1000 and is shown as 1 with that suffix.
    if (shown >= 1000) shown = 1, k++;
    return NumberFormatter::ToInvariantCultureString(shown) + (k ? NumberFormatter::Suffix(k) : "");
}

double BigNumber::ShareOf(const BigNumber& smaller) const {
    // For 5e3 and 2e2 this is 2 / 10 = 0.2, so their sum has mantissa 5.2.
    return !smaller.mantissa || power - smaller.power > 10 ? 0 : smaller.mantissa / std::pow(10, power - smaller.power);
}

BigNumber BigNumber::operator+(const BigNumber& other) const {
    return *this < other ? other + *this : BigNumber(mantissa + ShareOf(other), power);
}

BigNumber BigNumber::operator-(const BigNumber& other) const {
    return *this < other ? BigNumber() : BigNumber(mantissa - ShareOf(other), power);
}

BigNumber BigNumber::operator*(double factor) const {
    const BigNumber by(factor);
    return {mantissa * by.mantissa, power + by.power};
}

BigNumber BigNumber::operator/(double divisor) const {
    const BigNumber by(divisor);
    return by.mantissa ? BigNumber(mantissa / by.mantissa, power - by.power) : BigNumber();
}

std::partial_ordering BigNumber::operator<=>(const BigNumber& other) const {
    // Zero is compared by mantissa, since its power 0 would place it above 5e-1.
    return mantissa && other.mantissa && power != other.power ? power <=> other.power : mantissa <=> other.mantissa;
}
