/*
 * Draws one land's row and sends the request to unlock it. SetInfo must come before ShowPrice,
 * which reads the row kept there.
 */
#include "screens/mainland/LockMine.h"
#include "core/tables/MainlandRows.h"
#include "state/requests/MineRequests.h"
#include "ui/UIConfig.h"

REGISTER_COMPONENT(LockMine)

void LockMine::OnBuilt() {
    Need<UiButton>("btn_unlock")->onClick.Set([this] { TouchUnlock(); });
}

void LockMine::SetInfo(const TableBlock& row) {
    info = &row;
    Need<UiLabel>("large_title")->SetTitleKey(row.Name);
    Need<UiLoader>("bgLoader")->SetUrl(row.BgPath);
}

// The last land isn't on any map yet.
void LockMine::ShowPrice(int stars) {
    // The last row is told by its address, so SetInfo needs the table's own row, not a copy.
    bool closed = info->Open != 1 || info == &DataCache::GetTable<TableBlock>().back();
    NeedController("lockCtr")->SetPage(closed ? "closed" : "buyable");
    NeedController("fullCtr")->SetPage(stars >= info->CostStar ? "enough" : "short");
    auto* button = Need<UiButton>("btn_unlock");
    // With 12 stars and a price of 15 it reads 12/15, greyed.
    button->SetTitle(std::to_string(stars) + "/" + std::to_string(info->CostStar));
    button->SetGrey(stars < info->CostStar);
    button->SetVisible(info->CostStar > 0); // else it comes with the mainland
}

void LockMine::TouchUnlock() {
    if (info) NetUtils::UnlockMap(UnlockType::Block, info->BlockId, BuyType::Cash);
}
