#pragma once
#include "ui/common/ButtonVideo.h"
#include "ui/common/ShinyNodeController.h"
#include "ui/common/TimerNode.h"

// One of the bubbles that rise in the bar of the ad boost.
class BtnBoostBubble : public UiComponent {
public:
    void OnBuilt() override;
    void Play(); // for ever
    void Hide();
    void Update(float dt);

private:
    void Repeat();

    UiTransition *aniList[2] = {}, *flight = nullptr;
    float delay = 0;
};

// Opens the ad boost. The title counts down what is left of it, the bar shrinks with it; the button shines while a
// video can be watched, and calls for attention while no boost runs; a tap quiets it for a while.
class BtnBoost : public UiButton, public IUICompBase {
public:
    void OnBuilt() override;
    void OnShown() override;
    void OnHide() override;
    void Refresh() override;
    void Update(float dt, float now, int frame) override;

private:
    void UpdateButtonStatus(); // the videos or the network have changed
    void InitAnimationList();
    void UpdateBarValue();
    void MoveBar(float dt);
    void OnClickBoost();

    UiComponent* bar = nullptr;
    UiController* tipCtr = nullptr;
    UiImage* light = nullptr;
    std::vector<BtnBoostBubble*> effList;
    ShinyNodeController shinyCtrl;
    TimerNodeController timeCtrl;
    ButtonVideoStateType videoState = ButtonVideoStateType::NoVideo;
    float tipCd = 0; // seconds since the last boost or tap
    float barWidth = 0;
};
