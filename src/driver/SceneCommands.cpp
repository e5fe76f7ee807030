/*
 * Turns the entered mine into nested JSON for the command scene. The elevator, the warehouse and
 * the opened tiers go through station, which lists their workers and adds the manager if there is
 * one. Nothing is changed and no frame is played, so the reply shows what the last frame left
 * behind.
 */
#include "driver/Commands.h"
#include "scene/GameQuick.h"

// The mine as the scene runs it.

static const char* nameOf(GameWorkerState state) {
    // The enum's value is the index, so names and enum must be kept in the same order.
    static constexpr const char* names[] = {"idle", "to_work", "to_unload", "working", "unloading"};
    return names[int(state)];
}

static json manager(const GameManagerInfo& info) {
    static constexpr const char* states[] = {"none", "ready", "using", "cooldown"};
    json out = {{"id", info.id}, {"state", states[int(info.state)]}, {"skill", int(info.skillType)}};
    // The time left is told just for the two states that run out; elsewhere the key is absent, not
    // 0.
    if (info.CheckHasState({GameManagerState::USING, GameManagerState::COOLDOWN})) out["left"] = info.GetStateLeftTime();
    if (info.holdingNum > 0) out["holds"] = info.holdingNum;
    return out;
}

static json station(const GameEntityCtrlBase& station) {
    auto& data = station.Data();
    json out = {{"level", data.level}, {"store", data.cashNum}, {"affordable", data.maxLevelUps}, {"workers", json::array()}};
    for (auto& worker : station.Workers())
        out["workers"].push_back({{"state", nameOf(worker->State())}, {"load", worker->HoldingNum()}, {"worn", worker->Worn()}});
    if (data.bingdingManager) out["manager"] = manager(*data.bingdingManager);
    return out;
}

static Command scene("scene", [](GameApp&, Words&, json& reply) {
    auto scene = GameQuick::Scene();
    if (!scene) throw CommandError("no mine is entered");
    reply["mine"] = scene->MineId();
    reply["showing"] = GameQuick::IsShowing();
    reply["camera"] = scene->Camera.Y();
    reply["elevator"] = station(scene->Elevator);
    reply["warehouse"] = station(scene->Warehouse);
    reply["tiers"] = json::array();
    for (auto& tier : scene->MineTier.Tiers())
        if (tier->Data().opened) reply["tiers"].push_back(station(*tier));
    auto& next = scene->MineTier.newFloor.data;
    // When no further tier can be opened, next_tier is missing from the reply.
    if (next.IsTierIdAble())
        reply["next_tier"] = {{"tier", next.tierId}, {"cost", next.unlockCost}, {"barrier", int(next.state)}};
});
