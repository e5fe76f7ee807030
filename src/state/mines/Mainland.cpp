/*
 * Opens mainland blocks, difficulties and mines, and plays one mine at a time as a run. Lasting
 * progress is the state of each mine in the block list, from which stars are counted; the run
 * itself is curBlockArea with its list of paid tasks, and both go when it closes. Entering creates
 * or resumes the run, CheckBlockTask pays tasks as they are met, and ending it marks the mine as
 * won. That star is what the checks for the next mine, difficulty and block ask for. Payment has
 * to come before the star, because a won mine pays less.
 */
#include "state/mines/Mainland.h"
#include "core/EventMgr.h"
#include "core/constants/Cash.h"
#include "core/constants/Events.h"
#include "core/constants/Features.h"
#include "core/constants/GameCfg.h"
#include "core/constants/Goods.h"
#include "core/constants/Requests.h"
#include "core/constants/UIId.h"
#include "core/tables/MainlandRows.h"
#include "core/tables/MapRows.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "state/FireBaseSDK.h"
#include "state/goods/CompCash.h"
#include "state/guidance/GuideMgr.h"
#include "state/guidance/RecordMgr.h"
#include "state/mines/CompMap.h"
#include "state/mines/ManagerSkills.h"
#include "state/mines/MineManagers.h"
#include "state/requests/NetMessageBase.h"
#include "state/save/LocalData.h"
#include "state/save/Timers.h"
#include <algorithm>
#include <cmath>
#include <utility>

// The order is that of Gems and of the columns in PayOf; all three are read with the same index.
static constexpr CashType GemTypes[] = {CashType::GreenDiamond, CashType::BlueDiamond, CashType::RedDiamond};

static bool isWon(const Ref<BlockAreaInfo>& area) { return area && area->state == LockState::Success; }

static Ref<BlockAreaInfo> createBlockArea(int blockId, int mineId) {
    FireBaseSDK::LogUnlockMine(mineId);
    return std::make_shared<BlockAreaInfo>(BlockAreaInfo{mineId, blockId, LockState::Unlock, true});
}

std::vector<const TableBlockReward*> Mainland::TasksOf(int mineId) {
    return DataCache::GetTableDataList<TableBlockReward>([&](auto& row) { return row.MineId == mineId; });
}

// The notices come two seconds apart.
static void showTasks(std::vector<const TableBlockReward*> tasks) {
    // The vector is a copy, so the caller's order stays. The highest id comes first: of tasks 4, 5
    // and 6, task 6 shows at once, 5 after two seconds and 4 after four.
    std::ranges::sort(tasks, std::greater(), &TableBlockReward::TaskId);
    static const char owner = 0;
    for (size_t i = 0; i < tasks.size(); i++) {
        // Keeps the pointer to the row and not the vector, which is gone when a timer fires.
        auto show = [task = tasks[i]] { Upward::I().ShowTaskPop(*task); };
        if (i == 0) show();
        else Timers::At(&owner, tasks[i]->TaskId, DateTime::now().addSeconds(2 * i), show);
    }
}

bool Mainland::_UnlockBlock(int id) {
    if (GetBlockInfo(id)) return false;
    auto block = std::make_shared<BlockInfo>();
    block->blockId = id;
    block->difficultyDic[DifficultyType::Easy] = true;
    block->difficultyDic[DifficultyType::Normal] = false;
    block->difficultyDic[DifficultyType::Hard] = false;
    // Mines without a price come with the block, in all difficulties; those of a locked one are
    // listed, but EnterBlockArea refuses them until it opens. The loop reads difficultyDic, so
    // that has to be filled before.
    for (auto& mine : DataCache::GetTable<TableMine>()) {
        if (mine.BlockId != id || mine.UnlockCostValue > 0) continue;
        block->areaList.push_back(createBlockArea(id, mine.MineId));
        if (block->difficultyDic.get(DifficultyType(mine.DifficultyType))) // the others' awards are still to be won
            RecordMgr::I().PostAchieveType(GameAchieveType::UnlockDifficulty, mine.DifficultyType);
    }
    map.blockList.push_back(block);
    return true;
}

