#pragma once
#include <cstddef>
#include <vector>

// Places rectangles on one page, lowest place first.
class Skyline {
public:
    Skyline(int width, int height);
    // False when there is no room left.
    bool Place(int width, int height, int& x, int& y);
    int UsedHeight() const { return _used; }

private:
    struct Step {
        int x, y, width;
    };
    // Height at which a rectangle would lie when its left edge stands on step i; -1: no room.
    int Fit(size_t i, int width, int height) const;
    void Raise(size_t i, int x, int top, int width);

    int _width, _height, _used = 0;
    std::vector<Step> _steps;
};
