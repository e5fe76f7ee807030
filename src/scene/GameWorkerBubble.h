#pragma once
#include "engine/anim/Skeleton.h"
#include "scene/GameBubbleInfo.h"
#include "scene/MineUtils.h"

// A speech bubble with an expression.
class GameWorkerBubble : public SkeletonNode {
public:
    GameWorkerBubble() : SkeletonNode(MineUtils::Eff_Bubble) { visible = false; }

    void Show(BubbleType type) { // None hides it; the same again changes nothing
        if (type == current) return;
        current = type;
        visible = type != BubbleType::None;
        if (visible) skeleton.Play("animation" + std::to_string(int(type)), false);
    }
    void Hide() { Show(BubbleType::None); }

private:
    BubbleType current{};
};
