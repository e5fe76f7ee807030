#pragma once
#include "engine/gfx/Types.h"
#include "engine/time/Tween.h"

// Trembles and calms down. `set` gets a new offset in each frame, at first up to `amplitude` each way, and none at the end.
//
//     Shake({12, 12}, 0.4f, [=](Vec2 by) { card->SetPosition(from.x + by.x, from.y + by.y); }).Bind(card->lifetime);
Tween Shake(Vec2 amplitude, float seconds, std::function<void(Vec2 offset)> set);
