// The hub and the world map, played by taps.
#include "Driver.h"
#include <algorithm>
#include <cmath>

namespace {
// Plays the running game with text commands and checks both what the screen shows and what the
// save holds. SetUp builds a first mine that works by itself, restarts the game and leaves it with
// the map open, so each test begins there. A command such as a tap only starts something; the
// "run" or "frames" after it lets time pass, and a check made earlier would meet the screen half
// way. Places are read from the screen when they are needed, because every drag, pinch or glide of
// the map moves them.
struct MapTest : testing::Test {
    Driver game;

    void SetUp() override {
        game("ready");
        game(R"(send PlayCarToon {"isPlay":true})");
        game("gm addCash 10001 1000000");
        // An old hand's mine that works by itself.
        game.OpenTiers(7);
        for (int station : {1, 2, 3}) {
            game.Raise(station, 700);
            game.Hire(station);
        }
        ComeBack();
    }
    // Starts the game anew from its save and ends on the map. Tests call it again when what they
    // have sent or opened must be met as after a fresh start.
    void ComeBack() {
        game("restart");
        game("ready");
        game("run 1");
        CloseRewards();
    }
    void CloseRewards() {
        // The click on the map's button is also the question whether the mine is free: as soon as
        // it works the loop ends, with the map on its way. Until then each round tries every known
        // reward and visitor, whichever is there, and waits 0.7 seconds. After 60 rounds, or 42
        // seconds, it gives up, and the check for MainUI below reports it.
        for (int i = 0; i < 60 && !game.Try("click GameUI/bottom/btn_map")["ok"]; i++) {
            for (auto reward : {"CommonPop", "FunctionUnlockPop", "IdleCashPop/PopFrame/btn_close", "RandomEventUI/btn_left",
                                "RandomEventUI/btn_refuse", "RandomEventUI/btn_ok"})
                game.Try(std::string("click ") + reward);
            game("run 0.7");
        }
        game("run 2"); // the map is there
        EXPECT_TRUE(game.Shows("MainUI"));
    }
    json Box(const std::string& path) { return game.Part(path); }
    json Save() { return game.Comp("CompMap"); }
    // The planet is an index from 0, so Mines(0) counts the opened mines of map_1001. The save is
    // fetched anew with each call.
    int Mines(int planet) { return int(Save()["mapList"][size_t(planet)]["areaList"].size()); }
    // Drags until it lies in the middle of the screen, as a player would.
    void LookAt(const std::string& path) {
        // The place is measured again in each round, since the last drag has moved it. With its
        // middle at x 950, dx is -575 and is cut to -300; the next round has about -275 left. The
        // limits keep the finger on the screen: starting at 375 700 it ends between 75 and 675
        // across and between 200 and 1150 down. Within 60 pixels of the middle is near enough.
        for (int i = 0; i < 20; i++) {
            json box = Box(path);
            double dx = 375 - box["x"].get<double>() - box["w"].get<double>() / 2,
                   dy = 640 - box["y"].get<double>() - box["h"].get<double>() / 2;
            if (std::abs(dx) < 60 && std::abs(dy) < 60) return;
            Drag(float(std::clamp(dx, -300., 300.)), float(std::clamp(dy, -500., 450.)));
        }
        // A place near the map's edge may never come to the middle. The failure is noted but
        // doesn't end the test, so later checks can fail as a result of it.
        ADD_FAILURE() << path << " can't be reached";
    }
    void Drag(float dx, float dy) {
        game("drag 375 700 " + std::to_string(375 + dx) + " " + std::to_string(700 + dy) + " 0.5");
        // The map may glide on after the finger has gone; a place read before it rests would soon
        // be wrong.
        game("run 1");
    }
};
const std::string planet = "MainUI/map/map_1001/";
} // namespace

