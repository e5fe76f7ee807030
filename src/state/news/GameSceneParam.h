#pragma once
#include "core/DateTime.h"
#include "core/constants/Enums.h"
#include "rules/WorkerProps.h"
#include <array>
#include <string>
#include <vector>

// All that the mine scene knows of the player: plain records, built by GameParamTransform when a mine is
// entered, and again whenever something has changed.

// A part of the mine with its workers: a miner tier, the elevator or the warehouse.
struct GameSceneEntityParam {
    AreaType area{};
    int level = 0;
    int tierId = 0;     // 1 for the elevator and the warehouse
    double cashNum = 0; // ore in its store
    int managerId = 0;  // 0: none
    bool isSuperManager = false;
    GameEntityPropInfo workerProp; // no workers when the mine isn't calculated
};

enum class BarrierState {
    None = 0,      // a plain tier
    UnStarted = 1, // the wait has to be paid for
    Started = 2,
    Over = 3, // can be removed
};

// The next tier to open.
struct GameSceneNewFloorParam {
    int tierId = 0;
    bool isBarrier = false;
    BarrierState state{};
    double unlockCost = 0;                 // of the tier, or of its barrier
    DateTime startTime;                    // of the barrier's wait
    int64_t totalTime = 0, reduceTime = 0; // seconds it lasts, seconds taken off by videos
    DateTime nextAdTime;                   // when the next video counts; minimum: now
    double skipFactor = 0;
};

enum class GameManagerState { NONE = 0, READY = 1, USING = 2, COOLDOWN = 3 };

struct GameSceneManagerParam {
    bool isSuper = false;
    AreaType area{}; // where it can work
    int managerId = 0;
    int skillId = 0;
    double skillValue = 1;
    SkillEffectType skillType = NoEffect;
    GameManagerState state{};
    DateTime stateStartTime;
    double stateNeedTime = 0;        // seconds; -1: no end
    std::string spineName, skinName; // empty without a figure
};

struct GameSceneSkinParam {
    AreaType area{};
    std::string spineName, skinName;
    std::string carName;                    // of the elevator
    std::array<float, 4> color{1, 1, 1, 1}; // r, g, b, a
    bool operator==(const GameSceneSkinParam&) const = default;
};

struct GameSceneParam {
    int mineId = 0;
    int planetId = 0; // its map
    MapType mapType{};
    CashType cashType{};
    double cashNum = 0;
    int curDepth = 0;                         // open miner tiers
    std::string resPath, spritePath;          // scenery and decoration
    std::vector<GameSceneSkinParam> skinList; // miners, elevator, warehouse
    std::vector<GameSceneEntityParam> entities;
    GameSceneNewFloorParam newfloor;
    std::vector<GameSceneManagerParam> managers;      // of this mine
    std::vector<GameSceneManagerParam> superManagers; // all that the player has
    int guideClick = 0;                               // how far its first ore came, see GameGuideCtrl.cpp
};
