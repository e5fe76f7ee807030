#pragma once
#include "core/constants/Enums.h"
#include <string>

// Open parameters of the windows that the rules open themselves.

enum class LoadingType {
    Login = 0,       // the game has just started
    Game = 1,        // into a mine
    BackToLogin = 2, // once more from the log-in on
};

struct LoadingUIOpenData {
    LoadingType openType{};
};

struct SimplePopData {
    std::string title, describe; // localisation keys; a text that is none stands for itself
};

struct MainUIParam { // the hub
    UIId fromUI{};   // the screen the player came from
};
