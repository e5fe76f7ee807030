/*
 * Writes a small skeleton of three parts to a temporary folder, loads it and moves it by chosen
 * time steps to check events, queueing, fades, poses, slots and the refusal of broken files. The
 * fixture lays its folder over the game's files and collects events and completions in one string,
 * so that their order can be compared. Fading is off by default, which makes poses exact right
 * after Play; tests about fades turn it on. Most poses are read through SlotPlace, the pictures
 * through the shared window.
 */
#include "engine/anim/Skeleton.h"
#include "core/Clock.h"
#include "core/Files.h"
#include "engine/Screen.h"
#include <filesystem>

// A mast with a flag on it and a rope from the ground to the flag.
static const char* const mast = R"({"name":"mast","parts":[
 {"name":"rope","parent":"","x":-50,"y":0,"rot":0,"scale":1,"aim":["flag",0,0,10]},
 {"name":"pole","parent":"","x":0,"y":0,"rot":0,"scale":1},
 {"name":"flag","parent":"pole","x":0,"y":-100,"rot":0,"scale":1}],
 "slots":{"game/cloth":"flag"},"skins":{"default":{"flag":"test/flag"}},
 "animations":{
  "wave":{"duration":1,"keys":{"flag":[[0,0,0,0,1,1,1,"lin"],[0.5,0,50,0,1,1,1,"lin"]]},"events":[{"time":0.5,"name":"turn"}]},
  "away":{"duration":1,"hide":["flag"],"keys":{}},
  "down":{"duration":0.4,"hide":["rope"],"keys":{"flag":[[0,0,0,100,1,1,1,"hold"]]}},
  "up":{"duration":0.4,"hide":[],"keys":{"flag":[[0,0,0,100,1,1,1,"lin"],[0.39,0,0,0,1,1,1,"hold"]]}}}})";

class SkeletonTest : public testing::Test {
protected:
    std::string folder = (std::filesystem::temp_directory_path() / "skeleton_test").string();
    Skeleton skeleton;
    std::string log;

    void SetUp() override {
        std::filesystem::create_directories(folder + "/ani");
        ASSERT_TRUE(Files::writeAtomic(folder + "/ani/mast.json", mast));
        Files::setOverlay(folder);
        const uint8_t red[4] = {255, 0, 0, 255};
        // The window has to be open before sprites are made.
        Screen();
        MakeSprite("test/flag", 1, 1, red, 0.05f); // 20 x 20
        // Finds ani/mast.json: the folder in between and the capital letter make no difference.
        ASSERT_TRUE(skeleton.Load("ani/any/Mast"));
        skeleton.blendSeconds = 0;
        skeleton.onEvent = [this](std::string_view name) { log += std::string(name) + " "; };
        skeleton.onComplete = [this] { log += "end "; };
    }
    void TearDown() override {
        // The overlay holds for the whole program, so it is taken off before its folder
        // disappears.
        Files::setOverlay("");
        std::filesystem::remove_all(folder);
    }
};

TEST_F(SkeletonTest, RaisesEventsAndCompletionsInOrder) {
    skeleton.Play("wave", true);
    // Ten steps are 2 s, two rounds of wave, each with its turn at 0.5 s and its end at 1 s.
    for (int i = 0; i < 10; i++) skeleton.Update(0.2f);
    EXPECT_EQ(log, "turn end turn end ");
    log.clear();
    // Goes from 2 s to 3.6 s, past the turn at 2.5, the end at 3 and the turn at 3.5.
    skeleton.Update(1.6f); // one long frame passes over nothing
    EXPECT_EQ(log, "turn end turn ");
    log.clear();
    // Five more rounds go by, but skipping ahead raises no events.
    skeleton.FastForward(5);
    EXPECT_EQ(log, "");
}

TEST_F(SkeletonTest, PlaysOnceThenTheQueuedOne) {
    EXPECT_FALSE(skeleton.Play("nonsense", true));
    skeleton.Play("down", false);
    skeleton.Queue("wave", true);
    skeleton.timeScale = 2;
    // At double speed this is 0.2 s of the 0.4 s that down takes. The next 0.15 s count as 0.3 and
    // pass its end, so wave takes over.
    skeleton.Update(0.1f);
    EXPECT_EQ(skeleton.Playing(), "down");
    skeleton.Update(0.15f);
    EXPECT_EQ(skeleton.Playing(), "wave");
    EXPECT_EQ(log, "end ");
    skeleton.Queue("down", false); // after the present round
    skeleton.Update(9);
    EXPECT_EQ(skeleton.Playing(), "");
    // The flag's own place is y = -100 and the key of down adds 100, which gives 0.
    EXPECT_FLOAT_EQ(skeleton.SlotPlace("flag").ty, 0); // stays in its last pose
}

TEST_F(SkeletonTest, FadesOutOfTheLastPoseOfWhatWasPlayedOnce) {
    skeleton.blendSeconds = 0.1f;
    skeleton.Play("up", false);
    skeleton.Update(0.4f);
    skeleton.Play("wave", true);
    skeleton.Update(0.01f);
    // The end of up has the flag at -100, as has wave, so a fade between them stays there. From
    // the beginning of up, where the flag is at 0, it would show a place near 0.
    EXPECT_NEAR(skeleton.SlotPlace("flag").ty, -100, 0.1);
    // Now wave is at 0.5 s with the flag at x = 50, but the fade has still had only 0.01 of its
    // 0.1 s, so about 5 of it shows.
    skeleton.FastForward(0.49f); // a crowd out of step fades, too
    EXPECT_LT(skeleton.SlotPlace("flag").tx, 10);
    skeleton.Update(0.1f);
    EXPECT_GT(skeleton.SlotPlace("flag").tx, 30);
}

