// The laboratory, as a player uses it.
#include "Driver.h"

static int levelOf(Driver& game, int study) {
    // The save is kept in a variable because the loop walks through references into it. A study
    // that isn't in the list counts as level 0, as it does after a reset.
    const auto save = game.Save();
    for (auto& info : save["Extra"]["CompResearch"]["researchList"])
        if (info["id"] == study) return info["level"];
    return 0;
}

// A mine from which the map is open, with a manager at each stage.
static void openMine(Driver& game, const std::string& gold) {
    game("ready");
    game("send PlayCarToon {\"isPlay\":true}");
    game("gm addCash 10001 " + gold);
    game.OpenSecondMine();
    game(R"(send SaveSystemGuide {"id":8})"); // else the map opens at the rocket
    game.OpenTiers(7);
    for (int station : {1, 2, 3}) game.Hire(station);
}

static void enterLaboratory(Driver& game) {
    game("click GameUI/bottom/btn_map");
    game("run 3");
    game("click MainUI/map/research");
    game("run 2");
}

// Goes on from openMine: points are cash 40001, gems are cash 1, and map 1201 is opened without
// playing for it. The restart comes last, so tests begin in a newly started game with all of this
// in place. The player is then not yet in the laboratory; enterLaboratory takes him there.
static void openLaboratory(Driver& game, const std::string& points, const std::string& gems = "0") {
    openMine(game, "1e21");
    game("gm addCash 40001 " + points);
    game("gm addCash 1 " + gems);
    game(R"(send UnlockMap {"unlockType":0,"unlockId":1201,"buyType":0})");
    game.Restart();
}

static void choose(Driver& game, const std::string& study) {
    game("click ResearchUI/page/page1/" + study);
    game("run 1");
}

// What the mine shows to earn while the player is away.
static double income(Driver& game) { return game.Number("GameUI/top/cash_idle/txt_value"); }

TEST(ResearchTest, TheClosedLaboratoryIsSoldOnce) {
    Driver game;
    openMine(game, "2.5e18");
    game.Restart();
    enterLaboratory(game);
    // The studies can't be clicked behind the offer; the last line of the test chooses this same
    // one once the laboratory is sold.
    EXPECT_FALSE(game.Try("click ResearchUI/page/page1/1001")["ok"]);
    double before = game.Gold();
    EXPECT_EQ(game.Text("ResearchUI/comp_unlock/cost_btn"), "1ab");
    game("click ResearchUI/comp_unlock/cost_btn");
    // Try, because the second click may fail and should. If it bought again, the difference below
    // would be 2e18 instead of the 1e18 that the button calls "1ab". The margin of 1e10 leaves
    // room for what the mine earns between the readings.
    game.Try("click ResearchUI/comp_unlock/cost_btn");
    game.Celebrate();
    EXPECT_NEAR(before - game.Gold(), 1e18, 1e10);
    choose(game, "1001");
}

TEST(ResearchTest, StudiesChargeThePriceTheyShowAndRaiseTheIncome) {
    Driver game;
    openLaboratory(game, "14");
    const double before = income(game);
    enterLaboratory(game);
    choose(game, "1002");
    EXPECT_FALSE(game.Try("click ResearchUI/bottom_desc/btn_cost")["ok"]) << "waits for the first study";

    double left = game.Cash("40001");
    choose(game, "1001");
    for (int level = 1; level <= 3; level++) {
        double price = game.Number("ResearchUI/bottom_desc/btn_cost");
        game("click ResearchUI/bottom_desc/btn_cost");
        game.Try("click ResearchUI/bottom_desc/btn_cost"); // a feast lies over it by now
        game.Celebrate();
        EXPECT_EQ(levelOf(game, 1001), level);
        // The assignment within the check carries the rest over to the next level. Each price is
        // read from the button before the click, so a charge other than the one shown fails here,
        // and so does a second charge.
        EXPECT_EQ(game.Cash("40001"), left -= price);
    }
    // Three levels give 60% and the fourth 80%, so each adds 20 points of the base and they don't
    // multiply. The income below must agree: 1.6 times, not 1.2 cubed, which is about 1.73.
    EXPECT_EQ(game.Text("ResearchUI/bottom_desc/txt_info"), "Mines of this planet earn [color=#1F7A35]60%[/color] more");
    EXPECT_EQ(game.Text("ResearchUI/bottom_desc/txt_next"), "Next level: 80%");
    choose(game, "1002");
    EXPECT_EQ(game.Text("ResearchUI/bottom_desc/txt_lock"), "Research") << "the first study opened it";
    game("click ResearchUI/top_type/btn_close"); // to the map, where the player came from
    game("run 3");
    game("click MainUI/BaseBgNode/btn_close");
    game("run 5");
    // If both figures are rounded to two decimals, they may be off by 0.005 * 1.6 + 0.005 = 0.013
    // together, just within the margin.
    EXPECT_NEAR(income(game), before * 1.6, 0.015); // it shows two digits

    game("restart");
    game("ready");
    EXPECT_EQ(levelOf(game, 1001), 3);
}

