#pragma once
#include "core/Record.h"
#include "state/news/GameEventData.h"
#include "state/news/GameManagerInfo.h"

class GameScene;
struct GameTierInfo;

// The managers of the mine and the super managers, and the time of their skills. A skill ends here at its very moment,
// on screen or not, and what it has gathered is paid: overlays show it and send nothing of their own.
class ManagerCtrl {
public:
    explicit ManagerCtrl(GameScene& scene) : scene(scene) {}

    void InitWithData(const GameSceneParam& param);
    void InitCheckSpecialSkill(); // once they stand at their stations
    Ref<GameManagerInfo> GetManager(AreaType area, int id, bool isSuper) const;
    Ref<GameManagerInfo> GetManager(AreaType area, int tier) const; // who works there

    void Follow(const GameSceneParam& rules); // who there is, in which state his skill, and who works where

    // Skills
    DateTime NextTime() const { return nextTime; }            // when one pays or ends next
    void Step();                                              // that moment has come
    void SkipTime();                                          // what would have been paid until now is paid elsewhere
    bool SellAtOnce(const GameTierInfo& station, double ore); // false: no such skill runs there, the ore goes its usual way
    void PayHeld();                                           // what the piggy banks hold now

private:
    void FollowTeam(std::vector<Ref<GameManagerInfo>>& team, const std::vector<GameSceneManagerParam>& rules);
    void OnArrival(GameManagerInfo& info);
    void Leave(GameManagerInfo& info);
    void UpdateManagerState(const GameSceneManagerParam& data);
    void Refresh(GameManagerInfo& info, const GameSceneManagerParam& data);
    void OnStateChange(GameManagerInfo& info);
    void EndState(GameManagerInfo& info);
    void PayHeld(GameManagerInfo& info);
    void FindNextTime();

    GameScene& scene;
    std::vector<Ref<GameManagerInfo>> managers, superManagers;
    struct Income {
        Ref<GameManagerInfo> manager;
        DateTime next;
    };
    std::vector<Income> incomes; // skills that pay every few seconds
    DateTime nextTime = DateTime::max();
};
