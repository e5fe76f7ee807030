/*
 * Damages a saved map progress on purpose and checks what the game makes of it when it loads. The
 * fixture plays one progress and keeps it as JSON; the tests change copies of it, load() puts such
 * a copy into an otherwise intact save and restarts the game, and the result is compared with what
 * was played. The recorded events are cleared before the restart, so wasReset() tells of the
 * latest load() and what followed. Tests that also change a table do so before loading, because
 * the tables decide what fits.
 */
#include "SameSave.h"
#include "Session.h"
#include "core/constants/Requests.h"
#include "core/tables/ManagerRows.h"
#include "core/tables/MapRows.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompCash.h"
#include "state/mines/CompMap.h"
#include "state/mines/SuperManagers.h"
#include "state/requests/ManagerRequests.h"
#include "state/requests/MineRequests.h"
#include "state/save/StorageDataCheck.h"

using json = nlohmann::ordered_json;

// Map progress that no longer fits the tables, or was damaged.
struct MapRepairTest : Session {
    json played; // a mine with managers, a barrier, a super manager and a mainland run

    // Cash comes first, so that no price stands in the way of the later steps. Mine 4001 gets 10
    // tiers, two ordinary managers on tier 1 and super manager 5001 on the miner of tier 2. The
    // tests rely on these numbers.
    MapRepairTest() {
        auto& map = comp<CompMap>();
        for (auto& [type, amount] : comp<CompCash>().cashDic) amount = 1e40;
        NetUtils::EnterMap(4001);
        for (int tier = 1; tier <= 10; tier++) NetUtils::UnlockTier(4001, tier, BuyType::WatchAd, true);
        for (auto type : {AreaType::Miner, AreaType::Elevator}) NetUtils::BuyManager(4001, type, 1);
        SuperManagers(map).AddSuperBoss(5001, 1);
        NetUtils::OpeBoss(OpeBossType::Assign, 4001, 5001, AreaType::Miner, 2);
        NetUtils::UnlockMap(UnlockType::Map, 1101, BuyType::Cash);
        NetUtils::EnterMap(11001);
        played = json::parse(toJson(map));
    }
    // Loads the player with that map progress.
    void load(const json& map) {
        // Without this the rest of the save could be older than the running game; only CompMap is
        // meant to be exchanged.
        LocalData::ForceSave();
        auto save = json::parse(saved());
        // "Extra" is JSON kept as a string within JSON, so it is parsed and dumped separately from
        // the save around it.
        auto extra = json::parse(save["Extra"].get<std::string>());
        extra["CompMap"] = map;
        save["Extra"] = extra.dump();
        up.events.clear();
        restart(save.dump());
    }
    // Takes the map by value, so erasing fields leaves the caller's copy whole.
    static std::string kept(json map) {
        for (auto field : {"HireBossId", "PreSuperBossId"}) map.erase(field); // written, but never read back
        return map.dump();
    }
    // Compares beginnings only: with no reason given, a reset of the map for whatever reason
    // counts, and "roleId_" matches whichever id follows.
    bool wasReset(const std::string& reason = "") {
        for (auto& event : up.events)
            if (event.starts_with("data_reset_error:MapDataReset_" + reason)) return true;
        return false;
    }
};

// The control for the other tests: undamaged progress must pass through loading unchanged.
// HireBossId is checked by itself because kept() leaves it out of the comparison.
TEST_F(MapRepairTest, KeepsWhatFits) {
    load(played);
    EXPECT_FALSE(wasReset());
    EXPECT_TRUE(sameSave(kept(played), kept(json::parse(toJson(comp<CompMap>())))));
    EXPECT_EQ(comp<CompMap>().HireBossId, 0);
}

