#pragma once
#include "engine/gfx/Types.h"
#include "state/GameMineNewFloorInfo.h"

class GameScene;
class NewFloorUi;

// The place of the next tier, below the deepest one.
class NewFloorCtrl {
public:
    explicit NewFloorCtrl(GameScene& scene) : scene(scene) {}
    ~NewFloorCtrl();

    GameMineNewFloorInfo data;
    NewFloorUi* UI() const { return uiItem; }
    void SetData(const GameSceneNewFloorParam& param);
    void RefreshUIItem();

private:
    GameScene& scene;
    NewFloorUi* uiItem = nullptr;
};
