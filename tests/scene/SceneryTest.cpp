/*
 * Tests the scene as a player meets it: the pictures of each world, barriers, touch and wheel, and
 * the arrows of the tutorial. A fake HUD writes what it is told into static maps, which the tests
 * read after playing some frames. Touch tests feed fingers into input and watch the camera or the
 * events meant for the map; tutorial tests send the start event directly instead. The tests build
 * on two scales: 100 pixels of finger travel are one unit of the mine, and frames pass at 60 a
 * second.
 */
#include "../engine/Screen.h"
#include "Mine.h"
#include "core/constants/Cash.h"
#include "core/constants/Features.h"
#include "core/constants/UIId.h"
#include "scene/GameGuideCtrl.h"
#include "scene/InputMgr.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/MineManagers.h"
#include "state/requests/MineRequests.h"
#include <map>

// What the HUD is told.
struct SeenUi : SceneUi {
    // The maps are static because the scene makes and destroys its HUD itself, while the tests
    // look at them even after ClearAll. The fixture empties them before each test.
    static inline std::map<int, bool> barriers;
    static inline std::map<GameGuideType, AreaType> arrows;
    void ShowBarrierReward(int barrier, Vec2, bool shown) override { barriers[barrier] = shown; }
    void ShowGuideArrow(GameGuideType step, GuideSpot, AreaType area, int) override { arrows[step] = area; }
    // A hidden arrow is erased, while a hidden barrier stays in its map as false; that is why
    // barriers() has to filter.
    void HideGuideArrow(GameGuideType step) override { arrows.erase(step); }
};

struct SceneryTest : Mine {
    SceneryTest() {
        SeenUi::barriers.clear();
        SeenUi::arrows.clear();
        SceneUi::create = [] { return std::make_unique<SeenUi>(); };
    }
    ~SceneryTest() override {
        GameQuick::ClearAll();
        SceneUi::create = nullptr;
    }
    // A map is walked in the order of its keys, so the result is ascending and can be compared
    // with a plain list.
    static std::vector<int> barriers() {
        std::vector<int> shown;
        for (auto [barrier, is] : SeenUi::barriers)
            if (is) shown.push_back(barrier);
        return shown;
    }
};

TEST_F(SceneryTest, EveryWorldHasAllItsPictures) {
    // The listener can use the list without a capture because it is static, and the list outlives
    // the test just as the listener may. Being static it also keeps old entries, so it is emptied
    // first.
    static std::vector<std::string> missing;
    missing.clear();
    QLog::OnLog([](const std::string& text, QLogLevel) {
        if (text.find("No such") != std::string::npos) missing.push_back(text);
    });
    openTiers(5);
    hireAll(5);
    Calculation::I().EnterMine(Id);
    auto param = *GameParamTransform::I().PrepareForGameScene(Id);
    LoadPagesBy(PageLoading::AtOnce);
    for (std::string world : {"gold", "ice", "fire", "dawn", "dusk"}) {
        // Every round uses the same mine id with other paths, and an id that is still loaded would
        // only be shown again with the pictures of the world before.
        GameQuick::ClearAll();
        param.resPath = "game/data/map/" + world;
        param.spritePath = "game/data/stone/" + world;
        GameQuick::EnterMine(param, {});
        // Gives the entry its routine steps without letting time pass, as enter() does.
        for (int i = 0; i < 10; i++) UpdateRoutines(0);
        play(3);
        auto draw = [&](const char* part) {
            Frame([](Renderer& r) { GameQuick::Draw(r); });
            // A picture may take at most 20 draw calls; one that broke the batches would fail here
            // even if it looked right.
            EXPECT_LE(Screen().Stats().drawCalls, 20);
            SavePicture(world + part);
        };
        draw("_top");
        GameQuick::MoveScene(-18, 0);
        play(0.1);
        draw("_deep");
    }
    EXPECT_EQ(missing, std::vector<std::string>());
}

