#pragma once
#include "rules/MineAdvice.h"
#include "ui/UIWindow.h"

// Compares what the miners, the elevator and the warehouse move each second, says what the mine needs next, and leads there.
class OutputStatisticsNode : public UiComponent, public IUICompBase {
public:
    void OnBuilt() override;
    void OnShown() override;
    void RefreshPrices() override { SetInfo(); } // what he can pay counts

    static std::string HoldsBack(AreaType area, int tier); // says so
    static std::string Vacancy(AreaType area, int tier);

private:
    void SetInfo();
    std::string Reason() const;
    void OnTouch();

    MineAdvice advice;
    UiController* btnCtr = nullptr;
    UiText* txtTips = nullptr;
    UiButton* btnArea = nullptr;
};
