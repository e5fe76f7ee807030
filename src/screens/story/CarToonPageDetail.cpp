/*
 * Plays a comic page step by step: each step shows its picture and runs its transition, and the
 * end of that, or a tap during it, leads to the next. InitCells has to gather both lists before
 * PlayAni; after the last step callBack0 is called. Leave fades the page out and then resets it
 * through OnHide.
 */
#include "screens/story/CarToonPageDetail.h"
#include "core/constants/Sounds.h"
#include "engine/audio/AudioMgr.h"
#include "ui/UIConfig.h"

REGISTER_COMPONENT(CarToonPageDetail)

void CarToonPageDetail::OnBuilt() {
    onClick.Set([this] { OnUpdateAni(); });
}

void CarToonPageDetail::InitCells(int pageType) {
    // Once steps have been found, a later call changes nothing, even with another pageType.
    if (!transitions.empty()) return;
    const std::string prefix = "page" + std::to_string(pageType + 1) + "_n";
    for (int i = 0; i < ChildCount(); i++) {
        UiObject* child = ChildAt(i);
        if (child->name.rfind(prefix, 0) != 0) continue;
        child->SetVisible(false);
        images.push_back(child);
    }
    for (int i = 1; i <= MaxAniCount; i++)
        if (auto* step = FindTransition("step_" + std::to_string(i))) transitions.push_back(step);
}

void CarToonPageDetail::PlayAni(int index) {
    if (index >= int(transitions.size())) return;
    curAniIndex = index;
    if (index < int(images.size())) images[index]->SetVisible(true);
    transitions[index]->Play([this] { NextAni(); });
    constexpr float ComesIntoSight = 0.05f; // seconds; the first one waits until its window is seen
    After(ComesIntoSight, [] { AudioMgr::I().PlaySound(Sounds::Lift); }).Bind(lifetime);
}

void CarToonPageDetail::NextAni() {
    const int next = curAniIndex + 1;
    if (next < int(transitions.size())) PlayAni(next);
    else if (callBack0) callBack0();
}

void CarToonPageDetail::OnUpdateAni() {
    if (curAniIndex >= int(transitions.size()) || !transitions[curAniIndex]->Playing()) return;
    transitions[curAniIndex]->Stop();
    NextAni();
}

void CarToonPageDetail::Leave() {
    leaving = Tween::Value(1, 0, 0.3f, [this](float alpha) { SetAlpha(alpha); });
    leaving.Then([this] { OnHide(); });
}

void CarToonPageDetail::OnHide() {
    // The fade is ended before alpha returns to 1, so it cannot lower it again. callBack0 is
    // dropped before the steps stop and has to be set anew for the next showing.
    leaving.Kill();
    SetAlpha(1);
    callBack0 = nullptr;
    for (UiTransition* step : transitions) step->Stop();
    for (UiObject* image : images) image->SetVisible(false);
}