bool Mainland::UnlockBlock(int id, NetMessageBase& rep) {
    auto row = DataCache::Find<TableBlock>(id);
    if (!row) return rep.TableError<TableBlock>(id);
    if (row->Open < 1) return rep.Refuse(Refusal::NotOpenYet);
    // Stars are a threshold and are not spent: GetAllStar counts the won mines afresh.
    if (GetAllStar() < row->CostStar) return rep.Refuse(Refusal::NotEnoughStars);
    if (!_UnlockBlock(id)) return false;
    LocalData::GetUser().Extra->PushMessage(PropertyType::UnlockBlock, id);
    return true;
}

// The first one comes with the mainland.
const TableBlock* Mainland::BlockForSale() const {
    return DataCache::GetTableData<TableBlock>([&, stars = GetAllStar()](auto& row) {
        return row.Open >= 1 && row.CostStar > 0 && row.CostStar <= stars && !GetBlockInfo(row.BlockId);
    });
}

bool Mainland::StarsOpenMore() const {
    return BlockForSale() || std::ranges::any_of(map.blockList, [&](auto& block) {
               return IsNextDifficulty(block->blockId, DifficultyType::Normal) ||
                      IsNextDifficulty(block->blockId, DifficultyType::Hard);
           });
}

bool Mainland::UnlockBlockArea(int id, NetMessageBase& rep) {
    auto mine = MapLogic::GetMineConfig(id);
    if (!mine) return rep.TableError<TableMine>(id);
    if (!IsNextMine(*mine)) return rep.Refuse(GetBlockAreaInfo(id) ? Refusal::AlreadyOpen : Refusal::NotOpenYet);
    auto& cash = LocalData::GetComp<CompCash>();
    if (mine->UnlockCostValue > cash.GetCash(mine->UnlockCostType)) return rep.Refuse(Refusal::NotEnoughCash);

    if (mine->UnlockCostValue > 0) cash.Reduce(mine->UnlockCostType, mine->UnlockCostValue);
    // GetBlockInfo is not null here: IsNextMine holds only for an unlocked difficulty, and that
    // needs an open block.
    GetBlockInfo(mine->BlockId)->areaList.push_back(createBlockArea(mine->BlockId, id));
    return true;
}

bool Mainland::IsNextMine(const TableMine& mine) const {
    return CheckDifficultyUnlock(mine.BlockId, DifficultyType(mine.DifficultyType)) && !GetBlockAreaInfo(mine.MineId) &&
           (mine.PreId <= 0 || IsFinished(mine.PreId));
}

bool Mainland::IsFinished(int mineId) const { return isWon(GetBlockAreaInfo(mineId)); }

// Every mine of the one before is finished.
bool Mainland::IsNextDifficulty(int id, DifficultyType difficultyType) const {
    if (CheckDifficultyUnlock(id, difficultyType)) return false;
    // A mine the player has not bought counts as unfinished, so those with a price must be opened
    // and won, too.
    for (auto& mine : DataCache::GetTable<TableMine>())
        if (mine.BlockId == id && mine.DifficultyType == int(difficultyType) - 1 && !IsFinished(mine.MineId)) return false;
    return true;
}

bool Mainland::UnlockDifficulty(int id, DifficultyType difficultyType, NetMessageBase& rep) {
    auto block = GetBlockInfo(id);
    if (!block) return rep.Refuse(Refusal::NotOpenYet);
    if (CheckDifficultyUnlock(id, difficultyType)) return rep.InvalidValue(NetErrorCode::BlockHasUnlock, id);
    if (difficultyType != DifficultyType::Normal && difficultyType != DifficultyType::Hard) return false;
    if (!IsNextDifficulty(id, difficultyType)) return rep.Refuse(Refusal::NotEnoughStars);

    block->difficultyDic[difficultyType] = true;
    RecordMgr::I().PostAchieveType(GameAchieveType::UnlockDifficulty, int(difficultyType));
    return true;
}

