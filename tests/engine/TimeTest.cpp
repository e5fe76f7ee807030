/*
 * Drives tweens, routines and touches with time steps given by hand and checks what has happened
 * after each. Tweens and routines are started into program-wide lists that UpdateTweens,
 * BeginTweens and UpdateRoutines work through, whereas an Input keeps its own touches. Much of it
 * is about endings: what is killed, stopped or has lost its owner must not call back again, even
 * when that happens in the middle of an update.
 */
#include "engine/gfx/Utils.h"
#include "engine/input/Input.h"
#include "engine/time/Routine.h"
#include "engine/time/Tween.h"
#include <gtest/gtest.h>
#include <string>
#include <vector>

TEST(Tween, EndsExactlyAndThenCompletes) {
    float value = -1;
    bool done = false;
    Tween::Value(
        2, 6, 0.5f, [&](float v) { value = v; }, Ease::Linear)
        .Then([&] { done = true; });
    UpdateTweens(0.25f);
    // Half of the time, so half of the way from 2 to 6.
    EXPECT_FLOAT_EQ(value, 4);
    EXPECT_FALSE(done);
    // Far past the end, yet the last value has to be exactly 6 and not run beyond it.
    UpdateTweens(3);
    EXPECT_FLOAT_EQ(value, 6);
    EXPECT_TRUE(done);
}

TEST(Tween, KilledOrWithoutItsOwnerItDoesNothingMore) {
    int steps = 0, completed = 0;
    auto step = [&](float) { steps++; };
    Tween killed = Tween::Value(0, 1, 1, step).Then([&] { completed++; });
    auto owner = std::make_unique<Lifetime>();
    Tween::Value(0, 1, 1, step).Bind(*owner).Then([&] { completed++; });
    UpdateTweens(0.1f);
    EXPECT_EQ(steps, 2);
    killed.Kill();
    // The end of the Lifetime ends the tween bound to it, without calling its completion.
    owner.reset();
    UpdateTweens(5);
    EXPECT_EQ(steps, 2);
    EXPECT_EQ(completed, 0);

    auto last = std::make_unique<Lifetime>();
    Tween both = Tween::Sequence();
    // The owner goes away inside the first step of an update, while the joined step of the same
    // sequence is still waiting for its turn.
    both.Append(0, 1, 1, [&](float) { last.reset(); }).Join(0, 1, 1, step).Bind(*last);
    UpdateTweens(0.1f);
    EXPECT_EQ(steps, 2); // the first step ended what the second would have moved
}

TEST(Tween, AMotionEndsWithTheNextAndWithItsHolder) {
    int first = 0, second = 0;
    auto holder = std::make_unique<Motion>();
    *holder = Tween::Value(0, 1, 1, [&](float) { first++; });
    UpdateTweens(0.1f);
    *holder = Tween::Value(0, 1, 1, [&](float) { second++; });
    UpdateTweens(0.1f);
    holder.reset();
    UpdateTweens(0.1f);
    EXPECT_EQ(first, 1);
    EXPECT_EQ(second, 1);
}

TEST(Tween, WhatIsHeldForAWindowThatNobodySeesEnds) {
    auto alive = std::make_shared<int>();
    // Each tween keeps a copy of the pointer, so use_count is 1 plus the number of tweens still
    // alive.
    auto make = [&] { Tween::Value(0, 1, 1, [alive](float) {}); };
    auto window = std::make_unique<HeldTweens>();
    for (int round = 0; round < 3; round++) window->Hold(make); // filled again and again
    UpdateTweens(0.1f);
    // Three rounds have left one tween: holding again ends what was held before.
    EXPECT_EQ(alive.use_count(), 2);
    window->Drop();
    UpdateTweens(0.1f);
    EXPECT_EQ(alive.use_count(), 1);

    bool again = false;
    Tween kept;
    window->Hold([&] {
        kept = After(0.1f, [&] { again = true; });
        // Lets the tween be restarted after it has ended, here by Drop.
        kept.Keep();
    });
    window->Drop();
    UpdateTweens(0.1f);
    kept.Restart();
    UpdateTweens(0.1f);
    EXPECT_TRUE(again) << "the next time it is seen";

    window->Hold([&] {
        make();
        // The temporary owner dies at the end of this statement, and its tween with it. That
        // leaves the one from make, hence the count of 2.
        Tween::Value(0, 1, 1, [alive](float) {}).Bind(Lifetime());
    });
    UpdateTweens(0.1f);
    EXPECT_EQ(alive.use_count(), 2) << "its owner is gone";
    // Gives the tweens up without ending them, so destroying the window afterwards leaves them
    // running. Drop would have ended them.
    window->Release();
    window.reset();
    UpdateTweens(0.1f);
    EXPECT_EQ(alive.use_count(), 2) << "once seen, it goes on";
    UpdateTweens(1);
    EXPECT_EQ(alive.use_count(), 1);
}

