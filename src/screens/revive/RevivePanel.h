#pragma once
#include "rules/MainUIPanelDate.h"
#include "screens/revive/ReviveComboBox.h"
#include "state/requests/MineRequests.h"
#include "ui/UIWindow.h"
#include "ui/common/ShinyNodeController.h"

class GuideArrow;
struct GuideParam;

// One mine of the panel: its stars, what it earns, and the way to rebuild it.
class ReviveComp : public UiComponent {
public:
    void OnBuilt() override;
    void FreshInfo(const MainUIMineInfo& info);
    void TouchResource();
    void UpdatePerSecond();
    void PointAt(bool due);    // the tutorial's arrow
    void EndPlanet(bool ends); // with a line below it
    void OnHide();

    int mineId = 0;
    UiSignal onResize;

private:
    MainUIMineInfo mineInfo;
    float alone = 0;  // its height without a line below
    float folded = 0; // with it, while the list of incomes is shut
    UiButton* btnResource = nullptr;
    ReviveComboBox* comboBox = nullptr;
    ShinyNodeController shinyCtrl;
    GuideArrow* arrow = nullptr;
};

// The hub's side panel with all mines that can be rebuilt. Registered with the hub's window it hides with it and runs
// by itself; OnShow as it slides in, OnHide as it has slid out.
class RevivePanel : public UiComponent, public IUICompBase {
public:
    void OnBuilt() override;
    void OnShow();
    void OnHide() override;
    void UpdatePerSecond(float now = 0) override;
    void OnGuideEvent(const GuideParam& data);

private:
    void UpdateList();
    void FitRows();
    void ReviveBackRep(const S2CReviveResponse& reply);

    std::vector<ReviveComp*> reviveList;
    UiList* list = nullptr;
};
