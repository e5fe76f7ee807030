/*
 * Serves the JSON config tables to the tests as rows and turns broken rules into test failures.
 * The first request for a table parses its file into a cache that lasts until the program ends,
 * and later requests reuse it. A row is a small handle: it points into the cached JSON and carries
 * its table name and line, so a failed check can say where to look. The column readers answer a
 * missing column with 0, an empty string or an empty list, so a check sees that value and not an
 * error.
 */
#include "core/DataTables.h"
#include "Paths.h"
#include <fstream>
#include <gtest/gtest.h>
#include <map>

namespace {
// File names under assets/data without their extension. dataRows() does not consult this list, so
// a name missing here can still be loaded.
const char* const Names[] = {"TableDailyReward",
                             "TableCashType",
                             "TableMap",
                             "TableMineEffect",
                             "TableSkin",
                             "TableSkinLevel",
                             "TableBuySuperBossCost",
                             "TableBuyBossCost",
                             "TableSuperBoss",
                             "TableSuperBossLevelUp",
                             "TableSuperBossUpgrade",
                             "TableRevive",
                             "TableBarrier",
                             "TableBarrierReward",
                             "TableBossRarity",
                             "TableRandomCharacter",
                             "TableRandomSkill",
                             "TableSkill",
                             "TableItem",
                             "TableGameGuide",
                             "TableShopDaliyChest",
                             "TableDailyChestSchedule",
                             "TableMine",
                             "TableBlock",
                             "TableBlockReward",
                             "TableMystery",
                             "TableShopBoostChest",
                             "TableShopInstantCash",
                             "TableShopResearchPoint",
                             "TableShopResearchPointCalc",
                             "TableShopSkinChest",
                             "TableTip",
                             "TableBoostItem",
                             "TableExplore",
                             "TableExplorePackage",
                             "TableExploreWeight",
                             "TableGoodsPackage",
                             "TableGoods",
                             "TableGoodsRewardItems",
                             "TableMonthGoods",
                             "TableSkinChestRate",
                             "TableRoleSpine",
                             "TableLevelUpRewardCash",
                             "TableGoodsSuperCash",
                             "TableSystemCondition",
                             "TableSystemGuide",
                             "TableResearch",
                             "TableEvent",
                             "TableSuperBossRerollCost",
                             "TableHireRoll",
                             "TableSeededRolls",
                             "TableActivity",
                             "TableActivityTask",
                             "TableBadge",
                             "TableRaity",
                             "TableSettledRandomBoss",
                             "TableGameAchievement",
                             "TableNotification",
                             "TableDailySuperCash",
                             "TableBadgeNormal",
                             "TableGoldDrop",
                             "TableMission",
                             "TableDailyMission",
                             "TableRandomEvent",
                             "TableInvest",
                             "TableNormalEvent",
                             "TableMysteryShopper",
                             "TableMusic",
                             "TableEventTime",
                             "TableDailyEvent",
                             "TableExchangeCode",
                             "TablePlayerGuide",
                             "TableBigUpgrade",
                             "TableCalcFirstValue",
                             "TableCalcCost",
                             "TableCalcAbility",
                             "TableCalcMoveSpeed",
                             "TableCalcWorkerNum",
                             "TableUnlockCost",
                             "TableCollage",
                             "TableExhibits"};

// The rows point into content, so the two must live together. A copied Table would have rows that
// still point at the content of the first one.
struct Table {
    nlohmann::json content;
    std::vector<DataRow> rows;
};

void load(const std::string& name, Table& table) {
    std::ifstream file(SourceDir() + "/assets/data/" + name + ".json");
    // With exceptions turned off, a missing file or bad syntax gives a discarded value, which the
    // next check reports. The table then stays empty.
    table.content = nlohmann::json::parse(file, nullptr, false);
    if (table.content.is_discarded() || !table.content.contains("list")) {
        ADD_FAILURE() << name << ": file is missing or no readable JSON";
        return;
    }
    int line = 2; // the first holds {"list":[
    // Must be a reference: the address of a loop copy would dangle. The line count holds as long
    // as each row takes exactly one line of the file.
    for (const auto& row : table.content["list"]) table.rows.push_back({name, line++, &row});
}
} // namespace

// Null counts as absent. Booleans need their own branch because is_number() is false for them:
// true reads as 1. Anything else, such as the string "12", fails the test and reads as 0.
double DataRow::number(const std::string& column) const {
    auto value = values->find(column);
    if (value == values->end() || value->is_null()) return 0;
    if (value->is_boolean()) return value->get<bool>();
    if (value->is_number()) return value->get<double>();
    expect(false, column + " is a number");
    return 0;
}

bool DataRow::flag(const std::string& column) const { return number(column) != 0; }

// A value of another type also reads as empty, without a failure.
std::string DataRow::text(const std::string& column) const {
    auto value = values->find(column);
    return value != values->end() && value->is_string() ? value->get<std::string>() : "";
}

// A missing column is fine and gives an empty list, but a null or a single number in its place
// fails the test.
std::vector<int> DataRow::list(const std::string& column) const {
    auto value = values->find(column);
    if (value == values->end()) return {};
    expect(value->is_array(), column + " is a list");
    return value->is_array() ? value->get<std::vector<int>>() : std::vector<int>();
}

// The failure is not fatal, so the caller runs on after it and must still guard its own pointers
// and indexes.
void DataRow::expect(bool holds, const std::string& rule) const {
    if (!holds) ADD_FAILURE() << table << ".json:" << line << ": " << rule << "\n  " << values->dump();
}

const std::vector<std::string>& dataTableNames() {
    static const std::vector<std::string> names(std::begin(Names), std::end(Names));
    return names;
}

// The returned reference stays valid for the whole run, because map nodes do not move when other
// tables are added.
const std::vector<DataRow>& dataRows(const std::string& table) {
    static std::map<std::string, Table> tables;
    // A table whose load failed is cached too, so its failure is reported once, in the test that
    // asked first.
    auto [found, added] = tables.try_emplace(table);
    if (added) load(table, found->second);
    return found->second.rows;
}

// Returns copies in file order, whose values still point into the cache. Rows without the column
// read as 0 and therefore match a search for 0.
std::vector<DataRow> dataRowsWhere(const std::string& table, const std::string& column, double value) {
    std::vector<DataRow> found;
    for (const auto& row : dataRows(table))
        if (row.number(column) == value) found.push_back(row);
    return found;
}

// The first match in file order wins. The pointer leads into the cache and may be kept.
const DataRow* findDataRow(const std::string& table, const std::string& column, double value) {
    for (const auto& row : dataRows(table))
        if (row.number(column) == value) return &row;
    return nullptr;
}

// Duplicates collapse, and fractions are cut off by whole().
std::set<int> dataColumn(const std::string& table, const std::string& column) {
    std::set<int> values;
    for (const auto& row : dataRows(table)) values.insert(row.whole(column));
    return values;
}

void expectData(bool holds, const std::string& table, const std::string& rule) {
    if (!holds) ADD_FAILURE() << table << ".json: " << rule;
}
