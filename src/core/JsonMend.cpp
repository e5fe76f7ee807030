#include "core/Json.h"
#include <algorithm>
#include <bit>
#include <cstring>
#include <nlohmann/json.hpp>

// Damaged text.

using nlohmann::json;

namespace {

struct FaultFinder : json::json_sax_t {
    size_t at = std::string::npos;
    bool null() override { return true; }
    bool boolean(bool) override { return true; }
    bool number_integer(number_integer_t) override { return true; }
    bool number_unsigned(number_unsigned_t) override { return true; }
    bool number_float(number_float_t, const string_t&) override { return true; }
    bool string(string_t&) override { return true; }
    bool binary(binary_t&) override { return true; }
    bool start_object(size_t) override { return true; }
    bool key(string_t&) override { return true; }
    bool end_object() override { return true; }
    bool start_array(size_t) override { return true; }
    bool end_array() override { return true; }
    bool parse_error(size_t position, const std::string&, const nlohmann::detail::exception&) override {
        at = position;
        return false;
    }
};

} // namespace

size_t jsonFault(const std::string& text) {
    FaultFinder finder;
    json::sax_parse(text, &finder);
    return finder.at;
}

bool oneBitOff(const std::string& a, const std::string& b) {
    int bits = 0;
    for (size_t i = 0; i < a.size() && i < b.size(); i++) bits += std::popcount(uint8_t(a[i] ^ b[i]));
    return a.size() == b.size() && bits == 1;
}

// A save holds its parts as JSON in a text, with texts of that kind in it.
static bool isSoundWithin(const std::string& text) {
    std::vector<std::pair<std::string, std::string>> members;
    jsonMembers(text, members);
    return std::ranges::all_of(members, [](auto& member) {
        if (!member.second.starts_with("\"{")) return true;
        auto inner = json::parse(member.second).template get<std::string>();
        return json::accept(inner) && isSoundWithin(inner);
    });
}

std::string mendJson(std::string text) {
    constexpr size_t Reach = 64; // a fault shows soon after it
    size_t fault = jsonFault(text);
    if (fault == text.npos) return text;
    // Cut off, perhaps within an escape.
    for (size_t cut = 0; fault >= text.size() && cut < std::min<size_t>(7, text.size()); cut++)
        if (auto closed = text.substr(0, text.size() - cut) + "\"}"; json::accept(closed)) return closed;
    size_t end = std::min(text.size(), fault + 1);
    std::string half; // readable, but a text within isn't
    auto isSign = [](char c) { return strchr("{}[],:\"\\", c) != nullptr; };
    for (bool structure : {true, false}) // one of its signs was lost most likely
        for (size_t i = end; i-- > 0 && end - i <= Reach;)
            for (int bit = 128; bit > 0; bit /= 2) {
                char was = text[i];
                text[i] = was == '\b' ? '"' : char(was ^ bit); // a quote that was itself quoted has become a backspace
                if (isSign(text[i]) == structure && json::accept(text)) {
                    if (isSoundWithin(text)) return text;
                    if (half.empty()) half = text;
                }
                text[i] = was;
            }
    return half;
}
