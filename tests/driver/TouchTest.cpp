// What fingers mean, and what they don't.
#include "Driver.h"
#include <set>

namespace {
// GoogleTest builds this anew for each test, so each one starts from the mine that the constructor
// prepares, with a Driver of its own.
struct TouchTest : testing::Test {
    Driver game;

    TouchTest() {
        game("ready");
        game(R"(send PlayCarToon {"isPlay":true})");
        game("gm addCash 10001 1e30");
        game.OpenTiers(4);
        game(R"(send SyncGameGuide {"areaId":4001,"clickNum":3})");
        game.Raise(1, 12);
        game.Restart();
    }
};
} // namespace

TEST_F(TouchTest, ASwipeOverAPriceBuysNothing) {
    game("open ShopUI");
    game("run 1");
    game("click ShopUI/btn_list/tab0");
    game("run 1");
    const json button = game.Part("TitleActivityNode[0]/list/ShopActivityFrame[0]/btn_buy");
    // The swipes run from 0.08 to 0.92 of the width. On a button wider than 300 that is more than
    // 252 units, too far for a tap.
    ASSERT_GT(button["w"], 300);
    for (const char* seconds : {"0.05", "0.3", "1"}) {
        // At ends its text with a space, so points and numbers can be joined without one between
        // them.
        game("drag " + game.At(button, 0.08) + game.At(button, 0.92) + seconds);
        game("run 0.5");
    }
    EXPECT_FALSE(game.Shows("BuyConfimPopInGame"));
    // This one moves by only a twentieth of the button's width and height and must still count as
    // a press.
    game("drag " + game.At(button) + game.At(button, 0.55, 0.55) + "0.1"); // a thumb rolls
    game("run 0.5");
    EXPECT_TRUE(game.Shows("BuyConfimPopInGame"));
}

// Where the mine itself could be dragged.
TEST_F(TouchTest, AThumbThatTremblesStillPresses) {
    const json button = game.Part("SingleMineItem/btn_up");
    const double x = button["x"].get<double>() + 40, y = button["y"].get<double>() + 30;
    for (double way : {40., 20.}) {
        // In the second round this judges the drag of the first: 40 units are no press. The check
        // after the loop judges the 20 units, which are one.
        EXPECT_FALSE(game.Shows("UpgradePop"));
        game("drag " + std::to_string(x) + " " + std::to_string(y) + " " + std::to_string(x) + " " + std::to_string(y + way) +
             " 0.1");
        game("run 0.7");
    }
    EXPECT_TRUE(game.Shows("UpgradePop"));
}

TEST_F(TouchTest, WhoTapsAgainAsASlowWindowComesBuysNothingUnseen) {
    auto level = [&] { return game.Comp("CompMap")["mapList"][0]["areaList"][0]["tierInfos"][2]["level"].get<int>(); };
    game("open UpgradePop");
    game("run 0.5");
    // The place is noted in advance, because the taps below must hit it before the window is
    // there. The restart then makes the window load anew.
    const std::string button = game.At(game.Part("UpgradePop/btn_upgrade"));
    game("restart");
    game("ready");
    game("run 1");
    game("storage 1");
    const int before = level();
    game("click SingleMineItem/btn_up");
    game("tap " + button); // nothing has come yet
    // Counts the frames until the window shows. More than 60 prove that the tap before really came
    // too early.
    int frames = 0;
    while (!game.Shows("UpgradePop/btn_upgrade")) game("frames 1"), frames++;
    EXPECT_GT(frames, 60);
    // A tap 0.25 after the button appears is still ignored, and one after a further 0.5 buys.
    game("run 0.25");
    game("tap " + button);
    EXPECT_EQ(level(), before);
    game("run 0.5");
    game("tap " + button);
    EXPECT_GT(level(), before);
}

TEST_F(TouchTest, CalmTapsAtOnePlaceSpendNoMoney) { // "Too few gems", a price in the shop, the question
    game("open CommonConfirmPop");
    game("run 1.2");
    const std::string ok = game.At(game.Part("CommonConfirmPop/btn_purple_scale"));
    bool asked = false;
    for (int i = 0; i < 6; i++) {
        game("tap " + ok);
        game("run 0.8");
        // Collected over all the taps, as a later tap may close the question again.
        asked |= game.Shows("BuyConfimPopInGame");
    }
    // Shows that the taps did get as far as the question. Otherwise the empty list of purchases
    // would prove nothing.
    EXPECT_TRUE(asked);
    EXPECT_TRUE(game.Comp("CompShop")["superCashIds"].empty());
}

