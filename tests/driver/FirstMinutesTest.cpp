// The first ten minutes of somebody who has never seen the game.
#include "Driver.h"

namespace {
// Plays the opening minutes by taps and short waits and measures how quickly and clearly a
// beginner gets on. Newcomer holds the game and a count of the time played; its steps add to that
// count, while commands sent straight to the game don't. FollowArrow is the usual move: it obeys
// the guide's arrow or, without one, does what has been learned. The tests repeat it until a goal
// or a time limit is reached, and some cut the power, swipe the mine away or play on without
// arrows.
class Newcomer {
public:
    Driver game;
    double time = 0; // played, in seconds
    // Arrows tapped so far. It picks the next spot to tap in FollowArrow.
    int followed = 0;

    // With false the story isn't skipped, for a test that wants to watch it.
    explicit Newcomer(bool enters = true) {
        if (enters) Enter();
    }
    void Enter() {
        game("ready");
        for (int i = 0; i < 13; i++) Tap(375, 1000); // the story, for those in a hurry
        Wait(1);
        Tap(375, 1000);
        Wait(2);
    }
    void Wait(double seconds) {
        // Twenty frames a second: 2.5 seconds are 50 frames of 0.05. What is left below a whole
        // frame is cut off.
        game("frames " + std::to_string(int(seconds * 20)) + " 0.05");
        time += seconds;
    }
    void Tap(double x, double y) {
        game("tap " + std::to_string(x) + " " + std::to_string(y));
        time += 0.1;
    }
    // Counts the time even if the click fails, so a loop of vain clicks still comes to its time
    // limit.
    bool Click(const std::string& path) {
        time += 0.1;
        return game.Try("click " + path)["ok"];
    }
    std::string Text(const std::string& path) {
        auto reply = game.Try("ui " + path);
        // Empty if nothing is shown there, which a caller that reads a number from it gets as 0.
        return reply.contains("ui") ? reply["ui"][0]["text"].get<std::string>() : "";
    }
    json Scene() { return game("scene"); }
    int Tiers() { return int(Scene()["tiers"].size()); }
    int Level() { return Tiers() ? Scene()["tiers"][0]["level"].get<int>() : 0; }
    std::string Progress() { return std::to_string(Tiers()) + " tiers, the first at level " + std::to_string(Level()); }

    void WakeWorkers() {
        for (auto station : {"SingleMineItem", "ElevatorItem", "WarehouseItem"}) Click(station + std::string("/btn_worker"));
    }

    // Taps whatever the arrow points at, or the arrow itself. Without one he closes what lies open, or goes on as he has learned.
    bool FollowArrow() {
        auto arrow = game.Try("ui GuideArrow");
        if (arrow.contains("ui")) {
            auto& box = arrow["ui"][0];
            // Tapped in turn: 35 below the tip for what it points at, 50 above it for the arrow
            // itself, and 10 below it for somebody who aims badly.
            const double down[] = {35, -50, 10}; // from its tip
            Tap(box["x"].get<double>() + box["w"].get<double>() / 2,
                box["y"].get<double>() + box["h"].get<double>() + down[followed++ % 3]);
            Wait(0.5);
            return true;
        }
        // If a window could be closed, that is his whole move. Otherwise he wakes the workers and
        // buys a level if he can afford one.
        if (!Click("PopFrame/btn_close")) {
            WakeWorkers();
            if (Tiers() && Scene()["tiers"][0]["affordable"] > 0) Click("SingleMineItem/btn_up");
        }
        Wait(0.5);
        // Tells callers that no arrow was there, so they can count just the steps of the tutorial.
        return false;
    }
};
} // namespace

TEST(FirstMinutesTest, NothingIsEverSeenWithoutItsPictures) {
    Newcomer player(false);
    auto& game = player.game;
    game("ready");
    // Asked before the story runs, so that the next answer covers the story's frames alone.
    game("holes");
    player.Wait(25); // the whole story
    EXPECT_EQ(game("holes")["holes"].dump(), "[]") << "in the story";
    player.Tap(375, 1000);
    player.Wait(2);
    EXPECT_TRUE(player.Click("NewFloor/btn_right"));
    player.Wait(1);
    for (int i = 0; i < 8; i++) player.FollowArrow(), player.Wait(1); // each station opens
    EXPECT_EQ(player.Scene()["warehouse"]["workers"].size(), 1);
    EXPECT_EQ(game("holes")["holes"].dump(), "[]") << "in the new mine";
}

