// The hall of badges and the ways there and back; the player's mines in figures.
#include "Driver.h"

// Try lets a missing window pass. Eight rounds of 0.7 seconds leave time for windows that open
// only after another has closed.
static void answer(Driver& game) {
    for (int i = 0; i < 8; i++) {
        for (auto pop : {"CommonPop", "FunctionUnlockPop", "GiftPop/PopFrame/btn_close"}) game.Try(std::string("click ") + pop);
        game("run 0.7");
    }
}

TEST(BadgeTest, LeadsBackToWhereThePlayerCameFrom) {
    Driver game;
    game("ready");
    game(R"(send PlayCarToon {"isPlay":true})");
    game.OpenTiers(11);
    game("restart");
    game("ready");
    game("run 1");
    answer(game);

    game("click GameUI/mid/badge");
    game("run 1");
    const std::string card = "BadgesUI/list_normal/BadgeInfoNormal/";
    EXPECT_EQ(game.Text(card + "txt_name"), "Honey Hollow, tier 10");
    EXPECT_EQ(game.Text(card + "txt_info"), "Open tier 15");
    EXPECT_EQ(game.Picture(card + "medals/2"), "badge/2") << "won";
    EXPECT_EQ(game.Picture(card + "medals/3"), "badge/3_dark");
    game("click BadgesUI/tap_fairs");
    game("run 0.1");
    EXPECT_TRUE(game.Shows("BadgesUI/txt_tip"));
    game("click BadgesUI/BaseBgNode/btn_close");
    game("run 2");
    EXPECT_TRUE(game.Shows("GameUI"));
    EXPECT_FALSE(game.Shows("MineInfoPop"));

    // The second way in: the hall is now opened from this window, so going back must show it
    // again, while the visit that began at GameUI must not bring it up.
    game("open MineInfoPop");
    game("run 1");
    // Tier 11 is one step of the five between 10 and 15, and 1 / 5 = 0.2.
    EXPECT_NEAR(game.Filled("MineInfoPop/badge/bar"), 0.2, 0.01) << "tier 11, between the badges of tiers 10 and 15";
    game("click MineInfoPop/btn_badge");
    game("run 1");
    game("back");
    game("run 2");
    EXPECT_TRUE(game.Shows("GameUI"));
    EXPECT_TRUE(game.Shows("MineInfoPop/btn_badge"));
}

TEST(BadgeTest, FiguresCountEveryStation) {
    Driver game;
    game("ready");
    game("gm addCash 10001 1e9");
    game.OpenTiers(2);
    game.Hire(1);
    game("open BadgesPop");
    game("run 0.5");
    // Each row is one text of several lines, so the tests compare its last lines. Two tiers, the
    // elevator and the warehouse make four stations, each with one level and one worker, which
    // gives the two fours.
    auto figures = [&](int row) { return game.Text("BadgesPop/list/Figures[" + std::to_string(row) + "]/txt_2"); };
    EXPECT_TRUE(figures(1).ends_with("\n4\n4\n1\n2")) << figures(1);  // levels, workers, managers, tiers of all mines
    EXPECT_TRUE(figures(2).ends_with("\n1x\n4\n1\n2")) << figures(2); // of the only one
}
