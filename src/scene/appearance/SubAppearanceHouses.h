#pragma once
#include "engine/anim/Skeleton.h"
#include "scene/appearance/Picture.h"

class GameScene;

// The elevator's house with the ore that carriers load there, and the warehouse, glowing while boosts run.
class SubAppearanceHouses {
public:
    explicit SubAppearanceHouses(GameScene& scene);
    void ShowWorkEffect(bool state); // a carrier begins or ends
    void ShowBoost(double rate);     // 1 or less: none
    Vec2 Warehouse() const;          // world, its middle

private:
    const Sprite *left, *right;
    Vec2 leftAt, rightAt; // px: their outer lower corners
    int effNeedCount = 0;
    SkeletonNode *work, *glow;
};
