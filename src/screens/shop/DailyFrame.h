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
    void ShowSignIn();
    void ShowGems();
    void OnBuilt() override;
    void OnInit(UIWindow* window) override;
    void OnShown() override;
    void UpdatePerSecond(float now) override;

private:
    void OnReward(const S2CDailyCashRewardResponse&) {
        if (gems) ShowGems();
    }
    void OnTouch();
    void Claim();

    bool gems = false;
    UiController *stateCtr = nullptr, *tipsCtr = nullptr;
    UiButton* btn = nullptr;
    ButtonVideo* video = nullptr;
    TimerNode* timer = nullptr;
};

// Both side by side.
class DailyActivityNode : public UiLabel, public IUICompBase {
public:
    void OnInit(UIWindow* window) override;
    void OnShown() override;

private:
    DailyFrame *dailySignIn = nullptr, *dailySuperCash = nullptr;
};
