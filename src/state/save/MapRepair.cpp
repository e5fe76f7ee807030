/*
 * Puts the records of a CompMap in order in place, so that mines, barriers, managers and posts
 * agree with each other and with the tables. CheckMapData runs one Check over the map, whose steps
 * build on each other: first which mines there are and where, then what is in each, then the
 * mainland and the super managers, and last who works at which post. Mines that no table has wait
 * in unknownAreas until a later run finds them there. Either damage or a retired id is logged, but
 * only damage is returned.
 */
#include "core/constants/GameCfg.h"
#include "core/constants/Requests.h"
#include "core/tables/BarrierRows.h"
#include "core/tables/MainlandRows.h"
#include "core/tables/ManagerRows.h"
#include "core/tables/MapRows.h"
#include "rules/BossLogic.h"
#include "rules/CalcUtil.h"
#include "rules/MapLogic.h"
#include "state/FireBaseSDK.h"
#include "state/mines/CompMap.h"
#include "state/mines/Mainland.h"
#include "state/mines/MineManagers.h"
#include "state/save/StorageDataCheck.h"
#include <algorithm>
#include <set>
#include <utility>

// Map progress that was damaged, or that the tables no longer know.

static MapType mapTypeOf(int mineId) { return MapLogic::GetMapType(mineId); }

// Each place of a mine has one record, without a gap. One that lost its own place takes the one left free.
static void mendTiers(const Ref<AreaInfo>& owner) {
    auto& area = *owner;
    auto has = [&](AreaType type, int tier) { return CompMap::GetAreaTierInfo(owner, type, tier) != nullptr; };
    auto isKnown = [](AreaType type) { return type >= AreaType::Miner && type <= AreaType::Warehouse; };
    std::vector<Ref<AreaTierInfo>> strays;
    int top = 0;
    // The list is emptied first, so has() sees only records already accepted: of two for the same
    // place the first stays and the second becomes a stray.
    for (auto& info : std::exchange(area.tierInfos, {})) {
        bool fits = isKnown(info->areaType) && info->tier >= 1 && info->tier <= CalcUtil::MaxTierCount(info->areaType) &&
                    !has(info->areaType, info->tier);
        (fits ? area.tierInfos : strays).push_back(info);
        if (fits && info->areaType == AreaType::Miner) top = std::max(top, info->tier);
    }
    auto fill = [&](AreaType type, int tier) {
        if (has(type, tier)) return;
        // A stray is used before a new record, so that its level isn't lost; one of unknown kind
        // may serve anywhere.
        auto stray = std::ranges::find_if(strays, [&](auto& info) { return info->areaType == type || !isKnown(info->areaType); });
        auto info = CompMap::CreateTier(type, tier);
        if (stray != strays.end()) {
            info = *stray;
            info->areaType = type;
            info->tier = tier;
            strays.erase(stray);
        }
        area.tierInfos.push_back(info);
    };
    // With miner records 1 to 5 and a stored tier of 7, top becomes 7, and tiers 6 and 7 are
    // filled below.
    top = std::max(top, std::min(area.tier, CalcUtil::MaxCorridorCount)); // the last records may be lost
    for (auto type : {AreaType::Elevator, AreaType::Warehouse}) fill(type, 1);
    for (int tier = 1; tier <= top; tier++) fill(AreaType::Miner, tier);
    // Miners still without a place are added at the end: records for tiers 1, 2 and 2 with a
    // stored tier of 2 become 1, 2 and 3. Tier top + 1 is free each time, so every round uses up a
    // stray and the loop ends.
    while (!strays.empty() && strays.back()->areaType == AreaType::Miner && top < CalcUtil::MaxCorridorCount)
        fill(AreaType::Miner, ++top);
    area.tier = top;
    for (auto& info : area.tierInfos) {
        info->level = std::clamp(info->level, 1, 100000); // so that their sum stays a number
        info->cache = std::max(info->cache, 0.0);
    }
}

