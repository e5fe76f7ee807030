/*
 * Runs the expeditions: offers are drawn, one is started, may be sped up, and pays its rewards
 * when it is finished. Requests come in through OpeExplore, while Update notices when the time is
 * up. The rewards of a running expedition lie in randomExploreLists, so that list must outlive the
 * journey, and curExploreInfo being set is what blocks new starts and resets. Daily counts are
 * judged by the stored dates.
 */
#include "state/events/CompExplore.h"
#include "core/EventMgr.h"
#include "core/Util.h"
#include "core/constants/Events.h"
#include "core/constants/Features.h"
#include "core/constants/GameCfg.h"
#include "core/constants/Requests.h"
#include "core/tables/ExpeditionRows.h"
#include "core/tables/GuideRows.h"
#include "rules/ExploreLogic.h"
#include "state/Upward.h"
#include "state/goods/CompBag.h"
#include "state/guidance/CompGuide.h"
#include "state/guidance/GuideMgr.h"
#include "state/guidance/RecordMgr.h"
#include "state/requests/NetMessageBase.h"
#include "state/save/LocalData.h"
#include <algorithm>
#include <utility>

void CompExplore::Parse(LocalUser& self, const std::string& data) {
    CompExplore saved;
    if (!ReadComp(data, saved)) return SetDefaultData(self);
    *this = std::move(saved);
    // Bare ids become full offers with their rewards; an id without a row is dropped. The list is
    // then emptied, so this is done once.
    for (int id : randomIds)
        if (auto row = DataCache::Find<TableExplore>(id))
            randomExploreLists.push_back(
                std::make_shared<RandomExploreList>(RandomExploreList{id, ExploreLogic::GetExploreRewards(*row)}));
    randomIds.clear();
    // One that is in no table could never end: it is back, and he may go on another today.
    if (curExploreInfo && !DataCache::Find<TableExplore>(curExploreInfo->id)) {
        // The rewards must be copied before the offers without a row are erased below, or they
        // would be lost. FreshOnLogin pays them out.
        owed = GetExploreRewardInfo(curExploreInfo->id);
        curExploreInfo = nullptr;
        exploreTime--;
    }
    std::erase_if(randomExploreLists, [](auto& offer) { return !DataCache::Find<TableExplore>(offer->exploreId); });
    // A state other than Finish is read as Running, so that the clock decides when the journey
    // ends.
    if (curExploreInfo && curExploreInfo->exploreState != ExploreState::Finish)
        curExploreInfo->exploreState = ExploreState::Running;
    // The count may have dropped below zero when a journey was given back above.
    exploreTime = std::max(exploreTime, 0);
    if (exploreDate.isMin() || !self.CanHaveSeen(exploreDate)) exploreDate = DateTime::now();
    if (!self.CanHaveSeen(resetTime)) resetTime = DateTime::now();
}

void CompExplore::SetDefaultData(LocalUser& self) {
    *this = {};
    exploreDate = DateTime::now();
}

void CompExplore::FreshOnLogin(LocalUser& self) {
    // The exchange empties owed, so another login doesn't pay again.
    for (auto& reward : std::exchange(owed, {})) LocalData::GetComp<CompBag>().AddReward(reward, true);
}

void CompExplore::OnNewDay(LocalUser& self) {
    // With an expedition away the offers stay, as they hold what it will bring.
    if (!curExploreInfo) randomExploreLists.clear();
}

// ---------- time ----------

void CompExplore::CheckExploreFinishTime() {
    auto now = DateTime::now();
    // Once the resets are used up, this is the day after the last one; from then on they are
    // counted from zero.
    if (now > GetNextResetTime()) {
        resetNum = 0;
        resetTime = DateTime::min();
    }
    if (!curExploreInfo || curExploreInfo->exploreState != ExploreState::Running) return;
    // The wait begins anew from the present, so it never exceeds the full duration. For one hour
    // begun at 12:00, with the clock put back to 10:00, the end moves from 13:00 to 11:00.
    if (now < curExploreInfo->startTime) curExploreInfo->startTime = now; // the clock went back
    if (GetFinishTime() <= now) curExploreInfo->exploreState = ExploreState::Finish;
}

