// A travelling fair, from its announcement to the last reward.
#include "Driver.h"

namespace {
// Leads the player through travelling fairs by moving the calendar: Away passes time with the game
// closed, the away command with it running. SetUp opens the mine and the first planet, which the
// way over the map needs. ToTheMap and ToTheFair go by real buttons and call Answer when something
// lies in the way, while Dig and Raise send requests directly to get tasks done quickly. Texts,
// gems, the current mine and the stored fairs then show which stage the fair has reached.
struct FairTest : testing::Test {
    Driver game{{"--now", "2027-01-08T12:00:00Z"}}; // the Lantern Night begins on the 15th at eight

    void SetUp() override {
        game("ready");
        game(R"(send PlayCarToon {"isPlay":true})");
        game.OpenTiers(16);
        game.OpenFirstPlanet();
        game("gm addSuperCash 5000");
    }
    // Begins at tier 1 in each call. Dig(3005, 11) after Dig(3005, 9) asks for the first nine
    // again before it comes to the two new ones.
    void Dig(int mine, int tiers) {
        for (int tier = 1; tier <= tiers; tier++)
            game("send UnlockTier " + json{{"mineId", mine}, {"buyType", 0}, {"autoUnlock", true}, {"tierId", tier}}.dump());
    }
    void Raise(int mine, int tier, int levels) {
        game("send AreaUpgrade " +
             json{{"areaId", mine}, {"upValue", levels}, {"areaType", 1}, {"tier", tier}, {"isConsume", false}}.dump());
    }
    void Away(double hours) { // the game is closed, for less than a day at a time
        // Cuts the absence into restarts of at most 80000 seconds. 145 hours are 522000 seconds:
        // six times 80000, then 42000.
        for (double left = hours * 3600; left > 0; left -= 80000) game("restart " + std::to_string(std::min(left, 80000.)));
        game("ready");
        game("run 1");
    }
    // Tries each window once, in this order, and minds none that is missing. What comes up behind
    // another is met by the next call, so callers repeat it.
    void Answer() { // whatever the mine tells or offers
        for (auto pop : {"CommonPop", "FunctionUnlockPop", "IdleCashPop/PopFrame/btn_close", "GiftPop/PopFrame/btn_close",
                         "RandomEventUI/btn_left", "RandomEventUI/btn_refuse", "RandomEventUI/btn_ok"})
            game.Try(std::string("click ") + pop);
        game("run 0.7");
    }
    // A map button that can't be clicked is taken as covered, so he answers what lies there and
    // tries again. After 60 rounds he gives up, and the caller's checks fail in place of an
    // endless loop.
    void ToTheMap() {
        for (int i = 0; i < 60 && !game.Shows("MainUI"); i++)
            if (!game.Try("click GameUI/bottom/btn_map")["ok"]) Answer();
            else game("run 2");
    }
    void ToTheFair() { // by way of the map
        ToTheMap();
        // The fair's place may lie outside the view. Each miss pulls the map 200 to the left,
        // until the place can be clicked or 20 tries are over.
        for (int i = 0; i < 20 && !game.Shows("ActivityUI"); i++)
            if (!game.Try("click MainUI/map/activity")["ok"]) game("drag 500 800 300 800 0.3");
            else game("run 1");
        EXPECT_TRUE(game.Shows("ActivityUI"));
    }
    int Mine() { return game.Comp("CompMap")["curAreaId"]; }
};
} // namespace

