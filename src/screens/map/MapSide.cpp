/*
 * Stretches and brightens an image at the map's edge while a finger pulls outwards, and lets it
 * shrink back on release. ReachEdge passes each step to the sides concerned; OnTouchEnd starts
 * their way back, which a new pull cuts short.
 */
#include "screens/map/MapSide.h"
#include <algorithm>
#include <cmath>

void MapSingleSide::Take(UiImage* image) {
    sideImg = image;
    OrigenWidth = image->Width();
    Reset();
}

void MapSingleSide::ChangeSideWidth(float width) {
    width = std::min(width, MaxWidth);
    sideImg->SetWidth(width);
    sideImg->SetAlpha((width - OrigenWidth) / (MaxWidth - OrigenWidth));
}

void MapSingleSide::OnEdgeReached(float move) {
    scaled = true;
    backAni.Kill();
    // Steps add up: two pulls of 5 widen it by 10, until MaxWidth.
    ChangeSideWidth(std::fabs(move) + sideImg->Width());
}

void MapSingleSide::TweenBack() {
    if (!scaled) return;
    const float width = sideImg->Width();
    // The time grows with the stretch, so a slight pull is gone sooner.
    backAni = Tween::Value(width, OrigenWidth, (width - OrigenWidth) / BackSpeed, [this](float w) { ChangeSideWidth(w); });
    backAni.Bind(sideImg->lifetime).Then([this] { scaled = false; });
}

void MapSingleSide::Reset() {
    scaled = false;
    backAni.Kill();
    ChangeSideWidth(OrigenWidth);
}

MapSide::MapSide(UiComponent& pane) {
    const char* names[] = {"up", "down", "left", "right"};
    for (size_t i = 0; i < sides.size(); i++) sides[i].Take(pane.Need<UiImage>(names[i]));
}

void MapSide::ReachEdge(const std::array<bool, 4>& reached, Vec2 move) {
    // MapUI's glide reports edges as well, but after the release nothing may stretch.
    if (!touched) return;
    auto pull = [&](MapSideEnum side, float way, bool outwards) {
        if (reached[size_t(side)] && outwards) Side(side).OnEdgeReached(way);
    };
    // A map narrower than the screen is flagged Left whichever way it's dragged, so the step's
    // direction must agree too.
    pull(MapSideEnum::Up, move.y, move.y > 0);
    pull(MapSideEnum::Down, move.y, move.y < 0);
    pull(MapSideEnum::Left, move.x, move.x > 0);
    pull(MapSideEnum::Right, move.x, move.x < 0);
}

void MapSide::OnTouchEnd() {
    touched = false;
    for (auto& side : sides) side.TweenBack();
}

void MapSide::ResetSides() {
    touched = false;
    for (auto& side : sides) side.Reset();
}
