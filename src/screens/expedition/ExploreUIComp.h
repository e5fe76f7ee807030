#pragma once
#include "ui/UIWindow.h"

class ButtonVideo;
struct TableExplore;

// The expedition under way: where it went, what it brings, when it is back. Without one it invites to choose.
class ExploreUIComp : public UiComponent, public IUICompBase {
public:
    void OnBuilt() override;
    void OnInit(UIWindow* window) override;
    void UpdatePerSecond(float now) override { UpdateTime(); }
    void Refresh() override;

private:
    void UpdateTime();
    void CheckGuide();
    void ShowExplorerList();

    const TableExplore* row = nullptr; // of the current expedition
    UiController *exploreState = nullptr, *exploreRade = nullptr, *finishCtr = nullptr;
    UiButton *selectExploreBtn = nullptr, *finishStateBtn = nullptr;
    ButtonVideo* btnAd = nullptr;
    UiList* giftList = nullptr;
    UiProgress* timeBar = nullptr;
    UiLabel* exploreTimeTex = nullptr;
    UiText *titleTex = nullptr, *inviteTex = nullptr;
    UiImage* picture = nullptr;
};
