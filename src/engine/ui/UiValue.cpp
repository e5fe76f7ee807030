/*
 * Turns the attribute names and texts of package files into properties and values, and four floats
 * back into a colour.
 */
#include "engine/ui/UiValue.h"

#include <cmath>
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

// Mixing may carry a channel outside 0 to 1. Without the clamp, 1.2 would become 306 and wrap to
// 50; 0.5 gives 127.5, rounded to 128.
Color UiValue::AsColor() const {
    auto byte = [](float v) { return uint8_t(std::lround(std::clamp(v, 0.f, 1.f) * 255)); };
    return {byte(n[0]), byte(n[1]), byte(n[2]), byte(n[3])};
}

UiValue ParseUiValue(UiProp prop, const char* text) {
    UiValue value;
    switch (prop) {
    case UiProp::Text:
    case UiProp::Picture: value.text = text; break;
    case UiProp::Color: return Color::Hex(text);
    case UiProp::Visible:
    case UiProp::Selected:
    case UiProp::Touch: value.n[0] = !strcmp(text, "true") || !strcmp(text, "1"); break;
    // "true" is 1 and a number stands for itself; "false" is no number and so gives 0.
    case UiProp::Grey: value.n[0] = !strcmp(text, "true") ? 1 : strtof(text, nullptr); break;
    default: {
        char* end = nullptr;
        // One number fills both places: "1.06" gives 1.06 twice, "1.06,0.9" gives 1.06 and 0.9.
        // Text without a number gives 0.
        value.n[0] = value.n[1] = strtof(text, &end);
        if (*end == ',') value.n[1] = strtof(end + 1, nullptr);
    }
    }
    return value;
}
