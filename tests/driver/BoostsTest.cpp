// The boosts, as a player takes them.
#include "Driver.h"

static constexpr double Hour = 3600;

// A mine where the ad boost is open.
static void openMine(Driver& game) {
    // The restart comes last because unlocking puts rewards on show, and they would lie over the
    // buttons the tests tap.
    game("ready");
    game("send PlayCarToon {\"isPlay\":true}");
    game("gm addCash 10001 1000000000");
    game.OpenTiers(4);
    game.Restart();
}

// The stored length of the boost, not what is left of it: after the first film it still reads four
// hours while the button already says 3h 59m. It reads 0 once the boost has ended.
static double boostSeconds(Driver& game) { return game.Comp("CompMap")["mapList"][0]["areaList"][0]["adBoostTimeLast"]; }

TEST(BoostsTest, ARewardWaitsForTheEndOfAFilm) {
    Driver game;
    openMine(game);
    for (int station : {1, 2, 3}) game.Hire(station); // the mine goes on behind the film
    game("click GameUI/bottom/btn_boost");
    game("run 1");
    game("click AdBoostPop/btn_video");
    game("run 5");
    // Empties the list of sounds, so that the next reply holds only what is heard during the rest
    // of the film.
    game("sounds");
    const double gold = game.Gold();
    game("gm addItem 60003 1"); // as midnight can bring one
    // With the 5 seconds before, this makes 40, enough to reach the end card. The item's window
    // must still be held back there and appear only when the film is closed.
    game("run 35");
    EXPECT_FALSE(game.Shows("CommonPop"));
    EXPECT_GT(game.Gold(), gold);
    const json reply = game("sounds"), heard = reply["sounds"];
    EXPECT_EQ(heard.size(), std::ranges::count(heard, "music/dig")) << "the mine is heard through it: " << heard;
    EXPECT_NE(reply["music"], "") << "and so is its music";
    game("click InternalAdUI/n8/btn_close");
    game("run 1");
    EXPECT_TRUE(game.Shows("CommonPop"));
}

TEST(BoostsTest, AFilmPaysOnceHoweverItsEndCardIsLeftAndNothingBefore) {
    Driver game;
    openMine(game);
    // Begins with "ready" because it also follows a restart. The boost window may still be open
    // from the time before, and then the button below it is not tapped.
    auto watch = [&](int seconds) {
        game("ready");
        game("run 2");
        if (!game.Shows("AdBoostPop")) game("click GameUI/bottom/btn_boost");
        game("run 1");
        game("click AdBoostPop/btn_video");
        game("run " + std::to_string(seconds));
    };
    // Twenty seconds end before the reward is due. The restart throws that film away, so the next
    // one starts from nothing and its first 20 seconds pay nothing either.
    watch(20);
    game("restart");
    watch(20);
    EXPECT_EQ(boostSeconds(game), 0) << "he has missed its end";
    // The minute away must not count as watching. The film is still up afterwards, and 20 more
    // seconds complete it.
    game("away 60");
    EXPECT_TRUE(game.Shows("InternalAdUI")) << "it goes on";
    game("run 20");
    game("away 60"); // from the end card
    game("run 1");
    EXPECT_FALSE(game.Shows("InternalAdUI"));
    // What one film is worth. The next is ended by a restart on its end card instead of a tap, and
    // must add exactly the same, hence twice this value.
    const double film = boostSeconds(game);
    EXPECT_GT(film, 0);
    watch(40);
    game("restart");
    game("ready");
    EXPECT_EQ(boostSeconds(game), film * 2);
}

