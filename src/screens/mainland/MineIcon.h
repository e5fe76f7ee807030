#pragma once
#include "engine/ui/Ui.h"

struct TableMine;

// A mine of the mainland with its stars, one for each difficulty.
class MineIcon : public UiLabel {
public:
    void OnBuilt() override;
    void Show(const TableMine& mine);
    void SetStars(int count) { starNum->SetPage(count); }
    void SetCurrent(bool current) { curCtr->SetPage(current ? "running" : "other"); }
    void StarTran(int difficulty); // light on the star that is to be won
    UiObject* GetStar();           // of its difficulty

private:
    UiController *starNum = nullptr, *diffCtr = nullptr, *curCtr = nullptr;
};

// A bar with a text of its own.
class ChipBar : public UiProgress {
public:
    void Title(const std::string& text) { Need<UiText>("n2")->SetText(text); }
};
