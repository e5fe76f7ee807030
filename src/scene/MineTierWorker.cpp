#include "scene/MineTierWorker.h"
#include "core/Clock.h"
#include "core/constants/Effects.h"
#include "scene/GameQuick.h"
#include "scene/TrialPool.h"
#include <algorithm>

MineTierWorker::MineTierWorker(MineSingleTier& tier, int idx) : GameWorkerBase(tier, idx, MineUtils::WorkerOffset), tier(tier) {
    pos.y = tier.Bottom() + MineUtils::MineTierRoomY * 0.01f;
}

// ---------- work ----------

void MineTierWorker::BeginCycle() {
    Walk(GameWorkerState::WalkingToWork, idlePosition, edgePosition, Data().wayLength / Data().moveSpeed);
}

// From where he stands: the rock may have receded while he dug.
void MineTierWorker::BringBack() {
    Walk(GameWorkerState::WalkingToUnload, pos.x, idlePosition, Data().wayLength / Data().moveSpeed);
}

void MineTierWorker::OnWorkerMoveEnd() {
    if (State() == GameWorkerState::WalkingToWork) return Dig();
    tier.Unload(holdingNum);
    holdingNum = 0;
    if (Data().bingdingManager) BeginCycle();
    else Stop();
}

void MineTierWorker::Dig() {
    digSpeed = 0;
    Work(GameWorkerState::Working, Data().capacity / Data().workSpeed);
    if (curSkillType == SkillEffectType::SSMiningUnlimited) DigOn();
}

void MineTierWorker::OnWorkerWorkEnd() {
    holdingNum += Data().capacity;
    belong.scene.CountTrip(AreaType::Miner);
    BringBack();
}

void MineTierWorker::UpdateSpeed() {
    if (IsUnlimited()) DigOn();
    else if (State() == GameWorkerState::Working) ChangeWorkTime(Data().capacity / Data().workSpeed);
}

void MineTierWorker::DigOn() {
    if (IsUnlimited()) holdingNum += digSpeed * (Now() - dugUntil);
    else holdingNum = Data().workSpeed * TimeInState(Now());
    digSpeed = Data().workSpeed * skillValue;
    dugUntil = Now();
    ChangeWorkTime(Endless);
}

void MineTierWorker::OnSkillChange(SkillEffectType before) {
    if (curSkillType == SkillEffectType::SSMiningUnlimited) {
        if (State() == GameWorkerState::Working) DigOn();
    } else if (before == SkillEffectType::SSMiningUnlimited) {
        if (!IsUnlimited()) return;
        DigOn();
        digSpeed = 0;
        BringBack();
    }
}

double MineTierWorker::HoldingNum() {
    if (IsUnlimited()) DigOn();
    return holdingNum;
}

void MineTierWorker::ShiftTime(double seconds) {
    dugUntil = dugUntil.addSeconds(seconds);
    GameWorkerBase::ShiftTime(seconds);
}

// ---------- pictures ----------

const char* MineTierWorker::AnimationNameOfState(GameWorkerState state, SkillEffectType skill) {
    using enum SkillEffectType;
    switch (state) {
    case GameWorkerState::Idle: return "idle";
    case GameWorkerState::WalkingToWork: return "go";
    case GameWorkerState::WalkingToUnload: return "back";
    case GameWorkerState::Working:
        return skill == WorkerWorkSpeed || skill == WorkerMuiltiSpeed || skill == WorkerAbillity ? "mining_2" : "mining";
    default: return "";
    }
}

int MineTierWorker::Layer() const { return MineUtils::TierLayer(tier.TierId(), MineUtils::Z_TIER_ENTITY_MAX - 1); }

void MineTierWorker::OnBind() { dust = Effect(MineUtils::Eff_Miner, {}, 6); }

void MineTierWorker::OnDress(const GameSceneSkinParam&) { spine->ChangeSlot(SLOT_NAME, GameQuick::Sprites().MinnerStone); }

void MineTierWorker::OnShow(DateTime) {
    SwitchEffect(dust, State() == GameWorkerState::Working);
    if (dust->visible) dust->skeleton.KeepStepWith(spine->skeleton); // it flies where his pickaxe strikes
    constexpr float BlinkSeconds = 0.5f;
    if (IsUnlimited()) spine->StartSkillShiny(BlinkSeconds, {255, 0, 0, 255});
    else spine->StopSkillShiny();
}

// A skill for digging ends the strokes of all at the same moment; from then on they would turn, walk and dig as one. So one sees
// each a little later than his mate before him: he dawdles on his way until they are as far apart as when they set off.
double MineTierWorker::SeenLater(DateTime now) {
    constexpr double Dawdle = 0.3; // seconds a second
    if (idx == 0 || !IsWalking()) return later;
    auto& mate = static_cast<MineTierWorker&>(*tier.Workers()[size_t(idx) - 1]);
    if (mate.State() != State()) return later;
    const double apart = mate.TimeInState(now) - TimeInState(now);
    const double wanted =
        apart > -MineUtils::WorkerOffsetTime ? std::max(mate.later + MineUtils::WorkerOffsetTime - apart, 0.0) : 0;
    const double step = Dawdle * Clock::frameTime();
    const double remembered = 2 * Data().wayLength / Data().moveSpeed; // about: two of the deeds before this one are walks
    return later = std::min(std::clamp(wanted, later - step, later + step), remembered);
}

GameWorkerBase::Trail MineTierWorker::TrailKind() const {
    return {TrialPool::Miner, MineUtils::MaxMinerTrial, MineUtils::MinerTrialFrame};
}
