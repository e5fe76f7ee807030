// The museum: pieces are found in the mines and put together by hand.
#include "Driver.h"

namespace {
// Plays the museum as the player does: pieces come by gm commands or out of the mine, wait in the
// bar below, and are dragged to their places in a hall. The constructor opens four tiers and hires
// at stations 1 to 3, so there is an income to compare. Drag acts on the window, while Waiting
// looks into the save, so what is shown and what is kept are checked apart. Restarts between the
// steps show what lasts.
struct ExhibitTest : testing::Test {
    Driver game;

    ExhibitTest() {
        game("ready");
        game("send PlayCarToon {\"isPlay\":true}");
        game("gm addCash 10001 1000000000");
        game.OpenTiers(4);
        for (int station : {1, 2, 3}) game.Hire(station);
    }
    json At(const std::string& path) { return game.Part(path); }
    double Income() { return game.Number("GameUI/top/cash_idle/txt_value"); }
    std::string Plate() { return At("ExhibitsUI/star1/btn_name_mid/txt_name")["text"]; }
    int Waiting() {
        // Counts the pieces that he owns but hasn't placed. The save is const, so a missing key
        // isn't created on the way: the whole path has to exist.
        int count = 0;
        const json save = game.Save();
        for (auto& piece : save["Extra"]["CompExhibits"]["collages"]) count += !piece["isUse"].get<bool>();
        return count;
    }
    // Holds a piece of the bar, else the first, and lets it go so far beside a place.
    void Drag(const std::string& place, double beside = 0, const std::string& piece = "BtnCollage") {
        json from = At("ExhibitsUI/bottom/list/" + piece), to = At("ExhibitsUI/star1/" + place);
        auto middle = [](const json& box, const char* at, const char* size) { return double(box[at]) + double(box[size]) / 2; };
        // The finger is let go 40 below the middle of the place, since the held piece hangs that
        // far above it. With a place at y 500 and 100 high, the finger ends at 590.
        const double aboveFinger = 40;
        game("drag " + std::to_string(middle(from, "x", "w")) + " " + std::to_string(middle(from, "y", "h")) + " " +
             std::to_string(middle(to, "x", "w") + beside) + " " + std::to_string(middle(to, "y", "h") + aboveFinger) + " 0.6");
        game("run 1");
    }
};
} // namespace

TEST_F(ExhibitTest, PiecesSnapHomeAndTheFinishedExhibitPaysOnce) {
    for (std::string piece : {"201", "301", "401"}) game("gm addCollage " + piece); // the telescope: lens, tripod, eyepiece
    game.Restart();
    const double before = Income();
    game("open ExhibitsUI");
    game("run 0.5");
    EXPECT_EQ(Plate(), "All pieces found!");
    game("click ExhibitsUI/bottom/list/BtnCollage");
    game("run 0.5");
    EXPECT_EQ(At("CommonTip/CommonTipItem/txt_title")["text"], "Hold a piece and drag it to its place");
    Drag("mid/1", -140); // far off: back into the bar
    EXPECT_EQ(Waiting(), 3);
    Drag("mid/2"); // another piece's place, too far from its own
    EXPECT_EQ(Waiting(), 3);
    // Each drag takes the first piece in the bar. Once the lens has left it, the tripod is the
    // first, so the same path serves for the next place.
    Drag("mid/1");
    Drag("mid/2");
    EXPECT_EQ(Waiting(), 1);
    game.Restart("kill"); // half-way
    EXPECT_EQ(Income(), before) << "two of three bring nothing yet";

    game("open ExhibitsUI");
    game("run 0.5");
    Drag("mid/3");
    EXPECT_EQ(Waiting(), 0);
    EXPECT_EQ(Plate(), "Cloud Telescope");
    game("click ExhibitsUI/star1/btn_name_mid");
    game("run 1");
    EXPECT_EQ(At("ExhibitsDescPop/txt_desc")["text"], "Sees weather that has not happened yet.");
    // Two restarts, as a bonus added again at each start would give 1.21 times the income at the
    // second. The tolerance of 0.03 tells 1.1 from that and from no bonus at all.
    for (int i = 0; i < 2; i++) {
        game.Restart("kill");
        EXPECT_NEAR(Income(), before * 1.1, before * 0.03);
    }
}

