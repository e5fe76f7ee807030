/*
 * Tests that what a super manager's skill digs, holds or earns is neither lost nor paid twice. A
 * test gives him a post and starts his skill before enter(), so the scene finds it already
 * running, then ends it in some way and compares gold, ore in the scene and ore in the save. Tests
 * that try several endings take one save first and restart from it for each, so that no ending
 * sees what an earlier one left. Long frames are mixed with short ones, as the result must not
 * depend on the frame rate.
 */
#include "Mine.h"
#include "core/constants/Cash.h"
#include "core/constants/Requests.h"
#include "state/mines/SuperManagers.h"
#include "state/requests/ManagerRequests.h"
#include "state/requests/MineRequests.h"

// Whatever a manager's skill earns reaches the player, whichever way the skill ends.

struct SkillTest : Mine {
    enum { Unlimited = 5002, PigBank = 5021, Income = 5022, AtOnce = 5023 }; // super managers by their skill

    SkillTest() {
        openTiers(2);
        levelUp(AreaType::Miner, 1, 40);
        // With no gold at the start, all that is found later was earned by the skill or by a sale.
        comp<CompCash>().Clear(CashType::Gold, 0);
    }
    static double value(int boss) { return Calculation::I().GetSuperManagerInfo(boss)->skillValue; }
    // What one miner carries in one go; it serves as the allowance for ore that is just on its
    // way.
    static double capacity() { return scene().MineTier.GetTier(1)->Data().capacity; }
    static Ref<GameManagerInfo> info(int boss) { return scene().Manager.GetManager(AreaType::Miner, boss, true); }
    static double ore() { // in the first tier and on its miners' backs
        auto tier = scene().MineTier.GetTier(1);
        return tier->GetCurrentCash() + tier->Carried();
    }
    static void unassign(int boss) { NetUtils::OpeBoss(OpeBossType::Unassign, Id, boss, AreaType::Miner, 1); }
};

TEST_F(SkillTest, APiggyBankIsPaidOnEveryEnd) {
    comp<CompCash>().Clear(CashType::Gold, 1e30);
    // The other mine is bought before the save is taken, so the ending that travels there finds it
    // open after every restart. The gold for it is removed again.
    NetUtils::UnlockMap(UnlockType::Area, 4002, BuyType::Cash);
    comp<CompCash>().Clear(CashType::Gold, 0);
    struct {
        const char* how;
        std::function<void()> end;
    } ways[] = {
        {"its time is over", [] { play(135, 0.5); }},
        {"its time is over during long frames",
         [] {
             for (int i = 0; i < 4; i++) frame(55);
         }},
        {"its time is over while another screen hides the mine", [] { GameQuick::HideMine(), play(135, 0.5); }},
        {"taken off his work", [] { unassign(PigBank); }},
        {"another manager takes over",
         [] { SuperManagers().AddSuperBoss(Income, 1), NetUtils::OpeBoss(OpeBossType::Assign, Id, Income, AreaType::Miner, 1); }},
        {"moved to another tier", [] { NetUtils::OpeBoss(OpeBossType::Assign, Id, PigBank, AreaType::Miner, 2); }},
        {"his contract ends", [] { SuperManagers().RemoveSuperBoss(PigBank); }},
        {"the player goes to another mine", [] { NetUtils::EnterMap(4002); }},
        {"the game is closed", [] { GameQuick::Settle(), LocalData::ForceSave(); }},
    };
    // The comma makes sure that the state is written before the copy is taken.
    auto save = (LocalData::ForceSave(), saved());
    for (auto& [how, end] : ways) {
        SCOPED_TRACE(how);
        GameQuick::ClearAll();
        restart(save);
        ClockCheck::Start();
        useSuper(PigBank, AreaType::Miner, 1);
        enter();
        play(50);
        double held = info(PigBank)->holdingNum;
        ASSERT_GT(held, 0);
        // While the skill runs the ore goes into the bank: neither gold nor the tier's store may
        // have grown.
        EXPECT_EQ(gold(), 0);
        EXPECT_EQ(scene().MineTier.GetTier(1)->GetCurrentCash(), 0);
        auto begun = DateTime::now();
        end();
        double went = DateTime::now() - begun;
        // Without time passing, the payment is exactly what was held, times the skill's value.
        // When the skill runs to its end it collects 180 seconds instead of 50, so well over 1.5
        // times as much must come.
        if (went == 0) EXPECT_DOUBLE_EQ(gold(), held * value(PigBank));
        else EXPECT_GT(gold(), held * value(PigBank) * 1.5); // it went on until its three minutes were over
        double after = gold();
        // Two more frames let late news arrive, which could pay a second time.
        frame(0.1), frame(0.1);
        EXPECT_EQ(gold(), after) << "paid twice";
    }
}

TEST_F(SkillTest, UnlimitedDiggingBringsItsWholeLoad) {
    constexpr double Time = 30;
    // The first two pass the end with 31 seconds, once in small steps and once as 14 + 14 + 3. The
    // third takes the manager off after the full 30 seconds, played further down.
    std::function<void()> ends[] = {[] { play(Time + 1, 0.5); }, [] { frame(14), frame(14), frame(3); },
                                    [] { unassign(Unlimited), frame(0.1); }};
    auto save = (LocalData::ForceSave(), saved());
    double loads[3];
    for (int i = 0; i < 3; i++) {
        SCOPED_TRACE(i);
        GameQuick::ClearAll();
        restart(save);
        ClockCheck::Start();
        useSuper(Unlimited, AreaType::Miner, 1);
        enter();
        if (i == 2) play(Time, 0.5);
        ends[i]();
        loads[i] = ore();
        auto& tier = scene().MineTier.GetTier(1)->Data();
        // The most that can be dug: every miner at work for the whole time at the raised speed.
        // One load is allowed on top, and a fifth may be missing.
        double most = tier.workerNum * tier.workSpeed * value(Unlimited) * Time;
        EXPECT_LE(loads[i], most + capacity());
        EXPECT_GT(loads[i], most * 0.8); // they walked a few seconds before
        play(30);
        // Nobody runs the elevator, so no ore leaves the tier, and less than before would mean
        // that some was lost.
        EXPECT_GE(ore(), loads[i]);
    }
    EXPECT_NEAR(loads[0], loads[1], capacity());
}

