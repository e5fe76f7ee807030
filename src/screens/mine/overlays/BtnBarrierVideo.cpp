#include "screens/mine/overlays/BtnBarrierVideo.h"
#include "core/Localization.h"
#include "core/NumberFormatter.h"
#include "rules/Calculation.h"
#include "scene/GameQuick.h"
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
    timeCtrl.TextNode = txtCash;
    timeCtrl.SetEndType(TimerNodeEndType::SetString);
}

void BtnBarrierVideo::SetData(const GameMineNewFloorInfo* info) {
    targetInfo = info;
    active = info && info->CheckBarrierStarted();
    if (!active) return shinyCtrl.SetState(false);
    timeCtrl.EndTime(info->nextAdTime);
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
    const bool titled = !ready || currentState == ButtonVideoStateType::Loading;
    coolCtrl->SetPage(titled ? "down" : "middle");
    SetGrey(!ready);
    if (ready) return;
    SetTouchable(false);
    shinyCtrl.SetState(false);
}

// On the way back to a depth reached before a revive, two films are enough.
std::string BtnBarrierVideo::Reduction() const {
    auto area = LocalData::GetComp<CompMap>().GetAreaInfo();
    if (area && area->reviveLevel > 0 && area->tier < area->maxTier) {
        bool halved = area->barrierInfo && area->barrierInfo->reduceTime > 0;
        return QLocalization::Local(halved ? "13_game_comp_BtnBarrierVideo_all" : "13_game_comp_BtnBarrierVideo_half");
    }
    const double reduces = double(Calculation::I().BarrierAdReduce(GameQuick::CurrentMine(), targetInfo->tierId));
    return "-" + NumberFormatter::ConvertTimeToString(std::min(reduces, double(targetInfo->GetBarrierLeftTime())));
}
