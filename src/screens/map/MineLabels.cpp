/*
 * Fills the labels that stand at the mines of the map. An open mine shows its name, currency,
 * rebuilds, idle cash and next tier; the next one to open shows its price. SetInfo chooses the
 * mine, and UpdateState can then be called alone to renew cash and tier.
 */
#include "screens/map/MineLabels.h"
#include "core/NumberFormatter.h"
#include "core/tables/MapRows.h"
#include "rules/MapLogic.h"
#include "state/goods/CompCash.h"
#include "state/mines/Barriers.h"
#include "state/mines/CompMap.h"
#include "state/save/LocalData.h"
#include "ui/UIConfig.h"
#include "ui/common/ItemIcons.h"
#include "ui/common/PriceButtons.h"

REGISTER_COMPONENT(MineStarLevel)
REGISTER_COMPONENT(MapMineInfo)
REGISTER_COMPONENT(MineLockInfo)

// --- open mines ---

void MapMineInfo::OnBuilt() {
    displayCtr = NeedController("displayCtr");
    barrierCtr = NeedController("barrierCtr");
    nameTex = Need<UiText>("txt_name");
    goldTex = Need<UiText>("txt_gold_num");
}

void MapMineInfo::SetInfo(int id) {
    // The id is kept before the checks because UpdateState looks the mine up by it. If save or
    // table lacks the mine, the label keeps its former texts.
    mineId = id;
    auto areaInfo = LocalData::GetComp<CompMap>().GetAreaInfo(id);
    auto* row = MapLogic::GetMineConfig(id);
    if (!areaInfo || !row) return;
    nameTex->SetKey(row->Name.key);
    Need<UiLoader>("gold_icon")->SetUrl(CashIcon(row->CashType));
    auto* star = Need<UiLabel>("star_comp");
    // A mine that was never rebuilt gets neither number nor star.
    star->SetTitle(areaInfo->reviveLevel > 0 ? std::to_string(areaInfo->reviveLevel) : "");
    star->SetIcon(areaInfo->reviveLevel > 0 ? "common/star" : "");
    UpdateState();
}

void MapMineInfo::UpdateState() {
    auto area = LocalData::GetComp<CompMap>().GetAreaInfo(mineId);
    if (!area) return;
    goldTex->SetText(NumberFormatter::MinifyFormat(area->storeCash));
    const NextTier next = Barriers().Next(*area);
    // Tiers other than these three share the page "next".
    barrierCtr->SetPage(next == NextTier::None      ? "none"
                        : next == NextTier::Over    ? "over"
                        : next == NextTier::Lasting ? "lasting"
                                                    : "next");
}

// --- the next mine ---

void MineLockInfo::OnBuilt() {
    unlockCtr = NeedController("unlockCtr");
    bigCtr = NeedController("bigCtr");
}

void MineLockInfo::SetInfo(int id) {
    auto* row = MapLogic::GetMineConfig(id);
    if (!row) return;
    // The page is also the answer of CanPay, so that is as fresh as the last SetInfo and does not
    // follow the cash by itself.
    unlockCtr->SetPage(LocalData::GetComp<CompCash>().CheckEnough(row->UnlockCostType, row->UnlockCostValue) ? "payable"
                                                                                                             : "dear");
    auto* price = Need<UiLabel>("txt_info");
    // A price of 0 or less shows a word in place of the amount, and no currency beside it.
    const bool free = row->UnlockCostValue <= 0;
    price->SetIcon(free ? "" : CashIcon(row->UnlockCostType));
    if (free) price->SetTitleKey("15_map_MapUI_open");
    else price->SetTitle(PriceText(row->UnlockCostType, row->UnlockCostValue));
    Need<UiText>("txt_name")->SetKey(row->Name.key);
}
