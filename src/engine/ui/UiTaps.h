#pragma once
#include "engine/ui/UiObject.h"

#include <array>

UiObject* WhatAnswers(UiObject* hit); // what a tap there presses: it, or what it lies in; may be null

// Is a tap meant for what lies there now, or for what lay there before? A player needs a moment to see what has come.
// What costs nothing is heard at once, but where a finger was within the last half second (two thumbs may take turns) only once
// it has lain there for 0.3 s, or a second in a window that came by itself; however fast the taps come.
// What is costly (`UiObject::costly`) is heard once its window has been there for 0.35 s, wherever it lies. A finger that was
// there before it came, or has just pressed it, pauses for half a second first; in a window that came by itself all fingers do.
class UiTaps {
public:
    void Update(float dt);                        // before the frame's fingers
    bool Hears(Vec2 p);                           // a tap there now
    void Pressed(Vec2 p, const UiObject* object); // a finger came there; null: it wasn't heard
    void Touched(Vec2 p);                         // or left
    void Forget();                                // who scrolls has seen what he moves
    void WindowCame();                            // asked for or not
    void AllIsNew(const UiObject* unasked);       // the whole screen shows something else; `unasked` has come by itself
    bool IsAllNew() const { return lies < Seen; }
    void LetGo(const UiObject& gone);

private:
    static constexpr float Seen = 0.3f, Pause = 0.55f, Ever = 1e9f; // seconds
    struct Place {
        Vec2 at;
        const UiObject* object = nullptr;  // what a tap there would press
        const UiObject* pressed = nullptr; // by the last one heard: it may shrink under the finger, and is heard again at once
        float lies = Ever;                 // seconds since that came
        float rests = Ever;                // and since a finger was there
    };
    void Look(Place& place);
    Place* At(Vec2 p);

    std::array<Place, 2> places;       // the one touched last first
    float lies = Ever, rests = Ever;   // the same for the whole screen
    float opened = Ever;               // seconds since the last window came
    const UiObject* unasked = nullptr; // what came there by itself, and may be unread
};
