#pragma once
#include "ui/UIWindow.h"

// The frame of a pop: title and close button. Register it in the pop's OnInit:
//     RegisterComp<PopFrame>()->SetTitle("17_pop_buy_confim");
class PopFrame : public UiLabel, public IUICompBase {
public:
    void SetTitle(const std::string& languageKey, std::vector<std::string> args = {}) { SetTitleKey(languageKey, args); }
    void CloseBtnState(bool visible) { closeBtn->SetVisible(visible); }
    bool CloseBtnState() const { return closeBtn->Visible(); }
    void FitTo(UiObject* part, float height); // gives a part of the pop that height, and moves all else by it
    // On the shortest screen at most that high, or as high as it was drawn; on others as much higher as they are.
    void FitToList(UiList* list, float mostOnShortest = 0);
    // Runs `fit` now, and again when the screen gets another height: a phone is folded, a window's edge dragged.
    void KeepFitting(std::function<void()> fit);
    static float Room(); // by how much the screen is higher than the shortest
    void PlayHideAni() { hideAni->Play(); }

    void OnBuilt() override;
    void OnInit(UIWindow* ui) override { window = ui; }
    void Update(float dt, float now, int frame) override;

private:
    float drawnHeight = 0; // of the list that the pop fits
    std::function<void()> fit;
    float fittedTo = 0; // the Room() then
    UiButton* closeBtn = nullptr;
    UiTransition* hideAni = nullptr;
    UIWindow* window = nullptr;
};

// A flash of light around the frame of a pop that has just opened.
class PopFrameEffect : public UiComponent {
public:
    void OnBuilt() override { animation = NeedTransition("scale"); }
    void SetParentFrame(PopFrame* frame);
    void Play();
    void Hide();

private:
    UiTransition* animation = nullptr;
};

// Background of the full-screen screens, with the button that leaves them.
class BaseBgNode : public UiLabel, public IUICompBase {
public:
    void OnBuilt() override;
    void OnInit(UIWindow* ui) override { window = ui; }
    void OnShown() override;

private:
    void OnClickClose();
    void OnClickTip();
    void OnGuideEvent(const EventData& data);

    UiButton* closeBtn = nullptr;
    UIWindow* window = nullptr;
};
