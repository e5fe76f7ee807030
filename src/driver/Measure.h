#pragma once
#include "app/GameApp.h"

struct FrameFigures {
    double cpuMilliseconds = 0; // median of a frame, without the time spent in the GPU's driver
    int drawCalls = 0;          // of the last frame
    long allocations = 0;       // median of a frame: a save or a payment now and then is no steady cost
    long mostAllocations = 0;   // of the busiest frame
    double residentMegabytes = 0, mostResidentMegabytes = 0; // now; at any moment since the start
};

// One frame with its picture, as the player's machine has it. Returns its time without the graphics driver's.
double DrawnFrame(GameApp& game, double step);

// The longest of those since the last time asked; the first time, every frame begins to be drawn.
struct LongestFrame {
    double milliseconds = 0;    // by the clock: on a busy machine also waiting for a core
    double cpuMilliseconds = 0; // the longest by its own thread's work, perhaps another frame
    const char* window = "";    // in front after the latter
    int waited = 0;             // frames on the way to another place, all together
};
LongestFrame TakeLongestFrame();
bool FramesAreDrawn();
void DrawFrames(); // from now on

// From now on pictures come while the game goes on, and a second takes a second: as a player has it.
void PlayForReal();
bool PlaysForReal();

// Plays and draws that many frames.
FrameFigures MeasureFrames(GameApp& game, int count);
