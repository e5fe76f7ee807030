#pragma once
#include "core/DateTime.h"
#include "scene/GameEntityFactory.h"
#include "scene/GameTierInfo.h"
#include <array>

class CashLabelUi;
class GameEntityCtrlBase;
class TrialEffect;

enum class GameWorkerState { Idle = 0, WalkingToWork = 1, WalkingToUnload = 2, Working = 3, Unload = 4 };

// A worker of the mine: a miner, the elevator's car or a carrier of the warehouse.
//
// He lives from one moment to the next at which something changes: he arrives, or his work is done. GameScene takes
// all these moments of the mine in their order, so it doesn't matter how long a frame lasts, and a worker out of view
// costs nothing. Where he is in between is worked out when he is drawn.
class GameWorkerBase {
public:
    GameWorkerBase(GameEntityCtrlBase& belong, int idx, int offsetStep);
    virtual ~GameWorkerBase();
    GameWorkerBase(const GameWorkerBase&) = delete;

    GameWorkerState State() const { return deeds[seen].state; }
    bool IsIdle() const { return State() == GameWorkerState::Idle; }
    virtual double HoldingNum() { return holdingNum; } // the ore he carries
    Vec2 Position() const { return pos; }              // world; up to date while he is in view

    // Work
    void StartWalking(); // sets off if he stands idle
    void SetMoveEdge(float idle, float edge);
    virtual void UpdateSpeed() {} // the station's figures have changed
    void ChangeManagerSkill(SkillEffectType type, double value);
    DateTime StateEnd() const { return deeds[0].end; } // when something changes next
    void EndState();                                   // that moment has come
    virtual void ShiftTime(double seconds);            // as if he had begun so much later

    // Pictures, only while his station is in view
    void BindSpine(const GameSceneSkinParam& skin); // also in another dress
    void UnbindSpine();
    void Show(DateTime now); // every frame
    void ShowLabel();        // then, for all of his station
    void UpdateBubble(BubbleType type);
    void SetActive(bool state);
    void Appear() { appeared = 0; }
    bool IsShown() const { return spine; }
    std::string Worn() const { return spine ? spine->SkinName() : ""; } // the outfit of the figure in view

protected:
    // What a kind of worker does
    virtual bool CheckWalkStartAble() const { return true; }
    virtual void BeginCycle() = 0;
    virtual void OnWorkerMoveEnd() = 0;
    virtual void OnWorkerWorkEnd() = 0;
    virtual void OnSkillChange(SkillEffectType before) {}

    // and what he looks like. One may see a miner do what he did a moment ago (SeenLater): while he is drawn, State(), IsIdle()
    // and Progress() speak of the deed one sees; StateEnd(), what he holds and how fast he digs are those of the present one.
    virtual void OnWorkerMove(float position) { pos.x = position; }
    virtual std::string_view AnimationName() const = 0;
    virtual bool OnFoot() const { return true; }
    virtual bool Waits() const { return false; }             // is shown standing at his place of work, whatever way he goes
    virtual float WayDone(float time) const { return time; } // shares, 0..1
    virtual int Direction() const { return 1; }              // 1 right, -1 left
    virtual int Layer() const = 0;
    virtual Vec2 FigurePosition() const { return {}; } // beside his place; world units
    virtual Vec2 BubblePosition() const = 0;           // from his feet, when it is at his right
    virtual float BarGap() const { return 14; }        // px above his hat as he stands
    virtual float LabelHeight() const { return 1.2f; } // above his feet
    virtual void OnBind() {}                           // makes what belongs to his node besides the figure
    virtual void OnDress(const GameSceneSkinParam& skin) {}
    virtual void OnShow(DateTime now) {}
    virtual double SeenLater(DateTime now) { return 0; } // seconds by which one sees what he does later than he does it
    struct Trail {
        const char* type;
        int max, frames; // how many at most, and frames between two
    };
    virtual Trail TrailKind() const = 0;
    virtual bool HasTrail() const; // by default under a skill that makes him walk faster

    const GameTierInfo& Data() const;
    DateTime Now() const; // the moment being dealt with
    bool Races() const;   // too fast for the eye
    bool IsWalking() const { return State() == GameWorkerState::WalkingToWork || State() == GameWorkerState::WalkingToUnload; }
    double TimeInState(DateTime now) const { return std::max(0.0, now - deeds[seen].start); }
    double Progress(DateTime now) const { // 0..1
        const double seconds = deeds[seen].seconds;
        return seconds > 0 ? std::min(TimeInState(now) / seconds, 1.0) : 1;
    }
    void Walk(GameWorkerState next, float from, float to, double seconds);
    void Work(GameWorkerState next, double seconds);
    void Stop(); // stands idle
    void ChangeWorkTime(double seconds);
    static constexpr double Endless = 1e12;
    static constexpr double Nothing = 0.0001; // a store below that counts as empty

    WorkerSpine* Effect(const char* name, Vec2 position, int order, std::string_view slot = {},
                        const std::string& picture = {}); // hidden at first
    static void SwitchEffect(WorkerSpine* effect, bool on);

    GameEntityCtrlBase& belong;
    const int idx;
    const float offset; // from the place of the first worker
    Vec2 pos;
    float idlePosition = 0, edgePosition = 0; // the ends of his way
    double holdingNum = 0;
    SkillEffectType curSkillType = NoEffect;
    double skillValue = 1;
    Node* node = nullptr; // out of view: null
    WorkerSpine* spine = nullptr;
    float barHeight = 100; // px above his feet

private:
    struct Deed { // what he does, and from where to where
        GameWorkerState state = GameWorkerState::Idle;
        DateTime start, end = DateTime::max();
        double seconds = Endless;
        float from = 0, to = 0;
    };
    void SetState(GameWorkerState next, double seconds);
    void Delay(double seconds); // what he has just begun
    void ShowMoment(DateTime now);
    Vec2 Aside(DateTime now); // px, from the row's place
    void ShowAppearing();
    float BubbleSide() const;
    float WalkingSpeed() const; // world units a second
    float StepsOnWay() const;
    float Pace(DateTime now) const;
    void ProcessTrial();

    std::array<Deed, 4> deeds; // the present one, then those before it
    size_t seen = 0;           // of which State() speaks: while he is drawn, perhaps one before
    Vec2 home;                 // px: by how much the row stands ahead at home, and he further back
    bool isPlaced = false;
    float shownWay = 1; // that one sees him walk, as a share of the whole
    DateTime shownAt;
    bool active = true;
    float appeared = 1; // 0..1

    std::vector<WorkerSpine*> effects;
    GameWorkerProgress* bar = nullptr;
    GameWorkerBubble* bubble = nullptr;
    CashLabelUi* label = nullptr;
    GameWorkerBase* bearer = nullptr; // with whom the label goes; null: nobody carries anything
    float labelX = 0;
    double shownNum = 0;
    std::vector<TrialEffect*> trials;
    int trialFrame = 0;
};
