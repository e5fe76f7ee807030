/*
 * Runs coroutines a piece at a time, once a frame. A routine that awaits another is linked to it
 * through `inner` and `outer`, and a wait is stored in the promise of the routine that asked for
 * it. UpdateRoutines calls Run on each state, which goes down to the innermost routine and resumes
 * from there until something waits or the outermost is done. The list `running` owns the states;
 * handles only watch them.
 */
#include "engine/time/Routine.h"
#include "core/Log.h"
#include "core/Reset.h"
#include <exception>
#include <string>
#include <vector>

struct RoutineHandle::State {
    Routine routine;
    std::weak_ptr<void> owner;
    bool bound = false, stopped = false, busy = false;

    void Run(float dt);
    void End() {
        stopped = true;
        // A coroutine must not be destroyed while it executes. When busy, only the flag is set,
        // and Run calls End again after its loop.
        if (!busy) routine = Routine({});
    }
};

static std::vector<std::shared_ptr<RoutineHandle::State>> running;
static OnReset reset(StopRoutines);

Routine& Routine::operator=(Routine&& o) noexcept {
    if (this != &o) {
        if (handle) handle.destroy();
        // The source is emptied, so that each frame is destroyed only once.
        handle = std::exchange(o.handle, {});
    }
    return *this;
}
Routine::~Routine() {
    if (handle) handle.destroy();
}

bool Routine::await_ready() const { return !handle || handle.done(); }
void Routine::await_suspend(Handle outer) {
    outer.promise().inner = handle;
    // Control now returns to Run, which follows `inner` down and resumes the awaited routine.
    handle.promise().outer = outer;
}

void WaitFor::await_suspend(Routine::Handle h) {
    h.promise().wait = std::move(*this);
    h.promise().waiting = true;
}

// Goes on where the innermost routine stopped, until one waits for a later frame.
void RoutineHandle::State::Run(float dt) {
    if (bound && owner.expired()) return End();
    Routine::Handle now = routine.handle;
    while (now.promise().inner) now = now.promise().inner;
    auto& promise = now.promise();
    if (promise.waiting) {
        promise.wait.seconds -= dt;
        // Both must be met: the time is over and the condition, if there is one, holds. The small
        // tolerance absorbs rounding from adding up frame times.
        if (promise.wait.seconds > 1e-5f || (promise.wait.until && !promise.wait.until())) return;
        promise.waiting = false;
    }
    busy = true;
    try {
        while (!stopped) {
            now.resume();
            while (now.promise().inner) now = now.promise().inner;
            if (now.promise().waiting) break;
            if (!now.done()) continue; // a routine that has just begun to be waited for
            Routine::Handle outer = now.promise().outer;
            if (!outer) {
                stopped = true;
                break;
            }
            // Unlinked before the outer routine goes on, or the next descent would end in the
            // finished one again.
            outer.promise().inner = {};
            now = outer;
        }
    } catch (const std::exception& error) {
        QLog::LogError(std::string("Routine: ") + error.what());
        // An exception that gets here ends the whole chain, not just the innermost routine.
        stopped = true;
    }
    busy = false;
    if (stopped) End();
}

static RoutineHandle Start(Routine routine, const Lifetime* owner) {
    auto state = std::make_shared<RoutineHandle::State>(RoutineHandle::State{std::move(routine)});
    if (owner) state->owner = owner->Watch(), state->bound = true;
    running.push_back(state);
    // Runs up to the first wait at once, so a short routine may be over before the caller has its
    // handle.
    state->Run(0);
    RoutineHandle handle;
    handle.state = state;
    return handle;
}

RoutineHandle StartRoutine(Routine routine) { return Start(std::move(routine), nullptr); }
RoutineHandle StartRoutine(Routine routine, const Lifetime& owner) { return Start(std::move(routine), &owner); }

void RoutineHandle::Stop() {
    if (auto s = state.lock()) s->End();
}
bool RoutineHandle::Running() const {
    auto s = state.lock();
    return s && !s->stopped;
}

void UpdateRoutines(float dt) {
    // Routines started during this pass have had their first run and wait for the next frame. The
    // second condition in the loop covers a routine that calls StopRoutines and empties the list.
    size_t count = running.size();
    for (size_t i = 0; i < count && i < running.size(); i++) {
        // A copy, which keeps the state alive if the list grows or is cleared while it runs.
        auto state = running[i];
        if (!state->stopped && !state->busy) state->Run(dt);
    }
    std::erase_if(running, [](const auto& state) { return state->stopped && !state->busy; });
}

void StopRoutines() {
    for (auto& state : running) state->End();
    running.clear();
}
