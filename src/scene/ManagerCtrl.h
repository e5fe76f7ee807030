#pragma once
#include "state/GameEventData.h"
#include "state/GameManagerInfo.h"
#include "core/Record.h"

class GameScene;

// The managers of the mine and the super managers, and the time of their skills. A skill ends here at its very moment,
// on screen or not, and whatever it still holds is paid; overlays only show it and send nothing of their own.
class ManagerCtrl {
public:
    explicit ManagerCtrl(GameScene& scene) : scene(scene) {}

    void InitWithData(const GameSceneParam& param);
    bool HasSuperManager() const { return !superManagers.empty(); }
    Ref<GameManagerInfo> GetManager(AreaType area, int id, bool isSuper) const;
    Ref<GameManagerInfo> GetManager(AreaType area, int tier) const; // who works there

    void UpdateManager(const GameUpdateManagerEventData& news);
    void UpdateManagerState(const std::vector<GameSceneManagerParam>& list);
    void SetManager(int tier, const GameSceneManagerParam& data);
    void RevocationManager(AreaType area, int tier);
    void UnHireManager(AreaType area, bool isSuper, int id);

    DateTime NextTime() const { return nextTime; } // when a skill pays or ends next
    void Step();
    void PayHeld(); // what the piggy banks hold now

private:
    void Hire(const GameSceneManagerParam& data);
    void Add(const GameSceneManagerParam& data);
    void Refresh(GameManagerInfo& info, const GameSceneManagerParam& data);
    void OnStateChange(GameManagerInfo& info);
    void EndState(GameManagerInfo& info);
    void PayHeld(GameManagerInfo& info);
    void FindNextTime();

    GameScene& scene;
    std::vector<Ref<GameManagerInfo>> managers, superManagers;
    DateTime nextTime = DateTime::max();
};
