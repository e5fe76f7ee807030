#include "state/save/SaveText.h"

// The text that begins at `at`, which is then at its end; false when there is more to it than quotes.
static bool takeText(const std::string& json, size_t& at, std::string& out) {
    out.reserve(json.size() - at);
    for (; at < json.size() && json[at] != '"'; at++) {
        if (json[at] == '\\' && json[++at] != '"' && json[at] != '\\') return false;
        if (uint8_t(json[at]) < ' ') return false;
        out += json[at];
    }
    return at < json.size();
}

bool ReadSave(const std::string& text, LocalUserInfo& info, std::string* error) {
    constexpr std::string_view Begin = "\"Extra\":\""; // within a text its quotes would not stand alone
    if (size_t begin = text.find(Begin); begin != text.npos) {
        std::string extra;
        size_t end = begin += Begin.size();
        if (takeText(text, end, extra) && fromJson(text.substr(0, begin) + text.substr(end), info)) {
            info.Extra = std::move(extra);
            return true;
        }
    }
    return fromJson(text, info, error);
}
