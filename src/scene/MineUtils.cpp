/*
 * Picks the glow's colour from a table of thresholds.
 */
#include "scene/MineUtils.h"

const char* MineUtils::GetColorInRate(double rate) {
    static constexpr struct {
        int times;
        const char* color;
    } steps[] = {
        {2, "#85a8ff"},  {4, "#8de2ff"},   {5, "#67ff41"},   {10, "#ff3837"},   {20, "#c7cfd8"},
        {50, "#be8bff"}, {100, "#ff79e1"}, {500, "#ffa164"}, {1000, "#ffdb60"},
    };
    auto color = steps[0].color;
    // Steps must ascend, as the last one reached wins: 7 gets the colour of 5, and 1 the first.
    for (auto& step : steps)
        if (rate >= step.times) color = step.color;
    return color;
}
