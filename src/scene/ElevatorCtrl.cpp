#include "scene/ElevatorCtrl.h"
#include "scene/ElevatorWorker.h"
#include "scene/GameQuick.h"

Vec2 ElevatorCtrl::ManagerPosition() const {
    return {(MineUtils::ElevatorManagerPos[0] - MineUtils::ElevatorWidth / 2) * 0.01f + ShaftX(),
            MineUtils::GroundStartHeight + MineUtils::ElevatorManagerPos[1] * 0.01f};
}

void ElevatorCtrl::WorkerMoveEdge(float& idle, float& edge) const { idle = edge = ElevatorWorker::EdgeTop; }
std::unique_ptr<GameWorkerBase> ElevatorCtrl::CreateNewWorker() { return std::make_unique<ElevatorWorker>(*this); }
EntityUi* ElevatorCtrl::TakeUI() { return GameQuick::UI() ? GameQuick::UI()->CreateItem(AreaType::Elevator) : nullptr; }

void ElevatorCtrl::UpdateDepth(int depth) {
    if (depth == data.depth) return;
    data.depth = depth;
    lights.SetDepth(depth);
    if (data.bingdingManager) StartWork();
}

// ---------- ore ----------

void ElevatorCtrl::Unload(double num) { AddCash(num); }

double ElevatorCtrl::Load(int tier, double num) {
    auto source = scene.MineTier.GetTier(tier);
    double taken = source ? source->SubCash(num) : 0;
    return scene.Manager.SellAtOnce(data, taken) ? 0 : taken;
}

// ---------- pictures ----------

int ElevatorCtrl::GetWorkingTier() const {
    auto car = static_cast<ElevatorWorker*>(DefaultWorker());
    return car && car->State() == GameWorkerState::Working ? car->CurrentDepth() : -1;
}

Vec2 ElevatorCtrl::GetCar() const { return DefaultWorker() ? DefaultWorker()->Position() : Vec2{}; }

void ElevatorCtrl::Process(DateTime now, float dt) {
    GameEntityCtrlBase::Process(now, dt);
    auto car = DefaultWorker();
    if (!car) return;
    bool atTop = car->IsIdle() || car->State() == GameWorkerState::Unload;
    int tier = atTop ? 0 : GetWorkingTier();
    if (tier >= 0 && tier != lightAt) {
        lightAt = tier;
        lights.OnArrive(tier);
        if (tier > 0) lights.PlayBoxAni(tier);
    }
    if (car->State() == GameWorkerState::WalkingToUnload) lightAt = -1; // with nothing to unload it is at the top for no frame
    lights.Process(car->State() == GameWorkerState::WalkingToUnload, car->Position().y);
}
