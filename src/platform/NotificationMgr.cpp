/*
 * Works out the player's reminders from the notification table and the state of the game, and
 * hands them to a backend. RefreshNotice cancels the old schedule and goes through the table; each
 * kind of row finds its own time, and Schedule drops past times, moves nights to the morning and
 * adds a check for whether the reminder still applies when due. Set comes before Start, which does
 * nothing without a backend. A change of language builds the schedule anew, as does a return to
 * the game with permission newly found after asking.
 */
#include "platform/NotificationMgr.h"
#include "core/EventMgr.h"
#include "core/Localization.h"
#include "core/Storage.h"
#include "core/Util.h"
#include "core/constants/Events.h"
#include "core/constants/Features.h"
#include "core/constants/LocalKey.h"
#include "core/tables/MapRows.h"
#include "platform/Analytics.h"
#include "rules/ActivityLogic.h"
#include "rules/MapLogic.h"
#include "rules/MineAdvice.h"
#include "state/events/CompActivity.h"
#include "state/events/CompExplore.h"
#include "state/events/CompRandomEvents.h"
#include "state/goods/CompShop.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/Barriers.h"
#include "state/mines/CompMap.h"
#include "state/save/ClockCheck.h"
#include "state/save/LocalData.h"
#include <algorithm>
#include <map>
#include <set>

void NotificationMgr::Set(std::unique_ptr<INotice> backend) {
    notice = std::move(backend);
    // A new backend hasn't had its Init, so Start has to work again.
    started = false;
}

void NotificationMgr::Start() {
    if (started || !notice) return;
    started = true;
    notice->Init();
    QEventMgr::I().addEvent(SDKEvent::OnAppResume, this, &NotificationMgr::OnResume);
    QEventMgr::I().addEvent(GameEvent::LanguageChange, this, &NotificationMgr::RefreshNotice);
    if (auto channel = notice->LaunchChannel(); !channel.empty()) Analytics::LogEvent("notice_launch", {{"channel", channel}});
}

// ---------- the schedule ----------

static DateTime onDay(DateTime day, int hour, int minute) {
    auto t = localTime(day);
    return DateTime::local(t.year, t.month, t.day, hour, minute);
}

DateTime NotificationMgr::AwakeTime(DateTime time) {
    int hour = localTime(time).hour;
    // 22:15 becomes 9:00 on the next day, 3:40 and 8:59 become 9:00 on the same day, and 9:00 to
    // 20:59 stay as they are.
    if (hour >= 21) return onDay(Util::GetNextDay(time), 9, 0);
    return hour <= 8 ? onDay(time, 9, 0) : time;
}

static bool wanted() { return QStorage::I().getBool(LocalKey::PUSH, true); } // the player's switch

void NotificationMgr::RefreshNotice() {
    if (!notice || !LocalData::HasUser() || !wanted()) return;
    // The times below are reckoned from the clock. While it is wrong, the schedule made earlier
    // stays.
    if (ClockCheck::TimeIsInvalid()) return;
    // Taken out first, because cancelling clears tests; the last line puts back those still to
    // come.
    auto asked = std::move(tests);
    CancalAllNotice();
    for (auto& cfg : DataCache::GetTable<TableNotification>()) {
        switch (NotificationType(cfg.NoticeType)) {
        case NotificationType::SignIn:
        case NotificationType::DailySignIn: SignIn(cfg); break;
        case NotificationType::Barrier: Barriers(cfg); break;
        case NotificationType::Explore: Schedule(cfg, LocalData::GetComp<CompExplore>().GetFinishTime()); break;
        case NotificationType::Activity: Activities(cfg); break;
        // Every refresh moves this on, so it comes only after three days without one.
        case NotificationType::Offline: Schedule(cfg, DateTime::now().addDays(3)); break;
        case NotificationType::Invest: Invest(cfg); break;
        default: break;
        }
    }
    Test(std::move(asked));
}

void NotificationMgr::CancalAllNotice() {
    // Without this the next schedule would get no sign-in reminder, as SignIn stops once one is
    // set.
    alertSignIn = false;
    tests.clear();
    if (notice) notice->CancalAllNotice();
}

void NotificationMgr::Schedule(const TableNotification& cfg, DateTime time, int mineId) {
    // DateTime::max() stands for something that has no end, as barrierEnd returns it. The time is
    // compared before it is moved, so what ended at night isn't announced in the morning.
    if (time <= DateTime::now() || time == DateTime::max()) return;
    auto msg = Message(cfg, AwakeTime(time), mineId);
    // Asked only when the reminder comes up, so it captures plain values and looks up the state of
    // the game then.
    msg.holds = [type = NotificationType(cfg.NoticeType), mineId] { return Holds(type, mineId); };
    notice->Notice(msg);
}

// Some titles name the mine.
NoticeMsg NotificationMgr::Message(const TableNotification& cfg, DateTime time, int mineId) {
    auto* mine = MapLogic::GetMineConfig(mineId);
    const std::string title = QLocalization::Format(cfg.Title, {mine ? mine->Name.text() : ""});
    // The message keeps a pointer to the row, so the table must outlive it. holds stays empty
    // here, which means always; Schedule fills it in, the developer's own reminders go without.
    return {time, &cfg, WithEmoji(title), WithEmoji(cfg.Desc)};
}

