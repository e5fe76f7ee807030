/*
 * Starts a rewarded video on a tap and passes the outcome to its owner's callbacks.
 * UpdateButtonStatus derives the state from the network and the video loader, then sets touch,
 * page, shine, title and tip from it; it runs on showing, on loader events, after a video's result
 * and when EnableEvent is called.
 */
#include "ui/common/ButtonVideo.h"
#include "core/constants/Events.h"
#include "state/Upward.h"
#include "ui/UIManager.h"

REGISTER_COMPONENT(ButtonVideo)

void ButtonVideo::OnBuilt() {
    stateController = NeedController("adstate");
    tipController = FindController("tip");
}

void ButtonVideo::OnShown() {
    if (UIManager::PreloadVideo) UIManager::PreloadVideo();
    for (const char* event : {SDKEvent::VideoLoadSuccess, SDKEvent::VideoLoadFailed, SDKEvent::OnNetChanged})
        QEventMgr::I().addEvent(event, this, &ButtonVideo::OnSdkEvent);
    shinyCtrl.Target(this);
    onClick.Add([this] { OnTouchButton(); }, this);
    UpdateButtonStatus();
}

void ButtonVideo::OnHide() {
    QEventMgr::I().removeAllEvent(this);
    shinyCtrl.Clear();
}

void ButtonVideo::SetTitle(const std::string& languageKey, std::vector<std::string> args) {
    titleKeyWhenStateAble = languageKey;
    titleParams = std::move(args);
    Refresh();
}

void ButtonVideo::OnSdkEvent() {
    // While events are disabled the button stays Able, whatever the loader reports.
    if (eventAble) UpdateButtonStatus();
}

void ButtonVideo::EnableEvent(bool status) {
    eventAble = status;
    if (!status) currentState = ButtonVideoStateType::Able;
    UpdateButtonStatus();
}

void ButtonVideo::UpdateButtonStatus() {
    // Loading needs all of these at once: offline, or without a loader hook, the button counts as
    // Able and can be tapped.
    bool loading = eventAble && Upward::I().NetAvailable() && UIManager::VideoLoading && UIManager::VideoLoading();
    currentState = loading ? ButtonVideoStateType::Loading : ButtonVideoStateType::Able;
    SetTouchable(!loading);
    stateController->SetPage(int(currentState));
    shinyCtrl.SetState(!loading && !IsGrey());
    Refresh();
    // Comes last, because the tip depends on the touchable flag set above.
    UpdateTipStatus();
}

void ButtonVideo::SetGrey(float amount) {
    UiButton::SetGrey(amount);
    shinyCtrl.SetState(currentState != ButtonVideoStateType::Loading && !IsGrey());
}

void ButtonVideo::UpdateTipStatus() {
    if (tipController) tipController->SetPage(tipAble && Touchable() ? "tip" : "none");
}

std::string ButtonVideo::GetCurrentString() const {
    switch (currentState) {
    case ButtonVideoStateType::Able:
    case ButtonVideoStateType::NoVideo: return QLocalization::Local(titleKeyWhenStateAble, titleParams);
    case ButtonVideoStateType::Loading: return QLocalization::Local("VideoLoading");
    case ButtonVideoStateType::NoNet: return QLocalization::Local("NetError");
    }
    return {};
}

void ButtonVideo::OnTouchButton() {
    // The owner can refuse the video by returning false; without a callback it starts at once.
    if (OnClickWatchCallBack && !OnClickWatchCallBack()) return;
    mineId = Upward::I().CurrentMine();
    auto result = [this, alive = lifetime.Watch()](bool success) {
        if (!alive.expired()) OnVedioResult(success); // its mine may have closed while the film ran
    };
    UIManager::I().ShowVideo(result, WatchPosition);
}

void ButtonVideo::OnVedioResult(bool success) {
    // Before the callbacks, so that they find the button in its new state.
    UpdateButtonStatus();
    if (success) {
        if (OnWatchSucceedCallBack) OnWatchSucceedCallBack();
        return;
    }
    if (OnWatchFailCallBack) OnWatchFailCallBack();
    UIManager::I().ShowTip(QLocalization::Local("VideoPlayFailed"));
}
