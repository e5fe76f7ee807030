#pragma once
#include "core/EventMgr.h"

// Hears what happens to the player's state and brings it into the scene. News of other mines are dropped.
class GameEventCtrl {
public:
    explicit GameEventCtrl(int mineId);
    ~GameEventCtrl();
    GameEventCtrl(const GameEventCtrl&) = delete;

private:
    template <class T> const T* News(const EventData& data) const; // null: not for this mine

    void OnWindowsChange();
    void OnEntityUpdate(const EventData& data);
    void OnNewFloorUpdate(const EventData& data);
    void OnManagerChange(const EventData& data);
    void OnManagerListChange(const EventData& data);
    void OnRemoveSuperBoss(const EventData& data);
    void OnStartWorker(const EventData& data);
    void UpdateWorkerProperty(const EventData& data);
    void OnSkinChanged(const EventData& data);
    void OnWarehouseOutput(const EventData& data);
    void OnSpecialSkill(const EventData& data);
    void OnManagerSkillReady(const EventData& data);
    void OnBoostChange();
    void OnCashUpdate(const EventData& data);
    void OnLanguageChange();

    const int mineId;
};
