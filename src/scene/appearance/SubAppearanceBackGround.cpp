/*
 * Paints what lies behind the mine: the sky with its moving figures, the rock in coloured bands of
 * five tiers, and the strip of ground between them. The constructor hangs all of it in the scene's
 * background layer, whose nodes then call DrawSky and DrawGround. These callbacks hold a pointer
 * to this object, so it must stay in place as long as the layer can draw. The figures come from
 * GameEntityFactory and go back there in the destructor.
 */
#include "scene/appearance/SubAppearanceBackGround.h"
#include "core/tables/MapRows.h"
#include "scene/GameEntityFactory.h"
#include "scene/GameScene.h"

SubAppearanceBackGround::SubAppearanceBackGround(GameScene& scene, const MapResource& resource)
    : scene(scene), sky(FindSprite(resource.BackGround)), ground(FindSprite(resource.FirstGround)),
      groundSide(FindSprite(resource.FirstGround + "_side")), strata(FindSprite(resource.Strata)) {
    auto& list = resource.BackGroundColors;
    // A short list repeats its last colour: with 3 colours, the fourth entry and those after it
    // get the third. There is one entry more than bands, because a band runs from its own colour
    // to the next.
    for (size_t i = 0; i <= ColorNum && !list.empty(); i++) colors[i] = Color::Hex(list[std::min(i, list.size() - 1)]);

    Node* layer = scene.Layer(MineUtils::Z_BACKGROUND);
    layer->Make<DrawNode>()->draw = [this](Renderer& r, const Affine& world, float) { DrawSky(r, world); };
    life = layer->Make<Node>();
    life->position = MineUtils::ToNode(0, MineUtils::GroundStartHeight);
    for (auto& name : resource.SkyLife) AddLife(name, "animation");
    for (auto row : DataCache::GetTableDataList<TableMineEffect>([&](auto& row) { return row.MineId == scene.MineId(); })) {
        // Relative to the middle of the mine at ground height. The table counts y upwards and the
        // nodes downwards, hence the minus; a missing number counts as 0.
        auto& place = row->Position;
        AddLife(row->Resource, row->Animation)->position = {place.size() > 0 ? float(place[0]) : 0,
                                                            place.size() > 1 ? -float(place[1]) : 0};
    }
    layer->Make<DrawNode>()->draw = [this](Renderer& r, const Affine& world, float) { DrawGround(r, world); };
    auto creature = layer->Make<SkeletonNode>(MineUtils::Creature);
    creature->position =
        MineUtils::ToNode(0, MineUtils::GroundStartHeight) + Vec2{MineUtils::FirstDenPos[0], MineUtils::FirstDenPos[1]};
    creature->skeleton.Play("animation", true);
}

SubAppearanceBackGround::~SubAppearanceBackGround() {
    for (auto effect : spines) GameEntityFactory::RecoverEffect(effect);
}

WorkerSpine* SubAppearanceBackGround::AddLife(const std::string& name, const std::string& animation) {
    auto effect = GameEntityFactory::GetWorker(name, life);
    effect->Play(animation);
    spines.push_back(effect);
    return effect;
}

void SubAppearanceBackGround::DrawSky(Renderer& renderer, const Affine& world) const {
    life->visible = scene.Camera.Y() + scene.Camera.Height() / 2 > MineUtils::GroundStartHeight; // it rests while nobody looks
    if (!life->visible) return;
    if (!sky) return;
    // Fills both width and height and never shrinks the picture: a view of 750 px over a sky of
    // 500 px asks for at least 1.5.
    float scale = std::max({scene.Camera.Width() * 100 / sky->w, float(MineUtils::SkyHeightScaled) / sky->h, 1.f});
    Picture{sky, 0, 0, PosType::CenterBottom}.Draw(renderer, world, MineUtils::GroundStartHeight, scale);
}

// Two to a band. Each is its neighbours' mirror image, so that the layers run on.
void SubAppearanceBackGround::DrawStrata(Renderer& renderer, const Affine& world, float top, float width, float height) const {
    if (!strata) return;
    // A width of 1500 over a picture of 750 gives 0.5, rounded up to 1: one column on each side,
    // three in all.
    const int beside = int(std::ceil((width / strata->w - 1) / 2)); // the middle one, on wide screens
    for (int column = -beside; column <= beside; column++)
        for (int half = 0; half < 2; half++) {
            const bool mirrored = (column + half) % 2 != 0;
            // A mirrored picture runs to the left from its x, so it starts at the right edge of
            // its column.
            const float left = (float(column) - 0.5f) * strata->w, x = mirrored ? left + strata->w : left;
            const Affine place = {mirrored ? -1.f : 1.f, 0, 0, 1, x, top + height / 2 * float(half)};
            renderer.DrawSized(strata, {0, 0, strata->w, height / 2}, world * place);
        }
}

void SubAppearanceBackGround::DrawGround(Renderer& renderer, const Affine& world) const {
    float width = std::max(scene.Camera.Width() * 100, 750.f), height = 5 * MineUtils::MineTierHeight;
    for (int i = 0; i < ColorNum; i++) {
        // Bands begin at the heights of tiers -1, 4, 9 and so on; one that is out of view is
        // passed over.
        float top = -MineUtils::MineTierY(5 * i - 1) * 100;
        if (!renderer.Visible({-width / 2, top, width, height}, world)) continue;
        renderer.FillRect({-width / 2, top, width, height}, colors[i], colors[i + 1], world);
        DrawStrata(renderer, world, top, width, height);
    }
    // The strip goes on mirrored to both sides, for wide screens; at the right without what is buried there.
    constexpr float Base = MineUtils::GroundStartHeight, Edge = 374; // a pixel under the middle one
    Picture{groundSide, Edge, 0, PosType::LeftTop, true}.Draw(renderer, world, Base);
    Picture{ground, -Edge, 0, PosType::RightTop, true}.Draw(renderer, world, Base);
    // Drawn after its two neighbours, so that it covers their inner edges.
    Picture{ground, 0, 0, PosType::CenterTop}.Draw(renderer, world, Base);
    if (!ground) return;
    constexpr float Fade = 45; // into the colour below
    // Lies over the lowest 45 px of the strip and goes from clear to the first band's colour, so
    // that no hard edge shows.
    renderer.FillRect({-width / 2, ground->h - Base * 100 - Fade, width, Fade}, colors[0].Faded(0), colors[0], world);
}
