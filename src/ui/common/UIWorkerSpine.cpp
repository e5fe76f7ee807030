/*
 * Shows a worker's skeleton inside a graph that the window provides. SetRoleConfig creates the
 * figure, so a holder and a role must come first; until then animation, direction and slot calls
 * do nothing. The figure belongs to the holder, and this class keeps only a pointer that Reset
 * drops.
 */
#include "ui/common/UIWorkerSpine.h"
#include "core/tables/SkinRows.h"
#include "rules/SkinLogic.h"
#include "scene/GameQuick.h"
#include "state/growth/CompSkin.h"
#include "state/save/LocalData.h"

// An empty string means that there is no animation for this pair, and Play then leaves the current
// one running. Walking in either direction is "go" in the warehouse but "idle" in the elevator,
// while a miner has "go" and "back".
static const char* AnimationOf(AreaType area, GameWorkerState state) {
    bool warehouse = area == AreaType::Warehouse;
    if (area == AreaType::Miner) {
        switch (state) {
        case GameWorkerState::Idle: return "idle";
        case GameWorkerState::WalkingToWork: return "go";
        case GameWorkerState::WalkingToUnload: return "back";
        case GameWorkerState::Working: return "mining";
        default: return "";
        }
    }
    if (area != AreaType::Elevator && !warehouse) return "";
    switch (state) {
    case GameWorkerState::Idle: return "idle";
    case GameWorkerState::WalkingToWork:
    case GameWorkerState::WalkingToUnload: return warehouse ? "go" : "idle";
    case GameWorkerState::Working: return "load1";
    case GameWorkerState::Unload: return "load2";
    }
    return "";
}

void UIWorkerSpine::CreateNodeNeeds(UiGraph* holder) {
    if (holder == graphNode) return;
    Clear();
    graphNode = holder;
}

void UIWorkerSpine::SetRoleConfig(const TableRoleSpine* role) {
    if (!role || !graphNode) return;
    // A role with the same spine keeps its node and changes only the skin, so the animation isn't
    // started anew. A different spine replaces the node.
    if (!worker || spine != role->Spine) {
        worker = static_cast<SkeletonNode*>(graphNode->SetNode(std::make_unique<SkeletonNode>(role->Spine)));
        spine = role->Spine;
        // The new node knows nothing of a scale set earlier, perhaps before there was a figure.
        SetScale(scale);
    }
    worker->skeleton.Skin(role->SkinName);
}

void UIWorkerSpine::SyncToCurrentMinerSkin(AreaType area) {
    SetRoleConfig(SkinLogic::GetSkinRoleRes(LocalData::GetComp<CompSkin>().GetUseSkin(area)));
}

void UIWorkerSpine::Play(AreaType area, GameWorkerState state) { Play(AnimationOf(area, state)); }

void UIWorkerSpine::Play(const std::string& animation) {
    if (worker && !animation.empty()) worker->skeleton.Play(animation, true);
}

void UIWorkerSpine::ChangeDirection(int dir) {
    if (worker) worker->skeleton.mirrored = dir < 0;
}

void UIWorkerSpine::SetPosition(float x, float y) {
    if (graphNode) graphNode->SetPosition(x, y);
}

void UIWorkerSpine::SetScale(float size) {
    scale = size;
    if (worker) worker->scale = {size, size};
}

void UIWorkerSpine::ChangeSlotToExploreStone() {
    if (worker) worker->skeleton.Slot("common/kuang", FindSprite(MinerSlotPic));
}

void UIWorkerSpine::ChangeSlotToCurrentMine(AreaType area) {
    // The stone pictures come from the running game scene, so without one the slot stays as it is.
    if (!worker || GameQuick::Disabled()) return;
    if (area == AreaType::Warehouse) worker->skeleton.Slot("kuang", FindSprite(GameQuick::Sprites().WarehouseStone));
    if (area == AreaType::Miner) worker->skeleton.Slot("common/kuang", FindSprite(GameQuick::Sprites().MinnerStone));
}

void UIWorkerSpine::SetVisible(bool visible) {
    if (worker) worker->visible = visible;
}

void UIWorkerSpine::Reset() {
    if (worker && graphNode) graphNode->SetNode(nullptr);
    worker = nullptr;
    spine.clear();
}

void UIWorkerSpine::Clear() {
    // Reset needs the holder to take the figure off, so the pointer goes last.
    Reset();
    graphNode = nullptr;
}
