#include "Mine.h"
#include "state/events/CompMission.h"

// Time without frames is paid once: by the workers, who catch up, or as idle cash.

struct AwayTest : Mine {
    AwayTest() {
        openTiers(2);
        hireAll(2);
        enter();
        play(30);
    }
    static double idle() { return map().GetAreaInfo(Id)->storeCash; }
    static void away(double seconds) { // as the game is left and opened again
        GameQuick::Settle();
        Clock::advance(seconds);
        frame(0);
    }
    static double all() {
        double sum = 0;
        for (double part : balance()) sum += part;
        return sum;
    }
};

TEST_F(AwayTest, AMomentIsCaughtUpByTheWorkers) {
    double before = all(), stored = idle();
    away(50);
    double caughtUp = all() - before;
    EXPECT_GT(caughtUp, 0);
    EXPECT_EQ(idle(), stored);
    before = all();
    play(50);
    EXPECT_NEAR(all() - before, caughtUp, caughtUp * 0.2); // as much as in play
}

TEST_F(AwayTest, AnHourIsPaidAsIdleCashAndWorkGoesOnWhereItStopped) {
    auto before = balance();
    double stored = idle();
    away(3600);
    EXPECT_GT(idle(), stored);
    EXPECT_EQ(balance(), before);
    double sum = all();
    play(20);
    EXPECT_GT(all(), sum);
}

TEST_F(AwayTest, AClockSetBackStopsNobody) {
    auto before = balance();
    Clock::advance(-1800);
    frame(0);
    EXPECT_EQ(balance(), before);
    double sum = all();
    play(20);
    EXPECT_GT(all(), sum);
}

TEST_F(AwayTest, WhatWorkersCarryIsInTheSaveOfAPause) {
    double waiting = all() - gold();
    GameQuick::Settle();
    LocalData::ForceSave();
    GameQuick::ClearAll();
    restart(saved());
    double kept = 0;
    for (auto& tier : map().GetAreaInfo(Id)->tierInfos) kept += tier->cache;
    EXPECT_NEAR(kept, waiting, 1e-6 * waiting);
}
