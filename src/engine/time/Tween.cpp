/*
 * Plays timed steps on shared State objects: the handles edit a State, while the list `running`
 * keeps it alive until it has ended. UpdateTweens passes the frame time to Run, which has RunSteps
 * apply the steps that are due and then completes the tween or begins another round. An end is
 * first a flag, and UpdateTweens takes ended tweens out after its loop, so callbacks may start,
 * kill or restart tweens meanwhile.
 */
#include "engine/time/Tween.h"
#include "core/Reset.h"
#include <algorithm>
#include <utility>
#include <vector>

struct Tween::State {
    struct Step {
        // `start` counts from the beginning of the round, not from the step before.
        float start = 0, seconds = 0, from = 0, to = 0;
        Ease ease = Ease::Linear;
        Setter set;
        Action action;
        bool done = false;
    };
    std::vector<Step> steps;
    float length = 0, time = 0;
    // `left` counts down at the end of each round. A negative count never reaches 0, so Loop(-1)
    // has no last round.
    int rounds = 1, left = 1;
    Action completed;
    std::weak_ptr<void> owner;
    bool bound = false, keep = false, paused = false, ended = false;
    bool listed = false; // among those that get updates
    bool begun = false;  // has shown its first value
    float delay = 0;
    // Shared with the HeldTweens that made it, so one decision there reaches the whole group.
    std::shared_ptr<const HeldTweens::Fate> held;

    void Rewind() {
        for (Step& step : steps) step.done = false;
    }
    void Run(float dt);
    bool Waits() const { return ended || paused || (held && *held == HeldTweens::Fate::Waits); }
    // `bound` is needed beside `owner`: a weak_ptr that was never set is expired too, and would
    // end each unbound tween.
    bool Orphaned() const { return (bound && owner.expired()) || (held && *held == HeldTweens::Fate::Ends); }
    bool RunSteps(); // false: ended meanwhile
};

static std::vector<std::shared_ptr<Tween::State>> running;
static std::shared_ptr<const HeldTweens::Fate> holding; // of those made now
static OnReset reset(KillTweens);

// The flag keeps a tween from being listed twice, for instance when its own completion restarts
// it, as it would then run twice a frame.
static void List(const std::shared_ptr<Tween::State>& state) {
    if (state->listed) return;
    state->listed = true;
    running.push_back(state);
}

// Applies the started steps in the order they were added. A step starting at 0.2 for 0.1 s has t =
// 0.5 at time 0.25; at 0.37 it gets t = 1 once and is done, so a long frame still lands on its
// last value. Steps without length are done at once, which also avoids dividing by zero.
bool Tween::State::RunSteps() {
    for (size_t i = 0; i < steps.size(); i++) {
        Step& step = steps[i];
        if (step.done || time < step.start) continue;
        step.done = time >= step.start + step.seconds;
        float t = step.done ? 1 : (time - step.start) / step.seconds;
        if (step.action) step.action();
        else if (step.set) step.set(step.from + (step.to - step.from) * Eased(step.ease, t));
        if (ended || Orphaned()) return false; // a step may end what the next would move
    }
    return true;
}

// Time beyond the end of a round goes into the next: with length 0.3, time 0.28 and dt 0.05, the
// new round starts at 0.03. The loop lets one long frame pass through several rounds.
void Tween::State::Run(float dt) {
    if (Orphaned()) {
        ended = true;
        return;
    }
    begun = true;
    time += dt;
    while (!ended && !paused) {
        if (!RunSteps() || time < length) return;
        if (left > 0 && --left == 0) {
            // Set before the completion runs, so that a Restart() in there can clear it again.
            ended = true;
            if (completed) {
                // Called from a local, so the completion may replace itself through Then().
                // Without Keep() it is moved out, and what it captured goes with the local.
                Action call = keep ? completed : std::move(completed);
                call(); // may restart us
            }
            return;
        }
        // A round without length passes once a frame.
        time = length > 0 ? time - length : 0;
        Rewind();
        // Without this return the loop would never leave an endless tween of no length.
        if (length <= 0) return;
    }
}

// Listed right away, before it has steps; the caller adds these before the next update. `holding`
// is null outside of Hold().
Tween Tween::Sequence() {
    Tween tween;
    tween.state = std::make_shared<State>();
    tween.state->held = holding;
    List(tween.state);
    return tween;
}

