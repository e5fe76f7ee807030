#pragma once
#include "state/news/GameSceneParam.h"
#include <functional>
#include <initializer_list>
#include <utility>

// A manager in the scene, with the state of its skill. New states come from the rules; it only tells how
// long the present one still lasts.
struct GameManagerInfo {
    int id = 0;
    bool isSuper = false;
    AreaType areaType{};
    int targetTier = 0; // where it works, 0: nowhere
    int skillId = 0;
    SkillEffectType skillType = NoEffect;
    double skillValue = 1;
    double heldOre = 0;    // kept by a piggy-bank skill while it runs
    double holdingNum = 0; // what it is worth, with the boosts of its time
    GameManagerState state{};
    DateTime stateStartTime;
    double stateNeedTime = 0;
    std::string spineName, skinName;
    std::function<void(GameManagerInfo&)> OnStateChange;

    GameManagerInfo() = default;
    explicit GameManagerInfo(const GameSceneManagerParam& data);
    bool IsAs(const GameSceneManagerParam& data) const;
    void RefreshData(const GameSceneManagerParam& data); // skill time and strength; who it is stays
    void SetState(GameManagerState st, bool checkDifferent);
    void AddHolding(double ore, double factor = 1) {
        if (!(ore > 0)) return;
        heldOre += ore;
        holdingNum += ore * factor;
    }
    double TakeHolding() { return heldOre = 0, std::exchange(holdingNum, 0); }
    bool IsInArea(AreaType area, int tier) const { return areaType == area && targetTier == tier; }
    bool CheckState(GameManagerState st) const { return state == st; }
    bool CheckHasState(std::initializer_list<GameManagerState> states) const;
    double GetStateLeftTime() const; // seconds, negative when over
};
