/*
 * Draws the curved branches between studies and lets a spark carry light along them. Grow turns
 * the cells' places into curves, and Update lights those whose lower study has a level. Light
 * starts sparks, Tick moves them on, and a spark that arrives refreshes the upper cell and makes
 * it grow. Branches hold plain pointers to the cells, so Grow has to run again if the cells are
 * moved or replaced.
 */
#include "screens/research/ResearchBranches.h"
#include "core/Clock.h"
#include "core/tables/ResearchRows.h"
#include "engine/gfx/Sprite.h"
#include "engine/ui/UiRoot.h"
#include "screens/research/ResearchItemCell.h"
#include <algorithm>
#include <cmath>

static constexpr float SparkTime = 0.45f;          // seconds from one study to the next
static constexpr float DotGap = 26, DotSpeed = 14; // of the light that flows in a branch

static int depthOf(int researchId) {
    // Counts the steps down to the root: a study whose parent is the root has depth 1. The walk
    // ends at a parentId of 0 or a missing row, so the table's parents must not form a ring.
    int depth = 0;
    for (auto* row = DataCache::Find<TableResearch>(researchId); row && row->parentId;
         row = DataCache::Find<TableResearch>(row->parentId))
        depth++;
    return depth;
}

void ResearchBranches::Grow(const std::vector<ResearchItemCell*>& cells) {
    branches.clear();
    for (auto* cell : cells) {
        auto* row = DataCache::Find<TableResearch>(cell->ResearchId());
        auto parent =
            std::find_if(cells.begin(), cells.end(), [&](auto* other) { return row && other->ResearchId() == row->parentId; });
        // A root, or a cell whose parent isn't among these cells, gets no branch.
        if (parent == cells.end()) continue;
        // Branches thin out with depth but not below 20: depth 1 gives 38, depth 2 gives 26, and
        // depth 3 would give 14 and is held at 20.
        Branch branch{*parent, cell, {}, std::max(20.f, 50.f - 12 * depthOf(cell->ResearchId()))};
        Vec2 a = branch.from->Middle(), d = branch.to->Middle();
        // Each control point shares its x with the end it belongs to, which makes the curve
        // vertical at both ends.
        Vec2 b = {a.x, (a.y + d.y) / 2 + 26}, c = {d.x, (a.y + d.y) / 2}; // leaves upwards, arrives upwards
        for (int i = 0; i < Points; i++) {
            // Thirteen points make twelve equal steps of t, with both ends exactly on the cells'
            // middles. The weights are those of a cubic Bézier curve.
            float t = float(i) / (Points - 1), s = 1 - t;
            branch.points[i] = a * (s * s * s) + b * (3 * s * s * t) + c * (3 * s * t * t) + d * (t * t * t);
        }
        branches.push_back(branch);
    }
    // Thin ones come first, so the thicker are painted over them where they meet; equal widths
    // keep the order of the cells.
    std::stable_sort(branches.begin(), branches.end(), [](auto& a, auto& b) { return a.width < b.width; });
    Update();
}

void ResearchBranches::Update() {
    // A spark below 0 means none is under way. The others are skipped, as their light still has to
    // climb with the spark.
    for (auto& branch : branches)
        if (branch.spark < 0) branch.light = ResearchState(branch.from->ResearchId()).level > 0 ? 1 : 0;
}

void ResearchBranches::Light(const ResearchItemCell& from) {
    for (auto& branch : branches)
        if (branch.from == &from) branch.spark = 0;
    UiRoot::I().StartTicking(this);
}

bool ResearchBranches::Tick(float dt) {
    bool more = false;
    for (auto& branch : branches) {
        if (branch.spark < 0) continue;
        // The spark moves in shares of the whole way, so long and short branches take the same
        // 0.45 seconds; a frame of 0.09 seconds adds 0.2.
        branch.spark += dt / SparkTime;
        // The light follows the spark up but never drops, so a branch that already shone stays
        // lit.
        branch.light = std::min(1.f, std::max(branch.light, branch.spark));
        if (branch.spark < 1) {
            more = true;
            continue;
        }
        branch.spark = -1;
        // ResearchPageDetail::Grow leaves these cells out, so their new state first shows here,
        // when the light reaches them.
        branch.to->UpdateResearchInfo();
        branch.to->Grow();
    }
    return more;
}

Vec2 ResearchBranches::At(const Branch& branch, float share) {
    float at = std::clamp(share, 0.f, 1.f) * (Points - 1);
    // Capped so that point i + 1 exists: a share of 1 gives at = 12 and i = 11, and the full step
    // from there ends on the last point.
    int i = std::min(int(at), Points - 2);
    return branch.points[i] + (branch.points[i + 1] - branch.points[i]) * (at - float(i));
}

void ResearchBranches::DrawLine(Renderer& renderer, const Affine& world, const Branch& branch, float width, Color color,
                                float share) {
    if (share <= 0) return;
    if (share >= 1) return renderer.Line(branch.points, Points, width, color, world);
    Vec2 points[Points];
    // Whole points first, then one in between: a share of 0.55 gives 6.6, so points 0 to 6 are
    // copied and the eighth lies 0.6 of the way to point 7.
    int count = std::min(int(share * (Points - 1)) + 1, Points - 1);
    std::copy_n(branch.points, count, points);
    points[count] = At(branch, share);
    renderer.Line(points, count + 1, width, color, world);
}

void ResearchBranches::Draw(Renderer& renderer, const Affine& world, float alpha) {
    static const Color Ink = Color::Hex("#2B1846"), Wood = Color::Hex("#5E3A78"), Grain = Color::Hex("#7A5498");
    static const Color LitWood = Color::Hex("#B0607A"), LitGrain = Color::Hex("#E09A90"), Light = Color::Hex("#FFF07A");
    // Each layer is drawn for the whole tree before the next begins; otherwise the dark edge of
    // one branch would cut across the wood of another.
    for (auto& branch : branches) DrawLine(renderer, world, branch, branch.width + 13, Ink.Faded(alpha));
    for (auto& branch : branches) {
        DrawLine(renderer, world, branch, branch.width, Wood.Faded(alpha));
        DrawLine(renderer, world, branch, branch.width, LitWood.Faded(alpha), branch.light);
    }
    for (auto& branch : branches) {
        DrawLine(renderer, world, branch, branch.width * 0.42f, Grain.Faded(alpha));
        DrawLine(renderer, world, branch, branch.width * 0.42f, LitGrain.Faded(alpha), branch.light);
    }
    auto* dot = FindSprite("research/dot");
    for (auto& branch : branches) {
        if (branch.light <= 0) continue;
        // The straight distance between the ends, not the length of the curve; it only sets how
        // many dots there are and how they are spread.
        float length = (branch.points[Points - 1] - branch.points[0]).Length();
        // The first dot's place runs from 0 to 26 and starts over, just as the next dot takes its
        // old place, so the flow looks endless. Dots stop where the light ends.
        for (float at = float(std::fmod(Clock::time() * DotSpeed, DotGap)); at < length * branch.light; at += DotGap)
            renderer.Draw(dot, world * Affine::Move(At(branch, at / length).x - 5, At(branch, at / length).y - 5),
                          {Light.Faded(alpha)});
        if (branch.spark < 0) continue;
        Vec2 p = At(branch, branch.spark);
        renderer.DrawSized(FindSprite("common/glow_white"), {p.x - 60, p.y - 60, 120, 120}, world, {Light.Faded(alpha)});
        renderer.DrawSized(FindSprite("common/spark"), {p.x - 34, p.y - 34, 68, 68}, world, {});
    }
}
