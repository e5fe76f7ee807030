// The shop, bought from by taps.
#include "Driver.h"
#include <set>

namespace {
// Starts in the open shop of a mine rich enough for its shelves. A test taps a price with Click or
// DoubleTap, agrees in the window that asks, goes past the rewards with Settle, and compares gems
// or goods with what it noted before. Again leaves the shop closed, so OpenShop must follow where
// a test goes on buying.
struct ShopTest : testing::Test {
    Driver game;

    // Deep enough for everything that is sold, with the laboratory open.
    ShopTest() {
        game("ready");
        game("send PlayCarToon {\"isPlay\":true}");
        game("gm addCash 10001 1e21");
        game.OpenTiers(18);
        game("send UnlockMap {\"unlockType\":0,\"unlockId\":1201,\"buyType\":0}");
        game("gm addCash 1 10000");
        // After a start, gift windows may lie over the mine. The loop closes them one by one until
        // the click is refused, since the shop's button is tapped next.
        Again("restart");
        while (game.Try("click GiftPop/PopFrame/btn_close")["ok"]) game("run 2");
        OpenShop();
    }
    // Takes "restart" or "kill"; after either, the game has to become ready again before it can be
    // played.
    void Again(const std::string& how) {
        game(how);
        game("ready");
        game("run 3");
    }
    void OpenShop() {
        game("click GameUI/bottom/btn_shop");
        game("run 1");
    }
    void Tab(int tab) {
        game("click ShopUI/btn_list/tab" + std::to_string(tab));
        game("run 2");
    }
    // Scrolls down to it, where need be.
    json Click(const std::string& path) {
        // Each miss drags the list up by 200 and tries again, so eight rounds reach about 1600
        // further down. It never scrolls back: what lies above must be brought into view by Tab.
        // The reply holds the place, which At turns into a later tap.
        for (int i = 0; i < 8; i++) {
            auto at = game.Try("click " + path);
            if (at["ok"]) return at;
            game("drag 375 900 375 700 0.5");
            game("run 1");
        }
        return game("click " + path);
    }
    // As an eager finger does.
    void DoubleTap(const std::string& path) {
        auto at = Click(path);
        // Goes to the place and not to the button: if a window has opened there by then, the tap
        // lands on that.
        game("tap " + game.At(at));
    }
    void Pay(const std::string& path) {
        DoubleTap(path);
        // The question must have stood for a moment before it takes an answer; a test below taps
        // after 0.4 and nothing is bought.
        game("run 0.7");
        DoubleTap("BuyConfimPopInGame/btn_buy");
        game("run 0.5");
    }
    // Past the rewards on show.
    void Settle() {
        game.Celebrate();
        game("run 1");
    }
};
} // namespace

TEST_F(ShopTest, WhatMoneyBuysIsCreditedOnceAndSurvivesAPowerCut) {
    Tab(1);
    double gems = game.Gems();
    const std::string frames = "ShopSuperCashNode/list/ShopSuperCashFrame";
    const json below = Click(frames + "[3]/btn_buy"); // where the question's answer comes to lie
    game("run 1");
    game("click BuyConfimPopInGame/PopFrame/btn_close");
    game("run 1");
    Click(frames + "[2]/btn_buy");
    game("run 0.4");
    game("tap " + game.At(below));
    game("run 1");
    EXPECT_EQ(game.Gems(), gems) << "who taps price after price has read no question";
    game("click BuyConfimPopInGame/PopFrame/btn_close");
    game("run 1");
    Pay("ShopSuperCashNode/list/ShopSuperCashFrame[0]/btn_buy");
    // Twice 80 now and 80 the second time make 160, then 240 in all. The card's claim adds 100 and
    // another 100 the next day: 340 and 440.
    EXPECT_EQ(game.Gems(), gems + 160) << "the first time pays double";
    // Killed before the rewards have been looked at, so they must be credited on paying and not
    // when their window closes.
    Again("kill");
    EXPECT_EQ(game.Gems(), gems + 160);
    EXPECT_EQ(game.Held(10620), 1) << "the gift of the first purchase";

    OpenShop();
    Tab(1);
    Pay("ShopSuperCashNode/list/ShopSuperCashFrame[0]/btn_buy");
    Settle();
    EXPECT_EQ(game.Gems(), gems + 240);
    EXPECT_EQ(game.Held(10620), 1);

    Pay("ShopSuperCashNode/cash_goods/btn_buy");
    Again("kill");
    EXPECT_EQ(game.Held(10430), 2) << "what the card brings at once";
    OpenShop();
    Tab(1);
    DoubleTap("ShopSuperCashNode/cash_goods/btn_claim");
    Settle();
    EXPECT_EQ(game.Gems(), gems + 340);
    // Two frames of 43260 seconds make 86520, two minutes more than a day, so a midnight passes at
    // whatever hour the test began.
    game("frames 2 43260"); // past midnight
    game("run 1");
    Settle();
    game("click ShopSuperCashNode/cash_goods/btn_claim");
    EXPECT_EQ(game.Gems(), gems + 440);
}

