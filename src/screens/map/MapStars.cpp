#include "screens/map/MapStars.h"
#include "engine/ui/UiRoot.h"
#include <cmath>

MapStars::MapStars(const UiComponent* map)
    : map(map), far(FindSprite("map/stars_far")), near(FindSprite("map/stars_near")) {}

void MapStars::Draw(Renderer& renderer, const Affine& world, float alpha) {
    const float width = UiRoot::I().Width(), height = UiRoot::I().Height();
    const Vec2 middle = map->LocalMatrix().Inverse() * Vec2{width / 2, height / 2}; // what the player looks at
    Paint paint;
    paint.tint.a = uint8_t(255 * alpha);
    for (auto [layer, share] : {std::pair{far, 0.12f}, {near, 0.3f}}) {
        if (!layer) continue;
        const float zoom = 1 + (map->ScaleX() - 0.7f) * share, side = layer->w * zoom;
        float x = std::fmod(-middle.x * share, layer->w) * zoom, y = std::fmod(-middle.y * share, layer->h) * zoom;
        for (float top = y; top < height; top += side)
            for (float left = x; left < width; left += side)
                renderer.Draw(layer, world * Affine{zoom, 0, 0, zoom, left, top}, paint);
    }
}
