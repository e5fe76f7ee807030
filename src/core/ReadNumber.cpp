#include "core/ReadNumber.h"
#include <algorithm>
#include <clocale>
#include <cmath>
#include <cstdlib>

// strtod also takes blanks, hexadecimals and infinity, and wants the decimal point of the device's language.
bool readNumber(std::string text, double& number) {
    if (text.empty() || text[0] == '+' || text.find_first_not_of("0123456789.eE+-") != text.npos) return false;
    std::ranges::replace(text, '.', *std::localeconv()->decimal_point);
    char* end;
    const double read = std::strtod(text.c_str(), &end);
    if (*end || std::isinf(read)) return false;
    number = read;
    return true;
}