TEST(ResearchTest, MissingPointsAreBoughtForGems) {
    Driver game;
    openLaboratory(game, "4", "100");
    enterLaboratory(game);
    double gems = game.Gems();
    choose(game, "1001");
    game("click ResearchUI/bottom_desc/btn_cost");
    game("run 1");
    double price = game.Number("LackResearchPop/btn_buy");
    // The study asks for 10 points and he has 4, so 6 are missing at 6 gems each.
    EXPECT_EQ(price, 36); // 6 points
    game("click LackResearchPop/btn_buy");
    game.Try("click LackResearchPop/btn_buy");
    game.Celebrate();
    // One price only, although the button was clicked twice.
    EXPECT_EQ(game.Gems(), gems - price);
    // The purchase fills the points up to 10 but doesn't begin the study; that takes the click
    // after it.
    EXPECT_EQ(game.Cash("40001"), 10);
    game("click ResearchUI/bottom_desc/btn_cost"); // it is still open
    game.Celebrate();
    EXPECT_EQ(levelOf(game, 1001), 1);

    choose(game, "1002");
    game("click ResearchUI/bottom_desc/btn_cost");
    game("run 1");
    game("click LackResearchPop/PopFrame/btn_close");
    game("run 1");
    EXPECT_EQ(game.Gems(), gems - price) << "looking costs nothing";

    game("click ResearchUI/bottom_desc/btn_cost");
    game("run 1");
    game("gm addCash 40001 15"); // as a new day brings what the last one owed
    game("run 1");
    // The window must close by itself once the points are there, or it would go on selling what is
    // no longer missing.
    EXPECT_FALSE(game.Shows("LackResearchPop"));
}

TEST(ResearchTest, MissingPointsNameThePriceThatHeCanPay) {
    Driver game;
    openLaboratory(game, "4", "100"); // its first flasks are a gift
    // The row is where the study's flasks stand in the shop's list, counted from 0. It also tells
    // which order of buttons to expect: in row 0 the shop button has the smaller y, in row 3 it
    // hasn't.
    for (auto [study, words, row] : {std::tuple("1001", "for free!", 0), {"4001", "only for gems.", 3}}) {
        // Opened by command with the study's id, so neither study has to be within reach in the
        // tree.
        game(std::string("open LackResearchPop ") + study);
        game("run 1");
        EXPECT_TRUE(game.Text("LackResearchPop/txt_desc").ends_with(words)) << study;
        EXPECT_EQ(game.Part("LackResearchPop/btn_shop")["y"] < game.Part("LackResearchPop/btn_buy")["y"], row == 0)
            << "cash goes before gems";
        game("click LackResearchPop/btn_shop");
        game("run 2");
        // Row 3 can only be clicked if the shop has scrolled to it, so this checks the way there
        // as well.
        game("click ShopResearchNode/list/ResearchFrames[" + std::to_string(row) + "]/left/btn_supercash"); // in view
        game("run 1");
        game("click BuyConfimPop/PopFrame/btn_close");
        game("run 1");
        game("back");
        game("run 2");
    }
}

