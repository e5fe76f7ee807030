#pragma once
#include "engine/gfx/Node.h"

// The way from mine to mine: bright as far as the player has come, faint to what opens next.
class MapPath : public Node {
public:
    explicit MapPath(const std::vector<Vec2>& places); // of the mines, in their order
    int opened = 0;

    // Points of a gentle arc, `gap` apart.
    static std::vector<Vec2> Arc(Vec2 from, Vec2 to, float bend, float gap);

protected:
    void Draw(Renderer& renderer, const Affine& world, float alpha) override;

private:
    std::vector<std::vector<Vec2>> ways; // the k-th leads to mine k + 1
    const Sprite* dot;
};
