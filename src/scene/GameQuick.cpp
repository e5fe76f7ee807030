/*
 * Short ways to the current mine for code that doesn't know whether there is one. Calls pass
 * through GameMgr to the scene, its stations or the touch control. Without a mine they do nothing
 * or answer null, false or None, so callers needn't check first.
 */
#include "scene/GameQuick.h"
#include "core/constants/UIId.h"
#include "state/Upward.h"
#include "state/save/ClockCheck.h"
#include <cmath>

void GameQuick::Settle() {
    // While the clock is held to be invalid, no time is settled.
    if (Scene() && !ClockCheck::TimeIsInvalid()) Scene()->Settle();
}
// The payment is made even without a mine; only the skipping needs a scene.
void GameQuick::SkipTime(const std::function<void()>& pay) { Scene() ? Scene()->SkipTime(pay) : pay(); }

bool GameQuick::IsHeard() { return IsShowing() && !Upward::I().CheckUIOpen(UIId::InternalAd); }

GameEntityCtrlBase* GameQuick::GetEntityCtrl(AreaType area, int tierId) {
    return Scene() ? Scene()->GetEntityCtrl(area, tierId) : nullptr;
}
EntityUi* GameQuick::GetEntityUI(AreaType area, int tierId) {
    auto station = GetEntityCtrl(area, tierId);
    return station ? station->UI() : nullptr;
}
NewFloorUi* GameQuick::NewFloorUI() { return Scene() ? Scene()->MineTier.newFloor.UI() : nullptr; }
void GameQuick::RefreshNewFloorUI() {
    if (Scene()) Scene()->MineTier.newFloor.RefreshUIItem();
}

// Writes the unchanged data into both overlays again, since what they show also depends on
// tutorial steps. A station that has an overlay exists, so its data can be read unchecked.
void GameQuick::OnGuideShowEntityButton() {
    for (auto area : {AreaType::Elevator, AreaType::Warehouse})
        if (auto ui = GetEntityUI(area, 1)) ui->UpdateWithData(GetEntityCtrl(area, 1)->Data());
}
void GameQuick::OnGuideShowNewFloor() {
    RefreshNewFloorUI();
    if (Scene()) Scene()->MoveToBottom();
}

void GameQuick::MoveScene(float distance, float time) {
    if (Scene()) Scene()->Move(distance, time);
}
void GameQuick::MoveToTop() {
    LookAround();
    if (Scene()) Scene()->MoveToTop();
}
void GameQuick::MoveToBottom() {
    LookAround();
    if (Scene()) Scene()->MoveToBottom();
}
void GameQuick::MoveToTier(AreaType area, int tierId) {
    LookAround();
    if (Scene()) Scene()->MoveToTier(area, tierId);
}
bool GameQuick::Sees(AreaType area, int tierId) {
    constexpr float Hair = 0.1f; // a tap may have stopped the mine just before its goal
    // With a goal of 500, a camera at 499.95 has arrived and one at 499.8 has not.
    return Scene() && std::fabs(Scene()->HeightFor(area, tierId) - Scene()->Camera.Y()) < Hair;
}
bool GameQuick::LeadTo(AreaType area, int tierId) {
    // Refuses while the touch control is busy, and the caller learns that from the result. The
    // control is made before the scene and dropped after it, so checking the scene is enough.
    if (!Scene() || !Mgr().Touch()->Rests()) return false;
    Mgr().Touch()->GlideTo(Scene()->HeightFor(area, tierId));
    return true;
}
void GameQuick::LookAround() {
    if (Mgr().Touch()) Mgr().Touch()->LookAround();
}
ReachedEdge GameQuick::GetCurrentReachedEdge() { return Scene() ? Scene()->GetCurrentReachedEdge() : ReachedEdge::None; }

void GameQuick::ChangeTouchAbleState() {
    if (Mgr().Touch()) Mgr().Touch()->UpdateTouchAbleState();
}
void GameQuick::ResetTouch() {
    if (!Mgr().Touch()) return;
    // What is under way is dropped first, then it is decided anew whether touches count.
    Mgr().Touch()->ResetTouch();
    Mgr().Touch()->UpdateTouchAbleState();
}
