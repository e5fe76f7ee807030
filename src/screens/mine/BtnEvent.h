#pragma once
#include "state/guidance/TipMgr.h"
#include "ui/common/TimerNode.h"

// A side button of the mine window: something that can be done now.
class BtnEvent : public UiButton {
public:
    void OnBuilt() override;
    void SetInfo(const BtnEventPagram& pagram);
    void Update();
    void OnHide() { timer.ResetTimer(); }
    TipType Notice() const { return BtnEventType; }

private:
    void OnClickBtn();
    void CheckShopItem();

    TimerNodeController timer;
    TipType BtnEventType = TipType::None;
    UiController *timeCtr = nullptr, *tipCtr = nullptr, *giftCtr = nullptr;
    UiTransition* act = nullptr;
    int extraId = 0;
    const char* sound = nullptr; // as it springs in, once the mine is on the screen
};
