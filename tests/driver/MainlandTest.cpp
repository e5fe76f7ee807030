// The mainland: its tasks, their pay, and the star of a finished mine.
#include "Driver.h"

// Asks the game again on each call, so a check after a step sees the state after it.
static json map(Driver& game) { return game.Comp("CompMap"); }
// The levels are added to what the tier has: a new one stands at 1, so 9 bring it to 10, the level
// that the tasks ask for. With 0 the tier is dug and not raised.
static void openTier(Driver& game, int tier, int levels) {
    const std::string id = std::to_string(tier);
    game(R"(send UnlockTier {"mineId":11001,"buyType":0,"autoUnlock":true,"tierId":)" + id + "}");
    if (levels)
        game(R"(send AreaUpgrade {"areaId":11001,"upValue":)" + std::to_string(levels) + R"(,"tier":)" + id +
             R"(,"isConsume":false,"areaType":1})");
}

// By way of the hub into the first mine there, with chips to spend.
static void enterMainland(Driver& game) {
    game("ready");
    game(R"(send PlayCarToon {"isPlay":true})");
    game.OpenTiers(14);
    game("gm addCash 10001 1e26");
    game.OpenSecondMine();
    game(R"(send SaveSystemGuide {"id":8})"); // else the map opens at the rocket
    game.Restart();
    while (game.Try("click GiftPop/PopFrame/btn_close")["ok"]) game("run 2"); // the packs of so many tiers
    game("click GameUI/bottom/btn_map");
    game("run 3");                                               // it glides to where the arrow points
    const json lock = game.Part("MainUI/map/land_lock/padlock"); // the price below it is hidden
    game("tap " + game.At(lock));
    game("run 1");
    EXPECT_TRUE(game.Shows("MainUI/map/land_lock")) << "that tap only brings it into view";
    game("click MainUI/map/land_lock/btn_unlock");
    game("run 1");
    game("click CommonPop/btn_shade"); // the feast for a new land
    game("run 1");
    game("click MainUI/map/super_land");
    game("run 1");
    game("click SupperSystemUI/n2/list/Land/MinesList/list_mines/mine_1/btn_open");
    game("run 1");
    game("click OpenMinePop/btn_touchmine");
    game("run 0.3");
    EXPECT_TRUE(game.Shows("LastPicture")) << "the way leads softly into the mine";
    game("run 3.7");
    game("gm addCash 20001 1e12");
}

// The arrow lies above the button and the list, so it has to let a drag through to the rows and a
// tap through to btn_touchmine. Both begin at the same point, so the movement alone decides.
TEST(MainlandTest, ADragOnTheArrowMovesTheTasksBehindIt) {
    Driver game;
    game("ready");
    game(R"(send PlayCarToon {"isPlay":true})");
    game("gm addCash 10001 1e30");
    game(R"(send UnlockMap {"unlockType":0,"unlockId":1101,"buyType":0})");
    game.Restart();
    game("open SupperSystemUI");
    game("run 1");
    game("click SupperSystemUI/tab_land");
    game("run 1");
    game("click SupperSystemUI/n2/list/Land/MinesList/list_mines/mine_1/btn_open");
    game("run 1");
    const json arrow = game.Part("OpenMinePop/btn_touchmine/pointed/GuideArrow");
    const std::string at = game.At(arrow, 0.5, 0.2), last = "OpenMinePop/list/OpenMineComp[9]";
    const double before = game.Part(last)["y"];
    // At has to end its text with a blank, as start, end and duration are joined here without one.
    // The height -2 lies two arrow heights above the arrow's top, so the finger moves up and the
    // rows with it.
    game("drag " + at + game.At(arrow, 0.5, -2) + "0.4");
    game("run 1");
    EXPECT_LT(game.Part(last)["y"], before - 100);
    game("tap " + at);
    game("run 3");
    EXPECT_EQ(map(game)["curBlockArea"]["mineId"], 11001);
}

