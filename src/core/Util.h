#pragma once
#include "core/Record.h"
#include <algorithm>
#include <any>
#include <optional>
#include <string>
#include <vector>

template <class List, class T> bool contains(const List& list, const T& value) {
    return std::ranges::find(list, value) != std::ranges::end(list);
}

// Small functions that rules and screens share. All chance in the game comes from here.
struct Util {
    static void Seed(uint64_t seed); // by default from the clock; a seed makes a run repeatable
    static int RandomInt();
    static int RandomInt(int min, int max, bool includeMax = false); // min == upper end yields min
    static float RandomFloat(float min, float max, int count = 2);   // rounded to `count` decimals
    static float RandomFloatSimple(float min, float max);
    static std::vector<int> RandomDivide(int m, int n); // n random parts that sum to m
    static float ParseFloat(float num, int count);      // a half goes to the even digit

    // Takes down to 0 and adds up to `maxLimit` at most. Among ints a limit of 0 or less is none.
    static int ValueChangeLimit(int source, int change, int maxLimit);
    static int64_t ValueChangeLimit(int64_t source, int64_t change, int64_t maxLimit);
    static std::string NumberToString(double num);          // 1234 -> "1.23k"; the game's own amounts: NumberFormatter
    static std::string UrlEncode(const std::string& value); // every byte, letters too

    static bool CheckDayDiff(DateTime a, DateTime b); // both on the same calendar day
    static bool CheckIsToday(DateTime time) { return CheckDayDiff(time, DateTime::now()); }
    static DateTime GetNextDay(DateTime time = DateTime::now()); // the midnight after it
    static double GetSecondsToNextDay() { return GetNextDay() - DateTime::now(); }
    static double GetDiffSeconds(DateTime time); // between now and then, never negative

    // DES-CBC over UTF-16, in Base64; the key has 4 characters. Nothing when it fails.
    static std::optional<std::string> Encrypt(const std::string& text, const std::string& encryptKey);
    static std::optional<std::string> Decrypt(const std::string& text, const std::string& encryptKey);

    // A reply that arrived over the event bus; null when it is one of another kind.
    template <class T> static Ref<const T> NetObjToClient(const std::any& data) {
        auto reply = std::any_cast<AnyRecord>(&data);
        return reply ? reply->As<T>() : nullptr;
    }
};
