#pragma once
#include "core/constants/UIId.h"

// Open parameters of the windows that the rules open themselves.

enum class LoadingType {
    Login = 0,       // the game has just started
    Game = 1,        // into a mine
    BackToLogin = 2, // once more from the log-in on
};

struct LoadingUIOpenData {
    LoadingType openType{};
};

struct MainUIParam { // the hub
    UIId fromUI = UIId::None; // the screen the player came from
};
