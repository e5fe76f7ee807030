#pragma once
#include "engine/ui/Ui.h"

// The widgets of the mine window's second row.

// The mine's name with the stars of its revivals, or the name of the event.
class TaskNode : public UiComponent {
public:
    void OnBuilt() override;
    void SetData(int mine); // 0 or less: nothing
    void SetState();
    void ShowGoal(UiButton& goal); // the next task of a mine on the mainland or at a fair

private:
    void SetLevel(int level);
    void OnTouch();

    UiController *nodeType = nullptr, *starState = nullptr;
    UiText* txtName = nullptr;
    UiButton* btn = nullptr;
    UiLabel* star = nullptr;
    int mineId = -1;
};

// How far the day's present mission has come.
class BtnMission : public UiButton {
public:
    void OnBuilt() override;
    void UpdateProgress();
    void OnHide() { tipsCtr->SetPage("none"); } // what is done announces itself anew

private:
    void ClacImagePos(int value); // the light at the end of the bar

    UiProgress* bar = nullptr;
    UiController *tipsCtr = nullptr, *missionCtr = nullptr;
    UiTransition *tipAni = nullptr, *progressAni = nullptr;
    UiImage* imageLight = nullptr;
};

// Tells that an exhibit piece lies in the mine, and leads there.
class BtnRader : public UiButton {
public:
    void OnBuilt() override;
    void SetInfo();
    UiTransition* announce = nullptr; // says what it is, then only the radar stays

private:
    UiGraph* spineNode = nullptr;
    UiText* txtDesc = nullptr;
};

// How many tiers are missing to the mine's next badge.
class BtnBdage : public UiButton {
public:
    void OnBuilt() override;
    void SetBadgeInfo();

private:
    UiProgress* bar = nullptr;
    UiImage *iconNext = nullptr, *iconNextMine = nullptr, *iconNextBg = nullptr;
    UiText* txtInfo = nullptr;
};
