/*
 * Draws jagged bolts that flicker for half a second. ShowLight makes or renews a station's bolt,
 * Update ages it and gives it a new random line about every 0.05 seconds, and Draw paints the
 * latest one. A new bolt has no line before its first Update, so Draw passes it over.
 */
#include "scene/appearance/LightingEffect.h"
#include "core/Util.h"
#include <algorithm>

static constexpr float LightingTime = 0.5f, LightingInterval = 0.05f;
static constexpr float Displacement = 400, Detail = 100; // px that the middle may leave the straight way; the finest bend

void LightingEffectMgr::ShowLight(AreaType area, int tierId, Vec2 start, Vec2 end) {
    auto bolt = std::find_if(bolts.begin(), bolts.end(), [&](auto& b) { return b.TargetArea == area && b.TargetTier == tierId; });
    if (bolt == bolts.end()) bolt = bolts.insert(bolt, LightingEffect{area, tierId});
    bolt->start = start, bolt->end = end;
    bolt->left = LightingTime;
}

void LightingEffectMgr::Update(float dt) {
    std::erase_if(bolts, [&](auto& bolt) { return (bolt.left -= dt) <= 0; });
    for (auto& bolt : bolts) {
        if ((bolt.fresh -= dt) > 0) continue;
        bolt.fresh = LightingInterval;
        bolt.line.clear();
        CollectLinPos(bolt.line, bolt.start, bolt.end, Displacement);
        // CollectLinPos adds only the start of each piece, so the very last point is still to
        // come.
        bolt.line.push_back(bolt.end);
    }
}

void LightingEffectMgr::CollectLinPos(std::vector<Vec2>& line, Vec2 start, Vec2 end, float displace) {
    // Halving 400 gives 200, 100 and 50, where it stops: 8 pieces and, with the end, 9 points.
    if (displace < Detail) return line.push_back(start);
    auto bend = [&] { return Util::RandomFloatSimple(-displace / 2, displace / 2); };
    Vec2 middle = (start + end) * 0.5f + Vec2{bend(), bend()};
    CollectLinPos(line, start, middle, displace / 2);
    CollectLinPos(line, middle, end, displace / 2);
}

void LightingEffectMgr::Draw(Renderer& renderer, const Affine& world) const {
    for (auto& bolt : bolts) {
        if (bolt.line.empty()) continue;
        auto line = [&](float width, Color color) {
            renderer.Line(bolt.line.data(), int(bolt.line.size()), width, color, world);
        };
        // Wide and faint first, narrow and bright last, so that the core lies on its glow.
        line(22, {255, 208, 74, 60});
        line(12, {255, 224, 110, 150});
        line(5, {255, 253, 230, 255});
    }
}
