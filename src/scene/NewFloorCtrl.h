#pragma once
#include "engine/gfx/Types.h"
#include "state/news/GameMineNewFloorInfo.h"

class NewFloorUi;

// The place of the next tier, below the deepest one.
class NewFloorCtrl {
public:
    NewFloorCtrl() = default;
    NewFloorCtrl(const NewFloorCtrl&) = delete;
    ~NewFloorCtrl();

    GameMineNewFloorInfo data;
    NewFloorUi* UI() const { return uiItem; }
    bool IsPlanned() const { return data.Visable() && !data.isBarrier; } // its plan lies over the rock, higher than a slide
    void SetData(const GameSceneNewFloorParam& param);
    void RefreshUIItem();

private:
    NewFloorUi* uiItem = nullptr;
};
