/*
 * Each roll is one linear tween from 0 to 1 whose share a callback turns into text. Finished
 * tweens are swept out when the next timed roll starts.
 */
#include "ui/common/NumRoll.h"
#include "core/NumberFormatter.h"
#include <cmath>

void NumRoll::Roll(UiText* text, float time, std::function<std::string(double)> write) {
    if (time <= 0) {
        text->SetText(write(1));
        return;
    }
    text->SetText(write(0));
    std::erase_if(rolls, [](const Tween& roll) { return !roll.Running(); });
    rolls.push_back(Tween::Value(
        0, 1, time, [=](float share) { text->SetText(write(share)); }, Ease::Linear));
    // The callback holds the bare text pointer, so the tween is bound to the text's lifetime.
    rolls.back().Bind(text->lifetime);
}

void NumRoll::StartNumRoll(UiText* text, double startNum, double endNum, float time) {
    Roll(text, time, [=](double share) {
        // The last step takes endNum itself, free of rounding errors. Rolling 0 to 5, half way is
        // 2.5 and shows 2.
        double now = share >= 1 ? endNum : startNum + (endNum - startNum) * share;
        return NumberFormatter::MinifyFormat(endNum == std::floor(endNum) ? std::floor(now) : now); // no halves of a coin
    });
}

void NumRoll::StartNumRoll(UiText* text, int secondNum, int startNum, int endNum, float time) {
    Roll(text, time, [=](double share) {
        return std::to_string(int(startNum + (endNum - startNum) * share)) + "/" + std::to_string(secondNum);
    });
}

void NumRoll::StopCoroutines() {
    for (Tween& roll : rolls) roll.Kill();
    rolls.clear();
}
