/*
 * Turns events of the game into named analytics events with text parameters and passes them to the
 * current Upward. Most go through send; unlocking a tier also reports to attribution. While Upward
 * is the harmless default, these calls have no effect.
 */
#include "state/FireBaseSDK.h"
#include "core/Record.h"
#include "core/constants/GameCfg.h"
#include "core/constants/RecordEvent.h"
#include <cmath>

static std::string text(int number) { return std::to_string(number); }

static void send(const std::string& name, std::vector<EventParam> params) { Upward::I().LogEvent(name, params); }

// An empty value sends no event at all.
void FireBaseSDK::LogErrorCode(const std::string& value) {
    if (!value.empty()) send("new_error_code", {{"value", value}});
}

// Joins the parts with underscores and leaves out an empty extra: table "TableSkin" with id 7
// gives "TableSkin_7", and with extra "x" it gives "TableSkin_7_x".
void FireBaseSDK::LogTableError(const std::string& table, int id, const std::string& extra) {
    send("table_error", {{"value", table + "_" + text(id) + (extra.empty() ? "" : "_" + extra)}});
}

// CompSkin passes the table and id as extra, so the value is the code's name followed by, say,
// "_TableSkin_12".
void FireBaseSDK::LogDataReset(NetErrorCode code, const std::string& extra) {
    send("data_reset_error", {{"value", nameOf(code) + (extra.empty() ? "" : "_" + extra)}});
}

void FireBaseSDK::LogChangeTimeEvent(double changeTime) {
    // The sign and the fraction are dropped: -90.7 goes out as "90", so the event doesn't tell
    // which way the clock moved.
    send("changeTime", {{"time", std::to_string(int64_t(std::abs(changeTime)))}});
}

void FireBaseSDK::LogScoreEvent(const std::string& evt, ScorePopPos pos) { send(evt, {{"ShowPos", nameOf(pos)}}); }

// The true marks the count as a number; ids and levels elsewhere stay text.
void FireBaseSDK::LogSuperBossCount(int count) { send("own_super_boss", {{"count", text(count), true}}); }

void FireBaseSDK::LogUnlockPlant(int id) { send("new_unlock_plant", {{"plantId", text(id)}}); }

void FireBaseSDK::LogUnlockMine(int id) { send("new_unlock_mine", {{"mineId", text(id)}}); }

void FireBaseSDK::LogHireBoss(int mineId, int mineLevel, AreaType type, int count) {
    send("employ_boss",
         {{"mineId", text(mineId)}, {"mineLevel", text(mineLevel)}, {"type", nameOf(type)}, {"count", text(count), true}});
}

void FireBaseSDK::LogMineLevelUp(int mineId, int mineLevel, AreaType type, int level, int tier) {
    send("tier_level_up", {{"mineId", text(mineId)},
                           {"mineLevel", text(mineLevel)},
                           {"type", nameOf(type)},
                           {"tierLevel", text(level)},
                           {"tier", text(tier)}});
}

void FireBaseSDK::LogUnlockTier(int mineId, int mineLevel, int tier) {
    // One list serves both calls, so analytics and attribution get the same values.
    std::vector<EventParam> params{{"mineId", text(mineId)}, {"mineLevel", text(mineLevel)}, {"tier", text(tier)}};
    Upward::I().LogEvent("unlock_tier", params);
    Upward::I().LogAttribution("unlock_tier", params);
}

void FireBaseSDK::LogBarrierEvent(const std::string& evt, int tier, int mineId, int level, int plantId) {
    send(evt, {{"pos", text(tier)}, {"mineId", text(mineId)}, {"level", text(level)}, {"plantId", text(plantId)}});
}

void FireBaseSDK::LogRemoteResult(const std::string& name, const std::string& value) { send(name, {{"result", value}}); }

void FireBaseSDK::LogSearchAdsSuccess(const std::vector<EventParam>& found) {
    // An empty result is not reported as a success.
    if (!found.empty()) send(RecordEvent::SearchAdsSuccess, found);
}

void FireBaseSDK::LogSearchAdsFailed(const std::string& errorCode) {
    send(RecordEvent::SearchAdsFailed, {{"error_code", errorCode}});
}

void FireBaseSDK::Share() { Upward::I().Share(GameCfg::GP_URL); }