TEST_F(MapTest, QuickTapsOnTheWayThereOpenNothingElse) {
    game("back");
    game("run 2");
    game("tap 520 1270"); // the map's button; on the map "Rebuild" lies there
    // Two more taps, 0.1 seconds apart, fall on the lower edge while the map is still opening.
    for (int i = 0; i < 2; i++) {
        game("run 0.1");
        game("tap 380 1270");
    }
    game("run 1");
    EXPECT_FALSE(game.Shows("MainUI/RevivePanel"));
    // The same button must work once the map is there. Without this the check above would also
    // pass if the panel could not open at all.
    game("click MainUI/btn_revive");
    game("run 0.5");
    EXPECT_TRUE(game.Shows("MainUI/RevivePanel"));
}

TEST_F(MapTest, WhoEntersAMineToDigOnIsLedDownToItsNextTier) {
    game("gm addCash 10001 1e20");
    game.OpenSecondMine();
    game.OpenTiers(7, 1, 4002);
    for (int mine : {4001, 4002}) {
        // Each station and each of the seven tiers gets its manager in both mines, so that the
        // next tier is what is left to do there.
        for (int station : {2, 3}) game.Manager(0, station, 0, mine), game.Raise(station, 60, mine);
        for (int tier = 1; tier <= 7; tier++) game.Manager(0, 1, 0, mine, tier);
    }
    auto seesNextTier = [&] {
        // The top edge of the offer for the next tier must lie on the screen and not at its very
        // bottom.
        const double y = Box("GameUIRoot/NewFloor")["y"];
        return y > 0 && y < 1100;
    };
    for (int mine : {4001, 4002, 4001}) { // the first one is that he comes from
        const std::string island = planet + "area_" + std::to_string(mine);
        LookAt(island);
        game("click " + island);
        game("run 1");
        game("click MainUI/map/minePop/btn_enter");
        game("ready");
        game("run 2");
        EXPECT_TRUE(seesNextTier()) << mine;
        // Back up to the top, so that the next entry has a way to lead down. After the last round
        // it also leaves the mine at its top, which the final check needs: a plain return from the
        // map must leave the view there.
        game("click GameUI/left/btn_toTop");
        CloseRewards();
    }
    game("back");
    game("run 2");
    EXPECT_FALSE(seesNextTier()) << "he has only looked at the map";
}

