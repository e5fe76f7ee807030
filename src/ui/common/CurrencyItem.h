#pragma once
#include "core/EventMgr.h"
#include "core/constants/Enums.h"
#include "ui/UIWindow.h"
#include "ui/common/TimerNode.h"

// Display kinds; the page of the counter's "money_type".
enum class CurrencyItemCashType { SuperCash = 0, NormalCash = 1, GameCash = 2, Idle = 3, Skill = 4, Research = 5 };

// A currency's icon, name and balance, with its boost and a way to the shop.
//     cash = RegisterComp<CurrencyItem>("cash");                     in OnInit
//     cash->UpdateIconType(CurrencyItemCashType::SuperCash);         in OnShown
//     AddCashItem({cash});                                           earned coins fly here
class CurrencyItem : public UiLabel, public IUICompBase {
public:
    void UpdateIconType(CurrencyItemCashType type, int detail = 0); // detail: the cash type, for kinds that take one
    void OnShown() override { ShowBalance(); }
    void Refresh() override;
    void RefreshPrices() override;
    void Update(float dt, float now, int frame) override { timer.Update(); }
    void AwaitCoins(); // they are on their way: the number rolls as the first arrives
    void OnFlyCoinEnd();
    void CountUp(double gained); // once more, for what it holds already
    void ShowAs(const CurrencyItem& other);

    void Cash(double value);
    void BesidePrice(double price); // the one it is for: who can pay it never seems to have less
    void Rate(double value);        // boost multiplier; 0 hides it
    void EndTime(DateTime end);
    void ShowsTime(bool shown); // false: the time left stands elsewhere, and the name stays
    DateTime EndTime() const { return timer.EndTime(); }
    TimerNodeController& Timer() { return timer; }
    int ItemCashType() const { return cashType; }

    void OnBuilt() override;
    bool Tick(float dt) override;

private:
    std::string AmountText(double value) const;
    void RollFrom(double before);
    void ShowName();
    void ShowBalance();
    bool IsSold() const;
    void OnClickTip();

    UiButton *addBtn = nullptr, *tipBtn = nullptr;
    UiText *txtCash = nullptr, *txtRate = nullptr, *txtTimer = nullptr;
    UiController *moneyTypeCtrl = nullptr, *infinitasCtrl = nullptr;
    UiTransition* animation = nullptr;
    CurrencyItemCashType currentType = CurrencyItemCashType::SuperCash;
    TimerNodeController timer;
    bool showsTime = true;
    int cashType = -1;
    double cashNum = 0, price = 0;
    double rollingNum = 0; // shown on the way there
    float rollTime = 0;    // seconds left
    float coinsDue = 0;    // seconds at most
};
