/*
 * Draws what a pack gives: a lone item big, with its description or count, and everything else as
 * small cells. The list's result tells the caller whether anything was left out, by which the gift
 * pop chooses between buying and showing the whole pack.
 */
#include "screens/shop/RewardCells.h"
#include "core/NumberFormatter.h"
#include "core/constants/Goods.h"
#include "core/tables/GoodsRows.h"
#include "core/tables/ItemRows.h"
#include "core/tables/ManagerRows.h"
#include "core/tables/ResearchRows.h"
#include "rules/ShopLogic.h"
#include "ui/UIConfig.h"
#include "ui/common/ItemIcons.h"
#include "ui/common/UICommonFunc.h"
#include <algorithm>

REGISTER_COMPONENT(ShopItemCell)
REGISTER_COMPONENT(ShopGoodsRewardList)

void ShopItemCell::OnShow(const RewardInfo& reward) {
    auto* icon = Need<CommonItemIcon>("icon");
    auto* time = Need<UiText>("txt_time");
    // Cells may be filled again, and a manager has no duration, so the old one is wiped first.
    time->SetText("");
    if (reward.type == RewardType::SuperBoss) {
        auto* boss = DataCache::Find<TableSuperBoss>(reward.value);
        if (!boss) return;
        // The item's look is taken off before the manager's head goes on the same icon.
        icon->OnHide();
        UICommonFunc::SetBossHeadUrl(icon, boss->RoleId);
        SetTitle(boss->Name.text());
    } else if (auto* item = DataCache::Find<TableItem>(reward.value)) {
        icon->OnShow(item);
        time->SetText(Lasting(*item));
        SetTitle(item->Duration < 0 ? "∞" : "x" + NumberFormatter::MinifySuperCashValue(reward.num));
    }
}

bool ShopGoodsRewardList::OnShow(const TableGoodsPackage& pack) {
    auto* rewards = ShopLogic::GetGoodsRewards(pack.ItemPackage);
    SetVisible(rewards && !rewards->empty());
    // No rewards means nothing was left out, hence true.
    if (!Visible()) return true;
    auto* list = Need<UiList>("list");
    list->Clear();
    // A lone reward that is not found as an item is drawn as a cell too.
    auto* single = rewards->size() == 1 ? DataCache::Find<TableItem>(rewards->front().value) : nullptr;
    NeedController("num")->SetPage(single ? "one" : "cells");
    if (!single) {
        for (size_t i = 0; i < std::min(rewards->size(), Cells); i++)
            static_cast<ShopItemCell*>(list->AddRow())->OnShow((*rewards)[i]);
        // Five rewards fill three cells and give false; three give true.
        return rewards->size() <= Cells;
    }
    constexpr int NoAdsStyle = 4;
    auto* icon = Need<CommonItemIcon>("item_group/item_icon");
    icon->OnShow(single);
    // The order counts: the pack's picture replaces the item's icon, and a flask's icon replaces
    // both.
    if (pack.Style == NoAdsStyle) icon->SetIcon(pack.Bg3);
    if (auto* flasks = Flasks(*single)) icon->SetIcon(CashIcon(flasks->ResearchType)); // one, as the text counts them
    const int num = rewards->front().num;
    Need<UiText>("item_group/txt_desc")->SetText(num > 1 ? NameAndCount(*single, num) : single->Desc.text());
    return true;
}
