/*
 * Sends long random runs of requests at a well-equipped player and, after each step, checks the
 * scene against what GameParamTransform prepares from the rules, then the calculation against one
 * rebuilt from the same user data. The scene has to be judged first, because the second check
 * replaces the calculation that the scene has been following. Between steps the player's state
 * decides which mine is open, so the scene is moved there before it is compared.
 */
#include "../state/AnyRequest.h"
#include "Mine.h"
#include "core/tables/ManagerRows.h"
#include "state/growth/CompSkin.h"

// Nothing that changes the player's state needs to tell the rules or the scene by name: whatever was asked for, what the
// calculation worked out step by step equals one made anew, and the living mine is what the rules say.

struct TruthTest : AnyRequest {
    Mine::WithScene windows;

    TruthTest() {
        Upward::Set(&windows);
        NetToGame::I().AddEvents();
        ClockCheck::Start();
        checkOneIn = std::numeric_limits<int>::max(); // whether refusals change anything is another test
        huge = 1e30;
    }
    ~TruthTest() override {
        GameQuick::ClearAll();
        StopRoutines();
    }

    // Goes over the currencies that the wallet already lists; one without an entry stays absent.
    // Reduce and Add run while the dictionary is being walked, so neither may remove the entry
    // being visited.
    static void become(bool rich) {
        auto& wallet = comp<CompCash>();
        for (auto& [type, amount] : wallet.cashDic) {
            wallet.Reduce(type, amount);
            if (rich) wallet.Add(type, 1e60);
        }
    }
    // A player some weeks on, so that most requests find what they need.
    static void playOn() {
        become(true);
        Mine::openTiers(5);
        for (auto area : {AreaType::Miner, AreaType::Elevator, AreaType::Warehouse})
            for (int i = 1; i <= 4; i++) NetUtils::BuyManager(Mine::Id, area, i);
        for (auto& row : DataCache::GetTable<TableSuperBoss>()) {
            // Remainders spread the bosses evenly and the same way in each run: id 5001 gets 1 +
            // 21 = 22 here, the star 2 + 0 = 2 and, in the assignment, place 1 + 1 = 2. Bosses of
            // one area whose ids are five apart aim at the same place.
            SuperManagers().AddSuperBoss(row.Id, 1 + row.Id % 30);
            SuperManagers().GetSuperBoss(row.Id)->star = 2 + row.Id % 3; // what he does for the whole mine comes with them
            N::OpeBoss(OpeBossType::Assign, Mine::Id, row.Id, AreaType(row.AreaType), 1 + row.Id % 5);
        }
        for (auto& skin : DataCache::GetTable<TableSkin>()) comp<CompSkin>().AddSkin(skin.Id, 1);
    }

    // ---------- the calculation ----------

    using Figures = std::map<std::string, double>;
    // Keys join the mine's id, the station and the figure, as in "1 tier 2 load", so a mismatch
    // names its culprit. The figures are copied, which lets a snapshot outlive the calculation it
    // came from.
    static Figures figures() {
        Figures all;
        auto& calculation = Calculation::I();
        for (auto& [id, mine] : calculation.AllMines()) {
            auto add = [&](const std::string& name, double value) { all[std::to_string(id) + " " + name] = value; };
            add("gain", mine.gainPerSecond), add("idle", mine.idlePerSecond), add("income", mine.incomeFactor);
            // Prices are asked for one step beyond what is owned, so a stale tier count or level
            // shows as a wrong price too.
            add("next tier", calculation.UnlockCost(id, mine.tierCount + 1));
            add("barrier", calculation.BarrierUnlockCost(id, mine.tierCount + 1));
            auto station = [&](const std::string& name, const MineEntityCalculator& at) {
                add(name + " load", at.capacity), add(name + " work", at.workSpeed), add(name + " walk", at.moveSpeed);
                add(name + " way", at.wayLength), add(name + " workers", at.workerNum);
                add(name + " cost", at.UpgradeCostAtLevel(at.level + 1));
            };
            station("elevator", mine.elevator), station("warehouse", mine.warehouse);
            for (auto& tier : mine.tiers) station("tier " + std::to_string(tier.tierId), tier);
        }
        auto& current = calculation.Current();
        all["boost"] = current.runingFactor, all["idle boost"] = current.idleFactor, all["idle income"] = current.idlePerSecond;
        return all;
    }
    // The current id is read before the calculation is rebuilt and entered again afterwards;
    // otherwise the three figures of the current mine would have nothing equal to be compared
    // with. An id of 0 or less is not entered.
    static void beginAnew() {
        const int mine = Calculation::I().CurrentId();
        Calculation::I().InitWithUserData(*LocalData::GetUser().Extra);
        if (mine > 0) Calculation::I().EnterMine(mine);
    }
    void expectCalculationIsTrue() {
        const auto known = figures();
        beginAnew();
        const auto anew = figures();
        ASSERT_EQ(known.size(), anew.size());
        // The tolerance is relative: a value of 2e12 may be off by 2000, while a zero has to match
        // exactly.
        for (auto& [name, value] : anew) ASSERT_NEAR(known.at(name), value, std::abs(value) * 1e-9) << name;
    }

