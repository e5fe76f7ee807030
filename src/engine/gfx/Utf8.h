#pragma once
#include <cstdint>
#include <string_view>

// The character at `at`, which moves on to the next; broken bytes give U+FFFD.
inline uint32_t NextCharacter(std::string_view text, size_t& at) {
    uint8_t first = uint8_t(text[at++]);
    if (first < 0x80) return first;
    int more = first >= 0xf0 && first < 0xf8 ? 3 : first >= 0xe0 ? 2 : first >= 0xc0 ? 1 : 0;
    if (more == 0 || first >= 0xf8) return 0xfffd;
    uint32_t c = first & (0x3fu >> more);
    for (; more > 0; more--) {
        if (at >= text.size() || (uint8_t(text[at]) & 0xc0) != 0x80) return 0xfffd;
        c = c << 6 | (uint8_t(text[at++]) & 0x3f);
    }
    return c;
}
