#pragma once
#include "scene/GameWorkerBase.h"

class ElevatorCtrl;

// The elevator's car with its operator: goes down tier by tier, loads, and comes up when it is full or at the bottom.
class ElevatorWorker : public GameWorkerBase {
public:
    static constexpr float EdgeTop =
        MineUtils::MineTierY(-1) + (MineUtils::ElevatorOffset + MineUtils::MineTierHeight / 2) * 0.01f; // world, where it waits
    explicit ElevatorWorker(ElevatorCtrl& elevator);

    static const char* AnimationNameOfState(GameWorkerState state);
    int CurrentDepth() const { return depth; } // the tier it goes to or loads at; 0 at the top

protected:
    bool CheckWalkStartAble() const override { return Data().depth > 0; }
    void BeginCycle() override;
    void OnWorkerMoveEnd() override;
    void OnWorkerWorkEnd() override;
    void OnWorkerMove(float position) override { pos.y = position; }
    std::string_view AnimationName() const override { return AnimationNameOfState(State()); }
    bool OnFoot() const override { return false; }
    float WayDone(float time) const override;
    int Layer() const override { return MineUtils::Z_ELEVATOR + MineUtils::Z_ELEVATOR_WORKER; }
    Vec2 FigurePosition() const override;
    Vec2 BubblePosition() const override { return {0.48f, 0.85f}; }
    void OnBind() override;
    void OnDress(const GameSceneSkinParam& skin) override;
    void OnShow(DateTime now) override;
    Trail TrailKind() const override;
    bool HasTrail() const override { return true; }

private:
    void GoDown();
    void GoOn();
    float PileOf(double load) const; // its share of the whole, 0..1
    void DrawPile(Renderer& renderer, const Affine& world) const;

    ElevatorCtrl& elevator;
    int depth = 0;
    double expected = 0;                // what it means to load where it stands
    bool starts = false, stops = false; // this stretch of its way begins, ends with a stop
    SpriteNode* car = nullptr;
    const Sprite* pile = nullptr; // the ore in it
    float pileShown = 0;          // share, 0..1
    WorkerSpine *loading = nullptr, *unloading = nullptr, *boost = nullptr;
};
