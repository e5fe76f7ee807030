/*
 * Handles the requests for events, exhibits, missions and expeditions. The handlers build a reply,
 * let a component do the work on it and end with Reply, which marks success, counts mission
 * progress and sends. Reply takes the message by reference and its arguments are evaluated first,
 * so whatever the component wrote is in the message by then. It also moves the message away, so
 * nothing may read it afterwards.
 */
#include "state/events/CompActivity.h"
#include "state/events/CompExplore.h"
#include "state/events/CompMission.h"
#include "state/events/CompRandomEvents.h"
#include "state/growth/CompExhibits.h"
#include "state/mines/FairMine.h"
#include "state/requests/actions/Actions.h"
#include "state/requests/actions/Reply.h"

void ActionStartActivty::TakeAction(const MessageData& msg) {
    S2CStartActivityResponse rep;
    rep.activityId = msg.activityId;
    Reply(rep, LocalData::GetComp<CompActivity>().StartActivity(msg.activityId, rep));
}

// The answer has no fields of its own, so the plain base message is used and the event name is
// passed explicitly in place of the default Rep::Event.
void ActionBuyActivityTime::TakeAction(const MessageData& msg) {
    NetMessageBase rep;
    Reply(rep, LocalData::GetComp<CompActivity>().BuyActivityTime(rep), NetEvent::NetBuyActivityTimeRep);
}

void ActionGetActivityReward::TakeAction(const MessageData& msg) {
    S2CGetActivityRewardResponse rep;
    rep.activityId = msg.activityId;
    rep.isAuto = msg.isAuto;
    bool done = FairMine().GetActivityReward(msg.activityId, msg.isAuto, rep);
    Reply(rep, done);
}

// The id isn't copied into the reply here; beyond success or failure the message holds only what
// AddCollage writes.
void ActionGetCollage::TakeAction(const MessageData& msg) {
    S2CGetCollage rep;
    Reply(rep, LocalData::GetComp<CompExhibits>().AddCollage(msg.collageId, rep));
}

void ActionChangeCollageState::TakeAction(const MessageData& msg) {
    S2CChangeCollageState rep;
    Reply(rep, LocalData::GetComp<CompExhibits>().ReduceCollage(msg.collageId, rep));
}

// The mission's id is set before the operation, so the reply names it after a refusal as well.
void ActionReceiveTaskReward::TakeAction(const MessageData& msg) {
    S2CReceiveTaskReward rep;
    rep.missionId = msg.missionId;
    Reply(rep, LocalData::GetComp<CompMission>().FinisMission(msg.missionId, rep));
}

void ActionFinishRandomEvent::TakeAction(const MessageData& msg) {
    S2CFinishRandomEvent rep;
    rep.eventId = msg.eventId;
    auto& events = LocalData::GetComp<CompRandomEvents>();
    Reply(rep, events.FinishEventTask(msg.eventId, rep));
}

void ActionExpolre::TakeAction(const MessageData& msg) {
    S2COpeExploreResponse rep;
    rep.opeType = msg.opeType;
    rep.id = msg.id;
    Reply(rep, LocalData::GetComp<CompExplore>().OpeExplore(msg.opeType, msg.id, rep));
}
