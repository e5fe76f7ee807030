/*
 * Calculates with rectangles, 8-bit colours and 2D affine matrices. Each method returns a new
 * value and leaves its operands alone.
 */
#include "engine/gfx/Types.h"
#include <algorithm>

Rect Rect::Intersect(const Rect& o) const {
    float left = std::max(x, o.x), top = std::max(y, o.y);
    float right = std::min(x + w, o.x + o.w), bottom = std::min(y + h, o.y + o.h);
    // Rectangles apart give a size of 0, never a negative one.
    return {left, top, std::max(0.f, right - left), std::max(0.f, bottom - top)};
}

Color Color::Hex(std::string_view text) {
    if (!text.empty() && text[0] == '#') text.remove_prefix(1);
    // Wrong lengths or digits give the default colour; six digits leave alpha at 255.
    if (text.size() != 6 && text.size() != 8) return {};
    uint8_t parts[4] = {0, 0, 0, 255};
    for (size_t i = 0; i < text.size(); i++) {
        // Setting this bit lower-cases letters and leaves digits as they are.
        char c = text[i] | 0x20;
        int digit = c >= '0' && c <= '9' ? c - '0' : c >= 'a' && c <= 'f' ? c - 'a' + 10 : -1;
        if (digit < 0) return {};
        parts[i / 2] = i % 2 ? uint8_t(parts[i / 2] * 16 + digit) : uint8_t(digit);
    }
    return {parts[0], parts[1], parts[2], parts[3]};
}

Color Color::Faded(float alpha) const { return {r, g, b, uint8_t(std::clamp(a * alpha, 0.f, 255.f) + 0.5f)}; }

Color Color::Mix(Color from, Color to, float t) {
    t = std::clamp(t, 0.f, 1.f);
    // Adding 0.5 rounds, as the cast alone would cut off.
    auto mix = [t](uint8_t p, uint8_t q) { return uint8_t(p + (q - p) * t + 0.5f); };
    return {mix(from.r, to.r), mix(from.g, to.g), mix(from.b, to.b), mix(from.a, to.a)};
}

Rect Affine::Bounds(const Rect& r) const {
    // One corner and two edge vectors suffice; negative parts pull the minimum back.
    Vec2 at = *this * Vec2{r.x, r.y}, across = {a * r.w, b * r.w}, down = {c * r.h, d * r.h};
    return {at.x + std::min(across.x, 0.f) + std::min(down.x, 0.f), at.y + std::min(across.y, 0.f) + std::min(down.y, 0.f),
            std::fabs(across.x) + std::fabs(down.x), std::fabs(across.y) + std::fabs(down.y)};
}

Affine Affine::Inverse() const {
    float det = a * d - b * c;
    // A flattened matrix has no inverse; the default one is returned.
    if (std::fabs(det) < 1e-12f) return {};
    float k = 1 / det;
    return {d * k, -b * k, -c * k, a * k, (c * ty - d * tx) * k, (b * tx - a * ty) * k};
}
