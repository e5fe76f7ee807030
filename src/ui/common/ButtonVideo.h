#pragma once
#include "ui/UIWindow.h"
#include "ui/common/ShinyNodeController.h"

enum class ButtonVideoStateType { Able = 0, Loading = 1, NoVideo = 2, NoNet = 3 };

// The button that offers a rewarded video. Register it with the window, set its
// title and what to do after the video:
//     video = RegisterComp<ButtonVideo>("btn_video");
//     video->SetTitle("13_game_IdleCash_double");
//     video->WatchPosition = "IdleCashPop";
//     video->OnWatchSucceedCallBack = [this] { NetUtils::AdBoost(video->MineId(), ...); };
// Much can happen while the film runs: midnight, or the end of the mine. What it pays belongs to that for which it was
// begun, so keep what that was in OnClickWatchCallBack, and the mine here.
class ButtonVideo : public UiButton, public IUICompBase {
public:
    std::function<bool()> OnClickWatchCallBack; // false: the tap does nothing
    std::function<void()> OnWatchSucceedCallBack, OnWatchFailCallBack;
    std::string WatchPosition;

    void OnBuilt() override;
    void OnInit(UIWindow* window) override {}
    void OnShown() override;
    void OnHide() override;
    void Update(float dt, float now, int frame) override { shinyCtrl.Update(); }
    void Refresh() override { UiButton::SetTitle(GetCurrentString()); }

    void SetGrey(float amount) override; // no light invites to what only says why not

    virtual void OnSdkEvent();
    virtual void UpdateButtonStatus();
    virtual void SetTitle(const std::string& languageKey, std::vector<std::string> args = {});
    virtual void EnableEvent(bool status); // false: tappable whatever the videos do
    virtual std::string GetCurrentString() const;
    virtual void OnTouchButton();
    virtual void OnVedioResult(bool success);
    int MineId() const { return mineId; } // where the latest film was begun
    void SetTipState(bool able) { tipAble = able; }
    void UpdateTipStatus();

protected:
    bool eventAble = true, tipAble = false;
    int mineId = 0;
    ShinyNodeController shinyCtrl{this};
    std::string titleKeyWhenStateAble;
    std::vector<std::string> titleParams;
    ButtonVideoStateType currentState = ButtonVideoStateType::Able;
    UiController *stateController = nullptr, *tipController = nullptr;
};
