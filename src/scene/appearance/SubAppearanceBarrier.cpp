/*
 * Draws a band of hard rock before every fifth tier and bursts it when its barrier goes. Depth
 * changes and news of the next floor both end in Refresh, which sets each band's active flag and
 * tells the UI where its reward belongs. Draw reads those flags each frame. Until the first
 * Refresh no band is active, so none is drawn.
 */
#include "scene/appearance/SubAppearanceBarrier.h"
#include "scene/GameQuick.h"

static constexpr int Tiers = 5; // between two barriers

// World height of the middle of the band before tier 5 * index + 6.
static float bandY(int index) { return MineUtils::MineTierY(Tiers * (index + 1)) + MineUtils::MineTierMiddle; }

SubAppearanceBarrier::SubAppearanceBarrier(GameScene& scene, const MapResource& resource) : scene(scene) {
    for (auto& band : resource.Barriers)
        barriers.push_back({FindSprite(band.Bg), FindSprite(band.Stone), FindSprite(band.SideUp), FindSprite(band.SideBottom)});
    scene.Layer(MineUtils::Z_BARRIER)->Make<DrawNode>()->draw = [this](Renderer& r, const Affine& world, float) {
        Draw(r, world);
    };
    effect = scene.Layer(MineUtils::Z_TOP - 1)->Make<SkeletonNode>();
    effect->visible = false;
    effect->skeleton.onComplete = [this] { effect->visible = false; };
}

SubAppearanceBarrier::~SubAppearanceBarrier() {
    // The tween writes into barriers through this, so it has to end first.
    bursting.Kill();
    if (auto ui = GameQuick::UI())
        for (size_t i = 0; i < barriers.size(); i++) ui->ShowBarrierReward(int(i), {}, false);
}

void SubAppearanceBarrier::OnDepthChange(int newDepth) {
    depth = newDepth;
    Refresh();
}

// A band stands until its tier opens, the next one only while its barrier isn't removed.
void SubAppearanceBarrier::Refresh() {
    for (int i = 0; i < int(barriers.size()); i++) {
        int tier = Tiers * (i + 1) + 1;
        auto& band = barriers[size_t(i)];
        // Index 0 gives tier 6. At depth 5 the band stands while the news names another tier or
        // says that 6 still has its barrier; at depth 6 it is off in any case.
        band.active = depth < tier && (lastNewFloorInfo.tierId != tier || lastNewFloorInfo.isBarrier);
        if (auto ui = GameQuick::UI()) ui->ShowBarrierReward(i, {0, bandY(i)}, band.active);
    }
}

void SubAppearanceBarrier::UpdateNewFloorParam(const GameSceneNewFloorParam& info) {
    // Compared before the old news is overwritten. That starts with tier 0, so the first news of a
    // real tier can't set off a burst.
    bool removed = info.tierId == lastNewFloorInfo.tierId && lastNewFloorInfo.isBarrier && !info.isBarrier;
    if (removed) Burst(info.tierId);
    lastNewFloorInfo = info;
    Refresh();
}

// The band is gone before the dust is.
void SubAppearanceBarrier::Burst(int tierId) {
    ShowEffect(tierId, true);
    for (int i = 0; i < int(barriers.size()); i++) {
        if (tierId != Tiers * (i + 1) + 1) continue;
        // Refresh turns the band off right after this, but Draw keeps an inactive one as long as
        // its strength is below 1. Going back to 1 at the end hides it.
        bursting = Tween::Value(1, 0, 0.3f, [this, i](float strength) { barriers[size_t(i)].strength = strength; });
        bursting.Then([this, i] { barriers[size_t(i)].strength = 1; });
    }
}

void SubAppearanceBarrier::ShowEffect(int tierId, bool barrier) {
    effect->skeleton.Load(barrier ? MineUtils::EffUnlockBarrier2 : MineUtils::EffUnlockBarrier);
    effect->visible = effect->skeleton.Play("animation", false);
    effect->position = MineUtils::ToNode(0, MineUtils::MineTierY(tierId - 1) + MineUtils::MineTierMiddle);
}

void SubAppearanceBarrier::Draw(Renderer& renderer, const Affine& world) const {
    float width = scene.Camera.Width() * 100;
    for (int i = 0; i < int(barriers.size()); i++) {
        auto& [bg, stone, sideUp, sideBottom, active, strength] = barriers[size_t(i)];
        float middle = -bandY(i) * 100, height = stone ? stone->h : 0;
        if ((!active && strength >= 1) || !renderer.Visible({-width / 2, middle - height, width, height * 2}, world)) continue;
        Affine band = world * Affine::Move(0, middle);
        const Paint paint{Color{}.Faded(strength)};
        // The strip ends at the shaft's right edge, x = ElevatorWidth - 375. With a width of 750
        // it starts at -375 and is just ElevatorWidth long.
        const float beside = MineUtils::ElevatorWidth - 375 + width / 2; // the rest lay behind the cleared room
        const float shown = active ? width : beside;
        renderer.DrawSized(bg, {-width / 2, -height / 2 - 10, shown, height + 20}, band, paint);
        renderer.DrawTiled(stone, {-width / 2, -height / 2, shown, height}, band, paint);
        auto edge = [&](const Sprite* side, float y) {
            if (side) renderer.DrawSized(side, {-width, y - side->h, 2 * width, 2 * side->h}, band, paint);
        };
        edge(sideUp, -height / 2 - 20);
        edge(sideBottom, height / 2 + 20);
    }
}
