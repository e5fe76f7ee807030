#pragma once
#include "engine/ui/Ui.h"

// A fair's badge: a medal of its level around the sign of the fair that gives it.
class Badge : public UiComponent {
public:
    void Show(int badgeId);
    void Celebrate(int badgeId); // swaying before a wheel of light

private:
    int celebrated = 0;
};