TEST(ResearchTest, WhoEarnsThePriceOfMissingPointsMeanwhileSpendsNoGemsOnTheWayToTheShop) {
    Driver game;
    openLaboratory(game, "4", "100");
    game("open LackResearchPop 2001");
    game("run 1");
    // The button's place is kept from before the cash comes. The window then changes its words,
    // and the tap goes to the old place, as a finger already on its way would. Had the gem button
    // moved there, the tap would spend gems, which the last check would show.
    const json shop = game.Part("LackResearchPop/btn_shop");
    const double gems = game.Gems();
    game("gm addCash 10002 1e12"); // as the warehouse does
    game("frames 2");
    EXPECT_TRUE(game.Text("LackResearchPop/txt_desc").ends_with("you have enough!"));
    game("tap " + game.At(shop));
    game("run 2");
    EXPECT_TRUE(game.Shows("ShopUI"));
    EXPECT_EQ(game.Gems(), gems);
}

TEST(ResearchTest, TheShopLeadsBackToTheTree) {
    Driver game;
    openLaboratory(game, "4");
    // Flasks of another kind use up the gems, so that the buy button below refuses and the shop is
    // the only way left.
    game(R"(send BuyResearchPoint {"type":40002,"num":8})"); // there go the gems
    game.Celebrate();
    enterLaboratory(game);
    choose(game, "1001");
    game("click ResearchUI/bottom_desc/btn_cost");
    game("run 1");
    EXPECT_FALSE(game.Try("click LackResearchPop/btn_buy")["ok"]);
    game("click LackResearchPop/btn_shop");
    game("run 2");
    game("click ShopResearchNode/list/ResearchFrames[0]/right/btn_gold");
    game.Celebrate();
    // The 4 he had and the 10 from the right button.
    EXPECT_EQ(game.Cash("40001"), 14);
    game("back");
    game("run 2");
    // No choose before this click: the study must still be chosen after the visit to the shop.
    game("click ResearchUI/bottom_desc/btn_cost"); // the study that the points were for
    game.Celebrate();
    EXPECT_EQ(levelOf(game, 1001), 1);
    game("click ResearchUI/top_type/btn_close");
    game("run 3");
    EXPECT_TRUE(game.Try("ui MainUI/map/research")["ok"]) << "from where the player had come";
}

TEST(ResearchTest, OtherFlasksLeadToTheirOwnTreeButOnlyWhoCameFromTheLaboratory) {
    Driver game;
    openLaboratory(game, "4");
    game("gm addCash 10002 1e60");
    // Expects the shop to be open or opening, buys ten flasks of the second kind and leaves by the
    // close button. It is used twice, from the mine and from the laboratory, and where the player
    // lands is what the test compares.
    auto buyFrostFlasksAndLeave = [&] {
        game("run 2");
        const std::string flasks = "ShopResearchNode/list/ResearchFrames[1]/";
        EXPECT_NE(game.Text(flasks + "right/btn_gold"), game.Text(flasks + "left/btn_gold")) << "ten cost more than one";
        game("click " + flasks + "right/btn_gold");
        game.Celebrate();
        game("click ShopUI/BaseBgNode/btn_close");
        game("run 2");
    };
    game("open ShopUI");
    buyFrostFlasksAndLeave();
    EXPECT_TRUE(game.Shows("GameUI"));

    game("click GameUI/bottom/btn_map");
    game("run 3");
    EXPECT_TRUE(game.Shows("MainUI/map/research/mark")) << "their planet is closed, their studies aren't";
    game("click MainUI/map/research");
    game("run 2");
    // The laboratory opens on the second tree, for which he now has 10 flasks against 4 for the
    // first.
    EXPECT_TRUE(game.Shows("ResearchUI/page/page2"));
    game("click ResearchUI/top_type/list/btn2"); // back to the first one
    game("run 2");
    choose(game, "1001");
    game("click ResearchUI/top_type/cash_research2/btn_add");
    buyFrostFlasksAndLeave();
    // Two visits of ten flasks each.
    EXPECT_EQ(game.Cash("40002"), 20);
    EXPECT_TRUE(game.Shows("ResearchUI/page/page2"));
    EXPECT_FALSE(game.Shows("ResearchUI/bottom_desc")) << "the study of another tree";
    game("back");
    game("run 2");
    EXPECT_TRUE(game.Shows("MainUI"));
    EXPECT_FALSE(game.Shows("MainUI/map/research/mark")) << "he has been there";
    // Makes 10 for the first tree against 20 for the second. The first must win nevertheless, so
    // the number of flasks alone doesn't decide.
    game("gm addCash 40001 6");
    game("click MainUI/map/research");
    game("run 2");
    EXPECT_TRUE(game.Shows("ResearchUI/page/page1")) << "fewer flasks, but of an open planet";
}

