/*
 * Shows the first chest that ChestLogic::Held returns, with its number and icon, and disappears
 * when there is none. A tap leads to the chest pop, and once a second the button checks whether
 * the guide should point at it.
 */
#include "ui/common/BtnBox.h"
#include "core/constants/Features.h"
#include "core/constants/UIId.h"
#include "core/tables/ItemRows.h"
#include "rules/ChestLogic.h"
#include "state/guidance/GuideMgr.h"
#include "state/guidance/RecordMgr.h"
#include "ui/UIManager.h"
#include "ui/common/GuideArrow.h"

REGISTER_COMPONENT(BtnBox)

void BtnBox::OnBuilt() {
    numCtrl = NeedController("num");
    onClick.Set([this] { OnClickBtn(); });
}

void BtnBox::Refresh() {
    const auto held = ChestLogic::Held();
    numCtrl->SetPage(held.empty() ? "none" : "count");
    SetVisible(!held.empty());
    if (held.empty()) return;
    SetTitle(std::to_string(held[0].num));
    SetIcon(held[0].row->Icon);
}

void BtnBox::UpdatePerSecond(float) {
    const bool due = Visible() && GuideMgr::I().Next() == FuncGuideType::OpenChest;
    if (GuideArrow::Point(this, due, {.says = FuncGuideType::OpenChest}))
        RecordMgr::I().OnSystemEventStart(FuncGuideType::OpenChest);
}

void BtnBox::OnClickBtn() {
    UIManager& ui = UIManager::I();
    // Collection comes first, so that the chest pop is opened after it.
    if (!ui.CheckUIOpen(UIId::Collection)) ui.ShowUIByID(UIId::Collection);
    ui.ShowUIByID(UIId::ChestPop);
}
