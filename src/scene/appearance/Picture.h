#pragma once
#include "engine/gfx/Renderer.h"
#include "scene/MineUtils.h"

// Which point of a picture its position names.
enum class PosType { Center, CenterTop, CenterBottom, LeftBottom, LeftTop, LeftCenter, RightTop, RightBottom, RightCenter };

// A still picture of the scenery: design pixels, x from the middle of the mine, y upwards from `base` (world).
struct Picture {
    const Sprite* sprite = nullptr;
    float x = 0, y = 0;
    PosType anchor = PosType::Center;
    bool mirrored = false; // in its own place

    void Draw(Renderer& renderer, const Affine& world, float base, float scale = 1) const {
        if (!sprite) return;
        using enum PosType;
        float w = sprite->w * scale, h = sprite->h * scale;
        float left = anchor <= CenterBottom ? -w / 2 : anchor <= LeftCenter ? 0 : -w;
        float top = anchor == CenterTop || anchor == LeftTop || anchor == RightTop      ? 0
                    : anchor == Center || anchor == LeftCenter || anchor == RightCenter ? -h / 2
                                                                                        : -h;
        float k = mirrored ? -scale : scale;
        Affine place = {k, 0, 0, scale, x + left + (mirrored ? w : 0), -base * 100 - y + top};
        renderer.Draw(sprite, world * place);
    }
};
