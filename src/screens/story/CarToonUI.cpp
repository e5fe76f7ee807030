#include "core/constants/UIId.h"
#include "screens/story/CarToonPageDetail.h"
#include "state/FireBaseSDK.h"
#include "ui/UIManager.h"

// Tells how it all began. At the first start the mine follows; from the settings it is only shown again.
class CarToonUI : public UIWindow {
    static constexpr int Pages = 3;

    void GoBack() override { // who sees it for the first time can only skip it
        if (!isOpenGame) OnSkip();
    }

    void OnInit() override {
        UIWindow::OnInit();
        pageCtr = NeedController("page");
        btnSkip = AddButtonEvent("btn_skip", [this] { OnSkip(); });
        for (int i = 0; i < Pages; i++) {
            storyPages[i] = Need<CarToonPageDetail>("page" + std::to_string(i + 1));
            storyPages[i]->InitCells(i);
            storyPages[i]->SetTouchable(false);
        }
        contentPane()->onClick.Set([this] { storyPages[curPage]->onClick(); }); // also as they turn: quick taps all count
    }

    void OnShown() override {
        auto* param = Param<bool>();
        isOpenGame = param && *param;
        btnSkip->SetVisible(false);
        ShowHint(false);
        FireBaseSDK::LogEvent("play_animation");
        PlayPage(0);
    }

    void PlayPage(int page) {
        curPage = page;
        pageCtr->SetPage(page);
        storyPages[page]->callBack0 = [this] { OnNextAni(); };
        storyPages[page]->PlayAni(0);
    }

    void OnNextAni() {
        btnSkip->SetVisible(true);
        if (curPage + 1 < Pages) return PlayPage(curPage + 1);
        btnSkip->SetVisible(false); // now any tap ends it
        ShowHint(true);
        storyPages[curPage]->onClick.Add([this] { OnSkip(); }, this);
    }

    void ShowHint(bool on) {
        Need("tap_hint")->SetVisible(on);
        if (on) NeedTransition("hint")->Play();
        else NeedTransition("hint")->Stop();
    }

    void OnSkip() {
        if (IsHiding()) return;
        CloseSelf();
        if (isOpenGame) UIManager::I().ShowUI(UIId::Game);
        isOpenGame = false;
    }

    bool FillsScreen() const override { return true; }
    void DoShowAnimation() override {
        UIWindow::DoShowAnimation();
        if (!isOpenGame) Fade(0, 1, 0.25f); // over the settings
    }

    bool PlayHideAnimation() override {
        Fade(1, 0, 0.5f);
        fading.Then([this] { HideImmediately(); });
        return true;
    }

    void Fade(float from, float to, float seconds) {
        fading = Tween::Value(from, to, seconds, [this](float alpha) { contentPane()->SetAlpha(alpha); });
    }

    void OnHideEnd() override {
        fading.Kill();
        contentPane()->SetAlpha(1);
        for (auto* page : storyPages) {
            page->onClick.Remove(this);
            page->OnHide();
        }
    }

    bool isOpenGame = false;
    int curPage = 0;
    UiController* pageCtr = nullptr;
    UiButton* btnSkip = nullptr;
    CarToonPageDetail* storyPages[Pages] = {};
    Motion fading;
};
REGISTER_WINDOW(CarToonUI)
