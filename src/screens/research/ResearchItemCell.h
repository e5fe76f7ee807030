#pragma once
#include "engine/ui/Ui.h"
#include "screens/research/ResearchState.h"

// Half a star for each level.
class ResearchUpgradeStar : public UiComponent {
public:
    void OnBuilt() override;
    void SetAmount(float num); // 0..1
    void SetStateStar(bool isShow) { stateType->SetPage(isShow ? 1 : 0); }
    void SetStateType(int look) { stateType->SetPage(look); } // of an empty one: 1 waits to be earned, 2 can't be yet

    static std::vector<ResearchUpgradeStar*> Row(UiComponent& list);

private:
    UiController *stateType = nullptr, *stateStar = nullptr;
    UiImage* image = nullptr;
};

// One study, a fruit of the tree. Its name is its id.
class ResearchItemCell : public UiButton {
public:
    void OnBuilt() override;
    void UpdateResearchInfo();
    void CheckGuide(); // the tutorial's arrow
    void Grow() { NeedTransition("grow")->Play(); }

    int ResearchId() const { return std::atoi(name.c_str()); }
    Vec2 Middle() const { return {X() + 80, Y() + 77}; }

private:
    UiController* stateType = nullptr; // locked, can be started, started, started and affordable
    UiLoader* iconMainland = nullptr;
    std::vector<ResearchUpgradeStar*> stars;
};
