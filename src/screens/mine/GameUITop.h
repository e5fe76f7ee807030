#pragma once
#include "ui/UIWindow.h"
#include "ui/common/CurrencyItem.h"

// The mine window's counters: what managers earn in the player's absence, the mine's cash with its boost, super cash.
class GameUITop : public UiComponent, public IUICompBase {
public:
    CurrencyItem* Idle() const { return _idleCash; }
    CurrencyItem* Current() const { return _currentCash; }
    CurrencyItem* Super() const { return _superCash; }
    void UpdateBoostAndIdle(); // after anything that changes income

    void OnInit(UIWindow* window) override;
    void OnShown() override;
    void Update(float dt, float now, int frame) override;

private:
    void HideCurrentBoost();
    void HideIdleBoost();

    CurrencyItem *_idleCash = nullptr, *_currentCash = nullptr, *_superCash = nullptr;
    bool _isBoosting = false, _idleBoosting = false;
};
