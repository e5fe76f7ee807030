#pragma once
#include "screens/map/MapInfoPop.h"
#include "screens/map/MapMine.h"
#include "screens/map/MapSide.h"
#include "screens/map/MapSystemBtn.h"
#include "state/requests/MineRequests.h"

class MapJourney;
class MapWorkplace;

enum class MapButtonType {
    Expo = 0,
    Activity = 1,
    Research = 2,
    Collect = 3,
    Boss = 4,
    Land = 5,
    Badge = 6,
    Shop = 7,
    Collage = 8
};

// The world map: larger than the screen, dragged with one finger and zoomed with two. It holds the planets, the places
// that lead to other screens, and the bubble of a tapped mine. How it moves stands in MapMove.cpp.
class MapUI : public UiComponent, public IUICompBase {
public:
    void OnBuilt() override;
    void OnInit(UIWindow* window) override;
    void OnShown() override;
    void OnHide() override;
    void Refresh() override;
    void RefreshPrices() override;
    void Update(float dt, float now, int frame) override;
    void UpdatePerSecond(float now) override;
    bool Halt() override;

    MapSystemBtn* GetButtion(MapButtonType type) const { return btnList[size_t(type)]; }
    MapLockInfo* MainlandLock() const { return lockBtn; }
    UiComponent* NextTap(int mineId) const; // to enter or open a mine on a planet, or first of all the planet
    void DisplayPop(int mineId, float x, float y);
    void HidePop() { minePop->SetVisible(false); }
    int PopOf() const { return minePop->Visible() ? minePop->MineId() : 0; } // the mine whose bubble is open
    bool moveIsHide = false;                                                 // a side panel is open: the map stays where it is

    void MoveTo(const UiObject* place); // anything on it
    void MoveTo(float x, float y);
    void MoveToCurrentMine();
    bool IsInView(const UiObject& place) const; // anything on it
    void BringIntoView(const UiObject& place);  // the map glides only if it has to
    bool PriceIsRead(const UiObject& price);    // else it comes into view
    bool InMotion() const;                      // held by a finger, or still on its way
    bool WasTouched() const { return touched; } // since it was shown
    void Arrive();                              // out of the mine, to where the map is now
    Vec2 OnScreen(int mineId) const;            // where that mine lies now, or the edge nearest to it
    static constexpr float TravelSeconds = 0.5f;

private:
    void UnlockMap(const S2CUnlockMapResponse& reply);
    void ShowWhereToGo();
    const MapMine* FindMine(int mineId,
                            Vec2& place) const; // its planet and its place on the map; null for mines elsewhere
    const UiObject* WayInto(int mineId) const;
    Vec2 PlaceOf(int mineId) const; // on the map
    void PlacePop(Vec2 mine);
    bool ShowWhole(const UiObject& place);
    void ShowPlanet(const MapMine& planet);
    void LookAt(Vec2 place);
    void Glide(Vec2 step, float seconds);

    // --- moves ---
    static constexpr float TopBar = 150, BottomBar = 122; // of the hub, in front of the map
    void OnTouchBegan();
    void OnTouchMove(const EventData& step);
    void OnTouchEnd(const EventData& finger);
    void OnTouchScale(const EventData& apart);
    bool CheckMoveAble() const;
    void Move(Vec2 step);
    bool CheckEdge();
    void SetZoom(float scale);
    void ZoomAbout(Vec2 screen, float scale);
    void Yield(Vec2 beyond);

    std::vector<MapMine*> mapList; // in their order
    std::array<MapSystemBtn*, 9> btnList{};
    MapLockInfo* lockBtn = nullptr;
    MapInfoPop* minePop = nullptr;
    UiController* lockCtr = nullptr; // 1: the mainland is open
    MapJourney* journey = nullptr;
    MapWorkplace* workplace = nullptr;
    std::unique_ptr<MapSide> mapSide;
    std::array<bool, 4> edgeReached{};
    Vec2 speed;           // a second, once it is let go
    Vec2 beyond;          // how far it gives way past its end
    Vec2 checkedFor;      // the screen's size when its edges were looked after
    bool follows = false; // the finger that is down
    bool touched = false;
    bool coasting = false;
    double readFrom = 0; // by then a price that was hidden can have been read, in frame time
    Motion travel;
    Motion arrival; // out of a mine; a tap lets it go on
};
