#pragma once
#include "engine/ui/Ui.h"

// The beginner's present objective.
class BtnPlayerGuide : public UiButton {
public:
    void SetInfo();
};
