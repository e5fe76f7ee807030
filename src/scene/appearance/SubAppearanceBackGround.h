#pragma once
#include "scene/MapResource.h"
#include "scene/appearance/Picture.h"

class GameScene;
class Node;
class WorkerSpine;

// Behind everything: the sky with what lives there, the ground, and the colours of the rock, darker from five tiers
// to five tiers.
class SubAppearanceBackGround {
public:
    SubAppearanceBackGround(GameScene& scene, const MapResource& resource);
    ~SubAppearanceBackGround();

private:
    WorkerSpine* AddLife(const std::string& name, const std::string& animation);
    void DrawSky(Renderer& renderer, const Affine& world) const;
    void DrawStrata(Renderer& renderer, const Affine& world, float top, float width, float height) const;
    void DrawGround(Renderer& renderer, const Affine& world) const;

    static constexpr int ColorNum = 7;
    GameScene& scene;
    const Sprite *sky, *ground, *groundSide, *strata;
    Color colors[ColorNum + 1];
    Node* life = nullptr; // what moves above the ground
    std::vector<WorkerSpine*> spines;
};
