#pragma once
#include "state/requests/Records.h"
#include "state/save/IUserComp.h"

struct NetMessageBase;

enum class ExploreState { None = 0, Idle = 1, Running = 2, Finish = 3, TimeLimit = 4 };

struct ExploreInfo {
    int id = 0;
    DateTime startTime; // moved back by speed-ups
    ExploreState exploreState{};
    int speedTime = 0; // speed-ups used
    FIELDS(ExploreInfo, id, startTime, exploreState, speedTime)
};

// An offered expedition with the rewards it will bring.
struct RandomExploreList {
    int exploreId = 0;
    std::vector<RewardInfo> rewardInfos;
    FIELDS(RandomExploreList, exploreId, rewardInfos)
};

// Expeditions: the offers, the running one and the daily counts.
struct CompExplore : IUserComp {
    DateTime exploreDate; // of the last start
    int exploreTime = 0;  // started on that day
    Ref<ExploreInfo> curExploreInfo;
    std::vector<int> randomIds; // older saves: offers without rewards
    int resetNum = 0;
    DateTime resetTime;
    std::vector<Ref<RandomExploreList>> randomExploreLists;
    bool popExploreNotice = false;
    std::vector<RewardInfo> owed; // until the log-in, by an expedition that left the tables while it was on its way
    FIELDS(CompExplore, exploreDate, exploreTime, curExploreInfo, randomIds, resetNum, resetTime, randomExploreLists,
           popExploreNotice, owed)

    void Parse(LocalUser& self, const std::string& data) override;
    void SetDefaultData(LocalUser& self) override;
    void FreshOnLogin(LocalUser& self) override;
    void OnNewDay(LocalUser& self) override;
    void Update() override;

    bool OpeExplore(OpeExploreType opeType, int id, NetMessageBase& rep);
    void CheckExploreFinishTime();
    int StartedToday() const;
    ExploreState GetExploreState() const;
    DateTime GetNextResetTime() const;
    DateTime GetFinishTime() const; // of the running expedition, else the far future
    double SecondsLeft() const;     // until it is back; who is back stays so, also when the clock is set back
    std::vector<RewardInfo> GetExploreRewardInfo(int id) const;

private:
    bool CheckCanStart(NetMessageBase& rep) const;
    bool StartExplore(int id, NetMessageBase& rep);
    bool SpeedUpExplore(int id, NetMessageBase& rep);
    bool FinishExplore(int id, NetMessageBase& rep);
    void RandomOffers(bool reset);
    void KeepOffersApart();
};
