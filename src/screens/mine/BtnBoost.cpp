/*
 * Shows how long the ad boost of the current mine still runs, as a countdown and a shrinking bar,
 * and opens the boost window on a tap. Refresh takes the end time from the mine and hands it to
 * timeCtrl; UpdateBarValue turns what is left into a target width and picks the tip page; MoveBar
 * then slides the bar there frame by frame. The state of the video ads decides only the shine.
 */
#include "screens/mine/BtnBoost.h"
#include "core/NumberFormatter.h"
#include "core/Util.h"
#include "core/constants/Events.h"
#include "core/constants/Features.h"
#include "core/constants/GameCfg.h"
#include "core/constants/UIId.h"
#include "platform/AdMgr.h"
#include "platform/SDKMgr.h"
#include "rules/Calculation.h"
#include "rules/MineAdsLogic.h"
#include "rules/OfferLogic.h"
#include "scene/GameQuick.h"
#include "state/guidance/GuideMgr.h"
#include "state/guidance/RecordMgr.h"
#include "state/mines/CompMap.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include <algorithm>

REGISTER_COMPONENT(BtnBoost)
REGISTER_COMPONENT(BtnBoostBubble)

static constexpr int BubbleCount = 10;
static constexpr float BubbleDelayMax = 3;
static constexpr float BarMinWidth = 20, BarMoveTime = 0.5f, LightMaxWidth = 275;

// ---------- bubbles ----------

void BtnBoostBubble::OnBuilt() {
    aniList[0] = NeedTransition("fly1");
    aniList[1] = NeedTransition("fly2");
}

void BtnBoostBubble::Play() {
    SetVisible(true);
    Repeat();
}

void BtnBoostBubble::Repeat() {
    SetPosition(float(Util::RandomInt(-30, 0)), float(Util::RandomInt(25, 55)));
    flight = aniList[Util::RandomInt(0, 2)];
    delay = Util::RandomFloatSimple(0, BubbleDelayMax);
    SetAlpha(0);
}

// Waits out the delay unseen, then flies once. When the flight is over the delay is still at or
// below zero, and that leads back to Repeat for a new place and wait.
void BtnBoostBubble::Update(float dt) {
    if (!flight || flight->Playing()) return;
    if (delay <= 0) return Repeat();
    delay -= dt;
    if (delay > 0) return;
    SetAlpha(1);
    flight->Play();
}

void BtnBoostBubble::Hide() {
    for (auto ani : aniList) ani->Stop();
    // Without a flight Update returns at once, so the bubble rests until Play draws one again.
    flight = nullptr;
    SetVisible(false);
}

// ---------- the button ----------

void BtnBoost::OnBuilt() {
    bar = Need<UiComponent>("bar");
    tipCtr = NeedController("tip");
    light = Need<UiImage>("light");
    shinyCtrl.Target(this);
    timeCtrl.TextNode = Need<UiText>("title");
    timeCtrl.SetEndType(TimerNodeEndType::SetString, "Boost");
    onClick.Set([this] { OnClickBoost(); });
}

void BtnBoost::OnShown() {
    tipCd = 0;
    // Drops the end time of an earlier show, so that Refresh takes a running boost for a change.
    timeCtrl.EndTime(DateTime::min());
    UpdateBarValue();
    InitAnimationList();
    AdMgr::I().PreloadVideo();
    for (auto name : {SDKEvent::OnNetChanged, SDKEvent::VideoLoadSuccess, SDKEvent::VideoLoadFailed, SDKEvent::VideoLoading})
        QEventMgr::I().addEvent(name, this, &BtnBoost::UpdateButtonStatus);
    UpdateButtonStatus();
    for (auto bubble : effList) bubble->Play();
}

void BtnBoost::InitAnimationList() {
    // Bubbles outlive a hide, so a later show only fills up what is missing.
    while (effList.size() < size_t(BubbleCount)) {
        auto bubble = UIConfig::Create<BtnBoostBubble>();
        if (!bubble) return;
        bubble->SetVisible(false);
        bar->AddChild(bubble);
        effList.push_back(bubble);
    }
}

void BtnBoost::OnHide() {
    shinyCtrl.SetState(false);
    // By hand, because Update returns early once the button is invisible.
    shinyCtrl.Update();
    for (auto bubble : effList) bubble->Hide();
}

