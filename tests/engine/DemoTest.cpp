/*
 * Draws a room of animated figures, first alone and then blurred behind a panel, and limits the
 * draw calls each frame may take. LitRoom builds a tree of nodes that is moved on by UpdateTree
 * and drawn by its Draw, while DrawPanel draws straight to the renderer on a higher layer. A rise
 * in the counts means that pictures or texts which used to share a call no longer do.
 */
#include "engine/Screen.h"
#include "engine/anim/Skeleton.h"
#include "engine/gfx/Node.h"

// The engine at work on the game's own pictures: people dig in a lit room, a
// panel stands before them. The pictures lie in the build folder, to be looked at.
struct LitRoom {
    Node room;

    LitRoom() {
        room.Make<DrawNode>()->draw = [](Renderer& r, const Affine& m, float) {
            r.FillRect({0, 0, 750, 1334}, Color::Hex("8E4460"), Color::Hex("4A2250"), m);
            // The glow is 660 wide, so x - 330 puts its middle at x.
            for (float x : {190.f, 560.f})
                r.DrawSized(FindSprite("common/glow_white"), {x - 330, 200, 660, 600}, m,
                            {.tint = Color::Hex("FFB45E").Faded(0.5f), .additive = true});
            r.FillRounded({-20, 640, 790, 800}, 30, Color::Hex("EE9E58"), Color::Hex("8E4460"), m);
        };
        const char* people[][2] = {{"miner", "go"}, {"miner", "mining"}, {"operator", "load1"}, {"hauler", "go_full"}};
        float x = 90;
        for (auto& [figure, animation] : people) {
            auto* node = room.Make<SkeletonNode>(figure);
            node->position = {x, 660};
            node->scale = {1.5f, 1.5f};
            EXPECT_TRUE(node->skeleton.Play(animation, true)) << figure;
            // The four stand at 90, 260, 430 and 600.
            x += 170;
        }
        auto* title = room.Make<TextNode>();
        title->text.Style(TextStyle::Outlined(60, Color::Hex("FFE45C")));
        title->text.Box(750, 80, Align::Center);
        title->text.Set("Deeper and deeper");
        title->position = {0, 120};
    }

    void Draw(Renderer& r) {
        r.SceneCamera({});
        r.Use(Layer::Scene);
        room.DrawTree(r);
    }
};

static void DrawPanel(Renderer& r) {
    r.Use(Layer::UIPop);
    r.FillRect({0, 0, 750, 1334}, Color::Hex("2B1846").Faded(0.45f), {});
    r.DrawSized(FindSprite("common/pop"), {75, 380, 600, 420}, {});
    r.DrawSized(FindSprite("common/btn_green"), {265, 660, 220, 90}, {});
    static Text words, button;
    words.Style(TextStyle::Outlined(34));
    words.Rich(true);
    words.Wrap(true);
    words.Box(480, 200, Align::Center, VAlign::Middle);
    words.Set("The mine earned [img]common/icon_coin[/img] [color=#FFE45C]12.4K[/color] while you were away");
    // Centred on the screen: 135 + 480 / 2 = 375, half of 750. The button's box does the same with
    // 265 + 220 / 2.
    words.Draw(r, Affine::Move(135, 440));
    button.Style(TextStyle::Outlined(36));
    button.Box(220, 80, Align::Center, VAlign::Middle);
    button.Set("Collect");
    button.Draw(r, Affine::Move(265, 660));
}

TEST(Demo, ALitRoomBehindAPanelTakesFewDrawCalls) {
    Renderer& r = Screen();
    LitRoom room;
    // Almost half a second, so the figures are caught in the middle of a movement and not in their
    // first pose.
    for (int i = 0; i < 28; i++) room.room.UpdateTree(1 / 60.f);
    Frame([&](Renderer& r) { room.Draw(r); });
    EXPECT_LE(r.Stats().drawCalls, 10);
    SavePicture("room");
    r.Blur(1);
    // The room is drawn again because the blur needs it in the same frame as the panel.
    Frame([&](Renderer& r) { room.Draw(r), DrawPanel(r); });
    EXPECT_LE(r.Stats().drawCalls, 60);
    SavePicture("panel");
    // The renderer is shared, so the blur mustn't stay on for whoever draws next.
    r.Blur(0);
}
