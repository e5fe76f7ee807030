#pragma once
#include "engine/gfx/Types.h"
#include <array>

// Where lines and upright rectangles meet; touching counts. Corners go round the rectangle.
struct QMath {
    using Corners = std::array<Vec2, 4>;
    static bool LineCross(Vec2 x1, Vec2 x2, Vec2 x3, Vec2 x4); // x1-x2 and x3-x4
    static bool PointInRectangle(Vec2 pt, const Corners& rect);
    static bool LineCrossRectangle(Vec2 x1, Vec2 x2, const Corners& rect);
};
