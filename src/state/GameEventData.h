#pragma once
#include "core/constants/Enums.h"

// What the rules tell the scene; the scene ignores news of a mine it doesn't show.
struct GameEventDataBase {
    int mineId = 0;
};

// GameEvent::GameSpecialSkill: a manager's special skill has paid.
struct GameSpecialSkillEventData : GameEventDataBase {
    AreaType area{};
    int tierId = 0;
    int skillId = 0;
    SkillEffectType skType{};
    double origenNum = 0; // what a piggy bank held, else the cash paid
    double effctNum = 0;  // the cash paid
};
