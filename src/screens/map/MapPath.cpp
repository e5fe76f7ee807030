/*
 * Builds dotted arcs between successive places once, then draws as many of them as `opened`
 * allows.
 */
#include "screens/map/MapPath.h"

static constexpr float Gap = 30, MineRadius = 95; // no dots where a mine or its label stands

std::vector<Vec2> MapPath::Arc(Vec2 from, Vec2 to, float bend, float gap) {
    const Vec2 way = to - from;
    const float length = way.Length();
    // Perpendicular to the way; two places at one spot would otherwise divide by zero.
    const Vec2 aside = length > 0 ? Vec2{way.y / length, -way.x / length} * (bend * length) : Vec2{};
    std::vector<Vec2> points;
    const int count = std::max(1, int(length / gap));
    for (int i = 0; i <= count; i++) {
        float t = float(i) / float(count);
        // The factor is 0 at both ends and 1 halfway, where the arc stands off by bend * length.
        points.push_back(from + way * t + aside * (4 * t * (1 - t)));
    }
    return points;
}

MapPath::MapPath(const std::vector<Vec2>& places) : dot(FindSprite("map/dot")) {
    for (size_t i = 1; i < places.size(); i++) {
        // Added before the dots are sorted out, so a way left empty keeps its number.
        ways.emplace_back();
        for (Vec2 p : Arc(places[i - 1], places[i], i % 2 ? 0.18f : -0.18f, Gap))
            if ((p - places[i - 1]).Length() > MineRadius && (p - places[i]).Length() > MineRadius) ways.back().push_back(p);
    }
}

void MapPath::Draw(Renderer& renderer, const Affine& world, float alpha) {
    for (int way = 0; way < int(ways.size()) && way < opened; way++) {
        Paint paint;
        // With `opened` at 3, ways 0 and 1 are bright and way 2 is faint.
        paint.tint.a = uint8_t(alpha * (way + 1 < opened ? 255 : 120));
        for (Vec2 p : ways[size_t(way)]) renderer.Draw(dot, world * Affine::Move(p.x - dot->w / 2, p.y - dot->h / 2), paint);
    }
}