void BtnBoost::Update(float dt, float now, int frame) {
    if (!Visible()) return;
    // Asked before the timer moves on: in the frame where it runs out, UpdateBarValue still runs
    // once and empties the bar.
    if (!timeCtrl.IsOver()) {
        timeCtrl.Update();
        UpdateBarValue();
    }
    tipCd += dt;
    // UpdateBarValue sets tipCd back to zero, so the mine is judged once per BtnBoostTipCD and not
    // in each frame.
    if (tipCd >= GameCfg::BtnBoostTipCD && tipCtr->Shows("none")) UpdateBarValue();
    MoveBar(dt);
    for (auto bubble : effList) bubble->Update(dt);
    shinyCtrl.Update();
}

static bool isWorthAFilm() {
    auto area = LocalData::GetComp<CompMap>().GetAreaInfo(GameQuick::CurrentMine());
    return area && OfferLogic::IsWorthBoosting(*area);
}

// Without a new boost its call for attention stays as it is: who has tapped it has some peace.
void BtnBoost::Refresh() {
    auto area = LocalData::GetComp<CompMap>().GetAreaInfo(GameQuick::CurrentMine());
    const DateTime end = area ? MineAdsLogic::EndTime(*area) : DateTime::min();
    const bool other = end != timeCtrl.EndTime();
    timeCtrl.EndTime(end);
    const bool callsInVain = tipCtr->Shows("tip") && !isWorthAFilm();
    if (other || callsInVain) UpdateBarValue();
    Need<UiText>("times")->SetText("x" + NumberFormatter::MinifyFormat(Calculation::I().RuningCashAdBoost()));
}

void BtnBoost::UpdateBarValue() {
    tipCd = 0;
    if (timeCtrl.IsOver()) {
        barWidth = 0;
        bar->SetWidth(0);
        tipCtr->SetPage(isWorthAFilm() ? "tip" : "none");
        light->SetVisible(false);
        return;
    }
    tipCtr->SetPage("none");
    double longest = Calculation::I().AdWatchMaxTime();
    // With a width of 300, 1800 left of 7200 gives 75; 100 left would give about 4 and is raised
    // to 20. More than the longest time stays at 300.
    barWidth = BarMinWidth;
    if (timeCtrl.LeftTime() > 0 && longest > 0)
        barWidth = std::clamp(float(timeCtrl.LeftTime() / longest) * Width(), BarMinWidth, Width());
    light->SetVisible(bar->Width() > 0 && bar->Width() < LightMaxWidth);
}

void BtnBoost::MoveBar(float dt) {
    if (bar->Width() == barWidth) return;
    // The full width takes BarMoveTime: at 300 wide and a dt of 0.02 a step is 12, and the last
    // one is cut to what remains.
    float step = Width() / BarMoveTime * dt, way = barWidth - bar->Width();
    bar->SetWidth(bar->Width() + std::clamp(way, -step, step));
    light->SetX(bar->X() + bar->Width() * bar->ScaleX() - light->Width() / 2);
}

void BtnBoost::UpdateButtonStatus() {
    videoState = ButtonVideoStateType::NoVideo;
    auto videos = AdMgr::I().GetVideoState();
    // A failed load or a missing network counts as Able too; it is a video still loading, or none
    // asked for, that stops the shine.
    if (!SDKMgr::I().NetAvailable() || videos == VideoLoadState::LoadSuccess || videos == VideoLoadState::LoadFailed)
        videoState = ButtonVideoStateType::Able;
    else if (videos == VideoLoadState::Loading) videoState = ButtonVideoStateType::Loading;
    shinyCtrl.SetState(videoState == ButtonVideoStateType::Able);
}

void BtnBoost::OnClickBoost() {
    GuideMgr::I().FinishGuide(FuncGuideType::AdBoost);
    RecordMgr::I().OnSystemEventFinish(FuncGuideType::AdBoost);
    RecordMgr::I().OnFinishSingleEvent(RecordType::AdBoost, -1);
    UIManager::I().ShowUI(UIId::AdBoostPop);
    // Refresh doesn't bring the tip back while the end time stays the same; Update does, after
    // BtnBoostTipCD.
    tipCtr->SetPage("none");
    tipCd = 0;
}
