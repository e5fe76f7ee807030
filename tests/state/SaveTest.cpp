/*
 * Checks that a save brings the player back after restarts, damage, updates and absurd values.
 * Most tests here take the stored text, change it and restart from it. Extra is a JSON text inside
 * the JSON of the save, so it is parsed by itself and must be dumped back into a string before the
 * outer text is. Tests then look at what was kept and what fell back to a default, and many end in
 * expectPlayable, since a start that merely doesn't crash is not enough.
 */
#include "SameSave.h"
#include "Session.h"
#include "core/constants/Cash.h"
#include "core/constants/Features.h"
#include "core/constants/Goods.h"
#include "core/constants/UIId.h"
#include "core/tables/ItemRows.h"
#include "state/events/CompActivity.h"
#include "state/events/CompExplore.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompCash.h"
#include "state/goods/CompShop.h"
#include "state/growth/CompExhibits.h"
#include "state/growth/CompResearch.h"
#include "state/growth/CompSkin.h"
#include "state/guidance/CompGuide.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/CompMap.h"
#include "state/requests/MineRequests.h"
#include "state/requests/PlayerRequests.h"
#include "state/save/CompRecord.h"

using json = nlohmann::ordered_json;

struct SaveTest : Session {
    // The player can go on: there is a mine to play, and requests are answered.
    static void expectPlayable() {
        // ASSERT leaves only this helper, so a calling loop goes on to its next round.
        ASSERT_TRUE(LocalData::HasUser());
        auto& map = comp<CompMap>();
        ASSERT_TRUE(map.GetAreaInfo());
        EXPECT_TRUE(map.CheckAreaOpen(map.curAreaId));
        // Reaching 5 after adding 5 also rules out a balance that was loaded as negative or NaN.
        comp<CompCash>().Add(CashType::Gold, 5);
        EXPECT_GE(comp<CompCash>().GetCash(CashType::Gold), 5);
        // A bad value may do its harm only later, when something timed comes to use it, so the
        // game runs on for a while.
        run(3);
    }
};

TEST_F(SaveTest, IsOneDocumentWithEveryComponentInOrder) {
    run(2);
    auto save = json::parse(saved());
    EXPECT_EQ(save["LoginCount"], 1);
    EXPECT_EQ(save["LoginDayNum"], 1);
    EXPECT_EQ(save["RoleName"], "Default");
    EXPECT_FALSE(save.contains("BindID"));
    ASSERT_TRUE(save["Extra"].is_string());
    // ordered_json keeps the order of the text, which the list of names below relies on; the plain
    // json type would sort them.
    auto extra = json::parse(save["Extra"].get<std::string>());
    std::vector<std::string> names;
    for (auto& [name, value] : extra.items()) names.push_back(name);
    EXPECT_EQ(names,
              (std::vector<std::string>{"CompMessage", "CompCash", "CompMap", "CompBag", "CompSkin", "CompResearch", "CompShop",
                                        "CompExplore", "CompGuide", "CompActivity", "CompRecord", "CompExhibits", "CompMission",
                                        "CompRandomEvents", "CompCode", "CompPersonal", "CompPlayerGuide"}));
    EXPECT_TRUE(extra["CompCash"]["cashDic"].contains("10001"));
}

TEST_F(SaveTest, SurvivesARestartUnchanged) {
    // An amount this large must come back from its text as the very same double.
    comp<CompCash>().Add(CashType::Gold, 1234.5e60);
    comp<CompBag>().Add(GameCfg::GuideChestId, 3, false);
    comp<CompShop>().PopGoods(101001); // a gift pack is offered once
    comp<CompResearch>().AddResearchBuyCount(int(CashType::ReseachPointGold), 7);
    comp<CompMap>().GetAreaInfo(4001)->barrierInfo =
        std::make_shared<BarrierInfo>(BarrierInfo{.id = 1, .reduceTime = 600}); // a film at the rocks
    LocalData::ForceSave();
    auto before = json::parse(json::parse(saved())["Extra"].get<std::string>());
    reload();
    // Written again after the restart, so that the comparison sees what was really read in, not
    // the text that was stored before.
    LocalData::ForceSave();
    auto after = json::parse(json::parse(saved())["Extra"].get<std::string>());
    before["CompGuide"]["playCarToon"] = true; // the opening comic belongs to a new game only
    EXPECT_TRUE(sameSave(before.dump(), after.dump()));
    // The count lies in the head of the save, outside Extra, so its rise doesn't disturb the
    // comparison above.
    EXPECT_EQ(LocalData::GetUser().Info.LoginCount, 2);
}

