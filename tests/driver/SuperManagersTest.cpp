// The super managers by taps: what is shown, what is charged, and what the mine earns by them.
#include "Driver.h"
#include <cmath>

namespace {
// GoogleTest makes a new object for each test and calls SetUp before its body. The members are
// protected because each TEST_F derives a class from this one and uses them directly.
class SuperManagers : public testing::Test {
protected:
    Driver game;

    void SetUp() override { // a mine with its stages managed, and the mainland open
        game("ready");
        game("send PlayCarToon {\"isPlay\":true}");
        game("gm addCash 10001 1e30");
        game.OpenTiers(1);
        for (int station : {1, 2, 3}) {
            game.Raise(station, 50);
            game.Hire(station);
        }
        game(R"(send UnlockMap {"unlockType":0,"unlockId":1101,"buyType":0})");
        // Hiring is paid with 30001. SetUp adds none of 30002 and 30003, which pay for levels and
        // stars, and RiseForWhatTheButtonSays counts on that for its first click.
        game("gm addCash 30001 50000");
        game("gm addSuperCash 1000");
        game.Restart();
    }
    // By the manager pop: from ten managers on the super managers have a tab of their own.
    void openWindow() {
        // SetUp has already hired one manager for station 1, so nine more make the ten.
        for (int i = 0; i < 9; i++) game.Hire(1);
        game("click SingleMineItem/manager/btn_manager");
        game("run 1");
        game("click BossUI/list_btn/SuperBossType");
        game("click BossUI/btn_buy");
        game("run 1");
    }
    // Sends 14 requests however many are hired already. With two in place the last two find nobody
    // left, and the list still ends at 14. A failed ASSERT leaves only this helper, and the test
    // that called it goes on.
    void hireAll() {
        for (int i = 0; i < 14; i++) game("send UnlockSuperBoss {\"isVip\":false}");
        ASSERT_EQ(hired().size(), 14u);
    }
    // Asks the game at every call and returns a copy, so a list kept from before an action doesn't
    // change with it.
    json hired() { return game.Comp("CompMap")["superBossList"]; }
    double price(const std::string& path) { return game.Number(path + "/price/title"); }
    double income() { return game.Number("GameUI/top/cash_idle/txt_value"); }
};
} // namespace

TEST_F(SuperManagers, NoTapHiresASecondOneWhileTheFirstIsOnHisWay) {
    game("open SupperSystemUI 0");
    game("run 2");
    game("storage 0.3");
    auto at = game("click SupperSystemUI/n1/list/BossGrid/BuyDirector");
    // The limit of 900 turns makes a pop that doesn't come fail the check below instead of holding
    // up the run for ever.
    for (int frame = 0; frame < 900 && !game.Shows("GetBossPop"); frame++) // the capsule opens by itself
        game(game.Shows("RefreshBossPop") ? "frames 1" : "tap " + game.At(at));
    EXPECT_TRUE(game.Shows("GetBossPop"));
    EXPECT_EQ(hired().size(), 1u);
}

TEST_F(SuperManagers, AnArrowLeadsToTheFirstOneUntilHisPriceWasSeen) {
    // The first round expects the arrow. The second comes after the window was opened and left
    // once, and expects none.
    for (bool leads : {true, false}) {
        game("open SupperSystemUI 0");
        game("run 1");
        EXPECT_EQ(game.Shows("SupperSystemUI/n1/list/BossGrid/BuyDirector/GuideArrow"), leads);
        game("back");
        game("run 1");
    }
}

