#pragma once
#include "engine/ui/Ui.h"
#include "state/requests/Records.h"

class SkinCard;

// The small card of one outfit among all that a chest brought: a stack of its cards, new or grown.
class ChestCard : public UiComponent {
public:
    static constexpr int CardCount = 3; // layers of the stack

    void OnBuilt() override;
    void SetInfo(const RewardSkinInfo& reward);

private:
    SkinCard* layers[CardCount]{}; // the first lies on top
    UiText *numTex = nullptr, *txtNew = nullptr;
    UiController *upgradeCtr = nullptr, *lightCtr = nullptr, *cardNum = nullptr;
};
