#pragma once
#include <string>

struct QStringUtil {
    // The longest beginning within the limit, where an ASCII character counts 1 and any other 2.
    static std::string CheckStringByteLimit(const std::string& source, int byteNumLimit, bool* overflow = nullptr);
    // "Ada Maria Stone" gives "AS".
    static std::string ToPlayerInitials(const std::string& fullName);
};
