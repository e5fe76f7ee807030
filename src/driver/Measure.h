#pragma once
#include "app/GameApp.h"

struct FrameFigures {
    double cpuMilliseconds = 0; // median of a frame, without the time spent in the GPU's driver
    int drawCalls = 0;          // of the last frame
    long allocations = 0;       // median of a frame: a save or a payment now and then is no steady cost
    long mostAllocations = 0;   // of the busiest frame
    double residentMegabytes = 0;
};

// Plays and draws that many frames.
FrameFigures MeasureFrames(GameApp& game, int count);
