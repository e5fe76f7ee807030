// What the player hears and sees of his deeds.
#include "Driver.h"

static std::string Heard(Driver& game) {
    std::string all;
    json reply = game("sounds");
    for (auto& sound : reply["sounds"]) {
        std::string name = std::string(sound).substr(6);
        if (name != "dig" && name != "load" && name != "coins") all += (all.empty() ? "" : " ") + name; // the mine at work
    }
    return all;
}

TEST(Feel, EachDeedSounds) {
    Driver game;
    game("ready");
    game(R"(send PlayCarToon {"isPlay":true})");
    game("gm addCash 10001 1e30");
    game.OpenTiers(4);
    game.Hire(1);
    game(R"(send SyncGameGuide {"areaId":4001,"clickNum":3})");
    game.Raise(1, 12);
    game.Restart();
    game("sounds");
    auto after = [&](const std::string& line) {
        game("run 1");
        Heard(game);
        game(line);
        game("run 0.3");
        return Heard(game);
    };
    EXPECT_EQ(after("click SingleMineItem/manager/btn_skill"), "button_click skill");
    EXPECT_EQ(after("click SingleMineItem/manager/btn_manager"), "button_click pop_open");
    EXPECT_EQ(after("back"), "pop_close");
    EXPECT_EQ(after("click SingleMineItem/btn_up"), "button_click pop_open");
    EXPECT_EQ(after("click UpgradePop/btn_upgrade"), "button_click level_up");
    EXPECT_EQ(after("click PopFrame/btn_close"), "button_click pop_close");
}

TEST(Feel, AFeastInTheMineIsSeenBeforeItsReward) {
    Driver game;
    game("ready");
    game(R"(send PlayCarToon {"isPlay":true})");
    game.OpenTiers(4);
    game.Restart();
    game.OpenTiers(5, 5); // earns a badge
    game("run 0.5");
    EXPECT_FALSE(game.Shows("CommonPop"));
    game("run 0.6");
    EXPECT_TRUE(game.Shows("CommonPop"));
}