TEST_F(SceneryTest, BarriersStandUntilTheyAreCleared) {
    openTiers(5);
    enter();
    // Barriers are numbered from 0. With five tiers open all five stand, and the one at tier 6 is
    // number 0, which the two requests below remove.
    EXPECT_EQ(barriers(), (std::vector{0, 1, 2, 3, 4}));
    for (auto step : {OpeBarrierType::Finish, OpeBarrierType::Clear}) NetUtils::OpeBarrier(step, Id, 6, true);
    frame(0);
    EXPECT_EQ(barriers(), (std::vector{1, 2, 3, 4}));
    GameQuick::ClearAll();
    // The HUD must be told to hide each barrier when the scene goes; otherwise they would still
    // stand as shown here.
    EXPECT_EQ(barriers(), std::vector<int>());
    openTiers(12);
    enter();
    // Twelve open tiers lie beyond the first two barriers, so a newly built scene shows only the
    // other three.
    EXPECT_EQ(barriers(), (std::vector{2, 3, 4}));
}

// ---------- fingers ----------

struct TouchTest : SceneryTest {
    // Still passes calls on to the scene, and adds an answer to which window is on top, which the
    // tests can change.
    struct OnTop : WithScene {
        UIId top = UIId::Game;
        UIId GetTopShownUI() override { return top; }
    } windows;
    TouchTest() {
        // Takes the place of the one that Mine's constructor set, and has to do so before enter().
        Upward::Set(&windows);
        openTiers(20);
        enter();
        // Starts 20 units down, so that the mine has room to move both ways.
        GameQuick::MoveScene(-20, 0);
    }
    // Puts finger 0 down and moves it in equal steps, one a frame. It stays down until release(),
    // so a test can look at the mine before any glide. From 900 to 700 in 10 frames is 20 pixels a
    // frame, or 1200 a second.
    void drag(float from, float to, int frames) {
        input.Down(0, {300, from});
        Frames(1);
        for (int i = 1; i <= frames; i++) {
            input.Move(0, {300, from + (to - from) * float(i) / float(frames)});
            Frames(1);
        }
    }
    void release(float y) {
        input.Up(0, {300, y});
        Frames(1);
    }
};

TEST_F(TouchTest, TheMineFollowsTheFingerAndGlidesOn) {
    for (int idle : {0, 1}) { // frames between the last step and the release
        float before = scene().Camera.Y();
        drag(900, 700, 10); // up: deeper
        // 200 pixels up are 2 units down the shaft, and the mine follows exactly while the finger
        // is down.
        EXPECT_NEAR(scene().Camera.Y(), before - 2, 0.001);
        Frames(idle);
        release(700);
        Frames(120);
        // A glide goes on for 0.3 times the speed at release: 12 * 0.3 = 3.6 units, which with the
        // 2 dragged make 5.6. One idle frame before the release must not change this.
        EXPECT_NEAR(scene().Camera.Y(), before - 2 - 12 * 0.3f, 0.05); // 12 units a second
    }
}

TEST_F(TouchTest, AFingerThatRestsThrowsNothing) {
    drag(900, 700, 10);
    float before = scene().Camera.Y();
    // Five frames without a move are enough to forget the speed, unlike the single one in the test
    // above.
    Frames(5);
    release(700);
    Frames(60);
    EXPECT_FLOAT_EQ(scene().Camera.Y(), before);
}

// A thumb rolls as it taps: whoever taps his workers again and again finds them where they were.
TEST_F(TouchTest, ATapThatRollsMovesNeitherMineNorMap) {
    int moves = 0;
    QEventMgr::I().addEvent(GameEvent::UITouchMove, this, [&] { moves++; });
    const float before = scene().Camera.Y();
    for (int tap = 0; tap < 5; tap++) {
        // 12 pixels are still a tap. If each roll counted, five taps would shift the mine by 0.6
        // units, since every one goes the same way.
        drag(900, 912, 3);
        release(912);
        Frames(10);
    }
    EXPECT_FLOAT_EQ(scene().Camera.Y(), before);
    EXPECT_EQ(moves, 0);
    // The handler refers to a local variable, so it must be gone before the test returns.
    QEventMgr::I().removeAllEvent(this);
}

TEST_F(TouchTest, TheWheelMovesTheMine) {
    float before = scene().Camera.Y();
    // One notch is 2 units, and the notches come in separate frames; the second adds to the glide
    // of the first, giving 4.
    for (int i = 0; i < 2; i++) input.Wheel({300, 900}, -1), Frames(1);
    Frames(120);
    EXPECT_NEAR(scene().Camera.Y(), before - 4, 0.05);
}

