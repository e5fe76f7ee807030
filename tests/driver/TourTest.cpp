// All windows by their own buttons, and back again; and a player who taps without looking.
#include "Driver.h"
#include <algorithm>
#include <random>
#include <set>
#include <sstream>

namespace {
class Tourist {
public:
    Driver game;

    // Somebody with every feature open and money enough.
    explicit Tourist(std::vector<std::string> options = {}, bool unseen = true) : game(std::move(options), unseen) {
        game("ready");
        game(R"(send PlayCarToon {"isPlay":true})");
        game("gm addCash 1 90000");
        game.OpenTiers(16);
        game.OpenFirstPlanet();
        for (int guide = 1; guide <= 22; guide++) // the arrow waits at the laboratory
            if (guide < 12 || guide > 14) game("send SaveSystemGuide " + json{{"id", guide}}.dump());
        for (int map : {1101, 1201}) game("send UnlockMap " + json{{"unlockType", 0}, {"unlockId", map}, {"buyType", 0}}.dump());
        for (int station : {2, 3}) game.Hire(station);
        for (int item : {30001, 10120, 20150}) game("gm addItem " + std::to_string(item) + " 5");
        game.Raise(1, 20);
        game(R"(send SyncGameGuide {"areaId":4001,"clickNum":3})");
        game("restart");
        game("ready");
        Wait();
        EXPECT_TRUE(Home("GameUI"));
    }
    void Wait(int frames = 40) { game("frames " + std::to_string(frames) + " 0.05"); }

    std::vector<json> All() {
        auto reply = game.Try("ui");
        return reply.contains("ui") ? reply["ui"].get<std::vector<json>>() : std::vector<json>{};
    }
    // The topmost window.
    std::string Top() {
        std::string top;
        for (auto& object : All()) {
            std::string path = object["path"], window = path.substr(0, path.find_first_of("/["));
            for (auto end : {"UI", "Pop", "Board"})
                if (window.ends_with(end)) top = window;
        }
        return top;
    }
    std::vector<std::string> Buttons(const std::string& window) {
        std::vector<std::string> list;
        for (auto& object : All())
            if (std::string path = object["path"];
                object["class"] == "button" && object["touchable"] &&
                (path.starts_with(window + "/") || (window == "GameUI" && path.starts_with("GameUIRoot/"))))
                list.push_back(path);
        return list;
    }
    // Whatever lies on the screen: what is older than a second is safe.
    void PowerCut() {
        auto belongings = [&] {
            auto extra = game.Save()["Extra"];
            return extra["CompCash"]["cashDic"]["1"].dump() + extra["CompSkin"].dump();
        };
        game("run 1.1");
        auto before = belongings();
        game("kill");
        game("ready");
        EXPECT_EQ(belongings(), before);
    }
    // Back until that window lies on top, past the rewards on show.
    bool Home(const std::string& window) {
        for (int i = 0; i < 30; i++) {
            std::string top = Top();
            if (top == window) return true;
            if (top == "GameUI") game.Try("click GameUI/bottom/btn_map");
            else if (top == "RandomEventUI")
                for (auto button : {"btn_left", "btn_refuse", "btn_ok"}) game.Try(std::string("click RandomEventUI/") + button);
            else if (top == "InternalAdUI") Wait(1000), game.Try("click InternalAdUI/n8/btn_close");
            else if (top == "GoldRewardPop") game.Try("click GoldRewardPop/btn_close"); // no reward is lost by the back key
            else if (top == "CommonPop") game.Try("click CommonPop/btn_shade");
            else game("back");
            Wait();
        }
        return false;
    }
};
} // namespace

// From the mine and from the map: what every button opens, closes again by the back key alone, and shows the same
// window as before.
TEST(TourTest, EveryDoorLeadsThereAndBack) {
    Tourist player;
    std::set<std::string> seen;
    for (std::string home : {"GameUI", "MainUI"}) {
        ASSERT_TRUE(player.Home(home));
        for (auto& button : player.Buttons(home)) {
            if (!player.game.Try("click " + button)["ok"]) continue;
            player.Wait();
            std::string opened = player.Top();
            if (opened == home) continue;
            seen.insert(opened);
            if (home == "MainUI" && opened == "GameUI") continue; // a mine, or the way back to it
            player.game("back");
            player.Wait();
            if (opened == "ChestPop" && home == "GameUI") player.game("back"), player.Wait(); // it lies over the wardrobe
            if (opened != "GoldRewardPop") {
                EXPECT_EQ(player.Top(), home) << "back from " << opened << ", opened by " << button;
            }
            ASSERT_TRUE(player.Home(home)) << "after " << button;
        }
    }
    for (auto window : {"AdBoostPop", "BossUI", "ChestPop", "MainUI", "MissionUI", "OverViewUI", "PropUI", "ResearchUI",
                        "SettingUI", "ShopUI", "SupperSystemUI", "UpgradePop"})
        EXPECT_TRUE(seen.count(window)) << "no button opens " << window;
}

// Taps, drags, backs and power cuts without sense or aim. Whatever they led to, backs alone lead out of it.
TEST(TourTest, AMonkeyFindsNoTrap) {
    for (unsigned seed : {3u, 8u}) {
        testing::internal::CaptureStderr(); // the game's log
        auto game = std::make_unique<Tourist>(std::vector<std::string>{"--seed", std::to_string(seed)}, false);
        auto& player = *game;
        std::mt19937 dice(seed);
        auto roll = [&](unsigned sides) { return int(dice() % sides); };
        for (int step = 0; step < 250; step++) {
            int deed = roll(100);
            std::string place = std::to_string(roll(750)) + " " + std::to_string(roll(1334));
            auto buttons = deed < 45 ? player.Buttons(player.Top()) : std::vector<std::string>{};
            if (!buttons.empty()) player.game.Try("click " + buttons[size_t(roll(unsigned(buttons.size())))]);
            else if (deed < 75) player.game.Try("tap " + place);
            else if (deed < 88)
                player.game.Try("drag " + place + " " + std::to_string(roll(750)) + " " + std::to_string(roll(1334)) + " 0.2");
            else if (deed < 98) player.game.Try("back");
            else if (deed < 99) player.game.Try("away 4000");
            else player.PowerCut();
            player.Wait(1 + roll(10));
        }
        EXPECT_TRUE(player.Home("GameUI")) << "seed " << seed << " ended in " << player.Top();
        game.reset();
        std::istringstream log(testing::internal::GetCapturedStderr());
        for (std::string line; std::getline(log, line);)
            EXPECT_FALSE(line.starts_with("warning:") || line.starts_with("error:") ||
                         line.find("Sanitizer") != std::string::npos)
                << "seed " << seed << ": " << line;
    }
}
