#include "ui/common/CommonTip.h"
#include "ui/UIManager.h"
#include <algorithm>

REGISTER_COMPONENT(TipItem)
REGISTER_WINDOW(CommonTip)

void TipItem::OnBuilt() {
    tipTxt = Need<UiText>("txt_title");
    transition = NeedTransition("t1");
}

void TipItem::playAction(const std::string& tip, std::function<void()> done) {
    SetVisible(true);
    playOver = false;
    tipTxt->SetText(tip);
    transition->Play([this, done] {
        playOver = true;
        SetVisible(false);
        if (done) done();
    });
    Tick(0);
    UiRoot::I().StartTicking(this);
}

// A tip makes way for the heading of a reward, which may come after it.
bool TipItem::Tick(float) {
    const float height = UIManager::I().CheckUIOpen(UIId::CommonPop) ? 0.12f : 0.25f;
    SetPosition(UiRoot::I().Width() * 0.5f, UiRoot::I().Height() * height);
    return !playOver;
}

void CommonTip::ShowSelf() {
    Show();
    SetTouchable(false);
    SetRenderLayer(Layer::UIPop); // always readable, also over a blurred screen
}

void CommonTip::setTip(const std::string& tip) {
    if (tip.empty()) return;
    ShowSelf();
    auto found = std::ranges::find_if(itemList, [&](auto* item) { return item->Says(tip); }); // said again: begins anew
    if (found == itemList.end()) found = std::ranges::find(itemList, true, &TipItem::playOver);
    TipItem* item = found == itemList.end() ? nullptr : *found;
    if (!item) {
        item = UIConfig::Create<TipItem>();
        if (!item) return;
        itemList.push_back(item);
    }
    contentPane()->AddChild(item);
    item->playAction(tip, [item] { item->RemoveFromParent(); });
}

UiComponent* CommonTip::FreeNotice() {
    UiComponent* row = nullptr;
    for (UiComponent* free : MineCompList)
        if (dynamic_cast<TaskNotice*>(free)->playOver) {
            row = free;
            break;
        }
    if (!row) {
        row = UiPackage::Exists("11_mainland", "OpenMineComp") ? UiPackage::Create("11_mainland", "OpenMineComp") : nullptr;
        if (!dynamic_cast<TaskNotice*>(row)) {
            delete row;
            return nullptr;
        }
        MineCompList.push_back(row);
    }
    ShowSelf();
    contentPane()->AddChild(row);
    return row;
}

template <class Task> void CommonTip::PlayNotice(const Task& task) {
    UiComponent* row = FreeNotice();
    if (!row) return;
    dynamic_cast<TaskNotice*>(row)->playAction(task, [row] { row->RemoveFromParent(); });
    row->SetPosition((UiRoot::I().Width() - row->Width()) * 0.5f, -TipShowHeight);
}

void CommonTip::setTaskPop(const TableBlockReward& taskInfo) { PlayNotice(taskInfo); }

void CommonTip::setTaskPop(int id) { PlayNotice(id); }
