#pragma once
#include "engine/anim/Skeleton.h"
#include "scene/appearance/Stone.h"

class GameScene;

// Stones and finds in the rock that nobody has dug yet, and the twinkles of the deepest tiers.
class SubAppearanceStone {
public:
    SubAppearanceStone(GameScene& scene, const MapResourceDecorateSprite& ores);
    void OnDepthChange(int newDepth) { depth = newDepth; }
    void Update(float dt);

private:
    struct TwinkleEffect {
        Skeleton skeleton;
        int tierId;
        Affine place;
    };
    void DrawStones(Renderer& renderer, const Affine& world);
    void DrawTwinkles(Renderer& renderer, const Affine& world);
    bool IsShown(const TwinkleEffect& twinkle) const;
    static void TwinkleElsewhere(TwinkleEffect& twinkle);

    static constexpr int TwincleNum = 3, FirstTwinkleTier = 26;
    static constexpr int BlockTiers = 5; // tiers that one group of stones covers
    GameScene& scene;
    int depth = 0;
    std::vector<std::vector<Stone>> blocks;
    std::vector<TwinkleEffect> twinkles;
    Skeleton creature; // in every den
};
