/*
 * Draws small scenes into the shared offscreen window and reads single pixels back, to check
 * slicing, tints, fills, clips, layers, blur, batching and recovery after a lost graphics context.
 * Frame clears to black and runs the given drawing between BeginFrame and EndFrame; EXPECT_PIXEL
 * then compares with a small tolerance. Size, blur and scene camera live in the one renderer and
 * outlast a test, so a test that depends on them sets them itself or puts them back. The Node and
 * NodePool tests check order and ownership by lists and pointers instead of pixels.
 */
#include "engine/Screen.h"
#include "engine/gfx/NodePool.h"
#include "engine/gfx/Text.h"
#include "engine/ui/Ui.h"
#include <SDL.h>
#include <utility>
#include <vector>

static const Color Black = {0, 0, 0}, White = {}, Red = {255, 0, 0}, Green = {0, 255, 0}, Blue = {0, 0, 255};

// 30x30, borders of 10: red corners, green edges, blue middle.
static const Sprite* Framed() {
    // Opens the window before the sprite is made, as this may be the first test to run.
    Screen();
    std::vector<uint8_t> pixels;
    for (int y = 0; y < 30; y++)
        for (int x = 0; x < 30; x++) {
            // For example (5, 5) lies in both borders and is red, (15, 5) in one and is green,
            // (15, 15) in none and is blue.
            bool edgeX = x < 10 || x >= 20, edgeY = y < 10 || y >= 20;
            Color c = edgeX && edgeY ? Red : edgeX || edgeY ? Green : Blue;
            pixels.insert(pixels.end(), {c.r, c.g, c.b, 255});
        }
    auto sprite = const_cast<Sprite*>(MakeSprite("test/framed", 30, 30, pixels.data()));
    sprite->sliced = true;
    sprite->left = sprite->top = sprite->right = sprite->bottom = 10;
    return sprite;
}

static const Sprite* Plain() {
    static const uint8_t white[4] = {255, 255, 255, 255};
    return MakeSprite("test/white", 1, 1, white, 0.01f); // 100 x 100
}

TEST(Renderer, NineSliceKeepsItsCorners) {
    const Sprite* sprite = Framed();
    // The target spans x 100 to 300 and y 100 to 190. Stretched as a whole, a corner would be 67
    // wide and (130, 105) red; with slicing it stays 10 wide and that point is already green.
    Frame([&](Renderer& r) { r.DrawSized(sprite, {100, 100, 200, 90}, {}); });
    EXPECT_PIXEL(105, 105, Red);
    EXPECT_PIXEL(295, 185, Red);
    EXPECT_PIXEL(130, 105, Green);
    EXPECT_PIXEL(200, 105, Green);
    EXPECT_PIXEL(200, 145, Blue);
    EXPECT_PIXEL(305, 105, Black);
}

TEST(Renderer, TintsFadesAndAddsLight) {
    const Sprite* sprite = Plain();
    Frame([&](Renderer& r) {
        // The dark green strip lies under the four pictures, so that blending with the background
        // shows in the result.
        r.FillRect({0, 0, 400, 100}, {0, 100, 0}, {});
        r.Draw(sprite, Affine::Move(0, 0), {.tint = {200, 0, 0}});
        // Half of the tint and half of the background: 200 / 2 = 100 red and 100 / 2 = 50 green.
        r.Draw(sprite, Affine::Move(100, 0), {.tint = {200, 0, 0, 128}});
        // Added instead of mixed, the background's 100 green stays whole beside the 200 red.
        r.Draw(sprite, Affine::Move(200, 0), {.tint = {200, 0, 0}, .additive = true});
        // The flash pulls the tinted colour halfway to white: red stays 255, green and blue rise
        // from 0 to 128.
        r.Draw(sprite, Affine::Move(300, 0), {.tint = Red, .flash = {255, 255, 255, 128}});
    });
    EXPECT_PIXEL(50, 50, (Color{200, 0, 0}));
    EXPECT_PIXEL(150, 50, (Color{100, 50, 0}));
    EXPECT_PIXEL(250, 50, (Color{200, 100, 0}));
    EXPECT_PIXEL(350, 50, (Color{255, 128, 128}));
}

TEST(Renderer, PicturesMadeByTheProgramOutliveTheGraphicsCards) {
    const Sprite* sprite = Plain();
    // The sprite is made once, before the loop, so the second round shows whether its pixels come
    // back after RenewPages.
    for (int lost = 0; lost < 2; lost++) {
        Frame([&](Renderer& r) { r.Draw(sprite, Affine::Move(0, 0)); });
        EXPECT_PIXEL(50, 50, White);
        RenewPages();
    }
}