static DateTime barrierEnd(const AreaInfo& area) {
    auto& barrier = area.barrierInfo;
    // Only rocks being cleared at the moment have an end. The others give the latest time there
    // is, which callers sort out by comparing.
    if (!barrier || barrier->lockState != LockState::Unlocking) return DateTime::max();
    return Barriers::End(area.mineId, area.tier + 1, *barrier);
}

// Behind its rocks something waits for who is told of them then: at a fair a task, on the mainland the star.
static bool leadsSomewhere(const AreaInfo& area, DateTime told) {
    if (MapLogic::GetMapType(area.mineId) == MapType::Activity) return LocalData::GetComp<CompActivity>().HasTaskBelow(told);
    return !MineAdvice::IsDeepEnough(area);
}

// The player may have seen to it meanwhile.
bool NotificationMgr::Holds(NotificationType type, int mineId) {
    switch (type) {
    case NotificationType::SignIn:
    case NotificationType::DailySignIn: return !LocalData::GetComp<CompShop>().HasSigned();
    case NotificationType::Barrier: {
        auto area = LocalData::GetComp<CompMap>().GetAreaInfo(mineId);
        // The stored state may lag behind the clock, so an end that has passed counts as well.
        // Rocks not being cleared give max() and don't pass that second test.
        const bool isOver = area && area->barrierInfo &&
                            (area->barrierInfo->lockState == LockState::Unlock || barrierEnd(*area) <= DateTime::now());
        return isOver && leadsSomewhere(*area, DateTime::now());
    }
    case NotificationType::Explore: {
        auto& explore = LocalData::GetComp<CompExplore>();
        return explore.curExploreInfo && explore.SecondsLeft() <= 0; // its state follows within the second
    }
    case NotificationType::Activity: {
        auto& event = LocalData::GetComp<CompActivity>().curActivity;
        return event && event->state == ActivityState::CanOpen;
    }
    case NotificationType::Invest: return LocalData::GetComp<CompRandomEvents>().isRewardInvest;
    default: return false; // nobody misses who is here
    }
}

// One for the day after the feature opened; later one for tomorrow. The first that applies is the only one.
void NotificationMgr::SignIn(const TableNotification& cfg) {
    if (alertSignIn || !GuideMgr::I().CheckFuncOpen(FuncType::SignIn)) return;
    auto& shop = LocalData::GetComp<CompShop>();
    // Has to come before signInOpenTime is read below.
    shop.SetSignInOpen();
    bool daily = NotificationType(cfg.NoticeType) == NotificationType::DailySignIn;
    if (!daily && (shop.signInDays > 0 || shop.signInState)) return; // the first gift is no news any more
    auto tomorrow = Util::GetNextDay(DateTime::now());               // which he has had if the clock was set back
    // If the feature opened on a Monday, the first reminder is for Tuesday 12:30. The daily one is
    // for 12:30 tomorrow, or on the day of the next gift if that is later.
    auto time = onDay(daily ? std::max(tomorrow, shop.GetNextSignTime()) : Util::GetNextDay(shop.signInOpenTime), 12, 30);
    // The day after opening may already be today or past. Leaving here keeps alertSignIn unset, so
    // another sign-in row of the table can still apply.
    if (time < DateTime::now() || (Util::CheckIsToday(time) && shop.HasSigned())) return;
    Schedule(cfg, time);
    alertSignIn = true;
}

// The first one of each day.
void NotificationMgr::Barriers(const TableNotification& cfg) {
    struct Rocks {
        DateTime end;
        int mineId;
    };
    std::map<DateTime, Rocks> first;
    for (auto& area : LocalData::GetComp<CompMap>().AllAreas()) {
        const DateTime end = barrierEnd(*area);
        // Whether it leads somewhere is judged for the moment of the telling, not of the end:
        // rocks gone at 23:00 are announced at 9:00.
        if (end == DateTime::max() || end <= DateTime::now() || !leadsSomewhere(*area, AwakeTime(end))) continue;
        // Midnight of the day is the key. Of ends on Monday at 14:00 and 18:00 and on Tuesday at
        // 10:00, Monday 14:00 and Tuesday 10:00 remain, whatever order the areas come in.
        auto [day, added] = first.try_emplace(onDay(end, 0, 0), Rocks{end, area->mineId});
        if (!added && end < day->second.end) day->second = {end, area->mineId};
    }
    // Monday 22:00 and Tuesday 7:00 are two days in the map, but both would be told on Tuesday at
    // 9:00; only the first is scheduled, with its mine.
    std::set<DateTime> told; // what ends in the evening and early next morning is told at the same time
    for (auto& [day, rocks] : first)
        if (told.insert(AwakeTime(rocks.end)).second) Schedule(cfg, rocks.end, rocks.mineId);
}

