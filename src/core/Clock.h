#pragma once
#include "core/DateTime.h"

// The one clock of the game: wall time and frame time. Tests and the driver set it,
// so that a day passes in a millisecond.
class Clock {
public:
    static DateTime now();
    static void set(DateTime time);      // from now on wall time moves only as told
    static void advance(double seconds); // wall time jumps, also back; only after set()

    static void frame(double seconds); // called once per frame by the main loop
    static double frameTime();         // seconds of the present frame
    static double time();              // sum of all frames since the start
};