TEST_F(SaveTest, IsWrittenAtMostOnceASecond) {
    LocalData::ForceSave();
    auto before = saved();
    // Ten frames of 0.02 make 0.2 seconds. All ten wishes to save fall within one second and must
    // leave the stored text alone; the longer run afterwards lets the write through.
    for (int i = 0; i < 10; i++) {
        comp<CompCash>().Add(CashType::Gold, 1);
        LocalData::Save();
        frame(0.02);
    }
    // Compared inside EXPECT_TRUE, so that a failure doesn't print two whole saves.
    EXPECT_TRUE(saved() == before);
    run(1);
    EXPECT_FALSE(saved() == before);
}

TEST_F(SaveTest, MissingPartsStartFromTheirDefaults) {
    comp<CompCash>().Add(CashType::SuperCash, 77);
    // Read back instead of taken as 77, since the wallet need not start at zero.
    double held = comp<CompCash>().GetCash(CashType::SuperCash);
    LocalData::ForceSave();
    auto save = json::parse(saved());
    auto extra = json::parse(save["Extra"].get<std::string>());
    extra.erase("CompCode");
    extra.erase("CompMission");
    // A component that this game doesn't know must not keep the others from loading.
    extra["CompFuture"] = {{"a", 1}};
    extra["CompShop"]["signInDays"] = json::array({"wrong", "type"}); // a field that can't be read
    // Changed beside the unreadable field, to show that a bad field costs only itself: signInDays
    // falls back to 0 while this one is still read.
    extra["CompShop"]["recharged"] = true;
    save["Extra"] = extra.dump();
    restart(save.dump());
    EXPECT_EQ(comp<CompCash>().GetCash(CashType::SuperCash), held);
    EXPECT_EQ(comp<CompShop>().signInDays, 0);
    EXPECT_TRUE(comp<CompShop>().recharged);
    EXPECT_FALSE(QStorage::I().getString("vornak_unreadable_CompShop").empty());
    expectPlayable();

    // All components are gone but the head is whole. Its LoginCount is still 1 in this text, and
    // the log-in makes it 2.
    save["Extra"] = "{}";
    restart(save.dump());
    EXPECT_EQ(LocalData::GetUser().Info.LoginCount, 2); // the head is kept
    expectPlayable();
}

TEST_F(SaveTest, DamagedTextNeverStopsTheGameAndIsKept) {
    run(2);
    auto good = saved();
    // Valid JSON, but without Extra, so it counts as damaged. The 7 must become 8 all the same,
    // which shows that a readable head is used.
    const std::string headAlone = R"({"RegisterTime":"2026-01-05T12:00:00Z","LoginCount":7})";
    for (std::string bad :
         {std::string("no json"), std::string("[]"), std::string("null"), headAlone, good.substr(0, good.size() / 2)}) {
        restart(bad);
        // The bad text must be kept to the last byte, because the game goes on and writes a new
        // save in its place.
        EXPECT_EQ(QStorage::I().getString("vornak_unreadable_Save"), bad);
        expectPlayable();
        if (bad == headAlone) { EXPECT_EQ(LocalData::GetUser().Info.LoginCount, 8); }
    }
}

TEST_F(SaveTest, FlippedBytesAlwaysLoadToSomethingPlayable) {
    run(2);
    auto good = saved();
    for (int round = 0; round < 150; round++) {
        auto bad = good;
        // round % 5 gives one to five changes: round 7 makes three. The same place may be hit
        // twice.
        for (int i = 0; i <= round % 5; i++) bad[size_t(Util::RandomInt(0, int(bad.size())))] = char(Util::RandomInt(32, 127));
        SCOPED_TRACE(round);
        restart(bad);
        expectPlayable();
    }
}