TEST(BoostsTest, FilmsMultiplyTheIncomeUpToTheLimit) {
    Driver game;
    openMine(game);
    EXPECT_EQ(boostSeconds(game), 0);
    game("click GameUI/bottom/btn_boost");
    game("run 1");
    // WatchFilm taps the button twice, so a second tap that counted would show here as eight
    // hours.
    game.WatchFilm("AdBoostPop/btn_video");
    EXPECT_EQ(boostSeconds(game), 4 * Hour) << "two taps, one film, one reward";
    EXPECT_TRUE(game("sounds")["music"] != "") << "it plays on after the film";
    EXPECT_EQ(game.Text("GameUI/top/cash_current/timer/txt_rate"), "x2");
    EXPECT_EQ(game.Text("GameUI/bottom/btn_boost/title"), "3h 59m");

    game.WatchFilm("AdBoostPop/btn_video");
    game.WatchFilm("AdBoostPop/btn_video");
    // Three films of four hours reach the limit of twelve, and the button goes away.
    EXPECT_EQ(boostSeconds(game), 12 * Hour);
    EXPECT_FALSE(game.Shows("AdBoostPop/btn_video")) << "a film would add nothing";
    auto bar = [&] { return game.Part("AdBoostPop/progress/bar")["w"].get<double>(); };
    const double full = bar();
    // Twenty minutes in steps of one second. Together with the two further films of some 41
    // seconds each, about 21 minutes are missing from the full twelve hours, so a film can add
    // only those 21 minutes and not its four hours.
    game("frames 1200 1");
    EXPECT_GT(full, bar() + 10) << "one could see that it was full";
    EXPECT_NE(game.Text("AdBoostPop/txt_describe").find(" 21m"), std::string::npos) << "what it really adds";
    game.WatchFilm("AdBoostPop/btn_video");
    EXPECT_EQ(game.Text("AdBoostPop/txt_time").substr(0, 7), "11h 59m") << "to the limit again";

    // Twelve hours, the whole limit, so whatever was left has run out.
    game("clock 43200");
    game("run 2");
    EXPECT_EQ(boostSeconds(game), 0);
    EXPECT_EQ(game.Text("AdBoostPop/txt_time"), "0s");
    game.WatchFilm("AdBoostPop/btn_video");
    // Were the rest simply the end minus the present time, an hour back would make it 4h 59m.
    game("clock -3600");
    game("run 1");
    EXPECT_EQ(game.Text("AdBoostPop/txt_time").substr(0, 6), "3h 59m") << "a clock that goes back adds nothing";
    game("click AdBoostPop/PopFrame/btn_close");
    game("run 1");
    EXPECT_FALSE(game.Try("ui AdBoostPop")["ok"]);
    EXPECT_EQ(game.Text("GameUI/bottom/btn_boost/title"), "3h 59m");
    game("click GameUI/bottom/btn_boost");
    game("run 1");
    game("click AdBoostPop/btn_video");
    game("run 0.5");
    EXPECT_FALSE(game.Shows("CommonTip")) << "one tap asks for one film, also at the second visit";
}

// Both rounds look at mine 4001 beside the same rich mine 4002. Only the Revive before the second
// round differs, so a changed hint must come from the rebuilding.
TEST(BoostsTest, NoFilmIsUrgedOnHimForARebuiltMineBesideAFarRicherOne) {
    Driver game;
    openMine(game);
    game.OpenFirstPlanet();
    game.OpenTiers(1, 1, 4002);
    // Managers and 500 levels at all three stations make 4002 earn far more than 4001, which has a
    // single tier.
    for (int station : {1, 2, 3}) game.Manager(0, station, 0, 4002), game.Raise(station, 500, 4002);
    for (bool isNew : {true, false}) {
        if (!isNew) game(R"(send Revive {"areaId":4001})");
        game.OpenTiers(1);
        game.Restart();
        // The same rule is checked in three places: the hint on the mine's button, the hint on the
        // film's button, and the text, which names the best mine only after the rebuilding.
        EXPECT_EQ(game.Pages("GameUI/bottom/btn_boost"), isNew ? "tip=1" : "tip=0");
        game("click GameUI/bottom/btn_boost");
        game("run 1");
        EXPECT_EQ(game.Pages("AdBoostPop/btn_video"), isNew ? "adstate=0 tip=1" : "adstate=0 tip=0");
        EXPECT_EQ(game.Text("AdBoostPop/txt_describe").find("Your best mine") == std::string::npos, isNew);
    }
}

