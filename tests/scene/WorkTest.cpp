/*
 * Follows ore from the miners through the elevator and the warehouse into the purse, and checks
 * both the amounts and how the workers look on the way. The tests prepare the mine, enter it and
 * then drive the clock in frames, reading workers and stores from the scene's stations. What the
 * player sees is read from the children of the tier's layer instead, which stand in the reverse
 * order of the workers: the first figure belongs to the last miner.
 */
#include "Mine.h"
#include "core/tables/MissionRows.h"
#include "scene/WarehouseWorker.h"
#include "state/events/CompMission.h"
#include "state/events/MissionProgress.h"

// Ore on its way from the rock to the player's purse.

static void expectSame(const std::vector<double>& a, const std::vector<double>& b) {
    ASSERT_EQ(a.size(), b.size());
    // The limit has a fixed and a relative part: near zero 1e-6 is allowed, at a million about 1.
    for (size_t i = 0; i < a.size(); i++) EXPECT_NEAR(a[i], b[i], 1e-6 * (1 + std::abs(a[i]))) << "entry " << i;
}

struct WorkTest : Mine {};

TEST_F(WorkTest, AMinuteBringsTheSameInOneFrameAndInThousands) {
    openTiers(4);
    for (int tier = 1; tier <= 4; tier++) levelUp(AreaType::Miner, tier, 30 * tier);
    levelUp(AreaType::Elevator, 1, 60);
    levelUp(AreaType::Warehouse, 1, 60);
    hireAll(4);
    LocalData::ForceSave();
    auto save = saved();
    auto start = DateTime::now();

    std::vector<double> results[4];
    constexpr double Minute = 59.97;
    // The first step is the whole minute, so its loop never runs and a single jump does all the
    // work. Steps of 7 give eight frames up to 56 seconds and leave 3.97 to the last one.
    double steps[] = {Minute, 1 / 60.0, 0.37, 7};
    for (int i = 0; i < 4; i++) {
        GameQuick::ClearAll();
        // The clock goes back before the save is loaded, so each run starts from the same state at
        // the same moment.
        Clock::set(start);
        restart(save);
        ClockCheck::Start();
        enter();
        for (double t = steps[i]; t < Minute - 0.01; t += steps[i]) {
            frame(steps[i]);
            auto& elevator = scene().Elevator;
            ASSERT_LE(elevator.Carried(), elevator.Data().capacity);
            const bool isFull = elevator.Carried() == elevator.Data().capacity;
            ASSERT_FALSE(isFull && elevator.DefaultWorker()->State() == GameWorkerState::WalkingToWork) << "a full car goes up";
        }
        // Set from the start and not added up, so all four runs end at the same instant whatever
        // their steps left over.
        Clock::set(start.addSeconds(Minute));
        frame(0);
        results[i] = balance();
    }
    // Four mines that did nothing would agree as well.
    EXPECT_GT(results[0][0], 0);
    for (int i = 1; i < 4; i++) expectSame(results[0], results[i]);
}

TEST_F(WorkTest, WithoutManagersOneTapIsOneTrip) {
    openTiers(1);
    SetTable<TableMission>({{.MissionId = 1, .Type = int(MissionType::MinerCount), .Num = 100}});
    enter();
    play(5);
    frame(-2); // a clock that is put right wakes nobody
    play(5);
    EXPECT_EQ(balance()[4], 0); // nobody works unasked
    auto tap = [](AreaType area) {
        // Each tap gets a new mission for its own area, so the count of an earlier tap can't make
        // this one pass.
        auto mission = std::make_shared<MissionInfo>(MissionInfo{.missionId = 1, .parameter = int(area)});
        comp<CompMission>().missionList = {mission};
        QEventMgr::I().dispatchEvent(GameEvent::GameStartWorker, GameStartWorderEventData{{Id}, area, 1});
        // A minute is enough for the trip, and a worker idle at its end has not set out again by
        // himself.
        play(60);
        EXPECT_TRUE(scene().GetEntityCtrl(area, 1)->WorkerIsIdle());
        EXPECT_GT(mission->num, 0) << "it counts for the day's mission";
    };
    tap(AreaType::Miner);
    // This one load is followed through all three stations: each tap must empty the store before
    // it and pass on exactly the same amount. That needs an elevator and a carrier that can take a
    // whole miner's load at once.
    double load = scene().MineTier.GetTier(1)->Data().capacity;
    EXPECT_DOUBLE_EQ(scene().MineTier.GetTier(1)->GetCurrentCash(), load);
    tap(AreaType::Elevator);
    EXPECT_EQ(scene().MineTier.GetTier(1)->GetCurrentCash(), 0);
    EXPECT_DOUBLE_EQ(scene().Elevator.GetCurrentCash(), load);
    double before = gold();
    tap(AreaType::Warehouse);
    EXPECT_DOUBLE_EQ(gold() - before, load);
    EXPECT_EQ(scene().Elevator.GetCurrentCash(), 0);
}

