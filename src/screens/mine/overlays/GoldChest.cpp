/*
 * Plays the fall of a gold chest and opens the reward window on a tap, handing over the figures
 * that PlayAni stored when the chest fell.
 */
#include "screens/mine/overlays/GoldChest.h"
#include "core/constants/UIId.h"
#include "engine/anim/Skeleton.h"
#include "rules/Calculation.h"
#include "ui/UIManager.h"
#include "ui/WindowParams.h"

REGISTER_COMPONENT(GoldChest)

void GoldChest::OnBuilt() {
    spineNode = Need<UiGraph>("spine_btn/spine_node");
    chest = static_cast<SkeletonNode*>(spineNode->SetNode(std::make_unique<SkeletonNode>("ani/goldDrop/DropGold")));
    Need<UiButton>("spine_btn")->onClick.Set([this] { OnClickBox(); });
}

void GoldChest::PlayAni(int count) {
    curCount = count;
    auto* mine = Calculation::I().Current().mine;
    // Read once per fall, so a later tap still passes this rate; 0 without a current mine.
    curIdleCashPer = mine ? mine->IdleCashPerSecond() : 0;
    chest->skeleton.Play("drop", false);
    chest->skeleton.Queue("idle", true);
}

void GoldChest::OnClickBox() { UIManager::I().ShowUI(UIId::GoldRewardPop, GoldDropParam{curIdleCashPer, curCount}); }
