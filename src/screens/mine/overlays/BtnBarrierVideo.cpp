/*
 * Offers a film that shortens a barrier's wait, and tells what it would take off. SetData derives
 * the state from the tier's info, and UpdateButtonStatus turns it into text, colour and touch.
 * UpdatePerSecond runs the countdown and goes through SetData again once it is over. The info is
 * kept as a plain pointer, so it must stay alive until SetData gets another one or null.
 */
#include "screens/mine/overlays/BtnBarrierVideo.h"
#include "core/Localization.h"
#include "core/NumberFormatter.h"
#include "state/mines/Barriers.h"
#include "state/mines/CompMap.h"
#include "state/news/GameMineNewFloorInfo.h"
#include "state/save/LocalData.h"
#include <algorithm>

REGISTER_COMPONENT(BtnBarrierVideo)

void BtnBarrierVideo::OnBuilt() {
    ButtonVideo::OnBuilt();
    WatchPosition = "BtnBarrierVideo";
    coolCtrl = NeedController("numberPos");
    txtCash = Need<UiText>("cash");
    // One text serves both the countdown and the reduction; the state decides which of them writes
    // to it.
    timeCtrl.TextNode = txtCash;
    timeCtrl.SetEndType(TimerNodeEndType::SetString);
}

void BtnBarrierVideo::SetData(const GameMineNewFloorInfo* info) {
    targetInfo = info;
    active = info && info->CheckBarrierStarted();
    if (!active) return shinyCtrl.SetState(false);
    timeCtrl.EndTime(info->nextAdTime);
    // A finished wait is tested first, so it wins even while the next film is still cooling down.
    barrierState = info->GetBarrierLeftTime() <= 0 ? BtnBarrierVideoState::Finish
                   : timeCtrl.IsOver()             ? BtnBarrierVideoState::Ready
                                                   : BtnBarrierVideoState::Coolling;
    UpdateButtonStatus();
}

void BtnBarrierVideo::UpdatePerSecond() {
    if (active && barrierState == BtnBarrierVideoState::Ready) txtCash->SetText(Reduction()); // near its end it takes off less
    if (!active || barrierState != BtnBarrierVideoState::Coolling) return;
    timeCtrl.Update();
    if (timeCtrl.IsOver()) SetData(targetInfo);
}

void BtnBarrierVideo::UpdateButtonStatus() {
    if (!active) return shinyCtrl.SetState(false);
    bool ready = barrierState == BtnBarrierVideoState::Ready;
    eventAble = ready;
    titleKeyWhenStateAble = ready ? "" : "13_game_comp_BarrierLasting_btnAd";
    if (ready) txtCash->SetText(Reduction());
    ButtonVideo::UpdateButtonStatus();
    // Read after the base class has run, so that the loading state is the current one.
    const bool titled = !ready || currentState == ButtonVideoStateType::Loading;
    coolCtrl->SetPage(titled ? "down" : "middle");
    SetGrey(!ready);
    // Touch is only taken away here; when ready, it stays as the base class left it.
    if (!ready) SetTouchable(false);
}

std::string BtnBarrierVideo::Reduction() const {
    auto area = LocalData::GetComp<CompMap>().GetAreaInfo();
    if (!area) return "";
    const double left = targetInfo->GetBarrierLeftTime(), reduces = double(Barriers::FilmReduces(*area));
    // Never promises more than is left: if a film takes off 1800 and 1200 remain, the text tells
    // 1200.
    if (!Barriers::TwoFilmsDo(*area)) return "-" + NumberFormatter::ConvertTimeToString(std::min(reduces, left));
    // The "half" text needs something to remain after this film; if it takes off exactly what is
    // left, the text is "all".
    return QLocalization::Local(reduces < left ? "13_game_comp_BtnBarrierVideo_half" : "13_game_comp_BtnBarrierVideo_all");
}
