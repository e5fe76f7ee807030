/*
 * Scatters a fixed set of stars once and draws them shifted by a share of the map's movement. Draw
 * works out each place afresh from the map's present matrix and the seconds gone by, so no star's
 * position is kept from frame to frame.
 */
#include "screens/map/MapStars.h"
#include "engine/ui/UiRoot.h"
#include <cmath>
#include <random>

static constexpr int Count = 110, Sparks = 12;
static constexpr float Margin = 24;

MapStars::MapStars(const UiComponent* map) : map(map), dot(FindSprite("map/star")), spark(FindSprite("map/spark")) {
    std::mt19937 dice(8); // the same sky every time
    auto roll = [&dice] { return float(dice() % 10000) / 10000; };
    const Color colours[] = {{255, 255, 255}, {255, 233, 160}, {190, 235, 255}};
    for (int i = 0; i < Count; i++) {
        const float depth = roll();
        // One depth sets both share and size: at 0 they are 0.05 and 0.35, towards 1 they near
        // 0.35 and 1.
        stars.push_back({roll(), roll(), 0.05f + 0.3f * depth, 0.35f + 0.65f * depth, colours[dice() % 3]});
    }
}

// Whatever leaves the screen on one side comes back on the other.
void MapStars::Draw(Renderer& renderer, const Affine& world, float alpha) {
    const float width = UiRoot::I().Width() + 2 * Margin, height = UiRoot::I().Height() + 2 * Margin;
    const Vec2 seen = map->LocalMatrix().Inverse() * Vec2{width / 2, height / 2}; // what the player looks at
    // The result runs from -Margin to room - Margin. With a room of 1048, 1100 becomes 28 and -10
    // becomes 1014; floor keeps negative places right.
    auto wrap = [](float at, float room) { return at - std::floor(at / room) * room - Margin; };
    for (size_t i = 0; i < stars.size(); i++) {
        const Star& star = stars[i];
        const Sprite* picture = i < Sparks ? spark : dot;
        const float x = wrap(star.x * width - seen.x * star.share, width);
        const float y = wrap(star.y * height - seen.y * star.share, height);
        const float twinkle = 0.8f + 0.2f * std::sin((1 + star.y) * seconds + 100 * star.x); // each at its own pace
        // Half of the lost size is added on each side, so a star shrinks about its middle.
        const float size = star.size * twinkle, inset = (star.size - size) * picture->w / 2;
        Paint paint;
        paint.tint = star.colour.Faded(alpha * star.size * twinkle);
        renderer.Draw(picture, world * Affine{size, 0, 0, size, x + inset, y + inset}, paint);
    }
}
