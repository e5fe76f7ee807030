#include "scene/GameTouchCtrl.h"
#include "core/constants/GameCfg.h"
#include "core/constants/UIId.h"
#include "engine/ui/UiRoot.h"
#include "scene/GameQuick.h"
#include "scene/InputMgr.h"
#include "state/Upward.h"
#include <algorithm>
#include <cmath>
#include <utility>

static constexpr float GlideTime = 0.3f; // seconds

// Where the mine may come to rest. Below a small one lies bare rock: there a newcomer sees nothing that leads on, and no button
// leads back.
static float WithinMine(float y) {
    auto& scene = *GameQuick::Scene();
    const float lowest = scene.CurDepth() < GameCfg::DeepShaftTier ? scene.ShaftEnd() : scene.Camera.Bottom();
    return std::clamp(y, std::min(lowest, scene.Camera.Top()), scene.Camera.Top());
}

void GameTouchCtrl::ResetTouch() {
    touched = autoScroll = turned = false;
    realSpeed = 0;
}

void GameTouchCtrl::UpdateTouchAbleState() {
    const bool wasAble = std::exchange(touchAble, Upward::I().GetTopShownUI() == UIId::Game);
    if (!touchAble) ResetTouch(), calm = std::min(calm, 0.f);
    else if (!wasAble) GlideTo(GameQuick::Scene()->Camera.Y()); // a window may have stopped it on its way back
}

void GameTouchCtrl::ProcessTouch(float dt) {
    if (!touchAble || !InputMgr::source) return;
    auto& touches = InputMgr::source->touches;
    calm = touches.empty() ? calm + dt : std::min(calm, 0.f);
    if (!touches.empty()) {
        auto& touch = touches[0];
        if (touch.phase == Touch::Began) {
            Follow(touch);
        } else if (!touched) {
            return; // it went down before the mine was free
        } else if (touch.phase == Touch::Moved) {
            if (autoScroll || InputMgr::Drags(touch)) OnTouchMove(touch.position.y);
        } else if (touch.IsOver()) {
            auto next = std::ranges::find_if_not(touches, &Touch::IsOver);
            next != touches.end() ? Follow(*next) : Release(touch);
        }
    }
    if (!touched && !UiRoot::I().TakesWheel())
        for (auto& pinch : InputMgr::source->pinches)
            if (pinch.wheel) OnWheel(pinch.wheel);
    if (!touched && autoScroll) ProcessAutoMove(dt);
}

void GameTouchCtrl::LookAround() { calm = -5; } // seconds

void GameTouchCtrl::Follow(const Touch& touch) {
    ResetTouch();
    touched = true;
    lastY = touch.position.y;
}

static float ToWorld(float pixels) { return pixels * GameQuick::Scene()->Camera.Width() / 750; }

// The mine follows the finger exactly.
void GameTouchCtrl::OnTouchMove(float y) {
    GameQuick::MoveScene(ToWorld(y - lastY), 0);
    lastY = y;
    autoScroll = true;
    LookAround();
}

void GameTouchCtrl::Release(const Touch& touch) {
    touched = false;
    realSpeed = autoScroll && touch.phase == Touch::Ended ? ToWorld(touch.speed.y) : 0;
    GlideTo(GameQuick::Scene()->Camera.Y() + realSpeed * GlideTime);
}

void GameTouchCtrl::GlideTo(float y) {
    targetY = WithinMine(y);
    turned = false;
    autoScroll = targetY != GameQuick::Scene()->Camera.Y() || realSpeed != 0;
}

void GameTouchCtrl::OnWheel(float steps) {
    constexpr float Step = 2; // world units, a good half of a tier
    targetY = WithinMine((autoScroll ? targetY : GameQuick::Scene()->Camera.Y()) + steps * Step);
    autoScroll = turned = true;
    LookAround();
}

// A critically damped spring draws the camera to where the throw ends.
void GameTouchCtrl::ProcessAutoMove(float dt) {
    constexpr float Near = 0.002f;
    float away = GameQuick::Scene()->Camera.Y() - targetY, omega = 2 / GlideTime;
    float fade = std::exp(-omega * dt), push = (realSpeed + omega * away) * dt;
    realSpeed = (realSpeed - omega * push) * fade;
    float next = (away + push) * fade;
    autoScroll = std::fabs(next) > Near || std::fabs(realSpeed) > Near;
    GameQuick::MoveScene(next - away, 0);
}
