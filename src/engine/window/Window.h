#pragma once
#include "engine/gfx/Renderer.h"
#include "engine/input/Input.h"
#include <functional>
#include <memory>
#include <string>

struct WindowOptions {
    std::string title = "Game", icon; // a PNG file
    int width = 750, height = 1334;   // pixels
    bool offscreen = false;           // no display: draws only when asked
    bool vsync = true;
};

// The window, its picture and what the system tells us.
//
//     Window window;
//     if (!window.Open({})) return 1;
//     window.onPause = [] { SaveGame(); };
//     while (window.Poll()) {
//         Update(dt);
//         window.renderer->BeginFrame();
//         DrawAll(*window.renderer);
//         window.renderer->EndFrame();
//         window.Present();
//     }
class Window {
public:
    std::unique_ptr<Renderer> renderer;
    Input input;
    std::function<void()> onPause, onResume; // hidden or put to the background, and back
    std::function<void(bool)> onFocus;

    Window();
    ~Window();
    bool Open(const WindowOptions& options); // false: the log says why
    void Close();
    bool Poll(); // false once the player has left
    void Present();
    void Quit(); // Poll then returns false
    void Resize(int width, int height);
    void See(); // ends Unseen: from now on there are pictures
    bool Paused() const;
    void TextInput(bool on); // on-screen keyboard
    // A box of the system's own, for what no picture of ours can tell; nothing without a display.
    static void Message(const std::string& title, const std::string& text);

private:
    void RenewPictures();
    struct Impl;
    std::unique_ptr<Impl> d;
};
