#pragma once
#include "engine/ui/Ui.h"
#include "scene/MineUtils.h"

// Something of the HUD that stands at a place in the mine and moves with it, see GameUIRoot.
class GameUIComponent : public UiComponent {
public:
    bool IsShowing() const { return showing; }
    void Show(bool state) {
        if (state == showing) return;
        showing = state;
        state ? OnShownEnd() : OnHideEnd();
    }
    void Place(Vec2 world) {
        Vec2 p = MineUtils::ToNode(world.x, world.y);
        UiObject::SetPosition(p.x, p.y);
    }

    virtual void Update(float dt) {} // every frame while shown
    virtual void OnShownEnd() {}
    virtual void OnHideEnd() {}

private:
    bool showing = false;
};
