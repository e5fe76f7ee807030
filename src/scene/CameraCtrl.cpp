/*
 * Keeps the view in world units and turns it into the transform that draws the mine in pixels.
 * SetScreen derives its size and limits. Move then shifts the middle, at once or through a tween,
 * and both ways end in OnCameraMove, which clamps and tells Listener. A shake is a separate offset
 * that only SceneToScreen adds, so the limits never see it.
 */
#include "scene/CameraCtrl.h"
#include "core/constants/GameCfg.h"
#include "engine/time/Shake.h"
#include "scene/MineUtils.h"
#include <algorithm>
#include <cmath>

void CameraCtrl::SetScreen(float screenHeight) {
    float aspect = GameCfg::SCREEN_WIDTH / screenHeight;
    constexpr float Design = float(GameCfg::SCREEN_WIDTH) / GameCfg::SCREEN_HEIGHT;
    // Tall screens see more of the mine, wide ones more beside it.
    width = aspect > Design ? GameCfg::SCREEN_HEIGHT * 0.01f * aspect : GameCfg::SCREEN_WIDTH * 0.01f;
    height = width / aspect;
    // Half of what the view has beyond the design height: 200 px more give 100 for the sky and 100
    // for the bottom. The 0.01f keeps a float just below a whole number from losing a pixel in the
    // cast.
    int extra = std::max(0, int(height * 100 + 0.01f) - GameCfg::SCREEN_HEIGHT) / 2;
    MineUtils::SkyHeightScaled = MineUtils::SkyHeight + extra;
    MineUtils::AllBottomScaled = MineUtils::AllBottom + extra;
    top = MineUtils::GroundStartHeight - height / 2 + MineUtils::SkyHeightScaled * 0.01f;
    bottom = height / 2 - MineUtils::AllBottomScaled * 0.01f;
    y = std::clamp(y, bottom, top);
}

Affine CameraCtrl::SceneToScreen() const {
    float scale = GameCfg::SCREEN_WIDTH / (width * 100);
    return Affine::Scale(scale, scale) * Affine::Move(width * 50 + shaken.x, (y + height / 2) * 100 + shaken.y);
}

void CameraCtrl::Move(float distance, float time) {
    constexpr float Least = 0.0001f;
    float target = std::clamp(y + distance, bottom, top);
    // The way left after clamping, not the one asked for: at a limit it is 0, and nothing moves.
    lastDeltaY = target - y;
    if (std::fabs(lastDeltaY) < Least) {
        lastDeltaY = 0;
        return;
    }
    moveAction.Kill();
    if (time <= 0) return OnCameraMove(target);
    moveAction = Tween::Value(y, target, time, [this](float to) { OnCameraMove(to); }).Bind(lifetime);
}

void CameraCtrl::StartShake() {
    constexpr float Share = 0.02f, Seconds = 0.25f; // of the view, each way
    shakeAction = Shake(Vec2{width, height} * (100 * Share), Seconds, [this](Vec2 by) { shaken = by; }).Bind(lifetime);
}

void CameraCtrl::Reset() {
    moveAction.Kill();
    shakeAction.Kill();
    shaken = {};
    lastDeltaY = 0;
    y = 0;
}

void CameraCtrl::OnCameraMove(float to) {
    y = std::clamp(to, bottom, top);
    if (Listener) Listener();
}
