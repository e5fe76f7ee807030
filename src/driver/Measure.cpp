/*
 * Plays and draws frames while measuring their time, allocations and memory use. DrawnFrame
 * advances the clock, runs and draws one frame, and keeps the worst figures in longest until
 * TakeLongestFrame fetches and clears them. MeasureFrames builds on it and takes medians over many
 * frames. The replaced operators new count allocations for each thread apart.
 */
#include "driver/Measure.h"
#include "app/LoadingMgr.h"
#include "core/Clock.h"
#include "core/Storage.h"
#include "engine/gfx/GraphicsTime.h"
#include "ui/UIManager.h"
#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <ctime>
#include <fstream>
#include <new>
#include <string>
#include <thread>
#include <utility>
#include <vector>

static thread_local long allocations; // of the game's own thread only

void* operator new(size_t size, const std::nothrow_t&) noexcept {
    allocations++;
    // malloc(0) may return null, which would look like a failure.
    return malloc(size ? size : 1);
}
void* operator new(size_t size) {
    // Goes through the other form, so each allocation is counted once.
    if (void* p = operator new(size, std::nothrow)) return p;
    throw std::bad_alloc();
}
void operator delete(void* p) noexcept { free(p); }
void operator delete(void* p, size_t) noexcept { free(p); }

static double megabytes(const std::string& figure) { // VmRSS or VmHWM
    std::ifstream status("/proc/self/status");
    double kilobytes = 0;
    for (std::string word; status >> word;)
        if (word == figure + ":") status >> kilobytes;
    // The kernel's kB are 1024 bytes: 100000 of them give 102.4. A figure not found gives 0.
    return kilobytes * 1024 / 1e6;
}

// Reorders values, which must not be empty; of an even number it takes the upper middle, as the
// third of four.
template <class T> static T median(std::vector<T>& values) {
    std::nth_element(values.begin(), values.begin() + long(values.size() / 2), values.end());
    return values[values.size() / 2];
}

static double millisecondsOf(clockid_t clock) {
    timespec now;
    clock_gettime(clock, &now);
    return double(now.tv_sec) * 1e3 + double(now.tv_nsec) / 1e6;
}

static const char* frontWindow() {
    auto window = UIManager::I().GetTopShownUI();
    for (auto configs : {&UIConfig::LoadingCfgs, &UIConfig::Windows()})
        for (auto& row : *configs)
            if (window && row.id == window->GetUIId()) return row.uiName;
    return "";
}

static LongestFrame longest;
static bool drawn = false, forReal = false;

double DrawnFrame(GameApp& game, double step) {
    double start = millisecondsOf(CLOCK_MONOTONIC), cpuStart = millisecondsOf(CLOCK_THREAD_CPUTIME_ID);
    // Both counters are running totals, so their growth over the frame is its graphics share.
    double graphics = GraphicsTime::all, graphicsCpu = GraphicsTime::cpu;
    Clock::advance(step);
    game.Frame(step);
    game.Draw();
    graphics = GraphicsTime::all - graphics;
    double all = millisecondsOf(CLOCK_MONOTONIC) - start - graphics;
    double cpu = millisecondsOf(CLOCK_THREAD_CPUTIME_ID) - cpuStart - (GraphicsTime::cpu - graphicsCpu);
    // Sleeps for what is left of the step, after the measuring so that it is not counted: of 16.7
    // ms, 5 for the game and 3 for graphics leave 8.7. A negative rest returns at once.
    if (forReal) std::this_thread::sleep_for(std::chrono::duration<double, std::milli>(step * 1000 - all - graphics));
    if (UIManager::I().PlaceIsWanted()) longest.waited++;
    longest.milliseconds = std::max(longest.milliseconds, all);
    if (cpu > longest.cpuMilliseconds) longest.cpuMilliseconds = cpu, longest.window = frontWindow();
    return all;
}

LongestFrame TakeLongestFrame() {
    drawn = true;
    LoadingMgr::I().waitForTables = false;
    return std::exchange(longest, {});
}

bool FramesAreDrawn() { return drawn; }
void DrawFrames() { drawn = true; }
bool PlaysForReal() { return forReal; }

void PlayForReal() {
    drawn = forReal = true;
    LoadPagesBy(PageLoading::Beside);
}

// count must be at least 1, since the maximum and the medians need a value.
FrameFigures MeasureFrames(GameApp& game, int count) {
    game.Draw(); // what is made once is not a frame's cost
    std::vector<double> times;
    std::vector<long> made;
    // Reserved ahead, as growth of times inside the loop would count as the frame's allocations.
    times.reserve(size_t(count)), made.reserve(size_t(count));
    for (int i = 0; i < count; i++) {
        long before = allocations;
        times.push_back(DrawnFrame(game, 1.0 / 60));
        made.push_back(allocations - before);
        game.window.renderer->Pixel(0, 0); // waits for the picture; else the driver's queue grows and counts as ours
        QStorage::I().settle();            // the disk has had its time, too
    }
    FrameFigures f;
    f.mostAllocations = *std::max_element(made.begin(), made.end());
    f.allocations = median(made);
    f.cpuMilliseconds = median(times);
    f.drawCalls = game.window.renderer->Stats().drawCalls;
    f.residentMegabytes = megabytes("VmRSS");
    f.mostResidentMegabytes = megabytes("VmHWM");
    return f;
}