TEST_F(ShopTest, APackIsBoughtOnceAndLeavesTheShelf) {
    std::string pack = "ShopActivityNode/list/TitleActivityNode/list/ShopActivityFrame[0]/";
    EXPECT_EQ(game.Text(pack + "title"), "Everlasting Fizz");
    Pay(pack + "btn_buy");
    Again("kill");
    auto running = game.Comp("CompBag")["usingItems"];
    // ASSERT, since the next line reads the first entry and there must be one.
    ASSERT_EQ(running.size(), 1u);
    EXPECT_EQ(running[0]["boostTimes"], 2);
    // An array with this one id, so a second purchase of some other pack would show as well.
    EXPECT_EQ(game.Comp("CompShop")["buyGoodsIds"], json{101001});
    OpenShop();
    EXPECT_NE(game.Text(pack + "title"), "Everlasting Fizz");
}

TEST_F(ShopTest, ShelvesStayWherePacksComeAndGoAboveThem) {
    Tab(1);
    game("drag 375 700 375 900 0.5"); // to the end of the packs
    game("run 1");
    auto at = [&](int section) { return game.Part("ShopUI/node_list/SectionPlace[" + std::to_string(section) + "]"); };
    const json before = at(2)["y"];
    std::set<json> heights; // of all packs together
    for (int day = 0; day < 2; day++) {
        heights.insert(at(1)["h"]);
        // 1440 steps of 60 seconds are one day. The height of the packs is taken before it, the
        // place of the shelf below after it.
        game("frames 1440 60");
        EXPECT_EQ(at(2)["y"], before) << day;
    }
    // Packs must really have come or gone between the two rounds, or the shelf would have had no
    // reason to move.
    EXPECT_GT(heights.size(), 1u);
}

TEST_F(ShopTest, WhatStandsAboveAPackStaysWhenThatIsBought) {
    game("drag 375 900 375 630 0.5");
    game("run 1");
    auto giftsAt = [&] { return game.Part("ShopActivityNode/list/DailyActivityNode")["y"]; };
    const json before = giftsAt();
    Pay("ShopActivityNode/list/TitleActivityNode/list/ShopActivityFrame[0]/btn_buy");
    Settle();
    // Confirms the purchase, without which an unmoved shelf would prove nothing.
    EXPECT_EQ(game.Comp("CompShop")["buyGoodsIds"].size(), 1u);
    EXPECT_EQ(giftsAt(), before);
}

TEST_F(ShopTest, WhoOpensATrunkComesBackToWhereHeWas) {
    game("gm addItem 30001 1");
    Settle();
    Tab(4);
    const std::string chests = "ShopUI/node_list/SectionPlace[5]";
    const json before = game.Part(chests)["y"];
    game("click ShopUI/btn_box");
    game("run 2");
    game("back"); // from the trunk
    game("run 1");
    game("back"); // from the wardrobe
    game("run 2");
    EXPECT_EQ(game.Part(chests)["y"], before);
    EXPECT_TRUE(game.Shows("ShopChestNode/chest"));
    game("back");
    game("run 2");
    OpenShop();
    EXPECT_TRUE(game.Shows("ShopActivityNode/list/DailyActivityNode")) << "another visit begins at the top";
}

