#pragma once
#include "state/Upward.h"

struct TableEvent;

// The analytics events that the player's state and the rules send; the platform's part takes them through Upward.
struct FireBaseSDK {
    static void LogEvent(const std::string& name) { Upward::I().LogEvent(name); }
    static void LogErrorCode(const std::string& value);
    static void LogTableError(const std::string& table, int id, const std::string& extra = "");
    static void LogDataReset(NetErrorCode code, const std::string& extra);
    static void LogChangeTimeEvent(double changeTime);
    static void LogScoreEvent(const std::string& evt, ScorePopPos pos);
    static void LogSuperBossCount(int count);
    static void LogUnlockPlant(int id);
    static void LogUnlockMine(int id);
    static void LogHireBoss(int mineId, int mineLevel, AreaType type, int count);
    static void LogMineLevelUp(int mineId, int mineLevel, AreaType type, int level, int tier);
    static void LogUnlockTier(int mineId, int mineLevel, int tier);
    static void LogBarrierEvent(const std::string& evt, int tier, int mineId, int level, int plantId);

    // Nothing calls these so far.
    static void LogRemoteResult(const std::string& name, const std::string& value);
    static void LogSearchAdsSuccess(const std::vector<EventParam>& found);
    static void LogSearchAdsFailed(const std::string& errorCode);
    static void Share(); // the game's link in the store
};
