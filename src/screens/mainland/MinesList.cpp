/*
 * Fills a fixed set of mine cards with the mines of one land at one difficulty. The page of
 * MineSelect's selectCtr is the only record of the chosen difficulty: UpdateList may set it, a
 * change of it calls SetListInfo, and TouchOpenBlock reads it for the request. SetListInfo then
 * hands each table row to a MineComp and sets the panel for a locked difficulty.
 */
#include "screens/mainland/MinesList.h"
#include "core/tables/MainlandRows.h"
#include "core/tables/MapRows.h"
#include "rules/MapLogic.h"
#include "screens/mainland/LockMine.h"
#include "screens/mainland/MineComp.h"
#include "state/mines/CompMap.h"
#include "state/mines/Mainland.h"
#include "state/requests/MineRequests.h"
#include "state/save/LocalData.h"
#include "ui/UIConfig.h"

REGISTER_COMPONENT(MineSelect)
REGISTER_COMPONENT(MinesList)

static CompMap& map() { return LocalData::GetComp<CompMap>(); }
// Pages run from 0 and difficulties from 1, hence the + 1 here and in isEarned.
static bool isOpen(int blockId, int page) { return Mainland().CheckDifficultyUnlock(blockId, DifficultyType(page + 1)); }
static bool isEarned(int blockId, int page) { return Mainland().IsNextDifficulty(blockId, DifficultyType(page + 1)); }

void MineSelect::OnBuilt() { selectCtr = NeedController("selectCtr"); }

void MineSelect::ShowLocks(int blockId) {
    for (int page = 0; page < 3; page++)
        Need<UiButton>("tab_" + std::to_string(page))
            ->NeedController("darkCtr")
            ->SetPage(isOpen(blockId, page)     ? "open"
                      : isEarned(blockId, page) ? "earned"
                                                : "locked");
}

// Page 0 is the fallback and isn't tested, so a land without an open difficulty also gives 0.
int MineSelect::Highest(int blockId) const { return isOpen(blockId, 2) ? 2 : isOpen(blockId, 1) ? 1 : 0; }

void MinesList::OnBuilt() {
    select = Need<MineSelect>("tap_select");
    select->selectCtr->onChange = [this] { SetListInfo(); };
    Need<UiButton>("locked/btn_open_mine")->onClick.Set([this] { TouchOpenBlock(); });
    auto* list = Need<UiComponent>("list_mines");
    // The cards are gathered in child order, and row i of the table goes to card i. SetListInfo
    // uses mines.back(), so the list must hold at least one MineComp.
    for (int i = 0; i < list->ChildCount(); i++)
        if (auto* mine = dynamic_cast<MineComp*>(list->ChildAt(i))) mines.push_back(mine);
}

// At first it shows the difficulty that is being played, or else the hardest open one.
void MinesList::UpdateList(const BlockInfo& block, bool choose) {
    // Another land always gets a fresh choice, as the page chosen for the previous one says
    // nothing about it.
    choose |= blockId != block.blockId;
    blockId = block.blockId;
    if (auto* row = DataCache::Find<TableBlock>(blockId)) Need<LockMine>("com_title")->SetInfo(*row);
    select->ShowLocks(blockId);
    auto* running = map().curBlockArea ? MapLogic::GetMineConfig(map().curBlockArea->mineId) : nullptr;
    const bool here = running && running->BlockId == blockId;
    if (choose) select->selectCtr->SetPage(here ? running->DifficultyType - 1 : select->Highest(blockId));
    // Called outright because no page is set when choose is false, and the cards must still follow
    // the new state.
    SetListInfo();
}

void MinesList::SetListInfo() {
    const int page = select->selectCtr->Page();
    auto rows = DataCache::GetTableDataList<TableMine>(
        [&](auto& row) { return row.BlockId == blockId && row.DifficultyType == page + 1; });
    for (size_t i = 0; i < mines.size(); i++) {
        mines[i]->SetVisible(i < rows.size());
        // A hidden card keeps its old info, which is why RefreshPrices also asks whether a card is
        // visible.
        if (i >= rows.size()) continue;
        mines[i]->UpdateComp(*rows[i]);
        mines[i]->CheckGuide();
    }
    Parent()->SetSortOrder(mines.back()->SortOrder()); // the arrow below the last one lies over the next land
    auto* block = DataCache::Find<TableBlock>(blockId);
    // Each page above the first asks for one more star per card: with a CostStar of 10 and five
    // cards, page 2 needs 10 + 5 * 2 = 20.
    const int stars = Mainland().GetAllStar(), goal = (block ? block->CostStar : 0) + int(mines.size()) * page;
    NeedController("difficultLock")->SetPage(isOpen(blockId, page) ? "open" : "locked");
    Need<UiText>("locked/txt_locked")
        ->SetKey(isEarned(blockId, page) ? "11_mainland_MainLandUI_starsWon" : "11_mainland_MainLandUI_winStars");
    auto* open = Need<UiButton>("locked/btn_open_mine");
    open->SetTitle(std::to_string(stars) + "/" + std::to_string(goal));
    open->SetGrey(stars < goal);
}

void MinesList::TouchOpenBlock() {
    NetUtils::UnlockMap(UnlockType::BlockAreaDifficulty, blockId, DifficultyType(select->selectCtr->Page() + 1));
}

MineComp* MinesList::GetMineComp(int mineId) const {
    for (auto* mine : mines)
        if (mine->info && mine->info->MineId == mineId) return mine;
    return nullptr;
}

void MinesList::RefreshPrices() {
    for (auto* mine : mines)
        if (mine->Visible() && mine->info) mine->ShowPrice();
}
