// Rebuilding a mine, from a tap to the save.
#include "Driver.h"

// A mine with managers, and the price of its first star at hand.
static void openMine(Driver& game, const std::string& cash) {
    game("ready");
    game(R"(send PlayCarToon {"isPlay":true})");
    game("gm addCash 10001 " + cash);
    for (std::string tier : {"1", "2", "3", "4", "5"})
        game(R"(send UnlockTier {"mineId":4001,"buyType":0,"autoUnlock":true,"tierId":)" + tier + "}");
    game(
        R"(send OpeBoss {"opeType":0,"areaId":4001,"bossId":0,"areaType":1,"tier":1,"fullSell":false,"holdingNum":0})");
    game("restart");
    game("ready");
    game("run 2");
}

static json mine(Driver& game) {
    return game.Save()["Extra"]["CompMap"]["mapList"][0]["areaList"][0];
}
static double gems(Driver& game) {
    return game.Save()["Extra"]["CompCash"]["cashDic"]["1"];
}
static std::string text(Driver& game, const std::string& path) {
    return game("ui " + path)["ui"][0]["text"];
}

TEST(ReviveTest, AMineIsRebuiltOnceAndCelebrated) {
    Driver game;
    openMine(game, "3e18"); // enough for two stars
    double gold = game.Gold(), had = gems(game);
    game("click GameUI/left/event_list/BtnEvent");
    game("run 1");
    EXPECT_EQ(text(game, "RevivePop/now/txt_preincome"), "1x");
    EXPECT_EQ(text(game, "RevivePop/then/txt_income"), "3x");
    EXPECT_EQ(text(game, "RevivePop/loss/lost_tiers/title"), "5");
    EXPECT_EQ(text(game, "RevivePop/loss/lost_managers/title"), "1");

    game("click RevivePop/btn_revive");
    game.Try("click RevivePop/btn_revive"); // a nervous finger buys no second star
    game("run 4");
    auto rebuilt = mine(game);
    EXPECT_EQ(rebuilt["reviveLevel"], 1);
    EXPECT_EQ(rebuilt["tier"], 0);
    EXPECT_TRUE(rebuilt["bossDic"]["Miner"]["bossList"].empty());
    EXPECT_NEAR(gold - game.Gold(), 1e15, 1e6);
    double gift = gems(game) - had;
    EXPECT_GT(gift, 0);

    EXPECT_EQ(text(game, "ReviveSuccessPop/income/txt_next_income"), "3x");
    game("tap 375 700");
    game("run 2");
    EXPECT_FALSE(game.Try("ui ReviveSuccessPop")["ok"]);
    EXPECT_TRUE(game.Try("ui GameUI")["ok"]);
    EXPECT_EQ(gems(game) - had, gift); // shown, not paid again
}

TEST(ReviveTest, TheHubListsTheMinesAndKeepsWhatIsNotAffordable) {
    Driver game;
    openMine(game, "2e14"); // a fifth of the price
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
    EXPECT_EQ(mine(game)["reviveLevel"], 0);
    EXPECT_EQ(mine(game)["tier"], 5);
    game("click RevivePop/PopFrame/btn_close");
    game("run 1");
    EXPECT_TRUE(game.Try("ui MainUI/RevivePanel")["ok"]);
}