TEST_F(MapTest, TheSecondMineIsEarnedBoughtEnteredAndItsSisterCollected) {
    double price = 0;
    // The price comes from the game's own table, so the test holds when the table changes. The
    // list is copied, because the answer it is taken from is gone after this line.
    json mines = game("table TableMine")["table"]["list"];
    for (auto& row : mines)
        if (row["MineId"] == 4002) price = row["UnlockCostValue"];
    ASSERT_GT(price, 0);
    game("click MainUI/BaseBgNode/btn_close");
    game("run 2");
    ASSERT_TRUE(game.Shows("GameUI"));
    auto boostThisMine = [&] {
        game("click GameUI/bottom/btn_boost");
        game("run 1");
        game.WatchFilm("AdBoostPop/btn_video");
        game("back");
        game("run 1");
    };
    boostThisMine();
    // One round is 60 frames of a second each, so the mine gets an hour at most to earn the price.
    // The loop ends as soon as there is more than the price; if the hour isn't enough, the ASSERT
    // below stops the test.
    for (int minute = 0; minute < 60 && game.Gold() <= price; minute++) game("frames 60 1");
    double gold = game.Gold();
    ASSERT_GT(gold, price);
    game("click GameUI/bottom/btn_map");
    game("run 2");
    EXPECT_FALSE(game.Shows("MainUI/btn_collect")); // nothing to collect with one mine

    LookAt("MainUI/map/map_1001");
    game("click " + planet + "area_4002");
    game("run 0.5");
    EXPECT_EQ(Mines(0), 2);
    game("click MainUI/map/minePop/btn_enter");
    game("run 1");
    EXPECT_TRUE(game.Shows("GameUI"));
    EXPECT_FALSE(game.Shows("MainUI"));
    EXPECT_EQ(game("scene")["mine"], 4002);
    boostThisMine();
    // A copy is needed here: Save() returns a temporary, and a loop straight over a part of it
    // would read memory that is already gone. Each mine must have 14400 seconds, so the film seen
    // in the second has added nothing to the first.
    const json mineList = Save()["mapList"][0]["areaList"];
    for (auto& mine : mineList) EXPECT_EQ(mine["adBoostTimeLast"], 4 * 3600) << "one film in each";

    game("frames 600 1");
    CloseRewards();
    // Only the first mine's sign is watched, as the player was last in the second one. The text
    // must differ after another minute.
    const std::string waiting = planet + "MapMineInfo[0]/txt_gold_num", shown = game.Text(waiting);
    game("frames 60 1");
    EXPECT_NE(game.Text(waiting), shown) << "the first mine earns on";
    EXPECT_TRUE(game.Shows("MainUI/btn_collect/mark"));
    game("click MainUI/btn_collect");
    game("run 1");
    EXPECT_FALSE(game.Shows("MainUI/btn_collect/mark")) << "he has looked";
    double stored = Save()["mapList"][0]["areaList"][0]["storeCash"];
    EXPECT_GT(stored, 0);
    gold = game.Gold();
    game.WatchFilm("MainUI/CollectPanel/list_resource/BtnVideoList/btn_video");
    EXPECT_TRUE(game.Shows("CollectSuccessPop"));
    double paid = game.Gold() - gold;
    // At least double, not exactly: cash goes on coming in between the reading of the save and the
    // payment. With 100 stored, 200 or more must arrive.
    EXPECT_GE(paid, stored * 2);
    game("tap 375 400");
    game("run 3");
    // The amount was paid when the film ended. Closing the window that shows it must leave the
    // balance as it is.
    EXPECT_DOUBLE_EQ(game.Gold() - gold, paid) << "shown, not paid again";
    const std::string boost = "MainUI/CollectPanel/list_resource/BtnVideoList/btn_upall";
    // Three films use up what is left, so that the click after them is the one that must open no
    // film.
    for (int i = 0; i < 3; i++) game.WatchFilm(boost);
    game("click " + boost); // all are at their limit
    game("run 2");
    EXPECT_FALSE(game.Shows("InternalAdUI"));
    game("back"); // the panel
    game("run 1");
    game("back"); // into the mine
    game("run 2");
    EXPECT_TRUE(game.Shows("GameUI"));
    // Leaving the map by "back" leads into the mine he was in before, whatever he has collected
    // from.
    EXPECT_EQ(game("scene")["mine"], 4002);
    for (auto line : {"click GameUI/bottom/btn_map", "run 2", "click MainUI/btn_collect", "run 1"}) game(line);
    // Entry 0 of the panel is the first mine. It must lead to 4001 although he has just come from
    // 4002.
    game("click MainUI/CollectPanel/list_resource/PanelMineInfo[0]/btn_enter");
    game("run 2");
    EXPECT_EQ(game("scene")["mine"], 4001) << "whose cash he wants to visit";
}

TEST_F(MapTest, NoFilmBoostsRebuiltMinesAlone) {
    game.OpenFirstPlanet();
    // Mines 4001 to 4004 are rebuilt; 4005, the newest, is not.
    for (int mine = 4001; mine < 4005; mine++) game("send Revive " + json{{"areaId", mine}}.dump());
    ComeBack();
    game("click MainUI/btn_collect");
    game("run 1");
    const std::string boost = "MainUI/CollectPanel/list_resource/BtnVideoList/btn_upall";
    // First 4005 can still take a boost, and the button opens a film. Then three boosts are sent
    // for it alone, and the button must open none, although the rebuilt mines have had fewer.
    for (bool newestIsFull : {false, true}) {
        if (newestIsFull)
            for (int i = 0; i < 3; i++) game(R"(send AdBoost {"areaId":4005,"target":0})");
        game("click " + boost);
        game("run 1");
        EXPECT_EQ(game.Shows("InternalAdUI"), !newestIsFull);
        if (newestIsFull) continue;
        // The film has to run before its close button can be used; the second round must begin
        // without it.
        game("run 40");
        game("click InternalAdUI/n8/btn_close");
        game("run 1");
    }
}

