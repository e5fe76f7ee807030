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
    bool CanPay() const { return unlockCtr->Shows("ready"); }
    void Touch();                       // pays, or says what is missing
    UiObject* HitTest(Vec2 p) override; // padlock and name are part of the button

private:
    BtnCost* unlockBtn = nullptr;
    UiController* unlockCtr = nullptr; // 1: it can be opened
    int unlockId = 0;
};
