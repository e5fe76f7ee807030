#pragma once
#include "core/constants/Enums.h"
#include "ui/UIWindow.h"
#include <array>

class GuideArrow;
class MineEntityCalculator;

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

    static double OutputOf(const MineEntityCalculator& station);

private:
    static const MineEntityCalculator* Vacancy(); // null: everybody has a manager
    static bool IsMaxed(AreaType type);
    static bool NeedsNewTier();
    void OnTouch();

    AreaType areaType = AreaType::None; // proposed
    int vacantTier = 0;                 // it needs a manager there; 0: a level
    bool dig = false;                   // it needs a new tier instead
    UiController* btnCtr = nullptr;
    UiText* txtTips = nullptr;
    UiButton* btnArea = nullptr;
    GuideArrow* arrow = nullptr;
};
