#pragma once
#include "engine/gfx/Node.h"

struct MapResourceDecorateSprite;

// For whoever draws a mine's ore: its six small pictures side by side, at the upper left of the sky.
//
//     scenery.Make<MapEditorOtherSprite>()->Refresh(ore);
class MapEditorOtherSprite : public Node {
public:
    MapEditorOtherSprite();
    void Refresh(const MapResourceDecorateSprite& res); // Clear() takes them away
};
