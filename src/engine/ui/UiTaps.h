#pragma once
#include "engine/ui/UiObject.h"

// What a tap would press, and what that means to the player.
struct UiAim {
    explicit UiAim(UiObject* hit = nullptr);
    bool Means(const UiAim& before) const; // still the same as that
    bool Decides() const;                  // there is something to read first

    UiObject* object = nullptr; // a button, a field, a slider, or whatever else answers
    std::string words;          // of the button and of the list's row it lies in
    bool refuses = false;       // it is grey
};

// A second tap presses what the first one pressed, or nothing. Taps at one place that follow each other quickly are one
// series. It goes on pressing the same thing as fast as the player likes, also when a price or a level changes with each
// tap. What came to lie there meanwhile, or means something else by now, waits for a pause, so that he can see it; once it
// has been there for a second, only hurried taps are left out. Who had tapped on and on at nothing until it came wanted to
// hurry what he saw: for him it waits for both, the second and a pause.
class UiTaps {
public:
    void Update(float dt); // before the frame's fingers
    bool IsAt(Vec2 p) const;
    bool IsMeant(const UiAim& aim, Vec2 p); // a tap there now
    void Began(const UiAim& aim, Vec2 p, bool meant);
    void Ended() { since = 0; }
    void Forget() { since = Settled; } // who scrolls has seen what he moves
    void LetGo(const UiObject& gone);

private:
    void Look();

    static constexpr float Settled = 1; // seconds after which nobody taps there by mistake
    Vec2 place;
    UiAim pressed;           // by the last tap that was meant
    UiAim there;             // what lies at the place now
    float since = Settled;   // the last tap, also one that pressed nothing
    float settled = Settled; // since something else came to lie there
    int idle = 0;            // quick taps in a row that pressed nothing
    bool hurries = false;    // there were several when that came
};