TEST_F(MapTest, AMineSaysWhatItsRockSlideWaitsFor) {
    // Tiers 8 to 10 join the seven from SetUp, so the rock slide before tier 11 is next.
    game.OpenTiers(10, 8);
    game("gm addCash 10001 1e40");
    ComeBack();
    game("click " + planet + "area_4001");
    game("run 1");
    const std::string slide = "MainUI/map/minePop/txt_barrier";
    EXPECT_EQ(game.Text(slide), "Clear the way!");
    game(R"(send OpeBarrier {"opeType":0,"areaId":4001,"tier":11,"isFree":true})");
    game("run 1");
    // Only the beginning is compared, because what follows it depends on how long the clearing
    // still takes.
    EXPECT_TRUE(game.Text(slide).starts_with("Rock slide: ")) << game.Text(slide);
    // Puts the clock far enough ahead for the clearing to be over, without playing through the
    // wait.
    game("clock 100000");
    game("run 1");
    EXPECT_EQ(game.Text(slide), "The way is clear!");
    EXPECT_EQ(game.Picture(planet + "MapMineInfo/next"), "15_map/icon_barrier_barrier") << "the sign beside its name";
    for (auto line : {"back", "run 3", "back", "run 5"}) game(line); // past his pay for the time away
    game("click GameUIRoot/NewFloor/btn_clear");                     // he was led down there
}

TEST_F(MapTest, ADoubleTapOpensAPanelAndNothingInIt) {
    game.OpenSecondPlanet();
    game("frames 60 1"); // now there is idle cash, and films for all planets lie over the button
    json button = Box("MainUI/btn_collect");
    // The point is worked out once and used for both taps. A button at 40 1100 gives "tap 190
    // 1130", and 0.2 seconds later the second tap falls on the same spot of the panel that has
    // opened over it.
    const std::string tap =
        "tap " + std::to_string(button["x"].get<double>() + 150) + " " + std::to_string(button["y"].get<double>() + 30);
    for (auto& line : {tap, std::string("run 0.2"), tap, std::string("run 1")}) game(line);
    EXPECT_TRUE(game.Shows("MainUI/CollectPanel"));
    EXPECT_FALSE(game.Shows("InternalAdUI"));
}

