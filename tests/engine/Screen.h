#pragma once
#include "Paths.h"
#include "engine/window/Window.h"
#include <filesystem>
#include <gtest/gtest.h>

// One window without a display for all tests that look at pixels.
inline Window& OnlyWindow() {
    static auto* window = new Window; // for good: an unloaded graphics driver looks like a leak
    static bool open = window->Open({.offscreen = true});
    EXPECT_TRUE(open);
    return *window;
}
inline Renderer& Screen() { return *OnlyWindow().renderer; }

// Draws one frame on black.
template <class Draw> void Frame(Draw draw) {
    Renderer& r = Screen();
    r.Background({0, 0, 0});
    r.BeginFrame();
    draw(r);
    r.EndFrame();
}

// What is on the screen, for people: it lies in the build folder.
inline void SavePicture(const std::string& name) {
    std::filesystem::create_directories(BuildDir() + "/pictures");
    EXPECT_TRUE(Screen().SavePng(BuildDir() + "/pictures/" + name + ".png"));
}

inline bool Near(Color a, Color b, int by = 3) {
    return std::abs(a.r - b.r) <= by && std::abs(a.g - b.g) <= by && std::abs(a.b - b.b) <= by;
}

#define EXPECT_PIXEL(x, y, color)                                                                                                \
    {                                                                                                                            \
        Color seen = Screen().Pixel(x, y), wanted = color;                                                                       \
        EXPECT_TRUE(Near(seen, wanted)) << "at " << (x) << "," << (y) << ": " << int(seen.r) << " " << int(seen.g) << " "        \
                                        << int(seen.b);                                                                          \
    }
