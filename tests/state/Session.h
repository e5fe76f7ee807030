#pragma once
#include "core/Clock.h"
#include "core/EventMgr.h"
#include "core/Files.h"
#include "core/Log.h"
#include "core/Storage.h"
#include "core/Util.h"
#include "core/constants/GameCfg.h"
#include "core/constants/LocalKey.h"
#include "core/constants/UIId.h"
#include "core/tables/DataCache.h"
#include "rules/Calculation.h"
#include "state/Upward.h"
#include "state/requests/PlayerRequests.h"
#include "state/save/ClockCheck.h"
#include "state/save/LocalData.h"
#include <gtest/gtest.h>

// Hears what the rules ask of windows and platform.
struct Heard : Upward {
    std::vector<std::string> tips, events; // events as "name:first value"
    std::vector<UIId> windows;
    std::string cloud;
    UIId top = UIId::None;
    bool opens = false; // windows asked for lie over all at once
    int scene = 0;      // the mine whose workers are at it
    bool signedOut = false;
    bool closedInTime = false; // the windows closed while their player was there
    void BackToLogin() override { closedInTime = LocalData::HasUser(); }
    void LogoutGameCenter() override { signedOut = true; }
    UIId GetTopShownUI() override { return top; }
    bool CheckUIOpen(UIId id) override { return id == top; }
    int CurrentMine() override { return scene; }
    std::function<void()> relogin;
    void ShowTip(const std::string& text) override { tips.push_back(text); }
    void ShowUI(UIId id, std::any) override {
        windows.push_back(id);
        if (opens) top = id;
    }
    void ShowWrongTimePop(TimeInvalid, std::function<void()> onButton) override { relogin = onButton; }
    void SaveCloud(const std::string& save) override { cloud = save; }
    void LogEvent(const std::string& name, const std::vector<EventParam>& params) override {
        events.push_back(name + ":" + (params.empty() ? "" : params[0].value));
    }
};

// A player who has just logged in for the first time.
struct Session : testing::Test {
    Heard up;
    Session() {
        Util::Seed(7);
        QLog::OnLog([](const std::string&, QLogLevel) {}); // damaged saves are reported there
        Upward::Set(&up);
        NetUtils::AccountLogin("Default");
    }
    ~Session() override {
        QLog::OnLog(nullptr);
        Upward::Set(nullptr);
        GameCfg::OpenAllSystem = false;
    }

    static void openAllFeatures() { GameCfg::OpenAllSystem = true; } // as if he had dug for them

    template <class T> static T& comp() { return LocalData::GetComp<T>(); }
    // What was heard at last. A fault that keeps it silent fails one test, not all that follow.
    template <class T> static T last(const std::vector<T>& heard) { return heard.empty() ? T() : heard.back(); }
    // Other rows for this test. The calculation points into the tables, so it starts anew.
    template <class T> static void SetTable(std::vector<T> rows) {
        DataCache::SetTable<T>(std::move(rows));
        int mine = Calculation::I().CurrentId();
        Calculation::I().InitWithUserData(*LocalData::GetUser().Extra);
        if (mine > 0) Calculation::I().EnterMine(mine);
    }
    static std::string saved() { return QStorage::I().getString(key()); }
    static std::string key() { return std::string(LocalKey::DATA_KEY) + "Default"; }
    static void reload() { // as after a restart of the game
        LocalData::ForceSave();
        restart();
    }
    static void restart(const std::string& save = saved()) {
        LocalData::Logout(false);
        QStorage::I().setString(key(), save);
        NetUtils::AccountLogin("Default");
    }
    static void run(double seconds) { // with the frames of the game
        for (; seconds > 0; seconds -= 0.5) {
            Clock::advance(0.5);
            frame();
        }
    }
    static void frame(double dt = 0.5) {
        QEventMgr::I().Update();
        ClockCheck::TimeCheck();
        LocalData::Update(dt);
        if (!ClockCheck::TimeIsInvalid()) LocalData::TrySave();
    }
};
