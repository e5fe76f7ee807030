#pragma once
#include "engine/ui/Ui.h"

struct TableBlock;

// A land's picture with its name; over a land that the player doesn't have yet lies its price in stars.
class LockMine : public UiComponent {
public:
    void OnBuilt() override;
    void SetInfo(const TableBlock& row);
    void ShowPrice(int stars); // how many the player has
    void TouchUnlock();

private:
    const TableBlock* info = nullptr;
};
