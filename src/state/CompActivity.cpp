/*
 * Holds the player's activity record and moves it between the save and the client's UserExtraInfo.
 * Parse takes over a readable save or falls back to SetDefaultData, and ParseToClient hands on
 * what is then held.
 */
#include "state/CompActivity.h"
#include "state/UserExtraInfo.h"

void CompActivity::Parse(LocalUser& self, const std::string& data) {
    // Reading into a local keeps a half-read record out of this one when ReadComp fails.
    CompActivity saved;
    if (!ReadComp(data, saved)) return SetDefaultData(self);
    *this = std::move(saved);
    // A check time without a current activity has nothing to refer to, so it goes back to the
    // earliest moment.
    if (!curActivity) activityCheckTime = DateTime::min();
}

void CompActivity::SetDefaultData(LocalUser& self) { *this = {}; }

void CompActivity::FreshOnLogin(LocalUser& self, bool newDay) { RefreshActivity(false); }

void CompActivity::ParseToClient(LocalUser& self, UserExtraInfo& extra) {
    extra.activityInfo = curActivity;
    extra.activityBadges = activityBadges;
    extra.activityCheckTime = activityCheckTime;
    extra.historyActivity = historyActivity;
}

void CompActivity::RefreshActivity(bool backToMain) {}
// Having no activity is a normal state, answered with None, so callers need no null check.
ActivityState CompActivity::GetActivityState() { return curActivity ? curActivity->state : ActivityState::None; }
bool CompActivity::StartActivity(int activityId, NetMessageBase& rep) { return false; }
bool CompActivity::BuyActivityTime(NetMessageBase& rep) { return false; }
void CompActivity::ReciveTask(int actId, int taskId) {}
bool CompActivity::CheckTaskRecived(int taskId) const { return false; }
void CompActivity::PopRewards(int activityId) {}
void CompActivity::ClearFinishedActivity(int activityId) {}
void CompActivity::AddBadgeId(int id, int num) {}
void CompActivity::OnUserTimeChange(double time) {}
void CompActivity::CheckActivityPop() {}
