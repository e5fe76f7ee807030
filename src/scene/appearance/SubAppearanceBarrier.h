#pragma once
#include "engine/anim/Skeleton.h"
#include "engine/time/Tween.h"
#include "scene/MapResource.h"
#include "scene/appearance/Picture.h"
#include "state/news/GameSceneParam.h"

class GameScene;

// The bands of hard rock before tiers 6, 11, 16, 21 and 26, and the burst when the way becomes free.
class SubAppearanceBarrier {
public:
    SubAppearanceBarrier(GameScene& scene, const MapResource& resource);
    ~SubAppearanceBarrier();
    void OnDepthChange(int depth);
    void UpdateNewFloorParam(const GameSceneNewFloorParam& info);
    void ShowEffect(int tierId, bool barrier); // planks fly, or only rocks

private:
    struct SubAppearanceOneBarrier {
        const Sprite *bg, *stone, *sideUp, *sideBottom;
        bool active = false;
        float strength = 1; // less while it bursts
    };
    void Refresh();
    void Burst(int tierId);
    void Draw(Renderer& renderer, const Affine& world) const;

    GameScene& scene;
    std::vector<SubAppearanceOneBarrier> barriers;
    int depth = 0;
    GameSceneNewFloorParam lastNewFloorInfo; // tier 0 at first
    SkeletonNode* effect;
    Motion bursting;
};
