#pragma once
#include <cstdint>
#include <string_view>
#include <utf8.h>

// The character at `at`, which moves on to the next; a broken byte gives U+FFFD.
inline uint32_t NextCharacter(std::string_view text, size_t& at) {
    auto next = text.begin() + at;
    try {
        uint32_t character = utf8::next(next, text.end());
        at = size_t(next - text.begin());
        return character;
    } catch (const utf8::exception&) {
        at++;
        return 0xfffd;
    }
}
