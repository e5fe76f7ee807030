/*
 * Measures what the mine earns while time passes in different ways: played through, slept through,
 * cut off by a restart or a kill, or jumped by the clock. A game is set up with a mine that needs
 * no taps, and its wealth is read from the save before and after. Each test starts its own game,
 * so no earnings carry over.
 */
#include "Driver.h"

// A mine whose three stations work by themselves.
static void runningMine(Driver& game) {
    game("ready");
    game("gm addCash 10001 1000000");
    game.OpenTiers(1);
    for (int station : {1, 2, 3}) game.Hire(station);
    game("run 60");
}

// Cash in hand, and what lies ready to be collected.
static double wealth(Driver& game) {
    auto extra = game.Save()["Extra"];
    return extra["CompCash"]["cashDic"]["10001"].get<double>() +
           extra["CompMap"]["mapList"][0]["areaList"][0]["storeCash"].get<double>();
}

TEST(AwayTest, EveryHourIsPaidOnceHoweverItPasses) {
    Driver game;
    runningMine(game);
    // The second reading needs a game that can save. After a restart or a kill the save is
    // refused, so "ready" is sent first.
    auto earned = [&](const std::string& line) {
        double before = wealth(game);
        game(line);
        if (!game.Try("save")["ok"]) game("ready"); // a new start
        return wealth(game) - before;
    };
    double working = earned("frames 3600 1");
    EXPECT_GT(working, 1000);
    double idle = earned("away 3600");
    EXPECT_GT(idle, 0);
    EXPECT_LT(idle, working);
    for (auto line : {"away 3600", "clock 3600", "restart 3600", "kill 3600"})
        EXPECT_NEAR(earned(line), idle, idle * 0.02) << line;
}

TEST(AwayTest, AbsencesOfAFewSecondsAreWorkedOff) {
    Driver game;
    runningMine(game);
    double before = wealth(game);
    game("run 600");
    // Pay per second of running play. Twenty absences of 30 seconds are also 600 seconds, so they
    // must bring 600 times this rate, give or take a tenth.
    double rate = (wealth(game) - before) / 600;
    before = wealth(game);
    for (int i = 0; i < 20; i++) game("away 30");
    EXPECT_NEAR(wealth(game) - before, 600 * rate, 60 * rate);
}

TEST(AwayTest, AWeekAsleepIsPaidWithoutAQuestion) {
    Driver game;
    runningMine(game);
    game("restart"); // past the opening comic
    game("ready");
    double before = wealth(game);
    game("clock 604800");
    game("run 2");
    EXPECT_GT(wealth(game), before + 100000);
    game("ui IdleCashPop");
    EXPECT_FALSE(game.Try("ui WrongTimePop2")["ok"]);
}

TEST(AwayTest, AClockSetBackByDaysAsksToSignInAgain) {
    Driver game;
    auto signIn = [&] {
        game("run 1");
        game("click WrongTimePop2/btn_ok");
        game("run 0.5"); // the window closes first
        game("ready");
        EXPECT_EQ(game("scene")["mine"], 4001);
        game("run 1");
        game("ui GameUI");
    };
    runningMine(game);
    game("clock -200000");
    signIn();
    // Steps single frames until the scene answers, so the clock jumps as early in the loading as
    // the game can be asked.
    game("restart"); // the same while the loading window is up
    while (!game.Try("scene")["ok"]) game("frames 1");
    game("clock -400000");
    signIn();
}
