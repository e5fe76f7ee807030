#pragma once
#include "core/constants/Enums.h"
#include "state/save/IUserComp.h"

struct NetMessageBase;
struct TableInvest;
struct TableMysteryShopper;
struct TableNormalEvent;
struct TableRandomEvent;

struct RandomEventInfo {
    int eventId = 0;
    FIELDS(RandomEventInfo, eventId)
};

// What the event chosen by the player offers: the row that fits its type, the others are null.
struct RandomEventOffer {
    const TableRandomEvent* event = nullptr;
    const TableInvest* invest = nullptr;
    const TableMysteryShopper* shopper = nullptr;
    const TableNormalEvent* normal = nullptr;
    int mineId = 0; // for which it is made
};

// Offers that pop up while the player watches a mine.
struct CompRandomEvents : IUserComp {
    DateTime investTime; // the last day on which the investor pays back
    bool isRewardInvest = false;
    OrderedMap<RandomEventType, int> eventDesc; // finished today
    int finishCount = 0, refusedCount = 0;      // today
    DateTime lastFinishTime;
    double investNum = 0;
    bool openEvent = false;
    int randomEventCD = 0;
    int eventDay = 0;
    FIELDS(CompRandomEvents, investTime, isRewardInvest, eventDesc, finishCount, refusedCount, lastFinishTime, investNum,
           openEvent, randomEventCD, eventDay)

    void Parse(LocalUser& self, const std::string& data) override;
    void SetDefaultData(LocalUser& self) override;
    void OnNewDay(LocalUser& self) override;
    void Update() override;

    std::vector<RandomEventInfo> GetDailyEventList();
    std::vector<RandomEventInfo> GetRandomEventList();
    const RandomEventOffer* ChooseEvent(int eventId);       // draws the offer; null when there is none
    bool FinishEventTask(int eventId, NetMessageBase& rep); // takes the price of the offer and gives all it promises
    void Refuse();                                          // the next one takes his time all the same
    int MetToday() const { return finishCount + refusedCount; }
    void ResetOnShowCd() { onShowCd = 0; }
    void ReserOnShowExtra() { onShowExtra = 0; }
    void OnShowInvestEvent() { isShowInvest = true; }

private:
    bool Helps(const TableRandomEvent& row) const; // here and now
    bool InvestorOwes() const;
    int RandomCD() const;
    int ScriptedId(int part) const;
    bool TakeOffer(NetMessageBase& rep);
    void CheckInvestPopReward();
    bool CheckTypeCount(const TableRandomEvent& row) const;

    RandomEventOffer offer; // taken at most once
    int onShowCd = 0, onShowExtra = 0;
    bool isShowInvest = false;
};