// Phones take only so many reminders, and who plays gets new ones all the time. After the clock was set back, the fair that
// he is at lies ahead.
void NotificationMgr::Activities(const TableNotification& cfg) {
    constexpr size_t Most = 3;
    if (!GuideMgr::I().CheckFuncOpen(FuncType::Activity)) return;
    auto& events = LocalData::GetComp<CompActivity>();
    const int visited = events.CheckHasEnterActivity() ? events.curActivity->id : 0;
    std::vector<DateTime> starts;
    for (auto& activity : ActivityLogic::GetActivityList()) {
        const DateTime opens = events.OpensAt(*activity);
        if (opens > DateTime::now() && activity->id != visited) starts.push_back(opens);
    }
    // The list needn't come in order of time. Sorted, the three nearest of five starts are taken,
    // and with fewer than three all of them.
    std::sort(starts.begin(), starts.end());
    for (size_t i = 0; i < std::min(Most, starts.size()); i++) Schedule(cfg, starts[i]);
}

// Who has invested is paid on that day only.
void NotificationMgr::Invest(const TableNotification& cfg) {
    auto& events = LocalData::GetComp<CompRandomEvents>();
    // If 12:30 on that day has passed, Schedule drops it.
    if (events.isRewardInvest) Schedule(cfg, onDay(events.investTime, 12, 30));
}

// "<gift> Today's gift" shows the device's picture for "gift", where it has one.
std::string NotificationMgr::WithEmoji(std::string text) {
    auto open = text.find('<'), close = text.find('>');
    if (open == text.npos || close == text.npos || close < open) return text;
    // For "<gift> Today's gift" the tag is "<gift>" and the backend is asked for "gift". An empty
    // answer takes the tag out and leaves the rest, with its space.
    auto tag = text.substr(open, close - open + 1), emoji = notice->Emoji(tag.substr(1, tag.size() - 2));
    // Replaces the same tag wherever it recurs, while other tags stay. Going on behind the
    // inserted picture keeps the search from looking into it again.
    for (size_t at = open; (at = text.find(tag, at)) != text.npos; at += emoji.size()) text.replace(at, tag.size(), emoji);
    return text;
}

void NotificationMgr::SendNotification(NotificationType type, DateTime time) {
    auto cfg = DataCache::GetTableData<TableNotification>([&](auto& row) { return row.NoticeType == int(type); });
    if (!cfg || !notice || time <= DateTime::now()) return;
    // Saved from the cancelling, which also removes the regular schedule; that returns with the
    // next RefreshNotice. Until then only the developer's reminders stand.
    auto all = std::move(tests);
    CancalAllNotice();
    all.push_back(Message(*cfg, AwakeTime(time), LocalData::GetComp<CompMap>().curAreaId));
    Test(std::move(all));
}

void NotificationMgr::Test(std::vector<NoticeMsg> all) {
    // The list is kept for the next refresh, so what has come due meanwhile must go, or it would
    // be handed over again.
    std::erase_if(all, [](auto& msg) { return msg.time <= DateTime::now(); });
    std::sort(all.begin(), all.end(), [](auto& a, auto& b) { return a.time < b.time; });
    for (auto& msg : all) notice->Notice(msg);
    tests = std::move(all);
}

// ---------- permission ----------

bool NotificationMgr::NoticeEnable() { return !notice || notice->IsNoticeEnable(); }

void NotificationMgr::CheckPermission(NoticePopPos pos) {
    auto answer = [] { QEventMgr::I().dispatchEvent(SDKEvent::NoticePopCallBack); };
    // Whoever asks waits for the event, so it is sent here too when there is nothing to ask. A
    // missing backend counts as enabled, which also keeps the call below from a null pointer.
    if (NoticeEnable() || !wanted()) return answer();
    // Remembered until the next resume, where OnResume credits a permission given meanwhile to
    // this place.
    askedAt = pos == NoticePopPos::Set ? "Set" : pos == NoticePopPos::Explore ? "Explore" : "Normal";
    auto text = [&](const char* key, const char* atRocket) {
        return QLocalization::Local(pos == NoticePopPos::Explore ? atRocket : key);
    };
    Analytics::LogEvent("pop_push_tip", {{"pos", askedAt}});
    notice->AskPermission({text("Notification_Title", "Notification_Title_2"), text("Notification_Desc", "Notification_Desc_2"),
                           text("Notification_cancel", "Notification_cancel_2"), text("Notification_set", "Notification_set_2"),
                           askedAt},
                          [answer](bool set) {
                              Analytics::LogEvent("notice_pop_click", {{"result", set ? "set" : "cancel"}});
                              answer();
                          });
}

// The player may come back from the device's settings.
void NotificationMgr::OnResume() {
    if (askedAt.empty()) return;
    if (NoticeEnable()) {
        Analytics::LogEvent("open_push_permission", {{"pos", askedAt}});
        // Gives the backend a fresh schedule now that it may show reminders.
        RefreshNotice();
    }
    // Cleared whatever the outcome, so one question is counted at most once and later resumes do
    // nothing.
    askedAt.clear();
}
