#pragma once
#include "core/constants/Enums.h"
#include "ui/UIWindow.h"
#include <array>

class GuideArrow;

struct AreaOutput {
    AreaType type{};
    double perSecond = 0;
};

// Compares what the miners, the elevator and the warehouse move each second and offers
// to level up the stage that holds the others back.
class OutputStatisticsNode : public UiComponent, public IUICompBase {
public:
    void OnBuilt() override;
    void SetInfo();
    void OnShown() override;
    void OnHide() override;

    // The stages by output, the weakest first.
    static std::array<AreaOutput, 3> SortedOutputs();

private:
    static bool IsMaxed(AreaType type);
    void OnTouch();

    AreaType areaType = AreaType::None; // proposed
    UiController* btnCtr = nullptr;
    UiText* txtTips = nullptr;
    UiButton* btnArea = nullptr;
    GuideArrow* arrow = nullptr;
};
