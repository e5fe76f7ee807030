/*
 * Starts the game in each test and checks what a player meets while it loads, when files are
 * broken, and when commands come that it must refuse or that overtake each other. Each test owns
 * its Driver, and "ready" waits for the end of the loading. Two tests lay a folder of changed
 * files over the game's own with --overlay. They put the process id into its name, so that test
 * processes running side by side don't share it, and remove it at the end.
 */
#include "Driver.h"
#include <fstream>

TEST(StartTest, ANewPlayerIsInTheMineWithinTwoSeconds) {
    Driver game;
    // The limit is 1.5, tighter than the two seconds in the test's name.
    EXPECT_LT(game("ready")["seconds"], 1.5);
    EXPECT_EQ(game.Comp("CompMap")["curAreaId"], 4001);
}

TEST(StartTest, APowerCutDuringTheLoadingCostsNothing) {
    Driver game;
    game("ready");
    game("gm addCash 10001 500");
    game("run 2");
    double gold = game.Gold();
    // The frames follow the kill, so the next kills strike 0, 2, 5 and 12 frames into a loading.
    // The 60 frames of the last round lead on to "ready".
    for (int frames : {0, 2, 5, 12, 60}) {
        game("kill 5");
        game("frames " + std::to_string(frames));
    }
    game("ready");
    // Not an exact match, as the mine may have earned something in the meantime.
    EXPECT_GE(game.Gold(), gold);
}

TEST(StartTest, MissingFilesAreNamedAndCanBeTriedAgain) {
    std::string overlay = testing::TempDir() + "overlay" + std::to_string(getpid());
    // The folder /ui/common must exist before the two streams below can create their files in it.
    for (auto file : {"/data/TableMine.json", "/ui/game/GameUI.xml", "/ui/common"})
        std::filesystem::create_directories(overlay + file);                          // a folder instead of the file
    std::ofstream(overlay + "/ui/common/BtnCost.xml");                                // as a full disk leaves it
    std::ofstream(overlay + "/ui/common/Sheet.xml") << "<component w=\"750\"><image"; // an interrupted copy
    Driver game({"--overlay", overlay});
    EXPECT_FALSE(game.Try("ready")["ok"]);
    auto told = game.Text("LoadingUI/txt_failed");
    // Four names for four broken files, in this order. The folder /ui/common itself is no fault
    // and isn't named.
    EXPECT_TRUE(told.ends_with(": TableMine, game/GameUI, common/BtnCost, common/Sheet")) << told;
    game("click LoadingUI/btn_retry");
    EXPECT_FALSE(game.Try("ready")["ok"]);
    // With the overlay gone, the same button must finish the loading without a restart.
    std::filesystem::remove_all(overlay);
    game("click LoadingUI/btn_retry");
    game("ready");
    std::filesystem::create_directories(overlay + "/data"); // nothing is replaced
    game("restart");
    game("ready");
    std::filesystem::remove_all(overlay);
}

TEST(StartTest, TheLanguageOfTheCommandLineWins) {
    const std::string overlay = testing::TempDir() + "overlay_lang" + std::to_string(getpid()), texts = "/language/Language";
    std::filesystem::create_directories(overlay + "/language");
    // The new header goes before the original text, which follows unchanged from its first line
    // on, so the third language column is now called xx. The stream closes at the end of the
    // statement, before the Driver starts.
    std::ofstream(overlay + texts) << "key\ten\tzh\txx\n" << std::ifstream(BuildDir() + "/assets" + texts).rdbuf();
    Driver game({"--lang", "xx", "--overlay", overlay}); // the Spanish texts, under a name that only the overlay knows
    // Only a few frames, as the tip has to be read while LoadingUI is still up.
    game("frames 3");
    EXPECT_EQ(game.Text("LoadingUI/tips"), "Despertando a los mineros...");
    std::filesystem::remove_all(overlay);
}

TEST(StartTest, BadLinesAreAnsweredAndHarmNothing) {
    Driver game;
    EXPECT_FALSE(game.Try("save")["ok"]); // nobody has logged in yet
    game("ready");
    for (auto line : {"", "nonsense", "press 375 900 -1", "finger 375 900 x", "run", "run x", "run -1", "tap 1", "send",
                      "send Nothing {}", "send EnterMap", "send EnterMap {", "send EnterMap {\"areaId\":\"x\"}",
                      "send EnterMap [4001]", "table None", "click None", "shot /none/x.png", "quit"})
        EXPECT_FALSE(game.Try(line)["ok"]) << line;
    // A well-formed message is answered even when it is turned down: the refusal stands in
    // "result", not in "ok". Both answers also show that the game still works after all the bad
    // lines.
    EXPECT_EQ(game("send EnterMap {\"areaId\":9}")["reply"]["result"], 1);
    EXPECT_EQ(game("send EnterMap {\"areaId\":4001}")["reply"]["result"], 0);
}

TEST(StartTest, TheLastOfTwoMinesIsEntered) {
    Driver game;
    game("ready");
    game("gm addCash 10001 1000000000000000");
    game("restart"); // past the opening comic
    game("ready");
    game(R"(send UnlockMap {"unlockType":1,"unlockId":4002,"buyType":0})");
    int mine = 4001;
    // The second EnterMap follows the first after this many frames, so it meets the change of
    // mines at different stages.
    for (auto frames : {"0", "1", "8", "70"}) {
        SCOPED_TRACE(frames);
        // 8003 is 4001 + 4002, so 8003 - mine is always the other mine.
        game(R"(send EnterMap {"areaId":)" + std::to_string(8003 - mine) + "}");
        game("frames " + std::string(frames));
        game(R"(send EnterMap {"areaId":)" + std::to_string(mine) + "}");
        game("run 0.5");
        game("ready");
        game("run 0.5");
        EXPECT_EQ(game("scene")["mine"], mine);
        EXPECT_EQ(game.Comp("CompMap")["curAreaId"], mine);
        game("ui GameUI");
        // Moves to the other mine, so that the next round makes its detour in the opposite
        // direction.
        mine = 8003 - mine;
        game(R"(send EnterMap {"areaId":)" + std::to_string(mine) + "}");
        game("run 0.5");
        game("ready");
    }
}
