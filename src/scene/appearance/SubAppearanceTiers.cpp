#include "scene/appearance/SubAppearanceTiers.h"
#include "rules/TierLevelConfig.h"
#include "scene/GameScene.h"

// Design pixels: the room lies between shaft and screen edge, the rock face at its right end.
static constexpr float Left = MineUtils::ElevatorWidth - 375, Right = 375;
static constexpr float FaceLeft = Right - MineUtils::MineStoneWidth;
static constexpr size_t FirstFind = 3; // in DecorateSprite; before it come stones
static constexpr float RoomY = MineUtils::MineTierRoomY, BackY = RoomY + MineUtils::TierBgPos[1];

SubAppearanceTiers::SubAppearanceTiers(GameScene& scene, const MapResource& resource, const MapResourceDecorateSprite& ores)
    : scene(scene), creature(MineUtils::Creature), sparkle(MineUtils::Eff_StoneLight) {
    sparkle.Play("animation", true);
    creature.Play("animation", true);
    for (size_t i = FirstFind; i < ores.DecorateSprite.size(); i++) finds.push_back(FindSprite(ores.DecorateSprite[i]));
    auto& records = SceneryRecords::I();
    auto& base = records.TierBase;
    stair = FindSprite(base.Stair), floor = FindSprite(base.Floor);
    rock = FindSprite(resource.StoneBg), rockLight = FindSprite(resource.StoneLight);
    top = FindSprite(resource.Top), floorLight = FindSprite(resource.FloorLight);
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
    tier.level = level;
    tier.stoneOffset = float(level * MineUtils::MineStoneChangeWidth) / CalcUtil::MaxCorridorLevel;
    auto& looks = SceneryRecords::I().TierBase.Bg;
    auto stage = size_t(std::max(0, TierLevelConfig::GetBigUpgradeIndex(scene.MineType(), AreaType::Miner, level)));
    tier.bg = looks.empty() ? nullptr : FindSprite(looks[std::min(stage, looks.size() - 1)]);
}

void SubAppearanceTiers::Update(float dt) {
    creature.Update(dt);
    sparkle.Update(dt);
    sparkleAge += dt;
    if (sparkleAge < sparkle.Duration("animation")) return;
    sparkleAge = 0;
    sparkles++;
}

// In the soil under a room lies ore, or under every second one something to discover.
void SubAppearanceTiers::DrawFind(Renderer& renderer, const Affine& world, int index, float base) {
    constexpr float Size = 0.52f, Y = 58;
    float x = Left + lightOffset.x + float(index * 97 % 290);
    if (index % 2 == 0 || finds.empty()) return Picture{floorLight, x, lightOffset.y}.Draw(renderer, world, base);
    size_t kind = size_t(index / 2) % finds.size();
    Picture{finds[kind], x, Y}.Draw(renderer, world, base, Size);
    if (kind + FirstFind == MapResourceDecorateSprite::Den)
        creature.Draw(renderer, world * Affine{Size, 0, 0, Size, x, -base * 100 - Y});
}

// Ore glints here and there, in each tier at another place.
void SubAppearanceTiers::DrawSparkle(Renderer& renderer, const Affine& world, int index, float face, float base) {
    unsigned chance = unsigned(sparkles * 31 + index * 17) * 2654435761u;
    float x = face + 30 + float(chance >> 8 & 127) * 0.8f, y = 20 + float(chance >> 16 & 63);
    sparkle.Draw(renderer, world * Affine::Move(x, -base * 100 - RoomY - y));
}

void SubAppearanceTiers::Draw(Renderer& renderer, const Affine& world, int index) {
    constexpr float Height = MineUtils::MineTierHeight;
    auto& tier = tiers[size_t(index)];
    float base = MineUtils::MineTierY(index), face = FaceLeft + tier.stoneOffset;
    if (!tier.opened || !renderer.Visible({-375, -base * 100 - Height, 750, Height + 20}, world)) return;
    using enum PosType;
    Picture{tier.bg, Left, BackY, LeftBottom}.Draw(renderer, world, base);
    Picture{stair, Left + MineUtils::TierStairPos[0], BackY, LeftBottom, index % 2 == 1}.Draw(renderer, world, base);
    Picture{rockLight, Right + MineUtils::MineStoneChangeWidth - MineUtils::MineStoneWidth + 20, BackY, RightBottom}.Draw(
        renderer, world, base);
    Picture{rock, face, BackY, LeftBottom}.Draw(renderer, world, base);
    // Its far side, on wide screens.
    Picture{rock, face + (rock ? rock->w - 1 : 0), BackY, LeftBottom, true}.Draw(renderer, world, base);
    for (auto& stone : tier.stones)
        if (FaceLeft + stone.left > face) // the others have been dug away
            renderer.Draw(stone.sprite, world * Affine::Move(FaceLeft, -base * 100 - RoomY) * stone.place);
    DrawSparkle(renderer, world, index, face, base);
    Picture{floor, Right, RoomY, RightTop}.Draw(renderer, world, base);
    Picture{floor, Right, RoomY, LeftTop, true}.Draw(renderer, world, base);
    Picture{top, Left, Height, LeftTop}.Draw(renderer, world, base);
    Picture{top, Left + (top ? top->w / 2 : 0), Height, LeftTop, true}.Draw(renderer, world, base);
    DrawFind(renderer, world, index, base);
}