TEST(BoostsTest, HeldBoostsAndPaydaysAreUsedOnce) {
    Driver game;
    openMine(game);
    game("gm addItem 10320 3"); // x5 for an hour
    game("gm addItem 60002 2"); // the pay of an hour
    game.Restart();
    game("click GameUI/bottom/btn_strength");
    game("run 1");

    // Node 0 is the offer sold for money, so the bottles he holds begin at node 1.
    game("click PropUI/list_has_prop/boosts/PropNode[1]");
    game("run 1");
    game("click UseBuffPop/choice/btn_add");
    EXPECT_EQ(game.Text("UseBuffPop/txt_num_btn"), "2/3");
    game("click UseBuffPop/btn_use");
    // The window may already be closing, so this tap is allowed to fail. If it counted, fewer than
    // one of the three bottles would be left, or more than two hours would run.
    game.Try("click UseBuffPop/btn_use");
    game("run 1");
    auto bag = game.Comp("CompBag");
    EXPECT_EQ(bag["items"][0]["num"], 1);
    ASSERT_EQ(bag["usingItems"].size(), 1u);
    EXPECT_EQ(bag["usingItems"][0]["timeLast"], 2 * Hour);
    EXPECT_EQ(game.Text("PropUI/using_prop/icon_buff/title"), "5x");

    game("run 2");
    game("click CommonPop/btn_shade"); // the boost on show
    game("run 1");
    double before = game.Gold();
    game("click PropUI/list_has_prop/instants/PropNode");
    game("run 1");
    EXPECT_EQ(game.Text("UseBuffPop/txt_num_btn"), "1/2") << "how many, he chooses anew";
    game("click UseBuffPop/choice/btn_add");
    game("click UseBuffPop/btn_use");
    game("run 1");
    const auto thanks = game.Text("CommonPop/txt_desc");
    EXPECT_TRUE(thanks.find(" x2") != thanks.npos && thanks.find("+") != thanks.npos) << thanks;
    EXPECT_GT(game.Gold(), before);
    // Both paydays are used and their stack is gone. The one stack left is the last bottle.
    EXPECT_EQ(game.Comp("CompBag")["items"].size(), 1u);
}

// Nobody is hired here, so an hour's pay would be nothing. The payday must go to the bag instead
// of being spent.
TEST(BoostsTest, APaydayWaitsWhereNobodyWorksYet) {
    Driver game;
    game("ready");
    game("gm addItem 60002 1");
    game("run 1");
    EXPECT_EQ(game.Text("CommonPop/txt_desc"), "1-hour payday waits for you in Boosts");
}

TEST(BoostsTest, APaydayCallsOnlyWhereItPays) {
    Driver game;
    openMine(game);
    game.OpenSecondPlanet();
    game(R"(send UnlockMap {"unlockType":1,"unlockId":4011,"buyType":0})"); // nobody works on that planet yet
    game.Restart();
    game("gm addItem 60002 1");
    // Enters a mine, clears the windows and tells whether the boosts button calls. Going to 4011,
    // 4001 and back to 4011 shows that the answer follows the mine he is in and is not kept from
    // the last one.
    auto callsIn = [&](int mine) {
        game("send EnterMap " + json{{"areaId", mine}}.dump());
        game("run 3");
        game.Celebrate();
        return game.Pages("GameUI/bottom/btn_strength").find("tipState=1") != std::string::npos;
    };
    EXPECT_FALSE(callsIn(4011));
    EXPECT_TRUE(callsIn(4001));
    EXPECT_FALSE(callsIn(4011));
    game("open UseBuffPop 60002");
    game("run 1");
    EXPECT_EQ(game.Text("UseBuffPop/txt_info"), "Nothing is earned here right now");
}

