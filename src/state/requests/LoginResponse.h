#pragma once
#include "core/constants/Events.h"
#include "state/requests/NetMessageBase.h"
#include "state/save/UserExtraInfo.h"

struct S2CLoginResponse : NetMessageBase {
    static constexpr const char* Event = NetEvent::NetLoginRep;
    UserBaseInfo info;
    UserExtraInfo extra;
    FIELDS_OF(S2CLoginResponse, NetMessageBase, info, extra)
};