TEST(Tween, WhatStartsAtAnothersEndIsInPlaceInTheSameFrame) {
    float place = -1;
    int steps = 0;
    After(0.1f, [&] {
        Tween::Value(5, 9, 1, [&](float v) {
            place = v;
            steps++;
        });
    });
    UpdateTweens(0.2f);
    // Gives the tween started during the last update its first value without letting time pass.
    // The second call below finds nothing new, so steps stays at 1.
    BeginTweens();
    EXPECT_FLOAT_EQ(place, 5);
    BeginTweens();
    EXPECT_EQ(steps, 1);
    UpdateTweens(1);
    EXPECT_FLOAT_EQ(place, 9);
}

TEST(Tween, SequencesRunTheirStepsInOrderAndLoop) {
    std::string seen;
    auto mark = [&](char c) { return [&seen, c] { seen += c; }; };
    Tween sequence = Tween::Sequence();
    // One round takes 0.2 s and Loop(2) makes two rounds in all; the completion comes once, after
    // the last.
    sequence.Call(mark('a')).Wait(0.1f).Call(mark('b')).Wait(0.1f).Loop(2).Then(mark('!')).Keep();
    for (int i = 0; i < 10; i++) UpdateTweens(0.05f);
    EXPECT_EQ(seen, "abab!");
    sequence.Restart();
    // A single long update must pass through both rounds and lose no step.
    UpdateTweens(1);
    EXPECT_EQ(seen, "abab!abab!");
}

TEST(Tween, AStepMayKillOrStartOthers) {
    int count = 0;
    Tween second;
    // Runs before the second one, which is due in the same update but must no longer fire, so the
    // 100 is never added.
    Tween::Value(0, 1, 1, [&](float) { second.Kill(); });
    second = After(0, [&] { count += 100; });
    // The inner delay starts when the outer one fires, at 0.1 s, and is over at 0.2 s, in the
    // second update.
    After(0.1f, [&] { After(0.1f, [&] { count++; }); });
    UpdateTweens(0.1f);
    UpdateTweens(0.1f);
    EXPECT_EQ(count, 1);
}

static Routine Inner(std::string& log) {
    log += 'i';
    co_await NextFrame();
    log += 'j';
}
// A coroutine keeps its reference parameters as references, so log and open must live until it has
// ended or been stopped.
static Routine Outer(std::string& log, const bool& open) {
    log += 'a';
    co_await Inner(log);
    log += 'b';
    co_await Seconds(0.2f);
    log += 'c';
    co_await Until([&] { return open; });
    log += 'd';
}

