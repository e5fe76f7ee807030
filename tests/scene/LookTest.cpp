/*
 * Plays a mine, draws it to a screen and checks what can be seen there: which tiers show their
 * workers, and whether a lamp lights up its pixel.
 */
#include "../engine/Screen.h"
#include "Mine.h"

// A full mine on the screen.
struct LookTest : Mine {
    static void draw() {
        Frame([](Renderer& r) { GameQuick::Draw(r); });
    }
};

TEST_F(LookTest, OnlyTheTiersInViewHaveFigures) {
    openTiers(30);
    hireAll(30);
    enter();
    auto shown = [] {
        int count = 0;
        for (auto& tier : scene().MineTier.Tiers()) count += tier->DefaultWorker() && tier->DefaultWorker()->IsShown();
        return count;
    };
    play(9);
    LoadPagesBy(PageLoading::AtOnce);
    draw();
    EXPECT_LE(shown(), 6);
    EXPECT_GT(shown(), 0);
    EXPECT_TRUE(scene().MineTier.GetTier(1)->DefaultWorker()->IsShown());
    SavePicture("mine_top");
    scene().MoveToBottom();
    // Gives the move to the bottom 20 steps of 0.02, or 0.4 seconds, to run before the view is
    // judged.
    for (int i = 0; i < 20; i++) UpdateTweens(0.02f);
    play(1);
    draw();
    EXPECT_FALSE(scene().MineTier.GetTier(1)->DefaultWorker()->IsShown());
    EXPECT_TRUE(scene().MineTier.GetTier(30)->DefaultWorker()->IsShown());
    SavePicture("mine_bottom");
}

TEST_F(LookTest, ALampShinesWhereTheCarOfAFastElevatorLoads) { // it is gone between two frames
    openTiers(3);
    hireAll(3);
    levelUp(AreaType::Elevator, 1, 2000);
    enter();
    LoadPagesBy(PageLoading::AtOnce);
    play(2);
    const Vec2 lamp = ElevatorLight::LightPosition(1);
    int lit = 0;
    // Thirty pictures 0.15 seconds apart cover 4.5 seconds of play; a red value above 230 at the
    // lamp's place counts as lit, and five such pictures are enough.
    for (int i = 0; i < 30; i++) {
        play(0.15);
        draw();
        const Vec2 at = scene().Camera.SceneToScreen() * MineUtils::ToNode(lamp.x, lamp.y);
        lit += Screen().Pixel(int(at.x), int(at.y)).r > 230;
    }
    EXPECT_GE(lit, 5);
}
