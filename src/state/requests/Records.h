#pragma once
#include "core/Record.h"
#include "core/constants/Enums.h"

// One reward of a chest, an expedition, an event or the sign-in. Lists of rewards hold them by value.
struct RewardInfo {
    RewardType type{1}; // Item
    int value = 0;      // id of the item, super manager, skin, badge or collage piece
    int num = 1;
    bool autoUse = false;
    bool signExtra = false; // the bonus of consecutive sign-ins
    FIELDS(RewardInfo, type, value, num, autoUse, signExtra)
};

// A skin won from a chest, with its level and cards before and after.
struct RewardSkinInfo {
    int id = 0;
    int num = 0;
    int preLv = 1, curLv = 1;
    int preNum = 0, curNum = 0;
    bool levelUp = false;
    FIELDS(RewardSkinInfo, id, num, preLv, curLv, preNum, curNum, levelUp)
};

// Ore held by one part of the running mine, reported by the scene.
struct SyncTierInfo {
    AreaType area{};
    int tierId = 0;
    double cache = 0;
    FIELDS(SyncTierInfo, area, tierId, cache)
};
