/*
 * Tests how the game signs in to a game service and keeps its saved game there, with a fake
 * service whose answers arrive when the test wants them. The fixture passes the game's upward
 * requests to the real GPGameCenter, which talks to the fake; Answer then delivers what is
 * pending. Holding an answer back, dropping it or giving it late plays out slow lines, lost
 * replies and changes of player. The last two tests leave the fake aside and check the local
 * service, which works on files in a folder.
 */
#include "core/constants/Cash.h"
#include "core/constants/Events.h"
#include "core/constants/Goods.h"
#include "core/constants/UIId.h"
#include "core/tables/GoodsRows.h"
#include "engine/time/Tween.h"
#include "platform/GPGameCenter.h"
#include "platform/SDKMgr.h"
#include "state/Session.h"
#include "state/goods/CompCash.h"
#include "state/requests/ShopRequests.h"
#include <filesystem>
#include <thread>

// A service whose answers the test gives.
struct FakeService : GameService {
    GamePlayer player{"a", "Ann", ""};
    // Without takesSaves an upload is neither stored nor confirmed. Without answersSaves it is
    // stored but reported as failed, which is how a lost answer looks. Without answersSignIn the
    // callback isn't called at all. reachable decides sign-ins and loads, not saves.
    bool signedIn = false, takesSaves = true, answersSaves = true, answersSignIn = true, reachable = true;
    SavedGame cloud;
    std::vector<std::string> calls;
    // Holds one pending answer. A second Load or Save before it is delivered would replace it, so
    // the tests count on GPGameCenter to send one operation at a time.
    std::function<void()> answer;
    void SignIn(std::function<void(bool)> done) override {
        // Sign-in answers at once, unlike Load and Save, so a test needs no Answer to be
        // authenticated, only to get the copy that is loaded next.
        if (answersSignIn) signedIn = reachable, done(reachable);
    }
    void SignOut() override { signedIn = false; }
    const GamePlayer* Player() override { return signedIn ? &player : nullptr; }
    void Load(const std::string& name, std::function<void(bool, const SavedGame&)> done) override {
        EXPECT_EQ(name, "Dezavu_Zavi") << "players' clouds hold no other";
        calls.push_back("load");
        // Reads the cloud when the answer is delivered, not when it was asked for, so a test can
        // still change the copy in between.
        answer = [this, done] { done(reachable, cloud); };
    }
    void Save(const std::string& name, const SavedGame& game, std::function<void(bool)> done) override {
        EXPECT_EQ(name, "Dezavu_Zavi");
        calls.push_back("save");
        if (takesSaves) cloud = game;
        // Unlike a load, the outcome is fixed when the upload is made; changing the flags later
        // doesn't alter it.
        answer = [done, took = takesSaves && answersSaves] { done(took); };
    }
    int64_t score = 0;
    std::vector<std::string> awards;
    void PostScore(const std::string&, int64_t value) override { score = value; }
    void PostAchievement(const std::string& id, double) override { awards.push_back(id); }
    void ShowRank() override {}
    void ShowAchievement() override {}
};

struct GameCenterTest : Session {
    // Stands where the game sends its requests upward: it hands them to GPGameCenter, while the
    // windows and tips asked for are kept for the tests to look at.
    struct Cloud : Heard {
        void SaveCloud(const std::string& save) override { GPGameCenter::I().Save(save); }
        void LogoutGameCenter() override { GPGameCenter::I().Logout(); }
        void PostTotalLevel(int64_t level) override { GPGameCenter::I().PostTotalLevel(level); }
        void PostAchievement(const std::string& id, double percent) override { GPGameCenter::I().PostAchievement(id, percent); }
    } cloudUp;
    // GPGameCenter owns it once the constructor has handed it over. A test that sets another
    // service must point this at the new one before using it again.
    FakeService* service = new FakeService;
    GameCenterTest() {
        Upward::Set(&cloudUp);
        GPGameCenter::I().Set(std::unique_ptr<GameService>(service));
        // Signs in as at a start of the game. With the answer below, every test begins with Ann
        // bound to an empty cloud and one "load" in the calls.
        GPGameCenter::I().Login(true);
        Answer();
    }
    // The answer is taken out before it is called, because its callback may start the next
    // operation, which stores a new one. The loop goes on until nothing is pending.
    void Answer() {
        while (service->answer) std::exchange(service->answer, nullptr)();
    }
};

