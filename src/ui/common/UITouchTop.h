#pragma once
#include "engine/anim/Skeleton.h"
#include "engine/ui/Ui.h"

// A small flourish where a finger touches the screen.
class ClickSpineNode : public UiGraph {
public:
    ClickSpineNode();
    bool IsPlaying = false;
    void Play(Vec2 at);

private:
    SkeletonNode* animation = nullptr;
};

// The layer that holds them, above every window.
class UITouchTop : public UiComponent {
public:
    void Init();
    void Update();
    void ShowClickAnimation(Vec2 at);

private:
    std::vector<ClickSpineNode*> freeNodes, usingNodes;
};