void CompExplore::Update() {
    // GetFinishTime knows an end just for a running expedition, so the news below goes out once:
    // after the state is Finish, this returns early.
    if (GetExploreState() != ExploreState::Running || GetFinishTime() > DateTime::now()) return;
    curExploreInfo->exploreState = ExploreState::Finish;
    LocalData::Save();
    QEventMgr::I().dispatchEvent(GameEvent::OnExploreFinish);
    if (GuideMgr::I().Guide(FuncGuideType::FinishExplore))
        QEventMgr::I().dispatchEvent(GameEvent::FuncGuideEvent, GuideParam{FuncGuideType::FinishExplore, true});
}

// exploreTime belongs to the day of exploreDate. Once that day is over it reads as 0, though the
// stored number stays until the next start.
int CompExplore::StartedToday() const { return DateTime::now() < Util::GetNextDay(exploreDate) ? exploreTime : 0; }

ExploreState CompExplore::GetExploreState() const {
    // An expedition under way hides the daily limit, which shows up again when it has been
    // collected.
    if (curExploreInfo) return curExploreInfo->exploreState;
    return StartedToday() < GameCfg::ExploreMaxCount ? ExploreState::Idle : ExploreState::TimeLimit;
}

DateTime CompExplore::GetNextResetTime() const {
    return resetNum < GameCfg::ExploreMaxResetCount ? DateTime::now() : Util::GetNextDay(resetTime);
}

DateTime CompExplore::GetFinishTime() const {
    bool running = curExploreInfo && curExploreInfo->exploreState == ExploreState::Running;
    auto row = running ? DataCache::Find<TableExplore>(curExploreInfo->id) : nullptr;
    // The maximum means that no end is known: nothing is running, or its row is missing.
    return row ? curExploreInfo->startTime.addSeconds(row->Duration) : DateTime::max();
}

double CompExplore::SecondsLeft() const {
    auto end = GetFinishTime();
    // Zero covers both a finished journey and none at all, so callers must check curExploreInfo
    // themselves.
    return end == DateTime::max() ? 0 : std::max(end - DateTime::now(), 0.0);
}

std::vector<RewardInfo> CompExplore::GetExploreRewardInfo(int id) const {
    std::vector<RewardInfo> rewards;
    for (auto& offer : randomExploreLists)
        if (offer->exploreId == id) rewards = offer->rewardInfos;
    return rewards;
}

// ---------- the player's operations ----------

bool CompExplore::OpeExplore(OpeExploreType opeType, int id, NetMessageBase& rep) {
    switch (opeType) {
    case OpeExploreType::Request:
        if (!CheckCanStart(rep)) return false;
        RandomOffers(false);
        return true;
    case OpeExploreType::Start: return StartExplore(id, rep);
    case OpeExploreType::Speed: return SpeedUpExplore(id, rep);
    case OpeExploreType::Finish: return FinishExplore(id, rep);
    case OpeExploreType::Reset:
        if (curExploreInfo) return rep.Refuse(Refusal::ExpeditionAway); // its rewards lie in the offers
        if (resetNum >= GameCfg::ExploreMaxResetCount) return rep.Refuse(Refusal::LimitReached);
        resetNum++;
        resetTime = DateTime::now();
        RandomOffers(true);
        return true;
    default: return false;
    }
}

bool CompExplore::CheckCanStart(NetMessageBase& rep) const {
    if (curExploreInfo) return rep.Refuse(Refusal::ExpeditionAway);
    if (StartedToday() >= GameCfg::ExploreMaxCount) return rep.Refuse(Refusal::CrewRests);
    return true;
}

// Two journeys to one place would be told apart by nobody, and their rewards neither.
void CompExplore::KeepOffersApart() {
    auto& offers = randomExploreLists;
    if (offers.empty()) return;
    // The offer drawn last is compared with those before it and goes if its place is taken.
    const auto same = [&](auto& offer) { return offer->exploreId == offers.back()->exploreId; };
    if (std::any_of(offers.begin(), offers.end() - 1, same)) offers.pop_back();
}