// Late carriers cross the yard in a blink: without ore they would flicker to and fro.
TEST_F(WorkTest, FastCarriersWaitForOreWhereItComes) {
    openTiers(1);
    hireAll(1);
    levelUp(AreaType::Warehouse, 1, 2000);
    NetUtils::OpeBoss(OpeBossType::Unassign, Id, 1, AreaType::Elevator, 1); // nothing comes up
    enter();
    auto& carrier = *scene().Warehouse.DefaultWorker();
    play(2);
    const float place = carrier.Position().x;
    // One second in small frames, compared exactly: even a tiny step to and fro would show.
    for (int i = 0; i < 100; i++) {
        frame(0.01);
        ASSERT_EQ(carrier.Position().x, place);
    }
    // The elevator has no manager, so the ore is put into its store by hand.
    scene().Elevator.SetStore(1000);
    const double before = gold();
    play(10);
    EXPECT_GT(gold(), before);
}

TEST_F(WorkTest, WhatTheFirstCarrierTakesFillsNoOthersBarrow) {
    openTiers(1);
    hireAll(1);
    levelUp(AreaType::Warehouse, 1, 400);
    NetUtils::OpeBoss(OpeBossType::Unassign, Id, 1, AreaType::Elevator, 1);
    enter();
    play(2);
    // Half a barrow, so the first carrier can take all of it and those beside him are left with
    // none.
    const double ore = scene().Warehouse.Data().capacity / 2;
    scene().Elevator.SetStore(ore);
    // Both keep the highest number seen in any one frame: carriers at work, and carriers among
    // them who really get ore. The first must exceed one, or the second would prove nothing.
    long load = 0, fill = 0; // at the same time
    double carried = 0;
    for (int i = 0; i < 500; i++) {
        frame(0.01);
        auto& carriers = scene().Warehouse.Workers();
        load = std::max(load,
                        std::ranges::count(carriers, GameWorkerState::Working, [](auto& carrier) { return carrier->State(); }));
        fill = std::max(fill, std::ranges::count_if(carriers, [](auto& carrier) {
                            return static_cast<const WarehouseWorker&>(*carrier).GetsOre();
                        }));
        carried = std::max(carried, scene().Warehouse.Carried());
    }
    EXPECT_GT(load, 1);
    EXPECT_EQ(fill, 1);
    EXPECT_EQ(carried, ore) << "sold once";
}

// Six of them make a row nearly as long as their way.
TEST_F(WorkTest, TheHindmostMinerGoesWhereHeFaces) {
    openTiers(1);
    hireAll(1);
    levelUp(AreaType::Miner, 1, 450);
    enter();
    auto& miners = scene().MineTier.GetTier(1)->Workers();
    auto& figures = scene().Layer(MineUtils::TierLayer(1, MineUtils::Z_TIER_ENTITY_MAX - 1))->Children();
    ASSERT_EQ(miners.size(), 6u);
    ASSERT_EQ(figures.size(), 6u);
    play(1);
    float least = 0, most = 0; // px in a frame
    for (int i = 0; i < 500; i++) {
        const auto state = miners.back()->State();
        const float before = figures.front()->position.x; // drawn first
        frame(0.02);
        // In a frame where the state changes, the figure may go partly one way and partly the
        // other, so its step tells nothing.
        if (miners.back()->State() != state) continue;
        const float step = figures.front()->position.x - before;
        // Both hold the latest step in their direction, not an extreme. They are checked after
        // each such frame, so a single step the wrong way fails at once.
        if (state == GameWorkerState::WalkingToWork) most = step;
        else if (state == GameWorkerState::WalkingToUnload) least = step;
        ASSERT_LE(least, 0);
        ASSERT_GE(most, 0);
    }
    EXPECT_LT(least, 0);
    EXPECT_GT(most, 0);
}

