/*
 * Runs the car as a chain of timed states. BeginCycle sends it down tier by tier; on arrival
 * OnWorkerMoveEnd loads or passes on, OnWorkerWorkEnd takes the ore, and GoOn chooses between the
 * next tier and the way up. After unloading, a new round follows only with a manager. The pictures
 * are worked out from the same state, load and expected amount.
 */
#include "scene/ElevatorWorker.h"
#include "core/constants/Effects.h"
#include "scene/GameQuick.h"
#include "scene/TrialPool.h"

static constexpr float TierStep = MineUtils::MineTierHeight * 0.01f;
static constexpr float FigureY = (MineUtils::ElevatorFloorHeight - MineUtils::MineTierHeight / 2) * 0.01f;

ElevatorWorker::ElevatorWorker(ElevatorCtrl& elevator) : GameWorkerBase(elevator, 0, 0), elevator(elevator) {
    pos = {elevator.ShaftX(), EdgeTop};
}

// ---------- work ----------

void ElevatorWorker::BeginCycle() {
    depth = 0;
    GoDown();
}

void ElevatorWorker::GoDown() {
    // Must come before stops is overwritten and Walk changes the state, as both still describe the
    // stretch before. The car starts from rest if that one ended in a stop, or if it was not on
    // its way down at all.
    starts = stops || State() != GameWorkerState::WalkingToWork;
    depth++;
    auto tier = belong.scene.MineTier.GetTier(depth);
    // Settled at departure and used only for the shape of the motion; on arrival OnWorkerMoveEnd
    // looks at the ore afresh.
    stops = depth >= Data().depth || (tier && tier->GetCurrentCash() >= Nothing);
    Walk(GameWorkerState::WalkingToWork, pos.y, EdgeTop - float(depth) * TierStep, 1 / Data().moveSpeed);
}

void ElevatorWorker::GoOn() {
    if (depth < Data().depth && holdingNum < Data().capacity) GoDown();
    else {
        starts = stops = true;
        // moveSpeed counts tiers: at speed 2 the way up from tier 3 takes 3 / 2 = 1.5, as long as
        // the three stretches down took together.
        Walk(GameWorkerState::WalkingToUnload, pos.y, EdgeTop, depth / Data().moveSpeed);
    }
}

void ElevatorWorker::OnWorkerMoveEnd() {
    if (State() == GameWorkerState::WalkingToUnload) {
        elevator.OnArrive(0);
        return Work(GameWorkerState::Unload, holdingNum / Data().workSpeed);
    }
    auto tier = belong.scene.MineTier.GetTier(depth);
    double waiting = tier ? tier->GetCurrentCash() : 0, room = Data().capacity - holdingNum;
    if (waiting < Nothing || room <= 0) GoOn();
    else {
        elevator.OnArrive(depth);
        // Sets how long the loading takes and how far the pile rises meanwhile; the amount really
        // taken is settled at the end.
        expected = std::min(waiting, room);
        Work(GameWorkerState::Working, expected / Data().workSpeed);
    }
}

void ElevatorWorker::OnWorkerWorkEnd() {
    belong.scene.CountTrip(AreaType::Elevator);
    if (State() == GameWorkerState::Working) {
        // Asks for all the room left instead of expected, so ore that reached the tier during the
        // loading comes along.
        holdingNum += elevator.Load(depth, std::max(0.0, Data().capacity - holdingNum));
        return GoOn();
    }
    elevator.Unload(holdingNum);
    holdingNum = 0;
    depth = 0;
    if (Data().bingdingManager && CheckWalkStartAble()) BeginCycle();
    else Stop();
}

// ---------- pictures ----------

const char* ElevatorWorker::AnimationNameOfState(GameWorkerState state) {
    return state == GameWorkerState::Working ? "load1" : state == GameWorkerState::Unload ? "load2" : "idle";
}

