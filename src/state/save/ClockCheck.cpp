#include "state/save/ClockCheck.h"
#include "core/EventMgr.h"
#include "core/Reset.h"
#include "core/constants/Events.h"
#include "core/constants/GameCfg.h"
#include "state/Upward.h"
#include "state/save/LocalData.h"
#include <cmath>

static DateTime lastTickTime;
static bool timeIsInvalid = false;
static OnReset reset([] { lastTickTime = {}, timeIsInvalid = false; });

static void relogin() {
    LocalData::ReLogin(false); // still invalid: what came after the jump isn't written
    timeIsInvalid = false;
    lastTickTime = DateTime::now();
}

void ClockCheck::Start() { lastTickTime = DateTime::now(); }

bool ClockCheck::TimeIsInvalid() { return timeIsInvalid; }

void ClockCheck::TimeCheck() {
    if (timeIsInvalid) return;
    auto now = DateTime::now();
    double delta = lastTickTime.isMin() ? 0 : now - lastTickTime;
    lastTickTime = now;
    if (!LocalData::HasUser() || std::abs(delta) <= GameCfg::TimeEventInterval) return;
    if (delta < -GameCfg::TimeCheckBuffer) { // forward it is mostly a device that slept
        LocalData::Flush();                  // what was bought or won a moment before stays
        timeIsInvalid = true;
        return Upward::I().ShowWrongTimePop(TimeInvalid::Relogin, relogin);
    }
    LocalData::OnUserChangeTime(delta);
    QEventMgr::I().dispatchEvent(GameEvent::TimeChange, delta);
}
