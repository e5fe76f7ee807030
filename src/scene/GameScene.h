#pragma once
#include "scene/CameraCtrl.h"
#include "scene/ElevatorCtrl.h"
#include "scene/ManagerCtrl.h"
#include "scene/MineAppearance.h"
#include "scene/MineTierCtrl.h"
#include "scene/WarehouseCtrl.h"
#include <map>

enum class ReachedEdge { None = 0, Top = 1, Bottom = 2 };

// The mine that is being played: its stations, its looks, and its time.
class GameScene {
public:
    GameScene();
    ~GameScene();
    void EnterScene(const GameSceneParam& param);

    // What it shows
    int MineId() const { return curMineId; }
    int MapId() const { return curMap; }
    MapType MineType() const { return curMapType; }
    ::CashType CashType() const { return curCashType; }
    double CashNum() const { return curCashNum; }
    int CurDepth() const { return curDepth; } // open tiers
    const GameSceneSkinParam& GetSkinInfo(AreaType area) const { return skins.at(area); }

    Node root;
    Node* Layer(int z); // a node under the root for what lies at that depth, see MineUtils; made on first use
    CameraCtrl Camera;
    ManagerCtrl Manager;
    MineAppearance Appearance;
    WarehouseCtrl Warehouse;
    ElevatorCtrl Elevator;
    MineTierCtrl MineTier;

    // Every frame. A hidden mine goes on working.
    void Update(float dt, bool showing);
    void Draw(Renderer& renderer);

    // Time. All stations and skills advance together, from one moment at which something happens to the next, so a
    // minute in one frame brings the same as a minute in thousands.
    DateTime Now() const { return time; } // the moment being dealt with
    void Advance(DateTime now);
    void SkipTime(DateTime now); // work goes on from now; what lies between is paid elsewhere
    void CountTrip(AreaType area) { trips[int(area)]++; } // for the missions
    void Settle(); // leaves nothing in the scene alone: held ore is paid, stores and loads go into the save

    // News of the player's state
    GameEntityCtrlBase* GetEntityCtrl(AreaType area, int tierId);
    void UpdateEntityData(const GameSceneEntityParam& data);
    void UpdateManagerList(const std::vector<GameSceneManagerParam>& list);
    void UpdateNewFloor(const GameSceneNewFloorParam& info);
    void UpdateAllAbleLevelUpgrade(double cash);
    void UpdateSkinInfo(const GameSceneSkinParam& param);

    // Looking around
    void Move(float distance, float time);
    void MoveToTop();
    void MoveToBottom() { MoveToTier(AreaType::Miner, MineTier.Count()); }
    void MoveToTier(AreaType area, int tierId);
    ReachedEdge GetCurrentReachedEdge() const;

private:
    void OnCameraMoved();
    void CheckTierDepthChange();
    void CheckSyncTier(float dt);
    void SendStores(bool withLoads);

    int curMineId = 0, curMap = 0, curDepth = 0;
    MapType curMapType{};
    ::CashType curCashType{};
    double curCashNum = 0;
    std::map<AreaType, GameSceneSkinParam> skins;
    std::map<int, Node*> layers;
    std::vector<GameEntityCtrlBase*> stations; // warehouse, elevator, tiers from the top
    DateTime time;
    int trips[4] = {};
    double syncDt = 0;
    std::vector<SyncTierInfo> syncList;
};