TEST(FirstMinutesTest, WhoeverFollowsTheArrowRunsAMineOfHisOwn) {
    Newcomer player;
    double upgraded = 0, begun = player.time;
    // While there is no tier or no manager, the pointer yields an empty value, not an error, and
    // he goes on. The limit ends a tutorial that got stuck.
    while (!player.Scene().value("/tiers/0/manager"_json_pointer, json()).is_object() && player.time < 240) {
        player.FollowArrow();
        // Noted at the first sight of level 2. It stays 0 if that never comes, which is why it is
        // checked to be above 0 before it is checked to be quick.
        if (!upgraded && player.Level() == 2) upgraded = player.time - begun;
    }
    EXPECT_GT(upgraded, 0);
    EXPECT_LT(upgraded, 16);
    EXPECT_LT(player.time, 120) << player.Progress();
    for (auto station : {"ElevatorItem", "WarehouseItem"})
        EXPECT_TRUE(player.game.Shows(station + std::string("/manager/btn_manager"))) << "the next to hire at the " << station;
}

// Each arrow is counted and saved as it comes, and then all windows look again.
TEST(FirstMinutesTest, AnArrowThatNobodyFollowsComesOnce) {
    Newcomer player;
    for (int i = 0; i < 12; i++) player.FollowArrow();
    player.game("gm addCash 10001 100");
    // Twenty seconds without a tap, with gold at hand: time enough for an arrow that came again
    // and again to reach the limit of five.
    player.Wait(20);
    const json counts = player.game.Comp("CompGuide")["guideCountDic"];
    for (auto& [arrow, times] : counts.items()) EXPECT_LT(times, 5) << "arrow " << arrow;
    EXPECT_GT(counts.size(), 2);
}

TEST(FirstMinutesTest, APowerCutAtAnyStepOfTheTutorialLeavesAnArrowToFollow) {
    Newcomer player;
    for (int cuts = 0; player.Level() < 3 && player.time < 400;) {
        if (!player.FollowArrow()) continue;
        // Waits 0, 1 or 2 seconds in turn, so the cuts fall at different moments after a step.
        player.Wait(cuts % 3); // also with ore on its way
        // The first eight arrows that he follows each end in a cut. Later ones don't, so he can
        // reach level 3 if the tutorial has survived.
        if (++cuts > 8) continue;
        player.game("kill 1");
        player.game("ready");
        player.Wait(1);
    }
    EXPECT_GE(player.Level(), 3) << player.Progress();
}

TEST(FirstMinutesTest, NoSwipeHidesWhatLeadsOn) {
    Newcomer player;
    auto& game = player.game;
    for (int step = 0; step < 4; step++) { // the tier and its three stations
        for (int swipe = 0; swipe < 3; swipe++) game("drag 375 1000 375 300 0.1");
        // Left alone for 8 seconds, the mine has to come back by itself to where the arrow is.
        player.Wait(8);
        EXPECT_TRUE(player.FollowArrow()) << "at step " << step;
    }
    game("finger 375 1000 0.1");
    game("finger 375 400 0.2");
    // Taken with the finger still down. The camera must keep this value until it is lifted, then
    // move on.
    const json held = player.Scene()["camera"];
    player.Wait(2);
    EXPECT_EQ(player.Scene()["camera"], held) << "under his finger the mine stays where he holds it";
    game("lift");
    player.Wait(2);
    EXPECT_GT(player.Scene()["camera"], held);
}