TEST_F(SuperManagers, AreHiredAndDrawnAgainForTheShownPrices) {
    game("send UnlockSuperBoss {\"isVip\":false}");
    openWindow();
    const std::string card = "SupperSystemUI/n1/list/BossGrid/BuyDirector";
    // The price has to be read before the click, as the button may show another one after a hire.
    double shown = price(card + "/btn_open"), gems = game.Cash("30001");
    auto at = game("click " + card);
    game("tap " + game.At(at)); // an eager finger
    // Two taps, one price: a second hire would show both in this difference and in the length of
    // the list.
    EXPECT_EQ(gems - game.Cash("30001"), shown);
    ASSERT_EQ(hired().size(), 2u);
    game("run 3");

    // Starting from 0, the first price only has to be positive, and each later one must exceed the
    // one before.
    double last = 0;
    for (int draw = 0; draw < 3; draw++) {
        shown = price("GetBossPop/btn_reset");
        EXPECT_GT(shown, last);
        last = shown;
        // Drawing again is paid from "1", not from 30001 as hiring is.
        gems = game.Cash("1");
        game("click GetBossPop/btn_reset");
        game("run 1");
        at = game("click ResetBossPop/btn_buy");
        game("tap " + game.At(at)); // opens the capsule early
        EXPECT_EQ(gems - game.Cash("1"), shown);
        // A draw replaces the manager just hired, so the list must not grow.
        ASSERT_EQ(hired().size(), 2u);
        game("run 3");
    }
    game("click GetBossPop/btn_use");
    game("run 1");
    EXPECT_NE(game.Text("SupperSystemUI/n1/list/BossHeading/count/txt").find("2/"), std::string::npos);
    EXPECT_GT(price(card + "/btn_open"), 50);

    // Two are hired already, so the first twelve requests complete the fourteen.
    hireAll();
    game("run 3");
    EXPECT_FALSE(game.Shows("GetBossPop/btn_reset")) << "nobody else is left to draw";
    game("back");
    game("run 1");
    EXPECT_FALSE(game.Shows(card));
}

TEST_F(SuperManagers, TheLastOneTakesThePlaceOfTheCardThatHires) {
    // Thirteen come by message, so that the fourteenth, the last one, can be hired by a tap on the
    // card.
    for (int i = 0; i < 13; i++) game("send UnlockSuperBoss {\"isVip\":false}");
    game.Restart();
    game("open SupperSystemUI 0");
    game("run 1");
    // Scrolls the list by 400 to bring the hiring card into reach.
    game("drag 375 1000 375 600 0.5");
    game("run 1");
    const std::string card = "SupperSystemUI/n1/list/BossGrid/BuyDirector";
    game("click " + card);
    game("run 8");
    game("click GetBossPop/btn_use");
    game("run 1");
    EXPECT_NE(game.Text("SupperSystemUI/n1/list/BossHeading/count/txt").find("14/"), std::string::npos);
    EXPECT_FALSE(game.Shows(card));
}

TEST_F(SuperManagers, RiseForWhatTheButtonSays) {
    game("send UnlockSuperBoss {\"isVip\":false}");
    openWindow();
    game("click SupperSystemUI/n1/list/BossGrid/SuperBossHead");
    game("run 1");
    // SetUp gave nothing to pay a rise with, so this click must leave the level at 1.
    game("click SuperBossInfoPop/btn_upgrade"); // without a single gem
    EXPECT_EQ(hired()[0]["level"], 1);

    game("gm addCash 30002 999");
    game("gm addCash 30003 999");
    game("click SuperBossInfoPop/PopFrame/btn_close");
    game("run 1");
    game("click SupperSystemUI/n1/list/BossGrid/SuperBossHead");
    game("run 1");
    // Nine rises lead from level 1 to 10, then comes a star, ten more rises lead to 20, and then
    // the second star: 9 + 1 + 10 + 1 = 21.
    for (int step = 0; step < 21; step++) { // up to level 20 and two stars
        auto boss = hired()[0];
        const int level = boss["level"], star = boss["star"];
        // A star is due at level 10 with none and at level 20 with one. Such a step adds the star
        // and leaves the level as it is.
        const bool promotion = level == 10 * (star + 1);
        double shown = price("SuperBossInfoPop/btn_upgrade"), blue = game.Cash("30002"), red = game.Cash("30003");
        EXPECT_EQ(game.Number("SuperBossInfoPop/cash/txt_value"), promotion ? red : blue) << "what he holds of it";
        auto at = game("click SuperBossInfoPop/btn_upgrade");
        // The second tap comes only with a promotion and must neither cost a second price nor add
        // a second star.
        if (promotion) game("tap " + game.At(at));
        // Just one of the two currencies pays for a step, blue for a level and red for a star, and
        // the other must stay as it was.
        EXPECT_EQ(blue - game.Cash("30002"), promotion ? 0 : shown) << level;
        EXPECT_EQ(red - game.Cash("30003"), promotion ? shown : 0) << level;
        EXPECT_EQ(hired()[0]["level"], promotion ? level : level + 1);
        EXPECT_EQ(hired()[0]["star"], promotion ? star + 1 : star);
        if (promotion) game("run 6"); // the feast, and the star that flies to its place
    }
}

