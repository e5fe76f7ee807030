#pragma once
#include "scene/GameWorkerBase.h"

class WarehouseCtrl;

// A carrier: fetches ore from the elevator's store and sells it at the warehouse.
class WarehouseWorker : public GameWorkerBase {
public:
    WarehouseWorker(WarehouseCtrl& warehouse, int idx);

    static constexpr const char* SLOT_NAME = "kuang";
    static const char* AnimationNameOfState(GameWorkerState state, SkillEffectType skill);
    bool GetsOre() const; // he loads, and there is some left for him

protected:
    void BeginCycle() override;
    void OnWorkerMoveEnd() override;
    void OnWorkerWorkEnd() override;
    std::string_view AnimationName() const override;
    bool Waits() const override { return racesInVain; }
    int Direction() const override; // right to the warehouse
    int Layer() const override { return MineUtils::Z_WAREHOUSE + MineUtils::Z_WAREHOUSE_WORKER; }
    Vec2 BubblePosition() const override { return {0.28f, 0.9f}; }
    float BarGap() const override { return 8; }                             // he bends over his barrow
    float LabelHeight() const override { return barHeight * 0.01f + 0.2f; } // he still carries while he unloads
    void OnDress(const GameSceneSkinParam& skin) override;
    void OnShow(DateTime now) override;
    Trail TrailKind() const override;

private:
    void BringBack();

    WarehouseCtrl& warehouse;
    double destLoadNum = 0; // what he means to take
    // The elevator had nothing for him, and he is so fast that one would see him flicker to and fro.
    bool racesInVain = false;
};
