/*
 * Draws a mine's icon, difficulty and star count through controllers, which OnBuilt must have
 * found before Show is called.
 */
#include "screens/mainland/MineIcon.h"
#include "core/tables/MapRows.h"
#include "state/mines/Mainland.h"
#include "ui/UIConfig.h"

REGISTER_COMPONENT(MineIcon)
REGISTER_COMPONENT(ChipBar)

void MineIcon::OnBuilt() {
    starNum = NeedController("starNum");
    diffCtr = NeedController("diffCtr");
    curCtr = NeedController("curCtr");
}

void MineIcon::Show(const TableMine& mine) {
    SetIcon(mine.Icon);
    diffCtr->SetPage(mine.DifficultyType - 1);
    SetStars(Mainland().GetBlockLayerStar(mine.MineId));
}

void MineIcon::StarTran(int difficulty) {
    if (difficulty >= 1 && difficulty <= 3) NeedTransition("t0")->Play();
}

// Reads the difficulty that Show has set: page 1, difficulty 2, gives "star_2".
UiObject* MineIcon::GetStar() { return Need("star_" + std::to_string(diffCtr->Page() + 1)); }
