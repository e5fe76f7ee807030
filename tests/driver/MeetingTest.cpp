#include "Daily.h"
#include <set>

namespace {
struct MeetingTest : Daily {
    void Tap(const std::string& button) { game("click RandomEventUI/" + button); }
    bool Offers(const std::string& button) { return game.Shows("RandomEventUI/" + button); }
    json Mine() { return game.Comp("CompMap")["mapList"][0]["areaList"][0]; }
    int Levels() {
        int sum = 0;
        json mine = Mine();
        for (auto& station : mine["tierInfos"]) sum += station["level"].get<int>();
        return sum;
    }

    // Takes what the visitor offers, by a double tap where it costs something. Returns who it was.
    std::string Accept() {
        double gems = game.Gems();
        if (Offers("btn_cash") || Offers("btn_discount")) {
            std::string button = Offers("btn_cash") ? "btn_cash" : "btn_discount";
            bool invested = game.Comp("CompRandomEvents")["isRewardInvest"]; // earlier that day
            double price = game.Number("RandomEventUI/" + button);
            auto at = game("click RandomEventUI/" + button);
            game("tap " + game.At(at));
            Admire();
            EXPECT_EQ(gems - game.Gems(), price);
            EXPECT_EQ(game.Comp("CompRandomEvents")["isRewardInvest"], invested || button == "btn_cash");
            return button == "btn_cash" ? "investor" : "shopper";
        }
        if (!Offers("btn_video")) return Admire(), "surprise";
        int levels = Levels();
        game.WatchFilm("RandomEventUI/btn_video");
        Admire();
        if (Levels() > levels) return "engineer";
        return Mine()["adBoostAble"] ? "film crew" : "machine";
    }
    void Leave() {
        Tap("btn_ok");
        game("run 0.6");
        EXPECT_FALSE(game.Shows("RandomEventUI"));
    }
};
} // namespace

// The script of the first days brings five of the six to the player by itself; the machine only if a manager is tired then,
// else on one of the next days.
TEST_F(MeetingTest, VisitorsComeWhileTheMineIsWatchedAndKeepTheirWord) {
    game("gm addCash 1 1000");
    std::set<std::string> met;
    for (int day = 1; day <= 3 || (day <= 8 && !met.count("machine")); day++) {
        int today = 0;
        for (int i = 0; i < 120 && today < 3; i++) {
            for (int station : {1, 2, 3})
                game.Manager(4, station, 1); // who has rested shows his skill: the machine helps the tired
            game("frames 40 1");
            if (!game.Shows("RandomEventUI")) {
                Calm();
                continue;
            }
            today++;
            EXPECT_FALSE(game.Try("click RandomEventUI/PopFrame/btn_close")["ok"]);
            Tap(day % 2 ? "btn_left" : "btn_right");
            game("run 0.6");
            met.insert(Accept());
            Leave();
        }
        EXPECT_EQ(today, 3);
        CollectMissions(); // or they would be sent overnight
        bool invested = game.Comp("CompRandomEvents")["isRewardInvest"];
        double due = game.Comp("CompRandomEvents")["investNum"], gems = game.Gems();
        for (auto night : {"restart 86400", "kill 1"}) {
            ComeBack(night);
            game("run " + std::to_string(3 + day)); // each start rolls the same dice: another day
            Calm();
            EXPECT_EQ(game.Gems() - gems, invested ? due : 0) << "paid on the next day, once";
        }
    }
    for (auto who : {"engineer", "shopper", "investor", "machine", "surprise"}) EXPECT_TRUE(met.count(who)) << who;
}

TEST_F(MeetingTest, TheFilmCrewSpeedsUpTheMineAndRefusingCostsNothing) {
    for (int day = 0; day < 3; day++) ComeBack("restart 86400"); // past the script
    std::string who;
    for (int i = 0; i < 60 && who != "film crew"; i++) {
        game("open RandomEventUI");
        game("run 0.5");
        Tap("btn_left");
        game("run 0.5");
        const std::string says = game.Text("RandomEventUI/txt_desc");
        if (says.find("film") != std::string::npos) {
            EXPECT_NE(says.find("for 4h"), std::string::npos) << says;
            who = Accept();
        } else if (Offers("btn_refuse")) {
            double gems = game.Gems();
            Tap("btn_refuse");
            EXPECT_EQ(game.Gems(), gems);
        }
        Admire();
        Leave();
    }
    EXPECT_EQ(who, "film crew");
}
