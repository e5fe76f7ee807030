/*
 * Declares these requests and the replies that answer them. A caller starts a request and gets no
 * return value; the outcome travels in the matching struct, whose Event is the name it goes by.
 * FIELDS_OF lists the base and the struct's own fields, so a new field belongs there as well.
 */
#pragma once
#include "core/constants/Requests.h"
#include "state/requests/NetMessageBase.h"

// Fairs, missions, chance meetings, expeditions and exhibits.
namespace NetUtils {
void StartActivity(int activityId);
void BuyActivityTime();
// `isAuto` goes to the fair and back in the reply, so a listener can tell the two cases apart.
void GetActivityReward(int id, bool isAuto);
void ReceiveTaskReward(int missionId);
void FinishRandomEvent(int eventId); // pays and gives everything: the window only shows it
void OpeExplore(OpeExploreType opeType, int id);
void GetCollage(int collageId);
// Takes the piece away through CompExhibits::ReduceCollage.
void ChangeCollageState(int collageId);
} // namespace NetUtils

struct S2CStartActivityResponse : NetMessageBase {
    static constexpr const char* Event = "NetStartActivityRep";
    int activityId = 0;
    FIELDS_OF(S2CStartActivityResponse, NetMessageBase, activityId)
};
// Has no fields of its own: what a listener needs beyond the base it must read from the state.
struct S2CBuyActivityTime : NetMessageBase {
    static constexpr const char* Event = "NetBuyActivityTimeRep";
    FIELDS_OF(S2CBuyActivityTime, NetMessageBase)
};
struct S2CGetActivityRewardResponse : NetMessageBase {
    static constexpr const char* Event = "NetGetActivityRewardRep";
    // Filled from the request's `id`.
    int activityId = 0;
    bool isAuto = false;
    FIELDS_OF(S2CGetActivityRewardResponse, NetMessageBase, activityId, isAuto)
};
struct S2CReceiveTaskReward : NetMessageBase {
    static constexpr const char* Event = "NetReceiveTaskRewardRep";
    // The mission that was asked for, set before the action runs.
    int missionId = 0;
    FIELDS_OF(S2CReceiveTaskReward, NetMessageBase, missionId)
};
struct S2CFinishRandomEvent : NetMessageBase {
    static constexpr const char* Event = "NetFinishRandomEventRep";
    int eventId = 0;
    FIELDS_OF(S2CFinishRandomEvent, NetMessageBase, eventId)
};
struct S2COpeExploreResponse : NetMessageBase {
    static constexpr const char* Event = "NetOpeExploreRep";
    // Says how `id` is to be read, since all expedition operations share this reply.
    OpeExploreType opeType{};
    int id = 0;
    FIELDS_OF(S2COpeExploreResponse, NetMessageBase, opeType, id)
};
struct S2CGetCollage : NetMessageBase {
    static constexpr const char* Event = "NetGetCollageRep";
    int collageId = 0; // not told
    FIELDS_OF(S2CGetCollage, NetMessageBase, collageId)
};
struct S2CChangeCollageState : NetMessageBase {
    static constexpr const char* Event = "NetGMRep";
    int collageId = 0; // not told
    FIELDS_OF(S2CChangeCollageState, NetMessageBase, collageId)
};
