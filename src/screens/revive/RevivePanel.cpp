#include "screens/revive/RevivePanel.h"
#include "core/NumberFormatter.h"
#include "core/constants/Features.h"
#include "core/constants/GameCfg.h"
#include "core/constants/UIId.h"
#include "core/tables/MapRows.h"
#include "rules/MapLogic.h"
#include "state/goods/CompCash.h"
#include "state/guidance/GuideMgr.h"
#include "state/requests/MineRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/GuideArrow.h"
#include "ui/common/PriceButtons.h"
#include <algorithm>

REGISTER_COMPONENT(ReviveComp)
REGISTER_COMPONENT(RevivePanel)

static constexpr float LineHeight = 18; // between two planets, with its room

// --- one mine ---

void ReviveComp::OnBuilt() {
    btnResource = Need<UiButton>("btn_resource");
    btnResource->onClick.Set([this] { TouchResource(); });
    shinyCtrl.Target(btnResource->Find("face"));
    comboBox = Need<ReviveComboBox>("n31");
    alone = Height();
    comboBox->onResize.Set([this] {
        SetHeight(folded + comboBox->ListHeight());
        onResize();
    });
}

void ReviveComp::FreshInfo(const MainUIMineInfo& info) {
    mineInfo = info;
    mineId = info.areaId;
    const bool best = info.starLevel >= GameCfg::ReviveMaxLevel;
    const CashType cash = MapLogic::GetAreaCashType(mineId);
    const bool ready = !best && LocalData::GetComp<CompCash>().CheckEnough(cash, info.costValue);
    shinyCtrl.SetState(ready);
    btnResource->NeedController("state")->SetPage(best ? "best" : "better");
    btnResource->SetGrey(!ready);
    comboBox->SetInfo(mineId, info.starLevel);
    if (auto* mine = MapLogic::GetMineConfig(mineId)) Need<UiText>("txt_name")->SetKey(mine->Name.key);
    Need<UiLoader>("mine")->SetUrl(info.mineIcon);
    Need<UiLabel>("txt_star_level")->SetTitle(info.starLevel ? std::to_string(info.starLevel) : "");
    Need("txt_star_level")->SetVisible(info.starLevel > 0);
    auto* idle = Need<UiText>("txt_idle");
    if (info.idleSpeed > 0) idle->SetKey("03_main_RevivePanel_idle", {NumberFormatter::MinifyFormat(info.idleSpeed)});
    else idle->SetKey("03_main_waitsForManager");
    btnResource->SetTitleKey(best ? "03_main_RevivePanel_best" : "UI_Revive");
    btnResource->Need<BtnCost>("price")->SetCash(cash, info.costValue, true);
}

// Rows are used again, each time the panel opens.
void ReviveComp::EndPlanet(bool ends) {
    NeedController("backCtr")->SetPage(ends ? "last" : "within");
    folded = alone + (ends ? LineHeight : 0);
    SetHeight(folded);
}

void ReviveComp::TouchResource() {
    UIManager::I().ShowUI(mineInfo.starLevel < GameCfg::ReviveMaxLevel ? UIId::RevivePop : UIId::ReviveOff, mineInfo);
}

void ReviveComp::UpdatePerSecond() { shinyCtrl.Update(); }

// From the left: above the first row the list ends.
void ReviveComp::PointAt(bool due) {
    if (due == (arrow != nullptr)) return;
    if (!due) return GuideArrow::RemoveArrow(arrow);
    arrow = GuideArrow::Create(btnResource, 6, 32); // clear of the next row
    arrow->SetScale(0.8f, 0.8f);                    // and of what the mine earns, or waits for
    arrow->PointRight();
}

void ReviveComp::OnHide() {
    PointAt(false);
    comboBox->CloseList();
    shinyCtrl.StopShiny();
}

// --- all mines ---

void RevivePanel::OnBuilt() { list = Need<UiList>("list_revive/list_revive"); }

void RevivePanel::OnShow() {
    SetVisible(true);
    HearReply(this, &RevivePanel::ReviveBackRep);
    UpdateList();
    if (!reviveList.empty()) reviveList[0]->PointAt(GuideMgr::I().Guide(FuncGuideType::Revive));
    UpdatePerSecond();
}

void RevivePanel::OnHide() {
    SetVisible(false);
    for (auto* row : reviveList) row->OnHide();
    QEventMgr::I().removeAllEvent(this);
}

void RevivePanel::UpdatePerSecond(float) {
    for (auto* row : reviveList) row->UpdatePerSecond();
}

void RevivePanel::OnGuideEvent(const GuideParam& data) {
    if (data.guideType == FuncGuideType::Revive && !reviveList.empty()) reviveList[0]->PointAt(data.show);
}

// Planet after planet; a line ends each but the last.
void RevivePanel::UpdateList() {
    for (auto* row : reviveList) row->OnHide();
    reviveList.clear();
    list->Clear();
    for (auto& land : MainUIPanelDate::CreateAllLand()) {
        if (land.AllMine.empty()) continue;
        if (!reviveList.empty()) reviveList.back()->EndPlanet(true);
        for (auto& mine : land.AllMine) {
            auto* row = static_cast<ReviveComp*>(list->AddRow());
            row->onResize.Set([this] { FitRows(); });
            row->EndPlanet(false);
            row->FreshInfo(mine);
            reviveList.push_back(row);
        }
    }
    FitRows();
}

// The panel ends below its last mine; a tap under it closes it.
void RevivePanel::FitRows() {
    const float room = Height() - 126;
    list->Arrange();
    const float spare = std::max(0.f, room - list->ContentSize().y);
    Need("list_revive")->SetHeight(room - spare);
    Need("back")->SetHeight(Height() - spare);
    Need("inset")->SetHeight(Height() - spare - 102);
}

void RevivePanel::ReviveBackRep(const S2CReviveResponse& reply) {
    for (auto* row : reviveList)
        if (row->mineId == reply.areaId) row->FreshInfo(MainUIPanelDate::CreateMineInfo(reply.areaId));
}
