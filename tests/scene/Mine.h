/*
 * Sets up a session in which the real scene runs without a window, for the tests that derive from
 * it. Requests change the saved state, their news is turned into events, and the scene takes these
 * up while frames are played. State that the scene should find at its start has to be made before
 * enter(), which builds the scene from it; scene() and balance() need that call first. The
 * destructor tears the scene down again, so that the next test starts without one.
 */
#pragma once
#include "../Frames.h"
#include "../state/Session.h"
#include "core/constants/Cash.h"
#include "core/constants/Events.h"
#include "core/constants/Requests.h"
#include "engine/time/Routine.h"
#include "rules/Calculation.h"
#include "scene/GameQuick.h"
#include "state/goods/CompCash.h"
#include "state/mines/CompMap.h"
#include "state/mines/SuperManagers.h"
#include "state/news/GameParamTransform.h"
#include "state/news/NetToGame.h"
#include "state/requests/ManagerRequests.h"
#include "state/requests/MineRequests.h"

// A player in his first mine, with the game's own frames but without a window.
struct Mine : Session {
    static constexpr int Id = 4001;
    // Lets the lower layers reach the scene: they call up through Upward, and these overrides pass
    // the call on to GameQuick.
    struct WithScene : Heard {
        int CurrentMine() override { return GameQuick::CurrentMine(); }
        void ClearScene() override { GameQuick::ClearAll(); }
        void SettleScene() override { GameQuick::Settle(); }
        void SkipSceneTime(const std::function<void()>& pay) override { GameQuick::SkipTime(pay); }
    } up;

    Mine() {
        Upward::Set(&up);
        NetToGame::I().AddEvents();
        ClockCheck::Start();
    }
    ~Mine() override {
        // The body of the destructor runs before the members and the base go, so the scene is
        // cleared while up and the session still exist.
        GameQuick::ClearAll();
        StopRoutines();
    }

    static CompMap& map() { return comp<CompMap>(); }
    static double gold() { return comp<CompCash>().GetCash(CashType::Gold); }
    static void openTiers(int count) {
        for (int tier = 1; tier <= count; tier++) NetUtils::UnlockTier(Id, tier, BuyType::WatchAd, true);
    }
    // The number is added to the level: 100 levels on a tier at level 1 make it 101.
    static void levelUp(AreaType area, int tier, int levels) { NetUtils::AreaUpgrade(Id, levels, area, tier, false); }
    // A manager for every station; they are hired in the order in which they are to serve.
    static void hireAll(int tiers) {
        auto hire = [](AreaType area, int tier) {
            // Gold is filled up before every hire so that no price can stop it. At the end the
            // player has none, so a test that needs gold must give it after hireAll.
            comp<CompCash>().Clear(CashType::Gold, 1e300);
            NetUtils::BuyManager(Id, area, tier);
        };
        for (int tier = 1; tier <= tiers; tier++) hire(AreaType::Miner, tier);
        hire(AreaType::Elevator, 1);
        hire(AreaType::Warehouse, 1);
        comp<CompCash>().Clear(CashType::Gold, 0);
    }
    static void useSuper(int id, AreaType area, int tier) { // at work, with his skill running
        SuperManagers().AddSuperBoss(id, 1);
        NetUtils::OpeBoss(OpeBossType::Assign, Id, id, area, tier);
        NetUtils::OpeBoss(OpeBossType::UseSkill, Id, id, area, tier);
    }

    static void enter() {
        Calculation::I().EnterMine(Id);
        bool done = false;
        GameQuick::EnterMine(*GameParamTransform::I().PrepareForGameScene(Id), [&](bool ok) { done = ok; });
        // Entering takes several routine steps. They get zero seconds, so nothing is dug before
        // the test begins.
        for (int i = 0; i < 10 && !done; i++) UpdateRoutines(0);
        // A failed ASSERT leaves only this function; the calling test would go on.
        ASSERT_TRUE(done);
        QEventMgr::I().Update(); // old news
        QEventMgr::I().Update();
    }
    static GameScene& scene() { return *GameQuick::Scene(); }

    static void frame(double seconds) { Frames(1, seconds); }
    // Rounding keeps a quotient just below a whole number from costing a frame. play(0.1) makes 5
    // frames, play(135, 0.5) makes 270.
    static void play(double seconds, double step = 0.02) { Frames(int(std::lround(seconds / step)), step); }
    // All ore in stores and on its way, and what was paid.
    static std::vector<double> balance() {
        // Four numbers come first and then two for each tier, so lists can be compared only
        // between scenes of equal depth.
        std::vector<double> list = {gold(), scene().Elevator.GetCurrentCash(), scene().Elevator.Carried(),
                                    scene().Warehouse.Carried()};
        for (auto& tier : scene().MineTier.Tiers()) list.push_back(tier->GetCurrentCash()), list.push_back(tier->Carried());
        return list;
    }
};
