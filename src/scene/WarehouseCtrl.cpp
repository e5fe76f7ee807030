/*
 * Stands between the carriers and the rest of the scene: Load draws ore from the elevator, Unload
 * gathers what they bring, and PayOut turns the sum into cash. Process also watches the carriers
 * and switches the loading effect.
 */
#include "scene/WarehouseCtrl.h"
#include "core/constants/GameCfg.h"
#include "scene/GameQuick.h"
#include "scene/WarehouseWorker.h"
#include "state/requests/MineRequests.h"
#include <algorithm>
#include <utility>

static constexpr float WorldX(int px) { return float(px - GameCfg::SCREEN_WIDTH / 2) * 0.01f; }

Vec2 WarehouseCtrl::ManagerPosition() const {
    return {WorldX(MineUtils::WarehouseManagerPos[0]), MineUtils::GroundStartHeight + MineUtils::WarehouseManagerPos[1] * 0.01f};
}

std::unique_ptr<GameWorkerBase> WarehouseCtrl::CreateNewWorker() {
    return std::make_unique<WarehouseWorker>(*this, int(Workers().size()));
}
EntityUi* WarehouseCtrl::TakeUI() { return GameQuick::UI() ? GameQuick::UI()->CreateItem(AreaType::Warehouse) : nullptr; }

void WarehouseCtrl::WorkerMoveEdge(float& idle, float& edge) const {
    idle = WorldX(MineUtils::WarehouseWorkerIdlePos);
    edge = WorldX(MineUtils::WarehouseWorkerLoadPos);
}

double WarehouseCtrl::Load(double num) { return scene.Elevator.SubCash(num); }

void WarehouseCtrl::Unload(double num) {
    sold += num;
    if (num > 0) scene.Appearance.AddToHeap();
}

void WarehouseCtrl::PayOut() {
    if (sold <= 0) return;
    // Reading the sum also sets it to 0, so no ore is paid for twice.
    NetUtils::SendGainCash(scene.MineId(), std::exchange(sold, 0));
    scene.OnSold();
}

void WarehouseCtrl::Process(DateTime now, float dt) {
    GameEntityCtrlBase::Process(now, dt);
    bool loads =
        std::ranges::any_of(Workers(), [](auto& worker) { return static_cast<const WarehouseWorker&>(*worker).GetsOre(); });
    // Only a change is passed on, so the effect is not asked for again in each frame while
    // carriers load.
    if (loads != isLoading) scene.Appearance.ShowWorkEffect(loads);
    isLoading = loads;
}
