#include "core/constants/GameCfg.h"
#include "rules/Calculation.h"
#include "rules/MineAdsLogic.h"
#include "state/FireBaseSDK.h"
#include "state/events/CompActivity.h"
#include "state/events/CompExplore.h"
#include "state/events/CompMission.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompShop.h"
#include "state/mines/CompMap.h"
#include "state/save/LocalUserExtra.h"
#include <algorithm>

// What the time does to the player's state: idle income for every second it covers, exactly once,
// and the answer to a clock that was moved.

void LocalUserExtra::CalculateIdleCash(bool isOnLogin) {
    auto& map = GetComp<CompMap>();
    auto now = DateTime::now();
    double span = now - map.LastIdleCashCalcTime;
    double sinceLast = now - lastDataFreshTime;
    lastDataFreshTime = now;

    if (span < 0) { // income is paid beyond the present time: the clock went back, now or earlier
        double setBack = isOnLogin ? span : sinceLast;
        if (setBack < -GameCfg::TimeEventInterval) return OnTimeChange(setBack);
        TickUserTimePunish(map);
        // Clocks are corrected by a few seconds now and then; that is no cheating.
        if (!map.inPunish && span >= -GameCfg::TimeEventInterval) map.LastIdleCashCalcTime = now;
        return ForceUpdateBoostTime();
    }
    TickUserTimePunish(map); // may move the time from which income is due
    StoreIdleCash(map, int64_t(now - map.LastIdleCashCalcTime));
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

void LocalUserExtra::CalcExtraIdleCash() {
    auto& calculation = Calculation::I();
    int running = calculation.currentMineId;
    calculation.currentMineId = 0;
    CalculateIdleCash(false);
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
    auto now = lastDataFreshTime = DateTime::now();
    GetComp<CompActivity>().OnUserTimeChange(time);
    GetComp<CompBag>().UpdateStrengthItemState(now);
    MineAdsLogic::CorrectAllMinesAdBoostTime(map);
    map.CorrectAllBarrierTime();
    map.CorrectAllBossSkillTime();

    if (map.inPunish) {
        map.punishEndTime = std::min(map.punishEndTime, now.addSeconds(GameCfg::ChangeTimePunish));
        TickUserTimePunish(map);
    } else if (map.LastIdleCashCalcTime > now) {
        if (map.LastIdleCashCalcTime - now < GameCfg::TimeCheckBuffer) map.LastIdleCashCalcTime = now;
        else PushUserIntoTimePunish(map);
    }
    Calculation::I().OnTimeChange();
    if (time < -1) FireBaseSDK::LogChangeTimeEvent(time);
}

// No idle income until the clock is back where it was paid last, for three days at most.
void LocalUserExtra::PushUserIntoTimePunish(CompMap& map) {
    map.inPunish = true;
    map.punishEndTime = std::min(map.LastIdleCashCalcTime, DateTime::now().addSeconds(GameCfg::ChangeTimePunish));
}

void LocalUserExtra::TickUserTimePunish(CompMap& map) {
    if (!map.inPunish || map.punishEndTime > DateTime::now()) return;
    map.inPunish = false;
    map.LastIdleCashCalcTime = map.punishEndTime;
    map.punishEndTime = DateTime::min();
}
