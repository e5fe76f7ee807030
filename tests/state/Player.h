#pragma once
#include "core/Clock.h"
#include "core/EventMgr.h"
#include "core/tables/Tables.h"
#include "rules/Calculation.h"
#include "state/CompCash.h"
#include "state/CompMap.h"
#include "state/LocalData.h"
#include "state/NetMessageBase.h"
#include "state/NetUtils.h"
#include "state/Responses.h"
#include "state/Upward.h"
#include <gtest/gtest.h>

// A player who has just logged in, and what he is told.
struct Player : testing::Test {
    struct Screen : Upward {
        std::vector<std::string> tips;
        int sceneCleared = 0;
        void ShowTip(const std::string& text) override { tips.push_back(text); }
        void ClearScene() override { sceneCleared++; }
    } screen;

    Player() {
        // Set before the log-in, so that what it reports lands in this screen.
        Upward::Set(&screen);
        LocalData::GetUser("Default").Login();
    }
    // The screen dies with the fixture, so the global pointer to it is cleared first.
    ~Player() override { Upward::Set(nullptr); }

    static CompMap& map() { return LocalData::GetComp<CompMap>(); }
    static CompCash& cash() { return LocalData::GetComp<CompCash>(); }
    static double gold() { return cash().GetCash(CashType::Gold); }
    static std::string save() { return LocalData::GetUser().Extra->ToJson(); }
    static void wait(double seconds) { Clock::advance(seconds); }

    // Sends a request and returns its reply.
    template <class Reply, class Request> Reply ask(const char* event, Request request) {
        Ref<Reply> reply;
        // Delivers what is still queued, so that an older reply isn't taken for this one.
        QEventMgr::I().Update();
        QEventMgr::I().addEvent(event, this, [&](const EventData& data) { reply = Util::NetObjToClient<Reply>(data); });
        request();
        QEventMgr::I().Update();
        // The handler refers to a local variable and must be gone before ask returns.
        QEventMgr::I().removeAllEvent(this);
        if (!reply) ADD_FAILURE() << "no " << event;
        return reply ? *reply : Reply();
    }

    // Opens tiers without asking for their price, barriers included.
    static void openTiers(int mineId, int count) {
        // From tier 2 with a count of 4 this unlocks 3, then 4.
        while (map().GetAreaInfo(mineId)->tier < count)
            NetUtils::UnlockTier(mineId, map().GetAreaInfo(mineId)->tier + 1, BuyType::WatchAd, true);
    }
};
