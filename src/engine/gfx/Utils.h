#pragma once
#include "engine/gfx/Sprite.h"
#include <string_view>
#include <vector>

// Small helpers for curves and distances on the screen.
class Utils {
public:
    static const Sprite* GetSpriteByName(std::string_view path) { return FindSprite(path); }
    static double GetDis(double toX, double toY, double fromX, double fromY);
    // On the curve that leaves p0 towards p1 and arrives at p2; t from 0 to 1.
    static Vec2 CalculateCubicBezierPoint(float t, Vec2 p0, Vec2 p1, Vec2 p2);
    // `count` points of that curve, the end included, the start not.
    static std::vector<Vec2> GetBeizerList(Vec2 startPoint, Vec2 controlPoint, Vec2 endPoint, int count);
};
