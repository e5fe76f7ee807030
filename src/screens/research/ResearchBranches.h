#pragma once
#include "engine/ui/UiObject.h"

class ResearchItemCell;

// The branches between the studies. Light climbs from a study to those that it opens.
class ResearchBranches : public UiObject {
public:
    void Grow(const std::vector<ResearchItemCell*>& cells); // anew, wherever the cells stand
    void Update();                                          // as the studies are; a spark on its way arrives first
    void Light(const ResearchItemCell& from);               // a spark climbs to its neighbours, who then grow

    void Draw(Renderer& renderer, const Affine& world, float alpha) override;
    bool Tick(float dt) override;

private:
    static constexpr int Points = 13;
    struct Branch {
        ResearchItemCell *from, *to;
        Vec2 points[Points]; // from the lower end to the upper
        float width;
        float light = 0;  // how far up it shines, 0..1
        float spark = -1; // on its way up, 0..1
    };
    void DrawLine(Renderer& renderer, const Affine& world, const Branch& branch, float width, Color color, float share = 1);
    static Vec2 At(const Branch& branch, float share);

    std::vector<Branch> branches;
};
