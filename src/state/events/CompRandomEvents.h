#pragma once
#include "core/constants/Enums.h"
#include "state/save/IUserComp.h"

struct NetMessageBase;
struct TableRandomEvent;

struct RandomEventInfo {
    int eventId = 0;
    FIELDS(RandomEventInfo, eventId)
};

// Offers that pop up while the player watches a mine.
struct CompRandomEvents : IUserComp {
    DateTime investTime; // the day on which the investor pays back
    bool isRewardInvest = false;
    OrderedMap<RandomEventType, int> eventDesc; // finished today
    int finishCount = 0;
    DateTime lastFinishTime;
    double investNum = 0;
    bool openEvent = false;
    int randomEventCD = 0;
    int eventDay = 0;
    FIELDS(CompRandomEvents, investTime, isRewardInvest, eventDesc, finishCount, lastFinishTime, investNum, openEvent,
           randomEventCD, eventDay)

    void Parse(LocalUser& self, const std::string& data) override;
    void SetDefaultData(LocalUser& self) override;
    void FreshOnLogin(LocalUser& self, bool newDay) override;
    void ParseToClient(LocalUser& self, UserExtraInfo& extra) override;
    void Update() override;

    bool FinishEventTask(int eventId, double investRewardNum, NetMessageBase& rep);
    std::vector<RandomEventInfo> GetDailyEventList();
    std::vector<RandomEventInfo> GetRandomEventList();
    void CheckInvestPopReward(); // pays; the message only tells it
    void ResetOnShowCd() { onShowCd = 0; }
    void ReserOnShowExtra() { onShowExtra = 0; }
    void OnShowInvestEvent() { isShowInvest = true; }

private:
    int RandomCD() const;
    bool CheckTypeCount(const TableRandomEvent& row) const;

    int onShowCd = 0, onShowExtra = 0;
    bool isShowInvest = false;
};
