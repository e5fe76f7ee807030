/*
 * Checks that a running scene takes up what requests change and keeps the HUD informed. A fake HUD
 * is put in through SceneUi::create; it hands out overlays and cash labels, remembers which are in
 * use, and records what the scene writes to them. The tests make requests or send events, play
 * some frames, and compare the scene with these records. The factory has to be in place before
 * enter(), since the scene gets its HUD from it.
 */
#include "Mine.h"
#include "core/constants/Cash.h"
#include "core/constants/Requests.h"
#include "state/requests/ManagerRequests.h"
#include "state/requests/MineRequests.h"
#include <set>

// The scene follows what requests change, and tells the HUD.

struct NewsTest : Mine {
    // Counts what the scene borrows.
    struct Overlay : EntityUi {
        GameEntityCtrlBase* target = nullptr;
        double output = 0;
        int deliveries = 0;
        void Bind(GameEntityCtrlBase* t) override { target = t; }
        void UpdateOutputCash(double num) override { output = num; }
        void PlayItemAni() override { deliveries++; }
    };
    struct Number : CashLabelUi {
        double shown = 0;
        void UpdateNumberOnly(double num) override { shown = num; }
    };
    struct Hud : SceneUi {
        std::vector<std::unique_ptr<Number>> numbers;
        // The HUD owns the label and the scene only borrows it. Recovering destroys it, so the
        // size of numbers is the count of labels in use.
        CashLabelUi* GetCashLabel() override { return numbers.emplace_back(std::make_unique<Number>()).get(); }
        void RecoverCashLabel(CashLabelUi* label) override {
            std::erase_if(numbers, [&](auto& number) { return number.get() == label; });
        }
        // Overlays stay here until the HUD goes, even after their return, so a pointer held too
        // long still points at an object. Only lent tells which are in use.
        std::vector<std::unique_ptr<Overlay>> all;
        std::set<EntityUi*> lent;
        EntityUi* Lend() { return *lent.insert(all.emplace_back(std::make_unique<Overlay>()).get()).first; }
        EntityUi* CreateItem(AreaType) override { return Lend(); }
        EntityUi* GetTierUI() override { return Lend(); }
        // Erasing finds nothing when an overlay comes back twice or was never lent, and the test
        // fails.
        void RecoverTierUI(EntityUi* ui) override { EXPECT_EQ(lent.erase(ui), 1u); }
    };
    // The cast holds only because the fixture's factory makes nothing but Hud.
    static Hud& hud() { return static_cast<Hud&>(*GameQuick::UI()); }

    NewsTest() {
        SceneUi::create = [] { return std::make_unique<Hud>(); };
    }
    ~NewsTest() override { SceneUi::create = nullptr; }
};

TEST_F(NewsTest, ABoughtTierAndItsManagerGoToWork) {
    openTiers(1);
    enter();
    EXPECT_EQ(scene().CurDepth(), 1);
    comp<CompCash>().Clear(CashType::Gold, 1e9);
    NetUtils::UnlockTier(Id, 2, BuyType::Cash, false);
    play(0.1);
    EXPECT_EQ(scene().CurDepth(), 2);
    EXPECT_EQ(scene().Elevator.Data().depth, 2);
    auto tier = scene().MineTier.GetTier(2);
    // A new tier has no manager yet, and without one or a tap its miners don't start.
    ASSERT_TRUE(tier->WorkerIsIdle());
    NetUtils::BuyManager(Id, AreaType::Miner, 2);
    play(30);
    ASSERT_TRUE(tier->Data().bingdingManager);
    // More than one miner's load means that the manager sent them out again and again.
    EXPECT_GT(tier->GetCurrentCash(), tier->Data().capacity);
    auto overlay = static_cast<Overlay*>(tier->UI());
    EXPECT_EQ(overlay->output, tier->GetCurrentCash());
    EXPECT_GT(overlay->deliveries, 1);
    EXPECT_GT(tier->Data().maxLevelUps, 0);

    // Level 1 plus 100 must arrive in the scene as 101, with the new number of workers, while the
    // ore already stored stays as it was. The frame takes zero seconds, so no digging can blur the
    // comparison.
    double store = tier->GetCurrentCash();
    levelUp(AreaType::Miner, 2, 100);
    frame(0);
    EXPECT_EQ(int(tier->Workers().size()), tier->Data().workerNum);
    EXPECT_EQ(tier->Data().level, 101);
    EXPECT_EQ(tier->GetCurrentCash(), store); // the scene's own count, not that of the save

    int boss = tier->Data().bingdingManager->id;
    NetUtils::OpeBoss(OpeBossType::Unassign, Id, boss, AreaType::Miner, 2);
    // Miners on their way finish their round first; a minute is ample for that.
    play(60);
    EXPECT_TRUE(tier->WorkerIsIdle());
}

