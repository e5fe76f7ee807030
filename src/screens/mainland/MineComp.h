#pragma once
#include "engine/ui/Ui.h"

class ChipBar;
class MineIcon;
struct TableMine;

// One mine of a land: what its tasks pay, how far the player is, and the way in.
class MineComp : public UiComponent {
public:
    void OnBuilt() override;
    void UpdateComp(const TableMine& mine);
    void ShowPrice();
    void CheckGuide();
    MineIcon* Icon() { return icon; }

    const TableMine* info = nullptr;

private:
    enum Lock { Running, Locked, Buyable, Bought };
    Lock LockOf() const;
    void SetBlockLocker();
    void SetTaskBar();
    void SetGems();
    void TouchOpen();
    void TouchLock();
    void TouchBuy();

    MineIcon* icon = nullptr;
    ChipBar* bar = nullptr;
};
