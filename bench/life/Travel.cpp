// Where the player goes: planets and their mines, the mainland, the fair.
#include "Player.h"
#include "core/constants/Requests.h"
#include "core/tables/ExhibitRows.h"
#include "core/tables/MainlandRows.h"
#include "core/tables/MapRows.h"
#include "rules/ActivityLogic.h"
#include "rules/MapLogic.h"
#include "state/events/CompActivity.h"
#include "state/goods/CompCash.h"
#include "state/growth/CompExhibits.h"
#include "state/mines/Mainland.h"
#include "state/requests/EventRequests.h"
#include "state/requests/MineRequests.h"
#include <algorithm>

constexpr double PlanetWorth = 900, MineWorth = 600; // worth saving for that many seconds

// Something is left to do there: revives, badges, or pieces for the exhibition.
static bool hasGoals(const AreaInfo& mine) {
    constexpr size_t Badges = 7;
    auto missing = [&](auto& piece) {
        return piece.MineId == mine.mineId && !comp<CompExhibits>().CheckCollage(piece.CollectionID);
    };
    // The table of pieces is searched only when revives and badges are both complete.
    return mine.reviveLevel < GameCfg::ReviveMaxLevel || mine.badgeNormalList.size() < Badges ||
           std::ranges::any_of(DataCache::GetTable<TableCollage>(), missing);
}

// The newest planet's last mine first, then what is open for a while only, then all that isn't through yet.
std::vector<int> Player::places() {
    // `list` begins with the newest planet's last mine and gets what is open for a while; `older`
    // is put behind it at the end.
    std::vector<int> list, older;
    for (auto land = map().mapList.rbegin(); land != map().mapList.rend(); ++land) {
        auto& mines = (*land)->areaList;
        if (mines.empty()) continue;
        (list.empty() ? list : older).push_back(mines.back()->mineId);
        // Counts down without going below zero: with three mines i starts at 2 and the body sees 1
        // and 0. The last mine was added above without asking hasGoals().
        for (size_t i = mines.size() - 1; i-- > 0;)
            if (hasGoals(*mines[i])) older.push_back(mines[i]->mineId);
    }
    auto& fairs = comp<CompActivity>();
    // Started first, so that the next line already finds it running.
    if (fairs.GetActivityState() == ActivityState::CanOpen) NetUtils::StartActivity(fairs.curActivity->id);
    if (fairs.GetActivityState() == ActivityState::Running) list.push_back(ActivityLogic::ActivityMineId);
    // More than a question: nextLandMine() may open blocks and buy a mine on the way. A 0 means
    // that there is nothing to do there.
    if (int land = map().CheckMainlandOpen() ? nextLandMine() : 0) list.push_back(land);
    list.insert(list.end(), older.begin(), older.end());
    return list;
}

void Player::enter(int mine) {
    // Both his own note and the calculator have to name the mine already, otherwise he enters it
    // again.
    if (mine == mineId && Calculation::I().CurrentId() == mine) return;
    NetUtils::EnterMap(mine);
    // Read back from the map instead of taken from the argument, so that a refused request leaves
    // him where the map has him.
    mineId = map().curAreaId;
    NetUtils::CollectCash(CollectType::SingleArea, mineId, false, 0);
}

// buyNext() asks this after the tiers. True means that something was bought; a mine too dear for
// now may leave its price in `saving`.
bool Player::tryElsewhere() {
    if (tryPlanet()) return true;
    for (auto& row : DataCache::GetTable<TableMine>()) {
        if (MapLogic::GetMapType(row.MineId) != MapType::Normal || map().CheckAreaOpen(row.MineId)) continue;
        // The planet must be open, and so must the mine before it, if it has one.
        if (!map().CheckMapOpen(row.MapId) || (row.PreId > 0 && !map().CheckAreaOpen(row.PreId))) continue;
        if (row.UnlockCostValue > comp<CompCash>().GetCash(row.UnlockCostType)) {
            // Saves only in the mine just before the new one, and only for what 600 seconds bring:
            // at 50 a second up to 30000. The search goes on, since a later row may be affordable
            // now.
            if (mineId == row.PreId && row.UnlockCostValue <= MineWorth * income()) saving = row.UnlockCostValue;
            continue;
        }
        NetUtils::UnlockMap(UnlockType::Area, row.MineId, BuyType::Cash);
        // Whether the request went through shows in the state alone. A refused one must not be
        // reported as a purchase.
        if (!map().CheckAreaOpen(row.MineId)) continue;
        remember("mine " + std::to_string(row.MineId));
        enter(row.MineId);
        placeSuperManagers();
        return true;
    }
    return false;
}

