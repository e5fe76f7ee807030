#pragma once
#include "core/constants/Enums.h"
#include "engine/ui/Ui.h"

struct GameManagerInfo;

// Level of a station; opens the level-up window.
class BtnUpgrade : public UiButton {
public:
    void OnBuilt() override;
    void SetData(AreaType newArea, int newTierId);
    void Reset();
    void SetLevel(int level);
    void SetMaxUpgradeLevel(int levels); // as many as the cash buys: the button shows roughly how many
    void UpdateManagerInfo(const GameManagerInfo* info);

private:
    void OnTouch();

    AreaType area = AreaType::None;
    int tierId = -1;
    UiController *discountCtr = nullptr, *signCtrl = nullptr;
    UiTransition* discountAni = nullptr;
    UiText* levelText = nullptr;
};
