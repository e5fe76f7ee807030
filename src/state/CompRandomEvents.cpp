/*
 * Tracks the random events of a player: the investment, the finished events and the day count.
 * Parse restores them, FreshOnLogin starts the daily part anew, and ParseToClient passes on a part
 * of the fields.
 */
#include "state/CompRandomEvents.h"
#include "state/UserExtraInfo.h"

void CompRandomEvents::Parse(LocalUser& self, const std::string& data) {
    CompRandomEvents saved;
    if (!ReadComp(data, saved)) return SetDefaultData(self);
    *this = std::move(saved);
}

void CompRandomEvents::SetDefaultData(LocalUser& self) {
    *this = {};
    // Both times come from one look at the clock and so start exactly equal.
    investTime = lastFinishTime = DateTime::now();
}

// Investment times and amounts outlive the day; only the daily counters, the shown mark and the
// descriptions are cleared.
void CompRandomEvents::FreshOnLogin(LocalUser& self, bool newDay) {
    if (!newDay) return;
    finishCount = onShowCd = onShowExtra = 0;
    // Adds one per call, however many days the player was away.
    eventDay++;
    isShowInvest = false;
    eventDesc.clear();
}

void CompRandomEvents::ParseToClient(LocalUser& self, UserExtraInfo& extra) {
    extra.investTime = investTime;
    extra.isRewardInvest = isRewardInvest;
    extra.eventDesc = eventDesc;
    extra.finishCount = finishCount;
    extra.lastFinishTime = lastFinishTime;
    extra.investNum = investNum;
    extra.openEvent = openEvent;
    extra.randomEventCD = randomEventCD;
    extra.eventDay = eventDay;
}

void CompRandomEvents::Update() {}
bool CompRandomEvents::FinishEventTask(int eventId, double investRewardNum, NetMessageBase& rep) { return false; }
std::vector<RandomEventInfo> CompRandomEvents::GetDailyEventList() { return {}; }
std::vector<RandomEventInfo> CompRandomEvents::GetRandomEventList() { return {}; }
void CompRandomEvents::CheckInvestPopReward() {}
void CompRandomEvents::UpdateEventDay() {}
