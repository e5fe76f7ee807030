#pragma once
#include "core/constants/Enums.h"

// What happens once in the mine scene; what is true there it sees for itself. Each record travels by value under the event
// named above it; the scene ignores news of a mine it doesn't show.
struct GameEventDataBase {
    int mineId = 0;
};

// GameOutput: the warehouse has sold ore.
struct GameOutputEventData : GameEventDataBase {
    double num = 0;
};

// GameStartWorker: the player tapped the workers of that part.
struct GameStartWorderEventData : GameEventDataBase {
    AreaType area{};
    int tierId = 0;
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
