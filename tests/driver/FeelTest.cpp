// What the player hears and sees of his deeds.
#include "Driver.h"

// Checks sounds, windows and feasts by the moment at which they come. Heard fetches the sounds
// since it was last asked, drops those of the working mine and joins the rest in their order, so
// one comparison covers both which came and in what order. The tests mostly let old effects run
// out, do one deed, run a fraction of a second and look.
static std::string Heard(Driver& game) {
    std::string all;
    json reply = game("sounds");
    for (auto& sound : reply["sounds"]) {
        // Cuts off the six characters of "music/", so "music/pop_open" becomes "pop_open".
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
    // The second before the deed lets earlier effects end, and the first Heard throws their sounds
    // away. What is returned belongs to this line alone.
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
    // He began at level 1: 12 more made 13 and the click above 14. These ten make 24, so the next
    // click reaches 25.
    game.Raise(1, 10);
    after("click SingleMineItem/btn_up");
    EXPECT_EQ(after("click UpgradePop/btn_upgrade"), "button_click big_upgrade") << "level 25";
    game.Raise(1, 25);
    EXPECT_EQ(Heard(game), "level_up") << "the feast for level 25 still sounds";
    // 25 and 25 made 50, and 749 more make 799, one short of the top.
    game.Raise(1, 749);
    game("run 4"); // gems fly to their counter
    EXPECT_EQ(after("click UpgradePop/btn_upgrade"), "button_click top_level") << "level 800";
}

TEST(Feel, AnEagerHirerMeetsEveryManagerAndIsNeverHeldUp) {
    Driver game;
    game("ready");
    game(R"(send PlayCarToon {"isPlay":true})");
    game("gm addCash 10001 1e30");
    game.OpenTiers(4);
    game.Hire(1);
    game(R"(send SyncGameGuide {"areaId":4001,"clickNum":3})");
    game.Raise(1, 12);
    game.Restart();
    game("click SingleMineItem/manager/btn_manager");
    game("run 1");
    game("click BossUI/btn_buy");
    for (auto line : {"tap 375 1166", "run 0.2", "tap 375 1166"}) game(line); // he drums on it
    game("run 0.6");
    EXPECT_TRUE(game.Shows("BossUI/arrival/txt_name"));
    game("click BossUI/btn_buy");
    game("run 0.6");
    // One hired before the restart and two by the clicks on the button. The taps drummed between
    // them have bought nobody.
    EXPECT_EQ(game.Comp("CompMap")["mapList"][0]["areaList"][0]["bossDic"]["Miner"]["bossList"].size(), 3);
    game("click BossUI/arrival/btn_skip");
    game("run 0.3");
    EXPECT_FALSE(game.Shows("BossUI/arrival"));
}

TEST(Feel, AFeastInTheMineIsSeenBeforeItsReward) {
    Driver game;
    game("ready");
    game(R"(send PlayCarToon {"isPlay":true})");
    game.OpenTiers(4);
    game.Restart();
    // The window must come between 0.5 and 1.1 seconds after this, late enough for the feast to be
    // seen.
    game.OpenTiers(5, 5); // earns a badge
    game("run 0.5");
    EXPECT_FALSE(game.Shows("CommonPop"));
    game("run 0.6");
    EXPECT_TRUE(game.Shows("CommonPop"));
}

TEST(Feel, APackOpensWithAFeastAndOneTapBringsTheNextGift) {
    Driver game;
    game("ready");
    game(R"(send PlayCarToon {"isPlay":true})");
    game.OpenTiers(4);
    game.Restart();
    game("run 2");
    game("sounds");
    game(R"(send BuyGoods {"type":3,"id":101201})");
    game("run 0.5");
    EXPECT_EQ(Heard(game), "unpack");
    const std::string pack = game.Text("CommonPop/txt_title");
    game("holes"); // from here on no frame may lack a picture
    game("tap 375 700");
    game("run 0.3");
    // The first tap goes from the pack to a gift, which the title shows. The second goes on to
    // another gift, so there the descriptions are compared.
    EXPECT_NE(game.Text("CommonPop/txt_title"), pack);
    const std::string gift = game.Text("CommonPop/txt_desc");
    EXPECT_NE(gift, "");
    game("tap 375 700");
    game("run 0.3");
    EXPECT_NE(game.Text("CommonPop/txt_desc"), gift);
    EXPECT_EQ(game("holes")["holes"].dump(), "[]");
}
