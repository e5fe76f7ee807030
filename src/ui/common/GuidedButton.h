#pragma once
#include "state/guidance/GuideMgr.h"
#include "ui/UIWindow.h"

class GuideArrow;

// Keeps a tutorial's arrow over a button of a window while that guide is due. As a member, in OnInit:
//     RegisterComp(&guided)->button = btnRevive;
class GuidedButton : public IUICompBase {
public:
    explicit GuidedButton(FuncGuideType type) : type(type) {}
    UiComponent* button = nullptr;

    void RefreshPrices() override; // some guides wait for cash
    void OnHide() override;

private:
    const FuncGuideType type;
    GuideArrow* arrow = nullptr;
};
