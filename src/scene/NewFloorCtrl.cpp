/*
 * Keeps the overlay for the next tier to open in place, creating it once and unbinding it when
 * there is none.
 */
#include "scene/NewFloorCtrl.h"
#include "scene/GameQuick.h"

NewFloorCtrl::~NewFloorCtrl() {
    if (uiItem) uiItem->Bind(nullptr);
}

void NewFloorCtrl::SetData(const GameSceneNewFloorParam& param) {
    data.SetData(param);
    if (!uiItem && GameQuick::UI()) uiItem = GameQuick::UI()->CreateNewFloor();
    if (!data.IsTierIdAble()) data.Reset(); // the shaft is full
    if (!uiItem) return;
    if (!data.IsTierIdAble()) return uiItem->Bind(nullptr);
    uiItem->Bind(this);
    // For tier 3, index 1 is the bottom of tier 2; 1.27 lower lies the middle of tier 3.
    uiItem->SetPosition({0, MineUtils::MineTierY(data.tierId - 2) - MineUtils::MineTierMiddle});
    uiItem->UpdateWithData();
}

void NewFloorCtrl::RefreshUIItem() {
    if (uiItem && data.IsTierIdAble()) uiItem->UpdateWithData();
}
