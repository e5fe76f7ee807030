#pragma once
#include "state/news/GameSceneParam.h"
#include <optional>

// What the rules tell the scene. Each record travels by value under the event named above it;
// the scene ignores news of a mine it doesn't show.
struct GameEventDataBase {
    int mineId = 0;
};

// GameUpdateEntity: levels, managers or ore of some parts have changed; a part new to the scene is added.
struct GameUpdateEntityEventData : GameEventDataBase {
    std::vector<GameSceneEntityParam> list;
};

// GameUpdateNewFloor
struct GameUpdateNewFloorEventData : GameEventDataBase {
    GameSceneNewFloorParam info;
};

// GameOutput: the warehouse has sold ore.
struct GameOutputEventData : GameEventDataBase {
    double num = 0;
    bool isBoost = false; // some boost runs
};

enum class GameManagerActType {
    Update = 0,
    Hire = 1,
    UnHire = 2,
    Set = 3,        // sent to work
    Revocation = 4, // taken off work
};

// GameUpdateManager
struct GameUpdateManagerEventData : GameEventDataBase {
    AreaType area{};
    bool isSuper = false;
    int managerId = 0;
    int tierId = 0;
    GameManagerActType actType{};
    std::optional<GameSceneManagerParam> info; // none when the manager has gone
};

// GameUpdateManagerList
struct GameUpdateManagerListEventData : GameEventDataBase {
    std::vector<GameSceneManagerParam> list;
};

// GameStartWorker: the player tapped the workers of that part.
struct GameStartWorderEventData : GameEventDataBase {
    AreaType area{};
    int tierId = 0;
};

// GameWorkerPropChange
struct GameUpdateWorkerPropertyEventData : GameEventDataBase {
    std::vector<GameWorkerPropertyInfo> props;
};

// GameUpdateSkin
struct GameUpdateSkinEventData : GameEventDataBase {
    GameSceneSkinParam skin;
};

// GameSpecialSkill: a manager's special skill has paid.
struct GameSpecialSkillEventData : GameEventDataBase {
    AreaType area{};
    int tierId = 0;
    int skillId = 0;
    SkillEffectType skType{};
    double origenNum = 0; // what a piggy bank held, else the cash paid
    double effctNum = 0;  // the cash paid
};

// GameRemoveSuperBoss: a rented super manager has left.
struct GameRemoveSuperBossEventData : GameEventDataBase {
    int tierId = 0;
    AreaType area{};
    int superBossId = 0;
    std::optional<GameSceneManagerParam> newBossInfo; // who works there now
};
