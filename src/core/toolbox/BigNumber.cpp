#include "core/toolbox/BigNumber.h"
#include "core/NumberFormatter.h"
#include "core/ReadNumber.h"
#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdlib>

// By way of its digits, so that 1000 is 1e3 and never 9.99...e2.
BigNumber::BigNumber(double value, int length) {
    if (!(value > 0) || std::isinf(value)) return;
    char text[32];
    char* end = std::to_chars(text, text + sizeof text - 1, value, std::chars_format::scientific, 14).ptr;
    *end = 0;
    char* mark = std::find(text, end, 'e');
    readNumber({text, mark}, _base);
    _e = std::atoi(mark + 1) + length;
}

template <class T> static bool read(std::string text, T& number) {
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
    int k = std::max(0, _e / 3);
    double shown = std::round(_base * std::pow(10, _e - 3 * k) * 100) / 100;
    if (shown >= 1000) shown = 1, k++;
    return NumberFormatter::ToInvariantCultureString(shown) + (k ? NumberFormatter::Suffix(k) : "");
}

double BigNumber::ShareOf(const BigNumber& smaller) const {
    return !smaller._base || _e - smaller._e > 10 ? 0 : smaller._base / std::pow(10, _e - smaller._e);
}

BigNumber BigNumber::operator+(const BigNumber& other) const {
    return *this < other ? other + *this : BigNumber(_base + ShareOf(other), _e);
}

BigNumber BigNumber::operator-(const BigNumber& other) const {
    return *this < other ? BigNumber() : BigNumber(_base - ShareOf(other), _e);
}

BigNumber BigNumber::operator*(double factor) const {
    const BigNumber by(factor);
    return {_base * by._base, _e + by._e};
}

BigNumber BigNumber::operator/(double divisor) const {
    const BigNumber by(divisor);
    return by._base ? BigNumber(_base / by._base, _e - by._e) : BigNumber();
}

std::partial_ordering BigNumber::operator<=>(const BigNumber& other) const {
    return _base && other._base && _e != other._e ? _e <=> other._e : _base <=> other._base;
}
