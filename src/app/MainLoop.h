#pragma once
#include "core/Singleton.h"
#include "engine/window/Window.h"

// The root of the running game: starts everything and drives each frame in a fixed order.
class MainLoop : public QSingleton<MainLoop> {
public:
    void Start(Window& window);
    void Update(double seconds);
    void Draw(Renderer& renderer);
    void OnPause(); // writes what is pending
};