// Stretches of the save zeroed in turn, without any copy to fall back on.
TEST_F(SaveTest, ADamagedStretchCostsNoMoreThanWhereItIs) {
    for (auto& [type, amount] : comp<CompCash>().cashDic) amount = 1e40;
    for (int tier = 1; tier <= 6; tier++) NetUtils::UnlockTier(4001, tier, BuyType::WatchAd, true);
    LocalData::ForceSave();
    // Reads the living player and not the stored text, so it shows what loading made of the save,
    // as a flat list of paths and values.
    auto values = [] {
        auto extra = json::parse(json::parse(LocalData::GetUser().toJson())["Extra"].get<std::string>());
        return extra.flatten();
    };
    auto good = saved();
    // The undamaged save takes the same way first. What a restart changes by itself is then part
    // of the measure and isn't counted as lost.
    restart();
    auto whole = values();
    int stretches = 0, costly = 0;
    // Stretches of 64 bytes move on by 37 and so overlap by 27. Adding 64 to the position, rather
    // than taking it from the size, can't wrap below zero for a short text.
    for (size_t at = 0; at + 64 < good.size(); at += 37, stretches++) {
        auto bad = good;
        std::fill_n(bad.begin() + long(at), 64, 0);
        restart(bad);
        auto now = values();
        int lost = 0;
        // A value counts as lost when it is missing or differs. The order matters: now[path] would
        // add a missing path to now.
        for (auto& [path, value] : whole.items()) lost += !now.contains(path) || now[path] != value;
        costly += lost > 20 || comp<CompMap>().GetAreaInfo(4001)->tier < 6; // where a part or a list begins
        EXPECT_LT(lost, whole.size() / 2) << good.substr(at, 64);
    }
    // One stretch in ten may be costly: of 305, the whole division allows 30.
    EXPECT_LE(costly, stretches / 10);
}

TEST_F(SaveTest, WhatDamageCostIsToldOnce) {
    up.top = UIId::Game;
    run(2);
    // A sound save brings no window, so the one found later comes from the damage.
    EXPECT_TRUE(up.windows.empty());
    auto save = json::parse(saved());
    auto extra = json::parse(save["Extra"].get<std::string>());
    // A word in place of the gold alone: the other amounts of the same wallet must survive it.
    extra["CompCash"]["cashDic"]["10001"] = "much";
    save["Extra"] = extra.dump();
    double gems = comp<CompCash>().GetCash(CashType::SuperCash);
    restart(save.dump());
    run(2);
    EXPECT_EQ(up.windows, std::vector<UIId>{UIId::SimplePop});
    EXPECT_EQ(comp<CompCash>().GetCash(CashType::Gold), 10); // as for a new player
    EXPECT_EQ(comp<CompCash>().GetCash(CashType::SuperCash), gems);
}

TEST_F(SaveTest, OneBadRecordCostsNoOther) {
    auto& bag = comp<CompBag>();
    // The two boosts differ only in boostTimes, so the one left at the end, with 3, is known to be
    // the one that wasn't damaged.
    for (int times : {2, 3})
        bag.usingItems.push_back(std::make_shared<UsingBoostInfo>(
            UsingBoostInfo{.effectType = BoostEffectType::All, .boostTimes = times, .parseToNew = 1, .isPermanent = true}));
    // The same item stands in two entries. Neither may be dropped as a duplicate, so the count
    // afterwards is 2 + 3 = 5.
    bag.items = {std::make_shared<ItemInfo>(ItemInfo{30001, 2}), std::make_shared<ItemInfo>(ItemInfo{30001, 3})};
    // Marks the first offer. If the mark is still there after the restart, the offer beside it was
    // replaced alone and the list wasn't drawn anew.
    comp<CompShop>().curBoostInfos[0]->sell = true;
    LocalData::ForceSave();
    auto save = json::parse(saved());
    auto extra = json::parse(save["Extra"].get<std::string>());
    extra["CompBag"]["usingItems"][0]["boostTimes"] = "x";
    extra["CompSkin"]["skinList"].push_back({{"id", 98765}, {"level", 4}}); // an update took these out
    extra["CompShop"]["curBoostInfos"][1]["itemId"] = 98765;
    for (auto path : {"/CompShop/lastSignTime", "/CompExplore/exploreDate", "/CompMap/LastIdleCashCalcTime"})
        extra[json::json_pointer(path)] = "2826-01-01T00:00:00Z";
    save["NewDayTime"] = "2826-01-01T00:00:00Z";
    save["Extra"] = extra.dump();
    restart(save.dump());
    ASSERT_EQ(comp<CompBag>().usingItems.size(), 1u);
    EXPECT_EQ(comp<CompBag>().usingItems[0]->boostTimes, 3);
    EXPECT_EQ(comp<CompBag>().GetItemCount(30001), 5);
    // A skin missing from the tables is set aside, not thrown away.
    EXPECT_EQ(comp<CompSkin>().unknownSkins.size(), 1u);
    ASSERT_EQ(comp<CompShop>().curBoostInfos.size(), 3u);
    EXPECT_TRUE(comp<CompShop>().curBoostInfos[0]->sell);
    EXPECT_EQ(QStorage::I().getString("vornak_unreadable_CompShop"), "");
    // These dates lie 800 years ahead in the save. They must come back to within two days of now,
    // or whatever waits for them would not happen in his lifetime.
    for (auto time : {comp<CompShop>().lastSignTime, comp<CompExplore>().exploreDate, LocalData::GetUser().NextNewDay()})
        EXPECT_LT(time - DateTime::now(), 2 * 86400);
}

