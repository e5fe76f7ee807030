/*
 * Offers a closed planet for its price. SetInfo decides whether it can be opened and keeps the
 * answer in the "unlockCtr" page, which CanPay and Touch go by; so it has to run again when the
 * player's cash or progress changes.
 */
#include "screens/map/MapLockInfo.h"
#include "core/Localization.h"
#include "core/tables/MapRows.h"
#include "rules/MapLogic.h"
#include "screens/map/MapUI.h"
#include "state/goods/CompCash.h"
#include "state/mines/CompMap.h"
#include "state/requests/MineRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"

REGISTER_COMPONENT(MapLockInfo)

void MapLockInfo::OnBuilt() {
    unlockCtr = NeedController("unlockCtr");
    unlockBtn = Need<BtnCost>("btn_unlock");
    unlockBtn->onClick.Set([this] { Touch(); });
}

// A hit anywhere on the component counts as a hit on the button.
UiObject* MapLockInfo::HitTest(Vec2 p) { return UiComponent::HitTest(p) ? unlockBtn : nullptr; }

void MapLockInfo::SetInfo(int mapId) {
    unlockId = mapId;
    auto* row = MapLogic::GetMapConfig(mapId);
    if (!row) return;
    Need<UiText>("txt_name")->SetKey(row->MapName);
    unlockBtn->SetCash(row->UnlockCashType, row->UnlockCostValue, true);
    const bool rich = LocalData::GetComp<CompCash>().CheckEnough(row->UnlockCashType, row->UnlockCostValue);
    const bool ready = LocalData::GetComp<CompMap>().IsNextMap(*row);
    // Money alone isn't enough: it must also be this planet's turn.
    unlockCtr->SetPage(rich && ready ? "ready" : "shut");
    unlockBtn->SetGrey(!rich || !ready);
}

static std::string whyClosed(const TableMap& map) {
    // The planet before is named just when it isn't this one's turn. Otherwise the price is what
    // is missing, and a planet with no predecessor (-1) has it spelled out.
    auto* before = LocalData::GetComp<CompMap>().IsNextMap(map) ? nullptr : MapLogic::GetMapConfig(map.PreMapId);
    if (before) return QLocalization::Local("15_map_MapUI_mapUnlockTip", {QLocalization::Local(before->MapName)});
    if (map.PreMapId != -1) return QLocalization::Local("15_map_MapUI_cashUnlockTip");
    return QLocalization::Local("15_map_MapUI_otherUnlockTip", {PriceText(map.UnlockCashType, map.UnlockCostValue)});
}

void MapLockInfo::Touch() {
    if (CanPay()) {
        // The map may hold the payment back; this tap then buys nothing and gives no tip.
        if (map->PriceIsRead(*this)) NetUtils::UnlockMap(UnlockType::Map, unlockId, BuyType::Cash);
        return;
    }
    UIManager::I().ShowTip(whyClosed(*MapLogic::GetMapConfig(unlockId)));
}
