/*
 * Turns a stone's record into a ready transform; with an unknown type or picture the sprite stays
 * null and the rest keeps its defaults.
 */
#include "scene/appearance/Stone.h"

static float at(const std::vector<float>& list, size_t i, float missing) { return i < list.size() ? list[i] : missing; }

Stone::Stone(const MapDecorateInfo& info, const MapResourceDecorateSprite& ores) {
    // A negative type becomes a huge number here and fails the range check.
    auto type = size_t(info.Type);
    if (type < ores.DecorateSprite.size()) sprite = FindSprite(ores.DecorateSprite[type]);
    if (!sprite) return;
    den = info.Type == MapResourceDecorateSprite::Den;
    Vec2 scale = {at(info.Scale, 0, 1), at(info.Scale, 1, 1)};
    float x = at(info.Position, 0, 0) * 100, y = at(info.Position, 1, 0) * 100;
    // Moved by half its size first, so that the picture scales and turns around its middle.
    place = Affine::Place({x, -y}, -at(info.Rotation, 2, 0), scale) * Affine::Move(-sprite->w / 2, -sprite->h / 2);
    left = x - sprite->w * scale.x / 2;
    top = y + sprite->h * scale.y / 2;
}
