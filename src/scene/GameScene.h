#pragma once
#include "core/constants/GameCfg.h"
#include "scene/CameraCtrl.h"
#include "scene/ElevatorCtrl.h"
#include "scene/ManagerCtrl.h"
#include "scene/MineAppearance.h"
#include "scene/MineTierCtrl.h"
#include "scene/WarehouseCtrl.h"
#include <functional>
#include <map>

enum class ReachedEdge { None = 0, Top = 1, Bottom = 2 };

// The mine that is being played: its stations, its looks, and its time.
class GameScene {
public:
    GameScene();
    ~GameScene();
    void EnterScene(const GameSceneParam& param);

    int MineId() const { return curMineId; }
    int MapId() const { return curMap; }
    MapType MineType() const { return curMapType; }
    enum CashType CashType() const { return curCashType; }
    double CashNum() const { return curCashNum; }
    int CurDepth() const { return curDepth; } // open tiers
    const GameSceneSkinParam& GetSkinInfo(AreaType area) { return skins[area]; }

    Node root;
    Node* Layer(int z); // the node for what lies at that depth, see MineUtils; made on first use
    CameraCtrl Camera;
    ManagerCtrl Manager;
    MineAppearance Appearance;
    WarehouseCtrl Warehouse;
    ElevatorCtrl Elevator;
    MineTierCtrl MineTier;
    GameEntityCtrlBase* GetEntityCtrl(AreaType area, int tierId); // null: no such station

    void Update(float dt); // every frame; a hidden mine goes on working
    void Draw(Renderer& renderer);

    // All stations and skills advance together, from one moment at which something happens to the next, so a minute in
    // one frame brings the same as a minute in thousands.
    void Advance(DateTime now);
    DateTime Now() const { return time; }                    // the moment being dealt with
    void SkipTime(const std::function<void()>& pay);         // work goes on from now; `pay` deals with what lies between
    void CountTrip(AreaType area) { trips[size_t(area)]++; } // for the missions
    // Whoever sells ore calls it: the stores are reported in the same frame, so that the save never holds ore and its price.
    void OnSold() { syncDt = MineUtils::SyncInterval; }
    void Settle(); // the player's state gets all that only the scene knows: ore on its way and in piggy banks

    // Looking around
    void Move(float distance, float time);
    void MoveToTop() { Move(Camera.Top() - Camera.Y(), MineUtils::FastMoveTime); }
    void MoveToBottom() { Move(ShaftEnd() - Camera.Y(), MineUtils::FastMoveTime); }
    void MoveToTier(AreaType area, int tierId);
    float ShaftEnd() const { return MineUtils::MineTierY(curDepth - 2); } // the top of the last tier
    ReachedEdge GetCurrentReachedEdge() const;
    // The camera's nearest height at which that station is clear of the bars, or the place where a tier will be.
    float HeightFor(AreaType area, int tierId) const;
    // Nothing is sold without his taps, and no button leads back up to them yet.
    bool NeedsHimAbove() const { return curDepth < GameCfg::DeepShaftTier && !Warehouse.Data().bingdingManager; }
    bool CanPayNextTier() const { return curCashNum >= MineTier.newFloor.data.unlockCost; }

private:
    void FollowRules();
    void FollowStation(const GameSceneEntityParam& data);
    void FollowWallet();
    void UpdateNewFloor(const GameSceneNewFloorParam& info);
    void UpdateAllAbleLevelUpgrade();
    void UpdateSkinInfo(const GameSceneSkinParam& param);
    void UpdateBoosts();
    void CheckTierDepthChange();

    void SkipTime(DateTime now);
    void OnCameraMoved();
    void CheckSyncTier(float dt);
    void ReportStores();
    void SendCounts();

    int curMineId = 0, curMap = 0, curDepth = 0;
    MapType curMapType{};
    enum CashType curCashType {};
    double curCashNum = 0;
    std::map<AreaType, GameSceneSkinParam> skins;
    std::map<int, Node*> layers;
    std::vector<GameEntityCtrlBase*> stations; // elevator, warehouse, tiers from the top
    DateTime time;
    int seenState = -1, seenFigures = -1, seenWallet = -1; // the counts of changes that the mine has followed
    int trips[4] = {};
    bool isBeingPaid = false; // for an absence
    double syncDt = 0;
    std::vector<SyncTierInfo> syncList, lastSyncList;
};
