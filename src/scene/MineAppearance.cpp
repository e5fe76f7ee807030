/*
 * Passes changes in the mine on to the parts that draw it. InitWithData() builds these parts and
 * must come before the other calls, which use them unchecked. InitTiers() then sets levels and
 * depth, and UpdateDepth() follows later openings. Update() moves the animated parts on.
 */
#include "scene/MineAppearance.h"
#include "rules/BoostLogic.h"
#include "rules/Calculation.h"
#include "scene/GameQuick.h"
#include "state/goods/CompBag.h"

MineAppearance::Parts::Parts(GameScene& scene, const MapResource& resource, const MapResourceDecorateSprite& ores)
    : BackGround(scene, resource), Stone(scene, ores), Barrier(scene, resource), MineTier(scene, resource, ores), Shaft(scene),
      Houses(scene) {
    // The lambda keeps this object's address, so Parts must stay where it was built; emplace()
    // constructs it in place.
    scene.Layer(MineUtils::Z_TOP)->Make<DrawNode>()->draw = [this](Renderer& r, const Affine& world, float) {
        Lighting.Draw(r, world);
    };
}

void MineAppearance::InitWithData() { parts.emplace(scene, GameQuick::Resource(), GameQuick::Sprites()); }

void MineAppearance::InitTiers(const std::vector<GameSceneEntityParam>& entities) {
    int depth = 0;
    for (auto& entity : entities) {
        if (entity.area != AreaType::Miner) continue;
        depth++;
        UpdateTierInfo(entity.tierId, entity);
    }
    // Goes past UpdateDepth(), so tiers that are already there set off no opening effect.
    SetDepth(depth);
}

void MineAppearance::SetDepth(int depth) {
    preDepth = depth;
    parts->Stone.OnDepthChange(depth);
    parts->Barrier.OnDepthChange(depth);
    parts->Shaft.OnDepthChange(depth);
}

void MineAppearance::UpdateDepth(int depth) {
    // Repeated reports of the same depth end here, or the effect would play again.
    if (depth == preDepth) return;
    SetDepth(depth);
    if (depth > 0) parts->Barrier.ShowEffect(depth, false);
}

void MineAppearance::UpdateTierInfo(int tierId, const GameSceneEntityParam& info) {
    parts->MineTier.RefreshWithData(tierId, info.level);
}
void MineAppearance::UpdateNewFloor(const GameSceneNewFloorParam& info) { parts->Barrier.UpdateNewFloorParam(info); }
void MineAppearance::ShowWorkEffect(bool state) { parts->Houses.ShowWorkEffect(state); }

void MineAppearance::UpdateBoostEffectState() {
    // The strongest running boost counts, not their sum: 2 and 5 give 5. Without a strength factor
    // above 1 the rate stays 0.
    double rate = 0;
    if (Calculation::I().StrengthFactor() > 1)
        for (auto* boost : BoostLogic::Running(BoostEffectType::Online)) rate = std::max(rate, double(boost->boostTimes));
    parts->Houses.ShowBoost(rate);
}

void MineAppearance::ShowLighting(AreaType area, int tierId) {
    Vec2 from;
    // The car's place is read at this moment; the tier id doesn't matter for it. Other areas, or a
    // tier that doesn't exist, give no bolt.
    if (area == AreaType::Elevator) from = scene.Elevator.GetCar();
    else if (area == AreaType::Miner && scene.MineTier.GetTier(tierId)) from = ElevatorLight::BoxPosition(tierId);
    else return;
    auto to = parts->Houses.Warehouse();
    parts->Lighting.ShowLight(area, tierId, MineUtils::ToNode(from.x, from.y), MineUtils::ToNode(to.x, to.y));
}

void MineAppearance::Update(float dt) {
    parts->Lighting.Update(dt);
    parts->Stone.Update(dt);
    parts->MineTier.Update(dt);
    parts->Houses.Update(dt);
}
