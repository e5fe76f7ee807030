/*
 * Draws the elevator's shaft from the ground down: a middle piece with a number for each tier, a
 * head, a foot and a shadow. Depth is the only state that changes after construction, and each
 * frame builds the shaft from it, so at depth 0 no numbered piece appears. Heights count upwards
 * for Picture but downwards in direct renderer calls, hence the changed signs.
 */
#include "scene/appearance/SubAppearanceShaft.h"
#include "scene/GameScene.h"
#include "scene/appearance/SceneryRecords.h"
#include <cmath>

static constexpr float Middle = MineUtils::ElevatorWidth / 2 - 375; // px

SubAppearanceShaft::SubAppearanceShaft(GameScene& scene) {
    auto& record = SceneryRecords::I().Shaft;
    top = FindSprite(record.Top), mid = FindSprite(record.Mid), end = FindSprite(record.End);
    for (int i = 0; i < 10; i++) digits[i] = FindSprite(MineUtils::StageNumberPath + ("num_" + std::to_string(i)));
    scene.Layer(MineUtils::Z_ELEVATOR)->Make<DrawNode>()->draw = [this](Renderer& r, const Affine& world, float) {
        Draw(r, world);
    };
}

void SubAppearanceShaft::Draw(Renderer& renderer, const Affine& world) const {
    using enum PosType;
    constexpr float Base = MineUtils::GroundStartHeight, Step = MineUtils::MineTierHeight;
    float head = top ? std::floor(top->h) : 0; // its picture is a hair taller and covers the joint
    for (int i = 0; i < depth; i++) {
        // Tier 3 has i = 2 and starts two steps below the head.
        float y = -head - Step * float(i);
        if (!renderer.Visible({Middle - 100, -Base * 100 - y, 200, Step}, world)) continue;
        Picture{mid, Middle, y, CenterTop}.Draw(renderer, world, Base);
        DrawNumber(renderer, world, i + 1, -Base * 100 - y + Step / 2 - MineUtils::TierStageOffset[1]);
    }
    // Drawn after the middle pieces, so that it lies over the first one.
    Picture{top, Middle, 0, CenterTop}.Draw(renderer, world, Base);
    constexpr float FootEnd = 10; // below the last tier, where the next barrier begins
    Picture{end, Middle, -head - Step * float(depth) - FootEnd, CenterBottom}.Draw(renderer, world, Base);
    // A shadow on the rock beside it, seen on wide screens.
    constexpr float Shadow = 7;
    float length = head + Step * float(depth);
    // It ends at the shaft's left edge, Middle - ElevatorWidth / 2 = -375, and so fills -382 to
    // -375.
    renderer.FillRect({Middle - MineUtils::ElevatorWidth / 2 - Shadow, -Base * 100, Shadow, length}, {43, 24, 70, 128}, world);
}

void SubAppearanceShaft::DrawNumber(Renderer& renderer, const Affine& world, int number, float y) const {
    // There is room for two digits, so number must stay below 100. 7 gives an empty slot and one
    // digit; a missing sprite takes no width.
    const Sprite* shown[2] = {number > 9 ? digits[number / 10] : nullptr, digits[number % 10]};
    float width = 0;
    for (auto digit : shown) width += digit ? digit->w : 0;
    float x = Middle - width / 2;
    for (auto digit : shown)
        if (digit) {
            renderer.Draw(digit, world * Affine::Move(x, y - digit->h / 2));
            x += digit->w;
        }
}
