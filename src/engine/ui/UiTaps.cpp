#include "engine/ui/UiTaps.h"
#include "engine/ui/Ui.h"

#include <algorithm>
#include <utility>

static constexpr float Reach = 60;                         // so close together are two taps at one place
static constexpr float SeenPrice = 0.35f, SeenUnasked = 1; // seconds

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
    const UiObject* now = place.rests < Pause ? WhatAnswers(UiRoot::I().Below(place.at)) : nullptr;
    if (std::exchange(place.object, now) != now) place.lies = 0;
}

void UiTaps::Update(float dt) {
    constexpr float LongestFrame = 0.05f; // seconds: of a longer one the player has seen only the end
    const float seen = std::min(dt, LongestFrame);
    lies += seen, opened += seen, rests += dt;
    if (lies >= Pause && rests >= Pause) unasked = nullptr;
    const bool waits = UiRoot::I().fingersRest || IsAllNew(); // for what he has tapped for: that is no pause
    for (Place& place : places) {
        place.lies += seen, place.rests += waits ? 0 : dt;
        Look(place);
    }
}

UiTaps::Place* UiTaps::At(Vec2 p) {
    for (Place& place : places)
        if (place.rests < Pause && (p - place.at).Length() < Reach) return &place;
    return nullptr;
}

bool UiTaps::Hears(Vec2 p) {
    if (IsAllNew()) return false;
    const UiObject* object = WhatAnswers(UiRoot::I().HitTest(p));
    const bool costly = object && IsCostly(*object);
    const bool unread = unasked && unasked->Touchable(); // its shade lies beside it; a leaving one is past
    if (costly && (unread || opened < SeenPrice)) return false;
    Place* place = At(p);
    if (!place) return true;
    Look(*place);                                              // another finger may have changed it within this frame
    if (costly) return place->lies == Ever && !place->pressed; // he came for this, and was too early
    return (place->lies >= Seen && (!unread || opened >= SeenUnasked)) || object == place->pressed;
}

void UiTaps::Pressed(Vec2 p, const UiObject* object) {
    Touched(p);
    if (object) places[0].pressed = object;
}

void UiTaps::Touched(Vec2 p) {
    Place* place = At(p);
    if (place) Look(*place);
    else place = &places[1], place->lies = Ever, place->pressed = nullptr;
    place->at = p;
    place->object = WhatAnswers(UiRoot::I().Below(p));
    place->rests = rests = 0;
    if (place != &places[0]) std::swap(places[0], places[1]);
}

void UiTaps::Forget() {
    for (Place& place : places) place.rests = Ever;
}

void UiTaps::WindowCame() { opened = 0; }

void UiTaps::AllIsNew(const UiObject* window) {
    lies = 0;
    unasked = window;
}

void UiTaps::LetGo(const UiObject& gone) {
    for (Place& place : places)
        for (auto* object : {&place.object, &place.pressed})
            if (*object && (*object)->IsIn(gone)) *object = nullptr;
    if (unasked && unasked->IsIn(gone)) unasked = nullptr;
}