Tween Tween::Value(float from, float to, float seconds, Setter set, Ease ease) {
    Tween tween = Sequence();
    tween.Append(from, to, seconds, std::move(set), ease);
    return tween;
}

Tween& Tween::Append(float from, float to, float seconds, Setter set, Ease ease) {
    state->steps.push_back({state->length, seconds, from, to, ease, std::move(set), {}});
    state->length += seconds;
    return *this;
}

// Append for 0.2 s and Join for 0.5 s both start at 0 and make a length of 0.5, where the next
// Append starts. A shorter joined step leaves the length as it is.
Tween& Tween::Join(float from, float to, float seconds, Setter set, Ease ease) {
    float start = state->steps.empty() ? 0 : state->steps.back().start;
    state->steps.push_back({start, seconds, from, to, ease, std::move(set), {}});
    state->length = std::max(state->length, start + seconds);
    return *this;
}

Tween& Tween::Wait(float seconds) {
    state->length += seconds;
    return *this;
}

Tween& Tween::Call(Action action) {
    state->steps.push_back({state->length, 0, 0, 0, Ease::Linear, {}, std::move(action)});
    return *this;
}

// Time below zero holds back even steps that start at 0. Later rounds don't return below zero, but
// Restart() does.
Tween& Tween::Delay(float seconds) {
    state->delay = seconds;
    state->time = -seconds;
    return *this;
}

Tween& Tween::Loop(int rounds) {
    state->rounds = state->left = rounds;
    return *this;
}

Tween& Tween::Then(Action completed) {
    state->completed = std::move(completed);
    return *this;
}

Tween& Tween::Bind(const Lifetime& owner) {
    state->owner = owner.Watch();
    state->bound = true;
    return *this;
}

Tween& Tween::Keep() {
    state->keep = true;
    return *this;
}

void Tween::Pause() {
    if (state) state->paused = true;
}
void Tween::Resume() {
    if (state) state->paused = false;
}

void Tween::Restart() {
    if (!state) return;
    state->Rewind();
    state->time = -state->delay;
    state->left = state->rounds;
    state->paused = state->ended = state->begun = false;
    state->held = holding; // and no longer by whoever held it when it was made
    List(state);
}

void Tween::Kill() {
    if (state) state->ended = true;
}

// Runs the steps not yet done in this round, calls included, with their last values. One round
// left makes an endless tween complete too.
void Tween::Finish() {
    if (!state || state->ended) return;
    state->left = 1;
    state->paused = false;
    state->time = state->length;
    state->Run(0);
}

bool Tween::Running() const { return state && !state->ended && !state->paused; }

Tween After(float seconds, Tween::Action action) {
    Tween tween = Tween::Sequence();
    tween.Wait(seconds).Call(std::move(action));
    return tween;
}

// Drops the group held before, then marks what `make` creates. The former `holding` is put back,
// so a Hold() inside another one leaves the outer group intact.
void HeldTweens::Hold(const std::function<void()>& make) {
    Drop();
    fate = std::make_shared<Fate>(Fate::Waits);
    auto before = std::exchange(holding, fate);
    make();
    holding = before;
}

// Only the first decision counts: after Release(), a Drop() no longer ends the tweens.
void HeldTweens::Decide(Fate what) {
    if (fate && *fate == Fate::Waits) *fate = what;
}

void UpdateTweens(float dt) {
    size_t count = running.size(); // those that start meanwhile begin next frame
    for (size_t i = 0; i < count && i < running.size(); i++) {
        // A copy, as callbacks may grow the list and move its elements, or clear it through
        // KillTweens(); the second loop condition covers the latter.
        std::shared_ptr<Tween::State> state = running[i];
        if (state->Orphaned()) state->ended = true; // also one that waits
        if (!state->Waits()) state->Run(dt);
    }
    std::erase_if(running, [](const auto& state) {
        if (state->ended) state->listed = false;
        return state->ended;
    });
}

// Held tweens are not skipped here, which is how they show their first values while they wait.
// With a delay no step runs yet.
void BeginTweens() {
    size_t count = running.size();
    for (size_t i = 0; i < count && i < running.size(); i++) {
        std::shared_ptr<Tween::State> state = running[i];
        if (!state->begun && !state->ended && !state->paused) state->Run(0);
    }
}

// Handles may outlive the list, so each state is marked too; a later Restart() can then list it
// again.
void KillTweens() {
    for (auto& state : running) state->ended = true, state->listed = false;
    running.clear();
}
