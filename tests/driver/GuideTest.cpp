// What opens after the first minutes is learned by following the arrows.
#include "Driver.h"
#include <algorithm>

// The button that the arrow on screen belongs to; without one an empty text.
static std::string pointedAt(Driver& game) {
    // A reply without "ui" means that no arrow was found; the empty text stands for that, and the
    // walk further down tests for it before it clicks.
    auto arrows = game.Try("ui GuideArrow");
    if (!arrows.contains("ui")) return "";
    std::string path = arrows["ui"].back()["path"];
    // Cuts the path back to what holds the arrow: "OpenMinePop/btn_touchmine/pointed/GuideArrow"
    // becomes "OpenMinePop/btn_touchmine". A mark that is absent gives npos, the largest value, so
    // min picks the other one. At least one of the two has to be in the path, as resize can't take
    // npos.
    path.resize(std::min(path.find("/pointed"), path.find("/GuideArrow")));
    return path.find("/cash_research") != std::string::npos ? path + "/btn_add" : path;
}

// The first steps are checked one by one as far as the new mine. From there a loop clicks whatever
// the arrow marks, and the end is judged by the save alone, so later hints may change their order.
TEST(GuideTest, ArrowsLeadThroughExpeditionResearchAndMainland) {
    Driver game;
    game("ready");
    game(R"(send PlayCarToon {"isPlay":true})");
    game(R"(send SyncGameGuide {"areaId":4001,"clickNum":3})");
    game("gm addCash 10001 1e26"); // all but the third mine
    game.OpenTiers(15);
    for (int station : {1, 2, 3}) game.Hire(station);
    game.Restart();

    game("click " + pointedAt(game));
    game("run 1.5");
    EXPECT_EQ(pointedAt(game), "MainUI/map/map_1001/area_4002");
    game("tap " + game.At(game.Part(pointedAt(game) + "/GuideArrow"), 0.5, 0.1)); // the arrow itself, above the mine
    game("run 0.1");
    EXPECT_EQ(pointedAt(game), "MainUI/map/minePop/btn_enter") << "a second tap on the mine would close its bubble";
    game("run 2");
    EXPECT_FALSE(game.Shows("GuideLine")) << "of an arrow out of sight";
    EXPECT_TRUE(game.Try("click MainUI/map/minePop/btn_enter")["ok"]) << "the map stays at the new mine";
    game("run 2");
    EXPECT_EQ(game.Comp("CompMap")["curAreaId"], 4002);
    // An empty text gives npos too, so having no arrow passes as well. The slash matters: an arrow
    // in the mine itself lies under "GameUIRoot/", which doesn't contain "GameUI/".
    EXPECT_EQ(pointedAt(game).find("GameUI/"), std::string::npos) << "nothing leads away from a mine that is new";
    game.OpenTiers(1, 1, 4002);
    game(R"(send AreaUpgrade {"areaId":4002,"upValue":10,"areaType":1,"tier":1,"isConsume":true})");
    game("run 1");
    EXPECT_EQ(pointedAt(game).find("GameUI/"), std::string::npos) << "nor before it has sold anything";
    game.OpenTiers(3, 2, 4002);

    // Without an arrow, or with one behind a reward, he goes on or back.
    for (int step = 0; step < 60 && game.Comp("CompMap")["curAreaId"] != 11001; step++) {
        // The arrow is looked up afresh in each round, since the last click may have moved it.
        // Sixty rounds with at most 2.5 seconds of running in each end the walk after 150, so a
        // lost guide fails the checks below instead of hanging the test.
        auto button = pointedAt(game);
        if (button.empty() || !game.Try("click " + button)["ok"]) {
            game("run 1"); // the map may glide to the place
            // Asked again, since an arrow may have appeared or come into reach during that second.
            // He steps back if this fails too, as a window may lie above the button.
            if (pointedAt(game).empty() || !game.Try("click " + pointedAt(game))["ok"]) game("back");
        }
        game("run 1.5");
    }
    auto player = game.Save()["Extra"];
    EXPECT_EQ(player["CompMap"]["curAreaId"], 11001) << "in the first mine of the mainland";
    EXPECT_FALSE(player["CompResearch"]["researchList"].empty());
    EXPECT_EQ(player["CompExplore"]["curExploreInfo"]["id"], 1001) << "the first trip";
}

