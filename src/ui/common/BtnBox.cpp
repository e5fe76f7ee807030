#include "ui/common/BtnBox.h"
#include "core/Util.h"
#include "core/constants/Events.h"
#include "core/tables/Tables.h"
#include "state/goods/CompBag.h"
#include "state/guidance/GuideMgr.h"
#include "state/guidance/RecordMgr.h"
#include "state/requests/Responses.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/GuideArrow.h"

REGISTER_COMPONENT(BtnBox)

void BtnBox::OnBuilt() {
    numCtrl = NeedController("num");
    onClick.Set([this] { OnClickBtn(); });
}

void BtnBox::OnShown() {
    QEventMgr::I().addEvent(GameEvent::FuncGuideEvent, this, &BtnBox::OnGuideEvent);
    QEventMgr::I().addEvent(GameEvent::UIUpdateBox, this, &BtnBox::OnUpdateBox);
    HearReply(this, &BtnBox::OnUnlocked);
    OnUpdateBox();
    CheckGuide();
}

void BtnBox::OnHide() { RemoveArrow(); }

void BtnBox::OnUpdateBox() {
    const ItemInfo* best = nullptr;
    const TableItem* bestRow = nullptr;
    for (const Ref<ItemInfo>& item : LocalData::GetComp<CompBag>().items) {
        const TableItem* row = item->num > 0 ? DataCache::Find<TableItem>(item->id) : nullptr;
        if (!row) continue;
        bool random = row->ItemType == int(ItemType::RandomChest);
        bool better = row->ItemType == int(ItemType::Chest) && (!bestRow || row->Color > bestRow->Color);
        if (random || better) best = item.get(), bestRow = row;
        if (random) break;
    }
    numCtrl->SetPage(best ? 1 : 0);
    SetVisible(best && UIManager::I().IsRegistered(UIId::ChestPop));
    if (best) {
        SetTitle(std::to_string(best->num));
        SetIcon(bestRow->Icon);
    } else {
        RemoveArrow();
    }
}

void BtnBox::CheckGuide() {
    if (Visible() && GuideMgr::I().Guide(FuncGuideType::OpenChest)) AddArrow();
}

void BtnBox::OnGuideEvent(const EventData& data) {
    auto* guide = std::any_cast<GuideParam>(&data);
    if (!guide || guide->guideType != FuncGuideType::OpenChest) return;
    guide->show ? AddArrow() : RemoveArrow();
}

void BtnBox::OnUnlocked(const S2CUnlockMapResponse&) {
    if (Visible() && !GuideMgr::I().Guide(FuncGuideType::OpenChest)) RemoveArrow();
}

void BtnBox::AddArrow() {
    if (!arrow) arrow = GuideArrow::Create(this, 1, false);
    RecordMgr::I().OnSystemEventStart(FuncGuideType::OpenChest);
}

void BtnBox::RemoveArrow() {
    GuideArrow::RemoveArrow(arrow);
    arrow = nullptr;
}

void BtnBox::OnClickBtn() {
    UIManager& ui = UIManager::I();
    if (!ui.CheckUIOpen(UIId::Collection)) ui.ShowUIByID(UIId::Collection);
    ui.ShowUIByID(UIId::ChestPop);
}
