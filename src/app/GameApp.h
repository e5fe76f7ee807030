#pragma once
#include "core/DateTime.h"
#include "engine/window/Window.h"
#include <optional>
#include <string>

struct GameOptions {
    std::string data;     // folder of the stored settings; empty: the platform's place
    std::string overlay;  // files there replace assets of the same relative path
    std::string language; // such as "zh-Hant"; empty: the player's
    std::optional<uint64_t> seed;
    std::optional<DateTime> now; // the clock then moves only as told
    int width = 750, height = 1334;
    bool offscreen = false;
    bool unseen = false; // offscreen, until somebody asks to see something: see Unseen.h
    bool help = false;   // only Help() is wanted

    std::string Parse(int argc, char** argv); // returns what is wrong, if anything
    static std::string Help();
};

// The running game behind its window: what main() and the driver both steer.
class GameApp {
public:
    Window window;

    bool Start(const GameOptions& options);
    void Frame(double seconds); // everything but drawing
    void Draw();
    void Pause(); // the player turns away; nothing may be lost from here on
    void Resume();
    void Quit();                // a pending save reaches the disk
    static bool FancyEffects(); // without them 30 frames a second, whatever the screen does
    double StartMilliseconds() const { return startMilliseconds; }

private:
    bool paused = false;
    double startMilliseconds = 0;
};
