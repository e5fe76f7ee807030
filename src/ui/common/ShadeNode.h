#pragma once
#include "ui/UIWindow.h"

enum class ShadeNodeType { ShowAni = 0, HideAni = 1 };

// A short fade over everything when a full-screen screen opens; closes itself.
class ShadeNode : public UIWindow {
public:
    void Play(ShadeNodeType type);

protected:
    void OnInit() override;
    void OnShown() override;

private:
    UiTransition* showAni = nullptr;
};
