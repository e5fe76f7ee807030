#pragma once
#include "scene/GameEntityCtrlBase.h"

class ElevatorWorker;

// The elevator: its car brings the tiers' ore to the store at the top, from where the warehouse takes it.
class ElevatorCtrl : public GameEntityCtrlBase {
public:
    explicit ElevatorCtrl(GameScene& scene) : GameEntityCtrlBase(scene, AreaType::Elevator) {}

    Vec2 ManagerPosition() const override;
    Vec2 UIPosition() const override;
    void UpdateDepth(int depth); // how many tiers it serves
    void UpdateTierSkin(int tier); // the box beside that tier follows its level
    int GetWorkingTier() const;    // where the car is loading, else -1
    Vec2 GetCar() const;           // its place

    void Unload(double num);           // at the top
    double Load(int tier, double num); // what the car gets

protected:
    std::unique_ptr<GameWorkerBase> CreateNewWorker() override;
    EntityUi* TakeUI() override;
    int ManagerLayer() const override;

private:
    ElevatorWorker* Car() const;
};
