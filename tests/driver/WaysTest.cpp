// The ways from place to place, walked as players walk them: with pictures that come late, with impatient fingers, the back
// key and absences. Whatever happens on the way, he ends in one whole place whose buttons answer.
#include "Driver.h"
#include <functional>
#include <map>

namespace {
// Each test starts in mine 4001 with rewards and greetings closed. A test makes a move through
// `game`, then calls Arrived or InTheMine, which let the frames pass and check the whole screen,
// so a move needs no waiting of its own unless its timing matters.
struct WaysTest : testing::Test {
    Driver game;
    // Filled by Arrived at each stop in a mine and compared at the later ones. Two mines with the
    // same text in their bars would therefore fail.
    std::map<int, std::string> names; // of the mines, as the bars said

    void SetUp() override {
        game("ready");
        game(R"(send PlayCarToon {"isPlay":true})");
        game.OpenFirstPlanet();
        game.OpenTiers(16);
        game.Raise(1, 50);
        game.Restart();
        Calm();
        game("holes"); // from here on no frame may lack a picture
    }
    // Each round lets 0.7 s pass and tries every close button. The first quiet round from the
    // third on ends it, so at least 2.1 s go by and a late greeting is still caught. After 20
    // rounds it returns without failing; what is left on the screen is for the caller's checks to
    // find.
    void Calm() { // past rewards and greetings
        for (int i = 0; i < 20; i++) {
            game("frames 7 0.1");
            bool quiet = true;
            for (auto pop : {"CommonPop/btn_shade", "IdleCashPop/PopFrame/btn_close", "ReviveSuccessPop/PopFrame/btn_close",
                             "GiftPop/PopFrame/btn_close", "FunctionUnlockPop/btn_shade", "MysteryBoostPop/PopFrame/btn_close"})
                if (game.Try("click " + std::string(pop))["ok"]) quiet = false;
            if (quiet && i > 1) return;
        }
    }
    int Mine() { return game.Comp("CompMap")["curAreaId"]; }
    // Only sends the wish to go there. The caller checks the arrival, so other input can be put in
    // between.
    void Enter(int mine) { game("send EnterMap " + json{{"areaId", mine}}.dump()); }

    // The window stands there alone, its buttons answer, and nothing was ever seen half.
    void Arrived(const std::string& window, const std::string& button) {
        game("ready");
        game("frames 16 0.05");
        // Asked before Calm, so that the answer is about the way itself and not about the pops
        // closed afterwards.
        EXPECT_EQ(game("holes")["holes"].dump(), "[]");
        Calm();
        // Exactly one of these may be there if `window` is in the list. For one that isn't, such
        // as ExploreUI, all seven must be gone.
        for (auto other : {"GameUI", "MainUI", "ShopUI", "CollectionUI", "LoadingUI", "LastPicture", "Waiting"})
            EXPECT_EQ(game.Shows(other), window == other) << other;
        EXPECT_TRUE(game.Part(window + "/" + button)["touchable"]) << button;
        if (window != "GameUI") return;
        json scene = game("scene");
        EXPECT_EQ(scene["mine"], Mine());
        EXPECT_TRUE(scene["showing"]);
        const std::string name = game.Text("GameUI/mid/name");
        // Checks both directions: a known mine must show the same name again, and another mine
        // must not show it. If 4001 and 4002 are known and the player stands in 4001, the text
        // must equal the first name and differ from the second.
        for (auto& [mine, known] : names) EXPECT_EQ(name == known, mine == Mine()) << "the bars show another mine";
        names[Mine()] = name;
    }
    void InTheMine(int mine) {
        Arrived("GameUI", "bottom/btn_shop");
        EXPECT_EQ(Mine(), mine);
    }
};
} // namespace

