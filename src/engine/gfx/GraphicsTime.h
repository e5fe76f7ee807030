#pragma once
#include <chrono>
#include <ctime>

// Milliseconds that the graphics driver has taken for itself so far: whoever measures the game's own work leaves them out.
// It counts while an object of it exists.
class GraphicsTime {
public:
    static inline double all = 0, cpu = 0; // by the clock, also while it waits; of this thread's work

    GraphicsTime() : allBefore(Now()), cpuBefore(Worked()) {}
    ~GraphicsTime() { all += Now() - allBefore, cpu += Worked() - cpuBefore; }
    GraphicsTime(const GraphicsTime&) = delete;

private:
    double allBefore, cpuBefore;

    static double Now() {
        return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now().time_since_epoch()).count();
    }
    static double Worked() {
        timespec now;
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
        return double(now.tv_sec) * 1e3 + double(now.tv_nsec) / 1e6;
    }
};
