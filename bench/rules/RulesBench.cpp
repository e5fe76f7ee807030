/*
 * Times the rules on one large save. main() fixes clock and seed, loads the tables and fills the
 * save, and then the benchmarks work on that same global state, so one finds what another has left
 * behind. Those for requests send one, let the event manager deliver the reply and count it, so
 * that their counter shows whether the work was really done.
 */
#include "Paths.h"
#include "core/Clock.h"
#include "core/EventMgr.h"
#include "core/Files.h"
#include "core/Storage.h"
#include "core/Util.h"
#include "core/constants/Cash.h"
#include "core/constants/GameCfg.h"
#include "core/tables/ItemRows.h"
#include "core/tables/LevelRows.h"
#include "core/tables/ManagerRows.h"
#include "core/tables/MapRows.h"
#include "rules/Calculation.h"
#include "rules/ChestLogic.h"
#include "state/goods/CompCash.h"
#include "state/mines/CompMap.h"
#include "state/requests/MineRequests.h"
#include "state/requests/OnReply.h"
#include "state/requests/PlayerRequests.h"
#include "state/save/LocalData.h"
#include <benchmark/benchmark.h>

// What the rules cost for a player who has everything: all mines of the normal maps with thirty managed tiers.

static void fillMine(AreaInfo& area) {
    auto tierCount = CalcUtil::MaxCorridorCount;
    // Appends without looking, so the area must not have any miner tiers yet.
    for (int tier = 1; tier <= tierCount; tier++) area.tierInfos.push_back(CompMap::CreateTier(AreaType::Miner, tier));
    area.tier = tierCount;
    for (auto& slot : area.tierInfos) {
        auto& group = area.bossDic[slot->areaType];
        auto boss = std::make_shared<NormalBossInfo>();
        // Ids count up from the group's index, separately for each kind of station, and are never
        // 0, which would mean a slot without a manager.
        boss->id = ++group.bossIndex;
        boss->level = 1;
        boss->name = "Manager";
        boss->skillId = DataCache::GetTable<TableRandomSkill>().front().skillId;
        group.bossList.push_back(boss);
        slot->bossId = boss->id;
        // Half of the top level leaves room for upgrades.
        slot->level = CalcUtil::MaxLevel(slot->areaType) / 2;
    }
}

static void enterWithEverything() {
    NetUtils::AccountLogin("Default");
    auto& map = LocalData::GetComp<CompMap>();
    for (auto& mine : DataCache::GetTable<TableMine>()) {
        auto cfg = DataCache::Find<TableMap>(mine.MapId);
        // Rows without a known map are left out, as are those of maps that aren't normal.
        if (!cfg || MapType(cfg->MapType) != MapType::Normal) continue;
        // The first mine of a map creates it, and the following ones find it.
        if (!map.GetMapInfo(mine.MapId)) {
            map.mapList.push_back(std::make_shared<MapInfo>());
            map.mapList.back()->mapId = mine.MapId;
        }
        auto area = map.GetAreaInfo(mine.MineId);
        // An area that the login has already made is filled instead of doubled.
        if (!area) {
            area = CompMap::CreateArea(mine.MineId, 0);
            map.GetMapInfo(mine.MapId)->areaList.push_back(area);
        }
        fillMine(*area);
    }
    // The areas were written straight into the save, without requests, so the calculator has to be
    // built from it again before a mine is entered.
    Calculation::I().InitWithUserData(*LocalData::GetUser().Extra);
    NetUtils::EnterMap(GameCfg::FirstMineId);
    // Enough that no upgrade fails for its price.
    LocalData::GetComp<CompCash>().Add(CashType::Gold, 1e250);
    // Gets saving and events left over from the filling out of the way before anything is timed.
    LocalData::Flush();
    QEventMgr::I().Update();
}

static void LoadTables(benchmark::State& state) {
    for (auto _ : state) DataCache::Init(SourceDir() + "/assets/data");
}
BENCHMARK(LoadTables)->Unit(benchmark::kMillisecond)->UseRealTime();

static void BuildLevels(benchmark::State& state) {
    for (auto _ : state) {
        // Puts back an equal copy, so each round builds the levels from the same rows.
        DataCache::SetTable(std::vector(DataCache::GetTable<TableUnlockCost>()));
        TierLevelConfig::SetUpConfig();
    }
}
BENCHMARK(BuildLevels)->Unit(benchmark::kMillisecond);