TEST(FirstMinutesTest, WhoSellsByHisTapsIsLedBackToTheWarehouse) {
    Newcomer player;
    auto& game = player.game;
    game.OpenTiers(1);
    game.Raise(1, 11);
    game("send SyncGameGuide {\"areaId\":4001,\"clickNum\":3}");
    game.Restart();
    auto sleeper = [&] { return game.Part("WarehouseItem/btn_worker")["y"].get<double>(); };
    auto swipeDown = [&] { game("drag 375 1000 375 300 0.3"), player.Wait(1); };
    const double price = game("scene")["next_tier"]["cost"];
    // Gives him just what is missing, so that the tier takes his last gold and he has to sell
    // again.
    game("gm addCash 10001 " + std::to_string(price - game.Gold()));
    swipeDown();
    ASSERT_TRUE(player.Click("NewFloor/btn_right"));
    player.Wait(1);
    EXPECT_GT(sleeper(), 200) << "his last gold went into a tier";
    swipeDown();
    // A click on a price that he can't pay. It buys nothing, as the count of three tiers further
    // down shows.
    EXPECT_TRUE(player.Click("NewFloor/btn_right")) << "he may look at the next price";
    player.Wait(4);
    EXPECT_LT(sleeper(), 100) << "for a while";
    // Ten taps 0.7 seconds apart take longer than the 4 seconds before which he was left in peace,
    // and still he isn't led away. Three quiet seconds then suffice.
    for (int tap = 0; tap < 10; tap++) player.Tap(375, 250), player.Wait(0.7);
    EXPECT_LT(sleeper(), 100) << "and while he taps";
    player.Wait(3);
    EXPECT_GT(sleeper(), 200);
    game("gm addCash 10001 1e4");
    swipeDown();
    player.Wait(12);
    EXPECT_TRUE(player.Click("NewFloor/btn_right")) << "a price that he can pay is left to him";
    player.Wait(2);
    // One opened at the start, one bought with his last gold and one just now.
    EXPECT_EQ(player.Tiers(), 3);
    EXPECT_TRUE(player.Click("NewFloor/btn_right")) << "now that buttons lead up and down, the mine follows the next price";
}

// The first ones lie below the bar.
TEST(FirstMinutesTest, WhoCanPayTheNextTierIsLedToItOnceAndNeverWhileHeTaps) {
    Newcomer player;
    auto& game = player.game;
    game.OpenTiers(1);
    game.Raise(1, 8);
    game("gm addCash 10001 100");
    for (int station : {1, 2, 3}) game.Hire(station);
    game("send SyncGameGuide {\"areaId\":4001,\"clickNum\":3}");
    game.Restart();
    const double top = player.Scene()["camera"];
    game("gm addCash 10001 1000");
    // Six seconds of waiting, but in pieces of 0.4 between the taps. The mine must not move
    // although the next tier can be paid.
    for (int tap = 0; tap < 15; tap++) player.Tap(530, 1090), player.Wait(0.4); // at the miner
    EXPECT_EQ(player.Scene()["camera"], top);
    player.Wait(4);
    const json price = game.Part("NewFloor/btn_right");
    EXPECT_LT(price["y"].get<double>() + price["h"].get<double>(), 1210) << "above the bar";
    // He pulls the view back to the top himself. If he were led a second time, the camera would
    // have moved after the 20 seconds.
    game("drag 375 600 375 1000 0.3");
    player.Wait(20);
    EXPECT_EQ(player.Scene()["camera"], top) << "he has seen it, and looks elsewhere";
    EXPECT_EQ(player.Tiers(), 1);
}

// What a price button says is taken, and only once however often an eager finger taps.
TEST(FirstMinutesTest, PricesAreChargedAsShownAndOnce) {
    Newcomer player;
    auto& game = player.game;
    // Reads the price, clicks and taps the same spot again before a frame is waited for. The gold
    // may fall by the shown price once. The price has to be written in plain digits, as atof stops
    // at the first other character.
    auto buy = [&](const std::string& button, const std::string& price) {
        double shown = atof(player.Text(button + price).c_str()), before = game.Gold();
        auto at = game("click " + button);
        game("tap " + game.At(at));
        EXPECT_GT(shown, 0) << button;
        EXPECT_DOUBLE_EQ(before - game.Gold(), shown) << button;
        player.Wait(1);
    };
    game("gm addCash 10001 990");
    player.Wait(0.5);
    buy("NewFloor/btn_right", "/cashitem");
    EXPECT_EQ(player.Tiers(), 1);
    game.Raise(1, 7);
    player.Wait(1);
    auto hire = [&](const std::string& station) {
        game("click " + station + "/manager/btn_manager");
        player.Wait(1);
        buy("BossUI/btn_buy", "/btn_cost");
        // By Click, which doesn't mind if the window is gone already.
        player.Click("BossUI/PopFrame/btn_close");
        player.Wait(1);
    };
    hire("SingleMineItem");
    buy("NewFloor/btn_right", "/cashitem");
    EXPECT_EQ(player.Tiers(), 2);
    game("send SyncGameGuide {\"areaId\":4001,\"clickNum\":3}"); // so that he knows all stations
    game("restart");
    game("ready");
    player.Wait(1);
    hire("ElevatorItem");
}

