#include "engine/ui/UiTaps.h"
#include "engine/ui/Ui.h"

#include <utility>

static constexpr float Reach = 60; // so close together are two taps at one place

static bool Answers(const UiObject& object) {
    return dynamic_cast<const UiSlider*>(&object) || dynamic_cast<const UiButton*>(&object) ||
           dynamic_cast<const UiInput*>(&object) || !object.onClick.Empty() || !object.onPress.Empty() || object.longPress.action;
}

UiObject* WhatAnswers(UiObject* hit) {
    while (hit && !Answers(*hit)) hit = hit->Parent();
    return hit;
}

// A price that takes no taps itself belongs to the button it lies in.
static bool ShowsPrice(const UiObject& object) {
    if (object.costly) return true;
    auto* component = dynamic_cast<const UiComponent*>(&object);
    for (int i = 0; component && i < component->ChildCount(); i++) {
        const UiObject& part = *component->ChildAt(i);
        if (part.Shown() && !(part.Touchable() && Answers(part)) && ShowsPrice(part)) return true;
    }
    return false;
}

static bool IsCostly(const UiObject& object) {
    for (const UiObject* holder = object.Parent(); holder; holder = holder->Parent())
        if (holder->costly) return true;
    return ShowsPrice(object);
}

void UiTaps::Look(Place& place) {
    if (place.at.x < 0) return;
    const UiObject* now = WhatAnswers(UiRoot::I().Below(place.at));
    if (std::exchange(place.object, now) != now) place.lies = 0;
}

void UiTaps::Update(float dt) {
    for (Place* place : {&places[0], &places[1], &all}) place->lies += dt, place->rests += dt;
    for (Place& place : places) Look(place);
    if (all.Allows(true)) surprises = false;
}

UiTaps::Place* UiTaps::At(Vec2 p) {
    for (Place& place : places)
        if ((p - place.at).Length() < Reach) return &place;
    return nullptr;
}

bool UiTaps::Hears(Vec2 p) {
    const UiObject* object = WhatAnswers(UiRoot::I().HitTest(p));
    const bool costly = object && IsCostly(*object);
    if (!all.Allows(costly && surprises)) return false;
    Place* place = At(p);
    if (place) Look(*place); // another finger may have changed it within this frame
    return !place || place->Allows(costly);
}

void UiTaps::Touched(Vec2 p) {
    Place* place = At(p);
    if (place) Look(*place);
    else place = &places[1], place->lies = Ever;
    place->at = p;
    place->object = WhatAnswers(UiRoot::I().Below(p));
    place->rests = all.rests = 0;
    if (place != &places[0]) std::swap(places[0], places[1]);
}

void UiTaps::Forget() {
    for (Place& place : places) place.at.x = -Ever;
}

void UiTaps::AllIsNew(bool byItself) {
    all.lies = 0;
    surprises |= byItself;
}

void UiTaps::LetGo(const UiObject& gone) {
    for (Place& place : places)
        if (place.object && place.object->IsIn(gone)) place.object = nullptr;
}
