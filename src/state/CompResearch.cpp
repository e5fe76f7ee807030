/*
 * Keeps the list of researches and the purchase counts by save and client. GetResearchInfo is the
 * way to a single entry.
 */
#include "state/CompResearch.h"
#include "state/UserExtraInfo.h"

void CompResearch::Parse(LocalUser& self, const std::string& data) {
    CompResearch saved;
    if (!ReadComp(data, saved)) return SetDefaultData(self);
    *this = std::move(saved);
    // GetResearchInfo reads each entry's id without a null check and relies on this.
    std::erase(researchList, nullptr);
}

void CompResearch::SetDefaultData(LocalUser& self) { *this = {}; }

void CompResearch::ParseToClient(LocalUser& self, UserExtraInfo& extra) {
    extra.researchList = researchList;
    extra.researchBuyDic = researchBuyDic;
}

// A linear search that returns the first match. The result shares the entry with the list, so
// changes made through it are changes to the player's record. Null means the id is not in the
// list, and callers must check for it.
Ref<ResearchInfo> CompResearch::GetResearchInfo(int id) const {
    for (auto& research : researchList)
        if (research->id == id) return research;
    return nullptr;
}

bool CompResearch::UnlockResearchPoint(int id, NetMessageBase& rep) { return false; }
bool CompResearch::UpgradeResearch(int id, NetMessageBase& rep) { return false; }
bool CompResearch::BuyResearch(int type, int num, NetMessageBase& rep) { return false; }
bool CompResearch::ResetResearch(int researchType, NetMessageBase& rep) { return false; }
bool CompResearch::CheckResearchTypeUnlcok(int type) const { return false; }
bool CompResearch::CheckAllResearch() const { return false; }
