#pragma once
#include "engine/ui/Ui.h"

// The day's four missions as steps on a way.
class MissionDiff : public UiComponent {
public:
    void OnBuilt() override;
    void UpdateMission();

private:
    std::vector<UiComponent*> diffComps;
};
