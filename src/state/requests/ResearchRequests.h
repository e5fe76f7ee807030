/*
 * Declares the research requests and their replies, which repeat the arguments so that a listener
 * knows what was asked for.
 */
#pragma once
#include "state/requests/NetMessageBase.h"

namespace NetUtils {
void UnlockResearchPoint(int id);
void UpgradeResearch(int id);
void BuyResearchPoint(int type, int num); // for gems
void ResetResearch(int type);             // 0: all pages
} // namespace NetUtils

// The id is filled in before the feature is checked, so a refused reply names the research as
// well.
struct S2CResearchPointUnlockResponse : NetMessageBase {
    static constexpr const char* Event = "NetResearchPointUnlockRep";
    int researchId = 0;
    FIELDS_OF(S2CResearchPointUnlockResponse, NetMessageBase, researchId)
};
struct S2CResearchUpgradeResponse : NetMessageBase {
    static constexpr const char* Event = "NetResearchUpgradeRep";
    int researchId = 0;
    FIELDS_OF(S2CResearchUpgradeResponse, NetMessageBase, researchId)
};
struct S2CBuyResearchResponse : NetMessageBase {
    static constexpr const char* Event = "NetBuyResearcgRep";
    int type = 0;
    int num = 0;
    FIELDS_OF(S2CBuyResearchResponse, NetMessageBase, type, num)
};
// Type 0 stands for all pages here too, so it doesn't mean that the field was left unset.
struct S2CResetResearchResponse : NetMessageBase {
    static constexpr const char* Event = "NetResetResarchRep";
    int type = 0;
    FIELDS_OF(S2CResetResearchResponse, NetMessageBase, type)
};
