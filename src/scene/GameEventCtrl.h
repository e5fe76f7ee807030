#pragma once
#include "core/EventMgr.h"

// Hears what happens once in the mine: a tap, a sale, a skill that pays. News of other mines are dropped.
class GameEventCtrl {
public:
    explicit GameEventCtrl(int mineId);
    ~GameEventCtrl();
    GameEventCtrl(const GameEventCtrl&) = delete;

private:
    template <class T> const T* News(const EventData& data) const; // null: not for this mine

    void OnWindowsChange();
    void OnStartWorker(const EventData& data);
    void OnWarehouseOutput(const EventData& data);
    void OnSpecialSkill(const EventData& data);
    void OnManagerSkillReady(const EventData& data);
    void OnLanguageChange();

    const int mineId;
};
