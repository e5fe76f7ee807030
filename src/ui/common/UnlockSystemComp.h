#pragma once
#include "core/constants/Enums.h"
#include "ui/UIWindow.h"

class BtnCost;
struct TableMap;

// Lies over a screen that is not open yet, and sells it where it is for sale. The screen says whether it is seen.
class UnlockSystemComp : public UiComponent, public IUICompBase {
public:
    void OnBuilt() override;
    void RefreshPrices() override;
    void NameTier(FuncType feature, const char* key); // the text with the tier that brings the screen
    void Sell(MapType type);                          // the first map of that type, for the price that the world map asks
    UiLabel* title = nullptr;

private:
    void OnClockUnlock();

    BtnCost* btnUnlock = nullptr;
    const TableMap* cfg = nullptr; // what it sells, or null
};
