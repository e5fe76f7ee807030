/*
 * Takes reports of guides, events, tiers and achievements. The bodies are empty, so a call changes
 * no state, and callers can't rely on a report being stored or sent.
 */
#include "state/RecordMgr.h"

void RecordMgr::OnFinishSingleEvent(RecordType type, int value) {}
void RecordMgr::OnGuideStart(RecordType type, int id) {}
void RecordMgr::OnGuideFinish(RecordType type, int id) {}
void RecordMgr::OnSystemEventStart(FuncGuideType type) {}
void RecordMgr::OnSystemEventFinish(FuncGuideType type) {}
void RecordMgr::OnTierUnlock(const AreaInfo& info, DateTime time) {}
void RecordMgr::OnTierUpgrade(const AreaInfo& info, int level, AreaType type, DateTime time) {}
void RecordMgr::OnHireBoss(AreaType type, int tier) {}
void RecordMgr::PostAchieveType(GameAchieveType type, int value) {}
void RecordMgr::Clear() {}
