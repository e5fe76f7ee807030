// Rebuilding a mine, from a tap to the save.
#include "Driver.h"
#include <cmath>
#include <set>

// A mine with managers, and the price of its first star at hand.
static void openMine(Driver& game, const std::string& cash) {
    game("ready");
    game(R"(send PlayCarToon {"isPlay":true})");
    game("gm addCash 10001 " + cash);
    // Seven open tiers and one hired manager come back below as what RevivePop lists as lost, "7"
    // and "1". The restart comes last, so the caller begins with a freshly started game.
    game.OpenTiers(7);
    game.Hire(1);
    game.Restart();
}

// A copy, taken at the moment of the call: once something has changed in the game it must be
// called again, or old values are compared.
static json mine(Driver& game) { return game.Comp("CompMap")["mapList"][0]["areaList"][0]; }

TEST(ReviveTest, AMineIsRebuiltOnceAndCelebrated) {
    Driver game;
    openMine(game, "3e21"); // enough for two stars
    game.Raise(1, 10);
    game("run 1");
    game("click SingleMineItem/btn_up");
    game("run 1");
    auto slider = game.Part("UpgradePop/slider_up");
    // x plus w is the slider's right edge. A slider at x 100 that is 400 wide ends at 500, and the
    // tap goes to 480, halfway down, close to the highest choice.
    double top = slider["y"], end = slider["x"].get<double>() + slider["w"].get<double>();
    game("tap " + std::to_string(end - 20) + " " + std::to_string(top + slider["h"].get<double>() / 2));
    EXPECT_EQ(game.Pages("UpgradePop/slider_up"), "chosen=3") << "all he can pay";
    game("back");
    game("run 1");
    double gold = game.Gold(), had = game.Gems();
    game("click GameUI/left/event_list/BtnEvent");
    game("run 1");
    EXPECT_EQ(game.Text("RevivePop/now/txt_preincome"), "1x");
    EXPECT_EQ(game.Text("RevivePop/then/txt_income"), "3x");
    EXPECT_EQ(game.Text("RevivePop/loss/lost_tiers/title"), "7");
    EXPECT_EQ(game.Text("RevivePop/loss/lost_managers/title"), "1");
    EXPECT_EQ(game.Text("RevivePop/pays/txt_pays"), "At today's levels, it earns more from tier 1 on.")
        << "the elevator brings up no more, and triples";

    game("click RevivePop/btn_revive");
    // The reply is not looked at, so this click may be refused or not. What matters is checked
    // further down: one star, and its price gone once.
    game.Try("click RevivePop/btn_revive"); // a nervous finger buys no second star
    game("run 0.15");
    EXPECT_TRUE(game.Shows("LastPicture")) << "the way leads softly into the mine, also from within";
    EXPECT_TRUE(game.Shows("ReviveSuccessPop")) << "its feast comes before the emptied mine is seen";
    game("run 3.7");
    auto rebuilt = mine(game);
    EXPECT_EQ(rebuilt["reviveLevel"], 1);
    EXPECT_EQ(rebuilt["tier"], 0);
    EXPECT_TRUE(rebuilt["bossDic"]["Miner"]["bossList"].empty());
    // Near 3e21 neighbouring doubles lie 524288 apart, so 1e6 allows for about two steps of
    // rounding, while a second star paid for would miss by far.
    EXPECT_NEAR(gold - game.Gold(), 1e20, 1e6);
    double gift = game.Gems() - had;
    EXPECT_GT(gift, 0);

    EXPECT_EQ(game.Text("ReviveSuccessPop/income/txt_next_income"), "3x");
    game("tap 375 700");
    game("run 2");
    EXPECT_FALSE(game.Try("ui ReviveSuccessPop")["ok"]);
    EXPECT_TRUE(game.Try("ui GameUI")["ok"]);
    EXPECT_EQ(game.Gems() - had, gift); // shown, not paid again

    game("open RevivePop 4001"); // the second star can be paid, too
    game("run 1");
    EXPECT_EQ(game.Text("RevivePop/loss/lost_levels/title"), "0");
    EXPECT_EQ(game.Text("RevivePop/loss/txt_desc_3"), "All you own outside this mine stays as it is.")
        << "he has yet to hear of super managers";
    game("back");
    game("run 1");

    game("click GameUIRoot/NewFloor/btn_right");
    game("run 1");
    EXPECT_GT(game("scene")["tiers"][0]["affordable"], 0); // before it has earned anything
    game("click SingleMineItem/btn_up");
    game("run 1");
    // Three was chosen before the rebuilding; that choice must not carry over into the new mine.
    EXPECT_EQ(game.Pages("UpgradePop/slider_up"), "chosen=0") << "one level again";
}

