#pragma once

enum class LoadingType {
    Login = 0,       // the game has just started
    Game = 1,        // into a mine
    BackToLogin = 2, // once more from the log-in on
};

// How the loading window opens.
struct LoadingUIOpenData {
    LoadingType openType{};
    int areaId = -1; // the mine to enter
};