TEST_F(TouchTest, TheFirstNotchAfterAFlickCounts) {
    // 1000 pixels in 3 frames is 200 units a second, so the mine runs into its top end with much
    // speed left over.
    drag(300, 1300, 3);
    release(1300);
    Frames(20);
    EXPECT_FLOAT_EQ(scene().Camera.Y(), scene().Camera.Top());
    input.Wheel({300, 900}, -1);
    Frames(120);
    // The notch must bring its full 2 units; a rest of the throw upwards may not swallow it.
    EXPECT_NEAR(scene().Camera.Y(), scene().Camera.Top() - 2, 0.05);
}

TEST_F(TouchTest, AGlideReachesBothEndsOfAFullShaft) {
    // Starts at tier 1 again although 20 are open. The count below shows that repeated requests
    // add no tier twice.
    openTiers(CalcUtil::MaxCorridorCount);
    Frames(1);
    ASSERT_EQ(scene().MineTier.Count(), CalcUtil::MaxCorridorCount);
    // Turns the wheel in one go, waits two seconds for the glide, and tells which end was reached.
    // The calls build on each other: down to the bottom, 6 units up to where neither end is
    // reached, then up to the top.
    auto turn = [&](float steps) {
        input.Wheel({300, 900}, steps);
        Frames(120);
        return scene().GetCurrentReachedEdge();
    };
    EXPECT_EQ(turn(-100), ReachedEdge::Bottom);
    EXPECT_TRUE(GameQuick::Sees(AreaType::Miner, CalcUtil::MaxCorridorCount));
    EXPECT_EQ(turn(3), ReachedEdge::None);
    EXPECT_EQ(turn(100), ReachedEdge::Top);
}

TEST_F(TouchTest, TheWayDownIsOpenWhileTheNextTierIsHidden) {
    // The height of the screen decides how much of the shaft is seen, so the rule is tried with
    // two of them.
    for (float height : {1624.f, float(GameCfg::SCREEN_HEIGHT)}) {
        scene().Camera.SetScreen(height);
        GameQuick::MoveToBottom();
        // Only tweens are run, 0.4 seconds of them, which is enough for the move to the bottom to
        // end.
        for (int i = 0; i < 20; i++) UpdateTweens(0.02f);
        EXPECT_EQ(scene().GetCurrentReachedEdge(), ReachedEdge::Bottom) << height;
        // With 20 tiers open, 21 is the next one to dig, and the bottom must bring it into view.
        EXPECT_TRUE(GameQuick::Sees(AreaType::Miner, 21)) << height;
        GameQuick::MoveScene(1.5f, 0);
        EXPECT_EQ(scene().GetCurrentReachedEdge(), ReachedEdge::None) << height;
        GameQuick::MoveScene(2, 0);
        // The two moves put the view 3.5 units above the bottom, where tier 21 has left the
        // picture.
        EXPECT_FALSE(GameQuick::Sees(AreaType::Miner, 21)) << height;
        // From 3.5 above the bottom, 14 down ends 10.5 below it. Tier 21 is then out of view at
        // the upper side, which must count as hidden too.
        GameQuick::MoveScene(-14, 0);
        EXPECT_FALSE(GameQuick::Sees(AreaType::Miner, 21)) << "from the bare rock below, " << height;
    }
}

TEST_F(TouchTest, TheNextFingerGoesOnWhereTheFirstIsLifted) {
    drag(900, 700, 10);
    input.Down(1, {300, 200});
    Frames(1);
    // Read with both fingers down, so that only what follows the change of finger is measured.
    const float before = scene().Camera.Y();
    release(700);
    input.Move(1, {300, 100});
    Frames(1);
    // Only the 100 pixels of the second finger count, one unit. The 500 pixels between the two
    // fingers must not make the mine jump, nor may the first finger's speed throw it.
    EXPECT_NEAR(scene().Camera.Y(), before - 1, 0.001);
}

TEST_F(TouchTest, NothingMovesBehindAWindow) {
    windows.top = UIId::UpgradePop;
    // A changed top window has no effect on touch until this is called, so it follows both
    // changes.
    GameQuick::ChangeTouchAbleState();
    float before = scene().Camera.Y();
    drag(900, 700, 10);
    release(700);
    EXPECT_FLOAT_EQ(scene().Camera.Y(), before);
    windows.top = UIId::Game;
    GameQuick::ChangeTouchAbleState();
    drag(900, 800, 10);
    // After the window is closed, 100 pixels move the mine one unit again, and nothing of the
    // blocked drag is made up for.
    EXPECT_NEAR(scene().Camera.Y(), before - 1, 0.001);
}

