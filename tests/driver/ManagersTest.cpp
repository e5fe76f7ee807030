// Managers and the pay for time away, as a player meets them.
#include "Driver.h"
#include <map>

// A mine past the tutorial, with a manager at each stage.
static void openMine(Driver& game, int tiers = 3, int level = 20) {
    game("ready");
    game("send PlayCarToon {\"isPlay\":true}");
    game("gm addCash 10001 1000000000");
    game.OpenTiers(tiers);
    for (int station : {1, 2, 3}) {
        game.Raise(station, level);
        game.Hire(station);
    }
    game.Restart();
}

// Holds the miners' managers of the first mine, on duty or waiting, so its size is the number
// hired less those sold.
static json miners(Driver& game) { return game.Comp("CompMap")["mapList"][0]["areaList"][0]["bossDic"]["Miner"]["bossList"]; }

// Milo goes through the whole round: hired onto a free post, taken off, put back from the list,
// replaced by the next one hired, and sold while he waits.
TEST(ManagersTest, HiresAppointsAndSells) {
    Driver game;
    openMine(game);
    game("click SingleMineItem/manager/btn_manager");
    game("run 1");
    game("click BossUI/btn_right");
    game("run 1");
    EXPECT_EQ(game.Text("BossUI/PopFrame/title"), "Tier 2 manager");

    double before = game.Gold(), price = game.Number("BossUI/btn_buy/btn_cost/title");
    game("click BossUI/btn_buy");
    game("run 0.1");
    // The mine goes on earning during that tenth of a second, and the price is read as the button
    // shows it, so the match allows 1 percent and one coin more: for a price of 1000 that is 11.
    EXPECT_NEAR(before - game.Gold(), price, price * 0.01 + 1);
    ASSERT_EQ(miners(game).size(), 2u);
    EXPECT_EQ(game.Text("BossUI/btn_assign/skill_node/txt_desc"), "-30% level-up price")
        << "what Milo can, whom this seed brings";
    // Kept for the list below, which shows the same duration without the word "Lasts".
    const std::string lasts = game.Text("BossUI/btn_assign/skill_node/time/txt_time");
    game("click BossUI/btn_assign/btn_use"); // off again, and back from the list
    game("run 0.1");
    EXPECT_FALSE(game.Try("ui BossUI/btn_assign")["ok"]);
    game("run 1.5"); // he has introduced himself
    EXPECT_EQ("Lasts " + game.Text("BossUI/list/BossRow/lasts/title"), lasts);
    game("click BossUI/list/BossRow/btn_use");
    game("run 0.5");
    EXPECT_TRUE(game.Try("ui BossUI/btn_assign")["ok"]);

    game("click BossUI/btn_buy"); // the post is taken: this one waits in the list
    game("run 2");
    ASSERT_EQ(miners(game).size(), 3u);
    game("click BossUI/list/BossRow/btn_use"); // now Milo waits there, who was cheaper
    game("run 0.5");
    game("click BossUI/list/BossRow/btn_sell");
    game("run 1");
    before = game.Gold(), price = game.Number("SellMagPop/txt_half");
    game("click SellMagPop/btn_sell_half");
    // A second sale would pay again or take another manager; the gain and the two who are left
    // rule out both.
    game.Try("click SellMagPop/btn_sell_half"); // once is enough
    EXPECT_NEAR(game.Gold() - before, price, price * 0.01 + 1);
    game("run 1");
    EXPECT_EQ(miners(game).size(), 2u);
    EXPECT_FALSE(game.Try("ui SellMagPop")["ok"]);
}

TEST(ManagersTest, TheListOpensAtItsTop) {
    Driver game;
    openMine(game);
    for (int i = 0; i < 8; i++) game.Hire(1);
    auto first = [&] { // his name; the rows lie in any order
        // Keyed by y, so the map sorts the names by height and its first entry is the topmost row.
        // The list must hold at least one row for begin() to point at a name.
        std::map<double, std::string> names;
        const json list = game("ui BossUI/list");
        for (auto& row : list["ui"])
            if (row["path"].get<std::string>().ends_with("txt_name")) names[row["y"]] = row["text"];
        return names.begin()->second;
    };
    game("click SingleMineItem/manager/btn_manager");
    game("run 1");
    const std::string top = first();
    // Moves the list 400 up before the window is closed, so there is a position that the next
    // opening must not keep.
    game("drag 375 900 375 500 0.3");
    game("run 1");
    game("click BossUI/PopFrame/btn_close");
    game("run 1");
    game("click SingleMineItem/manager/btn_manager");
    game("run 1");
    EXPECT_EQ(first(), top);
}

