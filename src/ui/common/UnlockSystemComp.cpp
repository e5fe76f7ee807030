/*
 * Covers a locked screen with a text about the tier that opens it and, where a map is for sale, a
 * button that buys it. Sell picks the map, RefreshPrices puts its price on the button, and a tap
 * sends the unlock request. Without a map the last two do nothing.
 */
#include "ui/common/UnlockSystemComp.h"
#include "core/constants/Features.h"
#include "core/tables/GuideRows.h"
#include "core/tables/MapRows.h"
#include "rules/MapLogic.h"
#include "state/goods/CompCash.h"
#include "state/guidance/GuideMgr.h"
#include "state/requests/MineRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/GuideArrow.h"
#include "ui/common/PriceButtons.h"

REGISTER_COMPONENT(UnlockSystemComp)

void UnlockSystemComp::OnBuilt() {
    title = Need<UiLabel>("n1");
    btnUnlock = Need<BtnCost>("cost_btn");
    Need<UiButton>("n0")->onClick.Set([] { UIManager::I().UIBack(); });
    btnUnlock->onClick.Set([this] { OnClockUnlock(); });
}

void UnlockSystemComp::Sell(MapType type) {
    cfg = MapLogic::GetMapCfgByType(type);
    // Only the page changes here; the price appears with the next RefreshPrices.
    NeedController("sold")->SetPage(cfg ? "yes" : "no");
}

void UnlockSystemComp::NameTier(FuncType feature, const char* key) {
    auto* row = DataCache::GetTableData<TableSystemCondition>([=](auto& row) { return row.FuncType == int(feature); });
    // Without a condition row the text names tier 0.
    title->SetTitleKey(key, {std::to_string(row ? row->Tier : 0)});
}

void UnlockSystemComp::RefreshPrices() {
    if (!cfg) return;
    btnUnlock->SetCash(cfg->UnlockCashType, cfg->UnlockCostValue, true);
    btnUnlock->SetGrey(!LocalData::GetComp<CompCash>().CheckEnough(cfg->UnlockCashType, cfg->UnlockCostValue));
    const auto guide = MapType(cfg->MapType) == MapType::Research ? FuncGuideType::UnlockResearch : FuncGuideType::UnlockMainland;
    // The arrow points only while this cover is seen and the guide for this kind of map is due.
    GuideArrow::Point(btnUnlock, Visible() && GuideMgr::I().Guide(guide));
}

void UnlockSystemComp::OnClockUnlock() {
    if (cfg) NetUtils::UnlockMap(UnlockType::Map, cfg->MapId, BuyType::Cash);
}
