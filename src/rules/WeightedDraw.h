#pragma once
#include "core/Util.h"

// Draws one of the rows in proportion to its whole-numbered weight; -1 when there is nothing to draw.
template <class Rows, class Weight> int drawWeighted(const Rows& rows, Weight weight) {
    int total = 0;
    for (auto& row : rows) total += weight(row);
    if (total <= 0) return -1;
    int left = Util::RandomInt(1, total, true), at = 0;
    for (auto& row : rows) {
        left -= weight(row);
        if (left <= 0 && weight(row) > 0) return at;
        at++;
    }
    return -1;
}
