#pragma once
#include "state/mines/MapRecords.h"
#include "ui/UIWindow.h"
#include "ui/common/ButtonVideo.h"
#include "ui/common/Progress.h"

struct S2CAdBoostResponse;
struct S2CCollectCashResponse;

// An opened mine: the idle cash that waits there and what is left of its boost.
class PanelMineInfo : public UiComponent {
public:
    void OnBuilt() override;
    void FreshInfo(int mapId, const Ref<AreaInfo>& mine);
    void UpdateIdleCash();
    int mapId = 0;

private:
    MultiProgress* bar = nullptr;
    Ref<AreaInfo> areaInfo;
    bool isCurrentMine = false;
};

// The idle cash of a whole planet.
class PanelMineTotal : public UiComponent {
public:
    void SetInfo(const Ref<MapInfo>& map);
    void UpdateTotalGold();
    int mapId = 0;

private:
    Ref<MapInfo> map;
};

// Two videos: one collects the cash of a planet or of all, the other boosts their mines.
class BtnVideoList : public UiComponent, public IUICompBase {
public:
    void OnBuilt() override;
    void OnInit(UIWindow* window) override;
    void SetBtnInfo(int map) { mapId = map; } // 0: all planets
    void OnLanguageChange() override { ShowTitles(); }
    void ShowTitles();
    void ShowUse(); // grey where a video would bring nothing

private:
    std::vector<Ref<AreaInfo>> Mines() const;
    bool HasCash() const;
    bool CanBoost() const;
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
    void UpdatePerSecond(float now) override;
    void OnLanguageChange() override;

private:
    void FreshList();
    void FitRows();
    void UpdateMinesInfo(int mapId); // 0: of all planets
    void CollectCashRep(const S2CCollectCashResponse& reply);
    void AdBoostRep(const S2CAdBoostResponse& reply);

    UIWindow* hub = nullptr;
    UiList* list = nullptr;
    UiController* openAllCtr = nullptr;
    BtnVideoList* allLandBtn = nullptr;
};
