#pragma once

// A game that nobody looks at or listens to, as in most tests: OpenGL does nothing, no picture is read, and a sound only as it
// is played. All else goes on as if it were seen, down to the frame. Window::See() ends it.
class Unseen {
public:
    static void Begin(); // before the window opens
    static void End();   // what OpenGL seemed to hold must be gone by then
    static bool Now();
};