// The pay is followed as a running total: 2 after the first task, still 2 one level later, 41 once
// tiers 1 to 6 are at level 10, and still 41 after the mine has been ended. A task paid twice
// would show in these sums.
TEST(MainlandTest, TasksPayOnceAndAFinishedMineGivesItsStar) {
    Driver game;
    enterMainland(game);
    openTier(game, 1, 9); // level 10: the first task
    game("run 0.5");
    EXPECT_EQ(game.Text("CommonTip/OpenMineComp/txt_mine_layer"), "Tier 1 at level 10");
    EXPECT_EQ(game.Cash("30001"), 2);
    game(R"(send AreaUpgrade {"areaId":11001,"upValue":1,"tier":1,"isConsume":false,"areaType":1})");
    EXPECT_EQ(game.Cash("30001"), 2);

    game("run 3");
    game("click GameUI/mid/task/btn");
    game("run 1");
    game("click OpenMinePop/btn_end_mine"); // nine tasks are missing
    game("run 0.5");
    EXPECT_FALSE(map(game)["curBlockArea"].is_null());
    game("click OpenMinePop/PopFrame/btn_close");
    game("run 1");

    // Tier 3 stays at level 1 while its neighbours reach 10, so six dug tiers alone don't finish
    // the mine; the 9 levels it gets afterwards do.
    for (int tier : {2, 3, 4, 5, 6}) openTier(game, tier, tier == 3 ? 0 : 9);
    game("run 2");
    EXPECT_FALSE(game.Shows("MineFinishPop")) << "tier 3 lags behind";
    game(R"(send AreaUpgrade {"areaId":11001,"upValue":9,"tier":3,"isConsume":false,"areaType":1})");
    game("run 2");
    EXPECT_EQ(game.Cash("30001"), 41);
    game("click MineFinishPop/btn_end");
    // The window may be gone after the first click, so Try lets this one miss. If it does land,
    // the 41 below shows that nothing is paid twice.
    game.Try("click MineFinishPop/btn_end");
    game("run 1");
    EXPECT_TRUE(map(game)["curBlockArea"].is_null());
    EXPECT_EQ(map(game)["blockList"][0]["areaList"][0]["state"], 4);
    EXPECT_EQ(game.Cash("30001"), 41);

    const std::string mines = "SupperSystemUI/n2/list/Land/MinesList/list_mines/";
    EXPECT_NE(game.Pages(mines + "mine_1/icon_mine").find("starNum=0"), std::string::npos) << "its star is still to come";
    game("run 8"); // it is shown, then flies to its mine
    EXPECT_NE(game.Pages(mines + "mine_1/icon_mine").find("starNum=1"), std::string::npos);
    EXPECT_EQ(game.Text("GuideLine/title"), "You can hire a super manager!");
    const double before = game.Gold();
    game("click " + mines + "mine_2/btn_buy");
    game("run 1");
    // Near 1e26, the sum that enterMainland adds, neighbouring doubles lie about 1.7e10 apart, so
    // the difference can't be expected to be exact. The 1e12 allowed covers that and is still just
    // a two-millionth of the price.
    EXPECT_NEAR(before - game.Gold(), 2e18, 1e12);
    game("click " + mines + "mine_2/btn_open");
    game("run 1");
    game("click OpenMinePop/PopFrame/btn_close");
    game("run 1");
    game("back"); // to the mine at home
    game("run 4");
    EXPECT_TRUE(game.Try("ui GameUI")["ok"]);
    EXPECT_EQ(map(game)["curAreaId"], 4001);
}