TEST_F(FairTest, IsAnnouncedPlayedAndPaidOnce) {
    // 145 hours after noon on the 8th it is 13:00 on the 14th, 19 hours before the opening. The
    // few seconds played since then turn the sign below into 18h 59m.
    Away(6 * 24 + 1); // nobody went to the first fair; the second is announced
    ToTheFair();
    EXPECT_EQ(game.Text("ActivityUI/bottom_activity/title"), "Opens in 18h 59m");
    EXPECT_EQ(game.Text("ActivityUI/bottom_badge/time/title"), "4d 6h") << "the hardest task's time doesn't run yet";
    game("click ActivityUI/btn_locked");
    EXPECT_EQ(Mine(), 4001);
    game("back");

    // Now it is about half past eight on the 15th, half an hour into the fair.
    Away(19.5);
    ToTheFair();
    game("click ActivityUI/btn_enter");
    game("run 5");
    ASSERT_EQ(Mine(), 3005);
    Answer();
    const std::string side = "GameUI/left/event_list/BtnEvent";
    // Finds the fair's clock by its picture, as other buttons may stand before it. Places 0 and 1
    // are looked at; if neither has it, place 2 is clicked.
    int clock = 0;
    while (clock < 2 && game.Picture(side + "[" + std::to_string(clock) + "]/icon") != "event/icon_5") clock++;
    game("click " + side + "[" + std::to_string(clock) + "]");
    game("run 1");
    EXPECT_FALSE(game.Shows("ActivityUI/btn_enter")) << "he is there";
    game("click ActivityUI/PopFrame/btn_close");
    game("run 1");
    game("gm addCash 50005 1e30");
    Dig(3005, 9);
    EXPECT_EQ(game.Text("CommonTip/FairTask/txt_name"), "Reach tier 8");
    Raise(3005, 4, 24);
    game("run 1");
    Answer();
    game("click SingleMineItem/btn_up");
    game("run 1");
    EXPECT_EQ(game.Picture("UpgradePop/btn_upgrade/price/icon"), game.Picture("GameUI/top/cash_current/icon"))
        << "levels cost what this mine earns";
    game("back");
    game("run 1");
    game("click GameUI/mid/task/btn");
    game("run 1");
    const std::string task = "ActivityUI/list/list/FairTask[2]/bar"; // two are done
    EXPECT_EQ(game.Text(task + "/title"), "9 / 14");
    // 9 of 14 is 0.643. The bar is measured from its picture, hence the tolerance.
    EXPECT_NEAR(game.Filled(task), 9 / 14., 0.05);
    EXPECT_EQ(game.Text("ActivityUI/bottom_activity/title"), "Ends in 4d 23h");
    EXPECT_FALSE(game.Shows("ActivityUI/btn_claim"));
    game("click ActivityUI/PopFrame/btn_close");

    // The digging ends while he looks on. What he has earned waits, is paid by one tap, and never again.
    Dig(3005, 11); // past the next rocks
    // 119 hours after half past eight on the 15th it is about half past seven on the 20th, shortly
    // before the end. The 1900 seconds below, nearly 32 minutes, then carry the running game over
    // it.
    Away(119);
    for (int i = 0; i < 4; i++) Answer();
    game("away 1900");
    for (int i = 0; i < 20 && !game.Shows("ActivityEventPop"); i++) game("run 0.5");
    EXPECT_TRUE(game.Shows("MainUI"));
    EXPECT_EQ(Mine(), 4001);
    game("click ActivityEventPop/PopFrame/btn_close");
    game("run 1");
    ToTheFair();
    // Found at position 0, so the text has to begin with this word.
    EXPECT_EQ(game.Text("ActivityUI/bottom_activity/title").find("Rewards: "), 0u);
    double gems = game.Gems();
    game("click ActivityUI/btn_claim");
    game("run 1");
    // The rewards of the two finished tasks, paid together by one tap.
    EXPECT_EQ(game.Gems(), gems + 10 + 15);
    EXPECT_TRUE(game.Shows("CommonPop"));
    game("kill 60");
    game("ready");
    ToTheFair();
    EXPECT_EQ(game.Text("ActivityUI/bottom_activity/title"), "Closes in 22h 56m") << "until then an hour is on sale";
    game("click ActivityUI/btn_claim");
    // After a kill and a second click the gems are the same: the payment was saved with the claim.
    EXPECT_EQ(game.Gems(), gems + 10 + 15);
    game("click ActivityUI/bottom_badge");
    game("run 0.5"); // the tip before has left
    EXPECT_EQ(game.Text("CommonTip/CommonTipItem/txt_title"), "The time for the elite badge is over.");
    EXPECT_EQ(game.Text("MainUI/map/activity/txt_time"), "Closes in 22h 56m");
    EXPECT_EQ(game.Text("MainUI/map/activity/txt_idlecash"), "") << "nobody can fetch it";

    // One more hour, in which another task is done.
    game("click ActivityUI/btn_enter");
    game("run 1");
    EXPECT_EQ(game.Text("ActivityEventPop/gifts/ShopItemCell[0]/title"), "x25") << "the task above the next rocks";
    game("click ActivityEventPop/btn_buy");
    game("run 5");
    EXPECT_EQ(game.Gems(), gems + 10 + 15 - 500);
    ASSERT_EQ(Mine(), 3005);
    Dig(3005, 14);
    // Counted anew, since the hour has been paid for. From here on just the third task's 25 may be
    // added.
    gems = game.Gems();
    // Six minutes more than the hour he bought, spent with the game closed, so its end has to be
    // noticed at the next start.
    Away(1.1); // the hour ends without him
    for (int i = 0; i < 20 && !game.Shows("ActivityEventPop"); i++) Answer();
    EXPECT_EQ(Mine(), 4001);
    game("click ActivityEventPop/btn_goto_event");
    game("run 2");
    EXPECT_TRUE(game.Shows("MainUI"));

    // The fair leaves, and sends after him what he hasn't collected.
    Away(23);
    for (int i = 0; i < 20 && !game.Shows("ActivityEventPop"); i++) Answer();
    // A day has passed since the end, and the reward that he didn't claim arrives by itself. The
    // check after one more hour shows that it comes once.
    EXPECT_EQ(game.Gems(), gems + 25);
    game("click ActivityEventPop/btn_goto_event");
    game("run 1.5");
    EXPECT_TRUE(game.Shows("CommonPop"));
    Away(1);
    EXPECT_EQ(game.Gems(), gems + 25);
    json fairs = game.Comp("CompActivity");
    EXPECT_EQ(fairs["activityBadges"]["2005"], json({20051, 20052, 20053}));
    EXPECT_EQ(fairs["historyActivity"].back(), 2005);
}

