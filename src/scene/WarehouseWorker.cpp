/*
 * Sends a carrier round between warehouse and elevator and picks the pictures for it. The end of a
 * walk starts the work there, and the end of that work the next walk, until a round ends without a
 * manager. What he carries stays in holdingNum from loading to unloading; the display methods only
 * read it.
 */
#include "scene/WarehouseWorker.h"
#include "core/constants/Effects.h"
#include "scene/GameQuick.h"
#include "scene/TrialPool.h"
#include <utility>

WarehouseWorker::WarehouseWorker(WarehouseCtrl& warehouse, int idx)
    : GameWorkerBase(warehouse, idx, MineUtils::WorkerOffset), warehouse(warehouse) {
    pos.y = MineUtils::GroundStartHeight + MineUtils::WarehouseWorkerPosY * 0.01f;
}

// ---------- work ----------

void WarehouseWorker::BeginCycle() {
    Walk(GameWorkerState::WalkingToWork, idlePosition, edgePosition, Data().wayLength / Data().moveSpeed);
}

void WarehouseWorker::BringBack() {
    Walk(GameWorkerState::WalkingToUnload, edgePosition, idlePosition, Data().wayLength / Data().moveSpeed);
}

void WarehouseWorker::OnWorkerMoveEnd() {
    // 30 ore at a speed of 10 takes 3 seconds; with an empty barrow the time is 0.
    if (State() == GameWorkerState::WalkingToUnload) return Work(GameWorkerState::Unload, holdingNum / Data().workSpeed);
    double waiting = belong.scene.Elevator.GetCurrentCash();
    // Set anew at each arrival at the elevator. With a manager it therefore lasts through the way
    // back and out again, and Waits keeps him in his idle picture all that time.
    racesInVain = waiting < Nothing && Data().bingdingManager && Races();
    if (waiting < Nothing) return BringBack();
    destLoadNum = std::min(waiting, Data().capacity);
    Work(GameWorkerState::Working, destLoadNum / Data().workSpeed);
}

void WarehouseWorker::OnWorkerWorkEnd() {
    belong.scene.CountTrip(AreaType::Warehouse);
    if (State() == GameWorkerState::Working) {
        // destLoadNum dates from his arrival, and others may have drawn from the store since; what
        // Load returns is what counts.
        holdingNum += warehouse.Load(destLoadNum);
        return BringBack();
    }
    warehouse.Unload(holdingNum);
    holdingNum = 0;
    if (Data().bingdingManager) return BeginCycle();
    // His manager left while he seemed to stand still. With the flag cleared he is shown walking
    // this last way, and its end leads here again and stops him.
    if (std::exchange(racesInVain, false)) return BringBack(); // he was seen at the elevator
    Stop();
}

// ---------- pictures ----------

const char* WarehouseWorker::AnimationNameOfState(GameWorkerState state, SkillEffectType skill) {
    bool strong = skill == SkillEffectType::WorkerCapacity;
    switch (state) {
    case GameWorkerState::Idle: return "idle";
    case GameWorkerState::WalkingToWork:
    case GameWorkerState::WalkingToUnload: return strong ? "go_2" : "go";
    case GameWorkerState::Working: return strong ? "load1_2" : "load1";
    case GameWorkerState::Unload: return strong ? "load2_2" : "load2";
    }
    return "";
}

std::string_view WarehouseWorker::AnimationName() const {
    if (Waits()) return "idle";
    std::string_view name = AnimationNameOfState(State(), curSkillType);
    if (State() != GameWorkerState::WalkingToUnload || holdingNum <= 0) return name;
    return name == "go" ? "go_full" : "go_full_2";
}

int WarehouseWorker::Direction() const {
    if (Waits()) return -1;
    return State() == GameWorkerState::WalkingToUnload || State() == GameWorkerState::Unload ? 1 : -1;
}

void WarehouseWorker::OnDress(const GameSceneSkinParam&) { spine->ChangeSlot(SLOT_NAME, GameQuick::Sprites().WarehouseStone); }

// What those who are done before him take is gone when he gets to it.
bool WarehouseWorker::GetsOre() const {
    if (State() != GameWorkerState::Working) return false;
    // With 100 in the store and two carriers before him who each mean to take 50, nothing is left
    // and he loads in vain.
    double left = belong.scene.Elevator.GetCurrentCash();
    for (auto& worker : warehouse.Workers())
        if (worker->State() == GameWorkerState::Working && worker->StateEnd() < StateEnd())
            left -= static_cast<const WarehouseWorker&>(*worker).destLoadNum;
    return left >= Nothing;
}

// The heap in his barrow grows and shrinks under his hands.
void WarehouseWorker::OnShow(DateTime now) {
    float done = float(Progress(now));
    // A quarter of the way through unloading, a full barrow still shows 0.75.
    float share = GetsOre() ? done : holdingNum <= 0 ? 0 : State() == GameWorkerState::Unload ? 1 - done : 1;
    spine->FillSlot(SLOT_NAME, share);
}

GameWorkerBase::Trail WarehouseWorker::TrailKind() const {
    return {TrialPool::Warehouse, MineUtils::MaxWarehouseTrial, MineUtils::WarehouseTrialFrame};
}
