#pragma once
#include "engine/anim/Skeleton.h"

// A rocket on its way to what opens next, again and again, along a row of dots.
class MapJourney : public Node {
public:
    MapJourney();
    void Fly(Vec2 from, Vec2 to, bool dots);

protected:
    void Update(float dt) override;
    void Draw(Renderer& renderer, const Affine& world, float alpha) override;

private:
    SkeletonNode* rocket;
    const Sprite* dot;
    std::vector<Vec2> way;
    float time = 0;
    bool dots = false;
};

// What tells at a glance in which mine the player works: its wheel turns, a miner waves.
class MapWorkplace : public Node {
public:
    MapWorkplace();
    void SetMine(int place); // on its planet, from 0: the first mine has a wheel on its roof

private:
    SkeletonNode *wheel, *miner;
    int shown = -1;
};
