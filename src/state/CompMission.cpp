/*
 * Keeps the player's mission list, the online time and the moment missions were last received. The
 * online time grows by one with each Update, and the next mission time is worked out from the last
 * receipt.
 */
#include "state/CompMission.h"
#include "core/Util.h"
#include "state/UserExtraInfo.h"

void CompMission::Parse(LocalUser& self, const std::string& data) {
    CompMission saved;
    if (!ReadComp(data, saved)) return SetDefaultData(self);
    *this = std::move(saved);
    std::erase(missionList, nullptr);
}

void CompMission::SetDefaultData(LocalUser& self) {
    *this = {};
    // GetNextMissionTime builds on this moment, so a new player's first wait is measured from
    // today.
    lastReceiveTime = DateTime::now();
}

void CompMission::FreshOnLogin(LocalUser& self, bool newDay) {}

void CompMission::ParseToClient(LocalUser& self, UserExtraInfo& extra) {
    extra.missionList = missionList;
    extra.finishDays = finishDays;
    // A float holds whole numbers exactly only up to 16,777,216; beyond that the client's copy may
    // be rounded, while the count here is not touched.
    extra.onLineTime = float(onLineTime);
    extra.lastReceiveTime = lastReceiveTime;
    extra.isRandomList = isRandomList;
}

void CompMission::Update() { onLineTime++; }
Ref<MissionInfo> CompMission::GetCurMission() const { return nullptr; }
int CompMission::GetFinishCout() const { return 0; }
void CompMission::UpdateTask(MissionType type, int parameter, double num) {}
void CompMission::UpdateIdleMission(int cashType, double totalNum) {}
void CompMission::SetMissionIdlePer() {}
bool CompMission::FinisMission(int missionId, NetMessageBase& rep) { return false; }
void CompMission::RollMission() {}
DateTime CompMission::GetNextMissionTime() const { return Util::GetNextDay(lastReceiveTime); }
void CompMission::OnUserTimerChange(double time) {}
