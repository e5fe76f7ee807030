/*
 * Marks each step of the day's chain as ahead, current or done, and stamps the one just finished.
 */
#include "screens/missions/MissionDiff.h"
#include "state/events/CompMission.h"
#include "state/save/LocalData.h"
#include "ui/UIConfig.h"

REGISTER_COMPONENT(MissionDiff)

void MissionDiff::OnBuilt() {
    for (int i = 1; i <= 4; i++) diffComps.push_back(Need<UiComponent>("diff" + std::to_string(i)));
}

void MissionDiff::UpdateMission() {
    enum { Ahead, Current, Done };
    auto& missions = LocalData::GetComp<CompMission>();
    auto& list = missions.missionList;
    // When the current mission isn't in the list, this equals list.size(), and each step counts as
    // done.
    auto current = size_t(std::find(list.begin(), list.end(), missions.GetCurMission()) - list.begin());
    for (size_t i = 0; i < diffComps.size(); i++) {
        auto* state = diffComps[i]->NeedController("state");
        int page = i < current || current == list.size() ? Done : i == current ? Current : Ahead;
        // Must read the old page before SetPage replaces it.
        if (page == Done && state->Page() == Current) diffComps[i]->NeedTransition("stamp")->Play();
        state->SetPage(page);
    }
}
