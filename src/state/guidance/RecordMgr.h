/*
 * Declares the one place to which the game reports guides, tiers, upgrades and hired bosses, along
 * with the numbers by which the tables name such events and achievements.
 */
#pragma once
#include "core/DateTime.h"
#include "core/Singleton.h"
#include "core/constants/Enums.h"
#include <unordered_map>

struct AreaInfo;

// Matched against the first number of EventData in TableEvent, so a changed number would pick
// other rows.
enum class RecordType {
    None = -1,
    EnterGame = 0,
    GameGuide = 1,
    SystemGuide = 2,
    UpgradeFirstTier = 3,
    UnlockTier = 4,
    Assign = 5,
    StartExplore = 6,
    UpgradeTier = 7,
    UseSkill = 8,
    UseTool = 9,
    AdBoost = 10,
    AdCd = 11,
    QuickUpgrade = 12,
    AdIdleCash = 13,
    ClickMinerUpgrade = 14,
    CloseMinerUpgrade = 15,
    PlaySkillEffect = 16,
};
// Compared with AchieveType in TableGameAchievement; these numbers must agree with that table too.
enum class GameAchieveType {
    None = 0,
    UnlockBarrier = 1,
    UnlockTier = 2,
    UnlockMiner = 3,
    UnlockDifficulty = 4,
    UpgradeElevator = 5,
    UpgradeWarahouse = 6,
    UpgradeTier = 7,
};

// Turns progress into analytics events and achievements.
class RecordMgr : public QSingleton<RecordMgr> {
public:
    void OnFinishSingleEvent(RecordType type, int value = -1);
    void OnGuideStart(RecordType type, int id);
    void OnGuideFinish(RecordType type, int id);
    void OnSystemEventStart(FuncGuideType type);
    void OnSystemEventFinish(FuncGuideType type);
    void OnTierUnlock(const AreaInfo& info, DateTime time);
    void OnTierUpgrade(const AreaInfo& info, int level, AreaType type, DateTime time);
    void OnHireBoss(AreaType type, int tier);
    void PostAchieveType(GameAchieveType type, int value);
    void Clear() { startTimes.clear(); }

private:
    // The key is the Id of the TableEvent row; a guide that starts again overwrites its time.
    std::unordered_map<int, DateTime> startTimes; // of guides in progress
};
