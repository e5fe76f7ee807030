/*
 * Links the car with the tiers and the store: Load takes ore out of a tier for the car, Unload
 * books what it brought up as this station's cash. Where the car is and what it does is not stored
 * here but asked of the default worker each time.
 */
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
    // The ore has left the tier in either case. If it is sold at once, the car gets 0 and has as
    // much room as before.
    return scene.Manager.SellAtOnce(data, taken) ? 0 : taken;
}

// ---------- pictures ----------

int ElevatorCtrl::GetWorkingTier() const {
    // The cast holds because CreateNewWorker makes nothing but ElevatorWorker.
    auto car = static_cast<ElevatorWorker*>(DefaultWorker());
    return car && car->State() == GameWorkerState::Working ? car->CurrentDepth() : -1;
}

Vec2 ElevatorCtrl::GetCar() const { return DefaultWorker() ? DefaultWorker()->Position() : Vec2{}; }
