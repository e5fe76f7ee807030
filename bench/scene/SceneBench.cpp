/*
 * Measures the game scene with Google Benchmark: the update of one frame, its drawing, an hour
 * passed in a single step, and clearing and entering the mine again. Each benchmark first calls
 * playing(), which builds the player's state once per process, enters the scene if it is disabled
 * and runs some frames. They share that one game state and clock, so each starts where the one
 * before left off.
 */
#include "Paths.h"
#include "core/Clock.h"
#include "core/EventMgr.h"
#include "core/Files.h"
#include "core/Localization.h"
#include "core/constants/Cash.h"
#include "core/constants/LocalKey.h"
#include "core/constants/Requests.h"
#include "core/tables/DataCache.h"
#include "engine/gfx/Sprite.h"
#include "engine/time/Tween.h"
#include "engine/window/Window.h"
#include "scene/GameQuick.h"
#include "state/goods/CompCash.h"
#include "state/mines/CompMap.h"
#include "state/news/GameParamTransform.h"
#include "state/news/NetToGame.h"
#include "state/requests/ManagerRequests.h"
#include "state/requests/MineRequests.h"
#include "state/requests/PlayerRequests.h"
#include "state/save/LocalData.h"
#include <algorithm>
#include <benchmark/benchmark.h>
#include <chrono>
#include <cstdlib>
#include <new>

// A mine with thirty tiers, a manager everywhere: what a frame costs, an hour without frames, and the entry.

static long allocations = 0;
// Replaces the allocator of the whole program, so Frame also counts what libraries allocate
// through it. A size of 0 becomes 1 because malloc(0) may return null, which would be thrown here
// as if memory had run out.
[[gnu::noinline]] void* operator new(size_t size) {
    allocations++;
    if (void* p = std::malloc(size ? size : 1)) return p;
    throw std::bad_alloc();
}
// The operator new above takes its memory from malloc, so both forms of delete must give it back
// with free.
[[gnu::noinline]] void operator delete(void* p) noexcept { std::free(p); }
[[gnu::noinline]] void operator delete(void* p, size_t) noexcept { std::free(p); }

static constexpr int Mine = 4001;

static void fullMine() {
    Files::setAssetDir(BuildDir() + "/assets");
    DataCache::Init(SourceDir() + "/assets/data");
    QLocalization::Init("language/Language", "language/languageKV", LocalKey::LANGUAGE);
    Clock::set(DateTime::local(2026, 1, 5, 12));
    NetUtils::AccountLogin("Default");
    NetToGame::I().AddEvents();
    auto hire = [](AreaType area, int tier) {
        // Gold is set anew before each hire, so what the earlier managers cost can't make a later
        // one fail.
        LocalData::GetComp<CompCash>().Clear(CashType::Gold, 1e300);
        NetUtils::BuyManager(Mine, area, tier);
    };
    for (int tier = 1; tier <= 30; tier++) {
        NetUtils::UnlockTier(Mine, tier, BuyType::WatchAd, true);
        NetUtils::AreaUpgrade(Mine, 400, AreaType::Miner, tier, false);
        hire(AreaType::Miner, tier);
    }
    NetUtils::AreaUpgrade(Mine, 1500, AreaType::Elevator, 1, false);
    NetUtils::AreaUpgrade(Mine, 1500, AreaType::Warehouse, 1, false);
    hire(AreaType::Elevator, 1);
    hire(AreaType::Warehouse, 1);
    NetUtils::EnterMap(Mine);
}

// Runs the waiting routines with no time passing, so entering costs its work alone, and returns
// only once the scene shows.
static void enter() {
    GameQuick::EnterMine(*GameParamTransform::I().PrepareForGameScene(Mine), nullptr);
    while (!GameQuick::IsShowing()) UpdateRoutines(0);
}

// The clock moves first, so that events, tweens and the scene all see the same new time.
static void frame(double seconds) {
    Clock::advance(seconds);
    QEventMgr::I().Update();
    UpdateTweens(float(seconds));
    GameQuick::Update(float(seconds));
}