TEST_F(TouchTest, TheMapHearsDragsPinchesAndGlides) {
    // Both are sums over all events, in pixels: moved for drags and glides, apart for the change
    // in distance between two fingers.
    Vec2 moved;
    float apart = 0;
    int begins = 0, ends = 0, stops = 0;
    auto& bus = QEventMgr::I();
    bus.addEvent(GameEvent::UITouchBegan, this, [&] { begins++; });
    bus.addEvent(GameEvent::UITouchMove, this, [&](const EventData& data) { moved = moved + std::any_cast<Vec2>(data); });
    bus.addEvent(GameEvent::UITouchScale, this, [&](const EventData& data) { apart += std::any_cast<float>(data); });
    bus.addEvent(GameEvent::UITouchEnd, this, [&](const EventData& data) {
        ends++;
        // The end tells where the gesture began, not where it ended. Finger 0 goes down at this
        // point in each gesture below, so the check suits them all.
        EXPECT_EQ(std::any_cast<InputPosition>(data).beginPos, (Vec2{300, 500}));
    });
    bus.addEvent(GameEvent::UITouchMoveStop, this, [&] { stops++; });
    drag(500, 600, 5); // 1200 px a second
    release(600);
    Frames(60);
    // 100 pixels are dragged and 1200 * 0.3 = 360 glided, together 460. A stop is reported once,
    // after the glide.
    EXPECT_NEAR(moved.y, 100 + 1200 * 0.3f, 30);
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(stops, 1);

    input.Down(0, {300, 500});
    input.Down(1, {300, 700});
    Frames(1);
    // The distance grows from 200 to 280, so 80 are reported.
    input.Move(1, {300, 780});
    Frames(2);
    EXPECT_NEAR(apart, 80, 0.01);
    // One beginning belongs to the drag and one to the pinch; the second finger adds none of its
    // own.
    EXPECT_EQ(begins, 2) << "the finger that stays would drag nothing";
    input.Down(2, {700, 1300}); // a palm
    Frames(1);
    const Vec2 before = moved;
    // The braces copy the three touches, so the loop isn't disturbed when Up changes
    // input.touches. The palm is neither the first nor the last to be lifted.
    for (const Touch& lifted : {input.touches[1], input.touches[2], input.touches[0]}) {
        input.Up(lifted.finger, lifted.position);
        Frames(3);
        // Fingers left on the glass report a move to the place where they are. Such a move must
        // add nothing, even though the number of fingers has just changed.
        for (const Touch& touch : input.touches) input.Move(touch.finger, touch.position);
    }
    EXPECT_NEAR(apart, 80, 0.01);
    EXPECT_EQ(moved, before);

    for (int finger : {0, 1}) input.Down(finger, {300, 500});
    Frames(1);
    // During a pinch this changes only the distance; moved must not take these 200 pixels.
    input.Move(0, {300, 300});
    Frames(1);
    input.Up(1, {300, 500});
    Frames(3);
    // The finger rests at 300, so only the step from there to 290 counts: -10, not the -210 from
    // where it first went down.
    input.Move(0, {300, 290});
    Frames(2);
    EXPECT_EQ(moved - before, (Vec2{0, -10})) << "after a pinch the map goes on from where the finger rests";
    bus.removeAllEvent(this);
}

// ---------- tutorial ----------

struct TutorialTest : SceneryTest {
    static bool done(GameGuideType step) { return GameGuideCtrl::GetGuideState(step); }
    // Sends the event that starts workers, without a finger or a place on the screen. It serves
    // tier 1, whichever area is named.
    static void tap(AreaType area) {
        QEventMgr::I().dispatchEvent(GameEvent::GameStartWorker, GameStartWorderEventData{{Id}, area, 1});
    }
    // One tap a second keeps the station busy, yet counts for that station only.
    static void playWithTaps(AreaType area, int seconds) {
        for (int i = 0; i < seconds; i++) tap(area), play(1);
    }
    // The steps come in the order of their enum values, not in the order in which they appeared.
    static std::vector<GameGuideType> arrows() {
        std::vector<GameGuideType> list;
        for (auto [step, area] : SeenUi::arrows) list.push_back(step);
        return list;
    }
};