TEST_F(WaysTest, ThereAndBackFromTheMineAndFromTheMap) {
    // The id that opens a window isn't always the name under which it is shown, hence the pairs.
    for (auto [id, window] : {std::pair{"ShopUI", "ShopUI"}, {"Collection", "CollectionUI"}, {"BadgesUI", "BadgesUI"}}) {
        SCOPED_TRACE(window);
        game("open " + std::string(id));
        Arrived(window, "BaseBgNode/btn_close");
        game("back");
        InTheMine(4001);
    }
    auto at = game("click GameUI/bottom/btn_map");
    // Lands on the spot of the button just clicked, with no frames asked for in between. It must
    // neither undo the way to the map nor open something there.
    game("tap " + game.At(at)); // a nervous finger
    Arrived("MainUI", "btn_revive");
    for (auto [id, window] : {std::pair{"ShopUI", "ShopUI"}, {"ExploreUI", "ExploreUI"}, {"SuperSystemUI", "SupperSystemUI"}}) {
        SCOPED_TRACE(window);
        game("open " + std::string(id));
        Arrived(window, "BaseBgNode/btn_close");
        game("back");
        Arrived("MainUI", "btn_revive");
    }
    game("back");
    InTheMine(4001);
    // In the mine the back key only shows a tip. It must be gone soon after the map has opened.
    game("back"); // once more would leave the game, but not from the map
    EXPECT_TRUE(game.Shows("CommonTip/CommonTipItem"));
    game("click GameUI/bottom/btn_map");
    game("ready");
    game("run 0.5");
    EXPECT_FALSE(game.Shows("CommonTip/CommonTipItem"));
}

TEST_F(WaysTest, FromEverywhereIntoAnotherMine) {
    int mine = 4002;
    // The lambdas hold `mine` by reference and so read the value it has when they are called, not
    // the 4002 from here. All ways share one game: each begins in the mine where the one before
    // ended.
    const std::pair<const char*, std::function<void()>> ways[] = {
        {"from the mine", [&] { Enter(mine); }},
        {"from the map", [&] { game("click GameUI/bottom/btn_map"), Arrived("MainUI", "btn_revive"), Enter(mine); }},
        {"from the shop", [&] { game("click GameUI/bottom/btn_shop"), game("frames 20 0.05"), Enter(mine); }},
        {"with a pop open", [&] { game("open PropUI"), game("frames 20 0.05"), Enter(mine); }},
        {"with another wish before", [&] { Enter(4005), game("frames 2"), Enter(mine); }},
        {"with the map wished before", [&] { game("click GameUI/bottom/btn_map"), Enter(mine); }},
        {"with the back key", [&] { Enter(mine), game("frames 2"), game("back"); }},
        {"with an absence", [&] { Enter(mine), game("frames 2"), game("away 30"); }},
        {"with few frames", [&] { Enter(mine), game("frames 20 0.1"); }},
    };
    for (auto& [name, way] : ways) {
        SCOPED_TRACE(name);
        way();
        InTheMine(mine);
        // The target must differ from the mine just reached, or the next way would pass without
        // moving. The ways lead to 4002, 4003, 4002 and so on; 4005 is never a target, so ending
        // there means that the earlier wish won.
        mine = mine == 4002 ? 4003 : 4002;
    }
}

TEST_F(WaysTest, ASlowPhoneOnlyTakesLonger) {
    game("storage 0.5");
    game("click GameUI/bottom/btn_map");
    // Shorter than the 0.5 given to the storage, so the map can't be there yet.
    game("run 0.3");
    EXPECT_TRUE(game.Shows("GameUI")) << "the old place stays";
    EXPECT_TRUE(game.Shows("Waiting")) << "and says that the tap was heard";
    Arrived("MainUI", "btn_revive");
    game("back");
    InTheMine(4001);
}

TEST_F(WaysTest, ALogOutLeadsBackIntoTheMine) {
    game("open DebugUI");
    game("frames 20 0.05");
    game("click DebugUI/btn_back_login");
    InTheMine(4001);
}
