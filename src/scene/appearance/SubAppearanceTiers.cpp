/*
 * Draws the room of each open tier: back wall, stairs, rock face with its stones, floor, top and
 * what lies in the soil below. RefreshWithData turns a level into a look and a position of the
 * rock face, and at a milestone sets renewal to 0. Draw notes whether the tier is in view, and
 * Update moves renewal on only if it is, so the change waits for the player. Until renewal reaches
 * 1 the old look is drawn over the new one, with a light at the border.
 */
#include "scene/appearance/SubAppearanceTiers.h"
#include "core/constants/UIId.h"
#include "rules/TierLevelConfig.h"
#include "scene/GameScene.h"
#include "state/Upward.h"

// Design pixels: the room lies between shaft and screen edge, the rock face at its right end.
static constexpr float Left = MineUtils::ElevatorWidth - 375, Right = 375;
static constexpr float FaceLeft = Right - MineUtils::MineStoneWidth;
static constexpr float Rim = 40; // of the face: it is ragged, and no stone lies there
static constexpr float RenewalSeconds = 0.6f;
static constexpr size_t FirstFind = 3; // in DecorateSprite; before it come stones
static constexpr float RoomY = MineUtils::MineTierRoomY, BackY = RoomY + MineUtils::TierBgPos[1];

SubAppearanceTiers::SubAppearanceTiers(GameScene& scene, const MapResource& resource, const MapResourceDecorateSprite& ores)
    : scene(scene), creature(MineUtils::Creature), sparkle(MineUtils::Eff_StoneLight) {
    creature.Play("animation", true);
    for (size_t i = FirstFind; i < ores.DecorateSprite.size(); i++) finds.push_back(FindSprite(ores.DecorateSprite[i]));
    auto& records = SceneryRecords::I();
    auto& base = records.TierBase;
    stair = FindSprite(base.Stair), floor = FindSprite(base.Floor);
    rock = FindSprite(resource.StoneBg), rockLight = FindSprite(resource.StoneLight);
    top = FindSprite(resource.Top), floorLight = FindSprite(resource.FloorLight);
    glow = FindSprite("common/glow_white");
    if (!base.Bg.empty()) FindSprite(base.Bg[0]); // the next tier opens with it
    if (base.FloorLightOffset.size() > 1) lightOffset = {float(base.FloorLightOffset[0]), float(base.FloorLightOffset[1])};

    for (size_t i = 0; i < tiers.size(); i++) {
        if (i < records.Decorate.TierDecorate.size())
            for (auto& info : records.Decorate.TierDecorate[i].DecorateList) tiers[i].stones.emplace_back(info, ores);
        scene.Layer(MineUtils::TierLayer(int(i) + 1, 0))->Make<DrawNode>()->draw = [this, i](Renderer& r, const Affine& world,
                                                                                             float) { Draw(r, world, int(i)); };
    }
}

void SubAppearanceTiers::RefreshWithData(int tierId, int level) {
    if (tierId < 1 || tierId > int(tiers.size())) return;
    auto& tier = tiers[size_t(tierId - 1)];
    tier.opened = true;
    if (tier.level == level) return;
    // From level -1 or 0 no renewal starts, so at the first call the look simply appears. The test
    // needs the old level, which is why tier.level is set after it.
    const bool milestone =
        tier.level > 0 && TierLevelConfig::ReachesMilestone(scene.MineType(), AreaType::Miner, tier.level, level);
    // If another milestone comes while a renewal runs or waits, before keeps the look that was
    // last shown whole. With A to B at 0.4 and C coming, the light starts again, now from A to C.
    if (milestone && tier.renewal >= 1) tier.before = tier.bg;
    if (milestone) tier.renewal = 0;
    tier.level = level;
    tier.stoneOffset = float(level * MineUtils::MineStoneChangeWidth) / CalcUtil::MaxCorridorLevel;
    auto& looks = SceneryRecords::I().TierBase.Bg;
    auto stage = size_t(std::max(0, TierLevelConfig::GetBigUpgradeIndex(scene.MineType(), AreaType::Miner, level)));
    // Stages past the list keep the last look: with 4 looks stage 6 takes index 3.
    tier.bg = looks.empty() ? nullptr : FindSprite(looks[std::min(stage, looks.size() - 1)]);
}

void SubAppearanceTiers::Update(float dt) {
    // inView comes from the last drawn frame. A step may carry renewal past 1, but the drawing
    // code asks for less than 1 before it uses the share.
    for (auto& tier : tiers)
        if (tier.renewal < 1 && tier.inView && Upward::I().GetTopShownUI() == UIId::Game) tier.renewal += dt / RenewalSeconds;
    creature.Update(dt);
    // Counted when a play really starts, so the glint keeps its spot in each room until the
    // animation is over.
    if (sparkle.Playing().empty() && sparkle.Play("animation", false)) sparkles++;
    sparkle.Update(dt);
}

