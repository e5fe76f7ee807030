#pragma once
#include "engine/time/Tween.h"
#include "engine/ui/Ui.h"

// A light that runs along a bar and fades at its end.
class BarLightEffect : public UiComponent {
public:
    void OnBuilt() override;
    void BarLightAni(float x);
    void PlayFadeAni();
    void ResetPos();
    void OnHide();

private:
    UiObject* imgBar = nullptr;
    UiTransition* fade = nullptr;
    float defaultX = 0, defaultAlpha = 1;
    Motion move;
};

// A bar with a second part that previews a gain.
class MultiProgress : public UiProgress {
public:
    void OnBuilt() override;
    void extra(double percent);
    void HideExtra() { barExtra->SetVisible(false); }
    void PlayAni();
    void OnHide() { barLight->OnHide(); }

private:
    UiObject* barExtra = nullptr;
    BarLightEffect* barLight = nullptr;
};

// A bar with a text and several colours. Screens register it for their own items.
class ProgressBar : public UiProgress {
public:
    void OnBuilt() override;
    void Title(const std::string& text) { txtValue->SetText(text); }
    void SetColor(int page) { colorCtrl->SetPage(page); }

private:
    UiText* txtValue = nullptr;
    UiController* colorCtrl = nullptr;
};
