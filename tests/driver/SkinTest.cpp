// The wardrobe, as a player uses it.
#include "Driver.h"

namespace {
// GoogleTest builds this fixture anew for each test, so the setup in the constructor runs before
// every test body and each test has a Driver of its own.
struct SkinTest : testing::Test {
    Driver game;

    // A mine with people at work, and a few cards out of chests.
    SkinTest() {
        game("ready");
        game("send PlayCarToon {\"isPlay\":true}");
        game("gm addCash 10001 1000000000");
        game.OpenTiers(3);
        for (int station : {1, 2, 3}) game.Hire(station);
        game("send UseSkin {\"id\":101}"); // refused: it is worn
        game("gm addSkin 113 1");          // a miner's, legendary: one card to the next level
        game("gm addSkin 205 1");          // an operator's
        game.Restart();
    }
    // Looks for the page anywhere in the string that Pages returns, so a test can ask for one
    // controller without knowing the others or their order.
    bool Has(const std::string& path, const std::string& page) { return game.Pages(path).find(page) != std::string::npos; }
    // Reads the text on the screen, not a stored value, so what it returns is already rounded for
    // display.
    double Income() { return game.Number("GameUI/top/cash_idle/txt_value"); }
};
} // namespace

TEST_F(SkinTest, AnOutfitIsPutOnAndSeenInTheMineAtOnce) {
    const double before = Income();
    EXPECT_EQ(game("scene")["tiers"][0]["workers"][0]["worn"], "default");
    game("open CollectionUI 1");
    const std::string card = "CollectionUI/list/SkinCard[0]"; // owned and the best: it comes first
    // This has to be checked before the click on the card, because looking at the card clears it.
    EXPECT_TRUE(Has(card, "newCtr=1"));
    // Read while the outfit is still off: "+110%" gives 110, and the income must then grow by the
    // factor 1 + 110 / 100 = 2.1, give or take 0.05.
    const double promised = game.Number(card + "/more"); // "+110%"
    game("click " + card);
    game("run 0.5");
    EXPECT_EQ(game.Text("CollectionUI/skinInfo/txt_name"), "Star Walker");
    EXPECT_TRUE(Has(card, "newCtr=0")) << "it was looked at";
    game("click " + card + "/btnAct");
    game("run 0.2");
    EXPECT_TRUE(Has(card, "active=1"));
    game("click CollectionUI/BaseBgNode/btn_close");
    game("run 2");
    const auto scene = game("scene");
    // The outfit belongs to one station: 113 dresses the miner, while the worker in the elevator
    // stays in the default one.
    EXPECT_EQ(scene["tiers"][0]["workers"][0]["worn"], "space");
    EXPECT_EQ(scene["elevator"]["workers"][0]["worn"], "default");
    const double dressed = Income();
    // Without this bound a promise of 0 would let the check below pass with an income that never
    // changed.
    EXPECT_GT(promised, 50);
    EXPECT_NEAR(dressed / before, 1 + promised / 100, 0.05) << "as the mine rounds it";

    // More cards of what is worn make it better without another tap.
    game("gm addSkin 113 7");
    // Nothing is put on between the new cards and the kill, so both the outfit and its higher
    // level must come back by themselves.
    game.Restart("kill");
    EXPECT_EQ(game("scene")["tiers"][0]["workers"][0]["worn"], "space");
    EXPECT_GT(Income(), dressed * 1.1);
    game("open CollectionUI 1");
    game("run 0.5");
    EXPECT_EQ(game.Text(card + "/txt_level"), "Lv 4");
    EXPECT_EQ(game.Text(card + "/barFragment/txt_value"), "2 / 5");
}

TEST_F(SkinTest, WhoHasAllCardsIsSentToNoChest) {
    // Station plus outfit gives the id, from 100 + 1 = 101 to 300 + 14 = 314: three stations with
    // 14 outfits each, 42 in all.
    for (int station : {100, 200, 300})
        for (int outfit = 1; outfit <= 14; outfit++) game("gm addSkin " + std::to_string(station + outfit) + " 1000");
    game("send UseSkin {\"id\":113}"); // the guide is over: the way to the shop is there
    game.Restart();
    game("open CollectionUI 1");
    game("run 0.5");
    game("click CollectionUI/btnShop");
    game("run 0.5");
    EXPECT_FALSE(game.Shows("ShopUI"));
    // The whole answer is searched as text, so it doesn't matter which part of the tip holds the
    // words.
    EXPECT_NE(game("ui CommonTip").dump().find("are complete"), std::string::npos);
}