bool Player::tryPlanet() {
    for (auto& row : DataCache::GetTable<TableMap>()) {
        if (row.MapType == int(MapType::Activity) || map().CheckMapOpen(row.MapId)) continue;
        if (row.PreMapId > 0 && !map().CheckMapOpen(row.PreMapId)) continue;
        double rate = 0; // of all mines that pay in the same currency
        // Mines he isn't in count as well, as they pay into the same purse.
        for (auto& [id, mine] : Calculation::I().AllMines())
            if (int(mine.cashType) == row.UnlockCashType) rate += mine.gainPerSecond;
        // Two conditions in one: he has the money, and it is no more than 900 seconds of that
        // rate. With 200000 in hand and 100 a second the limit is 90000. At a rate of 0 only a
        // free planet passes. Unlike a mine, a planet that is too dear doesn't set `saving`.
        if (row.UnlockCostValue > std::min(comp<CompCash>().GetCash(row.UnlockCashType), PlanetWorth * rate)) continue;
        NetUtils::UnlockMap(UnlockType::Map, row.MapId, BuyType::Cash);
        if (!map().CheckMapOpen(row.MapId)) continue;
        remember("map " + std::to_string(row.MapId));
        return true;
    }
    return false;
}

// ---------- mainland ----------

int Player::nextLandMine() {
    // A mine under way goes before everything else; nothing new is opened until it has ended.
    if (map().curBlockArea) return map().curBlockArea->mineId;
    for (auto& row : DataCache::GetTable<TableBlock>())
        if (!Mainland().GetBlockInfo(row.BlockId) && row.Open && Mainland().GetAllStar() >= row.CostStar)
            NetUtils::UnlockMap(UnlockType::Block, row.BlockId, BuyType::Cash);
    for (auto& block : map().blockList)
        for (auto difficulty : {DifficultyType::Normal, DifficultyType::Hard})
            if (!Mainland().CheckDifficultyUnlock(block->blockId, difficulty))
                NetUtils::UnlockMap(UnlockType::BlockAreaDifficulty, block->blockId, difficulty);

    // Mines he already has but hasn't finished come before a purchase, provided their difficulty
    // is open.
    for (auto& block : map().blockList)
        for (auto& mine : block->areaList)
            if (mine->state != LockState::Success &&
                Mainland().CheckDifficultyUnlock(block->blockId,
                                                 DifficultyType(MapLogic::GetMineConfig(mine->mineId)->DifficultyType)))
                return mine->mineId;
    // The first one he can pay in table order: it belongs to a block he has, and he doesn't own it
    // yet.
    for (auto& row : DataCache::GetTable<TableMine>()) {
        if (row.BlockId <= 0 || Mainland().GetBlockAreaInfo(row.MineId) || !Mainland().GetBlockInfo(row.BlockId)) continue;
        if (row.UnlockCostValue > comp<CompCash>().GetCash(row.UnlockCostType)) continue;
        NetUtils::UnlockMap(UnlockType::BlockArea, row.MineId, BuyType::Cash);
        if (Mainland().GetBlockAreaInfo(row.MineId)) return row.MineId;
    }
    return 0;
}

// With all tasks done the newest tier must have the level they ask for.
void Player::endLandMine() {
    // work() calls this after each look for a purchase, so it has to do nothing outside the
    // running mainland mine.
    if (!map().curBlockArea || mineId != map().curBlockArea->mineId) return;
    constexpr int Tasks = 10, Level = 10;
    if (int(map().finishedBlockTasks.size()) < Tasks) return;
    auto newest = map().GetAreaTierInfo(area(), AreaType::Miner, area()->tier);
    // Buys just the missing levels: from level 7 it asks for 3.
    if (newest->level < Level) NetUtils::AreaUpgrade(mineId, Level - newest->level, AreaType::Miner, newest->tier, true);
    NetUtils::EndMap(mineId);
    // Still there means that the mine wasn't ended. The time worked is kept and the next call
    // tries again.
    if (map().curBlockArea) return;
    int difficulty = MapLogic::GetMineConfig(mineId)->DifficultyType;
    // Difficulties count from 1 and the lists from 0, so difficulty 3 goes to landMinutes[2].
    landMinutes[size_t(difficulty - 1)].push_back(workedOnLand / 60);
    // Has to change before tell(), which prints the income and cash of mineId. The time is cleared
    // after it, because the message still uses it.
    mineId = map().curAreaId;
    tell("mainland mine done in " + std::to_string(int(workedOnLand / 60)) + " min");
    workedOnLand = 0;
    superManagers();
}
