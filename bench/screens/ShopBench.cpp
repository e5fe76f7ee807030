#include "Paths.h"
#include "app/MainLoop.h"
#include "core/Clock.h"
#include "core/Files.h"
#include "core/Localization.h"
#include "core/constants/LocalKey.h"
#include "core/constants/UIId.h"
#include "core/tables/DataCache.h"
#include "engine/gfx/Sprite.h"
#include "engine/gfx/Text.h"
#include "engine/ui/Ui.h"
#include "engine/window/Window.h"
#include "state/requests/MineRequests.h"
#include "state/requests/PlayerRequests.h"
#include "ui/ShopJump.h"
#include "ui/UIManager.h"
#include <algorithm>
#include <benchmark/benchmark.h>
#include <ctime>

// The shop with everything on its shelves: how long it takes to open, what its frames cost, and the longest one
// while a finger flings through all of it. The picture's own drawing is not ours and not counted.

static Window window;

static double spentMilliseconds() { // by this thread, whatever else the machine does
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
}

static double frame() {
    FinishPages(); // pictures are the graphics driver's work too
    double start = spentMilliseconds();
    MainLoop::I().Frame(1 / 60.0, window.input, {750, 1334});
    window.renderer->BeginFrame();
    UiRoot::I().Draw(*window.renderer);
    double spent = spentMilliseconds() - start;
    window.renderer->EndFrame();
    return spent;
}

static void setUp() {
    Files::setAssetDir(BuildDir() + "/assets");
    DataCache::Init(SourceDir() + "/assets/data");
    QLocalization::Init("language/Language", "language/languageKV", LocalKey::LANGUAGE);
    Clock::set(DateTime::local(2026, 1, 5, 12));
    NetUtils::AccountLogin("Default");
    for (int tier = 1; tier <= 10; tier++) NetUtils::UnlockTier(4001, tier, BuyType::WatchAd, true);
    NetUtils::SendGM("addCash 10001 1e12");
    NetUtils::UnlockMap(UnlockType::Map, 1201, BuyType::Cash);
    if (!window.Open({.offscreen = true})) exit(1);
    window.renderer->Resize(75, 133, true); // few pixels: the software rasteriser is not what we measure
    UiRoot::I().Resize(750, 1334);
    LoadFonts();
    UIManager::I().InitAll();
    UIManager::I().GetUI(UIId::ShopUI)->Preload(); // as while the game loads
    LoadAtlas("common");
    UIManager::I().ShowUI(UIId::SampleUI, 1);
    for (int i = 0; i < 30; i++) frame();
    UIManager::I().HideAllUI();
    for (int i = 0; i < 30; i++) frame();
}

// Until all that the player sees is there.
static double open(ShopUIBtnType tab) {
    ShopJump::ShowShop(tab);
    double spent = 0;
    for (int i = 0; i < 4; i++) spent += frame();
    return spent;
}

static void close() {
    UIManager::I().HideAllUI();
    for (int i = 0; i < 30; i++) frame();
}

static void Shop(benchmark::State& state) {
    static const bool once = (setUp(), true);
    (void)once;
    state.counters["first_open_ms"] = open(ShopUIBtnType::None); // most of it for letters drawn for the first time
    auto* list = UIManager::I().GetUI(UIId::ShopUI)->GetList("node_list");
    double longest = 0;
    for (int i = 0; i < 600; i++) {
        if (i % 20 == 0) list->Fling(0, 6000);
        longest = std::max(longest, frame());
    }
    state.counters["scroll_longest_ms"] = longest;
    state.counters["scrolled_px"] = list->ScrollY();
    close();
    state.counters["open_at_research_ms"] = open(ShopUIBtnType::Research);
    list->ScrollTo(0, 1500);
    for (int i = 0; i < 60; i++) frame();
    for (auto _ : state) state.SetIterationTime(frame() / 1000);
    state.counters["draw_calls"] = window.renderer->Stats().drawCalls;
}
BENCHMARK(Shop)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(600);

BENCHMARK_MAIN();
