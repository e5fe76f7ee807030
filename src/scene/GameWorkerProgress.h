#pragma once
#include "engine/gfx/Node.h"
#include "scene/MineUtils.h"
#include <algorithm>

// The bar over a worker that fills while he works.
class GameWorkerProgress : public Node {
public:
    GameWorkerProgress() {
        visible = false;
        Make<SpriteNode>(MineUtils::WorkerProgressBarBg);
        bar = Make<SpriteNode>(MineUtils::WorkerProgressBar);
        width = bar->sprite ? bar->sprite->w : 100;
    }
    void ShowProgress(double percent) {
        visible = true;
        float part = float(std::clamp(percent, 0.0, 1.0));
        bar->scale.x = part;
        bar->position.x = (part - 1) * width / 2; // grows from the left
    }
    void Hide() { visible = false; }

private:
    SpriteNode* bar = nullptr;
    float width = 0;
};
