#pragma once
#include "ui/UIWindow.h"

struct TableItem;

// The chest that the player would open next: a random chest first, else the best one.
class BtnBox : public UiButton, public IUICompBase {
public:
    void OnBuilt() override;
    void Refresh() override;
    void UpdatePerSecond(float now) override;

private:
    void OnClickBtn();

    UiController* numCtrl = nullptr;
};
