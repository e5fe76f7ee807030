#include "engine/ui/UiValue.h"

#include <cstdlib>
#include <cstring>

static const struct {
    const char* name;
    UiProp prop;
} names[] = {
    {"x", UiProp::X},         {"y", UiProp::Y},         {"w", UiProp::Width},         {"h", UiProp::Height},
    {"dx", UiProp::ShiftX},   {"dy", UiProp::ShiftY},   {"scale", UiProp::Scale},     {"rotation", UiProp::Rotation},
    {"alpha", UiProp::Alpha}, {"touch", UiProp::Touch}, {"visible", UiProp::Visible}, {"color", UiProp::Color},
    {"text", UiProp::Text},   {"pic", UiProp::Picture}, {"fill", UiProp::Fill},       {"selected", UiProp::Selected},
    {"grey", UiProp::Grey},
};

UiProp UiPropByName(const char* attribute) {
    for (const auto& entry : names)
        if (!strcmp(entry.name, attribute)) return entry.prop;
    return UiProp::None;
}

static int HexDigit(char c) {
    if (c >= '0' && c <= '9') return c - '0';
    if (c >= 'a' && c <= 'f') return c - 'a' + 10;
    if (c >= 'A' && c <= 'F') return c - 'A' + 10;
    return -1;
}

bool ParseUiColor(const char* text, std::array<float, 4>& out) {
    if (*text == '#') text++;
    size_t length = strlen(text);
    if (length != 3 && length != 6 && length != 8) return false;
    for (size_t i = 0; i < length; i++)
        if (HexDigit(text[i]) < 0) return false;
    out[3] = 1;
    if (length == 3) {
        for (int i = 0; i < 3; i++) out[i] = HexDigit(text[i]) / 15.f;
        return true;
    }
    for (size_t i = 0; i < length / 2; i++) out[i] = (HexDigit(text[2 * i]) * 16 + HexDigit(text[2 * i + 1])) / 255.f;
    return true;
}

UiValue ParseUiValue(UiProp prop, const char* text) {
    UiValue value;
    switch (prop) {
    case UiProp::Text:
    case UiProp::Picture: value.text = text; break;
    case UiProp::Color:
        value.n = {1, 1, 1, 1};
        ParseUiColor(text, value.n);
        break;
    case UiProp::Visible:
    case UiProp::Selected:
    case UiProp::Touch: value.n[0] = !strcmp(text, "true") || !strcmp(text, "1"); break;
    case UiProp::Grey: value.n[0] = !strcmp(text, "true") ? 1 : strtof(text, nullptr); break;
    default: {
        char* end = nullptr;
        value.n[0] = value.n[1] = strtof(text, &end);
        if (*end == ',') value.n[1] = strtof(end + 1, nullptr);
    }
    }
    return value;
}
