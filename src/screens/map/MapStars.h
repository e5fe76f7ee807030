#pragma once
#include "engine/ui/Ui.h"

// Stars behind the world map. The far ones follow it more slowly than the near ones.
class MapStars : public Node {
public:
    explicit MapStars(const UiComponent* map);

protected:
    void Draw(Renderer& renderer, const Affine& world, float alpha) override;

private:
    const UiComponent* map;
    const Sprite *far, *near;
};
