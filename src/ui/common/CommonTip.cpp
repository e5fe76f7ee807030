#include "ui/common/CommonTip.h"
#include "core/constants/UIId.h"
#include "core/tables/FairRows.h"
#include "core/tables/MainlandRows.h"
#include "ui/UIManager.h"
#include "ui/common/PopFrame.h"
#include <algorithm>

REGISTER_COMPONENT(TipItem)
REGISTER_WINDOW(CommonTip)

void TipItem::OnBuilt() {
    tipTxt = Need<UiText>("txt_title");
    transition = NeedTransition("t1");
    leave = NeedTransition("leave");
}

void TipItem::playAction(const std::string& tip, std::function<void()> onGone) {
    constexpr float Bytes = 12; // a second: slow readers; a Chinese character has three and says as much
    readFor = 1 + float(tip.size()) / Bytes;
    done = std::move(onGone);
    answers = UiRoot::I().Clicking() ? UiRoot::I().LastClick() : UiRoot::Clicks{};
    tipTxt->SetText(tip);
    constexpr float OneLine = 64, Edges = 30;
    UiObject* back = Need("back");
    back->SetSize(back->Width(), std::max(OneLine, tipTxt->TextSize().y + Edges));
    back->SetY((Height() - back->Height()) / 2);
    leave->Stop(); // said again
    transition->Play();
    Tick(0);
    UiRoot::I().StartTicking(this);
}

void TipItem::Leave() {
    if (readFor <= 0) return;
    readFor = 0;
    leave->Play(std::move(done));
}

// A quarter down; with a pop open below it, where there is room, else at least not on its heading. Without a pop it stays
// where it is.
static float freeHeight(float now) {
    const float height = UiRoot::I().Height(), quarter = height * 0.25f, half = 40;
    auto* window = UIManager::I().GetTopShownUI();
    if (!window) return now;
    if (window->GetUIId() == UIId::CommonPop) return height * 0.12f;
    auto* frame = window->contentPane()->Find<PopFrame>("PopFrame");
    if (!frame) return now;
    const float below = frame->Y() + frame->Height() + half + 20;
    if (quarter + half > frame->Y() && below + half < height) return below;
    constexpr float RibbonTop = 10, RibbonBottom = 120;
    const float top = frame->Y() + RibbonTop - half, bottom = frame->Y() + RibbonBottom + half;
    return quarter > top && quarter < bottom ? bottom : quarter;
}

// The same button has another answer, or he goes on to another window. One that came with the tip is its own.
bool TipItem::IsOver() {
    const auto& click = UiRoot::I().LastClick();
    const auto* top = UIManager::I().GetTopShownUI();
    const bool tappedOn = answers.on && click.count > answers.count;
    if (!tappedOn) window = top;
    return tappedOn && (click.on == answers.on || top != window || UIManager::I().PlaceIsWanted());
}

// What it makes way for may come or go while it is read: it glides.
bool TipItem::Tick(float dt) {
    if (readFor <= 0) return true; // it fades where it is
    const float place = freeHeight(dt > 0 ? Y() : UiRoot::I().Height() * 0.25f);
    SetPosition(UiRoot::I().Width() * 0.5f, dt > 0 ? Y() + (place - Y()) * std::min(1.f, 12 * dt) : place);
    if (readFor > dt && !IsOver()) readFor -= dt;
    else Leave();
    return true;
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
    TipItem* item = found == itemList.end() ? nullptr : *found;
    if (!item) {
        item = UIConfig::Create<TipItem>();
        if (!item) return;
        itemList.push_back(item);
    }
    for (auto* other : itemList)
        if (other != item) other->Leave();
    contentPane()->AddChild(item);
    item->playAction(tip, [this, item] {
        std::erase(itemList, item);
        item->Dispose();
    });
}

void CommonTip::EndTip(const std::string& tip) {
    for (auto* item : itemList)
        if (item->Says(tip)) item->Leave();
}

template <class Task> void CommonTip::PlayNotice(const char* package, const char* item, const Task& task) {
    UiComponent* row = UiPackage::Create(package, item);
    dynamic_cast<TaskNotice<Task>&>(*row).ShowNotice(task);
    ShowSelf();
    contentPane()->AddChild(row);
    row->SetPosition((UiRoot::I().Width() - row->Width()) * 0.5f, -TipShowHeight);
    row->NeedTransition("notice")->Play([row] { row->Dispose(); });
}

void CommonTip::setTaskPop(const TableBlockReward& taskInfo) { PlayNotice("11_mainland", "OpenMineComp", taskInfo); }

void CommonTip::setTaskPop(int id) {
    if (auto* task = DataCache::Find<TableActivityTask>(id)) PlayNotice("18_activity", "FairTask", *task);
}
