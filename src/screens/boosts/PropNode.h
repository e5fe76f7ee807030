#pragma once
#include "ui/common/ItemIcons.h"

class BtnCost;
struct ItemInfo;
struct TableItem;

// Boosts or pay-days of one kind that the player holds; or the boost for ever, as long as it can be bought.
class PropNode : public UiButton {
public:
    void OnBuilt() override;
    void SetItemInfo(const ItemInfo& info);
    void ShowCash();
    void SetForever();
    bool IsNew() const;
    void OnHide();              // the player has seen it
    void PointAtUse(bool due);  // the tutorial's arrow
    bool IsGuideTarget() const; // the boost that the tutorial has the player use

    static constexpr int ForeverPack = 101001; // TableGoodsPackage::Id
    static void ShowForeverPack();

private:
    void SetCostsMoney(bool money) { btnUse->SetSelected(money); } // in red
    void OnTouch();
    void UpdateTipState();

    UiButton* btnUse = nullptr;
    UiLabel *labelTop = nullptr, *labelNum = nullptr;
    BoostItemSmall* labelMult = nullptr;
    UiController *stateCtr = nullptr, *tipCtr = nullptr, *numCtr = nullptr;
    UiText* txtCash = nullptr;
    const TableItem* itemCfg = nullptr;
};
