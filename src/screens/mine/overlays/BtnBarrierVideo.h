#pragma once
#include "ui/common/ButtonVideo.h"
#include "ui/common/TimerNode.h"

struct GameMineNewFloorInfo;

enum class BtnBarrierVideoState {
    Coolling = 0,
    Ready = 1,
    Finish = 2
}; // the next film isn't allowed yet; it is; the wait is over

// A film that shortens the wait for a barrier.
class BtnBarrierVideo : public ButtonVideo {
public:
    void OnBuilt() override;
    void SetData(const GameMineNewFloorInfo* info); // null or another state: off
    bool Active() const { return active; }
    void UpdatePerSecond();
    void UpdateButtonStatus() override;

private:
    std::string Reduction() const;

    const GameMineNewFloorInfo* targetInfo = nullptr;
    bool active = false;
    BtnBarrierVideoState barrierState{};
    UiController* coolCtrl = nullptr;
    UiText* txtCash = nullptr;
    TimerNodeController timeCtrl;
};
