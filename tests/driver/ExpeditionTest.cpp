// Expeditions, as a player sends them.
#include "Driver.h"

// Sends rockets from the mine's window and checks the stored expedition beside what is shown. Each
// test starts with openWindow, then picks an offer with choose and send, or uses travel to put
// whole trips behind it without the window. The journey passes by the clock or by a film, and
// collect takes the reward of the offer that was sent. Buttons that must work once are clicked
// twice, the second time by Try, which may fail.
static json explore(Driver& game) { return game.Comp("CompExplore"); }

// A mine whose second rock slide is cleared, at the expeditions' window.
static void openWindow(Driver& game) {
    game("ready");
    game("send PlayCarToon {\"isPlay\":true}");
    game("gm addCash 10001 1e12");
    game.OpenTiers(10);
    // The clock moves on after each step, so the work begun by the first is over when the second
    // reports it done.
    for (std::string step : {"0", "2", "3"}) { // begun, done, cleared away
        game(R"(send OpeBarrier {"areaId":4001,"tier":11,"isFree":true,"opeType":)" + step + "}");
        game("clock 70");
        game("run 1");
    }
    game("send SignIn {\"day\":1}"); // or its button would come first
    game.Restart();
    game("click GameUI/left/event_list/BtnEvent");
    game("run 1");
}

// The reminders are kept as JSON inside a text setting, so they are parsed a second time. Gives an
// empty text if no such entry is stored. Times are texts, too, and are compared as such.
static std::string reminder(Driver& game) { // when the player is told that the rocket has landed
    const auto stored = json::parse(game("settings")["settings"]["vornak_reminders"].get<std::string>());
    for (auto& entry : stored["list"])
        if (entry["title"] == "The rocket has landed") return entry["time"];
    return "";
}

static void choose(Driver& game) {
    game("click ExploreUI/explore_info/btn_select_explore");
    game("run 1");
}

static void send(Driver& game, const std::string& offer = "ExploreOffer") {
    const std::string start = "click ExploreListUI/list/" + offer + "/btn_finish";
    game(start);
    // An eager second tap. The window may have closed by now, so a failure is fine, but a second
    // journey must not begin.
    game.Try(start);
    game("run 1");
    EXPECT_FALSE(game.Try("ui ExploreListUI")["ok"]);
}

// There and back, unseen.
static void travel(Driver& game) {
    game(R"(send OpeExplore {"opeType":2,"id":1001})");
    // Longer than the journey, which has to be over before the next line can fetch the rocket.
    game("clock 301");
    game(R"(send OpeExplore {"opeType":4,"id":1001})");
    game.Celebrate();
}

static bool minersWalk(Driver& game) {
    const std::string one = "ExploreUI/BaseBgNode/left_top";
    const auto before = game.Part(one)["x"];
    game("run 4"); // they dig for three seconds
    return game.Part(one)["x"] != before;
}

// The offer must be the one that was sent, counted from 0, because the expected reward is read
// from it. This happens before the click, while the list still holds what was promised.
static void collect(Driver& game, size_t offer = 0) {
    const double reward = explore(game)["randomExploreLists"][offer]["rewardInfos"][0]["num"], before = game.Gems();
    game("click ExploreUI/explore_info/btn_finish");
    // Were this second tap paid as well, the gems would have grown by twice the reward.
    game.Try("click ExploreUI/explore_info/btn_finish");
    game("run 0.5");
    EXPECT_EQ(game.Gems() - before, reward);
    EXPECT_TRUE(explore(game)["curExploreInfo"].is_null());
    game.Celebrate();
}

TEST(ExpeditionTest, TheFirstOneIsSentSpedUpAndUnpacked) {
    Driver game;
    openWindow(game);
    choose(game);
    EXPECT_FALSE(game.Try("click ExploreListUI/list/BtnRoll")["ok"]);
    send(game);
    EXPECT_EQ(explore(game)["exploreTime"], 1);
    EXPECT_LT(game.Filled("ExploreUI/explore_info/bar_time"), 0.1) << "the journey has just begun";
    game("click ExploreUI/explore_info/btn_dark"); // not yet
    game("run 0.5");
    EXPECT_FALSE(explore(game)["curExploreInfo"].is_null());
    EXPECT_TRUE(minersWalk(game));
    game("click ExploreUI/BaseBgNode/btn_close");
    game("run 1");
    game("click GameUI/left/event_list/BtnEvent");
    game("run 1");
    EXPECT_TRUE(minersWalk(game)) << "the player has come back";
    game.WatchFilm("ExploreUI/explore_info/btn_ad"); // as long as the whole journey
    collect(game);
}

