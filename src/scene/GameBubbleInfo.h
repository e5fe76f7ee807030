#pragma once
#include "scene/GameTierInfo.h"

enum class BubbleType {
    None = 0,
    Exclamation = 1,
    Question = 2,
    Sleep = 3,
    Music = 4,
    Strive = 5,
    Agitated = 6,
    Heart = 7,
    Money = 8,
    Bulb = 9,
    Anger = 10,
};

// When the first worker of a station says something, and what.
class GameBubbleInfo {
public:
    GameBubbleInfo() { ChangeToHide(); }
    BubbleType Type() const { return type; }
    void Process(const GameTierInfo& data, bool isIdling, float dt);

private:
    void ChangeToHide();
    void RandBubble(const GameTierInfo& data, bool isIdling);

    BubbleType type{};
    float stateWantedTime = 0, stateLastTime = 0; // of the present bubble or pause
};
