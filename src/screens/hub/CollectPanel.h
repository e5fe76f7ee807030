#pragma once
#include "state/mines/MapRecords.h"
#include "ui/UIWindow.h"
#include "ui/common/ButtonVideo.h"
#include "ui/common/Progress.h"

struct S2CCollectCashResponse;

// An opened mine: the idle cash that waits there and what is left of its boost.
class PanelMineInfo : public UiComponent {
public:
    void OnBuilt() override;
    void SetMine(int id);
    void UpdateIdleCash();

private:
    MultiProgress* bar = nullptr;
    int mineId = 0;
};

// The idle cash of a whole planet.
class PanelMineTotal : public UiComponent {
public:
    void SetPlanet(int id);
    void UpdateTotalGold();

private:
    int mapId = 0;
};

// Two videos: one collects the cash of a planet or of all, the other boosts their mines.
class BtnVideoList : public UiComponent, public IUICompBase {
public:
    void OnBuilt() override;
    void OnInit(UIWindow* window) override;
    void SetBtnInfo(int map) { mapId = map; } // 0: all planets
    void Refresh() override;
    void ShowUse(); // grey where a video would bring nothing

private:
    std::vector<Ref<AreaInfo>> Mines() const;
    const char* WhyNothingToCollect() const; // null: there is something
    const char* WhyNothingToBoost() const;
    static bool Explain(const char* why); // false
    void OnCollectVideoSucceed();
    void OnUpAllVideoSucceed();
    ButtonVideo *btnVideo = nullptr, *btnUpAll = nullptr;
    int mapId = 0;
};

// The hub's side panel with all idle cash. OnShow as it slides in, OnHide as it has slid out or the hub hides.
class CollectPanel : public UiComponent, public IUICompBase {
public:
    void OnBuilt() override;
    void OnInit(UIWindow* window) override;
    void OnShow();
    void OnHide() override;
    void Refresh() override;
    void UpdatePerSecond(float now = 0) override;

private:
    void Build();
    void ShowPlanet(int id);
    void FitRows();
    void CollectCashRep(const S2CCollectCashResponse& reply);

    UIWindow* hub = nullptr;
    UiList* list = nullptr;
    UiController* openAllCtr = nullptr;
    BtnVideoList* allLandBtn = nullptr;
};
