#pragma once
#include "core/tables/MainlandRows.h"
#include <array>
#include <optional>
#include <string>
#include <vector>

struct TableMine;
class UiText;

// What the mainland's windows say about a mine there and its tasks.
struct MainlandTasks {
    using Gems = std::array<double, 3>; // green, blue, red
    static constexpr const char* GemIcons[3] = {"ui://50_resicon/icon_cash_30001", "ui://50_resicon/icon_cash_30002",
                                                "ui://50_resicon/icon_cash_30003"};

    static std::vector<TableBlockReward> Of(int mineId); // with the laggard, if there is one
    static bool IsRunning(int mineId);
    static bool IsDone(const TableBlockReward& task); // in the running mine
    static bool AllDone(int mineId);
    static bool StarToWin(const TableMine& mine); // once for each mine
    static void Describe(UiText& text, const TableBlockReward& task, bool last = false);
    static Gems PayOfAll(int mineId);

    static int Number(const TableMine& mine);                  // 1 to 5 within its land
    static void NameNext(UiText& text, const TableMine& mine); // the mine that its star opens; empty after the last
    static const char* DifficultyKey(int difficulty);

    // A tier dug beyond the last task's holds the star back until it has that level, too.
    static std::optional<TableBlockReward> Laggard(int mineId);
    static void Finish(int mineId); // asks for it, or says what is missing
};
