#include "engine/Screen.h"
#include "engine/gfx/LightningEffect.h"
#include "engine/gfx/QMath.h"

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
    for (int i = 0; i < 30; i++) root.UpdateTree(0.02f);
    EXPECT_EQ(storm->Bolts(), 0u);
    for (int i = 0; i < 15; i++) root.UpdateTree(0.02f);
    EXPECT_GE(storm->Bolts(), 2u);
}

TEST(QMath, TouchingCounts) {
    const QMath::Corners square = {Vec2{0, 0}, Vec2{10, 0}, Vec2{10, 10}, Vec2{0, 10}};
    EXPECT_TRUE(QMath::PointInRectangle({5, 10}, square));
    EXPECT_FALSE(QMath::PointInRectangle({5, 10.1f}, square));
    EXPECT_TRUE(QMath::LineCrossRectangle({-5, 5}, {15, 6}, square));  // right through
    EXPECT_FALSE(QMath::LineCrossRectangle({-5, 6}, {5, 16}, square)); // past a corner
    EXPECT_TRUE(QMath::LineCross({0, 0}, {2, 2}, {2, 2}, {5, 0}));
    EXPECT_FALSE(QMath::LineCross({0, 0}, {1, 1}, {2, 2}, {3, 3}));
}
