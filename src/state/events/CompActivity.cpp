/*
 * Leads the player's one current event through its phases by the clock. RefreshActivity is the
 * centre: it checks the clock, takes the event that PresentEvent names, sets its phase, and has
 * WaitForNextPhase set a timer that calls it again at the next change. StartActivity and
 * BuyActivityTime both enter the mine through ChangeMineToActivity. The way out is ExitActivity,
 * which moves the player out but leaves the mine standing, or FinishActivity, which removes it and
 * puts the rewards in the bag. They all share curActivity, whose startTime marks that the mine has
 * been entered, and duePop, which holds the next message.
 */
#include "state/events/CompActivity.h"
#include "core/EventMgr.h"
#include "core/Log.h"
#include "core/constants/Cash.h"
#include "core/constants/Events.h"
#include "core/constants/Features.h"
#include "core/constants/GameCfg.h"
#include "core/constants/UIId.h"
#include "core/tables/FairRows.h"
#include "core/tables/MapRows.h"
#include "rules/ActivityLogic.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "state/FireBaseSDK.h"
#include "state/OpenParams.h"
#include "state/goods/CompCash.h"
#include "state/goods/CompShop.h"
#include "state/guidance/CompGuide.h"
#include "state/guidance/GameMessageLogic.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/CompMap.h"
#include "state/mines/FairMine.h"
#include "state/mines/MineManagers.h"
#include "state/requests/NetMessageBase.h"
#include "state/save/LocalData.h"
#include "state/save/Timers.h"
#include <algorithm>

static constexpr double Hour = 3600;

void CompActivity::Parse(LocalUser& self, const std::string& data) {
    CompActivity saved;
    if (!ReadComp(data, saved)) return SetDefaultData(self);
    *this = std::move(saved);
    // CheckActivityCheat subtracts the present time from activityCheckTime. The minimum therefore
    // never counts as a clock set back, while a time far ahead would count as a huge one and could
    // end the event at once.
    if (!curActivity) activityCheckTime = DateTime::min();
    else if (curActivity->state < ActivityState::None || curActivity->state > ActivityState::Rewarded)
        curActivity->state = ActivityState::None;
    if (!self.CanHaveSeen(activityCheckTime)) activityCheckTime = DateTime::now(); // else he has cheated
}

void CompActivity::SetDefaultData(LocalUser& self) { *this = {}; }

// ---------- choosing the event ----------

// The player's first event comes before all others, which then must last long enough to be worth it.
DateTime CompActivity::OpensAt(const ActivityParam& event) const {
    // The maximum stands for never. An event in the history has been finished by this player, so
    // it can't come back to him.
    if (!event.open || std::ranges::count(historyActivity, event.id)) return DateTime::max();
    auto first = ActivityLogic::FirstActivity();
    if (event.actType != ActivityType::ByTime || !first) return event.startTime;
    // The first event has to close at least StartActivityTimeLimit hours before this one does.
    // Were the limit 24 and this event closed on the 10th at noon, a first event closing by noon
    // on the 9th would let it open, at the later of its own start and that closing. One closing
    // later would rule it out.
    const DateTime worthUntil = event.closeTime.addSeconds(-GameCfg::StartActivityTimeLimit * Hour);
    return first->closeTime <= worthUntil ? std::max(event.startTime, first->closeTime) : DateTime::max();
}

// The one that runs, else the next to come.
const ActivityParam* CompActivity::PresentEvent() const {
    auto now = DateTime::now();
    const ActivityParam *running = nullptr, *next = nullptr;
    for (auto& event : ActivityLogic::GetActivityList()) {
        const DateTime opens = OpensAt(*event);
        if (opens == DateTime::max()) continue;
        // The table's start decides what is still to come, but the player's own opening decides
        // what runs. An event that has started while the first one still holds it back is neither.
        // If several run at once, the last in the list is taken.
        if (event->startTime > now) {
            if (!next || event->startTime < next->startTime) next = event.get();
        } else if (opens <= now && event->closeTime > now) running = event.get();
    }
    return running ? running : next;
}

