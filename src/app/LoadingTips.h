#pragma once
#include "core/constants/GameCfg.h"
#include "engine/ui/Ui.h"

// The hints below the loading bar, one after another. Who waits longer gets to see others.
class LoadingTips {
public:
    void Start(UiText* where) {
        text = where;
        total = 0;
        Show(0, 0);
    }

    void Update(float dt) {
        total += dt;
        shown += dt;
        if (shown <= GameCfg::LoadingTipInterval) return;
        auto& groups = GameCfg::LoadingTips;
        bool later = group + 1 < groups.size() && float(groups[group + 1].time) < total;
        if (later) Show(group + 1, 0);
        else Show(group, (index + 1) % groups[group].text.size());
    }

private:
    void Show(size_t newGroup, size_t newIndex) {
        group = newGroup;
        index = newIndex;
        shown = 0;
        text->SetKey(GameCfg::LoadingTips[group].text[index]);
    }

    UiText* text = nullptr;
    size_t group = 0, index = 0;
    float shown = 0, total = 0; // seconds: the present hint, all of them
};
