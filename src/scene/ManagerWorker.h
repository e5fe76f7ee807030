#pragma once
#include "scene/WorkerSpine.h"
#include "state/news/GameManagerInfo.h"

// The figure of the manager who stands at a station.
class ManagerWorker {
public:
    ~ManagerWorker() { SetManagerInfo(nullptr, nullptr, {}, 1); }
    void SetManagerInfo(const GameManagerInfo* info, Node* layer, Vec2 position, int direction); // null: nobody

private:
    WorkerSpine* spine = nullptr;
};
