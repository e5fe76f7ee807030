/*
 * Plays the daily missions as a player would: open the window, earn, collect, leave and come back
 * a day later. The fixture reads progress from the screen, but takes the present mission and its
 * rewards from the game's own state and table, so each test can hold one against the other.
 * Collect needs an earned mission and the MissionUI window open, hence the calls to Open before
 * it.
 */
#include "Daily.h"

namespace {
struct MissionTest : Daily {
    void Open() {
        game("click GameUI/mid/mission");
        game("run 1");
    }
    int Percent() { return atoi(game.Text("MissionUI/bar").c_str()); }
    json Current() {
        json chain = game.Comp("CompMission")["missionList"];
        // The first mission whose state is not 2 counts as the present one; an empty json means
        // that the whole chain is done.
        for (auto& mission : chain)
            if (mission["missionState"] != 2) return mission;
        return {};
    }
    // Collects the present mission, with a finger that taps twice.
    void Collect() {
        // Row and stock are read before the click, because afterwards Current may already answer
        // with the next mission.
        json rows = game("table TableMission")["table"]["list"], now = Current(), row;
        for (auto& each : rows)
            if (each["MissionId"] == now["missionId"]) row = each;
        std::map<int, double> had;
        for (auto item : {"Item1Id", "Item2Id"}) had[row[item]] = Has(row[item]);
        auto at = game("click MissionUI/btn_receive");
        game("tap " + game.At(at));
        EXPECT_EQ(game.Try("ui CommonTip").dump().find("haven't done this"), std::string::npos);
        Admire();
        for (std::string item : {"Item1", "Item2"}) {
            int id = row[item + "Id"];
            // An id of 0 is an empty reward slot. Equality, not "at least", proves that the second
            // tap paid nothing.
            EXPECT_TRUE(!id || Has(id) - had[id] == row[item + "Num"]) << row;
        }
    }
};
} // namespace

TEST_F(MissionTest, TheFirstDaysChainIsPlayedToItsEnd) {
    Open();
    int before = Percent();
    game("click MissionUI/btn_receive");
    EXPECT_EQ(Current()["missionId"], 11) << "not earned yet";
    EXPECT_EQ(game.Text("CommonTip/CommonTipItem/txt_title"), "You haven't done this yet.");
    game("run 20");
    EXPECT_GT(Percent(), before) << "it counts while the player looks on";
    game("frames 300 0.5");
    EXPECT_EQ(Percent(), 100);
    Collect(); // thirty digs
    Close("MissionUI");

    game("click GameUI/bottom/btn_set_skill");
    game("run 1");
    game("click OverViewUI/btn_open"); // all skills at once
    game("run 1");
    Close("OverViewUI");
    Open();
    Collect();
    game(R"(send UseItem {"id":10120,"num":1})"); // the boost that he has just won
    Admire();
    Collect();
    // 1200 frames of 0.51 seconds make 612, just past the 10 minutes that the last mission asks
    // for.
    game("frames 1200 0.51");
    Calm();
    if (!game.Shows("MissionUI")) Open();
    EXPECT_EQ(game.Text("MissionUI/txt_desc"), "Play for 10 minutes");
    double gems = game.Gems();
    Collect();
    EXPECT_TRUE(game.Shows("MissionUI/txt_times2")) << "done for today";
    gems = game.Gems();
    ComeBack("kill 1");
    EXPECT_EQ(game.Gems(), gems);
    ComeBack("restart 86400");
    EXPECT_EQ(Current()["missionId"], 21) << "the next day's";
}

TEST_F(MissionTest, WhatWasEarnedBeforeMidnightIsSentOnce) {
    game("frames 400 0.5");
    ASSERT_EQ(Current()["missionState"], 1);
    double gems = game.Gems();
    game("restart 86400");
    game("ready");
    game("run 1");
    EXPECT_EQ(game.Text("CommonPop/txt_title"), "Your mission paid off!") << "he may have forgotten it";
    Calm();
    // A further midnight and a quick restart after it must both leave the sum at 20 gems more, not
    // 40.
    for (int night = 0; night < 2; night++) {
        ComeBack("restart 86400");
        EXPECT_EQ(game.Gems(), gems + 20);
        ComeBack("kill 1");
    }
}