// Must run before Barrier, which looks up the next barrier by the tier and revive level that are
// put right here.
static void mendArea(const Ref<AreaInfo>& area) {
    mendTiers(area);
    area->reviveLevel = std::clamp(area->reviveLevel, 0, GameCfg::ReviveMaxLevel);
    area->maxTier = std::clamp(area->maxTier, 0, CalcUtil::MaxCorridorCount);
    area->storeCash = std::max(area->storeCash, 0.0);
    area->storeSeconds = std::max<int64_t>(area->storeSeconds, 0);
    for (auto type : {AreaType::Miner, AreaType::Elevator, AreaType::Warehouse}) area->bossDic[type]; // each is there
}

namespace {

// Goes through the map progress; what the tables don't know is put right, or only that record goes.
class Check {
public:
    explicit Check(CompMap& map) : map(map) {}
    std::string damage, retired; // the first of each

    void Run() {
        BringBackKnownMines();
        Planets();
        for (auto& info : map.mapList) Mines(*info);
        BringBackKnownMines(); // also those that moved to another planet
        // Comes after the waiting mines are back, else a new first mine would be opened while its
        // own record still waits.
        EnsureFirstMine();
        for (auto& area : map.AllAreas()) {
            // Noted before mendArea, which fills an empty list and so hides the loss.
            if (area->tierInfos.empty()) Fault("tierInfosnull_Id_", area->mineId);
            mendArea(area);
            StorageDataCheck::CheckAreaLevelError(area);
            Barrier(*area);
            for (auto& [type, group] : area->bossDic) Managers(type, group);
        }
        Blocks();
        SuperManagers();
        Posts();
        map.earlySeconds = std::clamp(map.earlySeconds, 0.0, double(GameCfg::ChangeTimePunish));
        map.curGoldCount = std::clamp(map.curGoldCount, -1, int(DataCache::GetTable<TableGoldDrop>().size()));
    }

private:
    void Fault(const std::string& name, int value) {
        if (damage.empty()) damage = name + std::to_string(value);
    }
    // An id of 0 or less counts as damage, a positive one as a row that left the tables: 0 gives
    // mineId_0 in damage, 57 gives mineId_57 in retired.
    void Unknown(const std::string& name, int id) {
        if (id <= 0) Fault(name, id);
        else if (retired.empty()) retired = name + std::to_string(id);
    }

    // A planet is the one whose mines it has; each has one record.
    void Planets() {
        auto& list = map.mapList;
        // One mine that fits is enough to keep mapId. When none does, the last one that the tables
        // know decides; without any such mine the number stays.
        for (auto& info : list) {
            auto isHere = [&](auto& area) { return fits(*area, *info); };
            if (std::ranges::any_of(info->areaList, isHere)) continue;
            for (auto& area : info->areaList)
                if (auto mine = MapLogic::GetMineConfig(area->mineId)) info->mapId = mine->MapId;
        }
        // Later records of a planet are joined to the first. k runs from the end, so that erasing
        // one doesn't shift those still to be looked at. A mine that is then there twice is left
        // to Mines.
        for (size_t i = 0; i < list.size(); i++)
            for (size_t k = list.size() - 1; k > i; k--) {
                if (list[k]->mapId != list[i]->mapId) continue;
                for (auto& area : list[k]->areaList) list[i]->areaList.push_back(area);
                list.erase(list.begin() + long(k));
            }
    }

