#pragma once
#include "state/requests/ShopRequests.h"
#include "ui/UIWindow.h"

class ButtonVideo;
class TimerNode;

// A gift of the day: the way to the sign-in calendar, or gems. The first gems are free, the next ones each take a
// video and a wait, and after the last it is over until midnight.
class DailyFrame : public UiLabel, public IUICompBase {
public:
    enum Page { SignIn, Video, Free, Wait };
    bool gems = false;
    void OnBuilt() override;
    void OnInit(UIWindow* window) override;
    void Refresh() override { gems ? ShowGems() : ShowSignIn(); }
    void UpdatePerSecond(float now) override;

private:
    void ShowSignIn();
    void ShowGems();
    void OnTouch();
    void Claim();

    UiController *stateCtr = nullptr, *tipsCtr = nullptr;
    UiButton* btn = nullptr;
    ButtonVideo* video = nullptr;
    TimerNode* timer = nullptr;
};

// Both side by side.
class DailyActivityNode : public UiLabel, public IUICompBase {
public:
    void OnInit(UIWindow* window) override;
};
