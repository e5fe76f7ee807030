/*
 * Remembers what a player has been through: finished guides and events, opened functions, notices
 * seen, and whether he was asked for a rating or paid for one. Most of it is lists of ids that
 * addNew keeps free of doubles, so its answer tells a first time from a repeat. GuideMgr gets the
 * count of days since the basic guide, CompCash the gems for a rating.
 */
#include "state/guidance/CompGuide.h"
#include "core/Storage.h"
#include "core/Util.h"
#include "core/constants/Cash.h"
#include "core/constants/Features.h"
#include "core/constants/GameCfg.h"
#include "core/constants/Goods.h"
#include "core/constants/LocalKey.h"
#include "core/tables/GuideRows.h"
#include "core/tables/RecordRows.h"
#include "rules/ActivityLogic.h"
#include "state/FireBaseSDK.h"
#include "state/goods/CompCash.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/CompMap.h"
#include "state/save/LocalData.h"

void CompGuide::Parse(LocalUser& self, const std::string& data) {
    CompGuide saved;
    if (!ReadComp(data, saved)) return SetDefaultData(self);
    *this = std::move(saved);
    playCarToon = true; // the comic opens only a new game
    // Without the day on which fairs were opened there would never be one.
    if (CheckFuncOpen(int(FuncType::Activity)) && !self.CanHaveSeen(openActiviyFuncTime))
        openActiviyFuncTime = self.Info.RegisterTime; // the one that runs goes on
}

void CompGuide::SetDefaultData(LocalUser& self) { *this = {}; }

// The phone may have ended the game while he was in the store. The note goes once the save knows that he is paid.
void CompGuide::FreshOnLogin(LocalUser& self) {
    auto& settings = QStorage::I();
    // LikeGame pays and returns true at the first login, so the key stays. A later login whose
    // save already has hasLike gets false and deletes it; if that save was lost, the reward is
    // paid again.
    if (settings.hasKey(LocalKey::RATING) && !LikeGame(ScorePopPos(settings.getInt(LocalKey::RATING))))
        settings.deleteKey(LocalKey::RATING);
}

void CompGuide::OnNewDay(LocalUser& self) {
    // Counting starts only after FinishBaseGuide has set the first day; until then the number
    // stays as it is.
    if (finishGuideDays > 0) GuideMgr::I().FinishGuideDays = ++finishGuideDays;
}

template <class T> static bool addNew(std::vector<T>& list, const T& value) {
    if (contains(list, value)) return false;
    list.push_back(value);
    return true;
}

bool CompGuide::CheckGuideFinish(int id) const { return contains(guideIds, id); }
bool CompGuide::CheckFuncOpen(int func) const { return contains(openedFunc, func); }
bool CompGuide::CheckEventFinish(int id) const { return contains(eventIds, id); }

bool CompGuide::FinishGuide(int id) {
    auto row = DataCache::Find<TableSystemGuide>(id);
    // Rows without Save are never noted down, so they return false each time and CheckGuideFinish
    // doesn't come to know them.
    return row && row->Save && addNew(guideIds, id);
}

bool CompGuide::OpenFunc(int func) {
    // Opening a function again stops here; otherwise a repeat would move the start of the fairs to
    // now.
    if (!addNew(openedFunc, func)) return false;
    LocalData::Save();
    if (FuncType(func) == FuncType::Activity) {
        openActiviyFuncTime = DateTime::now();
        firstActivityEnable = true;
        ActivityLogic::SetFirstActStartTime(openActiviyFuncTime);
    }
    return true;
}

void CompGuide::FinishBaseGuide() {
    // DateTime::max() stands for not finished yet. A second call therefore keeps the first time,
    // and the days already counted as well.
    if (finishGuideTime == DateTime::max()) finishGuideTime = DateTime::now();
    if (finishGuideDays <= 0) finishGuideDays = 1;
    LocalData::Save();
}

bool CompGuide::FinishEvent(const TableEvent* cfg) {
    if (!cfg) return false;
    // Repeatable events succeed each time without being entered in eventIds; others succeed once.
    return cfg->Repeat > 0 || addNew(eventIds, cfg->Id);
}

int CompGuide::AddGuideCount(int id) {
    LocalData::Save();
    // An id not counted before starts at 0, so its first call returns 1.
    return ++guideCountDic[id];
}

bool CompGuide::Pop9Tier() {
    // He is asked once at most, and not at all after he has been rewarded.
    if (pop_9_tier || hasLike) return false;
    pop_9_tier = true;
    LocalData::Save();
    return true;
}

bool CompGuide::TakeRating() {
    auto first = LocalData::GetComp<CompMap>().GetAreaInfo(GameCfg::FirstMineId);
    // Pop9Tier must come last because it uses up the one chance: at a deepest tier of 8 the chain
    // ends earlier and the question remains for tier 9.
    return first && first->DeepestTier() >= 9 && Pop9Tier();
}

void CompGuide::UpLevel10() {
    if (up_level_10) return;
    up_level_10 = true;
    LocalData::Save();
}

bool CompGuide::LikeGame(ScorePopPos pos) {
    if (hasLike) return false;
    // Set even if no reward is configured, so a second call can neither pay nor log again.
    hasLike = true;
    if (GameCfg::LikeGameReward > 0) {
        LocalData::GetUser().Extra->PushMessage(PropertyType::GetSuperCash, GameCfg::SuperCashId, GameCfg::LikeGameReward);
        LocalData::GetComp<CompCash>().Add(CashType::SuperCash, GameCfg::LikeGameReward);
    }
    FireBaseSDK::LogScoreEvent("get_reward_from_like", pos);
    return true;
}

bool CompGuide::PlayCarToon(bool isPlay) { return playCarToon = true; }
// Notes the version as shown, after which NeedNotice answers false for it.
bool CompGuide::NoticeTip(const std::string& version) { return addNew(noticeVersions, version); }
bool CompGuide::NeedNotice(const std::string& version) const { return !contains(noticeVersions, version); }
