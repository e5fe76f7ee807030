#pragma once
#include "ui/common/PriceButtons.h"

class MapUI;

// What opens a planet, or the mainland: its name, its price, and on a tap what is still missing.
class MapLockInfo : public UiComponent {
public:
    void OnBuilt() override;
    void SetInfo(int mapId);
    MapUI* map = nullptr; // it lies on
    int MapId() const { return unlockId; }
    void Pay();                         // or first of all show the price
    UiObject* HitTest(Vec2 p) override; // padlock and name are part of the button

private:
    void OnTouch();

    BtnCost* unlockBtn = nullptr;
    UiController* unlockCtr = nullptr; // 1: it can be opened
    int unlockId = 0;
};
