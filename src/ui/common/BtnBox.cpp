#include "ui/common/BtnBox.h"
#include "core/Util.h"
#include "core/constants/Features.h"
#include "core/constants/Goods.h"
#include "core/constants/UIId.h"
#include "core/tables/ItemRows.h"
#include "state/goods/CompBag.h"
#include "state/guidance/GuideMgr.h"
#include "state/guidance/RecordMgr.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/GuideArrow.h"

REGISTER_COMPONENT(BtnBox)

void BtnBox::OnBuilt() {
    numCtrl = NeedController("num");
    onClick.Set([this] { OnClickBtn(); });
}

void BtnBox::OnHide() { GuideArrow::Point(arrow, this, false); }

void BtnBox::Refresh() {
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
    numCtrl->SetPage(best ? "count" : "none");
    SetVisible(best);
    if (!best) return;
    SetTitle(std::to_string(best->num));
    SetIcon(bestRow->Icon);
}

void BtnBox::UpdatePerSecond(float) {
    bool due = Visible() && GuideMgr::I().Next() == FuncGuideType::OpenChest;
    if (due == (arrow != nullptr)) return;
    GuideArrow::Point(arrow, this, due);
    if (!due) return;
    arrow->Say(FuncGuideType::OpenChest);
    RecordMgr::I().OnSystemEventStart(FuncGuideType::OpenChest);
}

void BtnBox::OnClickBtn() {
    UIManager& ui = UIManager::I();
    if (!ui.CheckUIOpen(UIId::Collection)) ui.ShowUIByID(UIId::Collection);
    ui.ShowUIByID(UIId::ChestPop);
}
