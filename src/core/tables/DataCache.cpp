/*
 * Loads the config tables from JSON files, indexes their rows by id and puts the loaded rows back
 * after tests. TableEntry wraps the templates for one row type in plain function pointers, so
 * Init, Names and ToJson can walk all tables in one loop. Init shares the files out among threads,
 * and only after joining them does it raise the version by which FromTables notices a change.
 */
#include "core/tables/DataCache.h"
#include "core/Files.h"
#include "core/Json.h"
#include "core/Log.h"
#include "core/Reset.h"
#include "core/tables/Tables.h"
#include <atomic>
#include <filesystem>
#include <thread>

// What can be done with a table without knowing its row type.
struct TableEntry {
    // Also the name of the file, without ".json".
    std::string name;
    bool (*parse)(const std::string& name, const std::string& text); // false: it can't be read
    bool (*restore)();                                               // false: its rows weren't replaced
    std::string (*toText)();

    template <class T> static TableEntry of() { return {T::describe().name, parseTable<T>, restoreTable<T>, textOf<T>}; }

private:
    template <class T> static bool parseTable(const std::string& name, const std::string& text) {
        auto& t = DataCache::table<T>;
        t.list.clear();
        // Rows just read count as the shipped ones, so a later reset doesn't swap older rows in.
        t.replaced = false;
        std::string error;
        bool good = fromJson(text, &t, t.describe(), &error);
        if (good && t.list.empty()) good = false, error = "no rows";
        if (!good) {
            QLog::LogError("table " + name + " is empty: " + error);
            // A failed read may leave some rows behind; a table is either whole or empty. The
            // index is rebuilt in both cases, or Find would use positions of rows that are gone.
            t.list.clear();
        }
        t.buildIndex();
        return good;
    }
    template <class T> static bool restoreTable() {
        auto& t = DataCache::table<T>;
        if (!t.replaced) return false;
        t.list = std::move(t.shipped);
        // A moved-from vector has no guaranteed content, hence the clear.
        t.shipped.clear();
        t.replaced = false;
        t.buildIndex();
        return true;
    }
    template <class T> static std::string textOf() { return toJson(&DataCache::table<T>, GameTable<T>::describe()); }
};

// Reads the id column through its offset, stepping by the row size, so one function serves all row
// types. emplace keeps the first entry: ids 7, 9, 7 give 7 at 0 and 9 at 1. If the first column is
// no Int, the index stays empty and Find returns null for that table.
void TableIndex::build(const void* rows, size_t count, const Type& rowType) {
    first.clear();
    auto& id = rowType.fields.front();
    if (id.type->kind != Kind::Int) return;
    first.reserve(count);
    auto column = static_cast<const char*>(rows) + id.offset;
    for (size_t i = 0; i < count; i++, column += rowType.size) first.emplace(*reinterpret_cast<const int*>(column), int(i));
}

template <class... Rows> static std::vector<TableEntry> entriesOf() { return {TableEntry::of<Rows>()...}; }

// A row type has to stand in this list to be loaded; otherwise its table stays empty.
static const std::vector<TableEntry>& entries() {
    static const auto all =
        entriesOf<TableDailyReward, TableCashType, TableMap, TableMineEffect, TableSkin, TableSkinLevel, TableBuySuperBossCost,
                  TableBuyBossCost, TableSuperBoss, TableSuperBossLevelUp, TableSuperBossUpgrade, TableRevive, TableBarrier,
                  TableBarrierReward, TableBossRarity, TableRandomCharacter, TableRandomSkill, TableSkill, TableItem,
                  TableGameGuide, TableShopDaliyChest, TableDailyChestSchedule, TableMine, TableBlock, TableBlockReward,
                  TableMystery, TableShopBoostChest, TableShopInstantCash, TableShopResearchPoint, TableShopResearchPointCalc,
                  TableShopSkinChest, TableTip, TableBoostItem, TableExplore, TableExplorePackage, TableExploreWeight,
                  TableGoodsPackage, TableGoods, TableGoodsRewardItems, TableMonthGoods, TableSkinChestRate, TableRoleSpine,
                  TableLevelUpRewardCash, TableGoodsSuperCash, TableSystemCondition, TableSystemGuide, TableResearch, TableEvent,
                  TableSuperBossRerollCost, TableHireRoll, TableSeededRolls, TableActivity, TableActivityTask, TableBadge,
                  TableRaity, TableSettledRandomBoss, TableGameAchievement, TableNotification, TableDailySuperCash,
                  TableBadgeNormal, TableGoldDrop, TableMission, TableDailyMission, TableRandomEvent, TableInvest,
                  TableNormalEvent, TableMysteryShopper, TableMusic, TableEventTime, TableDailyEvent, TableExchangeCode,
                  TablePlayerGuide, TableBigUpgrade, TableCalcFirstValue, TableCalcCost, TableCalcAbility, TableCalcMoveSpeed,
                  TableCalcWorkerNum, TableUnlockCost, TableCollage, TableExhibits>();
    return all;
}

std::vector<std::string> DataCache::Init(const std::string& path) {
    // Static, so that repeated calls of Init register only one reset. The version rises only for
    // tables that had been replaced.
    static OnReset reset([] {
        for (auto& entry : entries())
            if (entry.restore()) version++;
    });
    constexpr int threads = 4;
    auto& all = entries();
    // Not vector<bool>: that packs several flags into one byte, and threads writing neighbouring
    // flags would race.
    std::vector<char> failed(all.size());
    std::atomic<size_t> next = 0;
    auto work = [&] {
        // next++ hands out each position once, so no two threads touch the same table or flag. A
        // thread stops when it draws a position past the end.
        for (size_t i; (i = next++) < all.size();) {
            // A missing file becomes an empty text, which yields no rows and so counts as failed.
            auto text = Files::asset(std::filesystem::path(path) / (all[i].name + ".json"));
            failed[i] = !all[i].parse(all[i].name, text.value_or(""));
        }
    };
    std::vector<std::thread> workers;
    // Starts at 1 because the calling thread does its share too: three workers and itself make
    // four.
    for (int i = 1; i < threads; i++) workers.emplace_back(work);
    work();
    for (auto& worker : workers) worker.join();
    version++;

    std::vector<std::string> names;
    // Collected after the join, so the names come in the order of the list, whichever thread
    // finished first.
    for (size_t i = 0; i < all.size(); i++)
        if (failed[i]) names.push_back(all[i].name);
    return names;
}

std::vector<std::string> DataCache::Names() {
    std::vector<std::string> names;
    for (auto& entry : entries()) names.push_back(entry.name);
    return names;
}

std::string DataCache::ToJson(const std::string& name) {
    for (auto& entry : entries())
        if (entry.name == name) return entry.toText();
    return {};
}
