#pragma once
#include "engine/gfx/Types.h"
#include <string>
#include <vector>

// A finger; the mouse is finger 0. Positions are in design px.
struct Touch {
    enum Phase { Began, Moved, Held, Ended, Cancelled };
    int finger = 0;
    Phase phase = Began;
    Vec2 position;
    Vec2 start;        // where it went down
    float seconds = 0; // since it went down
    Vec2 speed;        // px a second over its last steps, none once it rests: what it throws
    float alone = 60;  // seconds since another finger was down with it

    // For the speed. Phones tell of fingers at a pace of their own: one frame hears of no step, and the next of two.
    Vec2 measured, way;               // where it was at the last step; the last steps together
    float sinceStep = 0, wayTime = 0; // seconds

    bool IsOver() const { return phase == Ended || phase == Cancelled; }
    bool Pinched() const { return alone < 0.15f; } // no hand lifts both at once: the last one throws nothing that zooms
};

// Two fingers or the wheel: the view grows by `factor` about `centre`.
struct Pinch {
    Vec2 centre;
    float factor = 1;
    float wheel = 0; // steps it was turned, up is positive; 0: fingers
};

// What a keyboard did: text came in, by keys or pasted, or a key was pressed.
struct Typed {
    enum Key { Text, Erase, Enter };
    Key key = Text;
    std::string text;
};

// What came in since the last frame. The window fills it; tests and the driver
// call the same operations.
//
//     for (const Touch& touch : input.touches)
//         if (touch.phase == Touch::Began) ...
class Input {
public:
    std::vector<Touch> touches; // fingers down, and those that ended this frame
    std::vector<Pinch> pinches;
    std::vector<Typed> typed; // in order
    bool back = false;        // back key or Escape went down

    void Down(int finger, Vec2 position);
    void Move(int finger, Vec2 position);
    void Up(int finger, Vec2 position);
    void Wheel(Vec2 position, float steps);
    void Type(const std::string& text) { typed.push_back({Typed::Text, text}); }
    void Press(Typed::Key key) { typed.push_back({key, ""}); }
    void CancelAll(); // on losing the focus

    // Call after the frame has used the events.
    void EndFrame(float dt);

private:
    struct Event {
        int finger;
        Touch::Phase phase;
        Vec2 position;
    };
    void Apply(const Event& event);
    void AddPinch(int moved, Vec2 before);
    std::vector<Event> later; // what a finger did in the frame in which it came down shows one frame later
};
