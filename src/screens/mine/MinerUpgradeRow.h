#pragma once
#include "core/constants/Enums.h"
#include "engine/time/Tween.h"
#include "engine/ui/Ui.h"

struct GameEntityUIPropInfo;

// A figure of a station in the level-up window: now, and what the chosen levels add.
class MinerUpgradeRow : public UiLabel {
public:
    // All figures of such a station; no `more` at the top level. It is grey where it brings the mine nothing.
    static void ShowAll(UiList& list, AreaType area, const GameEntityUIPropInfo& now, const GameEntityUIPropInfo* more,
                        bool pays = true);
    // A milestone: the rows bounce one after the other, and the output says how many times it has become.
    static void Cheer(UiList& list, double times);
    // What they show on the way there, from 0 to 1.
    static void ShowBetween(UiList& list, AreaType area, const GameEntityUIPropInfo& before, const GameEntityUIPropInfo& now,
                            float share);
    void OnBuilt() override;

private:
    void SetItemData(const std::string& titleKey, const std::string& icon, int tile, const std::string& value,
                     const std::string& extra, const char* extraPage);

    UiController *tileCtr = nullptr, *extraCtr = nullptr;
    UiText* valueText = nullptr;
    UiLabel* extraLabel = nullptr;
    Motion bounce;
};