// Each case overwrites one value in a new copy of the progress. An empty reason skips the checks
// on the reset report; it does not demand that there was none.
TEST_F(MapRepairTest, OnlyTheRecordThatNoLongerFitsGoes) {
    struct Case {
        const char *path, *reason;
        json value;
        std::vector<const char*> mayDiffer; // all else is as it was
    };
    // These paths are used both as the place to damage and as places that may differ. Zeroing a
    // manager's skillId or the super manager's id also frees "tierInfos", since the slots refer to
    // managers by id.
    const char *tiers = "/mapList/0/areaList/0/tierInfos", *barrier = "/mapList/0/areaList/0/barrierInfo/id",
               *managers = "/mapList/0/areaList/0/bossDic/Miner/bossList", *lands = "/blockList/0/difficultyDic";
    for (auto& c : std::vector<Case>{{tiers, "tierInfosnull_Id_4001", nullptr, {tiers}},
                                     {"/mapList/0/areaList/0/tierInfos/4/tier", "", 0, {tiers}}, // takes the place that is free
                                     {"/mapList/0/areaList/0/mineId", "mineId_9", 9, {}},
                                     {"/mapList/0/mapId", "", 7, {}},
                                     {barrier, "TableBarrier_-1", -1, {}},
                                     {"/mapList/0/areaList/0/barrierInfo", "", nullptr, {}}, // else nobody could pay for it
                                     {"/mapList/0/areaList/0/bossDic/Miner/bossList/0/skillId", "roleId_", 0, {managers, tiers}},
                                     {lands, "blockListDiffError", json{{"Easy", true}, {"Normal", false}}, {lands}},
                                     {"/superBossList/0/id", "TableSuperBoss_0", 0, {"/superBossList", tiers}}}) {
        SCOPED_TRACE(c.path);
        auto map = played;
        // A JSON pointer reaches a nested value from plain text, so one table can hold damage of
        // any depth.
        map[json::json_pointer(c.path)] = c.value;
        load(map);
        if (*c.reason) {
            EXPECT_TRUE(wasReset(c.reason));
            EXPECT_TRUE(QStorage::I().getString("vornak_unreadable_CompMap") == map.dump()) << "the old progress is kept aside";
            EXPECT_TRUE(LocalData::GetUser().Info.PartsLost);
        }
        EXPECT_EQ(comp<CompMap>().GetAreaInfo(4001)->tier, 10);
        // This compares addresses, not text. It works because the first case stores the variable
        // tiers itself. There all slots were lost, and the elevator's manager with his place.
        if (c.path != tiers) { EXPECT_EQ(comp<CompMap>().GetAreaTierInfo(4001, AreaType::Elevator, 1)->bossId, 1); }
        auto now = json::parse(toJson(comp<CompMap>())), before = played;
        // Places that may differ become null on both sides, and the rest must match. With an empty
        // list the damaged value itself must be back: mineId 9 has to read 4001 again.
        for (auto path : c.mayDiffer) now[json::json_pointer(path)] = before[json::json_pointer(path)] = nullptr;
        EXPECT_TRUE(sameSave(kept(before), kept(now)));
    }
}

TEST_F(MapRepairTest, AMineThatNoTableKnowsWaitsUntilOneDoes) {
    auto map = played;
    auto mine = map["mapList"][0]["areaList"][0];
    // The copy differs from the real mine by its id alone, so its 10 tiers can be recognised at
    // the end.
    mine["mineId"] = 4002;
    map["mapList"][0]["areaList"].push_back(mine);
    const auto all = DataCache::GetTable<TableMine>();
    auto fewer = all;
    // Rows are removed from a second copy; the full table is kept to be put back later.
    std::erase_if(fewer, [](auto& row) { return row.MineId == 4002; });
    SetTable(fewer);
    load(map);
    EXPECT_FALSE(comp<CompMap>().GetAreaInfo(4002));
    // One more round with the smaller table: the waiting mine must outlast this too, not just the
    // first load.
    reload();
    SetTable(all);
    reload();
    ASSERT_TRUE(comp<CompMap>().GetAreaInfo(4002));
    EXPECT_EQ(comp<CompMap>().GetAreaInfo(4002)->tier, 10);
}

// A barrier id of 999 is reported but, unlike -1 in the cases above, must not set PartsLost. The
// super manager is unknown only because his table row is gone, so he has to return with it.
TEST_F(MapRepairTest, WhatAnUpdateTookOutIsPutRightWithoutAWordAndComesBack) {
    auto map = played;
    map["mapList"][0]["areaList"][0]["barrierInfo"]["id"] = 999;
    const auto all = DataCache::GetTable<TableSuperBoss>();
    auto fewer = all;
    std::erase_if(fewer, [](auto& row) { return row.Id == 5001; });
    SetTable(fewer);
    // With the game screen on top and some time run, a message would have had its chance to open
    // before the windows are counted.
    up.top = UIId::Game;
    load(map);
    run(2);
    EXPECT_TRUE(wasReset("TableBarrier_999"));
    EXPECT_TRUE(up.windows.empty());
    EXPECT_FALSE(LocalData::GetUser().Info.PartsLost);
    // The barrier is not merely removed: it must equal the one that was played, field by field.
    EXPECT_EQ(toJson(*comp<CompMap>().GetAreaInfo(4001)->barrierInfo), played["mapList"][0]["areaList"][0]["barrierInfo"].dump());
    EXPECT_FALSE(SuperManagers().GetSuperBoss(5001));
    reload();
    SetTable(all);
    reload();
    EXPECT_TRUE(SuperManagers().GetSuperBoss(5001));
}

