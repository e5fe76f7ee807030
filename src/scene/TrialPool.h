#pragma once
#include "engine/gfx/Node.h"

// A fading trail behind a fast worker, from where it appeared to where he is now.
class TrialEffect : public SpriteNode {
public:
    void UpdateLife() {} // every frame
    bool IsOver() const { return true; }
};

struct TrialPool {
    static constexpr const char* Miner = "MinerTrial";
    static constexpr const char* Warehouse = "WarehouseTrial";
    static constexpr const char* Elevator = "ElevatorTrial";
    // Beside the worker's node; null when there is none of that kind.
    static TrialEffect* GetTrial(Color color, const char* type, Node* worker, bool flipX, bool flipY) { return nullptr; }
    static void ReturnTrial(TrialEffect* trial) {}
};