TEST_F(SkinTest, TabsShowEachStationsOutfits) {
    game("send UseSkin {\"id\":113}"); // the guide is over: the tabs are there
    game("open CollectionUI 0");
    game("run 0.5");
    EXPECT_EQ(game.Text("CollectionUI/BaseBgNode/title"), "Elevator");
    // The constructor added a card of 205 and none from the 300s, so the elevator's tab is marked
    // as new and the warehouse's is not.
    EXPECT_TRUE(Has("CollectionUI/tap_elevator", "newCtr=1"));
    EXPECT_TRUE(Has("CollectionUI/tap_warehouse", "newCtr=0"));
    game("click CollectionUI/list/SkinCard[4]"); // not owned: shown, but nothing to put on
    game("run 0.5");
    // Try hands back an answer whose "ok" can be read, which suits a click that is meant to fail.
    EXPECT_FALSE(game.Try("click CollectionUI/list/SkinCard[4]/btnAct")["ok"]);
    game("click CollectionUI/tap_warehouse");
    game("run 0.5");
    EXPECT_EQ(game.Text("CollectionUI/BaseBgNode/title"), "Warehouse");
    EXPECT_TRUE(Has("CollectionUI/list/SkinCard[0]", "active=1"));
    EXPECT_TRUE(Has("CollectionUI/list/SkinCard[1]", "lockCtr=0"));
    // Neither the change of tabs nor the click on a card that isn't owned has touched what the
    // miners wear.
    EXPECT_EQ(game.Comp("CompSkin")["useSkinDic"]["Miner"], 113);

    game("click CollectionUI/BaseBgNode/btn_close");
    game("run 1");
    auto hasMark = [&] { return game.Shows("MainUI/map/collect/mark"); };
    // 86400 seconds are one day. The second round shows that the mark comes back on the next day,
    // after it was used up on the first.
    for (int day : {1, 2}) {
        SCOPED_TRACE(day);
        game("away 86400");
        // Back in 101, the miners leave the better 113 unused, and that is what the mark points
        // to.
        game("send UseSkin {\"id\":101}");
        game("open MainUI");
        game("run 4");
        EXPECT_TRUE(hasMark()) << "a better one hangs there";
        game("click MainUI/map/collect"); // the map has come to it
        game("run 1");
        EXPECT_EQ(game.Text("CollectionUI/BaseBgNode/title"), "Miners") << "on this tab";
        game("send UseSkin {\"id\":113}");
        game("click CollectionUI/BaseBgNode/btn_close");
        game("run 1");
        // Again a better outfit hangs unused, just as when the mark was up, so here it is the
        // daily limit that must keep the mark away.
        game("send UseSkin {\"id\":101}");
        game("run 2");
        EXPECT_FALSE(hasMark()) << "once a day";
    }
}

// No UseSkin is sent here, which in other tests ends the guide. The miners' tab and the card's
// button must work all the same.
TEST_F(SkinTest, WhatOtherChestsBroughtIsInReachBeforeTheGuideIsDone) {
    game("open CollectionUI 0");
    game("run 0.5");
    game("click CollectionUI/tap_miner");
    game("run 0.5");
    game("click CollectionUI/list/SkinCard[0]");
    game("run 0.5");
    game("click CollectionUI/list/SkinCard[0]/btnAct");
    EXPECT_EQ(game.Comp("CompSkin")["useSkinDic"]["Miner"], 113);
}

TEST_F(SkinTest, ADoubleTapOnACardPutsNothingOn) {
    game("open CollectionUI 1");
    game("run 0.5");
    // The place is measured before the first tap, as the card changes its size once it is chosen.
    const json card = game.Part("CollectionUI/list/SkinCard[0]");
    const auto tap = "tap " + game.At(card, 0.5, 0.9); // there its button appears
    const json worn = game.Comp("CompSkin")["useSkinDic"];
    // The first tap chooses the card, and the second lands 0.25 later where the button has just
    // appeared. The last wait gives the button time to accept the tap that follows the loop.
    for (const char* line : {tap.c_str(), "run 0.25", tap.c_str(), "run 0.6"}) game(line);
    EXPECT_EQ(game.Comp("CompSkin")["useSkinDic"], worn);
    // The same tap now works. This proves that it does hit the button, so the check before it did
    // not pass through a miss.
    game(tap);
    EXPECT_NE(game.Comp("CompSkin")["useSkinDic"], worn);
}

TEST_F(SkinTest, TheNextCardLeavesNoTraceOfTheOneBefore) {
    game("open CollectionUI 1");
    game("run 0.5");
    const std::string first = "CollectionUI/list/SkinCard[0]", second = "CollectionUI/list/SkinCard[1]";
    // A chosen card is wider than the others, so its width tells whether it still counts as
    // chosen.
    auto width = [&](const std::string& card) { return game.Part(card)["w"].get<double>(); };
    const double plain = width(first);
    game("click " + first);
    game("run 0.1"); // while it still rises
    game("click " + second);
    game("run 0.5");
    EXPECT_NEAR(width(first), plain, 0.1);
    EXPECT_GT(width(second), plain + 5);
    game("click " + second + "/btnAct");
    game("click CollectionUI/BaseBgNode/btn_close");
    game("run 1");
    // The second card was chosen and put on before the window closed. Opened again, the window
    // must show it at its plain width.
    game("open CollectionUI 1");
    game("run 0.5");
    EXPECT_NEAR(width(second), plain, 0.1);
}

TEST_F(SkinTest, TheLevelUpWindowLeadsToTheOutfitOfItsStation) {
    game("send UseSkin {\"id\":113}");
    game("run 0.5");
    game("click SingleMineItem/btn_up");
    game("run 1");
    EXPECT_EQ(game.Text("UpgradePop/upgrade_card/txt_level"), "Lv 2");
    game("click UpgradePop/upgrade_card");
    game("run 1");
    // The test touches neither a tab nor a card here: the click on the upgrade card alone must
    // choose both.
    EXPECT_EQ(game.Text("CollectionUI/BaseBgNode/title"), "Miners");
    EXPECT_EQ(game.Text("CollectionUI/skinInfo/txt_name"), "Star Walker");
}
