#pragma once
#include "engine/anim/Skeleton.h"
#include "scene/GameBubbleInfo.h"
#include "scene/MineUtils.h"

// A speech bubble with an expression.
class GameWorkerBubble : public SkeletonNode {
public:
    GameWorkerBubble() : SkeletonNode(MineUtils::Eff_Bubble) { visible = false; }

    void Show(BubbleType type) { // None lets it fade; the same again changes nothing
        if (type == current) return;
        current = type;
        if (type == BubbleType::None) return;
        visible = true;
        alpha = 1;
        skeleton.Reset(); // it springs up from nothing, and doesn't blend with the last one
        skeleton.Play("animation" + std::to_string(int(type)), false);
    }
    bool IsOpen() const { return current != BubbleType::None; }
    void Hide() { // at once
        current = BubbleType::None;
        visible = false;
    }

protected:
    void Update(float dt) override {
        SkeletonNode::Update(dt);
        constexpr float FadeSeconds = 0.15f;
        if (current != BubbleType::None) return;
        alpha -= dt / FadeSeconds;
        if (alpha <= 0) visible = false;
    }

private:
    BubbleType current{};
};
