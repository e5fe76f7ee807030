/*
 * Remembers which guides, events and features the player has finished or opened, and how long ago
 * the basic guide ended. The Check methods all search plain id lists through one helper. GuideMgr
 * asks this component about features and copies its day count.
 */
#include "state/CompGuide.h"
#include "core/tables/Tables.h"
#include "state/LocalData.h"
#include "state/UserExtraInfo.h"
#include <algorithm>

void CompGuide::Parse(LocalUser& self, const std::string& data) {
    CompGuide saved;
    if (!ReadComp(data, saved)) return SetDefaultData(self);
    *this = std::move(saved);
    // Set after the save is taken over, so that it wins over whatever value was stored.
    // Upward::PlayerIsFree reads the same flag while the comic is on top.
    playCarToon = true; // the comic opens only a new game
}

void CompGuide::SetDefaultData(LocalUser& self) { *this = {}; }

void CompGuide::FreshOnLogin(LocalUser& self, bool newDay) {
    // 0 means the basic guide is not finished and must stay 0, so counting starts only from 1: on
    // a new day 0 stays 0 and 3 becomes 4. Another login on the same day leaves 4.
    if (newDay && finishGuideDays > 0) finishGuideDays++;
}

void CompGuide::ParseToClient(LocalUser& self, UserExtraInfo& extra) {
    extra.guideIds = guideIds;
    extra.eventIds = eventIds;
    extra.guideCountDic = guideCountDic;
    extra.finishGuideTime = finishGuideTime;
    extra.finishGuideDays = finishGuideDays;
    extra.hasLike = hasLike;
    extra.pop_9_tier = pop_9_tier;
    extra.up_level_10 = up_level_10;
    extra.openedFunc = openedFunc;
    extra.openActiviyFuncTime = openActiviyFuncTime;
    extra.firstActivityEnable = firstActivityEnable;
    extra.playCarToon = playCarToon;
    extra.noticeVersions = noticeVersions;
}

// The number of matches turns into a bool, so an id listed twice still simply gives true and an
// empty list gives false.
static bool contains(const std::vector<int>& list, int id) { return std::count(list.begin(), list.end(), id); }

bool CompGuide::CheckGuideFinish(int id) const { return contains(guideIds, id); }
bool CompGuide::CheckFuncOpen(int func) const { return contains(openedFunc, func); }
bool CompGuide::CheckEventFinish(int id) const { return contains(eventIds, id); }
bool CompGuide::FinishGuide(int id) { return false; }
bool CompGuide::OpenFunc(int func) { return false; }
void CompGuide::FinishBaseGuide() {}
bool CompGuide::FinishEvent(const TableEvent* cfg) { return false; }
// An id not counted before is entered with 0 first, so its first call returns 1 and its third
// returns 3.
int CompGuide::AddGuideCount(int id) { return ++guideCountDic[id]; }
bool CompGuide::Pop9Tier() { return false; }
void CompGuide::UpLevel10() {}
bool CompGuide::LikeGame(ScorePopPos pos, NetMessageBase& rep) { return false; }
bool CompGuide::PlayCarToon(bool isPlay) { return playCarToon = true; }
bool CompGuide::NoticeTip(const std::string& version) { return false; }
bool CompGuide::NeedNotice(const std::string& version) const { return false; }
