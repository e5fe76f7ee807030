#pragma once
#include "engine/gfx/Node.h"

// Bursts of small bolts around a point. (LightingEffect is the bolt that brings a skill's cash to the warehouse.)
//
//     LightningEffect* storm = cloud->Make<LightningEffect>();
//     storm->outsideCircleRange = 160;
class LightningEffect : public Node {
public:
    int minNum = 2, maxNum = 4; // bolts of a burst; fewer than maxNum
    float lifttime = 1;         // seconds between two bursts
    Vec2 center;
    float insideCircleRange = 100;  // bolts begin within it
    float outsideCircleRange = 100; // and grow with this one
    size_t Bolts() const { return bolts.size(); }

protected:
    void Update(float dt) override;
    void Draw(Renderer& renderer, const Affine& world, float alpha) override;

private:
    struct LightningBase {
        std::vector<Vec2> posList;
        float age = 0;
        size_t Shown() const; // it grows point by point
    };
    LightningBase MakeBolt() const;
    std::vector<LightningBase> bolts;
    float wait = 0;
};
