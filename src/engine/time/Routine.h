#pragma once
#include "engine/time/Lifetime.h"
#include <coroutine>
#include <functional>
#include <memory>
#include <utility>

// Work spread over frames, written as one function:
//
//     Routine Roll(Text& text, int from, int to) {
//         for (int i = from; i <= to; i++) {
//             text.Set(std::to_string(i));
//             co_await NextFrame();
//         }
//         co_await Seconds(0.5f);
//         co_await Blink(text); // another routine
//     }
//     RoutineHandle roll = StartRoutine(Roll(text, 0, 200), text.lifetime);
//
// Arguments are copied into the routine, references must outlive it. Never make
// a routine of a lambda that captures.
class Routine {
public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    explicit Routine(Handle h) : handle(h) {}
    Routine(Routine&& o) noexcept : handle(std::exchange(o.handle, {})) {}
    Routine& operator=(Routine&& o) noexcept;
    ~Routine();

    // co_await of a routine runs it to its end first.
    bool await_ready() const;
    void await_suspend(Handle outer);
    void await_resume() const {}

    Handle handle;
};

// What a routine waits for; asked once a frame.
struct WaitFor {
    float seconds = 0;
    std::function<bool()> until;
    bool await_ready() const { return false; }
    void await_suspend(Routine::Handle h);
    void await_resume() const {}
};
inline WaitFor NextFrame() { return {}; }
inline WaitFor Seconds(float s) { return {s, {}}; }
inline WaitFor Until(std::function<bool()> condition) { return {0, std::move(condition)}; }

struct Routine::promise_type {
    Handle inner, outer; // the routine waited for, the one that waits for us
    WaitFor wait;
    bool waiting = false;
    Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { throw; }
};

class RoutineHandle {
public:
    void Stop();
    bool Running() const;

    struct State;
    std::weak_ptr<State> state;
};

// Runs to the first wait at once.
RoutineHandle StartRoutine(Routine routine);
RoutineHandle StartRoutine(Routine routine, const Lifetime& owner);
void UpdateRoutines(float dt);
void StopRoutines(); // all
