/*
 * Turns finger and wheel events into states that a game can read once a frame. Down, Move and Up
 * all go through Apply, which either changes the touch or puts the event into the queue `later`.
 * EndFrame removes finished touches, measures speeds, empties the lists of the frame and only then
 * replays the queue, so what waited shows in the next frame.
 */
#include "engine/input/Input.h"
#include <algorithm>
#include <cmath>
#include <functional>

static Touch* Find(std::vector<Touch>& touches, int finger) {
    for (Touch& touch : touches)
        if (touch.finger == finger) return &touch;
    return nullptr;
}

void Input::Down(int finger, Vec2 position) { Apply({finger, Touch::Began, position}); }
void Input::Move(int finger, Vec2 position) { Apply({finger, Touch::Moved, position}); }
void Input::Up(int finger, Vec2 position) { Apply({finger, Touch::Ended, position}); }

// However quick, a flick is seen on its way for one frame, and has a speed then.
static bool FlicksUnseen(const Touch& touch) {
    constexpr float Roll = 16; // px; a tap needn't wait
    return touch.phase == Touch::Moved && touch.measured == touch.start && (touch.position - touch.start).Length() > Roll;
}

// Every phase is seen for one frame: what would hide it waits for the next.
void Input::Apply(const Event& event) {
    Touch* touch = Find(touches, event.finger);
    // Once one event of a finger waits, those after it must wait too, or they would overtake it.
    bool queued = std::any_of(later.begin(), later.end(), [&](const Event& e) { return e.finger == event.finger; });
    // A new Began would hide an ending, and a move or an end would hide a Began, that no frame has
    // seen yet.
    bool hides = touch && (event.phase == Touch::Began ? touch->IsOver() : touch->phase == Touch::Began);
    if (touch && event.phase == Touch::Ended) hides |= FlicksUnseen(*touch);
    if (queued || hides) {
        later.push_back(event);
        return;
    }
    if (event.phase == Touch::Began) {
        if (!touch)
            touches.push_back(
                {.finger = event.finger, .position = event.position, .start = event.position, .measured = event.position});
        return;
    }
    // Moves without a finger down, and those after its end or cancelling, are dropped.
    if (!touch || touch->IsOver()) return;
    Vec2 before = touch->position;
    touch->position = event.position;
    if (event.phase == Touch::Ended) touch->phase = Touch::Ended;
    else if (touch->phase == Touch::Held && !(before == event.position)) touch->phase = Touch::Moved;
    if (event.phase == Touch::Moved) AddPinch(event.finger, before);
}

// Compares the distance of the two fingers before and after this one moved: from 100 to 110 px
// apart gives the factor 1.1 about their midpoint. When both move, each adds a pinch of its own.
void Input::AddPinch(int moved, Vec2 before) {
    const Touch *self = nullptr, *other = nullptr;
    int down = 0;
    for (const Touch& touch : touches) {
        if (touch.IsOver()) continue;
        down++;
        (touch.finger == moved ? self : other) = &touch;
    }
    if (down != 2 || !self || !other) return;
    float was = (before - other->position).Length(), is = (self->position - other->position).Length();
    // Distances of 1 px or less are skipped, which keeps the division away from zero.
    if (was > 1 && is > 1) pinches.push_back({(self->position + other->position) * 0.5f, is / was});
}

void Input::Wheel(Vec2 position, float steps) {
    // Two steps up give 1.21, one step down about 0.91.
    if (steps != 0) pinches.push_back({position, std::pow(1.1f, steps), steps}); // a wheel turned sideways does nothing
}

void Input::CancelAll() {
    for (Touch& touch : touches)
        if (!touch.IsOver()) touch.phase = Touch::Cancelled;
    later.clear();
}

static constexpr float Rests = 0.06f, Weight = 0.5f; // seconds without a step; of the steps before, each time

static void MeasureSpeed(Touch& touch, float dt) {
    // Read before dt is added. After a rest the long gap must not count as travel time, or the new
    // step would look far too slow.
    const bool rested = touch.sinceStep > Rests; // the next step is of this frame alone
    touch.sinceStep += dt;
    if (touch.position == touch.measured) {
        if (touch.sinceStep > Rests) touch.speed = touch.way = {}, touch.wayTime = 0;
        return;
    }
    // Older steps fade by half each time. Two steps of 10 px, 0.02 s each: way 15 px, time 0.03 s,
    // speed 500 px a second.
    touch.way = touch.way * Weight + touch.position - touch.measured;
    touch.wayTime = touch.wayTime * Weight + (rested ? dt : touch.sinceStep);
    touch.speed = touch.wayTime > 0 ? touch.way * (1 / touch.wayTime) : Vec2{};
    touch.measured = touch.position;
    touch.sinceStep = 0;
}

void Input::EndFrame(float dt) {
    // Goes first, so that a queued Began of the same finger finds no old touch in its way.
    std::erase_if(touches, std::mem_fn(&Touch::IsOver));
    for (Touch& touch : touches) {
        if (touch.phase == Touch::Began) touch.sinceStep = std::min(dt / 2, Rests); // it came down on the way
        else MeasureSpeed(touch, dt);
        touch.phase = Touch::Held;
        touch.seconds += dt;
        touch.alone = touches.size() > 1 ? 0 : touch.alone + dt;
    }
    pinches.clear();
    typed.clear();
    back = false;
    std::vector<Event> events;
    // Emptied before the replay, because Apply makes an event wait while its finger has others in
    // `later`, and may queue again. Down, Move and Up in one frame thus show over three frames if
    // the way is longer than 16 px.
    events.swap(later);
    for (const Event& event : events) Apply(event);
}