void CompActivity::RefreshActivity() {
    auto opened = LocalData::GetComp<CompGuide>().openActiviyFuncTime;
    if (!GuideMgr::I().CheckFuncOpen(FuncType::Activity) || opened == DateTime::max()) {
        curActivity = nullptr;
        return;
    }
    // This comes first, while curActivity is still the event that was played. CheckActivityCheat
    // returns true only after the mine was entered, so FinishActivity has an event to work on. It
    // also renews activityCheckTime, from which the next check measures.
    if (GameCfg::ActivityCheckTime && CheckActivityCheat()) {
        FinishActivity();
        return WaitForNextPhase();
    }
    // Has to come before PresentEvent, because OpensAt asks ActivityLogic for the first event and
    // its closing time.
    ActivityLogic::SetFirstActStartTime(opened);
    auto event = PresentEvent();
    // The same id keeps its entry with all progress. Without a planned event ReplaceActivity is
    // called on every refresh, so what it does must bear repeating.
    if (!event || !curActivity || curActivity->id != event->id) ReplaceActivity(event);
    if (event) {
        curActivity->state = PhaseOf(*event);
        // Once the mine is closed this holds on every refresh, so ExitActivity runs again and
        // again; alertBuy keeps it from making the offer twice.
        if (OpenUntil() <= DateTime::now()) ExitActivity();
    }
    WaitForNextPhase();
    LocalData::GetComp<CompShop>().RefreshActivityGoods(curActivity.get());
}

// Another event's turn has come. One that was being played has to be ended properly first.
void CompActivity::ReplaceActivity(const ActivityParam* next) {
    isShowPreheat = false;
    const int old = curActivity ? curActivity->id : 0;
    // A played event is settled with its rewards; one that was never entered just has its mine
    // cleared away.
    if (CheckHasEnterActivity()) FinishActivity();
    else if (curActivity) ClearClosedActivityMine(old);
    if (next) {
        // A new entry drops the old event's collected tasks, warnings and bought time. Just the
        // old id is handed on, in preId.
        curActivity = std::make_shared<ActivityInfo>();
        curActivity->id = next->id;
        curActivity->preId = old;
    } else if (curActivity) curActivity->state = ActivityState::Rewarded;
    else QLog::Log("no event is planned");
}

// More than a getter: the refresh may replace or end the event, move the player out of the mine
// and set the timer anew.
ActivityState CompActivity::GetActivityState() {
    RefreshActivity();
    return curActivity ? curActivity->state : ActivityState::None;
}

// ---------- its phases ----------

// Until the player enters its mine the clock alone decides; the last day, for rewards, comes only for who was there.
ActivityState CompActivity::PhaseOf(const ActivityParam& event) const {
    const auto now = DateTime::now();
    const auto state = curActivity->state;
    // After entry the phase never goes back: Running turns into RewardAble at endTime, and
    // RewardAble and Rewarded stay as they are. Who hasn't entered keeps CanOpen even after
    // endTime, which is why time can be sold to him as well.
    if (CheckHasEnterActivity() && state >= ActivityState::Running)
        return state == ActivityState::Running && now >= event.endTime ? ActivityState::RewardAble : state;
    if (now >= event.startTime) return ActivityState::CanOpen;
    return now >= event.prepareTime ? ActivityState::Prepare : ActivityState::None;
}

