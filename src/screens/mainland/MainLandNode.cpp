#include "screens/mainland/MainLandNode.h"
#include "core/NumberFormatter.h"
#include "core/constants/Cash.h"
#include "core/constants/Events.h"
#include "core/tables/MainlandRows.h"
#include "core/tables/MapRows.h"
#include "rules/MapLogic.h"
#include "rules/SuperBossLogic.h"
#include "screens/mainland/LockMine.h"
#include "screens/mainland/MineComp.h"
#include "screens/mainland/MineIcon.h"
#include "screens/mainland/MinesList.h"
#include "state/goods/CompCash.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/CompMap.h"
#include "state/mines/Mainland.h"
#include "state/requests/MineRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/FlyEffect.h"
#include <algorithm>
#include <utility>

REGISTER_COMPONENT(MainLandNode)

static CompMap& map() { return LocalData::GetComp<CompMap>(); }

void MainLandNode::OnBuilt() {
    list = Need<UiList>("list");
    barGem = Need<ChipBar>("bar_gem");
}

void MainLandNode::OnShow() {
    SetVisible(true);
    UpdateList();
    HearReply(this, &MainLandNode::UnlockMapUpdate);
    QEventMgr::I().addEvent(GameEvent::MainLandFlyStar, this, &MainLandNode::EndMapUpdate);
    QEventMgr::I().addEvent(GameEvent::FuncGuideEvent, this, &MainLandNode::CheckGuide);
}

void MainLandNode::OnHide() {
    for (auto* lands : minesLists) lands->OnHide();
    waiting.clear();
    QEventMgr::I().removeAllEvent(this);
}

void MainLandNode::OnLanguageChange() {
    if (ActiveInHierarchy()) UpdateList();
}

void MainLandNode::UpdateList() {
    SetCurrencyInfo();
    for (auto* lands : minesLists) lands->OnHide();
    minesLists.clear();
    waiting.clear();
    const float before = list->ScrollY();
    list->Clear();
    const int stars = Mainland().GetAllStar();
    auto* mine = map().curBlockArea ? MapLogic::GetMineConfig(map().curBlockArea->mineId) : nullptr;
    int current = 0, running = -1;
    for (auto& row : DataCache::GetTable<TableBlock>()) {
        if (Mainland().GetBlockInfo(row.BlockId)) {
            current = list->Count();
            if (mine && mine->BlockId == row.BlockId) running = current;
            waiting.push_back({list->AddRow(), row.BlockId});
        } else {
            auto* locked = static_cast<LockMine*>(list->AddRow("mainland/LockMine"));
            locked->SetInfo(row);
            locked->ShowPrice(stars);
        }
    }
    list->Arrange();
    if (std::exchange(autoScroll, false)) list->ScrollToRow(running >= 0 ? running : current);
    else list->ScrollTo(0, before);
    FillInView();
}

void MainLandNode::FillLand(size_t i) {
    const Land land = waiting[i];
    waiting.erase(waiting.begin() + long(i));
    if (!land.room->ChildCount()) land.room->AddChild(UiPackage::Create("mainland", "MinesList"));
    auto* mines = static_cast<MinesList*>(land.room->ChildAt(0));
    mines->UpdateList(*Mainland().GetBlockInfo(land.blockId));
    minesLists.push_back(mines);
}

void MainLandNode::FillInView() {
    for (size_t i = waiting.size(); i-- > 0;) {
        const float top = waiting[i].room->Y() - list->ScrollY();
        if (top < list->Height() && top + waiting[i].room->Height() > 0) FillLand(i);
    }
}

void MainLandNode::Update(float, float, int) {
    FillInView();
    if (!waiting.empty()) FillLand(0);
}

MineComp* MainLandNode::FindMine(int mineId) {
    while (!waiting.empty()) FillLand(0);
    for (auto* lands : minesLists)
        if (auto* mine = lands->GetMineComp(mineId)) return mine;
    return nullptr;
}

// Green gems hire super managers: the bar leads to the next one.
void MainLandNode::SetCurrencyInfo() {
    auto& cash = LocalData::GetComp<CompCash>();
    auto amount = [&](CashType type) { return NumberFormatter::MinifyFormat(cash.GetCash(type)); };
    Need<ChipBar>("blue_currency")->Title(amount(CashType::BlueDiamond));
    Need<ChipBar>("red_currency")->Title(amount(CashType::RedDiamond));

    auto next = SuperBossLogic::HirePrice();
    const double price = next && !SuperBossLogic::Complete() ? next->amount : 0;
    NeedController("greenFull")->SetPage(price > 0 ? "hiring" : "full");
    barGem->SetValue(price > 0 ? float(std::min(100.0, 100 * cash.GetCash(CashType::GreenDiamond) / price)) : 100);
    barGem->Title(amount(CashType::GreenDiamond) + (price > 0 ? "/" + NumberFormatter::MinifyFormatCeiling(price) : ""));
}

void MainLandNode::UnlockMapUpdate(const S2CUnlockMapResponse& reply) {
    if (reply.unlockType == UnlockType::BlockArea) UIManager::I().ShowTip(QLocalization::Local("11_mainland_MainLandUI_buyTip"));
    UpdateList();
}

void MainLandNode::CheckGuide() {
    for (auto* lands : minesLists) lands->CheckGuide();
}

// --- a new star flies to its mine ---

void MainLandNode::EndMapUpdate(const EventData& data) {
    if (auto* mineId = std::any_cast<int>(&data)) PlayFlyStar(*mineId);
}

void MainLandNode::PlayFlyStar(int mineId) {
    auto* mine = FindMine(mineId);
    if (!mine) return;
    mine->Icon()->SetStars(Mainland().GetBlockLayerStar(mineId) - 1);
    FlyEffect::Play(FlyEffetParam()
                        .Icon("ui://11_mainland/icon_star_promote")
                        .To(mine->Icon()->GetStar())
                        .Count(1)
                        .Distance(100)
                        .CallBack([this, mineId, alive = lifetime.Watch()] {
                            if (!alive.expired()) PlayEndAni(mineId);
                        }));
}

void MainLandNode::PlayEndAni(int mineId) {
    UpdateList();
    auto* mine = FindMine(mineId);
    if (!mine) return;
    auto* star = mine->Icon()->GetStar();
    auto grow = [star](float scale) { star->SetScale(scale); };
    Tween::Sequence().Append(1, 1.5f, 0.3f, grow).Append(1.5f, 1, 0.1f, grow).Bind(star->lifetime);
}
