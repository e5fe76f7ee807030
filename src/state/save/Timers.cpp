/*
 * Keeps pending callbacks in one unsorted list and runs those that are due, earliest first. An
 * owner pointer and an id together identify a timer, and the pointer is compared but not followed.
 */
#include "state/save/Timers.h"
#include "core/Reset.h"
#include <algorithm>
#include <vector>

namespace {
struct Timer {
    const void* owner;
    int id;
    DateTime when;
    std::function<void()> run;
};
auto& timers = *new std::vector<Timer>; // outlives whoever removes timers at exit
OnReset reset([] { timers.clear(); });
} // namespace

void Timers::At(const void* owner, int id, DateTime when, std::function<void()> run) {
    Remove(owner, id);
    timers.push_back({owner, id, when, std::move(run)});
}

void Timers::Remove(const void* owner, int id) {
    std::erase_if(timers, [&](auto& timer) { return timer.owner == owner && timer.id == id; });
}

void Timers::Remove(const void* owner) {
    std::erase_if(timers, [&](auto& timer) { return timer.owner == owner; });
}

void Timers::Update() {
    // A callback may arm or remove timers, so look anew after each.
    auto now = DateTime::now();
    // The budget is the count at the start, so a callback that arms itself again for a past time
    // can't hold this loop forever.
    for (size_t budget = timers.size(); budget > 0; budget--) {
        auto due = std::min_element(timers.begin(), timers.end(), [](auto& a, auto& b) { return a.when < b.when; });
        if (due == timers.end() || due->when > now) return;
        // The callback is moved out and its entry erased before it runs, because it may change the
        // list and so invalidate `due`.
        auto run = std::move(due->run);
        timers.erase(due);
        run();
    }
}
