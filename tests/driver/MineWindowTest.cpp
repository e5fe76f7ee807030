// The window over the mine, in the real game.
#include "Driver.h"

namespace {
// Checks the window over the mine: its cash counter, arrows, offers and side buttons. Each test
// starts in a mine after the opening story, and the restart lets it begin from the save. Cash and
// tiers are then given by command, and the frames or seconds that follow decide whether a check
// sees a change at once or after its animation.
struct MineWindowTest : testing::Test {
    Driver game;
    MineWindowTest() {
        game("ready");
        game("send PlayCarToon {\"isPlay\":true}"); // past the opening story
        game.Restart();
    }
    // Opens this one tier and draws a frame. Callers go upwards, each tier after the one before.
    void OpenTier(int tier) {
        game.OpenTiers(tier, tier);
        game("frames 1");
    }
};
} // namespace

TEST_F(MineWindowTest, TheCounterSaysTheNewBalanceAtOnceWhileItsNumberRolls) {
    std::string counter = "GameUI/top/cash_current/txt_value";
    EXPECT_EQ(game.Text(counter), "10");
    game("gm addCash 10001 490");
    // One frame is too short for the number to roll from 10 to 500, yet the text must already say
    // 10 + 490. A second later it must still say so.
    game("frames 1");
    EXPECT_EQ(game.Text(counter), "500");
    game("run 1");
    EXPECT_EQ(game.Text(counter), "500");
}

TEST_F(MineWindowTest, TheArrowsLeadThroughADeepShaft) {
    for (int tier = 1; tier <= 2; tier++) OpenTier(tier);
    EXPECT_NE(game.Pages("GameUI/left").find("arrow=0"), std::string::npos);
    for (int tier = 3; tier <= 7; tier++) OpenTier(tier);
    game("run 4");
    game("click GameUI/left/btn_toTop");
    game("run 2");
    // The camera's place at the top is kept: the way down must change it, and the way up must
    // bring back exactly this value.
    double top = game("scene")["camera"];
    game("click GameUI/left/btn_toBottom");
    game("run 2");
    EXPECT_NE(game("scene")["camera"].get<double>(), top);
    game("click GameUI/left/btn_toTop");
    game("run 2");
    EXPECT_EQ(game("scene")["camera"], top);
}

TEST_F(MineWindowTest, ATierIsSoldForGemsWhereNothingLessPaysForIt) {
    game.OpenTiers(4);
    auto raise = [&](int levels) {
        for (int station : {1, 2, 3}) game.Raise(station, levels);
        game("run 1");
    };
    const std::string gems = "GameUIRoot/NewFloor/btn_left";
    raise(20);
    EXPECT_FALSE(game.Shows(gems)) << "a payday for fewer gems brings more";
    raise(10);
    EXPECT_EQ(game.Number(gems + "/cashitem"), 27);
    // With this much cash in hand the gems' button goes and the one on the right takes its place.
    game("gm addCash 10001 81000");
    game("run 1");
    EXPECT_FALSE(game.Shows(gems)) << "the rest comes by itself";
    EXPECT_TRUE(game.Shows("GameUIRoot/NewFloor/btn_right"));
}

TEST_F(MineWindowTest, APackWaitsForACalmMinuteAlsoAfterTheMap) {
    game("restart 3600"); // no newcomer any more
    game("ready");
    game("run 2");
    game.Try("click IdleCashPop/PopFrame/btn_close");
    game.OpenTiers(7);
    game.Celebrate();
    game("click GameUI/bottom/btn_map");
    game("run 70");
    game.OpenTiers(18, 8); // packs are on sale from here on
    game.Celebrate();
    game("back");
    // More than a minute has passed on the map, but only five seconds in the mine: too early for a
    // pack. The 70 seconds below are the calm it waits for.
    game("run 5");
    EXPECT_TRUE(game.Shows("GameUI"));
    EXPECT_FALSE(game.Shows("GiftPop"));
    game("run 70");
    EXPECT_TRUE(game.Shows("GiftPop"));
}

TEST_F(MineWindowTest, ASideButtonSpringsInOnceNoFingerRests) {
    game("run 2");
    game("finger 400 700 0.1");
    game("gm addCash 10001 1e60"); // the mine can be rebuilt
    game("run 1");
    EXPECT_FALSE(game.Shows("GameUI/left/event_list/BtnEvent"));
    game("lift");
    game("frames 2");
    auto width = [&] { return game.Part("GameUI/left/event_list/BtnEvent/face")["w"].get<double>(); };
    // Two frames after the finger has gone the button is still growing. If it ends 100 wide, it
    // must be under 80 here.
    const double small = width();
    game("run 1");
    EXPECT_LT(small, width() * 0.8);
}
