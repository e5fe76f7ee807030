/*
 * Handles login and the requests for skins, research, guidance and the profile. Login works on the
 * user itself, the others on one component each, fetched anew for every request, so no reference
 * outlives a change of user. Handlers that answer finish with Reply; ActionGuide and
 * ActionPlayCarToon only change the state.
 */
#include "state/growth/CompResearch.h"
#include "state/growth/CompSkin.h"
#include "state/guidance/CompGuide.h"
#include "state/requests/LoginResponse.h"
#include "state/requests/actions/Actions.h"
#include "state/requests/actions/Reply.h"

void ActionLogin::TakeAction(const MessageData& msg) {
    auto& user = LocalData::GetUser(msg.account);
    // Login runs before the two snapshots below, so the reply describes the user as the login left
    // it. Taken earlier, they would miss whatever it changes.
    user.Login();
    S2CLoginResponse rep;
    rep.info = user.ParseToUserInfo();
    rep.extra = user.Extra->ToClient();
    // There is no refusal here: success is fixed, so mission progress sees each login handled.
    Reply(rep, true);
}

// ---------- skins and research ----------

static CompSkin& skins() { return LocalData::GetComp<CompSkin>(); }
// These accessors return references into the current user's save; use them at once and don't store
// them.
static CompResearch& research() { return LocalData::GetComp<CompResearch>(); }
static CompGuide& guide() { return LocalData::GetComp<CompGuide>(); }

void ActionUseSkin::TakeAction(const MessageData& msg) {
    S2CUseSkinResponse rep;
    rep.skinId = msg.skinId;
    Reply(rep, skins().UseSkin(msg.skinId, rep));
}

void ActionTouchSkin::TakeAction(const MessageData& msg) {
    S2CTouchSkinResponse rep;
    rep.skinId = msg.skinId;
    Reply(rep, skins().TouchSkin(msg.skinId, rep));
}

void ActionUpgradeResearch::TakeAction(const MessageData& msg) {
    S2CResearchUpgradeResponse rep;
    rep.researchId = msg.researchId;
    Reply(rep, research().UpgradeResearch(msg.researchId, rep));
}

void ActionUnlockResearchPoint::TakeAction(const MessageData& msg) {
    S2CResearchPointUnlockResponse rep;
    rep.researchId = msg.researchId;
    Reply(rep, research().UnlockResearchPoint(msg.researchId, rep));
}

// The type and number are echoed before the purchase, so after a refusal they tell what was asked,
// not what was bought.
void ActionBuyResearch::TakeAction(const MessageData& msg) {
    S2CBuyResearchResponse rep;
    rep.type = msg.type;
    rep.num = msg.num;
    Reply(rep, research().BuyResearch(msg.type, msg.num, rep));
}

void ActionResetResearch::TakeAction(const MessageData& msg) {
    S2CResetResearchResponse rep;
    rep.type = msg.type;
    Reply(rep, research().ResetResearch(msg.type, rep));
}

// ---------- guidance and profile ----------

void ActionGuide::TakeAction(const MessageData& msg) { guide().FinishGuide(msg.id); }

// The position goes to the component only; the handler itself puts nothing into the reply.
void ActionLikeGame::TakeAction(const MessageData& msg) {
    S2CLikeGameResponse rep;
    Reply(rep, guide().LikeGame(msg.pos, rep));
}

void ActionPlayCarToon::TakeAction(const MessageData& msg) { guide().PlayCarToon(msg.isPlay); }

// Answers with a bare base message under NetGMRep, so a listener to that event can't tell from a
// field of its own that a notice was meant.
void ActionPopNotice::TakeAction(const MessageData& msg) {
    NetMessageBase rep;
    Reply(rep, guide().NoticeTip(msg.version), NetEvent::NetGMRep);
}

// Info may be null: SetPersonalInfo then returns false, and the reply goes out without success.
void ActionLoginFB::TakeAction(const MessageData& msg) {
    S2CPerconalEvent rep;
    Reply(rep, LocalData::GetComp<CompPersonal>().SetPersonalInfo(msg.info, rep));
}
