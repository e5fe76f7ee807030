#include "core/constants/GameCfg.h"
#include "core/constants/UIId.h"
#include "rules/ActivityLogic.h"
#include "rules/Calculation.h"
#include "state/Upward.h"
#include "state/events/CompActivity.h"

// An event ends by the device's clock, so a clock set back would give more of it. That is told to the player,
// and ends the event when it happens too often or goes too far.

static constexpr double Hour = 3600;

bool CompActivity::CheckActivityCheat() {
    double setBack = activityCheckTime - DateTime::now();
    activityCheckTime = DateTime::now();
    // Devices correct their clock by a few seconds now and then.
    if (!CheckHasEnterActivity() || setBack <= GameCfg::TimeEventInterval) return false;
    curActivity->cheatTime++;
    bool tooFar = setBack > 24 * Hour;
    if (!tooFar && curActivity->cheatTime < 3) {
        cheatType = ActivityCheatType::Once;
        return false;
    }
    if (tooFar) curActivity->cheatTime = 3;
    cheatType = tooFar ? ActivityCheatType::OverTime : ActivityCheatType::Triple;
    duePop = EventPopState::ActivityEnd;
    return true;
}

void CompActivity::OnUserTimeChange(double time) {
    RefreshActivity();
    if (time >= 0 || !curActivity) return;
    auto& event = *curActivity;
    if (event.state != ActivityState::Running && event.state != ActivityState::RewardAble) return;
    event.cheatMinutes -= time / 60;
    if (cheatType != ActivityCheatType::None || duePop) return;
    struct Warning {
        int hours;
        bool& given;
    };
    for (auto warning : {Warning{3, event.alert_3}, {6, event.alert_6}, {12, event.alert_12}}) {
        if (event.cheatMinutes < warning.hours * 60 || warning.given) continue;
        warning.given = true;
        cheatType = ActivityCheatType::Once;
        return;
    }
}

// Each is told once, so it waits until the one before has been read.
void CompActivity::CheckActivityPop() {
    auto& up = Upward::I();
    if (!up.PlayerIsFree()) return;
    if (cheatType != ActivityCheatType::None) {
        up.ShowUI(UIId::CheatPop, cheatType);
        cheatType = ActivityCheatType::None;
        return;
    }
    if (duePop == EventPopState::BuyActivityTime && WhyNoMoreTime()) duePop = EventPopState::MineEnd; // the offer came too late
    if (!duePop || Calculation::I().CurrentId() == ActivityLogic::ActivityMineId) return;
    up.ShowUI(UIId::EventPop, *duePop);
    duePop.reset();
}
