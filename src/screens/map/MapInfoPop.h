#pragma once
#include "screens/map/MineLabels.h"
#include "ui/common/TimerNode.h"

// The bubble of a tapped mine, with the way in.
class MapInfoPop : public UiComponent {
public:
    void OnBuilt() override;
    static constexpr float Roof = 98, Foot = 92; // from a mine's middle to the bubble's tip
    void PointAt(Vec2 mine, bool fromBelow);
    void Open(int id);
    void Refresh(); // also each second: cash gathers, and the next tier comes within reach
    int MineId() const { return mineId; }
    std::function<void(int mineId)> onEnter;

private:
    UiController* StateCtr = nullptr;
    TimerNodeController timeCtrl;
    int mineId = 0;
};