// In the soil under a room lies ore, or under every second one something to discover.
void SubAppearanceTiers::DrawFind(Renderer& renderer, const Affine& world, int index, float base) {
    auto& next = scene.MineTier.newFloor;
    // index counts from 0, so the tier below has the id index + 2.
    if (index + 2 == next.data.tierId && next.IsPlanned()) return; // half of it would look out
    constexpr float Size = 0.52f;
    // Spreads them without chance: indexes 1, 2 and 3 give 97, 194 and 1 px.
    float x = Left + lightOffset.x + float(index * 97 % 290);
    if (index % 2 == 0 || finds.empty()) return Picture{floorLight, x, lightOffset.y}.Draw(renderer, world, base);
    // index is odd here. With 4 finds, 1, 3, 5 and 7 give kinds 0 to 3, and 9 starts again at 0.
    size_t kind = size_t(index / 2) % finds.size();
    const bool den = kind + FirstFind == MapResourceDecorateSprite::Den;
    const float y = den ? 46 : 58; // it is the highest, and stays clear of the floor above
    Picture{finds[kind], x, y}.Draw(renderer, world, base, Size);
    if (den) creature.Draw(renderer, world * Affine{Size, 0, 0, Size, x, -base * 100 - y});
}

// Ore glints here and there, in each tier at another place.
void SubAppearanceTiers::DrawSparkle(Renderer& renderer, const Affine& world, int index, float face, float base) {
    // A hash in place of stored random numbers: the same play and tier give the same spot in every
    // frame. Its bits yield 0 to 127, so up to 101.6 px across, and 0 to 63 px up.
    unsigned chance = unsigned(sparkles * 31 + index * 17) * 2654435761u;
    float x = face + 30 + float(chance >> 8 & 127) * 0.8f, y = 20 + float(chance >> 16 & 63);
    sparkle.Draw(renderer, world * Affine::Move(x, -base * 100 - RoomY - y));
}

// While it is renewed the old look gives way from the shaft on.
void SubAppearanceTiers::DrawBack(Renderer& renderer, const Affine& world, const SubAppearanceOneTier& tier, float base) {
    Picture{tier.bg, Left, BackY, PosType::LeftBottom}.Draw(renderer, world, base);
    if (tier.renewal >= 1 || !tier.before) return;
    const float width = tier.before->w, height = tier.before->h;
    // At renewal 0.25 the right three quarters still show the old look.
    renderer.DrawFilled(tier.before, {Left, -base * 100 - BackY - height, width, height}, Fill::Right, 1 - tier.renewal, world);
}

void SubAppearanceTiers::DrawRenewal(Renderer& renderer, const Affine& world, const SubAppearanceOneTier& tier, float base) {
    if (!tier.before || !glow) return;
    constexpr float Wide = 220;
    const float height = tier.before->h, top = -base * 100 - BackY - height;
    const float x = Left + tier.before->w * tier.renewal;
    // Full until 0.75, then it fades: at 0.9 it has 0.4 left.
    const Color gold = Color::Hex("#FFE9A0").Faded(std::min(1.f, 4 * (1 - tier.renewal)));
    renderer.DrawSized(glow, {x - Wide / 2, top - 40, Wide, height + 80}, world, {gold});
    renderer.DrawSized(glow, {x - Wide / 6, top - 10, Wide / 3, height + 20}, world, {gold});
}

void SubAppearanceTiers::Draw(Renderer& renderer, const Affine& world, int index) {
    constexpr float Height = MineUtils::MineTierHeight;
    auto& tier = tiers[size_t(index)];
    float base = MineUtils::MineTierY(index), face = FaceLeft + tier.stoneOffset;
    tier.inView = tier.opened && renderer.Visible({-375, -base * 100 - Height, 750, Height + 20}, world);
    if (!tier.inView) return;
    using enum PosType;
    DrawBack(renderer, world, tier, base);
    Picture{stair, Left + MineUtils::TierStairPos[0], BackY, LeftBottom, index % 2 == 1}.Draw(renderer, world, base);
    // This one doesn't move with the level. Its right edge lies 20 px beyond the place that the
    // face reaches at MaxCorridorLevel.
    Picture{rockLight, Right + MineUtils::MineStoneChangeWidth - MineUtils::MineStoneWidth + 20, BackY, RightBottom}.Draw(
        renderer, world, base);
    Picture{rock, face, BackY, LeftBottom}.Draw(renderer, world, base);
    // Its far side, on wide screens.
    Picture{rock, face + (rock ? rock->w - 1 : 0), BackY, LeftBottom, true}.Draw(renderer, world, base);
    // Stones are placed from FaceLeft, not from face, so they stay put while the rock recedes. At
    // an offset of 30 those with a left of up to 70 are gone.
    for (auto& stone : tier.stones)
        if (FaceLeft + stone.left > face + Rim) // the others have been dug away
            renderer.Draw(stone.sprite, world * Affine::Move(FaceLeft, -base * 100 - RoomY) * stone.place);
    DrawSparkle(renderer, world, index, face, base);
    if (tier.renewal < 1) DrawRenewal(renderer, world, tier, base);
    Picture{floor, Right, RoomY, RightTop}.Draw(renderer, world, base);
    Picture{floor, Right, RoomY, LeftTop, true}.Draw(renderer, world, base);
    Picture{top, Left, Height, LeftTop}.Draw(renderer, world, base);
    Picture{top, Left + (top ? top->w / 2 : 0), Height, LeftTop, true}.Draw(renderer, world, base);
    DrawFind(renderer, world, index, base);
}
