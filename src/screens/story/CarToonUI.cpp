#include "core/constants/UIId.h"
#include "screens/story/CarToonPageDetail.h"
#include "state/FireBaseSDK.h"
#include "ui/UIManager.h"

// Tells how it all began. At the first start the mine follows; from the settings it is only shown again.
class CarToonUI : public FadingPop {
    static constexpr int Pages = 3;

    void GoBack() override { // who sees it for the first time can only skip it
        if (!isOpenGame) OnSkip();
    }

    void OnInit() override {
        UIWindow::OnInit();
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
        if (page > 0) storyPages[page - 1]->Leave();
        curPage = page;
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

    void OnHideEnd() override {
        for (auto* page : storyPages) {
            page->onClick.Remove(this);
            page->OnHide();
        }
    }

    bool isOpenGame = false;
    int curPage = 0;
    UiButton* btnSkip = nullptr;
    CarToonPageDetail* storyPages[Pages] = {};
};
REGISTER_WINDOW(CarToonUI)
