#pragma once
#include <cmath>
#include <cstdint>
#include <string_view>

// Units everywhere in the engine: design pixels, the screen is 750 wide, x to
// the right, y down, angles in degrees clockwise.

struct Vec2 {
    float x = 0, y = 0;
    Vec2 operator+(Vec2 o) const { return {x + o.x, y + o.y}; }
    Vec2 operator-(Vec2 o) const { return {x - o.x, y - o.y}; }
    Vec2 operator*(float k) const { return {x * k, y * k}; }
    bool operator==(const Vec2&) const = default;
    float Length() const { return std::sqrt(x * x + y * y); }
};

struct Rect {
    float x = 0, y = 0, w = 0, h = 0;
    bool Contains(Vec2 p) const { return p.x >= x && p.y >= y && p.x < x + w && p.y < y + h; }
    Rect Intersect(const Rect& o) const;
    bool operator==(const Rect&) const = default;
};

// Straight (not premultiplied) colour, 0..255 each.
struct Color {
    uint8_t r = 255, g = 255, b = 255, a = 255;
    // "#RRGGBB", "#RRGGBBAA" or the same without "#"; anything else is white.
    static Color Hex(std::string_view text);
    Color Faded(float alpha) const;
    static Color Mix(Color from, Color to, float t);
    bool operator==(const Color&) const = default;
};

// 2D transform: x' = a*x + c*y + tx, y' = b*x + d*y + ty.
struct Affine {
    float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;
    Vec2 operator*(Vec2 p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
    // (parent * child) first applies the child.
    Affine operator*(const Affine& m) const {
        return {a * m.a + c * m.b, b * m.a + d * m.b,        a * m.c + c * m.d,
                b * m.c + d * m.d, a * m.tx + c * m.ty + tx, b * m.tx + d * m.ty + ty};
    }
    static Affine Move(float x, float y) { return {1, 0, 0, 1, x, y}; }
    static Affine Scale(float x, float y) { return {x, 0, 0, y, 0, 0}; }
    static Affine Place(Vec2 position, float degrees, Vec2 scale) {
        if (degrees == 0) return {scale.x, 0, 0, scale.y, position.x, position.y};
        float angle = degrees * 0.017453293f, c = std::cos(angle), s = std::sin(angle);
        return {c * scale.x, s * scale.x, -s * scale.y, c * scale.y, position.x, position.y};
    }
    Rect Bounds(const Rect& rect) const; // the upright rectangle round the transformed one
    Affine Inverse() const;              // of a flattened transform: the identity
    // How many units one unit becomes, roughly.
    float Size() const { return std::sqrt(std::fabs(a * d - b * c)); }
};
