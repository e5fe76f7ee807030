#pragma once
#include "engine/gfx/Node.h"

// A streak behind a fast worker, from where it appeared to where he is now. It fades, and ends when he turns back.
class TrialEffect : public SpriteNode {
public:
    void Init(Color color, const char* type, Node* worker, bool flipX, bool flipY);
    void UpdateLife(); // every frame
    bool IsOver() const { return over; }

private:
    const Node* target = nullptr;
    Vec2 direction;     // where he goes
    Vec2 anchor, start; // his back, from his place; where that was at first
    float opacity = 0;  // at first
    float way = 0;      // px since then
    float age = 0;      // seconds
    bool over = false;
};

struct TrialPool {
    static constexpr const char* Miner = "MinerTrial";
    static constexpr const char* Warehouse = "WarehouseTrial";
    static constexpr const char* Elevator = "ElevatorTrial";
    // Beside the worker's node; `flipX`: he looks right, `flipY`: he goes up.
    static TrialEffect* GetTrial(Color color, const char* type, Node* worker, bool flipX, bool flipY);
    static void ReturnTrial(TrialEffect* trial);
};