TEST_F(ShopTest, APackShowsAllOfItselfWhereverItIsTapped) {
    for (auto part : {"loader_role", "reward_item"}) {
        auto place = [&] {
            return game.Part("ShopActivityNode/list/TitleActivityNode/list/ShopActivityFrame[2]/" + std::string(part));
        };
        // Turns the wheel at most 20 times, until the part's top is at 900 or higher. The tap then
        // aims inside it, 60 to the right and 60 down from its corner.
        for (int i = 0; i < 20 && place()["y"] > 900; i++) game("wheel 375 700 -1"), game("run 0.5");
        auto at = place();
        game("tap " + std::to_string(at["x"].get<double>() + 60) + " " + std::to_string(at["y"].get<double>() + 60));
        game("run 1");
        EXPECT_TRUE(game.Shows("ActivityDetailsUI")) << part;
        game("back");
        game("run 1");
    }
    Tab(1);
    Click("ShopSuperCashNode/boss_goods/btn_buy");
    game("run 1");
    EXPECT_EQ(game.Text("ActivityDetailsUI/list/SuperBossNode/lasts"), "Lasts 5m") << "who pays for her knows what she does";
    EXPECT_EQ(game.Text("ActivityDetailsUI/list/SuperBossNode/txt_worth"), "1.25x income of the whole mine");
}

TEST_F(ShopTest, TheDaysGiftsComeBackAtMidnight) {
    auto pages = [&](const std::string& gift) { return game.Pages("DailyActivityNode/daily_" + gift); };
    const std::string calendar = "state=0 tips=1", freeGems = "state=2 tips=1";
    EXPECT_EQ(pages("sign"), calendar);
    EXPECT_EQ(pages("super_cash"), freeGems);
    game("send SignIn {\"day\":1}");
    Settle();
    EXPECT_EQ(pages("sign"), "state=0 tips=0");
    // From here the state goes from 2, free, to 1, a film, after 700 seconds; past midnight it is
    // 2 again, and 3 once the new day's free gems are taken.
    game("click DailyActivityNode/daily_super_cash/btn");
    Settle();
    game("frames 700 1"); // the next gems take a video
    EXPECT_EQ(pages("super_cash"), "state=1 tips=1");
    game.WatchFilm("DailyActivityNode/daily_super_cash/btn_video");
    Settle();
    game("frames 2 43260"); // past midnight
    game("run 1.1");
    EXPECT_EQ(pages("sign"), calendar);
    EXPECT_EQ(pages("super_cash"), freeGems);
    game("click DailyActivityNode/daily_super_cash/btn");
    Settle();
    EXPECT_EQ(pages("super_cash"), "state=3 tips=0") << "it was today's, whatever film he saw before";
}

TEST_F(ShopTest, GemsArePaidOnceForEachKindOfGoods) {
    struct Offer {
        int tab;
        std::string button, confirm;
    };
    const Offer offers[] = {
        {2, "ShopBoostNode/n2/list/ShopBoostFrame[0]/btn_buy", "BuyConfimPop/btn_yellow"},
        {2, "ShopBoostNode/right/btn_buy", "BuyConfimPop/btn_yellow"},
        {3, "ShopInstantNode/list/ShopInstantFrame[0]/btn_buy", "BuyConfimPop/btn_yellow"},
        {4, "ShopChestNode/list/ChestFrame[1]/btn_buy", "BoxInfoPop/btn_buy"},
        {5, "ShopResearchNode/list/ResearchFrames[0]/left/btn_supercash", "BuyConfimPop/btn_yellow"},
    };
    for (auto& offer : offers) {
        Tab(offer.tab);
        // The price is taken from the button itself, so other prices need no change here.
        double gems = game.Gems(), price = game.Number(offer.button);
        auto goods = [&] { return game.Comp("CompBag")["items"].dump() + game.Comp("CompCash")["cashDic"].dump(); };
        Click(offer.button);
        game("run 1");
        EXPECT_EQ(game.Gems(), gems) << "nothing is paid unasked";
        std::string before = goods();
        DoubleTap(offer.confirm);
        // A price read as 0 would let the next check pass with nothing paid.
        EXPECT_GT(price, 0) << offer.button;
        EXPECT_EQ(game.Gems(), gems - price) << offer.button;
        EXPECT_NE(goods(), before);
        Settle();
        game("run 4");
        // The second offer ends in MysteryBoostPop, which has to be left before going on to the
        // next tab.
        if (game.Try("ui MysteryBoostPop")["ok"]) game("back");
        Settle();
    }
}