TEST_F(FairTest, TheWayThereIsHeardFromAMineToo) {
    // 164.5 hours after noon on the 8th: half past eight on the 15th, with the second fair open.
    Away(6 * 24 + 20.5);
    for (auto sound : {"music/big_upgrade", "music/travel"}) { // it begins with a fanfare
        // Each round begins in the mine at home, not on the map, so the way there has both to
        // leave a mine and to be heard.
        game(R"(send EnterMap {"areaId":4001})");
        game("run 3");
        for (int i = 0; i < 4; i++) Answer();
        game("open ActivityUI");
        game("run 1");
        // Empties the list of sounds, so the click on the window before doesn't count.
        game("sounds");
        game("click ActivityUI/btn_enter");
        game("run 3");
        const json heard = game("sounds")["sounds"];
        EXPECT_EQ(std::ranges::count(heard, sound), 1) << heard;
        EXPECT_EQ(Mine(), 3005);
    }
}

TEST_F(FairTest, ItsFarewellFollowsAnOfferLeftOpen) {
    Away(6 * 24 + 20.5);
    ToTheFair();
    game("click ActivityUI/btn_enter");
    game("run 5");
    ASSERT_EQ(Mine(), 3005);
    game("gm addCash 50005 1e30");
    Dig(3005, 1);
    game("gm addCash 30001 30");
    // Takes the id from the reply, so the test holds for whichever miner is handed out.
    const int miner = game(R"(send UnlockSuperBoss {"isVip":false})")["reply"]["superbossId"];
    game.Manager(2, 1, miner, 3005);
    Away(119);
    for (int i = 0; i < 4; i++) Answer();
    game("away 1900");
    for (int i = 0; i < 20 && !game.Shows("ActivityEventPop"); i++) game("run 0.5");
    EXPECT_TRUE(game.Shows("ActivityEventPop/btn_buy"));
    EXPECT_FALSE(game.Shows("ActivityEventPop/txt_managers")) << "one more hour needs her";
    // 25 hours, more than the day for which the fair stays after its end. The offer is left open
    // all the while and has to give way to the farewell.
    game("away 90000"); // meanwhile the fair leaves
    game("run 5");
    EXPECT_TRUE(game.Shows("ActivityEventPop/btn_goto_event"));
    EXPECT_TRUE(game.Shows("ActivityEventPop/txt_managers"));
}