bool Mainland::EnterBlockArea(int id, NetMessageBase& rep) {
    auto blockArea = GetBlockAreaInfo(id);
    auto mine = MapLogic::GetMineConfig(id);
    const bool goesOn = map.curBlockArea && map.curBlockArea->mineId == id; // once there were other ways in
    // The row is read only when blockArea is set, and GetBlockAreaInfo finds an area only for a
    // mine that has a row.
    if (!blockArea || !(goesOn || CheckDifficultyUnlock(mine->BlockId, DifficultyType(mine->DifficultyType))))
        return rep.Refuse(Refusal::NotOpenYet);
    if (!CheckCanEnterArea(id)) return rep.InvalidValue(NetErrorCode::BlockAreaDiff, id);

    blockArea->isNew = false;
    // Changing mines throws the old run away. CheckCanEnterArea lets that happen only when the old
    // mine's star is won and the new one's is not.
    if (map.curBlockArea && !goesOn) CloseRun();
    if (!map.curBlockArea) {
        map.curBlockArea = map.CreateArea(id, IsFinished(id) ? 1 : 0);
        map.finishedBlockTasks.clear();
        map.StartRun(map.curBlockArea);
    }
    map.ResetAreaId(id, false);
    ManagerSkills(map).UpdateBossStateByArea(map.curBlockArea);
    GuideMgr::I().FinishGuide(FuncGuideType::EnterMainland);
    CheckBlockTask();
    return true;
}

bool Mainland::EndBlockArea(int id, NetMessageBase& rep) {
    if (!map.curBlockArea) return false;
    if (map.curBlockArea->mineId != id) return rep.InvalidValue(NetErrorCode::BlockAreaDiff, id);
    if (map.curBlockArea->tier < 1) return rep.InvalidValue(NetErrorCode::TierInfoNone, id);
    if (!StarWaits()) return rep.InvalidValue(NetErrorCode::TaskUnfinish, id);
    CheckBlockTask(); // an update may have made one easier since he was there

    Upward::I().SettleScene(); // the player may stand in another mine, which closes, too
    // The tasks must be paid before this: once the state is Success, PayOf gives only a tenth.
    // When a won mine was dug again the star is there already, so no second message goes out.
    if (auto blockArea = GetBlockAreaInfo(id); blockArea && !isWon(blockArea)) {
        LocalData::GetUser().Extra->PushMessage(PropertyType::GetStar, id);
        blockArea->state = LockState::Success;
    }
    CloseRun();
    map.ResetAreaId(GameCfg::FirstMineId, false);
    return true;
}

void Mainland::CloseRun() {
    // Needs a running mine, which both callers check. The id is copied out because the area may be
    // destroyed at the end of this line; by the time the others are told, the map has no running
    // mine any more.
    const int id = std::exchange(map.curBlockArea, nullptr)->mineId;
    map.finishedBlockTasks.clear();
    Calculation::I().RemoveMine(id);
    MineManagers(map).OnMineRemoved(id);
}

// Whole gems. Rounded for itself, a small task would pay nothing of what studies add; so each pays what the tasks up to it
// are worth together, less what those before it were. Who digs a mine again finds what was left behind: so little that to
// go on always pays more.
Mainland::Gems Mainland::PayOf(const TableBlockReward& task) const {
    const double left = IsFinished(task.MineId) ? 0.1 : 1;
    constexpr double TableBlockReward::*columns[] = {&TableBlockReward::GreenGems, &TableBlockReward::BlueGems,
                                                     &TableBlockReward::RedGems};
    const auto tasks = TasksOf(task.MineId);
    Gems pay{};
    // Say studies add a fifth and three tasks give 2 green gems each: the sums 2.4, 4.8 and 7.2
    // round to 2, 5 and 7, so the tasks pay 2, 3 and 2. Dug again, 0.24, 0.48 and 0.72 round to 0,
    // 0 and 1. The sums go by task id and not by what was paid, so the order in which tasks are
    // met changes nothing.
    for (size_t i = 0; i < pay.size(); i++) {
        auto worth = [=](double gems) { return std::round(left * Calculation::I().MainLandTaskReward(GemTypes[i], gems)); };
        double before = 0;
        for (auto* other : tasks)
            if (other->TaskId < task.TaskId) before += other->*columns[i];
        pay[i] = worth(before + task.*columns[i]) - worth(before);
    }
    return pay;
}

bool Mainland::IsMet(const TableBlockReward& task) const {
    // Reads the running mine without a check, so callers make sure there is one. The tier is null
    // while it is not dug.
    auto tier = map.GetAreaTierInfo(map.curBlockArea, AreaType::Miner, task.MinTier);
    return tier && tier->level >= task.MinTierLevel && map.GetTierTotalLevel(map.curBlockArea) >= task.TotalLevelRequired;
}