    // A mine whose id was lost is the one that must have been open, else the next. One that the tables don't know keeps
    // its progress until they do.
    void Mines(MapInfo& info) {
        std::set<int> open, known; // the list can't be asked while records leave it
        for (auto& area : info.areaList)
            if (fits(*area, info)) open.insert(area->mineId);
        const int last = open.empty() ? 0 : *open.rbegin();
        std::erase_if(info.areaList, [&](auto& area) {
            bool isHere = fits(*area, info);
            if (isHere && known.insert(area->mineId).second) return false;
            // With mines 1, 2 and 4 open, last is 4: a record with an unknown positive id can only
            // become 3, while one with id 0 or less may take any mine of the planet that isn't
            // open. With none open, last is 0 and both may take any.
            auto missing = DataCache::GetTableData<TableMine>([&](auto& row) {
                return row.MapId == info.mapId && !open.contains(row.MineId) &&
                       (last == 0 || row.MineId < last || area->mineId <= 0);
            });
            if (missing || isHere) Fault("mineId_", area->mineId);
            else Unknown("mineId_", area->mineId);
            if (missing) {
                area->mineId = missing->MineId;
                open.insert(area->mineId);
                known.insert(area->mineId);
                return false;
            }
            // Skipped for a duplicate, as its id still belongs to the record that stays. The
            // duplicate waits only until BringBackKnownMines runs again and keeps the progress
            // with more levels.
            if (!isHere) MineManagers(map).OnMineRemoved(area->mineId);
            map.unknownAreas.push_back(area);
            return true;
        });
    }
    static bool fits(const AreaInfo& area, const MapInfo& info) {
        auto mine = MapLogic::GetMineConfig(area.mineId);
        return mine && mine->MapId == info.mapId;
    }

    // What is neither taken into the map nor put back to wait is dropped: a duplicate without more
    // levels than the open record, a finished mainland mine, or a known mine of another type that
    // isn't open.
    void BringBackKnownMines() {
        for (auto& area : std::exchange(map.unknownAreas, {})) {
            auto mine = MapLogic::GetMineConfig(area->mineId);
            auto type = mapTypeOf(area->mineId);
            auto place = mine ? map.GetAreaInfo(area->mineId) : nullptr;            // opened anew meanwhile
            bool isTaken = type == MapType::Mainland && map.curBlockArea && !place; // there is one at a time: it waits
            if (place && CompMap::GetTierTotalLevel(area) > CompMap::GetTierTotalLevel(place)) *place = *area;
            else if (!mine || isTaken) map.unknownAreas.push_back(area);
            else if (type == MapType::Mainland && !place && !Mainland(map).IsFinished(area->mineId)) map.curBlockArea = area;
            else if (type == MapType::Normal && !place) {
                if (!map.GetMapInfo(mine->MapId)) map.mapList.push_back(std::make_shared<MapInfo>(MapInfo{mine->MapId, {}}));
                map.GetMapInfo(mine->MapId)->areaList.push_back(area);
            }
        }
    }

    void EnsureFirstMine() {
        auto mine = MapLogic::GetMineConfig(GameCfg::FirstMineId);
        if (!mine || map.CheckAreaOpen(mine->MineId)) return;
        Fault("mineId_", mine->MineId);
        if (!map.GetMapInfo(mine->MapId))
            map.mapList.insert(map.mapList.begin(), std::make_shared<MapInfo>(MapInfo{mine->MapId, {}}));
        auto& list = map.GetMapInfo(mine->MapId)->areaList;
        list.insert(list.begin(), CompMap::CreateArea(mine->MineId, 0));
    }

    // The next tier can only be reached past the barrier that the tables put there.
    void Barrier(AreaInfo& area) {
        auto& barrier = area.barrierInfo;
        bool known = barrier && MapLogic::GetBarrierCfg(barrier->id);
        if (barrier && !known) Unknown("TableBarrier_", barrier->id);
        auto next = MapLogic::GetBarrierCfg(int(mapTypeOf(area.mineId)), area.mineId, area.reviveLevel, area.tier + 1);
        if (!next) {
            if (!known) barrier = nullptr;
            return;
        }
        if (!barrier) barrier = std::make_shared<BarrierInfo>();
        // A cleared barrier that the tables know keeps its id; any other gets that of the next
        // tier. This comes before the state is mended, so that a state out of range counts as not
        // cleared.
        if (!known || barrier->lockState != LockState::Cleared) barrier->id = next->Id;
        if (barrier->lockState < LockState::Locking || barrier->lockState > LockState::Cleared)
            barrier->lockState = LockState::Locking;
        barrier->reduceTime = std::clamp<int64_t>(barrier->reduceTime, 0, GameCfg::ChangeTimePunish * 100);
    }