    // ---------- the living mine ----------

    static void expectMineIsTrue() {
        auto& scene = Mine::scene();
        auto rules = GameParamTransform::I().PrepareForGameScene(scene.MineId());
        ASSERT_TRUE(rules);
        EXPECT_EQ(scene.CurDepth(), rules->curDepth);
        for (auto& truth : rules->entities) {
            SCOPED_TRACE("station " + std::to_string(int(truth.area)) + ", " + std::to_string(truth.tierId));
            auto& station = *scene.GetEntityCtrl(truth.area, truth.tierId);
            auto& shown = station.Data();
            ASSERT_EQ(shown.level, truth.level);
            EXPECT_DOUBLE_EQ(shown.capacity, truth.workerProp.capacity);
            EXPECT_DOUBLE_EQ(shown.workSpeed, truth.workerProp.workSpeed);
            EXPECT_DOUBLE_EQ(shown.moveSpeed, truth.workerProp.moveSpeed);
            EXPECT_DOUBLE_EQ(shown.wayLength, truth.workerProp.wayLength);
            // The scene may keep more workers than the rules count, but not fewer.
            EXPECT_GE(int(station.Workers().size()), truth.workerProp.workerNum);
            ASSERT_EQ(shown.bingdingManager ? shown.bingdingManager->id : 0, truth.managerId);
            int levels = 0;
            double cost = 0;
            // Worked out from the cash that the rules report, so the scene must have noticed the
            // last change of the purse as well.
            Calculation::I().TierCanUpgradeMax(rules->mineId, truth.area, truth.tierId, rules->cashNum, levels, cost);
            EXPECT_EQ(shown.maxLevelUps, levels);
        }
        for (auto list : {&rules->managers, &rules->superManagers})
            for (auto& truth : *list) {
                SCOPED_TRACE("manager " + std::to_string(truth.managerId) + " of " + std::to_string(int(truth.area)));
                auto shown = scene.Manager.GetManager(truth.area, truth.managerId, truth.isSuper);
                ASSERT_TRUE(shown);
                EXPECT_EQ(shown->state, truth.state);
                EXPECT_EQ(shown->stateStartTime - truth.stateStartTime, 0);
                EXPECT_DOUBLE_EQ(shown->skillValue, truth.skillValue);
            }
        auto& next = scene.MineTier.newFloor.data;
        if (!next.IsTierIdAble()) return; // the shaft is full
        EXPECT_EQ(next.tierId, rules->newfloor.tierId);
        EXPECT_EQ(next.state, rules->newfloor.state);
        EXPECT_DOUBLE_EQ(next.unlockCost, rules->newfloor.unlockCost);
    }
    // As the mine's window does it, wherever the last request has led.
    static void goToTheMine() {
        const int mine = comp<CompMap>().curAreaId;
        if (GameQuick::CurrentMine() == mine) return;
        GameQuick::EnterMine(*GameParamTransform::I().PrepareForGameScene(mine), nullptr);
        // Updates of zero length let the routines begun by entering run on without any time
        // passing.
        for (int i = 0; i < 10; i++) UpdateRoutines(0);
    }
};

TEST_F(TruthTest, WhateverWasAskedForTheRulesAndTheMineAgree) {
    const auto first = (playOn(), LocalData::ForceSave(), saved());
    for (unsigned round = 0; round < 12; round++) {
        // The round is the seed, so the round and step in a failure's trace are enough to repeat
        // it.
        dice.seed(round);
        GameQuick::ClearAll();
        restart(first);
        ClockCheck::Start();
        NetUtils::EnterMap(Mine::Id);
        for (int i = 0; i < 400; i++) {
            // Eight times a round the purse is set anew; only a zero from the dice leaves it
            // empty.
            if (i % 50 == 0) become(any(4));
            askAnything();
            // The jumps reach from five seconds to almost fourteen hours, and one goes backwards.
            // The trace then names the jump instead of the request.
            if (any(30) == 0) asked = "time", Clock::advance(pick({5.0, 50.0, 500.0, 5000.0, 50000.0, -3000.0}));
            SCOPED_TRACE(std::to_string(round) + ", " + std::to_string(i) + ": " + asked);
            Mine::frame(0.02); // a fair may end, and its mine with it
            goToTheMine();
            Mine::frame(0.02), Mine::frame(0.02); // a skill that ends pays what it held, and that is a request of its own
            expectMineIsTrue();
            expectCalculationIsTrue();
            // An ASSERT in a helper leaves only that helper, so the test has to stop itself here.
            if (HasFailure()) return;
            Mine::frame(0); // the new calculation is no news for the next request
        }
    }
    // Without a fair share of requests carried out, agreement would prove little.
    EXPECT_GT(done, 500);
}
