/*
 * Carries out the research requests, all of them behind FuncType::Research. Each puts its
 * arguments into the reply and lets CompResearch do the work inside Reply, which sends the answer
 * and saves.
 */
#include "state/requests/ResearchRequests.h"
#include "state/growth/CompResearch.h"
#include "state/requests/Request.h"

static CompResearch& research() { return LocalData::GetComp<CompResearch>(); }

REQUEST(UnlockResearchPoint, S2CResearchPointUnlockResponse::Event, id)
void NetUtils::UnlockResearchPoint(int id) {
    S2CResearchPointUnlockResponse rep{.researchId = id};
    // CompResearch gets `rep` too, so that it can refuse with a reason; Reply moves the reply away
    // only after this call.
    Reply(rep, FuncType::Research, [&] { return research().UnlockResearchPoint(id, rep); });
}

REQUEST(UpgradeResearch, S2CResearchUpgradeResponse::Event, id)
void NetUtils::UpgradeResearch(int id) {
    S2CResearchUpgradeResponse rep{.researchId = id};
    Reply(rep, FuncType::Research, [&] { return research().UpgradeResearch(id, rep); });
}

REQUEST(BuyResearchPoint, S2CBuyResearchResponse::Event, type, num)
void NetUtils::BuyResearchPoint(int type, int num) {
    // Designated initialisers must follow the order of declaration: type, then num.
    S2CBuyResearchResponse rep{.type = type, .num = num};
    Reply(rep, FuncType::Research, [&] { return research().BuyResearch(type, num, rep); });
}

REQUEST(ResetResearch, S2CResetResearchResponse::Event, type)
void NetUtils::ResetResearch(int type) {
    S2CResetResearchResponse rep{.type = type};
    Reply(rep, FuncType::Research, [&] { return research().ResetResearch(type, rep); });
}
