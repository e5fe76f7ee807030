#include "core/constants/GameCfg.h"
#include "rules/Calculation.h"
#include "rules/MineAdsLogic.h"
#include "state/FireBaseSDK.h"
#include "state/events/CompActivity.h"
#include "state/events/CompExplore.h"
#include "state/events/CompMission.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompShop.h"
#include "state/mines/Barriers.h"
#include "state/mines/CompMap.h"
#include "state/mines/ManagerSkills.h"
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

double LocalUserExtra::FollowCalendar() {
    auto now = DateTime::now(), paidUntil = GetComp<CompMap>().LastIdleCashCalcTime;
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
    info.SeenTime = now;
    return passed;
}

// After the clock was set back a boost that runs may begin later than now. Its time runs down all the same while the
// player plays; once the clock is right again, nothing else of it is gone.
static void runEarlyBoosts(CompBag& bag, const CompMap& map, DateTime now, double seconds) {
    for (auto& boost : bag.usingItems)
        if (!boost->isPermanent && boost->startTime > now) boost->timeLast -= seconds;
    for (auto& area : map.AllAreas())
        if (area->adBoostAble && area->adBoostStartTime > now) area->adBoostTimeLast -= seconds;
}

void LocalUserExtra::CalculateIdleCash() {
    auto& map = GetComp<CompMap>();
    auto now = DateTime::now(), seen = std::exchange(user.Info.SeenTime, now);
    double due = now - map.LastIdleCashCalcTime;
    map.inPunish = due <= -GameCfg::TimeCheckBuffer || (map.inPunish && due < 0); // the player is told why he has to wait
    map.punishEndTime = map.inPunish ? map.LastIdleCashCalcTime : DateTime::min();
    if (due < 0) runEarlyBoosts(GetComp<CompBag>(), map, now, std::max(now - seen, 0.0)), ForceUpdateBoostTime();
    else StoreIdleCash(map, int64_t(due));
}

// A stretch in which boosts run out is paid in parts, each with the factor that held then.
void LocalUserExtra::StoreIdleCash(CompMap& map, int64_t seconds) {
    auto& calculation = Calculation::I();
    auto& bag = GetComp<CompBag>();
    DateTime splitAt;
    while (seconds > 0) {
        int64_t part = seconds;
        auto end = calculation.StrengthIdleEndTime();
        if (calculation.StrengthIdleFactor() > 1 && end != splitAt && end < map.LastIdleCashCalcTime.addSeconds(seconds)) {
            part = std::max<int64_t>(0, end - map.LastIdleCashCalcTime);
            splitAt = end;
        }
        map.StoreIdleCash(part);
        bag.UpdateStrengthItemState(map.LastIdleCashCalcTime);
        seconds -= part;
    }
}

void LocalUserExtra::CalcExtraIdleCash(double seconds) {
    auto& calculation = Calculation::I();
    auto& map = GetComp<CompMap>();
    double worked = DateTime::now() - map.LastIdleCashCalcTime - seconds;
    if (worked > 0) StoreIdleCash(map, int64_t(worked));
    int running = calculation.currentMineId;
    calculation.currentMineId = 0;
    CalculateIdleCash();
    calculation.currentMineId = running;
}

void LocalUserExtra::ForceUpdateBoostTime() {
    MineAdsLogic::UpdateAdBoostTime(GetComp<CompMap>());
    GetComp<CompBag>().UpdateStrengthItemState(DateTime::now());
}

void LocalUserExtra::OnTimeChange(double time) {
    auto& map = GetComp<CompMap>();
    GetComp<CompMission>().OnUserTimerChange(time);
    GetComp<CompShop>().OnUserTimeChange(time);
    GetComp<CompExplore>().CheckExploreFinishTime();
    GetComp<CompActivity>().OnUserTimeChange(time);
    GetComp<CompBag>().UpdateStrengthItemState(DateTime::now());
    MineAdsLogic::CorrectAllMinesAdBoostTime(map);
    Barriers(map).CorrectAllBarrierTime();
    ManagerSkills(map).CorrectAllBossSkillTime();
    Calculation::I().OnTimeChange();
    if (time < -1) FireBaseSDK::LogChangeTimeEvent(time);
}
