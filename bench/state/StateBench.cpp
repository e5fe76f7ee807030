/*
 * Times requests to the game's state, writing and reading the save, the tick of a second and the
 * loading of tables. All but ReadTables rely on richPlayer(), which fills the player's state on
 * its first call and returns at once later. They work on that same state, so what one benchmark
 * changes stays for the next. The request benchmarks pass their call to request(), which holds the
 * common loop.
 */
#include "Paths.h"
#include "core/Clock.h"
#include "core/EventMgr.h"
#include "core/Storage.h"
#include "core/constants/Requests.h"
#include "core/tables/ItemRows.h"
#include "core/tables/ManagerRows.h"
#include "core/tables/MapRows.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompCash.h"
#include "state/goods/CompShop.h"
#include "state/mines/CompMap.h"
#include "state/mines/MineManagers.h"
#include "state/mines/SuperManagers.h"
#include "state/requests/ManagerRequests.h"
#include "state/requests/MineRequests.h"
#include "state/requests/PlayerRequests.h"
#include "state/requests/ShopRequests.h"
#include "state/save/LocalData.h"
#include <benchmark/benchmark.h>

// Requests, and the save of a player who has nearly everything.

static constexpr int Mine = 4001;

// Tables, clock and login come first, since everything after them works on the logged-in player.
static void richPlayer() {
    static bool ready = false;
    if (ready) return;
    ready = true;
    DataCache::Init(SourceDir() + "/assets/data");
    Clock::set(DateTime::local(2026, 1, 5, 12));
    NetUtils::AccountLogin("Default");
    auto& map = LocalData::GetComp<CompMap>();
    auto& cash = LocalData::GetComp<CompCash>();
    // At this size a price vanishes in rounding: 1e300 - 1e12 is still 1e300 in a double, so the
    // purchases below don't use it up.
    for (auto& [type, amount] : cash.cashDic) amount = 1e300;
    for (auto& row : DataCache::GetTable<TableMap>()) NetUtils::UnlockMap(UnlockType::Map, row.MapId, BuyType::Cash);
    for (auto& row : DataCache::GetTable<TableMine>()) NetUtils::UnlockMap(UnlockType::Area, row.MineId, BuyType::Cash);
    // The areas are walked in a copy of the list, so requests that change the list can't
    // invalidate the loop.
    for (auto& info : map.mapList)
        for (auto& area : std::vector(info->areaList)) {
            NetUtils::EnterMap(area->mineId);
            map.UpgradeAreaToMax(area->mineId);
            // The tier is read after the upgrade and again on each pass, so a number raised
            // meanwhile counts.
            for (int tier = 1; tier <= area->tier; tier++) NetUtils::BuyManager(area->mineId, AreaType::Miner, tier);
        }
    for (auto& row : DataCache::GetTable<TableItem>()) LocalData::GetComp<CompBag>().Add(row.Id, 9, false);
    for (auto& row : DataCache::GetTable<TableSuperBoss>())
        if (row.IsShow > 0) SuperManagers(map).AddSuperBoss(row.Id, 5);
    NetUtils::EnterMap(Mine);
    // Delivers what the setup queued, so that no benchmark pays for it.
    QEventMgr::I().Update();
}

static void WriteSave(benchmark::State& state) {
    richPlayer();
    size_t bytes = 0;
    for (auto _ : state) bytes = LocalData::GetUser().toJson().size();
    state.counters["bytes"] = double(bytes);
}
BENCHMARK(WriteSave)->Unit(benchmark::kMillisecond);

static void ReadSave(benchmark::State& state) {
    richPlayer();
    auto save = LocalData::GetUser().toJson();
    // A new user each time, so that every load starts from an empty one; the text itself is made
    // once, outside the timing.
    for (auto _ : state) {
        LocalUser user("Default");
        user.Load(save);
        benchmark::DoNotOptimize(user.Info.LoginCount);
    }
}
BENCHMARK(ReadSave)->Unit(benchmark::kMillisecond);

