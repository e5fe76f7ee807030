#pragma once
#include "screens/mine/overlays/GameUIComponent.h"

class BoostItemSmall;

// The boost that waits behind a barrier.
class BarrierReward : public GameUIComponent {
public:
    void OnBuilt() override;
    void UpdateBoostItem(int barrierIndex);

private:
    BoostItemSmall* boostItem = nullptr;
    UiController* place = nullptr;
};
