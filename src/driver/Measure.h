#pragma once
#include "app/GameApp.h"

struct FrameFigures {
    double cpuMilliseconds = 0; // median of a frame, without the time spent in the GPU's driver
    int drawCalls = 0;          // of the last frame
    double allocations = 0;     // per frame
    double residentMegabytes = 0;
};

// Plays and draws that many frames.
FrameFigures MeasureFrames(GameApp& game, int count);