static void RebuildAllMines(benchmark::State& state) {
    for (auto _ : state) Calculation::I().InitWithUserData(*LocalData::GetUser().Extra);
    state.counters["mines"] = double(Calculation::I().AllMines().size());
    // Outside the loop and so not timed. It makes the first mine the current one again for the
    // benchmarks that follow.
    NetUtils::EnterMap(GameCfg::FirstMineId);
}
BENCHMARK(RebuildAllMines)->Unit(benchmark::kMillisecond);

static void ChangeFactorsOfAllMines(benchmark::State& state) {
    for (auto _ : state) Calculation::I().GetCollage();
}
BENCHMARK(ChangeFactorsOfAllMines)->Unit(benchmark::kMillisecond);

// A request, and its reply delivered in the next frame to somebody who reads it.
static int listener = 0;
static double replies = 0;
template <class Rep> static void listen() {
    // A benchmark function may be called several times with different numbers of rounds, so the
    // count has to start anew with each call.
    replies = 0;
    // The plus turns the lambda into a plain function pointer. That works because it captures
    // nothing: the counter is static.
    HearReply(
        &listener, +[](const Rep&) { replies++; });
}

static void RequestUpgrade(benchmark::State& state) {
    // Looked up once before the loop, to keep the search out of the timing.
    auto tier = LocalData::GetComp<CompMap>().GetAreaTierInfo(AreaType::Warehouse, 1);
    listen<S2CAreaUpgradeResponse>();
    for (auto _ : state) {
        NetUtils::AreaUpgrade(GameCfg::FirstMineId, 1, AreaType::Warehouse, 1, false);
        // Delivers the reply within the timed part, so a round covers the request and its reading.
        QEventMgr::I().Update();
        // Each round adds a level; starting over keeps the requests from running into the top
        // level.
        if (tier->level > 2000) tier->level = 1;
    }
    // 1 when each request got exactly one reply; less means that some were refused or not heard.
    state.counters["done"] = replies / double(state.iterations());
}
BENCHMARK(RequestUpgrade)->Unit(benchmark::kMicrosecond);

static void RequestCollectCash(benchmark::State& state) {
    listen<S2CCollectCashResponse>();
    for (auto _ : state) {
        NetUtils::SendGainCash(GameCfg::FirstMineId, 100);
        QEventMgr::I().Update();
    }
    state.counters["done"] = replies / double(state.iterations());
}
BENCHMARK(RequestCollectCash)->Unit(benchmark::kMicrosecond);

static void WriteSave(benchmark::State& state) {
    size_t size = 0;
    // The length is kept for the counter, which also gives the text a use.
    for (auto _ : state) size = LocalData::GetUser().toJson().size();
    state.counters["bytes"] = double(size);
}
BENCHMARK(WriteSave)->Unit(benchmark::kMillisecond);

static void ReadSave(benchmark::State& state) {
    // Written once beforehand, so that the loop times reading alone.
    auto text = LocalData::GetUser().toJson();
    for (auto _ : state) {
        // A new user for each round, so nothing from the last reading is there already. Making and
        // destroying him is timed too.
        LocalUser user("Reader");
        user.Load(text);
    }
}
BENCHMARK(ReadSave)->Unit(benchmark::kMillisecond);

static void ADayAway(benchmark::State& state) {
    auto& map = LocalData::GetComp<CompMap>();
    for (auto _ : state) {
        // Set back in each round, so that each one works out the same 86400 seconds.
        map.LastIdleCashCalcTime = DateTime::now().addSeconds(-86400);
        LocalData::GetUser().Extra->CalculateIdleCash(Calculation::I().currentMineId);
    }
    double paid = 0; // mines that got something, all but the one being played
    // Adds 1 for each mine with cash in store.
    for (auto& area : map.AllAreas()) paid += area->storeCash > 0;
    state.counters["paid"] = paid;
}
BENCHMARK(ADayAway)->Unit(benchmark::kMillisecond);

// A coffer's window tells them as it opens.
static void OddsOfAChest(benchmark::State& state) {
    auto& coffer = *DataCache::Find<TableItem>(30004);
    // The counter is overwritten in each round and keeps the last result.
    for (auto _ : state) state.counters["cards"] = ChestLogic::Odds(coffer).cards;
}
BENCHMARK(OddsOfAChest)->Unit(benchmark::kMillisecond);

int main(int argc, char** argv) {
    benchmark::Initialize(&argc, argv);
    Files::setAssetDir(SourceDir() + "/assets");
    Files::setDataDir(BuildDir() + "/bench-data");
    Clock::set(DateTime::local(2026, 1, 5, 12));
    Util::Seed(1);
    // The tables must be loaded before the save is filled, as enterWithEverything() goes through
    // them row by row.
    DataCache::Init();
    enterWithEverything();
    benchmark::RunSpecifiedBenchmarks();
}
