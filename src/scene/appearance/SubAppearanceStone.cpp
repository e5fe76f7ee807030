/*
 * Draws the stones of the undug rock in blocks of five tiers and lets lights twinkle on deep
 * tiers. Depth steers both: it cuts off stones that reach into dug space and ends the twinkles of
 * opened tiers. Update moves the animations and gives a finished twinkle a new place; the draw
 * callback paints the stones first and the twinkles over them. One creature skeleton serves all
 * dens, so they move in step.
 */
#include "scene/appearance/SubAppearanceStone.h"
#include "core/Util.h"
#include "scene/GameScene.h"

SubAppearanceStone::SubAppearanceStone(GameScene& scene, const MapResourceDecorateSprite& ores)
    : scene(scene), creature(MineUtils::Creature) {
    creature.Play("animation", true);
    for (auto& detail : SceneryRecords::I().Decorate.BlockDecorate) {
        auto& block = blocks.emplace_back();
        for (auto& info : detail.DecorateList) block.emplace_back(info, ores);
    }
    for (int tier = FirstTwinkleTier; tier <= CalcUtil::MaxCorridorCount; tier++)
        for (int i = 0; i < TwincleNum; i++) twinkles.push_back({Skeleton(MineUtils::Eff_StoneLight), tier});
    Node* layer = scene.Layer(MineUtils::Z_STONE);
    layer->Make<DrawNode>()->draw = [this](Renderer& r, const Affine& world, float) {
        DrawStones(r, world);
        DrawTwinkles(r, world);
    };
}

// A block ends where the tiers begin, or below the plan of the next one: stones that reach higher are gone.
void SubAppearanceStone::DrawStones(Renderer& renderer, const Affine& world) {
    constexpr float Height = MineUtils::MineTierHeight, PlanHeight = 140;
    const float dug = Height * float(depth) + (scene.MineTier.newFloor.IsPlanned() ? PlanHeight : 0);
    // At depth 7 this starts with 6 / 5 = 1, the block of tiers 6 to 10.
    for (int i = std::max(0, (depth - 1) / BlockTiers); i < int(blocks.size()); i++) {
        float bottom = -MineUtils::MineTierY(BlockTiers * i + BlockTiers - 1) * 100;
        if (!renderer.Visible({-375, bottom - Height * BlockTiers, 750, Height * BlockTiers}, world)) continue;
        // For that block at depth 7 this is 10 - 7 = 3 tiers, and 140 px less when the next floor
        // is planned.
        float rock = Height * float(BlockTiers * (i + 1)) - dug; // height of what is undug
        Affine group = world * Affine::Move(-375, bottom);
        for (auto& stone : blocks[size_t(i)])
            if (stone.top <= rock) {
                renderer.Draw(stone.sprite, group * stone.place);
                if (stone.den)
                    creature.Draw(renderer, group * stone.place * Affine::Move(stone.sprite->w / 2, stone.sprite->h / 2));
            }
    }
}

// ---------- twinkles ----------

bool SubAppearanceStone::IsShown(const TwinkleEffect& twinkle) const {
    float y = MineUtils::MineTierY(twinkle.tierId - 1) + MineUtils::MineTierMiddle;
    // The margin of 2 world units also lets in tiers whose middle is just off the screen.
    return depth < twinkle.tierId && std::fabs(y - scene.Camera.Y()) < scene.Camera.Height() / 2 + 2;
}

void SubAppearanceStone::TwinkleElsewhere(TwinkleEffect& twinkle) {
    float size = float(Util::RandomInt(50, 150, false)) * 0.01f;
    float x = Util::RandomFloatSimple(-355, 355), y = Util::RandomFloatSimple(10, MineUtils::MineTierHeight - 10);
    twinkle.place = Affine::Place({x, -MineUtils::MineTierY(twinkle.tierId - 1) * 100 - y}, float(Util::RandomInt(0, 360, false)),
                                  {size, size});
    // A small light is quick: size 0.5 plays at double speed.
    twinkle.skeleton.timeScale = 1 / size;
    twinkle.skeleton.Play("animation", false);
}

void SubAppearanceStone::Update(float dt) {
    creature.Update(dt);
    for (auto& twinkle : twinkles) {
        if (!IsShown(twinkle)) continue;
        // Also true before the first play, so a twinkle has its place before it is drawn. Out of
        // view it halts, and goes on when it is seen again.
        if (twinkle.skeleton.Playing().empty()) TwinkleElsewhere(twinkle);
        twinkle.skeleton.Update(dt);
    }
}

void SubAppearanceStone::DrawTwinkles(Renderer& renderer, const Affine& world) {
    for (auto& twinkle : twinkles)
        if (!twinkle.skeleton.Playing().empty() && IsShown(twinkle)) twinkle.skeleton.Draw(renderer, world * twinkle.place);
}