// A tier dug below the last task takes that task over: with tier 7 dug, level 10 on tier 6 doesn't
// finish the mine, as it does where the digging stops at six. After that the test turns to the
// player who is asked once, stays, and later leaves by the goal.
TEST(MainlandTest, ATierDugBeyondTheLastTaskIsTheNextGoal) {
    Driver game;
    enterMainland(game);
    for (int tier = 1; tier <= 5; tier++) openTier(game, tier, 9);
    openTier(game, 6, 0);
    game("click GameUI/bottom/btn_map");
    game("run 2");
    EXPECT_NE(game.Pages("MainUI/map/super_land").find("barrierCtr=0"), std::string::npos) << "none is due below the last task";
    game("back");
    game("run 2");
    openTier(game, 7, 0);
    game("click GameUI/mid/goal");
    game("run 1");
    // Rows count from 0, so the ten ordinary tasks are 0 to 9 and the added one is 10.
    EXPECT_EQ(game.Text("OpenMinePop/list/OpenMineComp[10]/txt_mine_layer"), "Last task: tier 7 at level 10");
    game("click OpenMinePop/PopFrame/btn_close");
    game(R"(send AreaUpgrade {"areaId":11001,"upValue":9,"tier":6,"isConsume":false,"areaType":1})");
    game("run 2");
    EXPECT_FALSE(game.Shows("MineFinishPop")) << "it holds the star back";
    EXPECT_EQ(game.Text("GameUI/mid/goal/title"), "Tier 7 at level 10");

    game.Restart(); // it is still due
    game(R"(send AreaUpgrade {"areaId":11001,"upValue":9,"tier":7,"isConsume":false,"areaType":1})");
    game("run 2");
    // btn_receive keeps the player in the mine, whereas btn_end ends it and leads to the list of
    // mines.
    game("click MineFinishPop/btn_receive");
    game("run 1");
    EXPECT_TRUE(game.Shows("GameUI/mid/goal/GuideArrow"));

    openTier(game, 8, 0); // who stays isn't asked again
    game("click GameUI/bottom/btn_shop");
    game("run 2");
    game("back");
    game("run 2");
    game(R"(send AreaUpgrade {"areaId":11001,"upValue":9,"tier":8,"isConsume":false,"areaType":1})");
    game("run 2");
    EXPECT_FALSE(game.Shows("MineFinishPop"));
    game("click GameUI/mid/goal"); // the way out for who has stayed
    game("run 1");
    EXPECT_TRUE(game.Shows("OpenMinePop/btn_end_mine/GuideArrow"));
    game("click OpenMinePop/btn_end_mine");
    game("run 1");
    EXPECT_TRUE(map(game)["curBlockArea"].is_null());
}

// The star flies to its mine in the list, which OpenMinePop covers, so the flight has to wait
// until that window is closed, not just the CommonPop above it.
TEST(MainlandTest, AStarWonInAMinesPopFliesOnceThatIsClosed) {
    Driver game;
    enterMainland(game);
    for (int tier = 1; tier <= 6; tier++) openTier(game, tier, 9);
    game("run 2");
    game("click MineFinishPop/btn_receive");
    game("run 1");
    // The window opens under this spelling as well as under SupperSystemUI, but the paths of its
    // parts begin with SupperSystemUI.
    game("open SuperSystemUI");
    game("run 1");
    game("click SupperSystemUI/tab_land");
    game("run 1");
    game("click SupperSystemUI/n2/list/Land/MinesList/list_mines/mine_1/btn_open");
    game("run 1");
    game("click OpenMinePop/btn_end_mine");
    game("run 1");
    game("click CommonPop/btn_shade");
    game("run 1");
    EXPECT_FALSE(game.Shows("flyComp"));
    game("click OpenMinePop/PopFrame/btn_close");
    game("run 0.5");
    EXPECT_TRUE(game.Shows("flyComp"));
}

TEST(MainlandTest, AMineDugAgainIsGivenUpOnlyWhenThePlayerAgrees) {
    Driver game;
    enterMainland(game);
    for (int tier = 1; tier <= 6; tier++) openTier(game, tier, 9);
    game("run 2");
    game("click MineFinishPop/btn_end");
    game("run 9"); // its star has come
    const std::string mines = "SupperSystemUI/n2/list/Land/MinesList/list_mines/";
    game("click " + mines + "mine_2/btn_buy");
    game("run 1");
    game(R"(send EnterMap {"areaId":11001})");
    game("ready");
    // curBlockArea was null since the mine had been ended; going in and digging again makes 11001
    // the current one, and that is what he is asked to give up.
    openTier(game, 1, 0);
    game("open SuperSystemUI");
    game("run 1");
    game("click SupperSystemUI/tab_land");
    game("run 1");
    game("click " + mines + "mine_2/btn_open");
    // First he refuses, then he agrees. The check stands before the answer, so in the second round
    // it proves that the refusal left mine 11001 as it was.
    for (const char* answer : {"BuyConfimPopInGame/PopFrame/btn_close", "BuyConfimPopInGame/btn_buy"}) {
        game("run 1");
        game("click OpenMinePop/btn_touchmine");
        game("run 1");
        EXPECT_EQ(map(game)["curBlockArea"]["mineId"], 11001);
        game(std::string("click ") + answer);
    }
    game("run 1");
    EXPECT_EQ(map(game)["curBlockArea"]["mineId"], 11002);
}