TEST(ResearchTest, ATreeThatWasTurnedAwayFromAnswersOnTheSecondVisit) {
    // Four lives: the player turns from the first tree to the next, leaves by the shop or to the
    // map, either after the change or in the middle of it, and comes back to the first. A tree
    // that was left half faded may be visible and still deaf, so the test ends with a study and
    // not with a look.
    for (bool shop : {false, true})
        for (bool midFade : {false, true}) {
            SCOPED_TRACE(std::string(shop ? "from the shop" : "from the map") + (midFade ? ", left during the fade" : ""));
            Driver game;
            openLaboratory(game, "14");
            enterLaboratory(game);
            game("click ResearchUI/top_type/list/btn4"); // the next planet
            if (!midFade) game("run 2");
            // Makes sure that the case is the one meant: without the two seconds the first page is
            // still there, with them it is gone.
            ASSERT_EQ(game.Shows("ResearchUI/page/page1"), midFade);
            if (shop) {
                game("click ResearchUI/top_type/cash_research1/btn_add");
                game("run 2");
                game("click ShopResearchNode/list/ResearchFrames[0]/right/btn_gold"); // flasks for the first tree
                game.Celebrate();
                game("back");
            } else {
                game("back");
                game("run 2");
                game("click MainUI/map/research");
            }
            game("run 2");
            EXPECT_FALSE(game.Shows("ResearchUI/page/page2"));
            choose(game, "1001");
            game("click ResearchUI/bottom_desc/btn_cost");
            game.Celebrate();
            EXPECT_EQ(levelOf(game, 1001), 1);
        }
}

TEST(ResearchTest, InTheMineTheArrowLeadsToTheFreeFlasks) {
    Driver game;
    // Not openLaboratory, because the shop has to be opened once before map 1201 is unlocked. Only
    // then can the test tell that this early visit doesn't use up the hint.
    openMine(game, "2.5e18");
    game("gm addCash 40001 10"); // from an expedition
    game("open ShopUI");         // where the flasks are hidden yet
    game("run 2");
    game(R"(send UnlockMap {"unlockType":0,"unlockId":1201,"buyType":0})");
    game.Restart();
    EXPECT_TRUE(game.Shows("GameUI/bottom/btn_shop/GuideArrow"));
    game("click GameUI/bottom/btn_shop");
    game("run 2");
    const std::string free = "ShopResearchNode/list/ResearchFrames[0]/right/btn_gold";
    EXPECT_EQ(game.Text(free), "Free");
    game("click " + free);
    game.Celebrate();
    game("back");
    game("run 2");
    // The arrow moves on as soon as the gift is taken: it leaves the shop button and appears on
    // the map button.
    EXPECT_FALSE(game.Shows("GameUI/bottom/btn_shop/GuideArrow"));
    EXPECT_TRUE(game.Shows("GameUI/bottom/btn_map/GuideArrow")) << "on to the first study";
    game("click GameUI/bottom/btn_map");
    game("run 3");
    EXPECT_TRUE(game.Shows("MainUI/map/research/mark"));
}

TEST(ResearchTest, ADoubleTapStudiesOnceWhileTheFeastLoads) {
    Driver game;
    // Plenty of points, so that a second study would not fail for want of them and the level alone
    // tells whether the tap counted.
    openLaboratory(game, "500");
    enterLaboratory(game);
    choose(game, "1001");
    game("storage 2");
    const auto at = game("click ResearchUI/bottom_desc/btn_cost");
    // The case only exists while no window covers the button. If one were already there, the tap
    // would hit it and the test would prove nothing.
    ASSERT_FALSE(game.Shows("CommonPop"));
    game("tap " + game.At(at));
    EXPECT_EQ(levelOf(game, 1001), 1);
}

