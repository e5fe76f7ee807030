/*
 * Sends analytics events for what the player gets done and awards achievements. The events stand
 * in TableEvent: eventsOf picks the rows of one kind, the methods compare their second number, and
 * finish asks CompGuide whether a row may still go out. A guide is followed from its start, which
 * is counted and timed, to its end, which sends both. Tiers of every mine are logged, but their
 * table events belong to the first run of the first mine.
 */
#include "state/guidance/RecordMgr.h"
#include "core/Log.h"
#include "core/constants/GameCfg.h"
#include "core/tables/GuideRows.h"
#include "core/tables/RecordRows.h"
#include "state/FireBaseSDK.h"
#include "state/guidance/CompGuide.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/MapRecords.h"
#include "state/save/LocalData.h"
#include <cmath>
#include <cstdio>

// Rows of TableEvent hold their kind, a value and maybe a third number in EventData.
static std::vector<const TableEvent*> eventsOf(RecordType type, size_t values = 2) {
    // The size is tested before an index is read, so callers may use the first `values` numbers
    // unchecked; a further one they must test for.
    return DataCache::GetTableDataList<TableEvent>(
        [&](auto& row) { return row.EventData.size() >= values && row.EventData[0] == int(type); });
}

static bool finish(const TableEvent* row) { return LocalData::GetComp<CompGuide>().FinishEvent(row); }

static void logTime(const TableEvent& row, DateTime since) {
    auto seconds = int64_t(std::nearbyint(DateTime::now() - since));
    Upward::I().LogEvent(row.Name, {{"Time", std::to_string(seconds)}});
}

void RecordMgr::OnFinishSingleEvent(RecordType type, int value) {
    // One number is enough, since only the kind is compared; of several rows the first counts.
    auto rows = eventsOf(type, 1);
    if (!rows.empty() && finish(rows[0])) FireBaseSDK::LogEvent(rows[0]->Name);
}

void RecordMgr::OnGuideStart(RecordType type, int id) {
    auto& guide = LocalData::GetComp<CompGuide>();
    for (auto row : eventsOf(type)) {
        if (row->EventData[1] != id || guide.CheckEventFinish(row->Id)) continue;
        // Each start of an unfinished guide raises the count and sets the clock anew, so the
        // duration runs from the latest start.
        if (row->EventData.size() == 2) {
            guide.AddGuideCount(row->Id);
            startTimes[row->Id] = DateTime::now();
        } else if (row->EventData[2] == 0 && finish(row)) FireBaseSDK::LogEvent(row->Name); // done by starting
    }
}

void RecordMgr::OnGuideFinish(RecordType type, int id) {
    for (auto row : eventsOf(type)) {
        if (row->EventData[1] != id || !finish(row)) continue;
        auto start = startTimes.find(row->Id);
        // Without a start since the last Clear the duration is 0.
        double seconds = start == startTimes.end() ? 0 : DateTime::now() - start->second;
        char time[32];
        // Hundredths of a second: 12.3456 becomes 1234.56, then 1235, then 12.35.
        snprintf(time, sizeof time, "%.15g", std::nearbyint(seconds * 100) / 100);
        int count = LocalData::GetComp<CompGuide>().GetGuideCount(row->Id);
        Upward::I().LogEvent(row->Name, {{"Time", time}, {"Count", std::to_string(count), true}});
    }
}

void RecordMgr::OnSystemEventStart(FuncGuideType type) {
    if (auto row = GuideMgr::I().GetGuideCfg(type)) OnGuideStart(RecordType::SystemGuide, row->GuideId);
}

void RecordMgr::OnSystemEventFinish(FuncGuideType type) {
    if (auto row = GuideMgr::I().GetGuideCfg(type)) OnGuideFinish(RecordType::SystemGuide, row->GuideId);
}

// The first row that `value` reaches and that wasn't sent before.
static const TableEvent* tierEvent(RecordType type, int value) {
    for (auto row : eventsOf(type)) {
        // Two numbers ask for exactly this value, a third for at least this value: {4, 10} fits
        // tier 10 alone, {4, 10, 1} also tier 12. finish is asked last, so that a row that doesn't
        // fit isn't marked.
        bool atLeast = row->EventData.size() > 2;
        if ((atLeast ? value >= row->EventData[1] : value == row->EventData[1]) && finish(row)) return row;
    }
    return nullptr;
}

static bool isFirstRun(const AreaInfo& info) { return info.mineId == GameCfg::FirstMineId && info.reviveLevel == 0; }

void RecordMgr::OnTierUnlock(const AreaInfo& info, DateTime time) {
    PostAchieveType(GameAchieveType::UnlockTier, info.tier);
    FireBaseSDK::LogUnlockTier(info.mineId, info.reviveLevel, info.tier);
    if (!isFirstRun(info)) return;
    if (auto row = tierEvent(RecordType::UnlockTier, info.tier)) logTime(*row, time);
}

void RecordMgr::OnTierUpgrade(const AreaInfo& info, int level, AreaType type, DateTime time) {
    PostAchieveType(type == AreaType::Miner      ? GameAchieveType::UpgradeTier
                    : type == AreaType::Elevator ? GameAchieveType::UpgradeElevator
                                                 : GameAchieveType::UpgradeWarahouse,
                    level);
    FireBaseSDK::LogMineLevelUp(info.mineId, info.reviveLevel, type, level, info.tier);
    if (!isFirstRun(info) || (type == AreaType::Elevator && level <= 2)) return;
    // With one tier open, the upgraded miner must be the first. From level 3 on, the general rows
    // below follow as well.
    if (type == AreaType::Miner && info.tier == 1) {
        if (level < 3) return;
        if (auto row = tierEvent(RecordType::UpgradeFirstTier, level)) logTime(*row, time);
    }
    // finish isn't asked, so these rows go out at each upgrade that comes this far; a second
    // number of 0 fits every kind.
    for (auto row : eventsOf(RecordType::UpgradeTier))
        if (row->EventData[1] == int(type) || row->EventData[1] == 0) FireBaseSDK::LogEvent(row->Name);
}

void RecordMgr::OnHireBoss(AreaType type, int tier) {
    for (auto row : eventsOf(RecordType::Assign))
        if (row->EventData[1] == int(type) && finish(row))
            Upward::I().LogEvent(row->Name, {{"tier", std::to_string(tier), true}});
}

void RecordMgr::PostAchieveType(GameAchieveType type, int value) {
    bool atLeast = type == GameAchieveType::UpgradeElevator || type == GameAchieveType::UpgradeWarahouse ||
                   type == GameAchieveType::UpgradeTier;
    // Level kinds award all rows reached so far: level 30 covers the values 10 and 25 but not 50,
    // and the next upgrade passes the same ids on again. Other kinds need the exact value.
    for (auto& row : DataCache::GetTable<TableGameAchievement>()) {
        if (GameAchieveType(row.AchieveType) != type) continue;
        if (atLeast ? row.Value > value : row.Value != value) continue;
        QLog::Log("achievement: " + row.Desc);
        LocalData::RecordAward(row.GPEventId);
    }
}
