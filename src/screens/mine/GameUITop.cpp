/*
 * Feeds the three currency counters at the top of the mine window from the current mine's
 * calculated figures. OnShown chooses the icons and listens for replies about managers; Refresh
 * sets amounts, boosts and end times.
 */
#include "screens/mine/GameUITop.h"
#include "platform/SDKMgr.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "state/guidance/CompPlayerGuide.h"
#include "state/requests/ManagerRequests.h"
#include "state/save/LocalData.h"
#include "ui/debug/DebugMgr.h"

REGISTER_COMPONENT(GameUITop)

void GameUITop::OnInit(UIWindow* window) {
    idleCash = window->RegisterComp(Need<CurrencyItem>("cash_idle"));
    currentCash = window->RegisterComp(Need<CurrencyItem>("cash_current"));
    superCash = window->RegisterComp(Need<CurrencyItem>("cash_super"));
    if (SDKMgr::IsDebug()) onClick.Set([] { DebugMgr::SwitchDebugBtn(true); });
}

void GameUITop::OnShown() {
    int cashType = int(MapLogic::CurrentCashType());
    idleCash->UpdateIconType(CurrencyItemCashType::Idle);
    currentCash->UpdateIconType(CurrencyItemCashType::GameCash, cashType);
    superCash->UpdateIconType(CurrencyItemCashType::SuperCash);
    QEventMgr::I().addEvent(S2COpeAreaBossResponse::Event, this, &GameUITop::CountManager);
    // Called once directly, as a manager may already be earning before any reply arrives.
    CountManager();
}

// The objective is reached once a manager earns something.
void GameUITop::CountManager() {
    if (Calculation::I().Current().idlePerSecond > 0)
        LocalData::GetComp<CompPlayerGuide>().UpdatePlayerGuide(PlayerGuideType::AssignBoss);
}

// A factor of 1 or less is no boost: factor 2 passes on 2 and its end, factor 1 passes on 0 and
// the earliest date.
static void showBoost(CurrencyItem& counter, double factor, DateTime end) {
    counter.Rate(factor > 1 ? factor : 0);
    counter.EndTime(factor > 1 ? end : DateTime::min());
}

void GameUITop::Refresh() {
    auto& mine = Calculation::I().Current();
    // Without a mine the idle counter is hidden and both factors below count as 0.
    const bool earns = mine.mine && mine.idlePerSecond > 0;
    showBoost(*currentCash, mine.mine ? mine.runingFactor : 0, mine.runingFactorEndTime);
    idleCash->SetVisible(earns);
    if (earns) idleCash->Cash(mine.idlePerSecond);
    // The idle counter shows its time only while the current cash has no running boost with an end
    // time of its own.
    idleCash->ShowsTime(!mine.mine || mine.runingFactor <= 1);
    showBoost(*idleCash, earns ? mine.idleFactor : 0, mine.idleFactorEndTime);
}
