#pragma once
#include "engine/ui/Ui.h"

class MineComp;
struct BlockInfo;

// The three difficulties of a land, to choose from.
class MineSelect : public UiComponent {
public:
    void OnBuilt() override;
    void ShowLocks(int blockId);
    int Highest(int blockId) const; // page of the hardest difficulty that is open
    UiController* selectCtr = nullptr;
};

// A land that the player has: its picture, its difficulties and the five mines of the chosen one.
class MinesList : public UiComponent {
public:
    void OnBuilt() override;
    void UpdateList(const BlockInfo& block, bool choose); // a difficulty, else that chosen stays
    void RefreshPrices();
    MineComp* GetMineComp(int mineId) const; // null when it isn't among those shown

private:
    void SetListInfo();
    void TouchOpenBlock();

    int blockId = 0;
    MineSelect* select = nullptr;
    std::vector<MineComp*> mines;
};