// Ten minutes later. He levels up what holds the mine back, hires wherever somebody is missing, and saves for the next tier.
TEST(FirstMinutesTest, TiersComeAsFastAsTheyShould) {
    // The numbers that the requests expect as areaType.
    enum { Miner = 1, Elevator = 2, Warehouse = 3 };
    Newcomer player;
    auto& game = player.game;
    auto send = [&](const std::string& name, json fields) {
        fields["areaId"] = 4001;
        return game("send " + name + " " + fields.dump());
    };
    double start = player.time, hired = 0;
    std::vector<int> opened; // when each tier came
    while (player.Tiers() < 6 && player.time - start < 12 * 60 + 30) {
        player.Wait(1);
        // For the first minute he does as the arrow says. Tiers aren't noted meanwhile, so those
        // opened in it get the time of the first look afterwards.
        if (player.time - start < 60) {
            player.FollowArrow();
            continue;
        }
        player.Click("PopFrame/btn_close");
        auto scene = player.Scene();
        auto& tiers = scene["tiers"];
        int count = int(tiers.size());
        // Just the new places are filled with the present time, the earlier keep theirs. If a
        // second tier is seen at 95 seconds, {60} becomes {60, 95}.
        opened.resize(size_t(count), int(player.time - start));
        double gold = game.Gold(), digged = 0, load = 20;
        for (auto& tier : tiers) digged += tier["store"].get<double>();
        for (auto& worker : scene["elevator"]["workers"]) load = std::max(load, worker["load"].get<double>());
        auto& next = scene["next_tier"];
        double price = next["cost"];
        if (gold >= price || next["barrier"] > 1) {
            // The price, the start of the clearing and its end share one place, so the first
            // button that can be clicked is the right one.
            for (auto button : {"btn_right", "btn_start", "btn_clear"})
                if (player.Click(std::string("NewFloor/") + button)) break;
            // After a purchase a window may have to be closed. If there is none, he goes down by
            // the button or, where that is missing too, by a pull, so the next price comes into
            // view.
            if (!player.Click("PopFrame/btn_close") && !player.Click("btn_toBottom")) game("drag 400 900 400 760 0.5");
            continue;
        }
        auto manage = [&](json& station, int area, int tier) {
            // At most one is hired in 5 seconds, as fast as a person might do it.
            if (station.contains("manager") || player.time - hired < 5) return;
            hired = player.time;
            send("OpeBoss",
                 {{"opeType", 0}, {"bossId", 0}, {"areaType", area}, {"tier", tier}, {"fullSell", false}, {"holdingNum", 0}});
        };
        for (int tier = 1; tier <= count; tier++) manage(tiers[size_t(tier - 1)], Miner, tier);
        manage(scene["elevator"], Elevator, 1);
        manage(scene["warehouse"], Warehouse, 1);
        // No levels are bought until both stations have a manager, so the gold goes into hiring.
        // Until then he wakes the workers by hand.
        if (!scene["elevator"].contains("manager") || !scene["warehouse"].contains("manager")) {
            player.WakeWorkers();
            continue;
        }
        // Close to the next tier he saves: at a price of 1000 he stops buying levels above 300.
        if (gold > price * 0.3) continue;
        // Finds where the ore piles up, from the end of the way backwards. With a load of 20, more
        // than 30 waiting at the elevator calls for the warehouse, more than 30 in the tiers for
        // the elevator, and otherwise the lowest tier digs too little.
        int area = scene["elevator"]["store"] > load * 1.5 ? Warehouse
                   : digged > load * 1.5                   ? Elevator
                                                           : Miner,
            tier = area == Miner ? count : 1;
        auto& station = area == Warehouse ? scene["warehouse"] : area == Elevator ? scene["elevator"] : tiers[size_t(tier - 1)];
        int levels = std::min(station["affordable"].get<int>(), 5);
        if (levels > 0) send("AreaUpgrade", {{"upValue", levels}, {"areaType", area}, {"tier", tier}, {"isConsume", true}});
    }
    // The loop ends as soon as the sixth tier is there, before it could be noted above, so it gets
    // its time here.
    opened.resize(size_t(player.Tiers()), int(player.time - start));
    ASSERT_EQ(opened.size(), 6u) << "tiers came after these seconds: " << testing::PrintToString(opened);
    EXPECT_LT(opened[1], 200);
}