TEST(BoostsTest, WhatHeHoldsCallsWhileNoBottleWorksUntilHeHasLooked) {
    Driver game;
    openMine(game);
    game("gm addItem 10320 1"); // x5 for an hour
    game.Restart();
    auto calls = [&] {
        game("run 1");
        return game.Pages("GameUI/bottom/btn_strength").find("tipState=1") != std::string::npos;
    };
    // Opening the window of boosts and closing it is what counts as having looked.
    auto look = [&] {
        game("click GameUI/bottom/btn_strength");
        game("run 2");
        game("click PropUI/PopFrame/btn_close");
    };
    EXPECT_TRUE(calls()) << "though it isn't new any more";
    look();
    EXPECT_FALSE(calls());
    game("gm addItem 10320 1");
    game.Celebrate();
    look();
    // Uses one of the two bottles and starts a film's boost beside it. The bottle lasts one hour
    // and the film four, so the label must show the shorter rest.
    game(R"(send UseItem {"id":10320,"num":1})");
    game(R"(send AdBoost {"areaId":4001,"target":0})");
    EXPECT_FALSE(calls());
    EXPECT_EQ(game.Text("WarehouseItem/strength/txt_time").substr(0, 3), "59m") << "the bottle's, not the film's";
    // 3700 seconds are just past the bottle's hour. The film then has a little under three hours
    // left, so the label begins with 2h.
    game("frames 3700 1");
    EXPECT_TRUE(calls()) << "it has run out, and another one lies there";
    EXPECT_EQ(game.Text("WarehouseItem/strength/txt_time").substr(0, 2), "2h") << "until the next of them ends";
    auto bottle = [&] { return game.Part("WarehouseItem/strength/bottle")["w"]; };
    // The width is taken twice, 0.3 seconds apart. A bottle that stands still would give the same
    // number.
    const auto size = bottle();
    game("run 0.3");
    EXPECT_NE(bottle(), size) << "it invites him, though a film works";
}

TEST(BoostsTest, APaydayForTheBagTellsItsWorthAndItsPlace) {
    Driver game;
    openMine(game);
    for (int station : {1, 2, 3}) game.Hire(station);
    // Nine kinds of bottles make the list long, so that the payday stands far down in it.
    for (int bottle : {10120, 10130, 10150, 10160, 10220, 20150, 20160, 20250, 20260})
        game("gm addItem " + std::to_string(bottle) + " 1");
    game.Celebrate();
    game("click GameUI/bottom/btn_strength");
    game("run 1");
    game("click PropUI/PopFrame/btn_close");
    game("run 1");
    game("gm addItem 60002 1");
    game("run 1");
    const auto text = game.Text("CommonPop/txt_desc");
    EXPECT_NE(text.find("waits for you in Boosts"), text.npos) << text;
    game.Celebrate();
    EXPECT_NE(game.Pages("GameUI/bottom/btn_strength").find("tipState=1"), std::string::npos);

    game("click GameUI/bottom/btn_strength");
    game("run 1");
    game("click PropUI/list_has_prop/instants/PropNode"); // below all bottles, and yet in view
    game("run 1");
    EXPECT_FALSE(game.Shows("UseBuffPop/choice")) << "there is but one";
    EXPECT_FALSE(game.Shows("UseBuffPop/txt_tips"));
    game("click UseBuffPop/PopFrame/btn_close");
    game("run 1");
    game("send UseItem {\"id\":20150,\"num\":1}"); // works while he is away
    game("run 1");
    EXPECT_EQ(game.Text("PropUI/using_prop/txt_time"), "7h 59m") << "something runs";
}