// As ore: what boosts make of it comes when it is sold.
TEST_F(SkillTest, APowerCutLeavesThePiggyBanksOreInTheTier) {
    openAllFeatures(); // the films, too
    useSuper(PigBank, AreaType::Miner, 1);
    NetUtils::AdBoost(Id, AdBoostTargetType::SingleArea);
    enter();
    play(50);
    // What the bank holds already contains the boost, while the save keeps plain ore. Without the
    // division the boost would be counted again at the sale.
    double boost = Calculation::I().Current().runingFactor, held = info(PigBank)->holdingNum / boost;
    ASSERT_GT(boost, 1);
    ASSERT_GT(held, 0);
    double kept = map().GetAreaTierInfo(Id, AreaType::Miner, 1)->cache;
    EXPECT_GT(kept, held * 0.9);
    EXPECT_LE(kept, held + ore());
}

TEST_F(SkillTest, LeavingTheMineKeepsWhatIsOnItsWay) {
    useSuper(Unlimited, AreaType::Miner, 1);
    enter();
    play(25);
    double held = ore();
    ASSERT_GT(held, capacity() * 2);
    GameQuick::Settle();
    // The tier's save takes in the ore on the miners' backs too. Leaving must not cost the player
    // what hasn't reached the store.
    EXPECT_DOUBLE_EQ(map().GetAreaTierInfo(Id, AreaType::Miner, 1)->cache, held);
    play(2); // and going on counts nothing twice
    EXPECT_LE(map().GetAreaTierInfo(Id, AreaType::Miner, 1)->cache, ore());
}

TEST_F(SkillTest, AnIncomeSkillPaysEveryFiveSecondsUntilItEnds) {
    auto save = (LocalData::ForceSave(), saved());
    // Returns the number of payments instead of gold. The price of one is worked out after
    // entering and before the run, while the skill's boost and the income are those of the start.
    auto paid = [&](std::function<void()> run) {
        GameQuick::ClearAll();
        restart(save);
        ClockCheck::Start();
        useSuper(Income, AreaType::Miner, 1);
        enter();
        double each = Calculation::I().GetMineCalculator(Id)->GetEntityCalculator(AreaType::Miner, 1)->gainPerSecond *
                      value(Income) * Calculation::I().Current().runingFactor * CalcUtil::SSIncomeInterval;
        run();
        return gold() / each;
    };
    // The first payment falls at about 4 seconds and the next ones 5 apart: by 11 seconds there
    // were two, at 4 and 9. 24 payments fill the skill's time, the last at 4 + 23 * 5 = 119.
    EXPECT_NEAR(paid([] { play(3.9); }), 0, 1e-9);
    EXPECT_NEAR(paid([] { play(4.1); }), 1, 1e-9);
    EXPECT_NEAR(paid([] { play(11), unassign(Income), play(20); }), 2, 1e-9);
    EXPECT_NEAR(paid([] { play(200, 0.5); }), 24, 1e-9);
    // A clock set forward by an hour brings no payments for that hour; only the one from the first
    // five seconds remains.
    EXPECT_NEAR(paid([] { play(5), Clock::advance(3600), LocalData::OnUserChangeTime(3600), play(5); }), 1, 1e-9);
    // A frame of 50 seconds holds several payments, and all of them have to be made up.
    EXPECT_NEAR(paid([] {
                    for (int i = 0; i < 4; i++) frame(50);
                }),
                24, 1e-9);
}

TEST_F(SkillTest, OreSoldAtOnceIsNeverLost) {
    levelUp(AreaType::Elevator, 1, 60);
    useSuper(AtOnce, AreaType::Elevator, 1);
    enter();
    double load = capacity() * scene().MineTier.GetTier(1)->Data().workerNum;
    double price = value(AtOnce) * Calculation::I().Current().runingFactor;
    // Sends the miners out once and watches the save for 60 seconds. Ore in the tier plus ore
    // already paid may never exceed one load; a save taken between payment and removal would
    // otherwise hold both.
    auto dig = [&] {
        QEventMgr::I().dispatchEvent(GameEvent::GameStartWorker, GameStartWorderEventData{{Id}, AreaType::Miner, 1});
        double before = gold();
        for (int i = 0; i < 3000; i++) { // the save holds the ore or its price
            frame(0.02);
            // Fails only the lambda and not the test, so the checks after dig() still run. The
            // factor leaves room for rounding.
            ASSERT_LE(map().GetAreaTierInfo(Id, AreaType::Miner, 1)->cache + (gold() - before) / price, load * 1.000001);
        }
    };
    dig();
    EXPECT_NEAR(gold(), load * price, 1e-6 * load);
    // Everything was sold on the spot: nothing may be left in the tier, on a back or in the
    // elevator's store.
    EXPECT_EQ(scene().Elevator.GetCurrentCash() + ore(), 0);

    // When the rules have ended the skill already, the car carries the ore as usual.
    double before = gold();
    SuperManagers().GetSuperBoss(AtOnce)->skillState = SkillState::InCooling;
    dig();
    EXPECT_EQ(gold(), before);
    EXPECT_NEAR(scene().Elevator.GetCurrentCash() + scene().Elevator.Carried() + ore(), load, 1e-6 * load);
}
