/*
 * Cuts UTF-8 text at whole characters only: both methods step with characterEnd, which passes the
 * continuation bytes after the first byte.
 */
#include "core/toolbox/QStringUtil.h"
#include <sstream>

// Where the UTF-8 character that begins at `at` ends.
static size_t characterEnd(const std::string& text, size_t at) {
    do at++;
    while (at < text.size() && (text[at] & 0xC0) == 0x80);
    return at;
}

std::string QStringUtil::CheckStringByteLimit(const std::string& source, int byteNumLimit, bool* overflow) {
    size_t end = 0;
    int count = 0;
    while (end < source.size()) {
        size_t next = characterEnd(source, end);
        // With a limit of 2, "a" and a three-byte character count 1 + 2 = 3, so only "a" is kept.
        count += next - end == 1 ? 1 : 2;
        if (count > byteNumLimit) break;
        end = next;
    }
    if (overflow) *overflow = end < source.size();
    return source.substr(0, end);
}

std::string QStringUtil::ToPlayerInitials(const std::string& fullName) {
    std::istringstream words(fullName);
    std::string first, last, word;
    words >> first;
    while (words >> word) last = word;
    std::string initials;
    // With a single word last stays empty, so one initial comes out.
    for (auto& name : {first, last})
        if (!name.empty()) initials += name.substr(0, characterEnd(name, 0));
    return initials;
}
