#pragma once
#include "state/mines/MapPart.h"

struct CompActivity;
struct NetMessageBase;
struct RewardInfo;

// The mine that is open during a fair: one run with tasks, whose rewards the player claims afterwards.
struct FairMine : MapPart {
    using MapPart::MapPart;
    bool EnterActivityArea(int areaId, NetMessageBase& rep);
    void CheckActivityTask();
    bool CheckTaskFinish(int id) const;
    bool GetActivityReward(int id, bool isAuto, NetMessageBase& rep);
    std::vector<RewardInfo> RewardListToBag(CompActivity& actComp, int id, bool showPop, bool clearData);
};
