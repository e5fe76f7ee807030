#pragma once
#include "state/save/IUserComp.h"

struct NetMessageBase;
struct TableResearch;

struct ResearchInfo {
    int id = 0;
    int level = 0;
    FIELDS(ResearchInfo, id, level)
};

// Unlocked researches, and how many points were bought with mine cash.
struct CompResearch : IUserComp {
    std::vector<Ref<ResearchInfo>> researchList;
    OrderedMap<int, int> researchBuyDic;
    FIELDS(CompResearch, researchList, researchBuyDic)

    void Parse(LocalUser& self, const std::string& data) override;
    void SetDefaultData(LocalUser& self) override;

    bool UnlockResearchPoint(int id, NetMessageBase& rep);
    bool UpgradeResearch(int id, NetMessageBase& rep);
    bool BuyResearch(int type, int num, NetMessageBase& rep);
    bool ResetResearch(int researchType, NetMessageBase& rep); // 0: all pages
    static double ResetPrice(int researchType);                // in gems; below 0: there is no such page
    // Not where all is known: the flasks would only pay for the same studies again. 0: on any page.
    bool IsWorthReset(int researchType) const;
    bool IsCheaperForAll() const; // than a reset for each page that is worth it

    int SpentPoints(int researchType) const; // what a reset pays back

    Ref<ResearchInfo> GetResearchInfo(int id) const;
    bool IsNext(const TableResearch& study) const; // the one below it is known
    bool CheckResearchTypeUnlcok(int type) const;
    int StepsLeft(int pointType = 0) const; // until everything is at its top; 0: on all pages
    bool CheckAllResearch(int pointType) const { return StepsLeft(pointType) == 0; }
    double PointsLacking(int pointType) const;                    // for all that is left to learn, beyond those he has
    const char* WhyNoPoints(int pointType, double num = 1) const; // not all of them would be of use; null while they are sold
    int GetResearchBuyNum(int id) const { return researchBuyDic.get(id, 0); }
    void AddResearchBuyCount(int id, int num) { researchBuyDic[id] += num; }

private:
    void _UnlockResearchPoint(int id);
    void _ResetResearch(int id);
};
