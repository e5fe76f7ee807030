// The reward calendar, and a week of the player's life with all that a day brings.
#include "Daily.h"

namespace {
struct SignInTest : Daily {
    int streak = 0, day = 0, lastPaid = 0;

    void OpenCalendar() { // by the button at the mine's side, or by the shop's shelf of the day
        json side = game("ui GameUI/left")["ui"];
        for (auto& part : side)
            if (part["pages"].get<std::string>().starts_with("type=2 ")) game("tap " + game.At(part));
        game("run 0.6");
        if (!game.Shows("SignInUI")) {
            game("click GameUI/bottom/btn_shop");
            game("run 1");
            game("click DailyActivityNode/daily_sign/btn");
            game("run 0.6");
        }
    }

    // One gift, in the order of the calendar, however eager the finger.
    void Collect() {
        day++;
        json row = game("table TableDailyReward")["table"]["list"][size_t(day - 1)];
        int item = row["ItemID"], bonus = streak++ > 0 ? 20 : 0;
        double had = Has(item), gems = game.Gems();
        auto at = game("click SignInUI/btn_collect");
        game("tap " + game.At(at));
        double number = row["Number"];
        if (item == 90001) {
            game("run 0.5");
            EXPECT_EQ(game.Number("CommonPop/wallet/txt_value"), gems + number) << "the bonus is told and counted next";
        }
        Admire();
        EXPECT_EQ(game.Gems() - gems, bonus + (item == 90001 ? number : 0)) << day;
        EXPECT_TRUE(item == 90001 || Has(item) - had == number) << row;
        EXPECT_EQ(game.Comp("CompShop")["signInDays"], day);
        EXPECT_NE(game.Text("SignInUI/txt_all").find(std::to_string(streak)), std::string::npos) << game.Text("SignInUI/txt_all");
        EXPECT_EQ(game.Pages("SignInUI/signin_node"), day < 7 ? "state=1" : "state=0")
            << "the whole calendar, after the first week";
        double after = game.Gems();
        game("click SignInUI/btn_collect"); // tomorrow again
        Admire();
        EXPECT_EQ(game.Gems(), after);
    }

    void SignIn() {
        OpenCalendar();
        Collect();
        Close("SignInUI");
        game.Try("click ShopUI/BaseBgNode/btn_close");
        game("run 0.5");
    }
};
} // namespace

TEST_F(SignInTest, AWeekWithADayOffAndAPowerCutEachNight) {
    for (int today = 1; today <= 7; today++) {
        if (today == 4) { // he stays away: that costs the streak, and nothing else
            ComeBack("restart 86400");
            streak = 0;
        }
        SignIn();
        double gems = game.Gems();
        ComeBack("kill 1");
        EXPECT_EQ(game.Gems(), gems);
        EXPECT_EQ(game.Comp("CompShop")["signInDays"], day);
        ComeBack("restart 86400");
    }
    OpenCalendar();
    game("click SignInUI/signin_node/list/SignInProp[6]"); // what will day 10 bring?
    game("run 0.5");
    EXPECT_TRUE(game.Shows("SignInUI/signin_tips"));
    game("tap 375 400"); // anywhere
    game("run 0.5");
    EXPECT_FALSE(game.Shows("SignInUI/signin_tips"));
    Collect();
}

TEST_F(SignInTest, TheCalendarStaysOpenOverMidnight) {
    SignIn();
    game("clock 41000"); // it was noon
    Calm();
    game("open SignInUI");
    game("run 1");
    EXPECT_EQ(game.Text("SignInUI/btn_collect"), "See you tomorrow!");
    EXPECT_TRUE(game.Pages("SignInUI/signin_node/list/SignInProp[0]").starts_with("type=1")) << "the first day is collected";
    game("frames 2500 1");
    Admire();
    Collect();
}