// A mainland run naming a mine of another kind is dropped without a reset report, and the player
// is in 4001 with its tiers untouched.
TEST_F(MapRepairTest, DropsARunThatNoLongerFits) {
    auto map = played;
    map["curBlockArea"]["mineId"] = 4002;
    load(map);
    EXPECT_FALSE(wasReset());
    EXPECT_FALSE(comp<CompMap>().curBlockArea);
    EXPECT_EQ(comp<CompMap>().curAreaId, 4001);
    EXPECT_EQ(comp<CompMap>().GetAreaInfo(4001)->tier, 10);

    map = played;
    map["curAreaId"] = 3001; // an event mine, and there is no event
    // The super manager is posted to the same missing place. He must come back unassigned and
    // cooling down, not stay tied to 3001.
    map["superBossList"][0]["areaId"] = 3001;
    load(map);
    EXPECT_EQ(comp<CompMap>().curAreaId, 4001);
    EXPECT_EQ(SuperManagers().GetSuperBoss(5001)->areaId, 0);
    EXPECT_EQ(SuperManagers().GetSuperBoss(5001)->skillState, SkillState::InCooling);
}

// The expected levels show that entries 2 and 3 are the miners of tiers 1 and 2. The first load
// takes 900 down to 800 and leaves 850; the second takes 850 down to 800.
TEST_F(MapRepairTest, LowersOneLevelPerLoad) {
    auto map = played;
    auto& tiers = map["mapList"][0]["areaList"][0]["tierInfos"];
    tiers[2]["level"] = 900;
    tiers[3]["level"] = 850;
    load(map);
    auto level = [](int tier) { return comp<CompMap>().GetAreaTierInfo(4001, AreaType::Miner, tier)->level; };
    EXPECT_EQ(level(1), 800);
    EXPECT_EQ(level(2), 850);
    reload();
    EXPECT_EQ(level(2), 800);
}

TEST_F(MapRepairTest, OlderBoostsAreConverted) {
    auto now = DateTime::now();
    auto map = played;
    auto& area = map["mapList"][0]["areaList"][0];
    // Zero marks the boost as still in the old form, where an end time was stored instead of the
    // seconds left.
    area["adBoostParseToNew"] = 0;
    area["adBoostAble"] = true;
    area["adBoostEndTime"] = now.addSeconds(500).toText();
    load(map);
    EXPECT_EQ(comp<CompMap>().GetAreaInfo(4001)->adBoostTimeLast, 500);

    // Three kinds of old end date: one ahead becomes 3600 seconds left, one past becomes the start
    // time too, and the greatest possible date means permanent.
    UsingBoostInfo running, over, permanent;
    running.invalidDate = now.addSeconds(3600);
    over.invalidDate = now.addSeconds(-3600);
    permanent.invalidDate = DateTime::max();
    for (auto info : {&running, &over, &permanent}) StorageDataCheck::ParseOldUsingItemData(*info);
    EXPECT_EQ(running.timeLast, 3600);
    EXPECT_EQ(over.startTime, over.invalidDate);
    EXPECT_TRUE(permanent.isPermanent);
}

// Whatever stands in the save, the player can log in and go on.
TEST_F(MapRepairTest, AnyDamageLeavesAGameToPlay) {
    // Flattening turns the progress into pairs of path and single value. It needs a name of its
    // own, because items() only refers to the object it walks over.
    auto flat = played.flatten();
    int nth = 0;
    for (auto& [path, value] : flat.items()) {
        const json values[] = {nullptr, -1, 0, 5001, 2147483647, json::array()};
        // nth runs on across the fields, so each field gets two of the six values: the first null
        // and -1, the second 0 and 5001, the third 2147483647 and an empty list, the fourth null
        // and -1 again.
        for (int k = 0; k < 2; k++) {
            auto map = played;
            auto& bad = values[nth++ % 6];
            map[json::json_pointer(path)] = bad;
            SCOPED_TRACE(path + " = " + bad.dump());
            load(map);
            auto& loaded = comp<CompMap>();
            // Being in some mine is the one thing demanded after loading. The requests below may
            // be refused; they are there to run through the damaged data.
            ASSERT_TRUE(loaded.GetAreaInfo());
            NetUtils::EnterMap(4001);
            NetUtils::UnlockTier(4001, 11, BuyType::WatchAd, true);
            for (auto type : {AreaType::Miner, AreaType::Elevator, AreaType::Warehouse}) {
                NetUtils::AreaUpgrade(4001, 1, type, 1, true);
                NetUtils::BuyManager(4001, type, 1);
                NetUtils::OpeBoss(OpeBossType::UseSkill, 4001, 1, type, 1);
            }
            NetUtils::OpeBoss(OpeBossType::Unassign, 4001, 5001, AreaType::Miner, 2);
            NetUtils::OpeBarrier(OpeBarrierType::Open, 4001, 11, false);
            NetUtils::EnterMap(11001);
            run(1);
        }
    }
}