// The mine, its people well on their way; any benchmark may come first.
static void playing() {
    // The comma expression calls fullMine() while the static is initialised, so it runs on the
    // first call only, whichever benchmark makes it.
    static bool once = (fullMine(), true);
    (void)once;
    if (GameQuick::Disabled()) enter();
    // 600 frames of a sixtieth make ten seconds of play.
    for (int i = 0; i < 600; i++) frame(1 / 60.0);
}

static void Frame(benchmark::State& state) {
    playing();
    // Taken after playing(), so that the warming up isn't counted.
    long before = allocations;
    for (auto _ : state) frame(1 / 60.0);
    state.counters["allocations"] = double(allocations - before) / double(state.iterations());
}
BENCHMARK(Frame)->Unit(benchmark::kMicrosecond);

// Drawing its middle, without the graphics driver. "to_plain" compares that with as many copies of one picture: the
// better of a few times each, so that both find their code and data in the processor's cache.
static void Picture(benchmark::State& state) {
    playing();
    Window window;
    if (!window.Open({.width = 75, .height = 133, .offscreen = true})) return state.SkipWithError("no OpenGL ES");
    Renderer& r = *window.renderer;
    // Returns the shortest of four timings in seconds, and at most 1, the value it starts from. A
    // step of 0 draws the same moment again.
    auto best = [&r](double step, auto draw) {
        constexpr int Times = 4;
        double least = 1;
        for (int i = 0; i < Times; i++) {
            if (step > 0) frame(step); // everybody moves on, or his pose would be there already
            r.BeginFrame();
            r.Use(Layer::Scene);
            auto start = std::chrono::steady_clock::now();
            draw();
            least = std::min(least, std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
        }
        return least;
    };
    GameQuick::Draw(r); // tells the camera the screen's height
    GameQuick::Scene()->MoveToTier(AreaType::Miner, 15);
    for (int i = 0; i < 60; i++) frame(1 / 60.0);
    auto picture = FindSprite("common/btn_green");
    double mine = 0, still = 0, plain = 0;
    int quads = 0;
    for (auto _ : state) {
        double seconds = best(1 / 60.0, [&] { GameQuick::Draw(r); });
        // Only the moving mine counts as the benchmark's time; the other two timings serve the
        // ratios alone.
        state.SetIterationTime(seconds);
        mine += seconds;
        r.EndFrame();
        // Four vertices make a quad: 8000 vertices mean 2000 copies of the plain picture below.
        quads = r.Stats().vertices / 4;
        still += best(0, [&] { GameQuick::Draw(r); });
        plain += best(0, [&] {
            r.SceneCamera({});
            for (int i = 0; i < quads; i++) r.Draw(picture, Affine::Move(float(i % 700), float(i % 700)));
        });
    }
    state.counters["draw_calls"] = r.Stats().drawCalls;
    state.counters["quads"] = quads;
    // Both sums cover the same iterations, so their ratio needs no averaging.
    state.counters["to_plain"] = mine / plain;
    state.counters["still_to_plain"] = still / plain;
}
BENCHMARK(Picture)->UseManualTime()->Unit(benchmark::kMicrosecond);

// Each iteration moves the shared clock on by an hour, five hours in all.
static void AnHourInOneFrame(benchmark::State& state) {
    playing();
    for (auto _ : state) frame(3600);
}
BENCHMARK(AnHourInOneFrame)->Unit(benchmark::kMillisecond)->Iterations(5);

static void Enter(benchmark::State& state) {
    playing();
    for (auto _ : state) {
        GameQuick::ClearAll();
        enter();
    }
}
BENCHMARK(Enter)->Unit(benchmark::kMillisecond);

int main(int argc, char** argv) {
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
    // The scene goes before main returns, because static objects are destroyed after that.
    GameQuick::ClearAll();
}
