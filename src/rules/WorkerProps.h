#pragma once

// The figures on which the scene's workers run.
struct GameEntityPropInfo {
    int workerNum = 0;
    double moveSpeed = 0, workSpeed = 0, capacity = 0, wayLength = 0;
    bool operator==(const GameEntityPropInfo&) const = default;
};

// The same at another level, for the level-up window.
struct GameEntityUIPropInfo {
    int workerNum = 0;
    double moveSpeed = 0, workSpeed = 0, capacity = 0, gainPerSecond = 0;
};