TEST_F(TouchTest, AHeldPurchaseRestsWhileTheFingerIsElsewhere) {
    auto level = [&] { return game.Comp("CompMap")["mapList"][0]["areaList"][0]["tierInfos"][2]["level"].get<int>(); };
    game("click SingleMineItem/btn_up");
    game("run 0.5");
    const json button = game.Part("UpgradePop/btn_upgrade");
    const int first = level();
    // "finger" leaves the finger on the screen until "lift", so the next three steps are a single
    // touch that moves.
    game("finger " + game.At(button) + "1.5");
    const int bought = level();
    EXPECT_GT(bought, first + 3);
    // A height of -1 is one button's height above its upper edge, so the finger is off the button
    // without being lifted.
    game("finger " + game.At(button, 0.5, -1) + "1");
    EXPECT_EQ(level(), bought);
    // The same touch goes on buying when it comes back, with no new press needed.
    game("finger " + game.At(button) + "1");
    EXPECT_GT(level(), bought + 3);
    game("lift");
    const int last = level();
    game("run 1");
    EXPECT_EQ(level(), last);
}

// Who stops the mine as it glides on means none of the buttons that pass.
TEST_F(TouchTest, AFingerThatStopsTheMineTapsNothing) {
    // Looks up the button's place at each call, since the mine moves between the taps.
    auto tap = [&](const std::string& path, const char* wait = "run 0.5") {
        game("tap " + game.At(game.Part(path))), game(wait);
    };
    // A short, fast drag, after which the mine glides on. The first tap only stops it, and the
    // second, 0.2 later, already presses.
    game("drag 400 900 400 700 0.1");
    tap("SingleMineItem/btn_up", "run 0.2"); // and who taps again at once means what now lies there
    EXPECT_FALSE(game.Shows("UpgradePop"));
    tap("SingleMineItem/btn_up");
    EXPECT_TRUE(game.Shows("UpgradePop"));
    game("back");
    game("run 0.5");
    for (int i = 0; i < 2; i++) game("drag 400 500 400 1000 0.1"); // at an end it stands still at once
    tap("SingleMineItem/btn_up");
    EXPECT_TRUE(game.Shows("UpgradePop"));
}

TEST_F(TouchTest, AClickCountsAlsoRightAfterTheWheel) {
    // The wheel differs from the finger here: the first tap after it counts, in the mine as well
    // as in the shop.
    game("wheel 400 900 -1 0.1");
    game("tap " + game.At(game.Part("SingleMineItem/btn_up")));
    game("run 0.5");
    EXPECT_TRUE(game.Shows("UpgradePop"));
    game("back");
    game("open ShopUI");
    game("run 1");
    game("click ShopUI/btn_list/tab0");
    game("run 1");
    game("wheel 375 700 -1 0.1");
    game("tap " + game.At(game.Part("TitleActivityNode[0]/list/ShopActivityFrame[0]/btn_buy")));
    game("run 0.5");
    EXPECT_TRUE(game.Shows("BuyConfimPopInGame"));
}

TEST_F(TouchTest, APopThatOpensByItselfIsSparedTheTapsMeantForTheMine) {
    // Noted before the pop comes, as the taps below are aimed at the mine's button and not at
    // anything in the pop.
    const json button = game.Part("SingleMineItem/btn_up");
    game.OpenTiers(5, 5); // earns a badge
    while (!game.Shows("CommonPop")) game("frames 1");
    for (int i = 0; i < 3; i++) game("tap " + game.At(button)); // he was about to raise his tier
    game("run 0.4");
    EXPECT_TRUE(game.Shows("CommonPop"));
    game.Celebrate();
    EXPECT_FALSE(game.Shows("CommonPop"));
    // The taps must not have reached the button under the pop either.
    EXPECT_FALSE(game.Shows("UpgradePop"));
}

TEST_F(TouchTest, QuickTapsAllCountAlsoWhileAPopLoadsThatComesByItself) {
    auto level = [&] { return game.Comp("CompMap")["mapList"][0]["areaList"][0]["tierInfos"][2]["level"].get<int>(); };
    game("click SingleMineItem/btn_up");
    game("run 0.5");
    const std::string button = game.At(game.Part("UpgradePop/btn_upgrade"));
    const int first = level();
    // Slow enough to keep GiftPop loading through all the taps below. The ASSERT at the end makes
    // sure of that.
    game("storage 5");
    // This touch begins before GiftPop is opened and ends after it. Together with the four taps
    // that makes the five levels expected.
    game("finger " + button + "0.05");
    game("open GiftPop"); // in the very frames of a tap
    game("lift");
    for (int i = 0; i < 4; i++) game("tap " + button);
    ASSERT_FALSE(game.Shows("GiftPop"));
    EXPECT_EQ(level(), first + 5);
}