TEST_F(WorkTest, NoIdleMinerIsHiddenBehindAnother) {
    openTiers(1);
    // Nobody is hired, so all six stand idle in their row.
    levelUp(AreaType::Miner, 1, 400); // six, with the shortest way
    enter();
    frame(0.02);
    auto& figures = scene().Layer(MineUtils::TierLayer(1, MineUtils::Z_TIER_ENTITY_MAX - 1))->Children();
    ASSERT_EQ(figures.size(), 6u);
    for (size_t i = 1; i < figures.size(); i++) // the hindmost is drawn first and looks out at the right
        EXPECT_LT(figures[i]->position.x + 15, figures[i - 1]->position.x);
}

TEST_F(WorkTest, AMinerWalksBackFromWhereHeDugAlsoWhenTheRockRecedesMeanwhile) {
    openTiers(1);
    hireAll(1);
    enter();
    auto& miner = *scene().MineTier.GetTier(1)->DefaultWorker();
    while (miner.State() != GameWorkerState::Working) frame(0.02);
    const float before = miner.Position().x;
    // The new levels come while he digs, and they move the rock further off. He has to finish and
    // turn back where he stands; only the next trip goes the longer way.
    levelUp(AreaType::Miner, 1, 700);
    while (miner.State() == GameWorkerState::Working) frame(0.02);
    EXPECT_NEAR(miner.Position().x, before, 0.1f);
    while (miner.State() != GameWorkerState::Working) frame(0.02);
    EXPECT_GT(miner.Position().x, before + 0.5f);
}

static WorkerSpine& figureOf(const Node& miner) {
    // A miner has other parts too; his figure is the spine that has a "mining" animation of some
    // length. The result is used without a check, so the node must hold such a part.
    auto isFigure = [](auto& part) {
        auto spine = dynamic_cast<WorkerSpine*>(part.get());
        return spine && spine->skeleton.Duration("mining") > 0;
    };
    return static_cast<WorkerSpine&>(**std::ranges::find_if(miner.Children(), isFigure));
}

TEST_F(WorkTest, AMinersStrokeEndsWithHisWorkHoweverFastHeIs) {
    openTiers(1);
    hireAll(1);
    enter();
    auto& miner = *scene().MineTier.GetTier(1)->DefaultWorker();
    auto& figure = figureOf(*scene().Layer(MineUtils::TierLayer(1, MineUtils::Z_TIER_ENTITY_MAX - 1))->Children()[0]);
    auto digsWhole = [&] {
        while (miner.State() != GameWorkerState::Working) frame(0.01);
        // A second skeleton, set to the start of the same animation, gives the place where the
        // hand begins. The last place seen while he still works must be near it, which means that
        // only whole strokes were shown.
        Skeleton begins(figure.spineName);
        begins.Play(figure.AniName(), true);
        float hand = 0;
        for (; miner.State() == GameWorkerState::Working; frame(0.01)) hand = figure.skeleton.SlotPlace("hand_front").ty;
        EXPECT_NEAR(hand, begins.SlotPlace("hand_front").ty, 2);
    };
    digsWhole();
    useSuper(5001, AreaType::Miner, 1); // twice as fast
    play(3);
    digsWhole();
}

TEST_F(WorkTest, MinersWhomASkillBroughtInStepAreSeenOneAfterAnother) {
    openTiers(1);
    hireAll(1);
    levelUp(AreaType::Miner, 1, 450);
    enter();
    useSuper(5002, AreaType::Miner, 1); // they dig until it ends, for half a minute
    play(40);
    auto& miners = scene().MineTier.GetTier(1)->Workers();
    auto& figures = scene().Layer(MineUtils::TierLayer(1, MineUtils::Z_TIER_ENTITY_MAX - 1))->Children();
    // The skill has made all of them end at the same time; without that, the check below would be
    // too easy.
    ASSERT_EQ(miners.front()->StateEnd(), miners.back()->StateEnd());
    auto digging = [&] {
        return std::ranges::count_if(figures, [](auto& figure) { return figureOf(*figure).AniName() == "mining"; });
    };
    for (int i = 0; i < 200; i++) {
        const auto before = digging();
        frame(0.02);
        // At most one figure may begin or stop digging in a frame, although the workers themselves
        // change together.
        ASSERT_LE(std::abs(digging() - before), 1);
    }
    auto& last = *figures.front();
    useSuper(5011, AreaType::Miner, 1); // they hurry: he is seen two deeds behind
    play(1);
    for (int i = 0; i < 200; i++) {
        const float place = last.position.x;
        const bool digs = figureOf(last).AniName() == "mining_2";
        frame(0.02);
        const float moved = std::abs(last.position.x - place);
        // Checked only if he digs before and after the frame: a digging figure must not slide
        // along the ground.
        ASSERT_TRUE(!digs || figureOf(last).AniName() != "mining_2" || moved < 2);
    }
}
