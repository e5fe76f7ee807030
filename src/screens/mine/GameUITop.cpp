#include "screens/mine/GameUITop.h"
#include "platform/SDKMgr.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "state/guidance/CompPlayerGuide.h"
#include "state/mines/CompMap.h"
#include "state/save/LocalData.h"
#include "ui/debug/DebugMgr.h"

REGISTER_COMPONENT(GameUITop)

void GameUITop::OnInit(UIWindow* window) {
    _idleCash = window->RegisterComp(Need<CurrencyItem>("cash_idle"));
    _currentCash = window->RegisterComp(Need<CurrencyItem>("cash_current"));
    _superCash = window->RegisterComp(Need<CurrencyItem>("cash_super"));
    if (SDKMgr::IsDebug()) onClick.Set([] { DebugMgr::SwitchDebugBtn(true); });
}

void GameUITop::OnShown() {
    int cashType = int(MapLogic::GetAreaCashType(LocalData::GetComp<CompMap>().curAreaId));
    _idleCash->UpdateIconType(CurrencyItemCashType::Idle);
    _currentCash->UpdateIconType(CurrencyItemCashType::GameCash, cashType);
    _superCash->UpdateIconType(CurrencyItemCashType::SuperCash);
    UpdateBoostAndIdle();
}

void GameUITop::UpdateBoostAndIdle() {
    auto& mine = Calculation::I().Current();
    if (!mine.mine) {
        HideCurrentBoost();
        HideIdleBoost();
        return;
    }
    _isBoosting = mine.runingFactor > 1;
    if (_isBoosting) {
        _currentCash->Rate(mine.runingFactor);
        _currentCash->EndTime(mine.runingFactorEndTime);
    } else HideCurrentBoost();

    if (mine.idlePerSecond <= 0) return HideIdleBoost();
    LocalData::GetComp<CompPlayerGuide>().UpdatePlayerGuide(PlayerGuideType::AssignBoss);
    _idleCash->SetVisible(true);
    _idleCash->Cash(mine.idlePerSecond);
    _idleBoosting = mine.idleFactor > 1;
    _idleCash->ShowsTime(!_isBoosting);
    _idleCash->Rate(_idleBoosting ? mine.idleFactor : 0);
    _idleCash->EndTime(_idleBoosting ? mine.idleFactorEndTime : DateTime::min());
}

// When a boost ends, the next smaller one may still be running.
void GameUITop::Update(float dt, float now, int frame) {
    if ((_isBoosting && _currentCash->Timer().IsOver()) || (_idleBoosting && _idleCash->Timer().IsOver())) UpdateBoostAndIdle();
}

void GameUITop::HideCurrentBoost() {
    _isBoosting = false;
    _currentCash->Rate(0);
    _currentCash->Timer().ResetTimer();
}

void GameUITop::HideIdleBoost() {
    _idleBoosting = false;
    _idleCash->Rate(0);
    _idleCash->Timer().ResetTimer();
    _idleCash->SetVisible(false);
}
