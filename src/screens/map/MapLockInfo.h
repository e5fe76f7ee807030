#pragma once
#include "ui/common/PriceButtons.h"

// What opens a planet, or the mainland: its name, its price, and on a tap what is still missing.
class MapLockInfo : public UiComponent {
public:
    void OnBuilt() override;
    void SetInfo(int mapId);
    int MapId() const { return unlockId; }

private:
    void OnTouch();

    BtnCost* unlockBtn = nullptr;
    UiController* unlockCtr = nullptr; // 1: it can be opened
    int unlockId = 0;
    std::string TipTxt, TipValue; // keys
};
