#pragma once
#include "scene/GameBubbleInfo.h"
#include "scene/GameWorkerBase.h"
#include "scene/ManagerWorker.h"
#include "state/news/GameEventData.h"

class EntityUi;
class GameScene;

// A station of the mine: a miner tier, the elevator or the warehouse. It has a store, workers, perhaps a manager,
// and an overlay of the HUD. Its workers run on the mine's time, see GameScene::Advance().
class GameEntityCtrlBase {
public:
    GameEntityCtrlBase(GameScene& scene, AreaType area);
    virtual ~GameEntityCtrlBase();
    GameEntityCtrlBase(const GameEntityCtrlBase&) = delete;

    GameScene& scene;
    const GameTierInfo& Data() const { return data; }
    EntityUi* UI() const { return uiItem; } // null out of view or without a HUD
    GameWorkerBase* DefaultWorker() const { return workers.empty() ? nullptr : workers[0].get(); }
    const std::vector<std::unique_ptr<GameWorkerBase>>& Workers() const { return workers; }
    bool WorkerIsIdle() const { return DefaultWorker() && DefaultWorker()->IsIdle(); }
    virtual Vec2 ManagerPosition() const = 0; // world, as all places here
    virtual Vec2 UIPosition() const = 0;      // of its overlay
    virtual bool IsInScreen() const { return true; }

    // What the player and the rules change. With `isReset` a mine is entered: the store is taken from the save and the
    // workers begin anew; later on the scene's own count holds.
    void UpdateData(const GameSceneEntityParam& param, bool isReset);
    void UpdateWorkerProperty(const GameEntityPropInfo& prop);
    void SetMaxLevelUps(int levels);                   // that the player can pay for
    void SetManager(const Ref<GameManagerInfo>& info); // null: nobody
    void RefreshManager() { SetManager(data.bingdingManager); }
    void StartWork();              // whoever stands idle sets off
    void ActiveWorker(bool state); // the tutorial hides stations at first

    // The store
    double GetCurrentCash() const { return data.cashNum; }
    void SetStore(double ore);
    double SubCash(double num);                                        // what it really gave
    double Carried() const;                                            // by all its workers
    void AddStore(std::vector<SyncTierInfo>& list, double load) const; // with that load, as if it had arrived

    // Time
    DateTime NextTime() const { return nextTime; } // of the next thing that one of its workers does
    void Step();                                   // does it
    void ShiftTime(double seconds);
    void OnWorkerChanged(); // a worker begins something

    // Pictures
    virtual void Process(DateTime now, float dt); // every shown frame
    void ShowOutput();                            // every frame: tells the HUD what has come in and gone
    void MoveIntoScreen(bool state);
    void UpdateWorkerSkin();
    void ShowManagerOutputAnimation(const GameSpecialSkillEventData& skill);

protected:
    virtual std::unique_ptr<GameWorkerBase> CreateNewWorker() = 0;
    virtual void WorkerMoveEdge(float& idle, float& edge) const { idle = edge = 0; }
    virtual EntityUi* TakeUI() = 0;
    virtual void ReturnUI(EntityUi* ui) {}
    virtual int ManagerLayer() const = 0;
    void AddCash(double num);

    GameTierInfo data;

private:
    void FreshWorker();
    void FreshWorkerByManager();
    void ShowManager();

    std::vector<std::unique_ptr<GameWorkerBase>> workers;
    DateTime nextTime = DateTime::max();
    bool storeChanged = false, delivered = false; // since the HUD was told
    bool isShowing = false;                       // has figures and an overlay
    bool active = true;
    ManagerWorker manager;
    GameBubbleInfo bubble;
    EntityUi* uiItem = nullptr;
};
