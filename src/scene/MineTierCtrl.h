#pragma once
#include "scene/GameEntityCtrlBase.h"
#include "scene/NewFloorCtrl.h"
#include <array>

// One tier with its miners.
class MineSingleTier : public GameEntityCtrlBase {
public:
    MineSingleTier(GameScene& scene, int index);

    const int index; // from 0, the highest
    int TierId() const { return index + 1; }
    float Bottom() const { return MineUtils::MineTierY(index); } // world y
    float Top() const { return MineUtils::MineTierY(index - 1); }
    float StoneWidth() const; // px, of the rock face at the right; miners eat it away with every level

    Vec2 ManagerPosition() const override;
    Vec2 UIPosition() const override;
    bool IsInScreen() const override;
    void Unload(double num); // a miner is back

protected:
    std::unique_ptr<GameWorkerBase> CreateNewWorker() override;
    void WorkerMoveEdge(float& idle, float& edge) const override;
    EntityUi* TakeUI() override;
    void ReturnUI(EntityUi* ui) override;
    int ManagerLayer() const override;
};

// All tiers, open or not, and the place of the next one.
class MineTierCtrl {
public:
    explicit MineTierCtrl(GameScene& scene);

    const std::vector<std::unique_ptr<MineSingleTier>>& Tiers() const { return tiers; }
    MineSingleTier* GetTier(int tierId) const; // null outside of the shaft
    int Count() const { return tierCount; }    // open ones
    float Bottom() const;                      // the camera's lowest height worth looking at
    NewFloorCtrl newFloor;

    void InitWithData(const std::vector<GameSceneEntityParam>& entities); // the miners among them
    void UpdateData(const GameSceneEntityParam& param);
    void OnMineTierScrolled();         // gives figures and overlays to the tiers in view only
    void Expect(float from, float to); // the view is on its way: no manager follows later

private:
    void UpdateCount();

    GameScene& scene;
    std::vector<std::unique_ptr<MineSingleTier>> tiers;
    int tierCount = 0;
};
