#pragma once
#include "scene/GameEntityCtrlBase.h"

// The warehouse: its carriers take the ore from the elevator, and what they bring is paid to the player.
class WarehouseCtrl : public GameEntityCtrlBase {
public:
    explicit WarehouseCtrl(GameScene& scene) : GameEntityCtrlBase(scene, AreaType::Warehouse) {}

    Vec2 ManagerPosition() const override;
    Vec2 UIPosition() const override;

    double Load(double num);              // what a carrier gets
    void Unload(double num);              // sells it
    void PayOut();                        // once a frame: all that was sold, in one request

protected:
    std::unique_ptr<GameWorkerBase> CreateNewWorker() override;
    void WorkerMoveEdge(float& idle, float& edge) const override;
    EntityUi* TakeUI() override;
    int ManagerLayer() const override;

private:
    double sold = 0;
};
