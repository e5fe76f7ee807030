/*
 * Holds the scene's copy of a manager: IsAs tells whether new data differ in skill state, times or
 * strength, and RefreshData takes them over, reporting a change of state through OnStateChange.
 */
#include "state/news/GameManagerInfo.h"
#include <algorithm>

GameManagerInfo::GameManagerInfo(const GameSceneManagerParam& data)
    : id(data.managerId), isSuper(data.isSuper), areaType(data.area), skillId(data.skillId), skillType(data.skillType),
      skillValue(data.skillValue), state(data.state), stateStartTime(data.stateStartTime), stateNeedTime(data.stateNeedTime),
      spineName(data.spineName), skinName(data.skinName) {}

bool GameManagerInfo::IsAs(const GameSceneManagerParam& data) const {
    return state == data.state && stateStartTime == data.stateStartTime && stateNeedTime == data.stateNeedTime &&
           skillValue == data.skillValue;
}

void GameManagerInfo::RefreshData(const GameSceneManagerParam& data) {
    stateStartTime = data.stateStartTime;
    stateNeedTime = data.stateNeedTime;
    skillValue = data.skillValue;
    // Last, so that whoever listens to OnStateChange already sees the new times and strength.
    SetState(data.state, true);
}

void GameManagerInfo::SetState(GameManagerState st, bool checkDifferent) {
    bool changed = st != state;
    state = st;
    if (!changed || !checkDifferent) return;
    // What was held belongs to the state that has ended; it is dropped before the callback, which
    // therefore finds nothing in it.
    TakeHolding();
    if (OnStateChange) OnStateChange(*this);
}

bool GameManagerInfo::CheckHasState(std::initializer_list<GameManagerState> states) const {
    return std::find(states.begin(), states.end(), state) != states.end();
}

double GameManagerInfo::GetStateLeftTime() const { return stateNeedTime - (DateTime::now() - stateStartTime); }
