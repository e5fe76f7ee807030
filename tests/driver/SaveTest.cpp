/*
 * Puts the save through kills, damaged and emptied files, a second game on the same folder, an
 * impossible folder and unreadable tables, and checks that neither gold nor mine is lost. Several
 * tests note the gold, end the game, change a file on disk, then start again and compare. The last
 * test does without a Driver: it forks the program itself to watch how signals end it.
 */
#include "Driver.h"
#include <csignal>
#include <fstream>
#include <thread>

// A file that can't be opened gives an empty string, not an error.
static std::string read(const std::string& file) {
    std::ifstream in(file, std::ios::binary);
    return {std::istreambuf_iterator<char>(in), {}};
}

TEST(SaveTest, ADamagedFileCostsNothingAndIsTold) {
    Driver game;
    game("ready");
    game("gm addCash 10001 500");
    game("run 2");
    double gold = game.Gold();
    game("restart");
    game("kill");
    auto file = game.data + "/settings.json", text = read(file);
    for (auto key : {"vornak_data_keyDefault", "vornak_language", "vornak_music", "vornak_sound", "vornak_signed_outBool"})
        EXPECT_TRUE(json::parse(text).contains(key)) << "players have it as " << key;
    // Flips one bit of the middle byte, 'a' becoming 'q' for instance, so the length stays and
    // only the content is wrong.
    text[text.size() / 2] ^= 16;
    std::ofstream(file) << text;
    game("kill");
    game("ready");
    game("run 1");
    EXPECT_GE(game.Gold(), gold);
    EXPECT_NE(game.Text("SimplePop/content").find("damaged"), std::string::npos);
}

TEST(SaveTest, AnEmptiedFileCostsNothingAndIsToldEvenAfterAnotherKill) {
    Driver game;
    game("ready");
    game("gm addCash 10001 500");
    game("run 2");
    double gold = game.Gold();
    game("kill");
    // Valid JSON, so a check that the file can be parsed would not notice the loss.
    std::ofstream(game.data + "/settings.json") << "{}";
    game("kill");
    game("ready");
    EXPECT_GE(game.Gold(), gold);
    game("run 0.5");
    game("kill");
    game("ready");
    game("run 1");
    EXPECT_GE(game.Gold(), gold);
    EXPECT_NE(game.Text("SimplePop/content").find("damaged"), std::string::npos);
}

// Of two games on one folder the later would undo what the earlier saved.
TEST(SaveTest, ASecondGameOnTheSameFolderDoesNotStart) {
    Driver game;
    game("ready");
    Driver second({"--data", game.data});
    EXPECT_FALSE(second.Try("ready")["ok"]);
    game("gm addCash 10001 500");
    game("run 2");
    double gold = game.Gold();
    // It quits before the first game restarts, so whatever it might write on its way out would
    // show below as missing gold.
    second("click Refusal/btn_quit");
    game("restart");
    game("ready");
    EXPECT_GE(game.Gold(), gold);
}

TEST(SaveTest, WithoutAPlaceForTheSaveNobodyPlaysForNothing) {
    // Nothing can be created under /proc, whoever runs the test.
    Driver game({"--data", "/proc/none"});
    EXPECT_FALSE(game.Try("ready")["ok"]);
    EXPECT_NE(game.Text("Refusal/txt_problem").find("/proc/none"), std::string::npos);
}

TEST(SaveTest, AnUnreadableTableStopsTheLoadingAndTheMinesStay) {
    std::string overlay = testing::TempDir() + "overlay_save" + std::to_string(getpid());
    std::filesystem::create_directories(overlay + "/data");
    Driver game({"--overlay", overlay});
    game("ready");
    game("gm addCash 10001 1e9");
    game.OpenTiers(1);
    // Half breaks off and can't be parsed; OneTier is sound JSON with a single row, so only a look
    // at the content finds it wanting.
    constexpr auto Half = "{\"list\":[{", OneTier = R"({"list":[{"MapType":1,"Area":1,"TierId":1,"Interval":2,"Ratio":1.16}]})";
    for (auto [table, text] :
         {std::pair{"TableBarrier", Half}, {"TableMine", Half}, {"TableMap", Half}, {"TableCalcCost", OneTier}}) {
        std::ofstream(overlay + "/data/" + table + ".json") << text;
        game("restart");
        EXPECT_FALSE(game.Try("ready")["ok"]);
        EXPECT_NE(game.Text("LoadingUI/txt_failed").find(table), std::string::npos);
        game("run 3");
        std::filesystem::remove(overlay + "/data/" + table + ".json");
        game("restart");
        game("ready");
        EXPECT_EQ(game.Comp("CompMap")["mapList"][0]["areaList"][0]["tier"], 1) << table;
    }
    std::filesystem::remove_all(overlay);
}

TEST(SaveTest, ClosingTheTerminalIsAFarewellUnlessTheGameWasToldToPlayOn) {
    auto wait = [] { std::this_thread::sleep_for(std::chrono::milliseconds(50)); };
    const std::string program = BuildDir() + "/game", data = testing::TempDir() + "terminal" + std::to_string(getpid());
    const std::string file = data + "/vornak/settings.json"; // where players have it
    for (bool playsOn : {false, true}) {
        pid_t game = fork();
        if (game == 0) {
            // An ignored signal stays ignored across exec, so the choice made here reaches the
            // game.
            signal(SIGHUP, playsOn ? SIG_IGN : SIG_DFL); // as nohup does it
            setenv("SDL_VIDEODRIVER", "offscreen", 1);
            setenv("SDL_AUDIODRIVER", "dummy", 1);
            setenv("XDG_DATA_HOME", data.c_str(), 1);
            execl(program.c_str(), program.c_str(), nullptr);
            _exit(127);
        }
        for (int i = 0; i < 400 && !std::filesystem::exists(file); i++) wait(); // it runs
        EXPECT_TRUE(std::filesystem::exists(file));
        kill(game, SIGHUP);
        int status = 0;
        if (playsOn) {
            for (int i = 0; i < 10; i++) wait();
            // With WNOHANG, 0 means that the child is still running.
            EXPECT_EQ(waitpid(game, &status, WNOHANG), 0);
            kill(game, SIGTERM);
        }
        waitpid(game, &status, 0);
        // 0 stands for a normal exit with code 0; a game ended by the signal itself would leave 1
        // here after SIGHUP.
        EXPECT_EQ(status, 0) << (playsOn ? "asked to end" : "the terminal has closed");
        // The second round waits for the same file and would take a left-over one for a running
        // game.
        std::filesystem::remove_all(data);
    }
}
