/*
 * Passes requests on to the components that carry them out. Each function prepares a reply,
 * usually with the ids it was called with, and hands it to Reply together with a FuncType and an
 * action; the action calls the component, which gets the same reply to work on. The actions
 * capture by reference, so they have to run before the function returns.
 */
#include "state/requests/EventRequests.h"
#include "state/events/CompActivity.h"
#include "state/events/CompExplore.h"
#include "state/events/CompMission.h"
#include "state/events/CompRandomEvents.h"
#include "state/growth/CompExhibits.h"
#include "state/mines/FairMine.h"
#include "state/requests/Request.h"

// The names after the event repeat the function's parameters in their order; keep both in step.
REQUEST(StartActivity, S2CStartActivityResponse::Event, activityId)
void NetUtils::StartActivity(int activityId) {
    S2CStartActivityResponse rep{.activityId = activityId};
    Reply(rep, FuncType::Activity, [&] { return LocalData::GetComp<CompActivity>().StartActivity(activityId, rep); });
}

REQUEST(BuyActivityTime, S2CBuyActivityTime::Event)
void NetUtils::BuyActivityTime() {
    S2CBuyActivityTime rep;
    Reply(rep, FuncType::Activity, [&] { return LocalData::GetComp<CompActivity>().BuyActivityTime(rep); });
}

REQUEST(GetActivityReward, S2CGetActivityRewardResponse::Event, id, isAuto)
void NetUtils::GetActivityReward(int id, bool isAuto) {
    S2CGetActivityRewardResponse rep{.activityId = id, .isAuto = isAuto};
    // FairMine is created for this one call, whereas the other actions here fetch their component
    // from LocalData.
    Reply(rep, FuncType::Activity, [&] { return FairMine().GetActivityReward(id, isAuto, rep); });
}

REQUEST(ReceiveTaskReward, S2CReceiveTaskReward::Event, missionId)
void NetUtils::ReceiveTaskReward(int missionId) {
    S2CReceiveTaskReward rep{.missionId = missionId};
    Reply(rep, FuncType::None, [&] { return LocalData::GetComp<CompMission>().FinisMission(missionId, rep); });
}

REQUEST(FinishRandomEvent, S2CFinishRandomEvent::Event, eventId)
void NetUtils::FinishRandomEvent(int eventId) {
    S2CFinishRandomEvent rep{.eventId = eventId};
    Reply(rep, FuncType::None, [&] { return LocalData::GetComp<CompRandomEvents>().FinishEventTask(eventId, rep); });
}

REQUEST(OpeExplore, S2COpeExploreResponse::Event, opeType, id)
void NetUtils::OpeExplore(OpeExploreType opeType, int id) {
    S2COpeExploreResponse rep{.opeType = opeType, .id = id};
    // One entry for all the expedition's operations: opeType tells the component which is meant,
    // and the reply repeats it so that a listener can tell them apart.
    Reply(rep, FuncType::Explore, [&] { return LocalData::GetComp<CompExplore>().OpeExplore(opeType, id, rep); });
}

REQUEST(GetCollage, S2CGetCollage::Event, collageId)
void NetUtils::GetCollage(int collageId) {
    S2CGetCollage rep;
    Reply(rep, FuncType::None, [&] { return LocalData::GetComp<CompExhibits>().AddCollage(collageId, rep); });
}

REQUEST(ChangeCollageState, S2CChangeCollageState::Event, collageId)
void NetUtils::ChangeCollageState(int collageId) {
    S2CChangeCollageState rep;
    // The change of state is a ReduceCollage, the counterpart of AddCollage above.
    Reply(rep, FuncType::None, [&] { return LocalData::GetComp<CompExhibits>().ReduceCollage(collageId, rep); });
}