TEST(Renderer, MirrorsAndTurns) {
    const Sprite* sprite = Framed();
    Frame([&](Renderer& r) {
        // The mirror maps x to 200 - x. The filled half, 0 to 50, lands on 150 to 200, and (120,
        // 50) is the point x = 80 in the empty half.
        r.DrawFilled(sprite, {0, 0, 100, 100}, Fill::Left, 0.5f, Affine::Place({200, 0}, 0, {-1, 1}));
        // A turn by 90 degrees takes (x, y) to (400 - y, 100 + x): the bar 50 wide and 10 high now
        // covers x 390 to 400 and y 100 to 150.
        r.FillRect({0, 0, 50, 10}, White, Affine::Place({400, 100}, 90, {1, 1}));
    });
    EXPECT_PIXEL(195, 5, Red); // the left half, now on the right
    EXPECT_PIXEL(120, 50, Black);
    EXPECT_PIXEL(395, 140, White);
    EXPECT_PIXEL(430, 105, Black);
}

TEST(Renderer, PartialFills) {
    const Sprite* sprite = Plain();
    struct Case {
        Fill from;
        float amount;
        Vec2 in, out;
    };
    // Straight fills of 0.3 end 30 from their side, so the points 25 and 35 from it lie on either
    // side of the end. The round ones start at the top: 0.7 is 252 degrees clockwise, (10, 70)
    // lies at about 243 and (10, 30) at about 297.
    for (Case c : {Case{Fill::Left, 0.3f, {25, 50}, {35, 50}}, Case{Fill::Right, 0.3f, {75, 50}, {65, 50}},
                   Case{Fill::Top, 0.3f, {50, 25}, {50, 35}}, Case{Fill::Bottom, 0.3f, {50, 75}, {50, 65}},
                   Case{Fill::Clockwise, 0.2f, {60, 10}, {60, 90}}, Case{Fill::Clockwise, 0.7f, {10, 70}, {10, 30}},
                   Case{Fill::CounterClockwise, 0.2f, {40, 10}, {60, 10}}}) {
        SCOPED_TRACE(int(c.from));
        Frame([&](Renderer& r) { r.DrawFilled(sprite, {0, 0, 100, 100}, c.from, c.amount, {}); });
        EXPECT_PIXEL(c.in.x, c.in.y, White);
        EXPECT_PIXEL(c.out.x, c.out.y, Black);
    }
}

TEST(Renderer, ClipsIntersect) {
    Frame([&](Renderer& r) {
        // Each clip is placed by its own transform: this one covers 20 to 220 on the screen, the
        // next 0 to 100, and together they leave 20 to 100. So 10 fails the first, and 150 passes
        // the first but fails the second.
        r.PushClip({10, 10, 100, 100}, Affine::Scale(2, 2));
        r.PushClip({0, 0, 100, 100}, {});
        r.FillRect({0, 0, 500, 500}, White, {});
        r.PopClip();
        r.PopClip();
        // With both clips popped, a place outside them can be drawn on again.
        r.FillRect({300, 300, 10, 10}, Red, {});
    });
    EXPECT_PIXEL(50, 50, White);
    EXPECT_PIXEL(10, 50, Black);
    EXPECT_PIXEL(150, 50, Black);
    EXPECT_PIXEL(305, 305, Red);
}

TEST(Renderer, LayersKeepTheirOrderAndTheSceneItsCamera) {
    Frame([&](Renderer& r) {
        r.SceneCamera(Affine::Move(100, 0));
        // The top layer is drawn first on purpose: the layer decides what covers what, not the
        // order of the calls.
        r.Use(Layer::UIPop);
        r.FillRect({0, 0, 50, 50}, Blue, {});
        r.Use(Layer::Scene);
        // The camera moves this one to 100 to 150. The UI layer ignores the camera and covers it
        // up to 120, so 110 is green and 140 still red.
        r.FillRect({0, 0, 50, 50}, Red, {});
        r.Use(Layer::UI);
        r.FillRect({0, 0, 120, 50}, Green, {});
    });
    EXPECT_PIXEL(25, 25, Blue);
    EXPECT_PIXEL(110, 25, Green);
    EXPECT_PIXEL(140, 25, Red);
}

