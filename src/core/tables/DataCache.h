#pragma once
#include "core/Record.h"
#include <string>
#include <unordered_map>
#include <vector>

// Where each id stands first in a table. A row's id is its first column.
struct TableIndex {
    std::unordered_map<int, int> first;
    void build(const void* rows, size_t count, const Type& rowType);
    int find(int id) const { // position, or -1
        auto found = first.find(id);
        return found == first.end() ? -1 : found->second;
    }
};

template <class T> struct GameTable {
    std::vector<T> list; // in file order
    TableIndex index;
    std::vector<T> shipped; // while a test has other rows in place
    bool replaced = false;
    FIELDS(GameTable, list)

    void buildIndex() { index.build(list.data(), list.size(), T::describe()); }
};

// All config tables: loaded once at start, then unchanged. Rows are looked up in file order, the first match wins.
class DataCache {
public:
    // Reads every table below `path` (of the assets, or absolute). Returns the names of those that are missing,
    // malformed or without a row; they stay empty, and the log tells row and column. Nobody may play then: saves are checked
    // against the tables, and what no table knows would be taken out.
    static std::vector<std::string> Init(const std::string& path = "data");

    template <class T> static const std::vector<T>& GetTable() { return table<T>.list; }
    // First row with that id (its first column), or null. Costs a hash; use it where a frame or a request runs.
    template <class T> static const T* Find(int id) {
        int i = table<T>.index.find(id);
        return i < 0 ? nullptr : &table<T>.list[size_t(i)];
    }
    template <class T, class Match> static const T* GetTableData(Match match) {
        for (auto& row : table<T>.list)
            if (match(row)) return &row;
        return nullptr;
    }
    template <class T, class Match> static std::vector<const T*> GetTableDataList(Match match) {
        std::vector<const T*> rows;
        for (auto& row : table<T>.list)
            if (match(row)) rows.push_back(&row);
        return rows;
    }

    // For tests: other rows until resetAll().
    template <class T> static void SetTable(std::vector<T> rows) {
        auto& t = table<T>;
        if (!t.replaced) t.shipped = std::move(t.list), t.replaced = true;
        t.list = std::move(rows);
        t.buildIndex();
        version++;
    }

    static int Version() { return version; } // another one after each change of the tables
    static std::vector<std::string> Names();
    static std::string ToJson(const std::string& name); // a table as loaded; empty for an unknown name

private:
    friend struct TableEntry;
    static inline int version = 0;
    template <class T> static inline GameTable<T> table;
};

// Something derived from tables (an index, a price list): made on first use, and anew after the tables changed.
//     static const FromTables<std::vector<double>> prices(makePrices);
//     prices->size()
template <class T> class FromTables {
public:
    explicit FromTables(T (*make)()) : make(make) {}
    const T& operator*() const {
        if (version != DataCache::Version()) value = make(), version = DataCache::Version();
        return value;
    }
    const T* operator->() const { return &**this; }

private:
    T (*make)();
    mutable T value{};
    mutable int version = -1;
};
