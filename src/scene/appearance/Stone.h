#pragma once
#include "engine/gfx/Sprite.h"
#include "scene/appearance/SceneryRecords.h"

// A stone as the scenery records place it. Design pixels, y down, from the lower left corner of its group.
struct Stone {
    const Sprite* sprite = nullptr;
    Affine place;
    bool den = false; // a creature lives in it
    float left = 0;   // its left edge
    float top = 0;    // height of its upper edge above the group's lower one

    Stone(const MapDecorateInfo& info, const MapResourceDecorateSprite& ores);
};
