#pragma once
#include "ui/common/TimerNode.h"

enum class StrengthItemState { None = 0, Normal = 1, Yellow = 2 }; // no boost, a boost, one together with the film's

// The boosts of the mine, above the warehouse.
class StrengthItem : public UiButton {
public:
    void OnBuilt() override;
    void Update(); // every frame
    void ChangeBoost();
    void PlayAnimation() { aniScale->Play(); }
    void OnChangeState(); // invites to boost while no bottle runs

private:
    static constexpr int MaxIcons = 5;
    void UpdateItemList();

    UiController *stateCtrl = nullptr, *sizeCtrl = nullptr, *infinitasCtrl = nullptr;
    UiText* txtRate = nullptr;
    UiTransition *aniScale = nullptr, *aniEmpty = nullptr;
    UiLabel* items[MaxIcons] = {};
    TimerNodeController timer;
    bool isBoosting = false;
};