TEST(ReviveTest, ItTakesThePriceToTheLastCoinAndNoMore) {
    Driver game;
    game("ready");
    // Doubles just below 1e20 are 16384 apart, so this is 16384 and the first sum is
    // 99999999999999983616. Adding less than half of that would be rounded away.
    const auto coin = int64_t(1e20 - std::nextafter(1e20, 0)); // the smallest that counts beside so much
    game("gm addCash 10001 " + std::to_string(std::nextafter(1e20, 0)));
    game("open RevivePop 4001");
    game("run 1");
    auto bar = [&] { return game.Part("RevivePop/saved/bar")["w"].get<double>(); };
    const double short1 = bar();
    // One ab is 1e18, so he has 99.99999 of them and more. Rounded to one decimal that would read
    // 100, so the text has to be cut off instead, or he would see a full price beside a button
    // that refuses him.
    EXPECT_EQ(game.Text("RevivePop/saved/title"), "99.9ab/100ab");
    EXPECT_EQ(game.Text("RevivePop/cash/txt_value"), "99.9ab");
    game("click RevivePop/btn_revive");
    EXPECT_EQ(mine(game)["reviveLevel"], 0);

    game("gm addCash 10001 " + std::to_string(coin));
    game("run 1");
    EXPECT_EQ(game.Text("RevivePop/saved/title"), "100ab/100ab");
    EXPECT_GT(bar(), short1 + 5) << "one can see that it was not full";
    game("click RevivePop/btn_revive");
    EXPECT_EQ(mine(game)["reviveLevel"], 1);
}

TEST(ReviveTest, TheHubListsTheMinesAndKeepsWhatIsNotAffordable) {
    Driver game;
    openMine(game, "2e14"); // for the second mine, and far from a star
    game("gm addCash 10001 1e12");
    game(R"(send UnlockMap {"unlockType":1,"unlockId":4002,"buyType":0})"); // opens the hub
    game("run 1");
    game("click GameUI/bottom/btn_map");
    game("run 1");
    game("click MainUI/btn_revive");
    game("run 1");
    game("click MainUI/RevivePanel/list_revive/list_revive/ReviveComp/btn_resource");
    game("run 1");
    game("click RevivePop/btn_revive");
    game("run 1");
    // Star and tiers are both read, since a rebuilding that went halfway could empty the mine
    // without granting the star.
    EXPECT_EQ(mine(game)["reviveLevel"], 0);
    EXPECT_EQ(mine(game)["tier"], 7);
    game("click RevivePop/PopFrame/btn_close");
    game("run 1");
    EXPECT_TRUE(game.Try("ui MainUI/RevivePanel")["ok"]);

    const std::string price = "MainUI/RevivePanel/list_revive/list_revive/ReviveComp[1]/btn_resource";
    const std::string asked = game.Text(price + "/price/title");
    // The last check rests on this: were the two prices equal, a window showing the wrong mine
    // would pass it too.
    EXPECT_NE(asked, game.Text("MainUI/RevivePanel/list_revive/list_revive/ReviveComp/btn_resource/price/title"));
    game("click " + price);
    game("run 1");
    EXPECT_EQ(game.Text("RevivePop/btn_revive/price/title"), asked) << "of that mine, not of the one where he is";
}

TEST(ReviveTest, TheListLooksTheSameEachTimeItOpens) {
    Driver game;
    openMine(game, "1e61");
    game.OpenSecondPlanet(); // a line parts the planets
    game(R"(send UnlockMap {"unlockType":1,"unlockId":4011,"buyType":0})");
    game("open MainUI");
    game("ready");
    game("run 5");
    std::set<std::string> seen;
    for (int time = 0; time < 3; time++) {
        game("click MainUI/btn_revive");
        game("run 1");
        // The heights of the rows, in order, as one string such as "120 120 96 ". The set keeps
        // equal strings only once, so three openings that look the same leave a single entry.
        std::string heights;
        const json rows = game("ui MainUI/RevivePanel/list_revive/list_revive")["ui"];
        for (auto& row : rows)
            if (row["path"].get<std::string>().find("ReviveComp") != std::string::npos) heights += row["h"].dump() + " ";
        // Without this, three lists with no rows at all would count as looking the same.
        EXPECT_NE(heights, "");
        seen.insert(heights);
        game("back");
        game("run 1");
    }
    EXPECT_EQ(seen.size(), 1);
}

TEST(ReviveTest, NewsWaitUntilTheExplanationHasBeenRead) {
    Driver game;
    openMine(game, "3e21");
    game.OpenTiers(10, 8);
    game(R"(send OpeBarrier {"areaId":4001,"tier":11,"isFree":false,"opeType":0})");
    game("open RevivePop 4001");
    // The whole reply is searched as text, so a tip that isn't there simply yields false.
    auto told = [&] { return game.Try("ui CommonTip").dump().find("Honey Hollow: The way is clear!") != std::string::npos; };
    bool early = false;
    // Twenty frames of 0.05 make one second, so the loop looks once a second for a little over
    // five minutes. A sighting in any round stays in early.
    for (int second = 0; second < 305; second++) {
        game("frames 20 0.05");
        early |= told();
    }
    EXPECT_FALSE(early);
    game("back");
    game("run 2");
    EXPECT_TRUE(told());
}