// What the frame pays when the save goes to the disk; the rest is the writer's.
static void SaveInAFrame(benchmark::State& state) {
    richPlayer();
    QStorage::I().open("/tmp/bench_settings.json");
    for (auto _ : state) {
        // Flips the lowest bit, 6 to 7 and back to 6, so that each save differs from the one
        // before.
        LocalData::GetUser().Info.LoginCount ^= 1;
        LocalData::ForceSave();
        QStorage::I().commit();
    }
    // Waits for the writer after the loop, outside the timing.
    QStorage::I().flush();
}
BENCHMARK(SaveInAFrame)->Unit(benchmark::kMillisecond);

// Calls send once per iteration and delivers the replies at every 64th, so the queue stays short
// and the delivery is spread over the sends: 128 sends deliver twice. The listener is registered
// under the address of state and must be removed before returning, as state doesn't outlive the
// run.
template <class F> static void request(benchmark::State& state, F send) {
    richPlayer();
    QEventMgr::I().addEvent("bench", &state, [] {}); // somebody listens, so replies are queued
    int sent = 0;
    for (auto _ : state) {
        send();
        if (++sent % 64 == 0) QEventMgr::I().Update();
    }
    QEventMgr::I().removeAllEvent(&state);
}

static void GainCash(benchmark::State& state) {
    request(state, [] { NetUtils::SendGainCash(Mine, 5); });
}
static void RefusedUpgrade(benchmark::State& state) {
    request(state, [] { NetUtils::AreaUpgrade(Mine, 1, AreaType::Miner, 1, true); });
}
static void SyncTiers(benchmark::State& state) {
    static std::vector<SyncTierInfo> list;
    // The library may call this function several times; the static list is filled to 30 tiers once
    // and then kept.
    for (int tier = 1; list.size() < 30; tier++) list.push_back({AreaType::Miner, tier, 7});
    request(state, [] { NetUtils::SendSyncTierCache(Mine, list); });
}
static void RequestGoods(benchmark::State& state) {
    request(state, [] { NetUtils::RequestGoods(); });
}
static void UseManagerSkill(benchmark::State& state) {
    // Needed before request() calls it too, because the manager is looked up first.
    richPlayer();
    auto boss = MineManagers().GetBossInfo(1, Mine, AreaType::Miner, 1);
    if (!boss) return state.SkipWithError("nobody manages the tier");
    request(state, [&] {
        boss->skillState = SkillState::Idle; // rested
        NetUtils::OpeBoss(OpeBossType::UseSkill, Mine, 1, AreaType::Miner, 1);
    });
    // Checks the last request, or the benchmark might have timed mere refusals.
    if (boss->skillState != SkillState::Using) state.SkipWithError("refused");
}
BENCHMARK(GainCash)->Unit(benchmark::kMicrosecond);
BENCHMARK(RefusedUpgrade)->Unit(benchmark::kMicrosecond);
BENCHMARK(SyncTiers)->Unit(benchmark::kMicrosecond);
BENCHMARK(RequestGoods)->Unit(benchmark::kMicrosecond);
BENCHMARK(UseManagerSkill)->Unit(benchmark::kMicrosecond);

static void SecondTick(benchmark::State& state) {
    richPlayer();
    for (auto _ : state) {
        Clock::advance(1);
        LocalData::GetUser().Extra->UpdatePerSecond();
    }
    // Events of all the ticks are delivered here, after the timing.
    QEventMgr::I().Update();
}
BENCHMARK(SecondTick)->Unit(benchmark::kMicrosecond);

// The last one: whoever played still points into the old rows.
static void ReadTables(benchmark::State& state) {
    for (auto _ : state) DataCache::Init(SourceDir() + "/assets/data");
}
// Wall time decides, so waiting for the disk counts as well.
BENCHMARK(ReadTables)->Unit(benchmark::kMillisecond)->UseRealTime();

BENCHMARK_MAIN();