TEST_F(SuperManagers, MoveFromPostToPost) {
    hireAll();
    game.OpenTiers(2, 2);
    for (int i = 0; i < 9; i++) game.Hire(1);
    // Returns the tier where the manager works, or -2 if nobody with this id is hired.
    auto postOf = [&](int id) {
        for (auto& boss : hired())
            if (boss["id"] == id) return boss["tierId"].get<int>();
        return -2;
    };
    game("gm addCash 30002 50000");
    // With "upgrade" false the message raises the level, and with true it adds a star. The level
    // is paid with the 30002 given just before.
    game(R"(send UpgradeSuperBoss {"id":5002,"upgrade":false})");
    game("click SingleMineItem/manager/btn_manager");
    game("run 1");
    game("click BossUI/list_btn/SuperBossType");
    EXPECT_TRUE(game.Shows("BossUI/list/BossRow[3]/btn_use/GuideArrow")) << "the strongest, among younger ones";
    game("click BossUI/list/BossRow/btn_use");
    game("run 1");
    // An ASSERT, because all the steps below follow this one manager by name and by id.
    ASSERT_EQ(game.Text("BossUI/btn_assign/txt_name"), "Goldie Chime");
    EXPECT_EQ(postOf(5022), 1);
    game("click BossUI/btn_right");
    game("run 1");
    game("click BossUI/list_btn/SuperBossType");
    game("drag 375 1000 375 700 0.5"); // he comes last, as he works elsewhere
    game("run 1");
    std::string row;
    // The answer is kept in a variable first: a loop straight over game(...)["ui"] would refer
    // into a temporary that is gone before the first turn.
    json parts = game("ui BossUI/list")["ui"];
    for (auto& part : parts) {
        std::string path = part["path"];
        // His row is found by his name, since its index isn't known. Cutting at the last slash
        // turns ".../BossRow[3]/txt_name" into ".../BossRow[3]", from which the path of the row's
        // button is built.
        if (part["text"] == "Goldie Chime" && path.ends_with("/txt_name")) row = path.substr(0, path.rfind('/'));
    }
    ASSERT_NE(row, "");
    game("click " + row + "/btn_use");
    game("run 1");
    EXPECT_EQ(postOf(5022), 2);
    EXPECT_EQ(game.Text("BossUI/btn_assign/txt_name"), "Goldie Chime");
    game("click BossUI/btn_left");
    game("run 1");
    EXPECT_NE(game.Text("BossUI/btn_assign/txt_name"), "Goldie Chime") << "a free manager has taken over";
    game("click BossUI/btn_right");
    game("run 1");
    game("click BossUI/btn_assign/btn_use"); // off duty
    game("run 0.5");
    EXPECT_LE(postOf(5022), 0);
}

