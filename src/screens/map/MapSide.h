#pragma once
#include "engine/time/Tween.h"
#include "engine/ui/Ui.h"
#include <array>

enum class MapSideEnum { Up = 0, Down = 1, Left = 2, Right = 3 };

// Light along one edge of the screen: it swells while a finger pulls the map beyond its end.
class MapSingleSide {
public:
    static constexpr float BackSpeed = 300, MaxWidth = 220;
    void Take(UiImage* image);
    void OnEdgeReached(float move);
    void TweenBack();
    void Reset();

private:
    void ChangeSideWidth(float width);
    UiImage* sideImg = nullptr;
    Motion backAni;
    float OrigenWidth = 0;
    bool scaled = false;
};

// The four of them. They answer to a finger, never to a glide.
class MapSide {
public:
    explicit MapSide(UiComponent& pane);
    void ReachEdge(const std::array<bool, 4>& reached, Vec2 move); // y grows downward
    void OnTouchBegan() { touched = true; }
    void OnTouchEnd();
    void ResetSides();
    bool Touched() const { return touched; }

private:
    MapSingleSide& Side(MapSideEnum side) { return sides[size_t(side)]; }
    std::array<MapSingleSide, 4> sides;
    bool touched = false;
};