TEST(Renderer, BlurKeepsWhatIsAboveSharpAndIsDrawnNowAndThen) {
    Renderer& r = Screen();
    // The white half ends at x = 375, and the blur is measured just beyond that edge. The red bar
    // ends at the same x but lies in a layer above the blur.
    auto draw = [&](Renderer& r) {
        r.Use(Layer::Scene);
        r.FillRect({0, 0, 375, 1334}, White, {});
        r.Use(Layer::UIPop);
        r.FillRect({0, 600, 375, 100}, Red, {});
    };
    // The camera keeps its value from frame to frame, and the test before this one moved it.
    r.SceneCamera({});
    r.Blur(1);
    Frame(draw);
    // The answer belongs to the frame begun last: still true after the first frame, false once the
    // second has begun and can use the blurred picture again.
    EXPECT_TRUE(r.NeedsBelow());
    Color edge = r.Pixel(376, 300);
    EXPECT_GT(edge.r, 60);
    EXPECT_LT(edge.r, 200);
    EXPECT_PIXEL(374, 650, Red);
    // The same grey as at y = 300, so nothing of the red bar has run into the blur.
    EXPECT_PIXEL(376, 650, edge);
    Frame([&](Renderer& r) {
        EXPECT_FALSE(r.NeedsBelow());
        draw(r);
    });
    EXPECT_PIXEL(376, 300, edge);
    r.Blur(1, 1); // another window lies below
    Frame([&](Renderer& r) {
        EXPECT_TRUE(r.NeedsBelow());
        draw(r);
    });
    r.Blur(0.5f, 1); // half sharp again
    Frame(draw);
    // Sharp, this point is black, so mixing it half and half with the blurred colour leaves half
    // of that colour.
    EXPECT_PIXEL(376, 300, (Color{uint8_t(edge.r / 2), uint8_t(edge.g / 2), uint8_t(edge.b / 2)}));
    EXPECT_PIXEL(376, 650, (Color{uint8_t(edge.r / 2), uint8_t(edge.g / 2), uint8_t(edge.b / 2)}));
    // Later tests draw with the same renderer and need it sharp.
    r.Blur(0);
    Frame(draw);
    EXPECT_PIXEL(376, 300, Black);
}

TEST(Renderer, MixesManyTexturesInOneDrawCall) {
    std::vector<const Sprite*> sprites;
    const uint8_t pixel[4] = {255, 255, 255, 255};
    for (int i = 0; i < 17; i++) sprites.push_back(MakeSprite("test/page" + std::to_string(i), 1, 1, pixel));
    auto calls = [&](size_t count) {
        Frame([&](Renderer& r) {
            // Three rounds through the sprites change the texture with every draw: 48 draws for 16
            // sprites. One call is enough only if it holds all 16 textures at once; the 17th
            // forces another.
            for (int round = 0; round < 3; round++)
                for (size_t i = 0; i < count; i++) r.Draw(sprites[i], {});
        });
        return Screen().Stats().drawCalls;
    };
    EXPECT_EQ(calls(16), 1);
    EXPECT_GT(calls(17), 1);
}

TEST(Renderer, ScreensOfAllShapesAre750Wide) {
    Renderer& r = Screen();
    struct Case {
        int w, h;
        float high;
    };
    // The height follows from the width of 750: 2340 * 750 / 1080 = 1625. By the same sum 1600 x
    // 900 would be only 422 high, and there the height is 1000 instead.
    for (Case c : {Case{1080, 2340, 1625}, Case{640, 960, 1125}, Case{1600, 900, 1000}}) {
        r.Resize(c.w, c.h, true);
        EXPECT_NEAR(r.Height(), c.high, 1);
        Frame([](Renderer& r) { r.FillRect({740, r.Height() - 10, 10, 10}, White, {}); });
        EXPECT_PIXEL(745, r.Height() - 5, White);
        EXPECT_PIXEL(735, r.Height() - 5, Black);
    }
    // Other tests use places that fit this size, such as the bar at y 600 in the blur test.
    r.Resize(750, 1334, true);
}

// As on a phone that gave the graphics card to another app meanwhile.
TEST(Renderer, PicturesAndTextsComeBackWithANewGraphicsContext) {
    Screen();
    const Sprite* button = FindSprite("common/btn_green");
    Text text;
    text.Style({.size = 200});
    text.Set("H");
    auto draw = [&] {
        Frame([&](Renderer& r) {
            r.DrawSized(button, {100, 100, 300, 100}, {});
            text.Draw(r, Affine::Move(100, 400));
        });
        int lit = 0;
        // Counts bright points on one row through the letter, 25 samples from 100 to 196, so that
        // both presence and shape can be compared later.
        for (float x = 100; x < 200; x += 4) lit += Screen().Pixel(x, 500).r > 200;
        return std::pair(Screen().Pixel(250, 150), lit);
    };
    const auto before = draw();
    EXPECT_GT(before.first.g, 100);
    EXPECT_GT(before.second, 0);
    // Queues the event and polls at once, so its effect is there when the call returns.
    auto hear = [](Uint32 type, SDL_WindowEventID change = SDL_WINDOWEVENT_NONE) {
        SDL_Event event = {.window = {.type = type, .event = Uint8(change)}};
        SDL_PushEvent(&event);
        OnlyWindow().Poll();
    };
    hear(SDL_WINDOWEVENT, SDL_WINDOWEVENT_MINIMIZED);
    EXPECT_TRUE(OnlyWindow().Paused());
    // SDL makes the new context current. Unless sharing was asked for, textures of the old context
    // don't exist in it, so whatever is drawn next must have been uploaded again.
    SDL_GL_CreateContext(SDL_GL_GetCurrentWindow());
    hear(SDL_RENDER_DEVICE_RESET);
    hear(SDL_WINDOWEVENT, SDL_WINDOWEVENT_RESTORED);
    EXPECT_FALSE(OnlyWindow().Paused());
    EXPECT_EQ(draw(), before);
}