TEST_F(SkeletonTest, ACallbackMayStartAnotherAnimation) {
    // Called from within Update, so the running animation is replaced while the skeleton is still
    // working on it.
    skeleton.onComplete = [&] { skeleton.Play("wave", true); };
    skeleton.Play("down", false);
    skeleton.Update(3);
    EXPECT_EQ(skeleton.Playing(), "wave");
}

TEST_F(SkeletonTest, PartsFollowTheirParentsAndLimbsReach) {
    skeleton.Play("wave", true);
    skeleton.Update(0.25f);
    // Halfway to the key at 0.5 s, so half of its 50. The y of -100 comes from the flag's place on
    // the pole.
    EXPECT_NEAR(skeleton.SlotPlace("flag").tx, 25, 0.01);
    Affine rope = skeleton.SlotPlace("rope");
    // The rope starts at (-50, 0), and its point (0, 10) has to land on the flag: a distance of
    // 125, so it is both turned and stretched.
    Vec2 end = rope * Vec2{0, 10};
    EXPECT_NEAR(end.x, 25, 0.01);
    EXPECT_NEAR(end.y, -100, 0.01);
    skeleton.blendSeconds = 0.1f;
    skeleton.Play("down", false);
    skeleton.Update(0.05f); // halfway between the two
    EXPECT_NEAR(skeleton.SlotPlace("flag").ty, -50, 1);
    skeleton.Play("away", true);
    skeleton.Update(0.2f);
    skeleton.Play("down", false);
    skeleton.Update(0.05f); // what was hidden comes from nowhere
    // The flag was hidden in away, so there is no pose to fade from. It stands at its new place at
    // once, although half of the fade is still to come.
    EXPECT_FLOAT_EQ(skeleton.SlotPlace("flag").ty, 0);
}

TEST_F(SkeletonTest, SlotsTakeOtherPicturesAndMirrorsTurnThem) {
    const uint8_t green[4] = {0, 255, 0, 255};
    const Sprite* other = MakeSprite("test/other", 1, 1, green, 0.05f);
    skeleton.Play("wave", true);
    skeleton.FastForward(0.5f);
    auto draw = [&] { Frame([&](Renderer& r) { skeleton.Draw(r, Affine::Move(300, 300)); }); };
    draw();
    // The flag is at (50, -100) in the skeleton and drawn from (300, 300). Mirrored, its x becomes
    // -50, which is 250 on the screen.
    EXPECT_PIXEL(350, 200, (Color{255, 0, 0}));
    skeleton.mirrored = true;
    skeleton.Slot("game/cloth", other);
    draw();
    EXPECT_PIXEL(250, 200, (Color{0, 255, 0}));
    EXPECT_PIXEL(350, 200, (Color{0, 0, 0}));
    // A null picture empties the slot; it doesn't bring the skin's own one back. That takes
    // ResetSlot.
    skeleton.Slot("game/cloth", nullptr);
    draw();
    EXPECT_PIXEL(250, 200, (Color{0, 0, 0}));
    skeleton.ResetSlot("game/cloth");
    draw();
    EXPECT_PIXEL(250, 200, (Color{255, 0, 0}));
}

TEST_F(SkeletonTest, ChangesItsClothesOnceAllAreThere) {
    DropPages();
    LoadPagesBy(PageLoading::Late, 0.1);
    Skeleton miner("miner");
    auto draw = [&] { Frame([&](Renderer& r) { miner.Draw(r, Affine::Move(300, 300)); }); };
    auto wait = [] {
        // Far more than the delay of 0.1 set above, so pages asked for by the last draw can come
        // in.
        Clock::frame(9);
        UpdatePages();
    };
    draw();
    EXPECT_FALSE(MissedPages().empty());
    wait();
    draw();
    EXPECT_TRUE(MissedPages().empty());
    ASSERT_TRUE(miner.Skin("space"));
    draw();
    // Missed pages here would mean that the new clothes were put on before their pictures were
    // loaded.
    EXPECT_TRUE(MissedPages().empty()) << "the old ones stay on";
    wait();
    draw();
    EXPECT_TRUE(MissedPages().empty());
    // The way of loading is shared by the whole program, so the tests that follow need it set
    // back.
    LoadPagesBy(PageLoading::AtOnce);
}

TEST_F(SkeletonTest, ABrokenFileIsRefused) {
    Skeleton broken;
    auto load = [&](const char* text) {
        // Gives each text a file name of its own, so no load can be answered with an earlier file.
        static int number = 0;
        std::string name = "broken" + std::to_string(number++);
        Files::writeAtomic(folder + "/ani/" + name + ".json", text);
        EXPECT_FALSE(broken.Load(name)) << text;
        // A skeleton that refused its file must still bear these calls without a crash.
        broken.Play("idle", true);
        broken.Update(1);
    };
    load("{");
    // Each part is the parent of the other, so no order puts parents before children.
    load(R"({"parts":[{"name":"a","parent":"b"},{"name":"b","parent":"a"}],"animations":{}})");
    load(R"({"parts":[{"name":"a","parent":"gone"}],"animations":{}})");
    // The name to hide fits no part, as the only one is called a.
    load(R"({"parts":[{"name":"a"}],"animations":{"idle":{"duration":1,"hide":[""]}}})");
    auto pages = NotePages([&] {
        // The skin dresses a part that doesn't exist, so the load fails while pages are being
        // noted. The sprite looked up afterwards must still be noted.
        load(R"({"parts":[{"name":"a","parent":""}],"skins":{"default":{"gone":""}},"animations":{}})");
        FindSprite("test/flag");
    });
    EXPECT_EQ(pages.size(), 1u); // whoever notes pictures goes on with it
}
