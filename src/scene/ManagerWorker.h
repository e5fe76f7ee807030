#pragma once
#include "engine/time/Tween.h"
#include "scene/WorkerSpine.h"
#include "state/news/GameManagerInfo.h"

// The figure of the manager who stands at a station.
class ManagerWorker {
public:
    ~ManagerWorker() { SetManagerInfo(nullptr, nullptr, {}, 1); }
    void SetManagerInfo(const GameManagerInfo* info, Node* layer, Vec2 position, int direction); // null: nobody

private:
    void LeaveOldLook(Node* layer);
    void DropOldLook();

    WorkerSpine* spine = nullptr;
    WorkerSpine* old = nullptr; // what he looked like until now, behind him; mostly null
    Motion fading;
};
