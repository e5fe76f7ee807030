// Whoever edits the looks in a table sees it in the game.
#include "Driver.h"
#include "Paths.h"
#include <fstream>
#include <sstream>

namespace {
struct Edit {
    std::string table, column;
    json value;
    std::vector<std::string> way; // to where it is seen
};

// Each row changes one column to a value that should be visible, and lists the lines that lead to
// the window where it is seen.
const Edit edits[] = {
    {"TableGoodsPackage", "FrameColor", "FF0000", {"open GiftPop"}},
    {"TableGoodsPackage", "discountDesc", "OK", {"open GiftPop"}},
    {"TableGoodsPackage", "Bg3", "icons/cash_ruby", {"open ShopUI", "click ShopUI/btn_list/tab0", "wheel 375 700 -5"}},
    {"TableMonthGoods", "BgColor", "#000000", {"open ActivityDetailsUI"}},
    {"TableExhibits", "SpinePos", 2, {"open ExhibitsDescPop"}},
    {"TableActivity", "ActPic2", "event/gold_line", {"open ActivityUI"}},
    {"TableCashType", "IconExtra", "icons/cash_ruby", {"open ResearchUI"}},
    {"TableRandomEvent", "IsShowRobot", false, {"open RandomEventUI", "click RandomEventUI/btn_left"}},
};

std::string Picture(const Edit& edit, bool edited) {
    // The process number keeps tests that run at the same time out of each other's folders.
    const std::string overlay = testing::TempDir() + "columns" + std::to_string(getpid()), file = "/data/" + edit.table + ".json";
    json table = json::parse(std::ifstream(SourceDir() + "/assets" + file));
    // Every row of the table gets the value, so it doesn't matter which of them the window shows.
    for (auto& row : table["list"])
        if (edited) row[edit.column] = edit.value;
    std::filesystem::remove_all(overlay);
    std::filesystem::create_directories(overlay + "/data");
    std::ofstream(overlay + file) << table;

    // Time and size are fixed here and the seed in Driver, so two pictures can differ only through
    // the table.
    Driver game({"--overlay", overlay, "--now", "2027-01-15T12:00:00Z", "--size", "375x667"});
    game("ready");
    game(R"(send PlayCarToon {"isPlay":true})");
    game.OpenTiers(16);
    game.OpenFirstPlanet();
    game.Restart();
    for (auto& line : edit.way) game(line), game("run 1");
    // The second picture overwrites the first, and only that one is compared.
    for (int i = 0; i < 2; i++) game("shot " + overlay + "/seen.png"), game("run 0.5"); // the first asks for its pictures
    return (std::ostringstream() << std::ifstream(overlay + "/seen.png").rdbuf()).str();
}

struct ColumnsTest : testing::TestWithParam<Edit> {};
} // namespace

TEST_P(ColumnsTest, AnEditChangesThePicture) {
    // Compared inside EXPECT_TRUE, since EXPECT_NE would print the bytes of both pictures on
    // failure.
    EXPECT_TRUE(Picture(GetParam(), true) != Picture(GetParam(), false)) << GetParam().column;
}
// The column becomes the name of the test, so each may stand only once in the list and must
// consist of letters, digits or underscores.
INSTANTIATE_TEST_SUITE_P(, ColumnsTest, testing::ValuesIn(edits), [](auto& info) { return info.param.column; });

TEST(PictureTest, IsTheSameForTheSameGame) { // else any two would differ
    EXPECT_TRUE(Picture(edits[0], false) == Picture(edits[0], false));
}

TEST(PictureTest, IsWholeAlsoWhereNothingWasSeenBefore) {
    Driver game;
    game("ready");
    game("open SettingUI");
    game("run 1.5");
    game("shot " + testing::TempDir() + "first" + std::to_string(getpid()) + ".png");
    EXPECT_EQ(game("holes")["holes"].dump(), "[]");
}
