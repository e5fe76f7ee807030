#pragma once
#include "state/news/GameManagerInfo.h"
#include "state/news/GameSceneParam.h"
#include "state/requests/Records.h"

// The live figures of a station: its level, workers, store and manager.
struct GameTierInfo : GameEntityPropInfo {
    AreaType area = AreaType::None;
    int tierId = 1;
    int level = 0;
    double cashNum = 0; // ore in its store
    Ref<GameManagerInfo> bingdingManager;
    bool opened = false;
    int depth = 0;       // tiers that the elevator serves
    int maxLevelUps = 0; // levels that the player can pay for now

    void SetProperty(const GameSceneEntityParam& param); // all but the manager
    void SetWorkerProperty(const GameEntityPropInfo& prop) { static_cast<GameEntityPropInfo&>(*this) = prop; }
    void AddCash(double num);
    double SubCash(double num); // what it really gave
    bool IsManagerSkillUsing() const { return bingdingManager && bingdingManager->CheckState(GameManagerState::USING); }
    bool IsManagerSkillUsing(SkillEffectType type) const { return IsManagerSkillUsing() && bingdingManager->skillType == type; }
};