TEST_F(TouchTest, ADoubleTapSkipsNoRewardUnread) {
    for (const char* pause : {"0", "0.15", "0.25"}) { // the second finger lands before and after the change
        for (const char* item : {"10120", "10130", "10150"}) game("gm addItem " + std::string(item) + " 1");
        game("run 1.5");
        // A set, so a text seen twice counts once. The first text and one new one after each of
        // the two double taps make three, while a skipped or an unmoved pop leaves fewer.
        std::set<std::string> read{game.Text("CommonPop/txt_desc")};
        for (int i = 0; i < 2; i++) {
            game("tap 375 1100");
            game("run " + std::string(pause));
            game("tap 380 1095");
            game("run 1");
            ASSERT_TRUE(game.Shows("CommonPop"));
            read.insert(game.Text("CommonPop/txt_desc"));
        }
        EXPECT_EQ(read.size(), 3u);
        game.Celebrate();
    }
}

TEST_F(TouchTest, APopOpenedByATapAnswersAtOnceButNotToADoubleTap) {
    // A tap at this place opens the pop, and another one closes it, as it then lies outside. The
    // second of two quick taps must therefore be ignored.
    const std::string gear = game.At(game.Part("GameUI/mid/btn_setting")); // beside the pop
    game("tap " + gear);
    game("tap " + gear);
    game("run 0.5");
    EXPECT_TRUE(game.Shows("SettingUI"));
    game("tap " + gear);
    game("run 0.5");
    EXPECT_FALSE(game.Shows("SettingUI"));
    game("tap " + gear);
    game("run 0.1");
    // So soon after the opening tap, the pop's own button must already work.
    game("click SettingUI/PopFrame/btn_close");
    game("run 0.5");
    EXPECT_FALSE(game.Shows("SettingUI"));
}

// Beside the pop lies what leads elsewhere.
TEST_F(TouchTest, ADoubleTapThatClosesAPopOpensNothingBelow) {
    const std::string shop = game.At(game.Part("GameUI/bottom/btn_shop"));
    for (const char* pause : {"0", "0.1", "0.2"}) {
        game("click SingleMineItem/btn_up");
        game("run 0.7");
        // The first tap closes the pop, and the second falls on the shop's button below. All four
        // entries must be std::string, as a braced list in a loop needs a single type.
        for (auto& line : {"tap " + shop, "run " + std::string(pause), "tap " + shop, std::string("run 1")}) game(line);
        EXPECT_FALSE(game.Shows("UpgradePop"));
        EXPECT_FALSE(game.Shows("ShopUI"));
    }
    // With no pop open, the same tap does open the shop, so the place was right.
    game("tap " + shop);
    game("run 1");
    EXPECT_TRUE(game.Shows("ShopUI"));
}

TEST_F(TouchTest, AClosingWindowNoLongerFollowsTheFinger) {
    game("click SingleMineItem/btn_up");
    game("run 0.7");
    // The finger stays down on the slider while "back" closes the window, and is lifted only
    // afterwards. Neither may change the choice.
    game("finger " + game.At(game.Part("UpgradePop/slider_up"), 0.65) + "0.2");
    const std::string chosen = game.Pages("UpgradePop/slider_up");
    game("back");
    game("run 0.5");
    game("lift");
    game("click SingleMineItem/btn_up");
    game("run 0.7");
    EXPECT_EQ(game.Pages("UpgradePop/slider_up"), chosen);
}

TEST_F(TouchTest, OpenWindowsFollowTheScreensNewShape) {
    auto middle = [&](const std::string& path) {
        const json place = game.Part(path);
        return place["x"].get<double>() + place["w"].get<double>() / 2;
    };
    game("open BadgesUI");
    game("resize 900 1200");
    // 375 is half of 750, not of 900: places are given in the game's own units, which stay 750
    // across on this wider screen.
    EXPECT_NEAR(middle("BadgesUI/list_normal/BadgeInfoNormal"), 375, 2);
    game("resize 750 1700");
    game("open TipsPop"); // as high as the screen holds
    game("resize 900 1200");
    game("run 0.5");
    // The pop was laid out for a height of 1700. After the change its upper edge must not lie
    // above the screen.
    EXPECT_GE(game.Part("TipsPop/PopFrame")["y"], 0);
}

TEST_F(TouchTest, TheHubsPanelEndsBelowItsLastMineOnAnyScreen) {
    game("open MainUI");
    game("run 2");
    game("click MainUI/btn_revive");
    game("run 1");
    // Measured on the first screen. On the taller one the panel must keep exactly this height and
    // not stretch with it.
    const json height = game.Part("MainUI/RevivePanel/back")["h"];
    game("resize 750 1700");
    game("run 0.1");
    EXPECT_EQ(game.Part("MainUI/RevivePanel/back")["h"], height);
}
