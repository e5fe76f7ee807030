#pragma once
#include <cstdint>
#include <string>

// A point in time, kept in UTC. Spans are computed on it directly; only calendar
// days and displayed hours use the player's local time.
struct DateTime {
    int64_t ticks = 0; // 100 ns since the start of year 1; 0 means "never"

    static constexpr int64_t PerSecond = 10'000'000;
    static DateTime min() { return {}; }
    static DateTime max();
    static DateTime now(); // the game's clock, see Clock
    static DateTime fromUnix(double seconds);
    static DateTime local(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);
    // ISO 8601 with or without offset, or "2026-01-05 12:00:00"; without offset it counts as local time.
    static bool parse(const std::string& text, DateTime& out);

    double unix() const;
    std::string toText() const;                // ISO 8601, local time with its offset
    DateTime addSeconds(double seconds) const; // saturates at min and max
    DateTime addDays(int days) const;          // same local hour
    bool isMin() const { return ticks == 0; }

    auto operator<=>(const DateTime&) const = default;
    double operator-(DateTime other) const { return double(ticks - other.ticks) / PerSecond; } // seconds
};

struct LocalTime {
    int year = 1, month = 1, day = 1, hour = 0, minute = 0, second = 0, weekDay = 0; // 0 = Sunday
};
LocalTime localTime(DateTime time);