TEST(NodePool, HandsOutTheOldestAndIgnoresASecondReturn) {
    NodePool pool([] { return std::make_unique<Node>(); });
    Node root;
    Node* a = root.Add(pool.Get());
    Node* b = root.Add(pool.Get());
    pool.Return(a);
    pool.Return(b);
    // This node already lies in the pool. Taken in twice, it would later be handed to two owners.
    pool.Return(a);
    EXPECT_EQ(pool.Idle(), 2);
    EXPECT_EQ(pool.Get().get(), a);
    EXPECT_EQ(pool.Get().get(), b);
}

TEST(Node, DrawsByOrderAndSurvivesChangesWhileUpdating) {
    struct Mark : Node {
        std::vector<int>* seen;
        int id;
        Mark(std::vector<int>* seen, int id) : seen(seen), id(id) {}
        void Update(float) override {
            // Leaves the parent while the parent is walking through its children; the others must
            // neither be skipped nor break the walk.
            if (id == 1) Remove();
        }
        void Draw(Renderer&, const Affine&, float) override { seen->push_back(id); }
    };
    std::vector<int> seen;
    Node root;
    root.Make<Mark>(&seen, 1);
    Node* late = root.Make<Mark>(&seen, 2);
    root.Make<Mark>(&seen, 3);
    // Nodes of equal order are drawn as they were added, so 1 and 3 come first and 2 moves to the
    // end.
    late->Order(5);
    root.DrawTree(Screen());
    EXPECT_EQ(seen, (std::vector{1, 3, 2}));
    seen.clear();
    root.UpdateTree(0.1f);
    root.DrawTree(Screen());
    EXPECT_EQ(seen, (std::vector{3, 2}));
}

TEST(Node, EachIsUpdatedOnceWhoeverComesAndMovesMeanwhile) {
    struct Busy : Node {
        std::string* log;
        char id;
        Busy(std::string* log, char id) : log(log), id(id) {}
        void Update(float) override {
            *log += id;
            // Order -1 puts the new node ahead of those already visited, yet it must still get its
            // update in this pass, right after b.
            if (id == 'b') Parent()->Make<Busy>(log, 'n')->Order(-1);
            // Moves behind d, where a plain walk through the list would meet it a second time.
            if (id == 'c') Order(9);
        }
    };
    std::string log;
    Node root;
    for (char id : {'a', 'b', 'c', 'd'}) root.Make<Busy>(&log, id);
    root.UpdateTree(0.1f);
    EXPECT_EQ(log, "abncd");
}

TEST(Renderer, GreyCoversAWholeSubtree) {
    UiComponent box;
    box.SetSize(100, 100);
    auto* red = new UiGraph;
    red->SetSize(100, 100);
    red->SetColor({255, 0, 0});
    box.AddChild(red);
    auto draw = [&](Renderer& r) {
        box.DrawIn(r, Affine(), 1);
        // Drawn after the box and outside it, to show that the grey ends with the subtree.
        r.FillRect({200, 0, 50, 50}, {255, 0, 0}, Affine());
    };
    Frame(draw);
    EXPECT_PIXEL(50, 50, (Color{255, 0, 0}));
    int calls = Screen().Stats().drawCalls;
    // Set on the box although the child has the colour: grey reaches down to the children. The
    // equal count of draw calls below shows that it doesn't split the batch.
    box.SetGrey(1);
    Frame(draw);
    Color grey = Screen().Pixel(50, 50);
    EXPECT_LT(grey.r, 90);
    EXPECT_LT(std::abs(grey.r - grey.g), 20);
    EXPECT_PIXEL(210, 10, (Color{255, 0, 0}));
    EXPECT_EQ(Screen().Stats().drawCalls, calls);
}
