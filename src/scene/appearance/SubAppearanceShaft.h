#pragma once
#include "scene/appearance/Picture.h"

class GameScene;

// The elevator's shaft with the numbers of the tiers; it grows with the mine.
class SubAppearanceShaft {
public:
    explicit SubAppearanceShaft(GameScene& scene);
    void OnDepthChange(int newDepth) { depth = newDepth; }

private:
    void Draw(Renderer& renderer, const Affine& world) const;
    void DrawNumber(Renderer& renderer, const Affine& world, int number, float y) const; // its middle

    const Sprite *top, *mid, *end, *digits[10];
    int depth = 0;
};