TEST_F(FairTest, TheNextOneTakesOverTheOpenWindowAndThePlaceOnTheMap) {
    Away(24 * 7);
    ToTheFair();
    const std::string title = "ActivityUI/PopFrame/title", words = "ActivityUI/txt_description", place = "MainUI/map/activity";
    const std::string first = game.Text(title), told = game.Text(words);
    EXPECT_EQ(game.Text(place), first);
    // A week passes with the window open. The old title and words were kept above, so it shows
    // whether the window and the sign on the map change without being opened again.
    game("away " + std::to_string(7 * 86400));
    game("run 3");
    EXPECT_NE(game.Text(title), first);
    EXPECT_NE(game.Text(words), told);
    EXPECT_EQ(game.Text(place), game.Text(title));
}

TEST_F(FairTest, AFilmThatOutlastsItSellsNobodyAtHome) {
    auto atHome = [this] { return game.Comp("CompMap")["mapList"][0]["areaList"][0]["bossDic"]["Miner"]["bossList"].size(); };
    game.Hire(1);
    for (int i = 0; i < 6; i++) Answer();
    game("open ActivityUI");
    game("run 1");
    game("click ActivityUI/btn_enter");
    game("run 5");
    Answer();
    ASSERT_EQ(Mine(), 3001);
    game("gm addCash 50001 1e30");
    // Somebody has to be there to be sold, or the sale below would have nothing to begin with.
    game.Manager(0, 1, 0, 3001);
    game("run 1");
    const size_t before = atHome();
    // With nobody at home, a sale that struck the wrong mine would go unseen.
    ASSERT_GT(before, 0u);
    game("open SellMagPop");
    game("run 1");
    game("click SellMagPop/btn_sell_all");
    game("run 2");
    // The film of the sale is still running when the fair ends and he is brought home. The sale
    // must not be carried out on the managers of the mine he now stands in.
    game("away " + std::to_string(5 * 86400));
    game("run 5"); // the end of the fair's mine ends the film, too
    EXPECT_EQ(Mine(), 4001);
    EXPECT_FALSE(game.Shows("InternalAdUI"));
    EXPECT_EQ(atHome(), before);
    EXPECT_TRUE(game.Comp("CompMap")["curActivityArea"]["bossDic"]["Miner"]["bossList"].empty());
}

TEST_F(FairTest, WhatHappensThereOnceHeHasLeftIsNews) {
    auto isMarked = [this] {
        for (int i = 0; i < 3; i++) {
            const std::string button = "GameUI/left/event_list/BtnEvent[" + std::to_string(i) + "]";
            if (game.Picture(button + "/icon") == "event/icon_1") return game.Pages(button).find("tip=1") != std::string::npos;
        }
        // Fails aloud, since a plain false would pass for the expected answer in the first round.
        ADD_FAILURE() << "no button leads to the fair";
        return false;
    };
    game("open ActivityUI");
    game("run 1");
    game("click ActivityUI/btn_enter");
    game("run 5");
    game("gm addCash 50001 1e30");
    Dig(3001, 5);
    // First he leaves with all tiers seen, and there is no mark. Then he leaves while rocks are
    // being cleared, and the clock moves on after he has gone, so the work ends without him.
    for (const bool waits : {false, true}) {
        if (waits) game(R"(send OpeBarrier {"opeType":0,"areaId":3001,"tier":6,"isFree":false})");
        ToTheMap();
        if (waits) game("clock 86400");
        game(R"(send EnterMap {"areaId":4001})");
        game("run 5");
        EXPECT_EQ(isMarked(), waits) << (waits ? "the rocks are gone" : "he has seen them");
        // Back to the fair, so the second round starts there and can leave it again.
        game(R"(send EnterMap {"areaId":3001})");
        game("run 5");
    }
}
