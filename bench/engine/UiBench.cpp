#include "Paths.h"
#include "core/Files.h"
#include "engine/ui/Ui.h"
#include "engine/window/Window.h"

#include <benchmark/benchmark.h>
#include <chrono>

extern long allocations; // counted in FrameBench.cpp

static int CountObjects(const UiObject* object) {
    auto* component = dynamic_cast<const UiComponent*>(object);
    int count = 1;
    for (int i = 0; component && i < component->ChildCount(); i++) count += CountObjects(component->ChildAt(i));
    return count;
}

// A steady frame of a window with some two hundred objects: the sheet of all shared parts.
static void UiWindow(benchmark::State& state) {
    Files::setAssetDir(BuildDir() + "/assets");
    static Window window;
    static const bool open = window.Open({.offscreen = true});
    if (!open) return state.SkipWithError("no picture");
    Renderer& r = *window.renderer;
    r.Resize(75, 133, true); // few pixels: the software rasteriser is not what we measure
    UiRoot& root = UiRoot::I();
    root.Resize(750, 1334);
    UiComponent* sheet = UiPackage::Create("common", "Sheet");
    root.AddChild(sheet);
    FinishPages();
    const float dt = 1 / 60.f;
    auto frame = [&] {
        root.Update(dt, window.input);
        r.BeginFrame();
        root.Draw(r);
    };
    for (int i = 0; i < 200; i++) frame(), r.EndFrame();
    long made = 0;
    for (auto _ : state) {
        auto start = std::chrono::steady_clock::now();
        long before = allocations;
        frame();
        made += allocations - before;
        state.SetIterationTime(std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
        r.EndFrame();
    }
    state.counters["objects"] = CountObjects(sheet);
    state.counters["draw_calls"] = r.Stats().drawCalls;
    state.counters["allocs"] = benchmark::Counter(double(made), benchmark::Counter::kAvgIterations);
    sheet->Dispose();
}
BENCHMARK(UiWindow)->UseManualTime()->Unit(benchmark::kMillisecond);