TEST_F(TutorialTest, LeadsANewPlayerToHisFirstCash) {
    using enum GameGuideType;
    using List = std::vector<GameGuideType>;
    comp<CompCash>().Clear(CashType::Gold, 10);
    enter();
    EXPECT_EQ(arrows(), List{ClickFirstNewFloor});
    // The second tier stays closed to a new player until the steps checked at the end are done.
    EXPECT_FALSE(GameGuideCtrl::CheckNewFloorAble(2));

    NetUtils::UnlockTier(Id, 1, BuyType::Cash, false);
    play(0.1);
    EXPECT_EQ(arrows(), List{ClickMiner});
    EXPECT_GT(scene().Elevator.GetCar().y, MineUtils::MineTierY(-1)); // waits at the top
    struct Step {
        AreaType area;
        GameGuideType next;
        int clicks;
    } steps[] = {{AreaType::Miner, ClickElevator, 1}, {AreaType::Elevator, ClickWareHouse, 2}, {AreaType::Warehouse, None, 3}};
    // Each tap sends the ore one station on, and 40 seconds let it get there. Only then does the
    // arrow move to the next station, and guideClick counts the taps from 1 to 3; after the third
    // no arrow is left.
    for (auto [area, next, clicks] : steps) {
        SCOPED_TRACE(int(area));
        tap(area);
        play(40);
        EXPECT_EQ(SeenUi::arrows.count(next), next == None ? 0u : 1u);
        EXPECT_EQ(map().GetAreaInfo(Id)->guideClick, clicks);
    }
    EXPECT_GT(gold(), 0);

    comp<CompCash>().Clear(CashType::Gold, 1e6);
    // Nine levels and a million in gold settle all the later steps at once, without an arrow being
    // followed for each.
    levelUp(AreaType::Miner, 1, 8);
    play(0.1);
    for (auto step : {UpgradeMiner, AppearManager, AppearUpgradeBtn, AppearNewFloor, ExtraClickMiner})
        EXPECT_TRUE(done(step)) << int(step);
    EXPECT_TRUE(GameGuideCtrl::CheckNewFloorAble(2));
}

// As in a rebuilt mine.
TEST_F(TutorialTest, WhoComesWithCashLearnsToDigFirst) {
    using enum GameGuideType;
    using List = std::vector<GameGuideType>;
    comp<CompCash>().Clear(CashType::Gold, 1e6);
    enter();
    NetUtils::UnlockTier(Id, 1, BuyType::Cash, false);
    play(0.1);
    EXPECT_EQ(arrows(), List{ClickMiner});
    for (auto area : {AreaType::Miner, AreaType::Elevator, AreaType::Warehouse}) tap(area), play(40);
    EXPECT_EQ(arrows(), List{UpgradeMiner});
    // The arrow asks for an upgrade, but the player digs instead. That has to take the arrow away
    // as well.
    NetUtils::UnlockTier(Id, 2, BuyType::WatchAd, true); // at once
    play(0.1);
    // Counted after the news has settled. A tutorial that marked its steps anew in every frame
    // would keep the save changing, and the number would differ a second later.
    const int changes = LocalData::Changes().state;
    play(1);
    EXPECT_EQ(arrows(), List{});
    EXPECT_EQ(LocalData::Changes().state, changes);
}

