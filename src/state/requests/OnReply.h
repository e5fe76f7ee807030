#pragma once
#include "core/EventMgr.h"
#include "core/Util.h"

template <class Rep, class F> auto WhenDone(F call) {
    return [=](const EventData& data) {
        auto reply = Util::NetObjToClient<Rep>(data);
        if (reply && reply->result == 0) call(*reply);
    };
}

// Calls `method` with each reply of its kind that succeeded; refusals have told the player why already.
//     HearReply(this, &BtnBox::OnUnlocked);   with   void OnUnlocked(const S2CUnlockMapResponse& reply);
template <class T, class C, class Rep> void HearReply(T* target, void (C::*method)(const Rep&)) {
    QEventMgr::I().addEvent(Rep::Event, target, method,
                            WhenDone<Rep>([=](const Rep& reply) { (static_cast<C*>(target)->*method)(reply); }));
}
// The same for a plain function.
template <class T, class Rep> void HearReply(const T* owner, void (*function)(const Rep&)) {
    QEventMgr::I().addEvent(Rep::Event, owner, function, WhenDone<Rep>(function));
}
