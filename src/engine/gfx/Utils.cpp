/*
 * Distance between two points, and points along a quadratic Bezier curve, which has the single
 * control point p1.
 */
#include "engine/gfx/Utils.h"
#include <cmath>

double Utils::GetDis(double toX, double toY, double fromX, double fromY) { return std::hypot(toX - fromX, toY - fromY); }

Vec2 Utils::CalculateCubicBezierPoint(float t, Vec2 p0, Vec2 p1, Vec2 p2) {
    float r = 1 - t;
    // The weights add up to 1; t = 0.5 gives 0.25, 0.5 and 0.25.
    return p0 * (r * r) + p1 * (2 * r * t) + p2 * (t * t);
}

std::vector<Vec2> Utils::GetBeizerList(Vec2 startPoint, Vec2 controlPoint, Vec2 endPoint, int count) {
    std::vector<Vec2> points;
    for (int i = 1; i <= count; i++)
        points.push_back(CalculateCubicBezierPoint(float(i) / float(count), startPoint, controlPoint, endPoint));
    return points;
}
