/*
 * Checks what the player is paid for the time he was away: once, as much as the window shows, and
 * nothing if the clock was set back. Each test starts from leaveAWorkingMine, lets time pass by
 * "away", "restart" or "kill", and compares the sum on IdleCashPop with the change in gold. Sums
 * on the screen are shortened, so amount turns them into numbers. What waits to be paid is read by
 * stored, which must be 0 afterwards.
 */
#include "Driver.h"
#include <cmath>

static void letWork(Driver& game, int mine) { // by itself
    game.OpenTiers(1, 1, mine);
    for (int station : {1, 2, 3}) game.Manager(0, station, 0, mine);
}

static void leaveAWorkingMine(Driver& game) {
    game("ready");
    game("gm addCash 10001 1000000");
    letWork(game, 4001);
    game("run 30");
    game("restart");
    game("ready");
    game("run 1");
    // The restart may itself bring a window for the time it took. It is closed here, so that the
    // tests measure only their own absence.
    if (game.Try("click IdleCashPop/PopFrame/btn_close")["ok"]) game("run 1");
}

static json stored(Driver& game) { // in the mine where he is
    const json map = game.Comp("CompMap");
    // Mines are numbered from 4001 and listed from 0, so 4002 is entry 1.
    return map["mapList"][0]["areaList"][map["curAreaId"].get<size_t>() - 4001]["storeCash"];
}

// "28.8K" as a number.
static double amount(const std::string& text) {
    char* end;
    const double value = strtod(text.c_str(), &end);
    // The suffix's place in the list is the power of a thousand: K is 1, so "28.8K" gives 28.8 *
    // 1000 = 28800. A suffix that isn't listed gives NAN, with which each comparison fails instead
    // of passing by chance.
    const size_t thousands = *end ? std::string(" KMBT").find(end) : 0;
    return thousands == std::string::npos ? NAN : value * std::pow(1e3, thousands);
}

TEST(ReturnTest, AnHourAndADayArePaidOnceAsShown) {
    Driver game;
    leaveAWorkingMine(game);
    game("gm addCash 10001 1e15");
    game.OpenSecondMine();
    letWork(game, 4002); // it keeps what it earns until he comes
    // The absences follow each other in one game. The second mine waits through all of them, 2 + 1
    // + 1 + 24 = 28 hours, so entering it at the end shows "1d" too.
    struct Absence {
        std::string line, time;
    } absences[] = {{"away 7200", "2h"},
                    {"away 3600", "1h"},
                    {"restart 3600", "1h"},
                    {"kill 86400", "1d"},
                    {R"(send EnterMap {"areaId":4002})", "1d"}};
    for (auto& absence : absences) {
        SCOPED_TRACE(absence.line);
        game(absence.line);
        game("ready");
        game("run 1");
        EXPECT_EQ(game.Text("IdleCashPop/time/title").substr(0, 2), absence.time);
        double shown = amount(game.Text("IdleCashPop/txt_cash")), before = game.Gold();
        EXPECT_GT(shown, 0);
        game("click IdleCashPop/PopFrame/btn_close");
        EXPECT_FALSE(game.Try("click IdleCashPop/PopFrame/btn_close")["ok"]); // the second of two quick taps
        // The 2% cover the rounding on the screen and what the mine earns meanwhile.
        EXPECT_NEAR(game.Gold() - before, shown, shown * 0.02);
        EXPECT_EQ(stored(game), 0);
        game("run 1");
        EXPECT_FALSE(game.Try("ui IdleCashPop")["ok"]);
    }
}

TEST(ReturnTest, AMomentAwayIsPaidWithoutAWindow) {
    Driver game;
    leaveAWorkingMine(game);
    for (int seconds : {1, 59}) {
        SCOPED_TRACE(seconds);
        game("restart " + std::to_string(seconds));
        while (!game.Try("save")["ok"]) game("frames 1"); // until he has logged in
        double paid = stored(game), before = game.Gold();
        EXPECT_GT(paid, 0);
        game("ready");
        game("run 1.5");
        EXPECT_FALSE(game.Try("ui IdleCashPop")["ok"]);
        EXPECT_EQ(stored(game), 0);
        EXPECT_GE(game.Gold(), before + paid * 0.999);
    }
}

