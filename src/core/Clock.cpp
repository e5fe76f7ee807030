/*
 * Tells wall time and frame time from a few shared values. Wall time follows the system until
 * set() replaces it; the reset handler returns to the system's time and zeroes the frame sums.
 */
#include "core/Clock.h"
#include "core/Reset.h"
#include <chrono>

static bool manual;
static DateTime manualTime;
static double delta, total;
static OnReset reset([] { manual = false, delta = total = 0; });

DateTime Clock::now() {
    if (manual) return manualTime;
    using namespace std::chrono;
    int64_t micros = duration_cast<microseconds>(system_clock::now().time_since_epoch()).count();
    // One microsecond is 10 ticks.
    return {62'135'596'800 * DateTime::PerSecond + micros * 10};
}

void Clock::set(DateTime time) { manual = true, manualTime = time; }
void Clock::advance(double seconds) { manualTime = manualTime.addSeconds(seconds); }

void Clock::frame(double seconds) { delta = seconds, total += seconds; }
double Clock::frameTime() { return delta; }
double Clock::time() { return total; }
