/*
 * Checks how DataCache loads tables from JSON files, searches them and gets replaced rows back.
 * The fixture fills a folder of its own with minimal tables, a test overwrites some of them, and
 * only then does Init read the folder. What gets logged on the way collects in one string that the
 * tests search. The tables are reached through static calls, so a test has to put back what it
 * changed.
 */
#include "Paths.h"
#include "core/Files.h"
#include "core/Log.h"
#include "core/Reset.h"
#include "core/tables/MapRows.h"
#include "core/tables/SkinRows.h"
#include <algorithm>
#include <filesystem>
#include <gtest/gtest.h>
#include <unistd.h>

namespace {

std::string logged;

// A folder with one plain row in all tables but those written by the test. The shipped ones come back at the end.
struct TableFiles : testing::Test {
    std::string folder = testing::TempDir() + "tables_" + std::to_string(getpid());
    void SetUp() override {
        std::filesystem::create_directories(folder);
        // Init names the tables it can't read, so with a readable row everywhere only those a test
        // spoils turn up.
        for (auto& name : DataCache::Names()) write(name, R"({"list":[{}]})");
        logged.clear();
        QLog::OnLog([](const std::string& text, QLogLevel) { logged += text + "\n"; });
    }
    void TearDown() override {
        QLog::OnLog(nullptr);
        std::filesystem::remove_all(folder);
        DataCache::Init(SourceDir() + "/assets/data");
    }
    void write(const std::string& name, const std::string& text) { Files::writeAtomic(folder + "/" + name + ".json", text); }
};

TEST_F(TableFiles, ReadsRowsInOrderAndFindsTheFirst) {
    // The third row spells its key in lower case and still counts as MineId 7: two rows match, and
    // Find gives the earlier one with Difficulty 2.
    write("TableMine", R"({"list":[{"MineId":7,"Difficulty":2},{"MineId":9},{"mineid":7,"Difficulty":3,"New":1}],"x":1})");
    EXPECT_TRUE(DataCache::Init(folder).empty());
    EXPECT_EQ(logged, "");
    ASSERT_EQ(DataCache::GetTable<TableMine>().size(), 3u);
    EXPECT_EQ(DataCache::Find<TableMine>(7)->Difficulty, 2);
    EXPECT_EQ(DataCache::GetTableData<TableMine>([](auto& row) { return row.Difficulty > 2; })->MineId, 7);
    EXPECT_EQ(DataCache::GetTableDataList<TableMine>([](auto& row) { return row.MineId == 7; }).size(), 2u);
    EXPECT_EQ(DataCache::Find<TableMine>(8), nullptr);
    EXPECT_EQ(DataCache::Find<TableMap>(1), nullptr);
}

TEST_F(TableFiles, TablesThatCantBeReadAreNamed) {
    // One wrong value costs the whole table, the sound row 7 included. The log counts rows from
    // one, hence "list: 2".
    write("TableMine", R"({"list":[{"MineId":7},{"MineId":9,"Difficulty":"hard"}]})");
    write("TableMap", R"({"list":[{"MapId":1}]})");
    write("TableSkin", R"({"list":[{"Id":1},)");
    std::filesystem::remove(folder + "/TableTip.json");
    write("TableBlock", "{}");
    write("TableRevive", "null");
    write("TableItem", ""); // as after a power cut during an update
    auto failed = DataCache::Init(folder);
    std::ranges::sort(failed);
    EXPECT_EQ(failed, (std::vector<std::string>{"TableBlock", "TableItem", "TableMine", "TableRevive", "TableSkin", "TableTip"}));
    EXPECT_TRUE(DataCache::GetTable<TableMine>().empty());
    EXPECT_TRUE(DataCache::GetTable<TableSkin>().empty());
    EXPECT_EQ(DataCache::GetTable<TableMap>().size(), 1u);
    for (auto text : {"TableMine is empty: list: 2: Difficulty", "TableSkin is empty", "TableTip"})
        EXPECT_NE(logged.find(text), std::string::npos) << text << " in " << logged;
}

TEST(Tables, ReplacedRowsComeBackAndSoDoesWhatIsDerivedFromThem) {
    // The same object is read three times: the size at first, 1 after SetTable, and the first size
    // again after resetAll.
    static const FromTables<size_t> mines([] { return DataCache::GetTable<TableMine>().size(); });
    auto before = *mines;
    DataCache::SetTable<TableMine>({{.MineId = 1}});
    EXPECT_TRUE(DataCache::Find<TableMine>(1));
    EXPECT_EQ(*mines, 1u);
    resetAll();
    EXPECT_FALSE(DataCache::Find<TableMine>(1));
    EXPECT_EQ(*mines, before);
}

} // namespace
