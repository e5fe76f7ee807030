#pragma once
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

// Whether two saves, or the same part of both, are equal. A test that fails names the fields that differ.
inline testing::AssertionResult sameSave(const std::string& before, const std::string& after) {
    if (before == after) return testing::AssertionSuccess();
    using json = nlohmann::ordered_json;
    auto failure = testing::AssertionFailure();
    const json old = json::parse(before), changes = json::diff(old, json::parse(after));
    if (changes.empty()) return failure << "the same fields, written in another way";
    for (size_t i = 0; i < changes.size(); i++) {
        if (i == 10) return failure << "\nand " << changes.size() - i << " more";
        auto& change = changes[i];
        const std::string path = change["path"];
        auto was = change["op"] == "add" ? "nothing" : old[json::json_pointer(path)].dump();
        auto is = change["op"] == "remove" ? "nothing" : change["value"].dump();
        failure << "\n" << path << ": " << was << " -> " << is;
    }
    return failure;
}
