#pragma once
#include "core/constants/GameCfg.h"
#include "engine/ui/Ui.h"
#include "state/mines/MapRecords.h"
#include <algorithm>

// By how much a label grows to keep its size on the screen when the map is seen from far away.
inline float MapLabelSize(float mapScale) { return std::max(1.f, GameCfg::DefaultScale / mapScale); }

// A row of stars, one for each time the mine was rebuilt.
class MineStarLevel : public UiComponent {
public:
    void SetStar(int level) { NeedController("starCtr")->SetPage(level); }
};

// What an open mine's label shows besides its name.
enum class MapMineInfoDisplayState { None = 0, StarOnly = 1, CashOnly = 2, All = 3 };

// The label of an open mine: idle cash that waits there, stars, and what can be done about its next tier.
class MapMineInfo : public UiComponent {
public:
    void OnBuilt() override;
    void SetInfo(int id);
    void UpdateState();
    void Display(MapMineInfoDisplayState state) { displayCtr->SetPage(int(state)); }

private:
    UiController *displayCtr = nullptr, *barrierCtr = nullptr;
    UiText *nameTex = nullptr, *goldTex = nullptr;
    int mineId = 0;
};

// The label of the next mine to open, with its price.
class MineLockInfo : public UiComponent {
public:
    void OnBuilt() override;
    void SetInfo(int id);
    bool CanPay() const { return unlockCtr->Shows("payable"); }
    void ShowBig(bool big) { bigCtr->SetPage(big ? "big" : "small"); }

private:
    UiController *unlockCtr = nullptr, *bigCtr = nullptr;
};