TEST(Routine, WaitsForFramesTimeConditionsAndOthers) {
    std::string log;
    bool open = false;
    RoutineHandle handle = StartRoutine(Outer(log, open));
    // StartRoutine runs at once up to the first wait, here the NextFrame within Inner.
    EXPECT_EQ(log, "ai");
    UpdateRoutines(0.1f);
    // One update ends Inner and carries Outer on to its next wait. The 0.2 s are counted from
    // there, so two more updates of 0.1 s are needed.
    EXPECT_EQ(log, "aijb");
    UpdateRoutines(0.1f);
    EXPECT_EQ(log, "aijb");
    UpdateRoutines(0.1f);
    EXPECT_EQ(log, "aijbc");
    UpdateRoutines(9);
    EXPECT_TRUE(handle.Running());
    open = true;
    // No time has to pass: the condition is asked again at each update.
    UpdateRoutines(0);
    EXPECT_EQ(log, "aijbcd");
    EXPECT_FALSE(handle.Running());
}

TEST(Routine, StopsWhenToldAndWithItsOwner) {
    std::string log;
    bool open = true;
    RoutineHandle handle = StartRoutine(Outer(log, open));
    {
        // Ends at the closing brace and takes its routine with it, while the other is stopped by
        // its handle.
        Lifetime owner;
        StartRoutine(Outer(log, open), owner);
    }
    handle.Stop();
    for (int i = 0; i < 5; i++) UpdateRoutines(1);
    // Both got as far as the first wait and no further, although open is true and time goes by.
    EXPECT_EQ(log, "aiai");
}

TEST(Input, AFastTapIsSeenGoingDownAndUp) {
    Input input;
    input.Down(0, {10, 20});
    input.Up(0, {10, 20});
    input.Down(0, {30, 20}); // and a second one at once
    input.Up(0, {30, 20});
    std::vector<Touch::Phase> phases;
    // The four changes came within one frame but are shown one per frame, so code that looks once
    // a frame misses none.
    for (int frame = 0; frame < 6; frame++) {
        for (const Touch& touch : input.touches) phases.push_back(touch.phase);
        input.EndFrame(0.016f);
    }
    EXPECT_EQ(phases, (std::vector{Touch::Began, Touch::Ended, Touch::Began, Touch::Ended}));
}

TEST(Input, AFastSwipeIsSeenWhereItBeganAndOnItsWay) {
    Input input;
    input.Down(0, {10, 20});
    input.Move(0, {200, 20});
    input.Up(0, {300, 20});
    // The touch is first shown where it came down, although the finger has already moved on and
    // left.
    EXPECT_FLOAT_EQ(input.touches[0].position.x, 10);
    input.EndFrame(0.05f);
    EXPECT_EQ(input.touches[0].phase, Touch::Moved);
    input.EndFrame(0.05f);
    EXPECT_EQ(input.touches[0].phase, Touch::Ended);
    EXPECT_FLOAT_EQ(input.touches[0].position.x, 300);
    // 190 is the way from 10 to 200; 0.075 s is half of the first frame and the whole second. The
    // last jump to 300 doesn't count.
    EXPECT_NEAR(input.touches[0].speed.x, 190 / 0.075f, 1) << "it came down in the middle of the first frame";
}

TEST(Input, TwoFingersPinch) {
    Input input;
    input.Down(1, {100, 100});
    input.Down(2, {200, 100});
    // Ends the frame with both fingers down, so that the move belongs to a pinch already under
    // way.
    input.EndFrame(0.016f);
    input.Move(2, {300, 100});
    ASSERT_EQ(input.pinches.size(), 1u);
    // The distance grows from 100 to 200, and the middle is then at (100 + 300) / 2 = 200.
    EXPECT_FLOAT_EQ(input.pinches[0].factor, 2);
    EXPECT_FLOAT_EQ(input.pinches[0].centre.x, 200);
}

TEST(Utils, CurvesEndWhereTheyShould) {
    auto points = Utils::GetBeizerList({0, 0}, {10, 0}, {10, 10}, 4);
    ASSERT_EQ(points.size(), 4u);
    // The start isn't in the list: four points stand at 1/4, 2/4, 3/4 and 1. At one half x is 0.5
    // * 10 + 0.25 * 10 = 7.5 and y is 0.25 * 10 = 2.5.
    EXPECT_EQ(points[1], (Vec2{7.5f, 2.5f}));
    EXPECT_EQ(points[3], (Vec2{10, 10}));
}
