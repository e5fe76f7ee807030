#pragma once
#include "engine/anim/Skeleton.h"
#include "scene/appearance/Picture.h"

class GameScene;

// The elevator's house with the ore that carriers load there, and the warehouse with the heap of what they brought,
// glowing while boosts run.
class SubAppearanceHouses {
public:
    explicit SubAppearanceHouses(GameScene& scene);
    void ShowWorkEffect(bool state);    // a carrier begins or ends
    void ShowBoost(double rate);        // 1 or less: none
    void AddToHeap() { delivered = 1; } // a carrier has emptied his barrow
    void Update(float dt);
    Vec2 Warehouse() const; // world, its middle

private:
    const Sprite *left, *right, *ore;
    Vec2 leftAt, rightAt;          // px: their outer lower corners
    float delivered = 0, heap = 0; // 0..1: what is not sold yet, and how much of it shows
    int effNeedCount = 0;
    SkeletonNode *work, *glow;
};
