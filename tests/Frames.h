#pragma once
#include "app/MainLoop.h"
#include "core/Clock.h"
#include "core/Reset.h"
#include "engine/ui/UiInspect.h"
#include <gtest/gtest.h>

// The game's own frames without a window: each test has a screen and fingers of its own.
inline Input input;
inline Vec2 screen{750, 1334};
inline OnReset newScreen([] { input = {}, screen = {750, 1334}; });

inline void Frames(int count, double seconds = 1 / 60.0) { // each so long, by the wall clock, too
    for (int i = 0; i < count; i++) {
        Clock::advance(seconds);
        MainLoop::I().Frame(seconds, input, screen);
    }
}

inline void Tap(const std::string& path) { // once a tap there can be meant for it
    UiTarget target;
    while ((target = uiFind(path)).tooSoon) Frames(1);
    ASSERT_EQ(target.problem, "") << path;
    input.Down(0, target.middle);
    Frames(2);
    input.Up(0, target.middle);
    Frames(2);
}
