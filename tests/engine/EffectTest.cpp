/*
 * Moves a lightning effect, a frame animation and a star through fixed time steps and checks the
 * state they reach, then tests geometry helpers right at their edges. The effects hang under a
 * local root Node, and root.UpdateTree is what passes time to them, so the results don't depend on
 * real time.
 */
#include "engine/Screen.h"
#include "engine/anim/FrameAnimature.h"
#include "engine/gfx/LightningEffect.h"
#include "engine/gfx/QMath.h"
#include "engine/gfx/Star.h"

TEST(LightningEffect, BurstsComeAndGo) {
    Node root;
    auto storm = root.Make<LightningEffect>();
    storm->position = {375, 400};
    root.UpdateTree(0.01f);
    EXPECT_GE(storm->Bolts(), 2u);
    EXPECT_LT(storm->Bolts(), 4u);
    root.UpdateTree(0.15f);
    Frame([&](Renderer& r) { root.DrawTree(r); });
    SavePicture("lightning");
    // 30 steps of 0.02 s bring the time to 0.76 s, when the burst must be over; 15 more bring it
    // to 1.06 s, when the next must have begun.
    for (int i = 0; i < 30; i++) root.UpdateTree(0.02f);
    EXPECT_EQ(storm->Bolts(), 0u);
    for (int i = 0; i < 15; i++) root.UpdateTree(0.02f);
    EXPECT_GE(storm->Bolts(), 2u);
}

TEST(FrameAnimature, PlaysWhatExistsAndGoesHome) {
    Frame([](Renderer&) {});
    const uint8_t white[] = {255, 255, 255, 255};
    const Sprite *first = MakeSprite("test/puff_1", 1, 1, white), *last = MakeSprite("test/puff_3", 1, 1, white);
    NodePool pool([] { return std::make_unique<FrameAnimature>(); });
    Node root;
    auto* puff = static_cast<FrameAnimature*>(root.Add(pool.Get()));
    int passes = 0;
    // Number 2 of the three was never made, so the animation must go from 1 straight to 3.
    puff->InitFrameData("test/puff_", 3);
    puff->frameRate = 0.25f;
    puff->autoRemove = true;
    puff->home = &pool;
    puff->callBack = [&] { passes++; };
    puff->Play(true);
    // Each picture stays 0.25 s, two steps: at 0.25 s the second appears, at 0.5 s the first
    // again, which ends one pass.
    for (auto* picture : {first, last, last, first, first, last}) {
        root.UpdateTree(0.125f);
        EXPECT_EQ(puff->sprite, picture);
    }
    EXPECT_EQ(passes, 1);
    // Goes on from 0.75 s instead of starting afresh, so 0.25 s more completes the second pass.
    puff->Play(false, false);
    root.UpdateTree(0.25f);
    EXPECT_EQ(passes, 2);
    EXPECT_TRUE(root.Children().empty());
    EXPECT_EQ(pool.Idle(), 1);
}

TEST(Star, TwinklesBetweenItsBounds) {
    Node root;
    auto* star = root.Make<Star>("common/rays_white", "common/glow_white");
    float least = 1, most = 0;
    for (int i = 0; i < 180; i++) {
        root.UpdateTree(1 / 60.f);
        least = std::min(least, star->alpha), most = std::max(most, star->scale.x);
    }
    EXPECT_NEAR(least, star->min, 0.001);
    EXPECT_NEAR(most, star->min + star->max, 0.001);
    // rotateRate counts per frame of 1/60 s, not per second.
    EXPECT_NEAR(star->Children().back()->rotation, star->rotateRate * 180, 0.01);
}

TEST(QMath, TouchingCounts) {
    const QMath::Corners square = {Vec2{0, 0}, Vec2{10, 0}, Vec2{10, 10}, Vec2{0, 10}};
    EXPECT_TRUE(QMath::PointInRectangle({5, 10}, square));
    EXPECT_FALSE(QMath::PointInRectangle({5, 10.1f}, square));
    EXPECT_TRUE(QMath::LineCrossRectangle({-5, 5}, {15, 6}, square));  // right through
    EXPECT_FALSE(QMath::LineCrossRectangle({-5, 6}, {5, 16}, square)); // past a corner
    EXPECT_TRUE(QMath::LineCross({0, 0}, {2, 2}, {2, 2}, {5, 0}));
    // On one line but with a gap between them, so they don't meet.
    EXPECT_FALSE(QMath::LineCross({0, 0}, {1, 1}, {2, 2}, {3, 3}));
}