TEST(GuideTest, TheFirstGoalsComeAlsoWhenTheVeryFirstStartEndedBeforeTheStory) {
    Driver game;
    // Six frames and then the restart: neither PlayCarToon nor SyncGameGuide has been sent, so the
    // second start has to bring up the goals without them.
    game("frames 6");
    game("restart 5");
    game("ready");
    game("run 3");
    EXPECT_TRUE(game.Shows("GameUI/mid/guide"));
}

TEST(GuideTest, WhatAnArrowSaysWaitsForThePopAboveToClose) {
    Driver game;
    game("ready");
    game(R"(send PlayCarToon {"isPlay":true})");
    game(R"(send SyncGameGuide {"areaId":4001,"clickNum":3})");
    game.OpenTiers(2);
    game.Restart();
    EXPECT_TRUE(game.Shows("GuideLine"));
    game("click GameUI/mid/btn_setting");
    // These 12 seconds pass under the settings and must not count as reading time; the same 12
    // with nothing above, a few steps on, take the text away.
    game("run 12");
    game("back");
    game("run 1");
    EXPECT_TRUE(game.Shows("GuideLine"));
    game("run 12");
    EXPECT_FALSE(game.Shows("GuideLine")) << "he has read it";
    game("open ShopUI");
    game("run 1");
    game("back");
    game("run 2");
    EXPECT_TRUE(game.Shows("GuideArrow"));
    EXPECT_FALSE(game.Shows("GuideLine"));
    // 850 frames of one second and up to 60 more in the loop make 910 seconds, just past the 900
    // of a quarter of an hour. Looking once a second catches the text soon after it returns,
    // before it has been read and is gone again.
    game("frames 850 1");
    for (int i = 0; i < 60 && !game.Shows("GuideLine"); i++) game("run 1");
    EXPECT_TRUE(game.Shows("GuideLine")) << "a quarter of an hour later";
    game("open ShopUI");
    game("run 1");
    game("back");
    game("run 4");
    EXPECT_TRUE(game.Shows("GuideLine")) << "he has hardly seen it again";
}

// Wherever it is said, in the mine beside a rock slide's buttons and a tier's name, and on the map among the islands and the
// planets' names.
TEST(GuideTest, WhatAnArrowSaysCoversNoButton) {
    Driver game;
    game("ready");
    game(R"(send PlayCarToon {"isPlay":true})");
    game(R"(send SyncGameGuide {"areaId":4001,"clickNum":3})");
    game("gm addCash 10001 1e15");
    game.OpenTiers(10);
    game(R"(send OpeBarrier {"opeType":0,"areaId":4001,"tier":11,"isFree":false})");
    game.Restart();
    game("click btn_toBottom");
    auto coversNothing = [&](const std::string& says) {
        for (int i = 0; i < 400 && !(game.Shows("GuideLine") && game.Text("GuideLine/title") == says); i++) game("run 0.5");
        game("run 0.5");
        const json line = game.Part("GuideLine"), all = game("ui")["ui"];
        for (auto& object : all) {
            const bool isSign = std::string(object["path"]).ends_with("/banner") || object["picture"] == "floor/sign";
            if (object["class"] != "button" && !isSign) continue;
            // Two boxes are apart on an axis when one begins at or after the other's end: a line
            // at 100 with a width of 50 and a button at 150 touch, which is allowed. One such axis
            // is enough, hence the "or" below.
            auto apart = [&](const char* at, const char* size) {
                return object[at].get<double>() >= line[at].get<double>() + line[size].get<double>() ||
                       line[at].get<double>() >= object[at].get<double>() + object[size].get<double>();
            };
            EXPECT_TRUE(apart("x", "w") || apart("y", "h")) << says << " over " << object["path"];
        }
    };
    coversNothing("You can open a new mine!");
    game("click GameUI/bottom/btn_map");
    game("run 1");
    coversNothing("You can open a new mine!");
    game.OpenSecondPlanet();
    game("run 3");
    coversNothing("You can open a new mine!");
    coversNothing("Send the rocket out for treasure!");
}

