#pragma once
#include "scene/GameEntityCtrlBase.h"

// The warehouse: its carriers take the ore from the elevator, and what they bring is sold.
class WarehouseCtrl : public GameEntityCtrlBase {
public:
    explicit WarehouseCtrl(GameScene& scene) : GameEntityCtrlBase(scene, AreaType::Warehouse) {}

    Vec2 ManagerPosition() const override;
    Vec2 UIPosition() const override { return {0, MineUtils::GroundStartHeight}; }

    double Load(double num); // what a carrier gets
    void Unload(double num);
    void PayOut(); // every frame: all that was sold, in one request

    void Process(DateTime now, float dt) override;

protected:
    std::unique_ptr<GameWorkerBase> CreateNewWorker() override;
    void WorkerMoveEdge(float& idle, float& edge) const override;
    EntityUi* TakeUI() override;
    int ManagerLayer() const override { return MineUtils::Z_WAREHOUSE + MineUtils::Z_WAREHOUSE_MANAGER + 1; }

private:
    double sold = 0;
    bool isLoading = false; // some carrier is, at the elevator
};
