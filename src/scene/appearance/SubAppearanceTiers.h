#pragma once
#include "engine/anim/Skeleton.h"
#include "scene/appearance/Picture.h"
#include "scene/appearance/Stone.h"
#include <array>

class GameScene;

// The rooms of the open tiers. They grow finer with the big upgrades, and every level eats into the rock face. A light
// that runs through the room brings its new look, as soon as the player sees it.
class SubAppearanceTiers {
public:
    SubAppearanceTiers(GameScene& scene, const MapResource& resource, const MapResourceDecorateSprite& ores);
    void RefreshWithData(int tierId, int level); // opens the tier
    void Update(float dt);

private:
    struct SubAppearanceOneTier {
        bool opened = false;
        int level = -1;
        const Sprite* bg = nullptr;
        const Sprite* before = nullptr; // bg, while it is renewed
        float renewal = 1;              // share of the way
        bool inView = false;
        float stoneOffset = 0;     // px that the rock face has gone back
        std::vector<Stone> stones; // on the rock face
    };
    void Draw(Renderer& renderer, const Affine& world, int index);
    void DrawBack(Renderer& renderer, const Affine& world, const SubAppearanceOneTier& tier, float base);
    void DrawRenewal(Renderer& renderer, const Affine& world, const SubAppearanceOneTier& tier, float base);
    void DrawFind(Renderer& renderer, const Affine& world, int index, float base);
    void DrawSparkle(Renderer& renderer, const Affine& world, int index, float face, float base);

    GameScene& scene;
    const Sprite *stair, *floor, *rock, *rockLight, *top, *floorLight, *glow;
    Vec2 lightOffset;
    std::vector<const Sprite*> finds;
    Skeleton creature; // in the den among them
    Skeleton sparkle;
    int sparkles = 0; // so far; each glints elsewhere
    std::array<SubAppearanceOneTier, CalcUtil::MaxCorridorCount> tiers;
};