TEST(GuideTest, TheFirstSuperManagerGetsHisPostInTheMineThatWentOnMeanwhile) {
    Driver game;
    game("ready");
    game(R"(send PlayCarToon {"isPlay":true})");
    game(R"(send SyncGameGuide {"areaId":4001,"clickNum":3})");
    game.OpenTiers(8);
    game(R"(send AreaUpgrade {"areaId":4001,"upValue":20,"areaType":1,"tier":1,"isConsume":false})");
    game("gm addCash 10001 100");
    for (int station : {2, 3}) game.Hire(station);
    game.Manager(0, 1, 0, 4001, 8);
    game.Restart();
    EXPECT_EQ(pointedAt(game), "");

    auto followArrow = [&] { // by its tip, beside the skill of who sits there
        const json arrow = game.Part("GameUIRoot/GuideArrow");
        game("tap " + game.At(arrow, 0.5, 0.1));
        game("run 1");
        EXPECT_TRUE(game.Shows("BossUI")) << arrow;
    };
    game("gm addCash 30001 30");
    int hired = game(R"(send UnlockSuperBoss {"isVip":false})")["reply"]["superbossId"];
    game("run 4"); // the mine glides there
    followArrow();
    game("click " + pointedAt(game));
    game("run 1");
    game("back");
    game("run 1");
    const json first = game.Comp("CompMap")["superBossList"][0];
    EXPECT_EQ(first["tierId"], 8) << "the first one is a miner's, and the deepest tier brings the most";
    EXPECT_EQ(pointedAt(game), "");

    game("gm addCash 30001 50");
    hired = game(R"(send UnlockSuperBoss {"isVip":false})")["reply"]["superbossId"];
    game("click GameUI/left/btn_toBottom");
    game("run 1");
    const double bottom = game("scene")["camera"];
    game("run 3");
    // Three more seconds without movement: the mine must not glide to the second super manager's
    // post when the player has just scrolled.
    EXPECT_EQ(game("scene")["camera"], bottom) << "he looks around";
    game("click GameUIRoot/SingleMineItem[0]/btn_up");
    game("run 1");
    game("click UpgradePop/btn_left");
    game("run 1");
    const double stepped = game("scene")["camera"];
    game("click UpgradePop/PopFrame/btn_close");
    game("run 4");
    EXPECT_EQ(game("scene")["camera"], stepped) << "also from window to window";
    // Four seconds after the window closed nothing had moved; within the next four the glide must
    // have come.
    game("run 4");
    EXPECT_NE(game("scene")["camera"], stepped);
    EXPECT_EQ(pointedAt(game), "GameUIRoot");
    game("click GameUI/left/btn_toBottom");
    // Eleven seconds outlast the eight within which the glide came before, so a second one would
    // show here.
    game("run 11");
    EXPECT_EQ(game("scene")["camera"], bottom) << "it has been there once";
    game("click GameUI/left/btn_toTop");
    game("run 1");
    int station = 0;
    const json all = game("table TableSuperBoss")["table"]["list"];
    for (auto& boss : all)
        if (boss["Id"] == hired) station = boss["AreaType"];
    // The station stays 0 if the id isn't in the table, and open() below can reach the elevator
    // for 2 and the warehouse otherwise, so both 0 and 1 have to stop the test here.
    ASSERT_GT(station, 1) << "the deepest tier has a super manager already";
    auto open = [&] {
        game(station == 2 ? "click ElevatorItem/manager/btn_manager" : "click WarehouseItem/manager/btn_manager");
        game("run 1");
    };
    followArrow();
    EXPECT_EQ(pointedAt(game).find("BossUI/list/BossRow"), 0u);
    game("back");
    game("run 1");
    EXPECT_EQ(pointedAt(game), "") << "he has seen who waits, and may like it as it is";
    open();
    EXPECT_EQ(pointedAt(game), "");
}