TEST_F(MapTest, APlanetOpensWhenTheOneBeforeIsComplete) {
    // So much cash that the price is no hindrance: what keeps the second planet shut is the
    // unfinished first one.
    game("gm addCash 10001 1e80");
    game("run 0.5");
    LookAt("MainUI/map/map_1002");
    game("click MainUI/map/map_1002/MapLockInfo/btn_unlock");
    game("run 0.5");
    // The click on the padlock has changed nothing, as only one of the first planet's mines is
    // open.
    EXPECT_EQ(Save()["mapList"].size(), 1);
    LookAt("MainUI/map/map_1001");
    for (int mine = 4002; mine <= 4005; mine++) {
        game("click " + planet + "area_" + std::to_string(mine));
        game("run 0.5");
        game("click " + planet + "banner"); // as beside it
        game("run 0.5");
        EXPECT_FALSE(game.Shows("MainUI/map/minePop"));
    }
    EXPECT_EQ(Mines(0), 5);
    game("run 4");                                                        // an arrow leads there
    const json arrow = Box("MainUI/map/map_1002/MapLockInfo/GuideArrow"); // it ends at the padlock
    // The middle of the arrow's lower edge: an arrow at 300 400 that is 80 wide and 100 high gives
    // 340 500.
    game("tap " + game.At(arrow, 0.5, 1));
    game("run 2");
    EXPECT_EQ(Save()["mapList"].size(), 2);
    EXPECT_FALSE(game.Shows("MainUI/map/map_1002/MapLockInfo"));
    EXPECT_TRUE(game.Shows("MainUI/cash_list/CurrencyItem"));

    game.Try("click CommonPop/btn_shade"); // the feast
    game("run 2");
    const std::string mine = "MainUI/map/map_1002/area_4011", price = "MainUI/map/map_1002/MineLockInfo";
    LookAt(mine);
    // Moves the map until the top of the price lies at 1200. A price at 800 needs a drag of 400
    // downwards. The ASSERT makes sure of it, since the taps below prove nothing if the price can
    // be read.
    Drag(0, float(1200 - Box(price)["y"].get<double>()));
    ASSERT_GT(Box(price)["y"], 1180) << "below the bar";
    // Each pair holds the wait after a tap and the number of mines then open. The first tap opens
    // nothing, the second comes 0.3 seconds later and is too early, and the third, a second after
    // that, buys. The mine is measured before each tap because the map may have moved.
    for (auto [pause, opened] : {std::pair{0.3, 0u}, {1, 0}, {1, 1}}) {
        game("tap " + std::to_string(Box(mine)["x"].get<double>() + 70) + " " +
             std::to_string(Box(mine)["y"].get<double>() + 50));
        game("run " + std::to_string(pause));
        EXPECT_EQ(Save()["mapList"][1]["areaList"].size(), opened) << "nobody pays what he can't read, nor what has just come";
    }
}

TEST_F(MapTest, TheMainlandsIslandTakesNoPriceThatIsHiddenBelowIt) {
    game("gm addCash 10001 1e26");
    game("run 4"); // an arrow has shown him the next mine
    const std::string island = "MainUI/map/super_land", lock = "MainUI/map/land_lock";
    // Brings the top of the lock to 1170, so that the island can be tapped while its price is
    // hidden.
    Drag(300, float(1170 - Box(lock)["y"].get<double>()));
    ASSERT_GT(Box(lock)["y"], 1130) << "its price is below the bar";
    // The lock is checked before each tap, and the text says what has gone before. It must still
    // be there after the first and the second tap; the third opens the island.
    for (const char* before : {"", "the first tap only wakes it", "the second one shows the price"}) {
        EXPECT_TRUE(game.Shows(lock)) << before;
        game("tap " + std::to_string(Box(island)["x"].get<double>() + 34) + " " +
             std::to_string(Box(island)["y"].get<double>() + 110));
        game("run 1");
    }
    EXPECT_FALSE(game.Shows(lock));
}

