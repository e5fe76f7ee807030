#pragma once
#include "screens/managers/BossAssign.h"
#include "state/requests/ManagerRequests.h"
#include "ui/UIWindow.h"
#include "ui/WindowParams.h"

class BtnCost;
class CurrencyItem;
class NewManager;
class PopFrame;
struct CompMap;

// Hires managers and puts them to work at one station of the current mine; the arrows
// step from station to station. With many managers a tab for each kind of skill sorts them.
class BossUI : public PopWindow {
    void OnInit() override;
    void OnShown() override;
    void Refresh() override;
    void RefreshPrices() override;
    void OnHideEnd() override;

    // What is shown
    void ShowStation();              // anew, from the first tab
    bool IsPostForSuperBoss() const; // one waits for a post, and he is led to give him this one
    int CountSuperBosses() const;    // who could work here
    void SetTitle();
    void UpdateListBtn();
    void SelectTab(int index);
    void UpdateShowTab();
    void OnTabChanged();
    void FitScreen();
    void CollectBosses();
    void SortBossList();
    int BestForPost() const; // his place in the list; -1: nobody is led to
    void UpdateList();
    void UpdateHireButton();
    bool LacksSomebody() const;
    void Welcome(int bossId);
    void MoveToNewBoss(int bossId);
    BossAssign* CardOf(const Ref<BossInfo>& boss); // in the list; null while it isn't seen

    // What the player does
    void OnTouchBuy();
    void Step(int direction);

    // News
    void OnNetOpeBossRep(const S2COpeAreaBossResponse& reply);
    void WarnOfGap(const S2COpeAreaBossResponse& reply);

    bool SuperTab() const { return tab == int(skills.size()); } // the last, while there is one

    static constexpr int TabsFrom = 10; // managers that need sorting

    SupervisorUIParam openData;
    int mineId = 0;
    CompMap* compMap = nullptr;
    std::vector<SkillEffectType> skills; // one tab each
    std::vector<std::string> btnIcons;
    int tab = 0;
    int sentOff = 0; // the last one whom he took from this post
    float grown = 0; // the list, on a tall screen
    std::vector<Ref<BossInfo>> curBossList;

    PopFrame* popFrame = nullptr;
    CurrencyItem* cashItem = nullptr;
    BtnCost* btnCost = nullptr;
    BossAssign* supervisorInfo = nullptr;
    NewManager* arrival = nullptr;
    UiButton *btnBuy = nullptr, *btnLeft = nullptr, *btnRight = nullptr;
    UiList *list = nullptr, *listBtn = nullptr;
    UiButton* btnBoss = nullptr;
    UiController *stateBtn = nullptr, *stateCtr = nullptr, *isAssignCtr = nullptr, *isHasCtr = nullptr, *areaCtr = nullptr;
};
