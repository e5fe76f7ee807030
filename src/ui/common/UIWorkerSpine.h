#pragma once
#include "core/constants/Enums.h"
#include "engine/anim/Skeleton.h"
#include "engine/ui/Ui.h"
#include "scene/GameWorkerBase.h"

struct TableRoleSpine;

// A worker of the mine as a figure inside a window, in a graph that holds it.
//     UIWorkerSpine worker(Need<UiGraph>("spine_node"));
//     worker.SyncToCurrentMinerSkin(AreaType::Miner);
//     worker.Play(AreaType::Miner, GameWorkerState::Working);
class UIWorkerSpine {
public:
    static constexpr const char* MinerSlotPic = "others/explore_stone";

    explicit UIWorkerSpine(UiGraph* holder = nullptr) : graphNode(holder) {}
    void CreateNodeNeeds(UiGraph* holder);
    void SetRoleConfig(const TableRoleSpine* role); // who is there already changes his clothes and goes on
    void SyncToCurrentMinerSkin(AreaType area);
    void Play(AreaType area, GameWorkerState state);
    void Play(const std::string& animation);
    void ChangeDirection(int dir); // 1: as drawn, to the right; -1: mirrored
    void SetPosition(float x, float y);
    void ChangeSlotToExploreStone();
    void ChangeSlotToCurrentMine(AreaType area);
    void OnShown() { SetVisible(true); }
    void OnHide() { SetVisible(false); }
    void SetVisible(bool visible);
    void Reset();               // takes the figure off; the holder stays
    void Clear();               // and lets the holder go
    void SetScale(float scale); // figures are 100 high by themselves

    UiGraph* GraphNode() const { return graphNode; }
    SkeletonNode* SpineTarget() const { return worker; }

private:
    UiGraph* graphNode;
    SkeletonNode* worker = nullptr; // owned by the holder
    std::string spine;
    float scale = 1;
};
