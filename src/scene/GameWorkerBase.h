#pragma once
#include "core/DateTime.h"
#include "scene/GameEntityFactory.h"
#include "state/GameSceneParam.h"

class CashLabelUi;
class GameEntityCtrlBase;
class TrialEffect;


enum class GameWorkerState { Idle = 0, WalkingToWork = 1, WalkingToUnload = 2, Working = 3, Unload = 4 };

// A worker of the mine: a miner, the elevator's car or a carrier of the warehouse.
//
// He lives from one moment to the next at which something changes: he arrives, or his work is done. GameScene takes
// all these moments of the mine in their order, so it doesn't matter how long a frame lasts, and a worker out of view
// costs nothing. Where he is in between is computed when he is drawn.
class GameWorkerBase {
public:
    GameWorkerBase(GameEntityCtrlBase& belong, int idx, int offsetStep);
    virtual ~GameWorkerBase();
    GameWorkerBase(const GameWorkerBase&) = delete;

    GameWorkerState State() const { return state; }
    bool IsIdle() const { return state == GameWorkerState::Idle; }
    double HoldingNum() const { return holdingNum; }
    float Offset() const { return offset; }
    DateTime StateEnd() const { return stateEnd; } // the next moment at which something changes
    void EndState();                               // that moment has come
    void ShiftTime(double seconds);                // as if he had begun so much later

    void StartWalking(); // sets off, when he stands idle
    virtual void UpdateSpeed() {} // the station's figures have changed
    void ChangeManagerSkill(SkillEffectType type, double value);
    void SetMoveEdge(float idle, float edge);
    void SetActive(bool state); // hidden workers keep their place

    // Pictures: only while his station is in view.
    void BindSpine(const GameSceneSkinParam* skin); // null: out of view
    void Show(DateTime now);                  // where he is now, every frame
    void UpdateBubble(BubbleType type);
    Vec2 Position() const { return pos; }     // world
    Node* Picture() const { return node; }    // null out of view

protected:
    // What the kinds of workers differ in.
    virtual bool CanStart() const { return true; }
    virtual void OnMoveEnd() = 0;
    virtual void OnWorkEnd() = 0;
    virtual void BeforeStart() {}
    virtual double LoadSoFar(DateTime now) const { return holdingNum; } // for the end of unlimited digging
    virtual void OnSkillChange(SkillEffectType before) {}
    virtual int Direction() const { return 1; } // 1 right, -1 left
    virtual std::string_view AnimationName() const = 0;
    virtual void OnWorkerMove(float position) { pos.x = position; }
    virtual void OnBind() {}
    virtual void OnShow(DateTime now) {}
    virtual void OnUnbind() {}
    virtual Vec2 BubblePosition() const { return {}; }
    virtual Vec2 FigurePosition() const { return {}; }
    virtual int Layer() const = 0;
    virtual const char* TrialType() const = 0;
    virtual int MaxTrial() const = 0;
    virtual int TrialFrame() const = 0;
    virtual bool AddTrial() const;

    const GameTierInfo& Data() const;
    DateTime Now() const; // the moment that is being dealt with
    bool HasManager() const { return Data().bingdingManager != nullptr; }
    bool IsWalking() const { return state == GameWorkerState::WalkingToWork || state == GameWorkerState::WalkingToUnload; }
    double TimeInState(DateTime now) const;
    void SetState(GameWorkerState next, double seconds); // takes that long
    void Walk(GameWorkerState next, float from, float to, double seconds);
    void Stop() { SetState(GameWorkerState::Idle, 0); }
    void ChangeStateTime(double seconds);
    void SetHolding(double num);
    WorkerSpine* ShowEffect(WorkerSpine*& effect, bool on, const char* name, Vec2 position, std::string_view slot = "",
                            const std::string& picture = "");

    static constexpr double Endless = -1;
    GameEntityCtrlBase& belong;
    const int idx;
    const float offset;
    Vec2 pos;
    float idlePosition = 0, edgePosition = 0; // the ends of his way
    double holdingNum = 0;
    SkillEffectType curSkillType = SkillEffectType::None;
    double skillValue = 1;
    Node* node = nullptr;
    WorkerSpine* spine = nullptr;

private:
    GameWorkerState state = GameWorkerState::Idle;
    DateTime stateStart, stateEnd = DateTime::max();
    float fromPos = 0, toPos = 0;
    bool active = true;
};