TEST(ReturnTest, TheDoubledPayCostsItsPriceOnceAndFollowsFurtherAbsences) {
    Driver game;
    leaveAWorkingMine(game);
    game("away 3600");
    game("run 2");
    double first = amount(game.Text("IdleCashPop/txt_cash"));
    game("away 3600"); // with the window open
    game("run 4");
    double shown = amount(game.Text("IdleCashPop/txt_cash_double")), before = game.Gold(), had = game.Gems();
    // Two hours, doubled, are four times the first hour: the second absence is added to the open
    // window and doesn't replace it.
    EXPECT_NEAR(shown, first * 4, first * 0.1);
    double price = amount(game.Text("IdleCashPop/btn_super_cash/title"));
    EXPECT_EQ(game.Text("IdleCashPop/btn_super_cash/txt_times"), "x2") << "or it offers gems";
    game("click IdleCashPop/btn_super_cash");
    EXPECT_FALSE(game.Try("click IdleCashPop/btn_super_cash")["ok"]);
    EXPECT_EQ(had - game.Gems(), price);
    EXPECT_NEAR(game.Gold() - before, shown, shown * 0.02);

    // Or a film, also for who taps on and on.
    game("run 2");
    game("away 3600");
    game("run 0.6");
    const std::string film = game.At(game.Part("IdleCashPop/btn_video"));
    // Tapped by place and not by name: later taps fall on whatever has opened there, and must not
    // close the film.
    for (int i = 0; i < 6; i++) game("tap " + film), game("run 0.35");
    EXPECT_TRUE(game.Shows("InternalAdUI"));
}

TEST(ReturnTest, WhoNeedsNoFilmIsSoldNothingForGemsThatOneBrings) {
    Driver game;
    leaveAWorkingMine(game);
    game("gm addItem 100001 1"); // the Golden Remote
    game.Celebrate();
    game("away 3600");
    game("run 2");
    EXPECT_FALSE(game.Shows("IdleCashPop/btn_super_cash"));
    const double doubled = amount(game.Text("IdleCashPop/txt_cash_double")), before = game.Gold();
    game("click IdleCashPop/btn_video");
    // One second is too short for a film, so the doubled pay must come at once.
    game("run 1");
    EXPECT_GE(game.Gold() - before, doubled * 0.98);
}

TEST(ReturnTest, BackTakesNobodyAwayFromTheFilmThatHeHasAskedFor) {
    Driver game;
    leaveAWorkingMine(game);
    game("away 3600");
    game("run 2");
    const double doubled = amount(game.Text("IdleCashPop/txt_cash_double")), before = game.Gold();
    game("click IdleCashPop/btn_video");
    game("back");
    // Time for the film to end, after which its close button brings the pay.
    game("run 40");
    game("click InternalAdUI/n8/btn_close");
    game("run 1");
    EXPECT_GE(game.Gold() - before, doubled * 0.98);
}

TEST(ReturnTest, WhoLacksTheGemsIsSentToNoClosedShop) {
    Driver game;
    leaveAWorkingMine(game);      // of one tier
    // The first round spends the gems on the doubled pay; the second finds too few and gets the
    // question that is confirmed below.
    for (int i = 0; i < 2; i++) { // his first gems pay once
        game("away 3600");
        game("run 3");
        game("click IdleCashPop/btn_super_cash");
        game("run 2");
    }
    game("click CommonConfirmPop/btn_purple_scale");
    game("run 1");
    EXPECT_FALSE(game.Shows("ShopUI"));
    EXPECT_EQ(game.Text("CommonTip/CommonTipItem/txt_title"), "Opens with tier 2 of Honey Hollow.");
}

TEST(ReturnTest, AClockSetBackPaysNothing) {
    Driver game;
    leaveAWorkingMine(game);
    double before = game.Gold();
    game("restart -7200");
    game("ready");
    game("run 1");
    EXPECT_EQ(stored(game), 0);
    EXPECT_LT(game.Gold() - before, 100);
    // 30 hours more. The restart after it gives back only one, so the clock is still 31 hours
    // behind and nothing may be stored.
    game("restart -108000"); // more than a day: nothing either until the clock is right again
    game("ready");
    game("run 1");
    game("ui WrongTimePop1");
    game("restart 3600");
    game("ready");
    EXPECT_EQ(stored(game), 0);
}
