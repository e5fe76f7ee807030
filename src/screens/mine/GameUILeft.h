#pragma once
#include "state/guidance/TipMgr.h"
#include "ui/UIWindow.h"

class BtnBox;
class BtnEvent;

// The mine window's left side: what can be done now, the way up and down the shaft, the next chest, and a pointer to the
// gold chest while it lies out of view.
class GameUILeft : public UiComponent, public IUICompBase {
public:
    void OnInit(UIWindow* window) override;
    void OnShown() override;
    void Refresh() override;
    void RefreshPrices() override;
    void OnHide() override;
    void Update(float dt, float now, int frame) override;
    void UpdatePerSecond(float) override { PointAtFair(); }

private:
    void UpdateScrollBtnStatus();
    void OnUpdateEvent(const EventData& data);
    void ShowDue();
    void RemoveAllBtns();
    void PointAtFair();
    void OnClickScrollToTar();
    void UpdateGoldPointer();
    void MakeWay(float dt);

    std::vector<BtnEvent*> btnList;
    std::vector<BtnEventPagram> shownList, dueList;
    UiList* eventBtnList = nullptr;
    UiController *arrowCtr = nullptr, *goldCtr = nullptr;
    UiButton *btnScrollToTop = nullptr, *btnScrollToBottom = nullptr, *btnGold = nullptr;
    BtnBox* btnBox = nullptr;
    bool isClickGold = false; // it was followed: quiet for the rest of that chest's life
};