TEST_F(GameCenterTest, AFailedUploadIsTriedAgainAtTheNextTurn) {
    ASSERT_EQ(LocalData::GetUser().AccountState, UserAccountState::SignGameCenter_Bind_Same);
    service->takesSaves = false;
    LocalData::Save();
    run(130);
    Answer(); // it failed; nothing has changed in the game since
    // The first load belongs to the sign-in. An upload is a load followed by a save, since the
    // cloud is looked at before it is overwritten; the retry below adds two more and makes five.
    EXPECT_EQ(service->calls, (std::vector<std::string>{"load", "load", "save"}));
    service->takesSaves = true;
    run(130);
    Answer();
    EXPECT_EQ(service->calls.size(), 5u);
    EXPECT_NE(service->cloud.data.find("CompCash"), std::string::npos);
    run(130); // done: no more turns without a change
    EXPECT_EQ(service->calls.size(), 5u);
}

TEST_F(GameCenterTest, NobodyIsAskedAboutAnUploadWhoseAnswerWasLost) {
    for (int turn = 0; turn < 3; turn++) { // the first one fills an empty cloud
        // The first two uploads arrive but are reported as failed, so the next turn finds a copy
        // in the cloud that the game was never told about. It has to know it as its own.
        service->answersSaves = turn == 2;
        LocalData::Save();
        run(130);
        Answer();
        EXPECT_EQ(LocalData::GetUser().AccountState, UserAccountState::SignGameCenter_Bind_Same) << turn;
    }
    run(130);
    EXPECT_TRUE(cloudUp.windows.empty());
    EXPECT_EQ(std::ranges::count(service->calls, "save"), 3);
}

// ... nor when there was no net at all after that, until he closed the game.
TEST_F(GameCenterTest, ALostAnswerIsNoRiddleToTheNextStart) {
    auto turn = [&] {
        LocalData::Save();
        run(130);
        Answer();
    };
    turn();
    service->answersSaves = false;
    turn();
    // The copy whose upload was reported as failed. It goes into the new service below, as the
    // cloud outlives the game's restart.
    auto arrived = service->cloud;
    service->reachable = false;
    turn();
    turn();
    reload();
    service = new FakeService;
    service->cloud = arrived;
    GPGameCenter::I().Set(std::unique_ptr<GameService>(service));
    GPGameCenter::I().Login(true);
    Answer();
    EXPECT_EQ(LocalData::GetUser().AccountState, UserAccountState::SignGameCenter_Bind_Same);
}

// The game stayed in this device's memory, be it asleep or behind other windows, while he played on another one.
TEST_F(GameCenterTest, WhatAnotherDeviceHasUploadedIsNotOverwritten) {
    for (bool returns : {true, false}) {
        LocalData::Save();
        run(130);
        Answer();
        auto here = service->cloud.data;
        Clock::advance(10);
        Session::comp<CompCash>().Add(CashType::SuperCash, 5000); // bought there: no progress tells of them
        LocalData::GetUser().Info.SendCloudTime = DateTime::now();
        auto further = service->cloud.data = LocalData::GetUser().toJson();
        // Puts the game back to the state before the gems and binds it to the copy it knew, as on
        // a device that has missed what the other one uploaded.
        restart(here);
        LocalData::BindGameCenter({"a", "Ann", std::nullopt, here});
        cloudUp.windows.clear();
        LocalData::Save();
        // One round comes back from the background, the other just runs on; in both the newer copy
        // has to be noticed before an upload.
        if (returns) QEventMgr::I().dispatchEvent(SDKEvent::OnAppResume, 50.0);
        for (int i = 0; i < 130; i++) run(1), Answer();
        EXPECT_EQ(service->cloud.data, further);
        ASSERT_FALSE(cloudUp.windows.empty()) << "he is asked";
        EXPECT_EQ(cloudUp.windows[0], UIId::CloudSyncPop);
        // Once he has chosen this device's game, the upload that was held back may replace the
        // other copy.
        LocalData::KeepLocalData();
        Answer();
        EXPECT_NE(service->cloud.data, further);
    }
}

// He may go on with his other phone at once.
TEST_F(GameCenterTest, WhatMoneyBoughtDoesNotWaitForTheNextTurn) {
    auto gems = [] { return Session::comp<CompCash>().GetCash(CashType::SuperCash); };
    auto buy = [&] {
        NetUtils::BuyGoods(ShopGoodsType::SuperCash, DataCache::GetTable<TableGoodsSuperCash>()[0].ID);
        // There is no run() here: the purchase itself must start the upload, without waiting for a
        // turn.
        Answer();
    };
    buy();
    const double bought = gems();
    auto& user = LocalData::GetUser();
    // A later upload time makes this copy look like one sent by another device after the purchase.
    user.Info.SendCloudTime = DateTime::now().addSeconds(60);
    const auto further = user.toJson();
    restart(service->cloud.data);
    EXPECT_EQ(gems(), bought);

    // The second purchase meets a newer copy in the cloud. He keeps the gems here, but the copy
    // stays.
    service->cloud.data = further;
    buy();
    EXPECT_GT(gems(), bought);
    EXPECT_EQ(service->cloud.data, further) << "another device was there";
}

