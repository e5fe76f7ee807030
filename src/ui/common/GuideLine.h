#pragma once
#include "core/constants/Enums.h"
#include "engine/ui/Ui.h"

// What a guide has to say, beside its arrow. It looks for room where it covers nothing that can be tapped, waits while there
// is none, and goes once it was read; then it rests for a quarter of an hour, wherever its arrow stands.
class GuideLine : public UiLabel {
public:
    static GuideLine* Create(FuncGuideType guide); // null while it rests, or without its layout
    void Follow(const UiComponent& arrow, float dt);
    static const UiObject& WindowOf(const UiObject& object); // what it lies in, on the root

private:
    void LieAbove(const UiObject& window);
    Vec2 FindRoom(const UiComponent& arrow) const;
    bool CoversButtons(Vec2 at) const; // there

    FuncGuideType guide{};
    float seen = 0;            // so long it could be read
    Vec2 place;                // from the arrow's corner,
    float rests = 0;           // so long the nearest one
    std::vector<Rect> buttons; // on the screen
};
