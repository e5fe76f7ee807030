/*
 * Runs a light along a bar to a given x, then fades it and puts it back where it was built. A bar
 * with a second part starts this run to the end of its gain.
 */
#include "ui/common/Progress.h"
#include "ui/UIConfig.h"

REGISTER_COMPONENT(BarLightEffect)
REGISTER_COMPONENT(MultiProgress)

void BarLightEffect::OnBuilt() {
    imgBar = Need("img_bar");
    fade = NeedTransition("fade");
    defaultX = imgBar->X();
    defaultAlpha = imgBar->Alpha();
}

void BarLightEffect::ResetPos() {
    fade->Stop();
    imgBar->SetX(defaultX);
    imgBar->SetAlpha(defaultAlpha);
}

void BarLightEffect::BarLightAni(float x) {
    ResetPos();
    move = Tween::Value(defaultX, x, 0.6f, [this](float at) { imgBar->SetX(at); });
    move.Bind(lifetime).Then([this] { PlayFadeAni(); });
}

void BarLightEffect::PlayFadeAni() {
    fade->Play([this] { ResetPos(); });
}

void BarLightEffect::OnHide() {
    // The move goes first: its next step would shift the light again after the reset.
    move.Kill();
    ResetPos();
}

void MultiProgress::OnBuilt() {
    barExtra = Need("bar_extra");
    barLight = Need<BarLightEffect>("bar_light");
}

void MultiProgress::extra(double percent) { ShowShare(*barExtra, float(percent / 100)); }

void MultiProgress::PlayAni() {
    // With a value of 50 and a full width of 200, the light runs to 100 right of the extra part's
    // x.
    if (value != 0) barLight->BarLightAni(barExtra->X() + value * FullWidth() / 100);
}

void ProgressBar::OnBuilt() {
    txtValue = Need<UiText>("txt_value");
    colorCtrl = NeedController("color");
}