// Pays the tasks of the running mine that are met now.
void Mainland::CheckBlockTask() {
    if (!map.curBlockArea) return;
    auto& cash = LocalData::GetComp<CompCash>();
    std::vector<const TableBlockReward*> met;
    auto tasks = TasksOf(map.curBlockArea->mineId);
    for (auto task : tasks) {
        // The list keeps a task from being paid twice in one run; a new run starts with an empty
        // one.
        if (CheckMainlandTaskFinish(task->TaskId) || !IsMet(*task)) continue;
        const Gems pay = PayOf(*task);
        for (size_t i = 0; i < pay.size(); i++) {
            // A share can round to no gems; the task is finished and shown all the same.
            if (pay[i] <= 0) continue;
            cash.Add(GemTypes[i], pay[i]);
            Upward::I().FlyCash(UIId::Game, GemTypes[i]);
        }
        map.finishedBlockTasks.push_back(task->TaskId);
        met.push_back(task);
    }
    // Once all tasks are paid, later checks leave here, so the event below is not sent again.
    if (met.empty()) return;
    showTasks(met);
    // In any order: who hurries down leaves some tasks behind.
    if (std::ranges::all_of(tasks, [this](auto task) { return CheckMainlandTaskFinish(task->TaskId); }))
        QEventMgr::I().dispatchEvent(NetEvent::NetFinishMainland);
}

Ref<BlockInfo> Mainland::GetBlockInfo(int id) const {
    for (auto& block : map.blockList)
        if (block->blockId == id) return block;
    return nullptr;
}

// The block comes from the mine's table row, so a saved mine whose row is gone is not found.
Ref<BlockAreaInfo> Mainland::GetBlockAreaInfo(int id) const {
    auto mine = MapLogic::GetMineConfig(id);
    if (auto block = mine ? GetBlockInfo(mine->BlockId) : nullptr)
        for (auto& area : block->areaList)
            if (area->mineId == id) return area;
    return nullptr;
}

bool Mainland::CheckDifficultyUnlock(int id, DifficultyType difficultyType) const {
    auto block = GetBlockInfo(id);
    return block && block->difficultyDic.get(difficultyType);
}

// The three difficulties of a mine have ids 100 apart.
int Mainland::GetBlockLayerStar(int mineId) const {
    auto mine = MapLogic::GetMineConfig(mineId);
    if (!mine || mine->DifficultyType < 1 || mine->DifficultyType > 3) return 0;
    // Mine 2205 of difficulty 2 gives 2105 as the easy one, so 2105, 2205 and 2305 are asked. One
    // the player has not opened adds 0.
    int easy = mineId - 100 * (mine->DifficultyType - 1);
    return IsFinished(easy) + IsFinished(easy + 100) + IsFinished(easy + 200);
}

int Mainland::GetAllStar() const {
    int stars = 0;
    for (auto& block : map.blockList) stars += std::ranges::count_if(block->areaList, isWon);
    return stars;
}

bool Mainland::CheckMainlandTaskFinish(int taskId) const { return std::ranges::count(map.finishedBlockTasks, taskId); }

// A tier dug beyond the last task's has to catch up first.
bool Mainland::StarWaits() const {
    if (!map.curBlockArea) return false;
    auto tasks = TasksOf(map.curBlockArea->mineId);
    // If the tasks end at tier 5 and ask for level 50 at most, a player who has opened tier 6 at
    // level 10 must first bring it to 50. The check for an empty list is needed because all_of
    // holds for one. This asks what is met now, not what was paid, so EndBlockArea still has to
    // pay the rest.
    auto top = map.GetAreaTierInfo(map.curBlockArea, AreaType::Miner, map.curBlockArea->tier);
    return top && !tasks.empty() &&
           std::ranges::all_of(tasks, [&](auto task) { return IsMet(*task) && top->level >= task->MinTierLevel; });
}

// Its rocks may last for hours: who only digs a mine again is not kept from the next star.
bool Mainland::CheckCanEnterArea(int id) const {
    // With no run, running equals id and the way is free. From a won mine the player may go to one
    // not yet won, but not to another won one.
    const int running = map.curBlockArea ? map.curBlockArea->mineId : id;
    return running == id || (IsFinished(running) && !IsFinished(id));
}