TEST_F(TutorialTest, AsksForAPostForWhoeverWaitsForOne) {
    enum { Miner = 5001, Operator = 5003, OtherOperator = 5012 }; // super managers by their post
    openTiers(2);
    levelUp(AreaType::Miner, 1, 10);
    // The count that three taps leave behind, so the first arrows are already past.
    map().GetAreaInfo(Id)->guideClick = 3;
    enter();
    using List = std::map<GameGuideType, AreaType>;
    // The steps build on each other and can't be reordered. Comparing the whole map means that an
    // arrow too many fails just like a missing one.
    struct {
        std::function<void()> what;
        List arrows;
    } steps[] = {
        {[] { SuperManagers().AddSuperBoss(Miner, 1); }, {{GameGuideType::ExtraSuperManager, AreaType::Miner}}},
        {[] { SuperManagers().RemoveSuperBoss(Miner); }, {}},
        {[] { SuperManagers().AddSuperBoss(Operator, 1); }, {{GameGuideType::ExtraSuperManager, AreaType::Elevator}}},
        {[] { NetUtils::OpeBoss(OpeBossType::Assign, Id, Operator, AreaType::Elevator, 1); }, {}},
        {[] { SuperManagers().AddSuperBoss(Miner, 1); }, {{GameGuideType::ExtraSuperManager, AreaType::Miner}}},
        {[] { NetUtils::OpeBoss(OpeBossType::Assign, Id, Miner, AreaType::Miner, 1); }, {}},
        {[] { SuperManagers().AddSuperBoss(OtherOperator, 1); }, {}}, // there is one elevator
        {[] { NetUtils::OpeBoss(OpeBossType::Unassign, Id, Operator, AreaType::Elevator, 1); },
         {{GameGuideType::ExtraSuperManager, AreaType::Elevator}}},
        {[] { GuideMgr::I().RefusePost(AreaType::Elevator); }, {}}, // he wants them idle
        {[] { MineManagers().OnMineRemoved(Id); }, {{GameGuideType::ExtraSuperManager, AreaType::Miner}}},
    };
    for (auto& [what, arrows] : steps) {
        what();
        LocalData::Save();
        play(0.1);
        EXPECT_EQ(SeenUi::arrows, arrows);
    }
    // At the end the miner has lost his post with the mine, the operator was taken off, and the
    // other operator never had one.
    EXPECT_EQ(SuperManagers().CountWithoutPost(), 3);
}

// A rebuilt mine shows its stations anew, one after another.
TEST_F(TutorialTest, NoArrowPointsAtAPostThatIsStillHidden) {
    constexpr int Hauler = 5004;
    openTiers(1);
    levelUp(AreaType::Miner, 1, 10);
    SuperManagers().AddSuperBoss(Hauler, 1);
    enter();
    play(0.1);
    // The hauler belongs to the warehouse, which isn't shown until the ore has been led there. The
    // three taps below do that.
    EXPECT_EQ(SeenUi::arrows.count(GameGuideType::ExtraSuperManager), 0u);
    for (auto area : {AreaType::Miner, AreaType::Elevator, AreaType::Warehouse}) tap(area), play(40);
    EXPECT_EQ(SeenUi::arrows[GameGuideType::ExtraSuperManager], AreaType::Warehouse);
}

TEST_F(TutorialTest, RemindsAnIdlePlayer) {
    using enum GameGuideType;
    openTiers(1); // its first sales don't pay a level yet
    map().GetAreaInfo(Id)->guideClick = 3;
    comp<CompCash>().Clear(CashType::Gold, 0);
    enter();
    // The reminder comes between six and seven seconds without a tap, and a tap on the miners
    // takes it away.
    play(6);
    EXPECT_EQ(SeenUi::arrows.count(ExtraClickMiner), 0u);
    play(1);
    EXPECT_EQ(SeenUi::arrows.count(ExtraClickMiner), 1u);
    tap(AreaType::Miner);
    play(0.1);
    EXPECT_EQ(SeenUi::arrows.count(ExtraClickMiner), 0u);
    levelUp(AreaType::Miner, 1, 1);
    // Keeps the miners at work, so ore gathers below while nobody runs the elevator. The reminder
    // must go to the station where the ore is stuck.
    playWithTaps(AreaType::Miner, 20);
    EXPECT_EQ(arrows(), std::vector{ExtraClickElevator}) << "the ore waits there, however busy his thumb is";
    levelUp(AreaType::Miner, 1, 5);
    play(20);
    EXPECT_EQ(arrows(), std::vector{ExtraClickElevator}) << "who has spent all on levels can't hire yet";
    // Gives just enough for the miner's manager. With him hired the player's thumb is free, but
    // the ore still waits for the elevator.
    comp<CompCash>().Clear(CashType::Gold, 20);
    NetUtils::BuyManager(Id, AreaType::Miner, 1);
    play(0.1);
    EXPECT_EQ(arrows(), std::vector<GameGuideType>{});
    playWithTaps(AreaType::Miner, 20);
    EXPECT_EQ(arrows(), std::vector{ExtraClickElevator}) << "and the miner's ore still waits there";
    tap(AreaType::Elevator);
    comp<CompCash>().Clear(CashType::Gold, 40);
    play(60);
    EXPECT_EQ(arrows(), std::vector<GameGuideType>{}) << "now somebody can take over";
}
