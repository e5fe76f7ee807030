#pragma once
#include "rules/MainUIPanelDate.h"
#include "screens/revive/ReviveComboBox.h"
#include "ui/UIWindow.h"
#include "ui/common/ShinyNodeController.h"

// One mine of the panel: its stars, what it earns, and the way to rebuild it.
class ReviveComp : public UiComponent {
public:
    void OnBuilt() override;
    void Show(int mineId, bool endsPlanet); // with a line below it
    void ShowPrice();
    void TouchResource();
    void UpdatePerSecond();
    void PointAt(bool due); // the tutorial's arrow
    void OnHide();

    UiSignal onResize;

private:
    int mineId = 0;
    MainUIMineInfo mineInfo;
    float alone = 0;  // its height without a line below
    float folded = 0; // with it, while the list of incomes is shut
    UiButton* btnResource = nullptr;
    ReviveComboBox* comboBox = nullptr;
    ShinyNodeController shinyCtrl;
};

// The hub's side panel with all mines that can be rebuilt. Registered with the hub's window it hides with it and runs
// by itself; OnShow as it slides in, OnHide as it has slid out.
class RevivePanel : public UiComponent, public IUICompBase {
public:
    void OnBuilt() override;
    void OnShow();
    void OnHide() override;
    void UpdatePerSecond(float now = 0) override;
    void Refresh() override;
    void RefreshPrices() override;

private:
    void FitRows();
    ReviveComp* Row(int i) const { return list->RowAs<ReviveComp>(i); }

    UiList* list = nullptr;
};
