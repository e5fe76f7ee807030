#pragma once
#include "scene/GameWorkerBase.h"

class MineSingleTier;

// A miner: walks to the rock, digs one load and brings it to his tier's store.
class MineTierWorker : public GameWorkerBase {
public:
    MineTierWorker(MineSingleTier& tier, int idx);

    static constexpr const char* SLOT_NAME = "common/kuang";
    static const char* AnimationNameOfState(GameWorkerState state, SkillEffectType skill);

    double HoldingNum() override;
    void UpdateSpeed() override;
    void ShiftTime(double seconds) override;

protected:
    void BeginCycle() override;
    void OnWorkerMoveEnd() override;
    void OnWorkerWorkEnd() override;
    void OnSkillChange(SkillEffectType before) override;
    std::string_view AnimationName() const override { return AnimationNameOfState(State(), curSkillType); }
    int Direction() const override { return State() == GameWorkerState::WalkingToUnload ? -1 : 1; }
    int Layer() const override;
    Vec2 BubblePosition() const override { return {0.26f, 0.77f}; }
    void OnBind() override;
    void OnDress(const GameSceneSkinParam& skin) override;
    void OnShow(DateTime now) override;
    double SeenLater(DateTime now) override;
    Trail TrailKind() const override;

private:
    void Dig();
    void BringBack();
    // Digging without a limit, while a skill for it lasts: the load grows with time.
    bool IsUnlimited() const { return State() == GameWorkerState::Working && digSpeed > 0; }
    void DigOn(); // counts what has been dug so far, and goes on at the present speed

    MineSingleTier& tier;
    double digSpeed = 0; // ore per second; 0: one load as usual
    DateTime dugUntil;
    WorkerSpine* dust = nullptr;
    double later = 0; // seconds, see SeenLater()
};