TEST_F(ExhibitTest, TheMuseumOpensWhereAPieceWaits) {
    game.Restart();
    // The earlier pieces stay unplaced: in the second round one waits in hall 2 and one in hall 1,
    // and the window has to open at 1. The first entry spells out std::pair, which gives the bare
    // braces after it their type.
    for (auto [piece, hall] : {std::pair{"2101", "page=2"}, {"1101", "page=1"}, {"201", "page=0"}}) {
        game(std::string("gm addCollage ") + piece);
        game("run 2");
        game.Celebrate();
        game("open ExhibitsUI");
        game("run 0.5");
        EXPECT_TRUE(game.Pages("ExhibitsUI/star1").starts_with(hall)) << piece;
        EXPECT_TRUE(game.Shows("ExhibitsUI/bottom/list/BtnCollage"));
        game("back");
        game("run 1");
    }
}

TEST_F(ExhibitTest, TheBarSendsNobodyToWaitForARadarThatNeverComes) {
    game.Restart();
    auto bar = [this] {
        game("open ExhibitsUI");
        game("run 0.5");
        auto pages = game.Pages("ExhibitsUI/bottom");
        game("back");
        game("run 1");
        return pages;
    };
    EXPECT_EQ(bar(), "collage=4") << "the compass lies in his mine";
    game("gm addCollage 101");
    game("run 2");
    game.Celebrate();
    game(R"(send ChangeCollageState {"collageId":101})");
    EXPECT_EQ(bar(), "collage=0") << "the rest lies deeper, and elsewhere";
}

TEST_F(ExhibitTest, TheBarStaysWhereItWasPulledTo) {
    for (int piece : {102, 103, 202, 203, 302, 303, 402, 403, 501, 502}) game("gm addCollage " + std::to_string(piece));
    game.Restart();
    game("open ExhibitsUI");
    game("run 0.5");
    game("drag 600 1230 450 1230 0.15");
    game("run 1.5");
    const json first = At("ExhibitsUI/bottom/list/BtnCollage");
    // Without this the comparison below would also hold for a bar that hadn't moved.
    ASSERT_LT(first["x"], 0);
    Drag("big/5", 0, "BtnCollage[4]");
    // Ten were given and one is placed. It was the fifth in the bar, so the first is still there
    // to be measured.
    EXPECT_EQ(Waiting(), 9);
    EXPECT_EQ(At("ExhibitsUI/bottom/list/BtnCollage")["x"], first["x"]);
    game("click ExhibitsUI/btn_next");
    game("run 1");
    EXPECT_EQ(game.Pages("ExhibitsUI/bottom"), "collage=2") << "a piece waits in another hall";
}

TEST_F(ExhibitTest, AHiddenPieceIsUncoveredByThreeTapsAndTakenOnce) {
    game.Restart();
    const std::string piece = "BarrierCollageNode/collage";
    for (int tap = 1; tap <= 3; tap++) {
        game("click " + piece);
        EXPECT_FALSE(game.Try("click " + piece)["ok"]) << "the light is still on its way";
        // Also checked right after the third tap: the piece is his when the light has arrived, not
        // when he taps.
        EXPECT_EQ(Waiting(), 0);
        game("run 1.2");
    }
    EXPECT_EQ(Waiting(), 1);
    game("run 1");
    EXPECT_EQ(At("CommonPop/txt_desc")["text"], "Compass");
    game.Restart();
    EXPECT_FALSE(game.Try("click " + piece)["ok"]);
    game("open ExhibitsUI");
    game("run 0.5");
    game("click ExhibitsUI/star1/btn_nameplate"); // what is still to be found, and where
    game("run 0.5");
    EXPECT_EQ(At("ExhibitsUI/star1/list_collage/sheet/list/CollageInfoCell[0]/txt_mine")["text"], "Honey Hollow");
    game("back"); // from the list to the hall
    game("run 1");
    EXPECT_TRUE(game.Shows("ExhibitsUI/star1"));
    EXPECT_FALSE(game.Shows("ExhibitsUI/star1/list_collage"));
}
