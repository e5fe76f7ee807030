/*
 * Shows one mine as a card and sends the player's touches on: the bar and the open button go to
 * the mine's window, the lock gives a tip and the buy button requests the unlocking. UpdateComp
 * has to come first, since it stores the table row that the other methods read through info. From
 * that row and the Mainland and MainlandTasks state it fills the name, task bar, lock, price and
 * gems. ShowPrice and CheckGuide can then be called again without redrawing the rest.
 */
#include "screens/mainland/MineComp.h"
#include "core/NumberFormatter.h"
#include "core/constants/Features.h"
#include "core/constants/UIId.h"
#include "core/tables/MainlandRows.h"
#include "core/tables/MapRows.h"
#include "screens/mainland/MainlandTasks.h"
#include "screens/mainland/MineIcon.h"
#include "state/goods/CompCash.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/Mainland.h"
#include "state/requests/MineRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/GuideArrow.h"
#include "ui/common/ItemIcons.h"
#include "ui/common/PriceButtons.h"
#include <algorithm>

REGISTER_COMPONENT(MineComp)

void MineComp::OnBuilt() {
    icon = Need<MineIcon>("icon_mine");
    bar = Need<ChipBar>("bar_mine");
    bar->onClick.Set([this] { TouchOpen(); });
    Need<UiButton>("btn_open")->onClick.Set([this] { TouchOpen(); });
    Need<UiButton>("btn_lock")->refuses = [] { return true; };
    Need<UiButton>("btn_lock")->onClick.Set([this] { TouchLock(); });
    Need<UiButton>("btn_buy")->onClick.Set([this] { TouchBuy(); });
}

void MineComp::UpdateComp(const TableMine& mine) {
    info = &mine;
    auto* block = DataCache::Find<TableBlock>(mine.BlockId);
    Need<UiText>("txt_name")
        ->SetKey("11_mainland_MainLandUI_mineCompName",
                 {block ? QLocalization::Local(block->Name) : "", std::to_string(MainlandTasks::Number(mine))});
    // Difficulties count from 1 and controller pages from 0, so difficulty 3 shows page 2.
    NeedController("diffCtr")->SetPage(mine.DifficultyType - 1);
    icon->Show(mine);
    icon->SetCurrent(MainlandTasks::IsRunning(mine.MineId));
    SetTaskBar();
    SetBlockLocker();
    SetGems();
}

void MineComp::SetTaskBar() {
    auto tasks = MainlandTasks::Of(info->MineId);
    auto met = std::ranges::count_if(tasks, MainlandTasks::IsDone);
    bar->SetValue(NumberFormatter::Percent(double(met), double(tasks.size())));
    // With two of five tasks done the bar is titled "2/5".
    bar->Title(std::to_string(met) + "/" + std::to_string(tasks.size()));
}

// An area record means that the mine has been bought, so the question of the next mine comes up
// only without one. The result goes straight to lockCtr as a page number, so the order of the Lock
// values must match the order of its pages.
MineComp::Lock MineComp::LockOf() const {
    if (Mainland().GetBlockAreaInfo(info->MineId)) return MainlandTasks::IsRunning(info->MineId) ? Running : Bought;
    return Mainland().IsNextMine(*info) ? Buyable : Locked;
}

void MineComp::SetBlockLocker() {
    NeedController("lockCtr")->SetPage(LockOf());
    auto area = Mainland().GetBlockAreaInfo(info->MineId);
    NeedController("newCtr")->SetPage(area && area->isNew ? "new" : "known");
    // While the mine is running this stays on page 0, even if its area already has the state
    // Success.
    NeedController("starCtr")->SetPage(area && area->state == LockState::Success && !MainlandTasks::IsRunning(info->MineId) ? 1
                                                                                                                            : 0);
    Need<UiText>("btn_buy/txt_buy")
        ->SetKey("11_mainland_MainLandUI_mineCompBtn",
                 {CashIcon(info->UnlockCostType), PriceText(info->UnlockCostType, info->UnlockCostValue)});
    Need<UiButton>("btn_open")->SetGrey(!Mainland().CheckCanEnterArea(info->MineId)); // its tasks can still be read
    ShowPrice();
}

// Kept apart from SetBlockLocker so that MinesList::RefreshPrices can grey or free the button when
// only the cash has changed.
void MineComp::ShowPrice() {
    Need<UiButton>("btn_buy")->SetGrey(!LocalData::GetComp<CompCash>().CheckEnough(info->UnlockCostType, info->UnlockCostValue));
}

void MineComp::SetGems() {
    auto gems = MainlandTasks::PayOfAll(info->MineId);
    const char* texts[] = {"num_green", "num_blue", "num_red"};
    for (int i = 0; i < 3; i++) Need<UiText>(texts[i])->SetText(NumberFormatter::MinifyFormat(gems[i]));
}

void MineComp::TouchOpen() { UIManager::I().ShowUI(UIId::LandPop, info); }

void MineComp::TouchLock() { UIManager::I().ShowTip(QLocalization::Local("11_mainland_MainLandUI_lockpre")); }

void MineComp::TouchBuy() { NetUtils::UnlockMap(UnlockType::BlockArea, info->MineId, BuyType::Cash); }

// --- the mine to dig in next ---

// The first super manager, behind the other tab, comes before it.
void MineComp::CheckGuide() {
    auto& guides = GuideMgr::I();
    // info is tested first because it is null until UpdateComp has run, and the next call reads
    // through it.
    const bool due = info && guides.LeadsToLand(info->MineId) && !guides.Guide(FuncGuideType::HireSuperBoss);
    const ArrowPlace below{.at = {0.5f, 1}, .off = {0, 20}, .way = ArrowPlace::Up}; // above it are the difficulties
    // Both buttons are told every time, and at most one of them gets true. When a Buyable mine has
    // been bought, the next call therefore moves the arrow from btn_buy to btn_open.
    GuideArrow::Point(Need<UiComponent>("btn_buy"), due && LockOf() == Buyable, below);
    GuideArrow::Point(Need<UiComponent>("btn_open"), due && LockOf() != Buyable, below);
    SetSortOrder(due ? 1 : 0); // over the next mine
}
