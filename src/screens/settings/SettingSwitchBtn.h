#pragma once
#include "engine/ui/Ui.h"

// An on-off switch whose knob slides.
class SettingSwitchBtn : public UiButton {
public:
    void SetOn(bool on, bool animated);
};
