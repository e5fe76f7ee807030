/*
 * Drives the settings window by taps and checks what it pays and opens: gift codes, thanks for a
 * rating, links, the report, signing out and in, the language. Each test starts from SetUp, which
 * leaves the window open; one that kills this game has to open it again before going on there.
 * Rewards are checked by noting the gems first and comparing them after the steps that may pay.
 */
#include "Driver.h"

namespace {
struct SettingsTest : testing::Test {
    Driver game;
    void SetUp() override {
        game("ready");
        game(R"(send PlayCarToon {"isPlay":true})");
        game("restart");
        game("ready");
        game("run 1");
        game("click GameUI/mid/btn_setting");
        game("run 1");
    }
    // The wait belongs to the tap, so that the next step meets a window that has had time to open
    // or close.
    void Tap(const std::string& path) {
        game("click " + path);
        game("run 0.7");
    }
    void Open(const std::string& title) { // a row of the window
        // Rows are found by the text they show, so the titles in the tests are the English ones.
        // Where none matches, nothing is tapped and no error is raised here.
        json rows = game("ui SettingUI/more_set")["ui"];
        for (auto& part : rows)
            if (part["class"] == "button" && part["text"] == title) game("tap " + game.At(part));
        game("run 0.7");
    }
    // Closes one CommonPop after another until the click is refused, so the number of rewards
    // needn't be known, and none is fine too.
    void Admire() {
        while (game.Try("click CommonPop")["ok"]) game("run 0.7");
    }
};
} // namespace

TEST_F(SettingsTest, GiftCodesPayOnceAndSayWhyNot) {
    Open("Gift code");
    double gems = game.Gems();
    // Returns what the tip said, or an empty string where none appeared, which is how an accepted
    // code is told.
    auto enter = [&](const std::string& code) {
        Tap("GiftCodePop/txt_tip");
        game("type " + code);
        const bool refused = game.Refuses("GiftCodePop/btn_ok");
        game("run 0.4");
        auto tip = game.Try("ui CommonTip");
        std::string said = tip["ok"] ? tip["ui"].back()["text"].get<std::string>() : "";
        EXPECT_EQ(refused, !said.empty()) << code;
        // The tip has to be gone before the next code, or its text could be taken for that one's
        // answer.
        game("run 3");
        Admire();
        return said;
    };
    EXPECT_EQ(enter("hellominer"), "Nobody here knows this code.");
    Tap("GiftCodePop/PopFrame/btn_close"); // forgets the mistake
    Open("Gift code");
    EXPECT_EQ(enter("HELLOMINER "), "") << "phones' keyboards add a blank";
    EXPECT_EQ(game.Gems(), gems + 50);
    EXPECT_EQ(enter("HELLOMINER"), "You've used this code before.");
    EXPECT_EQ(game.Gems(), gems + 50);
}

TEST_F(SettingsTest, ARatingIsThankedForOnce) {
    double gems = game.Gems();
    for (int time = 0; time < 2; time++) {
        Open("Rate the game");
        game("click ScorePop/btn_like");
        game("away 1");
        // In the first round nothing has been paid yet, 0 * 100; in the second the 100 of the
        // first stay and no more come.
        EXPECT_EQ(game.Gems(), gems + time * 100) << "too quick";
        game("away 5");
        game("run 1");
        Admire();
        EXPECT_EQ(game.Gems(), gems + 100);
    }
    EXPECT_EQ(game("links")["links"].size(), 2u);
}

TEST_F(SettingsTest, ARatingIsThankedForWhereTheBrowserOnlyTookTheFocus) {
    const double gems = game.Gems();
    Open("Rate the game");
    game("behind 5"); // he hasn't been to the store
    game("click ScorePop/btn_like");
    game("behind 1");
    EXPECT_EQ(game.Gems(), gems) << "too quick";
    game("behind 90");
    game("run 2");
    EXPECT_EQ(game.Gems(), gems + 100);
    EXPECT_FALSE(game.Shows("ScorePop"));
}

TEST_F(SettingsTest, ARatingIsThankedForOnceWhereThePhoneEndedTheGameMeanwhile) {
    const double gems = game.Gems();
    for (int time = 0; time < 2; time++) {
        Open("Rate the game");
        game("click ScorePop/btn_like");
        game("run 1");
        game("kill 60");
        game("ready");
        game.Celebrate();
        EXPECT_EQ(game.Gems(), gems + 100);
        // The restarted game shows no settings window, so the second round needs it opened again.
        Tap("GameUI/mid/btn_setting");
    }
}

