#pragma once
#include "scene/GameBubbleInfo.h"
#include "scene/GameWorkerBase.h"
#include "scene/ManagerWorker.h"
#include "state/GameEventData.h"

class EntityUi;
class GameScene;
class MineEntityCalculator;

// A station of the mine: a miner tier, the elevator or the warehouse. It has a store, workers, perhaps a manager,
// and an overlay of the HUD. Its workers run on the mine's time, see GameScene::Advance().
class GameEntityCtrlBase {
public:
    GameEntityCtrlBase(GameScene& scene, AreaType area);
    virtual ~GameEntityCtrlBase();
    GameEntityCtrlBase(const GameEntityCtrlBase&) = delete;

    GameScene& scene;
    const GameTierInfo& Data() const { return data; }
    EntityUi* UI() const { return uiItem; }
    GameWorkerBase* DefaultWorker() const { return workers.empty() ? nullptr : workers[0].get(); }
    const std::vector<std::unique_ptr<GameWorkerBase>>& Workers() const { return workers; }
    bool WorkerIsIdle() const { return DefaultWorker() && DefaultWorker()->IsIdle(); }
    virtual Vec2 ManagerPosition() const = 0; // world, as all places here
    virtual Vec2 UIPosition() const = 0;      // where its overlay belongs
    virtual bool IsInScreen() const { return true; }

    // What the player or the rules change. With `isReset` a mine is entered: the store is taken from the save and the
    // workers begin anew; later on the scene's own count holds.
    void UpdateData(const GameSceneEntityParam& param, bool isReset);
    virtual void UpdateWorkerProperty(const GameEntityPropInfo& prop);
    void UpdateMaxLevelUps(const MineEntityCalculator& calc, double difficulty, double cash);
    void SetManager(const Ref<GameManagerInfo>& info); // null: nobody
    void RefreshManager() { SetManager(data.bingdingManager); }
    void StartWork(); // a tap: whoever stands idle sets off
    virtual void ActiveWorker(bool state); // the tutorial hides stations at first

    // The store
    double GetCurrentCash() const { return data.cashNum; }
    double SubCash(double num); // what it really gave
    void AddToChangeList(std::vector<SyncTierInfo>& list) { data.AddToChangeList(list); }
    double Carried() const;     // by all its workers

    // Time
    DateTime NextTime() const { return nextTime; } // of the next thing that one of its workers does
    void Step();                                   // does it
    void ShiftTime(double seconds);
    void OnWorkerChanged(); // a worker begins something

    // Pictures
    void Process(DateTime now, float dt); // every frame: what has changed becomes visible
    void MoveIntoScreen(bool state);
    void UpdateWorkerSkin();
    void ShowManagerOutputAnimation(const GameSpecialSkillEventData& skill);

protected:
    virtual std::unique_ptr<GameWorkerBase> CreateNewWorker() = 0;
    virtual void WorkerMoveEdge(float& idle, float& edge) const { idle = edge = 0; }
    virtual EntityUi* TakeUI() = 0;
    virtual void ReturnUI(EntityUi* ui) {}
    virtual int ManagerLayer() const = 0;
    void AddCash(double num); // into the store
    void FreshWorker(bool isReset);
    void FreshWorkerByManager();
    void ShowManager();
    void UpdateUIItem();
    void Close(); // no longer part of the mine

    GameTierInfo data;
    bool delivered = false; // something has come in since the last frame
    bool isShowing = false; // has figures and an overlay

private:
    GameBubbleInfo bubble;
    std::vector<std::unique_ptr<GameWorkerBase>> workers;
    ManagerWorker manager;
    EntityUi* uiItem = nullptr;
    DateTime nextTime = DateTime::max();
};
