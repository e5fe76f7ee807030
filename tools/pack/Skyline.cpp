/*
 * Keeps the free upper edge of a page as steps from left to right that together span its width
 * without gaps. Place asks Fit about the left edge of each step, takes the lowest answer and has
 * Raise put the rectangle's top into the outline.
 */
#include "Skyline.h"

#include <algorithm>

Skyline::Skyline(int width, int height) : _width(width), _height(height), _steps{{0, 0, width}} {}

int Skyline::Fit(size_t i, int width, int height) const {
    if (_steps[i].x + width > _width) return -1;
    int y = 0;
    // Cannot run past the last step, as the check above keeps the rectangle inside the width that
    // the steps cover.
    for (int left = width; left > 0; left -= _steps[i++].width) y = std::max(y, _steps[i].y);
    return y + height > _height ? -1 : y;
}

// On a page 100 wide, placing 30 x 20 turns {0, 0, 100} into {0, 20, 30} and {30, 0, 70}.
void Skyline::Raise(size_t i, int x, int top, int width) {
    _steps.insert(_steps.begin() + i, {x, top, width});
    int end = x + width;
    for (size_t next = i + 1; next < _steps.size() && _steps[next].x < end;) {
        int covered = end - _steps[next].x;
        if (covered < _steps[next].width) {
            _steps[next].x += covered;
            _steps[next].width -= covered;
            break;
        }
        _steps.erase(_steps.begin() + next);
    }
}

bool Skyline::Place(int width, int height, int& x, int& y) {
    int best = -1, bestY = _height;
    for (size_t i = 0; i < _steps.size(); i++) {
        int at = Fit(i, width, height);
        // Strictly lower, so of equal places the leftmost wins.
        if (at >= 0 && at < bestY) {
            bestY = at;
            best = int(i);
        }
    }
    if (best < 0) return false;
    x = _steps[best].x;
    y = bestY;
    Raise(best, x, y + height, width);
    _used = std::max(_used, y + height);
    return true;
}
