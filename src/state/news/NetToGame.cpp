/*
 * Turns two replies into effects on screen: entering a mine opens the game window, and running
 * income becomes a GameOutput event. Neither handler hears anything until AddEvents has registered
 * it.
 */
#include "state/news/NetToGame.h"
#include "core/constants/Events.h"
#include "core/constants/Requests.h"
#include "core/constants/UIId.h"
#include "state/Upward.h"
#include "state/news/GameEventData.h"
#include "state/requests/OnReply.h"
#include "state/save/LocalData.h"

void NetToGame::AddEvents() {
    HearReply(this, &NetToGame::OnNetEnterMapRep);
    HearReply(this, &NetToGame::OnNetCollectRep);
}

void NetToGame::OnNetEnterMapRep(const S2CEnterMapResponse& reply) {
    if (!LocalData::HasUser()) return; // he has logged out meanwhile
    // An open loading window deals with the reply itself.
    if (!Upward::I().CheckUIOpen(UIId::Loading)) Upward::I().ShowUI(UIId::Game);
}

void NetToGame::OnNetCollectRep(const S2CCollectCashResponse& reply) {
    // Other kinds of collecting stop here, and so does an empty list, because the first entry is
    // read below.
    if (reply.collectType != CollectType::RuningArea || reply.collectList.empty()) return;
    QEventMgr::I().dispatchEvent(GameEvent::GameOutput, GameOutputEventData{reply.id, reply.collectList[0].num});
}
