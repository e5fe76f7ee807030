#pragma once
#include "scene/ElevatorLight.h"
#include "scene/GameEntityCtrlBase.h"

// The elevator: its car brings the tiers' ore to the store at the top, from where the warehouse takes it.
class ElevatorCtrl : public GameEntityCtrlBase {
public:
    explicit ElevatorCtrl(GameScene& scene) : GameEntityCtrlBase(scene, AreaType::Elevator), lights(scene) {}

    static constexpr float ShaftX() { return (MineUtils::ElevatorWidth / 2 - 375) * 0.01f; } // world, its middle
    Vec2 ManagerPosition() const override;
    Vec2 UIPosition() const override { return {ShaftX(), MineUtils::GroundStartHeight}; }
    void UpdateDepth(int depth); // how many tiers it serves
    int GetWorkingTier() const;  // where the car is loading, else -1
    Vec2 GetCar() const;         // where it is, world

    void OnArrive(int depth) { lights.OnArrive(depth); } // the car begins to load there; 0: to unload
    void Unload(double num);                             // at the top
    double Load(int tier, double num);                   // what the car gets

protected:
    std::unique_ptr<GameWorkerBase> CreateNewWorker() override;
    void WorkerMoveEdge(float& idle, float& edge) const override;
    EntityUi* TakeUI() override;
    int ManagerLayer() const override { return MineUtils::Z_ELEVATOR + MineUtils::Z_ELEVATOR_MANAGER; }

private:
    ElevatorLight lights;
};
