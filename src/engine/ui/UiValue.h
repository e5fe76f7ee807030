#pragma once
#include "engine/gfx/Types.h"
#include <algorithm>
#include <array>
#include <string>
#include <string_view>

// The properties of an object that package files set, that change with a
// controller's page, and that transitions move. All three use the same names.
enum class UiProp {
    None,
    X,
    Y,
    Width,
    Height,
    ShiftX, // offset while a transition plays; the place itself stays
    ShiftY,
    Scale,
    Rotation,
    Alpha,
    Visible,
    Touch,
    Color,
    Text,
    Picture,
    Fill,
    Selected,
    Grey,
};

struct UiValue {
    std::array<float, 4> n{}; // numbers, or a colour as red, green, blue, alpha
    std::string text;

    UiValue() = default;
    UiValue(float a, float b = 0) : n{a, b, 0, 0} {}
    UiValue(std::string t) : text(std::move(t)) {}
    UiValue(Color c) : n{c.r / 255.f, c.g / 255.f, c.b / 255.f, c.a / 255.f} {}
    Color AsColor() const;
    bool operator==(const UiValue&) const = default;
};

inline bool IsOneOf(std::string_view word, std::initializer_list<std::string_view> all) {
    return std::find(all.begin(), all.end(), word) != all.end();
}

UiProp UiPropByName(const char* attribute); // None for an unknown name
UiValue ParseUiValue(UiProp prop, const char* text);