TEST_F(GameCenterTest, WhoSignedOutIsSignedOutAtTheNextStart) {
    // Login(true) is the sign-in at a start, which respects an earlier sign-out; Login(false) is
    // the player's own wish and lifts it.
    auto start = [] {
        GPGameCenter::I().Set(std::make_unique<FakeService>());
        GPGameCenter::I().Login(true);
        return GPGameCenter::I().Authenticated();
    };
    EXPECT_TRUE(start());
    GPGameCenter::I().Logout();
    EXPECT_FALSE(start());
    GPGameCenter::I().Login(false);
    EXPECT_TRUE(GPGameCenter::I().Authenticated());
    EXPECT_TRUE(start());
}

// Ann signs out and Bob in, while she is still waiting for her copy, or for word of her upload.
TEST_F(GameCenterTest, ALateAnswerIsNotTheNextPlayers) {
    for (bool uploads : {false, true}) {
        service->player = {"a", "Ann", ""};
        service->cloud.data = "";
        GPGameCenter::I().Login(false);
        Answer();
        GPGameCenter::I().Save("{}");
        // Save begins with a load. Answering it leaves the word of the upload pending, so the two
        // rounds cover a late copy and a late confirmation.
        if (uploads) std::exchange(service->answer, nullptr)();
        auto late = std::exchange(service->answer, nullptr);
        LocalData::LogOutGameCenter();
        service->player = {"b", "Bob", ""};
        service->calls.clear();
        GPGameCenter::I().Login(false);
        // Ann's answer arrives when Bob's own load is already under way. It must neither bind him
        // to her copy nor start another operation.
        late();
        EXPECT_FALSE(LocalData::GameCenterInfo());
        EXPECT_EQ(service->calls, std::vector<std::string>{"load"}) << "his own";
        service->cloud.data = "bob's";
        Answer();
        ASSERT_TRUE(LocalData::GameCenterInfo());
        EXPECT_EQ(LocalData::GameCenterInfo()->id, "b");
        EXPECT_EQ(LocalData::GameCenterInfo()->cloudData, "bob's");
        EXPECT_EQ(service->cloud.data, "bob's");
        LocalData::LogOutGameCenter();
    }
}

TEST_F(GameCenterTest, WhoComesBackFromTheDevicesSettingsAsAnotherIsAsked) {
    service->player = {"b", "Bob", ""}; // his cloud is as empty as hers
    // The fake is still signed in but now names another player, so the change can be noticed only
    // by asking again on return.
    QEventMgr::I().dispatchEvent(SDKEvent::OnAppResume, 5.0);
    frame();
    Answer();
    EXPECT_EQ(LocalData::GetUser().AccountState, UserAccountState::SignGameCenter_Bind_Diff);

    // Changes() has to differ afterwards, or an open window would have no sign that its question
    // is settled.
    auto shown = LocalData::Changes();
    LocalData::SynchronizeCloudData(); // his game shall be Bob's
    EXPECT_EQ(LocalData::GetUser().AccountState, UserAccountState::SignGameCenter_Bind_Same);
    EXPECT_FALSE(LocalData::Changes() == shown) << "the question must not offer to sign out any more";
}

TEST_F(GameCenterTest, NobodyIsAskedAboutTheCloudOnTheWayToTheLogIn) {
    GPGameCenter::I().RequestCloadData();
    LocalData::Logout(false);
    Answer();
    EXPECT_TRUE(cloudUp.windows.empty());
}

TEST_F(GameCenterTest, WhatWasReachedWhileSignedOutIsPostedAtSignIn) {
    GPGameCenter::I().Logout();
    LocalData::RecordAward("deep");
    LocalData::RecordLevel(1234);
    EXPECT_FALSE(std::ranges::count(service->awards, "deep"));
    GPGameCenter::I().Login(false);
    Answer();
    EXPECT_TRUE(std::ranges::count(service->awards, "deep"));
    // At least, because the game may have counted levels before these.
    EXPECT_GE(service->score, 1234);
}

