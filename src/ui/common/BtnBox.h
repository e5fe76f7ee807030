#pragma once
#include "core/EventMgr.h"
#include "engine/ui/Ui.h"

class GuideArrow;
struct TableItem;

// The chest that the player would open next: a random chest first, else the best one.
class BtnBox : public UiButton {
public:
    void OnBuilt() override;
    void OnShown();
    void OnHide();
    void OnUpdateBox();
    void CheckGuide();

private:
    void OnGuideEvent(const EventData& data);
    void OnCheckGuide(const EventData& reply);
    void OnClickBtn();
    void AddArrow();
    void RemoveArrow();

    UiController* numCtrl = nullptr;
    GuideArrow* arrow = nullptr;
};