TEST_F(ShopTest, WhoTapsOnAfterAPurchaseIsAskedAgainButBuysNothing) {
    for (auto& [tab, price] : {std::pair(3, "ShopInstantNode/list/ShopInstantFrame[0]/btn_buy"),
                               std::pair(5, "ShopResearchNode/list/ResearchFrames[0]/left/btn_supercash")}) {
        Tab(tab);
        const json at = Click(price);
        game("run 0.4");
        game("click BuyConfimPop/btn_yellow");
        const double gems = game.Gems();
        bool asked = false;
        // Twelve taps, 0.4 apart, all at the place of the price. At least one must bring the
        // question up again, and none may buy. If asked stayed false, the taps might just have
        // gone nowhere.
        for (int i = 0; i < 12; i++) {
            game("run 0.4");
            game("tap " + game.At(at));
            asked |= game.Shows("BuyConfimPop");
        }
        EXPECT_TRUE(asked) << price;
        EXPECT_EQ(game.Gems(), gems) << price;
        Settle();
        // Try, since the last tap may or may not have left the question open.
        game.Try("click BuyConfimPop/PopFrame/btn_close");
        game("run 1");
    }
}

TEST_F(ShopTest, TheNextMysteryIsBoughtOnlyOnceItsButtonShows) {
    Tab(2);
    const double gems = game.Gems(), price = game.Number("ShopBoostNode/right/btn_buy");
    Click("ShopBoostNode/right/btn_buy");
    Click("BuyConfimPop/btn_yellow");
    // One frame at a time, so the click comes through at the first moment the button can be
    // clicked at all. That click must not buy; a second later the same one does.
    for (int i = 0; i < 600 && !game.Try("click MysteryBoostPop/btn_buy")["ok"]; i++) game("frames 1");
    EXPECT_EQ(game.Gems(), gems - price) << "an impatient finger, before there is anything to see";
    game("run 1");
    game("click MysteryBoostPop/btn_buy");
    EXPECT_EQ(game.Gems(), gems - 2 * price);
    game("run 8");
    game("click MysteryBoostPop/btn_ok");
    game("run 1");
    EXPECT_FALSE(game.Shows("MysteryBoostPop"));
    EXPECT_EQ(game.Gems(), gems - 2 * price) << "OK buys none";
}

TEST_F(ShopTest, WhoTapsOnToHurryAMysteryBuysNoOther) {
    Tab(2);
    Click("ShopBoostNode/right/btn_buy");
    Click("BuyConfimPop/btn_yellow");
    game("run 0.2");
    // Noted after the first crate has been paid for, so the 30 taps, 7.5 seconds of them, have to
    // leave exactly this.
    const double gems = game.Gems();
    for (int i = 0; i < 30; i++) game("tap 215 1025"), game("run 0.25"); // there the next one is offered
    EXPECT_TRUE(game.Shows("MysteryBoostPop/btn_buy"));
    EXPECT_EQ(game.Gems(), gems);
    // After half a second of quiet, the same tap at the same place must buy.
    game("run 0.5");
    game("tap 215 1025");
    EXPECT_LT(game.Gems(), gems);
}

TEST_F(ShopTest, APowerCutTakesPriceAndGoodsTogether) {
    Tab(4);
    double gems = game.Gems();
    Click("ShopChestNode/list/ChestFrame[3]/btn_buy");
    game("run 1");
    game("click BoxInfoPop/btn_buy");
    Again("kill");
    // Holds both ways: with the chest he has 1100 gems less and one chest more, without it
    // neither. Paid for but not received, it would leave 1100 missing.
    EXPECT_EQ(game.Gems() + 1100 * game.Held(30004), gems);
}

TEST_F(ShopTest, GiftsOfTheDayComeOnceEach) {
    double gems = game.Gems();
    DoubleTap("DailyActivityNode/daily_super_cash/btn");
    Settle();
    EXPECT_EQ(game.Gems(), gems + 10);
    EXPECT_FALSE(game.Try("click DailyActivityNode/daily_super_cash/btn_video")["ok"]) << "the next ones take a while";
    game("frames 2 600");
    game("run 1");

    auto watch = [&](const std::string& button) {
        game.WatchFilm(button);
        Settle();
    };
    watch("DailyActivityNode/daily_super_cash/btn_video");
    EXPECT_EQ(game.Gems(), gems + 20);
    Tab(4);
    int chests = game.Held(30001);
    watch("ShopChestNode/list/ChestFrame[0]/btn_free");
    EXPECT_EQ(game.Held(30001), chests + 1);
    EXPECT_FALSE(game.Try("click ShopChestNode/list/ChestFrame[0]/btn_free")["ok"]);
    // The button is refused already; this goes round it and asks the game directly, which must
    // answer with a result other than 0 and hand out nothing.
    auto again = game("send BuyItem {\"itemType\":3,\"id\":30001,\"buyType\":2}");
    EXPECT_NE(again["reply"]["result"], 0);
    EXPECT_EQ(game.Held(30001), chests + 1);
    game("frames 2 43260"); // past midnight
    game("run 1");
    Settle();
    // On the new day the film is started from the window behind the price instead of from the
    // shelf; it too gives one chest and takes no gems.
    Click("ShopChestNode/list/ChestFrame[0]/btn_buy");
    game("run 1");
    gems = game.Gems();
    watch("BoxInfoPop/btn_free");
    EXPECT_EQ(game.Held(30001), chests + 2);
    EXPECT_EQ(game.Gems(), gems) << "a film pays for it";
}

