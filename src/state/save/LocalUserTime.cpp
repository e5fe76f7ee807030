#include "core/constants/GameCfg.h"
#include "core/constants/UIId.h"
#include "rules/Calculation.h"
#include "rules/MineAdsLogic.h"
#include "state/FireBaseSDK.h"
#include "state/Upward.h"
#include "state/events/CompActivity.h"
#include "state/events/CompExplore.h"
#include "state/events/CompMission.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompShop.h"
#include "state/mines/Barriers.h"
#include "state/mines/CompMap.h"
#include "state/mines/ManagerSkills.h"
#include "state/mines/MineBadges.h"
#include "state/save/LocalUser.h"
#include <algorithm>
#include <cmath>
#include <utility>

// What the time does to the player's state. One rule keeps it fair to a wrong clock, and pays nothing twice:
// what was paid or claimed at a time that the clock hasn't reached stays so until the clock gets there. When that would
// take more than three days, the calendar itself was wrong, and all times of the save move with it. They move back
// again when the clock does.

static constexpr double Day = 86400, LongestWait = GameCfg::ChangeTimePunish;

static void moveTimes(void* record, const Type& type, double seconds) {
    if (type.kind == Kind::Time) {
        auto& time = *static_cast<DateTime*>(record);
        if (time > DateTime::min() && time < DateTime::max()) time = time.addSeconds(seconds);
    } else if (type.kind == Kind::Ref) {
        if (auto target = type.at(record, 0)) moveTimes(target, *type.item, seconds);
    } else if ((type.kind == Kind::List || type.kind == Kind::Map) && type.at) {
        for (size_t i = 0; i < type.count(record); i++) moveTimes(type.at(record, i), *type.item, seconds);
    }
    for (auto& field : type.fields) moveTimes(static_cast<char*>(record) + field.offset, *field.type, seconds);
}

static void changeBoosts(CompBag& bag, const CompMap& map, auto change) {
    for (auto& boost : bag.usingItems)
        if (!boost->isPermanent) change(boost->startTime, boost->timeLast);
    for (auto& area : map.AllAreas())
        if (area->adBoostAble) change(area->adBoostStartTime, area->adBoostTimeLast);
}

double LocalUserExtra::FollowCalendar() {
    auto& map = GetComp<CompMap>();
    auto now = DateTime::now(), paidUntil = map.LastIdleCashCalcTime;
    auto& info = user.Info;
    double passed = now - (info.SeenTime.isMin() ? paidUntil : info.SeenTime), ahead = paidUntil - now;
    int days = 0;
    if (ahead > LongestWait) days = -int(std::ceil((ahead - LongestWait) / Day));
    else if (passed > LongestWait && info.CalendarDays > 0) {
        int gone = int(passed / Day); // the calendar is right again, or this is an absence: then three days count
        days = gone >= info.CalendarDays ? info.CalendarDays : gone - int(LongestWait / Day);
    }
    if (days != 0) {
        moveTimes(&info, typeOf<LocalUserInfo>(), days * Day);
        for (auto& entry : comps) moveTimes(entry.record, *entry.type, days * Day);
        info.CalendarDays -= days;
    }
    // The clock is right again, and counts what was taken from boosts before it had reached their start.
    if (double early = map.earlySeconds; early > 0 && now >= map.LastIdleCashCalcTime)
        changeBoosts(GetComp<CompBag>(), map,
                     [&](DateTime start, double& seconds) { seconds += std::clamp(start - info.SeenTime + early, 0.0, early); });
    info.SeenTime = now;
    return passed;
}

