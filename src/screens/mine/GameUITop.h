#pragma once
#include "ui/UIWindow.h"
#include "ui/common/CurrencyItem.h"

// The mine window's counters: what managers earn in the player's absence, the mine's cash with its boost, super cash.
class GameUITop : public UiComponent, public IUICompBase {
public:
    CurrencyItem* Idle() const { return idleCash; }
    CurrencyItem* Current() const { return currentCash; }
    CurrencyItem* Super() const { return superCash; }
    void OnInit(UIWindow* window) override;
    void OnShown() override;
    void Refresh() override;

private:
    void CountManager();

    CurrencyItem *idleCash = nullptr, *currentCash = nullptr, *superCash = nullptr;
};
