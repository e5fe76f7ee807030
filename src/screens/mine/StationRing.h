#pragma once
#include "core/constants/Enums.h"

// The stations of the current mine in a ring: elevator, tiers from the top, warehouse. The windows about one station
// step along it.
struct StationRing {
    static bool IsOpen();                                         // the tutorial has shown all of them
    static void Step(AreaType& area, int& tierId, int direction); // the mine behind the window moves along
};
