#include "ui/common/UnlockSystemComp.h"
#include "core/constants/Events.h"
#include "core/tables/Tables.h"
#include "state/guidance/GuideMgr.h"
#include "state/requests/NetUtils.h"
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

void UnlockSystemComp::OnShow(UIWindow* ui) {
    SetVisible(true);
    QEventMgr::I().addEvent(GameEvent::FuncGuideEvent, this, &UnlockSystemComp::OnGuideEvent);
    _ui = ui;
    if (!ui || ui->GetUIId() != UIId::ResearchUI) return;
    cfg = DataCache::GetTableData<TableMap>([](const TableMap& row) { return row.MapType == int(MapType::Research); });
    if (cfg) btnUnlock->SetCash(cfg->UnlockCashType, cfg->UnlockCostValue, true);
    CheckGuide();
}

void UnlockSystemComp::OnHide() {
    RemoveArrow();
    SetVisible(false);
    QEventMgr::I().removeAllEvent(this);
}

void UnlockSystemComp::CheckGuide() {
    if (GuideMgr::I().Guide(FuncGuideType::UnlockResearch)) AddArrow();
}

void UnlockSystemComp::OnClockUnlock() {
    if (cfg) NetUtils::UnlockMap(UnlockType::Map, cfg->MapId, BuyType::Cash);
}

void UnlockSystemComp::OnGuideEvent(const EventData& data) {
    auto* guide = std::any_cast<GuideParam>(&data);
    if (!guide || guide->guideType != FuncGuideType::UnlockResearch) return;
    guide->show ? AddArrow() : RemoveArrow();
}

void UnlockSystemComp::AddArrow() {
    if (!arrow) arrow = GuideArrow::Create(btnUnlock, 1, false);
}

void UnlockSystemComp::RemoveArrow() {
    GuideArrow::RemoveArrow(arrow);
    arrow = nullptr;
    SetVisible(false);
}
