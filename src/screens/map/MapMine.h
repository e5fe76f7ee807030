#pragma once
#include "engine/time/Tween.h"
#include "screens/map/MapLockInfo.h"
#include "screens/map/MineLabels.h"
#include "ui/UIWindow.h"

class MapMine;
class MapUI;
struct TableMine;

enum class MineBtnPlugin { Null = 0, Lock = 1, Info = 2 }; // which label a mine carries

// A mine on its planet: the button and the label below it.
struct MineBtnCtrl {
    UiButton* btn = nullptr;
    int mineId = 0;
    MapMine* CompRoot = nullptr; // holds the labels
    MineBtnPlugin state = MineBtnPlugin::Null;
    MapMineInfo* mapInfo = nullptr;
    MineLockInfo* mapLock = nullptr;
    MapMineInfoDisplayState here{}, elsewhere{}; // what its label shows while the player works there, and else

    void SetBtnPlugin(MineBtnPlugin plugin);
    void SetDisplayState();
    void SetMapInfoComp(float scale); // less to read on a map seen from afar
    void KeepReadable(float scale);
    void Tint(Color color);
    void Rise() const;    // it has just opened
    bool CanOpen() const; // it is for sale, and he can pay
    bool SignHolds(Vec2 p) const;
    Vec2 Place() const { return {btn->X(), btn->Y()}; }
};

// A planet with its mines. A closed one lies small and dark in the distance, with the price of the journey.
class MapMine : public UiComponent, public IUICompBase {
public:
    static constexpr float CompDisplayStateNumber = 1.2f; // up to this zoom labels show less
    static constexpr float LockCompStateNumber = 2;
    static constexpr Color RGBDark{142, 132, 184}, RGBLight{255, 255, 255};

    void SetMapId(int id, MapUI* map, const MapMine* before);
    void OnShown() override;
    void UpdatePerSecond(float now) override;
    void Refresh() override;
    void RefreshPrices() override;
    void SetMapInfoComp(float scale);
    void KeepReadable(float scale);

    int MapId() const { return mapId; }
    bool IsOpen() const;
    Vec2 PlaceOf(Vec2 inside) const; // on the world map; of an open planet where it is going to lie
    Vec2 Middle() const { return PlaceOf({Width() / 2, Height() / 2}); }
    float NameAbove() const { return banner->Y() - Height() / 2; } // where its name begins, from the middle
    const MineBtnCtrl* FindMine(int mineId) const;
    UiComponent* Lock() const { return lock; } // with the price of a closed planet
    const MineBtnCtrl* NextMine() const;       // to be opened; null when all are, or the planet is closed

    void Draw(Renderer& renderer, const Affine& world, float alpha) override;
    UiObject* HitTest(Vec2 p) override;

private:
    void ShowMapUnlockState();
    void ShowMapLockState();
    void OnClickAreaBtn(MineBtnCtrl& mine);
    void Approach(float nearness); // 0: closed, 1: open

    MapUI* mapUI = nullptr;
    std::vector<MineBtnCtrl> mineBtnStateList;
    MapLockInfo* lock = nullptr;
    UiObject *mapEffect = nullptr, *banner = nullptr;
    UiImage* planet = nullptr;
    Vec2 home, waiting; // its places: open, and closed, when it lies closer to the planet before
    Motion growth;
    int mapId = 0;
    bool shownOpen = false;
};
