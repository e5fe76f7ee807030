#pragma once
#include "app/GameUpward.h"
#include "core/EventMgr.h"
#include "engine/window/Window.h"

// The root of the running game: starts everything and drives each frame in a fixed order.
class MainLoop : public QSingleton<MainLoop> {
public:
    void Start(Window& window);
    // The game can't start: nothing but this key's text, the problem in the system's words, and a way out.
    void Refuse(Window& window, const std::string& reason, const std::string& problem);
    // Everything but drawing, on a screen of that size in design px. Tests play without a window.
    void Frame(double seconds, Input& input, Vec2 screen);
    void Draw(Renderer& renderer);
    void PayFilm(); // one that was seen to its end: the player turns away, and may find the game ended when he is back

private:
    void Update(float dt, const Input& input, Vec2 screen);

    GameUpward upward;
    Window* window = nullptr;
    int frame = 0;
    bool refused = false;
};
