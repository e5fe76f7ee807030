/*
 * Starts the whole game offscreen and plays it frame by frame, to see that the loading window
 * closes and the player ends in a mine. Each test puts one obstacle in the way: a question left
 * open, an entry that is prevented, or a log-in that begins anew. The fixture starts and quits the
 * game around each test, and the tests let time pass through its Run.
 */
#include "app/GameApp.h"
#include "core/Clock.h"
#include "core/EventMgr.h"
#include "core/constants/GameCfg.h"
#include "core/constants/UIId.h"
#include "engine/ui/UiInspect.h"
#include "platform/NotificationMgr.h"
#include "scene/GameQuick.h"
#include "state/requests/MineRequests.h"
#include "state/requests/NetMessageBase.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include <filesystem>
#include <gtest/gtest.h>

// A device whose question about reminders stays open until the test answers it.
struct AskingNotice : INotice {
    // Static, because the object itself is handed over to NotificationMgr and the test has no
    // pointer to it.
    static inline std::function<void(bool)> question;
    void Init() override {}
    void Notice(const NoticeMsg&) override {}
    void CancalAllNotice() override {}
    bool IsNoticeEnable() override { return false; }
    void AskPermission(const NoticePopParam&, std::function<void(bool)> answered) override { question = answered; }
};

struct LoadingTest : testing::Test {
    GameApp game;
    std::string data = testing::TempDir() + "loading" + std::to_string(getpid());
    LoadingTest() {
        // The name holds only the process id, so all tests of one run share the folder; it must be
        // empty before each start.
        std::filesystem::remove_all(data);
        GameOptions options;
        options.data = data;
        options.offscreen = true;
        EXPECT_TRUE(game.Start(options));
    }
    ~LoadingTest() override {
        game.Quit();
        std::filesystem::remove_all(data);
    }
    void Run(double seconds) {
        // Clock and game get the same step: Run(0.5) makes 30 frames.
        for (int i = 0; i < seconds * 60; i++) {
            Clock::advance(1 / 60.0);
            game.Frame(1 / 60.0);
        }
    }
    static bool Loading() { return UIManager::I().CheckUIOpen(UIId::Loading); }
};

TEST_F(LoadingTest, WaitsForTheAnswerAboutReminders) {
    NotificationMgr::I().Set(std::make_unique<AskingNotice>());
    Run(5);
    EXPECT_TRUE(Loading());
    ASSERT_TRUE(AskingNotice::question);
    AskingNotice::question(false);
    Run(0.5);
    EXPECT_FALSE(Loading());
    EXPECT_EQ(GameQuick::CurrentMine(), 4001);
}

TEST_F(LoadingTest, AMineThatCouldNotBeEnteredCanBeTriedAgain) {
    // The limit of 600 frames lets the test fail at the ASSERT below instead of running forever.
    for (int frame = 0; GameQuick::Disabled() && frame < 600; frame++) {
        Run(1 / 60.0);
        if (frame > 3) GameQuick::ClearAll(); // somebody keeps the mine from being entered
        if (uiFind("LoadingUI/btn_retry").problem.empty()) break;
    }
    ASSERT_EQ(uiFind("LoadingUI/btn_retry").problem, "");
    uiFind("LoadingUI/btn_retry").object->onClick();
    Run(2);
    EXPECT_FALSE(Loading());
    EXPECT_EQ(GameQuick::CurrentMine(), 4001);
}

TEST_F(LoadingTest, ALogOutInTheFrameOfAnEntryStillEndsInTheMine) {
    Run(2);
    NetUtils::EnterMap(GameCfg::FirstMineId);
    // No frame runs between the request and this call, so the entry is still under way.
    LocalData::ReLogin(false); // the entry's reply comes too late
    Run(3);
    EXPECT_FALSE(Loading());
    EXPECT_TRUE(LocalData::HasUser());
    EXPECT_EQ(GameQuick::CurrentMine(), GameCfg::FirstMineId);
}
