#pragma once
#include "engine/input/Input.h"

// A plainer drag than the mine's own (GameTouchCtrl): it follows in steps and rolls out. Once a frame:
//
//     GameQuick::MoveScene(drag.ProcessTouch(input), 0);
class TouchCtrl {
public:
    float ProcessTouch(const Input& input); // how far the camera moves up, in world units

private:
    float OnTouch(const Touch& touch);
    float ProcessAutoMove();

    bool touched = false;
    int finger = 0;              // the one that it follows
    float beginY = 0, speed = 0; // design px: where the last step ended, and how long it was
};