TEST_F(GameCenterTest, AnotherAccountGetsAwardsAndRankOnlyWithTheGame) {
    LocalData::RecordAward("deep");
    LocalData::RecordLevel(1234);
    LocalData::LogOutGameCenter();
    service->player = {"b", "Bob", ""};
    // Ann's sign-in has already posted both, so they are cleared to see what goes out under Bob's
    // name.
    service->awards.clear(), service->score = 0;
    GPGameCenter::I().Login(false);
    Answer();
    LocalData::RecordLevel(1); // while he is asked
    EXPECT_FALSE(std::ranges::count(service->awards, "deep"));
    EXPECT_EQ(service->score, 0);
    LocalData::SynchronizeCloudData(); // it shall be his
    EXPECT_TRUE(std::ranges::count(service->awards, "deep"));
    // The level recorded during the question counts too: 1234 and 1 make 1235.
    EXPECT_GE(service->score, 1235);
}

TEST_F(GameCenterTest, WhoSignsInAgainGoesOnWithHisGame) {
    auto signIn = [&] { // in the settings
        LocalData::LogOutGameCenter();
        // Takes the game a step beyond the copy in the cloud, so the two differ, yet the copy is
        // plainly an earlier state of the same game.
        LocalData::RecordLevel(1);
        GPGameCenter::I().NeedShowPop = true;
        GPGameCenter::I().Login(false);
        Answer();
    };
    GPGameCenter::I().Save(LocalData::GetUser().toJson());
    Answer();
    signIn();
    EXPECT_TRUE(cloudUp.windows.empty());
    // This load is still pending when he asks for the copy himself. The silent one must not
    // swallow his request, and the two together must ask him once.
    GPGameCenter::I().LoadData(); // of a sign-in, on a slow line
    GPGameCenter::I().RequestCloadData();
    Answer();
    EXPECT_EQ(cloudUp.windows.size(), 1u) << "he has asked for the copy";
    cloudUp.windows.clear();
    // The cloud still holds the same copy; the other account alone is reason enough to ask.
    service->player = {"b", "Bob", ""};
    signIn();
    EXPECT_EQ(cloudUp.windows, std::vector<UIId>{UIId::CloudSyncPop});
}

TEST_F(GameCenterTest, WhoAsksForTheCloudsCopyHearsThatItCantBeFetched) {
    service->reachable = false;
    // A load that the player didn't ask for fails without a word; the same failure after
    // RequestCloadData gives a tip.
    GPGameCenter::I().LoadData();
    Answer();
    EXPECT_TRUE(cloudUp.tips.empty());
    GPGameCenter::I().RequestCloadData();
    Answer();
    EXPECT_EQ(cloudUp.tips.size(), 1u);
}

TEST_F(GameCenterTest, WhoAsksToSignInHearsThatItFailed) {
    GPGameCenter::I().Logout();
    service->reachable = false;
    GPGameCenter::I().Login(true);
    EXPECT_TRUE(cloudUp.tips.empty());
    // Marks the sign-in as one the player is waiting for, so its failure is told, unlike that of
    // the start above.
    GPGameCenter::I().NeedShowPop = true;
    GPGameCenter::I().Login(false);
    EXPECT_EQ(cloudUp.tips.size(), 1u);
}

TEST_F(GameCenterTest, OperationsFollowOneAnother) {
    GPGameCenter::I().Save("{}");
    GPGameCenter::I().RequestCloadData();
    // The second load is the one that Save begins with. The request waits until the save is done,
    // so it sees the copy just uploaded.
    EXPECT_EQ(service->calls, (std::vector<std::string>{"load", "load"}));
    Answer();
    EXPECT_EQ(service->calls, (std::vector<std::string>{"load", "load", "save", "load"}));
    EXPECT_EQ(service->cloud.data, "{}");
    EXPECT_EQ(cloudUp.windows, std::vector<UIId>{UIId::CloudSyncPop});
}

// He taps twice on a slow line, and decides before the second answer.
TEST_F(GameCenterTest, WhatHeHasDecidedIsNotAskedAgain) {
    auto& sent = LocalData::GetUser().Info.SendCloudTime;
    sent = DateTime::now().addSeconds(-1000);
    auto further = service->cloud.data = LocalData::GetUser().toJson(); // from another device
    // The game forgets the upload time that the copy carries, so the copy looks like another
    // device's work.
    sent = {};
    GPGameCenter::I().RequestCloadData();
    GPGameCenter::I().RequestCloadData();
    // Delivers the first answer alone; the second request is still open when he decides.
    std::exchange(service->answer, nullptr)();
    ASSERT_EQ(cloudUp.windows, std::vector<UIId>{UIId::CloudSyncPop});
    LocalData::KeepLocalData();
    Answer();
    EXPECT_EQ(LocalData::GetUser().AccountState, UserAccountState::SignGameCenter_Bind_Same);
    EXPECT_NE(service->cloud.data, further);
}

