#pragma once
#include "engine/ui/Ui.h"

// How many levels one purchase buys: a handle that stands on one of four fields.
class MinerUpSlider : public UiSlider {
public:
    static constexpr int Stops = 4;
    std::function<void()> OnIndexChange; // by the player

    int Index() const { return index; }
    void SetIndex(int i);
    void OnBuilt() override;

private:
    void OnValueChange();
    static float ValueAt(int i) { return 100.f * i / (Stops - 1); }

    int index = 0;
    UiController* chosen = nullptr;
};
