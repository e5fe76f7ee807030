#pragma once
#include "engine/ui/Ui.h"

// A figure of a station in the level-up window: now, and what the chosen levels add.
class MinerUpgradeRow : public UiLabel {
public:
    void OnBuilt() override;
    void SetItemData(const std::string& titleKey, const std::string& icon, int tile, const std::string& value,
                     const std::string& extra, bool grows);

private:
    UiController *tileCtr = nullptr, *extraCtr = nullptr;
    UiText* valueText = nullptr;
    UiLabel* extraLabel = nullptr;
};