// The car is heavy: it gathers speed where it starts, and brakes where it stops.
float ElevatorWorker::WayDone(float time) const {
    constexpr float Share = 0.25f;
    // Time and result both run from 0 to 1, and speed is the steady speed that makes the whole way
    // come to 1. With both ramps it is 2 / 1.5 = 1.33: at time 0.25 the first branch gives 1.33 *
    // 0.0625 / 0.5 = 0.167, and the last one 1.33 * 0.125, the same, so nothing jumps. A ramp of 0
    // is never divided by while time stays within 0..1.
    float gather = starts ? Share : 0, brake = stops ? Share : 0, speed = 2 / (2 - gather - brake);
    if (time < gather) return speed * time * time / (2 * gather);
    if (time > 1 - brake) return 1 - speed * (1 - time) * (1 - time) / (2 * brake);
    return speed * (time - gather / 2);
}

Vec2 ElevatorWorker::FigurePosition() const { return {0, FigureY}; }

void ElevatorWorker::OnBind() {
    auto& sprites = GameQuick::Sprites();
    car = node->Make<SpriteNode>();
    car->Order(1);
    pile = sprites.ElevatorMask.empty() ? nullptr : FindSprite(sprites.ElevatorMask);
    auto ore = node->Make<DrawNode>();
    ore->Order(2);
    ore->draw = [this](Renderer& renderer, const Affine& world, float) { DrawPile(renderer, world); };

    constexpr float BoxX = (MineUtils::TierBoxPos[0] + MineUtils::ElevatorWidth / 2) * 0.01f;
    loading = Effect(MineUtils::Eff_M2E, {BoxX, FigureY + MineUtils::TierBoxPos[1] * 0.01f + 0.4f}, 6, "kuang1", sprites.EffM2E);
    unloading = Effect(MineUtils::Eff_E2W, {0, FigureY}, 6, "drop", sprites.EffE2W);
    boost = Effect(MineUtils::Eff_Elevator, {}, 0);
}

void ElevatorWorker::OnDress(const GameSceneSkinParam& skin) {
    car->sprite = skin.carName.empty() ? nullptr : FindSprite(skin.carName);
}

// A car that leaves with any ore shows a good third of the pile.
float ElevatorWorker::PileOf(double load) const {
    if (load <= 0 || !(Data().capacity > 0)) return 0;
    return std::clamp(float(load / Data().capacity), MineUtils::ElevatorStoneMinPercent, 1.f);
}

void ElevatorWorker::DrawPile(Renderer& renderer, const Affine& world) const {
    if (!pile || pileShown <= 0) return;
    constexpr float Sill = -FigureY * 100 - 14; // its upper edge: there the pile sinks into the floor
    renderer.DrawFilled(pile, {-pile->w / 2, Sill - pile->h * pileShown, pile->w, pile->h}, Fill::Top, pileShown, world);
}

void ElevatorWorker::OnShow(DateTime now) {
    // The pile rises and sinks under the operator's hands.
    const float done = float(Progress(now));
    pileShown = PileOf(holdingNum);
    // Goes evenly from the present pile to the expected one: with capacity 100, 50 on board and 30
    // expected, it is at 0.65 halfway through.
    if (State() == GameWorkerState::Working) pileShown += (PileOf(holdingNum + expected) - pileShown) * done;
    if (State() == GameWorkerState::Unload) pileShown *= 1 - done;
    SwitchEffect(loading, State() == GameWorkerState::Working);
    // A car that comes up empty passes through Unload too, but then nothing drops.
    SwitchEffect(unloading, State() == GameWorkerState::Unload && holdingNum > 0);
    SwitchEffect(boost, curSkillType == SkillEffectType::WorkerCapacity);
}

GameWorkerBase::Trail ElevatorWorker::TrailKind() const {
    return {TrialPool::Elevator, MineUtils::MaxElevatorTrial, MineUtils::ElevatorTrialFrame};
}