TEST(ResearchTest, ResetsPayEveryPointBack) {
    Driver game;
    openLaboratory(game, "50", "300");
    enterLaboratory(game);
    // Both studies are begun and raised once by command, which costs 50 - 28 = 22 points. The
    // reset window must name the same 22 and pay them back.
    game("send UnlockResearchPoint {\"id\":1001}");
    game("send UnlockResearchPoint {\"id\":1002}");
    game("send UpgradeResearch {\"id\":1001}");
    game("send UpgradeResearch {\"id\":1002}");
    game.Celebrate();
    // Chosen before the reset, so that there is a ring which has to vanish at the end.
    choose(game, "1001");
    const double gems = game.Gems();
    EXPECT_EQ(game.Cash("40001"), 28);

    game("click ResearchUI/top_type/btn_reset");
    game("run 1");
    EXPECT_EQ(game.Text("ResetResearchPop/list/ResearchResetNode/label_research"), "22");
    game("click ResetResearchPop/list/ResearchResetNode[1]/btn_reset"); // nothing there
    game("run 1");
    EXPECT_FALSE(game.Try("ui ConfirmRestPop")["ok"]);
    double price = game.Number("ResetResearchPop/list/ResearchResetNode/btn_reset");
    game("click ResetResearchPop/list/ResearchResetNode/btn_reset");
    game("run 1");
    game("click ConfirmRestPop/btn_reset");
    // A second confirmation must neither charge again nor pay back again: the gems fall by one
    // price, and the points return to exactly 50.
    game.Try("click ConfirmRestPop/btn_reset");
    game("run 1");
    EXPECT_FALSE(game.Try("ui ConfirmRestPop")["ok"]);
    EXPECT_EQ(game.Gems(), gems - price);
    EXPECT_EQ(game.Cash("40001"), 50);
    EXPECT_EQ(levelOf(game, 1001), 0);
    EXPECT_EQ(game.Text("ResetResearchPop/list/ResearchResetNode/label_research"), "0");
    game("back");
    game("run 1");
    EXPECT_FALSE(game.Shows("ResearchUI/page/page1/1001/ring")) << "it is chosen no more";
}

static json place(Driver& game, const std::string& path) { return game.Part(path); }

TEST(ResearchTest, TheTreeIsPannedBothWaysAndZoomed) {
    Driver game;
    openLaboratory(game, "0");
    enterLaboratory(game);
    const std::string root = "ResearchUI/page/page1/1001";
    auto before = place(game, root);
    // The finger moves 75 to the left and 70 up, and the tree has to follow by more than 60 each
    // way. It keeps gliding after the finger has lifted, which the reading two seconds later
    // shows.
    game("drag 375 900 300 830 0.1"); // begins beside the studies
    auto after = place(game, root);
    EXPECT_LT(after["x"], double(before["x"]) - 60);
    EXPECT_LT(after["y"], double(before["y"]) - 60);
    game("run 2");
    auto glided = place(game, root);
    EXPECT_LT(glided["x"], after["x"]);

    // Spreads the fingers from 100 to 400 apart, so the study must grow wider.
    game("pinch 375 700 100 400 0.15 0.07");
    after = place(game, root);
    EXPECT_GT(after["w"], before["w"]);
    game("run 0.5");
    EXPECT_EQ(place(game, root)["x"], after["x"]) << "the finger that lifts last throws nothing";
    game("wheel 375 700 -9");
    // Exactly the first width again: zooming out ends at the size with which the tree opened,
    // however far the wheel turns.
    EXPECT_EQ(place(game, root)["w"], before["w"]);
    game("click ResearchUI/top_type/list/btn4"); // the next planet
    game("run 1");
    // The first tree must not take clicks once the next one is shown, and that one opens at the
    // same size.
    EXPECT_FALSE(game.Try("click " + root)["ok"]);
    game("click ResearchUI/page/page2/2001");
    game("run 1");
    EXPECT_EQ(place(game, "ResearchUI/page/page2/2001")["w"], before["w"]);
}
