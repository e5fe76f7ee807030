#pragma once
#include "engine/time/Tween.h"
#include "engine/ui/Ui.h"

// One page of the opening story: its steps follow by themselves, a tap hurries them.
class CarToonPageDetail : public UiComponent {
public:
    static constexpr int MaxAniCount = 10;

    void OnBuilt() override;
    void InitCells(int pageType);
    void PlayAni(int index);
    void Leave();  // fades below the next one
    void OnHide(); // stops where it stands and blanks the page

    std::function<void()> callBack0; // the last step has ended

private:
    void NextAni();
    void OnUpdateAni();

    std::vector<UiObject*> images;
    std::vector<UiTransition*> transitions;
    int curAniIndex = 0;
    Motion leaving;
};
