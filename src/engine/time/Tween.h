#pragma once
#include "engine/time/Ease.h"
#include "engine/time/Lifetime.h"
#include <functional>
#include <memory>

// A row of steps in time. Runs by itself once made, also when its handle is dropped or replaced; see Motion.
//
//     Tween::Value(0, 1, 0.3f, [=](float v) { node->alpha = v; }).Bind(node->lifetime);
//
//     Tween bounce = Tween::Sequence();
//     bounce.Append(1, 1.06f, 0.1f, setScale).Append(1.06f, 1, 0.1f, setScale, Ease::QuadIn)
//           .Wait(1).Call(spark).Loop();
//     bounce.Kill();
class Tween {
public:
    using Setter = std::function<void(float)>;
    using Action = std::function<void()>;

    Tween() = default; // runs nothing
    static Tween Value(float from, float to, float seconds, Setter set, Ease ease = Ease::QuadOut);
    static Tween Sequence();

    Tween& Append(float from, float to, float seconds, Setter set, Ease ease = Ease::QuadOut);
    Tween& Join(float from, float to, float seconds, Setter set, Ease ease = Ease::QuadOut); // starts with the step before
    Tween& Wait(float seconds);
    Tween& Call(Action action);
    Tween& Delay(float seconds);   // before the first round only
    Tween& Loop(int rounds = -1);  // -1: for ever
    Tween& Then(Action completed); // replaces the one set before
    Tween& Bind(const Lifetime& owner);
    Tween& Keep(); // may be restarted after its end

    void Pause();
    void Resume();
    void Restart();
    void Kill();          // stops; the completion does not run
    void Finish();        // jumps to the end of this round, then completes
    bool Running() const; // neither ended, paused nor killed

    struct State;

private:
    std::shared_ptr<State> state;
};

// Holds one tween at a time: another one ends it, and so does its holder's end.
//
//     Motion fading; // a member
//     fading = Tween::Value(Alpha(), 1, 0.2f, [this](float alpha) { SetAlpha(alpha); });
class Motion : public Tween {
public:
    Motion() = default;
    Motion(const Motion&) = delete;
    ~Motion() { Kill(); }
    Motion& operator=(const Tween& next) {
        Kill();
        Tween::operator=(next);
        return *this;
    }
    Motion& operator=(const Motion&) = delete;
};

// Calls once after that time.
Tween After(float seconds, Tween::Action action);

// Tweens made by `make` show their first values, but go on only once Release() is called: what is made ready unseen begins to
// move when it is seen. Those that are never released end with Drop(), with the next Hold(), or with this object.
class HeldTweens {
public:
    enum class Fate { Waits, Moves, Ends };

    HeldTweens() = default;
    HeldTweens(const HeldTweens&) = delete;
    ~HeldTweens() { Drop(); }
    void Hold(const std::function<void()>& make);
    void Release() { Decide(Fate::Moves); }
    void Drop() { Decide(Fate::Ends); }

private:
    void Decide(Fate what);
    std::shared_ptr<Fate> fate;
};

void UpdateTweens(float dt);
void BeginTweens(); // those made since then: else a picture would show what they move at its end or without a place
void KillTweens();  // all; for tests and restarts