void LocalUserExtra::CalculateIdleCash(int playedMine) {
    auto& map = GetComp<CompMap>();
    auto now = DateTime::now(), seen = std::exchange(user.Info.SeenTime, now);
    double due = now - map.LastIdleCashCalcTime;
    map.inPunish = due <= -GameCfg::TimeCheckBuffer || (map.inPunish && due < 0); // the player is told why he has to wait
    map.punishEndTime = map.inPunish ? map.LastIdleCashCalcTime : DateTime::min();
    if (due < 0) { // a boost may begin later than now; its time runs down all the same while the player plays
        double played = std::max(now - seen, 0.0);
        if (Upward::I().CurrentMine() > 0) map.earlySeconds += played;
        changeBoosts(GetComp<CompBag>(), map, [&](DateTime start, double& seconds) { seconds -= start > now ? played : 0; });
        return ForceUpdateBoostTime();
    }
    if (double early = std::min(std::exchange(map.earlySeconds, 0), due); early > 0)
        StoreIdleCash(map, int64_t(early), map.curAreaId); // he played there
    StoreIdleCash(map, int64_t(now - map.LastIdleCashCalcTime), playedMine);
}

// A stretch in which a boost or a month card runs out is paid in parts, each with the boosts and managers of its time.
void LocalUserExtra::StoreIdleCash(CompMap& map, int64_t seconds, int playedMine) {
    auto& calculation = Calculation::I();
    auto& shop = GetComp<CompShop>();
    DateTime splitAt;
    while (seconds > 0) {
        auto boostEnd = calculation.StrengthIdleFactor() > 1 ? calculation.StrengthIdleEndTime() : DateTime::max();
        if (boostEnd == splitAt) boostEnd = DateTime::max();
        auto cardEnd = shop.NextMonthGoodsEnd();
        auto end = std::min(boostEnd, cardEnd);
        bool endsWithin = end < map.LastIdleCashCalcTime.addSeconds(seconds);
        int64_t part = endsWithin ? std::max<int64_t>(0, end - map.LastIdleCashCalcTime) : seconds;
        map.StoreIdleCash(part, playedMine);
        GetComp<CompBag>().UpdateStrengthItemState(map.LastIdleCashCalcTime);
        if (endsWithin) shop.EndMonthGoods(end), splitAt = boostEnd == end ? end : splitAt;
        seconds -= part;
    }
}

// Workers are at it in the mine being played. When it has none, as after the end of a mainland mine, it earns like all
// others.
void LocalUserExtra::EarnUntilNow() {
    auto& up = Upward::I();
    bool deserted = up.CurrentMine() == 0 && !up.CheckUIOpen(UIId::Loading);
    CalculateIdleCash(deserted ? 0 : Calculation::I().currentMineId);
}

void LocalUserExtra::CalcExtraIdleCash(double seconds) {
    auto& map = GetComp<CompMap>();
    double worked = DateTime::now() - map.LastIdleCashCalcTime - seconds;
    if (worked > 0) StoreIdleCash(map, int64_t(worked), Calculation::I().currentMineId);
    CalculateIdleCash(0);
}

void LocalUserExtra::ForceUpdateBoostTime() {
    MineAdsLogic::UpdateAdBoostTime(GetComp<CompMap>());
    GetComp<CompBag>().UpdateStrengthItemState(DateTime::now());
}

// What hangs on the time is brought up to date, also when the clock was changed: by `time` seconds.
void LocalUserExtra::OnTimeChange(double time) {
    auto& map = GetComp<CompMap>();
    MineBadges(map).RefreshBadges();
    MineAdsLogic::CorrectAllMinesAdBoostTime(map);
    Barriers(map).CorrectAllBarrierTime();
    ManagerSkills(map).CorrectAllBossSkillTime();
    GetComp<CompBag>().UpdateStrengthItemState(DateTime::now());
    Calculation::I().OnTimeChange();
    GetComp<CompExplore>().CheckExploreFinishTime();
    GetComp<CompActivity>().OnUserTimeChange(time);
    GetComp<CompShop>().OnUserTimeChange(time);
    GetComp<CompMission>().OnUserTimerChange(time); // knows what is open today
    Upward::I().RefreshNotice();
    if (time < 0) FireBaseSDK::LogChangeTimeEvent(time);
}
