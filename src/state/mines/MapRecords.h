#pragma once
#include "core/Record.h"
#include "core/constants/Enums.h"
#include <algorithm>

// What the player has built: maps, their mines ("areas"), tiers, managers and mainland blocks.
// All of it stands in the save, so the order and the names of the fields are fixed.

// One upgradable part of a mine: a miner tier, the elevator or the warehouse.
struct AreaTierInfo {
    AreaType areaType{};
    int tier = 0;     // 1 for the elevator and the warehouse
    int bossId = 0;   // who manages it: 0 nobody, above 500 a super manager
    double cache = 0; // ore it holds, as the scene reported last
    int level = 0;
    FIELDS(AreaTierInfo, areaType, tier, bossId, cache, level)
};

// The timed barrier before a tier.
struct BarrierInfo {
    int id = 0;
    DateTime unlockTime; // when the wait was paid for
    DateTime lastWatchAdTime;
    int watchLimit = 0;     // videos in the current hour
    int sumWatchNum = 0;    // videos since the wait began
    int64_t reduceTime = 0; // seconds the videos took off
    LockState lockState{};
    FIELDS(BarrierInfo, id, unlockTime, lastWatchAdTime, watchLimit, sumWatchNum, reduceTime, lockState)
};

struct BossInfo {
    int id = 0;
    int level = 0;
    SkillState skillState{};
    DateTime skillChangeTime;
    bool isSuperBoss = false;
    FIELDS(BossInfo, id, level, skillState, skillChangeTime, isSuperBoss)
};

// A manager hired in one mine; the number is the id within the mine and area type.
struct NormalBossInfo : BossInfo {
    int roleId = 0; // looks
    std::string name;
    int skillId = 0;
    FIELDS_OF(NormalBossInfo, BossInfo, roleId, name, skillId)
};

// A manager who can serve in any mine.
struct SuperBossInfo : BossInfo {
    int star = 0;
    int areaId = 0; // mine where it serves; 0: waits for a post, -1: has none, as the player wants it
    int tierId = 0;
    FIELDS_OF(SuperBossInfo, BossInfo, star, areaId, tierId)
};

struct AreaBossInfo {
    int bossIndex = 0; // managers hired so far, also those sold since
    std::vector<Ref<NormalBossInfo>> bossList;
    FIELDS(AreaBossInfo, bossIndex, bossList)
};

// One mine.
struct AreaInfo {
    int blockId = 0; // mainland only
    int mineId = 0;
    int tier = 0;             // opened miner tiers
    int reviveLevel = 0;      // on the mainland 1 in a mine whose star is won: other rocks lie there
    int maxTier = 0;          // tiers reached before a revive
    double storeCash = 0;     // idle cash waiting to be collected ...
    int64_t storeSeconds = 0; // ... and the time it covers
    int guideClick = 0;
    bool adBoostAble = false;
    DateTime adBoostEndTime; // older saves only, see adBoostParseToNew
    std::vector<Ref<AreaTierInfo>> tierInfos;
    Ref<BarrierInfo> barrierInfo;
    OrderedMap<AreaType, AreaBossInfo> bossDic;
    int adBoostParseToNew = 0; // 1: the boost is kept as start and length
    DateTime adBoostStartTime;
    double adBoostTimeLast = 0;
    std::vector<int> badgeNormalList;
    int DeepestTier() const { return std::max(tier, maxTier); } // so far, whatever was rebuilt since
    FIELDS(AreaInfo, blockId, mineId, tier, reviveLevel, maxTier, storeCash, storeSeconds, guideClick, adBoostAble,
           adBoostEndTime, tierInfos, barrierInfo, bossDic, adBoostParseToNew, adBoostStartTime, adBoostTimeLast, badgeNormalList)
};

struct MapInfo {
    int mapId = 0;
    std::vector<Ref<AreaInfo>> areaList;
    FIELDS(MapInfo, mapId, areaList)
};

// A mine of a mainland block: opened or finished, with no progress of its own.
struct BlockAreaInfo {
    int mineId = 0;
    int blockId = 0;
    LockState state{}; // Unlock or Success
    bool isNew = false;
    FIELDS(BlockAreaInfo, mineId, blockId, state, isNew)
};

struct BlockInfo {
    int blockId = 0;
    OrderedMap<DifficultyType, bool> difficultyDic;
    std::vector<Ref<BlockAreaInfo>> areaList;
    FIELDS(BlockInfo, blockId, difficultyDic, areaList)
};

// An amount paid to the player, for the reply.
struct CollectInfo {
    CashType cashType{};
    double num = 0;
    FIELDS(CollectInfo, cashType, num)
};