TEST(ExpeditionTest, OtherPlacesOnRequestAndARocketThatNeedsNobody) {
    Driver game;
    openWindow(game);
    // The very first list has no button for other places, so one trip has to be over before he can
    // ask for them.
    travel(game);
    choose(game);
    for (int roll = 1; roll <= 2; roll++) { // the first time for nothing, then for a film
        // A copy, taken anew in each round, so the second roll is compared with what the first one
        // brought.
        const auto offers = explore(game)["randomExploreLists"];
        ASSERT_EQ(offers.size(), 3u);
        game("click ExploreListUI/list/BtnRoll");
        game("run 1");
        if (roll == 1) game("click RollTip/btn_yes");
        else game.WatchFilm("RollTip/btn_video");
        game("run 1");
        EXPECT_NE(explore(game)["randomExploreLists"], offers);
        EXPECT_EQ(explore(game)["resetNum"], roll);
    }
    send(game, "ExploreOffer[1]");
    EXPECT_EQ(explore(game)["curExploreInfo"]["id"], explore(game)["randomExploreLists"][1]["exploreId"]);
    const auto landing = reminder(game);
    game.WatchFilm("ExploreUI/explore_info/btn_ad");
    // The film shortens the journey, and the reminder has to move with it, or he would be called
    // too late.
    EXPECT_LT(reminder(game), landing);

    game("kill");
    game("ready");
    game("clock 50000");
    game("send SignIn {\"day\":2}");
    game.Celebrate();
    game.Try("click IdleCashPop/btn_close");
    game("run 1");
    game("click GameUI/left/event_list/BtnEvent");
    game("run 1");
    // Offer 1 again, as sent above: the choice and its reward have outlasted the kill.
    collect(game, 1);
}

TEST(ExpeditionTest, ARocketThatLandedMeanwhileIsHeardBackInTheMine) {
    Driver game;
    openWindow(game);
    choose(game);
    send(game);
    game("click ExploreUI/BaseBgNode/btn_close");
    game("run 1");
    game("click GameUI/bottom/btn_map");
    game("run 3");
    game("clock 301");
    // Asking for the sounds also empties the list, so the count below covers just the way back
    // into the mine.
    game("sounds");
    game("back");
    game("run 2");
    const json heard = game("sounds")["sounds"];
    EXPECT_EQ(std::ranges::count(heard, "music/pop_open"), 1);
}

TEST(ExpeditionTest, ThreeADay) {
    Driver game;
    openWindow(game);
    for (int trip = 1; trip <= 3; trip++) travel(game);
    choose(game);
    // Three trips are used up, so this fourth request is answered by a tip in place of the list.
    EXPECT_FALSE(game.Try("ui ExploreListUI")["ok"]);
    EXPECT_EQ(game.Text("CommonTip/CommonTipItem/txt_title"), "The crew rests until tomorrow.");
    game("clock 86400");
    game("run 1");
    game.Celebrate(); // yesterday's missions are paid
    choose(game);
    EXPECT_TRUE(game.Try("ui ExploreListUI")["ok"]);
}

TEST(ExpeditionTest, MidnightBringsOtherPlacesToTheOpenList) {
    Driver game;
    openWindow(game);
    travel(game);
    choose(game);
    // Two frames of 43260 seconds make 86520, a day and two minutes, so midnight is passed at
    // whatever hour the test begins. The list stays open meanwhile.
    game("frames 2 43260"); // past midnight
    game("run 2");
    game.Celebrate(); // yesterday's missions are paid
    const auto offers = explore(game)["randomExploreLists"];
    EXPECT_EQ(offers.size(), 3u);
    send(game);
    // The open window must have taken over the new places: an old one, sent from a stale list,
    // wouldn't be among the offers any more.
    const auto id = explore(game)["curExploreInfo"]["id"];
    EXPECT_TRUE(std::ranges::any_of(offers, [&](auto& offer) { return offer["exploreId"] == id; })) << "else it brings nothing";
}