TEST_F(MapTest, FingersMoveTheMapAndOpenOneMineAtMost) {
    game("gm addCash 10001 1e30");
    game("run 0.5");
    LookAt("MainUI/map/map_1001");
    json home = Box(planet + "area_4001"), next = Box(planet + "area_4002");
    double x = home["x"].get<double>() + home["w"].get<double>() / 2, y = home["y"].get<double>() + 50;

    // The finger starts on the mine's own button and goes 200 pixels up, so a tap wrongly seen
    // here would open the mine's window.
    game("drag " + std::to_string(x) + " " + std::to_string(y) + " " + std::to_string(x) + " " + std::to_string(y - 200) +
         " 0.4");
    game("run 1.5");
    EXPECT_FALSE(game.Shows("MainUI/map/minePop")) << "a drag is no tap";
    double moved = home["y"].get<double>() - Box(planet + "area_4001")["y"].get<double>();
    // The map must follow for more than 130 of the 200 pixels; the exact distance is left open.
    EXPECT_GT(moved, 130);

    Drag(300, 400), Drag(300, 500), Drag(300, 500); // against the upper left corner
    json map = Box("MainUI/map");
    EXPECT_NEAR(map["x"], 0, 0.5);
    EXPECT_NEAR(map["y"], 0, 0.5);
    // Two fingers around 375 700 go from 100 to 700 pixels apart in half a second: the map grows.
    game("pinch 375 700 100 700 0.5");
    game("run 0.5");
    EXPECT_GT(Box("MainUI/map")["w"], map["w"]);
    // One finger lifts 0.07 seconds after the other. The map must stay where it is when both are
    // gone, however fast the pinch was.
    game("pinch 375 700 700 400 0.15 0.07");
    map = Box("MainUI/map");
    game("run 0.5");
    EXPECT_EQ(Box("MainUI/map")["x"], map["x"]) << "the finger that lifts last throws nothing";
    // Twice from 700 to 20 pixels is far more than the map can shrink, so it must stop at its
    // smallest size: 2300 * 0.4 = 920 wide.
    game("pinch 375 700 700 20 0.5");
    game("pinch 375 700 700 20 0.5");
    game("run 0.5");
    EXPECT_NEAR(Box("MainUI/map")["w"].get<double>(), 2300 * 0.4, 1);
    game("click " + planet + "area_4001");
    game("run 1");
    EXPECT_GE(Box("MainUI/map/minePop")["y"], 150) << "the wallet covers it";
    game("click " + planet + "area_4001");
    json sign = Box(planet + "MineLockInfo"); // from here larger than the mine's button
    // Six pixels inside the lower left corner of the sign, where the mine's button no longer
    // reaches. The tap must count for the mine all the same.
    game("tap " + std::to_string(sign["x"].get<double>() + 6) + " " +
         std::to_string(sign["y"].get<double>() + sign["h"].get<double>() - 6));
    game("run 0.5");
    EXPECT_EQ(Mines(0), 2);

    game("back");
    game("run 2");
    game("click GameUI/bottom/btn_map"); // as large as before
    game("run 2");
    LookAt("MainUI/map/map_1001");
    home = Box(planet + "area_4001"), next = Box(planet + "area_4002");
    x = home["x"].get<double>() + home["w"].get<double>() / 2, y = home["y"].get<double>() + 50;
    double apart = next["x"].get<double>() - home["x"].get<double>();
    // The distance is the same at the start and the end, so both fingers rest, one on each mine:
    // with mines at 200 and 500 the middle is 350 and the distance 300.
    game("pinch " + std::to_string(x + apart / 2) + " " + std::to_string(y) + " " + std::to_string(apart) + " " +
         std::to_string(apart) + " 0.1");
    game("run 0.5");
    // If a mine's window has opened, its button is tried twice in a row. The second try may find
    // nothing; the mine on the screen must still be the one in the save.
    if (game.Try("click MainUI/map/minePop/btn_enter")["ok"]) game.Try("click MainUI/map/minePop/btn_enter");
    game("run 2");
    EXPECT_TRUE(game.Shows("GameUI"));
    EXPECT_EQ(game("scene")["mine"], Save()["curAreaId"]);
}

TEST_F(MapTest, AnArrowWaitsForTheFingerThatHoldsTheMap) {
    // Two drags take the map well away from the next mine, so that there is a way to glide.
    Drag(0, -500);
    Drag(0, -500);
    auto place = [&] { return Box("MainUI/map")["y"].get<double>(); };
    // The finger goes down and stays until "lift". The arrow's reason comes only afterwards, so
    // the map is held from the start.
    game("finger 375 700 0.1");
    game("gm addCash 10001 3e14"); // the next mine can be opened
    const double held = place();
    game("run 2.5");
    EXPECT_EQ(place(), held);
    game("lift");
    game("run 3");
    // Once the finger is gone the map makes up for the wait and glides more than 300 pixels down.
    EXPECT_GT(place(), held + 300);
    EXPECT_TRUE(game.Shows("GuideArrow"));
}