TEST_F(ShopTest, ACrateTicketSaysWhatItOpensAndWhere) {
    for (int ticket = 0; ticket < 2; ticket++) {
        game("gm addItem 70001 1");
        game("run 1");
        EXPECT_EQ(game.Text("CommonPop/txt_desc"), "Crate ticket\nFor Mystery Crates in the shop");
        Settle();
    }
    EXPECT_NE(game.Pages("ShopUI/btn_list/tab2").find("tip=1"), std::string::npos);
    game("back");
    game("run 2");
    auto shopIsMarked = [&] { return game.Pages("GameUI/bottom/btn_shop").find("tipState=1") != std::string::npos; };
    EXPECT_TRUE(shopIsMarked());
    OpenShop();
    Tab(2);
    Click("ShopBoostNode/left/btn_buy");
    game("run 1");
    Click("BuyConfimPop/btn_yellow");
    game("run 4");
    // Leaves whatever the purchase opened and then the shop, as the mark is read from the button
    // in GameUI.
    for (int i = 0; i < 3; i++) game("back"), game("run 2");
    EXPECT_EQ(game.Held(70001), 1);
    EXPECT_FALSE(shopIsMarked()) << "he knows of the other one";
}

TEST_F(ShopTest, OtherWindowsLeadToTheirShelfAndTheShopBackToTheMine) {
    game("click ShopUI/BaseBgNode/btn_close");
    game("run 2");
    game("run 2");
    game("click GameUI/top/cash_super/btn_add");
    game("run 1");
    const double gems = game.Gems();
    EXPECT_TRUE(game.Try("click ShopSuperCashNode/list/ShopSuperCashFrame[0]/btn_shade")["ok"]);
    game("run 1");
    game("click BuyConfimPopInGame/PopFrame/btn_close");
    game("run 1");
    EXPECT_EQ(game.Gems(), gems) << "money is spent only where he agrees";
    game("click ShopUI/cash/btn_add"); // in the open shop it scrolls
    game("run 2");
    // A plain click that does not scroll, so it works only if the button above has brought this
    // shelf into view.
    game("click ShopInstantNode/list/ShopInstantFrame[2]/btn_buy");
    game("run 1");
    game("click BuyConfimPop/PopFrame/btn_close");
    game("run 1");
    Tab(5);
    double points = game.Cash("40001");
    DoubleTap("ShopResearchNode/list/ResearchFrames[0]/right/btn_gold"); // a gift, as the tutorial has it
    game("run 1");
    EXPECT_GE(game.Cash("40001"), points + 10);
    Settle();
    game("back");
    game("run 2");
    EXPECT_TRUE(game.Try("ui GameUI")["ok"]);
    EXPECT_FALSE(game.Try("ui ShopUI")["ok"]);
}

// The shelves that are still closed take no room, and the list is short then: instant cash is its end.
TEST(NewcomersShopTest, OpensAtRestWhereItEnds) {
    Driver game;
    game("ready");
    game("send PlayCarToon {\"isPlay\":true}");
    game.OpenTiers(4);
    game.Restart();
    game("click GameUI/top/cash_current/btn_add");
    // The shelf is measured before any run, so it must stand at its final place as soon as the
    // game is ready. A list that overshoots and springs back would differ one second later.
    game("ready");
    auto shelf = [&] { return game.Part("ShopInstantNode")["y"].get<double>(); };
    const double first = shelf();
    game("run 1");
    EXPECT_EQ(first, shelf());
}
