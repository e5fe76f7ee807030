#pragma once
#include "engine/input/Input.h"

// Where a finger went down and up, the payload of GameEvent::UITouchEnd. Design px, as in all touch events.
struct InputPosition {
    Vec2 beginPos, endPos;
    Vec2 speed; // what it throws, px a second
};

// Tells the world map by events how fingers drag and pinch, and lets a drag glide on after the release: GameEvent::UITouchBegan
// and UITouchMove (Vec2), UITouchEnd, UITouchScale (float: by how much two fingers have moved apart) and UITouchMoveStop.
class InputMgr {
public:
    static inline const Input* source = nullptr; // of the frame that is played

    static void ProcessTouch();            // every frame
    static bool Drags(const Touch& touch); // has gone further than a tap, which rolls a little

private:
    static void ProcessOneTouch(const Touch& touch, bool same);
    static void ProcessTwoTouches(const Touch& one, const Touch& other, bool same);
    static void ProcessAutoMove();
};
