#pragma once
#include "core/Singleton.h"
#include "engine/time/Tween.h"
#include "engine/ui/UiText.h"

// Rolls a number in a text from one value to another.
class NumRoll : public QSingleton<NumRoll> {
public:
    void StartNumRoll(UiText* text, double startNum, double endNum, float time);
    void StartNumRoll(UiText* text, int secondNum, int startNum, int endNum, float time); // the first of "12/50"
    void StopCoroutines();

private:
    void Roll(UiText* text, float time, std::function<std::string(double share)> write);
    std::vector<Tween> rolls;
};
