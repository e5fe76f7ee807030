/*
 * Keeps the player's exploration record: the running exploration, the random lists and the reset
 * data. Parse fills it from the save or starts afresh, a login passes through
 * CheckExploreFinishTime, and ParseToClient hands the fields over.
 */
#include "state/CompExplore.h"
#include "core/Util.h"
#include "core/constants/GameCfg.h"
#include "state/UserExtraInfo.h"

void CompExplore::Parse(LocalUser& self, const std::string& data) {
    CompExplore saved;
    if (!ReadComp(data, saved)) return SetDefaultData(self);
    *this = std::move(saved);
    // Null entries can come out of a save; dropping them here spares later readers of the list the
    // check.
    std::erase(randomExploreLists, nullptr);
}

void CompExplore::SetDefaultData(LocalUser& self) {
    *this = {};
    // Set after the wipe, which would otherwise undo it.
    exploreDate = DateTime::now();
}

// Runs at each login, whether or not a day has passed.
void CompExplore::FreshOnLogin(LocalUser& self, bool newDay) { CheckExploreFinishTime(); }

void CompExplore::ParseToClient(LocalUser& self, UserExtraInfo& extra) {
    extra.exploreTime = exploreTime;
    extra.curExploreInfo = curExploreInfo;
    extra.randomIds = randomIds;
    extra.resetNum = resetNum;
    extra.resetTime = resetTime;
    extra.exploreDate = exploreDate;
    extra.randomExploreLists = randomExploreLists;
    extra.popExploreNotice = popExploreNotice;
}

void CompExplore::Update() {}
bool CompExplore::OpeExplore(OpeExploreType opeType, int id, NetMessageBase& rep) { return false; }
void CompExplore::CheckExploreFinishTime() {}
// curExploreInfo may be null, which counts as Idle.
ExploreState CompExplore::GetExploreState() const { return curExploreInfo ? curExploreInfo->exploreState : ExploreState::Idle; }
DateTime CompExplore::GetNextResetTime() const { return DateTime::now(); }
DateTime CompExplore::GetFinishTime() const { return DateTime::max(); }
std::vector<RewardInfo> CompExplore::GetExploreRewardInfo(int id) const { return {}; }
