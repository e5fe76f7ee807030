#pragma once
#include "engine/ui/UiObject.h"

#include <array>

UiObject* WhatAnswers(UiObject* hit); // what a tap there presses: it, or what it lies in; may be null

// Is a tap meant for what lies there now, or for what lay there before? A player needs a moment to see what has come. So the
// last two places touched are watched, one for each thumb: what lies there is heard once it has lain there for 0.3 s, however
// fast the taps come. What is costly (`UiObject::costly`) wants 0.5 s, and as long a pause of the finger. Anywhere else a tap
// is heard at once.
class UiTaps {
public:
    void Update(float dt); // before the frame's fingers
    bool Hears(Vec2 p);    // a tap there now
    void Touched(Vec2 p);  // a finger came there, or left
    void Forget();         // who scrolls has seen what he moves
    // Everywhere something else is shown now. Has it come by itself, what is costly waits until all fingers have paused.
    void AllIsNew(bool byItself);
    bool IsAllNew() const { return all.lies < Seen; }
    void LetGo(const UiObject& gone);

private:
    static constexpr float Seen = 0.3f, Considered = 0.5f, Ever = 1e9f; // seconds
    struct Place {
        Vec2 at;
        const UiObject* object = nullptr; // what a tap there would press
        float lies = Ever, rests = Ever;  // seconds since it came, and since a finger was there
        bool Allows(bool costly) const { return costly ? lies >= Considered && rests >= Considered : lies >= Seen; }
    };
    void Look(Place& place);
    Place* At(Vec2 p);

    std::array<Place, 2> places{Place{{-Ever, 0}}, Place{{-Ever, 0}}}; // the one touched last first
    Place all;                                                         // the whole screen
    bool surprises = false;                                            // what came there by itself may still be unread
};
