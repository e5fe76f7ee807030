#pragma once
#include "screens/map/MineLabels.h"
#include "ui/common/TimerNode.h"

enum class MapInfoPopStateType { Barrier = 0, Idle = 1, All = 2, None = 3 }; // its lines: the next tier, idle cash

// The bubble of a tapped mine, with the way in.
class MapInfoPop : public UiComponent {
public:
    void OnBuilt() override;
    static constexpr float Roof = 98, Foot = 92; // from a mine's middle to the bubble's tip
    void PointAt(Vec2 mine, bool fromBelow);
    void Open(int id);
    void Refresh();
    void TickBarrierTime();
    int MineId() const { return mineId; }
    std::function<void(int mineId)> onEnter;

private:
    UiController* StateCtr = nullptr;
    TimerNodeController timeCtrl;
    int mineId = 0;
};
