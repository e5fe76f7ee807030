#pragma once
#include "screens/mine/TopButtons.h"
#include "state/requests/MineRequests.h"
#include "ui/UIWindow.h"

class BtnPlayerGuide;

// The mine window's second row: settings, the mine's name, objective, badges, missions and what else can be found.
class GameUITopMid : public UiComponent, public IUICompBase {
public:
    void OnInit(UIWindow* window) override;
    void OnShown() override;
    void OnHide() override;
    void Refresh() override;
    void UpdatePerSecond(float) override { btnMission->UpdateProgress(); } // some count the time, or what the mine earns

private:
    void ShowTask();
    void CheckMine();
    int GetMaxBadge(int mineId) const;
    void CheckBtnMissionState();
    void CheckRandomEvent();
    void CheckBeginner();
    void ShowObjective(bool shown);
    void CheckGuideVisible();
    void OnUpdatePlayerGuide();
    void CheckRaderVisible();
    void OnCollage();
    void GetCollageRep();
    void OnOpenMine(const S2CUnlockMapResponse& reply);

    UiController* raderCtr = nullptr;
    UiButton *btnSetting = nullptr, *btnFriend = nullptr;
    UiLabel* namePlate = nullptr; // until the card with the stars of revival takes its place
    TaskNode* taskNode = nullptr;
    BtnBdage* badge = nullptr;
    BtnRader* btnRader = nullptr;
    BtnMission* btnMission = nullptr;
    BtnPlayerGuide* playerGuide = nullptr;
    UiTransition *showRaderAni = nullptr, *displayAni = nullptr, *updateAni = nullptr, *hideAni = nullptr;
};