// Boosts of different kinds add up, 2 + 5 = 7, while two x5 bottles follow each other: 30 + 60
// minutes give 1h 29 just after the start. Neither 12x nor 10x would be right.
TEST(BoostsTest, BoostsAddUpAndEndOneByOne) {
    Driver game;
    openMine(game);
    game("gm addItem 10140 1"); // x2 for ever: works at once
    game("gm addItem 10310 1"); // x5 for half an hour
    game("gm addItem 10320 1"); // x5 for an hour
    game.Restart();
    const std::string rate = "GameUI/top/cash_current/timer/txt_rate";
    EXPECT_EQ(game.Text(rate), "x2");

    game("click GameUI/bottom/btn_strength");
    game("run 1");
    game("click PropUI/all_prop/list_prop/PropCell[1]"); // the largest kind: none held
    game("run 1");
    game("click NotUpPop/PopFrame/btn_close");
    game("run 1");
    // Node 1 serves both rounds, because the first bottle leaves the list when it is used and the
    // other moves up.
    for (int i = 0; i < 2; i++) {
        game("click PropUI/list_has_prop/boosts/PropNode[1]");
        game("run 1");
        game("click UseBuffPop/btn_use");
        game("run 2");
        game("click CommonPop/btn_shade");
        game("run 1");
    }
    EXPECT_EQ(game.Text("PropUI/using_prop/icon_buff/title"), "7x");
    game("click PropUI/using_prop");
    game("run 1");
    EXPECT_EQ(game.Text("BuffTimePop/list/PromoteTimeNode[1]/txt_time").substr(0, 5), "1h 29");
    EXPECT_EQ(game.Text("BuffTimePop/list/PromoteTimeNode[2]/txt_num"), "7x") << "their sum";
    game("click BuffTimePop/PopFrame/btn_close");
    game("run 1");
    game("click PropUI/PopFrame/btn_close");
    game("run 1");
    EXPECT_EQ(game.Text(rate), "x7");

    // 5400 seconds are the 90 minutes of both x5 bottles. Only the endless x2 is left.
    game("clock 5400");
    game("run 2");
    EXPECT_EQ(game.Text(rate), "x2");
}

TEST(BoostsTest, AGoldChestKeepsWhatItPromisedWhenABoostEnds) {
    Driver game;
    openMine(game);
    for (int station : {1, 2, 3}) game.Hire(station), game.Raise(station, 200);
    game("gm addItem 20450 1"); // x10 for eight hours
    game("send UseItem {\"id\":20450,\"num\":1}");
    game.Restart();
    game("click GoldChest/spine_btn");
    game("run 1");
    const std::string promised = game.Text("GoldRewardPop/btn_cost"), income = game.Text("GoldRewardPop/cash_idle/txt_value");
    // 481 steps of a minute are 8 hours and 1 minute, one minute more than the x10 boost lasts.
    // The window stays open all the while, so its promise must hold though the income beside it
    // changes.
    game("frames 481 60");
    EXPECT_NE(game.Text("GoldRewardPop/cash_idle/txt_value"), income) << "the boost has ended";
    EXPECT_EQ(game.Text("GoldRewardPop/btn_cost"), promised);
    auto take = [&] {
        const double before = game.Gold();
        game("click GoldRewardPop/btn_free");
        return game.Gold() - before;
    };
    const double won = take();
    game("run 1");
    EXPECT_FALSE(game.Shows("GoldChest")) << "it is empty";
    game("open GoldRewardPop");
    game("run 1");
    // Without the x10 the next chest should be worth about a tenth. A quarter leaves room for
    // other changes.
    EXPECT_LT(take(), won / 4) << "the next chest promises what the mine earns now";
}

TEST(BoostsTest, OnlyWhatIsSoldForMoneyHasARedButton) {
    Driver game;
    openMine(game);
    game("gm addItem 10310 1");
    game.Restart();
    game("click GameUI/bottom/btn_strength");
    game("run 1");
    // This node is not held yet and leads to a purchase. Afterwards the first node is what he
    // bought, so its button turns from red to blue.
    const std::string first = "PropUI/list_has_prop/boosts/PropNode[0]";
    EXPECT_EQ(game.Picture(first + "/btn_open/face"), "common/btn_small_red");
    game("click " + first);
    game("run 1");
    game("click ActivityDetailsUI/btn_buy");
    game("run 1");
    game("click BuyConfimPopInGame/btn_buy");
    game("run 1");
    EXPECT_EQ(game.Picture("PropUI/list_has_prop/boosts/PropNode/btn_open/face"), "common/btn_small_blue") << "it's his";
}
