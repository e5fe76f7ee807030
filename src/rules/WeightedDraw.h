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

// The same among the `allowed` rows; on the border between two rows the later one wins. -1: the draw hit a row that
// isn't allowed. Draw again then, but not for ever.
template <class Rows, class Weight, class Allowed> int drawAllowed(const Rows& rows, Weight weight, Allowed allowed) {
    int total = 0, sum = 0, at = 0, found = -1;
    for (auto& row : rows) total += weight(row);
    if (total <= 0) return -1;
    int drawn = Util::RandomInt(1, total, true);
    for (auto& row : rows) {
        if (sum <= drawn && drawn <= sum + weight(row) && allowed(row)) found = at;
        sum += weight(row);
        at++;
    }
    return found;
}
