#pragma once
#include "engine/ui/Ui.h"

// A fair's badge: a medal of its level around the fair's own sign.
class Badge : public UiComponent {
public:
    void Show(int level, const std::string& icon); // level 1 to 5
    void Show(int badgeId);                        // with the sign of the fair that gives it
};