// The mine that he leaves earns nothing from then on, and the new one nothing yet.
TEST_F(SuperManagers, CalledAwayFromTheOnlyPostAskFirstAndSaySo) {
    hireAll();
    game.Manager(1, 1, 1);
    game.Manager(2, 1, 5022);
    game(R"(send UnlockMap {"unlockType":1,"unlockId":4002,"buyType":0})");
    game(R"(send UnlockTier {"mineId":4002,"tierId":1,"buyType":2,"autoUnlock":true})");
    game(R"(send EnterMap {"areaId":4002})");
    game.Celebrate();
    // Returns the mine where 5022 works, not the tier, or 0 if he isn't hired.
    auto postOf = [&] {
        for (auto& boss : hired())
            if (boss["id"] == 5022) return boss["areaId"].get<int>();
        return 0;
    };
    // The cancel has to come first. The check for 4001 in the second round then shows that it left
    // him where he was, and only the second answer may move him.
    for (const char* answer : {"btn_cancel", "btn_buy"}) {
        game("open BossUI");
        game("run 1");
        game("click BossUI/list/BossRow[4]/btn_use"); // he comes last, as he works elsewhere
        game("run 1");
        EXPECT_EQ(game.Text("BuyConfimPopInGame/txt_describe"),
                  "Without Goldie Chime, Honey Hollow earns 100% less while you are away.");
        EXPECT_EQ(postOf(), 4001);
        game("click BuyConfimPopInGame/" + std::string(answer));
        game("run 0.5");
    }
    EXPECT_EQ(postOf(), 4002);
    EXPECT_NE(game("ui CommonTip").dump().find("waits for a manager"), std::string::npos);
}

// The passive skills' texts are kept to the coin.
TEST_F(SuperManagers, EarnWhatTheyPromise) {
    const std::string brass = "5024"; // at work in the warehouse
    hireAll();
    game("gm addCash 30002 5000");
    game("gm addCash 30003 5000");
    // Each turn raises either the level or the star, so the loop ends after 39 levels and 4 stars,
    // 43 messages in all, at level 40. The two counters are kept here and not read back from the
    // game.
    for (int star = 0, level = 1; star < 4;) {
        bool promotion = level == 10 * (star + 1);
        game("send UpgradeSuperBoss {\"id\":" + brass + ",\"upgrade\":" + (promotion ? "true}" : "false}"));
        promotion ? star++ : level++;
    }
    // Taken after all the rises but before he gets the post, so that the comparison at the end
    // measures his work alone.
    double before = income();
    game("click WarehouseItem/manager/btn_manager");
    game("run 1");
    game("click BossUI/list/BossRow/btn_use"); // the best one stands first
    game("run 1");
    ASSERT_EQ(game.Text("BossUI/btn_assign/txt_name"), "Capt. Brass");

    game("click BossUI/btn_assign/boss_head");
    game("run 1");
    // The skills multiply: titles that begin with 1.2 and 1.5 would promise 1.8. stod reads the
    // number at the start of the text and ignores the rest, but throws if the text doesn't begin
    // with one.
    double promised = 1;
    json parts = game("ui SuperBossInfoPop/list_skill_info")["ui"];
    for (auto& part : parts) {
        std::string says = part["text"];
        if (says.find("income") != std::string::npos && part["path"].get<std::string>().ends_with("title"))
            promised *= std::stod(says);
    }
    // Keeps the last check meaningful: with a promise near 1 it would also pass if he added
    // nothing.
    EXPECT_GT(promised, 1.2);
    game("click SuperBossInfoPop/PopFrame/btn_close");
    game("run 1");

    game("click BossUI/btn_assign/skill_node/btn_skill");
    game("run 0.1");
    // Returns -1 if he isn't hired, which can't be taken for any of the states 0, 1 and 2 expected
    // below.
    auto state = [&] {
        for (auto& boss : hired())
            if (boss["id"] == 5024) return boss["skillState"].get<int>();
        return -1;
    };
    EXPECT_EQ(state(), 1);
    EXPECT_NE(game.Text("BossUI/btn_assign/skill_node/time/txt_time").find("4m"), std::string::npos);
    // 250 frames of one second outlast the four minutes that were shown, 240 seconds, so the skill
    // has run out and waits in state 2.
    game("frames 250 1");
    EXPECT_EQ(state(), 2);
    game("frames 910 1");
    // The income is compared only after the skill is back in state 0, so that nothing from its use
    // is mixed with the passive skills.
    EXPECT_EQ(state(), 0);
    game("click BossUI/PopFrame/btn_close");
    game("run 1");
    EXPECT_NEAR(income() / before, promised, 0.01);
}