TEST_F(GameCenterTest, AnAnswerThatNeverComesIsNotWaitedForWithoutEnd) {
    auto loseAnswer = [&] {
        service->answer = nullptr;
        // Lets more than the waiting time pass, after which the operation counts as failed and the
        // next one may start.
        UpdateTweens(31);
    };
    GPGameCenter::I().RequestCloadData();
    loseAnswer();
    EXPECT_EQ(cloudUp.tips.size(), 1u) << "he waits for it";
    GPGameCenter::I().Save("{}");
    Answer();
    EXPECT_EQ(service->cloud.data, "{}");

    LocalData::LogOutGameCenter();
    service->answersSignIn = false;
    GPGameCenter::I().Login(false);
    loseAnswer();
    service->answersSignIn = true;
    GPGameCenter::I().Login(false);
    EXPECT_TRUE(GPGameCenter::I().Authenticated());
}

TEST_F(GameCenterTest, ACopyThatCantBeReadIsNeverOverwritten) {
    // Cut off in the middle, so it can't be parsed. It may still be the player's only copy, so the
    // turns within run(300) must leave it alone.
    service->cloud.data = "{\"half\":";
    GPGameCenter::I().LoadData();
    Answer();
    LocalData::Save();
    run(300);
    Answer();
    EXPECT_EQ(service->cloud.data, "{\"half\":");
}

TEST_F(GameCenterTest, PlayedTimeNeverShrinks) {
    service->cloud.playedSeconds = 5000; // from another device
    GPGameCenter::I().LoadData();
    Answer();
    Clock::frame(10);
    GPGameCenter::I().Save("{}");
    Answer();
    // The time in the cloud is the base, not this device's own: 5000 seconds and the 10 just
    // played.
    EXPECT_GE(service->cloud.playedSeconds, 5010);
}

TEST(LocalGameServiceTest, DamageLeavesThePlayerHisAccount) {
    std::string folder = testing::TempDir() + "account" + std::to_string(getpid());
    std::filesystem::create_directories(folder);
    // The first text is whole but has a score that isn't a number; the second breaks off inside
    // the name. The id can be read in both and must survive, while the stored name is not used in
    // either.
    for (auto text : {R"({"id":"local-7","name":"Miner 7","score":"?"})", R"({"id":"local-7","name":"Min)"}) {
        ASSERT_TRUE(Files::writeAtomic(folder + "/player.json", text));
        auto service = MakeLocalGameService(folder);
        service->SignIn([](bool) {});
        ASSERT_TRUE(service->Player());
        EXPECT_EQ(service->Player()->id, "local-7") << text;
        EXPECT_EQ(service->Player()->name, "#1007") << "in every language";
    }
    std::filesystem::remove_all(folder);
}

TEST(LocalGameServiceTest, KeepsTheSavedGameAndTheOneBefore) {
    std::string folder = testing::TempDir() + "cloud" + std::to_string(getpid());
    // A folder left by an earlier process with the same number would spoil the first load, which
    // expects nothing there.
    std::filesystem::remove_all(folder);
    std::filesystem::create_directories(folder);
    auto service = MakeLocalGameService(folder);
    auto settle = [&](bool& answered) {
        // Updates the SDKMgr until the answer has come, for about five seconds at most (500 rounds
        // of 10 ms), so a lost answer fails the test instead of hanging it.
        for (int i = 0; i < 500 && !answered; i++) {
            SDKMgr::I().Update(0, false);
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
        }
        EXPECT_TRUE(answered);
    };
    auto save = [&](const std::string& data) {
        bool answered = false, good = false;
        // The callback writes to locals of this lambda, so settle has to see the answer before
        // they go out of scope.
        service->Save("game", {data, 7}, [&](bool success) { answered = true, good = success; });
        settle(answered);
        return good;
    };
    auto load = [&] {
        bool answered = false;
        SavedGame game;
        service->Load("game", [&](bool, const SavedGame& found) { answered = true, game = found; });
        settle(answered);
        return game;
    };
    EXPECT_EQ(load().data, "");
    EXPECT_TRUE(save("one"));
    EXPECT_TRUE(save("two"));
    // A new service on the same folder has nothing in memory, so what it loads must come from the
    // files.
    service = MakeLocalGameService(folder);
    EXPECT_EQ(load().data, "two");
    EXPECT_EQ(load().playedSeconds, 7);
    EXPECT_NE(Files::read(folder + "/game.json.before").value_or("").find(R"("data":"one")"), std::string::npos);
    std::filesystem::remove_all(folder);
    // With the folder gone the save must still answer, and say that it failed.
    EXPECT_FALSE(save("three"));
}
