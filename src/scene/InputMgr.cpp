#include "scene/InputMgr.h"
#include "core/Clock.h"
#include "core/EventMgr.h"
#include "core/Reset.h"
#include "core/constants/Events.h"
#include "engine/ui/UiRoot.h"
#include <algorithm>

static constexpr float AutoScrollSmoothTime = 0.1f; // seconds in which most of the way is done
static constexpr float TargetOffsetRate = 0.3f;     // the glide goes as far as the finger would in that many seconds
static constexpr float SlowestStep = 5;             // px a frame

static struct {
    Vec2 position, movement; // of the one finger: last place, last step
    float apart = 0;         // two fingers; 0: no pinch
    Vec2 left;               // the rest of a glide
    bool gliding = false;
} state;
static OnReset reset([] { state = {}; });

static void tell(const char* event, EventData data) { QEventMgr::I().dispatchEvent(event, std::move(data)); }

void InputMgr::ProcessTouch() {
    if (!source) return;
    auto& touches = source->touches;
    if (touches.size() == 1) ProcessOneTouch(touches[0]);
    ProcessAutoMove();

    float apart = touches.size() > 1 ? (touches[0].position - touches[1].position).Length() : 0;
    if (apart > 0 && state.apart > 0 && apart != state.apart) tell(GameEvent::UITouchScale, apart - state.apart);
    state.apart = apart;
    constexpr float WheelHand = 400; // the wheel turns like fingers that far apart
    if (touches.size() < 2 && !UiRoot::I().TakesWheel())
        for (auto& pinch : source->pinches) tell(GameEvent::UITouchScale, (pinch.factor - 1) * WheelHand);
}

void InputMgr::ProcessOneTouch(const Touch& touch) {
    if (touch.phase == Touch::Began) {
        state.gliding = false;
        state.movement = {};
        tell(GameEvent::UITouchBegan, touch.position);
    } else if (touch.phase == Touch::Moved) {
        // When the other finger of a pinch has gone, this one goes on from where it is.
        state.movement = state.apart > 0 ? Vec2{} : touch.position - state.position;
        if (state.movement.Length() > 0) tell(GameEvent::UITouchMove, state.movement);
    } else if (touch.phase == Touch::Held) {
        state.movement = {};
    } else if (touch.phase == Touch::Ended) {
        tell(GameEvent::UITouchEnd, InputPosition{touch.start, touch.position});
        float frame = float(Clock::frameTime());
        state.left = frame > 0 ? state.movement * (TargetOffsetRate / frame) : Vec2{};
        state.gliding = state.left.Length() > 0;
    }
    state.position = touch.position;
}

void InputMgr::ProcessAutoMove() {
    if (!state.gliding) return;
    Vec2 step = state.left * std::min(1.f, float(Clock::frameTime()) / AutoScrollSmoothTime);
    state.left = state.left - step;
    tell(GameEvent::UITouchMove, step);
    if (step.Length() >= SlowestStep) return;
    state.gliding = false;
    QEventMgr::I().dispatchEvent(GameEvent::UITouchMoveStop);
}