void CompActivity::WaitForNextPhase() {
    // One timer at most is kept, so the one for the former phase has to go before another is set.
    Timers::Remove(this);
    auto event = curActivity ? ActivityLogic::GetActivity(curActivity->id) : nullptr;
    if (!event) return;
    // ChangeMineToActivity reads this shared id instead of looking up the event, so it relies on
    // this method having run for the current one.
    ActivityLogic::ActivityMineId = event->mineId;
    auto wait = [this](DateTime time, const char* news) {
        Timers::At(this, 0, time, [this, news] {
            // The refresh comes before the news, so that listeners find the new phase already set
            // and saved. It also sets the timer for the phase after.
            RefreshActivity();
            LocalData::Save();
            QEventMgr::I().dispatchEvent(news);
        });
    };
    switch (curActivity->state) {
    case ActivityState::None: return wait(event->prepareTime, NetEvent::NetActivityPrepare);
    case ActivityState::Prepare: return wait(event->startTime, NetEvent::NetActivityStart);
    default: break;
    }
    const auto now = DateTime::now(), openUntil = OpenUntil();
    if (openUntil > now) wait(openUntil, NetEvent::NetActivityEnd);
    else if (event->closeTime > now) wait(event->closeTime, NetEvent::NetActivityPrepare); // the next one may be announced
}

// ---------- into the mine and out ----------

bool CompActivity::StartActivity(int activityId, NetMessageBase& rep) {
    RefreshActivity();
    switch (curActivity ? curActivity->state : ActivityState::None) {
    case ActivityState::CanOpen: break;
    case ActivityState::Prepare: return rep.Refuse(Refusal::FairNotOpen);
    case ActivityState::Running:
    case ActivityState::RewardAble: return rep.Refuse(Refusal::FairHasBegun);
    default: return rep.Refuse(Refusal::FairIsOver);
    }
    // State and startTime must both be set before the refresh. If either were missing, PhaseOf
    // would answer CanOpen again.
    curActivity->state = ActivityState::Running;
    curActivity->startTime = DateTime::now();
    curActivity->extraTime = 0;
    RefreshActivity();
    GuideMgr::I().FinishGuide(FuncGuideType::StartActivity);
    activityCheckTime = DateTime::now();
    ChangeMineToActivity();
    return true;
}

DateTime CompActivity::OpenUntil() const {
    auto event = curActivity ? ActivityLogic::GetActivity(curActivity->id) : nullptr;
    if (!event) return DateTime::min();
    auto bought = curActivity->extraTime > 0 ? curActivity->buyTime.addSeconds(curActivity->extraTime) : DateTime::min();
    // From RewardAble on the regular end no longer counts, just the bought time. An hour of 3600
    // seconds bought at 14:00 keeps the mine open until 15:00; with nothing bought the answer is
    // the minimum, which means closed.
    return curActivity->state >= ActivityState::RewardAble ? bought : std::max(event->endTime, bought);
}

// One more hour on the last day.
bool CompActivity::BuyActivityTime(NetMessageBase& rep) {
    auto& cash = LocalData::GetComp<CompCash>();
    if (!cash.CheckEnough(CashType::SuperCash, GameCfg::BuyActivityTimeCost)) return rep.Refuse(Refusal::NotEnoughGems);
    if (!curActivity || curActivity->state == ActivityState::Prepare || curActivity->state == ActivityState::Running)
        return false;
    auto event = ActivityLogic::GetActivity(curActivity->id);
    if (!event) return rep.TableError<TableActivity>(curActivity->id);
    if (auto why = WhyNoMoreTime()) return rep.Refuse(why);
    // Paid after the last check that can refuse, so a refusal costs nothing.
    cash.Reduce(CashType::SuperCash, GameCfg::BuyActivityTimeCost);
    curActivity->buyTime = DateTime::now();
    curActivity->extraTime = GameCfg::BuyActivityTime;
    curActivity->state = ActivityState::RewardAble; // before the mine is asked whether it may be entered
    // An offer or closing message still waiting would be out of date now that the mine is open
    // again.
    duePop.reset();
    ChangeMineToActivity();
    WaitForNextPhase();
    GameMessageLogic::PushMessage(GameMessageType::BuyActivityTime);
    return true;
}

