#pragma once

// The finger that drags the mine up and down.
class GameTouchCtrl {
public:
    void ProcessTouch(float dt) {}
    void UpdateTouchAbleState() {} // only while nothing lies over the mine
    void ResetTouch() {}
};
