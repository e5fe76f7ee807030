// Ways to look at a mine that the game doesn't take so far.
#include "../engine/Screen.h"
#include "scene/CameraCtrl.h"
#include "scene/MapResource.h"
#include "scene/TouchCtrl.h"
#include "scene/appearance/MapEditorOtherSprite.h"

TEST(Camera, EachShakeBeginsStrongCalmsDownAndLeavesTheViewAsItWas) {
    CameraCtrl camera;
    camera.SetScreen(1334);
    const Vec2 rest = camera.SceneToScreen() * Vec2{};
    // The second shake shows that the first left nothing behind that weakens or shifts it.
    for (int shake = 0; shake < 2; shake++) {
        camera.StartShake();
        float furthest = 0;
        for (int frame = 1; frame <= 16; frame++) {
            UpdateTweens(1 / 60.f);
            const Vec2 off = camera.SceneToScreen() * Vec2{} - rest;
            // The limit shrinks by a factor of 1.1 each frame: across the width it is 15 px in the
            // first and about 3.6 px in the sixteenth.
            const float swing = 0.02f / std::pow(1.1f, float(frame - 1));
            EXPECT_LE(std::fabs(off.x), 750 * swing);
            EXPECT_LE(std::fabs(off.y), 1334 * swing);
            furthest = std::max(furthest, off.Length());
        }
        EXPECT_GT(furthest, 10);
        EXPECT_EQ(camera.SceneToScreen() * Vec2{}, rest);
    }
}

TEST(TouchCtrl, FollowsInStepsAndRollsOut) {
    const struct {
        Touch::Phase phase;
        // A hundredth of the pixels since the last counted place: ten are too few, so 115 counts
        // from 100 and gives 0.15. Letting go keeps nine tenths of the last step, -0.18.
        float y, move;
    } frames[] = {{Touch::Began, 100, 0},
                  {Touch::Moved, 110, 0},
                  {Touch::Moved, 115, 0.15f},
                  {Touch::Moved, 95, -0.2f},
                  {Touch::Ended, 95, -0.18f}};
    TouchCtrl drag;
    Input input;
    for (auto& frame : frames) {
        input.touches = {{.phase = frame.phase, .position = {0, frame.y}}};
        EXPECT_FLOAT_EQ(drag.ProcessTouch(input), frame.move);
    }
    input.touches.clear();
    float way = 0;
    for (int i = 0; i < 200; i++) way += drag.ProcessTouch(input);
    // The roll goes on from -0.162, each step nine tenths of the one before: -0.162 / (1 - 0.9) =
    // -1.62.
    EXPECT_NEAR(way, -1.62, 0.001);
    EXPECT_EQ(drag.ProcessTouch(input), 0);
}

TEST(MapEditorOtherSprite, LaysThePicturesSideBySide) {
    Frame([](Renderer&) {});
    const char* name = "common/icon_coin";
    MapEditorOtherSprite row;
    for (int i = 0; i < 2; i++) row.Refresh({.MinnerStone = name, .EffM2E = name, .ElevatorMask = name});
    ASSERT_EQ(row.Children().size(), 6u);
    // Three pictures of one width are given, so the third begins after two widths.
    EXPECT_EQ(row.Find("ElevatorMask")->position.x, 2 * FindSprite(name)->w);
}