void CompExplore::RandomOffers(bool reset) {
    auto& guides = GuideMgr::I();
    if (guides.Guide(FuncGuideType::StartExplore)) { // the first expedition is always the same
        // If the guide's row is missing, the usual draw below takes over.
        if (auto row = DataCache::Find<TableExplore>(guides.GetGuideCfg(FuncGuideType::StartExplore)->Extra)) {
            auto offer = RandomExploreList{row->Id, ExploreLogic::GetExploreRewards(*row)};
            randomExploreLists = {std::make_shared<RandomExploreList>(std::move(offer))};
            return;
        }
    }
    if (!reset && !randomExploreLists.empty()) return;
    const size_t refused = randomExploreLists.size(); // they go once the others have been kept apart from them, too
    // On a reset with 3 old offers the list grows to 6, and the first 3 are erased afterwards, so
    // no new offer repeats a place that was just refused. The limit of 100 draws ends the loop
    // when there are too few places, which may leave fewer than three offers.
    for (int draws = 0; draws < 100 && randomExploreLists.size() < refused + 3; draws++) {
        ExploreLogic::RandomExploreList(randomExploreLists, 1);
        KeepOffersApart();
    }
    randomExploreLists.erase(randomExploreLists.begin(), randomExploreLists.begin() + long(refused));
}

bool CompExplore::StartExplore(int id, NetMessageBase& rep) {
    if (!CheckCanStart(rep)) return false;
    if (!DataCache::Find<TableExplore>(id)) return rep.TableError<TableExplore>(id);
    curExploreInfo = std::make_shared<ExploreInfo>(ExploreInfo{id, DateTime::now(), ExploreState::Running});
    // Must be counted before exploreDate moves on. With 3 starts yesterday, StartedToday gives 0
    // and this becomes 1; the other way round it would be 4.
    exploreTime = StartedToday() + 1;
    // The date never moves back, so turning the clock back a day doesn't bring the day's starts
    // back.
    exploreDate = std::max(exploreDate, DateTime::now());
    auto& up = Upward::I();
    auto guide = GuideMgr::I().GetGuideCfg(FuncGuideType::StartExplore);
    if (guide && LocalData::GetComp<CompGuide>().CheckGuideFinish(guide->GuideId))
        RecordMgr::I().OnFinishSingleEvent(RecordType::StartExplore);
    GuideMgr::I().FinishGuide(FuncGuideType::StartExplore);
    RecordMgr::I().OnSystemEventFinish(FuncGuideType::StartExplore);

    CheckExploreFinishTime();
    up.RefreshNotice();
    // The flag is used up by the first start without notices, whatever the day, but permission is
    // asked for on the second login day alone.
    if (!popExploreNotice && !up.NoticeEnable()) {
        popExploreNotice = true;
        if (LocalData::GetUser().Info.LoginDayNum == 2) up.CheckPermission(NoticePopPos::Explore);
    }
    return true;
}

bool CompExplore::SpeedUpExplore(int id, NetMessageBase& rep) {
    if (!curExploreInfo) return rep.Refuse(Refusal::NothingUnderWay);
    auto row = DataCache::Find<TableExplore>(id);
    if (!row) return rep.TableError<TableExplore>(id);
    if (curExploreInfo->speedTime >= row->SpeedTimes) return rep.Refuse(Refusal::LimitReached);
    curExploreInfo->speedTime++;
    // Time is saved by moving the start back, so the duration stays as the table has it. Begun at
    // 12:00 with a Duration of 7200 and a SpeedUp of 1800, it ends at 13:30. The check below may
    // finish it at once.
    curExploreInfo->startTime = curExploreInfo->startTime.addSeconds(-row->SpeedUp);
    CheckExploreFinishTime();
    Upward::I().RefreshNotice();
    return true;
}

bool CompExplore::FinishExplore(int id, NetMessageBase& rep) {
    if (!curExploreInfo) return rep.Refuse(Refusal::NothingUnderWay);
    if (!DataCache::Find<TableExplore>(id)) return rep.TableError<TableExplore>(id);
    // Goes by the time left and not by the state, so a journey whose time is up can be collected
    // before Update has noticed.
    if (SecondsLeft() > 0) return rep.Refuse(Refusal::ExpeditionAway);
    // Copied out before the offers are cleared, because they are the one place where these rewards
    // are kept.
    auto rewards = GetExploreRewardInfo(id);
    curExploreInfo = nullptr;
    randomExploreLists.clear();
    for (auto& reward : rewards) LocalData::GetComp<CompBag>().AddReward(reward, true);
    GuideMgr::I().FinishGuide(FuncGuideType::FinishExplore);
    RecordMgr::I().OnSystemEventFinish(FuncGuideType::FinishExplore);
    return true;
}