TEST_F(SettingsTest, AStoreThatHeCameBackFromAtOncePaysNothingLater) {
    const double gems = game.Gems();
    Open("Rate the game");
    game("click ScorePop/btn_like");
    game("away 1");
    game("click ScorePop/btn_no");
    // A reward still waiting in the save would be paid after this new start.
    game.Restart();
    EXPECT_EQ(game.Gems(), gems);
}

TEST_F(SettingsTest, SwitchesLinksAndTheReportWork) {
    for (auto page : {"facebook", "twitter", "instagram", "polity"}) game("click SettingUI/" + std::string(page));
    EXPECT_EQ(game("links")["links"].size(), 4u);
    Open("Something broken?");
    game("click BugPop/btn_ok");
    game("run 0.7");
    // file_size throws where the file is missing, which fails the test as well.
    EXPECT_TRUE(std::filesystem::file_size(game.data + "/report_info.txt") > 1000);
    auto sent = game("links")["links"].back().dump();
    EXPECT_NE(sent.find("report_info.txt"), std::string::npos) << sent;

    // The account: out, and in again. The mine stays.
    Tap("SettingUI/google_play/btn_open");
    Tap("LogoutPop/btn_ok");
    EXPECT_TRUE(game.Try("ui LogoutPop")["ok"]) << "time to think";
    // The OK that was tapped too soon did nothing; after this wait the same button signs him out.
    game("run 3.5");
    Tap("LogoutPop/btn_ok");
    EXPECT_EQ(game.Text("SettingUI/google_play/btn_open"), "Sign in");
    Tap("SettingUI/google_play/btn_rank");
    Tap("LoginPop/btn_ok");
    Tap("SettingUI/google_play/btn_open");
    game("run 1");
    EXPECT_EQ(game.Text("SettingUI/google_play/btn_open"), "Sign out");
}

TEST_F(SettingsTest, DevelopersPlayOnFromAReport) {
    auto levels = [](Driver& game) {
        std::vector<int> all;
        json mine = game.Comp("CompMap")["mapList"][0]["areaList"][0];
        for (auto& station : mine["tierInfos"]) all.push_back(station["level"]);
        return all;
    };
    game.OpenTiers(3);
    game.Raise(1, 20);
    const double gold = game.Gold();
    Open("Something broken?");
    game("click BugPop/btn_ok");
    const std::string report = game.data + "/report_info.txt", torn = game.data + "/torn.txt";
    std::filesystem::copy(report, torn);
    // Cut to its first 2000 bytes, the report has a beginning but no end.
    std::filesystem::resize_file(torn, 2000);

    Driver developer({"--now", "2027-03-01T08:00:00Z", "--seed", "2"}); // and another account
    developer("ready");
    const json before = developer.Save();
    // Three ways to be wrong: cut short, not a report, not there. Each time the error must name
    // the file, and afterwards the developer's save must be what it was.
    for (auto& file : {torn, SourceDir() + "/README.md", game.data + "/none"}) {
        const json reply = developer.Try("report " + file);
        EXPECT_NE(reply.value("error", "").find(file), std::string::npos) << reply;
    }
    EXPECT_EQ(developer.Save(), before);

    developer("report " + report);
    developer("ready");
    EXPECT_EQ(levels(developer), levels(game));
    EXPECT_NEAR(developer.Gold(), gold, gold / 100) << "no time has passed for him";
    developer("run 5");
    EXPECT_FALSE(developer.Shows("CloudSyncPop")) << "about the developer's own game";
    // Another start shows that the mine from the report was saved too, and not just loaded.
    developer("kill");
    developer("ready");
    EXPECT_EQ(levels(developer), levels(game));
}

TEST_F(SettingsTest, ANewPlayerMayTryEverything) {
    Tap("SettingUI/google_play/btn_load_cloud");
    Tap("CloudSyncPop/btn_load");
    EXPECT_TRUE(game.Shows("CommonTip")) << "says that there was nothing to load";
    Tap("CloudSyncPop/btn_cancle");
    Tap("SettingUI/language");
    Tap("LanguagePop/list/LanguageChoose[2]");
    EXPECT_EQ(game.Text("SettingUI/PopFrame"), "Ajustes");
    EXPECT_FALSE(game.Shows("GameUI/top/cash_idle")) << "no idle income yet";
}
