#pragma once
#include "core/DateTime.h"
#include <functional>

// One-shot callbacks at a time of the game's clock, on the main thread. They are not saved:
// whoever waits arms them again at login and after a clock change.
struct Timers {
    static void At(const void* owner, int id, DateTime when, std::function<void()> run); // replaces the owner's `id`
    static void Remove(const void* owner, int id);
    static void Remove(const void* owner);
    static void Update(); // every frame
};
