#pragma once
#include "engine/ui/Ui.h"
#include "state/requests/Records.h"

struct TableGoodsPackage;

// One thing that a pack or a month card gives.
class ShopItemCell : public UiLabel {
public:
    void OnShow(const RewardInfo& reward);
};

// What a pack gives, in cells; a single thing is drawn big.
class ShopGoodsRewardList : public UiComponent {
public:
    static constexpr size_t Cells = 3;
    bool OnShow(const TableGoodsPackage& pack); // false: there is more than fits
};