void CompActivity::ChangeMineToActivity() {
    int mineId = ActivityLogic::ActivityMineId;
    auto& map = LocalData::GetComp<CompMap>();
    // Going back into the event mine that is already loaded is no news: nothing is settled, reset
    // or logged then.
    bool isNews = !map.curActivityArea || Calculation::I().CurrentId() != mineId;
    if (map.curActivityArea && isNews) {
        Upward::I().SettleScene(); // of the mine that closes
        map.ResetAreaId(mineId, true);
    }
    LocalData::TryToEnterGameScene(mineId);
    if (auto mine = MapLogic::GetMineConfig(mineId); mine && isNews) {
        FireBaseSDK::LogUnlockPlant(mine->MapId);
        FireBaseSDK::LogUnlockMine(mineId);
    }
    // Who buys time without having played before is counted as entered from here. Otherwise
    // PhaseOf would turn his RewardAble back into CanOpen at the next refresh.
    if (!CheckHasEnterActivity()) curActivity->startTime = DateTime::now();
}

void CompActivity::LeaveMine(int mineId) {
    auto& map = LocalData::GetComp<CompMap>();
    if (mineId != map.curAreaId) return;
    if (Upward::I().IsSceneShowing()) Upward::I().ShowUI(UIId::Main, MainUIParam{UIId::ActivityUI});
    map.ResetAreaId(GameCfg::FirstMineId, true);
}

// The time to play is over. Who played is asked once whether he wants more, if that can bring anything; else the mine only
// says that it is closed.
void CompActivity::ExitActivity() {
    auto event = ActivityLogic::GetActivity(curActivity->id);
    if (!event) return;
    auto& map = LocalData::GetComp<CompMap>();
    // Has to be read before LeaveMine sends him to the first mine.
    bool wasThere = map.curAreaId == event->mineId;
    if (wasThere) Upward::I().SettleScene(); // who buys more time goes on where he stopped
    LeaveMine(event->mineId);
    if (!CheckHasEnterActivity()) return;
    // The exchange uses up the one chance even if nothing is on sale at that moment. When bought
    // time runs out later, alertBuy is already set, so he just hears that the mine has closed,
    // provided he was in it.
    if (!std::exchange(curActivity->alertBuy, true) && !WhyNoMoreTime()) duePop = EventPopState::BuyActivityTime;
    else if (wasThere) duePop = EventPopState::MineEnd;
}

void CompActivity::ClearClosedActivityMine(int activityId) {
    auto& map = LocalData::GetComp<CompMap>();
    auto row = DataCache::Find<TableActivity>(activityId); // null when an update took it out
    // The table names the mine; failing that, the area the player still has does. With neither
    // there is nothing to clear.
    int mineId = row ? row->MineId : map.curActivityArea ? map.curActivityArea->mineId : 0;
    if (mineId <= 0) return;
    LocalData::GetComp<CompGuide>().SetFirstActivityOver();
    Calculation::I().RemoveMine(mineId);
    MineManagers(map).OnMineRemoved(mineId);
    LeaveMine(mineId);
}

static bool managersServeAtFair() {
    auto& map = LocalData::GetComp<CompMap>();
    return map.curActivityArea && std::ranges::count(map.superBossList, map.curActivityArea->mineId, &SuperBossInfo::areaId);
}

void CompActivity::FinishActivity() {
    // Asked before the mine is cleared, since that tells the managers that it is gone.
    const bool served = managersServeAtFair();
    ClearClosedActivityMine(curActivity->id);
    // Keeps the rewards from being granted twice, as ReplaceActivity may call this on every
    // refresh while no event is planned.
    if (curActivity->state == ActivityState::Rewarded) return;
    managersBack = served;
    cacheRewards = FairMine().RewardListToBag(*this, curActivity->id, false, true);
    curActivity->state = ActivityState::Rewarded;
    curActivity->preId = curActivity->id;
    curActivity->extraTime = 0;
    curActivity->buyTime = DateTime::min();
    // Counts the offer of more time as made, so ExitActivity won't bring it up for an event that
    // is over.
    curActivity->alertBuy = true;
    duePop = EventPopState::ActivityEnd;
    if (!std::ranges::count(historyActivity, curActivity->id)) historyActivity.push_back(curActivity->id);
}