TEST(ManagersTest, OneTapStartsAllSkills) {
    Driver game;
    openMine(game);
    game("click GameUI/bottom/btn_set_skill");
    game("run 1");
    game("click OverViewUI/btn_open");
    game("run 1");
    ASSERT_EQ(miners(game).size(), 1u);
    EXPECT_EQ(miners(game)[0]["skillState"], 1);
}

TEST(ManagersTest, MinersAtTheirTopAreSentDeeper) {
    Driver game;
    openMine(game, 1, 799);
    auto calls = [&] { return game.Pages("GameUI/bottom/btn_set_skill").find("tipState=1") != std::string::npos; };
    EXPECT_TRUE(calls()) << "the next tier lies below the screen";
    game("open OverViewUI");
    game("run 1");
    EXPECT_EQ(game.Text("OverViewUI/n11/OutputStatisticsNode/btn_area_type/title"), "Dig deeper");
    game("click OverViewUI/n11/OutputStatisticsNode/btn_area_type");
    game("run 1");
    EXPECT_TRUE(game.Try("ui GameUIRoot/NewFloor/btn_right")["ok"]);
    EXPECT_FALSE(game.Try("ui UpgradePop")["ok"]);
    game("frames 320 0.05");
    EXPECT_FALSE(calls()) << "he sees it";
    auto icon = [&] { return game.Part("GameUI/bottom/btn_set_skill/icon")["w"]; };
    const json atRest = icon();
    // Moves the new floor out of sight again. The button then has up to 120 frames to call, and
    // its icon is measured 0.3 seconds later, when its width must differ from that at rest.
    game("drag 375 500 375 1000 0.3");
    for (int frame = 0; frame < 120 && !calls(); frame++) game("frames 1");
    game("run 0.3");
    EXPECT_NE(icon(), atRest) << "it nods as it calls";
}

TEST(ManagersTest, NoTierIsPromisedBehindARockSlide) {
    Driver game;
    openMine(game, 5);
    for (int tier = 2; tier <= 5; tier++) game.Manager(0, 1, 0, 4001, tier);
    for (int station : {2, 3}) game.Raise(station, 60);
    game("gm addCash 10001 1e15");
    game("open OverViewUI");
    game("run 1");
    const std::string advice = "OverViewUI/n11/OutputStatisticsNode/txt_tips";
    EXPECT_EQ(game.Text(advice), "A rock slide bars tier 6");
    game(R"(send AreaUpgrade {"areaId":4001,"areaType":1,"tier":5,"upValue":799,"isConsume":false})");
    for (int station : {2, 3}) game.Raise(station, 1500);
    game(R"(send OpeBarrier {"opeType":0,"areaId":4001,"tier":6,"isFree":true})");
    game("run 1");
    EXPECT_EQ(game.Text(advice), "A rock slide bars tier 6") << "all else is at its top, and he waits";
    // 100 frames of 60 seconds make 6000 seconds, long enough for the rock slide to be cleared,
    // and the advice turns from a bar into an invitation.
    game("frames 100 60");
    EXPECT_EQ(game.Text(advice), "Tier 6 is waiting for you") << "he only has to pass";
}

TEST(IdleCashTest, GemsPayTheDoubleOnce) {
    Driver game;
    openMine(game);
    game("gm addSuperCash 100");
    game("away 28800");
    game("run 3");
    // The stored sum is read before the click, as the pay is measured against it afterwards; the
    // away time of 28800 seconds is 8 hours.
    double before = game.Gold(), stored = game.Comp("CompMap")["mapList"][0]["areaList"][0]["storeCash"];
    double had = game.Gems();
    ASSERT_GT(stored, 0);
    game("click IdleCashPop/btn_super_cash");
    game.Try("click IdleCashPop/btn_super_cash");
    game("run 0.2");
    EXPECT_EQ(had - game.Gems(), 30);
    // With 1000 stored, the gain has to lie within 50 of 2000, so a second payment from the
    // repeated click would miss by far.
    EXPECT_NEAR(game.Gold() - before, stored * 2, stored * 0.05);
    game("run 2");
    EXPECT_FALSE(game.Try("ui IdleCashPop")["ok"]);
}