    void Managers(AreaType type, AreaBossInfo& group) {
        std::set<int> ids;
        std::erase_if(group.bossList, [&](auto& boss) {
            bool sound = boss->roleId >= 1 && boss->skillId >= 1 && boss->id >= 1 && !BossLogic::IsSuperBoss(boss->id);
            if (sound && ids.insert(boss->id).second) return giveKnownSkill(type, *boss), false;
            Fault("roleId_" + std::to_string(boss->roleId) + "_skill_", boss->skillId);
            return true;
        });
        int last = ids.empty() ? 0 : *ids.rbegin(); // the next one needs a number of his own
        // With ids 3 and 7 and a bossIndex of 5, the index becomes 7; one above HireBossMaxCount
        // falls back to 7 as well.
        if (group.bossIndex < last || group.bossIndex > GameCfg::HireBossMaxCount) group.bossIndex = last;
    }

    // Whose skill or face left the tables gets another of his rank.
    static void giveKnownSkill(AreaType type, NormalBossInfo& boss) {
        // When only the face is gone, the skill stays and a face of its type and rank is sought.
        // When the skill is gone, one for the same work and level is found first, so that the new
        // face can match it.
        auto skill = DataCache::GetTableData<TableRandomSkill>([&](auto& row) { return row.skillId == boss.skillId; });
        bool hasFace = DataCache::GetTableData<TableRandomCharacter>([&](auto& row) { return row.RoleId == boss.roleId; });
        if (skill && hasFace) return;
        if (!skill)
            skill = DataCache::GetTableData<TableRandomSkill>(
                [&](auto& row) { return row.workType == int(type) && row.level == std::clamp(boss.level, 1, 3); });
        auto face = DataCache::GetTableData<TableRandomCharacter>(
            [&](auto& row) { return skill && row.SkillType == skill->skillType && row.RarityID == skill->level; });
        // Nothing has been changed up to here, so without a matching face the manager keeps his
        // old skill and face together.
        if (!face) return;
        boss.skillId = skill->skillId;
        boss.roleId = face->RoleId;
        boss.name = face->Name;
    }

    void Blocks() {
        for (auto& block : map.blockList) Block(*block);
        const int mainland = MapLogic::GetMainlandMapId();
        if (!map.blockList.empty() && !map.CheckMapOpen(mainland)) // once a land could be had without it, and he keeps both
            map.mapList.push_back(std::make_shared<MapInfo>(MapInfo{mainland, {}}));
        if (map.CheckMapOpen(mainland))
            for (auto& row : DataCache::GetTable<TableBlock>()) // those that cost nothing come with it
                if (row.CostStar <= 0 && row.Open >= 1) Mainland(map)._UnlockBlock(row.BlockId);
        // Nobody could go back into a running mine that isn't open.
        auto running = map.curBlockArea ? MapLogic::GetMineConfig(map.curBlockArea->mineId) : nullptr;
        auto block = running ? Mainland(map).GetBlockInfo(running->BlockId) : nullptr;
        if (block && !Mainland(map).GetBlockAreaInfo(running->MineId))
            block->areaList.push_back(
                std::make_shared<BlockAreaInfo>(BlockAreaInfo{running->MineId, running->BlockId, LockState::Unlock, false}));
    }