TEST_F(MapTest, NeitherAPinchNorATapLosesTheWayToAnArrow) {
    Drag(0, -500);
    Drag(0, -500);
    auto place = [&] { return Box("MainUI/map")["y"].get<double>(); };
    game("gm addCash 10001 3e14");
    game("pinch 375 600 100 300 1.2");
    const double rests = place();
    // Waits in steps of 0.1 seconds, two seconds at most, until the map has moved 50 pixels. The
    // tap has to fall into the glide; before or after it there would be nothing to interrupt.
    for (int i = 0; i < 20 && place() < rests + 50; i++) game("run 0.1");
    game("tap 20 700"); // as the map glides
    game("run 3");
    EXPECT_TRUE(game.Shows("GuideArrow"));
}

TEST_F(MapTest, TheMapGlidesToAnArrowOnceNotAfterEachIsland) {
    auto place = [&] { return Box("MainUI/map")["y"].get<double>(); };
    game("gm addCash 10001 3e14");
    game("run 2"); // it has seen the arrow
    // Moves away from the arrow, so that another glide to it would show as a change of place.
    LookAt("MainUI/map/collage");
    game("click MainUI/map/shop");
    game("run 2");
    ASSERT_FALSE(game.Shows("MainUI"));
    game("back");
    // The map needs a moment to be back; the place is read only then, and three seconds later it
    // must be the same.
    game("run 0.8");
    const double before = place();
    game("run 3");
    EXPECT_EQ(place(), before);

    game("back");
    game("run 2");
    game("click GameUI/bottom/btn_map");
    game("run 4");
    EXPECT_TRUE(game.Shows("GuideArrow")) << "who comes out of the mine is led there again";
}

TEST_F(MapTest, AnIslandCallsUntilHeHasBeenThere) {
    const std::string house = "MainUI/map/super_boss";
    auto isInView = [&] {
        const json box = Box(house);
        return box["x"] > 0 && box["x"] < 600 && box["y"] > 80 && box["y"] < 1000;
    };
    auto buttonCalls = [&] { return game.Pages("GameUI/bottom/btn_map").find("tipState=1") != std::string::npos; };
    auto change = [&](const std::string& line) { // between mine and map
        game(line);
        game("run 0.8");
    };
    game.OpenFirstPlanet(); // arrows would go first
    // Marks the guides 1 to 20 as seen, so that none of them leads the map elsewhere.
    for (int guide = 1; guide <= 20; guide++) game("send SaveSystemGuide " + json{{"id", guide}}.dump());
    ComeBack();
    change("back");
    EXPECT_FALSE(buttonCalls());
    game("gm addCash 30001 500");
    game(R"(send UnlockSuperBoss {"isVip":false})"); // to the first one an arrow leads
    game("run 2");
    EXPECT_TRUE(buttonCalls());

    // A drag and a turn of the wheel each keep the map from gliding to the house. The visit still
    // quiets the button in the mine, though the house itself hasn't been in view.
    for (const char* look : {"drag 375 700 375 400 0.5", "wheel 375 700 1"}) {
        change("click GameUI/bottom/btn_map");
        game(look); // he looks for something else
        game("run 4");
        EXPECT_FALSE(isInView()) << look;
        change("back");
        EXPECT_FALSE(buttonCalls()) << "he has seen the map";
    }
    // Left alone, the map glides to the house on the first visit, as it is still news, and not on
    // the second. Its mark stays through both. The test leaves only after the first round, to end
    // on the map.
    for (bool isNews : {true, false}) {
        change("click GameUI/bottom/btn_map");
        game("run 3");
        EXPECT_EQ(isInView(), isNews);
        EXPECT_TRUE(game.Shows(house + "/mark"));
        if (isNews) change("back");
    }
    // Drags until the house can be clicked, six times at most. The visit inside is what takes the
    // mark away.
    for (int i = 0; i < 6 && !game.Try("click " + house)["ok"]; i++) Drag(-300, 200);
    game("run 2");
    game("back"); // he keeps his jewels
    game("run 1");
    EXPECT_FALSE(game.Shows(house + "/mark"));
    change("back");
    EXPECT_FALSE(buttonCalls());

    // Unlocks until the game refuses, so that nothing is left to pay with. Then the 250 that
    // follow are a new reason to call.
    while (game(R"(send UnlockSuperBoss {"isVip":false})")["reply"]["result"] == 0) {}
    game("run 2");
    game("gm addCash 30001 250");
    game("run 2");
    EXPECT_TRUE(buttonCalls()) << "what he had seen is used, and this is the next";
    change("click GameUI/bottom/btn_map");
    game("run 3");
    EXPECT_TRUE(isInView());
    change("back");
    EXPECT_FALSE(buttonCalls());
    // A whole day of 86400 seconds away: what he had seen yesterday is news again.
    game("away 86400");
    game("run 2");
    EXPECT_TRUE(buttonCalls()) << "another day";
}