// A fair, a trip and a month card that he is in the middle of; a piece for an exhibit; and a mine of the mainland that comes
// back while another runs.
TEST_F(SaveTest, WhatAnUpdateTakesOutOfTheTablesIsPaidOrWaits) {
    // An id that the tables don't hold, in place of a row that an update took out.
    constexpr int Gone = 987654;
    GuideMgr::I().SetFuncOpen(FuncType::Activity);
    comp<CompActivity>().curActivity =
        std::make_shared<ActivityInfo>(ActivityInfo{.id = Gone, .startTime = DateTime::now(), .state = ActivityState::Running});
    auto& explore = comp<CompExplore>();
    explore.curExploreInfo = std::make_shared<ExploreInfo>(ExploreInfo{Gone, DateTime::now(), ExploreState::Running});
    // What the trip would have brought, 2 of item 30001. With its row gone, this is paid out on
    // loading.
    explore.randomExploreLists = {std::make_shared<RandomExploreList>(RandomExploreList{Gone, {{.value = 30001, .num = 2}}})};
    comp<CompShop>().buyMonthGoodsList = {std::make_shared<MonthGoodsInfo>(MonthGoodsInfo{.id = Gone})};
    comp<CompExhibits>().collages = {std::make_shared<CollageInfo>(CollageInfo{.collageId = Gone})};
    auto& map = comp<CompMap>();
    map.curBlockArea = CompMap::CreateArea(11001, 0);
    map.unknownAreas = {CompMap::CreateArea(11002, 0)};
    // The level marks this mine, so that it can be recognised when it comes back at the end.
    map.unknownAreas[0]->tierInfos[0]->level = 50;
    LocalData::ForceSave();
    LocalData::Logout(false);
    LocalData::GetUser("Default"); // a game from the cloud is written once before its log-in, and may be killed there
    for (int start = 0; start < 2; start++) {
        reload();
        EXPECT_EQ(comp<CompActivity>().historyActivity, std::vector<int>{Gone}) << "else there would never be another";
        // Must still be 2 after the second start; 4 would mean that the trip was paid again.
        EXPECT_EQ(comp<CompBag>().GetItemCount(30001), 2);
        EXPECT_FALSE(comp<CompExplore>().curExploreInfo);
        EXPECT_EQ(comp<CompShop>().buyMonthGoodsList.size(), 1u);
        EXPECT_FALSE(comp<CompExhibits>().AnyWaits()) << "a sign on the map would lead to nothing";
        EXPECT_EQ(comp<CompMap>().curBlockArea->mineId, 11001);
        // 11002 is known to the tables, yet it waits as long as 11001 is the one running.
        ASSERT_EQ(comp<CompMap>().unknownAreas.size(), 1u);
    }
    // Frees the place, and the next start moves the waiting mine into it with its level of 50.
    comp<CompMap>().curBlockArea = nullptr;
    reload();
    EXPECT_EQ(comp<CompMap>().curBlockArea->tierInfos[0]->level, 50);
}

TEST_F(SaveTest, SeveralMinesOfOnePlanetWaitForTheTables) {
    auto& mines = comp<CompMap>().mapList[0]->areaList;
    // The known mine stands between two unknown ones, so taking one out must not disturb the rest
    // of the walk. The first mine and 4002 stay, which makes 2, and the other two wait.
    for (int id : {987654, 4002, 987655}) mines.push_back(CompMap::CreateArea(id, 0));
    reload();
    EXPECT_EQ(comp<CompMap>().mapList[0]->areaList.size(), 2u);
    EXPECT_EQ(comp<CompMap>().unknownAreas.size(), 2u);
    expectPlayable();
}

