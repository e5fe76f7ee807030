/*
 * Tests segments and upright rectangles for contact. Two segments meet when their extents overlap
 * on both axes and neither has both ends strictly on one side of the other.
 */
#include "engine/gfx/QMath.h"
#include <algorithm>

static float side(Vec2 from, Vec2 to, Vec2 p) { return (to.x - from.x) * (p.y - from.y) - (to.y - from.y) * (p.x - from.x); }

static bool overlap(float a, float b, float c, float d) {
    return std::max(a, b) >= std::min(c, d) && std::max(c, d) >= std::min(a, b);
}

// For points all on one line each side() is 0, so only overlap() tells separate segments apart.
bool QMath::LineCross(Vec2 x1, Vec2 x2, Vec2 x3, Vec2 x4) {
    return overlap(x1.x, x2.x, x3.x, x4.x) && overlap(x1.y, x2.y, x3.y, x4.y) && side(x1, x2, x3) * side(x1, x2, x4) <= 0 &&
           side(x3, x4, x1) * side(x3, x4, x2) <= 0;
}

bool QMath::PointInRectangle(Vec2 pt, const Corners& rect) {
    return overlap(rect[0].x, rect[2].x, pt.x, pt.x) && overlap(rect[0].y, rect[2].y, pt.y, pt.y);
}

bool QMath::LineCrossRectangle(Vec2 x1, Vec2 x2, const Corners& rect) {
    if (PointInRectangle(x1, rect) || PointInRectangle(x2, rect)) return true;
    for (size_t i = 0; i < 4; i++)
        if (LineCross(x1, x2, rect[i], rect[(i + 1) % 4])) return true;
    return false;
}