TEST_F(MapTest, WhoLeavesTheSuperManagersSeesTheirHouseAgain) {
    const std::string house = "MainUI/map/super_boss";
    game("run 4"); // the map has seen to its arrows
    // The house may lie outside the screen; each failed click is followed by a drag of 300 pixels
    // to the left.
    for (int i = 0; i < 6 && !game.Try("click " + house)["ok"]; i++) Drag(-300, 0);
    game("run 2");
    ASSERT_TRUE(game.Shows("SupperSystemUI"));
    game("back");
    game("run 3");
    const json box = Box(house);
    EXPECT_TRUE(box["x"] > 0 && box["x"] < 600 && box["y"] > 80 && box["y"] < 1000) << box;
}

TEST_F(MapTest, AThrowEndsBehindAWindowAndWithTheVisit) {
    auto place = [&] { return Box("MainUI/map")["y"].get<double>(); };
    // Four places 70 pixels apart, 0.017 seconds each, are about 4100 pixels a second. The finger
    // is still down when the game goes into the background, so this speed must not turn into a
    // throw.
    for (int y : {900, 830, 760, 690}) game("finger 375 " + std::to_string(y) + " 0.017");
    const double held = place();
    game("away 30"); // the phone takes the finger: that is no throw
    game("run 1");
    EXPECT_EQ(place(), held);

    // 400 pixels in 0.08 seconds is a real throw. The window opens at once, and the map must not
    // have kept the rest of the throw for when the window closes.
    game("drag 375 900 375 500 0.08");
    game("open SettingUI"); // as a visitor comes by himself
    game("run 1");
    const double covered = place();
    game("back");
    game("run 1");
    EXPECT_EQ(place(), covered);

    game("drag 375 900 375 500 0.08");
    game("back");
    game("run 3");
    // This finger never went down on the map, so neither the throw from the last visit nor its
    // lifting may move anything.
    game("finger 375 700 0.1"); // is down already as the map opens
    game("click GameUI/bottom/btn_map");
    game("run 2");
    const double home = place();
    game("lift");
    game("run 1");
    EXPECT_EQ(place(), home);
}

TEST_F(MapTest, AClosedPlaceSaysWhatOpensIt) {
    // Taps a closed place, expects it to refuse, and compares the tip that appears half a second
    // later with the full sentence.
    auto says = [&](const std::string& place, const std::string& why) {
        EXPECT_TRUE(game.Refuses(place)) << place;
        game("run 0.5");
        EXPECT_EQ(game.Text("CommonTip/CommonTipItem/txt_title"), why) << place;
    };
    LookAt("MainUI/map/map_1001");
    says(planet + "area_4002", "Not enough cash yet");
    says(planet + "area_4003", "Copperdome: open Sunpuff Dell first");
    // Brings the place for activities into reach; the tap needs it on the screen.
    Drag(-250, 250);
    says("MainUI/map/activity", "Opens with tier 10 of Copperdome.");
    game("open ShopUI");
    game("run 4");
    says("ShopUI/btn_list/tab5", "Opens with the laboratory on the map.");
}