TEST_F(SaveTest, HostileTextAndNumbersDoNoHarm) {
    run(2);
    auto save = json::parse(saved());
    auto good = json::parse(save["Extra"].get<std::string>());
    // A parser that calls itself for each bracket would run out of stack at this depth.
    std::string deep(200'000, '[');
    for (auto path : {"/CompMap/mapList", "/CompCash/cashDic/1", "/CompPersonal/personalInfo/fbName"}) {
        auto extra = good;
        // Only marks the place. The brackets are put in as text, since dumping a value nested this
        // deep would itself need a call for each level.
        extra[json::json_pointer(path)] = "@";
        auto text = extra.dump();
        // The 3 covers the mark with both its quotes, so the brackets become an array and not the
        // content of a string.
        text.replace(text.find("\"@\""), 3, deep + std::string(200'000, ']'));
        save["Extra"] = text;
        restart(save.dump());
        expectPlayable();
    }
    good["CompCash"]["cashDic"].erase("10005"); // an older save, from before that planet
    good["CompCash"]["cashDic"]["1"] = -500;
    good["CompMessage"]["messageId"] = 2147483647;
    good["CompMap"]["LastIdleCashCalcTime"] = "soon"; // two thousand years are not paid
    // The largest int, and the log-in counts one more, so the count must stop short of
    // overflowing.
    save["LoginCount"] = 2147483647;
    save["Extra"] = good.dump();
    restart(save.dump());
    // The -500 in the save is raised to zero, not carried on as a debt.
    EXPECT_EQ(comp<CompCash>().GetCash(CashType::SuperCash), 0);
    // A currency that the save lacks starts with the amount from its table, as it would for a new
    // player.
    EXPECT_EQ(comp<CompCash>().GetCash(CashType::Dusk), DataCache::Find<TableCashType>(int(CashType::Dusk))->InitCash);
    EXPECT_LT(comp<CompMap>().GetAreaInfo(4001)->storeSeconds, 10);
    // Pushes one more message while messageId was saved as the largest int, where a plain step to
    // the next number would overflow.
    LocalData::GetUser().Extra->PushMessage(PropertyType::None, 1);
    expectPlayable();
}

// Every value of the save once as something else.
TEST_F(SaveTest, WrongTypesAndNumbersAlwaysLoadToSomethingPlayable) {
    run(2);
    auto save = json::parse(saved());
    auto extra = json::parse(save["Extra"].get<std::string>());
    auto flat = extra.flatten();
    int nth = 0;
    for (auto& [path, value] : flat.items()) {
        auto bad = extra;
        const json values[] = {nullptr, -1, 1e300, "x", json::array(), json::object()};
        // Takes the six values in turn, so each path costs one restart: the first gets null, the
        // second -1, the seventh null again. nth has then moved on, which is why the trace uses
        // nth - 1.
        bad[json::json_pointer(path)] = values[nth++ % 6];
        save["Extra"] = bad.dump();
        SCOPED_TRACE(path + " = " + values[(nth - 1) % 6].dump());
        restart(save.dump());
        expectPlayable();
    }
}

TEST_F(SaveTest, ANewRecordIsBuiltForOlderSaves) {
    comp<CompCash>().Clear(CashType::Gold, 500);
    comp<CompCash>().Clear(CashType::ReseachPointGold, 9);
    LocalData::ForceSave();
    auto save = json::parse(saved());
    auto extra = json::parse(save["Extra"].get<std::string>());
    extra.erase("CompRecord");
    save["Extra"] = extra.dump();
    restart(save.dump());
    EXPECT_EQ(comp<CompRecord>().cashDic.get(CashType::Gold), 500);
    // The record is built from the wallet, but research points are left out of it even though he
    // holds 9.
    EXPECT_FALSE(comp<CompRecord>().cashDic.contains(CashType::ReseachPointGold));
    EXPECT_GE(comp<CompRecord>().totalLevel, 2);
}

TEST_F(SaveTest, AnotherAccountHasItsOwnSave) {
    comp<CompCash>().Add(CashType::SuperCash, 1000);
    LocalData::ForceSave();
    double held = comp<CompCash>().GetCash(CashType::SuperCash);
    NetUtils::AccountLogin("Other");
    // held - 1000 is what Default had before the gift, the same as a new account starts with.
    EXPECT_EQ(comp<CompCash>().GetCash(CashType::SuperCash), held - 1000);
    NetUtils::AccountLogin("Default");
    EXPECT_EQ(comp<CompCash>().GetCash(CashType::SuperCash), held);
}

TEST_F(SaveTest, TheReportHoldsTheSaveEnciphered) {
    // Sends the report to a temporary folder, away from the usual data.
    Files::setDataDir(testing::TempDir() + "report");
    ASSERT_TRUE(LocalData::OutPutData(true));
    auto file = Files::read(Files::dataDir() + "/" + GameCfg::CACHE_FILE);
    ASSERT_TRUE(file);
    // A field's name in plain sight would mean that the text was written unenciphered.
    EXPECT_EQ(file->find("RoleName"), std::string::npos);
    ASSERT_TRUE(file->starts_with("\xEF\xBB\xBF")) << "the mark of its encoding";
    // The three bytes of the mark stand before the cipher text and are cut off first. A failed
    // decryption then shows as a plain mismatch.
    EXPECT_EQ(Util::Decrypt(file->substr(3), "wqzt").value_or(""), LocalData::GetUser().toJson());
}
