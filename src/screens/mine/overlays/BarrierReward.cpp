/*
 * Finds the boost for a barrier in the table and shows it while the tier count of a normal mine is
 * still low enough.
 */
#include "screens/mine/overlays/BarrierReward.h"
#include "core/tables/BarrierRows.h"
#include "rules/Calculation.h"
#include "ui/UIConfig.h"
#include "ui/common/ItemIcons.h"

REGISTER_COMPONENT(BarrierReward)

void BarrierReward::OnBuilt() {
    boostItem = Need<BoostItemSmall>("badge/item");
    place = NeedController("place");
}

void BarrierReward::UpdateBoostItem(int barrierIndex) {
    auto* mine = Calculation::I().Current().mine;
    auto* row = DataCache::GetTableData<TableBarrierReward>([&](auto& r) { return r.Barrier == barrierIndex + 1; });
    // Barrier 0 keeps its badge up to 5 tiers, barrier 1 up to 10. At just that count the page is
    // "beside". Without a row it stays hidden, so row can be read below.
    SetVisible(mine && mine->mapType == MapType::Normal && mine->tierCount < 5 * barrierIndex + 6 && row);
    if (!Visible()) return;
    boostItem->ItemId(row->ItemId);
    bool isNext = mine->tierCount == 5 * barrierIndex + 5; // the panel of the next tier stands there
    place->SetPage(isNext ? "beside" : "middle");
}
