#pragma once
#include <nlohmann/json.hpp>
#include <set>
#include <string>
#include <vector>

// The config tables as the designers wrote them, read straight from assets/data for the data checks.

struct DataRow {
    std::string table;
    int line = 0; // in the file
    const nlohmann::json* values = nullptr;

    double number(const std::string& column) const; // 0 when absent
    int whole(const std::string& column) const { return static_cast<int>(number(column)); }
    bool flag(const std::string& column) const;
    std::string text(const std::string& column) const; // "" when absent
    std::vector<int> list(const std::string& column) const;

    // Reports this row as a failure of the running test unless `holds`.
    void expect(bool holds, const std::string& rule) const;
};

const std::vector<std::string>& dataTableNames(); // all 81
const std::vector<DataRow>& dataRows(const std::string& table);
std::vector<DataRow> dataRowsWhere(const std::string& table, const std::string& column, double value);
const DataRow* findDataRow(const std::string& table, const std::string& column, double value);
std::set<int> dataColumn(const std::string& table, const std::string& column);

// Reports a failure that no single row is to blame for.
void expectData(bool holds, const std::string& table, const std::string& rule);
