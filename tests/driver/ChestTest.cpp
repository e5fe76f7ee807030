// Chests of outfits, opened by taps.
#include "Driver.h"
#include "state/SameSave.h"
#include <algorithm>
#include <map>

// All cards ever put into the outfits: those of the levels reached, and those towards the next.
static int cards(Driver& game) {
    // The save keeps only a level and the cards beyond it, so the cards already spent are added
    // back from the cost table. An outfit at level 3 with 4 cards counts the costs of levels 1 and
    // 2 for its quality, plus 4.
    std::map<int, int> quality;
    const auto outfits = game("table TableSkin"), levels = game("table TableSkinLevel"), save = game.Save();
    for (auto& row : outfits["table"]["list"]) quality[row["Id"]] = row["Quality"];
    int sum = 0;
    for (auto& skin : save["Extra"]["CompSkin"]["skinList"]) {
        sum += skin["skinNum"].get<int>();
        for (auto& row : levels["table"]["list"])
            if (row["Quality"] == quality[skin["id"]] && row["Level"] < skin["level"]) sum += row["Cost"].get<int>();
    }
    return sum;
}

static int outfits(Driver& game) { return int(game.Comp("CompSkin")["skinList"].size()); }

// Chests are given before the restart, so that the rewards for them are out of the way when the
// window opens.
static void openWindow(Driver& game, const std::vector<std::pair<int, int>>& held) {
    game("ready");
    game("send PlayCarToon {\"isPlay\":true}");
    for (auto& [id, count] : held) game("gm addItem " + std::to_string(id) + " " + std::to_string(count));
    game.Restart();
    game("click GameUI/left/btn_box");
    game("run 1");
}

// Two fingers at once on the chest in the middle.
static void tapTwice(Driver& game) {
    // The button may be gone after the first tap, so the second click may fail. The last tap goes
    // to the remembered place and lands there whatever lies under it by then.
    const auto place = game("click ChestPop/btn_box");
    game.Try("click ChestPop/btn_box");
    game("tap " + game.At(place));
}

TEST(ChestTest, EachKindIsOpenedOnceWithAllItsCards) {
    Driver game;
    const std::vector<std::pair<int, int>> kinds = {
        {40031, 16}, {30004, 100}, {30003, 45}, {30002, 20}, {30001, 8}}; // cards in each
    openWindow(game, {{30001, 2}, {30002, 2}, {30003, 2}, {30004, 2}, {40031, 2}});
    // The kinds stand in the order in which the window shows them, and btn_next leads from one to
    // the next. The last has no next. Two of each are held, so a double tap that opened both would
    // leave 0 instead of 1.
    for (auto& [id, count] : kinds) {
        const int before = cards(game), known = outfits(game);
        tapTwice(game);
        game("run 0.5");
        EXPECT_EQ(game.Held(id), 1) << id;
        EXPECT_EQ(cards(game) - before, count) << id;
        const auto skip = game("click ChestPop/btn_skip");
        game("tap " + game.At(skip));
        game("run 0.5");
        EXPECT_TRUE(game.Shows("ChestPop/cards/ChestCard")) << "a double tap leaves them to be seen";
        const json shown = game("ui ChestPop/cards")["ui"];
        // Outfits owned after the opening minus those before are the new ones, and just as many
        // cards must carry the mark.
        EXPECT_EQ(std::ranges::count(shown, "New!", [](auto& part) { return part["text"]; }), outfits(game) - known)
            << id << ": what he didn't have is marked";
        game("click ChestPop/icon_bg"); // back to the chests
        game("run 0.5");
        if (id != 30001) game("click ChestPop/btn_next");
        game("run 0.5");
    }
}

TEST(ChestTest, CardAfterCardToTheLastAndNoNewsTwice) {
    Driver game;
    openWindow(game, {{30001, 1}});
    game("click ChestPop/btn_box");
    game("run 4"); // past the light
    // Taps through the cards until none is shown singly. The limit of four also ends the test if a
    // tap no longer leads on.
    for (int card = 1; game.Try("ui ChestPop/cards/CardInfo")["ok"]; card++) {
        ASSERT_LE(card, 4);
        const std::string figure = game.Picture("ChestPop/cards/CardInfo/chest_card");
        const std::string badge = game.Picture("ChestPop/cards/CardInfo/station/icon");
        // The start of the figure's name decides the badge expected: miner, operator, and the
        // warehouse for all others.
        EXPECT_EQ(badge, figure.starts_with("role/big_miner")      ? "common/icon_miner"
                         : figure.starts_with("role/big_operator") ? "common/icon_elevator"
                                                                   : "common/icon_warehouse")
            << figure;
        game("click ChestPop/icon_bg");
        game("run 0.5");
    }
    EXPECT_TRUE(game("ui ChestPop/cards/ChestCard")["ok"]);
    game("click ChestPop/icon_bg"); // that was the only chest
    EXPECT_FALSE(game.Shows("ChestPop/hope1")) << "none to choose comes as it fades";
    game("run 2");
    EXPECT_FALSE(game.Try("ui ChestPop")["ok"]);
    EXPECT_FALSE(game.Try("ui CommonPop")["ok"]) << "the outfits have been seen";
    EXPECT_FALSE(game.Try("click GameUI/left/btn_box")["ok"]);
}

TEST(ChestTest, WhoNeedsNoMoreCardsSeesHisGems) {
    Driver game;
    game("ready");
    const json outfits = game("table TableSkin");
    // 90000 cards for every outfit are more than it can use, so a chest has only gems to give.
    for (auto& row : outfits["table"]["list"]) game("gm addSkin " + row["Id"].dump() + " 90000");
    openWindow(game, {{30002, 2}});
    // The numbers are the chests left after each opening. With one left the window stays, with
    // none it closes.
    for (int chests : {1, 0}) {
        const double before = game.Gems();
        tapTwice(game);
        game("run 1.5");
        EXPECT_EQ(game.Held(30002), chests);
        EXPECT_GT(game.Gems(), before);
        EXPECT_EQ(game.Text("CommonPop/txt_desc"), "Gems x" + std::to_string(int(game.Gems() - before)));
        game("click CommonPop/btn_shade");
        game("run 1");
        EXPECT_EQ(game.Shows("ChestPop"), chests > 0);
    }
}

TEST(ChestTest, APowerCutHalfwayLosesAndDoublesNothing) {
    Driver game;
    openWindow(game, {{30004, 2}});
    tapTwice(game);
    game("run 1.5"); // the light still climbs
    EXPECT_FALSE(game.Try("ui ChestPop/cards/CardInfo")["ok"]);
    // Read while the light still climbs, so the win is already in the save before a card is seen.
    // After the kill it must be the same, with one chest gone and exactly its 100 cards there.
    const auto won = game.Comp("CompSkin");
    game("kill");
    game("ready");
    game("run 1");
    EXPECT_EQ(game.Held(30004), 1);
    EXPECT_EQ(cards(game), 100);
    EXPECT_TRUE(sameSave(won.dump(), game.Comp("CompSkin").dump()));
}

TEST(ChestTest, WhoSkipsTheCardsSeesThemWhole) {
    Driver game;
    openWindow(game, {{30004, 1}});
    game("click ChestPop/btn_box");
    game("run 0.5");
    game("holes"); // from here on no frame may lack a picture
    game("click ChestPop/btn_skip");
    game("run 0.2");
    EXPECT_TRUE(game.Shows("ChestPop/cards/ChestCard"));
    EXPECT_EQ(game("holes")["holes"].dump(), "[]");
}
