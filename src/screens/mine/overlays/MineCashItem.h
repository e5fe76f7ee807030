#pragma once
#include "core/constants/Enums.h"
#include "engine/ui/Ui.h"
#include "scene/SceneUi.h"

enum class MineCashItemValueType { None = 0, Normal = 1, SuperCash = 2, Time = 3, TimeReduce = 4, Price = 5 };

// An icon with an amount: cash, super cash, or a time. Also the number above a worker who carries ore.
class MineCashItem : public UiLabel, public CashLabelUi {
public:
    using UiLabel::SetPosition;
    void SetPosition(Vec2 world) override;
    void SetVisible(bool state) override { UiLabel::SetVisible(state); }
    void UpdateNumberOnly(double num) override { SetText(num, MineCashItemValueType::Normal, true); }
    void OnBuilt() override;

    void SetCash(CashType type, double num, bool checkZero = false);
    void SetPrice(CashType type, double num);
    void SetMoney(double num); // super cash
    void SetTimeLeft(int64_t seconds);
    void SetText(double num, MineCashItemValueType type, bool checkZero = false); // checkZero: nothing is hidden
    void SetColor(int page) { colorCtrl->SetPage(page); }
    void PlayRefreshAni() { refreshAni->Play(); }
    double Value() const { return value; }

    static std::string GetValueStringFromType(MineCashItemValueType type, double value);

private:
    void SetCashIcon(CashType type);

    UiController* colorCtrl = nullptr;
    UiTransition* refreshAni = nullptr;
    double value = 0;
};
