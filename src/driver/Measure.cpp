#include "driver/Measure.h"
#include "driver/Commands.h"
#include <algorithm>
#include <atomic>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <new>
#include <unistd.h>
#include <vector>

static thread_local long allocations; // of the game's own thread only

void* operator new(size_t size, const std::nothrow_t&) noexcept {
    allocations++;
    return malloc(size ? size : 1);
}
void* operator new(size_t size) {
    if (void* p = operator new(size, std::nothrow)) return p;
    throw std::bad_alloc();
}
void operator delete(void* p) noexcept { free(p); }
void operator delete(void* p, size_t) noexcept { free(p); }

static double residentMegabytes() {
    long total = 0, resident = 0;
    if (FILE* f = fopen("/proc/self/statm", "r")) {
        if (fscanf(f, "%ld %ld", &total, &resident) != 2) resident = 0;
        fclose(f);
    }
    return double(resident) * double(sysconf(_SC_PAGESIZE)) / 1e6;
}

template <class T> static T median(std::vector<T>& values) {
    std::nth_element(values.begin(), values.begin() + long(values.size() / 2), values.end());
    return values[values.size() / 2];
}

FrameFigures MeasureFrames(GameApp& game, int count) {
    game.Draw(); // what is made once is not a frame's cost
    std::vector<double> times;
    std::vector<long> made;
    times.reserve(size_t(count)), made.reserve(size_t(count));
    for (int i = 0; i < count; i++) {
        long before = allocations;
        auto start = std::chrono::steady_clock::now();
        StepFrames(game, 1);
        game.Draw();
        double all = std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
        made.push_back(allocations - before);
        times.push_back(all - game.window.renderer->Stats().gpuMilliseconds);
        game.window.renderer->Pixel(0, 0); // waits for the picture; else the driver's queue grows and counts as ours
    }
    FrameFigures f;
    f.mostAllocations = *std::max_element(made.begin(), made.end());
    f.allocations = median(made);
    f.cpuMilliseconds = median(times);
    f.drawCalls = game.window.renderer->Stats().drawCalls;
    f.residentMegabytes = residentMegabytes();
    return f;
}
