#include "scene/InputMgr.h"
#include "core/Clock.h"
#include "core/EventMgr.h"
#include "core/Reset.h"
#include "core/constants/Events.h"
#include "engine/ui/UiRoot.h"
#include <algorithm>
#include <array>
#include <utility>

static constexpr float AutoScrollSmoothTime = 0.1f; // seconds in which most of the way is done
static constexpr float TargetOffsetRate = 0.3f;     // the glide goes as far as the finger would in that many seconds
static constexpr float SlowestStep = 5;             // px a frame

static constexpr int None = -1; // no finger

static struct {
    std::array<int, 2> fingers{None, None}; // that were down: one that drags, or the first two, which pinch
    Vec2 position;                          // of the one, in the last frame
    float apart = 0;                        // of the two
    Vec2 left;                              // the rest of a glide
    bool drags = false;                     // the one, since it came down
    bool gliding = false;
} state;
static OnReset reset([] { state = {}; });

static void tell(const char* event, EventData data) { QEventMgr::I().dispatchEvent(event, std::move(data)); }

void InputMgr::ProcessTouch() {
    if (!source) return;
    auto& touches = source->touches;
    // Who lifts a finger or adds one goes on from where the others are.
    std::array<int, 2> fingers{None, None};
    for (size_t i = 0; i < std::min(touches.size(), fingers.size()); i++) fingers[i] = touches[i].finger;
    const bool same = std::exchange(state.fingers, fingers) == fingers;
    if (touches.size() == 1) ProcessOneTouch(touches[0], same);
    if (touches.size() > 1) ProcessTwoTouches(touches[0], touches[1], same);
    ProcessAutoMove();
    constexpr float WheelHand = 400; // the wheel turns like fingers that far apart
    if (touches.size() < 2 && !UiRoot::I().TakesWheel())
        for (auto& pinch : source->pinches) tell(GameEvent::UITouchScale, (pinch.factor - 1) * WheelHand);
}

bool InputMgr::Drags(const Touch& touch) {
    return UiRoot::I().FromScreen(touch.position - touch.start).Length() > UiRoot::DragDistance; // as in lists
}

static void begin(const Touch& touch) {
    state.gliding = state.drags = false;
    tell(GameEvent::UITouchBegan, touch.position);
}

void InputMgr::ProcessTwoTouches(const Touch& one, const Touch& other, bool same) {
    if (one.phase == Touch::Began && other.phase == Touch::Began) begin(one); // the one that stays may drag on
    const float apart = (one.position - other.position).Length();
    same = same && one.phase != Touch::Began && other.phase != Touch::Began;
    if (same && apart != state.apart) tell(GameEvent::UITouchScale, apart - state.apart);
    state.apart = apart;
}

void InputMgr::ProcessOneTouch(const Touch& touch, bool same) {
    if (!same) state.drags = Drags(touch); // what is left of two goes on
    if (touch.phase == Touch::Began) begin(touch);
    else if (touch.phase == Touch::Moved) {
        const bool dragged = std::exchange(state.drags, state.drags || Drags(touch));
        if (same && state.drags) tell(GameEvent::UITouchMove, touch.position - (dragged ? state.position : touch.start));
    } else if (touch.phase == Touch::Ended) {
        tell(GameEvent::UITouchEnd, InputPosition{touch.start, touch.position, touch.Pinched() ? Vec2{} : touch.speed});
        state.left = same && state.drags ? touch.speed * TargetOffsetRate : Vec2{};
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
