#include "Paths.h"
#include "core/Files.h"
#include "engine/anim/Skeleton.h"
#include "engine/gfx/Text.h"
#include "engine/window/Window.h"
#include <benchmark/benchmark.h>
#include <chrono>
#include <cstdlib>
#include <new>

// What a busy frame costs without the graphics driver: thirty tiers with their people, and a full interface.

long allocations = 0;
[[gnu::noinline]] void* operator new(size_t size) {
    allocations++;
    if (void* p = std::malloc(size ? size : 1)) return p;
    throw std::bad_alloc();
}
[[gnu::noinline]] void operator delete(void* p) noexcept { std::free(p); }
[[gnu::noinline]] void operator delete(void* p, size_t) noexcept { std::free(p); }

static void StartUp(benchmark::State& state) {
    for (auto _ : state) {
        Window window;
        window.Open({.offscreen = true});
        FindSprite("common/btn_green");
        FinishPages();
        window.renderer->BeginFrame();
        window.renderer->EndFrame();
    }
}
BENCHMARK(StartUp)->Unit(benchmark::kMillisecond);

static Window& OpenWindow() {
    static Window window;
    static bool open = [] {
        Files::setAssetDir(BuildDir() + "/assets");
        bool ok = window.Open({.offscreen = true});
        window.renderer->Resize(75, 133, true); // few pixels: the software rasteriser is not what we measure
        return ok;
    }();
    if (!open) std::exit(1);
    return window;
}

struct BusyMine {
    std::vector<Skeleton> people;
    std::vector<Text> labels;
    int frame = 0;

    BusyMine() {
        const char* figures[][2] = {{"miner", "go"}, {"miner", "mining"}, {"miner", "back"}, {"manager", "idle"}};
        for (int i = 0; i < 30 * 4; i++) {
            people.emplace_back(figures[i % 4][0]);
            people.back().Play(figures[i % 4][1], true);
            people.back().FastForward(float(i) * 0.13f);
        }
        for (int i = 0; i < 40; i++) {
            labels.emplace_back();
            labels.back().Style(TextStyle::Outlined(30));
            labels.back().Set("Level " + std::to_string(i * 25));
        }
        FindSprite("common/btn_green");
        FinishPages();
    }

    void Draw(Renderer& r, float dt) {
        r.BeginFrame();
        r.Use(Layer::Scene);
        for (size_t i = 0; i < people.size(); i++) {
            people[i].Update(dt);
            people[i].Draw(r, Affine::Move(100 + float(i % 4) * 150, 200 + float(i / 4) * 210));
        }
        r.Use(Layer::UI);
        char counter[16];
        std::snprintf(counter, sizeof counter, "%d.%dK", frame % 900 + 100, frame % 10);
        frame++;
        labels[0].Set(counter);
        for (size_t i = 0; i < labels.size(); i++) {
            Affine place = Affine::Move(float(i % 4) * 180, float(i / 4) * 130);
            r.DrawSized(FindSprite("common/btn_green"), {0, 0, 170, 70}, place);
            labels[i].Draw(r, place);
        }
    }
};

static void Frame(benchmark::State& state) {
    Renderer& r = *OpenWindow().renderer;
    BusyMine mine;
    for (int i = 0; i < 1000; i++) mine.Draw(r, 0.016f), r.EndFrame();
    using Time = std::chrono::steady_clock;
    long made = 0;
    for (auto _ : state) {
        long before = allocations;
        auto start = Time::now();
        mine.Draw(r, 0.016f);
        state.SetIterationTime(std::chrono::duration<double>(Time::now() - start).count());
        made += allocations - before;
        r.EndFrame();
    }
    state.counters["draw_calls"] = r.Stats().drawCalls;
    state.counters["vertices"] = r.Stats().vertices;
    state.counters["allocs"] = benchmark::Counter(double(made), benchmark::Counter::kAvgIterations);
}
BENCHMARK(Frame)->UseManualTime()->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