// Who has a hard rock slide in his newest mine digs for jewels meanwhile.
TEST(MainlandTest, TheArrowLeadsIntoTheNextMineWhileTheNewestRests) {
    Driver game;
    enterMainland(game);
    for (int tier = 1; tier <= 6; tier++) openTier(game, tier, 9);
    game.OpenTiers(20, 1, 4002);
    game("gm addCash 10001 1e27");
    game(R"(send OpeBarrier {"opeType":0,"areaId":4002,"tier":21,"isFree":false})");
    const double rest = game.Gold() - 1e19; // no third mine yet
    // Takes away all but 1e19, enough for mine_2 at 2e18. to_string writes a double in plain
    // digits without an exponent, so the minus sign in front makes it a negative amount.
    game("gm addCash 10001 -" + std::to_string(rest));
    game("run 2");
    game.Celebrate(); // the badges of so many tiers
    game("click MineFinishPop/btn_end");
    game("run 9");
    const std::string next = "SupperSystemUI/n2/list/Land/MinesList/list_mines/mine_2/";
    game("click SupperSystemUI/tab_boss");
    game("run 1");
    game("click SupperSystemUI/n1/list/BossGrid/BuyDirector"); // the first super manager comes first
    game("run 3");
    game("click GetBossPop/btn_use");
    game("run 1");
    game("click SupperSystemUI/tab_land");
    game("run 1");
    // The arrow is checked before each click, so none of the steps buy, open and enter can go
    // unmarked. In the last one it hangs under "pointed", a child of the button, while the click
    // goes to the button itself.
    for (const std::string& way : {next + "btn_buy", next + "btn_open", std::string("OpenMinePop/btn_touchmine/pointed")}) {
        EXPECT_TRUE(game.Shows(way + "/GuideArrow")) << way;
        game("click " + (way.ends_with("pointed") ? "OpenMinePop/btn_touchmine" : way));
        game("run 1");
    }
    game("run 3");
    EXPECT_EQ(map(game)["curAreaId"], 11002);
}

TEST(MainlandTest, ItsTabShowsAtOnceWhatHeHas) {
    Driver game;
    game("ready");
    game(R"(send PlayCarToon {"isPlay":true})");
    game.Restart();
    game("open SuperSystemUI 1");
    game("run 2");
    game("click SupperSystemUI/tab_land");
    game("run 1");
    // No gems were added beforehand, so the text has to be filled in as the tab opens and can't
    // wait for the amount to change.
    EXPECT_EQ(game.Text("SupperSystemUI/n2/bar_gem/n2"), "0/30");
}

// The super managers' window sells it, too, for the map's price: no land is to be had without it.
TEST(MainlandTest, IsClosedAtBothDoorsUntilItIsPaid) {
    Driver game;
    game("ready");
    game(R"(send PlayCarToon {"isPlay":true})");
    game.OpenTiers(8);
    game.Restart();
    game("open SuperSystemUI");
    game("run 1");
    game("click SupperSystemUI/tab_land");
    game("run 1");
    EXPECT_FALSE(game.Try("click SupperSystemUI/n2/list/LockMine[0]/btn_unlock")["ok"]) << "it lies behind the price";
    EXPECT_EQ(game.Text("SupperSystemUI/closed/cost_btn"), "5ad");
    // This click comes without enough money and must buy nothing; the same click after 1e25 has
    // been added unlocks the one land.
    game("click SupperSystemUI/closed/cost_btn");
    game("run 1");
    EXPECT_TRUE(map(game)["blockList"].empty());

    game("gm addCash 10001 1e25");
    game("run 1");
    game("click SupperSystemUI/closed/cost_btn");
    game("run 2");
    game.Try("click CommonPop/btn_shade"); // the feast
    game("run 1");
    EXPECT_EQ(map(game)["blockList"].size(), 1u);
    game("click SupperSystemUI/n2/list/Land/MinesList/list_mines/mine_1/btn_open");
    game("run 1");
    game("click OpenMinePop/PopFrame/btn_close");
    game("run 1");
    // The land was bought in the other window, so the map has to go by the shared state when it
    // decides whether to show its own lock.
    game("open MainUI");
    game("ready");
    EXPECT_FALSE(game.Shows("MainUI/map/land_lock")) << "the map doesn't sell it again";
}
