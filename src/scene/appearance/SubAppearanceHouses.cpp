/*
 * Draws the two houses on the ground, the ore heap and two looping effects. The constructor makes
 * the nodes once; later calls change numbers, tint or visibility, and the draw callbacks read the
 * numbers each frame. AddToHeap sets a target, which Update lowers while the shown heap follows
 * it.
 */
#include "scene/appearance/SubAppearanceHouses.h"
#include "scene/GameQuick.h"
#include "scene/appearance/SceneryRecords.h"

static constexpr float Base = MineUtils::GroundStartHeight;

static Vec2 offset(const std::vector<int>& px) { return px.size() > 1 ? Vec2{float(px[0]), float(px[1])} : Vec2{}; }

static SkeletonNode* addEffect(Node* layer, const char* name, Vec2 at) {
    auto effect = layer->Make<SkeletonNode>(name);
    effect->position = MineUtils::ToNode(at.x * 0.01f, Base + at.y * 0.01f);
    effect->visible = false;
    // Plays from the start while hidden, so showing it later takes no more than the visible flag.
    effect->skeleton.Play("animation", true);
    return effect;
}

SubAppearanceHouses::SubAppearanceHouses(GameScene& scene) {
    auto& record = SceneryRecords::I().House;
    left = FindSprite(record.LeftHouse), right = FindSprite(record.RightHouse), ore = FindSprite("world/ore_heap");
    leftAt = Vec2{-375, 0} + offset(record.LeftHouseOffset);
    auto inset = offset(record.RightHouseOffset);
    // The offset points inwards here: 20 px put the corner at 355.
    rightAt = {375 - inset.x, inset.y};

    Node* elevator = scene.Layer(MineUtils::Z_ELEVATOR + MineUtils::Z_ELEVATOR_HOUSE);
    elevator->Make<DrawNode>()->draw = [this](Renderer& r, const Affine& world, float) {
        Picture{left, leftAt.x, leftAt.y, PosType::LeftBottom}.Draw(r, world, Base);
    };
    Node* warehouse = scene.Layer(MineUtils::Z_WAREHOUSE + MineUtils::Z_WAREHOUSE_HOUSE);
    warehouse->Make<DrawNode>()->draw = [this](Renderer& r, const Affine& world, float) {
        Picture{right, rightAt.x, rightAt.y, PosType::RightBottom}.Draw(r, world, Base);
        constexpr float GateX = 222, Least = 0.05f; // px from the right edge
        if (heap > Least) Picture{ore, rightAt.x - GateX, rightAt.y, PosType::CenterBottom}.Draw(r, world, Base, heap);
    };
    work = addEffect(elevator, MineUtils::Eff_W2W, leftAt + Vec2{left ? left->w / 2 : 0, left ? left->h / 2 : 0});
    if (auto& ore = GameQuick::Sprites().EffW2W; !ore.empty()) work->skeleton.Slot("kuang", FindSprite(ore));
    // Needs right and rightAt, which are set above. The result is in world units, while addEffect
    // wants pixels above Base.
    auto middle = Warehouse();
    glow = addEffect(
        warehouse, MineUtils::Eff_ItemBoost,
        {middle.x * 100 + MineUtils::WarehouseEffectOffset[0], (middle.y - Base) * 100 + MineUtils::WarehouseEffectOffset[1]});
}

// It grows with each load and is sold off little by little.
void SubAppearanceHouses::Update(float dt) {
    constexpr float SaleSeconds = 12, Quickness = 5;
    delivered = std::max(0.f, delivered - dt / SaleSeconds);
    // At dt 0.1 half of the gap closes; from 0.2 on the share is capped at 1, so a slow frame
    // can't overshoot.
    heap += (delivered - heap) * std::min(1.f, Quickness * dt);
}

Vec2 SubAppearanceHouses::Warehouse() const {
    if (!right) return {rightAt.x * 0.01f, Base};
    return {(rightAt.x - right->w / 2) * 0.01f, Base + (rightAt.y + right->h / 2) * 0.01f};
}

void SubAppearanceHouses::ShowWorkEffect(bool state) {
    // Counts carriers: with two at work the first to end leaves 1, and the effect stays. An end
    // too many is held at 0.
    effNeedCount = std::max(0, effNeedCount + (state ? 1 : -1));
    work->visible = effNeedCount > 0;
}

void SubAppearanceHouses::ShowBoost(double rate) {
    glow->visible = rate > 1;
    if (rate > 1) glow->skeleton.tint = Color::Hex(MineUtils::GetColorInRate(rate));
}