TEST_F(NewsTest, NewsOfAnotherMineChangeNothing) {
    openTiers(1);
    enter();
    // The foreign mine has to come first, as the second event really starts the miners. That one
    // also proves that the event works, so the silence before it means something.
    for (int mine : {4002, int(Id)}) {
        QEventMgr::I().dispatchEvent(GameEvent::GameStartWorker, GameStartWorderEventData{{mine}, AreaType::Miner, 1});
        frame(0);
        EXPECT_EQ(scene().MineTier.GetTier(1)->WorkerIsIdle(), mine != Id);
    }
}

TEST_F(NewsTest, TiersReturnTheirOverlaysWhenTheyLeaveTheView) {
    openTiers(30);
    enter();
    size_t first = hud().lent.size();
    EXPECT_LE(first, 8u);
    // Going 70 units down and back three times would show overlays that are never returned: with
    // 30 tiers the count would soon pass 9.
    for (int round = 0; round < 3; round++)
        for (float way : {-70.f, 70.f}) {
            scene().Move(way, 0);
            EXPECT_LE(hud().lent.size(), 9u);
            for (auto ui : hud().lent) EXPECT_TRUE(static_cast<Overlay*>(ui)->target);
        }
    EXPECT_EQ(hud().lent.size(), first);
}

TEST_F(NewsTest, WhoComesBackIntoViewStillShowsWhatHeCarries) {
    openTiers(1);
    enter();
    auto tier = scene().MineTier.GetTier(1);
    tier->StartWork();
    // Stops as soon as a miner carries something, and gives up after 1000 frames, which is 20
    // seconds.
    for (int i = 0; i < 1000 && tier->Carried() <= 0; i++) frame(0.02);
    ASSERT_GT(tier->Carried(), 0);
    // The steps add up: in view, far below with no label left, and back again with a new label,
    // which must show the load at once.
    for (float way : {0.f, -70.f, 70.f}) {
        scene().Move(way, 0);
        frame(0.02);
        EXPECT_EQ(hud().numbers.size(), way < 0 ? 0u : 1u);
        for (auto& number : hud().numbers) EXPECT_EQ(number->shown, tier->Carried());
    }
}

TEST_F(NewsTest, TheSameMineAgainIsOnlyShown) {
    openTiers(1);
    hireAll(1);
    enter();
    play(20);
    auto before = balance();
    // Hiding keeps the scene alive, so entering the same id again must find each store and load
    // unchanged.
    GameQuick::HideMine();
    EXPECT_FALSE(GameQuick::IsShowing());
    enter();
    EXPECT_TRUE(GameQuick::IsShowing());
    EXPECT_EQ(balance(), before);
    // Starts as true, so that the test passes only if the callback was really called with false.
    bool answer = true;
    GameQuick::EnterMine(*GameParamTransform::I().PrepareForGameScene(Id), [&](bool ok) { answer = ok; });
    GameQuick::ClearAll(); // torn down on the way
    EXPECT_FALSE(answer);
}
