#pragma once
#include "core/constants/Enums.h"
#include "core/EventMgr.h"
#include "ui/common/TimerNode.h"

// Display kinds; the page of the counter's "money_type".
enum class CurrencyItemCashType { SuperCash = 0, NormalCash = 1, GameCash = 2, Idle = 3, Skill = 4, Research = 5 };

// A currency's icon, name and balance, with its boost and a way to the shop.
// The owner calls OnShow, OnHide and, each frame, Update; it lists the counter
// with AddCashItem so that earned coins fly here.
class CurrencyItem : public UiLabel {
public:
    void UpdateIconType(CurrencyItemCashType type, int detail = 0); // detail: the cash type, for kinds that take one
    void OnShow();
    void OnHide();
    void OnLanguageChange();
    void Update() { _timerCtrl.Update(); }
    void OnFlyCoinEnd();

    void Cash(double value);
    void Rate(double value); // boost multiplier; 0 hides it
    void EndTime(DateTime end);
    DateTime EndTime() const { return _timerCtrl.EndTime(); }
    TimerNodeController& Timer() { return _timerCtrl; }
    int ItemCashType() const { return cashType; }
    UiText* CashField() const { return txtCash; }

    void OnBuilt() override;
    bool Tick(float dt) override;

private:
    std::string AmountText(double value) const;
    void OnCashUpdate(const EventData& data);
    void OnFuncOpen(const EventData& data);
    void OnClickTip();

    UiButton *addBtn = nullptr, *tipBtn = nullptr;
    UiText *txtCash = nullptr, *txtRate = nullptr, *txtTimer = nullptr;
    UiController *moneyTypeCtrl = nullptr, *infinitasCtrl = nullptr;
    UiTransition* animation = nullptr;
    CurrencyItemCashType currentType = CurrencyItemCashType::SuperCash;
    int currentTypeDetail = 0;
    TimerNodeController _timerCtrl;
    int cashType = -1;
    double cashNum = 0;
    double rollingNum = 0; // shown on the way there
    float rollTime = 0;    // seconds left
};
