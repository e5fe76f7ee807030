#pragma once
#include "engine/ui/Ui.h"

// Stars behind the world map. The far ones follow it more slowly than the near ones.
class MapStars : public Node {
public:
    explicit MapStars(const UiComponent* map);

protected:
    void Update(float dt) override { seconds += dt; }
    void Draw(Renderer& renderer, const Affine& world, float alpha) override;

private:
    struct Star {
        float x, y;  // share of the screen
        float share; // of the map's movement
        float size;
        Color colour;
    };
    const UiComponent* map;
    const Sprite *dot, *spark;
    std::vector<Star> stars;
    float seconds = 0;
};
