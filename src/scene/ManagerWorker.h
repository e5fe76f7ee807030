#pragma once
#include "scene/WorkerSpine.h"
#include "state/GameManagerInfo.h"

// The figure of the manager who stands at a station; only there while the station is in view.
class ManagerWorker {
public:
    ~ManagerWorker() { SetManagerInfo(nullptr, nullptr, {}); }
    void SetManagerInfo(const GameManagerInfo* info, Node* layer, Vec2 position); // null: nobody

private:
    WorkerSpine* spine = nullptr;
};