    void Block(BlockInfo& block) {
        for (auto& area : block.areaList) // it is the one whose mines it has
            if (auto mine = MapLogic::GetMineConfig(area->mineId); mine && mine->BlockId > 0) block.blockId = mine->BlockId;
        if (block.difficultyDic.size() >= 3) return;
        Fault("blockListDiffError_", block.blockId);
        for (auto& area : block.areaList) // whose mines are open is open itself
            if (auto mine = MapLogic::GetMineConfig(area->mineId))
                block.difficultyDic[DifficultyType(mine->DifficultyType)] = true;
        // operator[] adds an absent entry as false and leaves a present one as it is.
        for (auto type : {DifficultyType::Easy, DifficultyType::Normal, DifficultyType::Hard})
            block.difficultyDic[type]; // the others are closed
    }

    static const TableSuperBoss* shownRow(int id) {
        auto row = DataCache::Find<TableSuperBoss>(id);
        return row && row->IsShow >= 1 ? row : nullptr;
    }

    void SuperManagers() {
        SetUnknownAside(map.superBossList, map.unknownSuperBosses, shownRow, [&](int id) { Unknown("TableSuperBoss_", id); });
        std::set<int> ids;
        std::erase_if(map.superBossList, [&](auto& boss) { return !ids.insert(boss->id).second; });
        for (auto& boss : map.superBossList) {
            // The row is used unchecked, which relies on SetUnknownAside having taken out those
            // for whom shownRow finds none.
            auto row = shownRow(boss->id);
            // The inner max keeps the upper bound from falling below the lower, for which
            // std::clamp has no defined result.
            boss->level = std::clamp(boss->level, 1, std::max(row->MaxLevel, 1));
            boss->star = std::clamp(boss->star, 0, std::max(row->MaxStar, 0));
            boss->isSuperBoss = true;
            if (!map.curActivityArea && mapTypeOf(boss->areaId) == MapType::Activity) { // that event is over
                boss->areaId = 0;
                boss->skillState = SkillState::InCooling;
                boss->skillChangeTime = DateTime::now();
            }
        }
    }

    // At each post is a manager who is there, and nobody is at two.
    void Posts() {
        auto place = [&](const SuperBossInfo& boss) {
            return CompMap::GetAreaTierInfo(map.GetAreaInfo(boss.areaId), AreaType(BossLogic::GetSuperBossAreaType(boss.id)),
                                            boss.tierId);
        };
        for (auto& area : map.AllAreas()) {
            // Holds records rather than ids, which are distinct only within one group of the mine.
            // A normal manager at two posts keeps the first; a super manager holds a post only
            // when his own areaId and tierId lead to it.
            std::set<const BossInfo*> busy;
            for (auto& post : area->tierInfos) {
                auto boss = MineManagers::GetNormalBoss(area, post->areaType, post->bossId);
                auto isMine = [&](auto& super) { return super->id == post->bossId && place(*super) == post; };
                bool held = boss ? busy.insert(boss.get()).second : std::ranges::any_of(map.superBossList, isMine);
                if (!held) post->bossId = 0;
            }
        }
        // Now the other way round: a super manager whose post is free takes it, and one whose post
        // is missing or held by another is left without. When two name the same free post, the
        // earlier in the list gets it.
        for (auto& boss : map.superBossList) {
            auto post = boss->areaId > 0 ? place(*boss) : nullptr;
            if (post && !post->bossId) post->bossId = boss->id;
            if (boss->areaId > 0 && !(post && post->bossId == boss->id)) boss->areaId = boss->tierId = 0;
        }
    }

    CompMap& map;
};

} // namespace

std::string StorageDataCheck::CheckMapData(CompMap& map) {
    Check check(map);
    check.Run();
    // Damage goes before a retired id, so a retired one is logged only when no damage was found;
    // the result is then empty in spite of the log entry.
    auto& reason = check.damage.empty() ? check.retired : check.damage;
    if (!reason.empty()) FireBaseSDK::LogDataReset(NetErrorCode::MapDataReset, reason);
    return check.damage;
}
